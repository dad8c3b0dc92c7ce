// A spotlight: all is dark but one control, and only that can be tapped. The tap closes the spotlight, and the close
// callback does what the control would have done.
//
//     auto* spotlight = GUIManager::Instance->GetScreen<PopupTutorialCursor>(UIID::TUTORIAL_CURSOR);
//     spotlight->SetTarget(button);
//     spotlight->CloseCallback = [this] { OnPlay(); };
//     GUIManager::Instance->ShowUIPopup(spotlight, false);
#pragma once

#include "framework/UICanvas.h"

class Button;

class PopupTutorialCursor : public UICanvas
{
public:
    // Any element with a rectangle. The light follows it when it moves or grows.
    void SetTarget(Object* target);

    void OnCreate() override { Init(false); }
    void OnStart() override;
    void OnFrame() override;
    void Describe(Fields& fields) override;

private:
    void PlaceLight();
    void PointAt(const Rect& light);

    Ref<Button> _Button; // lies over the target
    Ref<Object> _MaskTop, _MaskBottom, _MaskLeft, _MaskRight;
    Ref<Object> m_Hand;
    float width = 1680.f, height = 2920.f; // what is dark at least, from the middle of the screen
    Ref<Object> _target;
};
