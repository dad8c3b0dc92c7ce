// A ship from a text file against a player's ship: all of it together.
#include "skirmish.h"

#include "combat/bullets/Bullets.h"
#include "engine/core/Log.h"
#include "engine/data/Templates.h"
#include "engine/physics/Collider.h"
#include "framework/SpriteManager.h"

namespace {
constexpr const char* kTemplates = R"([
    { "Name": "Pellet", "Bullet": { "Radius": 0.1 } },
    {
        "Name": "Raider", "Tag": "Enemy",
        "Character": {
            "IngameType": "ENEMY", "IsAI": true, "TargetType": "MAIN_FIGHTER", "Image": ".", "Collider": ".",
            "IsSpecialCollider": true, "MainParts": ["Gun"]
        },
        "PartSprite": { "SpriteRenderer": "." }, "SpriteRenderer": {}, "CircleCollider": {},
        "Children": [
            {
                "Name": "Gun",
                "MainPart": { "IngameType": "ENEMY", "GunPos": "Muzzle", "ShootPattern": "." },
                "StreamPattern": { "FireRate": 0.1 },
                "Children": [{ "Name": "Muzzle", "At": [0, -0.5] }]
            }
        ]
    }
])";
} // namespace

TEST_F(Skirmish, ARaiderShootsThePlayerLifeAfterLife)
{
    std::string slips;
    Log::Capture capture([&](LogLevel level, std::string_view line) {
        if (level != LogLevel::Info)
            slips += std::string(line) + "\n";
    });
    Templates::Add(DataNode::Parse(kTemplates, "raider.json"));
    PartInfo& gun = m_Parts[5] = {.id = 5, .damage = 10, .bulletAmount = 2, .attackSpeed = 1.f};
    gun.bulletName = "Pellet";
    gun.bulletSpeed = gun.bulletMaxSpeed = 10.f;
    const CharacterInfo row{.id = 3, .size = CharacterSize::LARGE};

    Character& player = MakeShip(IngameType::MAIN_FIGHTER, 100, {2.f, -3.f});
    player.GetObject().SetTag("Player");
    player.GetObject().Add<CircleCollider>();
    m_PlayerPosition = player.Position();

    for (int life = 1; life <= 2; ++life) {
        Object* object = SpriteManager::SpawnPool("Raider");
        ASSERT_NE(object, nullptr) << slips;
        object->SetPosition({0.f, 2.f});
        Character& raider = *object->Get<Character>();
        raider.InitCharacterInfo(row);
        raider.InitWeaponPart({&gun}, 1);
        raider.InitSpecification(30, 0, 1.f, 1.f, 0.f, 1);
        raider.InitWeaponBulletInfo();
        raider.RegisterInScene();
        EXPECT_FLOAT_EQ(object->Get<CircleCollider>()->m_Radius, row.GetSize());

        RunSeconds(0.95f);
        EXPECT_EQ(Bullets::CountFlying(), 0);
        RunSeconds(0.9f);
        EXPECT_EQ(player.m_HP, 100 - 20 * life) << "both shots of life " << life;
        raider.Reset();
        SpriteManager::DespawnPool(object);
    }
    EXPECT_EQ(slips, "");
}
