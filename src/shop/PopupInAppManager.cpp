#include "shop/PopupInAppManager.h"

#include "config/GameData.h"
#include "engine/ui/Rows.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/Utilss.h"
#include "platform/ads/AdsController.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"
#include "profile/Purchaser.h"
#include "shop/OfferCycle.h"
#include "shop/PageTabs.h"
#include "shop/PopupSpecialPack.h"
#include "shop/StarterPack.h"
#include "shop/UIIAPPackage.h"
#include "shop/UIItemIAPPackage.h"
#include "shop/UIVipProgress.h"

REGISTER_COMPONENT(PopupInAppManager);

namespace {
constexpr const char* kGemPacks[] = {"pack1", "pack2", "pack3", "pack4", "pack5", "pack6"};
constexpr const char* kBrellinGemPacks[] = {"pack4", "pack5"};
constexpr const char* kBoxes[] = {"normalbox1", "normalbox2",  "epicbox1",
                                  "epicbox2",   "spinticket1", "spinticket2"};

template <class Products>
void FillShelf(Object& shelf, const Object& card, const Products& products)
{
    FillRows(shelf, card, products, [](Object& made, const char* product) {
        made.Get<UIItemIAPPackage>()->Setup(*GameData::Instance->GetIAPPackageByProductID(product));
    });
}
} // namespace

void PopupInAppManager::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("Pages", m_Pages)("VipProgress", m_VipProgress)("Packs", m_Packs)("PackCard", m_PackCard);
    fields("Boxes", m_Boxes)("Gems", m_Gems)("ProductCard", m_ProductCard)("LoadingPanel", m_LoadingPanel);
    fields("PremiumActive", m_PremiumActive);
    fields.Operation<&PopupInAppManager::Setup>("Setup", this);
    fields.Operation<&PopupInAppManager::OpenTabPack>("OpenTabPack", this);
    fields.Operation<&PopupInAppManager::OpenTabGem>("OpenTabGem", this);
    fields.Operation<&PopupInAppManager::OpenTabGold>("OpenTabGold", this);
    fields.Operation<&PopupInAppManager::OnOpenPremium>("OnOpenPremium", this);
    fields.Operation<&PopupInAppManager::OnRestorePurchase>("OnRestorePurchase", this);
}

void PopupInAppManager::OnCreate()
{
    Init(false);
    EventManager::StartListening("TurnOnLoading", this, [this] { m_LoadingPanel->SetActive(true); });
    EventManager::StartListening("TurnOffLoading", this, [this] { m_LoadingPanel->SetActive(false); });
    EventManager::StartListening("BuyIAPSuccess", this, [this] { Setup(); });
    EventManager::StartListening("UpdateOfferPack", this, [this] {
        if (GetObject().IsActiveInScene())
            Setup();
    });
}

void PopupInAppManager::Setup(int page)
{
    EventManager::TriggerEvent("HideCrossAds");
    m_LoadingPanel->SetActive(false);
    LoadPacks();
    FillShelf(*m_Boxes, *m_ProductCard, kBoxes);
    if (SdkProxyController::IsBrellin())
        FillShelf(*m_Gems, *m_ProductCard, kBrellinGemPacks);
    else
        FillShelf(*m_Gems, *m_ProductCard, kGemPacks);
    m_VipProgress->Setup();
    m_PremiumActive->SetActive(Profile().IsGoodToGetDailyPremiumSub1());
    if (page == static_cast<int>(ShopPage::PACKS))
        OpenTabPack();
    else if (page == static_cast<int>(ShopPage::GEMS))
        OpenTabGem();
    else if (page == static_cast<int>(ShopPage::GOLD))
        OpenTabGold();
}

// --- Packs.

void PopupInAppManager::LoadPacks()
{
    for (Object* old : m_Packs->Children())
        old->Destroy();
    for (IAPPackage* pack : GameData::Instance->GetIAPGunPackages())
        if (!Profile().IsBoughtPack(pack->packID))
            AddPack(*pack, [this, pack] { OnOpenSpecialPack(*pack); });
    if (!Profile().IsHasDoubleGoldEver())
        AddPack(*GameData::Instance->GetIAPPackageByProductID("doublegold"),
                [this] { OnInAPP("doublegold"); });
    LoadStarterPacks();
}

void PopupInAppManager::LoadStarterPacks()
{
    m_StarterCards.clear();
    for (IAPPackage* pack : OfferCycle::StartersInStore()) {
        Object& card = AddPack(*pack, [this, pack] { OnOpenPack(*pack); });
        if (OfferCycle::AreStartersFirst())
            card.SetSiblingIndex(0);
        m_StarterCards.emplace_back(card.Get<UIIAPPackage>());
    }
    ShowStarterTime();
}

Object& PopupInAppManager::AddPack(IAPPackage& product, std::function<void()> onOpen)
{
    Object& card = Instantiate(*m_PackCard, {.parent = m_Packs});
    card.Get<UIIAPPackage>()->SetView(product, std::move(onOpen));
    return card;
}

void PopupInAppManager::OnInAPP(const std::string& productID)
{
    m_LoadingPanel->SetActive(true);
    ProfileManager::Instance->BuyIAPItem(productID);
}

void PopupInAppManager::ShowStarterTime()
{
    const std::string time = Utilss::GetTextCoolDown(OfferCycle::SecondsLeft());
    for (const Ref<UIIAPPackage>& card : m_StarterCards)
        if (card)
            card->UpdateTextCoolDown(time, OfferCycle::AreStartersOpen());
}

void PopupInAppManager::OnFrame()
{
    ShowStarterTime();
}

void PopupInAppManager::OnOpenPack(const IAPPackage& starterPack)
{
    auto* popup = GUIManager::Instance->GetScreen<StarterPack>(UIID::IAPStarterPack);
    popup->InitPack();
    popup->SelectPack(&starterPack, true);
    GUIManager::Instance->ShowUIPopup(popup, false);
}

void PopupInAppManager::OnOpenSpecialPack(IAPPackage& pack)
{
    auto* popup = GUIManager::Instance->GetScreen<PopupSpecialPack>(UIID::SPECIAL_PACK);
    popup->Setup(pack);
    GUIManager::Instance->ShowUIPopup(popup, false);
}

void PopupInAppManager::OnOpenPremium()
{
    GUIManager::Instance->OpenUIPopup(UIID::SUBCRIPTION_Deprecated, false);
}

void PopupInAppManager::OnRestorePurchase()
{
    m_LoadingPanel->SetActive(true);
    Purchaser::RestorePurchases();
}

// --- Pages.

void PopupInAppManager::OpenTabPack()
{
    m_Pages->Open(0);
}

void PopupInAppManager::OpenTabGem()
{
    m_Pages->Open(1);
    SdkProxyController::LogEvent("ShopDiamonds");
}

void PopupInAppManager::OpenTabGold()
{
    m_Pages->Open(2);
}

void PopupInAppManager::OnStartOpen()
{
    UICanvas::OnStartOpen();
    AdsController::HideFloatAd();
    GUIManager::Instance->OnMainPopupOpened();
}

void PopupInAppManager::OnClose()
{
    UICanvas::OnClose();
    GUIManager::Instance->OnMainPopupClosed();
}
