"""The main menu: its tabs and side buttons, and the choice of mode and difficulty."""
from fighters import main_ship
from hulls import *
from items import coin, crate, gem, power_bolt
from palette import *
from screens import wheel_face
from ui import GLYPHS, cut, padlock, shadow


# --- Signs of tabs and side buttons, each about 92 across.


def card(p, x, y, turned, color, glyph=None):
    def at(shape):
        return move(turn(shape, turned, (0, 0)), x, y)

    p.fill(at(move(rect(0, 0, 50, 70, 7), 0, 3).buffer(3.5)), INK, 0.7)
    p.plate(at(rect(0, 0, 50, 70, 7)), "#ffd25a", 3, 2)
    p.fill(at(rect(0, 0, 39, 59, 4)), slanted(light(color, 0.35), color, dark(color, 0.45)))
    if glyph:
        sign = at(grow(glyph, 0.62, (0, 0)))
        p.fill(move(sign, 0, 2).buffer(1.5), dark(color, 0.7), 0.6).fill(sign, "#ffffff")


def cards(p):
    card(p, -15, 3, -15, VIOLET)
    card(p, 14, 1, 10, BLUE, GLYPHS["ship"]())


def crown(p):
    band = soften(sym((0, -36), (13, -8), (40, -24), (31, 28), (0, 33)), 2)
    p.fill(move(band, 0, 4).buffer(3), INK, 0.6)
    p.plate(band, AMBER, 4, 2.5, down("#fff0a0", AMBER, "#d0700c"))
    p.fill(soften(sym((0, 16), (32, 11), (30.5, 20), (0, 25)), 1), "#a04c06", 0.7)
    for x, y, r in ((0, -37, 7), (40, -24, 6), (-40, -24, 6)):
        p.plate(circle(x, y, r), "#ff5a8a", 2, 2)
    facet = poly((0, -8), (9, 4), (0, 15), (-9, 4))
    p.plate(facet, "#2fdcff", 2, 1.5)


def stall(p):
    """A shop: an awning over a counter."""
    p.fill(rect(0, 12, 74, 56, 5).buffer(3.5), INK, 0.8)
    p.fill(rect(0, 14, 70, 52, 3), down("#26407e", "#3f68c0"))
    p.fill(rect(0, 34, 76, 14, 3).buffer(2), INK).fill(rect(0, 34, 76, 14, 3), down("#ffd98a", "#c77a20"))
    coin(p, -15, 14, 13)
    gem(p, 16, 14, 30)
    stripes = []
    for i in range(5):
        x = -34 + i * 17
        top, foot = x * 0.84, 17 * 0.84 / 2
        awning = poly((top - foot, -36), (top + foot, -36), (x + 8.7, -12), (x - 8.7, -12))
        stripes.append(unary_union([awning, circle(x, -12, 8.7)]))
        p.fill(stripes[i].buffer(2.5), INK)
    for i, stripe in enumerate(stripes):
        color = RED if i % 2 == 0 else "#ffffff"
        p.fill(stripe, down(light(color, 0.3), color, dark(color, 0.25)))


def skill(p):
    body = soften(regular(0, 0, 6, 44, 30), 5)
    p.plate(body, "#8fb0ea", 3.5, 2.5)
    p.fill(body.buffer(-5), INK).fill(body.buffer(-6.5), glowing(0, -8, 50, "#4fc0ff", "#1c5ac8", "#10245c"))
    power_bolt(p, 0, 0, 62)


def upgrade(p):
    p.place(main_ship(1, 1, 3), -10, 3, 0.33)
    for y in (10, -14):
        head = move(soften(poly((0, -16), (20, 4), (20, 17), (0, -1), (-20, 17), (-20, 4)), 1.5), 24, y)
        p.fill(head.buffer(3.5), INK).fill(head, down("#c8ff9a", GREEN, "#1e9a3c"))
        p.fill(head.difference(move(head, 0, 2.5)), "#ffffff", 0.7)


def checklist(p, ticks=2):
    p.fill(rect(0, 5, 66, 78, 8).buffer(3.5), INK, 0.8)
    p.plate(rect(0, 4, 66, 78, 8), "#b4713a", 3, 2)
    p.fill(rect(0, 7, 54, 64, 4), down("#ffffff", "#cfe0f6"))
    p.plate(rect(0, -35, 32, 14, 4), "#c8d6ee", 2, 2)
    for i in range(3):
        y = -13 + i * 20
        p.fill(rect(9, y, 27, 6, 3), "#7d95c0")
        if i < ticks:
            tick = line([(-22, y), (-17, y + 5), (-9, y - 6)], 5.5)
            p.fill(tick.buffer(1.5), dark(GREEN, 0.5)).fill(tick, GREEN)
        else:
            p.fill(rect(-16, y, 11, 11, 2), "#7d95c0").fill(rect(-16, y, 7, 7, 1), "#ffffff")


