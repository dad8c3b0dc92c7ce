"""The player's side: five main ships, four wing ships, three power cores.

A main ship grows through five levels, each adding a piece; rank 2 (skin b) wears other colours and a crest. Screens
show main_SHIP_RANK_LEVEL, the game flies fighter_SHIP_SKIN_LEVEL, the same drawing at half the size and in pieces.
"""
from pieces import *
from palette import *

GOLD = "#ffc23a"


def falcon(h, level, rank):
    """Main ship 1, the all-rounder: long neck, swept wings."""
    if level >= 5:
        h.pair(poly((20, 40), (78, 84), (92, 122), (70, 116), (22, 92)), h.second, grooves=[[(40, 60), (72, 118)]])
    if rank > 1:
        h.pair(poly((8, 66), (34, 96), (30, 132), (20, 118), (8, 104)), GOLD)
    h.engine(14, 92, 20)
    if level >= 3:
        h.gun(62, -22, 66)
    wing = poly((14, -30), (52, -2), (112, 50), (140, 92), (136, 102), (96, 84), (52, 80), (18, 84))
    lead = poly((14, -30), (52, -2), (112, 50), (140, 92), (136, 102), (104, 64), (46, 22), (14, 2))
    h.pair(wing, grooves=[[(40, -10), (46, 90)], [(88, 26), (84, 90)], [(40, 52), (120, 70)]], stripe=lead)
    if level >= 4:
        h.pair(
            poly((116, 22), (126, 34), (146, 96), (140, 116), (128, 84), (114, 52)),
            h.second,
            stripe=rect(130, 60, 60, 6),
        )
    if level >= 2:
        h.pair(
            poly((12, -82), (44, -52), (50, -34), (14, -46)),
            h.second,
            stripe=poly((12, -82), (44, -52), (50, -34), (12, -66)),
        )
    h.pair(
        soften(poly((16, -22), (36, 4), (38, 66), (28, 90), (14, 90)), 3),
        h.second,
        grooves=[[(10, 30), (44, 30)], [(10, 62), (44, 62)]],
    )
    h.spine(
        soften(sym((0, -146), (6, -126), (11, -84), (21, -40), (25, 10), (20, 70), (12, 98), (0, 102)), 2),
        grooves=[[(-30, -88), (0, -80), (30, -88)], [(-30, 42), (0, 50), (30, 42)], [(-30, 72), (30, 72)]],
        stripe=sym((0, -150), (12, -150), (12, -108), (0, -98)),
    )
    h.canopy(soften(sym((0, -70), (6, -54), (9, -30), (7, -8), (0, 0)), 2))
    h.tubes([(27, 12), (27, 52)])
    if level >= 4:
        h.tubes([(60, 20), (104, 62)], width=2.8)
    h.lamps((137, 97), r=3)
    if level >= 5:
        h.lamps((0, 60), r=5)


def hornet(h, level, rank):
    """Main ship 2, the spreader: wings forward like open arms, five muzzles."""
    if level >= 4:
        h.pair(
            poly((24, 30), (70, 70), (84, 116), (58, 104), (22, 90)),
            h.second,
            stripe=poly((24, 30), (70, 70), (84, 116), (74, 100), (24, 50)),
        )
    h.engine(30, 84, 20).engine(0, 94, 18, sides=(1,))
    if rank > 1:
        h.pair(poly((46, 40), (60, 62), (58, 112), (44, 92)), GOLD)
    h.gun(104, -78, 62)
    if level >= 3:
        h.gun(74, -54, 66, 10)
    arm = poly((14, -6), (60, -14), (98, -52), (116, -54), (136, -20), (130, 24), (104, 58), (62, 74), (18, 72))
    h.pair(
        arm,
        grooves=[[(62, -20), (66, 84)], [(98, -60), (94, 80)], [(20, 34), (140, 14)]],
        stripe=poly((120, -60), (146, -20), (130, 34), (100, 66), (88, 60), (114, 20), (112, -20)),
    )
    if level >= 2:
        h.pair(soften(poly((108, -18), (122, -6), (120, 22), (104, 34), (96, 10)), 2), h.second)
    if level >= 5:
        h.pair(poly((128, -34), (150, -70), (152, -16), (138, 26)), h.accent)
    h.pair(
        soften(poly((14, -50), (38, -24), (44, 30), (38, 84), (16, 90)), 3),
        h.second,
        grooves=[[(10, 0), (50, 0)], [(10, 56), (50, 56)]],
    )
    h.spine(
        soften(sym((0, -118), (10, -102), (17, -60), (26, -10), (26, 56), (16, 98), (0, 104)), 3),
        grooves=[[(-30, -66), (30, -66)], [(-30, 50), (0, 40), (30, 50)]],
        stripe=sym((0, -130), (30, -130), (30, -90), (0, -80)),
    )
    h.canopy(soften(sym((0, -56), (9, -40), (12, -14), (8, 6), (0, 12)), 3))
    h.tubes([(58, 2), (90, -26)], [(30, 30), (30, 62)])
    h.lamps((0, 70), r=4)
    if level >= 5:
        h.lamps((148, -44), (118, 8), r=3.4)


