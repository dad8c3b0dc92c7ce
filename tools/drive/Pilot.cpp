/*
 * Steers the ship by moving a pointer that the caller already holds down. Each Steer first gathers
 * threats, targets and gates anew; then, once in every framesToDecide calls, Decide weighs places
 * around the ship by their danger and by their distance from a wish. Between decisions the finger
 * goes on towards the last choice, no faster than the hand allows. Speeds come from the places
 * seen in the call before, divided by the time of one frame, so Steer has to be called once in
 * every frame.
 */
#include "Pilot.h"

#include "combat/IngameEntityManager.h"
#include "combat/LaserTakeDamage.h"
#include "combat/bullets/Bullets.h"
#include "enemies/Enemy119.h"
#include "enemies/WeaponEyeLaser.h"
#include "engine/app/Input.h"
#include "engine/draw/Camera.h"
#include "engine/scene/GameTime.h"
#include "engine/scene/World.h"
#include "framework/Utilss.h"
#include "levels/Enemy.h"
#include "levels/LevelWave.h"
#include "player/Fighter.h"
#include "player/items/IngameItem.h"
#include "player/items/ItemKinds.h"
#include "player/items/ItemManager.h"

namespace {
constexpr float kHomeHeight = -5.f; // from the view's middle, as the next three
constexpr float kMostX = 4.9f, kLowest = -8.f, kHighest = 0.f;
constexpr float kFingerBelow = 1.f;               // the ship flies above the finger
constexpr float kLookAhead = 0.9f, kStep = 0.06f; // seconds
constexpr float kBullet = 0.15f, kPart = 1.f;     // radius, as the next
constexpr float kShip = 0.4f, kCaution = 0.3f;    // and the room that he likes to leave
constexpr float kBulletSpeed = 22.f;              // of his own
constexpr float kBeamLength = 20.f;

float RadiusOf(const Enemy& enemy)
{
    return enemy.m_EnemyType == EnemyType::SMALL || enemy.m_EnemyType == EnemyType::METEORITE ? 0.5f : 1.f;
}
// A part that he would rather not fly with.
bool IsUnwanted(const IngameItem& item)
{
    // The type is asked first, as only such an item may be cast to PartItem.
    return item.GetItemType() == ItemType::FIGHER_PART && static_cast<const PartItem&>(item).IsWeaker();
}
} // namespace

void Pilot::Steer(const Fighter& ship)
{
    const Vector2 middle = Camera::View().Center(), from = ship.Position().XY();
    LookAround(from);
    if (--m_FramesToDecision <= 0) {
        m_FramesToDecision = m_Reflexes.framesToDecide;
        // Kept relative to the middle of the view, so that between decisions the goal moves along
        // with the view.
        m_Heading = Decide(from, middle) - middle;
    }
    // The step is cut to the way that is left, so he doesn't shoot past the goal. With a hand of
    // 20 and a frame of 0.02 s he moves 0.4 at most.
    const Vector2 way = middle + m_Heading - from;
    const Vector2 next =
        from + way.Normalized() * std::min(way.Length(), m_Reflexes.hand * GameTime::Delta());
    Input::MovePointer(Camera::WorldToView({next.x, next.y - kFingerBelow}).XY());
}

Vector2 Pilot::Decide(Vector2 ship, Vector2 middle)
{
    const Vector2 wish = BesideGates(Wish(ship, middle), ship);
    Vector2 best = ship;
    float bestCost = 1e9f;
    const auto consider = [&](Vector2 to) {
        // Clamped before it is weighed, so the cost belongs to the place that he would really fly
        // to. The height goes with the view, the sides are fixed.
        to = {std::clamp(to.x, -kMostX, kMostX), std::clamp(to.y, middle.y + kLowest, middle.y + kHighest)};
        // A danger of 0.1 weighs as much as 4 units of distance from the wish.
        const float cost = Danger(ship, to) * 40.f + (to - wish).Length();
        if (cost < bestCost) {
            bestCost = cost;
            best = to;
        }
    };
    // Staying comes first, and only a lower cost replaces it, so he doesn't move for a draw. With
    // the wish and the rings of twelve, 62 places are weighed.
    consider(ship);
    consider(wish);
    for (const float reach : {0.4f, 1.f, 2.f, 4.f, 6.f})
        for (int way = 0; way < 12; ++way) {
            const float angle = static_cast<float>(way) * 30.f * kDegToRad;
            consider(ship + Vector2{std::cos(angle), std::sin(angle)} * reach);
        }
    return best;
}

