"""Reads texts.txt and writes one table for each language.

A line is an id, the English text and the Chinese text, separated by " | ". A line that starts with "#" names the screen
that the following texts belong to.
"""

import re
from pathlib import Path

from table import write

SOURCE = Path(__file__).with_name("texts.txt")


def read():
    texts = {}
    for number, line in enumerate(SOURCE.read_text(encoding="utf-8").splitlines(), 1):
        if not line.strip() or line.startswith("#"):
            continue
        cells = [part.strip() for part in line.split(" | ")]
        if len(cells) != 3 or not cells[0].isdigit() or not all(cells):
            raise SystemExit(f"{SOURCE.name}:{number}: expected an id, the English and the Chinese text: {line}")
        id, english, chinese = int(cells[0]), cells[1], cells[2]
        if id in texts:
            raise SystemExit(f"{SOURCE.name}:{number}: text {id} is there already")
        if sorted(re.findall(r"\{\d\}", english)) != sorted(re.findall(r"\{\d\}", chinese)):
            raise SystemExit(f"{SOURCE.name}:{number}: the languages of text {id} differ in their placeholders")
        texts[id] = (english, chinese)
    return texts


def generate():
    texts = sorted(read().items())
    write("EN", [{"ID": id, "Text": english} for id, (english, _) in texts])
    write("CN(S)", [{"ID": id, "Text": chinese} for id, (_, chinese) in texts])
