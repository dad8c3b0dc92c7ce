"""Money, goods and what lies in the shop; boosters, skills and cards; what falls in play."""
from fighters import CORE, GOLD, MAIN, WING, main_ship, power_core, wing_ship
from hulls import *
from letters import word
from palette import *
from ui import GLYPHS, award_star, cut, shadow

GEM = "#12e0b0"


# --- Things, each drawn about 100 across at size 1 around x, y.


def heron_sign(x, y, size):
    """The game's sign: a heron's head on its bent neck, and three feathers."""
    bends = [((2, -31), (-20, -30), (-24, -12), (-9, -4)), ((-9, -4), (8, 4), (6, 20), (-12, 40))]
    neck = []
    for k, (a, b, c, d) in enumerate(bends):
        for i in range(13):
            t = i / 12
            w = ((1 - t) ** 3, 3 * t * (1 - t) ** 2, 3 * t * t * (1 - t), t**3)
            neck.append(
                circle(*(sum(f * p[axis] for f, p in zip(w, (a, b, c, d))) for axis in (0, 1)), 6 + 2.6 * (k + t))
            )
    neck = unary_union([unary_union(pair).convex_hull for pair in zip(neck, neck[1:])])
    beak = curve("M2 -39.5 C12 -40 22 -34 50 -27 C28 -25 14 -23 2 -24 Z")
    plume = curve("M4 -39 C-10 -46 -22 -45 -36 -38 C-22 -39 -14 -37 -4 -30 Z")
    wing = [
        curve("M8 6 C20 -8 36 -12 52 -10 C44 4 28 12 8 14 Z"),
        curve("M7 20 C20 10 32 8 46 10 C38 22 24 27 5 27 Z"),
        curve("M0 34 C12 27 24 26 35 28 C27 38 14 41 -6 41 Z"),
    ]
    sign = unary_union([neck, beak, plume, *wing])
    return move(grow(sign, size / 88, (0, 0)), x - size * 0.06, y)


def coin(p, x, y, r):
    p.fill(circle(x, y + r * 0.09, r * 1.06), "#5a2a04")
    p.fill(circle(x, y + r * 0.06, r), "#c06a08")
    p.fill(circle(x, y, r), slanted("#fff2a6", "#ffc62e", "#f0920e"))
    p.fill(circle(x, y, r * 0.78), "#b8640a").fill(
        circle(x + r * 0.02, y + r * 0.03, r * 0.75), slanted("#f7a818", "#ffd24a")
    )
    sign = heron_sign(x, y, r * 1.02)
    p.fill(move(sign, r * 0.03, r * 0.05), "#9a4e04", 0.85).fill(sign, down("#fffbd8", "#ffe168"))
    p.fill(circle(x, y, r).difference(circle(x + r * 0.05, y + r * 0.08, r)), "#ffffff", 0.75)


def flat_coin(p, x, y, r, layers=1):
    for i in range(layers):
        top = y - i * r * 0.3
        side = unary_union(
            [
                ellipse(x, top + r * 0.3, r, r * 0.45),
                ellipse(x, top, r, r * 0.45),
                rect(x, top + r * 0.15, r * 2, r * 0.3),
            ]
        )
        p.fill(side.buffer(1.5), "#5a2a04").fill(side, across("#ffd65a", "#f09a10", "#a85406"))
        for k in range(-4, 5):
            p.fill(
                rect(
                    x + r * 0.98 * math.sin(k * 0.36), top + r * (0.16 + 0.42 * math.cos(k * 0.36)), r * 0.045, r * 0.24
                ),
                "#7a3c04",
                0.5,
            )
    top = y - (layers - 1) * r * 0.3
    p.fill(ellipse(x, top, r, r * 0.45), slanted("#fff6b8", "#ffcb38", "#f8a41a"))
    p.fill(ellipse(x, top, r * 0.7, r * 0.3), "#d0800c").fill(
        ellipse(x, top + r * 0.03, r * 0.67, r * 0.27), slanted("#f5ae20", "#ffe070")
    )


def gem(p, x, y, size, color=GEM):
    s = size / 100
    top = [(-26, -38), (26, -38), (48, -10), (0, 46), (-48, -10)]
    whole = grow(poly(*top), s, (0, 0))
    p.fill(move(whole, x, y + 2 * s).buffer(5 * s), dark(color, 0.82))

    def face(paint, *points):
        p.fill(move(grow(poly(*points), s, (0, 0)), x, y), paint)

    face(color, *top)
    face(light(color, 0.72), (-26, -38), (-14, -10), (-48, -10))
    face(light(color, 0.9), (-26, -38), (0, -38), (-14, -10))
    face(light(color, 0.45), (0, -38), (14, -10), (-14, -10))
    face(light(color, 0.6), (0, -38), (26, -38), (14, -10))
    face(light(color, 0.12), (26, -38), (48, -10), (14, -10))
    face(light(color, 0.35), (-48, -10), (-14, -10), (0, 46))
    face(color, (-14, -10), (14, -10), (0, 46))
    face(dark(color, 0.38), (14, -10), (48, -10), (0, 46))
    p.fill(move(grow(star(-24, -25, 4, 15, 2.5), s, (0, 0)), x, y), "#ffffff", 0.95)


