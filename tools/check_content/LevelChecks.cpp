// Levels against the tables, and enemies against their guns.
#include "Checks.h"

#include "combat/PartSprite.h"
#include "config/GameData.h"
#include "config/LanguageId.h"
#include "config/Worlds.h"
#include "enemies/RosterEnemy.h"
#include "engine/anim/SkeletonAnimation.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/Templates.h"
#include "levels/LevelScript.h"
#include "levels/endless/EndlessWave.h"
#include "profile/PlayerProfile.h"
#include "screens/menu/map/MapCourse.h"

namespace {
// Of one kind, whose names begin so.
template <class Kind>
int CheckWaves(std::string_view names)
{
    GameData data;
    data.Load(LANGUAGE_ID::EN);
    int count = 0;
    for (const std::string& name : Templates::Names(names)) {
        const auto* waves = Templates::Find(name)->Get<Kind>();
        if (!waves)
            continue;
        for (const std::string& slip : waves->FindSlips())
            Log::Error(slip);
        ++count;
    }
    return count;
}

const AddCheck s_Levels("levels", [] {
    Templates::Clear();
    Templates::AddFolder(Files::Asset("templates"));
    for (int level = 1; level <= PlayerProfile::kLevels; ++level) {
        const std::string name = "Level_" + std::to_string(level);
        if (std::ranges::count(Templates::Names(name), name) == 0)
            Log::Error(Files::Asset("templates/levels/campaign/level_" + std::to_string(level) + ".json") +
                       ": there is no level \"" + name + "\", and the campaign ends before it");
    }
    const Object* map = Templates::Find("LevelMap");
    const auto* course = map ? map->GetInChildren<MapCourse>() : nullptr;
    for (int world = 1; world <= PlayerProfile::kLevels / kLevelsOfWorld; ++world) {
        const std::string ground = "Map_" + std::to_string(world);
        if (!Templates::Find(ground))
            Log::Error(Files::Asset("templates/levels/maps.json") + ": there is no \"" + ground +
                       "\", and this world's sky stays black");
        if (course && world > course->DrawnWorlds())
            Log::Error(Files::Asset("templates/screens/menu/LevelMap.json") + ": world " +
                       std::to_string(world) + " needs its planet, its air and its guardian");
    }
    return CheckWaves<LevelScript>("Level_");
});
const AddCheck s_WaveGroups("wave groups of endless play", [] {
    return CheckWaves<EndlessWave>("Wave_") + CheckWaves<EndlessWave>("BossWave_");
});

// One skeleton serves many ships; which one it shows is its skin, named like the picture in the table.
bool LacksSkin(const Enemy& enemy, const std::string& picture)
{
    const SkeletonAnimation* skeleton = enemy.m_Image ? enemy.m_Image->m_SkeletonAnim.Get() : nullptr;
    return skeleton && skeleton->m_Skeleton && skeleton->m_Skeleton->skins.size() > 1 &&
           skeleton->m_Skin.empty() && !skeleton->m_Skeleton->FindSkin(picture) && Sprites::Find(picture);
}

// Templates of enemies are known by their id: "Enemy107".
const AddCheck s_Enemies("enemies", [] {
    GameData data;
    data.Load(LANGUAGE_ID::EN);
    int count = 0;
    for (const std::string& name : Templates::Names("Enemy")) {
        int id = 0;
        if (!ParseInt(std::string_view(name).substr(5), id))
            continue; // what enemies are built of
        const auto expect = [&name](bool isGood, const std::string& problem) {
            if (!isGood)
                Log::Error(Templates::Where(name) + ": " + problem);
        };
        const CharacterInfo* info = data.GetEnemyInfo(id);
        auto* enemy = Templates::Find(name)->Get<Enemy>();
        expect(info, "\"" + name + "\" has no row in the table \"Enemy\"");
        expect(enemy, "\"" + name + "\" is no enemy");
        if (!info || !enemy)
            continue;
        ++count;
        enemy->FindParts();
        const int guns = static_cast<int>(enemy->m_MainParts.size());
        expect(enemy->m_EnemyType == info->characterType,
               "its \"EnemyType\" is not the one of the table \"Enemy\"");
        expect(guns == static_cast<int>(info->weapons.size()), "it has " + std::to_string(guns) +
                                                                   " guns, and the table \"Enemy\" names " +
                                                                   std::to_string(info->weapons.size()));
        expect(enemy->m_Collider && enemy->m_Image, "it needs a collider and a PartSprite");
        expect(!LacksSkin(*enemy, info->assetName), "its skeleton has no skin \"" + info->assetName + "\"");
        const auto* row = dynamic_cast<const RosterEnemy*>(enemy);
        if (!row)
            continue;
        expect(row->m_ShotBehaviour.HighestGun() < guns, "its ShotBehaviour names a gun that it hasn't got");
        expect(!row->paths.empty() ||
                   (row->m_Entry != RosterEntry::PathOrApproach && row->m_Entry != RosterEntry::WorldPath),
               "it needs \"Paths\"");
    }
    return count;
});
} // namespace
