"""The interface kit: panels, buttons, bars, marks and glyphs of all screens."""
from brush import *
from palette import *


def shadow(pic, shape, spread=8, strength=0.5, drop=4):
    for i in range(4):
        pic.fill(move(shape, 0, drop).buffer(spread * (1 - i / 4), 8), INK, strength / 4)


def cut(width, height, corner, x=0, y=0):
    """The kit's outline: a rectangle with cut, slightly softened corners."""
    return soften(rect(x, y, width, height, -corner), min(5, corner / 3))


# --- Panels. All are made to be stretched: nothing but straight runs between the corners.


def panels():
    p = Picture(180, 180)
    body = cut(164, 164, 26, 0, -1)
    shadow(p, body, 6, 0.6)
    p.fill(body.buffer(2), INK)
    p.fill(body, down(light(STEEL, 0.35), STEEL, dark(STEEL, 0.45)))
    inner = body.buffer(-5)
    p.fill(inner, dark(PANEL, 0.55))
    p.fill(inner.buffer(-2), down(light(PANEL, 0.08), PANEL, dark(PANEL, 0.3)))
    for sx, sy in ((-1, -1), (1, 1)):  # two lit corners
        p.fill(body.difference(body.buffer(-3)).intersection(rect(sx * 72, sy * 72 - 1, 46, 46)), CYAN, 0.9)
    p.save("ui/ui_panel")

    p = Picture(100, 100)
    body = cut(96, 96, 16)
    p.fill(body, down(dark(NAVY, 0.75), dark(NAVY, 0.2)))
    p.fill(body.difference(move(body, 0, -2)), light(STEEL, 0.2), 0.55)
    p.fill(body.buffer(-3), down(dark(NAVY, 0.45), NAVY))
    p.save("ui/ui_panel_inset")

    for name, color, rim in (
        ("card", "#274488", "#6f9cf0"),
        ("card_gold", "#6b4a1c", AMBER),
        ("card_epic", "#4a2a8c", "#c08bff"),
        ("card_off", "#2a3450", "#566488"),
    ):
        p = Picture(140, 140)
        body = cut(126, 124, 20, 0, -2)
        shadow(p, body, 5, 0.5)
        p.fill(move(body, 0, 4), dark(color, 0.7))
        p.fill(body, down(light(rim, 0.25), rim, dark(rim, 0.35)))
        p.fill(body.buffer(-3.5), down(light(color, 0.14), color, dark(color, 0.28)))
        p.fill(body.buffer(-3.5).difference(move(body.buffer(-3.5), 0, 2)), light(rim, 0.6), 0.5)
        p.save("ui/ui_panel_" + name)


