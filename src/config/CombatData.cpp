// What fights: guns, wing parts, power cores, ships, enemies and what a ship level is worth.
#include "config/GameData.h"

#include "config/GameText.h"
#include "config/Lookup.h"
#include "config/TableReader.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"

#include <cmath>

namespace {
constexpr float kFastestReload = 0.01f; // seconds

PartInfo ReadGun(const TableRow& row)
{
    return {
        .id = row.Int("ID"),
        .name = row.Text("Name"),
        .damage = row.Int("Damage", 0),
        .increaseDamage = row.Float("IncreaseDamage", 0.f),
        .bulletAmount = row.Int("BulletAmount", 0),
        .bulletIncreaseAmount = row.Float("BulletIncreaseAmount", 0.f),
        .shootType = row.Int("ShootType", 0),
        .skillID = row.Int("SkillID", -1),
        .value1 = row.Float("Value1", 0.f),
        .increaseValue1 = row.Float("IncreaseValue1", 0.f),
        .value2 = row.Float("Value2", 0.f),
        .increaseValue2 = row.Float("IncreaseValue2", 0.f),
        .bulletSpeed = row.Float("BulletSpeed", 0.f),
        .bulletIncreaseSpeed = row.Float("BulletIncreaseSpeed", 0.f),
        .bulletMaxSpeed = row.Float("BulletMaxSpeed", 0.f),
        .bulletMinSpeed = row.Float("BulletMinSpeed", 0.f),
        .bulletAccelSpeed = row.Float("BulletAccelSpeed", 0.f),
        .attackSpeed = row.Float("AttackSpeed", 0.f),
        .increaseAttackSpeed = row.Float("IncreaseAS", 0.f),
        .bulletAccelTurn = row.Float("BulletAccelTurn", 0.f),
        .isRotateBullet = row.Bool("IsRotateBullet", false),
        .isShakeCamBullet = row.Bool("IsShakeCamBullet", false),
        .assetName = row.Text("AssetName"),
        .bulletName = row.Text("BulletPrefabName"),
        .bulletAssetName = row.Text("BulletAssetName"),
        .endEffectName = row.Text("EndEffectName"),
    };
}

PartInfo ReadWingPart(const TableRow& row)
{
    return {
        .id = row.Int("ID"),
        .name = row.Text("Name"),
        .subFighterID = row.Int("SubFighterID", 0),
        .skillID = row.Int("SkillID", -1),
        .value1 = row.Float("Value1", 0.f),
        .increaseValue1 = static_cast<float>(row.Int("IncreaseValue1", 0)),
        .value2 = row.Float("Value2", 0.f),
        .increaseValue2 = row.Float("IncreaseValue2", 0.f),
    };
}

PartInfo ReadPowerCore(const TableRow& row)
{
    return {
        .id = row.Int("ID"),
        .name = row.Text("Name"),
        .descriptionID = row.Int("DescriptionID", 0),
        .nameID = row.Int("NameID", 0),
        .skillID = row.Int("SkillID", -1),
        .powerRate = row.Float("Power", 0.f),
        .value1 = static_cast<float>(row.Int("Value1", 0)),
        .increaseValue1 = row.Float("IncreaseValue1", 0.f),
        .value2 = row.Float("Value2", 0.f),
        .increaseValue2 = row.Float("IncreaseValue2", 0.f),
        .value3 = row.Float("Value3", 0.f),
        .increaseValue3 = row.Float("IncreaseValue3", 0.f),
    };
}

// The columns that ships and enemies share.
CharacterInfo ReadCharacter(const TableRow& row)
{
    return {
        .id = row.Int("ID"),
        .name = row.Text("Name"),
        .goldEarn = row.Int("GoldEarn", 0),
        .speed = row.Float("Speed", 0.f),
        .acceleration = row.Float("Acceleration", 0.f),
        .maxSpeed = row.Float("MaxSpeed", 0.f),
        .deadDropRate = row.Float("DeadDropRate", 0.f),
        .damagedDropRate = row.Float("DamagedDropRate", 0.f),
        .assetName = row.Text("AssetName"),
        .isChangeImage = row.Bool("IsChangeImage", false),
        .isShowHP = row.Bool("IsShowHP", false),
        .size = GameData::GetSizeType(row.Text("Size", "S")),
    };
}

CharacterInfo ReadShip(const TableRow& row, std::string_view nameColumn)
{
    CharacterInfo ship = ReadCharacter(row);
    ship.hp = 100;
    ship.powerRate = row.Float("Power", 0.f);
    ship.nameTextID = row.Int(nameColumn, 0);
    ship.descriptionTextID = row.Int("DescriptionID", 0);
    return ship;
}
} // namespace

void GameData::LoadParts()
{
    ReadTable("Main", [this](const TableRow& row) { row.AddTo(m_MainPartInfoList, ReadGun(row)); });
    ReadTable("Sub", [this](const TableRow& row) { row.AddTo(m_SubPartInfoList, ReadWingPart(row)); });
    ReadTable("Shield", [this](const TableRow& row) { row.AddTo(m_ShieldPartInfoList, ReadPowerCore(row)); });
}

