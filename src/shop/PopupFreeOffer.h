// A gift for new players. It comes at each visit to the main menu until he takes it.
#pragma once

#include "framework/UICanvas.h"

class Text;

class PopupFreeOffer : public UICanvas
{
public:
    // Before it is shown. The player may claim it once.
    void Setup(int gold, int superShields, int superBombs, std::function<void()> onClaim);
    void OnClaim();

    void OnCreate() override { Init(false); }
    void Describe(Fields& fields) override;

private:
    std::function<void()> OnClaimClick;
    Ref<Text> textEarn;
};
