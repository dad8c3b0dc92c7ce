"""The art department's brush: shapes, light and colour in, SVG files out.

A shape is a shapely geometry in pixels of the 1080-wide reference screen, (0, 0) in the picture's middle, y downwards.
The game's rasteriser knows neither clipping nor filters, so everything that looks clipped, bevelled or engraved is cut
here, as geometry. Light always comes from above left.
"""
import math
import os
import re

from shapely import affinity
from shapely.geometry import LineString, Point, Polygon, box
from shapely.ops import unary_union

SPRITES = os.path.join(os.path.dirname(__file__), "..", "..", "assets", "sprites")


# --- Colour: "#rrggbb" everywhere.


def rgb(color):
    return [int(color[i : i + 2], 16) for i in (1, 3, 5)]


def mix(a, b, part):
    return "#%02x%02x%02x" % tuple(round(x + (y - x) * part) for x, y in zip(rgb(a), rgb(b)))


def light(color, part):
    return mix(color, "#ffffff", part)


def dark(color, part):
    return mix(color, "#050814", part)


# --- Shapes.


def poly(*points):
    return Polygon(points).buffer(0)


def sym(*points):
    """A shape mirrored about the vertical axis, from the points of its right half, top to bottom."""
    return Polygon(list(points) + [(-x, y) for x, y in reversed(points)]).buffer(0)


def mirror(shape):
    return affinity.scale(shape, -1, 1, origin=(0, 0))


def both(shape):
    return unary_union([shape, mirror(shape)])


def move(shape, x, y):
    return affinity.translate(shape, x, y)


def turn(shape, angle, origin=(0, 0)):
    return affinity.rotate(shape, angle, origin=origin)


def grow(shape, factor, origin=(0, 0)):
    return affinity.scale(shape, factor, factor, origin=origin)


def circle(x, y, r):
    return Point(x, y).buffer(r, 24)


def ellipse(x, y, rx, ry):
    return affinity.scale(Point(x, y).buffer(1, 24), rx, ry, origin=(x, y))


def ring(x, y, outer, inner):
    return circle(x, y, outer).difference(circle(x, y, inner))


def rect(x, y, width, height, radius=0):
    """Round corners for radius > 0, cut corners for radius < 0; x, y is the middle."""
    l, t, r, b = x - width / 2, y - height / 2, x + width / 2, y + height / 2
    if radius < 0:
        c = -radius
        return Polygon([(l + c, t), (r - c, t), (r, t + c), (r, b - c), (r - c, b), (l + c, b), (l, b - c), (l, t + c)])
    return box(l + radius, t + radius, r - radius, b - radius).buffer(radius, 12) if radius else box(l, t, r, b)


def bar(x1, y1, x2, y2, width, round_ends=False):
    return LineString([(x1, y1), (x2, y2)]).buffer(width / 2, 8, cap_style=1 if round_ends else 2)


def line(points, width, round_ends=True):
    return LineString(points).buffer(width / 2, 8, cap_style=1 if round_ends else 2, join_style=1 if round_ends else 2)


def soften(shape, radius):
    """Rounds all corners, inner and outer ones."""
    return shape.buffer(-radius, 10).buffer(2 * radius, 10).buffer(-radius, 10)


def star(x, y, points, outer, inner, turned=0):
    corners = []
    for i in range(points * 2):
        r = inner if i % 2 else outer
        a = math.radians(turned - 90 + i * 180 / points)
        corners.append((x + r * math.cos(a), y + r * math.sin(a)))
    return Polygon(corners)


def regular(x, y, corners, radius, turned=0):
    return Polygon(
        [
            (
                x + radius * math.cos(math.radians(turned - 90 + i * 360 / corners)),
                y + radius * math.sin(math.radians(turned - 90 + i * 360 / corners)),
            )
            for i in range(corners)
        ]
    )


def arc(x, y, radius, width, start, end, steps=48):
    """A band along a circle; degrees clockwise from the top."""
    points = [
        (
            x + radius * math.sin(math.radians(start + (end - start) * i / steps)),
            y - radius * math.cos(math.radians(start + (end - start) * i / steps)),
        )
        for i in range(steps + 1)
    ]
    return LineString(points).buffer(width / 2, 8, cap_style=2)


