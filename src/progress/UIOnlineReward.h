// One goal of the time in the game today: how long, what it brings, and the button that claims it.
#pragma once

#include "config/RewardPackages.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

class Button;
class Picture;
class Text;

class UIOnlineReward : public Component
{
public:
    void Setup(int id, const OnlinePackage& goal); // by its place, from 1
    void OnClaim();

    void OnCreate() override;
    void Describe(Fields& fields) override; // the names below without m_

private:
    void UpdateStatus();

    int m_ID = 0;
    OnlinePackage m_Goal;
    Ref<Picture> m_ImageReward, m_ImageBackground;
    Ref<Text> m_LabelTime, m_LabelRewardAmount;
    Ref<Button> m_ButtonClaim;
    Ref<Object> m_ImageClaimed;
    std::vector<SpriteRef> m_BackgroundSprites; // normal, to be claimed, claimed
    std::vector<SpriteRef> m_ButtonSprites;     // not yet, to be claimed
};