void Pilot::LookAround(Vector2 ship)
{
    // What was seen last time becomes the memory and the new sight starts empty. Whatever isn't
    // seen again is so forgotten one call later.
    m_Before = std::exchange(m_Now, {});
    m_Threats.clear();
    m_Targets.clear();
    m_Gates.clear();
    for (const Bullet* bullet : Bullets::FindHostile())
        Fear(bullet, bullet->Position().XY(), kBullet, ship);
    for (const IngameItem* item : ItemManager::Instance().GetActiveItems())
        if (item && IsUnwanted(*item))
            Fear(item, item->Position().XY(), kPart, ship);
    World::Get().ForEach(
        [&](Object& object) {
            if (const auto* beam = object.Get<LaserTakeDamage>())
                FearBeam(*beam);
            // An eye that is ready for its next shot isn't feared; any other is.
            if (const auto* eye = object.Get<WeaponEyeLaser>(); eye && !eye->IsReadyForNextShot())
                FearGaze(*eye);
            // Only while its lightning is on. The whole line between the two heads then counts as
            // falling at the speed of the climb.
            if (const auto* gate = object.Get<Enemy119>(); gate && gate->m_LightningLine->IsActive()) {
                const Vector2 from = gate->m_Head1->Position().XY(), to = gate->m_Head2->Position().XY();
                const Vector2 falls{0.f, -LevelWave::kClimb};
                FearLine(from, to - from, falls);
                m_Gates.emplace_back(from, to);
            }
            // Beams, eyes and gates are dealt with above this return, as they needn't sit on a
            // living enemy.
            const auto* foe = object.Get<IngameObject>();
            if (!foe || foe->GetIngameType() != IngameType::ENEMY || foe->IsDead())
                return;
            if (const auto* enemy = object.Get<Enemy>())
                Fear(enemy, object.Position().XY(), RadiusOf(*enemy), ship);
            // Of a boss, its guns are the target, once they are open.
            if (!foe->IsHideOnRadar && IngameEntityManager::Instance().GetEntityFromID(foe->ID()) == foe)
                m_Targets.push_back(foe);
        },
        false);
}

// From its aiming line on. It burns straight down from where it stands.
void Pilot::FearBeam(const LaserTakeDamage& beam)
{
    constexpr float kAside = 0.35f; // of its picture's width; what glows and burns reaches to 0.25
    const Object& object = beam.GetObject();
    // At angle 0 this points straight down, at 90 degrees to the right.
    const float angle = object.Angle() * kDegToRad;
    FearLine(object.Position().XY(), Vector2{std::sin(angle), -std::cos(angle)} * kBeamLength, {},
             beam._LaserWidth * kAside);
}

// It will sweep after him: he wants to be far aside, where there is room.
void Pilot::FearGaze(const WeaponEyeLaser& eye)
{
    // Eleven lines, from 20 degrees on one side of its aim to 20 on the other.
    constexpr float kSweep = 20.f, kStep = 4.f; // degrees
    for (float angle = -kSweep; angle <= kSweep; angle += kStep)
        FearLine(eye.Position().XY(), Utilss::RotateVector(eye.GetFireDirection(), angle).XY() * kBeamLength,
                 {});
}

void Pilot::FearLine(Vector2 from, Vector2 way, Vector2 speed, float radius)
{
    // Danger knows only round threats, so a line becomes a row of them: a length of 2 gives five,
    // at 0, 0.5, 1, 1.5 and 2.
    constexpr float kApart = 0.5f;
    const float length = way.Length();
    for (float gone = 0.f; gone <= length; gone += kApart)
        m_Threats.push_back({from + way * (gone / length), speed, radius});
}

void Pilot::Fear(const void* who, Vector2 place, float radius, Vector2 ship)
{
    // Has to run before m_Before is read below: for one that has jumped it removes the old entry,
    // and the count of frames starts again.
    const Vector2 speed = Watch(who, place);
    Sight& sight = m_Now[who];
    // Counts the calls in a row in which it was near. Whatever is larger than a bullet counts as
    // near at any distance; a bullet out of sight falls back to 0. With framesToNotice at 3, it
    // becomes a threat in the third call.
    sight.framesNear =
        radius > kBullet || (place - ship).Length() < m_Reflexes.sight ? m_Before[who].framesNear + 1 : 0;
    if (sight.framesNear >= m_Reflexes.framesToNotice)
        m_Threats.push_back({place, speed, radius});
}

Vector2 Pilot::Watch(const void* who, Vector2 place)
{
    constexpr float kJump = 0.7f; // in a frame: it was put there, and is another one now
    const auto before = m_Before.find(who);
    const bool isKnown = before != m_Before.end() && (place - before->second.place).Length() < kJump;
    // 0.1 further after a frame of 0.02 s is a speed of 5. One that is new or has jumped counts as
    // standing still for this call.
    const Vector2 speed = isKnown ? (place - before->second.place) / GameTime::Delta() : Vector2{};
    m_Now[who].place = place;
    if (!isKnown)
        m_Before.erase(who);
    return speed;
}

