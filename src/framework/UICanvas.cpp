#include "framework/UICanvas.h"

#include "engine/anim/Animator.h"
#include "engine/core/Log.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "framework/GUIManager.h"
#include "framework/SoundManager.h"

namespace {
constexpr float kSlideWidth = 1440.f, kSlideSeconds = 0.45f; // wider than the widest screen
constexpr float kDropHeight = 2520.f, kDropSeconds = 0.3f;   // higher than the highest
} // namespace

void UICanvas::Describe(Fields& fields)
{
    fields("Id", m_ID)("IsAvoidBackKey", IsAvoidBackKey)("IsOpenPrevious", IsOpenPrevious);
    fields("IsAutoRemove", IsAutoRemove)("IsAutomaticClose", IsAutomaticClose)("Content", m_Content);
    fields.Operation<&UICanvas::OnOpened>("OnOpened", this);
    fields.Operation<&UICanvas::OnClosed>("OnClosed", this);
    fields.Operation<&UICanvas::OnBack>("OnBack", this);
    fields.Operation<&UICanvas::OnClose>("OnClose", this);
}

void UICanvas::Init(bool active)
{
    m_Animator = GetObject().Get<Animator>();
    m_CanvasGroup = GetObject().Get<CanvasGroup>();
    if (!GUIManager::Instance) {
        StartRoutine(RegisterLater());
        return;
    }
    GUIManager::Instance->RegisterUI(this);
    GetObject().SetActive(active);
}

Routine UICanvas::RegisterLater()
{
    co_await EndOfFrame();
    if (GUIManager::Instance)
        GUIManager::Instance->RegisterUI(this);
    GetObject().SetActive(false);
}

void UICanvas::OnDisable()
{
    m_IsShown = false;
    SetInteractable(true);
    // Its slide, if there is one, has ended with it.
    if (GUIManager::Instance)
        GUIManager::Instance->HoldBackkey(this, false);
}

void UICanvas::OnDestroy()
{
    if (GUIManager::Instance)
        GUIManager::Instance->RemoveUICanvas(this);
}

// --- Hooks.

void UICanvas::OnStartOpen()
{
    IsClosing = false;
}

void UICanvas::OnBack()
{
    OnClose();
}

void UICanvas::OnClose()
{
    if (std::exchange(IsClosing, true))
        return;
    GUIManager::Instance->HideUIPopup(this, IsAutoRemove, IsOpenPrevious);
    if (const auto callback = CloseCallback) // it may set another one
        callback();
}

void UICanvas::OnClose2()
{
    GUIManager::Instance->RemoveOpenedCanvas(this);
    IsClosing = true;
    OnClosed(); // it is off the screen already
}

void UICanvas::OnClosed()
{
    GetObject().SetActive(false);
}

// --- Showing and hiding.

void UICanvas::CallByName(std::string_view operation, int argument)
{
    if (!CallOperation(*this, operation, argument))
        Log::Warning(GetObject().Name() + " should offer " + std::string(operation) +
                     " in its Describe: whoever opens it calls it");
}

void UICanvas::ShowPanel()
{
    GetObject().SetActive(true);
}

void UICanvas::Hide()
{
    GetObject().SetActive(false);
}

// On its way out it still keeps taps from what lies below, and takes none.
void UICanvas::SetInteractable(bool isInteractable)
{
    if (m_CanvasGroup)
        m_CanvasGroup->m_Interactable = isInteractable;
}

void UICanvas::ShowPopup()
{
    EndSlide();
    SetInteractable(true);
    GetObject().SetActive(true);
    if (!HasJustLeft())
        SoundManager::PlayFx({"popup"});
    if (m_Animator && m_CanvasGroup)
        m_CanvasGroup->m_Alpha = 0.f; // the animation brings it up
    OnStartOpen();
    if (m_Animator) {
        m_Animator->ResetTrigger("Disappear");
        m_Animator->SetTrigger("Appear"); // also when it only comes back from beneath another
    }
    m_IsShown = true;
    m_CameAt = GameTime::FrameCount();
}

bool UICanvas::HasJustLeft() const
{
    return m_LeftAt == GameTime::FrameCount();
}

void UICanvas::HidePopup()
{
    if (std::exchange(m_IsShown, false) && !IsClosing && m_CameAt != GameTime::FrameCount())
        m_LeftAt = GameTime::FrameCount();
    if (!m_Animator) {
        GetObject().SetActive(false);
        return;
    }
    SetInteractable(false);
    m_Animator->ResetTrigger("Appear");
    m_Animator->SetTrigger("Disappear");
}

void UICanvas::ShowPopupToSwitch()
{
    EndSlide();
    SetInteractable(true);
    GetObject().SetActive(true);
    if (m_Animator) {
        m_Animator->ResetTrigger("Appear");
        m_Animator->ResetTrigger("Disappear");
    }
    if (m_CanvasGroup)
        m_CanvasGroup->m_Alpha = 1.f;
    OnStartOpen();
    m_IsShown = true;
    m_CameAt = GameTime::FrameCount();
}

// --- Places.

void UICanvas::SetPosition(Vector3 world)
{
    GetObject().SetPosition(world);
}

void UICanvas::SetLocalPosition(Vector3 local)
{
    GetObject().SetLocalPosition(local);
}

void UICanvas::SetRect(float left, float top, float right, float bottom)
{
    GetObject().MakeLayout().SetOffsets({left, bottom}, {-right, -top});
}

void UICanvas::MoveRightToCenter()
{
    StartSlide(kSlideWidth, 0.f, false);
}
void UICanvas::MoveLeftToCenter()
{
    StartSlide(-kSlideWidth, 0.f, false);
}
void UICanvas::MoveCenterToLeft()
{
    StartSlide(0.f, -kSlideWidth, true);
}
void UICanvas::MoveCenterToRight()
{
    StartSlide(0.f, kSlideWidth, true);
}

void UICanvas::StartSlide(float from, float to, bool closes)
{
    EndSlide();
    m_Slide = StartRoutine(Slide(from, to, closes));
}

// Where it is: whoever shows the screen meanwhile puts it in its place.
void UICanvas::EndSlide()
{
    StopRoutine(m_Slide);
    GUIManager::Instance->HoldBackkey(this, false);
}

Routine UICanvas::Slide(float from, float to, bool closes)
{
    SetRect(from, 0.f, -from, 0.f);
    GUIManager::Instance->HoldBackkey(this, true);
    for (float time = 0.f; time < kSlideSeconds;) {
        time += GameTime::Delta();
        const float x = Lerp(from, to, SmoothStep(time / kSlideSeconds));
        SetRect(x, 0.f, -x, 0.f);
        co_await EndOfFrame();
    }
    if (closes)
        OnClose2();
    GUIManager::Instance->HoldBackkey(this, false);
}

void UICanvas::MoveToTarget(Vector3 start, Vector3 end, float seconds, std::function<void()> callback)
{
    StartRoutine(Move(&GetObject(), start, end, seconds, std::move(callback)));
}

void UICanvas::MoveContentTopToMid()
{
    if (m_Content)
        StartRoutine(Move(m_Content, {0.f, kDropHeight}, {}, kDropSeconds, {}));
}

Routine UICanvas::Move(Ref<Object> what, Vector3 start, Vector3 end, float seconds,
                       std::function<void()> callback)
{
    for (float time = 0.f; time < seconds && what;) {
        time += GameTime::Delta();
        what->SetLocalPosition(Lerp(start, end, SmoothStep(time / seconds)));
        co_await EndOfFrame();
    }
    if (callback)
        callback();
}
