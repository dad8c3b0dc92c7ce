"""The other side: blunt shells around hot glass, drawn with the nose down, as they come at the player.

Every member is a row: a shell, wings, guns and extras out of one stock, in the colours of the world where it first
appears. A later member of a family has more of the same.
"""
import skeletons
from cut import *
from palette import *

# Shell, second tone, accent, light: one scheme a world.
# None may sink into that world's ground.
SCHEMES = [
    ("#a28cc8", "#4c3c7c", "#f0323e", "#ffb03a"),
    ("#e2a658", "#7c4c30", "#d8342a", "#ffe04a"),
    ("#c8ccc8", "#565c66", "#e8323e", "#ffc03a"),
    ("#dc8292", "#6e344c", "#ffb42a", "#ffe8a0"),
    ("#92a8c2", "#3c4e6e", "#ff6a1e", "#ffd24a"),
    ("#bc94da", "#5c3c86", "#ff7a2a", "#ffd27a"),
    ("#d8b468", "#70522e", "#d8303a", "#ffe08a"),
    ("#ead6c4", "#7c4e5e", "#ff6a1e", "#ffd27a"),
    ("#90a8d2", "#3e5080", "#f0501e", "#ffc84a"),
    ("#bcb8d6", "#5c5480", "#ffb42a", "#fff08a"),
]

SHELLS = {
    "beetle": lambda: soften(sym((0, -66), (24, -60), (42, -32), (46, 14), (32, 58), (0, 70)), 4),
    "dagger": lambda: soften(sym((0, -96), (9, -72), (24, -16), (24, 34), (12, 74), (0, 78)), 2),
    "block": lambda: soften(sym((0, -60), (26, -60), (42, -42), (42, 38), (28, 64), (0, 64)), 3),
    "hammer": lambda: soften(sym((0, -80), (34, -78), (44, -60), (40, -44), (22, -26), (28, 30), (16, 68), (0, 72)), 3),
    "round": lambda: circle(0, 0, 54),
    "skull": lambda: soften(sym((0, -72), (16, -74), (24, -48), (48, -20), (46, 26), (20, 56), (0, 60)), 4),
}

# Right-hand wings; the accent lies along their leading edge.
WINGS = {
    "stub": lambda: poly((26, -24), (66, -14), (84, 10), (80, 34), (30, 38)),
    "swept": lambda: poly((20, -26), (70, 8), (108, 56), (106, 80), (70, 58), (24, 52)),
    "forward": lambda: poly((22, 6), (72, -14), (96, -72), (112, -14), (98, 30), (66, 54), (24, 56)),
    "claw": lambda: curve("M20 10 C62 18 92 -14 82 -90 C126 -38 126 46 62 72 C46 76 30 66 20 56 Z"),
    "bat": lambda: poly((18, -30), (58, -50), (114, -34), (98, -6), (110, 26), (76, 22), (70, 56), (22, 44)),
    "broad": lambda: poly((22, -36), (96, -44), (112, -26), (104, 20), (60, 34), (24, 40)),
    "sail": lambda: curve("M20 -40 C66 -56 104 -30 112 30 C90 10 74 14 66 60 C50 36 34 40 20 46 Z"),
    "spear": lambda: poly((22, -8), (84, -6), (90, -86), (102, -80), (110, 20), (92, 60), (82, 24), (24, 34)),
}


def wing(h, name, scale, color, body):
    """Below the body it goes on: there it turns."""
    shape = grow(WINGS[name](), scale, (20, 0))
    root = unary_union([move(shape, -x, 0) for x in (5, 10, 15)]).intersection(body.buffer(-1.5))
    for side in root, mirror(root):
        h.pic.fill(h.at(side), dark(color or h.body, 0.35))
    lead = shape.difference(move(shape, -5, 13))
    l, t, r, b = shape.bounds
    h.pair(
        shape,
        color,
        3.6,
        grooves=[[(l + (r - l) * 0.5, t), (l + (r - l) * 0.44, b)], [(l, t + (b - t) * 0.6), (r, t + (b - t) * 0.5)]],
        stripe=lead,
    )


def eye(h, x, y, r, sides=(1,)):
    """Hot glass in a dark socket: the enemy's face."""
    for side in sides:
        h.pic.fill(circle(x * side, y * h.way, r * 1.42), dark(h.second, 0.75))
        h.pic.fill(
            ring(x * side, y * h.way, r * 1.36, r * 1.04), slanted(light(h.second, 0.5), h.second, dark(h.second, 0.5))
        )
        glass(h, x * side, y * h.way, r)


def glass(h, x, y, r):
    h.pic.fill(circle(x, y, r), glowing(x, y, r, "#ffffff", light(h.lamp, 0.25), h.accent, dark(h.accent, 0.55)))
    h.pic.fill(ellipse(x - r * 0.3, y - r * 0.42, r * 0.34, r * 0.2), "#ffffff", 0.8)
    h.pic.glow(x, y, r * 2.1, h.accent, 0.4)


