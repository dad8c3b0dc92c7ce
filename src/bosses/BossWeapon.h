// A gun that sits closed on a boss until the boss opens it. From then on it is a target of its own. It fires when its boss
// tells it to, which it announces by a glow or an aiming line; destroyed, it stays on the hull as a wreck.
//
// All kinds are this class with other values, set in their templates:
//
//     "BossWeapon": { "AnimOpen": "", "PreTimeShot": 0.3, "Aims": "WhenOpen", "TurnRate": 4 }
//
// One with a habit of its own is a class beside its boss, which its row names: "Class": "KrakenArm".
#pragma once

#include "combat/MainPart.h"

class SightLine;
class SkeletonAnimation;

class BossWeapon : public MainPart
{
public:
    enum class Aims // at the player
    {
        Never,
        WhenOpen,
        WhenOpening, // from the moment when the lid moves
        Always
    };

    BossWeapon() { m_IngameType = IngameType::ENEMY; }

    virtual void Open(); // _OpenWeaponDone is raised once it is, even if it is destroyed before
    void Fire() override;
    void Destroy() override;
    void ActiveStandalone(int maxHP) override;
    void Damaged(int damage) override;
    // From the order on, not only once its bullets fly.
    bool IsFiring() const override { return !IsDead() && (m_IsOrdered || !IsFinishedShoot); }
    void PlayPrefireEffect() override; // with its sight lines; once for each shot
    void ShootsIn(float seconds);      // glows, if it is time
    void OnReloading() override;
    void StopFire() override;
    // The gun whose turn it is: itself, then its companions.
    MainPart* GunOfTurn(int turn);

    void init(int id, int level, int rank, float value1, float value2, Character* owner,
              bool isFixedPosition) override;
    void OnRunning() override;
    void OnCreate() override;
    void Describe(Fields& fields) override; // the names below without m_ and _

    // Beside it, without hit points: they shoot in turn with it and fall silent with it.
    std::vector<Ref<MainPart>> m_Companions;
    std::vector<Ref<SightLine>> m_SightLines; // shown before a shot

    // --- Its picture's animations. One that has no name is left out; without the first it opens at once. Picture and
    // collider are found by themselves unless the template names them. Guns that are part of a hull share its picture.
    Ref<SkeletonAnimation> _SkeletonAnimation;
    std::string _AnimOpen = "open", _AnimIdle = "idle", _AnimShoot = "shoot", _AnimDie = "die";

    // --- A shot.
    static constexpr float kAtOnce = -1.f;
    float _PreTimeShot = 0.f; // seconds from the order to the shot; 0 is the next frame
    // One that shoots with the order may be announced before it: seconds of its reload in which it glows.
    float m_GlowsFor = 0.f;
    bool m_IsGlowBrief = false; // its glow ends with the shot's first bullet, not with the last

    // --- Aiming.
    Aims m_Aims = Aims::Never;
    float m_TurnRate = 0.f;  // part of the way in a second; 0 is at once
    float m_RestAngle = 0.f; // at which it points down, for one that turns at once
    // Instead of aiming it may turn from one angle to the other while it shoots, and back with the next shot.
    Vector2 m_Sweep;
    float m_SweepSpeed = 30.f; // degrees a second
    float m_Spin = 0.f;        // ... or turn round and round, counter-clockwise

    bool m_IsSafeUnderLid = false; // nothing hits it before it is open

    bool m_HasHpBar = true; // once it is a target
    bool m_HasSmallBar = false;

    // However hard they are hit before the boss has arrived, this part is left: of a gun's hit points, and of those that a
    // boss's own first chapter takes.
    static constexpr float kLeftOnArrival = 0.2f;

protected:
    void OpenDone(); // for weapons that open in another way

private:
    Routine ShootCoroutine();
    void OnShotDone();
    void Recoil();
    bool IsPictureBusy() const; // with another gun's shot
    void Sweep();
    void ShowSightLines(bool isShown);
    void ShowOn(std::string_view sortingLayer);
    void Play(const std::string& animation, bool loop, std::function<void()> onEnd = {});

    double m_LastRecoil = -1.; // second of the game
    bool _IsOpening = false, _IsOpen = false;
    bool m_IsOrdered = false; // to fire, and hasn't begun
    bool m_IsAnnounced = false;
};

template <>
struct FieldNames<BossWeapon::Aims>
{
    using A = BossWeapon::Aims;
    static constexpr std::pair<std::string_view, A> kNames[] = {{"Never", A::Never},
                                                                {"WhenOpen", A::WhenOpen},
                                                                {"WhenOpening", A::WhenOpening},
                                                                {"Always", A::Always}};
};
