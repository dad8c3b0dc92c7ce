"""The bosses and mini bosses. A fight's length follows from `seconds`; the game gives each gun a share of the row's
hit points, and `shares` is what those shares add up to, so the row's own figure is the fight divided by it."""

from dataclasses import replace

from curves import ENEMY_HP_GROWTH, seconds_of_fire
from enemies import BOSS
from guns import KINDS, gun_rows, kind

# A boss moves, opens and transforms: the player hits it four fifths of the time.
TIME_ON_TARGET = 0.8

# Nobody gets out of a boss's way for a minute without a hit, and a slow hand least of all: their guns grow less than others.
DAMAGE_GROWTH = 0.11

# Units a second. The large ones are heavy.
SPEED, MINI_SPEED = 1.2, 2

# In place of a gun: it only has hit points.
SHIELD = None
SHIELD_ID = 31

# id, name, seconds, shares, own bar, gold, guns in the order of the boss's gun list
BOSSES = [
    # Guns: small centre, small sides, big centre, big sides.
    (301, "Goliath", 51, 1.0, True, 1800,
     [kind("ring", amount=38, reload=2.4, speed=4.8)] + [kind("aimed", amount=4)] * 2 + [kind("heavy", damage=200, amount=10, speed=6.5)] + [kind("stream", damage=20, amount=14, speed=10.5)] * 2),
    # Three area guns, three mini guns, two big side guns, the big centre gun, three shields.
    (302, "Fortress", 44, 1.72, False, 2600, [kind("ring", amount=10)] * 3 + [kind("stream", amount=5)] * 3 + [kind("stream", amount=11)] * 2
     + [kind("spiral", amount=36)]
     + [SHIELD] * 3),
    # Centre gun, left and right gun, left and right missile launcher, left and right eye.
    # The left and the right gun hit the same place at once, so each bullet is weak.
    (303, "Argus", 50, 1.7, False, 3000, [kind("lines", amount=18, speed=6.2)] + [kind("fan", damage=90, amount=15, speed=6.6, reload=3)] * 2 + [kind("homing", amount=14, reload=7, top=8.4)] * 2 + ["beam"] * 2),
    # Left and right 1, 2, left and right 3, 4, left and right 5. His first shots come at once, so they are mild.
    (304, "Kraken", 47, 1.55, False, 3400,
     [kind("stream", damage=66)] * 2 + [kind("lines", damage=135)] + [kind("beam", reload=9.3)] * 2 + [kind("spiral", damage=125)]
     + [kind("homing", amount=6, reload=9.3, top=7, damage=145)] * 2),
    # Small and big mini guns right and left, centre gun 1, three left and three right side guns, centre gun 2, its beam.
    # What the side guns and centre gun 1 fire arrives at once, so each of it is weak.
    (305, "Colossus", 50, 2.5, False, 3800,
     [kind("stream", damage=50, amount=10, reload=2.4)] * 4 + [kind("heavy", damage=110, amount=3, reload=4)] + [kind("homing", damage=50, amount=2, more=0.01, reload=3.8)] * 6 + [kind("spiral", amount=28, reload=3), kind("beam", reload=6)]),
    # 1, 6, 2 left and right, 3 left and right (twin beams), 4 left and right, 5 left and right.
    # The last of the 4s fires faster: much below a reload of 3, its curtain has no gap and nobody gets past.
    (306, "Behemoth", 34, 2.55, False, 4600,
     [kind("ring", damage=145), kind("spiral", amount=30, reload=2.8)] + [kind("stream", damage=70)] * 2 + [kind("beam", reload=5.4)] * 2 + [kind("lines", amount=5, more=0, reload=3.4)] * 2
     + [kind("homing", damage=105, amount=2, more=0.02, reload=5)] * 2),
    # Groups 1, 2, 3 and 4, two guns each. What is left of it fights on as enemy 154.
    (307, "Leviathan", 34, 0.8, False, 1500,
     [kind("stream", amount=7, reload=2.7)] * 2 + ["homing"] * 2 + [kind("stream", amount=7, reload=2.7)] * 2 + ["lines"] * 2),
    # The triple beam, then six guns each of groups 2, 3 and 4. Those of group 2 wake one by one, the next always angrier.
    (308, "Titan", 42, 1.7, False, 6000, [kind("beam", reload=6.5)] + [kind("lines", amount=amount, more=0.06, reload=reload) for amount, reload in ((6, 2.8), (6, 2.6), (9, 2.4), (9, 2.1), (9, 1.9), (12, 1.9))] + [kind("homing", amount=1, more=0.01, reload=5.5)] * 6
     + [kind("stream", amount=3, more=0.02, reload=4.2)] * 6),
    # The beam, four guns of group 2, turrets 3_1 and 3_2, four guns of group 4.
    (309, "Apocalypse", 49, 1.58, False, 6000,
     [kind("beam", reload=8)] + [kind("homing", amount=1, more=0.03)] * 4 + [kind("stream", amount=7), "shell"] + ["lines"] * 4),
    # 1_1, 1_2, 2_1, 2_2, 3_1 to 3_6, 4_1 to 4_4; only 1_1, 2_1, 3_1, 3_4 and the 4s can be hit.
    (310, "Juggernaut", 46, 1.35, False, 1200,
     # Each group is known by its shots: heavy ones, spinning ones, needles, pink ones, missiles.
     [kind("lines", reload=2.5, sprite="bullet_enemy_8"), kind("shell", amount=2, more=0, reload=2.5),
      kind("fan", amount=7, speed=4.6, sprite="bullet_enemy_3", spins=True), kind("ring", reload=3.4)]
     + [kind("stream", amount=7), kind("fan", sprite="bullet_enemy_4"), kind("lines", amount=9, sprite="bullet_enemy_4")] * 2
     + [kind("aimed", sprite="bullet_enemy_2")] * 2 + [kind("homing", amount=2, reload=2.8)] * 2),
    # 1_1, 1_2, 2, 2, 3, 3, 4, 4.
    (311, "Medusa", 50, 1.45, False, 4200, ["lines", "spiral", "fan", "fan", "homing", "homing", "stream", "stream"]),
    # 1, 2_1, 2_2, 3, 4_1, 4_2.
    (312, "Vanguard", 42, 1.2, False, 2200, [kind("lines", amount=18)] + [kind("stream", amount=8)] * 2 + [kind("homing", amount=4)] + [kind("stream", amount=9, reload=2.2)] * 2),
]

