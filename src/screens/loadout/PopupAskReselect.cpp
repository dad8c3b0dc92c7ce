#include "screens/loadout/PopupAskReselect.h"

#include "config/GameData.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "platform/AnalyticsManager.h"
#include "platform/ads/AdsManager.h"
#include "profile/ProfileManager.h"
#include "screens/loadout/PopupReSelect.h"

REGISTER_COMPONENT(PopupAskReselect);

void PopupAskReselect::Describe(Fields& fields)
{
    UICanvas::Describe(fields);
    fields("btFree", _btFree)("btYes", _btYes)("txtPrice", _txtPrice)("txtAmount", _txtAmount);
    fields.Operation<&PopupAskReselect::Free>("Free", this);
    fields.Operation<&PopupAskReselect::UseGold>("UseGold", this);
    fields.Operation<&PopupAskReselect::WatchVideo>("WatchVideo", this);
}

void PopupAskReselect::OnCreate()
{
    ScalingPopup::OnCreate();
    // A change may be free now; then nobody asks for gold.
    EventManager::StartListening("BuyIAPSuccess", this, [this] {
        if (IsShown())
            OnClose();
    });
}

void PopupAskReselect::Show()
{
    _txtPrice->m_Text = std::to_string(GameData::Instance->GetReplacePlanePrice());
}

void PopupAskReselect::OnEnable()
{
    const PlayerProfile& profile = Profile();
    const bool isFree = profile.HasFreeReselectTime();
    _btFree->SetActive(isFree);
    _btYes->SetActive(!isFree);
    _txtAmount->m_Text = "x" + std::to_string(profile.GetFreeReselectTime());
}

void PopupAskReselect::Free()
{
    PlayerProfile& profile = Profile();
    if (IsAnswered() || !profile.HasFreeReselectTime())
        return;
    profile.ConsumeFreeReselectTime();
    OpenChooser();
}

void PopupAskReselect::UseGold()
{
    if (IsAnswered())
        return;
    ProfileManager& player = *ProfileManager::Instance;
    const int price = GameData::Instance->GetReplacePlanePrice();
    if (player.IsEnoughGold(price)) {
        player.ConsumeGold(price, CONSUME_CHANNEL::ASK_RESELECT, true);
        OpenChooser();
        return;
    }
    OnClose();
    GUIManager::Instance->ShowAskOpenGoldShop();
}

void PopupAskReselect::WatchVideo()
{
    if (IsAnswered())
        return;
    AnalyticsManager::LogWatchVideo(VideoRewardType::RESELECT);
    AdsManager::ShowRewardVideo([popup = Ref<PopupAskReselect>(this)] {
        if (popup && !popup->IsAnswered())
            popup->OpenChooser();
    });
}

void PopupAskReselect::OpenChooser()
{
    IsClosing = true;
    Profile().SetSelecting(true);
    auto* chooser = GUIManager::Instance->GetScreen<PopupReSelect>(UIID::RESELECT);
    GUIManager::Instance->HideUIPopupAndOpenOther(this, chooser);
    chooser->Setup();
}

void PopupAskReselect::OnClose()
{
    if (IsAnswered())
        return;
    EventManager::TriggerEvent("ResumeFire");
    ScalingPopup::OnClose();
}
