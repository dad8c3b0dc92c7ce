// The offer button on the main menu: a starter pack or the running sale, as the days go by.
#pragma once

#include "engine/scene/Component.h"

class Picture;
class Text;

class DailySaleMananager : public Component
{
public:
    void ShowPack(); // at the beginning of a visit
    void OnTap();
    void ShowStarterPack();
    void ShowDailySaleOffer();

    void OnCreate() override;
    void OnEnable() override;
    void OnFrame() override;
    void Describe(Fields& fields) override;

private:
    void Refresh();
    void ShowTime();
    Ref<Object> m_Button; // hidden while nothing is on offer
    Ref<Picture> m_PackIcon;
    Ref<Text> _TxtPackName, _TxtCoolDownStarterPack;
};
