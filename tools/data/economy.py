"""Prices, rewards and requirements.

A gem is worth 75 gold everywhere. A player gets 50000 gold on his first day, and later 20000 a day from quests and gifts;
the rest comes from flights. The curves below keep a set of parts close to what the next level advises; `career` in
build/release/drive tells whether they do (docs/balance.md).
"""

from curves import LEVELS, PART_LEVELS, advised_part_level
from table import nice, write

GOLD, GEM, BOTH = range(3)

# --- Parts -----------------------------------------------------------------------------------------------------------


def upgrade_price(level):
    """Gold from this level to the next, for the first main ship."""
    return 100 if level == 1 else 2500 + 1300 * level + 25 * level * level


# The later a part comes, the dearer it is to raise. Wings and cores cost less than main ships.
MAIN_FACTORS = [1, 1.1, 1.35, 1.6, 1.9]
WING_FACTORS = [0.6, 0.65, 0.8, 1]
CORE_FACTORS = [0.6, 0.6, 0.8]


def upgrade_rows(factors, first_is_free=False):
    for level in range(1, PART_LEVELS + 1):
        row = {"Level": level}
        for place, factor in enumerate(factors):
            row[f"ID{place + 1}"] = nice(max(factor * upgrade_price(level), 100 * factor))
        if first_is_free and level == 1:
            row["ID1"] = 0  # the lesson's upgrade
        yield row


# Campaign stars that a gold upgrade past levels 10, 20, 30, 40, 50 and 60 asks for.
STARS_PAST_TEN = [10, 40, 75, 120, 180, 250]


