"""What glides by below the fight, told apart at a glance: planets, wrecks, stations, craters, storms.

At least three for each world, in a folder of its own, so that only one world's are in memory. They are drawn at 40 %
of their size and stay dark, like the grounds. docs/levels.md tells how a level names them; `landmarks.py NAME` draws one.
"""
import sys

import numpy as np
from shapely.affinity import rotate, scale

from brush import bar, circle, parts, poly, rect, regular, ring, rgb, star, sym, unary_union
from worlds import between, clouds, colours, noise, relief, save, sphere, warped

SUN = (-0.55, -0.1, 0.6)  # planets are lit from the side, since their lower half comes first


def grid(width, height=None):
    """x and y of each pixel, from the middle; and the same from 0 to 1, for noise."""
    height = height or width
    y, x = np.mgrid[0:height, 0:width].astype(float)
    return x - width / 2 + 0.5, y - height / 2 + 0.5, x / width, y / height


def keep(name, image, alpha, mean=0.17, top=0.5):
    """Dark enough to fly over. `mean` is that of the solid parts."""
    image = np.clip(image, 1e-6, None)
    image = image * min(2.5, mean / max(1e-3, (image * alpha[..., None]).sum() / max(1, alpha.sum()) / 3))
    image = np.where(image > top / 2, top / 2 + (image - top / 2) / (1 + (image - top / 2) / (top / 2)), image)
    save(name, image * (alpha > 0.004)[..., None], alpha, bits=6)


def inside(shape, width, height):
    """1 within the shape, softly 0 outside; even and odd crossings of its edges, four looks a pixel."""
    total = np.zeros((height, width))
    for sx, sy in ((-0.25, -0.25), (0.25, -0.25), (-0.25, 0.25), (0.25, 0.25)):
        x, y = np.arange(width) - width / 2 + 0.5 + sx, np.arange(height) - height / 2 + 0.5 + sy
        odd = np.zeros((height, width), bool)
        for part in parts(shape):
            for loop in [part.exterior, *part.interiors]:
                points = np.array(loop.coords)
                for (x1, y1), (x2, y2) in zip(points[:-1], points[1:]):
                    rows = np.nonzero((y1 > y) != (y2 > y))[0]
                    if len(rows):
                        cut = x1 + (y[rows] - y1) * (x2 - x1) / (y2 - y1)
                        odd[rows] ^= x[None, :] < cut[:, None]
        total += odd
    return total / 4


def soft(image, radius):
    """A blur by boxes, three times over."""
    for _ in range(3):
        for axis in (0, 1):
            image = sum(np.roll(image, step, axis) for step in range(-radius, radius + 1)) / (2 * radius + 1)
    return image


# --- Balls.


def planet(name, seed, surface, air, size=400, band=None, rings=None, sun=SUN):
    """A world seen whole; placed at the side, only its rim shows. Bands make it a gas giant."""
    r = size * (0.3 if rings else 0.46)
    x, y, u, v = grid(size)
    away = np.hypot(x, y)
    if band:
        flow = v * band + 0.35 * (warped(u, v, 2, 5, seed, 0.3, ratio=1) - 0.5)
        stripes = 0.5 + 0.3 * np.sin(flow * 6.3) + 0.2 * np.sin(flow * 14.5 + 1) + 0.1 * np.sin(flow * 37)
        z = np.sqrt(np.clip(1 - (away / r) ** 2, 0, 1))
        light = np.array(sun) / np.linalg.norm(sun)
        lit = np.clip(x / r * light[0] + y / r * light[1] + z * light[2], 0, 1) ** 0.8
        image = colours(np.clip(stripes, 0, 1), *surface) * lit[..., None]
        rim = between(away / r, 0.75, 1) ** 2 * lit
        image += rim[..., None] * np.array(rgb(air)) / 255 * 0.7
    else:
        image = sphere(np.zeros((size, size, 3)), size / 2, size / 2, r, surface, sun, air, seed)
    glow = np.exp(-np.clip(away / r - 1, 0, None) * 22) * np.clip(-(x + y) / r * 0.5 + 0.2, 0, 1)
    alpha = np.clip(r - away + 0.5, 0, 1)
    outside = (1 - alpha)[..., None]
    image = image * (1 - outside) + outside * np.array(rgb(air)) / 255
    alpha = np.maximum(alpha, glow * 0.6 * between(size / 2 - away, 0, size * 0.04))
    if rings:
        tilt = np.radians(-24)
        a, b = x * np.cos(tilt) + y * np.sin(tilt), (y * np.cos(tilt) - x * np.sin(tilt)) * 3.6
        far = np.hypot(a, b) / r
        grooves = 0.55 + 0.45 * np.sin(far * 60 + 3 * np.sin(far * 23))
        hoop = between(far, 1.18, 1.26) * (1 - between(far, 1.56, 1.64)) * grooves
        hoop *= np.where((b > 0) | (away > r), 1, 0) * (0.35 + 0.65 * between(a / r, 1.4, -0.9))
        image = image * (1 - hoop[..., None]) + np.array(rgb(rings)) / 255 * hoop[..., None]
        alpha = np.maximum(alpha, hoop * 0.85)
    keep(name, image, alpha)


