// Sells a pack of one kind of booster for gold, right where the player misses it.
#pragma once

#include "config/GameTypes.h"
#include "engine/draw/Sprite.h"
#include "framework/widgets/ScalingPopup.h"

class Picture;
class PreBoosterPackageInfo;
class Text;

class PopupBuyPrebooster : public ScalingPopup
{
public:
    // What is on sale, before it is shown.
    void Setup(PreBoosterType booster);
    void Setup(SuperPreBoosterType booster);
    void OnBuy();

    void OnCreate() override;
    void Describe(Fields& fields) override; // the names below without m_

private:
    void ShowPrice(); // again whenever he has more or less gold
    void Show(const PreBoosterPackageInfo& package, SpriteRef picture);

    bool m_IsSuper = false;
    const PreBoosterPackageInfo* m_PreBoosterPackageInfo = nullptr; // of the game's tables, which outlive it
    std::vector<SpriteRef> m_PreboosterSprites, m_SuperPreboosterSprites; // by kind
    Ref<Picture> m_ImageBooster;
    Ref<Text> m_LabelTitle, m_LabelDescription, m_LabelPrice, m_LabelAmount;
};