def lids(h, x, y, r):
    """Shutters over an eye, from nearly open to closed: the pictures of a blink."""
    for number, gap in enumerate((0.66, 0.3, 0.04), 1):
        h.piece("lid%d" % number, passing=True)
        for way in (-1, 1):
            half = circle(x, y * h.way, r * 1.05).intersection(rect(x, y * h.way + way * r * (gap + 1), 3 * r, 2 * r))
            h.pic.plate(half, h.second, 2.4, 1.2)


def horns(h, far=26):
    h.pair(
        poly((8, -50), (far, -104), (far + 8, -54), (22, -34)),
        h.second,
        stripe=poly((8, -60), (far, -110), (far + 20, -84), (10, -84)),
    )


def tail(h):
    h.pair(poly((8, 42), (36, 62), (46, 98), (20, 84), (8, 72)), h.second)


def blades(h):
    h.pair(
        poly((60, -30), (92, -66), (88, -12), (78, 20)),
        h.second,
        stripe=poly((60, -34), (92, -70), (94, -46), (66, -16)),
    )


def pods(h):
    h.pair(
        soften(poly((62, -44), (82, -44), (90, -16), (88, 30), (76, 50), (60, 50), (54, 24), (54, -20)), 3),
        h.second,
        stripe=rect(72, -28, 50, 9),
        grooves=[[(50, 14), (96, 14)]],
    )


def ridge(h):
    """A row of plates down the back."""
    for i, (y, w) in enumerate(((46, 15), (32, 18), (18, 20))):
        h.plate(soften(sym((0, y - 10), (w * 0.7, y - 6), (w, y + 5), (0, y + 12)), 1.5), h.second, 2.4, outline=1.6)


EXTRAS = {"horns": horns, "tail": tail, "blades": blades, "pods": pods, "ridge": ridge}
UNDER = ("horns", "tail", "blades")


# Where a face has its eyes: x, y and size, for x > 0 on both sides. "slit" is a canopy.
FACES = {
    "one": [(0, -16, 14)],
    "two": [(17, -28, 8.5)],
    "three": [(0, -8, 11), (19, -32, 6.5)],
    "big": [(0, -6, 26)],
}
SLIT = soften(sym((0, -44), (14, -34), (20, -18), (8, -8), (0, -10)), 2)


def flares(h, *eyes):
    """The light that leaves its face when it fires: to be added to what is there."""
    h.piece("flare", soft=True)
    eyes = [(x * side, y, r) for x, y, r in eyes for side in ((-1, 1) if x else (1,))]
    for x, y, r in eyes:
        h.pic.glow(x, y * h.way, 22 + r * 2, h.accent, 0.9 / len(eyes) ** 0.5, light(h.lamp, 0.4))
        h.pic.glow(x, y * h.way, r * 1.5, "#ffffff", 1)


def burn(h, x, y, size):
    """The light of its engines, in the same way."""
    h.piece("burn", soft=True)
    for side in (-1, 1):
        h.pic.glow(x * side, y * h.way, size, h.lamp, 0.9, "#ffffff")


def barrels(h, guns):
    """The one in the middle and those on each side kick by themselves."""
    for piece, sides in ("nose", (1,)), ("gun", (-1, 1)):
        h.piece(piece, sides=len(sides) > 1)
        for x, y, length, width in guns:
            if bool(x) == (len(sides) > 1):
                h.gun(x, y, length, width, sides=sides)


def gunship(h, shell, wings, guns=(), extras="", face="one", core=1.0):
    """In pieces, which assets/skeletons/gunship.json joins: `gunship` in skeletons.py tells how they move."""
    extras = extras.split()
    h.piece("under", sides=True)
    for name in extras:
        if name in UNDER:
            EXTRAS[name](h)
    h.piece("back").engine(16, 54, 19)
    body = grow(SHELLS[shell](), core, (0, 0))
    h.piece("wing", sides=True)
    for i, name in enumerate(wings.split()):
        wing(h, name, 1.0 if not i else 0.74, None if not i else h.second, body)
    barrels(h, guns)
    h.piece("pod", sides=True)
    if "pods" in extras:
        pods(h)
    h.piece("")
    l, t, r, b = body.bounds
    h.spine(
        body,
        depth=4,
        grooves=[
            [(l, b * 0.3), (0, b * 0.42), (r, b * 0.3)],
            [(l, b * 0.62), (0, b * 0.74), (r, b * 0.62)],
            [(l, t * 0.45), (0, t * 0.3), (r, t * 0.45)],
        ],
        stripe=both(poly((r * 0.42, t), (r * 0.72, t), (r * 0.6, t * 0.1), (r * 0.42, t * 0.1))),
    )
    if "ridge" in extras:
        ridge(h)
    for x, y, r in FACES.get(face, ()):
        eye(h, x, y, r, (-1, 1) if x else (1,))
    if face == "slit":
        h.canopy(SLIT, light(h.accent, 0.12))
    h.lamps((28, 34), r=2.6)
    if "lids" in extras:
        lids(h, *FACES[face][0])
    flares(h, *FACES.get(face, [(0, -26, 12)]))
    burn(h, 16, 74, 26)


