// Asks whether the player really wants to leave a running match against others. It goes on meanwhile.
#pragma once

#include "framework/UICanvas.h"

class PopupPvPConfirmQuit : public UICanvas
{
public:
    void OnHome();
    void OnResume() { OnClose(); }

    void OnCreate() override { Init(false); }
    void Describe(Fields& fields) override;
};
