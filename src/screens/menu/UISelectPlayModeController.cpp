#include "screens/menu/UISelectPlayModeController.h"

#include "config/GameText.h"
#include "config/Lookup.h"
#include "config/PlayMode.h"
#include "config/TextId.h"
#include "engine/anim/Tween.h"
#include "engine/core/Log.h"
#include "engine/core/Preferences.h"
#include "engine/core/Text.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/EventManager.h"
#include "framework/GUIManager.h"
#include "framework/widgets/PopupMessage.h"
#include "match/GameManager.h"
#include "platform/AnalyticsManager.h"
#include "platform/BossInfor.h"
#include "profile/CampaignLevels.h"
#include "profile/FirebaseDB.h"
#include "profile/ProfileManager.h"
#include "screens/menu/common/DifficultyButton.h"

REGISTER_COMPONENT(UISelectPlayModeController);

namespace {
enum OwnText
{
    DUELS_OPEN_LATER = 251,
    BOSS_EVENT_OPENS_LATER = 388,
    EARN_A_STAR_FIRST = 679
};

int LevelsPassed()
{
    return ProfileManager::Instance->GetLevelPass();
}

// Designers set the preference and see their own list of waves.
PlayMode AsPlayed(PlayMode mode)
{
    const bool isEdited = mode == PlayMode::PM_ENDLESS && Preferences::GetInt("key_endlessEditor") != 0;
    return isEdited ? PlayMode::PM_ENDLESS_EDITOR : mode;
}
} // namespace

void UISelectPlayModeController::Describe(Fields& fields)
{
    fields("ButtonCampaign", _ButtonCampaign)("ButtonEndless", _ButtonEndless)("ButtonPvP", _ButtonPvP);
    fields("ButtonBossEvent", _ButtonBossEvent);
    fields("PanelCampaign", _PanelCampaign)("PanelEndless", _PanelEndless)("PanelPvP", _PanelPvP);
    fields("PanelBossEvent", _PanelBossEvent);
    fields("ButtonStateSprites", m_ButtonStateSprites)("ColorTextMode", m_ColorTextMode);
    fields("ButtonNormalMode", _ButtonNormalMode)("ButtonHardMode", _ButtonHardMode);
    fields("ButtonCrazyMode", _ButtonCrazyMode);
    fields("PanelWarning", _PanelWarning)("LabelWarning", _LabelWarning);
    fields("BossIcon", m_BossIcon)("BossNotification", m_BossNotification);
}

void UISelectPlayModeController::OnCreate()
{
    using Self = UISelectPlayModeController;
    m_Offers = {
        {PlayMode::PM_CAMPAIGN, "Campaign", &Self::OnChangeToCampaignMode, _ButtonCampaign, _PanelCampaign},
        {PlayMode::PM_ENDLESS, "Endless", &Self::OnChangeToEndlessMode, _ButtonEndless, _PanelEndless},
        {PlayMode::PM_PVP, "PvP", &Self::OnChangeToPvPMode, _ButtonPvP, _PanelPvP, CampaignLevels::kDuelsFrom,
         true},
        {PlayMode::PM_BOSS_EVENT, "BossEvent", &Self::OnChangeBossEventMode, _ButtonBossEvent,
         _PanelBossEvent, CampaignLevels::kBossEventFrom, true},
    };
    std::erase_if(m_Offers, [this](const Offer& offer) {
        const std::string missing = MissingPiece(offer);
        if (!missing.empty())
            Log::Error("the main menu leaves out a play mode: there is no \"" + missing + "\"");
        return !missing.empty();
    });
}

std::string UISelectPlayModeController::MissingPiece(const Offer& offer) const
{
    const std::string name(offer.name);
    if (!offer.button)
        return "Button" + name;
    if (!offer.panel)
        return "Panel" + name;
    for (const char* part : {"Caption", "Door", "Lock"})
        if (!offer.button->GetObject().Child(part))
            return "Button" + name + "/" + part;
    if (offer.mode != PlayMode::PM_BOSS_EVENT)
        return {};
    return !m_BossIcon ? "BossIcon" : !m_BossNotification ? "BossNotification" : "";
}

