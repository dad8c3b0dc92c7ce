"""How ships are joined, into assets/skeletons. This script writes the player's: main_ship_1 to _5, wing_ship_1 to _4 and
super_wing_1 to _5; `enemies.py` and `bosses.py` write those of the enemy's ships, with what is said of them here.

The player's ships differ only in their pictures and in where their engines burn. Tracks of a main ship, from the lowest:
"level1" to "level5" choose the pictures, "burn" and its sides move the flames, "left" and "right" are the poses of a full bank.
"""
import json
import os

FOLDER = os.path.join(os.path.dirname(os.path.abspath(__file__)), "..", "..", "assets", "skeletons")
FRAME = 0.05  # seconds of one picture of a flame

# Mouths of the engines, from the ship's middle in UI units, and how wide: those of the right wing, then of the body.
MAIN = [
    ([(7, -54, 10)], [], "blue", "blue"),
    ([(15, -50, 10)], [(0, -55, 10)], "amber", "amber"),
    ([(11, -52, 11)], [], "green", "green"),
    ([(31, -52, 12)], [(0, -47, 10)], "violet", "pink"),
    ([(8, -49, 10)], [], "pink", "amber"),
]
WING = [([(0, -31, 10)], "amber"), ([(5, -31, 8)], "blue"), ([(0, -31, 10)], "violet"), ([(4, -31, 8)], "green")]


def flame(x, y, width, color):
    return {
        "At": [x, y],
        "Scale": [round(width / 17, 2), round(width / 20, 2)],
        "Picture": "flame_%s_1" % color,
        "PictureAt": [0, -44],
        "Order": -1,
        "Blend": "Add",
    }


def flicker(color, long=1.0):
    """Three pictures in turn, and a beat that is not theirs."""
    beat = [1, 1.14, 0.92, 1.08, 0.96, 1.12, 0.9, 1]
    return {
        "Picture": [[round(i * FRAME, 2), "flame_%s_%d" % (color, 1 + i % 3)] for i in range(9)],
        "Scale": [[round(i * 0.06, 2), [1, round(b * long, 2)]] for i, b in enumerate(beat)],
    }


def burning(flames, color, long):
    """`long` tells how far a flame reaches, by its name."""
    return {"Length": 0.45, "Keys": {name: flicker(color, long(name)) for name in flames}}


def main_ship(number):
    wing, body, color, color_b = MAIN[number - 1]
    picture = "fighter_%d_%s_%d_%s"

    def half(side, sign):
        return {
            "Picture": picture % (number, "a", 1, side),
            "PictureAt": [40 * sign, 0],
            "Parts": {"flame_%s" % side: flame(x * sign, y, width, color) for x, y, width in wing},
        }

    flames = ["flame_left", "flame_right"] + ["flame_body"] * len(body)
    pieces = ("left", "right", "body")
    skin_b = {
        picture % (number, "a", level, piece): picture % (number, "b", level, piece)
        for level in range(1, 6)
        for piece in pieces
    }
    if color != color_b:
        skin_b |= {"flame_%s_%d" % (color, i): "flame_%s_%d" % (color_b, i) for i in (1, 2, 3)}
    animations = {
        "level%d" % level: {
            "Keys": {
                part: {"Picture": picture % (number, "a", level, piece)}
                for part, piece in (("wing_left", "left"), ("wing_right", "right"), ("body", "body"))
            }
        }
        for level in range(1, 6)
    }
    animations["burn"] = burning(flames, color, lambda name: 1)
    # To turn, the outer engine pushes harder.
    animations["burn_left"] = burning(flames, color, lambda name: 1.35 if "right" in name else 0.85)
    animations["burn_right"] = burning(flames, color, lambda name: 1.35 if "left" in name else 0.85)
    # The wing on the inner side goes down, into the shade; the body leans over it.
    for name, sign, low, high in (("left", -1, "wing_left", "wing_right"), ("right", 1, "wing_right", "wing_left")):
        animations[name] = {
            "Keys": {
                "ship": {"Angle": -5 * sign},
                low: {"Scale": [0.7, 0.97], "Color": "#98a6c8"},
                high: {"Scale": [0.86, 1.02]},
                "body": {"At": [5 * sign, 0], "Scale": [0.94, 1]},
            }
        }
    return {
        "Parts": {
            "ship": {
                "At": [0, -50 if number == 2 else 0],  # the game puts it that much higher
                "Parts": {
                    "wing_left": half("left", -1),
                    "wing_right": half("right", 1),
                    "body": {
                        "Picture": picture % (number, "a", 1, "body"),
                        "Parts": {"flame_body": flame(x, y, width, color) for x, y, width in body},
                    },
                }
            }
        },
        "Skins": {"a": {}, "b": skin_b},
        "Animations": animations,
    }


