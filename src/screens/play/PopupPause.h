// The pause of a match: go on, fly again, or go home; and whether sound, music and vibration are on. Gone on with, the
// match waits in slow time until the finger is back on the ship.
#pragma once

#include "framework/UICanvas.h"

class Text;
class Toggle;

class PopupPause : public UICanvas
{
public:
    void Setup(); // before it is shown

    void OnReusme();
    void OnReplay();
    void OnHome();

    void OnClose() override;
    void OnClosed() override;
    void OnCreate() override { Init(false); }
    void OnStart() override;
    void Describe(Fields& fields) override; // the names below without m_

private:
    Ref<Text> m_LabelLevel;
    Ref<Toggle> m_ButtonSound, m_ButtonMusic, m_ButtonVibrate;
    Ref<Object> m_OverlayPanel; // stops all touches while it leaves
    bool IsResuming = false;
};
