"""Shots, flashes, bursts, beams and shields. What a particle system tints is white."""
from hulls import *
from palette import *

# The colours of the ship's five tiers: always cool, so that nothing of the player's looks like gold or danger.
TIER = ["#00dcff", "#4f8cff", "#35ffa6", "#a757f7", "#c8b4ff"]


def halo(p, shape, color, reach, strength):
    """Light that fades away from a shape of any form."""
    steps = max(4, round(reach))
    for i in range(steps):
        p.fill(shape.buffer(reach * (1 - i / steps) ** 1.4), color, strength * 2.2 / steps * (0.35 + 0.65 * i / steps))


# --- The player's shots: slim, pointed up, white heart in a cool sheath.


def bolt(width, length, color, fins=0, name=None, tail=0):
    w, l = width / 2, length / 2
    p = Picture(width + 28, length + 30 + 2 * tail)
    if tail:  # a streak of light that it draws behind itself
        streak = sym((0, 0), (w * 0.9, l * 0.3), (0.4, l + tail))
        p.fill(streak.buffer(3), down((color, 0.45), (color, 0)))
        p.fill(streak, down(light(color, 0.6), (light(color, 0.3), 0.75), (color, 0)))
    body = curve(
        "M0 %g C%g %g %g %g %g %g C%g %g %g %g 0 %g C%g %g %g %g %g %g C%g %g %g %g 0 %g Z"
        % (
            -l,
            w * 0.7,
            -l * 0.6,
            w,
            -l * 0.3,
            w,
            0,
            w,
            l * 0.4,
            w * 0.5,
            l * 0.7,
            l,
            -w * 0.5,
            l * 0.7,
            -w,
            l * 0.4,
            -w,
            0,
            -w,
            -l * 0.3,
            -w * 0.7,
            -l * 0.6,
            -l,
        )
    )
    halo(p, body, color, 13, 0.75)
    p.fill(body.buffer(1.2), color, 0.8)
    if fins:
        fin = both(poly((w * 0.5, l * 0.05), (w + 5, l * 0.55), (w + 3, l * 0.8), (w * 0.3, l * 0.6)))
        p.fill(fin, color, 0.9)
    p.fill(body, down("#ffffff", light(color, 0.6), color))
    p.fill(grow(body, 0.55, (0, -l * 0.2)), "#ffffff")
    return p.save("flight/" + name)


def player_shots():
    for tier, color in enumerate(TIER, 1):
        cool = mix(color, "#9fe8ff", 0.12)
        for step in range(5):
            bolt(15 + step * 1.6, 58 + step * 6, cool, step >= 3, "bullet_1_%d_%d" % (tier, step), 44)
            bolt(17 + step * 1.6, 50 + step * 4, cool, step >= 3, "bullet_2_%d_%d" % (tier, step), 30)
        bolt(20, 54, cool, 1, "bullet_4_%d_0" % tier)
        shell(tier, cool)
    bolt(8, 40, CYAN, 0, "bullet_3")
    bolt(9, 38, "#b79bff", 0, "bullet_44")
    bolt(20, 84, CYAN, 1, "bullet_9")
    bolt(16, 64, "#7ff0e0", 1, "bullet_10")
    bolt(22, 90, "#d79bff", 1, "bullet_11")
    bolt(7, 30, "#8db4ff", 0, "bullet_wing_3")
    bolt(9, 34, "#9dff8a", 1, "bullet_wing_4")
    comet()
    for step in range(1, 7):
        bolt(
            6 + step * 0.9,
            26 + step * 3,
            ["#7fe4ff", "#7fe4ff", "#9dffc0", "#c0a8ff", "#8ab4ff", "#ffffff"][step - 1],
            step > 3,
            "bullet_wing_2.%d" % step,
        )
    moon = curve("M-104 34 C-66 -48 66 -48 104 34 C62 -24 -62 -24 -104 34 Z")
    p = Picture(230, 110)  # a blade
    p.fill(moon.buffer(1.6), "#ffffff", 0.35).fill(moon, "#ffffff").save("flight/bullet_5")
    p = Picture(230, 110)  # its light, in the colour of its level
    halo(p, moon, "#ffffff", 15, 0.9)
    p.save("flight/slash_glow")
    p = Picture(64, 64)  # the sweeping ring's pieces
    wave = arc(0, 34, 40, 8, -38, 38)
    p.fill(wave.buffer(7), "#ff5a3a", 0.25).fill(wave.buffer(3), "#ff7a4a", 0.6).fill(wave, "#ffffff").save(
        "flight/bullet_clear"
    )


