"""Hulls of the bosses in heavy armour: layer upon layer, each casting its shadow on the one below, with round sockets for the guns.

Points are hundredths of a world unit from the boss's middle, y up: a gun's place in its template is its socket's here.

`piece` begins a plate that can move by itself. The skeleton of the boss's name in assets/skeletons puts the pieces together
again and tells how they move; they lie in it where they were drawn, so it only names the points around which they turn.
"""
import copy
import glob

import numpy as np
from shapely.geometry import Point
from shapely.ops import nearest_points

import enemies
import skeletons
from cut import Cut
from enemies import eye, socket
from hulls import *
from landmarks import inside, soft
from painted import Painting, smaller
from worlds import save

SHADE = "#02040c"


def file(picture):
    """Mini bosses have a folder of their own, and so a texture page."""
    return ("minis/" if picture.startswith("mini_") else "bosses/") + picture


class Layers(Painting):
    """Remembers what its last piece covers."""

    def __init__(self, *given, **named):
        super().__init__(*given, **named)
        self.own = np.zeros_like(self.solid)

    def next(self):
        """The same painting, which goes on with another piece."""
        after = copy.deepcopy(self)
        after.own = np.zeros_like(self.solid)
        return after

    def fill(self, shape, paint, opacity=1.0):
        if opacity >= 1 and not shape.is_empty:
            self.own = np.maximum(self.own, inside(shape, self.width, self.height))
        return super().fill(shape, paint, opacity)

    def plate(self, shape, color, depth=3.0, outline=2.0, *given, **named):
        self.own = np.maximum(self.own, inside(shape.buffer(outline * 0.6), self.width, self.height))
        return super().plate(shape, color, depth, outline, *given, **named)


