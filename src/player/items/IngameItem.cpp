/*
 * Moves an item from its drop to its end, and lets the ship collect it. Each frame OnRunning
 * either hovers towards a chosen point or flies to the absorb target, both with moveToTarget,
 * whose steps don't pass the goal. On arrival m_OnHoverDone runs, which StartCharge has set to
 * choose the next point. Pick-up, border and vanishing all end in Destroy, which returns the item
 * to its pool. ItemBody passes a touched item to the fighter before it is destroyed.
 */
#include "player/items/IngameItem.h"

#include "combat/Battle.h"
#include "engine/anim/Tween.h"
#include "engine/draw/Renderer.h"
#include "engine/physics/Collider.h"
#include "engine/scene/GameTime.h"
#include "framework/MatchPause.h"
#include "framework/SpriteManager.h"
#include "levels/AIController.h"
#include "player/Fighter.h"
#include "player/items/ItemManager.h"

REGISTER_COMPONENT(ItemBody);

namespace {
constexpr float kFlightAcceleration = 10.f, kFirstFlight = 2.f; // units
constexpr float kDrift = 0.8f;                                  // units a second, once it hovers
} // namespace

void IngameItem::Init()
{
    IsAbsorbing = false;
    m_IngameType = IngameType::ITEM;
    m_Acceleration = kFlightAcceleration;
    m_HoverOffset = kFirstFlight;
    m_AbsorbTarget = nullptr;
}

void IngameItem::Reset()
{
    IsAbsorbing = false;
    m_Speed = m_MaxSpeed = Battle::Get().GetMagnetPowerSpeed();
    m_Acceleration = kFlightAcceleration;
    m_HoverOffset = kFirstFlight;
    m_AbsorbTarget = nullptr;
}

// It can't be picked up, or lost at the border, in the frame in which it is placed.
void IngameItem::OnEnable()
{
    StartRoutine(WakeCollider());
}

Routine IngameItem::WakeCollider()
{
    if (!m_Collider)
        co_return;
    m_Collider->SetEnabled(false);
    co_await EndOfFrame();
    m_Collider->SetEnabled(true);
}

// --- Every frame.

void IngameItem::OnRunning()
{
    if (MatchPause::IsOn())
        return;
    // With the magnet booster the target is set again every frame, for all items but fighter
    // parts.
    if (Battle::Get().IsUsingPreBooster(PreBoosterType::MAGNET) && m_ItemType != ItemType::FIGHER_PART)
        if (const AIController* locator = AIController::Instance())
            Absorb(locator->FindingPlayer());
    // An absorbing item whose target has gone stands still until it gets a new one or UnAbsorb is
    // called.
    if (!IsAbsorbing)
        OnHovering();
    else if (m_AbsorbTarget)
        GetObject().SetPosition(Position() + moveToTarget(m_AbsorbTarget->Position()));
}

void IngameItem::OnHovering()
{
    Object& object = GetObject();
    // The chosen point may have another depth; taking over the item's own keeps it in its layer
    // and lets the comparison below come true.
    m_HoveringPosition.z = Position().z;
    object.SetPosition(Position() + moveToTarget(m_HoveringPosition));
    if (Position() == m_HoveringPosition) {
        m_Speed = Random::Range(kDrift / 2.f, kDrift);
        m_MaxSpeed = kDrift;
        m_Acceleration = 0.f;
        // With an offset of 0 the next point is the item's own place, so hovering carries it no
        // further after the first flight. It must be set before the callback, which reads it.
        m_HoverOffset = 0.f;
        m_OnHoverDone();
    }
    object.SetAngle(0.f);
}

void IngameItem::Fall(float speed, float reach)
{
    // The speed is passed in, so m_Speed and m_Direction stay as they are. At speed 2 a frame of
    // 0.1 seconds moves the item 0.2 down.
    if (!IsAbsorbing && !MatchPause::IsOn())
        GetObject().SetPosition(Position() + moveToTarget(Position() - Vector3{0.f, reach}, speed));
}

Vector3 IngameItem::moveToTarget(Vector3 target)
{
    m_Direction = (target - Position()).Normalized();
    m_Speed = std::clamp(m_Speed + GameTime::Delta() * m_Acceleration, 0.f, m_MaxSpeed);
    return moveToTarget(target, m_Speed);
}