def unlock(id, gold, stars, piece):
    """Parts 1 and 2 are the player's from the start. A piece costs a multiple of 750, so that its gem price is even."""
    row = {"ID": id, "GoldPrice": gold, "DiamondPrice": gold // 75, "Star": stars}
    row.update({f"Level_{place + 1}": need for place, need in enumerate(STARS_PAST_TEN)})
    row.update({"CurrencyType": BOTH, "PiecePrice": piece})
    return row


MAIN_UNLOCKS = [unlock(1, 0, 0, 1500), unlock(2, 0, 0, 1500), unlock(3, 60000, 25, 2250),
                unlock(4, 150000, 70, 3000), unlock(5, 300000, 130, 4500)]
WING_UNLOCKS = [unlock(1, 0, 0, 1500), unlock(2, 0, 0, 1500), unlock(3, 45000, 20, 2250), unlock(4, 150000, 75, 3000)]
CORE_UNLOCKS = [unlock(1, 0, 0, 1500), unlock(2, 0, 0, 1500), unlock(3, 75000, 35, 2250)]

# --- Levels ----------------------------------------------------------------------------------------------------------


def advised_rows():
    """Either ship being strong enough will do, so the wing ship alone has to be a little stronger."""
    for level in range(1, LEVELS + 1):
        main = advised_part_level(level)
        yield {"Level": level, "Main": main, "Sub": min(main + 2, 40) if level > 1 else 1}


def mission_rows():
    """Gold for the three missions of a level, paid once on each difficulty."""
    for level in range(1, LEVELS + 1):
        passed = 400 + 110 * (level - 1)
        row = {"ID": level}
        for name, share in (("PassLevel", 1), ("ClearEnemy", 0.75), ("Undamaged", 1.25)):
            for mode, factor in ((1, 1), (2, 1.5), (3, 2.2)):
                row[f"{name}_{mode}"] = nice(passed * share * factor)
        yield row


def double_gold_rows():
    """About two thirds of the gold that falls in the newest level, so the booster pays when most of it is picked up."""
    for passed in range(LEVELS + 1):
        yield {"ID": passed, "Price": nice(300 + 55 * passed)}


# --- Skills and cards ------------------------------------------------------------------------------------------------

# Shares of a skill's or card's whole price, level by level.
SKILL_STEPS = [0.05, 0.1, 0.2, 0.25, 0.4]
CARD_STEPS = [0.1, 0.3, 0.6]

# id, label, values at levels 1 to 5, whole price, stars, the part that carries it
SKILLS = [
    (1, "Falcon: comet volley, every n seconds", [6, 5.5, 5, 4.5, 4], 100000, 0, ("Main", 1)),
    (2, "Hornet: sting storm, every n seconds", [9, 8.25, 7.5, 6.75, 6], 110000, 4, ("Main", 2)),
    (3, "Prism: white light, every n seconds", [5, 4.5, 4, 3.5, 3], 160000, 25, ("Main", 3)),
    (13, "Oracle: twin prophecy, every n seconds", [18, 17, 16, 15, 14], 220000, 70, ("Main", 4)),
    (15, "Eclipse: corona, every n seconds", [9, 8, 7, 6, 5], 280000, 130, ("Main", 5)),
    (4, "Bumblebee: blast, % of the bomb's damage", [30, 38, 46, 54, 65], 90000, 6, ("Sub", 1)),
    (5, "Porcupine: quills, % of the shell's damage", [24, 30, 36, 42, 50], 90000, 8, ("Sub", 2)),
    (6, "Stormpetrel: chain, % of the damage kept by a jump", [50, 60, 70, 80, 90], 120000, 20, ("Sub", 3)),
    (14, "Twinfang: frenzy, bullets more", [1, 2, 3, 4, 5], 200000, 75, ("Sub", 4)),
    (16, "Phoenix: % of hit points a second", [1, 2, 3, 4, 5], 150000, 10, ("CorePower", 1)),
    (17, "Tempest: % chance of a clearing ring", [42, 49, 56, 63, 70], 120000, 12, ("CorePower", 2)),
    (18, "Bastion: % chance to block", [34, 42, 50, 58, 66], 150000, 35, ("CorePower", 3)),
]
SKILL_ORDER = [1, 2, 3, 13, 15, 4, 5, 6, 14, 16, 17, 18]  # that of the texts 821 to 832 and 841 to 852

# id, label, values at levels 1 to 3 (owned levels add up), unit shown, VIP rank, whole price, stars
CARDS = [
    (1, "Magnet radius, in tens of metres", [0.5, 0.7, 0.8], " m", 2, 60000, 5),
    (2, "Better part drops", [10, 20, 30], "%", 5, 60000, 15),
    (3, "More gold", [5, 10, 15], "%", 3, 150000, 10),
    (4, "Longer super mode", [1, 1.5, 2], " s", 4, 100000, 15),
    (5, "Main gun damage", [5, 8, 12], "%", 8, 300000, 40),
    (6, "Wing gun damage", [8, 12, 20], "%", 6, 200000, 25),
    (7, "Hit points", [5, 10, 15], "%", 7, 200000, 30),
]


def skill_tables():
    prices, infos = [], []
    for id, label, values, price, stars, (kind, part) in SKILLS:
        costs = [nice(price * step) for step in SKILL_STEPS]
        needs = [stars, stars + 10, stars + 25, stars + 45, stars + 70]
        if id == 1:
            costs[0] = 0  # the lesson's skill
        place = SKILL_ORDER.index(id)
        prices.append({"ID": id, **{f"Level_{n + 1}": cost for n, cost in enumerate(costs)}})
        infos.append({"ID": id, "Name": label, **{f"Level {n + 1}": value for n, value in enumerate(values)},
                      **{f"Required_{n + 1}": need for n, need in enumerate(needs)}, "CurrencyType": BOTH,
                      "TitleID": 821 + place, "DescriptionID": 841 + place, f"{kind}RequiredID": part})
    write("SkillPrice", prices)
    write("SkillInfo", infos)


def card_tables():
    prices, infos = [], []
    for id, label, values, unit, vip, price, stars in CARDS:
        prices.append({"ID": id, **{f"Level_{n + 1}": nice(price * step) for n, step in enumerate(CARD_STEPS)}})
        infos.append({"ID": id, "Name": label, **{f"Level {n + 1}": value for n, value in enumerate(values)},
                      "Required_1": stars, "Required_2": stars + 30, "Required_3": stars + 80, "CurrencyType": BOTH,
                      "TitleID": 860 + id, "DescriptionID": 870 + id, "AttributeString": unit, "VIP": vip})
    write("CardPrice", prices)
    write("CardInfo", infos)


def generate():
    write("ShopPriceMainShip", upgrade_rows(MAIN_FACTORS, first_is_free=True))
    write("ShopPriceMiniShip", upgrade_rows(WING_FACTORS))
    write("ShopPriceCorePower", upgrade_rows(CORE_FACTORS))
    write("UnlockMainShipPrice", MAIN_UNLOCKS)
    write("UnlockSubShipPrice", WING_UNLOCKS)
    write("UnlockCorePowerPrice", CORE_UNLOCKS)
    write("RequireDevicePower", advised_rows())
    write("MissionReward", mission_rows())
    write("GoldBoosterPrice", double_gold_rows())
    write("Achievement", [{"ID": id, "TextID": 880 + id} for id in range(1, 10)])
    skill_tables()
    card_tables()