def frames():
    # Header bar: lies against the upper edge of the screen.
    p = Picture(240, 132)
    p.fill(rect(0, 0, 240, 132), down((INK, 0), (INK, 0, 0.85), (INK, 0.55, 0.9), (INK, 0)))
    p.fill(rect(0, -10, 240, 112), down("#223c7e", PANEL, dark(PANEL, 0.35)))
    p.fill(rect(0, 43, 240, 6), down(CYAN, dark(CYAN, 0.5)))
    p.fill(rect(0, 39, 240, 2), INK, 0.6)
    p.fill(rect(0, 47.5, 240, 3), INK, 0.8)
    p.save("ui/ui_header")

    # Popup: a strong frame with a dark, calm middle.
    p = Picture(320, 320)
    body = cut(296, 296, 44, 0, -1)
    shadow(p, body, 11, 0.75, 5)
    p.fill(body.buffer(2.5), INK)
    p.fill(body, slanted("#8fb6ff", "#4a70c8", "#27428c"))
    p.fill(body.difference(move(body, 1.5, 2.5)), "#ffffff", 0.55)
    p.fill(body.buffer(-10), dark(STEEL, 0.75))
    p.fill(body.buffer(-12), down("#203a7c", "#182a5e", "#101d45"))
    p.fill(body.buffer(-12).difference(move(body.buffer(-12), 0, 3)), INK, 0.5)
    for sx in (-1, 1):
        for sy in (-1, 1):  # corner clamps
            clamp = (
                body.buffer(3)
                .intersection(rect(sx * 122, sy * 122 - 1, 62, 62))
                .difference(rect(sx * 100, sy * 100 - 1, 76, 76, -18))
            )
            p.plate(clamp, "#ffb42a" if sy < 0 else "#35509c", 3, 1.5)
    p.save("ui/ui_popup")

    # Title plate, laid over the popup's upper edge.
    p = Picture(320, 116)
    wings = poly((-156, -26), (156, -26), (138, 0), (156, 30), (-156, 30), (-138, 0))
    p.plate(wings, dark(AMBER, 0.35), 3, 2)
    body = poly((-122, -46), (122, -46), (138, -28), (138, 24), (112, 44), (-112, 44), (-138, 24), (-138, -28))
    body = soften(body, 4)
    shadow(p, body, 4, 0.5)
    p.plate(body, AMBER, 4, 2.5, down("#ffe08a", "#ffb42a", "#e07a10"))
    face = body.buffer(-8)
    p.fill(face, dark("#8c3f08", 0.2)).fill(face.buffer(-1.5), down("#2a4690", "#172a60"))
    p.fill(face.buffer(-1.5).difference(move(face.buffer(-1.5), 0, 2.5)), INK, 0.5)
    p.save("ui/ui_title_plate")

    # Speech bubble; its tail stands at the lower left, inside the border.
    p = Picture(200, 170)
    body = unary_union([rect(0, -12, 184, 126, 26), poly((-62, 40), (-26, 40), (-66, 80))])
    body = soften(body, 2)
    shadow(p, body, 4, 0.45)
    p.fill(body, "#2a4a94").fill(body.buffer(-4), down("#ffffff", "#d8ecff"))
    p.save("ui/ui_bubble")

    p = Picture(160, 88)
    body = rect(0, 0, 152, 76, 36)
    p.fill(body, INK, 0.5).fill(body.buffer(-2), "#0b1534", 0.9)
    p.fill(body.buffer(-2).difference(body.buffer(-4)), CYAN, 0.6)
    p.save("ui/ui_toast")

    Picture(16, 16).fill(rect(0, 0, 16, 16), "#ffffff").save("ui/ui_white")
    Picture(256, 256).glow(0, 0, 127, "#ffffff", 0.9).save("splash/splash_glow")
    rays = Picture(512, 512)
    for i in range(12):
        wedge = poly(
            (0, 0),
            (250 * math.sin(i * math.pi / 6 - 0.13), 250 * math.cos(i * math.pi / 6 - 0.13)),
            (250 * math.sin(i * math.pi / 6 + 0.13), 250 * math.cos(i * math.pi / 6 + 0.13)),
        )
        rays.fill(wedge, glowing(0, 0, 250, ("#ffffff", 0.75), ("#ffffff", 0.3), ("#ffffff", 0)))
    rays.glow(0, 0, 120, "#ffffff", 0.8).save("ui/ui_rays")


# --- Buttons: a face that stands on a thick lip, so that it asks to be pressed.


def button(pic, outline, color, lip=11):
    """`outline` is the face; the lip comes below it."""
    base = unary_union([outline, move(outline, 0, lip), move(outline, 0, lip / 2)])
    shadow(pic, base, 5, 0.55, 3)
    pic.fill(base.buffer(3), INK)
    pic.fill(base, down(dark(color, 0.45), dark(color, 0.62)))
    pic.fill(outline, down(light(color, 0.3), light(color, 0.06), color, dark(color, 0.18)))
    top, bottom = outline.bounds[1], outline.bounds[3]
    face = outline.buffer(-5)
    upper = face.intersection(box(-999, top, 999, (top + bottom) / 2 - 2))
    pic.fill(upper, down(("#ffffff", 0.26), ("#ffffff", 0.06)))
    pic.fill(outline.difference(move(outline, 0, 3)), "#ffffff", 0.7)
    pic.fill(outline.difference(move(outline, 0, -2.5)), dark(color, 0.5), 0.6)
    return face