def comet():
    """The light around special shots: a hot head and a long tail. White, for the gun's colour."""
    p = Picture(72, 260)  # the head is in the middle
    for i in range(14):
        half, end, strength = 17 - i, 128 - i * 4, 0.05 + i * 0.012
        body = curve(
            "M0 %g C%g %g %g %g 0 %g C%g %g %g %g 0 %g Z"
            % (
                -half * 2,
                half * 1.6,
                -half * 1.6,
                half * 0.6,
                end * 0.3,
                end,
                -half * 0.6,
                end * 0.3,
                -half * 1.6,
                -half * 1.6,
                -half * 2,
            )
        )
        p.fill(body, down("#ffffff", "#ffffff", ("#ffffff", 0.55), ("#ffffff", 0.2), ("#ffffff", 0)), strength)
    p.save("flight/comet")


def shell(tier, color):
    """Wing ship 1 throws these."""
    p = Picture(52, 62)
    p.glow(0, 0, 25, color, 0.3)
    for side in (-1, 1):
        p.plate(poly((side * 6, 8), (side * 15, 22), (side * 13, 26), (side * 4, 20)), color, 1.5, 1.6)
    body = soften(sym((0, -26), (8, -16), (11, 0), (8, 16), (0, 20)), 2)
    p.plate(body, "#7f9cc8", 2.4, 2)
    p.fill(rect(0, -2, 30, 7).intersection(body.buffer(-1)), color)
    if tier > 2:
        p.fill(rect(0, 9, 30, 4).intersection(body.buffer(-1)), color)
    p.fill(circle(0, -13, 3), light(color, 0.5)).save("flight/Bom_%d" % tier)


# --- Enemy shots: warm and round, light heart, dark rim, so that they stand out on everything.
# None is gold or orange and turns: that is what coins do, which fall among them.


def pearl(p, shape, color, heart=None, x=0, y=0):
    r = (shape.bounds[2] - shape.bounds[0]) / 2
    p.fill(shape.buffer(5), color, 0.2).fill(shape.buffer(3.2), "#3a0410").fill(shape, dark(color, 0.12))
    p.fill(shape.buffer(-r * 0.16), color).fill(shape.buffer(-r * 0.36), light(color, 0.55))
    p.fill(shape.buffer(-r * 0.52), heart or "#fffbe0")