def heart(p, x, y, size):
    s = size / 100
    shape = move(
        grow(
            curve("M0 42 C-30 20 -48 2 -46 -18 C-44 -42 -12 -46 0 -22 C12 -46 44 -42 46 -18 C48 2 30 20 0 42 Z"),
            s,
            (0, 0),
        ),
        x,
        y,
    )
    p.fill(move(shape, 0, 3 * s).buffer(4.5 * s), "#4a0618").fill(shape, slanted("#ff9a8e", "#ff3d58", "#c00f3e"))
    p.fill(shape.difference(move(shape, 3 * s, 5 * s)), "#ffffff", 0.6)
    p.fill(move(turn(ellipse(-24 * s, -22 * s, 9 * s, 6 * s), -35), x, y), "#ffffff", 0.85)


def ticket(p, x, y, size, angle=-12, color="#ff5a9a"):
    s = size / 100

    def at(shape):
        return move(turn(grow(shape, s, (0, 0)), angle, (0, 0)), x, y)

    body = rect(0, 0, 104, 62, 5).difference(unary_union([circle(-52, 0, 9), circle(52, 0, 9)]))
    p.plate(at(body), color, 4 * s, 3 * s)
    p.fill(at(rect(0, 0, 72, 46, 3).difference(rect(0, 0, 66, 40, 2))), "#ffffff", 0.75)
    for i in range(8):  # a small wheel of fortune
        p.fill(
            at(
                poly(
                    (0, 0),
                    *[(16 * math.sin(i * math.pi / 4 + a), 16 * math.cos(i * math.pi / 4 + a)) for a in (0, 0.4, 0.79)]
                )
            ),
            "#ffffff" if i % 2 else AMBER,
        )
    p.fill(at(circle(0, 0, 4)), dark(color, 0.5))


def crate(p, x, y, size, epic=False, pieces=("front", "lid")):
    """A supply box seen from slightly above: front, and a lid with a lock that glows. Without its lid it is open."""
    s = size / 100
    color, trim, glow = ("#8a3df0", GOLD, "#ff9df5") if epic else ("#3f74d8", "#b9cdf2", "#7df2ff")
    has_front, has_lid = "front" in pieces, "lid" in pieces

    def at(shape):
        return move(grow(shape, s, (0, 0)), x, y)

    lid = poly((-38, -44), (38, -44), (50, -18), (-50, -18))
    front = poly((-50, -18), (50, -18), (46, 42), (-46, 42))
    lip = poly((-50, -19), (50, -19), (49.5, -13), (-49.5, -13))
    if has_front:
        p.fill(at(ellipse(0, 44, 52, 9)), INK, 0.45)
    outline = [lid] if has_lid or has_front else []
    p.fill(at(unary_union(outline + ([front] if has_front else [lip]))).buffer(3.4 * s, join_style=2), dark(color, 0.85))
    if has_front and not has_lid:
        inside = poly((-36, -42), (36, -42), (46, -18), (-46, -18))
        p.fill(at(lid), light(color, 0.35)).fill(at(inside), down(dark(color, 0.8), dark(glow, 0.25)))
    if has_front:
        p.fill(at(front), down(color, dark(color, 0.42)))
    if has_lid:
        p.fill(at(lid), down(light(color, 0.55), light(color, 0.2)))
        p.fill(at(lip), light(color, 0.6))
    for side in (-1, 1):
        band_top = poly((side * 20, -44), (side * 32, -44), (side * 40, -18), (side * 26, -18))
        band = poly((side * 26, -18), (side * 40, -18), (side * 37, 42), (side * 25, 42))
        if has_lid:
            p.fill(at(band_top), down(light(trim, 0.6), trim))
        if has_front:
            p.fill(at(band), down(trim, dark(trim, 0.45)))
            for yy in (-8, 32):
                p.fill(at(circle(side * 32, yy, 2.6)), dark(trim, 0.55))
    if has_front:
        p.fill(at(rect(0, 36, 94, 5).intersection(front)), trim, 0.7)
    if not has_lid:
        return
    p.plate(at(regular(0, -2, 6, 21, 30)), trim, 3 * s, 2.5 * s)
    p.glow(x, y - 2 * s, 27 * s, glow, 0.8)
    if epic:
        p.fill(at(star(0, -2, 5, 12, 5.4)), "#ffffff")
    else:
        p.fill(at(regular(0, -2, 6, 10, 30)), "#ffffff").fill(at(regular(0, -2, 6, 7, 30)), glow)


def warning(p, x, y, size):
    s = size / 100
    shape = move(grow(soften(poly((0, -44), (48, 40), (-48, 40)), 6), s, (0, 0)), x, y)
    p.plate(shape, AMBER, 4 * s, 4 * s, down("#ffe27a", "#ffa51e"))
    p.fill(move(grow(GLYPHS["exclaim"](), 0.92 * s, (0, 0)), x, y + 10 * s), "#3a1604")


def magnet(p, x, y, size, angle=0):
    s = size / 100

    def at(shape):
        return move(turn(grow(shape, s, (0, 0)), angle, (0, 0)), x, y)

    bow = unary_union([arc(0, 8, 30, 22, 90, 270), rect(-30, -12, 22, 42), rect(30, -12, 22, 42)])
    p.plate(at(bow), "#f0384a", 4 * s, 3.4 * s)
    for side in (-1, 1):
        p.plate(at(rect(side * 30, -28, 22, 16)), "#dfe8f8", 3 * s, 2 * s)
        for k in (0, 1):
            p.fill(at(line([(side * (23 + 14 * k), -40), (side * (25 + 10 * k), -46)], 4)), CYAN)


