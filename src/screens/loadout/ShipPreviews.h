// The live ships of the loadout popup: the chosen main ship between its wing ships, with the core's aura, all firing. It
// stands on the template "ShipPreviews", which fills the popup's "ShipArea" of 900 x 520.
#pragma once

#include "config/GameTypes.h"
#include "engine/scene/Component.h"

class ShieldAura;
class SpriteRenderer;
class UIShip;

class ShipPreviews : public Component
{
public:
    // Shows what he will fly next; also while it is hidden.
    void Load();
    void LoadMainShipCurrent();
    void LoadSubShipCurrent();
    void LoadCorePowerCurrent();
    // Holds fire and takes all bullets away: the popup closes, or other ships are being chosen.
    void ClearBullet();

    void OnCreate() override;
    void OnEnable() override { SetFiring(true); }
    void Describe(Fields& fields) override; // the names below without m_

private:
    // One place in the sky and who flies there.
    struct Berth
    {
        Ref<Object> place;
        Ref<UIShip> ship;
        int id = 0, level = 0, rank = 0;
    };
    void Fill(Berth& berth, PartType type, bool isMirrored);
    void SetFiring(bool firing);

    Ref<Object> m_Sky;
    Berth m_MainShip, m_LeftWing, m_RightWing;
    Ref<SpriteRenderer> m_CoreRing;
    Ref<ShieldAura> m_ShieldAura;
};
