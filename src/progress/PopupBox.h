// The lucky boxes, a normal one and an epic one. A box comes free or from the player's store, where videos and money bring more.
// It is taken when its lid is off, together with what is in it: who leaves before that still has his box.
#pragma once

#include "framework/UICanvas.h"
#include "progress/Prize.h"

#include <array>
#include <vector>

class Button;
class Picture;
class RewardTicker;
class SkeletonAnimation;
class Text;
class UIItemPack;

class PopupBox : public UICanvas
{
public:
    void Setup(); // before it is shown

    void OnOpenNormalBox();
    void OnOpenEpicBox();
    void OnClaim(); // away with the prizes

    // --- Where there is no box, one can be had.

    void OnBuyBox();
    void OnWatch();
    void OnBuyIAPBoxesPack();
    void OnCloseBuyBox() { m_PanelBuyBox->SetActive(false); }

    void ShowRewardRates();
    void ShowEpicRewardRates();

    void OnCreate() override;
    void OnStart() override;
    void OnStartOpen() override;
    void OnFrame() override;
    void OnClose() override;                // first the offer
    void Describe(Fields& fields) override; // the names below without m_

private:
    void OnOpenBuyBox(bool isEpic);
    void Open(bool isEpic);
    void OnOpenCompleted(bool isEpic);
    Routine ShowPrizes(bool isEpic, std::vector<Prize> prizes);
    void ShowClosed();
    void UpdateButton();

    Ref<SkeletonAnimation> m_NormalBox, m_EpicBox;
    Ref<RewardTicker> m_NormalTicker, m_EpicTicker;
    Ref<Text> m_LabelNormalBoxButton, m_LabelNormalBoxCooldown;
    Ref<Text> m_LabelRemainningNormalBox, m_LabelRemainningEpicBox; // in store
    Ref<Object> m_PanelNormalBoxCooldown;

    Ref<Object> m_PanelRewards, m_PanelBuyBox;
    std::vector<Ref<UIItemPack>> m_Rewards; // tiles: a normal box fills the first three, an epic one all five
    bool m_IsOpening = false;               // until he has claimed what was in it

    bool m_IsBuyingEpic = false;
    Ref<Object> m_BuyWindow;
    Ref<Text> m_LabelBuyingTitle, m_LabelBoxDes, m_LabelOpenPrice, m_LabelWatchCooldown, m_LabelIAPBuyAmount,
        m_LabelIAPPrice;
    Ref<Picture> m_ImageBuyBox, m_ImageIAPBox, m_ImageCurrency;
    Ref<Button> m_ButtonWatch;
};
