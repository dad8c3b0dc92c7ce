#include "progress/PopupAchievement.h"

#include "engine/data/Fields.h"
#include "engine/scene/World.h"
#include "platform/ads/AdsController.h"
#include "profile/ProfileManager.h"
#include "profile/quests/AchievementManager.h"
#include "progress/AchievementItem.h"
#include "progress/RowsAppear.h"

REGISTER_COMPONENT(PopupAchievement);

void PopupAchievement::Describe(Fields& fields)
{
    fields("AchievementGroup", _AchievementGroup)("AchievementChil", _AchievementChil);
}

void PopupAchievement::OnEnable()
{
    const int count =
        static_cast<int>(ProfileManager::Instance->AchievementManager().GetAchievements().size());
    while (_AchievementGroup->ChildCount() < count)
        Instantiate(*_AchievementChil, {.parent = _AchievementGroup});
    for (int i = 0; i < count; ++i)
        _AchievementGroup->Child(i)->Get<AchievementItem>()->SetAchievement(i + 1);
    // Whoever moves makes room for the next one, which this round passes by.
    for (int i = 0; i < count; ++i)
        _AchievementGroup->Child(i)->Get<AchievementItem>()->CheckAchievement();
    LetRowsAppear(*_AchievementGroup);
    AdsController::HideFloatAd();
}