def enemy_shots():
    def shot(name, size, shape, color):
        p = Picture(*size)
        pearl(p, shape, color)
        p.save("flight/" + name)

    shot("bullet_enemy_1", (42, 42), circle(0, 0, 14), "#ff5a1e")
    shot("bullet_enemy_2", (48, 48), circle(0, 0, 17), "#ff2f6a")
    shot("bullet_14", (34, 34), circle(0, 0, 10.5), "#ff4a8a")
    shot("bullet_20", (38, 38), circle(0, 0, 12.5), "#ff3ac0")
    shot("bullet_enemy_7", (56, 56), rect(0, 0, 34, 34, 7), "#ff4a2a")
    shot("bullet_enemy_8", (92, 92), circle(0, 0, 37), "#ff2a4a")
    shot("bullet_enemy_4", (34, 62), soften(sym((0, -24), (8, -8), (9, 6), (5, 20), (0, 24)), 3), "#ff4a2a")

    # A ring that spins: three pearls around a lit middle. More light than dark, or it would vanish before violet rock.
    p = Picture(56, 56)
    p.fill(circle(0, 0, 26), "#ff6ad0", 0.35).fill(circle(0, 0, 22.5), "#3a0430").fill(circle(0, 0, 20), "#ff3ac0")
    p.fill(circle(0, 0, 12), "#ff9ae2").fill(circle(0, 0, 7.5), "#fff0fc")
    for i in range(3):
        a = i * 2 * math.pi / 3
        x, y = 15 * math.sin(a), -15 * math.cos(a)
        p.fill(circle(x, y, 8), "#3a0430").fill(circle(x, y, 6.2), "#fff0fc")
    p.save("flight/bullet_enemy_3")

    p = Picture(50, 84)  # a missile, nose up; red all over, since the player's are white
    p.glow(0, -2, 25, "#ff2a1e", 0.9)
    p.glow(0, 27, 14, "#ffb42a", 1, "#ffffff")
    for side in (-1, 1):
        p.plate(poly((side * 5, 6), (side * 17, 22), (side * 16, 28), (side * 5, 22)), "#c01f3a", 1.5, 2)
        p.plate(poly((side * 5, -16), (side * 12, -8), (side * 12, -2), (side * 5, -5)), "#c01f3a", 1.5, 2)
    body = soften(sym((0, -34), (8, -22), (9, 0), (8, 24), (0, 26)), 2)
    p.plate(body, "#ff7a4a", 2.4, 2.6)
    p.fill(sym((0, -40), (20, -40), (20, -20), (0, -16)).intersection(body.buffer(-1)), "#fff0d0")
    p.fill(circle(0, -4, 4.5), "#3a0410").fill(circle(0, -4, 3), "#ffe27a").save("flight/bullet_enemy_5")

    p = Picture(80, 80)  # a shell about to burst
    p.fill(soften(star(0, 0, 8, 35, 24), 2).buffer(3), "#3a0410").fill(soften(star(0, 0, 8, 35, 24), 2), "#d8285a")
    pearl(p, circle(0, 0, 20), "#ff3a8a", "#ffe8f4")
    p.save("flight/bullet_enemy_6")


# --- Flashes and bursts.


def rays(p, count, outer, inner, color, opacity=1.0, turned=0):
    p.fill(star(0, 0, count, outer, inner, turned), color, opacity)


def flashes():
    for i, (length, width, strength) in enumerate(((34, 9, 1), (48, 7, 0.9), (40, 4, 0.5)), 1):
        for name, color in (("muzzle", "#6fe6ff"), ("muzzle_enemy", "#ff9a3a")):
            p = Picture(90, 110)  # its foot stands in the picture's middle, the flame points up
            p.glow(0, 0, 30, color, 0.7 * strength, "#ffffff")
            for lean, part in ((0, 1), (-24, 0.5), (24, 0.5)):
                flame = turn(
                    sym((0, -length * part), (width * 0.5, -length * part * 0.3), (width * 0.3, 2), (0, 4)), lean
                )
                halo(p, flame, color, 5, 0.5 * strength)
                p.fill(flame, "#ffffff", strength)
            p.save("flight/%s_%d" % (name, i))
    for i, points, outer, inner in ((2, 6, 38, 8), (3, 7, 44, 4)):
        p = Picture(96, 96)
        p.glow(0, 0, 46 - i * 6, "#ffffff", 0.8 / i)
        if i < 3:
            rays(p, points, outer, inner, "#ffffff", 1, i * 17)
        else:  # the rays tear off and fly away
            torn = star(0, 0, points, outer, inner + 6, i * 17).difference(circle(0, 0, 11 * (i - 1)))
            p.fill(torn, "#ffffff", 1.1 - i * 0.2)
        p.save("flight/hit_%d" % i)
    p = Picture(160, 160)
    p.glow(0, 0, 79, "#ffffff", 1, "#ffffff")
    rays(p, 4, 78, 7, "#ffffff", 0.8)
    rays(p, 4, 46, 8, "#ffffff", 0.7, 45)
    p.save("flight/flash")
    Picture(128, 128).glow(0, 0, 63, "#ffffff", 1).save("flight/glow")
    Picture(20, 64).fill(
        sym((0, -30), (4.5, 12), (3, 24), (0, 28)), down(("#ffffff", 0), ("#ffffff", 0.8), ("#ffffff", 1))
    ).save("flight/spark")
    Picture(32, 32).glow(0, 0, 15, "#ffffff", 1, "#ffffff").fill(circle(0, 0, 4.5), "#ffffff").save("flight/ember")
    Picture(48, 48).fill(star(0, 0, 4, 23, 3), "#ffffff").glow(0, 0, 11, "#ffffff", 1).save("flight/twinkle")
    p = Picture(256, 256)  # a shock wave: sharp outside, soft inside
    p.fill(
        circle(0, 0, 126),
        glowing(
            0,
            0,
            126,
            ("#ffffff", 0, 0),
            ("#ffffff", 0, 0.62),
            ("#ffffff", 0.35, 0.86),
            ("#ffffff", 1, 0.965),
            ("#ffffff", 0, 1),
        ),
    )
    p.save("flight/ring")
    p = Picture(256, 256)
    p.fill(
        circle(0, 0, 126),
        glowing(0, 0, 126, ("#ffffff", 0, 0), ("#ffffff", 0, 0.9), ("#ffffff", 1, 0.955), ("#ffffff", 0, 1)),
    )
    p.save("flight/ring_thin")


