// The list of achievements on the second tab of the quests. It is read anew whenever it is shown.
#pragma once

#include "engine/scene/Component.h"

class PopupAchievement : public Component
{
public:
    void OnEnable() override;
    void Describe(Fields& fields) override;

private:
    Ref<Object> _AchievementGroup, _AchievementChil; // the list, and the template of a row
};
