"""Block letters as shapes, since the rasteriser has no text.

A letter is 10 high, strokes go through its middle lines."""
from brush import *

STROKES = {  # width, lines
    "B": (
        6,
        [
            [(0, 0), (3.6, 0), (5.6, 1.6), (5.6, 3.4), (3.8, 5), (0, 5)],
            [(3.8, 5), (6, 6.6), (6, 8.4), (4, 10), (0, 10)],
            [(0, 0), (0, 10)],
        ],
    ),
    "E": (5.6, [[(5.6, 0), (0, 0), (0, 10), (5.6, 10)], [(0, 5), (4.8, 5)]]),
    "H": (6.2, [[(0, 0), (0, 10)], [(6.2, 0), (6.2, 10)], [(0, 5), (6.2, 5)]]),
    "I": (0, [[(0, 0), (0, 10)]]),
    "N": (6.6, [[(0, 10), (0, 0), (6.6, 10), (6.6, 0)]]),
    "O": (6.8, [[(1.8, 0), (5, 0), (6.8, 1.8), (6.8, 8.2), (5, 10), (1.8, 10), (0, 8.2), (0, 1.8), (1.8, 0)]]),
    "R": (6, [[(0, 10), (0, 0), (4.4, 0), (6, 1.6), (6, 4.2), (4.4, 5.8), (0, 5.8)], [(2.8, 5.8), (6.2, 10)]]),
    "S": (
        5.8,
        [
            [
                (5.8, 1.4),
                (4.4, 0),
                (1.4, 0),
                (0, 1.4),
                (0, 3.7),
                (1.4, 5),
                (4.4, 5),
                (5.8, 6.3),
                (5.8, 8.6),
                (4.4, 10),
                (1.4, 10),
                (0, 8.6),
            ]
        ],
    ),
    "X": (5, [[(0, 3), (5, 10)], [(5, 3), (0, 10)]]),
    "2": (5.6, [[(0, 1.8), (1.6, 0), (4, 0), (5.6, 1.6), (5.6, 3.6), (0, 10), (5.8, 10)]]),
    "A": (7, [[(0, 10), (3.5, 0), (7, 10)], [(1.4, 6.6), (5.6, 6.6)]]),
    "D": (6.2, [[(0, 0), (4, 0), (6.2, 2.2), (6.2, 7.8), (4, 10), (0, 10), (0, 0)]]),
}


def word(text, x, y, height, weight=0.2, gap=0.28):
    """The word as one shape, its middle at x, y. Weight and gap are parts of the height."""
    unit, stroke = height * (1 - weight) / 10, height * weight
    shapes, pen = [], 0
    for letter in text:
        width, lines = STROKES[letter]
        shapes += [
            LineString([(pen + a * unit, b * unit) for a, b in points]).buffer(
                stroke / 2, cap_style=3, join_style=2, mitre_limit=1.45
            )
            for points in lines
        ]
        pen += width * unit + stroke + height * gap * 0.5
    whole = unary_union(shapes)
    l, t, r, b = whole.bounds
    return move(whole, x - (l + r) / 2, y - (t + b) / 2)
