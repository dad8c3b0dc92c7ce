"""The game's name and sign, the studio's splash and the icon on the phone."""
from fighters import main_ship
from hulls import *
from items import heron_sign
from letters import word
from palette import *


def lean(shape):
    return affinity.skew(shape, -9, 0, origin=(0, 0))


def metal(p, shape, height_top, height_bottom):
    """Polished letters: bright sky above, a dark horizon, light again below."""
    p.fill(move(shape, 0, 14).buffer(15, 8), "#030612", 0.55)
    p.fill(move(shape, 0, 8).buffer(13, 8, join_style=2), "#071030")
    p.fill(shape.buffer(11, join_style=2), down("#67b6ff", "#1c49b0", "#0c2260"))
    p.fill(shape.buffer(5, join_style=2), "#061030")
    middle = (height_top + height_bottom) / 2 + 4
    upper, lower = shape.intersection(box(-999, -999, 999, middle)), shape.intersection(
        box(-999, middle - 0.5, 999, 999)
    )
    p.fill(upper, down("#ffffff", "#d9f4ff", "#7fd0ff"))
    p.fill(lower, down("#1766c8", "#38b4f4", "#c9f8ff"))
    p.fill(shape.difference(move(shape, 2.4, 3.4)), "#ffffff", 0.9)
    p.fill(shape.difference(move(shape, -2, -2.6)), "#0a2c78", 0.55)


def feathers(p):
    """Wings behind the name, cut like the ship's own."""
    for i, (length, angle) in enumerate(((300, 62), (345, 74), (365, 86), (330, 98))):
        blade = poly((0, -16), (length * 0.72, -26), (length, 4), (length * 0.6, 20), (0, 18))
        lead = poly((0, -16), (length * 0.72, -26), (length, 4), (length * 0.74, -8), (0, -4))
        for side in (-1, 1):

            def at(g):
                g = move(turn(g, angle - 90, (0, 0)), 92, -34 + i * 17)
                return g if side > 0 else mirror(g)

            p.plate(at(blade), mix("#dfe9f8", "#4a74c0", i / 3.5), 4, 3)
            p.fill(at(lead).intersection(at(blade).buffer(-2)), slanted(CYAN, "#2a7cff"))


def logo():
    p = Picture(960, 560)
    p.glow(0, -30, 270, "#2a8cff", 0.55)
    feathers(p)
    badge = soften(sym((0, -262), (84, -214), (96, -96), (0, -10)), 8)
    p.plate(badge, "#3f6cc8", 6, 4, down("#8cc4ff", "#2a5cc0", "#10286c"))
    p.fill(badge.buffer(-11), "#071030").fill(badge.buffer(-14), glowing(0, -170, 130, "#2b7ce0", "#123a8c", "#081a48"))
    sign = heron_sign(0, -150, 146)
    p.fill(sign.buffer(7), CYAN, 0.25).fill(sign, down("#ffffff", "#9fe9ff", "#2f9dff"))
    for text, y, height, weight in (("ION", 0, 78, 0.2), ("HERON", 128, 164, 0.235)):
        if text == "ION":
            band = lean(poly((-176, -44), (176, -44), (196, 0), (176, 46), (-176, 46), (-196, 0)))
            p.plate(band, "#ff9a1e", 5, 4, down("#ffe07a", "#ffa51e", "#d85a0a"))
            letters = lean(word(text, 0, y, height, weight, 0.62))
            p.fill(move(letters, 0, 4).buffer(4), "#6a2204", 0.8).fill(letters, down("#ffffff", "#fff0c0"))
        else:
            metal(p, lean(word(text, 0, y, height, weight, 0.2)), y - height / 2, y + height / 2)
    for x, y, r in ((-292, 62, 38), (286, 70, 26), (62, -236, 22)):
        p.fill(star(x, y, 4, r, r * 0.12), "#ffffff").glow(x, y, r * 0.9, "#ffffff", 0.7)
    p.save("ui/logo")


def splash():
    p = Picture(420, 420)
    p.glow(0, 0, 205, "#1f6ce0", 0.5)
    hexagon = soften(regular(0, 0, 6, 150, 30), 14)
    p.fill(hexagon.difference(hexagon.buffer(-7)), slanted("#ffffff", CYAN, "#1f5ed0"))
    p.fill(heron_sign(0, 0, 172), down("#ffffff", "#a5ecff", "#2f9dff"))
    p.save("splash/splash")


def icon():
    p = Picture(512, 512)
    tile = rect(0, 0, 512, 512, 96)
    p.fill(tile, glowing(-70, -110, 460, "#4fc0ff", "#1d5fd0", "#0c2470", "#060d30"))
    for i in range(9):
        a = math.radians(-90 + (i - 4) * 17)
        ray = poly(
            (0, 330),
            (900 * math.cos(a - 0.05), 330 + 900 * math.sin(a - 0.05)),
            (900 * math.cos(a + 0.05), 330 + 900 * math.sin(a + 0.05)),
        )
        p.fill(ray.intersection(tile), "#ffffff", 0.08)
    p.fill(ellipse(0, 250, 210, 120).intersection(tile), "#2fdcff", 0.12)
    p.glow(0, 10, 240, "#7fe9ff", 0.6)
    for x in (-44, 44):
        p.fill(rect(x, -205, 13, 90, 6), "#c9fbff").glow(x, -205, 50, CYAN, 0.6)
    p.place(main_ship(1, 1, 5), 0, 36, 1.42)
    p.fill(tile.difference(tile.buffer(-9)), down("#9fe4ff", "#1b4cb8"))
    p.save("ui/app_icon")


if __name__ == "__main__":
    for make in (logo, splash, icon):
        make()
