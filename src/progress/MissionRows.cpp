#include "progress/MissionRows.h"

#include "config/GameData.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "profile/ProfileManager.h"

namespace {
constexpr Color kYellow{1.f, 0.92f, 0.016f}, kWhite{};
} // namespace

void MissionRows::DescribeIn(Fields& fields)
{
    fields("LabelMissions", m_LabelMissions)("ImageCompletedMissions", m_ImageCompletedMissions);
    fields("StateMissionReward", _StateMissionReward);
}

void MissionRows::Show(int level, GameMode mode)
{
    const LevelStars::Missions stars = Profile().GetStarProgressByLevelAndMode(level, mode);
    for (std::size_t i = 0; i < std::size(kMissions); ++i) {
        if (stars[i] != 1) {
            ShowOpen(i, level, mode);
            continue;
        }
        ShowEarned(i);
        ShowFace(i, true);
    }
}

void MissionRows::ShowOpen(std::size_t mission, int level, GameMode mode)
{
    m_LabelMissions[mission]->m_Color = kWhite;
    m_ImageCompletedMissions[mission]->SetActive(false);
    const int gold = GameData::Instance->GetMissionReward(level, mode, kMissions[mission]);
    Face(mission, false).GetInChildren<Text>()->m_Text = std::to_string(gold);
    ShowFace(mission, false);
}

// --- Of the level being played.

void MissionRows::Show()
{
    Show(Profile().GetSelectedLevel(), Profile().GetCurrentGameMode());
}

void MissionRows::ShowOpen()
{
    for (std::size_t i = 0; i < std::size(kMissions); ++i)
        ShowOpen(i, Profile().GetSelectedLevel(), Profile().GetCurrentGameMode());
}

void MissionRows::ShowEarned(std::size_t mission)
{
    m_LabelMissions[mission]->m_Color = kYellow;
    m_ImageCompletedMissions[mission]->SetActive(true);
}

void MissionRows::ShowFace(std::size_t mission, bool isCollected)
{
    for (const bool collected : {true, false}) {
        Object& face = Face(mission, collected);
        face.SetActive(collected == isCollected);
        face.SetLocalScale(1.f); // the result flips them, and may be cut short
    }
}

Object& MissionRows::Face(std::size_t mission, bool isCollected) const
{
    return *_StateMissionReward[mission]->Child(isCollected ? 0 : 1);
}

LevelStars::Missions MissionRows::Stars()
{
    return Profile().GetStarProgressByLevelAndMode(Profile().GetSelectedLevel(),
                                                   Profile().GetCurrentGameMode());
}
