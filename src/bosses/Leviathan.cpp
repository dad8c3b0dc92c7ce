// Leviathan, which nobody sees whole. When its jaws are silent it comes closer, tears itself loose from its heart and dives
// away below the player; the heart fights on alone, as an enemy of its own.
#include "bosses/OpenWeaponBoss.h"

#include "combat/Battle.h"
#include "combat/StreamPattern.h"
#include "engine/anim/SkeletonAnimation.h"
#include "engine/anim/Tween.h"
#include "engine/core/Random.h"
#include "engine/scene/GameTime.h"
#include "framework/SoundManager.h"
#include "framework/SpriteManager.h"
#include "levels/EnemyOrder.h"

namespace {
constexpr int kHeartID = 154;
constexpr float kBirthHeight = 1.f, kGone = -30.f; // above the camera; its tail is long
constexpr float kBirthSeconds = 1.2f;
} // namespace

class Leviathan : public OpenWeaponBoss
{
public:
    void Describe(Fields& fields) override
    {
        OpenWeaponBoss::Describe(fields);
        fields("Heart", m_Heart);
    }

protected:
    enum Groups // of its table
    {
        Jaws,
        Throat,
        Fins,
        Brow
    };

    void ResetFight() override
    {
        OpenWeaponBoss::ResetFight();
        m_IsLeaving = false;
        m_Heart->SetActive(true);
        m_Heart->SetLocalScale(Vector3{kSmall, kSmall, 1.f});
        m_Heart->Get<SkeletonAnimation>()->SetAnimation(0, "1", true);
    }
    // The first jaw that falls wakes the throat and the brow.
    void OnWeaponDestroyed(WeaponGroup& group, BossWeapon& /*weapon*/) override
    {
        if (&group == &m_Groups[Jaws]) {
            OpenGroup(m_Groups[Throat]);
            OpenGroup(m_Groups[Brow]);
        }
        m_IsLeaving = IsWrecked(Jaws) && IsWrecked(Throat) && IsWrecked(Brow);
    }
    void AttackBehavior() override
    {
        if (!m_IsLeaving)
            OpenWeaponBoss::AttackBehavior();
    }
    bool IsBeaten() const override { return false; } // its heart is what has to be beaten

    Routine Fight() override
    {
        while (!m_IsLeaving)
            co_await NextFrame();
        StopFire(); // its fins may have glowed for a shot that won't come
        if (m_BossBody)
            m_BossBody->SetActive(
                false); // from here on it swims below the player, who may be after what its guns have dropped
        while (!GlideTo(kBirthHeight))
            co_await NextFrame();
        m_Heart->Get<SkeletonAnimation>()->SetAnimation(0, "1 to 2", false);
        Tween::Scale(*m_Heart, Vector3{1.f, 1.f, 1.f}, kBirthSeconds);
        Battle::Get().ShakeCamera(0.2f);
        co_await Seconds(kBirthSeconds);
        m_Heart->SetActive(false);
        if (Character* heart = EnemyOrder{.pool = "Boss7_Gun5", .id = kHeartID, .level = m_Level}.Place(
                m_Heart->Position())) {
            heart->Battlecry();
            if (SoundManager* sounds = SoundManager::Instance)
                sounds->AccompanyBoss(heart->GetObject());
        }
        for (float speed = 0.f; Position().y > Battle::Get().CameraPosition().y + kGone;
             speed += 9.f * GameTime::Delta()) {
            GetObject().SetPosition(Position() - Vector3{0.f, speed * GameTime::Delta()});
            co_await NextFrame();
        }
        Reset();
        SpriteManager::DespawnPool(&GetObject());
    }

private:
    static constexpr float kSmall = 0.42f; // while it sits in the throat

    bool IsWrecked(Groups group) const
    {
        return std::ranges::all_of(m_Groups[group].weapons, [](const Ref<BossWeapon>& weapon) {
            return !weapon || weapon->IsDestroyed();
        });
    }

    Ref<Object> m_Heart;
    bool m_IsLeaving = false;
};
REGISTER_COMPONENT(Leviathan);

// A stream that can't be trusted: each bullet flies on straight, or turns after the player. Chance decides.
struct Boos7ShotPatern5 : StreamPattern
{
    void Launch(Bullet& bullet, int muzzle) override
    {
        m_Flight = Random::Range(0, 2) == 0 ? Flight::Straight : Flight::Turn;
        StreamPattern::Launch(bullet, muzzle);
    }
};
REGISTER_COMPONENT(Boos7ShotPatern5);
