#include "shop/PopupBuyPrebooster.h"

#include "config/GameData.h"
#include "engine/core/Log.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "profile/ProfileManager.h"

REGISTER_COMPONENT(PopupBuyPrebooster);

void PopupBuyPrebooster::Describe(Fields& fields)
{
    ScalingPopup::Describe(fields);
    fields("PreboosterSprites", m_PreboosterSprites)("SuperPreboosterSprites", m_SuperPreboosterSprites);
    fields("ImageBooster", m_ImageBooster)("LabelTitle", m_LabelTitle);
    fields("LabelDescription", m_LabelDescription)("LabelPrice", m_LabelPrice)("LabelAmount", m_LabelAmount);
    fields.Operation<&PopupBuyPrebooster::OnBuy>("OnBuy", this);
}

void PopupBuyPrebooster::OnCreate()
{
    ScalingPopup::OnCreate();
    EventManager::StartListening("UpdateGold", this, &PopupBuyPrebooster::ShowPrice);
}

void PopupBuyPrebooster::Setup(PreBoosterType booster)
{
    m_IsSuper = false;
    const GameData& data = *GameData::Instance;
    Show(*data.GetPreBoosterPackagedInfo(booster), m_PreboosterSprites[static_cast<std::size_t>(booster)]);
    Log::Info(std::to_string(m_PreBoosterPackageInfo->id) + " Price " +
              std::to_string(m_PreBoosterPackageInfo->price));
}

void PopupBuyPrebooster::Setup(SuperPreBoosterType booster)
{
    m_IsSuper = true;
    const GameData& data = *GameData::Instance;
    Show(*data.GetSuperPreBoosterPackageInfo(booster),
         m_SuperPreboosterSprites[static_cast<std::size_t>(booster)]);
}

void PopupBuyPrebooster::Show(const PreBoosterPackageInfo& package, SpriteRef picture)
{
    m_PreBoosterPackageInfo = &package;
    m_ImageBooster->m_Sprite = picture;
    m_LabelTitle->m_Text = package.GetTitle();
    m_LabelDescription->m_Text = package.GetDescription();
    m_LabelAmount->m_Text = "x" + std::to_string(package.amount);
    ShowPrice();
}

void PopupBuyPrebooster::ShowPrice()
{
    constexpr Color kYellow{1.f, 0.92f, 0.016f}, kWhite;
    if (!m_PreBoosterPackageInfo)
        return;
    const int price = m_PreBoosterPackageInfo->GetPrice();
    m_LabelPrice->m_Text = std::to_string(price);
    m_LabelPrice->m_Color = ProfileManager::Instance->IsEnoughGold(price) ? kYellow : kWhite;
}

void PopupBuyPrebooster::OnBuy()
{
    if (IsLeaving())
        return;
    ProfileManager& player = *ProfileManager::Instance;
    const PreBoosterPackageInfo& package = *m_PreBoosterPackageInfo;
    const int price = package.GetPrice();
    if (!player.CanPayOrSeesShop(price, CURRENCY_UNIT::GOLD))
        return;
    player.ConsumeGold(price, CONSUME_CHANNEL::BOOSTER, true);
    if (m_IsSuper)
        player.AddSuperPreBooster(static_cast<SuperPreBoosterType>(package.id), package.amount);
    else
        player.AddPreBooster(static_cast<PreBoosterType>(package.id), package.amount);
    OnClose();
}
