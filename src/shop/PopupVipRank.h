// What each of the ten VIP ranks brings: rewards to claim once, and benefits for good. Ranks are earned by purchases.
#pragma once

#include "engine/draw/Sprite.h"
#include "framework/UICanvas.h"

class Button;
class PageScroller;
class Picture;
class Text;
class UIProgressBar;
struct VipPackage;

class PopupVipRank : public UICanvas
{
public:
    void Setup(); // before it is shown: where he left it
    void OnNextVip() { Turn(1); }
    void OnBackVip() { Turn(-1); }
    void OnClaim();

    void OnCreate() override;
    void OnStartOpen() override;
    void OnClose() override;
    void Describe(Fields& fields) override;

private:
    void Turn(int pages);
    void DrawPage();
    void DrawProgress(const VipPackage& rank);
    void DrawClaim();
    bool IsToClaim(int rank) const;
    int m_CurrentVip = 1;
    Ref<PageScroller> m_ScrollSnapRect;
    Ref<Text> m_LabelRankName, m_LabelInfo;
    Ref<Object> m_PanelBenefits, m_Benefit, m_PanelRewards, m_Reward;
    Ref<UIProgressBar> m_Progress;
    Ref<Button> m_ButtonClaim;
    Ref<Text> m_LabelClaimText;
    Ref<Picture> m_ImageButton;
    std::vector<SpriteRef> m_ButtonSprites; // to claim, locked, claimed
    Ref<Object> m_ButtonBackVip, m_ButtonNextVip, m_PreviousNotification, m_NextNotification;
};
