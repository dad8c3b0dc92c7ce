"""Flags of countries, by their codes. The game knows a country by its flag (src/platform/FlagManager.h)."""
from brush import *

WIDTH, HEIGHT = 96, 64
ROWS = {  # equal stripes, from above
    "DE": ("#1a1a1a", "#d8232f", "#ffcb2e"),
    "NL": ("#c8283c", "#ffffff", "#27509b"),
    "AT": ("#d8232f", "#ffffff", "#d8232f"),
    "HU": ("#ce2939", "#ffffff", "#477050"),
    "PL": ("#ffffff", "#dc143c"),
    "UA": ("#2a6fd0", "#ffd83a"),
    "ID": ("#d8232f", "#ffffff"),
    "RU": ("#ffffff", "#2a52b0", "#d8232f"),
    "ES": ("#c8283c", "#ffc83a", "#ffc83a", "#c8283c"),
}
COLUMNS = {
    "FR": ("#27408b", "#ffffff", "#e0303c"),
    "IT": ("#1f9a50", "#ffffff", "#d0303c"),
    "IE": ("#1f9a60", "#ffffff", "#ff8a3a"),
    "BE": ("#1a1a1a", "#ffdc3a", "#e0303c"),
    "RO": ("#27408b", "#ffd83a", "#d0303c"),
    "NG": ("#1a8a50", "#ffffff", "#1a8a50"),
}
CROSSES = {  # ground, cross
    "SE": ("#2a6aa8", "#ffcb2e"),
    "DK": ("#d0283c", "#ffffff"),
    "FI": ("#ffffff", "#27509b"),
}


def flag(code, draw):
    p = Picture(WIDTH, HEIGHT)
    cloth = rect(0, 0, WIDTH - 6, HEIGHT - 6, 5)
    p.fill(cloth.buffer(3), "#060b1c")
    draw(lambda shape, color: p.fill(shape.intersection(cloth), color))
    p.save("flags/flag_" + code)


def stripes(colors, upright):
    def draw(fill):
        for i, color in enumerate(colors):
            if upright:
                width = WIDTH / len(colors)
                fill(rect(-WIDTH / 2 + (i + 0.5) * width, 0, width, HEIGHT), color)
            else:
                height = HEIGHT / len(colors)
                fill(rect(0, -HEIGHT / 2 + (i + 0.5) * height, WIDTH, height), color)

    return draw


def cross(ground, color):
    def draw(fill):
        fill(rect(0, 0, WIDTH, HEIGHT), ground)
        fill(rect(-14, 0, 12, HEIGHT), color)
        fill(rect(0, 0, WIDTH, 12), color)

    return draw


def disc(fill):
    fill(rect(0, 0, WIDTH, HEIGHT), "#ffffff")
    fill(circle(0, 0, 17), "#c8203c")


def five_stars(fill):
    fill(rect(0, 0, WIDTH, HEIGHT), "#de2a20")
    fill(star(-28, -12, 5, 11, 4.2), "#ffde2e")
    for x, y in ((-10, -23), (-4, -15), (-4, -5), (-10, 3)):
        fill(star(x, y, 5, 4, 1.6), "#ffde2e")


def union_jack(fill):
    fill(rect(0, 0, WIDTH, HEIGHT), "#27407f")
    corners = ((-48, -32, 48, 32), (-48, 32, 48, -32))
    for width, color in ((15, "#ffffff"), (5, "#d0283c")):
        for corner in corners:
            fill(bar(*corner, width), color)
    for width, color in ((22, "#ffffff"), (12, "#d0283c")):
        fill(rect(0, 0, width, HEIGHT), color)
        fill(rect(0, 0, WIDTH, width), color)


def stars_and_stripes(fill):
    stripes(("#c8283c", "#ffffff") * 3 + ("#c8283c",), False)(fill)
    fill(rect(-26, -13, 44, 38), "#2a4080")
    for x in (-40, -30, -20, -10):
        for y in (-23, -14, -5):
            fill(star(x, y, 5, 3.6, 1.5), "#ffffff")


def rhombus(fill):
    fill(rect(0, 0, WIDTH, HEIGHT), "#1a9a4a")
    fill(poly((-37, 0), (0, -24), (37, 0), (0, 24)), "#ffdc3a")
    fill(circle(0, 0, 12), "#27407f")


def wheel(fill):
    stripes(("#ff9a3a", "#ffffff", "#1f8a3a"), False)(fill)
    fill(ring(0, 0, 8, 6), "#27407f")
    fill(circle(0, 0, 2), "#27407f")


def crescent(fill):
    fill(rect(0, 0, WIDTH, HEIGHT), "#d8232f")
    fill(circle(-12, 0, 16).difference(circle(-7, 0, 13)), "#ffffff")
    fill(star(10, 0, 5, 8, 3.2, -18), "#ffffff")


def one_star(fill):
    fill(rect(0, 0, WIDTH, HEIGHT), "#d8232f")
    fill(star(0, 0, 5, 19, 7.4), "#ffde2e")


for code, colors in ROWS.items():
    flag(code, stripes(colors, False))
for code, colors in COLUMNS.items():
    flag(code, stripes(colors, True))
for code, colors in CROSSES.items():
    flag(code, cross(*colors))
flag("JP", disc)
flag("CN", five_stars)
flag("GB", union_jack)
flag("US", stars_and_stripes)
flag("BR", rhombus)
flag("IN", wheel)
flag("TR", crescent)
flag("VN", one_star)
