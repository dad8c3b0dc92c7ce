// The three star missions of a campaign level, as the screens before, in and after a match show them: a star, and the gold
// that is paid for it once, with a face for gold that waits and one for gold that is collected.
#pragma once

#include "config/GameTypes.h"
#include "config/MissionTargetID.h"
#include "engine/core/Ref.h"
#include "profile/LevelStars.h"

#include <vector>

class Fields;
class Object;
class Text;

struct MissionRows
{
    static constexpr MissionTargetID kMissions[] = {MissionTargetID::PASSED_LEVEL,
                                                    MissionTargetID::DESTROY_ALL, MissionTargetID::UNDAMAGED};

    void Show(int level, GameMode mode); // as they stand

    // --- Of the level being played.

    void Show();
    void ShowOpen(); // as if none was earned yet
    void ShowEarned(std::size_t mission);
    void ShowFace(std::size_t mission, bool isCollected);
    Object& Face(std::size_t mission, bool isCollected) const;
    static LevelStars::Missions Stars(); // 1 for each star that the player has

    // Of the screen that holds them; the names below without m_ and _.
    void DescribeIn(Fields& fields);
    std::vector<Ref<Text>> m_LabelMissions;
    std::vector<Ref<Object>> m_ImageCompletedMissions; // the stars
    std::vector<Ref<Object>> _StateMissionReward;      // their first child: collected, the second: the gold

private:
    void ShowOpen(std::size_t mission, int level, GameMode mode);
};
