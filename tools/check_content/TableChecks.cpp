// The tables against each other, against the pictures and templates that they name, and the texts in both languages.
#include "Checks.h"

#include "config/GameData.h"
#include "config/LanguageId.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/data/Templates.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Button.h"
#include "framework/UICanvas.h"
#include "screens/menu/common/UIGameText.h"

#include <algorithm>
#include <functional>
#include <map>

namespace {

// The rows of a table, with their lines.
DataNode Rows(const std::string& table)
{
    return DataNode::FromFile(Files::Asset("Data/" + table + ".json"));
}
std::string Cell(const DataNode& row, std::string_view column)
{
    const DataNode* cell = row.Find(column);
    return cell ? cell->AsText() : std::string();
}

// "{0}" and the like, in order.
std::string Blanks(const std::string& text)
{
    std::vector<std::string> blanks;
    for (std::size_t at = 0; (at = text.find('{', at)) != std::string::npos; ++at)
        blanks.push_back(text.substr(at, text.find('}', at) - at + 1));
    std::ranges::sort(blanks);
    std::string all;
    for (const std::string& blank : blanks)
        all += blank;
    return all;
}

const AddCheck s_Texts("languages of the game's data", [] {
    GameData data;
    data.Load(data.GetLanguageInfos().front().languageID);
    std::map<int, std::string> first;
    int count = 0;
    for (const LanguageInfo& language : data.GetLanguageInfos()) {
        data.LoadGameText(language.languageID);
        std::map<int, std::string> texts;
        const DataNode rows = Rows(count == 0 ? "EN" : "CN(S)");
        for (const DataNode& row : rows.Items()) {
            const int id = std::atoi(Cell(row, "ID").c_str());
            texts[id] = Cell(row, "Text");
            if (count > 0 && !first.contains(id))
                FieldReader::Problem(row, "this text stands in one language only");
            else if (count > 0 && Blanks(first[id]) != Blanks(texts[id]))
                FieldReader::Problem(row, "the two languages have other blanks: " + Blanks(first[id]) +
                                              " and " + Blanks(texts[id]));
        }
        for (const auto& [id, text] : first)
            if (!texts.contains(id))
                Log::Error("text " + std::to_string(id) + " stands in one language only");
        if (count++ == 0)
            first = std::move(texts);
    }
    return count;
});

// What a row names must be there: an enemy without a picture flies unseen, a gun without a row never fires.
const AddCheck s_Names("tables of what fights", [] {
    GameData data;
    data.Load(LANGUAGE_ID::EN);
    const auto expectPicture = [](const DataNode& row, std::string_view column, const std::string& ending) {
        const std::string name = Cell(row, column);
        if (!name.empty() && !Sprites::Find(name + ending))
            FieldReader::Problem(row, "there is no picture \"" + name + ending + "\"");
    };
    const DataNode enemies = Rows("Enemy"), guns = Rows("Main");
    for (const DataNode& row : enemies.Items()) {
        const bool changes = Cell(row, "IsChangeImage") == "true" || Cell(row, "IsChangeImage") == "1";
        expectPicture(row, "AssetName", changes ? "_1" : "");
        const CharacterInfo* enemy = data.GetEnemyInfo(std::atoi(Cell(row, "ID").c_str()));
        for (const int gun : enemy ? enemy->weapons : std::vector<int>())
            if (!data.GetPartInfo(gun, PartType::MAIN))
                FieldReader::Problem(row, "its gun " + std::to_string(gun) + " has no row in \"Main\"");
    }
    for (const DataNode& row : guns.Items()) {
        const std::string bullet = Cell(row, "BulletPrefabName");
        if (!bullet.empty() && !Templates::Find(bullet))
            FieldReader::Problem(row, "there is no template \"" + bullet + "\"");
    }
    return 2;
});

// Every upgrade has its price: a level that is missing would be free.
const AddCheck s_Prices("price tables", [] {
    constexpr int kLevels = 60;
    int count = 0;
    for (const std::string table : {"ShopPriceMainShip", "ShopPriceMiniShip", "ShopPriceCorePower"}) {
        std::vector<bool> priced(kLevels);
        const DataNode rows = Rows(table);
        for (const DataNode& row : rows.Items())
            if (const int level = std::atoi(Cell(row, "Level").c_str()); level >= 1 && level <= kLevels)
                priced[level - 1] = true;
        for (int level = 1; level < kLevels; ++level)
            if (!priced[level - 1])
                Log::Error("Data/" + table + ".json: there is no price for level " + std::to_string(level));
        ++count;
    }
    return count;
});

void ForAll(const Object& object, const std::function<void(const Object&)>& look)
{
    look(object);
    for (int i = 0; i < object.ChildCount(); ++i)
        ForAll(*object.Child(i), look);
}

bool IsOffered(const Object& element, const std::string& operation)
{
    for (const Object* at = &element; at; at = at->Parent())
        if (HasOperation(*at, operation))
            return true;
    return false;
}

const AddCheck s_Screens("screens", [] {
    GameData data;
    data.Load(LANGUAGE_ID::EN);
    int count = 0;
    for (const std::string& name : WholeTemplates()) {
        const Object* screen = Templates::Find(name);
        if (!screen->GetLayout())
            continue;
        ++count;
        ForAll(*screen, [&](const Object& element) {
            const auto* text = element.Get<UIGameText>();
            if (text && text->id != 0 && data.GetGameTextByID(text->id).empty())
                Log::Error("template " + name + ": \"" + element.Name() + "\" shows text " +
                           std::to_string(text->id) + ", which isn't there");
            const auto* button = element.Get<Button>();
            if (!button || !screen->Get<UICanvas>())
                return;
            for (const BoundCall& call : button->m_OnClick)
                if (!call.on && !IsOffered(element, call.call))
                    Log::Error("template " + name + ": nothing at or above \"" + element.Name() +
                               "\" has the operation \"" + call.call + "\" that it calls");
        });
    }
    return count;
});
} // namespace
