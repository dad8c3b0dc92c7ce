// A beam that hurts the player's ship as long as it stands in it. A shot goes: PreFire, a thin aiming line; Fire, it
// widens and then burns; StopFire.
#pragma once

#include "engine/scene/Component.h"
#include "framework/MatchPause.h"

#include <string>

class BoxCollider;
class LineRenderer;

class LaserTakeDamage : public Component
{
public:
    void Setup(int damage, float appearTime);
    void PreFire();
    void Fire();
    void StopFire(); // hides it

    bool IsHeld() const override { return MatchPause::IsOn(); }
    void OnContactStay(Collider& other) override;
    void Describe(Fields& fields) override; // the names below without _ and m_

    float _DamagePercent = 100.f; // of its gun's damage, fifty times a second
    Ref<LineRenderer> _LineRenderer;
    Ref<Object> m_Mouth; // the blaze from which it comes, made for a beam one unit wide
    float _LaserWidth = 1.f;
    float _TimeAppear = 0.5f; // seconds to widen
    Ref<BoxCollider> _BoxCollider2D;
    std::string _sortingLayerName = "Fighter";
    int _sortingOrder = 0;
    int _LaserDamage = 0;

private:
    Routine Widen();
    void SetBurning(bool burning);
    void SetWidth(float width);
    RoutineHandle m_Widening;
};