def shield(p, x, y, size, color="#2f9dff"):
    s = size / 100
    shape = curve("M0 -48 C14 -38 30 -36 42 -36 C44 4 30 34 0 48 C-30 34 -44 4 -42 -36 C-30 -36 -14 -38 0 -48 Z")

    def at(g):
        return move(grow(g, s, (0, 0)), x, y)

    p.plate(at(shape), "#c9d8f2", 4 * s, 3.4 * s)
    inner = grow(shape, 0.76, (0, 0))
    p.fill(at(inner), slanted(light(color, 0.5), color, dark(color, 0.4)))
    p.fill(at(inner.intersection(box(0, -99, 99, 99))), dark(color, 0.7), 0.28)
    p.fill(at(star(0, 0, 4, 20, 7)), "#ffffff", 0.95)


def bomb(p, x, y, size):
    s = size / 100

    def at(g):
        return move(grow(g, s, (0, 0)), x, y)

    p.glow(x, y, 54 * s, "#ff8a2a", 0.5)
    p.plate(at(turn(rect(0, -38, 26, 20, 3), 38)), "#93a4c8", 3 * s, 2.5 * s)
    p.plate(
        at(circle(0, 4, 38)),
        "#39456a",
        5 * s,
        3 * s,
        glowing(x - 14 * s, y - 10 * s, 62 * s, "#93a8da", "#3f4d78", "#12182e"),
    )
    band = circle(0, 4, 37).intersection(turn(rect(0, 4, 90, 15), 38, (0, 4)))
    p.fill(at(band), slanted("#ffd45a", "#ff7a1e"))
    p.fill(at(ellipse(-14, -11, 10, 6)), "#ffffff", 0.7)
    p.fill(at(line([(28, -33), (36, -44), (44, -42)], 5)), "#d8b48a")
    p.glow(x + 45 * s, y - 43 * s, 20 * s, "#ffb42a", 1, "#ffffff")
    p.fill(at(star(45, -43, 6, 12, 4)), "#fff6c0")


def capsule(p, x, y, size, letters, color):
    """What strengthens the ship: a glass cell with its letter."""
    s = size / 100

    def at(g):
        return move(grow(g, s, (0, 0)), x, y)

    p.glow(x, y, 58 * s, color, 0.6)
    p.plate(at(soften(regular(0, 0, 6, 47, 30), 6)), "#d5e2f8", 4 * s, 3 * s)
    glass = soften(regular(0, 0, 6, 35, 30), 5)
    p.fill(at(glass), dark(color, 0.75)).fill(at(glass.buffer(-2)), down(light(color, 0.35), color, dark(color, 0.45)))
    sign = word(letters, 0, 0, 32 if len(letters) < 2 else 25, 0.25)
    p.fill(at(move(sign, 0, 2.4).buffer(1.6)), dark(color, 0.8), 0.7).fill(at(sign), "#ffffff")
    p.fill(at(glass.buffer(-3).intersection(box(-50, -40, 50, -12))), "#ffffff", 0.28)


def hp_cell(p, x, y, size):
    s = size / 100

    def at(g):
        return move(grow(g, s, (0, 0)), x, y)

    p.glow(x, y, 56 * s, "#5aff6a", 0.45)
    for cy in (-36, 36):
        p.plate(at(rect(0, cy, 62, 20, 6)), "#b9cbea", 4 * s, 3 * s)
    p.plate(at(rect(0, 0, 50, 56, 4)), "#27b83c", 3 * s, 3 * s, across("#b5ff9c", "#35d648", "#0b7a2c"))
    p.fill(at(unary_union([rect(0, 0, 32, 11, 2), rect(0, 0, 11, 32, 2)])), "#ffffff")


def double(p, x, y, size):
    """ "x2", stamped in a corner."""
    sign = word("X2", x, y, size, 0.24)
    p.fill(move(sign, 0, size * 0.07).buffer(size * 0.13), "#6a1604").fill(sign, down("#ffffff", "#ffe27a"))


def puzzle(p, shape, x, y, scale=1.0):
    """The mark of a piece: a jigsaw plate below the part it belongs to."""
    tile = unary_union([rect(0, 0, 74, 74, 6), circle(0, -42, 12), circle(42, 0, 12)]).difference(
        unary_union([circle(-32, 0, 11.5), circle(0, 33, 11.5)])
    )
    p.plate(move(grow(tile, scale, (0, 0)), x, y), shape, 4, 3)


def question_card(p, x, y, size, color=VIOLET, glyph="question"):
    s = size / 100

    def at(g):
        return move(turn(grow(g, s, (0, 0)), 6, (0, 0)), x, y)

    p.plate(at(rect(0, 0, 66, 92, 8)), GOLD, 4 * s, 3 * s)
    p.fill(at(rect(0, 0, 55, 81, 5)), slanted(light(color, 0.35), color, dark(color, 0.5)))
    p.fill(at(regular(0, 0, 4, 27)), "#ffffff", 0.2)
    g = at(grow(GLYPHS[glyph](), 0.72, (0, 0)))
    p.fill(move(g, 0, 2 * s).buffer(2 * s), dark(color, 0.7), 0.6).fill(g, "#ffffff")


# --- The 26 kinds of Item, in their order, then the small signs beside numbers.


def on(size, draw, *args, **named):
    p = Picture(size, size)
    draw(p, 0, 0, size * 0.84, *args, **named)
    return p


