// The store for packs, gems and gold. Packs and gems cost real money; gold is traded for gems.
#pragma once

#include "framework/UICanvas.h"

class PageTabs;
class UIIAPPackage;
class UIVipProgress;
struct IAPPackage;

class PopupInAppManager : public UICanvas
{
public:
    // Reads what is sold now: before it is shown, at a ShopPage, and after each purchase.
    void Setup(int page = 0);
    void OpenTabPack();
    void OpenTabGem();
    void OpenTabGold();
    void OnInAPP(const std::string& productID); // buys it at once
    void OnOpenPack(const IAPPackage& starterPack);
    void OnOpenSpecialPack(IAPPackage& pack);
    void OnOpenPremium();
    void OnRestorePurchase();

    void OnCreate() override;
    void OnStartOpen() override;
    void OnFrame() override;
    void OnClose() override;
    void Describe(Fields& fields) override;

private:
    void LoadPacks();
    void LoadStarterPacks();
    void ShowStarterTime();
    Object& AddPack(IAPPackage& product, std::function<void()> onOpen);
    Ref<PageTabs> m_Pages;
    Ref<UIVipProgress> m_VipProgress;
    Ref<Object> m_Packs, m_PackCard;            // wide rows
    Ref<Object> m_Boxes, m_Gems, m_ProductCard; // shelves
    Ref<Object> m_LoadingPanel;
    Ref<Object> m_PremiumActive; // marks that he has it
    std::vector<Ref<UIIAPPackage>> m_StarterCards;
};
