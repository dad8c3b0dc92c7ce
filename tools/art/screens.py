"""Pictures of single screens: the flight panel, banners, the wheel, badges of rank and mode."""
from enemies import N, S, Hull, scheme, warship
from fighters import facets, main_ship
from hulls import *
from items import bomb, regrow, ringwave, shield
from palette import *
from ui import award_star, cut, shadow


def flight_panel():
    for name, color, draw in (
        ("skill_1", "#1e9a3c", lambda p: regrow(p, 0, -7, 88)),
        ("skill_2", "#c8341e", lambda p: ringwave(p, 0, -7, 88)),
        ("skill_3", "#b8901a", lambda p: shield(p, 0, -7, 80, "#ffc42a")),
        ("shield", "#2a5ac8", lambda p: shield(p, 0, -7, 80)),
        ("boom", "#b04a1a", lambda p: bomb(p, 0, -6, 78)),
    ):
        p = Picture(150, 156)  # lies over the fight: a dark glass button with a lit rim
        face = circle(0, -5, 64)
        p.fill(move(face, 0, 8).buffer(3), INK, 0.85).fill(face.buffer(3), INK).fill(
            face, down(light(color, 0.55), color, dark(color, 0.4))
        )
        p.fill(circle(0, -5, 56), glowing(0, -22, 74, mix(color, NAVY, 0.2), dark(color, 0.62)))
        draw(p)
        p.fill(circle(0, -5, 64).difference(circle(2, -2, 64)), "#ffffff", 0.7)
        p.save("flight/hud_" + name)
    Picture(150, 156).fill(circle(0, -5, 57), INK, 0.74).save("flight/hud_cooldown")
    for name, color in (("off", "#24345f"), ("on", CYAN)):  # one step of power
        p = Picture(62, 30)
        step = poly((-22, -10), (28, -10), (22, 10), (-28, 10))
        p.fill(step.buffer(2.4), INK, 0.8).fill(step, down(light(color, 0.5 if name != "off" else 0.1), color))
        p.save("flight/hud_power_" + name)
    p = Picture(96, 96)  # the ground of the instruments, so that what flies below them can't be taken for them
    plate = rect(0, 0, 88, 88, 24)
    p.fill(plate, STEEL, 0.5).fill(plate.buffer(-2.5), INK, 0.86).save("flight/hud_plate")
    p = Picture(360, 46)
    frame = poly((-168, -18), (176, -18), (166, 18), (-178, 18))
    p.fill(frame.buffer(3), INK, 0.85).fill(frame, down("#7fa4ec", "#2a4280")).fill(frame.buffer(-3), "#0a1128")
    p.save("flight/hud_hp_frame")
    p = Picture(360, 46)
    body = frame.buffer(-5)
    p.fill(body, down("#ffffff", "#e4e4e4", "#b0b0b0")).fill(
        body.buffer(-2).intersection(box(-999, -99, 999, -4)), "#ffffff"
    ).save("flight/hud_hp_fill")
    p = Picture(240, 240)  # the ring that asks the finger back onto the ship
    for i in range(4):
        p.fill(arc(0, 0, 104, 7, i * 90 + 12, i * 90 + 78), CYAN, 0.9).fill(
            turn(poly((-11, -86), (0, -74), (11, -86)), i * 90), "#ffffff"
        )
    p.save("flight/hud_touch")
    p = Picture(256, 256)  # stretched over the screen: its edges redden when he is hurt
    p.fill(rect(0, 0, 256, 256), glowing(0, 0, 181, ("#ffffff", 0), ("#ffffff", 0, 0.52), ("#ffffff", 0.3, 0.72), ("#ffffff", 1, 1)))
    p.save("flight/hud_edges")


def gold_wings(p):
    """Four feathers a side, the longest on top."""
    for i, (length, lift) in enumerate(((112, 74), (96, 44), (78, 16), (60, -8))):
        feather = poly(
            (300, 22 + i * 6),
            (312 + length * 0.7, -lift - 18),
            (318 + length, -lift - 30),
            (322 + length * 0.8, -lift + 14),
            (310, 48 + i * 6),
        )
        for shape in (feather, mirror(feather)):
            p.plate(shape, mix("#ffd75a", "#d8801a", i / 4), 4, 2.6)