def reselect(p, x, y, size, forever=False):
    s = size / 100
    ring_ = unary_union([arc(x, y, 36 * s, 13 * s, 20, 160), arc(x, y, 36 * s, 13 * s, 200, 340)])
    heads = [
        move(turn(grow(poly((-15, 10), (0, -16), (15, 10)), s, (0, 0)), a), x + dx * s, y + dy * s)
        for a, dx, dy in ((-95, 9, 35), (85, -9, -35))
    ]
    p.plate(unary_union([ring_, *heads]), CYAN if not forever else GOLD, 3 * s, 3.5 * s)
    p.place(main_ship(1, 1 if not forever else 2, 2), x, y, 0.16 * s)


def no_ads(p, x, y, size):
    s = size / 100

    def at(g):
        return move(grow(g, s, (0, 0)), x, y)

    p.plate(at(rect(0, -2, 78, 54, 7)), "#d9e4f6", 3 * s, 3 * s)
    p.fill(at(rect(0, -2, 66, 42, 3)), slanted("#4d8cf0", "#22408c"))
    p.fill(at(word("AD", 0, -2, 26, 0.2)), "#ffffff")
    stop = unary_union([ring(0, 0, 47, 37), bar(-29, 29, 29, -29, 10)])
    p.fill(at(stop).buffer(2.5 * s), "#4a0618").fill(at(stop), slanted("#ff8a86", "#f0384a", "#b8133a"))


def all_boosters(p, x, y, size):
    s = size / 100
    magnet(p, x - 22 * s, y - 20 * s, 56 * s, -15)
    hp_cell(p, x + 24 * s, y - 20 * s, 52 * s)
    capsule(p, x - 20 * s, y + 26 * s, 52 * s, "B", "#2f9dff")
    coin(p, x + 24 * s, y + 24 * s, 23 * s)


def part(p, x, y, size, picture, piece=None):
    if piece:
        puzzle(p, piece, x - size * 0.02, y + size * 0.02, size / 104)
    else:
        p.glow(x, y, size * 0.58, CYAN, 0.35)
    p.place(picture, x, y, (0.62 if piece else 0.98) * size / picture.width)


def random_piece(p, x, y, size):
    puzzle(p, VIOLET, x - size * 0.02, y + size * 0.02, size / 104)
    g = move(grow(GLYPHS["question"](), size / 100, (0, 0)), x - size * 0.01, y)
    p.fill(move(g, 0, 3).buffer(2.5), dark(VIOLET, 0.7)).fill(g, "#ffffff")


def star_item(p, x, y, size):
    award_star(p, size * 0.5, True)


def coin_item(p, x, y, size):
    coin(p, x, y - size * 0.02, size * 0.47)


def double_coin(p, x, y, size, forever=False):
    if forever:
        p.glow(x, y, size * 0.6, AMBER, 0.8)
        crown = soften(poly((-34, -30), (-18, -16), (0, -40), (18, -16), (34, -30), (28, 0), (-28, 0)), 1.5)
        coin(p, x, y + size * 0.12, size * 0.36)
        p.plate(move(grow(crown, size / 110, (0, 0)), x, y - size * 0.19), GOLD, 3, 3)
    else:
        coin(p, x - size * 0.12, y - size * 0.1, size * 0.33)
        coin(p, x + size * 0.06, y + size * 0.06, size * 0.35)
    double(p, x + size * 0.2, y + size * 0.3, size * 0.36)


ITEMS = [
    ("GOLD", coin_item),
    ("GEM", gem),
    ("BOOSTER_B", lambda p, x, y, s: capsule(p, x, y, s, "B", "#2f9dff")),
    ("BOOSTER_DOUBLEGOLD", double_coin),
    ("BOOSTER_MAGNET", magnet),
    ("BOOSTER_HP", hp_cell),
    ("FREE_RESELECT", reselect),
    ("REMOVE_ADS", no_ads),
    ("PERMANENT_RESELECT", lambda p, x, y, s: reselect(p, x, y, s, True)),
    ("PERMANENT_DOUBLE_GOLD", lambda p, x, y, s: double_coin(p, x, y, s, True)),
    ("ALL_BOOSTER", all_boosters),
    ("SUPER_BOOM", lambda p, x, y, s: bomb(p, x - 3, y + 3, s * 0.94)),
    ("SUPER_SHIELD", shield),
    ("CARD", lambda p, x, y, s: question_card(p, x, y, s, BLUE, "ship")),
    ("RANDOM_CARD", question_card),
    ("NORMAL_BOX", crate),
    ("EPIC_BOX", lambda p, x, y, s: crate(p, x, y, s, True)),
    ("SPIN_TICKET", ticket),
    ("MAIN_PART", lambda p, x, y, s: part(p, x, y, s, main_ship(1, 1, 3))),
    ("SUB_PART", lambda p, x, y, s: part(p, x, y, s, wing_ship(2, 1))),
    ("CORE_PART", lambda p, x, y, s: part(p, x, y, s, power_core(1, 1))),
    ("STAR", star_item),
    ("MAIN_PIECE", lambda p, x, y, s: part(p, x, y, s, main_ship(1, 1, 2), "#2f6de0")),
    ("SUB_PIECE", lambda p, x, y, s: part(p, x, y, s, wing_ship(2, 1), "#e07a1e")),
    ("CORE_PIECE", lambda p, x, y, s: part(p, x, y, s, power_core(1, 1), "#1fa04a")),
    ("RANDOM_PIECE", random_piece),
]


