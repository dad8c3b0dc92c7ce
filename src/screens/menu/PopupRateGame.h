// Asks for a few stars in the store. The preference "Rate_Game" remembers the answer: 1 yes, 2 no.
#pragma once

#include "framework/widgets/ScalingPopup.h"

class Button;

class PopupRateGame : public ScalingPopup
{
public:
    PopupRateGame() { m_FullScale = 0.9f; }

    // Runs once, at any answer or the back key.
    void SetCallback(std::function<void()> callback) { _MyCallback = std::move(callback); }

    void OnLater();
    void OnNo();
    void OnRate(); // to the store; the question stays

    void OnBack() override;
    void OnStart() override;
    void Describe(Fields& fields) override;

private:
    void Answered();

    std::string linkRate; // the game's page in the store; empty until there is one
    Ref<Button> _btNo, _btYes, _btLater;
    std::function<void()> _MyCallback;
};
