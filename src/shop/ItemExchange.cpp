#include "shop/ItemExchange.h"

#include "config/GameText.h"
#include "config/TextId.h"
#include "config/TradingPacks.h"
#include "engine/core/Text.h"
#include "engine/data/Fields.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "profile/ProfileManager.h"
#include "progress/PopupRewards.h"

REGISTER_COMPONENT(ItemExchange);

namespace {
constexpr int kFirstSuperBooster = 5; // among the trades' ids, which begin with the boosters at 1

SuperPreBoosterType SuperBoosterOf(const TradingItemPack& trade)
{
    return static_cast<SuperPreBoosterType>(trade.id - kFirstSuperBooster);
}
} // namespace

void ItemExchange::Describe(Fields& fields)
{
    fields("Icon", _Icon)("txtTitle", _txtTitle)("txtDesc", _txtDesc)("txtValue", _txtValue);
    fields("txtItemCount", _txtItemCount)("txtGemPrice", _txtGemPrice)("txtGoldPrice", _txtGoldPrice);
    fields.Operation<&ItemExchange::OnBuyForGems>("OnBuyForGems", this);
    fields.Operation<&ItemExchange::OnBuyForGold>("OnBuyForGold", this);
}

void ItemExchange::OnCreate()
{
    EventManager::StartListening("UpdatePreBooster", this, &ItemExchange::UpdateItemCount);
    UpdateItemCount(); // the card was filled before its page was ever seen
}

void ItemExchange::SetView(const TradingItemPack& trade)
{
    m_Trade = &trade;
    _Icon->m_Sprite = Sprites::Find(trade.spriteName);
    _txtTitle->m_Text = ToUpper(trade.GetTitle());
    _txtDesc->m_Text = trade.GetDesc();
    _txtValue->m_Text = "+" + std::to_string(trade.GetItemEarn());
    _txtGemPrice->m_Text = std::to_string(trade.GetGemPrice());
    _txtGoldPrice->m_Text =
        trade.GetGoldPrice() > 0 ? std::to_string(trade.GetGoldPrice()) : GameText(TextId::FREE);
    UpdateItemCount();
}

void ItemExchange::UpdateItemCount()
{
    if (!m_Trade)
        return;
    const PlayerProfile& player = Profile();
    _txtItemCount->m_Text =
        std::to_string(m_Trade->id < kFirstSuperBooster
                           ? player.GetTotalPreBooster(m_Trade->id - 1)
                           : player.GetTotalSuperPreBooster().at(m_Trade->id - kFirstSuperBooster));
}

void ItemExchange::OnBuyForGems()
{
    Buy(m_Trade->GetGemPrice(), CURRENCY_UNIT::GEM);
}
void ItemExchange::OnBuyForGold()
{
    Buy(m_Trade->GetGoldPrice(), CURRENCY_UNIT::GOLD);
}

void ItemExchange::Buy(int price, CURRENCY_UNIT unit)
{
    GUIManager& screens = *GUIManager::Instance;
    ProfileManager& player = *ProfileManager::Instance;
    if (!player.CanPayOrSeesShop(price, unit))
        return;
    player.Pay(price, unit, CONSUME_CHANNEL::TRADING_ITEM);
    if (m_Trade->id < kFirstSuperBooster)
        player.AddPreBooster(static_cast<PreBoosterType>(m_Trade->id - 1), m_Trade->GetItemEarn());
    else
        player.AddSuperPreBooster(SuperBoosterOf(*m_Trade), m_Trade->GetItemEarn());
    player.SaveUserData(false);
    auto* rewards = screens.GetScreen<PopupRewards>(UIID::REWARDS);
    rewards->SetupRewardItem(_Icon->m_Sprite, m_Trade->GetItemEarn());
    screens.ShowUIPopup(rewards, false);
}
