#include "shop/GoldExchange.h"

#include "config/GameData.h"
#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/core/Text.h"
#include "engine/data/Fields.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Rows.h"
#include "engine/ui/Text.h"
#include "framework/GUIManager.h"
#include "profile/ProfileManager.h"
#include "progress/PopupRewards.h"

REGISTER_COMPONENT(GoldExchange);
REGISTER_COMPONENT(GoldTrades);

void GoldExchange::Describe(Fields& fields)
{
    fields("Icon", _Icon)("txtTitle", _txtTitle)("txtValue", _txtValue)("txtPrice", _txtPrice);
    fields.Operation<&GoldExchange::OnExchange>("OnExchange", this);
}

void GoldExchange::SetView(const TradingGoldPack& trade)
{
    _GemPrice = trade.GetGemPrice();
    _GoldEarn = trade.GetGoldEarn();
    _Icon->m_Sprite = Sprites::Find(trade.spriteName);
    _txtTitle->m_Text = ToUpper(trade.GetTitle());
    _txtValue->m_Text = "+" + std::to_string(_GoldEarn) + " " + GameText(TextId::GOLD_AMOUNT);
    _txtPrice->m_Text = std::to_string(_GemPrice);
}

void GoldExchange::OnExchange()
{
    ProfileManager& player = *ProfileManager::Instance;
    if (!player.CanPayOrSeesShop(_GemPrice, CURRENCY_UNIT::GEM))
        return;
    player.ConsumeGem(_GemPrice, CONSUME_CHANNEL::TRADING_GOLD, true);
    player.AddGold(_GoldEarn, CURRENCY_CHANNEL::IAP, true);
    player.SaveUserData(false);
    auto* rewards = GUIManager::Instance->GetScreen<PopupRewards>(UIID::REWARDS);
    rewards->SetupRewardGold(_GoldEarn);
    GUIManager::Instance->ShowUIPopup(rewards, false);
}

void GoldTrades::Describe(Fields& fields)
{
    fields("Cards", m_Cards)("Card", m_Card);
}

void GoldTrades::OnEnable()
{
    FillRows(*m_Cards, *m_Card, GameData::Instance->GetTradingGoldList(),
             [](Object& card, const TradingGoldPack& trade) { card.Get<GoldExchange>()->SetView(trade); });
}
