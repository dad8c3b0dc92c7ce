"""The campaign's map: its nodes, the marks of the route, what shows the chosen level, and the dock where it all begins.

Boss ships for the map are drawn by enemies.py, planets by worlds.py.
"""
from brush import *
from palette import *
from ui import padlock


def node(boss, state):
    """A beacon that the route touches: a plate with room for the level's number."""
    color, rim = {
        "locked": ("#4a5878", "#8796b8"),
        "open": ("#e0304c", "#ffb0a0") if boss else ("#2f8cff", "#9ad4ff"),
        "selected": (AMBER, "#fff2b0"),
    }[state]
    p = Picture(220, 220)
    r = 66
    if state == "selected":
        p.glow(0, 0, 109, AMBER, 0.75)
    if boss:  # spikes around it: somebody is waiting here
        base = unary_union([star(0, 2, 6, r + 38, r + 6, 30), regular(0, 4, 6, r + 17, 30)])
        p.plate(soften(base, 3), "#3a4664" if state == "locked" else "#7a1a34", 5, 3.5)
    else:
        p.plate(soften(regular(0, 7, 6, r + 15, 30), 5), "#22366e", 4.5, 3.5)
    face = soften(regular(0, -4, 6, r, 30), 7)
    p.fill(move(face, 0, 11).buffer(1), dark(color, 0.7))
    p.plate(face, color, 4.5, 0, down(light(color, 0.4), color, dark(color, 0.3)), rim=rim, edge=0.9)
    p.fill(face.buffer(-10), down(dark(color, 0.5), dark(color, 0.2)), 0.65)
    if state == "locked":
        padlock(p, 0.95, 0, -8)
    return p


def nodes():
    for state in ("locked", "open", "selected"):
        node(False, state).save("map/map_node_" + state)
        node(True, state).save("map/map_node_boss_" + state)


def stars():
    """Those earned have the colour of the difficulty's button. Missing ones are readable before black space, but quiet."""
    shape = soften(star(0, 1, 5, 20, 10.5), 1.2)
    for name, color, rim, strength in (
        ("normal", GREEN, "#ffffff", 0.9),
        ("hard", ORANGE, "#ffffff", 0.9),
        ("crazy", RED, "#ffffff", 0.9),
        ("missing", "#4c5c92", "#a9b8e4", 0.8),
    ):
        p = Picture(47, 46)
        p.fill(shape.buffer(2.2), INK).fill(shape, down(light(color, 0.35), dark(color, 0.12)))
        p.fill(shape.difference(move(shape, 0, 1.6)), rim, strength)
        p.save("map/map_star_" + name)


def route():
    p = Picture(28, 28)
    p.fill(circle(0, 0, 12), INK, 0.55).fill(circle(0, 0, 9), down("#e8fbff", CYAN)).save("map/map_dot")
    p = Picture(28, 28)
    p.fill(circle(0, 0, 10), INK, 0.5).fill(circle(0, 0, 7), "#6f82b4").save("map/map_dot_locked")


def selection():
    """Brackets around the chosen node, open where its stars are, and the light below it."""
    for name, r, color in (("map_frame", 103, CYAN), ("map_frame_boss", 124, "#ff6a5a")):
        p = Picture(2 * r + 24, 2 * r + 24)
        band = soften(regular(0, 0, 6, r, 30), 6)
        band = band.difference(band.buffer(-9))
        gaps = unary_union([turn(rect(0, -r, r * 0.62, r), 60 * i) for i in range(6)] + [rect(0, -r, 2 * r, r)])
        corners = band.difference(gaps)
        p.fill(corners.buffer(4), INK, 0.75).fill(corners, down("#ffffff", light(color, 0.3), color))
        p.save("map/" + name)
    p = Picture(320, 320)
    p.glow(0, 0, 158, "#ffffff", 0.75)
    p.save("map/map_light")


def dock():
    """A wheel in the sky with an open gate to the right: home."""
    p = Picture(340, 340)
    steel_, deep = "#8fa6d0", "#33477c"
    p.glow(0, 0, 168, CYAN, 0.22)
    for angle in (20, 110, 200, 290):
        p.plate(turn(rect(0, -70, 16, 100), angle), deep, 3, 2)
    wheel = ring(0, 0, 132, 104)
    p.plate(wheel, steel_, 5, 3)
    p.fill(ring(0, 0, 122, 114), dark(steel_, 0.55))
    for i in range(24):
        lamp = turn(rect(0, -118, 9, 5, 2), i * 15 + 7)
        p.fill(lamp, "#ffe6a0" if i % 5 else CYAN)
    for angle in (20, 110, 200, 290):
        p.plate(turn(rect(0, -118, 44, 40, -8), angle), light(steel_, 0.15), 4, 2.5)
        p.fill(turn(rect(0, -118, 20, 8, 2), angle), CYAN)
    p.plate(soften(regular(0, 0, 8, 56, 22.5), 4), steel_, 5, 3)
    p.plate(circle(0, 0, 36), deep, 3, 2)
    p.fill(circle(0, 0, 27), glowing(-6, -8, 34, "#f4ffff", CYAN, "#12509a"))
    p.save("map/map_dock")


if __name__ == "__main__":
    for make in (nodes, stars, route, selection, dock):
        make()
