"""Every enemy below the bosses: what it is, how long it lasts, what it pays, and what its guns fire, in gun order."""

from curves import ENEMY_HP_GROWTH, enemy_damage, enemy_toughness, seconds_of_fire
from guns import gun_rows, kind

SMALL, TOWER, MEDIUM, BOSS, METEORITE = range(5)

# id, name, world of its first appearance (pays more the later), seconds of fire at par, guns
SMALL_SHIPS = [
    (101, "Gnat", 1, 0.2, ["ram"]),
    (102, "Wasp", 1, 0.3, ["ram"]),
    (103, "Manta", 2, 0.4, ["ram"]),
    (104, "Whirler", 3, 0.45, ["ram"]),
    (105, "Razor", 4, 0.4, ["ram"]),
    (191, "Shard", 6, 0.35, ["ram"]),
    (192, "Lancet", 8, 0.45, ["ram"]),
    # Worlds' own gnats and wasps, as strong as those; each pays like its world.
    (193, "Scarab", 3, 0.3, ["ram"]),
    (194, "Trefoil", 4, 0.2, ["ram"]),
    (195, "Rivet", 5, 0.2, ["ram"]),
    (196, "Moth", 8, 0.2, ["ram"]),
    (197, "Sting", 9, 0.2, ["ram"]),
    (198, "Crescent", 9, 0.3, ["ram"]),
    (137, "Burr", 2, 0.9, [kind("aimed", damage=75)] * 2),
]