def stamp(pic, glyph, color=ICE, ground=BLUE):
    """A white sign on a button, pressed out with a dark foot."""
    pic.fill(move(glyph, 0, 4).buffer(2.5), dark(ground, 0.65), 0.8)
    pic.fill(glyph, down("#ffffff", color))


BUTTONS = {"green": GREEN, "blue": BLUE, "orange": ORANGE, "red": RED, "grey": GREY, "violet": VIOLET}


def buttons():
    for name, color in BUTTONS.items():
        p = Picture(200, 132)
        button(p, soften(rect(0, -8, 180, 100, -15), 9), color, 12)
        p.save("ui/ui_button_" + name)
    for name, color in (("on", CYAN), ("off", "#2b4384")):
        p = Picture(200, 104)
        body = soften(poly((-76, -46), (76, -46), (94, -26), (94, 60), (-94, 60), (-94, -26)), 4).intersection(
            rect(0, 0, 200, 104)
        )
        if name == "on":
            p.fill(body.buffer(3), INK).fill(body, down("#9af2ff", "#2aa6e8", "#1d62c8"))
            p.fill(body.difference(move(body, 0, 4)), "#ffffff", 0.8)
            p.fill(body.buffer(-6).intersection(box(-99, -60, 99, -6)), "#ffffff", 0.16)
        else:
            body = move(body, 0, 8).intersection(rect(0, 0, 200, 104))
            p.fill(body.buffer(3), INK).fill(body, down("#34519c", "#1d3166"))
            p.fill(body.difference(move(body, 0, 2)), "#7d9fe6", 0.7)
        p.save("ui/ui_tab_" + name)


# --- Glyphs, about 56 pixels across.


def gear(r, teeth=8):
    body = unary_union(
        [circle(0, 0, r * 0.74)]
        + [turn(rect(0, -r * 0.8, r * 0.42, r * 0.44, 2), i * 360 / teeth) for i in range(teeth)]
    )
    return soften(body, 1).difference(circle(0, 0, r * 0.32))


def arrow_head(x, y, size, angle):
    return turn(soften(poly((x - size, y + size * 0.8), (x, y - size), (x + size, y + size * 0.8)), 2), angle, (x, y))


def note(double):
    heads = [turn(ellipse(-15, 20, 10, 7.5), -20, (-15, 20)), turn(ellipse(17, 14, 10, 7.5), -20, (17, 14))]
    return unary_union(
        heads + [rect(-7, -1, 5, 42), rect(25, -7, 5, 42), poly((-9.5, -26), (27.5, -32), (27.5, -18), (-9.5, -12))]
    )


def speaker():
    return soften(poly((-28, -10), (-16, -10), (0, -26), (0, 26), (-16, 10), (-28, 10)), 2)


def phone():
    return rect(0, 0, 26, 48, 5).difference(rect(0, -3, 18, 32, 1))


