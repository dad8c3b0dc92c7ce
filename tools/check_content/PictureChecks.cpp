// Pictures that no data file names: those of the goods that are built into the game, and those that the code asks for where it
// shows them. Without one of them a screen has a white rectangle.
#include "Checks.h"

#include "config/GameData.h"
#include "config/ItemInfo.h"
#include "config/LanguageId.h"
#include "config/Worlds.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/draw/Sprite.h"
#include "profile/PlayerProfile.h"

#include <filesystem>
#include <map>
#include <regex>

namespace {
using Pictures = std::map<std::string, std::string>; // and who shows each

void AddGoods(Pictures& pictures)
{
    GameData data;
    data.Load(LANGUAGE_ID::EN);
    for (const auto* products : {&data.GetIAPList(), &data.GetSaleIAPPackage()})
        for (const IAPPackage* product : *products)
            pictures.emplace(product->spriteName, "the product " + product->productID);
    for (const TradingGoldPack& trade : data.GetTradingGoldList())
        pictures.emplace(trade.spriteName, "the gold shop");
    for (const TradingItemPack& trade : data.GetTradingItemList())
        pictures.emplace(trade.spriteName, "the booster shop");
    for (int item = 0; item < static_cast<int>(Item::ITEMS); ++item)
        pictures.emplace("item_" + std::string(NameOf(static_cast<Item>(item))), "whoever gives this item");
    pictures.erase(""); // sold without one
}

void AddWorlds(Pictures& pictures)
{
    for (int world = 1; world <= PlayerProfile::kLevels / kLevelsOfWorld; ++world)
        for (const char* picture : {"BG", "cloud_"})
            pictures.emplace(picture + std::to_string(world), "world " + std::to_string(world));
}

// The whole names in Sprites::Find("...") and its like; where numbers are added to one, the others above know it.
void AddNamedInCode(Pictures& pictures)
{
    const std::regex call(R"re((Sprites::Find\(|SpriteByName\(|SetSprite\(|Show\(m_SpriteRenderer)[^;]*;)re");
    const std::regex name(R"re("([A-Za-z][\w.-]*)"\s*[:,)])re");
    ReadCode([&](const std::string& file, const std::string& text) {
        const std::sregex_iterator none;
        for (std::sregex_iterator at(text.begin(), text.end(), call); at != none; ++at) {
            const std::string words = at->str();
            for (std::sregex_iterator word(words.begin(), words.end(), name); word != none; ++word)
                pictures.emplace((*word)[1], file);
        }
    });
}

// Most of its likes are there: names of one kind begin alike.
std::string FolderFor(const std::string& picture)
{
    std::map<std::string, int> likes;
    std::ptrdiff_t most = 0;
    for (const auto& file : std::filesystem::recursive_directory_iterator(Files::Asset("sprites"))) {
        const std::string other = file.path().stem();
        const std::ptrdiff_t alike = std::ranges::mismatch(picture, other).in1 - picture.begin();
        if (file.is_directory() || alike < most)
            continue;
        if (alike > std::exchange(most, alike))
            likes.clear();
        ++likes[file.path().parent_path()];
    }
    const auto folder = std::ranges::max_element(likes, {}, [](const auto& like) { return like.second; });
    return folder == likes.end() ? Files::Asset("sprites") : folder->first;
}

const AddCheck s_Pictures("pictures that the code names", [] {
    Pictures pictures;
    AddGoods(pictures);
    AddWorlds(pictures);
    AddNamedInCode(pictures);
    for (const auto& [name, who] : pictures)
        if (!Sprites::Find(name))
            Log::Error(FolderFor(name) + "/" + name + ".svg: this picture is missing; " + who + " shows it");
    return static_cast<int>(pictures.size());
});
} // namespace