S, M, N = (30, -92, 60, 11), (62, -74, 64, 11), (0, -112, 64, 15)  # near guns, wing guns, one in the middle
GUNSHIPS = {
    # world 1 and 2: the path gunships' first family
    107: (1, "block", "stub", [N, (62, -58, 50, 10)], "", "two"),
    108: (1, "dagger", "swept", [(44, -56, 58, 9)], "", "slit"),
    109: (1, "beetle", "stub", [(0, -116, 70, 18)], "tail", "one"),
    110: (2, "beetle", "claw", [(0, -96, 52, 13)], "tail", "two"),
    111: (2, "skull", "bat", [N], "", "one"),
    112: (2, "dagger", "sail", [M], "tail ridge", "slit"),
    116: (3, "round", "broad", [M], "horns", "big"),
    117: (3, "hammer", "claw", [N], "tail", "one"),
    120: (3, "round", "stub", [M], "blades tail", "three"),
    121: (4, "round", "", [], "horns tail lids", "big"),
    122: (4, "block", "broad stub", [S, (88, -80, 56, 11)], "", "slit"),
    123: (5, "skull", "sail", [], "horns tail lids", "big"),
    125: (4, "block", "forward", [N], "pods", "one"),
    128: (5, "block", "forward", [S, M], "pods", "two"),
    129: (5, "block", "forward stub", [S, M], "pods horns", "three"),
    135: (6, "round", "sail stub", [S, M], "blades", "three"),
    136: (6, "hammer", "broad", [M, N], "tail", "two"),
    142: (3, "beetle", "stub", [(0, -100, 56, 22)], "ridge", "two"),
    143: (4, "dagger", "claw", [N], "tail", "slit"),
    145: (5, "beetle", "stub", [(0, -98, 50, 13)], "", "one"),
    146: (5, "beetle", "forward", [M, N], "ridge pods", "three"),
    150: (6, "skull", "bat", [S], "tail blades", "two"),
    151: (6, "hammer", "spear", [S], "", "one"),
    152: (7, "block", "sail", [S, M], "tail", "slit"),
    156: (7, "dagger", "sail", [M], "horns ridge", "slit"),
    157: (7, "dagger", "bat", [N], "tail ridge", "two"),
    158: (8, "dagger", "swept stub", [M], "tail blades", "slit"),
    165: (7, "dagger", "spear", [N], "horns", "one"),
    166: (8, "round", "bat", [S], "tail", "three"),
    167: (8, "skull", "claw", [S], "horns tail", "two"),
    169: (9, "hammer", "spear", [N], "tail ridge", "two"),
    170: (9, "dagger", "claw stub", [M], "horns", "slit"),
    176: (9, "beetle", "stub", [(0, -112, 60, 28)], "pods ridge", "two"),
    177: (9, "beetle", "broad", [(0, -112, 60, 28), M], "pods ridge", "two"),
    180: (9, "skull", "sail bat", [S, M], "horns tail", "three"),
    181: (10, "hammer", "forward stub", [S, M], "tail pods", "three"),
    182: (10, "skull", "claw stub", [S, M], "horns", "two"),
    201: (10, "round", "spear", [S], "blades", "two"),
    202: (10, "block", "claw stub", [S, M], "pods ridge", "one"),
    203: (10, "round", "sail stub", [S, M], "horns pods", "big"),
    205: (10, "dagger", "sail stub", [N, M], "horns blades", "slit"),
    206: (10, "dagger", "swept bat", [S, M], "horns tail", "one"),
    207: (10, "skull", "bat claw", [S, M], "horns tail blades", "three"),
}


GHOSTS = 166, 167


def scheme(world):
    return SCHEMES[world - 1]


def gunships():
    skins = {}
    for number, (world, shell, wings, guns, extras, face) in GUNSHIPS.items():
        # Where one that is half transparent has two pieces upon each other, both show.
        ship = Cut(250, *scheme(world), down=True, reach=6 if number in GHOSTS else 9)
        gunship(ship, shell, wings, guns, extras, face)
        name = "enemy_%d" % number
        skins[name] = ship.save("enemies/" + name, 0.62 if number == 145 else 0.84)
    return skins


# --- Formation fighters: one bold shape each, read at a glance.


def gnat(h):
    h.pair(
        poly((8, -8), (30, -34), (42, -30), (38, 10), (20, 26), (8, 22)),
        stripe=poly((8, -10), (30, -38), (46, -34), (46, -20), (14, 8)),
    )
    h.spine(soften(sym((0, -26), (11, -14), (13, 14), (6, 30), (0, 32)), 2), h.second)
    eye(h, 0, -4, 7)


def wasp(h):
    h.pair(poly((6, 2), (44, 20), (40, 34), (10, 26)), stripe=poly((6, 0), (46, 18), (46, 26), (8, 12)))
    h.pair(poly((6, -12), (36, -22), (42, -8), (10, 4)), h.second)
    h.spine(soften(sym((0, -42), (6, -22), (11, 4), (7, 30), (0, 38)), 2))
    eye(h, 0, -6, 6)


def manta(h):
    h.pair(
        curve("M4 -26 C24 -30 40 -16 48 18 C34 10 22 18 4 30 Z"),
        stripe=curve("M4 -30 C26 -34 44 -18 50 20 C40 -4 24 -18 4 -18 Z"),
    )
    h.spine(soften(sym((0, -30), (12, -20), (10, 18), (3, 44), (0, 44)), 2), h.second)
    eye(h, 6, -12, 4.5, (-1, 1))