void UISelectPlayModeController::OnStart()
{
    for (const Offer& offer : m_Offers)
        GUIManager::AddClickEvent(offer.button, [this, choose = offer.choose] { (this->*choose)(); });
    int mode = 0;
    for (const auto& difficulty : {_ButtonNormalMode, _ButtonHardMode, _ButtonCrazyMode})
        GUIManager::AddClickEvent(difficulty->GetObject().Get<Button>(),
                                  [this, mode = ++mode] { OnModeSelect(mode); });

    if (!FindRow(m_Offers, PlayMode::PM_BOSS_EVENT, &Offer::mode))
        return;
    constexpr float kBossCheckSeconds = 300.f;
    CallEvery(0.f, kBossCheckSeconds, [this] {
        FirebaseDB::GetBossEventData(
            [controller = Ref<UISelectPlayModeController>(this)](const std::shared_ptr<BossInfor>& boss) {
                if (controller)
                    controller->OnGetBossDataComplete(boss);
            });
    });
}

void UISelectPlayModeController::OnEnable()
{
    UpdateViewByGameMode();
    if (const Offer* last = FindRow(m_Offers, ProfileManager::Instance->GetCurrentPlayMode(), &Offer::mode))
        (this->*last->choose)();
    else
        DrawModes(nullptr);
}

// --- The mode.

void UISelectPlayModeController::OnChangeToCampaignMode()
{
    ChangeMode(PlayMode::PM_CAMPAIGN);
}

void UISelectPlayModeController::OnChangeToEndlessMode()
{
    ChangeMode(PlayMode::PM_ENDLESS);
}

void UISelectPlayModeController::OnChangeToPvPMode()
{
    AnalyticsManager::LogClickEventPvP();
    if (LevelsPassed() < CampaignLevels::kDuelsFrom)
        return PopupMessage::Refuse(TextId::NOTICE, DUELS_OPEN_LATER, true);
    ChangeMode(PlayMode::PM_PVP);
    if (Preferences::GetInt("CreatePvPName") == 0)
        GUIManager::Instance->ShowUIPopup(UIID::PVP_REGISTER_NAME, true);
}

void UISelectPlayModeController::OnChangeBossEventMode()
{
    if (LevelsPassed() < CampaignLevels::kBossEventFrom)
        return PopupMessage::Refuse(TextId::BOSS_EVENT, BOSS_EVENT_OPENS_LATER, true);
    AnalyticsManager::LogClickBossMode();
    ChangeMode(PlayMode::PM_BOSS_EVENT);
}

void UISelectPlayModeController::ChangeMode(PlayMode mode)
{
    const Offer* chosen = FindRow(m_Offers, mode, &Offer::mode);
    if (!chosen)
        return;
    StopAllRoutines();
    _PanelWarning->SetActive(false);
    for (const Offer& other : m_Offers)
        if (other.mode != mode)
            other.panel->SetActive(false);
    chosen->panel->SetActive(true);
    DrawModes(chosen->button);
    ProfileManager::Instance->SetCurrentPlayMode(AsPlayed(mode));
    EventManager::TriggerEvent("PlayModeChanged");
}

void UISelectPlayModeController::HoldOnlineModes(bool hold)
{
    auto* controller = FindComponent<UISelectPlayModeController>();
    if (controller && std::exchange(controller->m_AreOnlineHeld, hold) != hold)
        controller->DrawModes(controller->m_Chosen);
}