GLYPHS = {
    "back": lambda: soften(unary_union([poly((-30, 0), (-2, -27), (-2, 27)), rect(12, 0, 32, 20)]), 2.5),
    "pause": lambda: unary_union([rect(-12, 0, 15, 50, 4), rect(12, 0, 15, 50, 4)]),
    "next": lambda: unary_union(
        [soften(poly((-26, -24), (2, 0), (-26, 24)), 3), soften(poly((0, -24), (28, 0), (0, 24)), 3)]
    ),
    "replay": lambda: unary_union([arc(0, 2, 21, 10, 50, 330), arrow_head(-10, -18, 13, -100)]),
    "home": lambda: unary_union([soften(poly((-32, 2), (0, -28), (32, 2)), 2), rect(0, 12, 42, 30, 3)]).difference(
        rect(0, 18, 13, 20)
    ),
    "settings": lambda: gear(31),
    "close": lambda: unary_union([bar(-19, -19, 19, 19, 13, True), bar(19, -19, -19, 19, 13, True)]),
    "plus": lambda: unary_union([rect(0, 0, 48, 14, 4), rect(0, 0, 14, 48, 4)]),
    "check": lambda: line([(-24, 2), (-7, 19), (25, -17)], 14),
    "info": lambda: unary_union([circle(0, -21, 7.5), rect(0, 9, 13, 36, 3)]),
    "question": lambda: unary_union(
        [arc(0, -10, 14, 11, -80, 130), line([(10, -1), (0, 9), (0, 12)], 11, False), circle(0, 25, 6.5)]
    ),
    "exclaim": lambda: unary_union([soften(poly((-8, -29), (8, -29), (5, 9), (-5, 9)), 2), circle(0, 22, 7.5)]),
    "sound": lambda: unary_union([speaker(), arc(0, 0, 13, 6, 45, 135), arc(0, 0, 26, 6, 45, 135)]),
    "music": lambda: note(True),
    "vibrate": lambda: unary_union(
        [
            phone(),
            arc(0, 0, 23, 5, 60, 120),
            arc(0, 0, 32, 5, 65, 115),
            arc(0, 0, 23, 5, 240, 300),
            arc(0, 0, 32, 5, 245, 295),
        ]
    ),
    "video": lambda: unary_union([rect(-6, 0, 44, 38, 6), poly((16, -4), (31, -15), (31, 15), (16, 4))]).difference(
        soften(poly((-13, -11), (5, 0), (-13, 11)), 1)
    ),
    "ship": lambda: soften(sym((0, -31), (7, -8), (29, 14), (29, 21), (9, 17), (7, 27), (0, 25)), 1.5),
    "trophy": lambda: unary_union(
        [
            curve("M-18 -27 L18 -27 C18 -4 10 8 0 8 C-10 8 -18 -4 -18 -27 Z"),
            rect(0, 13, 7, 14),
            rect(0, 24, 28, 8, 2),
            ring(-19, -15, 10, 5),
            ring(19, -15, 10, 5),
        ]
    ),
    "quest": lambda: rect(0, 0, 42, 54, 5).difference(
        unary_union(
            [
                rect(3, -12, 22, 5),
                rect(3, 2, 22, 5),
                rect(3, 16, 22, 5),
                circle(-14, -12, 3),
                circle(-14, 2, 3),
                circle(-14, 16, 3),
            ]
        )
    ),
    "gift": lambda: unary_union(
        [
            rect(-13, 10, 22, 30, 2),
            rect(13, 10, 22, 30, 2),
            rect(-14, -12, 24, 12, 2),
            rect(14, -12, 24, 12, 2),
            ring(-10, -24, 10, 5),
            ring(10, -24, 10, 5),
        ]
    ),
    "clock": lambda: unary_union([ring(0, 0, 29, 21), line([(0, -14), (0, 2), (10, 7)], 6)]),
    "globe": lambda: unary_union(
        [
            ring(0, 0, 29, 24),
            ellipse(0, 0, 13, 28).difference(ellipse(0, 0, 8.5, 24)),
            rect(0, 0, 54, 5),
            rect(0, -14, 46, 4),
            rect(0, 14, 46, 4),
        ]
    ),
    "people": lambda: unary_union(
        [
            circle(-12, -12, 10),
            curve("M-31 22 C-31 -4 7 -4 7 22 Z"),
            circle(15, -8, 8).difference(circle(-12, -12, 13)),
            curve("M-1 22 C0 -2 32 -2 32 22 Z").difference(curve("M-36 26 C-36 -10 12 -10 12 26 Z")),
        ]
    ),
    "edit": lambda: turn(
        unary_union([rect(0, -22, 16, 10, 3), rect(0, 1, 16, 28), poly((-8, 18), (8, 18), (0, 32))]), 45
    ),
    "list": lambda: unary_union([rect(0, -18, 50, 10, 3), rect(0, 0, 50, 10, 3), rect(0, 18, 50, 10, 3)]),
}


