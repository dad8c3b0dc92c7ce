/*
 * Shows a bubble that grows, types its text and closes in two steps. Show resets what an earlier
 * text left and starts the growing, at whose end Type begins. OnClose serves the tap and the timer
 * alike, and _enableClose tells it whether to complete the text or to leave. Lessons::Teach waits
 * for the event at the end.
 */
#include "screens/menu/common/PopupTutorial.h"

#include "config/LanguageId.h"
#include "engine/anim/Tween.h"
#include "engine/core/Text.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/SoundManager.h"
#include "framework/Utilss.h"
#include "screens/menu/common/Lessons.h"

REGISTER_COMPONENT(PopupTutorial);

namespace {
// Heights for SetPos, which counts from 1: position 3 takes -620.
constexpr float kPlaces[] = {420.f, 0.f, -620.f};
constexpr int kLineLength = 12; // characters
} // namespace

void PopupTutorial::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("btBlocker", _btBlocker)("txtView", _txtView)("rectTransform", _rectTransform)("More", m_More);
}

void PopupTutorial::OnStart()
{
    _btBlocker->m_Clicked.Add(this, [this] {
        SoundManager::Instance->PlayButtonClick();
        OnClose();
    });
}

void PopupTutorial::SetPos(int pos)
{
    if (pos >= 1 && pos <= 3)
        _rectTransform->GetLayout()->SetAnchoredPosition({0.f, kPlaces[pos - 1]});
}

// Above the control; what stands high on the screen has the words below it.
void PopupTutorial::SpeakOf(const Object& control)
{
    constexpr float kGap = 60.f;
    const Rect about = Lessons::CoveredBy(control, GetObject());
    // From the edge of the control to the middle of the bubble: a bubble 200 high gives 100 + 60 =
    // 160.
    const float half = _rectTransform->GetLayout()->Height() / 2.f + kGap;
    const float above = about.Top() + half;
    // The bubble and one more gap must fit under the upper edge. With that edge at 960 and half at
    // 160, a control that ends at 600 puts the bubble at 760, and 920 still fits. One that ends at
    // 700 would need 1020, so the bubble goes below it.
    const bool hasRoom = above + half < GetObject().GetLayout()->LocalRect().Top();
    _rectTransform->GetLayout()->SetAnchoredPosition({0.f, hasRoom ? above : about.y - half});
}

void PopupTutorial::Show(const std::string& infomation)
{
    // A delayed close or a typing routine from the text before would otherwise act on this one.
    CancelCalls();
    StopAllRoutines();
    _enableClose = IsClosing = false;
    _txtView->m_Text = Utilss::WrapWithoutSpaces(infomation, kLineLength);
    _txtView->m_ShownLetters = 0;
    m_More->SetActive(false);
    m_Content->SetLocalScale(0.f);
    Tween::Scale(*m_Content, 0.9f, 0.3f).Then(*this, [this] {
        Tween::Scale(*m_Content, 1.f, 0.1f).Then(*this, [this] { StartRoutine(Type()); });
    });
}

Routine PopupTutorial::Type()
{
    constexpr float kSecondsPerLetter = 0.01f; // a frame at least
    while (!_enableClose && _txtView->m_ShownLetters < CharacterCount(_txtView->m_Text)) {
        ++_txtView->m_ShownLetters;
        co_await Seconds(kSecondsPerLetter);
    }
    m_More->SetActive(true);
}

void PopupTutorial::OnClose()
{
    if (IsClosing)
        return;
    // Drops the delayed close, so that a tap within the two seconds doesn't leave another call
    // waiting.
    CancelCalls();
    // The exchange returns the old value: false the first time, which only completes the text, and
    // true the second time, which goes on to the closing.
    if (!std::exchange(_enableClose, true)) {
        constexpr float kTimeToRead = 2.f;
        StopAllRoutines();
        _txtView->m_ShownLetters = -1;
        m_More->SetActive(true);
        CallLater(kTimeToRead, [this] { OnClose(); });
        return;
    }
    UICanvas::OnClose();
    EventManager::TriggerEvent("IsCloseTut");
}
