// One of the stakes that an online match may be played for.
#pragma once

#include "config/GameTypes.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

#include <functional>

class Button;
class CanvasGroup;
class Picture;
class Text;

class UIPvPSelectButton : public Component
{
public:
    // An earlier action is forgotten.
    void Setup(int amount, BettingMode currency, std::function<void(int, BettingMode)> chosen);
    void SetActive(bool isActive); // greyed when not

    void Describe(Fields& fields) override; // the names below without m_

private:
    Ref<Button> m_ButtonSelect;
    Ref<CanvasGroup> m_CanvasGroup;
    Ref<Text> m_LabelBettingPrice;
    Ref<Picture> m_IconCurrency;
};