def calendar(p):
    """What comes anew each day."""
    page = rect(0, 5, 74, 74, 9)
    p.fill(page.buffer(3.5), INK, 0.8).fill(page, down("#ffffff", "#cfe0f6"))
    head = page.intersection(rect(0, -21, 74, 24))
    p.fill(head, down(light(RED, 0.3), RED, dark(RED, 0.25))).fill(rect(0, -8, 74, 3), INK, 0.35)
    for x in (-19, 19):
        p.plate(rect(x, -32, 8, 20, 4), "#c8d6ee", 2.5, 2)
    tick = line([(-18, 16), (-5, 28), (20, 2)], 11)
    p.fill(tick.buffer(2), dark(GREEN, 0.5)).fill(tick, GREEN)


def clock(p):
    """Rewards for time."""
    p.plate(circle(0, 2, 40), "#5aa8ff", 4, 3)
    p.fill(circle(0, 2, 31), down("#ffffff", "#cfe0f6"))
    for i in range(12):
        mark = turn(rect(0, -25, 3.5, 7 if i % 3 == 0 else 4, 1), i * 30, (0, 0))
        p.fill(move(mark, 0, 2), "#5877ac")
    p.fill(unary_union([bar(0, 2, 0, -17, 6, True), bar(0, 2, 13, 10, 6, True)]), "#1c356e")
    p.fill(circle(0, 2, 5), ORANGE)
    gem(p, 27, 28, 40)


def present(p):
    p.fill(unary_union([rect(0, 18, 68, 48, 4), rect(0, -8, 78, 20, 4)]).buffer(3.5), INK, 0.8)
    p.fill(rect(0, 18, 68, 48, 4), slanted("#ff7a9a", RED, "#a01838"))
    p.fill(rect(0, 4, 68, 6), INK, 0.3)
    p.fill(rect(0, -8, 78, 20, 4), down("#ff9ab0", "#ff4a6a"))
    p.fill(rect(0, 12, 16, 60), down("#fff0a0", AMBER, "#d8800e"))
    bow = both(soften(poly((2, -18), (12, -38), (32, -36), (30, -20)), 3))
    p.fill(bow.buffer(3), INK, 0.8).fill(bow, down("#fff0a0", AMBER)).fill(bow.buffer(-5), "#b8640a", 0.6)
    p.plate(rect(0, -21, 13, 13, 4), AMBER, 2, 1.5)


def trophy(p):
    handles = both(ring(27, -14, 16, 9))
    p.fill(handles.buffer(2.5), INK).fill(handles, "#e8951c")
    cup = soften(sym((0, -38), (30, -38), (27, -4), (9, 14), (0, 15)), 2)
    foot = unary_union([rect(0, 20, 10, 16), sym((0, 25), (14, 25), (24, 40), (0, 40))])
    p.plate(foot, "#d8800e", 3, 2.5)
    p.plate(cup, AMBER, 4, 2.5, down("#fff0a0", AMBER, "#d8780c"))
    p.fill(star(0, -15, 5, 14, 6.5), "#ffffff", 0.95)


def cog(p):
    shape = grow(GLYPHS["settings"](), 1.42, (0, 0))
    p.fill(move(shape, 0, 4).buffer(3.5), INK, 0.85)
    p.plate(shape, "#a9bde2", 4, 2, down("#f2f8ff", "#a9bde2", "#6780b4"))


def friends(p):
    """Two pilots, side by side."""
    for x, y, size, suit in ((16, -4, 0.86, ORANGE), (-13, 3, 1, BLUE)):
        def at(shape):
            return move(grow(shape, size, (0, 0)), x, y)

        shoulders = at(curve("M-32 38 C-32 8 32 8 32 38 Z"))
        helmet, visor = at(circle(0, -12, 24)), at(rect(0, -10, 34, 20, 9))
        p.fill(unary_union([shoulders, helmet]).buffer(3.5), INK, 0.85)
        p.fill(shoulders, down(light(suit, 0.3), suit, dark(suit, 0.4)))
        p.plate(helmet, "#c8d6ee", 2.5, 2, down("#ffffff", "#b4c6e8", "#7d95c0"))
        p.fill(visor.buffer(2), INK).fill(visor, slanted("#9ff0ff", "#2a8cff", "#143c8c"))