def items():
    for name, draw in ITEMS:
        on(136, draw).save("items/item_" + name)
    for name, draw in (
        ("gold", coin_item),
        ("gem", gem),
        ("star", star_item),
        ("life", heart),
        ("error", warning),
        ("ticket", ticket),
        ("box_epic", lambda p, x, y, s: crate(p, x, y, s, True)),
        ("energy", lambda p, x, y, s: power_bolt(p, x, y, s)),
    ):
        on(72, draw).save("items/ico_" + name)


def power_bolt(p, x, y, size, color=AMBER):
    s = size / 100
    shape = move(grow(poly((10, -48), (-30, 8), (-4, 8), (-12, 48), (30, -12), (4, -12)), s, (0, 0)), x, y)
    p.plate(shape, color, 4 * s, 4 * s, slanted("#fffbd0", light(color, 0.2), dark(color, 0.2)))


# --- Boosters.


def booster(name, draw, color):
    p = Picture(150, 150)
    body = cut(140, 140, 20)
    p.fill(body, INK).fill(body.buffer(-2), down(light(color, 0.5), dark(color, 0.3)))
    p.fill(body.buffer(-6), glowing(0, -10, 92, light(color, 0.12), dark(color, 0.35), dark(color, 0.78)))
    draw(p, 0, 0, 104)
    p.save("items/" + name)


def boosters():
    booster("img-booster-1", lambda p, x, y, s: capsule(p, x, y, s, "B", "#2f9dff"), "#2a62c8")
    booster("img-booster-2", double_coin, "#b0701a")
    booster("img-booster-3", magnet, "#1c8a9a")
    booster("img-booster-4", hp_cell, "#1e8a4a")
    booster("img-booster-buy-SCAN-DAN", bomb, "#b04a1a")
    booster("img-booster-buy-armor-", shield, "#3a55c8")


# --- The shop's heaps.


def heap(draw, places):
    p = Picture(230, 190)
    p.fill(ellipse(0, 74, 104, 15), INK, 0.35)
    for place in places:
        draw(p, *place)
    return p


def coin_heap(columns, loose=(), chest=False):
    p = Picture(230, 190)
    p.fill(ellipse(0, 74, 104, 15), INK, 0.35)
    if chest:
        open_chest(p, chest)
    for x, y, r, n in columns:
        flat_coin(p, x, y, r, n)
    for x, y, r in loose:
        coin(p, x, y, r)
    return p


def open_chest(p, kind):
    color, glow = ("#a8581e", "#ffd45a") if kind == "gold" else ("#2b56c0", "#9dffe8")
    lid = soften(poly((-78, -62), (78, -62), (92, -14), (-92, -14)), 6)
    p.glow(0, -22, 104, glow, 0.75)
    p.plate(lid, color, 5, 3.5)
    p.fill(lid.buffer(-10), dark(color, 0.7))
    if kind == "gold":
        for x, y in ((-56, -8), (-30, -22), (0, -28), (30, -22), (56, -8), (-42, 0), (-14, -8), (16, -8), (44, 0)):
            flat_coin(p, x, y, 23, 1)
    else:
        for x, y, s in (
            (-58, -14, 46),
            (-28, -28, 52),
            (6, -34, 58),
            (38, -26, 52),
            (60, -12, 44),
            (-40, 0, 46),
            (-8, -4, 54),
            (26, 0, 48),
        ):
            gem(p, x, y, s)
    front = soften(poly((-90, 4), (90, 4), (82, 72), (-82, 72)), 5)
    p.plate(front, color, 5, 3.5, down(light(color, 0.2), dark(color, 0.45)))
    for x in (-56, 56):
        p.plate(rect(x, 38, 18, 68), GOLD, 3, 1.5)
    p.plate(front.intersection(rect(0, 8, 200, 12)), GOLD, 3, 1.5)
    p.plate(soften(regular(0, 26, 6, 20, 30), 3), GOLD, 4, 2.5)
    p.fill(circle(0, 26, 8), dark(color, 0.7))


def fan(picture, n, x, y, s, spread=12):
    for i in range(n):
        ticket(picture, x + (i - (n - 1) / 2) * spread, y + abs(i - (n - 1) / 2) * 5, s, -28 + i * 56 / max(1, n - 1))