def rock(x, y, cx, cy, r, seed, craters=3):
    """One lump: its height field and where it is."""
    angle, away = np.arctan2(y - cy, x - cx) / (2 * np.pi) % 1, np.hypot(x - cx, y - cy) / r
    edge = (
        0.82
        + 0.3 * noise(angle * 5, np.full_like(angle, 0.5), 5, 2, seed)
        + 0.12 * noise(angle * 13, np.full_like(angle, 0.5), 13, 2, seed + 1)
    )
    body = np.clip((edge - away) * r / 1.5 + 0.5, 0, 1)
    height = np.sqrt(np.clip(1 - (away / edge) ** 2, 0, 1)) * r
    pick = np.random.default_rng(seed)
    for _ in range(craters):
        a, d, size = pick.random() * 6.28, pick.random() * 0.6 * r, r * (0.12 + 0.2 * pick.random())
        t = np.hypot(x - cx - d * np.cos(a), y - cy - d * np.sin(a)) / size
        height += size * (0.35 * np.exp(-(((t - 1) * 4) ** 2)) - 0.5 * (1 - between(t, 0.3, 1)))
    return height, body


def belt(name, seed, surface, count=16, width=430, height=560, glow=None):
    """A cloud of boulders, large and small, with a light within the stone if wanted."""
    x, y, u, v = grid(width, height)
    image, alpha = np.zeros((height, width, 3)), np.zeros((height, width))
    pick = np.random.default_rng(seed)
    grain = clouds(u, v, 7, 5, seed)
    places = []
    for i in range(count):
        r = width * (0.19 if i == 0 else 0.13 if i < 3 else 0.02 + 0.07 * pick.random() ** 2)
        for _ in range(200):
            cx, cy = (pick.random() - 0.5) * (width - 2.3 * r), (pick.random() - 0.5) * (height - 2.3 * r)
            if all(np.hypot(cx - ox, cy - oy) > (r + other) * 1.15 for ox, oy, other in places):
                break
        places.append((cx, cy, r))
        high, body = rock(x, y, cx, cy, r, seed * 50 + i, craters=1 + int(r / 12))
        shade = np.clip(0.5 + 0.5 * relief(high + grain * r * 0.35, 0.55), 0, 1)
        stone = colours(shade * (0.7 + 0.5 * grain), "#030306", *surface)
        if glow:
            vein = between(warped(u, v, 5, 3, seed + 7, 0.2, ridge=True), 0.86, 0.98) * between(shade, 0.2, 0.6)
            stone = stone + vein[..., None] * np.array(rgb(glow)) / 255
        image = image * (1 - body[..., None]) + stone * body[..., None]
        alpha = np.maximum(alpha, body)
    keep(name, image, alpha, 0.14)


# --- What was built: seen from above, plate on plate.