// A gate that comes down before him is passed at its nearer open end, in time.
Vector2 Pilot::BesideGates(Vector2 wish, Vector2 ship) const
{
    constexpr float kAhead = 5.f, kBelow = 1.5f, kBeside = 1.3f;
    for (const auto& [from, to] : m_Gates) {
        // A gate from -2 to 2 gives -3.3 and 3.3 as the places beside it.
        const float left = std::min(from.x, to.x) - kBeside, right = std::max(from.x, to.x) + kBeside;
        // Gates still far above, already passed or not over the wish leave it alone. Each gate is
        // held against the wish as the ones before have moved it.
        if (std::min(from.y, to.y) > ship.y + kAhead || std::max(from.y, to.y) < ship.y - kBelow ||
            wish.x < left || wish.x > right)
            continue;
        // A ship at -1 has 2.3 to go to -3.3 and 4.3 to 3.3, so it goes left. If one end lies
        // beyond the reach of the ship, the other is taken.
        const bool isLeft = right > kMostX || (left > -kMostX && ship.x - left < right - ship.x);
        // Never higher than the ship, so that he goes aside before he goes up.
        wish = {isLeft ? left : right, std::min(wish.y, ship.y)};
    }
    return wish;
}

// Where he would like to be if nothing were in the way.
Vector2 Pilot::Wish(Vector2 ship, Vector2 middle)
{
    constexpr float kWorthTheWay = 7.f;
    // Items go before targets. The first that fits is taken, which needn't be the nearest.
    for (const IngameItem* item : ItemManager::Instance().GetActiveItems())
        if (item && item->GetItemType() != ItemType::MISC && !IsUnwanted(*item) &&
            item->Position().y < middle.y + 2.f && (item->Position().XY() - ship).Length() < kWorthTheWay)
            return item->Position().XY();
    // What was a target may be armour now.
    const bool isTarget = std::ranges::find(m_Targets, m_Target.Get()) != m_Targets.end();
    // A target that is gone isn't in the list, and the || then stops before it is followed. These
    // limits are a little wider than those of ChooseTarget, so one at the edge isn't dropped as
    // soon as it is chosen.
    if (!isTarget || m_Target->Position().y < ship.y + 1.f ||
        std::abs(m_Target->Position().x) > kMostX + 0.5f || m_Target->Position().y > middle.y + 9.f)
        m_Target = ChooseTarget(ship, middle);
    if (!m_Target)
        return {ship.x * 0.5f, middle.y + kHomeHeight};
    const Vector2 place = m_Target->Position().XY();
    // Aims where the target will be when his bullet arrives: 11 above him that takes half a
    // second, so at a speed of 2 he goes 1 further aside.
    const float x = place.x + Watch(m_Target.Get(), place).x * (place.y - ship.y) / kBulletSpeed;
    return {std::clamp(x, -kMostX, kMostX), middle.y + kHomeHeight};
}

// The one that needs the least way, and rather the low ones, which are about to pass.
const IngameObject* Pilot::ChooseTarget(Vector2 ship, Vector2 middle) const
{
    const IngameObject* best = nullptr;
    float bestCost = 1e9f;
    for (const IngameObject* enemy : m_Targets) {
        const Vector2 place = enemy->Position().XY();
        if (place.y < ship.y + 1.5f || place.y > middle.y + 9.f || std::abs(place.x) > kMostX + 0.3f)
            continue;
        // Height counts less than the way aside: 1 aside and 10 up costs 4, while 3 aside and 2 up
        // costs 3.6 and wins.
        const float cost = std::abs(place.x - ship.x) + 0.3f * (place.y - ship.y);
        if (cost < bestCost) {
            bestCost = cost;
            best = enemy;
        }
    }
    return best;
}

// On the way there and for a while after; sooner is worse.
float Pilot::Danger(Vector2 from, Vector2 to) const
{
    const Vector2 way = to - from;
    const Vector2 heading = way.Normalized();
    const float length = way.Length();
    float danger = 0.f;
    for (float time = 0.f; time < kLookAhead; time += kStep) {
        // He flies at the speed of his hand until he arrives and then stays there, so a place is
        // also judged by what comes to it later.
        const Vector2 ship = from + heading * std::min(length, m_Reflexes.hand * time);
        for (const Threat& threat : m_Threats) {
            // The room between the two edges; below 0 they touch.
            const float room = (threat.place + threat.speed * time - ship).Length() - threat.radius - kShip;
            if (room < kCaution)
                danger +=
                    (room < 0.f ? 1.f : 0.3f * (kCaution - room) / kCaution) * (1.2f * kLookAhead - time);
        }
    }
    return danger;
}