GUNSHIPS = [
    (107, "Halberd", 1, 2.4, ["fan", "stream", "stream"]),
    (108, "Sparrowhawk", 1, 2.2, [kind("aimed", damage=70, reload=1.6, amount=2)] * 2),
    (109, "Musket", 1, 2.0, [kind("aimed", damage=65, reload=3.4)]),
    (110, "Scorpion", 2, 2.6, [kind("arcs", damage=100, reload=4)] + [kind("row", damage=80, amount=1, more=0.02, reload=5)] * 2),
    (111, "Jackal", 2, 2.2, ["mixed"]),
    (112, "Serpent", 2, 2.8, ["stream", "stream", kind("wave", damage=105)]),
    (116, "Corona", 3, 3.0, [kind("stream", damage=45)] * 2 + [kind("ring", amount=12, more=0.1, speed=4.5, reload=5)]),
    (117, "Scythe", 3, 3.2, [kind("stream", amount=22, reload=4), kind("stream", amount=22, reload=4), "square"]),
    (120, "Pinwheel", 3, 3.0, [kind("stream", damage=70)] * 2 + ["burst"]),
    (121, "Gazer", 4, 2.8, ["beam"]),
    (122, "Quarterstaff", 4, 3.0, [kind("stream", bullet="Bullet_116", amount=3)] * 4),
    (123, "Basilisk", 5, 3.2, ["beam"]),
    # The shield of 125, 128 and 129 adds half as much again.
    (125, "Paladin", 4, 2.2, [kind("square", reload=2.6), kind("square", reload=2.6), kind("square", amount=6, reload=5)]),
    (128, "Templar", 5, 2.4, ["stream", "stream", "lines", "lines"]),
    (129, "Crusader", 5, 2.4, [kind("stream", damage=60)] * 2 + [kind("lines", damage=130), "ring"]),
    (135, "Typhoon", 6, 3.4, ["stream", "stream", "lines"] + [kind("homing", damage=115)] * 2),
    (136, "Pendulum", 6, 3.2, ["stream", "stream", "lines"]),
    (142, "Mole", 3, 2.4, [kind("aimed", damage=45, amount=12, more=0.1, speed=5, reload=3.2)]),
    (143, "Cutlass", 4, 2.8, [kind("ways", damage=72, amount=7, speed=5.4, reload=3.2)]),
    (146, "Hydra", 5, 2.6, ["homing", "fan", "fan"]),
    (150, "Vulture", 6, 3.0, [kind("homing", amount=4), kind("ways", amount=3)]),
    (151, "Marauder", 6, 3.0, [kind("lines", damage=130), kind("aimed", damage=55, amount=6), kind("aimed", damage=55, amount=6)]),
    (152, "Buccaneer", 7, 3.0, [kind("fan", amount=7), kind("stream", amount=7), kind("stream", amount=7)]),
    (156, "Cobra", 7, 3.2, [kind("homing", amount=6), "fan"]),
    (157, "Rattler", 7, 2.8, [kind("stream", damage=65, amount=9, reload=2.6)]),
    (158, "Kestrel", 8, 2.6, [kind("ways", damage=68, amount=3, more=0.02, speed=6.2, sprite="bullet_enemy_4", reload=3.4)]),
    (165, "Trident", 7, 3.0, [kind("ways", damage=52, amount=3, more=0, speed=6, sprite="bullet_enemy_4"), "homing"]),
    (166, "Mirage", 8, 2.6, ["spiral"] + [kind("fan", damage=120)] * 2),
    (167, "Revenant", 8, 3.2, [kind("wave", amount=20, reload=4), kind("spiral", amount=30)]),
    (169, "Bayonet", 9, 3.0, [kind("ways", damage=32, amount=1, more=0, speed=10, reload=2.6, sprite="bullet_enemy_4"), kind("homing", amount=2)]),
    (170, "Sabre", 9, 3.0, ["ring", kind("stream", amount=15, more=0, speed=6)]),
    (176, "Mortar", 9, 3.0, [kind("shell", amount=3)]),
    (177, "Grenadier", 9, 3.2, [kind("shell", damage=200, amount=3), "fan"]),
    (180, "Chimera", 9, 3.4, [kind("ways", amount=7), kind("spiral", amount=36, more=0.4), kind("homing", damage=90, amount=5)]),
    (181, "Inquisitor", 10, 3.4, ["aimed", "aimed", "ring", kind("ways", damage=65, amount=2, more=0, speed=7, sprite="bullet_enemy_4", reload=4.2)]),
    (182, "Executioner", 10, 3.4, [kind("heavy", amount=2), kind("homing", amount=5), kind("spiral", amount=40, more=0.4)]),
    (201, "Gemini", 10, 3.2, [kind("wave", damage=70, amount=17, bullet="Bullet_1", reload=3.6)] * 2),
    (202, "Warden", 10, 3.4, [kind("stream", damage=42, amount=14, reload=3.4)] * 2 + [kind("aimed", damage=65, amount=12, more=0.1, speed=5.2, reload=3.6)] * 2),
    (203, "Overseer", 10, 3.6, [kind("homing", damage=110), kind("homing", damage=110), kind("ring", amount=10, more=0.08), kind("ring", amount=10, more=0.08)]),
    (205, "Archon", 10, 3.6, [kind("aimed", amount=15, more=0, speed=6), kind("spiral", amount=36, more=0.4), kind("homing", amount=5)]),
    (206, "Seraph", 10, 3.6, [kind("spiral", amount=42, more=0.4), kind("wave", amount=30, more=0.2, speed=3.8), kind("homing", damage=130, amount=5)]),
    (207, "Dreadwing", 10, 3.8, [kind("ways", amount=5), kind("spiral", amount=24, more=0.2), kind("homing", damage=90, amount=8), "ring"]),
]

TOWERS = [
    (106, "Millwheel", 1, 3.0, [kind("ring", damage=50, amount=7, more=0.05)]),
    (118, "Picket", 1, 3.0, ["aimed"]),
    (124, "Culverin", 2, 3.2, [kind("fan", damage=100)]),
    (126, "Fountain", 3, 3.6, [kind("stream", damage=70, amount=12, speed=5, bullet="Bullet_2", reload=2.8)]),
    (133, "Organ", 4, 3.8, [kind("stream", damage=45, amount=4)]),
    (134, "Twinpipe", 5, 3.8, [kind("stream", damage=45, amount=7, more=0.04)]),
    (144, "Half-track", 5, 3.4, [kind("stream", damage=52)] + [kind("fan", damage=135)] * 2),
    (155, "Crawler", 6, 3.6, ["stream", "stream"]),
    (161, "Hailer", 7, 3.8, [kind("stream", damage=50, amount=12)]),
    (168, "Siege cart", 8, 3.8, [kind("lines", damage=110, amount=9, more=0.06)] + [kind("stream", damage=70)] * 2),
    (174, "Breacher", 8, 4.0, [kind("ways", damage=42, amount=5, speed=6), "homing"]),
    (175, "Howitzer", 9, 4.0, [kind("shell", amount=2)]),
    (178, "Citadel", 8, 4.8, ["stream", "stream", "fan", "fan"]),
    (185, "Ballista", 9, 4.2, [kind("homing", amount=2)]),
    (186, "Twin ballista", 9, 4.4, ["stream", "stream"]),
    (204, "Obelisk", 10, 4.4, [kind("ways", damage=65, amount=amount, more=0.02) for amount in (2, 3)]),
    (208, "Rampart", 10, 4.6, [kind("ways", amount=7), "homing"]),
    (209, "Keystone", 10, 5.0, [kind("ways", damage=120, amount=4), "homing", "beam"]),
]