def blocks(width, height, seed, smallest=7):
    """Plates of many sizes, the same on both sides."""
    pick = np.random.default_rng(seed)
    plan, seams = np.zeros((height, width)), np.zeros((height, width))

    def split(x0, y0, w, h, deep):
        if max(w, h) > smallest * 2 and (deep < 4 or pick.random() < 0.6):
            cut = 0.3 + 0.4 * pick.random()
            if w > h:
                first = int(w * cut)
                split(x0, y0, first, h, deep + 1), split(x0 + first, y0, w - first, h, deep + 1)
            else:
                first = int(h * cut)
                split(x0, y0, w, first, deep + 1), split(x0, y0 + first, w, h - first, deep + 1)
            return
        plan[y0 : y0 + h, x0 : x0 + w] = pick.random()
        seams[y0 : y0 + 1, x0 : x0 + w] = 1
        seams[y0 : y0 + h, x0 : x0 + 1] = 1

    half = (width + 1) // 2
    split(0, 0, half, height, 0)
    for field in (plan, seams):
        field[:, width - half :] = field[:, :half][:, ::-1]
    return plan, seams


def built(
    name,
    seed,
    decks,
    color="#56688c",
    lamps="#ffc070",
    broken=0.0,
    fire=None,
    size=(400, 400),
    on_ground=False,
    bright=0.15,
):
    """`decks` are shapes with their heights, lowest first. What is broken shows ribs, and `fire` at its torn edges."""
    width, height = size
    x, y, u, v = grid(width, height)
    solid, level = np.zeros((height, width)), np.zeros((height, width))
    for shape, high in decks:
        cover = inside(shape, width, height)
        level = level * (1 - cover) + high * cover
        solid = np.maximum(solid, cover)
    plan, seams = blocks(width, height, seed)
    small, _ = blocks(width, height, seed + 1, 3)
    torn = np.zeros((height, width))
    if broken:
        # Bites are taken out of it, deepest where it broke.
        bite = warped(u, v, 3, 4, seed + 5, 0.2, ratio=max(1, round(height / width)))
        limit = 0.72 - broken * 0.34
        torn = between(bite, limit, limit + 0.025) * solid
        ribs = ((np.abs(x) % 17 < 2.2) | (y % 15 < 2.2)) * between(bite, limit + 0.16, limit + 0.06)
        edge = between(bite, limit - 0.045, limit) * (1 - torn) * solid
    shape = soft(level, 1) * 7 + plan * 0.9 * solid + small * 0.45 * solid
    shade = 0.5 + 0.5 * relief(shape, 0.5)
    depth = np.clip(level - soft(level, 5), -0.5, 0.0) * 1.3 + 1  # corners below walls are dark
    tone = np.clip(0.18 + shade * 0.62 + (plan - 0.5) * 0.16 + level * 0.12, 0, 1) * depth
    image = colours(
        tone, "#020308", *["#%02x%02x%02x" % tuple(int(c * k) for c in rgb(color)) for k in (0.35, 0.75)], color
    )
    image *= (1 - 0.4 * seams)[..., None]
    lamp = np.array(rgb(lamps)) / 255
    pick = np.random.default_rng(seed + 2)
    light = np.zeros((height, width))
    for _ in range(int(width * height / 900)):
        cx, cy = pick.integers(4, width // 2), pick.integers(4, height - 4)
        run = pick.integers(2, 7)
        for k in range(run):
            row, column = (cy, cx + 3 * k) if pick.random() < 0.8 else (cy + 3 * k, cx)
            if row < height and column < width // 2:
                light[row, column] = light[row, width - 1 - column] = 0.4 + 0.6 * pick.random()
    light *= (soft(solid, 2) > 0.97) * (1 - torn)
    image += (light * 0.9 + soft(light, 3) * 2.2)[..., None] * lamp
    alpha = solid * (1 - torn)
    if broken:
        image = image * (1 - 0.75 * edge)[..., None]
        if fire:
            heat = edge * between(clouds(u, v, 4, 3, seed + 9), 0.5, 0.7)
            image += (heat + soft(heat, 4) * 0.8)[..., None] * np.array(rgb(fire)) / 255
        alpha = np.maximum(alpha, torn * ribs * 0.9)
        image = np.where((torn > 0.5)[..., None], image * 0.35, image)
    if on_ground:  # its shadow lies on the ground
        shadow = np.roll(soft(alpha, 4), (9, 7), (0, 1)) * 0.75
        image *= np.minimum(1, alpha * 1.2)[..., None]
        alpha = np.maximum(alpha, shadow)
    keep(name, image, alpha, bright, 0.62)


def carrier(broken=True):
    hull = sym((0, -250), (26, -236), (40, -150), (74, -120), (80, 40), (58, 96), (66, 190), (44, 232), (0, 238))
    deck = sym((0, -226), (12, -216), (20, -130), (40, -100), (44, 60), (28, 110), (30, 200), (0, 206))
    wings = unary_union(
        [
            s
            for side in (-1, 1)
            for s in (poly((side * 70, -90), (side * 150, -20), (side * 158, 80), (side * 120, 96), (side * 76, 40)),)
        ]
    )
    engines = unary_union([rect(side * 30, 226, 34, 40, 6) for side in (-1, 1)])
    bridge = unary_union([rect(0, 40, 30, 70, 6), rect(0, 10, 54, 14, 4)])
    return [(engines, 0.5), (wings, 0.45), (hull, 0.8), (deck, 1.15), (rect(0, -110, 10, 150), 0.9), (bridge, 1.9)]


def wheel(spokes=6, outer=180, hub=52):
    rays = unary_union([rotate(bar(0, 0, 0, -outer, 15), i * 360 / spokes, origin=(0, 0)) for i in range(spokes)])
    pods = unary_union(
        [
            circle(outer * 0.9 * np.sin(i * 2 * np.pi / spokes), -outer * 0.9 * np.cos(i * 2 * np.pi / spokes), 21)
            for i in range(spokes)
        ]
    )
    return [
        (rays, 0.5),
        (ring(0, 0, outer, outer * 0.82), 0.8),
        (ring(0, 0, outer * 0.55, outer * 0.48), 0.7),
        (pods, 1.2),
        (circle(0, 0, hub), 1.2),
        (circle(0, 0, hub * 0.55), 1.8),
    ]


def dock():
    """Two long arms around a berth where something very large was built."""
    arms = unary_union(
        [
            s
            for side in (-1, 1)
            for s in (
                rect(side * 165, 0, 46, 430, -10),
                rect(side * 128, -120, 50, 22),
                rect(side * 128, 0, 50, 22),
                rect(side * 128, 120, 50, 22),
            )
        ]
    )
    tops = unary_union([rect(side * 165, k * 86, 30, 40, 5) for side in (-1, 1) for k in range(-2, 3)])
    cranes = unary_union([bar(side * 150, k, side * 84, k + 18, 9) for side in (-1, 1) for k in (-150, -60, 40, 140)])
    return [
        (cranes, 0.5),
        (arms, 0.8),
        (rect(0, -200, 330, 44, -10), 0.9),
        (tops, 1.5),
        (rect(0, -200, 120, 26, 5), 1.7),
    ]


def gate():
    posts = unary_union([rotate(rect(0, -165, 44, 58, -8), k * 60 + 30, origin=(0, 0)) for k in range(6)])
    return [(ring(0, 0, 178, 146), 0.8), (ring(0, 0, 168, 158), 1.2), (posts, 1.5)]


def mirrors():
    """Six panes around a lens: a lamp for a world without a sun."""
    panes = unary_union([rotate(regular(0, -122, 6, 60), k * 60, origin=(0, 0)) for k in range(6)])
    inner = unary_union([rotate(regular(0, -122, 6, 47), k * 60, origin=(0, 0)) for k in range(6)])
    struts = unary_union([rotate(bar(0, 0, 0, -122, 12), k * 60, origin=(0, 0)) for k in range(6)])
    return [(struts, 0.4), (panes, 0.8), (inner, 1.5), (circle(0, 0, 46), 1.0), (circle(0, 0, 26), 1.8)]


def pipes():
    """Seven great pipes side by side, the longest in the middle, on a bellows."""
    row = [(k * 58, 330 - abs(k) * 62) for k in range(-3, 4)]
    tubes = unary_union([rect(x, 130 - long / 2, 44, long, 18) for x, long in row])
    mouths = unary_union([rect(x, 130 - long * 0.82, 22, 34, 8) for x, long in row])
    ridges = unary_union([rect(x, 130 - long / 2, 18, long - 30, 9) for x, long in row])
    return [(rect(0, 150, 430, 70, 10), 0.6), (tubes, 1.3), (ridges, 1.9), (mouths, 0.7)]


def belts():
    """Three long belts with goods on them, between walkways."""
    lanes = unary_union([rect(x, 0, 78, 540, 4) for x in (-130, 0, 130)])
    walks = unary_union([rect(x, 0, 14, 540) for x in (-65, 65, -190, 190)])
    goods = unary_union(
        [rect(x, y + (x % 50), 50, 40, 6) for x in (-130, 0, 130) for y in range(-230, 230, 92)]
    )
    return [(lanes, 0.5), (walks, 1.0), (goods, 1.4)]


def works():
    """Halls, tanks and pipes around a court."""
    halls = unary_union(
        [rect(-90, -80, 120, 90, 4), rect(95, -60, 90, 150, 4), rect(-60, 95, 170, 66, 4), rect(92, 110, 80, 70, 4)]
    )
    tanks = unary_union(
        [circle(-130, 30, 30), circle(-70, 22, 24), circle(20, -105, 32), circle(24, -30, 22), circle(150, 60, 20)]
    )
    pipes = unary_union([bar(-130, 30, 20, 30, 8), bar(20, -105, 20, 95, 8), bar(20, 30, 150, 30, 8)])
    return [
        (rect(0, 10, 350, 290, -36), 0.25),
        (pipes, 0.6),
        (halls, 1.0),
        (tanks, 1.3),
        (unary_union([circle(-130, 30, 14), circle(20, -105, 15)]), 1.8),
    ]


def spire():
    """A tower from above, step on step."""
    return [(regular(0, 0, 8, 180 - k * 26, 22.5 * (k % 2)), 0.4 + k * 0.5) for k in range(6)] + [
        (star(0, 0, 4, 190, 16), 0.55),
        (regular(0, 0, 8, 92), 2.2),
        (circle(0, 0, 34), 3.2),
        (circle(0, 0, 16), 4),
    ]


def plaza():
    rays = unary_union([rotate(rect(0, -118, 60, 86, 3), k * 45, origin=(0, 0)) for k in range(8)])
    return [
        (circle(0, 0, 185), 0.25),
        (rays, 1.0),
        (ring(0, 0, 184, 172), 0.8),
        (circle(0, 0, 48), 0.6),
        (star(0, 0, 8, 44, 18), 1.3),
    ]


def dome():
    halls = unary_union([circle(0, 0, 92), circle(-118, 66, 50), circle(116, 78, 44), circle(40, -132, 40)])
    ways = unary_union([bar(0, 0, -118, 66, 18), bar(0, 0, 116, 78, 18), bar(0, 0, 40, -132, 18)])
    caps = [
        (circle(cx, cy, r * k), 1 + (1 - k) * 2.4)
        for cx, cy, r in ((0, 0, 92), (-118, 66, 50), (116, 78, 44), (40, -132, 40))
        for k in (0.9, 0.75, 0.6, 0.42, 0.25)
    ]
    return [(ways, 0.5), (halls, 0.9)] + caps


def temple():
    """What others left on the ground long ago."""
    steps = [(rect(0, 0, 340 - k * 56, 340 - k * 56), 0.3 + 0.45 * k) for k in range(5)]
    return (
        steps
        + [(rect(0, 120, 36, 130), 1.4), (rect(0, 0, 66, 66), 3)]
        + [(circle(sx * 140, sy * 140, 16), 1.6) for sx in (-1, 1) for sy in (-1, 1)]
    )


# --- What the ground itself brings.


def crater(name, seed, ground, floor, lamp=None, size=400):
    """A round wall, lit from above left; what fills it may shine."""
    x, y, u, v = grid(size)
    rough = warped(u, v, 3, 6, seed, 0.25, ratio=1)
    away = np.hypot(x, y) / (size * 0.31) + 0.34 * (rough - 0.5)
    wall = np.exp(-(((away - 1) * 4.6) ** 2)) * 1.1 - 0.75 * (1 - between(away, 0.5, 0.98))
    gully = noise(np.arctan2(y, x) / 6.2832 % 1 * 34, away * 2, 34, 8, seed + 3)
    high = wall + (0.12 * gully * between(away, 0.9, 1.15) + 0.24 * (rough - 0.5)) * (1 - between(away, 1.5, 1.7))
    shade = np.clip(0.5 + 0.5 * relief(high, 9), 0, 1)
    image = colours(shade, "#020204", *ground)
    pool = 1 - between(away, 0.6, 0.68)
    surface = colours(warped(u, v, 6, 5, seed + 11, 0.3, ratio=1, ridge=True), *floor)
    image = image * (1 - pool[..., None]) + surface * pool[..., None]
    if lamp:
        image += (np.exp(-(((away - 0.62) * 7) ** 2)) * 0.7)[..., None] * np.array(rgb(lamp)) / 255
    keep(name, image, 1 - between(away, 1.2, 1.52), 0.16)


def storm(name, seed, tones, size=420, arms=3, bright=0.2):
    """Clouds wound around an eye."""
    x, y, u, v = grid(size)
    away = np.hypot(x, y) / (size * 0.47)
    turn = np.arctan2(y, x) / 6.2832 + 1.1 * np.log(away + 0.12) * 0.55
    thread = noise((turn % 1) * 9 * arms, away * 7, 9 * arms, 64, seed)
    winding = 0.5 + 0.5 * np.sin(turn * 6.2832 * arms + 1.3 * (clouds(u, v, 4, 4, seed + 3, ratio=1) - 0.5))
    body = np.clip(winding * 0.65 + thread * 0.45 + 0.2, 0, 1) * between(away, 0.07, 0.2)
    shade = np.clip(0.45 + 0.5 * relief(body, 5) + 0.25 * body, 0, 1)
    keep(
        name,
        colours(shade, *tones),
        (0.35 + 0.65 * body) * (1 - between(away + 0.25 * (body - 0.5), 0.62, 0.95)) * 0.95,
        bright,
    )


def maw(name, seed, size=440):
    """A hole in the light, and what falls into it."""
    x, y, u, v = grid(size)
    r = size * 0.15
    away = np.hypot(x, y) / r
    tilt = np.radians(-18)
    a, b = x * np.cos(tilt) + y * np.sin(tilt), (y * np.cos(tilt) - x * np.sin(tilt)) * 4.2
    far = np.hypot(a, b) / r
    thread = noise((np.arctan2(b, a) / 6.2832 % 1) * 8 + 0 * far, far * 6, 8, 64, seed)
    disk = between(far, 1.25, 1.6) * (1 - between(far, 2.1, 3.05)) * (0.75 + 0.5 * thread)
    disk *= np.where((b > 0) | (away > 1.03), 1, 0)
    halo = np.exp(-(((away - 1.12) * 9) ** 2)) + 0.3 * np.exp(-np.clip(away - 1.1, 0, None) * 2.6) * (away > 1)
    heat = np.clip(disk * (0.75 - 0.35 * a / r / 3) + halo * 0.7, 0, 1)
    image = colours(heat, "#10020a", "#6a0a30", "#d0402e", "#ffc890")
    alpha = np.maximum(np.clip((1.04 - away) * r, 0, 1), np.clip(heat * 1.6, 0, 1)) * (
        1 - between(np.hypot(x, y) / size, 0.42, 0.5)
    )
    keep(name, image, alpha, 0.2, 0.7)


def shattered(name, seed, surface, heat, size=420):
    """A planet that broke: its pieces still know where they belong."""
    x, y, u, v = grid(size)
    r = size * 0.36
    pick = np.random.default_rng(seed)
    image, alpha = np.zeros((size, size, 3)), np.zeros((size, size))
    seeds = [(pick.normal() * r * 0.55, pick.normal() * r * 0.55) for _ in range(13)]
    for i, (cx, cy) in enumerate(seeds):
        push = 0.16 * (1 + np.hypot(cx, cy) / r)
        ox, oy = x - cx * push, y - cy * push  # the piece has drifted away from the middle
        wobble = 14 * (clouds(u, v, 4, 4, seed + 3, ratio=1) - 0.5)
        own = np.hypot(ox - cx, oy - cy) + wobble
        other = np.min([np.hypot(ox - px, oy - py) for j, (px, py) in enumerate(seeds) if j != i], axis=0) + wobble
        piece = np.clip(other - own, 0, 1) * np.clip(r - np.hypot(ox, oy) + 0.5, 0, 1)
        z = np.sqrt(np.clip(1 - (np.hypot(ox, oy) / r) ** 2, 0, 1))
        lit = np.clip(ox / r * -0.6 + oy / r * -0.62 + z * 0.55, 0.05, 1)
        land = colours(clouds(u, v, 5, 6, seed + 20, ratio=1), *surface) * lit[..., None]
        rim = np.clip(1 - (other - own) / 9, 0, 1) * piece
        land = land * (1 - 0.6 * rim[..., None]) + (rim**2)[..., None] * np.array(rgb(heat)) / 255 * 0.9
        image = image * (1 - piece[..., None]) + land * piece[..., None]
        alpha = np.maximum(alpha, piece)
    core = np.exp(-((np.hypot(x, y) / (r * 0.42)) ** 2)) * (1 - alpha) * 0.75
    image += core[..., None] * np.array(rgb(heat)) / 255
    keep(name, image, np.maximum(alpha, core), 0.17, 0.6)


def tall(decks, angle, factor=1.0):
    return [(scale(rotate(shape, angle, origin=(0, 0)), factor, factor, origin=(0, 0)), high) for shape, high in decks]


# Name: how it is drawn. The name begins with its world's.
LANDMARKS = {
    1: {
        "reef_planet": lambda n: planet(n, 811, ("#08204a", "#14508c", "#2f8cb0", "#a0e0e8"), "#5ac8ff"),
        "reef_giant": lambda n: planet(
            n, 821, ("#2a1450", "#5a2c90", "#9a62c8", "#d8b0f0"), "#b080ff", band=5, rings="#c0a0e8"
        ),
        "reef_belt": lambda n: belt(n, 831, ("#3a2a1c", "#8a6a44", "#d8b078")),
        "reef_carrier": lambda n: built(
            n, 841, tall(carrier(), 24), "#4c8c7c", "#9affd0", 0.24, "#ff7a30", (420, 500), bright=0.2
        ),
        "reef_dock": lambda n: built(n, 851, dock(), "#7c4a5c", "#ff5a48", size=(400, 460)),
    },
    2: {
        "sea_storm": lambda n: storm(n, 861, ("#0a1830", "#2c4c80", "#7c9cd0", "#c8dcf4")),
        "sea_harbour": lambda n: built(n, 871, wheel(8), "#5c7898", "#ffd890", on_ground=True),
        "sea_wreck": lambda n: built(
            n, 881, tall(carrier(), 118), "#4c6a74", "#80e0ff", 0.2, None, (500, 420), True, 0.12
        ),
    },
    3: {
        "canyon_crater": lambda n: crater(n, 891, ("#2a100c", "#7a3420", "#d07840"), ("#100608", "#3c1814", "#6a2c1c")),
        "canyon_temple": lambda n: built(n, 901, tall(temple(), 8), "#a06440", "#ffb050", 0.1, None, on_ground=True),
        "canyon_mine": lambda n: built(n, 911, works(), "#94624c", "#ffe0a0", on_ground=True),
    },
    4: {
        "garden_planet": lambda n: planet(n, 921, ("#0a3a2a", "#1a7a4a", "#6ab45a", "#d8f09a"), "#8affb0"),
        "garden_wheel": lambda n: built(n, 931, wheel(5), "#4c8468", "#d8ff90"),
        "garden_seeds": lambda n: belt(n, 941, ("#123a28", "#3c8058", "#a0d890"), 20, glow="#a0ff70"),
        "garden_ring": lambda n: planet(
            n, 1131, ("#123450", "#3c78a8", "#90c8e8", "#f0fcff"), "#c0f0ff", band=3, rings="#d8f4ff"
        ),
        "garden_ice": lambda n: belt(n, 1141, ("#1c4468", "#70acd0", "#f0fcff"), 24),
        "garden_mirror": lambda n: built(n, 1151, mirrors(), "#2c7cd0", "#e0ffff", bright=0.3),
    },
    5: {
        "forge_caldera": lambda n: crater(
            n, 951, ("#140c12", "#3c2a34", "#7a5a60"), ("#3c0a02", "#c04008", "#ffb040"), "#ff6a18"
        ),
        "forge_smelter": lambda n: built(n, 961, tall(works(), 90), "#5c4a54", "#ff8a30", on_ground=True),
        "forge_pipes": lambda n: built(n, 1161, pipes(), "#7a6a50", "#ffc040", size=(460, 420), on_ground=True, bright=0.2),
        "forge_belts": lambda n: built(n, 1171, belts(), "#4c5468", "#80c0ff", size=(420, 560), on_ground=True),
        "forge_wreck": lambda n: built(
            n, 971, tall(carrier(), -40), "#54464c", "#ff7030", 0.26, "#ff5a14", (460, 480), True
        ),
    },
    6: {
        "glacier_lake": lambda n: crater(
            n, 981, ("#12304a", "#4a88ac", "#b8e4f4"), ("#020a18", "#0a3050", "#2878a0"), "#4cc0f0"
        ),
        "glacier_domes": lambda n: built(n, 991, dome(), "#7898b0", "#ffe0a0", on_ground=True),
        "glacier_wreck": lambda n: built(
            n, 1001, tall(carrier(), 62), "#6c8ca4", "#a0f0ff", 0.22, None, (500, 460), True
        ),
    },
    7: {
        "city_spire": lambda n: built(n, 1011, spire(), "#4c6490", "#60d0ff", bright=0.25, on_ground=True),
        "city_plaza": lambda n: built(n, 1021, plaza(), "#5c6480", "#ffb860", bright=0.25, on_ground=True),
        "city_port": lambda n: built(
            n, 1031, dock(), "#546484", "#ff80a0", bright=0.25, size=(400, 460), on_ground=True
        ),
    },
    8: {
        "giant_storm": lambda n: storm(n, 1041, ("#2a0c38", "#7a2c58", "#d07070", "#ffd0b0"), arms=2, bright=0.42),
        "giant_moon": lambda n: planet(n, 1051, ("#30283c", "#685878", "#a898b0", "#e0d8e8"), "#c0a0e0", 340),
        "giant_refinery": lambda n: built(n, 1061, wheel(3, hub=80), "#7c5c84", "#ffb0e0", bright=0.24, on_ground=True),
    },
    9: {
        "dunes_giant": lambda n: planet(
            n, 1071, ("#4a2810", "#94602c", "#d8a858", "#fff0b8"), "#ffd080", band=4, rings="#e8c080"
        ),
        "dunes_gate": lambda n: built(n, 1081, gate(), "#94784c", "#80f0ff", 0.2),
        "dunes_belt": lambda n: belt(n, 1091, ("#4a2c10", "#a87434", "#f4d088"), 22),
    },
    10: {
        "maw_hole": lambda n: maw(n, 1101),
        "maw_planet": lambda n: shattered(n, 1111, ("#1a0410", "#5c1024", "#a83844", "#e08a6a"), "#ff5a2a"),
        "maw_throne": lambda n: built(
            n, 1121, [*spire()[:3], (star(0, 0, 3, 196, 44), 1.0), *spire()[4:]], "#843c58", "#ff4060", 0.08, "#ff4030"
        ),
    },
}

if __name__ == "__main__":
    for world, drawings in LANDMARKS.items():
        for name, draw in drawings.items():
            if not sys.argv[1:] or name in sys.argv[1:]:
                draw("landmarks_%d/%s" % (world, name))
