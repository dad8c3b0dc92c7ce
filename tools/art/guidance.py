"""What teaches the player: the caller beside a hint, the light around a control, the two ways to steer."""
from fighters import main_ship
from hulls import *
from items import heron_sign
from palette import *
from ui import GLYPHS, cut, hand, shadow


def caller():
    """The fleet's own sign: hints come from there."""
    p = Picture(200, 210)
    outer = soften(regular(0, 0, 6, 92, 30), 12)
    shadow(p, outer, 7, 0.6)
    p.plate(outer, AMBER, 4, 3, down("#ffe08a", "#ffb42a", "#e07a10"))
    face = outer.buffer(-9)
    p.fill(face, INK).fill(face.buffer(-3), glowing(-14, -30, 120, "#4aa4ff", "#1d55c0", "#0c2264"))
    p.fill(face.buffer(-3).difference(move(face.buffer(-3), 0, 4)), INK, 0.4)
    sign = heron_sign(0, 0, 112)
    p.fill(sign.buffer(5), CYAN, 0.25).fill(sign, down("#ffffff", "#b5f0ff", "#4fb4ff"))
    p.save("ui/ui_caller")


def focus():
    """Laid around what is to be tapped; stretched to its size."""
    p = Picture(140, 140)
    hole = rect(0, 0, 100, 100, 10)
    for i in range(8):
        p.fill(hole.buffer(4 + 14 * (1 - i / 8), 8).difference(hole), AMBER, 0.07)
    p.fill(hole.buffer(6).difference(hole), down("#fff0c0", AMBER))
    p.save("ui/ui_focus")


def steering():
    def arrow(x1, y1, x2, y2, width=9):
        angle = math.degrees(math.atan2(y2 - y1, x2 - x1))
        tip = move(turn(poly((4, 0), (-20, -15), (-20, 15)), angle), x2, y2)
        back = (x2 - 16 * math.cos(math.radians(angle)), y2 - 16 * math.sin(math.radians(angle)))
        return unary_union([bar(x1, y1, *back, width), tip])

    def touch(p, ink):
        """The ship flies to where the finger is."""
        for r in (46, 32):
            p.fill(ring(28, -22, r, r - 4), ink, 0.75)
        p.place(main_ship(1, 1, 1), -108, 22, 0.34, 66, 0.4)
        for i in range(3):
            p.fill(circle(-60 + i * 19, 4 - i * 8, 5), ink)
        p.place(main_ship(1, 1, 1), 28, -40, 0.42)
        p.place(hand(), 51, 21, 0.56)

    def drag(p, ink):
        """The ship copies the finger's way."""
        p.place(main_ship(1, 1, 1), -104, -48, 0.34, 0, 0.4)
        p.fill(arrow(-68, -46, -8, -46), ink)
        p.place(main_ship(1, 1, 1), 42, -52, 0.38)
        p.fill(arrow(-68, 26, -8, 26), ink)
        p.place(hand(), 54, 30, 0.5)

    for name, draw in (("touch", touch), ("drag", drag)):
        for chosen in (True, False):
            p = Picture(384, 268)
            body = cut(366, 246, 24, 0, -3)
            color, rim = ("#2466cc", CYAN) if chosen else ("#243156", "#52658f")
            shadow(p, body, 5, 0.5)
            p.fill(move(body, 0, 5), dark(color, 0.7))
            p.fill(body, down(light(rim, 0.35), rim, dark(rim, 0.3)))
            inside = body.buffer(-6 if chosen else -4)
            p.fill(inside, glowing(0, -30, 260, light(color, 0.16), color, dark(color, 0.5)))
            picture = Picture(366, 246)
            draw(picture, "#c9f6ff" if chosen else "#8fa3cc")
            p.place(picture, 0, -2, 1, 0, 1 if chosen else 0.55)
            p.fill(inside.intersection(box(-999, 62, 999, 999)), INK, 0.55)  # its name is written here
            if chosen:
                mark = move(grow(GLYPHS["check"](), 0.62), 150, -92)
                p.fill(circle(150, -92, 25), INK).fill(circle(150, -92, 21), GREEN).fill(mark, "#ffffff")
            p.save("ui/ui_steer_%s_%s" % (name, "on" if chosen else "off"))


if __name__ == "__main__":
    for make in (caller, focus, steering):
        make()