def wing_ship(number):
    engines, color = WING[number - 1]
    picture = "subfighter_%d_%s"
    flames = {}
    for x, y, width in engines:
        for name, sign in (("flame_left", -1), ("flame_right", 1)) if x else (("flame", 1),):
            flames[name] = flame(x * sign, y, width, color)
    return {
        "Parts": {"ship": {"Picture": picture % (number, "a"), "Parts": flames}},
        "Skins": {"a": {}, "b": {picture % (number, "a"): picture % (number, "b")}},
        "Animations": {
            "burn": burning(flames, color, lambda name: 1),
            "fire": {"Keys": {"ship": {"At": [[0, [0, 0]], [0.03, [0, -5]], [0.12, [0, 0], "OutQuad"]]}}},
            "left": {"Keys": {"ship": {"Angle": 8, "Scale": [0.78, 1]}}},
            "right": {"Keys": {"ship": {"Angle": -8, "Scale": [0.78, 1]}}},
        },
    }


def super_wing(number):
    """Three feathers of light on each side; they unfold and go on waving."""
    feathers = [("upper", 10, 14, 1), ("middle", -22, 0, 0.86), ("lower", -54, -14, 0.7)]
    picture = "super_wing_%d_%s"
    parts, unfold, wave = {}, {}, {}
    for i, (name, angle, y, size) in enumerate(feathers):
        part = name + "_left"
        parts[part] = {
            "At": [-16, y],
            "Angle": -angle,
            "Scale": [-size, size],
            "Picture": picture % (number, "a"),
            "PictureAt": [58, 12],
            "Blend": "Add",
            "Twin": True,
        }
        unfold[part] = {
            "Angle": [[0, 70 + angle], [0.3 + 0.05 * i, -8, "OutQuad"], [0.5 + 0.05 * i, 0, "InOutSine"]],
            "Scale": [[0, 0.2], [0.3, 1.1, "OutQuad"], [0.5, 1]],
            "Alpha": [[0, 0], [0.12, 1]],
        }
        late = 0.15 * i
        wave[part] = {
            "Angle": [[0, 0], [0.4 + late, 5], [1.1 + late, -4], [1.6, 0]],
            "Scale": [[0, 1], [0.8, [1.06, 0.96]], [1.6, 1]],
        }
    return {
        "Parts": parts,
        "Skins": {"a": {}, "b": {picture % (number, "a"): picture % (number, "b")}},
        "Animations": {
            "unfold": {"Keys": unfold},
            "wave": {"Ease": "InOutSine", "Keys": wave},
        },
    }


def wave(seconds, *values):
    """From value to value in equal steps, and back to the first."""
    return [[round(seconds * i / len(values), 3), value] for i, value in enumerate((*values, values[0]))]


LIDS = "lid1", "lid2", "lid3"  # nearly open to closed