def puff(seed, r):
    """A billow: many balls of different sizes, grown together."""
    import random

    pick = random.Random(seed)
    balls = [circle(0, 0, r * 0.62)]
    for i in range(11):
        a, away = i * 2 * math.pi / 11 + pick.random() * 0.4, r * (0.46 + 0.2 * pick.random())
        balls.append(circle(away * math.cos(a), away * math.sin(a), r * (0.2 + 0.17 * pick.random())))
    return soften(unary_union(balls), 1.5)


def bursts():
    # Six frames of fire, from white heart to torn smoke.
    looks = [
        (34, "#ffffff", "#fff0a0", "#ffb42a", 0),
        (52, "#fffbe0", "#ffd45a", "#ff7a1e", 0),
        (64, "#fff0a0", "#ff9a2a", "#e0401a", 0),
        (72, "#ffc45a", "#f0541e", "#8a2018", 0.28),
        (77, "#f0702a", "#8a2a20", "#3c1a22", 0.5),
    ]
    for i, (r, heart, middle, rim, hole) in enumerate(looks, 1):
        p = Picture(176, 176)
        body = puff(i, r)
        if hole:
            body = body.difference(move(grow(puff(i + 20, r), hole), 4, -3))
        fade = 1 if i < 4 else 1 - (i - 3) * 0.24
        p.fill(circle(0, 0, 86), glowing(0, 0, 86, (middle, 0.5 * fade), (middle, 0)))
        p.fill(body.buffer(2), rim, fade * 0.9)
        p.fill(body, glowing(-r * 0.2, -r * 0.25, r * 1.25, heart, middle, rim), fade)
        if i < 4:
            p.fill(move(grow(puff(i + 9, r), 0.55), -r * 0.1, -r * 0.12), heart, 0.85)
        p.save("flight/fire_%d" % i)
    for i in range(1, 3):
        p = Picture(128, 128)
        body = puff(40 + i, 56)
        p.fill(body, glowing(-10, -14, 66, ("#ffffff", 0.75), ("#d8dce8", 0.5), ("#a0a8c0", 0.1))).save(
            "flight/smoke_%d" % i
        )
    scraps = [
        ((-14, -10), (6, -16), (16, -2), (4, 12), (-10, 8)),
        ((-18, -4), (2, -9), (18, -3), (8, 7), (-12, 8)),
        ((-8, -16), (8, -12), (11, 6), (-2, 17), (-9, 4)),
    ]
    for i, points in enumerate(scraps, 1):
        p = Picture(48, 48)
        p.plate(poly(*points), "#8a93ac", 2.6, 2).groove(line([(-20, 3), (20, -3)], 1.8), poly(*points), "#8a93ac")
        p.fill(poly(*points).difference(move(poly(*points), 2, -3)), "#ff8a2a", 0.8).save("flight/debris_%d" % i)


# --- Beams: lie along a line from left to right and repeat.