def curve(text):
    """A shape from path data with the absolute commands M, L, C and Z."""
    numbers = re.findall(r"[MLCZ]|-?[\d.]+", text)
    points, i, command = [], 0, "M"
    while i < len(numbers):
        if numbers[i].isalpha():
            command = numbers[i]
            i += 1
            if command == "Z":
                continue
        count = 3 if command == "C" else 1
        given = [(float(numbers[i + 2 * k]), float(numbers[i + 2 * k + 1])) for k in range(count)]
        i += 2 * count
        if count == 1:
            points.append(given[0])
            continue
        ends = [points[-1]] + given
        for step in range(1, 17):
            t = step / 16
            w = ((1 - t) ** 3, 3 * t * (1 - t) ** 2, 3 * t * t * (1 - t), t**3)
            points.append(tuple(sum(k * p[axis] for k, p in zip(w, ends)) for axis in (0, 1)))
    return Polygon(points).buffer(0)


def parts(shape):
    """The shape's plain polygons, without the crumbs that cutting leaves."""
    if shape.is_empty:
        return []
    if isinstance(shape, Polygon):
        return [shape] if shape.area > 0.3 else []
    return [p for g in getattr(shape, "geoms", []) for p in parts(g)]


# --- Paint.


def down(*colors):
    """From top to bottom of the shape."""
    return ("linear", 0, 1, colors)


def across(*colors):
    return ("linear", 1, 0, colors)


def slanted(*colors):
    """Along the light, from above left to below right."""
    return ("linear", 0.6, 0.8, colors)


def glowing(x, y, radius, *colors):
    """Around a point. A colour may be (colour, opacity) or (colour, opacity, place from 0 to 1)."""
    return ("radial", x, y, radius, colors)


