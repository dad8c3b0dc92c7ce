"""What the guns of enemies and bosses fire, by kind. A ship's rows name kinds; the numbers live here once.

Damage is that of one bullet against a ship of 1000 hit points. A gun's id is its owner's id times 100 plus its
place among the owner's guns: gun 2 of gunship 107 is row 10702.

The closer its bullets follow each other, the less one of them hurts: what can hit within half a second should take half
of a sound ship's hit points at most. `tools/fly_levels` names who takes more.
"""

from dataclasses import dataclass, replace

from curves import ENEMY_DAMAGE_GROWTH

# A level of the enemy makes its guns a little quicker, its bullets a little faster and, where `more` says so, more.
RELOAD_LESS = 0.01
SPEED_MORE = 0.012
# Of beams and lightning, which touch again and again.
BEAM_GROWTH = 0.02
HIGHEST_LEVEL = 70  # level 50 on CRAZY


@dataclass(frozen=True)
class Kind:
    what: str
    damage: int
    reload: float
    amount: int = 0
    more: float = 0
    speed: float = 0
    top: float = 0
    accel: float = 0
    sprite: str = None
    bullet: str = "Bullet_1"
    spins: bool = False
    growth: float = ENEMY_DAMAGE_GROWTH
    reload_less: float = RELOAD_LESS


KINDS = {
    # Bodies that only ram.
    "ram": Kind("ramming", 215, 3, bullet=None, reload_less=0),
    # Bullets one after another.
    "aimed": Kind("aimed burst", 115, 2.8, 3, 0.06, 6.5, sprite="bullet_enemy_1"),
    "stream": Kind("stream", 80, 3, 5, 0.08, 7, sprite="bullet_enemy_4"),
    "homing": Kind("homing stream", 165, 3.8, 3, 0.05, 3.5, 6.5, 4, sprite="bullet_enemy_5"),
    "arcs": Kind("paired arcs", 130, 3.4, 2, 0.04, 5, sprite="bullet_enemy_1"),
    "mixed": Kind("curving homers", 95, 4.8, 3, 0.04, 4.5, 6.5, 2, sprite="bullet_enemy_5", bullet="Bullet_116"),
    # Bullets side by side.
    "fan": Kind("fan", 165, 3, 5, 0.06, 5, sprite="bullet_enemy_1"),
    "lines": Kind("fan, line after line", 165, 3.8, 15, 0.2, 4.8, sprite="bullet_enemy_2"),
    "ways": Kind("fan, all lines whole", 85, 3.8, 5, 0.04, 4.8, sprite="bullet_enemy_2"),
    "wave": Kind("swaying fan", 150, 4, 15, 0.2, 4.5, sprite="bullet_enemy_2", bullet="Bullet_112"),
    "square": Kind("square bullets", 165, 3, 4, 0.05, 5.5, sprite="bullet_enemy_7", bullet="Bullet_7"),
    # The row shares its damage out among its bullets.
    "row": Kind("homing row", 170, 4, 2, 0.03, 4, 7, 4, sprite="bullet_enemy_5"),
    # All around.
    "ring": Kind("ring", 165, 4, 14, 0.15, 4.2, sprite="bullet_enemy_3", spins=True),
    "spiral": Kind("spiral", 150, 4.5, 24, 0.3, 4, sprite="bullet_enemy_3", spins=True),
    # Bullets that burst.
    "shell": Kind("bursting shell", 100, 4.2, 1, 0.03, 5, sprite="bullet_enemy_6", spins=True),
    "burst": Kind("bursting spiral", 95, 4.5, 2, 0.03, 4.5, sprite="bullet_enemy_6", bullet="Bullet_8", spins=True),
    # Beams hurt 50 to 60 times a second for as long as the ship stays in them.
    "beam": Kind("beam", 6, 5, 1, bullet=None, growth=BEAM_GROWTH),
    "bolt": Kind("lightning", 7, 0.1, 1, bullet=None, growth=BEAM_GROWTH, reload_less=0),
    # Guns of a boss: slower to hurt, heavier to dodge.
    "heavy": Kind("heavy bullet", 230, 3.2, 1, 0.04, 5, sprite="bullet_enemy_8", bullet="Bullet_7"),
}


def kind(name, **changes):
    return replace(KINDS[name], **changes)


def gun_rows(owner_id, owner_name, kinds):
    for place, entry in enumerate(kinds):
        gun = KINDS[entry] if isinstance(entry, str) else entry
        flies = gun.bullet is not None
        yield {
            "ID": owner_id * 100 + place,
            "Name": f"{owner_name}: {gun.what}",
            "BulletAmount": gun.amount or None,
            "BulletIncreaseAmount": gun.more or None,
            "BulletSpeed": gun.speed if flies else None,
            "BulletIncreaseSpeed": SPEED_MORE if flies else None,
            "BulletMaxSpeed": max(gun.speed, gun.top) + SPEED_MORE * HIGHEST_LEVEL if flies else None,
            "BulletAccelSpeed": gun.accel or None,
            "AttackSpeed": gun.reload,
            "IncreaseAS": gun.reload_less or None,
            "Damage": gun.damage,
            "IncreaseDamage": round(gun.damage * gun.growth, 2) or None,
            "BulletPrefabName": gun.bullet,
            "BulletAssetName": gun.sprite,
            "IsRotateBullet": True if gun.spins else None,
            "EndEffectName": "EffectSpark" if flies else None,
        }
