// What falls from the dead, the score, and what the player's strength makes of online matches.
#include "combat/Effect.h"
#include "combat/Percent.h"
#include "config/CardId.h"
#include "engine/scene/GameTime.h"
#include "framework/SoundManager.h"
#include "framework/SpriteManager.h"
#include "framework/Utilss.h"
#include "match/CameraController.h"
#include "match/GameManager.h"
#include "match/MatchRules.h"
#include "player/Fighter.h"
#include "player/Player.h"
#include "player/items/ItemKinds.h"
#include "player/items/ItemManager.h"
#include "profile/ProfileManager.h"

namespace {
constexpr int kBooster = 1, kSuperBooster = 2;
constexpr float kBossDropPause = 3.f;
constexpr float kHugeBlast = 1.5f, kLargeShake = 0.035f, kHugeShake = 0.08f;

Fighter* ShipOf(const Player* player)
{
    return player ? player->m_Fighter.Get() : nullptr;
}

// A pooled item at its place, in play.
template <class Kind>
Kind* Drop(std::string_view pool, Vector3 position)
{
    Object* object = SpriteManager::SpawnPool(pool);
    Kind* item = object ? object->Get<Kind>() : nullptr;
    if (!item)
        return nullptr;
    object->SetLocalScale(1.f);
    object->SetPosition(IngameItem::ClearOfSides(position));
    item->RegisterInScene();
    return item;
}

// Quick kills in a row swell from blast to blast.
float BlastAfter(double now)
{
    constexpr double kPause = 0.5; // seconds that end a row
    constexpr float kGrowth = 0.07f, kLargest = 1.7f;
    static double s_Last = 0.;
    static int s_InRow = 0;
    s_InRow = now >= s_Last && now - s_Last < kPause ? s_InRow + 1 : 0;
    s_Last = now;
    return std::min(0.95f + kGrowth * static_cast<float>(s_InRow), kLargest);
}

std::vector<int> OwnedParts(PartType type)
{
    const PlayerProfile& profile = Profile();
    return type == PartType::MAIN  ? profile.GetMainShipIDs()
           : type == PartType::SUB ? profile.GetSubShipIDs()
                                   : profile.GetCorePowerIDs();
}
} // namespace

// --- The player's strength, and the score.

void GameManager::CalculateCombatK(int hpDivisor, int damageDivisor)
{
    const int power = Profile().GetCombatPower();
    CombatKHP = static_cast<float>(std::max(power / hpDivisor, 1));
    CombatKDMG = static_cast<float>(std::max(power / damageDivisor, 1));
}

void GameManager::AddScoresByHP(int maximumHP)
{
    AddScores(std::max(maximumHP / 10, 1));
}

void GameManager::AddScores(double scores)
{
    if (const Fighter* ship = ShipOf(m_Player); ship && !ship->IsDead())
        m_CurrentScores += scores;
}

double GameManager::GetEnemyHPConfig(EnemyType type, GameMode mode) const
{
    // By difficulty: small ones and rocks, towers and medium ones, bosses. The tables' own levels are enough.
    static constexpr double kMore[3][3] = {{0., 0., 0.}, {0., 0., 0.}, {0., 0., 0.}};
    const int size = type == EnemyType::BOSS                                 ? 2
                     : type == EnemyType::TOWER || type == EnemyType::MEDIUM ? 1
                                                                             : 0;
    return kMore[static_cast<int>(mode)][size];
}

// --- Drops.

void GameManager::DeadDropItem(Character& dead, Vector3 position, int goldPieces, bool mayDropItem)
{
    const int gold = dead.GetEarningGold();
    const int whole = gold + PercentOf(Profile().GetTotalValueByCardID(CardId::MORE_GOLD), gold);
    Vector3 direction = Utilss::RotateVector({0.f, 1.f}, Random::Range(0.f, 360.f));
    for (int i = 0; i < goldPieces; ++i) {
        DropGold(std::max(whole / goldPieces, 1), position, direction);
        direction = Utilss::RotateVector(direction,
                                         360.f / static_cast<float>(goldPieces) + Random::Range(-5.f, 5.f));
    }
    if (dead.IsGoodToDeadDrop() && mayDropItem)
        ForceDrop(position);
}

void GameManager::DropGold(int amount, Vector3 position, Vector3 direction)
{
    if (Rules().IsAgainstOthers()) // duels pay in their own way
        return;
    if (IsWon || IsLoss) // a shared boss dies after its match
        return;
    const float right = Random::Range(0.f, 0.3f), up = Random::Range(0.f, 0.3f);
    auto* gold = Drop<MiscItem>("MiscItem", position + Vector3{right, up});
    if (!gold)
        return;
    gold->Setup(MiscType::GOLD, amount);
    gold->StartCharge(direction);
    ItemManager::Instance().AddActiveItem(*gold);
}

void GameManager::ForceDrop(Vector3 position)
{
    ForceDrop(position, m_ChanceDropTable.GetRandomItem());
}

void GameManager::ForceDrop(Vector3 position, ItemType type)
{
    if (IsWon || IsLoss) // the last shots still hit
        return;
    if (type == ItemType::POWER_BOOSTER)
        DropPowerBoosterItem(position, kBooster);
    else if (type == ItemType::SUPER_BOOSTER)
        DropPowerBoosterItem(position, kSuperBooster);
    else if (type == ItemType::FIGHER_PART)
        DropPartItem(position);
}

