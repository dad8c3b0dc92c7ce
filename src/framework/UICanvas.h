// The base of every screen: panels, which stand until hidden, and popups, which lie on the screen manager's stack. A
// screen type calls Init in its OnCreate and overrides the hooks that it needs. Its template gives it an Animator with
// the triggers "Appear" and "Disappear", whose clips call OnOpened and OnClosed at their ends; without one it shows and
// hides at once.
#pragma once

#include "engine/scene/Component.h"
#include "framework/UIID.h"

class Animator;
class CanvasGroup;

class UICanvas : public Component
{
public:
    // --- Hooks, in the order of a screen's life.

    virtual void OnStartOpen(); // whenever it is shown
    virtual void OnOpened() {}  // its appear animation has ended
    virtual void OnBack();      // the back key: closes it
    virtual void OnClose();     // once per opening, however often it is called
    virtual void OnClose2();    // it was slid away by another popup
    virtual void OnClosing() {}
    virtual void OnClosed(); // its disappear animation has ended

    // --- For the screen manager and for whoever opens a screen.

    int ID() const { return static_cast<int>(m_ID); }
    // Runs at every close, until replaced.
    std::function<void()> CloseCallback;

    // One of the operations that its Describe names, such as "Setup"; a missing one is told.
    void CallByName(std::string_view operation, int argument = 0);

    void ShowPanel();
    void Hide();
    void ShowPopup();
    void HidePopup();
    void ShowPopupToSwitch();

    void SetPosition(Vector3 world);
    void SetLocalPosition(Vector3 local);
    void SetRect(float left, float top, float right, float bottom);

    // 0.45 seconds from one side of the screen to the middle, or out again. The back key waits.
    void MoveRightToCenter();
    void MoveLeftToCenter();
    void MoveCenterToLeft();
    void MoveCenterToRight();
    void MoveToTarget(Vector3 start, Vector3 end, float seconds, std::function<void()> callback = {});
    void MoveContentTopToMid();

    bool isAutomaticClose() const { return IsAutomaticClose; }
    bool IsShown() const { return m_IsShown; } // on its way out it isn't

    UIID m_ID{};
    bool IsAvoidBackKey = false; // the back key passes it by
    bool IsOpenPrevious = true;  // closing it shows the popup beneath again
    bool IsAutoRemove = false;   // hiding it takes it off the stack

    void OnDestroy() override;
    void OnDisable() override;
    void Describe(Fields& fields) override;

protected:
    // Registers the screen. Only the loading screen starts active.
    void Init(bool active);
    // It was on the screen until now and is shown again at once, as when a message over it closes: only its appearance is
    // played anew.
    bool HasJustLeft() const;
    void SetInteractable(bool isInteractable);

    Ref<Animator> m_Animator;
    Ref<CanvasGroup> m_CanvasGroup;
    Ref<Object> m_Content;
    bool IsAutomaticClose = false, IsClosing = false;

private:
    Routine RegisterLater();
    void StartSlide(float from, float to, bool closes);
    void EndSlide();
    Routine Slide(float from, float to, bool closes);
    Routine Move(Ref<Object> what, Vector3 start, Vector3 end, float seconds, std::function<void()> callback);
    RoutineHandle m_Slide;
    bool m_IsShown = false;
    std::uint64_t m_CameAt = 0, m_LeftAt = 0; // frame numbers
};