def shop():
    gems = {
        "19": [(-30, 40, 62), (28, 44, 58)],
        "17": [(0, 2, 62), (-48, 40, 64), (46, 42, 62), (0, 50, 56)],
        "18": [(-30, -18, 62), (32, -14, 60), (-66, 34, 64), (64, 36, 62), (0, 26, 74), (-34, 52, 52), (34, 54, 50)],
        "16": [
            (0, -50, 60),
            (-42, -20, 66),
            (42, -18, 64),
            (0, -4, 70),
            (-78, 34, 62),
            (78, 36, 60),
            (-36, 32, 72),
            (38, 34, 70),
            (0, 50, 58),
        ],
    }
    for number, places in gems.items():
        heap(gem, places).save("items/ico-chest-" + number)
    coin_heap([], chest="gem").save("items/ico-chest-15")
    p = coin_heap([], chest="gem")
    for x, y, s in ((-84, 52, 52), (84, 54, 52), (-56, 68, 42), (58, 70, 40), (0, -62, 66)):
        gem(p, x, y, s)
    p.fill(star(-70, -66, 4, 18, 3), "#ffffff").fill(star(78, -50, 4, 14, 2.6), "#ffffff")
    p.save("items/ico-chest-14")

    coin_heap([(-22, 56, 36, 2), (34, 62, 34, 1)]).save("items/ico-chest-23")
    coin_heap([(8, 30, 36, 3), (-48, 56, 36, 3), (46, 60, 36, 2)]).save("items/ico-chest-24")
    coin_heap([(-30, 26, 36, 5), (36, 26, 36, 4), (-66, 56, 34, 3), (66, 58, 34, 3), (0, 62, 38, 3)]).save(
        "items/ico-chest-25"
    )
    coin_heap(
        [
            (0, 12, 36, 6),
            (-56, 30, 34, 6),
            (56, 30, 34, 5),
            (-80, 60, 30, 3),
            (80, 60, 30, 3),
            (-28, 62, 34, 4),
            (30, 64, 34, 3),
        ],
        [(0, 50, 27)],
    ).save("items/ico-chest-22")
    coin_heap([], chest="gold").save("items/ico-chest-21")
    coin_heap(
        [(-90, 64, 24, 3), (90, 64, 24, 4), (62, 76, 22, 2), (-60, 77, 22, 2)], [(0, -58, 30)], chest="gold"
    ).save("items/ico-chest-20")

    heap(crate, [(-44, 0, 84), (44, 0, 84), (0, 28, 92)]).save("items/ico-chest-12")
    heap(
        crate, [(-38, -42, 70), (38, -42, 70), (-66, 14, 80), (66, 14, 80), (0, 8, 84), (-36, 40, 82), (38, 40, 82)]
    ).save("items/ico-chest-13")
    heap(lambda p, x, y, s: crate(p, x, y, s, True), [(-44, 0, 84), (44, 0, 84), (0, 28, 92)]).save(
        "items/ico-chest-04"
    )
    heap(
        lambda p, x, y, s: crate(p, x, y, s, True),
        [(-38, -42, 70), (38, -42, 70), (-66, 14, 80), (66, 14, 80), (0, 8, 84), (-36, 40, 82), (38, 40, 82)],
    ).save("items/ico-chest-09")
    p = Picture(230, 190)
    fan(p, 3, 0, 0, 118, 30)
    p.save("items/ico-chest-10")
    p = Picture(230, 190)
    fan(p, 5, 0, -32, 88, 28)
    fan(p, 4, 0, 24, 98, 30)
    p.save("items/ico-chest-11")
    p = Picture(230, 190)
    p.glow(0, 0, 94, AMBER, 0.7)
    coin(p, -26, -12, 58)
    coin(p, 28, 14, 62)
    double(p, 66, 56, 54)
    p.save("items/ico-chest-06")

    def bundle(name, color, drawings):
        p = Picture(230, 190)
        p.glow(0, -6, 94, color, 0.85)
        p.fill(ellipse(0, 76, 100, 14), INK, 0.35)
        for draw, *place in drawings:
            draw(p, *place)
        p.save("items/ico-chest-" + name)

    def epic(p, x, y, s):
        crate(p, x, y, s, True)

    bundle(
        "07",
        CYAN,
        [
            (crate, 36, -10, 92),
            (gem, -42, -14, 66),
            (flat_coin, -52, 50, 32, 3),
            (ticket, 10, 52, 62),
            (gem, 66, 48, 42),
        ],
    )
    bundle(
        "08",
        "#5aa8ff",
        [
            (crate, -42, -22, 88),
            (crate, 42, -22, 88),
            (ticket, -60, 44, 66),
            (gem, 2, 24, 84),
            (flat_coin, 62, 56, 34, 4),
        ],
    )
    bundle(
        "03",
        AMBER,
        [
            (epic, 0, -28, 104),
            (crate, -60, 10, 80),
            (crate, 60, 10, 80),
            (flat_coin, -30, 56, 33, 4),
            (flat_coin, 32, 58, 33, 3),
        ],
    )
    bundle(
        "01",
        "#ff6af0",
        [
            (epic, -44, -34, 92),
            (epic, 44, -34, 92),
            (flat_coin, -74, 54, 30, 5),
            (capsule, 70, 40, 58, "B", "#2f9dff"),
            (gem, -12, 22, 100),
            (gem, 32, 50, 50),
        ],
    )
    p = Picture(230, 190)
    p.glow(0, 0, 94, "#ff5ad0", 0.8)
    p.place(power_core(3, 2), -74, 44, 0.36).place(wing_ship(4, 2), 78, 40, 0.46).place(
        main_ship(5, 2, 5), 0, -10, 0.52
    )
    p.save("items/ico-chest-02")


# --- Skills: a hexagon in its part's colour. Cards: a gold frame around a picture.


def beam(p, x, y, size, color="#6dffa4"):
    s = size / 100
    p.glow(x, y, 48 * s, color, 0.7)
    p.fill(rect(x, y, 22 * s, 92 * s, 9 * s), color).fill(rect(x, y, 11 * s, 92 * s, 5 * s), "#ffffff")
    for yy in (-22, 16):
        p.fill(ring(x, y + yy * s, 26 * s, 21 * s), light(color, 0.4), 0.9)


