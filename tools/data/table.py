"""Writes a table as the game reads it: a JSON array, one row a line, every cell a text."""

import json
from pathlib import Path

DATA = Path(__file__).resolve().parents[2] / "assets" / "Data"


def cell(value):
    if isinstance(value, bool):
        return "true" if value else "false"
    if isinstance(value, float):
        return f"{value:.4f}".rstrip("0").rstrip(".")
    return str(value)


def write(name, rows):
    """A cell that is None is left out: the game then takes the column's own default."""
    lines = []
    for row in rows:
        cells = {column: cell(value) for column, value in row.items() if value is not None}
        lines.append("  " + json.dumps(cells, ensure_ascii=False))
    (DATA / f"{name}.json").write_text("[\n" + ",\n".join(lines) + "\n]\n" if lines else "[]\n", encoding="utf-8")


def nice(price):
    """Rounds a price to a figure that looks like one: 1234 becomes 1250, 38412 becomes 38500."""
    if price < 50:
        return int(round(price / 10) * 10)
    step = 10
    for limit, wider in ((500, 50), (5000, 100), (20000, 500), (100000, 1000), (500000, 5000)):
        if price >= limit:
            step = wider
    return int(round(price / step) * step)
