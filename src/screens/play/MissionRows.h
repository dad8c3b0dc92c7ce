// The three star missions of the level being played, as the screens of a match show them: a star and the gold that is paid
// for it once, with a face for gold that waits and one for gold that is collected.
#pragma once

#include "config/GameTypes.h"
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

    void Show(); // as they stand
    void ShowOpen(std::size_t mission);
    void ShowEarned(std::size_t mission); // with its star
    void ShowFace(std::size_t mission, bool isCollected);
    Object& Face(std::size_t mission, bool isCollected) const;
    // Those of the player's level and difficulty, 1 for each star he has.
    static LevelStars::Missions Stars();

    // Of the screen that holds them; the names below without m_ and _.
    void DescribeIn(Fields& fields);
    std::vector<Ref<Text>> m_LabelMissions;
    std::vector<Ref<Object>> m_ImageCompletedMissions; // the stars
    std::vector<Ref<Object>> _StateMissionReward;      // their first child: collected, the second: the gold
};
