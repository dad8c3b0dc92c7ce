// Today's pieces: an offer for a main ship, a wing ship and a power core, each to be bought once. New ones come a day after
// these. The template "PieceOffers" can stand in any screen.
#pragma once

#include "engine/core/Clock.h"
#include "engine/scene/Component.h"

#include <vector>

class Button;
class Picture;
class Text;

class UIPieceElement : public Component
{
public:
    void Setup(int offer); // 0 to 2
    void OnBuy();

    void Describe(Fields& fields) override; // the names below without m_

private:
    int m_Offer = 0;
    Ref<Picture> m_ImgIcon, m_ImgCurrency;
    Ref<Text> m_TxtAmount, m_TxtPrice;
    Ref<Button> m_BtBuy;
};

class UIPieceDeviceSell : public Component
{
public:
    void Load();

    void OnCreate() override;
    void OnEnable() override;
    void OnFrame() override;
    void Describe(Fields& fields) override; // the names below without m_

private:
    std::vector<Ref<UIPieceElement>> m_ListElement;
    Ref<Text> m_TxtCooldown;
    DateTime m_TimeSellBegin;
};
