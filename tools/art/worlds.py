"""The ten worlds' grounds, their clouds, the star layers and the painted screens, as PNG files: what SVG can't do.

All noise is periodic, so a ground repeats without a seam. Grounds are drawn at half size (the game shows them twice as
large): they are far away and must stay quiet behind the fight. Needs python3-numpy.
"""
import os
import struct
import zlib

import numpy as np

from brush import SPRITES, rgb

W, H = 540, 1080


def save(name, image, alpha=None, bits=8, corner=None):
    """`image` holds 0 to 1, rows first; with fewer bits the file gets smaller and noise hides the steps. A piece of a larger
    drawing tells its upper left corner, from that drawing's middle."""
    grain = np.random.default_rng(1).random(image.shape[:2])[..., None] - 0.5
    steps = 2**bits - 1
    data = np.clip(np.round(image * steps + grain * 0.9), 0, steps) * (255 / steps)
    if alpha is not None:
        data = np.dstack([data, np.clip(alpha, 0, 1) * 255])
    data = data.astype(np.uint8)
    height, width, channels = data.shape
    # "Up" filter: each row as its difference from the one above, which packs best for soft pictures.
    rows = (
        np.vstack([data.reshape(1, height, -1)[0][:1], np.diff(data.reshape(height, -1).astype(np.int16), axis=0)])
        % 256
    )
    raw = b"".join(b"\2" + row.astype(np.uint8).tobytes() for row in rows)
    path = os.path.join(SPRITES, name + ".png")
    os.makedirs(os.path.dirname(path), exist_ok=True)

    def chunk(kind, body):
        return struct.pack(">I", len(body)) + kind + body + struct.pack(">I", zlib.crc32(kind + body))

    with open(path, "wb") as file:
        file.write(
            b"\x89PNG\r\n\x1a\n"
            + chunk(b"IHDR", struct.pack(">IIBBBBB", width, height, 8, 2 if channels == 3 else 6, 0, 0, 0))
            + (chunk(b"oFFs", struct.pack(">iiB", *corner, 0)) if corner else b"")
            + chunk(b"IDAT", zlib.compress(raw, 9))
            + chunk(b"IEND", b"")
        )


# --- Noise.


def smooth(t):
    return t * t * t * (t * (t * 6 - 15) + 10)


def noise(x, y, px, py, seed):
    """Gradient noise at any points, repeating every px, py cells; about -1 to 1."""
    angle = np.random.default_rng(seed).random((py, px)) * 2 * np.pi
    gx, gy = np.cos(angle), np.sin(angle)
    ix, iy = np.floor(x).astype(int), np.floor(y).astype(int)
    fx, fy = x - ix, y - iy
    u, v = smooth(fx), smooth(fy)

    def corner(dx, dy):
        a, b = (iy + dy) % py, (ix + dx) % px
        return gx[a, b] * (fx - dx) + gy[a, b] * (fy - dy)

    top = corner(0, 0) * (1 - u) + corner(1, 0) * u
    return (top * (1 - v) + (corner(0, 1) * (1 - u) + corner(1, 1) * u) * v) * 1.5


def field(width=W, height=H):
    y, x = np.mgrid[0:height, 0:width]
    return x / width, y / height


def clouds(x, y, cells, octaves, seed, ratio=2, ridge=False, gain=0.5):
    """Layered noise, 0 to 1. `cells` across the width, ratio times as many down."""
    total, size, norm = 0, 1.0, 0
    for i in range(octaves):
        n = noise(x * cells * 2**i, y * cells * ratio * 2**i, cells * 2**i, cells * ratio * 2**i, seed + i)
        total = total + size * ((1 - np.abs(n) * 2) if ridge else n)
        norm += size
        size *= gain
    total = total / norm
    return np.clip(total, 0, 1) if ridge else np.clip(total * 0.8 + 0.5, 0, 1)


def warped(x, y, cells, octaves, seed, strength=0.12, **named):
    return clouds(
        x + strength * (clouds(x, y, 2, 4, seed + 50) - 0.5),
        y + strength / 2 * (clouds(x, y, 2, 4, seed + 70) - 0.5),
        cells,
        octaves,
        seed,
        **named
    )


