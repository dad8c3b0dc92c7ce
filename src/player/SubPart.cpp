#include "player/SubPart.h"

#include "combat/PartSprite.h"
#include "combat/Percent.h"
#include "config/GameData.h"
#include "engine/scene/World.h"
#include "player/SubFighter.h"

REGISTER_COMPONENT(SubPart);

namespace {
constexpr int kHitPoints = 100;
constexpr float kSize = 0.8f;
constexpr Vector3 kLeftPlace{-1.5f, -0.5f}, kRightPlace{1.5f, -0.5f}; // from the main ship
constexpr Vector3 kWhereTheyComeFrom{0.f, -1.f};
} // namespace

void SubPart::init(int id, int level, int rank, float value1, float value2, Character* owner,
                   bool isFixedPosition)
{
    m_PartType = PartType::SUB;
    CharacterPart::init(id, level, rank, value1, value2, owner, isFixedPosition);
    UpdateSubFighter();
}

void SubPart::ChangePart(int id, int level, int rank, float value1, float value2)
{
    CharacterPart::ChangePart(id, level, rank, value1, value2);
    UpdateSubFighter();
}

void SubPart::UpdateSubFighter()
{
    for (SubFighter* old : m_SubFighters) {
        if (!old)
            continue;
        old->Reset();
        old->GetObject().SetActive(false); // ends its volley, which would go on for the rest of this frame
        old->GetObject().Destroy();
    }
    m_SubFighters.clear();
    const bool isAtPlace = std::exchange(IsStart, false);
    for (const int side : {-1, 1})
        if (SubFighter* made = BuildSubFighter(side, isAtPlace))
            m_SubFighters.push_back(made);
}

SubFighter* SubPart::BuildSubFighter(int side, bool isAtPlace)
{
    const GameData& data = *GameData::Instance;
    const CharacterInfo* info = m_PartInfo ? data.GetSubFighter(m_PartInfo->subFighterID) : nullptr;
    Object* object = info ? Instantiate("SubFighter_" + std::to_string(m_ID)) : nullptr;
    auto* ship = object ? object->Get<SubFighter>() : nullptr;
    if (!ship)
        return nullptr;
    const Vector3 place = side < 0 ? kLeftPlace : kRightPlace;
    Object& main = m_Owner->GetObject();
    object->SetName(side < 0 ? "Sub 0" : "Sub 1");
    object->SetPosition(main.Position() + (isAtPlace ? place : kWhereTheyComeFrom));

    ship->RegisterInScene();
    ship->InitCharacterInfo(*info);
    ship->IsSub = true;
    ship->m_Owner = m_Owner;
    ship->SetEnemyType(m_Owner->GetEnemyType());
    ship->SetSide(side);
    std::vector<const PartInfo*> guns;
    for (const int gun : info->weapons)
        guns.push_back(data.GetPartInfo(gun, PartType::MAIN));
    ship->InitWeaponPart(guns, m_Level);
    if (ship->m_Image)
        ship->m_Image->SetSpineSkin(GameData::GetSpineNameByRank(m_Rank));
    const PowerInfo* power = data.GetPowerInfo(m_Level);
    ship->InitSpecification(kHitPoints, power ? power->SubDamage() : 0, info->speed, info->maxSpeed,
                            info->acceleration, m_Level);
    ship->AddIncreaseDamage(Truncated(m_Owner->GetIncreaseSubShipDamage()) +
                            GameData::GetRankChangedValue(m_Rank));
    ship->FollowTarget(&main, place);
    ship->SetImageLocalScale({static_cast<float>(side) * kSize, kSize, kSize}); // the left one is mirrored
    ship->InitWeaponBulletInfo();
    if (m_Owner->IsHoldingFire)
        ship->StopFire();
    return ship;
}