class Picture:
    def __init__(self, width, height):
        self.width, self.height = width, height
        self.gradients, self.shapes = {}, []

    def fill(self, shape, paint, opacity=1.0, frame=None):
        """A gradient runs from edge to edge of the shape, or of `frame`."""
        shapes = parts(shape)
        if not shapes or opacity <= 0:
            return self
        data = "".join(self._path(p) for p in shapes)
        extra = "" if opacity >= 1 else ' opacity="%.3g"' % opacity
        self.shapes.append('<path fill="%s"%s d="%s"/>' % (self._paint(paint, (frame or shape).bounds), extra, data))
        return self

    def glow(self, x, y, radius, color, strength=0.8, core=None, squeeze=1.0):
        """Soft light. With a core colour its middle is that hot."""
        stops = [(core or color, strength), (color, strength * 0.55, 0.3), (color, strength * 0.16, 0.62), (color, 0.0)]
        if squeeze == 1.0:
            return self.fill(circle(x, y, radius), glowing(x, y, radius, *stops))
        # An oval glow needs an oval gradient: draw it round and press the whole thing flat.
        inner = Picture(0, 0)
        inner.gradients = self.gradients
        inner.fill(circle(0, 0, radius), glowing(0, 0, radius, *stops))
        self.shapes.append(
            '<g transform="translate(%g %g) scale(%g 1)">%s</g>'
            % (x + self.width / 2, y + self.height / 2, squeeze, "".join(inner.shapes))
        )
        return self

    def plate(self, shape, color, depth=3.0, outline=2.0, paint=None, edge=0.6, shade=0.5, rim=None):
        """A solid piece: dark outline, body lit from above left, bright upper edges, dark lower ones."""
        if outline:
            self.fill(shape.buffer(outline, 6, join_style=2, mitre_limit=2), dark(color, 0.82))
        self.fill(shape, paint or slanted(light(color, 0.22), color, dark(color, 0.32)))
        if depth:
            away = depth * 0.7
            self.fill(shape.difference(move(shape, -away, -away)), dark(color, 0.75), shade)
            self.fill(shape.difference(move(shape, away * 0.7, away)), rim or light(color, 0.75), edge)
        return self

    def groove(self, shape, within, color, strength=0.75):
        """A panel line: dark, with a lit lower edge."""
        self.fill(move(shape, 0.9, 1.1).intersection(within), light(color, 0.6), strength * 0.55)
        self.fill(shape.intersection(within), dark(color, 0.8), strength)
        return self

    def place(self, other, x, y, scale=1.0, angle=0.0, opacity=1.0):
        """Another picture on this one, its middle at x, y."""
        mark = "p%d" % len(self.gradients)
        for key, text in other.gradients.items():
            self.gradients[(mark, key)] = text.replace('id="', 'id="' + mark)
        inner = "\n".join(other.shapes).replace("url(#", "url(#" + mark)
        if opacity < 1:  # the rasteriser fades piece by piece: good for faint things only
            inner = '<g opacity="%g">%s</g>' % (opacity, inner)
        self.shapes.append(
            '<g transform="translate(%g %g) rotate(%g) scale(%g) translate(%g %g)">%s</g>'
            % (x + self.width / 2, y + self.height / 2, angle, scale, -other.width / 2, -other.height / 2, inner)
        )
        return self

    def save(self, name, scale=1.0, part=None, is_piece=False):
        """`name` may have a folder; the file's own name is the sprite's name in the game. Of the picture it keeps
        `part`: left, top, width, height. A piece knows where it lay: its corner is told from the picture's middle."""
        path = os.path.join(SPRITES, name + ".svg")
        os.makedirs(os.path.dirname(path), exist_ok=True)
        part = part or (0, 0, self.width, self.height)
        defs = "".join(self.gradients.values())
        corner = (part[0] - self.width / 2) * scale, (part[1] - self.height / 2) * scale
        with open(path, "w") as file:
            file.write(
                '<svg xmlns="http://www.w3.org/2000/svg" width="%g" height="%g" viewBox="%g %g %g %g"%s>\n'
                % (
                    round(part[2] * scale),
                    round(part[3] * scale),
                    *part,
                    ' data-corner="%g %g"' % corner if is_piece else "",
                )
            )
            file.write("<defs>" + defs + "</defs>\n" + "\n".join(self.shapes) + "\n</svg>\n")

    def _path(self, polygon):
        polygon = polygon.simplify(0.06)
        data = ""
        for loop in [polygon.exterior, *polygon.interiors]:
            points = [(round(x + self.width / 2, 1), round(y + self.height / 2, 1)) for x, y in loop.coords[:-1]]
            data += "M" + "L".join("%g %g" % p for p in points) + "z"
        return data

    def _paint(self, paint, bounds):
        if isinstance(paint, str):
            return paint
        l, t, r, b = bounds
        ox, oy = self.width / 2, self.height / 2
        if paint[0] == "linear":
            _, dx, dy, colors = paint
            # The gradient's ends are where the shape's corners fall on its direction.
            cx, cy = (l + r) / 2, (t + b) / 2
            half = ((r - l) * abs(dx) + (b - t) * abs(dy)) / 2
            place = 'x1="%.1f" y1="%.1f" x2="%.1f" y2="%.1f"' % (
                cx - dx * half + ox,
                cy - dy * half + oy,
                cx + dx * half + ox,
                cy + dy * half + oy,
            )
        else:
            _, x, y, radius, colors = paint
            place = 'cx="%.1f" cy="%.1f" r="%.1f"' % (x + ox, y + oy, radius)
        stops = ""
        for i, color in enumerate(colors):
            color, opacity, at = (color, 1, None) if isinstance(color, str) else (tuple(color) + (None,))[:3]
            at = i / (len(colors) - 1) if at is None else at
            fade = "" if opacity == 1 else ' stop-opacity="%.3g"' % opacity
            stops += '<stop offset="%.3g" stop-color="%s"%s/>' % (at, color, fade)
        key = (paint[0], place, stops)
        if key not in self.gradients:
            name = "g%d" % len(self.gradients)
            self.gradients[key] = '<%sGradient id="%s" gradientUnits="userSpaceOnUse" %s>%s</%sGradient>' % (
                paint[0],
                name,
                place,
                stops,
                paint[0],
            )
        return "url(#%s)" % re.search('id="(.*?)"', self.gradients[key]).group(1)