def colours(value, *stops):
    """Maps 0 to 1 onto colours, evenly spaced."""
    table = np.array([rgb(c) for c in stops]) / 255
    return np.stack([np.interp(value, np.linspace(0, 1, len(stops)), table[:, i]) for i in range(3)], -1)


def between(value, low, high):
    return smooth(np.clip((value - low) / (high - low), 0, 1))


def stars(image, count, seed, brightness=0.5, tints=("#ffffff", "#9fc4ff", "#ffd9a8"), largest=1.5):
    """Round soft dots, wrapping at the edges."""
    pick = np.random.default_rng(seed)
    height, width = image.shape[:2]
    for _ in range(count):
        cx, cy, r = pick.random() * width, pick.random() * height, 0.45 + largest * pick.random() ** 5
        color = np.array(rgb(tints[pick.integers(len(tints))])) / 255 * brightness * (0.25 + 0.75 * pick.random())
        reach = int(r * 3) + 1
        for py in range(int(cy) - reach, int(cy) + reach + 1):
            for px in range(int(cx) - reach, int(cx) + reach + 1):
                image[py % height, px % width] += color * np.exp(-((px - cx) ** 2 + (py - cy) ** 2) / (r * r))
    return image


def relief(height, strength):
    """Light from above left on a height field that repeats."""
    dx = np.roll(height, -1, 1) - np.roll(height, 1, 1)
    dy = np.roll(height, -1, 0) - np.roll(height, 1, 0)
    slope = (dx * 0.6 + dy * 0.8) * strength
    return slope / np.sqrt(1 + slope * slope)


# --- The worlds.


def nebula(seed, *stops, tints=("#ffffff", "#9fc4ff", "#ffd9a8"), dark_lanes=0.65):
    """Gas in three depths: a wide glow, billows lit from above left, lanes of dust before them."""
    x, y = field()
    wide = clouds(x, y, 1, 3, seed)
    gas = warped(x, y, 2, 7, seed + 9, 0.35, gain=0.56)
    threads = warped(x, y, 3, 6, seed + 17, 0.3, ridge=True, gain=0.55)
    dust = warped(x, y, 2, 7, seed + 23, 0.3, gain=0.6)
    glow = between(0.55 * wide + 0.5 * gas, 0.32, 0.86)
    value = glow * (0.62 + 0.3 * threads + 0.3 * relief(gas, 9))
    image = colours(np.clip(value, 0, 1), *stops)
    image *= (1 - dark_lanes * between(dust, 0.5, 0.68) * (1 - 0.5 * glow))[..., None]
    return stars(image, 460, seed, 0.55, tints)


def reef():
    return nebula(3, "#030614", "#081a44", "#10407c", "#1f7cae", "#7fd6e6")


def cloud_sea():
    """Above a dark ocean: banks of cloud in moonlight, islands below."""
    x, y = field()
    land = warped(x, y, 2, 6, 31, 0.25)
    bank = warped(x, y, 2, 7, 42, 0.3)
    water = colours(clouds(x, y, 8, 4, 77), "#030d20", "#06203c")
    shore = between(land, 0.56, 0.6)[..., None]
    ground = (
        colours(between(land, 0.58, 0.85), "#0d3a3a", "#143428", "#2a3c2c") * (1 + 0.5 * relief(land, 26))[..., None]
    )
    image = (
        water * (1 - shore)
        + ground * shore
        + (between(land, 0.5, 0.57) * (1 - between(land, 0.57, 0.6)))[..., None] * np.array([0.02, 0.14, 0.16])
    )
    cover = between(bank, 0.5, 0.78)
    shade = np.roll(cover, (16, 12), (0, 1))[..., None]  # the clouds' shadows on the sea
    image = image * (1 - 0.55 * shade)
    white = colours(0.5 + 0.5 * relief(bank, 18), "#14284c", "#33538a", "#7d9ecb")
    return image * (1 - cover[..., None] * 0.9) + white * cover[..., None] * 0.8