def burning_eye(far):
    """What the eyes 121 and 123 do. "fly2" lasts as long as their shot: for a second the eye squints and shakes, then it
    opens and burns for two."""
    blink = [[0.0, ""], *([2.6 + 0.04 * i, lid] for i, lid in enumerate((*LIDS, LIDS[2], *LIDS[1::-1], "")))]

    def shake(start, end, step, first, last, around=(0, 0)):
        count = round((end - start) / step)
        wide = [first + (last - first) * i / count for i in range(count)]
        ways = (1, 0.3), (-0.6, 1), (-1, -0.4), (0.7, -1)
        return [
            [round(start + step * i, 3), far(around[0] + r * ways[i % 4][0], around[1] + r * ways[i % 4][1])]
            for i, r in enumerate(wide)
        ]

    def flicker(start, end, step, *values):
        return [[round(start + step * i, 3), values[i % len(values)]] for i in range(round((end - start) / step))]

    return {
        "fly": {
            "Ease": "InOutSine",
            "Length": 4.2,
            "Keys": {
                "wing_left": {"Angle": wave(4.2, 0, 3, 0, 3)},
                "horn_left": {"Angle": wave(4.2, 0, -5, 0, -5)},
                "face": {"Alpha": wave(4.2, 0.05, 0.3)},
                "burn": {"Alpha": wave(4.2, 0.2, 0.7, 0.3, 0.7, 0.2, 0.7)},
                "lid": {"Picture": blink},
            },
        },
        "fly2": {
            "Mix": 0.1,
            "Keys": {
                "hull": {"At": [*shake(0.2, 1, 0.04, 0, 1.8), [1, far(0, 0)], [1.06, far(0, 9)], *shake(1.2, 3, 0.04, 1, 1, (0, 5))]},
                "wing_left": {"Angle": [[0, 0], [0.9, -5, "InOutSine"], [1.08, 10, "OutBack"], [3, 8]]},
                "horn_left": {"Angle": [[0, 0], [0.9, 7, "InOutSine"], [1.08, -11, "OutBack"], [3, -9]]},
                "lid": {"Picture": [[0, "lid1"], [0.05, "lid2"], [0.1, "lid3"], [0.24, "lid2"], [0.96, "lid1"], [1, ""]]},
                "face": {
                    "Alpha": [[0, 0], [0.2, 0.1], [0.9, 0.75, "InQuad"], *flicker(1, 3, 0.05, 1, 0.8)],
                    "Scale": [[0, 0.6], [0.95, 0.7], [1.08, 1.35, "OutBack"], [3, 1.15]],
                },
                "burn": {"Alpha": flicker(0, 3, 0.06, 1, 0.6)},
            },
        },
    }


def gunship(ships, size=1.0):
    """The enemy's gunships, nose down: one skeleton, and a skin for each ship, of which `ships` tells the pieces. They are
    drawn by `gunship` in enemies.py. `size` is 1 for ships of about two units.

    Track 0 has how it feels: "idle", "shoot" and others. With each bullet comes a recoil, on a track of its side."""

    def far(x, y):
        return [round(x * size, 1), round(y * size, 1)]

    wing = {"Picture": "wing_left", "Parts": {"pod_left": {"Picture": "pod_left", "Order": 2}}}
    parts = {
        "horn_left": {"At": far(-12, 8), "Picture": "under_left", "Order": -3, "Twin": True},
        "back": {"Picture": "back", "Order": -2},
        "burn": {"Scale": 2, "Picture": "burn", "Blend": "Add", "Order": -2},
        "shoulder_left": {"At": far(-17, 8), "Order": -1, "Parts": {"wing_left": wing}, "Twin": True},
        "guns": {"Parts": {name: {"Picture": name} for name in ("gun_left", "gun_right", "nose")}},
        "body": {"Picture": "body", "Order": 2},
        "lid": {"Order": 2},
        "face": {"Scale": 2, "Picture": "flare", "Blend": "Add", "Order": 2},
        "flash": {"Scale": 2, "Blend": "Add", "Order": 2},
    }
    sided = [piece + side for piece in ("under", "wing", "pod", "gun") for side in ("_left", "_right")]
    pictures = sided + ["back", "burn", "nose", "body", "flare", *LIDS]

    def feels(seconds, wings, horns, face, burn, **more):
        """One round: degrees, to the front for wings and outwards for horns, and how bright face and engines are."""
        keys = {
            "wing_left": {"Angle": wave(seconds, *wings)},
            "horn_left": {"Angle": wave(seconds, *(-angle for angle in horns))},
            "face": {"Alpha": wave(seconds, *face)},
            "burn": {"Alpha": wave(seconds, *burn)},
        }
        return {"Ease": "InOutSine", "Keys": keys | more}

    def recoil(gun, glow, **more):
        def kick(far_, rest):
            return [[0, far_], [0.03, far_], [0.2, rest, "OutQuad"]]

        keys = {gun: {"At": kick(far(0, 11), [0, 0])}, "flash": {"Picture": "flare", "Alpha": kick(glow, 0)}}
        return {"Mix": 0, "Keys": keys | {part: {move: kick(*way)} for part, (move, *way) in more.items()}}

    return {
        "IsCut": True,
        "Mix": 0.2,
        "Parts": {"ship": {"Parts": {"hull": {"Parts": parts}}}},
        "Skins": {ship: {name: pieces.get(name, "") for name in pictures} for ship, pieces in ships.items()},
        "Animations": {
            "idle": feels(2.8, (0, 2), (0, 2), (0, 0.25), (0.2, 0.7, 0.3, 0.7), guns={"At": wave(2.8, far(0, 0), far(0, 2))}),
            "shoot": feels(0.24, (-7.5, -5.5), (12, 9), (1, 0.6), (1, 0.6, 0.9, 0.7)),
            # Restless after its first shot: claws that open and close.
            "idle2": feels(1.2, (4, -4), (0, 6), (0.1, 0.5), (0.3, 0.9, 0.3, 0.9)),
            # It sways, one wing up, the other one down.
            "shoot2": feels(
                0.9, (8, -8), (0, 4), (0.3, 1, 0.3, 1), (0.5, 1, 0.5, 1), wing_right={"Angle": wave(0.9, -8, 8)}, ship={"Angle": wave(0.9, -7, 7)}
            ),
            # It spreads all it has, and shakes.
            "shoot3": feels(0.16, (-7, -6), (9, 7), (1, 0.8, 1, 0.8), (1, 0.6), ship={"At": wave(0.16, *(far(x, 0) for x in (-1.5, 1.5, -1, 1)))}),
            **burning_eye(far),
            # With each bullet, over all else.
            "recoil": recoil("nose", 0.7, hull=("At", far(0, 4), [0, 0])),
            "recoil_left": recoil("gun_left", 0.5, shoulder_left=("Angle", -2.5, 0), shoulder_right=("Angle", 0, 0)),
            "recoil_right": recoil("gun_right", 0.5, shoulder_right=("Angle", 2.5, 0)),
        },
    }