def shard(h):
    h.pair(poly((4, -14), (24, -44), (22, 4), (40, 30), (8, 30)), stripe=poly((4, -18), (24, -48), (26, -28), (8, 4)))
    h.spine(sym((0, -30), (9, 4), (0, 42)), h.second)
    eye(h, 0, 2, 6)


def lancet(h):
    h.pair(
        poly((5, -4), (36, 14), (46, 44), (20, 34), (6, 26)), stripe=poly((5, -8), (38, 12), (48, 44), (34, 26), (6, 8))
    )
    h.pair(poly((12, -26), (20, -46), (24, -6), (14, 8)), h.second)
    h.spine(soften(sym((0, -46), (8, -12), (9, 20), (0, 38)), 1))
    eye(h, 0, 0, 6.5)


def scarab(h):
    h.pair(poly((5, -26), (15, -48), (25, -40), (18, -34), (16, -18)), h.second)
    h.pair(
        curve("M2 -22 C26 -24 42 -4 38 16 C34 32 18 42 3 42 Z"),
        grooves=[[(12, -22), (20, 10), (12, 42)]],
        stripe=poly((12, -32), (50, -32), (50, -2), (26, -8)),
    )
    h.spine(soften(sym((0, -36), (13, -30), (16, -18), (0, -12)), 2), h.second)
    eye(h, 0, -24, 6)


def trefoil(h):
    leaf = curve("M0 6 C-20 -8 -17 -36 0 -48 C17 -36 20 -8 0 6 Z")
    for angle in (115, -115, 0):
        h.plate(turn(leaf, angle), stripe=turn(rect(0, -40, 50, 16), angle))
    h.plate(circle(0, 0, 14), h.second)
    eye(h, 0, 0, 7)


def rivet(h):
    h.pair(rect(29, 2, 20, 62, 3), h.second, grooves=[[(10, -12), (50, -12)], [(10, 16), (50, 16)]], stripe=rect(34, -26, 40, 12))
    h.spine(soften(sym((0, -40), (15, -32), (21, -10), (21, 20), (12, 36), (0, 36)), 2), grooves=[[(-30, 14), (30, 14)]])
    eye(h, 0, -8, 8)


def moth(h):
    h.pair(curve("M4 4 C20 2 36 14 30 34 C24 46 10 36 4 22 Z"), h.second)
    h.pair(
        curve("M4 -12 C14 -40 38 -46 50 -34 C52 -12 34 10 4 10 Z"),
        grooves=[[(4, -4), (44, -30)]],
        stripe=curve("M36 -50 C30 -30 38 -14 52 -10 L60 -50 Z"),
    )
    h.spine(soften(sym((0, -32), (8, -22), (9, 8), (4, 34), (0, 36)), 2), h.second)
    eye(h, 0, -14, 6)


def sting(h):
    h.pair(poly((4, 2), (26, 30), (30, 48), (18, 42), (5, 30)), stripe=poly((18, 20), (40, 20), (40, 50), (24, 50)))
    h.pair(poly((6, -16), (20, -6), (22, 6), (7, 8)), h.second)
    h.spine(soften(sym((0, -52), (6, -26), (11, -2), (8, 26), (0, 40)), 1))
    eye(h, 0, -4, 6)


def crescent(h):
    h.pair(
        curve("M2 2 C20 0 30 -16 30 -46 C50 -26 52 12 26 32 C18 38 8 38 2 36 Z"),
        grooves=[[(4, 20), (28, 12), (42, -14)]],
        stripe=poly((20, -50), (54, -50), (54, -16), (20, -22)),
    )
    h.spine(soften(sym((0, -18), (12, -8), (14, 14), (6, 42), (0, 42)), 2), h.second)
    eye(h, 0, 4, 7.5)


def burr(h):
    h.plate(soften(regular(0, 0, 8, 46, 22.5), 3), h.second, 4)
    for i in range(8):
        h.plate(turn(poly((-8, -38), (0, -58), (8, -38)), i * 45), h.accent, 2)
    h.plate(soften(regular(0, 0, 8, 33, 22.5), 2), None, 4)
    h.plate(circle(0, 0, 18), h.second, 3)


FIGHTERS = {
    101: (1, gnat), 102: (1, wasp), 103: (2, manta), 191: (6, shard), 192: (7, lancet),
    193: (3, scarab), 194: (4, trefoil), 195: (5, rivet), 196: (8, moth), 197: (9, sting), 198: (9, crescent),
}


def saw(p, r, teeth, color, rim):
    blade = unary_union(
        [circle(0, 0, r * 0.74)]
        + [
            turn(poly((-r * 0.2, -r * 0.66), (r * 0.1, -r), (r * 0.24, -r * 0.62)), i * 360 / teeth)
            for i in range(teeth)
        ]
    )
    p.plate(blade, color, 3, 2)
    p.fill(ring(0, 0, r * 0.56, r * 0.48), rim)
    for i in range(3):
        p.fill(turn(rect(0, -r * 0.52, r * 0.12, r * 0.2), i * 120), dark(color, 0.7))


