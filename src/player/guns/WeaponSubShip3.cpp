/*
 * Chooses the enemies for each shot, hands them to the lightning shot and draws one bolt for each
 * link of the chain. Fire fills the target list and lays the bolts at once; OnRunning lays them
 * again every frame, so that they follow the gun and the enemies. List and bolts last until the
 * shot reports that it is done or the gun is disabled, when StopCasting clears both. init comes
 * first, since it finds the shot, reads the skill and makes the bolts.
 */
#include "player/guns/WeaponSubShip3.h"

#include "combat/IngameEntityManager.h"
#include "combat/patterns/SPLightning.h"
#include "engine/scene/World.h"
#include "player/guns/ThunderEffect.h"
#include "player/guns/WingGuns.h"
#include "profile/Skill.h"

REGISTER_COMPONENT(WeaponSubShip3);

namespace {
constexpr int kMostTargets = 3;
constexpr float kReach = 15.f, kReachLostByJump = 4.f;
} // namespace

void WeaponSubShip3::init(int id, int level, int rank, float value1, float value2, Character* owner,
                          bool isFixedPosition)
{
    MainPart::init(id, level, rank, value1, value2, owner, isFixedPosition);
    m_SPLightningShoot = dynamic_cast<SPLightningShoot*>(m_ShootPattern.Get());
    if (m_SPLightningShoot)
        m_SPLightningShoot->onShotDoneCallback.Add(this, [this] { StopCasting(); });
    const Skill* chain = WingGuns::PlayerSkill(WingGuns::kChain);
    m_HasSkill = chain != nullptr;
    if (m_SPLightningShoot && chain)
        m_SPLightningShoot->m_KeptByJump = static_cast<int>(chain->GetValue());
    if (!m_LightningLine)
        return;
    if (m_LightningLineList.empty())
        m_LightningLineList.push_back(m_LightningLine);
    // The size check also keeps a second init from adding more copies than are needed.
    while (m_HasSkill && m_LightningLineList.size() < kMostTargets)
        m_LightningLineList.push_back(
            Instantiate(m_LightningLine->GetObject(), {.parent = &GetObject()}).Get<ThunderEffect>());
    StopCasting();
}

// --- A shot.

void WeaponSubShip3::Fire()
{
    FindTargets();
    // With the skill the gun fires even when nobody is in reach; the shot then gets an empty
    // target list.
    if (m_TargetList.empty() && !m_HasSkill)
        return;
    if (m_SPLightningShoot) {
        m_SPLightningShoot->ClearTargets();
        for (const Jump& jump : m_TargetList)
            m_SPLightningShoot->AddTarget(jump.target.Get());
    }
    OnCastingToTarget();
    MainPart::Fire();
}

void WeaponSubShip3::FindTargets()
{
    m_TargetList.clear();
    std::vector<IngameObject*> chosen;
    Vector3 from = Position();
    float reach = kReach;
    // Each search starts from the enemy chosen last, and its reach shrinks: 15 units from the
    // gun's own place, then 11, then 7. The first search that finds nobody ends the chain.
    while (static_cast<int>(chosen.size()) < (m_HasSkill ? kMostTargets : 1)) {
        IngameObject* target = IngameEntityManager::Instance().GetRandomWeakestObjectInRanger(
            from, IngameType::ENEMY, reach, chosen);
        if (!target)
            break;
        chosen.push_back(target);
        from = target->Position();
        m_TargetList.push_back({target, target->ID(), from});
        reach -= kReachLostByJump;
    }
}

// --- The bolts.

void WeaponSubShip3::OnRunning()
{
    MainPart::OnRunning();
    OnCastingToTarget();
}

void WeaponSubShip3::OnCastingToTarget()
{
    Vector3 from = GetGunPos();
    // Without a bolt in the list nothing is drawn, but the targets still go to the shot.
    for (std::size_t i = 0; i < std::min(m_TargetList.size(), m_LightningLineList.size()); ++i) {
        auto& [target, id, end] = m_TargetList[i];
        // When the object is gone or has a new id, the end keeps its last value, so the bolt
        // doesn't leap to a stranger.
        if (target && target->ID() == id) {
            end = target->Position();
            if (target->IsDead())
                target = nullptr; // its bolt stays where it died
        }
        if (ThunderEffect* bolt = m_LightningLineList[i]) {
            bolt->GetObject().SetActive(true);
            bolt->Setup(from, end);
        }
        from = end;
    }
}

void WeaponSubShip3::StopCasting()
{
    // The list must be emptied too, or OnCastingToTarget would show the bolts again in the next
    // frame.
    m_TargetList.clear();
    for (ThunderEffect* bolt : m_LightningLineList)
        if (bolt)
            bolt->GetObject().SetActive(false);
}

void WeaponSubShip3::OnDisable()
{
    MainPart::OnDisable();
    StopCasting();
}

void WeaponSubShip3::Describe(Fields& fields)
{
    MainPart::Describe(fields);
    fields("LightningLine", m_LightningLine);
}
