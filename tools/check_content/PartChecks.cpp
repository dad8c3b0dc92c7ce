// Ships, wing ships and power cores: everything that the game looks up by the number of one.
#include "Checks.h"

#include "config/GameData.h"
#include "config/LanguageId.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/data/Templates.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Object.h"
#include "framework/SoundManager.h"
#include "player/Fighter.h"
#include "player/guns/WeaponMainPlayer.h"
#include "profile/PhotonPlayerData.h"

#include <numeric>

namespace {
const struct Kind
{
    PartType type;
    const char* table;
    std::vector<std::string> pictures, templates; // "#" is the number
    const char* cards;                            // in the chooser of ships
    const char* product;
    int SkillInfo::*carrier;
    std::size_t online; // how many the players of a duel can tell each other of
} kKinds[] = {
    {PartType::MAIN,
     "Fighter",
     {"main_#_1_1", "main_#_1_2", "main_#_1_3", "main_#_1_4", "main_#_1_5", "main_#_2_1", "main_#_2_2",
      "main_#_2_3", "main_#_2_4", "main_#_2_5", "M#", "avatar_#"},
     {"UIMainShip#", "MainSpine_#", "Wing_#"},
     "Content/Ships/ContentShip",
     "mainship",
     &SkillInfo::requiredMainShipID,
     std::size(kShipRanks)},
    {PartType::SUB,
     "Sub",
     {"sub_#_1", "sub_#_2", "F#"},
     {"SubFighter_#", "UISubShip#"},
     "Content/Wings/ContentMiniShip",
     "subship",
     &SkillInfo::requiredSubShipID,
     std::size(kWingShipRanks)},
    {PartType::COREPOWER,
     "Shield",
     {"core_#_1", "core_#_2", "S#", "shield_#_1", "core_circle_#"},
     {},
     "Content/Cores/ContentSpShip",
     "corepower",
     &SkillInfo::requiredCorePowerID,
     99},
};

std::string Numbered(std::string name, int id)
{
    return name.replace(name.find('#'), 1, std::to_string(id));
}

template <class T>
const T* Model(const char* name)
{
    const Object* model = Templates::Find(name);
    return model ? model->Get<T>() : nullptr;
}

const AddCheck s_Parts("kinds of parts", [] {
    constexpr int kHighestLevel = 60;
    GameData data;
    data.Load(data.GetLanguageInfos().front().languageID);
    Object* chooser = Templates::Find("PopupReSelect");
    const auto* player = Model<Fighter>("PlayerShip");
    const auto* gun = Model<WeaponMainPlayer>("MainGun");
    const auto* sounds = Model<SoundManager>("SoundManager");
    for (const Kind& kind : kKinds) {
        const DataNode rows = Rows(kind.table);
        const std::span<const int> chances = GameData::GetPartChances(kind.type);
        const Object* cards = chooser ? chooser->Find(kind.cards) : nullptr;
        for (const DataNode& row : rows.Items()) {
            const int id = std::atoi(Cell(row, "ID").c_str());
            const auto expect = [&row](bool isThere, const std::string& problem) {
                if (!isThere)
                    FieldReader::Problem(row, problem);
            };
            for (const std::string& name : kind.pictures)
                expect(Sprites::Find(Numbered(name, id)) != nullptr,
                       "there is no picture \"" + Numbered(name, id) + "\"");
            for (const std::string& name : kind.templates)
                expect(Templates::Find(Numbered(name, id)),
                       "there is no template \"" + Numbered(name, id) + "\"");
            expect(std::ranges::count(data.GetListSkillInfo(), id, kind.carrier) == 1, "it needs one skill");
            // The first ship's first upgrade is given away by a lesson.
            int level = kind.type == PartType::MAIN && id == 1 ? 2 : 1;
            while (level <= kHighestLevel && data.GetShopPrice(id, level, kind.type) > 0)
                ++level;
            expect(level > kHighestLevel,
                   "its upgrade from level " + std::to_string(level) + " has no price");
            expect(id <= std::ssize(chances), "it has no chance in GameData::GetPartChances");
            expect(cards && id <= cards->ChildCount(), "it has no card in the template PopupReSelect");
            const std::string rankUp = std::string("upgraderank.") + kind.product + std::to_string(id);
            expect(data.GetIAPPackageByProductID(rankUp), "there is no product \"" + rankUp + "\"");
            expect(id <= static_cast<int>(kind.online), "it has no rank in PhotonPlayerData");
            if (kind.type != PartType::MAIN)
                continue;
            expect(gun && gun->ShotOf(std::atoi(Cell(row, "Weapons").c_str())),
                   "WeaponMainPlayer::ShotOf doesn't know its gun, which never fires");
            expect(player && id <= std::ssize(player->m_TailParticles),
                   "it has no tail in the template PlayerShip");
            expect(sounds && !sounds->GetShootingSoundByFighterID(id).name.empty(),
                   "its hits have no sound in the template SoundManager");
        }
        if (std::accumulate(chances.begin(), chances.end(), 0) != 100)
            Log::Error(std::string("GameData::GetPartChances: those for \"") + kind.table +
                       "\" don't add up to 100");
    }
    return static_cast<int>(std::size(kKinds));
});
} // namespace
