"""Glass Reeds: the other flights, and the endless ones. E minor with the bamboo's scale, a swinging broken beat; flute and
koto ask and answer."""
from voices import *

song = Song("music_game_2", tempo=108, bars=44, swing=0.16, hall=2.0)

# --- Chords.

REEDS = chords("""e3+b3+e4+g4 | e3+b3+d4+g4 | e3+c4+e4+g4 | f#3+b3+d4+f#4 |
                  e3+b3+e4+g4 | g3+b3+d4+g4 | e3+a3+c4+g4 | f#3+b3+e4+f#4""")
REEDS_BASS = "e1 e1 c2 b1 e1 g1 a1 b1"
SUN = chords("""g3+b3+d4+g4 | f#3+a3+d4+a4 | e3+g3+b3+g4 | e3+g3+c4+g4 |
                g3+b3+d4+b4 | f#3+a3+d4+a4 | e3+a3+c4+g4 | f#3+b3+d#4+a4""")
SUN_BASS = "g1 f#1 e1 c2 g1 d2 a1 b1"
SHADE = chords("""e3+b3+e4+g4 | f3+a3+c4+f4 | e3+b3+e4+g4 | f3+a3+c4+f4 |
                  e3+a3+c4+e4 | e3+b3+e4+g4 | f3+a3+c4+f4 | f#3+b3+d#4+a4""")
SHADE_BASS = "e1 f1 e1 f1 a1 e1 f1 b1"

# --- Tunes: who asks, who answers.

ASKS = tune("""!e5:6 b5:2 c6:2 b5:6 | g5:4 f#5:4 e5:8 | r:16 | r:16 |
               !e5:6 b5:2 d6:2 b5:6 | g5:4 b5:4 d5:8 | c6:4 b5:4 g5:4 e5:4 | f#5:12 r:4""")
ANSWERS = tune("""r:16 | r:16 | e5:2 g5:2 c6:3 b5:3 g5:2 e5:4 | f#5:3 d5:3 b4:2 d5:2 f#5:6 |
                  r:16 | r:8 b5:2 g5:2 d5:2 b4:2 | e5:2 g5:2 a5:3 g5:3 e5:2 c5:4 | b4:3 e5:3 f#5:2 b5:8""")
WARM = tune("""b5:8 d6:4 b5:4 | a5:10 f#5:2 a5:4 | g5:6 f#5:2 e5:4 g5:4 | e5:12 r:4 |
               d6:8 b5:4 g5:4 | a5:6 b5:2 a5:4 f#5:4 | e5:6 g5:2 c6:4 b5:4 | b5:4 a5:4 f#5:4 d#5:4""")
HUNTS = tune("""!e5:2 b4:1 e5:1 g5:2 e5:2 r:2 b4:2 c5:2 b4:2 | !f5:2 c5:1 f5:1 a5:2 f5:2 r:2 c5:2 f5:4 |
                !e5:2 b4:1 e5:1 g5:2 b5:2 r:2 g5:2 f#5:2 e5:2 | !f5:3 a5:3 c6:2 a5:2 f5:2 c5:4 |
                !a5:2 e5:1 a5:1 c6:2 a5:2 r:2 e5:2 c5:2 e5:2 | !g5:2 e5:1 g5:1 b5:2 g5:2 r:2 e5:2 b4:4 |
                !f5:3 a5:3 c6:2 a5:2 c6:2 f5:4 | !b5:3 a5:3 f#5:2 d#5:4 b4:4""")

# --- Drums.

STEP = beat("k x..x......x.....", "r ....x..-.-..x..-", "h x.-.x.-.x.-.x.-.")
BREAK = beat("k x..x......x..o..", "s ....x..-.-..x..-", "h x-o-x-o-x-o-x-o-")
LATE = beat("k x..x..o...x....o", "s ....x..-.-..x.-o", "h x-o-x-o-x-o-x-..", "o ..............o.")
TURN = beat("k x..x......x.....", "s ....x..o.o.ox.xx", "h x-o-x-o-x.......")
kit = (STEP * 4 + (BREAK * 3 + LATE) * 2 + (BREAK * 3 + LATE + BREAK * 3 + TURN) + (BREAK * 3 + LATE) * 2 + STEP * 3 + TURN +
       (LATE * 7 + TURN) + STEP * 4)
