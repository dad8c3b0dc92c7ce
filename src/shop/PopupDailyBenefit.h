// Today's gems of a premium player, and the way to fly another ship today.
#pragma once

#include "framework/UICanvas.h"

class Text;

class PopupDailyBenefit : public UICanvas
{
public:
    // Before it is shown, where something shall follow it.
    void Setup(std::function<void()> closeCallback) { m_CloseCallback = std::move(closeCallback); }
    void OnReselect();

    void OnCreate() override { Init(false); }
    void OnStartOpen() override;
    void OnFrame() override;
    void OnClose() override;
    void Describe(Fields& fields) override;

private:
    std::function<void()> m_CloseCallback;
    Ref<Text> m_TextPremiumCooldown, m_TextGems;
};