def fighters():
    for number, (world, draw) in FIGHTERS.items():
        p = Picture(110, 110)
        draw(Hull(p, *scheme(world), down=True))
        p.save("enemies/enemy_%d" % number)
    # The spinning ones: a body, a saw that turns below it, a heart that does not.
    for number, world, small, teeth in ((104, 3, 6, 8), (105, 4, 7, 12)):
        colors = scheme(world)
        p = Picture(110, 110)
        h = Hull(p, *colors, down=True)
        h.plate(soften(regular(0, 0, 3 if number == 104 else 4, 44), 6), None, 4)
        h.plate(circle(0, 0, 22), h.second, 3)
        p.save("enemies/enemy_%d" % number)
        p = Picture(120, 120)
        saw(p, 56, teeth, "#aeb6cc" if number == 104 else "#e06a5a", colors[2])
        p.save("enemies/enemy_small_%d_1" % small)
    p = Picture(44, 44)
    eye(Hull(p, *scheme(3)), 0, 0, 13)
    p.save("enemies/enemy_small_6_2")
    p = Picture(130, 130)
    burr(Hull(p, *scheme(2), down=True))
    p.save("enemies/enemy_137")
    h = Cut(110, *scheme(2), down=True)
    barrels(h, [(11, -48, 46, 10)])
    h.piece("").plate(circle(0, 0, 17), None, 3)
    eye(h, 0, 0, 7)
    flares(h, (0, 0, 7))
    return {"enemy_137_gun": h.save("enemies/enemy_137_gun", 1)}


# --- Ground towers: a plinth that stays, a top that turns. Tops have their pivot in the middle and point down.


def plinth(p, colors, kind, r):
    body, second, accent, lamp = colors
    for grow_, strength in ((13, 0.14), (8, 0.22), (4, 0.3)):
        p.fill(move(circle(0, 0, r), 5, 8).buffer(grow_), INK, strength)
    outer = {
        "hex": soften(regular(0, 0, 6, r * 1.06, 30), 4),
        "square": rect(0, 0, r * 1.8, r * 1.8, -r * 0.36),
        "round": circle(0, 0, r),
        "cross": soften(unary_union([rect(0, 0, r * 2, r * 0.9, -8), rect(0, 0, r * 0.9, r * 2, -8)]), 3),
    }[kind]
    p.plate(outer, second, 5, 3)
    for i in range(8):
        p.fill(
            turn(rect(0, -r * 0.84, r * 0.2, r * 0.07), i * 45 + 22.5).intersection(outer),
            accent if i % 2 else lamp,
            0.95,
        )
    p.plate(circle(0, 0, r * 0.7), body, 5, 2.5)
    for i in range(6):
        p.fill(
            circle(r * 0.6 * math.sin(i * math.pi / 3), r * 0.6 * math.cos(i * math.pi / 3), r * 0.04), dark(body, 0.7)
        )
    p.fill(circle(0, 0, r * 0.5), dark(second, 0.65))


def turret(h, guns, r, big=False):
    barrels(h, [(x, -r - length * 0.82, length * 1.15, width) for x, length, width in guns])
    h.piece("")
    h.spine(
        soften(sym((0, -r), (r * 0.62, -r * 0.86), (r, -r * 0.2), (r * 0.86, r * 0.6), (r * 0.4, r), (0, r)), 4),
        depth=4,
        stripe=both(poly((r * 0.5, -r), (r * 0.78, -r), (r * 0.8, r), (r * 0.6, r))),
        grooves=[[(-r, r * 0.3), (r, r * 0.3)]],
    )
    eye(h, 0, 0, r * (0.42 if big else 0.3))


TOWERS = {
    118: (1, "hex", [(0, 46, 16)]),
    124: (2, "square", [(13, 46, 12)]),
    126: (3, "round", [(0, 38, 26)]),
    133: (4, "square", [(0, 42, 10), (22, 38, 9)]),
    134: (5, "hex", [(14, 48, 15)]),
    161: (7, "round", [(0, 48, 13), (20, 40, 10)]),
    175: (9, "cross", [(0, 50, 30)]),
    178: (8, "cross", [(12, 46, 12), (30, 38, 11)]),
    185: (9, "square", [(0, 56, 20)]),
    186: (9, "square", [(16, 52, 15)]),
    204: (10, "hex", [(12, 52, 13)]),
    208: (10, "cross", [(0, 54, 20), (26, 44, 12)]),
    209: (10, "cross", [(0, 56, 26), (30, 46, 12)]),
}
MOVING_TOPS = 208, 209
TRACKED = {
    144: (5, [(0, 46, 16)]),
    155: (6, [(14, 44, 12)]),
    168: (8, [(0, 50, 14), (20, 40, 10)]),
    174: (8, [(0, 50, 24)]),
}


