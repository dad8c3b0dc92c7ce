// The page of the day's quests. Its rows grow in whenever it is shown: with its popup, or from behind the other tab.
#include "engine/data/Fields.h"
#include "engine/scene/Component.h"
#include "platform/ads/AdsController.h"
#include "progress/RowsAppear.h"

struct PopupDailyQuest : Component
{
    Ref<Object> _DailyQuestGroup;

    void OnEnable() override
    {
        AdsController::HideFloatAd();
        LetRowsAppear(*_DailyQuestGroup);
    }
    void Describe(Fields& fields) override { fields("DailyQuestGroup", _DailyQuestGroup); }
};
REGISTER_COMPONENT(PopupDailyQuest);
