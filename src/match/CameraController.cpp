#include "match/CameraController.h"

#include "engine/draw/Camera.h"
#include "engine/draw/PlaneRenderer.h"
#include "engine/scene/GameTime.h"
#include "match/GameManager.h"
#include "match/panel/PanelIngame.h"

REGISTER_COMPONENT(CameraController);

void CameraController::Describe(Fields& fields)
{
    fields("MainCamera", IsMainCamera)("Speed", m_Speed)("Direction", m_Direction);
    fields("TopBorder", m_TopBorder)("LeftBorder", m_LeftBorder)("RightBorder", m_RightBorder);
    fields("BottomBorder", m_BottomBorder)("Shaker", m_Shaker)("Shake", m_ShakerParameters);
    fields("Background", m_Background);
}

void CameraController::OnCreate()
{
    if (IsMainCamera) {
        GameManager::Instance->SetCameraController(this);
        if (PanelIngame* panel = GetPanelIngame())
            panel->UpdateBorder();
    }
    PlaceBottomBorder();
    if (m_Background)
        m_Background->SetSortingLayer("Background");
}

// Just below what the screen shows, and that may change at any time. Shakes don't count.
void CameraController::PlaceBottomBorder()
{
    constexpr float kBelowView = 0.7f; // as far as things that fall reach up
    if (m_BottomBorder)
        m_BottomBorder->SetLocalPosition({0.f, -Camera::kLowest / 2.f - Camera::ExtraHeight() - kBelowView});
}

void CameraController::OnFrame()
{
    PlaceBottomBorder();
    if (IsMoving)
        GetObject().SetPosition(GetObject().Position() + GetMovement());
}

Vector3 CameraController::GetMovement() const
{
    const GameManager& game = *GameManager::Instance;
    if (game.IsPauseGame() || game.IsLoss || game.IsPreLoseGame())
        return {};
    return m_Direction.Normalized() * (m_Speed * GameTime::Delta());
}

void CameraController::Shake(float force)
{
    m_ShakerParameters.force = force;
    if (m_Shaker)
        m_Shaker->shake(m_ShakerParameters);
}
