// What a ship level is worth in a fight.
//
// Columns of Power.json: ID (the level, required), MainDamage, SubDamage, HP. All whole.
#pragma once

struct PowerInfo
{
    int id = 0;
    int mainDamage = 0; // of a main ship
    int subDamage = 0;  // of a wing ship
    int hp = 0;         // given by a power core

    int ID() const { return id; }
    int MainDamage() const { return mainDamage; }
    int SubDamage() const { return subDamage; }
    int HP() const { return hp; }
};

// A companion ship. Columns of Pet.json: ID (required), Name (a text id), Power, Ability_1, Ability_2, Price
// (whole), WeaponID.
struct PetInfo
{
    int id = 0, name = 0, weaponID = 0;
    float power = 0.f, ability1 = 0.f, ability2 = 0.f, price = 0.f;
};