def canyon():
    """Rust-red rock, cut by dry rivers."""
    x, y = field()
    rock = warped(x, y, 3, 7, 61, 0.22)
    river = warped(x, y, 2, 5, 88, 0.3, ridge=True)
    height = rock * 0.7 - between(river, 0.72, 0.95) * 0.35
    strata = 0.5 + 0.5 * np.sin(height * 70)
    image = colours(np.clip(height * 1.3 + strata * 0.08, 0, 1), "#12060c", "#3a1218", "#6b2a1e", "#9a4c2a")
    image *= (0.62 + 0.6 * relief(height, 34))[..., None]
    return image * (1 - 0.6 * between(river, 0.84, 0.97))[..., None] * 0.9


def garden():
    return nebula(107, "#03090e", "#082a2a", "#12564a", "#3a9460", "#c4dc80")


def forge():
    """Black crust over lava. It glows faintly: a sharp light down there would pass for a bullet."""
    x, y = field()
    crack = np.maximum(
        warped(x, y, 3, 4, 121, 0.2, ridge=True, gain=0.4), warped(x, y, 5, 3, 135, 0.15, ridge=True, gain=0.35) * 0.93
    )
    crust = warped(x, y, 6, 5, 141, 0.1)
    heat = warped(x, y, 2, 3, 151, 0.2)
    image = colours(crust, "#08060c", "#1a1218", "#33222a") * (0.75 + 0.8 * relief(crust, 16))[..., None]
    lava = between(crack, 0.8, 0.99) * between(heat, 0.34, 0.66)
    return (
        image
        + colours(lava, "#000000", "#34100a", "#54200e", "#5c2c16") * 0.45
        + (between(crack, 0.6, 1) * between(heat, 0.4, 0.8))[..., None] * np.array([0.09, 0.025, 0.01])
    )


def glacier():
    """Ice plates, split by dark water."""
    x, y = field()
    split = np.maximum(
        warped(x, y, 2, 3, 171, 0.25, ridge=True, gain=0.35), warped(x, y, 4, 3, 181, 0.1, ridge=True, gain=0.3) * 0.95
    )
    snow = warped(x, y, 4, 7, 191, 0.2)
    ice = colours(snow, "#0c2238", "#1d4462", "#3a7090", "#6fa4b8") * (0.72 + 0.7 * relief(snow, 15))[..., None]
    water = between(split, 0.83, 0.93)[..., None]
    rim = (between(split, 0.74, 0.84) * (1 - between(split, 0.84, 0.9)))[..., None]
    return (ice * (1 - water) + np.array([0.008, 0.03, 0.07]) * water + rim * np.array([0.06, 0.14, 0.18])) * 0.8


