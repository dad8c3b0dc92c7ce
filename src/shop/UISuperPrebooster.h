// The super shield or the super bomb on the loadout popup. Each tap takes one more along, as many as the player may
// carry; the next one leaves them all at home. Where none is left a "+" leads to the shop.
#pragma once

#include "config/GameTypes.h"
#include "engine/scene/Component.h"

class Button;
class UIImageState;
class UIPreBooster;

class UISuperPrebooster : public Component
{
public:
    void Setup(SuperPreBoosterType spbt, int remainAmount); // none is taken yet
    void OnActive();
    void OnClear();
    void OnAddMore();
    void UpdateRemainingPreBooster(); // reads the profile; also on the event "UpdatePreBooster"

    Object& GetSwitch() const; // what is tapped

    void OnCreate() override;
    void Describe(Fields& fields) override; // the names below without m_

private:
    void OnSwitch();
    void UpdateActiveState();

    SuperPreBoosterType m_PreboosterID = SuperPreBoosterType::SUPER_SHIELD;
    int m_CurrentActive = 0, m_RemainingAmount = 0, m_MaxAmount = 1;
    Ref<Button> m_ButtonSwitch, m_ButtonAdd;
    Ref<UIPreBooster> m_Look;
    std::vector<Ref<UIImageState>> m_ImageActiveLevels; // lit for each that is taken
};
