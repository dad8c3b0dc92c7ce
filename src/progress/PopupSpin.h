// The lucky wheel. A turn costs a ticket, gold, a video or, now and then, nothing. What it brings is the player's as soon as
// the wheel is set off; he learns it when the wheel stands.
#pragma once

#include "config/RewardPackages.h"
#include "framework/ChanceTable.h"
#include "progress/Prize.h"
#include "progress/RewardPopup.h"
#include "progress/SpinWheel.h"

class Button;
class CanvasGroup;
class Text;
class UIItemPack;

class PopupSpin : public RewardPopup
{
public:
    void Setup(); // before it is shown

    // --- The ways to a turn.

    void OnSpin(); // for a ticket
    void OnSpinFree();
    void OnSpinByGold();
    void OnSpinByWatch();

    void OnBuyIAPTickets();
    void OnClosePanelOutOfTicket() { m_PanelOutOfTicket->SetActive(false); }
    void ShowRewardRates();

    void OnCreate() override;
    void OnStartOpen() override;
    void OnFrame() override;
    void OnClose() override; // first the question about tickets
    void OnDisable() override;
    void Describe(Fields& fields) override; // the names below without m_

private:
    void Spin();
    Routine coSpin();
    void SetSpinning(bool isSpinning);
    void OnWatchSuccess();
    void UpdateTickets(); // and what a turn costs: whoever has paid may have a better VIP rank
    void ShowWheel();
    void ShowButtons();
    Prize ProcessRewardByID(int slot) const;
    UIItemPack& Slot(int slot) const;

    Ref<Object> m_SpinnerImage, m_HightlightImage; // the wheel, and the light on the slot under the pointer
    Ref<Object> m_PrizeObject, m_PanelOutOfTicket, m_Slots;
    Ref<UIItemPack> m_Prize;
    Ref<Text> m_LabelSpinCost, m_LabelSpinCost2, m_LabelFree, m_LabelWatch, m_LabelRemainSpin;
    Ref<Text> m_LabelIAPAmount, m_LabelIAPPrice;
    Ref<CanvasGroup> m_Buttons;
    Ref<Button> m_ButtonFree, m_ButtonWatch;

    std::vector<SpinPackage> m_Packages; // by slot
    ChanceTable<int> m_RewardChanceTable;
    SpinWheel m_Wheel;
    int m_CurretSlotImage = -1; // the slot that was under the pointer last
    bool IsSpinning = false, m_IsWaitingAds = false;
};
