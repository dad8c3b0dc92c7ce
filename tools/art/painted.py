"""Turns a drawing of large flat plates into heavy armour: the same calls as a Picture, but a painted PNG file comes out.

Each plate lies on those before it, throws its shadow on them and gets seams, rivets, wear and lit windows of its own;
what glows keeps its light. For what fills a third of the screen; small ships need the clear shapes of an SVG.
"""
import numpy as np

from brush import Picture, rgb
from landmarks import blocks, grid, inside, soft
from worlds import between, clouds, relief, save


class Painting(Picture):
    def __init__(self, width, height, lamps="#ffb050", seed=1, windows=1.0):
        super().__init__(width, height)
        self.lamps, self.seed, self.windows = lamps, seed, windows
        size = (height, width)
        self.color, self.light = np.zeros((*size, 3)), np.zeros((*size, 3))
        self.solid, self.high, self.bare = np.zeros(size), np.zeros(size), np.zeros(size)
        self.done = None  # the finished picture and its opacity

    def fill(self, shape, paint, opacity=1.0):
        if shape.is_empty or opacity <= 0:
            return self
        cover = inside(shape, self.width, self.height)
        color, strength = self._colors(paint, shape.bounds)
        part = (cover * strength * opacity)[..., None]
        self.color = self.color * (1 - part) + color * part
        self.solid = np.maximum(self.solid, part[..., 0])
        # Small bright things and glowing ones are lights: no shade falls on them.
        is_light = shape.area < 700 or (paint[0] == "radial" and shape.area < 9000)
        if is_light and opacity > 0.5 and color[cover > 0.5].max(initial=0) > 0.85:
            self.bare = np.maximum(self.bare, part[..., 0])
        return self

    def glow(self, x, y, radius, color, strength=0.8, core=None, squeeze=1.0):
        dx, dy, _, _ = grid(self.width, self.height)
        away = np.hypot((dx - x) / squeeze, dy - y) / radius
        self.light += (np.clip(1 - away, 0, 1) ** 2.6 * strength)[..., None] * np.array(rgb(color)) / 255
        return self

    def plate(self, shape, color, depth=3.0, outline=2.0, paint=None, edge=0.6, shade=0.5, rim=None):
        cover = inside(shape, self.width, self.height)
        if not cover.any():
            return self
        around = inside(shape.buffer(outline * 0.6), self.width, self.height)[..., None]
        base, _ = self._colors(paint or color, shape.bounds)
        self.color = self.color * (1 - around) + np.array([0.012, 0.014, 0.035]) * around
        self.color = self.color * (1 - cover[..., None]) + base * cover[..., None]
        self.solid = np.maximum(self.solid, around[..., 0])
        top = np.percentile(self.high[cover > 0.5], 75) if (cover > 0.5).any() else 0
        self.high = self.high * (1 - cover) + (top + 0.5 + depth * 0.16) * cover
        self.bare *= 1 - cover
        return self

    def groove(self, shape, within, color, strength=0.75):
        cut = inside(shape.intersection(within), self.width, self.height)
        self.high -= cut * 0.45
        return self

    def finish(self):
        """The picture and its opacity."""
        if self.done is None:
            self.done = self._render()
        return self.done

    def save(self, name, scale=1.0):
        image, alpha = self.finish()
        if scale != 1:
            image, alpha = smaller(image * alpha[..., None], scale), smaller(alpha[..., None], scale)
            image, alpha = image / np.maximum(alpha, 1e-3), alpha[..., 0]
        save(name, image * (alpha > 0.004)[..., None], alpha, bits=6)

    def _render(self):
        x, y, u, v = grid(self.width, self.height)
        plan, seams = blocks(self.width, self.height, self.seed, 13)
        small, fine = blocks(self.width, self.height, self.seed + 1, 5)
        wear = clouds(u, v, 6, 5, self.seed + 2, ratio=1)
        body = between(self.solid, 0.4, 0.9)
        volume = soft(body, 16) * 11 + soft(soft(self.high, 1), 4) * 2.4  # rounded as a whole, and plate by plate
        # Machinery shows where the hull is dark: the smaller its blocks, the larger the ship.
        works = body * between(0.42 - self.color.max(-1), 0, 0.12)
        rough = plan * 0.9 + small * (0.5 * (plan > 0.45) + 0.9 * works)
        facets = soft(self.high, 1) * 3.2 + rough * body
        lit = 0.5 + 0.3 * relief(volume, 0.5) + 0.34 * relief(facets, 0.62)
        shadow = np.clip(soft(np.roll(self.high, (7, 5), (0, 1)), 4) - self.high, 0, 1.2)
        corner = np.clip(soft(self.high, 9) - self.high, 0, 1)  # where plates meet, soot gathers
        lit *= (1 - 0.5 * shadow) * (1 - 0.45 * corner) * (0.72 + 0.46 * wear)
        lit *= (1 - 0.42 * seams) * (1 - 0.24 * fine * np.maximum(plan > 0.45, works)) * (0.88 + 0.24 * plan)
        lit *= 1.1 - 0.5 * between(y / self.height, -0.15, 0.5)  # the underside is dark
        image = self.color * np.clip(lit * 1.5, 0.06, 2)[..., None]
        streaks = clouds(u * 6, v * 0.5, 6, 4, self.seed + 6, ratio=1)  # what ran down in many years
        image *= (1 - 0.3 * between(streaks, 0.55, 0.8) * body)[..., None]
        # Bare metal along the edges that catch the light, and where it was scratched.
        edge = np.clip(relief(self.high, 1.6), 0, 1) * (0.35 + 0.65 * between(wear, 0.4, 0.65))
        scratch = between(wear, 0.66, 0.8) * between(relief(facets, 0.7), 0.15, 0.5)
        image += ((scratch + edge * 1.5) * body)[..., None] * np.array([0.16, 0.17, 0.2])

        lamp, pick = np.array(rgb(self.lamps)) / 255, np.random.default_rng(self.seed + 3)
        rows = np.zeros_like(self.solid)
        # Windows are in level plates, neither in sockets nor in those of a bright colour.
        flat = (soft(body, 3) > 0.99) & (np.abs(soft(self.high, 3) - self.high) < 0.06)
        flat &= (self.color.max(-1) > 0.2) & (np.ptp(self.color, -1) < 0.52)
        for _ in range(int(self.width * self.height / 5200 * self.windows)):
            cx, cy, run = pick.integers(6, self.width // 2), pick.integers(6, self.height - 6), pick.integers(3, 9)
            for column in range(cx, min(cx + 4 * run, self.width // 2), 4):
                if flat[cy, column]:
                    for side in (column, self.width - 2 - column):
                        rows[cy : cy + 2, side : side + 2] = 0.45 + 0.55 * pick.random()
        image += (rows + soft(rows, 3) * 1.6)[..., None] * lamp
        image = image * (1 - self.bare[..., None]) + self.color * self.bare[..., None]
        image = np.clip(image + self.light, 0, 1)
        halo = np.clip(self.light.max(-1), 0, 1)
        alpha = np.maximum(self.solid, halo)
        outside = (alpha - self.solid).clip(0, 1)[..., None]
        image = np.where(
            outside > 0.02, np.maximum(image, self.light / np.maximum(halo, 1e-3)[..., None] * 0.95), image
        )
        return image, alpha

    def _colors(self, paint, bounds):
        """Colour and opacity of each pixel."""
        if isinstance(paint, str):
            return np.array(rgb(paint)) / 255 * np.ones((self.height, self.width, 1)), 1.0
        x, y, _, _ = grid(self.width, self.height)
        l, t, r, b = bounds
        if paint[0] == "linear":
            _, dx, dy, stops = paint
            half = max(((r - l) * abs(dx) + (b - t) * abs(dy)) / 2, 1e-3)
            along = (((x - (l + r) / 2) * dx + (y - (t + b) / 2) * dy) / half / (dx * dx + dy * dy) + 1) / 2
        else:
            _, cx, cy, radius, stops = paint
            along = np.hypot(x - cx, y - cy) / radius
        stops = [(s, 1, None) if isinstance(s, str) else (tuple(s) + (None,))[:3] for s in stops]
        places = [i / (len(stops) - 1) if at is None else at for i, (_, _, at) in enumerate(stops)]
        table = np.array([rgb(color) for color, _, _ in stops]) / 255
        along = np.clip(along, 0, 1)
        color = np.stack([np.interp(along, places, table[:, i]) for i in range(3)], -1)
        return color, np.interp(along, places, [opacity for _, opacity, _ in stops])


def smaller(image, scale):
    """Each pixel is the mean of those that it covers; `scale` is a number of fifths."""
    height, width, channels = image.shape
    fifths = round(scale * 5)
    image = image[: height // 5 * 5, : width // 5 * 5].repeat(fifths, 0).repeat(fifths, 1)
    return image.reshape(height // 5 * fifths, 5, width // 5 * fifths, 5, channels).mean((1, 3))


def scar(name, seed, size=260):
    """What a hull looks like where it was hit for good: a hole with glowing edges, and cracks that run from it."""
    x, y, u, v = grid(size)
    away = np.hypot(x, y) / (size * 0.5)
    rough = clouds(u, v, 5, 5, seed, ratio=1)
    hole = 1 - between(away + 0.5 * (rough - 0.5), 0.3, 0.36)
    crack = between(clouds(u, v, 4, 3, seed + 5, ratio=1, ridge=True), 0.93, 0.985) * (1 - between(away, 0.45, 0.95))
    soot = (1 - between(away + 0.4 * (rough - 0.5), 0.25, 0.85)) * 0.72
    ribs = ((np.abs(x) % 22 < 4) | (np.abs(y) % 18 < 3)) * hole
    rim = (
        np.clip(hole - np.roll(soft(hole, 3), (1, 1), (0, 1)), 0, 1)
        * 2.2
        * between(clouds(u, v, 4, 3, seed + 9, ratio=1), 0.4, 0.6)
    )
    heat = np.clip(rim + crack * 0.7 + soft(rim, 3) * 0.5, 0, 1)
    image = (
        np.array([0.012, 0.01, 0.02])
        + ribs[..., None] * np.array([0.09, 0.07, 0.08])
        + heat[..., None] * np.array([1.0, 0.42, 0.1])
    )
    save(
        name,
        np.clip(image, 0, 1),
        np.clip(np.maximum(np.maximum(hole, soot), heat), 0, 1) * (1 - between(away, 0.86, 1)),
        bits=6,
    )


if __name__ == "__main__":
    scar("bosses/boss_scar_1", 3)
