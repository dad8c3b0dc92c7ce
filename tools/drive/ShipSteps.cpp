// The player's ship in a match: what enemies and items would do to it.
#include "Drive.h"
#include "config/GameData.h"
#include "match/GameManager.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "profile/PhotonPlayerExtension.h"
#include "profile/ProfileManager.h"

namespace {
Fighter& Ship()
{
    const Player* player = GameManager::Instance ? GameManager::Instance->GetPlayer() : nullptr;
    if (!player || !player->m_Fighter)
        throw StepFailed{"there is no ship here"};
    return *player->m_Fighter;
}

PartType KindOf(const std::string& name)
{
    for (const auto& [known, type] : {std::pair("main", PartType::MAIN), std::pair("wing", PartType::SUB),
                                      std::pair("core", PartType::COREPOWER)})
        if (name == known)
            return type;
    throw StepFailed{"a part is main, wing or core"};
}

int PartLevel(const std::string& text)
{
    const int level = ToInt(text);
    if (!GameData::Instance->GetPowerInfo(level)) // it would have no hit points
        throw StepFailed{"no part has this level"};
    return level;
}

const AddStep s_Owned("profile part KIND ID LEVEL RANK",
                      "this main, wing or core is owned like that, and in use",
                      [](Drive&, const Arguments& given) {
                          PlayerProfile& profile = Profile();
                          const PartType type = KindOf(given[0]);
                          const int id = ToInt(given[1]);
                          MachinePart part = GameData::GetFreshMachinePart(id, type);
                          part.level = PartLevel(given[2]);
                          part.rank = ToInt(given[3]);
                          part.Init();
                          if (!profile.GetMachinePartById(id, type))
                              profile.AddMachinePart(part, type);
                          *profile.GetMachinePartById(id, type) = part;
                          profile.UpdateMainShipIDs();
                          profile.UpdateSubShipIDs();
                          profile.UpdateCorePowerIDs();
                          if (type == PartType::MAIN)
                              profile.SetMainPart(id);
                          else if (type == PartType::SUB)
                              profile.SetSubPart(id);
                          else
                              profile.SetShieldPart(id);
                      });

const AddStep s_Pieces("profile pieces KIND ID AMOUNT", "so many pieces of this main, wing or core more",
                       [](Drive&, const Arguments& given) {
                           Profile().AddPiece(ToInt(given[1]), ToInt(given[2]), KindOf(given[0]));
                       });
const AddStep s_Parts("profile parts LEVEL", "every part that the player owns has this level",
                      [](Drive&, const Arguments& given) {
                          const int level = PartLevel(given[0]);
                          PlayerProfile& profile = Profile();
                          for (const auto& parts :
                               {profile.GetMainMachineParts(), profile.GetSubShipMachineParts(),
                                profile.GetCoreMachineParts()})
                              for (MachinePart* part : parts) {
                                  part->level = level;
                                  part->Init();
                              }
                      });

const AddStep s_Hit("ship hit DAMAGE", "the player's ship is hit",
                    [](Drive&, const Arguments& given) { Ship().OnHit(ToInt(given[0]), Ship().Position()); });
const AddStep s_Up("ship up", "it picks up a power booster",
                   [](Drive&, const Arguments&) { Ship().TransformToNextBooster(); });
const AddStep s_Super("ship super", "it picks up a super booster",
                      [](Drive&, const Arguments&) { Ship().TransformToSuper(); });
const AddStep s_Part("ship part KIND ID", "it changes its main, wing or core to one that the player owns",
                     [](Drive&, const Arguments& given) {
                         Ship().OnChangeFighterPart(ToInt(given[1]), KindOf(given[0]));
                     });
const AddStep s_Skill("ship skill", "its power core's skill, ready or not",
                      [](Drive&, const Arguments&) { Ship().ActiveCorePower(false, false); });
const AddStep s_Shield("ship shield SECONDS", "the blue shield",
                       [](Drive&, const Arguments& given) { Ship().ActiveBlueShield(ToNumber(given[0])); });
const AddStep s_Bomb("ship bomb", "a super bomb", [](Drive&, const Arguments&) { Ship().ActiveSuperBoom(); });
const AddStep s_Points("ship points NUMBER", "it has so many points in a duel",
                       [](Drive&, const Arguments& given) {
                           PhotonPlayerData& player = ProfileManager::Instance->playerData;
                           player.match_point = ToInt(given[0]);
                           PhotonPlayerExtension::UpdatePlayerData(player);
                       });
const AddStep s_Revive("ship revive", "it is back", [](Drive&, const Arguments&) { Ship().Revive(); });
const AddStep s_Win("ship win", "it flies home", [](Drive&, const Arguments&) { Ship().Win(); });

const AddCondition s_HasPower("power LEVEL", "the ship's power level", [](Drive&, const Arguments& given) {
    const int level = Ship().GetCurrentBooster();
    return Unless(level == ToInt(given[0]), "it is " + std::to_string(level));
});
const AddCondition s_HasHp("hitpoints NUMBER", "the ship's hit points", [](Drive&, const Arguments& given) {
    const int hp = Ship().GetHP();
    return Unless(hp == ToInt(given[0]), "they are " + std::to_string(hp));
});
} // namespace