ONLY_ON_BUTTONS = ("home", "next", "pause", "settings", "close", "check", "exclaim")


def glyphs():
    for name, shape in GLYPHS.items():
        if name in ONLY_ON_BUTTONS:
            continue
        p = Picture(72, 72)
        g = shape()
        p.fill(move(g, 0, 3).buffer(2), INK, 0.55).fill(g, down("#ffffff", "#cfe6ff"))
        p.save("ui/ui_icon_" + name)
    # Whole buttons, 128 across: a thumb's width.
    for name, color in {
        "pause": BLUE,
        "next": GREEN,
        "home": BLUE,
        "plus": GREEN,
        "info": BLUE,
        "video": VIOLET,
    }.items():
        p = Picture(128, 134)
        button(p, soften(rect(0, -7, 108, 104, -15), 9), color, 11)
        stamp(p, move(grow(GLYPHS[name](), 1.1), 0, -8), ground=color)
        p.save("ui/ui_button_" + name)
    p = Picture(104, 110)
    button(p, circle(0, -5, 40), RED, 9)
    stamp(p, move(GLYPHS["close"](), 0, -6), ground=RED)
    p.save("ui/ui_button_close")
    p = Picture(128, 134)
    button(p, circle(0, -6, 51), BLUE, 10)
    p.save("ui/ui_button_round")


# --- Controls and bars.


def controls():
    for on in (True, False):
        p = Picture(148, 80)
        track = rect(0, 0, 132, 60, 30)
        p.fill(track.buffer(3), INK).fill(track, down(dark(GREEN, 0.45), GREEN) if on else down("#1a2444", "#3a4768"))
        p.fill(track.difference(move(track, 0, -2)), "#ffffff", 0.35)
        x = 36 if on else -36
        p.fill(circle(x, 3, 33), INK, 0.45)
        p.fill(circle(x, 0, 31), down("#ffffff", "#9db6dc")).fill(circle(x, 0, 27), down("#e6f3ff", "#ffffff"))
        if on:
            p.fill(move(grow(GLYPHS["check"](), 0.55), x, 0), dark(GREEN, 0.25))
        else:
            p.fill(rect(x, 0, 24, 7, 3), GREY)
        p.save("ui/ui_toggle_" + ("on" if on else "off"))

    # The fill lies 6 pixels inside the frame; both are 160 x 48 so that they share one rectangle.
    p = Picture(160, 48)
    frame = cut(156, 44, 12)
    p.fill(frame, INK).fill(frame.buffer(-1.5), down("#5f86d8", "#2c4585"))
    p.fill(frame.buffer(-4), INK).fill(frame.buffer(-5.5), down("#060a1a", "#16214a"))
    p.save("ui/ui_bar_frame")
    for name, color in (("green", GREEN), ("blue", CYAN), ("amber", AMBER), ("red", RED), ("violet", VIOLET)):
        p = Picture(160, 48)
        body = cut(156, 44, 12).buffer(-7)
        p.fill(body, down(light(color, 0.4), color, dark(color, 0.35)))
        p.fill(body.buffer(-2).intersection(box(-99, -99, 99, -4)), "#ffffff", 0.35)
        p.save("ui/ui_bar_" + name)

    p = Picture(160, 160)
    p.fill(ring(0, 0, 76, 54), INK).fill(ring(0, 0, 73, 57), down("#0b1230", "#2a3c74")).save("ui/ui_ring_frame")
    p = Picture(160, 160)
    p.fill(ring(0, 0, 72, 58), down("#b5f8ff", CYAN, "#1678e0")).fill(ring(0, 0, 72, 69.5), "#ffffff", 0.6)
    p.save("ui/ui_ring_fill")


