// A mission on its panel: what it asks, how far it is, what it pays, and a button. One that is done is claimed, another one may
// be finished at once for gems; then the row turns over to the next.
#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

class BaseQuest;
class Picture;
class Text;
class UIProgressBar;

class UIMainQuest : public Component
{
public:
    void Setup(int slot, int finishPrice); // in gems
    void OnClaim();
    void OnFinishQuest();

    void Describe(Fields& fields) override; // the names below without m_

private:
    BaseQuest& Quest() const;
    void PayAndReplace(const std::function<void()>& pay);
    void TurnOver();

    int m_QuestID = 0; // its slot
    int m_FinishPrice = 0;
    bool m_IsTurning = false;
    Ref<Object> m_ButtonClaim, m_ButtonFinish;
    Ref<Picture> m_ImageBackground, m_ImageReward, m_ImageRequiredItem;
    Ref<Text> m_TextFinishPrice, m_TextRewardAmount, m_TextDescription;
    Ref<UIProgressBar> m_UIProgressBar;
    std::vector<SpriteRef> m_BackgroundSprites; // open, done
};
