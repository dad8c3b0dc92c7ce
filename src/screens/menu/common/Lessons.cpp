/*
 * Runs a lesson through two popups, one after the other, and measures elements for them. Teach
 * opens the speech bubble and waits for "IsCloseTut"; that event opens the spotlight on the
 * control, whose close callback is `learnt`.
 */
#include "screens/menu/common/Lessons.h"

#include "config/GameText.h"
#include "engine/scene/Object.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "screens/menu/common/PopupTutorial.h"
#include "screens/menu/common/PopupTutorialCursor.h"

void Lessons::Teach(Component& teacher, int text, Ref<Object> control, std::function<void()> learnt)
{
    GUIManager& screens = *GUIManager::Instance;
    // The event doesn't say which bubble closed, so the listener takes itself off at the first
    // one. Otherwise the next bubble to close would open this spotlight again.
    EventManager::StartListening("IsCloseTut", &teacher, [&teacher, control, learnt = std::move(learnt)] {
        EventManager::StopListening("IsCloseTut", &teacher);
        auto* spotlight = GUIManager::Instance->GetScreen<PopupTutorialCursor>(UIID::TUTORIAL_CURSOR);
        spotlight->SetTarget(control);
        spotlight->CloseCallback = learnt;
        GUIManager::Instance->ShowUIPopup(spotlight, false);
    });
    auto* bubble = screens.GetScreen<PopupTutorial>(UIID::Tutorial);
    screens.ShowUIPopup(bubble, false);
    bubble->SpeakOf(*control);
    bubble->Show(GameText(text));
}

Rect Lessons::CoveredBy(const Object& element, const Object& frame)
{
    const Rect own = element.GetLayout()->LocalRect();
    // Starts inside out, so that the first corner replaces both values. All four corners are
    // needed, as any of them may lie outermost: a square of 100 turned by 45 degrees covers about
    // 141 by 141.
    Vector2 least{1e9f, 1e9f}, most{-1e9f, -1e9f};
    for (const float x : {own.x, own.Right()})
        for (const float y : {own.y, own.Top()}) {
            const Vector3 corner = frame.ToLocal(element.ToWorld({x, y, 0.f}));
            least = {std::min(least.x, corner.x), std::min(least.y, corner.y)};
            most = {std::max(most.x, corner.x), std::max(most.y, corner.y)};
        }
    return {least.x, least.y, most.x - least.x, most.y - least.y};
}