Vector3 IngameItem::moveToTarget(Vector3 target, float speed) const
{
    const Vector3 way = target - Position();
    const float step = speed * GameTime::Delta();
    // At speed 5 a frame of 0.1 seconds allows 0.5; with 0.3 left, the step is 0.3 and ends on the
    // target. A distance of zero returns here, too, without being normalized.
    return way.Length() <= step ? way : way.Normalized() * step;
}

// --- Where to.

void IngameItem::StartCharge(Vector3 chargeDirection)
{
    m_ChargeDirection = chargeDirection;
    // The point is reckoned from the present position, so the item must be placed before
    // StartCharge.
    FindNewHoveringPosition();
    m_OnHoverDone = {this, [this] { FindNewHoveringPosition(); }};
}

void IngameItem::FindNewHoveringPosition()
{
    // Without a direction the point lies anywhere in a square around the item, up to the offset
    // each way. With one it lies at exactly the offset: {0, 3} and an offset of 2 give two units
    // up.
    if (m_ChargeDirection == Vector3{}) {
        const float right = Random::Range(-m_HoverOffset, m_HoverOffset);
        const float up = Random::Range(-m_HoverOffset, m_HoverOffset);
        m_HoveringPosition = {Position().x + right, Position().y + up};
    } else {
        m_HoveringPosition = Position() + m_ChargeDirection.Normalized() * m_HoverOffset;
    }
    // An item at x 4 sent two units to the right gets 4.9 instead of 6.
    m_HoveringPosition = ClearOfSides(m_HoveringPosition);
}

Vector3 IngameItem::ClearOfSides(Vector3 place)
{
    constexpr float kMostX = 4.9f;
    place.x = std::clamp(place.x, -kMostX, kMostX);
    return place;
}

void IngameItem::Absorb(Object* target)
{
    m_AbsorbTarget = target;
    if (!target)
        return;
    IsAbsorbing = true;
    // Full speed at once, so there is nothing left to accelerate.
    m_Speed = m_MaxSpeed = Battle::Get().GetMagnetPowerSpeed();
    m_Acceleration = 0.f;
}

void IngameItem::UnAbsorb()
{
    IsAbsorbing = false;
    m_AbsorbTarget = nullptr;
    StartCharge({});
}

// --- Its end.

void IngameItem::Destroy()
{
    // The item leaves the scene's register and the active list before it goes to the pool, so
    // neither still holds it when it is used again.
    UnregisterInScene();
    ItemManager::Instance().RemoveActiveItem(*this);
    SpriteManager::DespawnPool(&GetObject());
    Reset();
}

void IngameItem::Vanish()
{
    constexpr float kSeconds = 0.3f;
    // A contact during the 0.3 seconds of shrinking could otherwise destroy the item before the
    // tween does so again.
    if (m_Collider)
        m_Collider->SetEnabled(false);
    Tween::Scale(GetObject(), 0.f, kSeconds).Then(*this, [this] { Destroy(); });
}

void IngameItem::OnContactEnter(Collider& other)
{
    if (other.HasTag("BorderWall"))
        Destroy();
}

void IngameItem::Describe(Fields& fields)
{
    IngameObject::Describe(fields);
    fields("SpriteRenderer", m_SpriteRenderer)("Collider", m_Collider);
}

// --- The ship's hands.

void ItemBody::OnContactEnter(Collider& other)
{
    auto* item = other.HasTag("IngameItem") ? other.Get<IngameItem>() : nullptr;
    if (!item || !m_Fighter)
        return;
    switch (item->GetItemType()) {
    case ItemType::POWER_BOOSTER:
    case ItemType::FIGHER_PART:
    case ItemType::MISC:
    case ItemType::REWARD_BOSS_MODE_2:
        // The fighter reads the item first, because Destroy resets it and gives it away.
        m_Fighter->OnGetItem(item->GetObject());
        item->Destroy();
        break;
    default: // the others fly past
        break;
    }
}

void ItemBody::Describe(Fields& fields)
{
    fields("Fighter", m_Fighter);
}
