"""Contact sheets: every picture whose path matches, with its name, at real size on a dark and on a busy ground.

    sheet.py OUT.png PATTERN... [--scale S] [--width W] [--busy]

PATTERN is a glob below assets/sprites, for example 'ui/*'. The first run builds lay_out.
"""
import argparse
import glob
import os
import re
import subprocess

HERE = os.path.dirname(os.path.abspath(__file__))
SPRITES = os.path.normpath(os.path.join(HERE, "..", "..", "assets", "sprites"))
TOOL = os.path.join(HERE, "..", "..", "build", "lay_out")


def lay_out(lines):
    source = os.path.join(HERE, "lay_out.cpp")
    if not os.path.exists(TOOL) or os.path.getmtime(TOOL) < os.path.getmtime(source):
        os.makedirs(os.path.dirname(TOOL), exist_ok=True)
        flags = subprocess.check_output(
            ["pkg-config", "--cflags", "--libs", "sdl2", "SDL2_image", "SDL2_ttf"], text=True
        )
        subprocess.check_call(["g++", "-std=c++20", "-O2", "-o", TOOL, source, *flags.split()])
    subprocess.run([TOOL], input="\n".join(lines) + "\n", text=True, check=True)


def size(path):
    if path.endswith(".png"):
        with open(path, "rb") as file:
            head = file.read(24)
        return int.from_bytes(head[16:20], "big"), int.from_bytes(head[20:24], "big")
    with open(path) as file:
        return tuple(float(v) for v in re.search(r'width="([\d.]+)" height="([\d.]+)"', file.read(300)).groups())


def natural(path):
    return [int(p) if p.isdigit() else p for p in re.split(r"(\d+)", path)]


def main():
    ask = argparse.ArgumentParser()
    ask.add_argument("out")
    ask.add_argument("patterns", nargs="+")
    ask.add_argument("--scale", type=float, default=1)
    ask.add_argument("--width", type=int, default=1600)
    ask.add_argument("--busy", action="store_true")
    args = ask.parse_args()
    files = [
        f
        for p in args.patterns
        for f in sorted(glob.glob(os.path.join(SPRITES, p)), key=natural)
        if f.endswith((".svg", ".png"))
    ]
    lines, x, y, row = [], 10, 10, 0
    for file in files:
        w, h = (int(v * args.scale) for v in size(file))
        cell = max(w, 70) + 14
        if x + cell > args.width:
            x, y, row = 10, y + row + 26, 0
        lines.append("picture %s %d %d %g" % (file, x + cell / 2, y + h / 2, args.scale))
        lines.append("text %d %d 10 8fa3c8 %s" % (x + cell / 2, y + h + 8, os.path.basename(file)[:-4]))
        x, row = x + cell, max(row, h)
    height = y + row + 30
    ground = ["canvas %d %d 0a1020" % (args.width, height)]
    if args.busy:
        worlds = sorted(glob.glob(os.path.join(SPRITES, "worlds", "BG*.png")))
        ground += (
            [
                "picture %s %d %d 2" % (worlds[i % len(worlds)], 540 + 1080 * i, 960 + 1920 * j)
                for i in range(2)
                for j in range(height // 1920 + 1)
            ]
            if worlds
            else []
        )
    lay_out(ground + lines + ["save " + args.out])


if __name__ == "__main__":
    main()