void GameData::LoadCharacters()
{
    ReadTable("Fighter", [this](const TableRow& row) {
        CharacterInfo ship = ReadShip(row, "NameTextID");
        ship.weapons = row.IntList(
            "Weapons", [&row](const std::string& what) { Log::Info(NumberedFaultLine(row, what)); });
        row.AddTo(m_FighterInfoList, std::move(ship));
    });
    ReadTable("SubFighter", [this](const TableRow& row) {
        CharacterInfo ship = ReadShip(row, "NameID");
        ship.weapons = row.IntList("Weapons");
        row.AddTo(m_SubFighterInfoList, std::move(ship));
    });
    ReadTable(
        "Enemy",
        [this](const TableRow& row) {
            CharacterInfo enemy = ReadCharacter(row);
            enemy.hp = row.Int("HP", 0);
            enemy.increaseHP = row.Int("IncreaseHP", 0);
            enemy.characterType = static_cast<EnemyType>(row.Int("EnemyType", 0));
            enemy.weapons = row.IntList("Weapons");
            row.AddTo(m_EnemyInfoList, std::move(enemy));
        },
        [](const TableRow& row, const std::string& what) {
            return PlainFaultLine(row, what) + " iNode " + row.ToJson();
        });
    ReadTable(
        "Power",
        [this](const TableRow& row) {
            row.AddTo(m_PowerInfoList, {.id = row.Int("ID"),
                                        .mainDamage = row.Int("MainDamage", 0),
                                        .subDamage = row.Int("SubDamage", 0),
                                        .hp = row.Int("HP", 0)});
        },
        NumberedFaultLine);
    ReadTable("Pet", [this](const TableRow& row) {
        const PetInfo pet{.id = row.Int("ID"),
                          .name = row.Int("Name", 0),
                          .weaponID = row.Int("WeaponID", 0),
                          .power = row.Float("Power", 0.f),
                          .ability1 = row.Float("Ability_1", 0.f),
                          .ability2 = row.Float("Ability_2", 0.f),
                          .price = static_cast<float>(row.Int("Price", 0))};
        row.AddTo(m_PetInfos, pet.id, pet);
    });
}

const PartInfo* GameData::GetPartInfo(int id, PartType type) const
{
    switch (type) {
    case PartType::MAIN:
        return FindRow(m_MainPartInfoList, id, &PartInfo::id);
    case PartType::SUB:
        return FindRow(m_SubPartInfoList, id, &PartInfo::id);
    case PartType::COREPOWER:
        return FindRow(m_ShieldPartInfoList, id, &PartInfo::id);
    case PartType::NONE:
        break;
    }
    return nullptr;
}

float GameData::GetPartValue1(int id, PartType type, int level) const
{
    const PartInfo* info = GetPartInfo(id, type);
    return info ? info->GetValue1(level) : 0.f;
}

float GameData::GetPartValue2(int id, PartType type, int level) const
{
    const PartInfo* info = GetPartInfo(id, type);
    return info ? info->GetValue2(level) : 0.f;
}

const CharacterInfo* GameData::GetFighterInfo(int id) const
{
    return FindRow(m_FighterInfoList, id, &CharacterInfo::id);
}

const CharacterInfo* GameData::GetSubFighter(int id) const
{
    return FindRow(m_SubFighterInfoList, id, &CharacterInfo::id);
}

const CharacterInfo* GameData::GetEnemyInfo(int id) const
{
    return FindRow(m_EnemyInfoList, id, &CharacterInfo::id);
}

EnemyType GameData::GetEnemyType(int id) const
{
    const CharacterInfo* enemy = GetEnemyInfo(id);
    return enemy ? enemy->characterType : EnemyType::SMALL;
}

int GameData::GetEnemyHP(const CharacterInfo& enemy, int level) const
{
    return enemy.hp + enemy.increaseHP * (level - 1);
}

const PowerInfo* GameData::GetPowerInfo(int level) const
{
    return FindRow(m_PowerInfoList, level, &PowerInfo::id);
}

const PetInfo* GameData::GetPetInfoByID(int id) const
{
    return FindRow(m_PetInfos, id);
}

Vector3 GameData::GetMainPosition(int mainID, int level) const
{
    // All guns sit in the middle of their ship; only the second one moves back when it is fully grown.
    return mainID == 2 && level == 5 ? Vector3(0.f, -0.375f) : Vector3();
}

int GameData::GetGoldPiece(int gold, CharacterSize size) const
{
    int zeros = 0;
    for (; gold >= 10; gold /= 10)
        ++zeros;
    const int heap = zeros > 2 ? zeros - 1 : 1;
    switch (size) {
    case CharacterSize::SMALL:
        return heap;
    case CharacterSize::MEDIUM:
        return heap * Random::Range(3, 6);
    case CharacterSize::LARGE:
        return heap * Random::Range(6, 11);
    }
    return heap * Random::Range(2, 5);
}

CharacterSize GameData::GetSizeType(std::string_view letter)
{
    return letter == "M"   ? CharacterSize::MEDIUM
           : letter == "L" ? CharacterSize::LARGE
                           : CharacterSize::SMALL;
}

float GameData::GetSize(CharacterSize size)
{
    switch (size) {
    case CharacterSize::SMALL:
        return 0.3f;
    case CharacterSize::MEDIUM:
        return 0.5f;
    case CharacterSize::LARGE:
        return 0.7f;
    }
    return 0.6f;
}

std::string PartInfo::GetName() const
{
    return GameText(nameID);
}

std::string PartInfo::GetDescription() const
{
    return GameText(descriptionID);
}

float PartInfo::GetAttackSpeedByLevel(int level, IngameType type, float maxAtk) const
{
    const float reload = attackSpeed - increaseAttackSpeed * static_cast<float>(level);
    return std::max(reload, type == IngameType::ENEMY ? maxAtk : kFastestReload);
}

int PartInfo::GetBulletAmountByLevel(int level, IngameType type) const
{
    if (type != IngameType::ENEMY)
        return 0;
    return bulletAmount + static_cast<int>(bulletIncreaseAmount * static_cast<float>(level - 1));
}

std::string CharacterInfo::GetName() const
{
    return GameText(nameTextID);
}

std::string CharacterInfo::GetDescription() const
{
    return GameText(descriptionTextID);
}

float CharacterInfo::GetSize() const
{
    return GameData::GetSize(size);
}
