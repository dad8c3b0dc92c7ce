// The player's ship with its guns held, so that a test fires them one shot at a time.
#pragma once

#include "Flight.h"

#include "combat/IngameEntityManager.h"
#include "combat/bullets/Bullets.h"
#include "engine/physics/Collider.h"
#include "player/guns/WeaponMainPlayer.h"

class Volley : public Flight
{
protected:
    void Learn(int skill, int level)
    {
        if (!Profile().GetSkillByID(skill))
            Profile().UnlockSkill(skill);
        while (Profile().GetSkillByID(skill)->level < level)
            Profile().LevelUpSkill(skill);
    }
    Fighter& TakeOffWith(PartType type, int id, int level = 1)
    {
        Own(type, id, level);
        type == PartType::MAIN ? Profile().SetMainPart(id) : Profile().SetSubPart(id);
        Fighter& ship = TakeOff();
        ship.StopFire();
        return ship;
    }
    static void LetFire(Fighter& ship)
    {
        ship.IsHoldingFire = false;
        ship.ResumeFire();
    }
    static Character& MakeEnemy(Vector3 place, int hp = 1000000)
    {
        Object& object = NewObject("enemy");
        object.SetPosition(place);
        object.SetTag("Enemy");
        object.SetLayer(9);
        Character& enemy = object.Add<Character>();
        enemy.m_Collider = &object.Add<CircleCollider>();
        enemy.SetIngameType(IngameType::ENEMY);
        enemy.InitSpecification(hp, 1, 0.f, 0.f, 0.f, 1);
        enemy.IsInSideCamera = true;
        enemy.RegisterInScene();
        return enemy;
    }

    // All that came into play in so many frames after a shot and still flies, in this order.
    static std::vector<Bullet*> BulletsOf(MainPart& gun, int frames = 0)
    {
        const int before = NewID();
        gun.Fire();
        RunFrames(frames);
        std::vector<Bullet*> bullets;
        for (int id = before, after = NewID(); id < after; ++id)
            if (auto* bullet = dynamic_cast<Bullet*>(IngameEntityManager::Instance().GetEntityFromID(id)))
                bullets.push_back(bullet);
        return bullets;
    }
    // Of the gun's, in percent.
    static long DamageOf(const Bullet& bullet, const MainPart& gun)
    {
        return std::lround(bullet.m_Damage * 100. / gun.GetDamage());
    }

private:
    static int NewID()
    {
        Character& probe = NewObject("probe").Add<Character>();
        probe.RegisterInScene();
        return probe.ID();
    }
};