def towers():
    skins = {}
    for number, (world, kind, guns) in TOWERS.items():
        big = number in (178, 208, 209)
        p = Picture(230, 230) if big else Picture(190, 190)
        plinth(p, scheme(world), kind, 92 if big else 76)
        p.save("enemies/enemy_%d" % number)
        name = "enemy_%d_gun" % number
        if number in MOVING_TOPS:
            top = Cut(200, *scheme(world), down=True)
            turret(top, guns, 42, True)
            flares(top, (0, 0, 24))
            skins[name] = top.save("enemies/" + name, 1)
        else:
            p = Picture(170, 200)
            turret(Hull(p, *scheme(world), down=True), guns, 42 if big else 34, big)
            p.save("enemies/" + name)
    for number, (world, guns) in TRACKED.items():
        body, second, accent, lamp = scheme(world)
        p = Picture(190, 200)
        for side in (-1, 1):
            track = rect(side * 62, 0, 38, 170, 12)
            p.plate(track, "#3c4258", 4, 3)
            for i in range(12):
                p.fill(
                    rect(side * 62, -77 + i * 14, 34, 6, 1).intersection(track.buffer(-3)),
                    "#767f9c" if i % 2 else "#5a6280",
                )
        p.plate(soften(sym((0, -74), (34, -70), (50, -40), (50, 46), (34, 74), (0, 74)), 4), body, 5, 3)
        p.fill(rect(0, 58, 60, 9, 2), accent).fill(rect(0, -58, 60, 7, 2), lamp)
        p.fill(circle(0, 0, 34), dark(second, 0.65))
        p.save("enemies/enemy_%d" % number)
        p = Picture(170, 200)
        turret(Hull(p, *scheme(world), down=True), guns, 34)
        p.save("enemies/enemy_%d_gun" % number)
    # 106 spins as a whole: four mouths around a hub.
    p = Picture(210, 210)
    colors = scheme(1)
    for i in range(4):
        mouth = Picture(210, 210)
        Hull(mouth, *colors).gun(0, -100, 46, 24, sides=(1,))
        p.place(mouth, 0, 0, 1, i * 90)
    p.plate(soften(star(0, 0, 4, 84, 58, 45), 6), colors[0], 5, 3)
    for i in range(4):
        p.fill(turn(rect(0, -50, 30, 8, 2), i * 90), colors[2])
    p.plate(circle(0, 0, 40), colors[1], 4, 2.5)
    eye(Hull(p, *colors), 0, 0, 21)
    p.save("enemies/enemy_106")
    # 119, the lightning gate: one head; two stand apart with the bolt between them.
    p = Picture(130, 150)
    body, second, accent, lamp = scheme(2)
    p.plate(soften(sym((0, -64), (30, -50), (50, 0), (30, 50), (0, 64)), 4), second, 5, 3)
    for y in (-32, -16, 16, 32):
        p.plate(rect(0, y, 84 - abs(y), 9, 4), body, 2.5, 1.8)
    h = Hull(p, body, second, "#4a7aff", "#b8ccff")
    eye(h, 0, 0, 18)
    p.save("enemies/enemy_119")
    return skins


# --- Meteorites: cut stone with glowing veins.


def meteorites():
    import random

    for number, r, color, vein in (
        (162, 36, "#8a7a80", None),
        (163, 58, "#84665a", "#ff8a2a"),
        (164, 78, "#6c7488", "#ff5a3a"),
    ):
        pick = random.Random(number)
        corners = []
        for i in range(11):
            a, away = i * 2 * math.pi / 11 + pick.random() * 0.3, r * (0.82 + 0.2 * pick.random())
            corners.append((away * math.cos(a), away * math.sin(a)))
        stone, p = Polygon(corners), Picture(r * 2 + 18, r * 2 + 18)
        inner = [(x * 0.56 + pick.uniform(-4, 4), y * 0.56 + pick.uniform(-4, 4)) for x, y in corners]
        p.fill(stone.buffer(3, join_style=1), dark(color, 0.85)).fill(stone, color)

        def face(*points):
            cx, cy = sum(x for x, y in points) / len(points), sum(y for x, y in points) / len(points)
            lit = max(-1, min(1, -(cx * 0.6 + cy * 0.8) / (r * 0.72) + pick.uniform(-0.16, 0.16)))
            p.fill(poly(*points), light(color, 0.5 * lit) if lit > 0 else dark(color, -0.66 * lit))

        for i in range(11):
            j = (i + 1) % 11
            face(corners[i], corners[j], inner[j])
            face(corners[i], inner[j], inner[i])
        hub = (-r * 0.08, -r * 0.1)
        for i in range(11):
            face(inner[i], inner[(i + 1) % 11], hub)
        for x, y, s in ((-0.3, 0.25, 0.15), (0.3, -0.2, 0.19), (0.2, 0.45, 0.1)):
            p.fill(circle(x * r, y * r, s * r), dark(color, 0.6)).fill(
                circle(x * r + 1.5, y * r + 2.5, s * r * 0.86), dark(color, 0.3)
            )
        if vein:
            crack = line(
                [
                    (-r * 0.7, -r * 0.05),
                    (-r * 0.34, r * 0.1),
                    (-r * 0.1, -r * 0.16),
                    (r * 0.16, r * 0.12),
                    (r * 0.5, r * 0.06),
                    (r * 0.72, r * 0.3),
                ],
                r * 0.05,
            )
            p.fill(crack.buffer(r * 0.06), vein, 0.35).fill(crack, vein).fill(crack.buffer(-r * 0.012), "#fff0b0")
        p.fill(stone.difference(move(stone, 2.5, 3.5)), light(color, 0.7), 0.7)
        p.save("enemies/enemy_%d" % number)