MINI_BOSSES = [
    # The first two end early levels, so they are short.
    # 1_1, 1_2, 2_1, 2_2, 3_1, 3_2.
    (321, "Javelin", 24, 1.2, False, 700,
     [kind("fan", damage=100, amount=3)] * 2 + [kind("stream", damage=60, amount=4, reload=4.6)] * 2 + [kind("homing", damage=100, amount=1, reload=5)] * 2),
    # 1, 2_1 to 2_4, 3.
    (322, "Caravel", 24, 1.0, False, 900,
     [kind("lines", reload=3)] + [kind("shell", amount=2, reload=3)] * 4 + [kind("stream", amount=14)]),
    # The path minis have hit points of their own; guns in firing order. Manticore rests after its last one.
    (323, "Manticore", 45, 1.0, True, 800, [kind("fan", amount=15, speed=6, reload=2.2), kind("ring", amount=24, speed=5, reload=3.2), kind("lines", amount=15, speed=5.8, reload=4.8)]),
    (324, "Hussar", 45, 1.0, True, 900, ["stream", "stream", "fan", "fan", "spiral"]),
    (325, "Corsair", 45, 1.0, True, 1100, ["lines", "ring", "homing", "homing"]),
    (326, "Lancer", 32, 1.0, True, 1300, ["stream", "stream", "fan", "fan", "homing", "homing"]),
    # 2, 4 and 4: the last four slide out at 70 % of its hit points.
    (327, "Ironclad", 45, 1.0, True, 1500, [kind("lines", amount=6, more=0.1, reload=4.5)] * 2 + [kind("stream", amount=4, more=0.04, reload=3.6)] * 4 + [kind("stream", amount=2, more=0.02, reload=3.6)] * 4),
    (328, "Nemesis", 48, 1.0, True, 1700, [kind("lines", amount=21), kind("spiral", amount=32), kind("homing", amount=5)]),
    (329, "Harbinger", 50, 1.0, True, 1900, ["stream", "stream"] + [kind("fan", amount=10, speed=5.6)] * 2 + [kind("shell", amount=4), kind("spiral", amount=40, speed=4.6)]),
    (330, "Monolith", 52, 1.0, True, 2100, ["spiral", "stream", "fan", "fan", "stream", "ring"] + ["aimed"] * 4),
    (331, "Sovereign", 50, 1.0, True, 2300, [kind("ring", reload=4.6), "stream", "stream", kind("lines", reload=4.4)]),
]

# The path minis fire one step at a time, each as long as one of its guns reloads.
FIRST_PATH_MINI, PATH_MINI_PACE = 323, 0.5

# What Leviathan leaves behind. It is as strong as the rest of him was.
HEART = (154, "Leviathan's heart", 28, 1.0, True, 2600, ["stream", "stream", "homing", "lines"])


def picture(id):
    if id == HEART[0]:
        return "boss_7_gun"
    return f"boss_{id - 300}" if id < 320 else f"mini_{id - 320}"


def boss(id, name, seconds, shares, own_bar, gold, guns):
    hp = round(seconds_of_fire(seconds * TIME_ON_TARGET) / shares, -2)
    speed, top = (SPEED, SPEED) if id < 320 else (MINI_SPEED, MINI_SPEED + 0.5)
    return {
        "ID": id, "Name": name, "HP": int(hp), "IncreaseHP": round(hp * ENEMY_HP_GROWTH),
        "AssetName": picture(id), "Speed": speed, "MaxSpeed": top,
        "Acceleration": 2, "DeadDropRate": 100, "GoldEarn": gold, "Size": "L", "IsShowHP": own_bar or None,
        "EnemyType": BOSS, "Weapons": ",".join(str(SHIELD_ID if gun is SHIELD else id * 100 + place) for place, gun in enumerate(guns)),
    }


def generate():
    rows, guns = [], []
    for *head, own_bar, gold, kinds in BOSSES + MINI_BOSSES + [HEART]:
        rows.append(boss(*head, own_bar, gold, kinds))
        kinds = [KINDS[gun] if isinstance(gun, str) else gun for gun in kinds if gun is not SHIELD]
        if head[0] >= FIRST_PATH_MINI:
            kinds = [replace(gun, reload=round(gun.reload * PATH_MINI_PACE, 2)) for gun in kinds]
        guns += gun_rows(head[0], head[1], [replace(gun, growth=min(gun.growth, DAMAGE_GROWTH)) for gun in kinds])

    # Shields and barriers: hit points come from their owner, and they never fire.
    guns.append({"ID": SHIELD_ID, "Name": "Shield", "AttackSpeed": 10})
    return rows, guns