def banners():
    """Grounds for the great words, which the game writes in the player's language."""
    p = Picture(900, 330)
    p.glow(0, 0, 160, AMBER, 0.8, squeeze=2.6)
    gold_wings(p)
    plate_ = soften(poly((-330, -56), (330, -56), (366, 0), (330, 58), (-330, 58), (-366, 0)), 4)
    shadow(p, plate_, 10, 0.6)
    p.plate(plate_, AMBER, 6, 4, down("#ffe89a", "#ffb42a", "#d8640a"))
    p.fill(plate_.buffer(-11), INK).fill(plate_.buffer(-14), down("#2f62c8", "#142a68"))
    p.place(star_picture(64), 0, -96, 1).place(star_picture(44), -92, -78, 1, -14).place(
        star_picture(44), 92, -78, 1, 14
    )
    p.save("ui/banner_victory")
    p = Picture(900, 330)
    p.glow(0, 0, 160, "#c01f3a", 0.8, squeeze=2.6)
    p.plate(both(poly((300, -30), (430, -70), (400, -10), (440, 30), (320, 44))), "#6a2438", 4, 3)
    p.plate(plate_, "#8a93ac", 6, 4, down("#c4ccdc", "#78809a", "#3a4058"))
    p.fill(plate_.buffer(-11), INK).fill(plate_.buffer(-14), down("#8c1a34", "#3a0c20"))
    crack = line([(120, -60), (134, -24), (112, -4), (140, 22), (126, 60)], 5, False)
    p.fill(crack, INK).fill(move(crack, 3, 1), "#c4ccdc", 0.5)
    p.save("ui/banner_defeat")
    p = Picture(216, 150)  # repeats from left to right
    p.fill(
        rect(0, 0, 216, 150),
        down((INK, 0), ("#3a0614", 0.85, 0.2), ("#5c0a1c", 0.92, 0.5), ("#3a0614", 0.85, 0.8), (INK, 0)),
    )
    for y in (-52, 52):
        p.fill(rect(0, y, 216, 22), "#160408")
        for i in range(-4, 5):
            p.fill(
                poly(
                    (i * 54 - 13, y - 11), (i * 54 + 14, y - 11), (i * 54 + 1, y + 11), (i * 54 - 26, y + 11)
                ).intersection(rect(0, y, 216, 22)),
                down("#ff7a5a", "#f0283e"),
            )
    p.save("ui/banner_warning")


def star_picture(r):
    p = Picture(r * 2.4, r * 2.4)
    award_star(p, r, True)
    return p


def wheel_face():
    p = Picture(860, 860)
    p.fill(circle(0, 10, 424), INK, 0.5)
    p.plate(circle(0, 0, 416), AMBER, 8, 4, slanted("#fff0a8", "#ffb42a", "#c05a08"))
    p.fill(circle(0, 0, 388), INK)
    for i in range(12):
        a = math.radians(i * 30)
        wedge = poly(
            (0, 0),
            *[
                (384 * math.sin(a + math.radians(k * 3 - 15)), -384 * math.cos(a + math.radians(k * 3 - 15)))
                for k in range(11)
            ]
        )
        color = ("#2a5cc8", "#7a3ad0", "#1c8a9a")[i % 3]
        p.fill(wedge.buffer(-2), glowing(0, 0, 384, dark(color, 0.5), color, light(color, 0.22)))
    for i in range(24):
        a = math.radians(i * 15 + 7.5)
        x, y = 402 * math.sin(a), -402 * math.cos(a)
        p.fill(circle(x, y, 8.5), "#7a3404").fill(circle(x, y, 7), "#ffffff" if i % 2 else "#ffe27a")
    p.plate(circle(0, 0, 92), "#ffcf5a", 6, 4)
    p.fill(circle(0, 0, 76), slanted("#5aa8ff", "#1c3f9c"))
    return p


def wheel():
    wheel_face().save("screens/spin_wheel")
    p = Picture(110, 140)
    arrow = soften(poly((-38, -50), (38, -50), (44, -20), (0, 58), (-44, -20)), 5)
    p.fill(move(arrow, 0, 6).buffer(4), INK, 0.5)
    p.plate(arrow, RED, 5, 4).fill(circle(0, -22, 15), "#ffffff").fill(circle(0, -22, 10), "#ffcf5a")
    p.save("screens/spin_pointer")
    # Light on one of the slices, around the middle of the wheel.
    p = Picture(220, 780)
    edge = [(math.sin(math.radians(a)), -math.cos(math.radians(a))) for a in range(-15, 16, 3)]
    p.fill(
        poly(*[(96 * x, 96 * y) for x, y in edge], *[(382 * x, 382 * y) for x, y in reversed(edge)]),
        glowing(0, 0, 382, ("#ffffff", 0.0), ("#ffffff", 0.6)),
    )
    p.save("screens/spin_light")