# --- Bosses: a hull that cannot be hurt, and weapons on it that can. Hulls leave round sockets for them.


def socket(h, x, y, r):
    for side in (-1, 1) if x else (1,):
        h.plate(ring(x * side, y, r * 1.22, r * 0.94), h.second, 3, outline=2)
        h.pic.fill(
            circle(x * side, y * h.way, r * 0.95),
            glowing(x * side, y * h.way, r, dark(h.second, 0.85), dark(h.second, 0.6)),
        )


def deck(h, shape, color=None, steps=2):
    """Plates on plates: what makes a ship look big."""
    for i in range(steps):
        h.pair(shape.buffer(-9 * i, join_style=2), color if i % 2 == 0 else h.body, 3.6 - i * 0.6, outline=2.4 - i)


def vents(h, x, y, width, count):
    for i in range(count):
        for side in (-1, 1):
            h.pic.fill(rect(x * side, (y + i * 9) * h.way, width, 4.5, 2), dark(h.second, 0.7))
            h.pic.fill(rect(x * side, (y + i * 9) * h.way + 1, width * 0.8, 1.8), h.accent, 0.9)


WARSHIP_FACES = {
    "one": [(0, -24, 10)],
    "two": [(15, -24, 7)],
    "three": [(0, -14, 9), (18, -28, 5)],
    "big": [(0, -10, 17)],
}


def warship(h, k, shell, wings, guns, extras, face, frame, sockets):
    """A gunship's plan, k times as large, with the detail that its size asks for. `frame` draws what holds it all."""

    def big(shape):
        return grow(shape, k, (0, 0))

    h.piece("under", sides=True)
    if "horns" in extras:
        h.pair(
            big(poly((8, -50), (26, -100), (36, -54), (22, -34))),
            h.second,
            stripe=big(poly((8, -60), (26, -110), (46, -86), (10, -82))),
        )
    if "tail" in extras:
        h.pair(
            big(poly((8, 42), (40, 62), (50, 96), (22, 84), (8, 74))),
            h.second,
            grooves=[[(10 * k, 50 * k), (40 * k, 90 * k)]],
        )
    h.piece("back")
    frame(h)
    for x in (10, 24):
        h.engine(x * k, 56 * k, 12 * k, 8 * k)
    h.piece("wing", sides=True)
    for i, name in enumerate(wings.split()):
        shape = big(WINGS[name]() if not i else grow(WINGS[name](), 0.72, (20, 0)))
        l, t, r, b = shape.bounds
        lead = shape.difference(move(shape, -4 * k, 9 * k))
        h.pair(
            shape,
            None if not i else h.second,
            4.5,
            stripe=lead,
            outline=3,
            grooves=[[(l + (r - l) * q, t), (l + (r - l) * (q - 0.07), b)] for q in (0.36, 0.58, 0.8)]
            + [[(l, t + (b - t) * q), (r, t + (b - t) * (q - 0.1))] for q in (0.45, 0.7)],
        )
        inner = shape.buffer(-7 * k, join_style=2)
        for part in parts(inner)[:1]:
            h.pair(
                soften(part, 3),
                h.second if not i else h.body,
                3,
                grooves=[[(l, t + (b - t) * 0.55), (r, t + (b - t) * 0.5)]],
            )
    for x, y, size in sockets:
        socket(h, x, y, size)
        eye(h, x, y, size * 0.47, (-1, 1))
    barrels(h, [(x * k, y * k, length * k, width * k * 0.8) for x, y, length, width in guns])
    h.piece("")
    body = big(SHELLS[shell]())
    l, t, r, b = body.bounds
    h.spine(
        body,
        depth=6,
        grooves=[[(l, b * q), (0, b * (q + 0.1)), (r, b * q)] for q in (-0.6, -0.2, 0.2, 0.55, 0.8)],
        stripe=both(poly((r * 0.5, t), (r * 0.72, t), (r * 0.62, t * 0.1), (r * 0.5, t * 0.1))),
    )
    h.pair(
        soften(
            poly(
                (r * 0.3, b * 0.12),
                (r * 0.72, b * 0.05),
                (r * 0.78, b * 0.5),
                (r * 0.45, b * 0.8),
                (r * 0.26, b * 0.74),
            ),
            3,
        ),
        h.second,
        3.5,
    )
    vents(h, r * 0.5, b * 0.3, r * 0.24, 4)
    for x, y, size in WARSHIP_FACES[face]:
        eye(h, x * k, y * k, size * k, (-1, 1) if x else (1,))
    h.lamps((r * 0.86, b * 0.1), (r * 0.6, b * 0.86), r=4)
    flares(h, *((x * k, y * k, size * k) for x, y, size in WARSHIP_FACES[face]))
    burn(h, 17 * k, 64 * k, 26 * k)


