// One enemy or boss alone, to look at how it comes and what it fires.
#include "Drive.h"
#include "combat/bullets/Bullets.h"
#include "config/GameData.h"
#include "enemies/RosterEnemy.h"
#include "engine/core/Files.h"
#include "engine/core/Text.h"
#include "engine/data/Templates.h"
#include "engine/scene/World.h"
#include "levels/Spawner.h"

namespace {
// The part of a wave's row that says where it comes from.
std::string ComingOf(const CharacterInfo& info)
{
    const std::string name = "Enemy" + std::to_string(info.id);
    const Object* model = Templates::Find(name);
    if (!model)
        throw StepFailed{"there is no template " + name};
    if (info.characterType == EnemyType::METEORITE)
        return R"("Rocks": [[-2, 11], [1.5, 13, 1.3]], "Angle": 10)";
    if (info.characterType == EnemyType::BOSS)
        return R"("Places": [[0, 13]])";
    if (info.id == kLightningGate)
        return R"("Places": [[-3, 11], [3, 11]])";
    const auto* row = model->Get<RosterEnemy>();
    if (info.characterType == EnemyType::SMALL && !row)
        return R"("Way": "Swing", "Count": 5)";
    const bool staysOnScreen = row && row->m_Entry == RosterEntry::Stay && row->m_IsCarried;
    return staysOnScreen ? R"("Places": [[0, 6]])" : R"("Places": [[0, 11]])";
}

void Show(Drive& drive, const std::string& enemy, const std::string& strength, const std::string& itsLevel)
{
    if (!drive.HasStarted()) {
        drive.OpenScene("Managers");
        drive.Run(0.1f);
    }
    const CharacterInfo* info = GameData::Instance->GetEnemyInfo(ToInt(enemy));
    if (!info)
        throw StepFailed{"the table \"Enemy\" has no " + enemy};
    const std::string level = "Level_Show_" + enemy + "_" + strength + "_" + itsLevel,
                      standIn = "StandIn_" + level;
    if (!Templates::Find(level)) {
        constexpr std::string_view kBoth = R"([
            { "Name": "{0}", "Base": "Level", "LevelScript": {
                "Length": 1000, "Strength": {1}, "Waves": [{ "At": 0.5, "Enemy": "{2}", {3} }] } },
            { "Name": "{4}", "Tag": "Player", "Layer": 8, "CircleCollider": { "Radius": 0.3 },
              "DummyPlayer": { "Strength": {1}, "Level": "{0}" },
              "Children": [{ "Name": "Ship", "Base": "MainSpine_1" }] }])";
        Templates::Add(DataNode::Parse(
            FillIn(kBoth, {level, strength, enemy + " " + info->name, ComingOf(*info), standIn}),
            "show " + enemy));
    }
    drive.OpenScene(Files::Asset("../tools/drive/stage.json"));
    Instantiate(standIn);
}

const AddStep s_Show("show ENEMY",
                     "sends this enemy or boss alone, by its id, to a stand-in that never shoots",
                     [](Drive& drive, const Arguments& given) { Show(drive, given[0], "0", "1"); });
const AddStep s_Fight("show ENEMY STRENGTH",
                      "the same, and it shoots: 1 is as hard as a ship of level 1 does",
                      [](Drive& drive, const Arguments& given) { Show(drive, given[0], given[1], "1"); });
const AddStep s_Strong("show ENEMY STRENGTH LEVEL", "the same with an enemy as in this level of the campaign",
                       [](Drive& drive, const Arguments& given) {
                           Show(drive, given[0], given[1], given[2]);
                       });
const AddCondition s_Bullets("bullets", "bullets fly that may hurt the player's ship",
                             [](Drive&, const Arguments&) {
                                 return Unless(!Bullets::FindHostile().empty(), "there are none");
                             });
} // namespace