def stream(color, name):
    """The player's beam, to be added to what lies behind: a thin heart, and two currents that wind around it."""
    p = Picture(256, 64)
    whole = rect(0, 0, 256, 64)

    def bell(paint, strength, width):
        heights = [math.exp(-((y / width) ** 2)) for y in range(-32, 33, 4)]
        edge = heights[0]
        p.fill(whole, down(*[(paint, strength * max(h - edge, 0)) for h in heights]))

    bell(color, 0.5, 15)
    bell(color, 0.8, 6)
    for turned, strength in ((0, 1), (math.pi, 0.8)):
        wave = [(x, 10.5 * math.sin(x * math.pi / 64 + turned)) for x in range(-132, 133, 4)]
        for width, paint, opacity in ((7, color, 0.16), (4, color, 0.4), (1.6, light(color, 0.75), 0.9)):
            p.fill(line(wave, width).intersection(whole), paint, opacity * strength)
    bell("#ffffff", 1, 4.2)
    p.save("flight/" + name)


def beams():
    for tier, color in enumerate(TIER, 1):
        stream(color, "laser_%d" % tier)
    for number, color in ("enemy", "#ff3a2a"), ("boss", "#ff7a1e"):
        p = Picture(128, 64)
        for half, strength in ((31, 0.1), (24, 0.16), (18, 0.3), (13, 0.6)):
            p.fill(rect(0, 0, 128, half * 2), down((color, 0), (color, strength), (color, strength), (color, 0)))
        p.fill(rect(0, 0, 128, 20), down(color, "#ffffff", "#ffffff", color)).fill(rect(0, 0, 128, 9), "#ffffff")
        for x, y in ((-40, -10.5), (24, 10.5)):  # currents that run along
            p.fill(ellipse(x, y, 22, 1.5), "#ffffff", 0.8)
        p.save("flight/laser_%s" % number)
    p = Picture(64, 12)
    p.fill(rect(0, 0, 34, 4, 2), "#ff5a4a").fill(rect(0, 0, 30, 1.6), "#ffd0c0").save("flight/aim_line")
    p = Picture(64, 16)
    p.fill(rect(0, 0, 64, 16), down(("#ffffff", 0), ("#ffffff", 1), ("#ffffff", 0))).save("flight/trail")

    import random

    cool, hot = ("#6a8cff", "#dfe8ff", "#5a7aff", "#b8ccff"), ("#ff6a3a", "#ffe4d0", "#ff4a2a", "#ffc090")
    bolts = [(str(n), n, cool) for n in range(1, 4)] + [("enemy_%d" % n, n, hot) for n in (1, 2)]
    for name, number, (twig_glow, twig_core, glow, rim) in bolts:  # lightning, 350 long, lying; it repeats
        pick = random.Random(number * 7)

        def jagged(start, end, sway):
            points = [start, end]
            while sway > 2:
                finer = [points[0]]
                for a, b in zip(points, points[1:]):
                    along = 0.5 + pick.uniform(-0.14, 0.14)
                    finer += [
                        (a[0] + (b[0] - a[0]) * along, a[1] + (b[1] - a[1]) * along + pick.uniform(-sway, sway)),
                        b,
                    ]
                points, sway = finer, sway * 0.56
            return points

        p = Picture(350, 76)
        whole = rect(0, 0, 350, 76)
        main = jagged((-176, 0), (176, 0), 22)
        for k in sorted(pick.sample(range(8, len(main) - 16), 4)):  # twigs thin out to a point
            x, y = main[k]
            side = pick.choice((-1, 1))
            twig = jagged((x, y), (x + pick.uniform(34, 60), max(-34, min(34, y + side * pick.uniform(12, 24)))), 6)
            for i in range(len(twig) - 1):
                part = line(twig[i : i + 2], 2.6 * (1 - i / len(twig)))
                p.fill(part.buffer(2).intersection(whole), twig_glow, 0.3).fill(
                    part.intersection(whole), twig_core, 0.9
                )
        bolt_ = line(main, 1.2, False)
        halo(p, bolt_, glow, 13, 0.8)
        p.fill(bolt_.buffer(1.4), rim, 0.9).fill(line(main, 2, False), "#ffffff")
        p.save("flight/lightning_%s" % name)


# --- Around ships.