def prism(h, level, rank):
    """Main ship 3, the laser: a forked lance around a burning core."""
    if level >= 4:
        h.pair(poly((30, 30), (92, 88), (98, 126), (64, 106), (28, 88)), h.second, grooves=[[(44, 44), (80, 116)]])
    h.engine(22, 88, 22)
    if rank > 1:
        h.pair(poly((34, -20), (58, -44), (62, 6), (50, 30)), GOLD)
    h.pair(
        poly((22, -4), (74, 18), (126, 8), (146, -34), (142, 34), (108, 74), (56, 76), (22, 80)),
        grooves=[[(70, 10), (62, 84)], [(30, 46), (130, 34)]],
        stripe=poly((74, 18), (126, 8), (146, -34), (146, 34), (122, 26), (80, 36)),
    )
    if level >= 2:
        h.pair(poly((110, 2), (124, -22), (128, 22), (118, 56), (108, 40)), h.second)
    if level >= 5:
        h.pair(poly((126, 0), (146, -84), (156, -20), (148, 44), (128, 52)), h.accent)
    h.pic.glow(0, -60, 62, h.lamp, 0.5)
    if level >= 3:
        h.pair(poly((26, -64), (42, -92), (44, -40), (34, 0), (24, -6)), h.second, stripe=rect(34, -58, 40, 8))
    prong = soften(poly((10, -140), (18, -132), (26, -74), (30, -10), (22, 30), (8, 20), (13, -30), (15, -80)), 1.5)
    h.pair(
        prong,
        grooves=[[(0, -60), (40, -60)], [(0, -20), (40, -20)]],
        stripe=poly((0, -150), (30, -150), (30, -104), (0, -96)),
    )
    h.pic.fill(sym((0, -118), (5, -60), (7, -6), (0, 10)), down("#ffffff", h.lamp, dark(h.lamp, 0.3)))
    h.spine(
        soften(sym((0, -14), (20, 2), (30, 36), (26, 76), (14, 100), (0, 104)), 3),
        grooves=[[(-40, 70), (0, 62), (40, 70)]],
    )
    h.pic.fill(circle(0, 32, 17.5), INK).fill(circle(0, 32, 15), slanted(light(h.second, 0.4), h.second))
    h.lamps((0, 32), r=10.5, halo=2.6)
    h.tubes([(40, 30), (92, 28)])
    h.lamps((144, -30), r=3)