def mini_boss(ships, size):
    """Gunships as well, which take four seconds to die: jolt after jolt, until nothing holds."""

    def jolts(*values):
        return [key for i, value in enumerate(values) for key in ([0.6 * i, value], [0.6 * i + 0.5, value])]

    hull = gunship(ships, size)
    hull["Animations"]["die"] = {
        "Keys": {
            "hull": {"Angle": jolts(0, 2, -2, 3, 1, 5, 8)},
            "wing_left": {"Angle": jolts(0, -3, -3, -7, -8, -11, -13)},
            "wing_right": {"Angle": jolts(0, 0, 5, 5, 9, 9, 12)},
            "gun_left": {"At": jolts([0, 0], [0, 0], [-2, -10], [-2, -12], [-4, -20], [-5, -24], [-6, -30])},
            "gun_right": {"At": jolts([0, 0], [1, -6], [1, -6], [3, -18], [3, -20], [5, -26], [6, -34])},
            "face": {"Alpha": [[round(0.13 * i, 2), (0.9, 0.1, 0.6, 0, 0.3)[i % 5] * (1 - i / 24)] for i in range(25)]},
            "burn": {"Alpha": [[round(0.1 * i, 2), (1, 0.2, 0.7, 0)[i % 4] * (1 - i / 20)] for i in range(21)]},
        },
    }
    return hull


def tower_top(tops):
    """The tops of towers: gunships without wings, so it is for the barrels to show how they feel. They pump in turn."""
    top = gunship(tops, 1.5)

    def pumps(animation, seconds, far):
        for gun, way in ("gun_left", ([0, 0], [0, far])), ("gun_right", ([0, far], [0, 0])):
            animation["Keys"][gun] = {"At": wave(seconds, *way)}

    pumps(top["Animations"]["idle"], 2.8, 3)
    pumps(top["Animations"]["shoot"], 0.24, 7)
    top["Animations"]["move"] = top["Animations"]["idle"]  # as 137 calls it
    return top


def text(value, indent=""):
    """JSON, with everything that fits on one line."""
    flat = json.dumps(value)
    if len(flat) + len(indent) < 112 or not isinstance(value, dict):
        return flat
    inner = indent + "    "
    rows = ["%s%s: %s" % (inner, json.dumps(k), text(v, inner)) for k, v in value.items()]
    return "{\n" + ",\n".join(rows) + "\n" + indent + "}"


def save(name, skeleton):
    os.makedirs(FOLDER, exist_ok=True)
    with open(os.path.join(FOLDER, name + ".json"), "w") as file:
        file.write("// Written by tools/art/skeletons.py.\n" + text(skeleton) + "\n")


if __name__ == "__main__":
    for ship in range(1, len(MAIN) + 1):
        save("main_ship_%d" % ship, main_ship(ship))
        save("super_wing_%d" % ship, super_wing(ship))
    for ship in range(1, len(WING) + 1):
        save("wing_ship_%d" % ship, wing_ship(ship))
