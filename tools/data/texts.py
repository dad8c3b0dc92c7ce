"""Reads texts.txt and writes one table for each language.

A line is an id and the text in each language, separated by " | ". A line that starts with "#" names the screen
that the following texts belong to.
"""

import re
from pathlib import Path

from table import write

# Their tables, in the order of the columns. The game knows them from src/config/GameData.cpp.
LANGUAGES = ["EN", "CN(S)"]
SOURCE = Path(__file__).with_name("texts.txt")


def read():
    texts = {}
    for number, line in enumerate(SOURCE.read_text(encoding="utf-8").splitlines(), 1):
        if not line.strip() or line.startswith("#"):
            continue
        cells = [part.strip() for part in line.split(" | ")]
        if len(cells) != 1 + len(LANGUAGES) or not cells[0].isdigit() or not all(cells):
            raise SystemExit(f"{SOURCE.name}:{number}: expected an id and {len(LANGUAGES)} texts: {line}")
        id, languages = int(cells[0]), cells[1:]
        if id in texts:
            raise SystemExit(f"{SOURCE.name}:{number}: text {id} is there already")
        if len({tuple(sorted(re.findall(r"\{\d\}", text))) for text in languages}) > 1:
            raise SystemExit(f"{SOURCE.name}:{number}: the languages of text {id} differ in their placeholders")
        texts[id] = languages
    return texts


def generate():
    texts = sorted(read().items())
    for column, table in enumerate(LANGUAGES):
        write(table, [{"ID": id, "Text": languages[column]} for id, languages in texts])