def darts(p, x, y, size, color, ways, reach=40):
    """Shots flying apart from a point below."""
    s = size / 100
    for a in ways:
        dart = soften(poly((0, -15), (6.5, 4), (3, 15), (-3, 15), (-6.5, 4)), 1)
        dart = move(turn(move(grow(dart, s, (0, 0)), 0, -reach * s), a), x, y + 24 * s)
        p.fill(dart.buffer(3.2 * s), color, 0.5).fill(dart, slanted("#ffffff", light(color, 0.45)))


def burst(p, x, y, size, color="#ff7a1e"):
    s = size / 100
    p.glow(x, y, 54 * s, color, 0.8)
    p.fill(soften(star(x, y, 9, 44 * s, 25 * s), 1.5 * s), color).fill(
        soften(star(x, y, 9, 33 * s, 18 * s, 20), 1.5 * s), "#ffd45a"
    ).fill(circle(x, y, 13 * s), "#ffffff")


def blade_arcs(p, x, y, size, color="#ff5ad0"):
    s = size / 100
    for i, r in enumerate((44, 31, 18)):
        moon = circle(x, y + 14 * s, r * s).difference(circle(x, y + (24 + i) * s, r * 0.98 * s))
        p.fill(moon.buffer(2.5 * s), color, 0.45).fill(moon, down("#ffffff", color))


def chain(p, x, y, size, color="#8fb4ff"):
    s = size / 100
    points = [
        (x + a * s, y + b * s) for a, b in ((-42, -30), (-22, -24), (-16, -6), (6, -14), (12, 8), (34, 2), (40, 32))
    ]
    p.fill(line(points, 15 * s), color, 0.35).fill(line(points, 8 * s), color).fill(line(points, 3.6 * s), "#ffffff")
    for a, b in (points[0], points[3], points[-1]):
        p.glow(a, b, 19 * s, color, 0.9, "#ffffff")
        p.fill(circle(a, b, 5.5 * s), "#ffffff")


def regrow(p, x, y, size):
    s = size / 100
    p.fill(arc(x, y, 38 * s, 8 * s, -60, 60), "#7dff8a").fill(arc(x, y, 38 * s, 8 * s, 120, 240), "#7dff8a")
    cross = unary_union([rect(x, y, 44 * s, 15 * s, 3 * s), rect(x, y, 15 * s, 44 * s, 3 * s)])
    p.fill(cross.buffer(3 * s), "#0b5a24").fill(cross, down("#ffffff", "#b5ffc0"))


def ringwave(p, x, y, size, color="#ff6a4a"):
    s = size / 100
    for r, o in ((44, 0.5), (31, 0.75), (18, 1)):
        p.fill(ring(x, y, r * s, (r - 7) * s), light(color, 0.3), o)
    p.fill(circle(x, y, 7 * s), "#ffffff")


def aim(p, x, y, size, color="#8dff7a"):
    s = size / 100
    sight = unary_union(
        [ring(x, y, 36 * s, 29 * s)] + [turn(rect(x, y - 37 * s, 7 * s, 20 * s), a, (x, y)) for a in (0, 90, 180, 270)]
    )
    p.fill(sight.buffer(3 * s), dark(color, 0.7)).fill(sight, color).fill(circle(x, y, 7 * s), "#ffffff")


SKILLS = {
    1: (
        "#2a7cff",
        lambda p, s: [darts(p, x, -16 + abs(x) * 0.3, s * 1.45, "#31e0ff", (0,), 20) for x in (-36, -12, 12, 36)],
    ),
    2: ("#e0502a", lambda p, s: darts(p, 0, 4, s * 1.4, "#ffb638", (-56, -28, 0, 28, 56), 42)),
    3: ("#129a78", lambda p, s: beam(p, 0, 0, s)),
    13: ("#7a3ad0", lambda p, s: [darts(p, x, -28, s * 2.3, "#d79bff", (0,), 10) for x in (-24, 24)]),
    15: ("#a0285c", lambda p, s: blade_arcs(p, 0, 0, s)),
    4: ("#c8581e", lambda p, s: burst(p, 0, 0, s)),
    5: (
        "#b0701a",
        lambda p, s: (burst(p, 0, 0, s * 0.6), darts(p, 0, -24, s * 0.9, "#ffd45a", (0, 60, 120, 180, 240, 300), 44)),
    ),
    6: ("#4a58d0", lambda p, s: chain(p, 0, 0, s)),
    14: ("#2a9a4a", lambda p, s: aim(p, 0, 0, s)),
    16: ("#1e9a3c", lambda p, s: regrow(p, 0, 0, s)),
    17: ("#c8341e", lambda p, s: ringwave(p, 0, 0, s)),
    18: ("#b8901a", lambda p, s: shield(p, 0, 0, s * 0.92, "#ffc42a")),
}


def gold_rain(p, x, y, s):
    coin(p, x - s * 0.2, y - s * 0.16, s * 0.24)
    coin(p, x + s * 0.22, y - s * 0.02, s * 0.24)
    coin(p, x - s * 0.08, y + s * 0.26, s * 0.26)


def part_drop(p, x, y, s):
    puzzle(p, "#2f9dff", x, y, s / 120)
    p.fill(move(grow(star(0, 0, 5, 26, 12), s / 100, (0, 0)), x - s * 0.01, y), "#ffffff")


def super_time(p, x, y, s):
    capsule(p, x, y - s * 0.06, s * 0.9, "S", "#ff8a1e")
    p.fill(circle(x + s * 0.28, y + s * 0.32, s * 0.2), INK).fill(
        circle(x + s * 0.28, y + s * 0.32, s * 0.17), "#ffffff"
    )
    p.fill(
        line([(x + s * 0.28, y + s * 0.2), (x + s * 0.28, y + s * 0.33), (x + s * 0.36, y + s * 0.37)], s * 0.045),
        "#d04a10",
    )


