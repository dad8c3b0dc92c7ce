#include "screens/menu/common/Lessons.h"

#include "config/GameText.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "screens/menu/common/PopupTutorial.h"
#include "screens/menu/common/PopupTutorialCursor.h"

void Lessons::Teach(Component& teacher, int text, Ref<Object> control, std::function<void()> learnt)
{
    constexpr int kLow = 3;
    GUIManager& screens = *GUIManager::Instance;
    EventManager::StartListening("IsCloseTut", &teacher, [&teacher, control, learnt = std::move(learnt)] {
        EventManager::StopListening("IsCloseTut", &teacher);
        auto* spotlight = GUIManager::Instance->GetScreen<PopupTutorialCursor>(UIID::TUTORIAL_CURSOR);
        spotlight->SetTarget(control);
        spotlight->CloseCallback = learnt;
        GUIManager::Instance->ShowUIPopup(spotlight, false);
    });
    auto* bubble = screens.GetScreen<PopupTutorial>(UIID::Tutorial);
    screens.ShowUIPopup(bubble, false);
    bubble->SetPos(kLow);
    bubble->Show(GameText(text));
}