def signs():
    for name, draw in {
        "cards": cards,
        "boxes": lambda p: crate(p, 0, 0, 92, True),
        "vip": crown,
        "shop": stall,
        "skills": skill,
        "upgrade": upgrade,
        "quests": checklist,
        "daily": calendar,
        "gems": lambda p: gem(p, 0, 0, 88),
        "spin": lambda p: p.place(wheel_face(), 0, 0, 0.104),
        "online": clock,
        "gift": present,
        "trophy": trophy,
        "settings": cog,
        "friends": friends,
    }.items():
        p = Picture(104, 104)
        draw(p)
        p.save("menu/menu_" + name)
    p = Picture(44, 50)
    padlock(p, 0.6, 0, -1)
    p.save("menu/menu_lock")


# --- Grounds, all to be stretched.


def bar_and_tabs():
    p = Picture(60, 190)  # lies against the screen's lower edge, its own light edge on top
    p.fill(rect(0, 5, 60, 180), down("#1d336f", PANEL, dark(PANEL, 0.5)))
    p.fill(rect(0, -88, 60, 6), down((INK, 0), (INK, 0.7)))
    p.fill(rect(0, -83, 60, 4), down("#8fc4ff", STEEL))
    p.save("menu/menu_bar")
    p = Picture(60, 160)  # only the gap to its neighbour
    p.fill(rect(29, 6, 2, 116), down((INK, 0), (INK, 0.7), (INK, 0)))
    p.save("menu/menu_tab")
    p = Picture(100, 170)
    body = unary_union([cut(92, 164, 18, 0, 3), rect(0, 45, 92, 80)])
    p.fill(body.buffer(3), INK, 0.8)
    p.fill(body, down("#b5f4ff", CYAN, "#1a7ee0", "#174ca8"))
    p.fill(body.buffer(-4), down("#3f9cf5", "#2566cf", "#1a3f92"))
    p.fill(body.buffer(-4).difference(move(body.buffer(-4), 0, 2.5)), "#ffffff", 0.6)
    p.save("menu/menu_tab_on")


def rail():
    p = Picture(100, 100)  # dark glass behind a column of side buttons
    body = cut(92, 92, 20)
    p.fill(body, STEEL, 0.75).fill(body.buffer(-2.5), INK, 0.55)
    p.save("menu/menu_rail")


def mode_frames():
    for name, paint, glow in (
        ("", down("#5f7fc4", "#33508f", "#243a70"), None),
        ("_on", down("#ffffff", CYAN, "#1c8ae8"), CYAN),
    ):
        p = Picture(120, 120)
        body = cut(100, 100, 20)
        if glow:
            for i in range(5):
                p.fill(body.buffer(9 - i * 1.8), glow, 0.14)
        p.fill(body.buffer(2.5), INK).fill(body, paint).fill(body.buffer(-6), INK)
        p.save("menu/menu_mode" + name)


DIFFICULTIES = {"normal": GREEN, "hard": ORANGE, "crazy": RED}


def difficulties():
    for n, (name, color) in enumerate(DIFFICULTIES.items(), 1):
        for state in ("", "_on"):
            p = Picture(130, 110)
            body = cut(118, 92, 18, 0, -4)
            shadow(p, body, 5, 0.5)
            on = state == "_on"
            p.fill(unary_union([body, move(body, 0, 7)]).buffer(2.5), INK)
            p.fill(move(body, 0, 7), dark(color, 0.55 if on else 0.75))
            p.fill(body, down("#ffffff", CYAN, "#1c8ae8") if on else dark(color, 0.3))
            face = body.buffer(-5.5 if on else -4)
            p.fill(face, down(light(color, 0.22), color, dark(color, 0.22)) if on else down(dark(color, 0.62), dark(color, 0.78)))
            if on:
                p.fill(face.difference(move(face, 0, 2.5)), "#ffffff", 0.6)
            p.save("menu/menu_" + name + state)
        p = Picture(24 + 24 * n, 60)
        for i in range(n):
            power_bolt(p, (i - (n - 1) / 2) * 24, 0, 50, "#ffe04a")
        p.save("menu/menu_bolts_%d" % n)
    p = Picture(130, 110)
    body = cut(118, 92, 18, 0, -4)
    shadow(p, body, 5, 0.4)
    p.fill(unary_union([body, move(body, 0, 7)]).buffer(2.5), INK).fill(move(body, 0, 7), "#1a2240")
    p.fill(body, "#3c4a70").fill(body.buffer(-4), down("#283352", "#1f2845"))
    p.save("menu/menu_locked")


if __name__ == "__main__":
    signs()
    bar_and_tabs()
    rail()
    mode_frames()
    difficulties()
