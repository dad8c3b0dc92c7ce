#include "shop/VideoGift.h"

#include "config/GameText.h"
#include "config/TextId.h"
#include "engine/core/Preferences.h"
#include "engine/core/Text.h"
#include "engine/data/Fields.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "framework/GUIManager.h"
#include "framework/GameBasics.h"
#include "framework/widgets/PopupMessage.h"
#include "platform/AnalyticsManager.h"
#include "platform/ads/AdsController.h"
#include "platform/ads/AdsManager.h"
#include "platform/sdk/SdkProxyController.h"
#include "profile/ProfileManager.h"
#include "profile/SavedText.h"

REGISTER_COMPONENT(VideoGift);

void VideoGift::Describe(Fields& fields)
{
    fields("Key", m_Key)("IsGems", m_IsGems)("Amount", m_Amount)("WordsId", m_WordsId);
    fields("Words", m_Words)("Countdown", m_Countdown)("Button", m_Button);
    fields.Operation<&VideoGift::OnWatch>("OnWatch", this);
}

void VideoGift::OnEnable()
{
    m_Words->m_Text = FillIn(GameText(m_WordsId), {std::to_string(m_Amount)});
    ShowState();
}

double VideoGift::SecondsLeft() const
{
    constexpr double kPause = 300.;
    const auto last = SavedText::ToDate(Preferences::GetString(m_Key));
    // A moment to come was written by a clock that was wrong: it counts as now, and the player doesn't wait for it.
    return last && *last <= Clock::Now() ? kPause - (Clock::Now() - *last) : 0.;
}

void VideoGift::ShowState()
{
    const double left = SecondsLeft();
    const int seconds = static_cast<int>(left);
    m_Button->SetActive(left <= 0.);
    m_Countdown->GetObject().SetActive(left > 0.);
    m_Countdown->m_Text =
        std::to_string(seconds / 60) + (seconds % 60 < 10 ? ":0" : ":") + std::to_string(seconds % 60) + " s";
}

void VideoGift::OnWatch()
{
    const auto pay = [gift = Ref<VideoGift>(this)] {
        if (gift)
            gift->OnVideoSuccess();
    };
    AnalyticsManager::LogWatchVideo(VideoRewardType::GET_GEM);
    if (AdsManager::IsReadyToShowRewardVideo()) {
        if (m_IsGems)
            SdkProxyController::LogEvent("ShopDiamonds_rewardshow");
        AdsManager::ShowRewardVideo(pay);
    } else if (m_IsGems) {
        AdsManager::ReplaceVideo("ShopDiamonds_intershow", AdPosition::NONE, pay);
    } else {
        AdsController::ShowRewardVideoNotReadyToast();
    }
}

void VideoGift::OnVideoSuccess()
{
    if (SecondsLeft() > 0.)
        return;
    ProfileManager& player = *ProfileManager::Instance;
    const GameBasics& game = *GameBasics::Instance;
    Preferences::SetString(m_Key, SavedText::FromDate(Clock::Now()));
    if (m_IsGems)
        player.AddGem(m_Amount, CURRENCY_CHANNEL::WATCH_VIDEO, true);
    else
        player.AddGold(m_Amount, CURRENCY_CHANNEL::WATCH_VIDEO, true);
    player.SaveUserData(false);

    auto* message = GUIManager::Instance->GetScreen<PopupMessage>(UIID::MESSAGE);
    message->SetupOKState(GameText(TextId::WELL_DONE),
                          GameText(TextId::YOU_RECEIVED) + " " + std::to_string(m_Amount) + " " +
                              GameText(m_IsGems ? TextId::GEMS_AMOUNT : TextId::GOLD_AMOUNT),
                          {});
    message->SetImage(m_IsGems ? game.m_GemIcon : game.m_GoldIcon);
    message->SetTextState(2);
    GUIManager::Instance->ShowUIPopup(message, false);
}
