"""The game's colours. docs/art.md says what each is for."""

INK = "#060b1c"  # outlines, deepest ground
NAVY = "#0e1a3d"  # recesses
PANEL = "#1a2d63"  # panels
STEEL = "#3a5aa8"  # panel rims, quiet controls
ICE = "#dff3ff"  # text, glyphs
CYAN = "#2fdcff"  # what is chosen, what belongs to the player
AMBER = "#ffb42a"  # rewards, titles
GREEN = "#3fc94f"  # go on
BLUE = "#2f7dff"  # other ways
ORANGE = "#ff8420"  # spend
RED = "#f0384a"  # close, danger
GREY = "#66728f"  # not now
VIOLET = "#9a4dff"  # epic
