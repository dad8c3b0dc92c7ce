// A daily quest as a row of the list: what it asks, how far it is, what it pays, and the button that claims it.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

class BaseQuest;
class Button;
class Picture;
class Text;
class UIProgressBar;

class UIDailyQuest : public Component
{
public:
    void Setup(const BaseQuest& quest);
    void SetLock(); // the fifth quest, for players of a low VIP rank
    void OnClaim();

    void Describe(Fields& fields) override; // the names below without m_

private:
    void ShowClaimButton(int status);

    int m_SubID = -1; // which quest of the day
    Ref<Text> m_LabelQuestDescription, m_LabelRewardAmount, m_txtButtonClaim;
    Ref<UIProgressBar> m_UIProgressBar;
    Ref<Picture> m_ImageBackground, m_ImageReward, m_ImageBooster;
    Ref<Button> m_ButtonClaim;
    Ref<Object> m_Reward, m_ImagePremiumIcon, m_PanelLock, m_CompletedTick;
    // By status: open, to be claimed, claimed.
    std::vector<SpriteRef> m_BackgroundSprites, m_ButtonClaimSprites;
};