# --- Marks.


def award_star(pic, r, full):
    shape = soften(star(0, r * 0.05, 5, r, r * 0.52), r * 0.09)
    if not full:
        pic.fill(shape.buffer(r * 0.07), INK, 0.8).fill(shape, down("#141f45", "#2d3f74"))
        pic.fill(shape.difference(move(shape, 0, -r * 0.045)), "#6b86c8", 0.7)
        return
    pic.fill(move(shape, 0, r * 0.08).buffer(r * 0.07), "#5c2503")
    pic.fill(shape, down("#fff3a0", "#ffc62e", "#f08a10"))
    for i in range(5):  # five faces, each with a lit and a shaded half
        a, b = math.radians(-90 + 72 * i), math.radians(-90 + 72 * i + 36)
        half = poly(
            (0, r * 0.05), (2 * r * math.cos(a), 2 * r * math.sin(a)), (2 * r * math.cos(b), 2 * r * math.sin(b))
        )
        facing = -math.cos((a + b) / 2) * 0.6 - math.sin((a + b) / 2) * 0.8
        pic.fill(half.intersection(shape), "#ffffff" if facing > 0 else "#b04c00", 0.1 + 0.28 * abs(facing))
        c = math.radians(-90 + 72 * i - 36)
        half = poly(
            (0, r * 0.05), (2 * r * math.cos(a), 2 * r * math.sin(a)), (2 * r * math.cos(c), 2 * r * math.sin(c))
        )
        facing = -math.cos((a + c) / 2) * 0.6 - math.sin((a + c) / 2) * 0.8
        pic.fill(half.intersection(shape), "#ffffff" if facing > 0 else "#b04c00", 0.04 + 0.2 * abs(facing))
    pic.fill(shape.difference(move(shape, r * 0.03, r * 0.05)), "#ffffff", 0.8)


def level_star(pic, r, full):
    """Of a ship's level, unlike those that are won."""
    shape = soften(star(0, 0, 4, r, r * 0.44), r * 0.08)
    pic.fill(shape.buffer(r * 0.07), INK, 0.8).fill(shape, down("#c8f8ff", CYAN, "#1678e0") if full else "#2a4480")
    if full:
        pic.fill(shape.difference(move(shape, r * 0.03, r * 0.06)), "#ffffff", 0.7)


def padlock(pic, s=1.0, x=0, y=0):
    def at(shape):
        return move(grow(shape, s), x, y)

    shackle = unary_union([arc(0, -12, 17, 9, -90, 90), rect(-17, -4, 9, 18), rect(17, -4, 9, 18)])
    pic.plate(at(shackle), "#b9c8e4", 2 * s, 2.5 * s)
    body = at(rect(0, 17, 56, 42, 8))
    pic.plate(body, AMBER, 3 * s, 2.5 * s, down("#ffe28a", AMBER, "#d87410"))
    pic.fill(at(unary_union([circle(0, 13, 6.5), poly((-3, 14), (3, 14), (5, 28), (-5, 28))])), "#50240a")


