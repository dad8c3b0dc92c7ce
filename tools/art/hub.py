"""The middle of the main menu: its Play button, the dusk at the screen's edges, a heart without life."""
from items import heart, on
from palette import *
from brush import *
from ui import button, cut, shadow


def play():
    """It stands on a golden frame with lights at both ends, so that nothing else is taken for it."""
    p = Picture(560, 230)
    wing = both(soften(poly((196, -52), (250, -34), (262, 0), (250, 40), (196, 62)), 4))
    shadow(p, wing, 6, 0.5)
    p.plate(wing, "#24418c", 4, 3)
    for side in (-1, 1):
        lamp = soften(poly((240 * side, -22), (250 * side, 2), (240 * side, 26), (234 * side, 26), (234 * side, -22)), 2)
        p.glow(243 * side, 2, 34, CYAN, 0.5)
        p.fill(lamp.buffer(2), INK).fill(lamp, down("#ffffff", CYAN))
    frame = cut(460, 176, 36, 0, 2)
    shadow(p, frame, 8, 0.7, 5)
    p.plate(frame, AMBER, 4, 3, down("#fff0b0", "#ffc640", "#e8860e", "#a85006"))
    p.fill(cut(440, 156, 29, 0, 2), INK)
    button(p, cut(432, 136, 26, 0, -5), GREEN, 13)
    p.save("menu/menu_play")


def dusk():
    """From a dark edge to nothing."""
    p = Picture(128, 8)
    p.fill(rect(0, 0, 128, 8), across((INK, 0.92), (INK, 0.7), (INK, 0.32), (INK, 0.09), (INK, 0)))
    p.save("menu/menu_dusk_left")
    p = Picture(8, 128)
    p.fill(rect(0, 0, 8, 128), down((INK, 0.96), (INK, 0.8), (INK, 0.42), (INK, 0.13), (INK, 0)))
    p.save("menu/menu_dusk_top")
    p = Picture(120, 160)  # a light that passes over a button
    p.fill(poly((20, -80), (50, -80), (-20, 80), (-50, 80)), "#ffffff")
    p.save("menu/menu_gleam")


def no_life():
    p = on(72, heart)
    grey = {"#4a0618": "#0c1226", "#ff9a8e": "#7d8aac", "#ff3d58": "#4c5878", "#c00f3e": "#2c3654"}
    for key, text in p.gradients.items():
        for color, faded in grey.items():
            text = text.replace(color, faded)
        p.gradients[key] = text
    p.shapes = [shape.replace("#4a0618", "#0c1226") for shape in p.shapes]
    crack = line([(1, -22), (-6, -9), (5, 1), (-4, 12), (1, 24)], 4, False)
    p.fill(move(crack, 1, 1.5), "#8f9cc0", 0.5).fill(crack, "#0c1226")
    p.save("items/ico_life_empty")


if __name__ == "__main__":
    play()
    dusk()
    no_life()
