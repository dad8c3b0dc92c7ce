// The buttons for skill, shield and bomb, and the slow time in which they come to the ship.
#include "match/panel/PanelIngame.h"

#include "engine/app/Input.h"
#include "engine/draw/Camera.h"
#include "engine/scene/GameTime.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "framework/SoundManager.h"
#include "match/GameManager.h"
#include "player/CorePart.h"
#include "player/Fighter.h"
#include "profile/ProfileManager.h"

namespace {
constexpr float kButtonsReturnAfter = 0.1f;
// The buttons around the ship, in units of the world, and how near their middle may come to the screen's edges.
constexpr Vector3 kSkillPlace{0.f, 2.f}, kBoomPlace{1.5f, 1.5f}, kShieldPlace{-1.5f, 1.5f};
constexpr float kFromSides = 2.8f, kFromTop = 5.1f;

void SoftenMusic(bool isSoft)
{
    if (SoundManager* sounds = SoundManager::Instance)
        sounds->SetMusicSoft(isSoft);
}
} // namespace

void PanelIngame::UpdateSkillButton()
{
    const int core = ProfileManager::Instance->GetUsingPartByPartType(PartType::COREPOWER);
    if (m_SkillButtonImage && core >= 1 && core <= std::ssize(m_SkillButtonSprites))
        m_SkillButtonImage->m_Sprite = m_SkillButtonSprites[core - 1];
}

void PanelIngame::SetSkillCooldownTime(float share)
{
    if (!m_SkillCooldownButtonImage)
        return;
    m_SkillCooldownButtonImage->m_FillAmount = share;
    Show(m_SkillCooldownButtonImage, share > 0.f);
}

void PanelIngame::ShowSkillButton(bool isShow)
{
    Show(m_ButtonSkill, isShow && !IsDecided() && !Game().IsInGodMode());
}

void PanelIngame::ShowSuperPreBooster(bool isShow)
{
    if (isShow) {
        UpdateSuperBoosterButton();
        return;
    }
    Show(m_ButtonSuperShield, false);
    Show(m_ButtonSuperBoom, false);
}

void PanelIngame::UpdateSuperBoosterButton()
{
    const auto& taken = ProfileManager::Instance->GetUsingSuperPreBooster();
    const auto update = [&taken](const Ref<Object>& button, Text* label, SuperPreBoosterType type) {
        const int left = taken[static_cast<std::size_t>(type)];
        Show(button, left != 0);
        if (label)
            label->m_Text = std::to_string(left);
    };
    update(m_ButtonSuperShield, m_LabelShieldAmount, SuperPreBoosterType::SUPER_SHIELD);
    update(m_ButtonSuperBoom, m_LabelBoomAmount, SuperPreBoosterType::SUPER_BOOM);
}

void PanelIngame::OnActiveSkill()
{
    Fighter* ship = Ship();
    const CorePart* core = ship ? ship->Core() : nullptr;
    if (!core || !core->IsReady())
        return;
    Game().ActiveSkill();
    Game().NormalUp();
    ship->SetActiveControll(true);
}

// Under another shield it would be lost.
void PanelIngame::OnActiveSuperShield()
{
    const Fighter* ship = Ship();
    const CorePart* core = ship ? ship->Core() : nullptr;
    if (core && !core->IsBlocking() && UseSuperBooster(SuperPreBoosterType::SUPER_SHIELD))
        Game().ActiveSuperShield();
}

// A double tap drops one.
void PanelIngame::OnActiveSuperBoom()
{
    constexpr double kPause = 0.5;
    if (GameTime::RealNow() < m_NextBoom || !UseSuperBooster(SuperPreBoosterType::SUPER_BOOM))
        return;
    m_NextBoom = GameTime::RealNow() + kPause;
    Game().ActiveSuperBoom();
}

// False when none is left.
bool PanelIngame::UseSuperBooster(SuperPreBoosterType type)
{
    if (ProfileManager::Instance->GetUsingSuperPreBooster()[static_cast<std::size_t>(type)] <= 0)
        return false;
    Profile().UseSuperBooster(type, 1);
    UpdateSuperBoosterButton();
    return true;
}