def surroundings():
    for name, color in (("blue", "#38b6ff"), ("gold", "#ffcc3a"), ("enemy", "#ff5a4a")):
        p = Picture(260, 260)
        p.fill(
            circle(0, 0, 124),
            glowing(
                0,
                0,
                124,
                (color, 0.04),
                (color, 0.08, 0.6),
                (color, 0.42, 0.93),
                (light(color, 0.5), 0.95, 0.975),
                (color, 0, 1),
            ),
        )
        cells = [
            regular(x * 32 + (16 if row % 2 else 0), row * 28, 6, 17.5) for row in range(-4, 5) for x in range(-4, 5)
        ]
        for cell in cells:
            x, y = cell.centroid.x, cell.centroid.y
            away = math.hypot(x, y)
            if 56 < away < 122:
                p.fill(
                    cell.difference(cell.buffer(-1.6)).intersection(circle(0, 0, 116)),
                    light(color, 0.4),
                    0.1 + 0.4 * (away - 56) / 56,
                )
        p.fill(circle(0, 0, 118).difference(move(circle(0, 0, 119), 6, 9)), "#ffffff", 0.3)
        p.save("flight/bubble_%s" % name)
    for name, color in (
        ("blue", CYAN),
        ("amber", "#ffb42a"),
        ("green", "#6dffa4"),
        ("violet", "#d79bff"),
        ("pink", "#ff5ad0"),
        ("enemy", "#ff6a2a"),
    ):
        for i, (length, width) in enumerate(((56, 17), (68, 15), (48, 18)), 1):
            if name == "enemy" and i != 2:
                continue  # it doesn't flicker
            p = Picture(48, 92)  # hangs from the upper edge
            flame = curve(
                "M%g -42 C%g -20 %g %g 0 %g C%g %g %g -20 %g -42 Z"
                % (
                    -width / 2,
                    -width * 0.8,
                    -width * 0.25,
                    length * 0.4 - 42,
                    length - 30,
                    width * 0.25,
                    length * 0.4 - 42,
                    width * 0.8,
                    width / 2,
                )
            )
            p.fill(flame.buffer(5), down((color, 0.3), (color, 0))).fill(
                flame, down(light(color, 0.5), color, (color, 0))
            )
            p.fill(grow(flame, 0.5, (0, -44)), down("#ffffff", ("#ffffff", 0.15)))
            p.save("flight/flame_%s_%d" % (name, i))
    p = Picture(180, 180)  # behind what can be picked up
    for i in range(10):
        a = i * math.pi / 5
        wedge = poly(
            (0, 0),
            (88 * math.sin(a - 0.14), 88 * math.cos(a - 0.14)),
            (88 * math.sin(a + 0.14), 88 * math.cos(a + 0.14)),
        )
        p.fill(wedge, glowing(0, 0, 88, ("#ffffff", 0.9), ("#ffffff", 0.25), ("#ffffff", 0)))
    p.glow(0, 0, 70, "#ffffff", 0.8).save("flight/item_glow")
    for name, sign in (
        ("heal", unary_union([rect(0, 0, 30, 10, 2), rect(0, 0, 10, 30, 2)])),
        (
            "power",
            unary_union([poly((-16, 6), (0, -14), (16, 6), (0, -3)), poly((-16, 18), (0, -2), (16, 18), (0, 9))]),
        ),
    ):
        color = "#6dff7a" if name == "heal" else "#5ae0ff"
        Picture(48, 48).fill(sign.buffer(4), color, 0.3).fill(sign, down("#ffffff", color)).save("flight/rise_" + name)
    p = Picture(40, 10)  # the bar over an enemy: 32 long inside its frame
    p.fill(rect(0, 0, 37, 9, 1.5), INK).fill(rect(0, 0, 33, 6.4), "#4a1c2c").save("flight/hp_bar_frame")
    Picture(32, 6).fill(rect(0, 0, 32, 6), down("#ffe0b0", "#ff5238", "#e02038")).save("flight/hp_bar_fill")
    p = Picture(120, 120)  # bomb in flight
    p.glow(0, 0, 58, "#ff9a2a", 0.9)
    pearl(p, circle(0, 0, 26), "#2f9dff", "#ffffff")
    p.fill(ring(0, 0, 40, 35), "#ffe27a", 0.9).save("flight/super_boom")


if __name__ == "__main__":
    for make in (player_shots, enemy_shots, flashes, bursts, beams, surroundings):
        make()