def oracle(h, level, rank):
    """Main ship 4, the hunter: two heavy gun booms with a low body between them."""
    if level >= 3:
        h.pair(
            poly((84, 30), (132, 70), (142, 116), (112, 98), (82, 92)),
            h.second,
            stripe=poly((84, 30), (132, 70), (142, 116), (128, 92), (84, 52)),
        )
    h.engine(62, 88, 24).engine(0, 78, 20, sides=(1,))
    h.pair(
        poly((14, -12), (60, -34), (66, 62), (40, 76), (14, 66)),
        h.second,
        grooves=[[(10, 20), (70, 10)], [(38, -30), (38, 80)]],
    )
    if level >= 2:
        h.pair(
            poly((74, -44), (108, -6), (118, 44), (104, 56), (74, 44)),
            grooves=[[(74, 8), (130, 20)]],
            stripe=poly((74, -44), (108, -6), (118, 44), (108, 40), (74, -14)),
        )
    h.gun(62, -136, 90, 15)
    if level >= 4:
        h.gun(92, -66, 60, 10)
    boom = soften(poly((50, -80), (74, -80), (84, -40), (86, 50), (76, 96), (50, 96), (42, 50), (44, -40)), 3)
    h.pair(
        boom,
        grooves=[[(30, -36), (100, -36)], [(30, 20), (100, 20)], [(30, 64), (100, 64)]],
        stripe=rect(64, -58, 60, 14),
    )
    if rank > 1:
        h.pair(poly((58, -30), (70, -30), (74, 10), (64, 18), (54, 10)), GOLD)
    h.spine(
        soften(sym((0, -92), (8, -78), (18, -34), (24, 20), (18, 70), (0, 88)), 3),
        grooves=[[(-30, 36), (0, 46), (30, 36)]],
        stripe=sym((0, -100), (30, -100), (30, -66), (0, -56)),
    )
    h.canopy(soften(sym((0, -48), (8, -32), (10, -6), (0, 12)), 3))
    if level >= 5:
        h.pair(poly((112, -30), (128, -76), (142, -10), (138, 50), (120, 40)), h.accent)
        h.lamps((128, -60), r=3.4)
    h.tubes([(64, 28), (64, 58)])
    if level >= 3:
        h.lamps((138, 108), r=3)


def eclipse(h, level, rank):
    """Main ship 5, the blade: a sickle moon around a small dark heart."""
    blade = curve("M20 -34 C74 -40 122 -78 140 -142 C166 -70 154 34 84 96 C98 46 66 38 22 52 Z")
    if level >= 4:
        h.pair(
            curve("M20 40 C60 60 92 92 96 140 C64 128 40 108 18 84 Z"),
            h.second,
            stripe=curve("M40 52 C76 74 96 100 96 140 C84 110 60 84 30 70 Z"),
        )
    if rank > 1:
        h.pair(curve("M28 -50 C54 -60 72 -84 76 -112 C92 -70 80 -34 40 -22 Z"), GOLD)
    elif level >= 2:
        h.pair(curve("M28 -50 C54 -60 72 -84 76 -112 C92 -70 80 -34 40 -22 Z"), h.second)
    h.engine(16, 82, 20)
    edge = blade.difference(move(grow(blade, 0.94, (60, 0)), -10, 4))
    h.pair(blade, grooves=[[(70, -60), (70, 90)], [(30, 12), (150, -20)]], stripe=edge)
    if level >= 3:
        h.pair(curve("M70 -20 C96 -36 114 -60 122 -88 C130 -40 112 10 84 36 C92 10 88 -8 70 -20 Z"), h.second)
        h.gun(50, -66, 50, 9)
    if level >= 5:
        h.tubes([(142, -112), (149, -60), (140, -6), (118, 44)], width=4)
    h.spine(
        soften(sym((0, -104), (9, -84), (20, -40), (30, 6), (24, 60), (12, 94), (0, 98)), 3),
        h.second,
        grooves=[[(-40, -50), (40, -50)], [(-40, 40), (0, 52), (40, 40)]],
    )
    h.plate(soften(sym((0, -108), (7, -84), (11, -62), (0, -52)), 1), h.accent)
    h.canopy(soften(sym((0, -34), (9, -18), (11, 8), (0, 30)), 3))
    h.tubes([(36, -8), (76, -34), (104, -72)])
    h.lamps((0, 66), r=5)


