// How the ship follows the finger, and how it banks.
#include "player/FighterStates.h"

#include "combat/Battle.h"
#include "combat/MainPart.h"
#include "combat/PartSprite.h"
#include "engine/app/Input.h"
#include "engine/draw/Camera.h"
#include "engine/scene/GameTime.h"
#include "framework/MatchPause.h"
#include "player/SubFighter.h"
#include "player/SubPart.h"

namespace {
constexpr float kMostX = 5.4f, kMostY = 9.f; // from the rig; tall screens have more room below
constexpr float kAboveFinger = 1.f;
constexpr float kLevelOutSeconds = 0.5f;
constexpr float kGraceSeconds = 2.f; // after a skill, before time slows again
} // namespace

void Fighter::SetActiveControll(bool isActive)
{
    if (!Battle::Get().IsGoodToPause() || GetFSM().IsInState<FighterWinState>())
        return;
    if (isActive)
        GetFSM().ChangeState<FighterInControlState>();
    else
        GetFSM().ChangeState<CharacterWaitState>();
}

void Fighter::OnStartControl()
{
    ResetSpeed();
    for (SubFighter* wing : WingShips())
        wing->ResetSpeed();
    if (m_ControlMode == ControlMode::DRAG)
        m_OffsetMouse = Position() - Input::PointerInWorld();
    Battle::Get().ActiveSlowMode(false);
}

void Fighter::OnControlling()
{
    if (IsDead())
        return;
    const Vector3 finger = Input::PointerInWorld();
    Vector3 target{finger.x, finger.y + kAboveFinger};
    if (m_ControlMode == ControlMode::DRAG) {
        const float camera = Battle::Get().CameraPosition().y;
        target = finger + m_OffsetMouse;
        target.y = std::clamp(target.y, camera - kMostY - Camera::ExtraHeight(), camera + kMostY);
    }
    m_MovingTargetPos = {std::clamp(target.x, -kMostX, kMostX), target.y};
    const Vector3 step = moveToTarget(m_MovingTargetPos);
    GetObject().SetPosition(Position() + step);
    Bank(step.Normalized().x);
}

void Fighter::OnExitControl()
{
    ResetSpeed();
    UpdateTurnState(0);
    const auto* next = GetFSM().NextState();
    if (MatchPause::IsOn() || next == StateInstance<FighterWinState>() ||
        next == StateInstance<CharacterDeadState>())
        return;
    if (m_IsHoldingSlowMode)
        StartRoutine(SlowDownLater());
    else
        Battle::Get().ActiveSlowMode(true);
}

// The skill was used just now: the player sees what it does before time slows again.
Routine Fighter::SlowDownLater()
{
    co_await Seconds(kGraceSeconds);
    m_IsHoldingSlowMode = false;
    if (Battle::Get().IsGoodToPause() && !MatchPause::IsOn() && GetFSM().IsInState<CharacterWaitState>())
        Battle::Get().ActiveSlowMode(true);
}

// --- Banking.

void Fighter::Bank(float sideways)
{
    if (sideways != 0.f) {
        UpdateTurnState(sideways < 0.f ? -1 : 1);
        return;
    }
    m_ReturnMiddleTime -= GameTime::Delta();
    if (m_ReturnMiddleTime <= 0.f)
        UpdateTurnState(0);
}

void Fighter::UpdateTurnState(int turn)
{
    if (turn == m_TurnDirection)
        return;
    m_TurnDirection = turn;
    if (turn != 0)
        m_ReturnMiddleTime = kLevelOutSeconds;
    const char* trigger = turn < 0 ? "TurnLeft" : turn > 0 ? "TurnRight" : nullptr;
    if (m_Image)
        m_Image->TriggerAnim(trigger ? trigger : "Idle_1");
    for (SubFighter* wing : WingShips())
        if (wing->m_Image)
            wing->m_Image->TriggerAnim(trigger ? trigger : "Idle");
}

void Fighter::PlayAnimByTurn()
{
    constexpr int kMostPictures = 5;
    const int gunLevel = m_MainParts.empty() || !m_MainParts.front() ? 0 : m_MainParts.front()->Level();
    const int picture =
        m_CurrentBooster < kMostPictures ? std::min(gunLevel / 10 + 1, kMostPictures) : kMostPictures;
    const char* side = m_TurnDirection < 0 ? "-l" : m_TurnDirection > 0 ? "-r" : "";
    if (m_Image)
        m_Image->PlayAnimation("level" + std::to_string(picture) + side, m_TurnDirection == 0, 0);
}