// At rest they lie at the screen's edge, where the ship may have to go: then they let it be seen. Around the ship the next
// bullets shine through them.
void PanelIngame::FadeButtonsOverShip()
{
    constexpr float kNear = 2.f, kFaded = 0.3f, kAtShip = 0.65f, kFadesPerSecond = 5.f;
    const Fighter* ship = Ship();
    if (!ship)
        return;
    for (const Object* button : {m_ButtonSkill.Get(), m_ButtonSuperShield.Get(), m_ButtonSuperBoom.Get()}) {
        auto* group = button ? button->Get<CanvasGroup>() : nullptr;
        if (!group)
            continue;
        const bool isInTheWay = (button->Position().XY() - ship->Position().XY()).Length() < kNear;
        const float goal = IsSlowMode ? kAtShip : isInTheWay ? kFaded : 1.f;
        const float step = kFadesPerSecond * GameTime::RealDelta();
        group->m_Alpha = std::clamp(goal, group->m_Alpha - step, group->m_Alpha + step);
        group->m_BlocksTouches = GameTime::RealNow() >= m_NextTouch;
    }
}

void PanelIngame::LetTouchesThrough()
{
    constexpr double kSeconds = 1.;
    m_NextTouch = GameTime::RealNow() + kSeconds;
    FadeButtonsOverShip(); // the next touch may come before the next frame
}

// --- Slow time.

void PanelIngame::ActiveSlowMode(bool isActive)
{
    if (IsAgainstOthers()) {
        ShowPvPQuitButton(isActive);
        return;
    }
    IsSlowMode = isActive;
    ShowBlackPanel(isActive && !Game().IsInGodMode());
    Show(m_TouchSign, isActive && !Game().IsInGodMode());
    SoftenMusic(isActive);
    if (isActive) {
        ChangeStateSkillButton(true);
        PlaceTouchSign(); // now: the panel has its turn a picture later
        Game().SlowDown();
        return;
    }
    Game().NormalUp();
    CallLater(
        kButtonsReturnAfter,
        [this] {
            if (!IsSlowMode)
                ChangeStateSkillButton(false);
        },
        "Return");
}

// The middle of the buttons is the ship, unless some would leave the screen.
Vector3 PanelIngame::PlaceOfButtons() const
{
    const Fighter* ship = Ship();
    if (!ship)
        return {};
    const Rect view = Camera::View();
    Vector3 place = ship->Position();
    place.x = std::clamp(place.x, view.x + kFromSides, view.Right() - kFromSides);
    place.y = std::min(place.y, view.Top() - kFromTop);
    return place;
}

void PanelIngame::ChangeStateSkillButton(bool isAtShip)
{
    const Vector3 middle = PlaceOfButtons();
    const auto put = [&](const Ref<Object>& button, Vector3 atShip, const Ref<Object>& rest) {
        if (button && isAtShip && !Game().IsLoss)
            button->SetPosition(middle + atShip);
        else if (button && rest)
            button->SetPosition(rest->Position());
    };
    put(m_ButtonSkill, kSkillPlace, m_ButtonSkillLeftPosition);
    put(m_ButtonSuperShield, kShieldPlace, m_ButtonShieldLeftPosition);
    put(m_ButtonSuperBoom, kBoomPlace, m_ButtonBoomLeftPosition);
}

void PanelIngame::ShowBlackPanel(bool isShow)
{
    Show(m_BlackPanel, isShow);
    SoftenMusic(isShow);
    if (!isShow)
        Show(m_TouchSign, false);
}

void PanelIngame::FollowShip()
{
    if (m_ButtonSkill)
        m_ButtonSkill->SetPosition(PlaceOfButtons() + kSkillPlace);
    PlaceTouchSign();
}

void PanelIngame::InviteFinger()
{
    if (IsSlowMode || Input::PointerIsDown() || IsDecided())
        return;
    Show(m_TouchSign, true);
    PlaceTouchSign();
}

// Around the ship. Its words are below, or above the buttons where the screen ends, and never leave it at the sides.
void PanelIngame::PlaceTouchSign()
{
    constexpr float kBelow = 2.1f, kAbove = 3.f, kUnderButtons = 0.4f, kEdge = 0.3f;
    const Fighter* ship = Ship();
    if (!ship || !m_TouchSign || !m_TouchWords)
        return;
    const Vector3 place = ship->Position(), buttons = PlaceOfButtons();
    m_TouchSign->SetPosition(place);
    const float below = std::min(place.y - kBelow, buttons.y + kUnderButtons);
    const bool hasRoom = below > Camera::View().y + kEdge;
    m_TouchWords->SetPosition({buttons.x, hasRoom ? below : buttons.y + kAbove});
}