# body, second tone, accent, light: rank 1, then rank 2
MAIN = [
    (falcon, ("#dfe9f8", "#5d7db8", "#2a7cff", "#31e0ff"), ("#f4f7ff", "#3b4f94", "#1fc8d8", "#7dfff2")),
    (hornet, ("#f0e6da", "#8a6a70", "#f0462e", "#ffb638"), ("#fff4e2", "#7a3340", "#ff7a1e", "#ffe05a")),
    (prism, ("#cfeadf", "#3e7d78", "#12b886", "#6dffa4"), ("#eafff4", "#24576a", "#35d07a", "#c9ff5e")),
    (oracle, ("#dcd6f4", "#65589e", "#8b46f0", "#d79bff"), ("#f3eeff", "#4c2f86", "#d042e8", "#ff9df0")),
    (eclipse, ("#48506e", "#2b3150", "#e8355c", "#ff5ad0"), ("#3a3358", "#241d40", "#ffb52a", "#ffd34a")),
]


def main_ship(ship, rank, level):
    draw, *ranks = MAIN[ship - 1]
    p = Picture(320, 320)
    draw(Hull(p, *ranks[rank - 1]), level, rank)
    return p


def main_ship_pieces(ship, rank, level):
    draw, *ranks = MAIN[ship - 1]
    pieces = Pieces(320, 320, *ranks[rank - 1])
    draw(pieces, level, rank)
    return pieces


def super_wing(ship, rank):
    """One feather of the wings of light that a ship has in super mode, from its root on the left."""
    color, p = MAIN[ship - 1][rank][3], Picture(150, 60)
    feather = curve("M-70 14 C-30 -26 30 -30 70 -24 C40 -8 0 16 -40 20 C-56 22 -66 20 -70 14 Z")
    edge = curve("M-66 13 C-28 -22 28 -28 66 -23 C30 -18 -10 -6 -66 13 Z")
    p.fill(feather.buffer(4), color, 0.12).fill(feather.buffer(1.5), color, 0.2)
    p.fill(feather, across((color, 0.75), (color, 0.4), (color, 0.05)))
    return p.fill(edge, across("#ffffff", (light(color, 0.5), 0.8), (color, 0.2)))


# --- Wing ships: small, one job each.


def bumblebee(h, rank):
    """Wing ship 1: a stub with one wide mortar."""
    h.engine(0, 56, 20, 14, sides=(1,))
    h.pair(
        poly((14, 6), (58, 34), (72, 66), (52, 62), (14, 56)),
        grooves=[[(40, 10), (38, 80)]],
        stripe=poly((14, 6), (58, 34), (72, 66), (60, 56), (14, 20)),
    )
    if rank > 1:
        h.pair(poly((18, -14), (44, -30), (52, 10), (22, 22)), GOLD)
    h.gun(0, -74, 70, 26, sides=(1,))
    h.spine(soften(sym((0, -18), (16, -10), (26, 14), (22, 50), (0, 62)), 4), grooves=[[(-40, 36), (40, 36)]])
    h.lamps((0, 14), r=7, halo=2.6)


def porcupine(h, rank):
    """Wing ship 2: carries its bombs under open arms."""
    h.engine(12, 52, 16)
    h.pair(
        soften(poly((30, -44), (46, -44), (50, -10), (46, 36), (30, 36), (27, -10)), 3),
        h.second,
        stripe=rect(38, -30, 40, 9),
    )
    h.pair(
        poly((10, -10), (40, -22), (74, -2), (80, 28), (56, 20), (12, 34)),
        grooves=[[(56, -20), (52, 40)]],
        stripe=poly((62, -12), (84, 0), (84, 34), (62, 24)),
    )
    if rank > 1:
        h.pair(poly((66, -10), (82, -44), (84, 14), (76, 20)), GOLD)
    h.spine(
        soften(sym((0, -62), (10, -40), (18, 0), (16, 46), (0, 60)), 3),
        grooves=[[(-30, 26), (30, 26)]],
        stripe=sym((0, -70), (20, -70), (20, -38), (0, -30)),
    )
    h.canopy(ellipse(0, -14, 6, 13))


