// "Leave the game?"
#pragma once

#include "framework/widgets/ScalingPopup.h"

class Button;

class PopupQuitGame : public ScalingPopup
{
public:
    PopupQuitGame() { m_FullScale = 0.9f; }

    void OnCancel() { OnClose(); }
    void QuitGame();

    void OnStart() override;
    void Describe(Fields& fields) override;

private:
    Ref<Button> _btCancel, _btYes;
};
