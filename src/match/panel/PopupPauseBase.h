// What both pause screens of a match have: the way on, the way home, and the settings that matter in flight. Gone on with,
// the match waits in slow time until the finger is back on the ship.
#pragma once

#include "framework/UICanvas.h"

class Text;

class PopupPauseBase : public UICanvas
{
public:
    virtual void Setup(); // before it is shown

    void OnReusme();
    void OnHome();

    void OnClose() override;
    void OnClosed() override;
    void OnCreate() override { Init(false); }
    void OnEnable() override;
    void Describe(Fields& fields) override; // the names below without m_

private:
    void GoOn();

    Ref<Text> m_LabelLevel;
    Ref<Object> m_OverlayPanel;             // stops all touches while it leaves
    std::function<void()> m_ClosedCallback; // once it has disappeared
};
