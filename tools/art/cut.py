"""Ships cut into pieces that move, each piece a picture that knows where it lay in the drawing.

A skeleton with "IsCut" puts them together again; at rest the whole looks as if it had been drawn in one.
"""
from hulls import *
from palette import INK


class Layer(Picture):
    """Keeps what is filled, so that what other pieces hide can be left out: ships that are half transparent would show
    it."""

    def __init__(self, width, height):
        super().__init__(width, height)
        self.fills = []

    def fill(self, shape, paint, opacity=1.0, frame=None):
        self.fills.append((shape, paint, opacity, frame or shape))
        return self

    def solid(self):
        """What hides all that lies below it."""
        return unary_union(
            [
                shape
                for shape, paint, opacity, _ in self.fills
                if opacity >= 1 and (isinstance(paint, str) or all(isinstance(color, str) for color in paint[-1]))
            ]
        )


def wide(shape):
    """Without its barrels, which slide too far for a shadow."""
    return shape.buffer(-8).buffer(8)


class Cut(Hull):
    def __init__(self, size, *colors, down=False, reach=9):
        """Pieces may slide so far under each other before something shows that isn't drawn."""
        super().__init__(None, *colors, down=down)
        self.size, self.reach, self.pieces = size, reach, []

    def piece(self, name, sides=False, soft=False, passing=False):
        """What is drawn from here on is one picture, SHIP_name; with `sides` it is two, SHIP_name_left and _right. Pieces
        come in the order in which they lie upon each other; "" is the ship's own name. Soft light needs half the pixels:
        its part of the skeleton has the scale 2. What is only seen in passing hides nothing."""
        self.pic = Layer(self.size, self.size)
        self.pieces.append((name, sides, 0.5 if soft else 1, passing, self.pic))
        return self

    def save(self, ship, scale):
        """Tells the picture of each piece that has something on it."""
        hidden, shaded, saved = Polygon(), Polygon(), {}
        for name, sides, fineness, passing, layer in reversed(self.pieces):
            for side, ending in ((-1, "_left"), (1, "_right")) if sides else ((0, ""),):
                pic = Picture(self.size, self.size)
                seen = []
                for shape, paint, opacity, frame in layer.fills:
                    shape = shape.difference(hidden)
                    if parts(shape) and side * shape.centroid.x >= 0:
                        pic.fill(shape, paint, opacity, frame)
                        seen.append(shape.bounds)
                if seen:
                    # What lies below another piece is in its shadow: half transparent ships show little of it.
                    here = box(min(side, 0) * 999, -999, max(side, 0) * 999, 999) if side else shaded
                    pic.fill(wide(layer.solid()).intersection(shaded.difference(hidden)).intersection(here), INK, 0.8)
                    picture = ship + ("_" + name if name else "") + ending
                    saved[(name or "body") + ending] = os.path.basename(picture)
                    pic.save(picture, scale * fineness, self._part(seen, scale * fineness), is_piece=True)
            if not passing:
                hidden = hidden.union(layer.solid().buffer(-self.reach))
                shaded = shaded.union(wide(layer.solid()).buffer(-1))
        return saved

    def _part(self, bounds, scale):
        """Their common frame, in whole pixels, so that all pieces are sampled as the whole would be."""
        half = self.size / 2
        l, t = (math.floor((min(b[i] for b in bounds) + half) * scale) for i in (0, 1))
        r, b = (math.ceil((max(b[i] for b in bounds) + half) * scale) for i in (2, 3))
        return l / scale, t / scale, (r - l) / scale, (b - t) / scale
