"""The player's side: main ships, wing ships, power cores, their guns, and the power of each part level."""

from curves import PART_LEVELS, core_hp, part_power
from table import write

SPARK = "EffectSpark"


def gun(id, name, *, damage, reload, bullet, sprite, speed=0, top=None, accel=0, amount=1, more=0, skill=None):
    return {
        "ID": id, "Name": name, "BulletAmount": amount, "BulletIncreaseAmount": more or None,
        "BulletSpeed": speed or None, "BulletMaxSpeed": (top or speed) or None, "BulletAccelSpeed": accel or None,
        "AttackSpeed": reload, "Damage": damage, "BulletPrefabName": bullet, "BulletAssetName": sprite,
        "EndEffectName": SPARK, "SkillID": skill,
    }


# Damage is that of a whole shot: the guns share it out among their bullets.
MAIN_GUNS = [
    # Honest and straight: a row that is easy to aim.
    gun(1, "Falcon: straight row", damage=30, reload=0.066, bullet="OwnShot", sprite="bullet_1", speed=22, skill=1),
    # A brawler: the cone pays in full only from close by.
    gun(2, "Hornet: cone", damage=64, reload=0.11, bullet="OwnShot", sprite="bullet_2", speed=20, amount=3, more=1,
        skill=2),
    # Never misses and never waits, but stops at the first target.
    gun(3, "Prism: laser", damage=50, reload=0.099, bullet="Bullet_1", sprite="bullet_3", skill=3),
    # Fires less than the others and wastes nothing: every bullet finds a target by itself.
    gun(73, "Oracle: homing fan", damage=60, reload=0.125, bullet="BulletMS4", sprite="bullet_4", speed=12, top=22,
        accel=20, skill=13),
    # The strongest: goes on through what it hits.
    gun(96, "Eclipse: piercing blades", damage=126, reload=0.22, bullet="Bullet_12", sprite="bullet_5", speed=20,
        top=24, accel=10, skill=15),
]

# One of the two escorts' guns. Bombs, shells and bursts grow with the power level in flight, the bolt does not.
WING_GUNS = [
    gun(11, "Bumblebee: homing bombs", damage=65, reload=1.2, bullet="Bullet_3", sprite="Bom_1", speed=3, top=16,
        accel=7),
    gun(12, "Porcupine: shells", damage=104, reload=1.0, bullet="Bullet_5", sprite="bullet_wing_2", speed=16),
    gun(13, "Stormpetrel: chain lightning", damage=90, reload=0.8, bullet="Bullet_1", sprite="bullet_wing_3"),
    gun(14, "Twinfang: bursts", damage=128, reload=0.5, bullet="Bullet_1", sprite="bullet_wing_4", speed=24),
]


def fighter(id, name, *, power, speed, top, accel, weapon, name_text, description, name_column="NameTextID"):
    return {
        "ID": id, "Name": name, "Power": power, "Speed": speed, "MaxSpeed": top, "Acceleration": accel, "Size": "M",
        "Weapons": weapon, name_column: name_text, "DescriptionID": description,
    }


def wing(id, name, *, power, name_text):
    return fighter(id, name, power=power, speed=18, top=70, accel=160, weapon=10 + id, name_text=name_text,
                   description=805 + id, name_column="NameID")


# A finger flicks at 50 units a second and more, and the ship must stay under it.
FIGHTERS = [
    fighter(1, "Falcon", power=1.0, speed=60, top=80, accel=60, weapon=1, name_text=5, description=801),
    fighter(2, "Hornet", power=1.0, speed=66, top=88, accel=66, weapon=2, name_text=6, description=802),
    fighter(3, "Prism", power=1.25, speed=56, top=76, accel=56, weapon=3, name_text=7, description=803),
    fighter(4, "Oracle", power=1.5, speed=60, top=80, accel=60, weapon=73, name_text=151, description=804),
    fighter(5, "Eclipse", power=1.5, speed=66, top=88, accel=66, weapon=96, name_text=204, description=805),
]

# Power weighs the damage of the gun: the two together are the strength that is shown, and that duels go by.
WINGS = [
    wing(1, "Bumblebee", power=1.3, name_text=8),
    wing(2, "Porcupine", power=0.75, name_text=9),
    wing(3, "Stormpetrel", power=1.04, name_text=10),
    wing(4, "Twinfang", power=0.5, name_text=153),
]

# Value2: percent healed, or seconds of shield. Value3: cooldown in seconds, less with each level. The shield grows slowly:
# at level 60 it must still be down most of the time.
CORES = [
    {"ID": 1, "Name": "Phoenix", "Value2": 20, "IncreaseValue2": 0.5, "Value3": 40, "IncreaseValue3": -0.25,
     "NameID": 811, "DescriptionID": 814, "Power": 0.6, "SkillID": 16},
    {"ID": 2, "Name": "Tempest", "Value3": 30, "IncreaseValue3": -0.25,
     "NameID": 812, "DescriptionID": 815, "Power": 0.6, "SkillID": 17},
    {"ID": 3, "Name": "Bastion", "Value2": 6, "IncreaseValue2": 0.02, "Value3": 25, "IncreaseValue3": -0.1,
     "NameID": 813, "DescriptionID": 816, "Power": 0.75, "SkillID": 18},
]

WING_SKILLS = {1: 4, 2: 5, 3: 6, 4: 14}


def power_rows():
    """Main and wing damage are percents of the gun's row, so level 1 reads 100."""
    for level in range(1, PART_LEVELS + 1):
        power = part_power(level)
        yield {"ID": level, "MainDamage": round(100 * power), "SubDamage": round(100 * power),
               "HP": round(core_hp(level) / 10) * 10}


def generate():
    write("Fighter", FIGHTERS)
    write("SubFighter", WINGS)
    write("Shield", CORES)
    write("Sub", [{"ID": row["ID"], "Name": row["Name"], "SubFighterID": row["ID"], "SkillID": WING_SKILLS[row["ID"]]}
                  for row in WINGS])
    write("Power", power_rows())
    write("Pet", [])
    return MAIN_GUNS + WING_GUNS
