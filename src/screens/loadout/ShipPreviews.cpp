#include "screens/loadout/ShipPreviews.h"

#include "config/GameData.h"
#include "engine/anim/Tween.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/World.h"
#include "framework/EventManager.h"
#include "player/ShipEffects.h"
#include "profile/ProfileManager.h"
#include "screens/loadout/UIBullet.h"
#include "screens/loadout/UIShip.h"

REGISTER_COMPONENT(ShipPreviews);

void ShipPreviews::Describe(Fields& fields)
{
    fields("Sky", m_Sky)("MainShip", m_MainShip.place)("LeftWing", m_LeftWing.place);
    fields("RightWing", m_RightWing.place)("CoreRing", m_CoreRing)("ShieldAura", m_ShieldAura);
}

void ShipPreviews::OnCreate()
{
    EventManager::StartListening("StopFire", this, [this] { SetFiring(false); });
    EventManager::StartListening("ResumeFire", this, [this] { SetFiring(true); });
}

void ShipPreviews::Load()
{
    LoadMainShipCurrent();
    LoadSubShipCurrent();
    LoadCorePowerCurrent();
}

void ShipPreviews::LoadMainShipCurrent()
{
    Fill(m_MainShip, PartType::MAIN, false);
}

void ShipPreviews::LoadSubShipCurrent()
{
    Fill(m_LeftWing, PartType::SUB, true);
    Fill(m_RightWing, PartType::SUB, false);
}

void ShipPreviews::LoadCorePowerCurrent()
{
    const int id = Profile().GetPartOfNextFlight(PartType::COREPOWER);
    m_CoreRing->m_Sprite = Sprites::Find("shield_" + std::to_string(id) + "_1");
    m_ShieldAura->UpdateColor(GameData::GetAuraItemColor(id));
}

// A ship that is there already flies on.
void ShipPreviews::Fill(Berth& berth, PartType type, bool isMirrored)
{
    constexpr Vector3 kBelow{0.f, -2.5f};
    constexpr float kArrival = 0.35f; // seconds
    const PlayerProfile& profile = Profile();
    const int id = profile.GetPartOfNextFlight(type);
    const int level = profile.GetPartLevelByID(id, type), rank = profile.GetMachineRankByID(id, type);
    if (berth.ship && berth.id == id && berth.level == level && berth.rank == rank)
        return;
    if (berth.ship)
        berth.ship->GetObject().Destroy();
    const Vector3 place = berth.place->LocalPosition();
    Object* made = Instantiate((type == PartType::MAIN ? "UIMainShip" : "UISubShip") + std::to_string(id),
                               {.parent = m_Sky, .localPosition = place + kBelow});
    berth = {berth.place, made ? made->Get<UIShip>() : nullptr, id, level, rank};
    if (!berth.ship)
        return;
    berth.ship->Setup(level, rank);
    Tween::MoveLocal(*made, place, kArrival).With(Ease::OutBack);
    if (isMirrored)
        made->SetLocalScale({-made->LocalScale().x, made->LocalScale().y, 1.f});
}

void ShipPreviews::ClearBullet()
{
    SetFiring(false);
    for (UIBullet* bullet : m_Sky->GetAllInChildren<UIBullet>())
        bullet->Destroy();
}

void ShipPreviews::SetFiring(bool firing)
{
    for (UIShip* ship : m_Sky->GetAllInChildren<UIShip>())
        ship->SetEnabled(firing);
}