class Warship(Hull):
    def __init__(self, colors, size, seed):
        super().__init__(None, *colors, down=True)
        self.below = self.plating = Polygon()  # all, and this piece's
        self.size, self.seed, self.pieces = size, seed, []
        self.piece("")

    def piece(self, name, sides=False):
        """What is drawn from here on is one picture, BOSS_name; with `sides` it is two, BOSS_name_left and _right."""
        self.pic = Painting(*self.size, lamps=self.lamp, seed=self.seed)
        self.pieces.append((name, sides, self.pic))
        self.plating = Polygon()
        return self

    def save(self, boss, on_map=0):
        """The pieces, each cut to its size, and all of them together for the map."""
        width, height = self.size
        whole, below = np.zeros((height, width, 3)), np.zeros((height, width))
        pieces = [piece for piece in self.pieces if piece[2].solid.any()]
        for name, sides, pic in pieces:
            image, alpha = pic.finish()
            # It throws a soft shadow on those below, as plates of one painting do.
            shadow = 0.5 * soft(np.roll(pic.solid > 0.5, (7, 5), (0, 1)).astype(float), 4) * (below > 0.9)
            dark_ = np.maximum(alpha, shadow)
            image, alpha = image * (alpha / np.maximum(dark_, 1e-3))[..., None], dark_
            whole = whole * (1 - alpha[..., None]) + image * alpha[..., None]
            below = below + alpha * (1 - below)
            if len(pieces) == 1 and not sides:
                save(file(boss), image * (alpha > 0.004)[..., None], alpha, bits=6)
                continue
            self.cut(file(boss) + ("_" + name if name else ""), image, alpha, sides)
        if on_map:
            whole, below = smaller(whole, on_map), smaller(below[..., None], on_map)
            save("map/map_" + boss, whole / np.maximum(below, 1e-3), below[..., 0], bits=6)

    def cut(self, picture, image, alpha, sides):
        """Of what is to be seen, on both sides or as one."""
        width, height = self.size
        for side, part in (("_left", slice(0, width // 2)), ("_right", slice(width // 2, width))) if sides else (("", slice(0, width)),):
            rows, columns = np.nonzero(alpha[:, part] > 0.02)
            top, end, left, right = rows.min(), rows.max() + 1, columns.min() + part.start, columns.max() + part.start + 1
            cut = np.s_[top:end, left:right]
            save(picture + side, image[cut], alpha[cut], bits=6, corner=(left - width // 2, top - height // 2))

    def plate(self, shape, *given, **named):
        self.below = unary_union([self.below, self.at(shape)])
        self.plating = unary_union([self.plating, self.at(shape)])
        return super().plate(shape, *given, **named)

    def layer(self, shape, color=None, lift=8, depth=5, grooves=(), stripe=None, sides=True, panels=26):
        """On both sides, or one piece across the middle. It stands `lift` above what was drawn before."""
        color = color or self.body
        whole = self.at(both(shape) if sides else shape)
        for reach, strength in ((1.0, 0.2), (0.5, 0.3)):
            shadow = move(whole.buffer(lift * reach * 0.5), lift * reach * 0.6, lift * reach)
            self.pic.fill(shadow.intersection(self.below), SHADE, strength)
        if sides:
            self.pair(shape, color, depth, grooves, stripe, outline=2.8)
        else:
            self.spine(shape, color, depth, grooves, stripe)
        if panels:
            self.panels(whole.buffer(-depth), color, panels)
        return self

    def panels(self, inside, color, size):
        """Plates of slightly different tone, as a hull has that was mended often."""
        l, t, r, b = inside.bounds
        for row in range(int((b - t) / size) + 1):
            for column in range(int((r - l) / size * 0.6) + 1):
                chance = (row * 7 + column * 13 + row * column * 5) % 9
                if chance > 3:
                    continue
                cell = rect(l + (column + 0.5 + row % 2 * 0.5) * size * 1.66, t + (row + 0.5) * size, size * 1.6, size - 2)
                tone = light(color, 0.7) if chance < 2 else dark(color, 0.8)
                self.pic.fill(cell.intersection(inside), tone, 0.06 + chance % 2 * 0.03)

    def windows(self, start, end, count, color=None, size=(4.4, 6.5)):
        """A row of lit windows on both sides; some are dark."""
        color = color or self.lamp
        for i in range(count):
            part = i / max(count - 1, 1)
            x, y = start[0] + (end[0] - start[0]) * part, (start[1] + (end[1] - start[1]) * part) * self.way
            for side in (-1, 1) if x else (1,):
                self.pic.fill(rect(x * side, y, size[0] + 2.6, size[1] + 2.6, 1.5), dark(self.second, 0.8))
                if (i * 5 + side) % 4 == 0:
                    continue
                self.pic.glow(x * side, y, size[1] * 1.5, color, 0.45)
                self.pic.fill(rect(x * side, y, *size), down(light(color, 0.7), color))
        return self

    def lamps(self, *places, **named):
        """Where a hull ends before its lamp, the lamp moves in."""
        inside = [nearest_points(self.plating.buffer(-6), Point(x, y * self.way))[0] for x, y in places]
        return super().lamps(*((p.x, p.y * self.way) for p in inside), **named)

    def sockets(self, *places):
        for x, y, r in places:
            # No gun hangs beside its hull: it brings a plate to stand on.
            if not self.plating.contains(circle(x, y * self.way, r * 1.25)):
                self.layer(soften(regular(x, y, 8, r * 1.62, 22.5), 3), self.second, lift=7, sides=x > 0, panels=0)
            for side in (-1, 1) if x else (1,):
                shade = move(circle(x * side, y * self.way, r * 1.3), 3, 5)
                self.pic.fill(shade.intersection(self.below), SHADE, 0.35)
            socket(self, x, y, r)
        return self

    def slits(self, x, y, width, count):
        """Cooling slits with heat in them."""
        for i in range(count):
            for side in (-1, 1) if x else (1,):
                place = x * side, (y - i * 10) * self.way
                self.pic.fill(rect(*place, width, 6, 2.5), dark(self.second, 0.8))
                self.pic.fill(rect(*place, width * 0.82, 2.2, 1), light(self.accent, 0.2), 0.95)
        return self


class CutOut(Warship):
    """Its pieces are cut out of one painting: at rest they are that painting again. assets/skeletons/mini_boss.json joins them
    as gunships are joined."""

    def __init__(self, colors, size, seed):
        self.soft = Cut(max(size), *colors, down=True)
        super().__init__(colors, size, seed)

    def piece(self, name, sides=False, soft=False):
        if soft:
            self.pic = self.soft.piece(name, soft=True).pic
            return self
        last = self.pieces[-1][2] if self.pieces else Layers(*self.size, lamps=self.lamp, seed=self.seed)
        self.pic = last.next()
        self.pieces.append((name, sides, self.pic))
        return self

    def save(self, boss, on_map=0):
        self.soft.save(file(boss), 1)
        whole, alpha_of_all = self.pieces[-1][2].finish()
        lights = alpha_of_all * (np.maximum.reduce([pic.own for _, _, pic in self.pieces]) == 0)
        above = np.zeros_like(lights)
        for name, sides, pic in reversed(self.pieces):
            if not pic.own.any():
                continue
            below, _ = pic.finish()  # as it was before those above it came
            image = np.where((above > 0.98)[..., None], below, whole)
            alpha = pic.own * (soft(above, 6) < 0.999)  # what turns below others goes on there
            above = np.maximum(above, pic.own)
            self.cut(file(boss) + ("_" + name if name else ""), image, np.maximum(alpha, lights) if name == "back" else alpha, sides)


def rim(shape, x, y):
    """The edge of a plate that looks towards the player."""
    return shape.difference(move(shape, x, y))


def furnace(h, shape, *hot):
    """What shows between the plates when they part: ribs before a fire."""
    h.layer(shape, dark(h.second, 0.45), lift=4, depth=4, sides=False, panels=0)
    for x, y, width, height in hot:
        for side in (-1, 1) if x else (1,):
            h.pic.glow(x * side, y * h.way, max(width, height) * 0.9, h.accent, 0.8)
            for rib in range(int(height / 12)):
                place = x * side, (y + height / 2 - 6 - rib * 12) * h.way
                h.pic.fill(rect(*place, width, 7, 2), down(light(h.lamp, 0.5), h.accent))
    return h


def goliath(h):
    """Two fists in front of a block of armour."""
    h.piece("back").engine(40, 166, 48, 28).engine(100, 140, 36, 24)
    h.layer(soften(poly((60, 150), (150, 166), (214, 130), (250, 60), (240, -30), (150, -20), (140, 60), (60, 70)), 8), h.second, depth=6)
    furnace(h, soften(sym((0, -116), (90, -110), (168, -70), (176, 90), (90, 120), (0, 130)), 8), (128, 10, 44, 130), (0, 70, 90, 80), (0, -96, 90, 24))

    h.piece("arm", sides=True)
    arm = soften(poly((134, 76), (206, 96), (288, 60), (314, -30), (300, -130), (262, -190), (226, -206), (150, -190), (122, -120), (120, 0)), 10)
    h.layer(arm, lift=13, depth=8, stripe=rim(arm, 0, 18), grooves=[[(90, 10), (330, 10)], [(90, -156), (330, -156)]])
    h.layer(soften(poly((282, 40), (308, -20), (334, -24), (330, 70), (300, 100)), 3), h.accent, lift=7, panels=0)
    h.layer(soften(poly((158, -40), (270, -40), (276, 60), (236, 78), (160, 66)), 8), dark(h.second, 0.4), lift=4, panels=0).slits(210, 40, 56, 6)
    h.lamps((316, 60), r=5)
    h.piece("hand", sides=True)
    h.layer(soften(poly((146, -152), (158, -58), (276, -58), (288, -112), (254, -170), (180, -178)), 6), h.second, lift=6)
    h.slits(264, -66, 26, 2).sockets((212, -106, 36)).lamps((274, -140), r=4)
    h.piece("cover", sides=True)
    cover = soften(poly((146, -44), (270, -48), (284, 50), (236, 84), (150, 74)), 7)
    h.layer(cover, lift=9, depth=6, stripe=rim(cover, 0, 11), grooves=[[(140, 54), (290, 54)]], panels=18)
    h.windows((166, 64), (222, 70), 5).sockets((206, 16, 24))

    h.piece("chin").layer(soften(sym((0, -130), (54, -126), (82, -80), (74, -40), (0, -40)), 4), h.accent, lift=6, sides=False, panels=0)
    h.piece("")
    body = soften(sym((0, -112), (78, -104), (118, -60), (122, 60), (102, 150), (60, 184), (0, 188)), 9)
    mouth = soften(sym((0, 42), (50, 46), (56, 88), (40, 118), (0, 122)), 5)
    h.layer(body, lift=14, depth=9, sides=False, grooves=[[(-150, 22), (150, 22)], [(-150, 134), (150, 134)]])
    furnace(h, mouth, (0, 82, 70, 60))
    h.windows((98, -30), (102, 70), 6).windows((30, 160), (84, 150), 4).slits(92, 112, 26, 3)
    h.sockets((0, -14, 42)).lamps((120, 158), r=5)
    h.piece("brow").layer(soften(sym((0, 32), (58, 36), (66, 90), (46, 128), (0, 132)), 5), h.second, lift=7, sides=False, stripe=both(poly((34, 20), (80, 20), (80, 60), (50, 60))))
    h.sockets((0, 82, 32))


def sector(inner, outer, half, middle=0.0):
    """A piece of a ring, `half` degrees to each side of the angle `middle`, which counts from above to the right."""
    def arc(r, degrees):
        return [(r * math.sin(math.radians(middle + a)), r * math.cos(math.radians(middle + a))) for a in degrees]

    return Polygon(arc(outer, np.linspace(-half, half, 17)) + arc(inner, np.linspace(half, -half, 9)))


def fortress(h):
    """A disc of six petals around a heart, each with a gun, between two towers."""
    h.piece("back").engine(70, 138, 40, 26)
    arm = soften(poly((90, 60), (186, 84), (196, -64), (90, -56)), 5)
    h.layer(arm, h.second, grooves=[[(90, 12), (230, 12)], [(90, -12), (230, -12)]])
    furnace(h, circle(0, 0, 150), (0, 0, 150, 150), (118, 0, 34, 120))
    h.piece("tower", sides=True)
    tower = soften(poly((176, 92), (216, 130), (276, 116), (298, 40), (292, -70), (254, -136), (206, -128), (176, -80)), 8)
    h.layer(tower, lift=11, depth=7, stripe=rim(tower, 0, 16), grooves=[[(160, 60), (310, 60)], [(160, -66), (310, -66)]])
    h.layer(soften(poly((196, 66), (278, 58), (276, -68), (198, -72)), 8), dark(h.second, 0.4), lift=4, panels=0)
    h.slits(212, 52, 20, 3).slits(262, 48, 18, 3).slits(212, -48, 20, 2).slits(262, -48, 18, 2)
    h.sockets((236, -4, 34)).lamps((206, 124), r=5)

    for name, angle in ("top", 0), ("high", 60), ("low", 120), ("bottom", 180):
        sides = angle % 180 != 0
        h.piece("petal_" + name, sides)
        petal = soften(sector(50, 166, 29.4, angle), 4)
        h.layer(petal, lift=8, depth=7, sides=sides, panels=26, stripe=(both if sides else lambda s: s)(sector(150, 166, 12, angle)))
        plate = soften(sector(66, 142, 21, angle), 4)
        h.layer(plate, h.second, lift=5, sides=sides, panels=20)
        x, y = 102 * math.sin(math.radians(angle)), 102 * math.cos(math.radians(angle))
        h.sockets((round(x) if sides else 0, y, 28))
        for side in (-20, 20):
            place = math.radians(angle + side)
            h.lamps((150 * math.sin(place), 150 * math.cos(place)), r=3.4)
    h.piece("").layer(soften(regular(0, 0, 12, 64, 15), 3), lift=12, depth=8, sides=False, panels=18, stripe=ring(0, 0, 64, 57))
    h.sockets((0, 0, 44))

    # What lies over the guns of the towers: an upper and a lower leaf.
    for name, way in ("upper", 1), ("lower", -1):
        h.piece("panel_" + name, sides=True)
        leaf = soften(poly((184, 0), (184, 74 * way), (214, 104 * way), (270, 94 * way), (290, 40 * way), (292, 0)), 6)
        h.layer(leaf, lift=12, depth=8, stripe=leaf.intersection(box(170, min(0, 18 * way), 310, max(0, 18 * way))), panels=20,
                grooves=[[(160, 58 * way), (310, 58 * way)], [(238, 18 * way), (238, 58 * way)]])
        h.windows((204, 76 * way), (256, 72 * way), 5).lamps((276, 34 * way), r=4)


def fortress_ring(h):
    """Turns slowly around the disc."""
    h.layer(ring(0, 0, 196, 174), h.second, lift=4, sides=False, panels=0, depth=4)
    for i in range(8):
        a = i * math.pi / 4
        piece = turn(soften(poly((-26, -202), (26, -202), (20, -168), (-20, -168)), 3), i * 45)
        h.plate(piece, h.body if i % 2 else h.accent, 4)
        h.pic.glow(186 * math.sin(a), 186 * math.cos(a), 12, h.lamp, 0.5).fill(circle(186 * math.sin(a), 186 * math.cos(a), 3.4), "#ffffff")


def fortress_shield(h):
    """One of its barriers: a curved plate."""
    plate = Polygon([(130 * math.sin(a / 10), 106 - 130 * math.cos(a / 10)) for a in range(-8, 9)] + [(104 * math.sin(a / 10), 112 - 104 * math.cos(a / 10)) for a in range(8, -9, -1)])
    h.layer(soften(plate, 4), lift=4, sides=False, panels=0, depth=5, stripe=both(rect(56, 40, 12, 99)))
    h.windows((20, -12), (40, -6), 2)


def argus(h):
    """All eyes: a sphere between two crescents."""
    h.engine(34, 132, 36, 28).engine(84, 110, 28, 26)
    moon = curve("M60 130 C170 190 300 120 312 -30 C316 -110 280 -176 236 -210 C262 -120 240 -40 190 -6 C140 20 90 10 60 -20 Z")
    h.layer(moon, lift=10, depth=7, stripe=rim(moon, -14, 8), grooves=[[(180, -20), (230, 170)], [(230, -50), (330, 40)]])
    inner = curve("M80 100 C160 140 240 90 262 6 C214 50 150 56 80 30 Z")
    h.layer(soften(inner, 3), h.second, lift=6)
    h.layer(curve("M50 -60 C110 -90 124 -150 110 -214 C84 -170 50 -150 30 -120 Z"), h.second, lift=8, stripe=poly((60, -260), (140, -260), (140, -176), (60, -166)))
    h.layer(circle(0, 10, 136), lift=15, depth=10, sides=False, panels=24)
    h.layer(soften(ring(0, 10, 118, 74).difference(box(-200, 40, 200, 300)), 4), h.second, lift=5, sides=False, panels=0)
    for a in range(-3, 4):
        r = 8 if a % 2 else 11
        eye(h, 97 * math.sin(a * 0.42), 10 - 97 * math.cos(a * 0.42), r)
    eye(h, 58, 76, 9, (-1, 1))
    eye(h, 92, 52, 6, (-1, 1))
    eye(h, 292, -60, 7, (-1, 1))
    eye(h, 274, -110, 5, (-1, 1))
    h.windows((150, 128), (214, 104), 5).windows((20, 126), (52, 116), 3)
    h.sockets((0, -6, 44), (154, 52, 34), (238, 52, 28)).lamps((180, 152), r=5)


def colossus(h):
    """A ship of the line, broadside on. Below its deck it has a second row of guns, and its prow is a pair of jaws."""
    h.piece("back").engine(60, 110, 44, 30).engine(140, 106, 40, 26).engine(214, 100, 32, 24)
    h.layer(soften(poly((0, 130), (240, 114), (300, 60), (312, -10), (296, -60), (276, -108), (214, -110), (180, -136), (92, -136), (56, -100), (0, -110)), 8), h.second, depth=7)
    furnace(h, soften(sym((0, -150), (40, -140), (66, -90), (230, -30), (262, 40), (220, 84), (0, 96)), 8), (0, -84, 76, 110), (170, 20, 120, 90))
    h.layer(soften(poly((84, -46), (176, -44), (190, -92), (172, -134), (96, -130), (76, -82)), 6), lift=7, depth=5)
    h.layer(soften(poly((208, -40), (286, -34), (292, -70), (274, -108), (222, -110), (204, -76)), 6), lift=7, depth=5)
    h.sockets((130, -86, 30), (246, -74, 24), (0, -72, 40))
    h.piece("tusk", sides=True)
    tusk = curve("M262 36 C320 24 342 -60 328 -200 C318 -150 306 -120 296 -90 C284 -56 258 -20 262 36 Z")
    h.layer(tusk, lift=9, stripe=rim(tusk, -9, 12)).lamps((316, -90), r=5)
    h.piece("jaw", sides=True)
    jaw = soften(poly((1, -204), (30, -192), (64, -130), (72, -50), (56, -18), (1, -18)), 3)
    h.layer(jaw, lift=10, depth=8, grooves=[[(0, -130), (99, -120)], [(36, -200), (40, 0)]], panels=20, stripe=poly((0, -210), (40, -210), (44, -168), (0, -150)))
    h.windows((54, -100), (60, -50), 3)
    # It carries the side guns, and opens like wings.
    h.piece("deck", sides=True)
    deck = soften(poly((62, 112), (226, 98), (292, 46), (304, -22), (292, -104), (262, -118), (216, -104), (178, -140), (96, -136), (72, -104), (66, -20)), 7)
    h.layer(deck, lift=12, depth=8, stripe=rim(deck, 0, 13), grooves=[[(x, 130), (x - 6, -160)] for x in (138, 204)])
    h.layer(soften(poly((84, 72), (222, 62), (268, 28), (270, -8), (216, 2), (84, 10)), 6), h.second, lift=6)
    h.layer(soften(poly((92, -36), (180, -40), (184, -96), (160, -120), (104, -116), (88, -90)), 6), lift=6, depth=5, panels=20)
    h.layer(soften(poly((216, -36), (284, -32), (278, -92), (246, -100), (216, -86)), 6), h.accent, lift=6, depth=5, panels=0)
    h.windows((90, 92), (216, 82), 9).windows((104, -60), (168, -62), 5).slits(134, -84, 44, 3)
    h.sockets((104, 40, 20), (172, 32, 20), (238, 16, 20)).lamps((292, -30), r=5)
    h.piece("")
    keel = soften(sym((0, -44), (62, -36), (76, 40), (62, 120), (0, 150)), 6)
    h.layer(keel, lift=15, depth=8, sides=False, grooves=[[(-99, 24), (0, 14), (99, 24)]])
    h.windows((54, -16), (60, 24), 4).windows((24, 130), (48, 118), 2).sockets((0, 72, 36))


def medusa(h):
    """A skull with a mane of snakes, and every snake bites."""
    h.engine(40, 148, 40, 28)
    for i, snake in enumerate((
        "M60 96 C150 190 300 170 308 40 C312 -10 296 -50 286 -86 C272 -60 262 -50 244 -40 C262 20 240 90 170 76 C130 66 90 40 60 30 Z",
        "M50 60 C130 110 214 84 212 -20 C210 -90 196 -150 184 -212 C166 -180 150 -170 128 -160 C146 -90 150 -20 120 10 C100 26 70 10 50 0 Z",
    )):
        shape = curve(snake)
        h.layer(shape, h.second if not i else h.body, lift=11, depth=8, stripe=rim(shape, -10, 6), panels=20,
                grooves=[[(0, y), (330, y - 40)] for y in range(-180, 200, 34)])
    skull = soften(sym((0, -170), (34, -164), (52, -110), (92, -60), (106, 20), (94, 110), (52, 160), (0, 170)), 8)
    h.layer(skull, lift=15, depth=9, sides=False, grooves=[[(-120, 46), (0, 34), (120, 46)]])
    h.layer(soften(poly((34, -104), (74, -54), (84, 6), (56, 18), (28, -30)), 5), h.second, lift=5)
    eye(h, 56, -32, 13, (-1, 1))
    h.windows((66, 70), (58, 116), 4).slits(0, 150, 36, 2)
    h.sockets((0, -116, 36), (0, 84, 36), (172, -132, 24), (180, 24, 28), (272, 4, 26)).lamps((276, 110), (292, -40), r=5)


def vanguard(h):
    """An arrowhead of blades."""
    h.engine(36, 162, 40, 28).engine(92, 138, 30, 24)
    wing = poly((40, 130), (150, 176), (290, 204), (314, 150), (226, -20), (120, -60), (40, -80))
    h.layer(wing, lift=9, depth=7, stripe=rim(wing, -8, 18), grooves=[[(130, -99), (140, 230)], [(214, -99), (232, 230)]])
    h.layer(poly((60, 104), (150, 136), (240, 150), (190, 0), (110, -34), (60, -44)), h.second, lift=7)
    h.layer(poly((270, 214), (330, 232), (322, 60), (300, -120), (284, 40)), h.accent, lift=9, panels=0)
    h.layer(soften(poly((120, 8), (164, 20), (176, -90), (150, -196), (126, -110)), 4), lift=11, depth=5, stripe=rect(150, -170, 90, 60))
    hull = soften(sym((0, -226), (22, -190), (58, -70), (66, 40), (56, 160), (0, 190)), 4)
    h.layer(hull, lift=14, depth=8, sides=False, grooves=[[(-99, y), (0, y - 16), (99, y)] for y in (-10, 46, 132)], stripe=both(poly((30, -260), (90, -260), (62, -90), (34, -90))))
    h.windows((90, 86), (168, 112), 6).windows((50, 30), (50, 90), 4).slits(0, 172, 38, 2)
    h.sockets((0, 90, 38), (0, -74, 34), (112, 40, 34), (206, 104, 28)).lamps((324, 226), (300, -112), r=5)


def javelin(h):
    """A dart with a crossbar of guns."""
    h.engine(18, 104, 24, 24)
    bar_ = poly((20, 60), (120, 84), (196, 120), (206, 60), (170, -10), (100, -20), (20, -10))
    h.layer(bar_, lift=8, stripe=rim(bar_, -4, 10), grooves=[[(110, -40), (112, 120)]], panels=18)
    h.layer(poly((40, 50), (130, 68), (150, 14), (96, 0), (40, 4)), h.second, lift=5, panels=18)
    h.layer(poly((184, 130), (206, 140), (212, 30), (200, -96), (186, 10)), h.accent, lift=6, panels=0)
    hull = soften(sym((0, -200), (12, -160), (30, -60), (42, 20), (36, 100), (0, 134)), 3)
    h.layer(hull, lift=10, depth=6, sides=False, grooves=[[(-60, y), (0, y - 10), (60, y)] for y in (-70, 70)], panels=18)
    h.layer(soften(poly((26, -20), (56, -10), (62, -80), (44, -124), (30, -80)), 3), h.second, lift=7, panels=0)
    eye(h, 0, -40, 10)
    h.windows((24, 40), (22, 90), 4, size=(3.4, 5)).sockets((70, 28, 20), (122, 44, 20), (173, 76, 20)).lamps((200, 130), r=4)


def caravel(h):
    """Four sails of armour around a drum."""
    h.engine(26, 100, 30, 22)
    for snake, color in (("M30 80 C90 150 170 150 206 90 C170 90 150 60 140 20 C100 10 60 20 30 30 Z", None),
                         ("M30 20 C90 40 170 30 204 -50 C170 -40 140 -60 124 -110 C90 -90 50 -60 30 -50 Z", h.second)):
        sail = curve(snake)
        h.layer(sail, color, lift=9, stripe=rim(sail, -6, 8), panels=18)
    hull = soften(sym((0, -146), (30, -138), (56, -90), (66, 0), (54, 90), (0, 124)), 6)
    h.layer(hull, lift=11, depth=7, sides=False, grooves=[[(-80, 62), (0, 54), (80, 62)], [(-80, -44), (0, -52), (80, -44)]], panels=18)
    h.windows((50, -24), (54, 26), 4, size=(3.4, 5)).windows((80, 108), (130, 116), 4, size=(3.4, 5))
    h.sockets((0, 12, 40), (0, -92, 32), (104, 66, 22), (112, -40, 22)).lamps((196, 92), (194, -42), r=4)


def kraken(h):
    """A bell with a crown of arms; the longest two carry its lances."""
    h.engine(36, 158, 40, 30)
    for arm, color, width in (
        ("M70 120 C180 200 330 160 326 20 C322 -60 300 -120 306 -196 C280 -150 262 -110 262 -50 C262 40 240 96 170 80 C130 70 96 56 70 40 Z", None, 34),
        ("M60 40 C150 70 232 50 226 -50 C222 -120 196 -160 200 -226 C172 -190 160 -150 160 -96 C160 -40 130 -10 60 -20 Z", h.second, 30),
        ("M30 -20 C90 -10 130 -60 118 -130 C112 -170 92 -200 92 -236 C70 -206 62 -170 62 -130 C62 -90 50 -70 24 -70 Z", None, 26),
    ):
        shape = curve(arm)
        h.layer(shape, color, lift=10, depth=7, stripe=rim(shape, -8, 6), panels=20, grooves=[[(0, y), (340, y - 30)] for y in range(-220, 180, width)])
    for x, y, r in ((292, -100, 6), (286, -64, 8), (290, -26, 9), (184, -150, 6), (190, -112, 8), (194, -74, 9)):
        eye(h, x, y, r, (-1, 1))
    bell = soften(sym((0, -112), (60, -100), (116, -50), (138, 30), (124, 110), (76, 164), (0, 184)), 12)
    h.layer(bell, lift=15, depth=10, sides=False, grooves=[[(-160, 110), (0, 124), (160, 110)], [(-160, -30), (0, -44), (160, -30)]])
    h.layer(soften(sym((0, -124), (40, -116), (58, -84), (0, -74)), 5), h.accent, lift=5, sides=False, panels=0)
    h.windows((70, 146), (112, 96), 5).windows((118, 60), (122, 6), 4).slits(0, 160, 40, 2)
    h.sockets((0, -30, 40), (0, 72, 36), (88, 30, 32), (176, 70, 32), (268, 76, 26)).lamps((316, -60), (130, 130), r=5)


def behemoth(h):
    """A beast of burden in armour: horns low, a hump of hatches behind them."""
    h.engine(50, 138, 46, 30).engine(120, 144, 38, 30).engine(186, 144, 30, 26)
    flank = soften(poly((60, 150), (170, 164), (262, 128), (312, 50), (306, -40), (250, -70), (60, -60)), 12)
    h.layer(flank, h.second, lift=9, depth=8, grooves=[[(x, 190), (x + 10, -90)] for x in (150, 210, 262)])
    plate = soften(poly((70, 140), (168, 150), (240, 116), (282, 50), (274, -16), (214, -34), (70, -20)), 10)
    h.layer(plate, lift=11, depth=8, stripe=rim(plate, 0, 14), grooves=[[(60, 106), (300, 96)]])
    horn = curve("M176 -40 C260 -40 320 -70 330 -150 C332 -190 318 -220 290 -240 C300 -190 280 -160 236 -150 C200 -142 176 -120 170 -90 Z")
    h.layer(horn, h.accent, lift=12, depth=7, panels=0)
    h.layer(soften(poly((110, -70), (190, -62), (206, -110), (186, -156), (130, -164), (100, -130)), 9), lift=12, depth=8)
    head = soften(sym((0, -204), (46, -198), (84, -160), (112, -90), (128, -10), (118, 70), (78, 120), (0, 134)), 12)
    h.layer(head, lift=15, depth=10, sides=False, grooves=[[(-140, 76), (0, 88), (140, 76)], [(-120, -66), (0, -54), (120, -66)]])
    h.layer(soften(sym((0, -216), (30, -212), (52, -176), (30, -158), (0, -156)), 5), h.accent, lift=5, sides=False, panels=0)
    eye(h, 66, -138, 10, (-1, 1))
    h.windows((90, 130), (196, 128), 8).windows((112, 30), (114, 66), 3).slits(0, 116, 44, 2)
    h.sockets((0, 30, 42), (0, -102, 32), (74, -34, 30), (168, 66, 34), (246, 30, 30), (152, -112, 26)).lamps((304, -10), (316, -120), r=5)


def leviathan_neck(h):
    """Ring upon ring, for when it comes down."""
    for i in range(11):
        y = 340 - i * 68
        ringed = soften(sym((0, y - 60), (150, y - 44), (166, y), (144, y + 36), (0, y + 30)), 8)
        h.layer(ringed, h.second if i % 2 else h.body, lift=8, sides=False, depth=7)


def leviathan_tail(h):
    """The neck's end: ever smaller rings, and a fin on top, which follows when all of it dives."""
    fin = curve("M0 90 C60 120 130 190 150 268 C110 250 70 236 52 250 C40 232 20 214 0 210 Z")
    h.layer(fin, h.second, lift=8, depth=7, stripe=rim(fin, -8, 8), grooves=[[(10, 110), (138, 250)], [(4, 130), (60, 240)]])
    for i in range(6):
        y, w = 120 - i * 68, 62 + i * 19
        ringed = soften(sym((0, y - 60), (w - 12, y - 44), (w + 4, y), (w - 18, y + 36), (0, y + 30)), 8)
        h.layer(ringed, h.second if i % 2 else h.body, lift=8, sides=False, depth=7)


def leviathan(h):
    """Only its head fits the screen: the neck comes from above, and its heart beats in its throat."""
    for i, y in enumerate((330, 262, 194, 126)):
        w = 150 + i * 8
        ringed = soften(sym((0, y - 60), (w, y - 44), (w + 16, y), (w - 6, y + 36), (0, y + 30)), 8)
        h.layer(ringed, h.second if i % 2 else h.body, lift=8, sides=False, depth=7)
    fin = curve("M110 120 C190 160 290 140 330 60 C300 60 290 40 300 0 C270 0 250 -20 256 -70 C210 -60 160 -30 110 -10 Z")
    h.layer(fin, h.second, lift=10, depth=7, stripe=rim(fin, -8, 8), grooves=[[(110, 60), (330, 70)], [(110, 20), (300, 10)], [(110, -4), (260, -60)]])
    jaw = soften(poly((40, 60), (150, 70), (214, 10), (236, -90), (204, -190), (150, -270), (96, -320), (80, -250), (40, -200)), 14)
    h.layer(jaw, lift=13, depth=9, stripe=rim(jaw, -9, 14), grooves=[[(60, -20), (250, -40)], [(60, -190), (220, -200)]])
    h.layer(curve("M96 -300 C130 -290 160 -250 190 -210 C190 -270 160 -330 118 -350 Z"), h.accent, lift=9, panels=0)
    brow = soften(sym((0, -236), (40, -226), (84, -170), (104, -60), (96, 50), (60, 96), (0, 106)), 12)
    h.layer(brow, lift=14, depth=9, sides=False, grooves=[[(-120, 40), (0, 56), (120, 40)]])
    h.layer(soften(sym((0, -260), (26, -250), (44, -200), (0, -186)), 5), h.accent, lift=5, sides=False, panels=0)
    eye(h, 196, -116, 13, (-1, 1))
    eye(h, 178, -150, 8, (-1, 1))
    h.windows((110, 44), (150, 36), 3).windows((66, 76), (92, 30), 3)
    h.sockets((0, -80, 52), (142, -44, 32), (124, -176, 28), (222, 50, 26), (62, 30, 26)).lamps((306, 60), (140, 300), (140, 170), r=5)


def titan(h):
    """A throne room under way: a wall from edge to edge with a tower in its middle."""
    h.engine(154, 186, 60, 36).engine(230, 188, 50, 30).engine(306, 172, 44, 28).engine(384, 136, 34, 26)
    wall = soften(poly((60, 200), (250, 206), (400, 150), (500, 60), (512, -20), (470, -70), (60, -60)), 12)
    h.layer(wall, h.second, lift=9, depth=8, grooves=[[(x, 230), (x + 14, -99)] for x in (160, 250, 340, 430)])
    deck = soften(poly((80, 180), (240, 186), (380, 132), (470, 50), (478, -16), (420, -36), (80, -24)), 10)
    h.layer(deck, lift=12, depth=8, stripe=rim(deck, 0, 12), grooves=[[(60, 120), (480, 96)]])
    pillar = soften(poly((360, 60), (410, 80), (430, 10), (426, -130), (400, -230), (374, -130), (356, -20)), 5)
    h.layer(pillar, lift=12, depth=6, stripe=rect(400, -190, 99, 90))
    h.layer(soften(poly((460, 70), (508, 40), (518, -60), (496, -170), (470, -60)), 4), h.accent, lift=8, panels=0)
    claw = soften(poly((210, -10), (300, 0), (320, -60), (296, -150), (256, -214), (216, -150), (196, -70)), 9)
    h.layer(claw, lift=13, depth=8, stripe=rim(claw, 0, 14))
    h.layer(soften(poly((96, 0), (180, 4), (196, -70), (170, -170), (110, -190), (84, -90)), 9), lift=13, depth=8, grooves=[[(80, -120), (200, -116)]])
    tower = soften(sym((0, -262), (44, -250), (84, -190), (112, -90), (118, 40), (104, 160), (74, 230), (0, 250)), 10)
    h.layer(tower, lift=17, depth=11, sides=False, grooves=[[(-130, 80), (0, 96), (130, 80)], [(-130, 170), (0, 184), (130, 170)], [(-130, -130), (0, -144), (130, -130)]])
    crown = soften(sym((0, 262), (24, 214), (56, 236), (70, 190), (40, 150), (0, 140)), 3)
    h.layer(crown, h.accent, lift=8, sides=False, panels=0)
    h.layer(soften(sym((0, -276), (30, -268), (56, -214), (0, -196)), 5), h.accent, lift=6, sides=False, panels=0)
    h.windows((130, 160), (330, 132), 14).windows((98, 60), (104, 0), 5).windows((130, 142), (300, 120), 12)
    h.slits(60, 120, 30, 3)
    h.sockets((0, -90, 60), (150, 86, 25), (222, 80, 25), (294, 62, 25), (138, -60, 28), (258, -60, 28), (138, -136, 25), (394, -40, 25), (440, 40, 25), (258, -136, 24))
    h.lamps((484, 100), (400, -170), (256, -204), (0, 222), r=6)


def apocalypse(h):
    """A closed gate that flies: two wings like doors, and what is behind them."""
    h.engine(40, 160, 46, 32).engine(120, 158, 36, 26)
    door = curve("M60 140 C150 210 300 190 330 70 C338 -20 316 -130 250 -214 C250 -150 236 -110 200 -84 C150 -60 100 -60 60 -70 Z")
    h.layer(door, lift=11, depth=9, stripe=rim(door, -10, 10), grooves=[[(60, y), (340, y + 14)] for y in (96, 30, -40)])
    h.layer(curve("M90 120 C160 170 260 150 290 60 C290 10 280 -40 262 -80 C220 -20 150 -30 90 -40 Z"), h.second, lift=6)
    h.layer(soften(poly((250, 140), (300, 190), (330, 120), (310, 60)), 3), h.accent, lift=9, panels=0)
    h.layer(soften(poly((50, -60), (120, -66), (134, -130), (100, -216), (60, -160)), 6), lift=11, depth=7, stripe=rect(100, -190, 70, 60))
    body = soften(sym((0, -190), (40, -180), (82, -110), (104, -10), (98, 90), (64, 166), (0, 186)), 9)
    h.layer(body, lift=15, depth=9, sides=False, grooves=[[(-120, 110), (0, 124), (120, 110)], [(-120, -66), (0, -78), (120, -66)]])
    h.layer(soften(sym((0, -206), (24, -200), (44, -156), (0, -138)), 4), h.accent, lift=5, sides=False, panels=0)
    eye(h, 300, -60, 9, (-1, 1))
    eye(h, 284, -108, 6, (-1, 1))
    h.windows((110, 132), (210, 140), 7).windows((88, 60), (92, 20), 3)
    h.sockets((0, -30, 46), (150, 70, 26), (234, 74, 26), (150, -14, 26), (234, -14, 26), (92, -124, 25)).lamps((316, 30), (180, 170), r=5)


def apocalypse_cover(h):
    """The lid over two of its last guns, in halves."""
    h.piece("", sides=True)
    h.layer(soften(poly((-74, 34), (74, 38), (80, -20), (60, -42), (-60, -42), (-78, -16)), 9), lift=4, depth=7, sides=False, panels=20)
    h.layer(soften(poly((-40, 14), (40, 14), (34, -18), (-34, -18)), 5), h.accent, lift=4, sides=False, panels=0)


def ironclad_rack(h):
    """What carries its four hidden guns: a beam on two posts."""
    h.layer(rect(40, -30, 18, 170), h.second, lift=4, panels=0)
    h.layer(soften(poly((0, 34), (186, 6), (186, -20), (0, 10)), 4), lift=5, stripe=rect(120, 0, 14, 60))
    h.sockets((75, 12, 26), (170, -10, 26))


# Shell, second tone, accent, light: no two bosses look alike from afar.
BRONZE = "#a2703f", "#4a2a20", "#c8281e", "#ffd24a"
IRON = "#a3abae", "#3c434c", "#d42a30", "#ffc03a"
CRIMSON = "#98485b", "#3e1c30", "#e8a028", "#ffe0a0"
SEA = "#46868e", "#1d3948", "#f0701e", "#ffd24a"
VIOLET = "#7b5ea6", "#35255a", "#e8741e", "#ffd27a"
MOSS = "#79844f", "#363e2a", "#e04a1c", "#ffd060"
BONE = "#c2ac92", "#5a3040", "#e0601c", "#ffd27a"
COAL = "#66647c", "#262433", "#e8a020", "#fff08a"
BLOOD = "#98383a", "#2c2232", "#ecc068", "#ffc84a"
LILAC = "#77728f", "#302c4c", "#b01f2e", "#ffb040"
COPPER = "#4f8a6a", "#203c38", "#e0b020", "#f0ff8a"
COBALT = "#4c6cac", "#212c54", "#e8541e", "#ffc84a"
# Theirs again, light enough for the dark city and the dark rock over which their small cousins fly.
SKY = "#7596da", "#35457c", *COBALT[2:]
ASH = "#918ea8", "#454259", *COAL[2:]


def heart(h):
    """What is left of Leviathan: four guns around an eye, and two claws that fold over it while it sits in his throat."""
    h.piece("barrels").gun(60, -150, 130, 26).gun(104, -110, 110, 20)
    h.piece("claw", sides=True).layer(grow(enemies.WINGS["claw"](), 1.3, (20, 0)), lift=8)
    h.piece("").layer(circle(0, 0, 92), h.second, lift=10, depth=7, sides=False)
    h.layer(soften(regular(0, 0, 8, 76, 22.5), 4), lift=8, depth=6, sides=False, panels=16)
    h.piece("eye")
    eye(h, 0, 0, 38)


GUNBOAT = 1.8  # times as large as a gunship


def gunboat(shell, wings, guns, extras, face):
    """A gunship's plan, larger, on a frame that holds engines and outer guns."""
    size = GUNBOAT

    def frame(h):
        h.layer(grow(sym((0, 20), (32, 24), (35, 58), (0, 62)), size, (0, 0)), h.second, sides=False, panels=0)
        for x, *_ in guns:
            if x > 40:
                arm = poly((20, 24), (x + 9, 30), (x + 11, -18), (x + 6, -36), (x - 6, -36), (x - 11, -14), (20, -18))
                h.layer(soften(grow(arm, size, (0, 0)), 4), h.second, panels=0)

    def gunboat(h):
        enemies.warship(h, size, shell, wings, guns, extras, face, frame, [(112, 18, 19)])

    return gunboat


S, M, N = enemies.S, enemies.M, enemies.N  # its guns
HULLS = {  # colours, plan, size
    "boss_1": (BRONZE, goliath, (690, 480)),
    "boss_2": (IRON, fortress, (620, 440)),
    "boss_2_ring": (IRON, fortress_ring, (430, 430)),
    "boss_2_shield": (IRON, fortress_shield, (250, 110)),
    "boss_3": (CRIMSON, argus, (660, 500)),
    "boss_4": (SEA, kraken, (680, 500)),
    "boss_5": (VIOLET, colossus, (670, 440)),
    "boss_6": (MOSS, behemoth, (690, 500)),
    "boss_7": (BONE, leviathan, (690, 720)),
    "boss_7_neck": (BONE, leviathan_neck, (360, 740)),
    "boss_7_tail": (BONE, leviathan_tail, (360, 560)),
    "boss_7_gun": (BONE, heart, (340, 340)),
    "boss_8": (COAL, titan, (1060, 600)),
    "boss_9": (BLOOD, apocalypse, (700, 470)),
    "boss_9_cover": (BLOOD, apocalypse_cover, (180, 100)),
    "boss_10": (LILAC, enemies.juggernaut, (660, 480)),
    "boss_11": (COPPER, medusa, (650, 460)),
    "boss_12": (COBALT, vanguard, (690, 520)),
    "mini_1": (LILAC, javelin, (440, 420)),
    "mini_2": (BRONZE, caravel, (430, 360)),
    "mini_3": (IRON, gunboat("skull", "bat", [S], "horns tail", "three"), (430, 420)),
    "mini_4": (CRIMSON, gunboat("hammer", "swept stub", [M, N], "tail", "one"), (430, 420)),
    "mini_5": (SEA, gunboat("block", "sail", [S, M], "horns", "two"), (430, 420)),
    "mini_6": (VIOLET, gunboat("dagger", "forward spear", [N], "tail", "one"), (430, 420)),
    "mini_7": (BRONZE, gunboat("block", "broad forward", [S, M], "", "big"), (430, 420)),
    "mini_7_rack": (BRONZE, ironclad_rack, (430, 240)),
    "mini_8": (BONE, gunboat("skull", "claw stub", [M], "horns", "two"), (430, 420)),
    "mini_9": (SKY, gunboat("round", "bat sail", [S], "horns tail", "big"), (430, 420)),
    "mini_10": (ASH, gunboat("block", "stub forward", [S, M], "tail", "three"), (430, 420)),
    "mini_11": (BLOOD, gunboat("hammer", "sail claw", [M, N], "horns tail", "big"), (430, 420)),
}
ON_MAP = 0.4  # how large bosses are on the campaign's map
ON_MAP_TOO = [f"boss_{number}" for number in (1, 2, 3, 4, 5, 6, 7, 8, 10, 12)]


GUNS = ("cannon", 40), ("pod", 34), ("triple", 33), ("twin", 23)


def guns(prefix, colors):
    for number, (kind, r) in enumerate(GUNS, 1):
        for state in ("barrel", "mount", "lid", "wreck"):
            if (kind, state) != ("pod", "barrel"):
                p = Painting(r * 2 + 30, round(r * 3.4), seed=number, windows=0)
                enemies.weapon(p, colors, kind, r, state)
                p.save("bosses/%s_%d_%s" % (prefix, number, state))


def skin(boss):
    """Which picture is which piece, of all that are drawn."""
    pictures = [os.path.basename(path)[:-4] for path in glob.glob(os.path.join(SPRITES, file(boss) + "_*"))]
    return {"body": boss, **{picture[len(boss) + 1 :]: picture for picture in pictures}}


def draw(*names):
    for name in names or HULLS:
        colors, hull, size = HULLS[name]
        ship = (CutOut if hull.__name__ == "gunboat" else Warship)(colors, size, 7 + len(name) + ord(name[5]))
        hull(ship)
        ship.save(name, ON_MAP if name in ON_MAP_TOO else 0)
    skeletons.save("mini_boss", skeletons.mini_boss({name: skin(name) for name, (_, hull, _) in HULLS.items() if hull.__name__ == "gunboat"}, GUNBOAT))


if __name__ == "__main__":
    import sys

    draw(*sys.argv[1:])
    if not sys.argv[1:]:
        guns("boss_10_weapon", (LILAC[0], "#4a4668", *LILAC[2:]))
        guns("boss_weapon", ("#a8aec4", "#5d6482", "#ff6a1e", "#ffd24a"))  # stand out on every hull