song.pump(kit, depth=0.3)
song.play(HEAVY, kit, -2, hall=0.12)
song.play(TAIKO, (tune("!e2:6 e2:6 e2:4 | r:16 | e2:6 e2:10 | r:8 e2:2 e2:2 e2:4", 0.7) * 11), -9, hall=0.4)
song.play(PERCUSSION, beat("w ..o...o..o..o.-.", "v ......-.......o.") * 44 & opening("C", (4, 12, 20, 32), 44), -12, pan=0.3, hall=0.3)

# --- Bass, ostinato, chords.

GROOVE = "1--1..8.1..1.57."
song.play(BASS, bass("e1 e1 e1 e1", "1--1......1.....", 0.7) + bass(REEDS_BASS, GROOVE, 0.7) + bass(SUN_BASS, "1--1..1.8..1.15.", 0.75) +
          bass(REEDS_BASS, GROOVE, 0.75) + bass("a1 a1 c2 b1", "1---------------", 0.55) + bass(SHADE_BASS, "1.11..8.1.11.81.", 0.8) +
          bass("e1 e1 e1 e1", "1--1......1.....", 0.7), -3, hall=0.04, pumped=True)
FLOW = broken(REEDS, "0.23.1.20.23.14.", 0.6)
DRIFT = chords("e3+a3+c4+e4 | e3+a3+c4+g4 | e3+g3+c4+e4 | f#3+b3+d#4+f#4")
song.play(MARIMBA, broken(REEDS[:2] * 2, "0.23.1.20.23.14.", 0.6).up(12) + FLOW.up(12) + broken(SUN, "0.2.31.2.4.31.2.", 0.6).up(12) +
          FLOW.up(12) + broken(DRIFT, "0.1.2.3.4.3.2.1.", 0.6).up(12) + broken(SHADE, "0123.1230123.123", 0.55).up(12) +
          broken(REEDS[:2] * 2, "0.23.1.20.23.14.", 0.6).up(12), -5, pan=-0.3, hall=0.25, echo=0.2)
song.play(PAD, held(REEDS[:2] * 2, 0.5) + held(REEDS, 0.5) + held(SUN, 0.8) + held(REEDS, 0.6) + held(DRIFT, 0.7) + held(SHADE, 0.6) +
          held(REEDS[:2] * 2, 0.5), -9, hall=0.35, bottom=150, pumped=True)

# --- Who sings.

song.play(FLUTE, rest(4) + ASKS + rest(8) + ASKS + tune("e5:16 | a5:8 g5:8 | e5:16 | f#5:16", 0.7) + rest(12), 0, pan=0.12, hall=0.4,
          echo=0.22, bottom=200)
song.play(KOTO, tune("r:16 | r:8 e5:2 b5:2 c6:2 b5:2 | g5:4 r:12 | r:8 g5:2 f#5:2 e5:4") + ANSWERS + rest(8) + ANSWERS + rest(4) + HUNTS +
          tune("r:16 | r:8 e5:2 b5:2 c6:2 b5:2 | g5:4 r:12 | r:8 g5:2 f#5:2 e5:4"), -1, pan=-0.15, hall=0.3, echo=0.25)
song.play(LEAD, rest(12) + WARM + rest(12) + HUNTS.soft(0.8) + rest(4), -2, hall=0.25, echo=0.2, top=6000)
song.play(STRINGS, rest(12) + tune("""d5:16 | d5:16 | b4:16 | c5:16 | g5:16 | f#5:16 | e5:16 | d#5:16 |
                                      b4:16 | b4:16 | c5:16 | b4:16 | b4:16 | d5:16 | c5:16 | b4:16 |
                                      a4:16 | c5:16 | g4:16 | f#4:16 |
                                      b4:16 | c5:16 | b4:16 | c5:16 | e5:16 | e5:16 | f5:16 | d#5:16""", 0.7) + rest(4), -9, pan=0.25,
          hall=0.45)

song.save()