def stormpetrel(h, rank):
    """Wing ship 3: a coil between two electrodes."""
    h.engine(0, 54, 20, sides=(1,))
    if rank > 1:
        h.pair(poly((34, 26), (74, 44), (70, 74), (44, 56)), GOLD)
    h.pair(
        soften(poly((16, 20), (44, 22), (62, -6), (46, -64), (66, -44), (80, -4), (66, 42), (34, 54), (14, 48)), 2),
        grooves=[[(40, 10), (90, 16)]],
        stripe=poly((44, -70), (86, -40), (86, -12), (60, -20)),
    )
    h.pic.glow(0, -34, 46, h.lamp, 0.55)
    for y in (-46, -30, -14):
        h.plate(rect(0, y, 30 + (y + 46) * 0.4, 9, 4), h.second, 2)
    h.pic.fill(rect(0, -34, 7, 58, 3), down("#ffffff", h.lamp))
    h.spine(soften(sym((0, -6), (18, 4), (24, 30), (16, 56), (0, 62)), 4))
    h.lamps((0, 26), r=7, halo=2.6)
    h.lamps((47, -60), r=4)


def twinfang(h, rank):
    """Wing ship 4: a dart that lets its shots look for themselves."""
    h.engine(10, 54, 15)
    h.pair(
        poly((8, 0), (34, 10), (70, 62), (72, 78), (44, 60), (10, 54)),
        grooves=[[(36, 4), (34, 70)]],
        stripe=poly((8, 0), (34, 10), (70, 62), (72, 80), (30, 26), (8, 14)),
    )
    h.pair(poly((8, -36), (44, -24), (58, -2), (30, -8), (10, -8)), h.second)
    if rank > 1:
        h.pair(poly((50, 30), (66, 4), (76, 50), (72, 64)), GOLD)
    h.spine(
        soften(sym((0, -80), (6, -58), (13, -16), (14, 40), (0, 62)), 2),
        stripe=sym((0, -84), (20, -84), (20, -54), (0, -46)),
    )
    h.canopy(soften(sym((0, -36), (5, -22), (5, -4), (0, 4)), 1))
    h.lamps((0, 28), r=4)


WING = [
    (bumblebee, ("#e6e0d6", "#7c6f86", "#ff7a2e", "#ffc04a"), ("#fff3de", "#643e58", "#ff4a3a", "#ffe05a")),
    (porcupine, ("#e2eaf4", "#56668f", "#29a7ff", "#55ecff"), ("#f6faff", "#354a8c", "#22d6c0", "#8dffee")),
    (stormpetrel, ("#dfe0f8", "#5c56a0", "#6a6dff", "#a5b8ff"), ("#f2f0ff", "#41348c", "#b054ff", "#e0b0ff")),
    (twinfang, ("#dcf0dc", "#4f7f6a", "#2fc35c", "#8dff7a"), ("#f0fff0", "#2c5f5f", "#a3d92a", "#e2ff6a")),
]


def wing_ship(ship, rank):
    draw, *ranks = WING[ship - 1]
    p = Picture(180, 180)
    draw(Hull(p, *ranks[rank - 1]), rank)
    return p


# --- Power cores: a crystal in a cage. Green heals, red sweeps, yellow shields.

CORE = ["#46f03c", "#ff4a2a", "#ffd92a"]


def power_core(core, rank):
    color, p = CORE[core - 1], Picture(200, 200)
    metal = "#8fa3cc" if rank == 1 else GOLD
    p.glow(0, 0, 98, color, 0.6)
    for i in range(3 if rank == 1 else 6):
        claw = soften(poly((-17, -88), (17, -88), (24, -60), (12, -46), (-12, -46), (-24, -60)), 3)
        p.plate(turn(claw, i * (120 if rank == 1 else 60)), metal, 4, 2.5)
    p.plate(ring(0, 0, 68, 50), "#53648f" if rank == 1 else "#7a5426", 4, 2.5)
    for i in range(12):
        p.fill(turn(rect(0, -59, 12, 5, 2), i * 30 + 15), light(color, 0.25), 0.95)
    p.fill(circle(0, 0, 50), dark(color, 0.86))
    shape = [regular(0, 0, 6, 42), rotated_star(42), regular(0, 0, 4, 43, 0)][core - 1]
    facets(p, shape, color)
    p.fill(ellipse(-13, -20, 10, 5), "#ffffff", 0.75)
    return p


def rotated_star(r):
    return star(0, 0, 6, r, r * 0.66, 0)


