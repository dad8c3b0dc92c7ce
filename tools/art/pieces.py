"""A main ship cut into what moves when it banks: two wings, and the body over them."""
from hulls import *

MIDDLE = 60  # half the width of the body's picture


class Pieces(Hull):
    """Draws like a Hull, but each piece on the picture of its side."""

    def __init__(self, width, height, *colors):
        self.left, self.right, self.middle = (Picture(width, height) for _ in range(3))
        super().__init__(self.middle, *colors)

    def on(self, x):
        """What is drawn next, at this x."""
        self.pic = self.middle if abs(x) < 1 else self.left if x < 0 else self.right

    def drawn(self):
        self.pic = self.middle  # what ships draw by themselves lies in the middle
        return self

    def plate(self, shape, *args, **kwargs):
        self.on(shape.centroid.x)
        super().plate(shape, *args, **kwargs)
        return self.drawn()

    def spine(self, shape, *args, **kwargs):
        super().spine(shape, *args, **kwargs)
        return self.drawn()

    def gun(self, x, y, length, width=9, color=None, sides=(-1, 1), hot=True):
        for side in sides:
            self.on(x * side)
            super().gun(x, y, length, width, color, (side,), hot)
        return self.drawn()

    def engine(self, x, y, width, length=16, sides=(-1, 1), flame=True):
        for side in sides:
            self.on(x * side)
            super().engine(x, y, width, length, (side,), flame)
        return self.drawn()

    def lamps(self, *places, r=3.0, color=None, sides=(-1, 1), halo=3.2):
        for x, y in places:
            for side in sides if x else (1,):
                self.on(x * side)
                super().lamps((x, y), r=r, color=color, sides=(side,), halo=halo)
        return self.drawn()

    def tube(self, points, width, color):
        self.on(points[0][0])
        super().tube(points, width, color)
        return self.drawn()

    def save(self, name, scale):
        half, height = self.left.width / 2, self.left.height
        self.left.save(name + "_left", scale, (0, 0, half, height))
        self.right.save(name + "_right", scale, (half, 0, half, height))
        self.middle.save(name + "_body", scale, (half - MIDDLE, 0, 2 * MIDDLE, height))