def badges():
    metals = [
        "#b87a4a",
        "#b87a4a",
        "#c8d2e4",
        "#c8d2e4",
        "#ffc23a",
        "#ffc23a",
        "#5ad8ff",
        "#5ad8ff",
        "#c07aff",
        "#ff5a8a",
    ]
    for rank, metal in enumerate(metals, 1):
        p = Picture(130, 130)
        if rank > 4:
            p.glow(0, 0, 64, metal, 0.6)
        if rank % 2 == 0 or rank > 8:
            for i in range(2 + rank // 4):
                p.plate(
                    both(turn(poly((30, -8), (62 - i * 5, -16), (54 - i * 4, 4), (30, 10)), 14 - i * 24 + 8)),
                    light(metal, 0.2),
                    2.5,
                    2,
                )
        p.plate(soften(sym((0, -54), (22, -40), (44, -38), (40, 14), (0, 54)), 3), metal, 4, 3)
        p.fill(soften(sym((0, -40), (17, -30), (33, -28), (30, 10), (0, 39)), 2), slanted("#3a62c0", "#14245c"))
        for i in range(rank if rank <= 3 else (rank - 1) % 3 + 1):
            n = rank if rank <= 3 else (rank - 1) % 3 + 1
            x = (i - (n - 1) / 2) * 17
            p.fill(star(x, -4, 5, 9.5, 4.2), "#fff0a0")
        p.save("screens/vip_%d" % rank)
    for number, (color, n) in enumerate(
        (("#b87a4a", 1), ("#c8d2e4", 2), ("#ffc23a", 3), ("#5ad8ff", 4), ("#ff5a8a", 5)), 1
    ):
        p = Picture(190, 190)  # leagues of the duels
        p.glow(0, 0, 92, color, 0.5)
        for i in range(n):
            p.plate(
                both(turn(poly((20, -10), (88 - i * 4, -22), (74, 0), (22, 10)), i * 17 - 26)),
                light(color, 0.1 + i * 0.06),
                3,
                2.2,
            )
        gem_ = soften(sym((0, -62), (36, -34), (36, 26), (0, 62)), 2)
        p.plate(gem_, "#31457e", 4, 3)
        facets(p, sym((0, -48), (26, -26), (26, 18), (0, 48)), color)
        p.save("screens/league_%d" % number)


def modes():
    """The doors to the ways of playing."""

    def door(name, color, draw):
        p = Picture(460, 270)
        body = cut(444, 250, 30, 0, -2)
        shadow(p, body, 8, 0.6)
        p.plate(body, light(color, 0.2), 5, 3)
        inside = body.buffer(-9)
        p.fill(inside, glowing(60, -10, 300, light(color, 0.2), color, dark(color, 0.75)))
        for i in range(14):
            a = i * math.pi / 7
            ray = poly(
                (60, 0),
                (60 + 500 * math.sin(a - 0.09), 500 * math.cos(a - 0.09)),
                (60 + 500 * math.sin(a + 0.09), 500 * math.cos(a + 0.09)),
            )
            p.fill(ray.intersection(inside), "#ffffff", 0.07)
        draw(p)
        p.fill(inside.intersection(box(-999, 72, 999, 999)), INK, 0.62)  # the name is written here
        p.save("screens/mode_" + name)

    boss = Picture(640, 600)
    hull, no_frame = Hull(boss, *scheme(10), down=True), lambda h: None
    warship(hull, 2.6, "hammer", "claw bat", [S, N], "horns tail", "big", no_frame, [(150, 20, 26)])

    door(
        "campaign",
        "#2a62c8",
        lambda p: p.place(main_ship(1, 1, 5), 60, -24, 0.66).place(main_ship(2, 1, 3), -92, 6, 0.4),
    )
    loop = line(
        [
            (
                50 + 100 * math.cos(t) / (1 + math.sin(t) ** 2),
                -26 + 120 * math.sin(t) * math.cos(t) / (1 + math.sin(t) ** 2),
            )
            for t in (i * math.pi / 40 for i in range(81))
        ],
        21,
    )
    door(
        "endless",
        "#7a3ad0",
        lambda p: p.fill(loop.buffer(6), INK)
        .fill(loop, down("#ffffff", "#d7a5ff"))
        .place(main_ship(3, 1, 4), -122, -18, 0.5),
    )
    door(
        "pvp",
        "#b8541a",
        lambda p: p.place(main_ship(4, 1, 4), -62, -22, 0.52, 62)
        .place(main_ship(5, 1, 4), 120, -22, 0.52, -62)
        .fill(star(30, -24, 8, 34, 12), "#ffffff")
        .glow(30, -24, 60, "#ffd45a", 0.9),
    )
    door("boss_event", "#a0243c", lambda p: p)
    boss.save("screens/mode_boss", 0.5)  # comes out of its door while the event runs


if __name__ == "__main__":
    for make in (flight_panel, banners, wheel, badges, modes):
        make()