def weapon(p, colors, kind, r, state):
    """A piece of a boss's weapon, its pivot in the middle, pointing down: the barrels, the mount over them, the left half
    of the mount's lid, or the wreck of it all."""
    body, second, accent, lamp = colors
    h = Hull(p, body, second, accent, lamp, down=True)
    base = soften(regular(0, 0, 8, r, 22.5), 3)
    if state == "wreck":
        burnt = "#4a4450"
        p.plate(base, burnt, 4, 2.5)
        p.fill(soften(star(0, 0, 7, r * 0.74, r * 0.42, 12), 2), INK)
        p.glow(0, 0, r * 0.7, "#ff6a1e", 0.9)
        for a in (20, 95, 170, 250, 320):
            p.fill(
                line(
                    [
                        (0, 0),
                        (r * 0.5 * math.sin(a), r * 0.5 * math.cos(a)),
                        (r * 0.85 * math.sin(a + 0.25), r * 0.85 * math.cos(a + 0.25)),
                    ],
                    3,
                ),
                "#ff8a2a",
                0.75,
            )
        return p
    if state == "barrel":
        barrels = {
            "cannon": [(0, 1.05, 0.62)],
            "twin": [(0.32, 0.95, 0.36)],
            "triple": [(0.42, 0.74, 0.3), (0, 0.98, 0.36)],
        }[kind]
        for x, length, width in barrels:
            h.gun(x * r, -r * (0.55 + length), length * r * 1.4, width * r, sides=(-1, 1) if x else (1,))
        return p
    if state == "lid":
        half = base.buffer(-r * 0.2).intersection(box(-99, -99, -0.8, 99))
        grooves = [[(-99, r * 0.25), (99, r * 0.25)], [(-99, -r * 0.25), (99, -r * 0.25)]]
        h.plate(half, second, 3, outline=1.5, grooves=grooves)
        p.fill(rect(-r * 0.05, 0, r * 0.08, r * 1.1), accent, 0.8)
        return p
    h.plate(base, None, 4.5, outline=2.6, stripe=both(rect(r * 0.72, 0, r * 0.16, r * 0.9)))
    p.fill(base.buffer(-r * 0.2), dark(second, 0.55))
    if kind == "pod":
        for i in range(7):
            a = i * math.pi / 3
            x, y = (0, 0) if i == 6 else (r * 0.46 * math.sin(a), r * 0.46 * math.cos(a))
            p.plate(circle(x, y, r * 0.2), second, 2, 1.4).fill(circle(x, y, r * 0.14), INK).fill(
                circle(x, y, r * 0.09), accent
            ).fill(circle(x, y, r * 0.045), "#ffffff")
    else:
        h.plate(soften(regular(0, 0, 6, r * 0.56, 0), 3), second, 3)
        eye(h, 0, 0, r * 0.27)
    return p


def juggernaut(h):
    """Boss 10: a ram with four wings of armour; fourteen guns stand on it."""
    h.engine(60, 168, 46, 30).engine(120, 140, 34, 26)
    h.pair(
        poly((40, 60), (196, 96), (262, 168), (232, 196), (120, 166), (40, 160)),
        h.second,
        5,
        outline=3,
        grooves=[[(120, 60), (110, 190)], [(190, 80), (176, 200)]],
        stripe=poly((40, 60), (196, 96), (262, 168), (250, 180), (186, 118), (40, 84)),
    )
    wing_ = poly((50, -84), (196, -132), (286, -92), (304, -10), (276, 66), (190, 92), (60, 84))
    h.pair(
        wing_,
        None,
        6,
        outline=3.2,
        grooves=[[(120, -120), (116, 100)], [(212, -140), (206, 100)], [(50, 10), (310, -10)]],
        stripe=wing_.difference(move(wing_, -9, 18)),
    )
    deck(h, soften(poly((76, -66), (184, -100), (204, -80), (200, 44), (176, 66), (78, 60)), 4), h.second)
    h.pair(poly((276, -120), (312, -168), (316, -40), (300, 30), (284, 0)), h.accent, 4)
    h.pair(
        soften(poly((40, -150), (84, -128), (92, -60), (84, 60), (40, 100)), 4),
        h.second,
        5,
        grooves=[[(30, -60), (100, -60)], [(30, 20), (100, 20)]],
    )
    body = soften(sym((0, -212), (38, -204), (62, -160), (66, -60), (78, 20), (70, 120), (40, 176), (0, 182)), 6)
    h.spine(
        body,
        depth=7,
        grooves=[[(-99, y), (0, y + 12), (99, y)] for y in (-150, -96, -20, 60, 130)],
        stripe=both(poly((30, -220), (52, -220), (44, -60), (30, -60))),
    )
    h.plate(soften(sym((0, -226), (46, -216), (56, -176), (30, -160), (0, -156)), 4), h.accent, 5, outline=3)
    vents(h, 234, 24, 40, 4)
    vents(h, 40, 128, 18, 3)
    for x, y, r in ((0, -92, 40), (0, 62, 34), (132, -14, 33), (236, -44, 23), (176, 128, 21)):
        socket(h, x, y, r)
    h.lamps((292, -60), (256, 172), (56, -176), r=5)


if __name__ == "__main__":
    skeletons.save("gunship", skeletons.gunship(gunships()))
    skeletons.save("tower_top", skeletons.tower_top({**fighters(), **towers()}))
    meteorites()
