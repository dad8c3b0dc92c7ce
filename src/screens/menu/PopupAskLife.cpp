#include "screens/menu/PopupAskLife.h"

#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/widgets/PopupMessage.h"
#include "match/GameManager.h"
#include "platform/AnalyticsManager.h"
#include "platform/ads/AdsManager.h"
#include "profile/ProfileManager.h"
#include "screens/menu/common/PriceColor.h"
#include "shop/PopupInAppManager.h"

REGISTER_COMPONENT(PopupAskLife);

namespace {
constexpr int kLives = 5; // for gold or gems

enum OwnText
{
    LIVES = 103
};
} // namespace

void PopupAskLife::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("LabelGoldPrice", m_LabelGoldPrice)("LabelGemPrice", m_LabelGemPrice);
    fields.Operation<&PopupAskLife::Setup>("Setup", this);
    fields.Operation<&PopupAskLife::OnUseGold>("OnUseGold", this);
    fields.Operation<&PopupAskLife::OnUseGem>("OnUseGem", this);
    fields.Operation<&PopupAskLife::OnWatchVideo>("OnWatchVideo", this);
}

void PopupAskLife::OnCreate()
{
    ScalingPopup::OnCreate();
    for (const EventName event : {EventName("UpdateGold"), EventName("UpdateDiamond")})
        EventManager::StartListening(event, this, &PopupAskLife::ShowWhatHeCanPay);
}

void PopupAskLife::Setup()
{
    m_IsDone = false;
    m_GoldPrice = GameData::GetGoldLifePrice(kLives);
    m_GemPrice = GameData::GetGemLifePrice(kLives);
    m_LabelGoldPrice->m_Text = std::to_string(m_GoldPrice);
    m_LabelGemPrice->m_Text = std::to_string(m_GemPrice);
    ShowWhatHeCanPay();
}

void PopupAskLife::ShowWhatHeCanPay()
{
    const ProfileManager& player = *ProfileManager::Instance;
    m_LabelGoldPrice->m_Color = PriceColor(player.CanPay(m_GoldPrice, CURRENCY_UNIT::GOLD));
    m_LabelGemPrice->m_Color = PriceColor(player.CanPay(m_GemPrice, CURRENCY_UNIT::GEM));
}

void PopupAskLife::Pay(int price, CURRENCY_UNIT unit)
{
    ProfileManager& player = *ProfileManager::Instance;
    if (IsLeaving() || m_IsDone)
        return;
    const PlayerProfile& profile = player.GetMyProfile();
    if (profile.GetCurrentLife() >=
        profile.GetMaxLife()) { // they came by themselves while he thought it over
        OnClose();
        return;
    }
    if (!player.CanPay(price, unit)) {
        TellShortage(unit);
        return;
    }
    player.Pay(price, unit, CONSUME_CHANNEL::ASK_LIFE);
    GrantLives();
}

void PopupAskLife::OnWatchVideo()
{
    if (IsLeaving() || m_IsDone)
        return;
    AnalyticsManager::LogWatchVideo(VideoRewardType::ASK_LIFE);
    // Who has watched it gets his life, also when the popup is gone by then.
    AdsManager::ShowRewardVideo([popup = Ref<PopupAskLife>(this)] {
        if (popup && std::exchange(popup->m_IsDone, true))
            return;
        Profile().AddLife(1);
        ProfileManager::Instance->SaveUserData(false);
        if (popup)
            popup->OnClose();
    });
}

void PopupAskLife::ShowPopupNotEnoughMoney()
{
    GUIManager::Instance->ShowAskOpenGoldShop();
}

void PopupAskLife::GrantLives()
{
    m_IsDone = true;
    Profile().AddLife(kLives);
    // Lives are kept at once, and so must be what was paid for them.
    ProfileManager::Instance->SaveUserData(false);

    auto* message = GUIManager::Instance->GetScreen<PopupMessage>(UIID::MESSAGE);
    message->SetupOKState(GameText(TextId::WELL_DONE),
                          GameText(TextId::YOU_RECEIVED) + " " + std::to_string(kLives) + " " +
                              GameText(LIVES),
                          [this] { OnClose(); });
    message->SetImage(GameManager::Instance->m_LifeIcon);
    message->SetTextState(2);
    GUIManager::Instance->ShowUIPopup(message, false);
}

void PopupAskLife::TellShortage(CURRENCY_UNIT unit)
{
    const bool isGold = unit == CURRENCY_UNIT::GOLD;
    auto* message = GUIManager::Instance->GetScreen<PopupMessage>(UIID::MESSAGE);
    message->Setup2ButtonState(GameText(isGold ? TextId::NOT_ENOUGH : TextId::RUNNING_LOW),
                               GameText(isGold ? TextId::NOT_ENOUGH_GOLD : TextId::NOT_ENOUGH_GEMS),
                               GameText(TextId::CANCEL), GameText(TextId::TO_SHOP), {}, [isGold] {
                                   GUIManager::Instance->OpenIAPPopup(isGold
                                                                          ? &PopupInAppManager::OpenTabGold
                                                                          : &PopupInAppManager::OpenTabGem);
                               });
    message->SetTextState(1);
    GUIManager::Instance->ShowUIPopup(message, false);
    AnalyticsManager::LogByLifeBossMode();
}
