"""The few curves that everything else follows. Change one here, run generate.py, read the diff.

A level has a number from 1 to 50. Its enemies carry that number as their own level; HARD adds 12, CRAZY adds 20.
A part (main ship, wing ship, power core) has a level from 1 to 60, 40 before its first rank-up.
"""

LEVELS = 50
PART_LEVELS = 60
PART_CAP = 40  # before the first rank-up

# Levels that a difficulty adds to every enemy.
HARDER = {"normal": 0, "hard": 12, "crazy": 20}

# What an enemy gains per level, as a share of its value at level 1.
ENEMY_HP_GROWTH = 0.18
ENEMY_DAMAGE_GROWTH = 0.17

# Damage per second that a ship of power 1 brings to a target: main gun and both wing ships, misses taken off.
PAR_DPS = 550
# Hit points of a power core at level 1; an ordinary bullet at level 1 takes a sixth.
PAR_HP = 1000


def part_power(level):
    """Strength of a part against its strength at level 1: +21 % for the first upgrade, +4 % for the last."""
    steps = level - 1
    return 1 + 0.2 * steps + 0.0075 * steps * steps


def core_hp(level):
    """Slow at first, so that a core that was never upgraded and is picked up in flight doesn't die of one hit.
    From power 4 on, which HARD and CRAZY ask for, armour keeps up with fire."""
    power = part_power(level)
    return PAR_HP * (1 + 0.55 * (min(power, 4) - 1) + 1.2 * max(power - 4, 0))


def enemy_toughness(level):
    return 1 + ENEMY_HP_GROWTH * (level - 1)


def enemy_damage(level):
    return 1 + ENEMY_DAMAGE_GROWTH * (level - 1)


def part_level_of(power, cap=PART_CAP):
    return min(range(1, cap + 1), key=lambda part: abs(part_power(part) - power))


def matching_part_level(level, cap=PART_CAP):
    """The part level that is as strong as a campaign level's enemies: levels are written and flown with it."""
    return part_level_of(enemy_toughness(level), cap)


def advised_part_level(level):
    """What the game advises on NORMAL: a little less than an everyday player has when he gets there."""
    return part_level_of(0.85 * enemy_toughness(level))


def seconds_of_fire(seconds):
    """Hit points, at enemy level 1, that last so many seconds under a par ship's fire."""
    return int(round(seconds * PAR_DPS / 10) * 10)