def city():
    """A machine world by night: plates, ducts and windows."""
    x, y = field()
    pick = np.random.default_rng(7)
    plan = np.zeros((H, W))
    glow = np.zeros((H, W, 3))
    tints = [np.array(rgb(c)) / 255 for c in ("#ffb45a", "#58d0ff", "#ff7a9a")]

    def block(x0, y0, w, h, deep):
        if (w > 90 or h > 90 or (deep < 5 and pick.random() < 0.72)) and min(w, h) > 17:
            if w > h:
                cut = int(w * (0.35 + 0.3 * pick.random()))
                block(x0, y0, cut, h, deep + 1), block(x0 + cut, y0, w - cut, h, deep + 1)
            else:
                cut = int(h * (0.35 + 0.3 * pick.random()))
                block(x0, y0, w, cut, deep + 1), block(x0, y0 + cut, w, h - cut, deep + 1)
            return
        level = pick.random()
        plan[y0 + 1 : y0 + h - 1, x0 + 1 : x0 + w - 1] = 0.25 + 0.75 * level
        tint = tints[pick.choice(3, p=(0.5, 0.42, 0.08))]
        if pick.random() < 0.5:  # windows in rows
            for wy in range(y0 + 5, y0 + h - 4, 5):
                for wx in range(x0 + 5, x0 + w - 4, 4):
                    if pick.random() < 0.3:
                        glow[wy : wy + 2, wx : wx + 2] = tint * (0.2 + 0.5 * pick.random())
        elif pick.random() < 0.3 and w > 24 and h > 24:  # a lit shaft
            glow[y0 + h // 2 - 2 : y0 + h // 2 + 2, x0 + 7 : x0 + w - 7] = tint * 0.4

    for row in range(0, H, 180):
        for column in range(0, W, 180):
            block(column, row, 180, 180, 0)
    shade = (0.6 + 0.5 * relief(plan, 3))[..., None]
    image = colours(plan, "#04050c", "#101a30", "#1c2c48", "#2c3c58") * shade
    blurred = sum(np.roll(glow, (dy, dx), (0, 1)) for dy in range(-6, 7, 2) for dx in range(-6, 7, 2)) / 49
    haze = warped(x, y, 2, 5, 211, 0.2)
    return (image + glow * 0.8 + blurred * 1.5) * (0.55 + 0.6 * haze)[..., None] + haze[..., None] * np.array(
        [0.02, 0.02, 0.05]
    )


def giant():
    """The bands of a gas giant, seen on end, with its storms."""
    x, y = field()
    flow = x + 0.07 * (warped(x, y, 3, 6, 231, 0.2) - 0.5) * 2 + 0.02 * (clouds(x, y, 9, 4, 241) - 0.5)
    bands = (
        0.5
        + 0.28 * np.sin(flow * 2 * np.pi * 3)
        + 0.2 * np.sin(flow * 2 * np.pi * 7 + 1)
        + 0.1 * np.sin(flow * 2 * np.pi * 17)
    )
    detail = warped(x, y, 5, 6, 251, 0.3)
    image = colours(np.clip(bands * 0.7 + detail * 0.35, 0, 1), "#160a2a", "#3a1a58", "#6a3470", "#9a5a80", "#c89a9a")
    return image * (0.42 + 0.35 * relief(detail, 12))[..., None]


def dunes():
    """Gold dust before far suns."""
    return nebula(271, "#070510", "#26122a", "#5c2c26", "#a8682c", "#f0cc7c", tints=("#ffffff", "#ffe0a8"))


def maw():
    """The last world: crimson light, torn into threads around the dark."""
    image = nebula(
        305,
        "#05020c",
        "#220a30",
        "#3a1250",
        "#7a2a58",
        "#a0708c",
        tints=("#ffffff", "#ff9fb0", "#b09fff"),
        dark_lanes=0.9,
    )
    x, y = field()
    thread = between(warped(x, y, 2, 5, 331, 0.4, ridge=True, gain=0.5), 0.78, 0.99)
    return image + thread[..., None] * np.array([0.08, 0.02, 0.07])


WORLDS = [reef, cloud_sea, canyon, garden, forge, glacier, city, giant, dunes, maw]
CLOUD = ["#3a8ad8", "#9ab8e0", "#b0583a", "#4aa878", "#8a3a2a", "#9ad0e8", "#4a5c98", "#9a5cb0", "#c89a4a", "#a82848"]


def quiet(image, mean=0.13, top=0.44):
    """No ground may be brighter than the fight allows, whatever its mood."""
    image = np.clip(image, 0, 1)
    image = image * min(1.6, mean / image.mean())
    return np.where(image > top * 0.6, top * 0.6 + (image - top * 0.6) / (1 + (image - top * 0.6) / (top * 0.4)), image)


def grounds():
    for number, world in enumerate(WORLDS, 1):
        save("worlds/BG%d" % number, quiet(world()), bits=7)


def cloud_puffs():
    """One soft bank a world, for the clouds that drift between ground and fight."""
    size = 256
    y, x = np.mgrid[0:size, 0:size] / size
    for number, color in enumerate(CLOUD, 1):
        body = warped(x, y, 2, 5, 400 + number * 13, 0.3, ratio=1)
        away = np.sqrt(((x - 0.5) / 0.48) ** 2 + ((y - 0.5) / 0.42) ** 2)
        alpha = between(body + 0.38 - away * 0.62, 0.32, 0.95) * between(1 - away, 0, 0.35)
        tint = colours(
            np.clip(0.5 + 0.5 * relief(body, 10), 0, 1),
            color,
            "#%02x%02x%02x" % tuple(min(255, v + 70) for v in rgb(color)),
        )
        save("worlds/cloud_%d" % number, tint, alpha * 0.85, bits=6)


def star_layers():
    """Sharp stars on nothing, nearer than the ground; they repeat in both directions."""
    for number, (count, seed, largest, brightness) in enumerate(((90, 501, 1.0, 0.7), (34, 502, 1.9, 0.9)), 1):
        light_ = stars(np.zeros((540, 540, 3)), count, seed, brightness, largest=largest)
        alpha = np.clip(light_.max(-1), 0, 1)
        save("worlds/stars_%d" % number, np.clip(light_ / np.maximum(alpha, 1e-3)[..., None], 0, 1), alpha, bits=6)


def near_layers():
    """Specks and streaks close to the ship, white, to be tinted; they repeat in both directions."""
    for name, count, seed, long in (("near_dust", 26, 511, (1.6, 9)), ("near_streaks", 9, 512, (60, 190))):
        pick = np.random.default_rng(seed)
        light_ = np.zeros((H, W))
        y, x = np.mgrid[0:H, 0:W]
        for _ in range(count):
            dx = (x - pick.random() * W + W / 2) % W - W / 2
            dy = (y - pick.random() * H + H / 2) % H - H / 2
            high, wide = long[0] + (long[1] - long[0]) * pick.random() ** 2, 0.9 + 0.7 * pick.random()
            light_ += (0.4 + 0.6 * pick.random()) * np.exp(-((dx / wide) ** 2) - np.abs(dy / high) ** 3)
        save("worlds/" + name, np.ones((H, W, 3)), np.clip(np.where(light_ < 0.01, 0, light_), 0, 1), bits=6)


# --- Painted screens, 720 x 1600, shown half as large again.


def sphere(image, cx, cy, r, surface, sun, haze, seed):
    """A planet: surface colours on a ball, lit from the direction `sun`, with a thin shell of air."""
    height, width = image.shape[:2]
    y, x = np.mgrid[0:height, 0:width]
    dx, dy = (x - cx) / r, (y - cy) / r
    away = np.sqrt(dx * dx + dy * dy)
    z = np.sqrt(np.clip(1 - away * away, 0, 1))
    sun = np.array(sun) / np.linalg.norm(sun)
    lit = np.clip(dx * sun[0] + dy * sun[1] + z * sun[2], 0, 1)
    # Points of the surface seen flat, pressed together towards the rim.
    u, v = (np.arctan2(dx, z + 0.05) / np.pi + 0.5) % 1, (np.arcsin(np.clip(dy, -1, 1)) / np.pi + 0.5) % 1
    land = clouds(u * 1.0, v * 1.0, 6, 7, seed, gain=0.58)
    cover = clouds(u + 0.04 * land, v, 5, 7, seed + 9, gain=0.6)
    ball = colours(land, *surface) * (0.75 + 0.5 * relief(land, 10))[..., None]
    white = between(cover, 0.52, 0.78)[..., None]
    ball = ball * (1 - white * 0.8) + white * 0.62
    ball = ball * (lit**0.8)[..., None]
    air = np.array(rgb(haze)) / 255
    rim = between(away, 0.72, 1.0) ** 2 * np.clip(lit * 1.6 + 0.06, 0, 1)
    ball = ball + rim[..., None] * air
    inside = np.clip((1 - away) * r, 0, 1)[..., None]
    outer = np.exp(-np.clip(away - 1, 0, None) * 16) * np.clip(dx * sun[0] + dy * sun[1] + 0.25, 0, 1)
    return image * (1 - inside) + ball * inside + (1 - inside) * outer[..., None] * air * 0.8


def sky(seed, *stops, count=900):
    x, y = field(720, 1600)
    gas = warped(x, y, 2, 7, seed, 0.4, gain=0.56)
    wide = clouds(x, y, 1, 3, seed + 5)
    dust = warped(x, y, 2, 7, seed + 23, 0.3, gain=0.6)
    value = between(0.6 * wide + 0.45 * gas, 0.3, 0.85) * (0.8 + 0.45 * relief(gas, 9))
    image = colours(np.clip(value, 0, 1), *stops) * (1 - 0.6 * between(dust, 0.52, 0.7))[..., None]
    return stars(image, count, seed, 0.9, largest=1.8)


def sun_flare(image, cx, cy, size, color):
    height, width = image.shape[:2]
    y, x = np.mgrid[0:height, 0:width]
    dx, dy = (x - cx) / size, (y - cy) / size
    away = np.sqrt(dx * dx + dy * dy) + 1e-3
    angle = np.arctan2(dy, dx)
    rays = 1 + 0.25 * np.sin(angle * 9 + 1) + 0.2 * np.sin(angle * 23)
    glow = np.exp(-away * 2.2) * 0.5 + np.exp(-away * 11) * 2.2 + 0.07 * rays * np.exp(-away * 0.6)
    return image + glow[..., None] * np.array(rgb(color)) / 255


def screens():
    image = sky(601, "#040714", "#0a1c48", "#15458c", "#2f86bc", "#9fe4f0") * 0.75
    image = sphere(
        image,
        420,
        2010,
        980,
        ("#04142e", "#0a3460", "#125a78", "#3a7a5a", "#8a8a60"),
        (-0.5, -0.75, 0.16),
        "#4ab4ff",
        611,
    )
    image = sun_flare(image, 110, 1098, 210, "#ffd9a0")
    save("worlds/title_background", np.clip(image, 0, 1), bits=7)

    image = sky(641, "#070512", "#1c1040", "#46206c", "#94468a", "#f0a88a") * 0.6
    image = sphere(
        image, 610, 330, 300, ("#2a1838", "#6a3a58", "#b87a5a", "#e0b88a"), (-0.75, -0.45, 0.35), "#ff9a6a", 651
    )
    image = sphere(image, 150, 640, 62, ("#20283c", "#54607c", "#98a4b8"), (-0.75, -0.45, 0.35), "#8ab0ff", 661)
    save("worlds/loading_background", np.clip(image, 0, 1), bits=7)

    x, y = field(540, 1080)
    image = nebula(681, "#050a1e", "#0b1f4c", "#163e80", "#2a68a8", "#6aa8d0")
    save("worlds/menu_background", quiet(image, 0.15), bits=7)


PLANETS = [  # surface, air; one for each world on the map
    (("#08204a", "#14508c", "#2f8cb0", "#a0e0e8"), "#5ac8ff"),
    (("#0a3a78", "#1460a0", "#3a8a4a", "#b0c080"), "#8ad0ff"),
    (("#4a1a14", "#8c3a1e", "#c86a34", "#f0a86a"), "#ff9a6a"),
    (("#0a3a2a", "#1a7a4a", "#6ab45a", "#d8f09a"), "#8affb0"),
    (("#140a10", "#3a1a1e", "#a03010", "#ffb03a"), "#ff6a2a"),
    (("#4a90b8", "#8ac8e0", "#c8ecf8", "#ffffff"), "#b0f0ff"),
    (("#141c30", "#2c4060", "#5a7498", "#ffd08a"), "#8ab0ff"),
    (("#3a1a5c", "#7a3a8c", "#c87aa8", "#ffd0b8"), "#e0a0ff"),
    (("#6a4418", "#b8802c", "#e8bc5a", "#fff0b0"), "#ffe08a"),
    (("#1a0410", "#5c0a20", "#b0203a", "#ff8a6a"), "#ff4a6a"),
]


def planets():
    size, r = 420, 178
    y, x = np.mgrid[0:size, 0:size]
    away = np.hypot(x - size / 2, y - size / 2)
    for number, (surface, air) in enumerate(PLANETS, 1):
        image = sphere(
            np.zeros((size, size, 3)), size / 2, size / 2, r, surface, (-0.6, -0.62, 0.5), air, 700 + number * 31
        )
        alpha = np.maximum(np.clip(r - away, 0, 1), image.max(-1) * (away > r - 1))
        alpha *= between(size / 2 - away, 0, 18)
        save("map/planet_%d" % number, np.clip(image / np.maximum(alpha, 1e-2)[..., None], 0, 1), alpha, bits=6)


def map_gas():
    """A white bank of gas, for the map to colour by world."""
    size = 300
    y, x = np.mgrid[0:size, 0:size] / size
    away = np.hypot(x - 0.5, y - 0.5) * 2
    body = warped(x, y, 2, 6, 741, 0.35, ratio=1, gain=0.56)
    alpha = between(body + 0.3 - away * 0.5, 0.2, 0.95) * between(1 - away, 0, 0.6)
    tint = np.clip(0.75 + 0.35 * relief(body, 8), 0, 1)[..., None] * np.ones(3)
    save("map/map_gas", tint, alpha, bits=6)


if __name__ == "__main__":
    for make in (grounds, cloud_puffs, star_layers, near_layers, screens, planets, map_gas):
        make()