def armed(ship, color):
    def draw(p, x, y, s):
        p.place(ship, x, y + s * 0.16, s * 0.95 / ship.width)
        darts(p, x, y - s * 0.16, s * 0.8, color, (-22, 0, 22), 34)

    return draw


CARDS = {
    1: ("#1c8a9a", magnet),
    2: ("#2a5ac8", part_drop),
    3: ("#a8641a", gold_rain),
    4: ("#b04a1a", super_time),
    5: ("#3a4ad0", armed(main_ship(1, 1, 3), CYAN)),
    6: ("#7a3ab8", armed(wing_ship(2, 1), "#ffb638")),
    7: ("#1e8a4a", lambda p, x, y, s: heart(p, x, y, s * 0.95)),
}


def skills_and_cards():
    for number, (color, draw) in SKILLS.items():
        p = Picture(150, 150)
        body = soften(regular(0, 0, 6, 72, 30), 7)
        p.plate(body, "#8fb0ea", 4, 2.5)
        p.fill(body.buffer(-7), INK).fill(
            body.buffer(-9), glowing(0, -12, 80, light(color, 0.2), dark(color, 0.2), dark(color, 0.7))
        )
        draw(p, 86)
        p.save("items/skill_%d" % number)
    for number, (color, draw) in CARDS.items():
        p = Picture(220, 290)
        body = cut(204, 272, 20)
        shadow(p, body, 5, 0.5)
        p.plate(body, GOLD, 5, 2.5, down("#ffe9a0", GOLD, "#c06a10"))
        p.fill(body.buffer(-10), INK).fill(body.buffer(-12), down(light(color, 0.1), dark(color, 0.5)))
        window = cut(170, 170, 14, 0, -34)
        p.fill(window, glowing(0, -34, 120, light(color, 0.5), color, dark(color, 0.65)))
        for i in range(10):
            a = i * math.pi / 5
            ray = poly(
                (0, -34),
                (150 * math.sin(a - 0.12), -34 + 150 * math.cos(a - 0.12)),
                (150 * math.sin(a + 0.12), -34 + 150 * math.cos(a + 0.12)),
            )
            p.fill(ray.intersection(window), "#ffffff", 0.1)
        p.fill(window.difference(window.buffer(-2.5)), light(GOLD, 0.3), 0.9)
        draw(p, 0, -34, 128)
        p.fill(rect(0, 90, 160, 46, -10), INK, 0.5)  # the card's value is written here
        p.save("items/card_%d" % number)


# --- What falls in play.


def drops():
    p = Picture(96, 96)
    capsule(p, 0, 0, 78, "B", "#2f9dff")
    p.save("flight/B")
    p = Picture(96, 96)
    capsule(p, 0, 0, 80, "S", "#ff8a1e")
    p.save("flight/SS")
    p = Picture(52, 54)
    coin(p, 0, -1, 22)
    p.save("flight/Gold-2")
    for ship in range(1, len(MAIN) + 1):
        main_ship(ship, 1, 2).save("flight/M%d" % ship, 0.22)
    for ship in range(1, len(WING) + 1):
        wing_ship(ship, 1).save("flight/F%d" % ship, 0.36)
    for core in range(1, len(CORE) + 1):
        power_core(core, 1).save("flight/S%d" % core, 0.34)
    for name, color in (("ship", CYAN), ("wing", "#4dff9a")):  # frames around parts that fall
        p = Picture(120, 120)
        frame = regular(0, 0, 6, 54, 30) if name == "ship" else regular(0, 0, 4, 56)
        frame = soften(frame, 5)
        p.fill(frame, glowing(0, 0, 56, (color, 0.05), (color, 0.12), (color, 0.45)))
        p.fill(frame.difference(frame.buffer(-4)), color).fill(
            frame.buffer(-1.2).difference(frame.buffer(-2.6)), "#ffffff", 0.85
        )
        p.save("flight/part_frame_" + name)
    p = Picture(136, 140)  # in their place, around a part that is weaker than the player's own
    arrow = soften(poly((-42, -62), (42, -62), (42, 0), (64, 0), (0, 64), (-64, 0), (-42, 0)), 4)
    p.fill(arrow.buffer(3).difference(arrow), INK, 0.85).fill(arrow, down(dark(RED, 0.8), dark(RED, 0.6), RED), 0.75)
    p.fill(arrow.difference(arrow.buffer(-7)), light(RED, 0.45)).save("flight/part_frame_weaker")
    for core, color in enumerate(CORE, 1):
        p = Picture(120, 120)
        for a in (0, 120, 240):
            p.fill(arc(0, 0, 50, 5, a + 10, a + 110), color).fill(arc(0, 0, 50, 2, a + 14, a + 106), "#ffffff", 0.85)
        p.save("flight/core_circle_%d" % core)


def lucky_boxes():
    """Large ones that open: assets/skeletons/lucky_box.json."""
    for number in (1, 2):
        for piece in ("front", "lid"):
            p = Picture(400, 360)
            crate(p, 0, 0, 340, number == 2, (piece,))
            p.save("screens/box_%d_%s" % (number, piece))


if __name__ == "__main__":
    for make in (items, lucky_boxes, boosters, shop, skills_and_cards, drops):
        make()