void GameManager::DropPowerBoosterItem(Vector3 position, int kind)
{
    const Fighter* ship = ShipOf(m_Player);
    ItemManager& items = ItemManager::Instance();
    if ((kind == kBooster && ship && ship->GetCurrentBooster() == Character::kHighestPower) ||
        (kind == kSuperBooster && items.IsHasSuperBoosterItem()))
        return;
    auto* booster = Drop<PowerBoosterItem>("PowerBoosterItem", position);
    if (!booster)
        return;
    booster->Setup(kind);
    booster->StartCharge({});
    items.AddActiveBooster(*booster);
    items.AddActiveItem(*booster);
}

// Another part of a kind that isn't falling already. One who owns no other gets none.
void GameManager::DropPartItem(Vector3 position)
{
    ItemManager& items = ItemManager::Instance();
    std::vector<std::pair<PartType, float>> kinds = {{PartType::MAIN, m_DropMainWeaponCooldown},
                                                     {PartType::SUB, m_DropSubShipCooldown},
                                                     {PartType::COREPOWER, m_DropCorePowerCooldown}};
    for (const PartItem* falling : items.GetActivePartItems())
        std::erase_if(kinds, [falling](const auto& kind) { return kind.first == falling->GetPartType(); });
    if (kinds.empty())
        return;
    const auto [type, cooldown] = kinds[Random::Range(0, static_cast<int>(kinds.size()))];
    if (cooldown > 0.f)
        return;
    std::vector<int> ids = OwnedParts(type);
    if (const Fighter* ship = ShipOf(m_Player))
        std::erase(ids, ship->GetCurrentUsingID(type));
    if (ids.empty())
        return;
    auto* part = Drop<PartItem>("PartItem", position);
    if (!part)
        return;
    part->SetPart(GetStrongerPart(std::move(ids), type), type);
    items.AddActivePartItem(*part);
    items.AddActiveItem(*part);
    part->StartCharge({});
}

int GameManager::GetStrongerPart(std::vector<int> ids, PartType type)
{
    if (ids.empty())
        return 0;
    const PlayerProfile& profile = Profile();
    std::ranges::stable_sort(ids, std::greater{}, [&](int id) { return profile.GetPartLevelByID(id, type); });
    const int count = static_cast<int>(ids.size());
    const float luck = profile.GetTotalValueByCardID(CardId::BETTER_PARTS) * 0.5f;
    ChanceTable<int> table;
    for (int i = 0; i < count; ++i)
        table.AddItem(ids[i], 100 / count + Truncated(i == 0 ? luck : luck / static_cast<float>(count)));
    return table.GetRandomItem();
}

void GameManager::ForceDropBossMode(Vector3 position)
{
    if (!Rules().IsBossShared() || m_CooldownDropItemBossMode > 0.f)
        return;
    m_CooldownDropItemBossMode = kBossDropPause;
    ForceDrop(position);
}

void GameManager::DropBossModeReward(Vector3 position, ItemType type)
{
    if (type != ItemType::REWARD_BOSS_MODE_1 && type != ItemType::REWARD_BOSS_MODE_2)
        return;
    Object* gift = SpriteManager::SpawnPool(type == ItemType::REWARD_BOSS_MODE_1 ? "REWARD_BOSS_MODE_1"
                                                                                 : "REWARD_BOSS_MODE_2");
    if (!gift)
        return;
    gift->SetLocalScale(1.f);
    gift->SetPosition(position);
    if (auto* item = gift->Get<IngameItem>())
        item->StartCharge({}); // it stays near, instead of flying to where the last one hovered
}

// --- Effects and the camera.

void GameManager::PutEffect(Vector3 position, int size)
{
    const bool isLarge = size == 2 || size == 3;
    if (SoundManager* sounds = SoundManager::Instance; sounds && (size == 1 || isLarge))
        sounds->PlayExplosionFx(isLarge ? 3 : 1, position);
    Object* blast = PutEffect(isLarge ? "Explosion_8" : "Explosion_1", position);
    if (blast)
        blast->SetLocalScale(size == 3 ? kHugeBlast : BlastAfter(GameTime::Now()));
    if (isLarge)
        ShakeCamera(size == 3 ? kHugeShake : kLargeShake);
}

Object* GameManager::PutEffect(std::string_view effectName, Vector3 position)
{
    return Effect::Put(effectName, position);
}

void GameManager::ShakeCamera(float force)
{
    if (m_CameraController)
        m_CameraController->Shake(force);
}

bool GameManager::CheckInsideCamera(Vector3 position) const
{
    const CameraController* rig = m_CameraController;
    if (!rig || !rig->m_LeftBorder || !rig->m_RightBorder || !rig->m_TopBorder || !rig->m_BottomBorder)
        return true;
    return position.x > rig->m_LeftBorder->Position().x && position.x < rig->m_RightBorder->Position().x &&
           position.y > rig->m_BottomBorder->Position().y && position.y < rig->m_TopBorder->Position().y;
}