def marks():
    for size, r in (("", 74), ("_m", 42)):
        for full in (True, False):
            p = Picture(round(r * 2.25), round(r * 2.2))
            award_star(p, r, full)
            p.save("ui/ui_star_%s%s" % ("full" if full else "empty", size))
    for full in (True, False):
        p = Picture(92, 92)
        level_star(p, 42, full)
        p.save("ui/ui_star_level" + ("" if full else "_empty"))
    p = Picture(80, 92)
    padlock(p, 1.15, 0, -1)
    p.save("ui/ui_lock")
    p = Picture(88, 80)
    tick = line([(-26, 4), (-8, 22), (28, -20)], 15)
    p.fill(tick.buffer(4), dark(GREEN, 0.75)).fill(tick, down("#b6ff9c", GREEN)).fill(
        tick.difference(move(tick, 0, 3)), "#ffffff", 0.6
    )
    p.save("ui/ui_check")
    for name, angle in (("right", 90), ("down", 180)):
        p = Picture(84, 84)
        head = turn(soften(poly((0, -30), (32, 8), (32, 26), (0, -2), (-32, 26), (-32, 8)), 2), angle)
        p.fill(head.buffer(4), INK, 0.8).fill(head, down("#c6fbff", CYAN, "#1d7be0")).fill(
            head.difference(move(head, 1, 3)), "#ffffff", 0.7
        )
        p.save("ui/ui_arrow_" + name)
    for name, color, glyph in (("red", RED, None), ("green", GREEN, None), ("alert", RED, "exclaim")):
        p = Picture(56, 58)
        p.fill(circle(0, 1, 25.5), INK).fill(circle(0, -1, 23), "#ffffff").fill(
            circle(0, -1, 20), down(light(color, 0.3), color, dark(color, 0.25))
        )
        if glyph:
            p.fill(move(grow(GLYPHS[glyph](), 0.48), 0, -1), "#ffffff")
        p.save("ui/ui_badge_" + name)
    p = Picture(128, 128)  # a sale's flash; its percentage is written over it
    burst = soften(star(0, 0, 14, 60, 50), 1.5)
    p.fill(move(burst, 0, 3).buffer(2), INK, 0.7).plate(burst, RED, 3, 2, down("#ff7a5e", RED, "#b01238"))
    p.fill(ring(0, 0, 44, 41.5), "#ffe08a")
    p.save("ui/ui_badge_sale")


def hand():
    """The finger's tip is at -34, -60."""
    p = Picture(150, 170)

    def held(shape):
        return move(grow(turn(shape, -16), 0.9), -10, 4)

    index = rect(-17, -34, 27, 92, 13.5)
    curled = [rect(9, 4, 26, 50, 13), rect(34, 9, 25, 48, 12.5), rect(57, 17, 22, 42, 11)]
    thumb = turn(rect(-42, 26, 27, 66, 13), -32, (-42, 26))
    fist = rect(19, 36, 98, 68, 24)
    whole = held(soften(unary_union([index, thumb, fist, *curled]), 3))
    p.fill(move(whole, 3, 7).buffer(5), INK, 0.4)
    p.fill(whole.buffer(5), "#14306a").fill(whole, slanted("#ffffff", "#f4f9ff", "#b4cbee"))
    p.fill(whole.difference(move(whole, -4, -5)), "#7d9dcf", 0.45)
    for x, top in ((-3, 4), (21.5, 12), (46, 20)):
        p.fill(held(rect(x, top + 12, 3.6, 34, 1.8)), "#5f82ba")
    p.fill(held(rect(-17, -64, 15, 17, 6)), "#c5dbf7")
    return p


def rims():
    """Hollow frames: around a window, and around what is chosen."""
    p = Picture(120, 120)
    body = cut(116, 116, 14)
    inside = cut(98, 98, 22)
    p.fill(body.difference(inside.buffer(-1)), INK)
    rim = body.buffer(-2).difference(inside.buffer(1))
    p.fill(rim, slanted("#8fb6ff", "#4a70c8", "#27428c"))
    p.fill(rim.difference(move(rim, 1, 1.5)), "#ffffff", 0.45)
    p.save("ui/ui_rim")

    p = Picture(126, 126)
    body = cut(108, 108, 18)
    inside = cut(94, 94, 14)
    for i in range(5):
        p.fill(body.buffer(9 - i * 1.8).difference(inside), CYAN, 0.14)
    p.fill(body.buffer(2).difference(inside.buffer(-1.5)), INK)
    p.fill(body.difference(inside), down("#ffffff", CYAN, "#1c8ae8"))
    p.save("ui/ui_rim_on")


if __name__ == "__main__":
    for make in (panels, frames, buttons, glyphs, controls, marks, rims):
        make()
    hand().save("ui/ui_hand")