void UISelectPlayModeController::DrawModes(Button* chosen)
{
    m_Chosen = chosen;
    constexpr Color kQuiet{0.72f, 0.76f, 0.86f, 1.f}, kLocked{0.34f, 0.38f, 0.5f, 1.f};
    for (const Offer& offer : m_Offers) {
        const bool isChosen = offer.button == chosen;
        const bool isLocked = LevelsPassed() < offer.from;
        const bool isHeld = m_AreOnlineHeld && offer.isOnline;
        offer.button->m_Interactable = !isChosen && !isHeld;
        Object& object = offer.button->GetObject();
        object.Get<Picture>()->m_Sprite = m_ButtonStateSprites[isChosen];
        object.Child("Caption")->Get<Text>()->m_Color = m_ColorTextMode[isChosen];
        for (Picture* drawn : object.Child("Door")->GetAllInChildren<Picture>())
            drawn->m_Color = isChosen ? Color{} : isLocked ? kLocked : kQuiet;
        object.Child("Lock")->SetActive(isLocked);
    }
}

// --- The difficulty.

void UISelectPlayModeController::OnModeSelect(int mode)
{
    if (mode > m_ModeMaxCurrent) {
        StopAllRoutines();
        StartRoutine(Warn(DifficultyButton::HowToOpenNext(EARN_A_STAR_FIRST, Profile().GetSelectedLevel(),
                                                          static_cast<GameMode>(m_ModeMaxCurrent - 1))));
        return;
    }
    StopAllRoutines();
    _PanelWarning->SetActive(false); // about another difficulty
    PlayerProfile& profile = Profile();
    if (mode >= 1)
        profile.SetSelectedGameModeByLevel(profile.GetSelectedLevel(), mode - 1);
    EventManager::TriggerEvent("UpdateGameMode"); // the buttons follow with the level's stars
}

void UISelectPlayModeController::UpdateViewByGameMode()
{
    const PlayerProfile& profile = Profile();
    DifficultyButton::Show({_ButtonNormalMode, _ButtonHardMode, _ButtonCrazyMode},
                           profile.GetSelectedGameModeByLevel(profile.GetSelectedLevel()),
                           static_cast<GameMode>(m_ModeMaxCurrent - 1));
}

Routine UISelectPlayModeController::Warn(std::string text)
{
    constexpr float kComes = 0.25f, kStays = 2.5f, kGoes = 2.f;
    _LabelWarning->m_Text = ToUpper(text);
    _PanelWarning->SetActive(true);
    float& alpha = _PanelWarning->Get<CanvasGroup>()->m_Alpha;
    float time = 0.f;
    for (; time < kComes; time += GameTime::Delta()) {
        alpha = SmoothStep(time / kComes);
        co_await NextFrame();
    }
    alpha = 1.f;
    co_await Seconds(kStays);
    for (; time < kGoes; time += GameTime::Delta()) {
        alpha = 1.f - SmoothStep(time / kGoes);
        co_await NextFrame();
    }
    _PanelWarning->SetActive(false);
}

void UISelectPlayModeController::SetTouchable(bool isTouchable)
{
    for (const Offer& offer : m_Offers)
        offer.button->m_Interactable = isTouchable;
    for (const auto& difficulty : {_ButtonNormalMode, _ButtonHardMode, _ButtonCrazyMode})
        difficulty->GetObject().Get<Button>()->m_Interactable = isTouchable;
}

// --- The boss event.

void UISelectPlayModeController::OnGetBossDataComplete(const std::shared_ptr<BossInfor>& boss)
{
    Log::Info("Boss check done!");
    Tween::KillAll(*m_BossIcon);
    m_BossIcon->SetLocalScale(1.f);
    m_BossNotification->SetActive(false);

    const DateTime now = Clock::Now();
    const char* obstacle = !boss                     ? "Boss null"
                           : now <= boss->mStartDate ? "Not yet boss"
                           : now >= boss->mEndDate   ? "Boss ended"
                           : !boss->isRoomAvailable  ? "No room found"
                           : boss->isDead            ? "Boss is dead"
                                                     : nullptr;
    if (obstacle) {
        Log::Info(obstacle);
        return;
    }
    GameManager::Instance->m_bossInfor = boss;
    Tween::Scale(*m_BossIcon, 1.3f, 1.f).With(Ease::InOutSine).Yoyo();
    m_BossNotification->SetActive(true);
}