def facets(p, shape, color, center=(0, 0), table=0.5):
    """A cut stone: each side of the outline is a face, lit by where it looks."""
    p.fill(shape.buffer(3), dark(color, 0.7)).fill(shape, color)
    corners = list(shape.exterior.coords)
    cx, cy = center

    def inner(point):
        return cx + (point[0] - cx) * table, cy + (point[1] - cy) * table

    for a, b in zip(corners, corners[1:]):
        nx, ny = (a[0] + b[0]) / 2 - cx, (a[1] + b[1]) / 2 - cy
        lit = -(nx * 0.6 + ny * 0.8) / (math.hypot(nx, ny) or 1)
        face = poly(a, b, inner(b), inner(a))
        p.fill(face, light(color, 0.75 * lit) if lit > 0 else dark(color, -0.6 * lit))
    top = grow(shape, table, center)
    p.fill(top, slanted("#ffffff", light(color, 0.35), color))
    return p


def aura(core):
    """What a core shows around the ship in flight."""
    color, p = CORE[core - 1], Picture(240, 240)
    p.fill(circle(0, 0, 116), glowing(0, 0, 116, (color, 0, 0), (color, 0, 0.6), (color, 0.2, 0.9), (color, 0, 1)))
    for i in range(3):
        p.fill(arc(0, 0, 105, 5, i * 120 - 34, i * 120 + 34), color, 0.3)
        p.fill(arc(0, 0, 105, 2, i * 120 - 32, i * 120 + 32), light(color, 0.6), 0.85)
        p.fill(turn(regular(0, -105, 4, 8), i * 120 + 60), light(color, 0.35), 0.9)
    return p


AVATAR = ["#4a5878", "#2a6de0", "#c8452a", "#149a70", "#7a3ad0", "#a02050"]  # nobody's, then ship by ship


def avatar(number):
    p = Picture(160, 160)
    p.fill(circle(0, 0, 79), INK).fill(circle(0, 0, 76), down("#a9cbff", "#34519c")).fill(circle(0, 0, 70), INK)
    color = AVATAR[number]
    p.fill(circle(0, 0, 68), glowing(-15, -25, 100, light(color, 0.35), color, dark(color, 0.7)))
    for i in range(12):
        ray = poly(
            (0, 0),
            (90 * math.sin(i * math.pi / 6 - 0.12), 90 * math.cos(i * math.pi / 6 - 0.12)),
            (90 * math.sin(i * math.pi / 6 + 0.12), 90 * math.cos(i * math.pi / 6 + 0.12)),
        )
        p.fill(ray.intersection(circle(0, 0, 68)), "#ffffff", 0.07)
    if number:
        p.place(main_ship(number, 1, 3), 0, 2, 0.4)
    else:
        person = unary_union([circle(0, -16, 23), curve("M-44 46 C-44 2 44 2 44 46 Z").intersection(circle(0, 0, 64))])
        p.fill(person, down("#ffffff", "#a9b9dc"))
    return p


if __name__ == "__main__":
    for ship in range(1, len(MAIN) + 1):
        for rank in (1, 2):
            for level in range(1, 6):
                main_ship(ship, rank, level).save("ships/main_%d_%d_%d" % (ship, rank, level))
                main_ship_pieces(ship, rank, level).save("flight/fighter_%d_%s_%d" % (ship, "ab"[rank - 1], level), 0.5)
    for ship in range(1, len(MAIN) + 1):
        for rank in (1, 2):
            super_wing(ship, rank).save("flight/super_wing_%d_%s" % (ship, "ab"[rank - 1]))
    for ship in range(1, len(WING) + 1):
        for rank in (1, 2):
            p = wing_ship(ship, rank)
            p.save("ships/sub_%d_%d" % (ship, rank))
            p.save("flight/subfighter_%d_%s" % (ship, "ab"[rank - 1]), 0.45)
    for core in range(1, len(CORE) + 1):
        for rank in (1, 2):
            power_core(core, rank).save("ships/core_%d_%d" % (core, rank))
        aura(core).save("flight/shield_%d_1" % core)
    for number in range(len(MAIN) + 1):
        avatar(number).save("ships/avatar_%s" % (number or "nobody"))
