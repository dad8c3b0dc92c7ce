"""Building blocks of everything that flies: plates with panel lines, cannons, engines, canopies, lamps."""
from brush import *


class Hull:
    """A ship on the drawing board, nose up, middle at (0, 0). Two tones, one accent, one light.

    With `down` the same plan comes out with its nose down, and the light still from above left."""

    def __init__(self, pic, body, second, accent, lamp, down=False):
        self.pic, self.body, self.second, self.accent, self.lamp = pic, body, second, accent, lamp
        self.way = -1 if down else 1

    def piece(self, name, sides=False, soft=False):
        """Where a new piece of a ship begins that moves. This one is a picture in one piece."""
        return self

    def at(self, shape):
        return shape if self.way > 0 or shape is None else affinity.scale(shape, 1, -1, origin=(0, 0))

    def plate(self, shape, color=None, depth=3.2, grooves=(), stripe=None, outline=2.2, stripe_color=None):
        """One piece. Grooves are lines of points, the stripe a shape; both are cut to the plate."""
        color = color or self.body
        shape, stripe = self.at(shape), self.at(stripe)
        self.pic.plate(shape, color, depth, outline)
        if stripe is not None:
            band = stripe.intersection(shape.buffer(-depth * 0.55))
            ink = stripe_color or self.accent
            self.pic.fill(band, slanted(light(ink, 0.25), ink, dark(ink, 0.25)))
        inside = shape.buffer(-depth * 0.6)
        for groove in grooves:
            self.pic.groove(self.at(line(groove, 1.8, False)), inside, color)
        return self

    def pair(self, shape, color=None, depth=3.2, grooves=(), stripe=None, outline=2.2, stripe_color=None):
        """The piece on the right side and its mirror image, each lit from the same side."""
        self.plate(
            mirror(shape),
            color,
            depth,
            [[(-x, y) for x, y in g] for g in grooves],
            None if stripe is None else mirror(stripe),
            outline,
            stripe_color,
        )
        return self.plate(shape, color, depth, grooves, stripe, outline, stripe_color)

    def spine(self, shape, color=None, depth=3.2, grooves=(), stripe=None):
        """A piece across the middle with a ridge: its right half lies in the shade."""
        color = color or self.body
        self.plate(shape, color, depth, grooves, stripe)
        shape = self.at(shape)
        self.pic.fill(shape.buffer(-0.5).intersection(box(0, -999, 999, 999)), dark(color, 0.8), 0.26)
        self.pic.fill(box(-1.1, -999, 0.3, 999).intersection(shape.buffer(-depth)), light(color, 0.8), 0.5)
        return self

    def gun(self, x, y, length, width=9, color=None, sides=(-1, 1), hot=True):
        """A barrel whose muzzle is at y; for a gun in the middle give sides=(1,)."""
        color = color or self.second
        for side in sides:
            cx = x * side
            barrel = self.at(rect(cx, y + length / 2, width * 0.55, length))
            self.pic.plate(barrel, dark(color, 0.15), 1.5, 1.8, across(light(color, 0.45), color, dark(color, 0.5)))
            self.pic.plate(
                self.at(rect(cx, y + length * 0.72, width, length * 0.5, 2)),
                color,
                2,
                1.8,
                across(light(color, 0.4), color, dark(color, 0.4)),
            )
            self.pic.plate(self.at(rect(cx, y + 2.5, width * 0.85, 6, 1)), color, 1.2, 1.5)
            if hot:
                self.pic.fill(
                    self.at(rect(cx, y + length * 0.62, width * 0.36, length * 0.22, 1)), light(self.lamp, 0.3)
                )
        return self

    def engine(self, x, y, width, length=16, sides=(-1, 1), flame=True):
        """A nozzle whose mouth is at y + length, with the glow of its idle flame."""
        for side in sides:
            cx = x * side
            bell = poly(
                (cx - width * 0.36, y),
                (cx + width * 0.36, y),
                (cx + width / 2, y + length),
                (cx - width / 2, y + length),
            )
            self.pic.plate(self.at(bell), "#4b5878", 2, 1.8, across("#a9b8d8", "#56658a", "#1f2842"))
            if flame:
                self.pic.fill(ellipse(cx, (y + length) * self.way, width * 0.42, 3.4), self.lamp)
                self.pic.fill(ellipse(cx, (y + length - 0.4) * self.way, width * 0.28, 2), "#ffffff")
                self.pic.glow(cx, (y + length + 2) * self.way, width * 0.95, self.lamp, 0.75)
        return self

    def canopy(self, shape, glass=None):
        glass, shape = glass or self.lamp, self.at(shape)
        self.pic.fill(shape.buffer(3.2), dark(self.body, 0.8))
        self.pic.fill(shape.buffer(1.4), slanted(light(self.second, 0.5), dark(self.second, 0.4)))
        self.pic.fill(shape, down(light(glass, 0.55), glass, dark(glass, 0.62)))
        l, t, r, b = shape.bounds
        shine = shape.buffer(-1.6).intersection(box(l, t, l + (r - l) * 0.46, t + (b - t) * 0.62))
        self.pic.fill(shine, "#ffffff", 0.62)
        return self

    def lamps(self, *places, r=3.0, color=None, sides=(-1, 1), halo=3.2):
        color = color or self.lamp
        for x, y in places:
            y *= self.way
            for side in sides if x else (1,):
                self.pic.glow(x * side, y, r * halo, color, 0.7)
                self.pic.fill(circle(x * side, y, r), color).fill(circle(x * side, y, r * 0.55), "#ffffff", 0.9)
        return self

    def tubes(self, *lines_, width=3.4, color=None):
        """Light running along the hull, on both sides."""
        for points in lines_:
            self.tube(points, width, color or self.lamp)
            self.tube([(-x, y) for x, y in points], width, color or self.lamp)
        return self

    def tube(self, points, width, color):
        shape = self.at(line(points, width))
        self.pic.fill(shape.buffer(3.2), color, 0.16).fill(shape.buffer(1.6), color, 0.3)
        self.pic.fill(shape, color).fill(self.at(line(points, width * 0.42)), "#ffffff", 0.9)