METEORITES = [(162, "Pebble", 1, 0.7, ["ram"]), (163, "Boulder", 3, 1.3, ["ram"]), (164, "Iron rock", 6, 2.0, ["ram"])]

# Speed, top speed, acceleration. Path gunships patrol at their top speed; towers stand.
MOVES = {SMALL: (5, 7, 3), MEDIUM: (2, 3.2, 2), TOWER: (0, 0, 0), METEORITE: (3, 9, 3)}
OWN_MOVES = {137: (0, 0, 0), 142: (0.4, 1.2, 0.4), 144: (0.3, 1, 0.3), 155: (1.5, 2, 1), 168: (0.3, 1, 0.3),
             174: (0.3, 1.2, 0.3), 175: (0.2, 0.8, 0.2), 158: (2.5, 4, 3), 108: (2.5, 4, 3)}

# Gold: of a kind in world 1, and how much more each later world pays.
GOLD = {SMALL: (4, 6), MEDIUM: (40, 140), TOWER: (30, 110), METEORITE: (5, 13)}
# A chance in percent of an item; towers and gunships follow the game's own drop table instead.
DROPS = {SMALL: 5, METEORITE: 3}

# Hydra's halves come at level 1 wherever Hydra falls: their numbers are those of level 25 and don't grow.
HALF_LEVEL = 25


def size(type, seconds):
    if type in (SMALL, METEORITE):
        return "S"
    return "L" if seconds >= 4.5 else "M"


def enemy(type, id, name, world, seconds, guns):
    hp = seconds_of_fire(seconds)
    speed, top, accel = OWN_MOVES.get(id, MOVES[type])
    gold, later = GOLD[type]
    return {
        "ID": id, "Name": name, "HP": hp, "IncreaseHP": round(hp * ENEMY_HP_GROWTH), "AssetName": f"enemy_{id}",
        "Speed": speed, "MaxSpeed": top, "Acceleration": accel, "DeadDropRate": DROPS.get(type),
        "GoldEarn": gold + later * (world - 1), "Size": size(type, seconds),
        "IsShowHP": True if type in (MEDIUM, TOWER) else None, "EnemyType": type,
        "Weapons": ",".join(str(id * 100 + place) for place in range(len(guns))),
    }


def generate():
    rows, guns = [], []
    for type, ships in ((SMALL, SMALL_SHIPS), (MEDIUM, GUNSHIPS), (TOWER, TOWERS), (METEORITE, METEORITES)):
        for id, name, world, seconds, kinds in ships:
            rows.append(enemy(type, id, name, world, seconds, kinds))
            guns += gun_rows(id, name, kinds)

    half_gun = kind("aimed", damage=round(75 * enemy_damage(HALF_LEVEL)), growth=0)
    half = enemy(MEDIUM, 145, "Hydra's half", 3, 1.2, [half_gun])
    half.update(HP=round(seconds_of_fire(1.2) * enemy_toughness(HALF_LEVEL)), IncreaseHP=0)
    rows.append(half)
    guns += gun_rows(145, "Hydra's half", [half_gun])

    # The lightning gate: each of its two heads has the row's hit points, and it is an obstacle rather than a kill.
    gate = enemy(TOWER, 119, "Lightning gate", 2, 3.0, ["bolt", "bolt"])
    gate["IsShowHP"] = None
    rows.append(gate)
    guns += gun_rows(119, "Lightning gate", ["bolt", "bolt"])
    return sorted(rows, key=lambda row: row["ID"]), guns
