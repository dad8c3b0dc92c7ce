"""Molten Shell: something large is in the way. D minor with a low second; drums of hide, brass and a choir. The heron's call
is the brass's, and it means it."""
from voices import *

song = Song("music_boss", tempo=150, bars=48, hall=2.4)

# --- Chords.

SHELL = chords("""d3+a3+d4+f4 | d3+a3+d4+f4 | eb3+bb3+eb4+g4 | d3+a3+d4+f4 |
                  d3+bb3+d4+f4 | f3+a3+c4+f4 | eb3+bb3+eb4+g4 | e3+a3+c#4+g4""")
SHELL_BASS = "d2 d2 eb2 d2 bb1 f2 eb2 a1"
ABOVE = chords("""f3+bb3+d4+f4 | g3+c4+e4+g4 | f3+a3+d4+f4 | f3+a3+d4+a4 |
                  g3+bb3+d4+g4 | f3+bb3+d4+f4 | g3+bb3+eb4+g4 | e3+a3+c#4+e4""")
ABOVE_BASS = "bb1 c2 d2 d2 g1 bb1 eb2 a1"
CHASE = chords("""d3+a3+d4+f4 | eb3+bb3+eb4+g4 | f3+a3+c4+f4 | eb3+bb3+eb4+g4 |
                  d3+g3+bb3+d4 | d3+a3+d4+f4 | eb3+bb3+eb4+g4 | e3+a3+c#4+e4""")
CHASE_BASS = "d2 eb2 f2 eb2 g1 d2 eb2 a1"

# --- Tunes.

CALL = tune("""!d4:6 a4:2 bb4:2 a4:6 | f4:6 eb4:2 d4:8 | !eb4:6 g4:2 bb4:2 g4:6 | f4:4 a4:4 d4:8 |
               !d4:6 f4:2 bb4:4 d5:4 | c5:6 a4:2 f4:8 | !g4:4 bb4:4 eb5:4 d5:4 | c#5:8 a4:8""", 0.85)
HYMN = tune("""d5:12 c5:4 | e5:16 | f5:8 e5:4 d5:4 | a4:16 | bb4:8 d5:8 | f5:12 d5:4 | g5:8 eb5:8 | e5:8 c#5:8""")
RUN = tune("""!d5:1 a5:1 d5:1 bb5:1 !a5:2 f5:2 d5:2 f5:2 a5:4 | !eb5:1 bb5:1 eb5:1 bb5:1 !g5:2 eb5:2 bb4:2 eb5:2 g5:4 |
              !f5:1 c6:1 f5:1 c6:1 !a5:2 f5:2 c5:2 f5:2 a5:4 | !g5:2 f5:2 eb5:2 g5:2 bb5:4 g5:4 |
              !g5:1 d6:1 g5:1 d6:1 !bb5:2 g5:2 d5:2 g5:2 bb5:4 | !a5:1 d6:1 a5:1 f5:1 !d5:2 f5:2 a5:2 f5:2 d5:4 |
              !eb5:2 g5:2 bb5:2 eb6:2 d6:2 bb5:2 g5:4 | !e5:2 a5:2 c#6:2 e6:2 c#6:4 a5:4""")

# --- Drums.

MARCH = beat("k x.....x...x.....", "h o.o.o.o.o.o.o.o.")
CHARGE = beat("k x..x..x.x..x..x.", "s ....x.......x...", "h o-x-o-x-o-x-o-x-")
STORM = beat("k x.x...x.x.x...x.", "s ....x..o....x.-o", "h oxoxoxoxoxoxoxox")
FALL = beat("k x..x..x.x.x.x.x.", "s ....x.o.x.oox.xx", "h o-x-o-x-........")
HALF = beat("k x.........x.....", "s ........x.......", "h o...o...o...o.-.")
kit = (MARCH * 4 + (CHARGE * 7 + FALL) * 2 + HALF * 7 + FALL + MARCH * 3 + FALL + (STORM * 7 + FALL) * 2)
song.pump(kit, depth=0.3, back=0.15)
song.play(HEAVY, kit, -2, hall=0.12)
song.play(PERCUSSION, opening("C", (0, 4, 12, 20, 24, 32, 36, 40), 48), -11, hall=0.4)
HIDES = tune("!d2:3 d2:3 d2:2 !d2:3 d2:3 d2:2 | !d2:3 d2:3 d2:2 a2:2 a2:2 d2:2 d2:2", 0.75)
SOLO = tune("""!d2:3 d2:3 d2:2 !a2:3 a2:3 d2:2 | !d2:2 a2:2 d2:2 a2:2 !d2:3 d2:3 d2:2 | !d2:3 a2:3 d2:2 !d2:3 a2:3 d2:2 |
               !d2:1 d2:1 a2:1 a2:1 !d2:1 d2:1 a2:1 a2:1 !d2:2 d2:2 !d2:2 d2:2""", 0.85)
song.play(TAIKO, SOLO + HIDES * 8 + tune("!d2:8 d2:4 d2:4 | !d2:8 r:8", 0.8) * 4 + SOLO + HIDES * 8, -3, hall=0.3)

# --- Bass, strings, choir.

GALLOP = "1.111.111.111.18"
song.play(BASS, bass("d2 d2 eb2 d2", "1---------------", 0.6) + bass(SHELL_BASS, GALLOP, 0.7) + bass(SHELL_BASS, GALLOP, 0.75) +
          bass(ABOVE_BASS, "1-------1-----1-", 0.7) + bass("d2 d2 eb2 a1", "1.....1.........", 0.75) + bass(CHASE_BASS, GALLOP, 0.8) +
          bass(SHELL_BASS, GALLOP, 0.8), -3, hall=0.03, pumped=True)
SAWING = "X0102X1020X0102X3232"
strings = (rest(4) + broken(SHELL, SAWING, 0.6) + broken(SHELL, SAWING, 0.7) + broken(ABOVE, "0.1.2.3.4.3.2.1.", 0.6) + rest(2) +
           broken(SHELL[6:], SAWING, 0.6).rising(0.6, 1.2) + broken(CHASE, "X0210X0210X0210X0321", 0.7) + broken(SHELL, SAWING, 0.75)).up(12)
song.play(PLUCK, strings, -7, pan=-0.2, hall=0.2, bottom=250, pumped=True)
song.play(PIZZICATO, strings.up(-12), -8, pan=0.2, hall=0.25)
LOW = chords("d3+a3+d4 | d3+a3+d4 | eb3+bb3+eb4 | d3+a3+d4")
song.play(CHOIR, held(LOW, 0.6) + rest(8) + held(SHELL, 0.7) + held(ABOVE, 0.9) + held(LOW[:3] + SHELL[7:], 0.7) + rest(8) + held(SHELL, 0.85), -5, hall=0.5)
song.play(PAD, rest(4) + held(SHELL, 0.5) * 2 + held(ABOVE, 0.7) + rest(4) + held(CHASE, 0.8) + held(SHELL, 0.7), -10, hall=0.3, bottom=150,
          pumped=True)

# --- Who sings.

song.play(BRASS, tune("!d3+a3+d4:3 r:13 | r:16 | !eb3+bb3+eb4:3 r:13 | !d3+a3+d4:3 r:5 !d3+a3+d4:3 r:5", 0.9) + CALL + CALL.soft(0.95) +
          rest(8) + tune("!d3+a3+d4:3 r:13 | !d3+a3+d4:3 r:13 | !eb3+bb3+eb4:3 r:13 | !e3+a3+c#4:3 r:5 !e3+a3+c#4:8", 0.9) + rest(8) + CALL,
          -1, hall=0.3)
song.play(HORN, rest(12) + CALL.up(-12).soft(0.9) + HYMN.up(-12) + rest(12) + CALL.up(-12), -4, pan=0.2, hall=0.4)
song.play(LEAD, rest(20) + HYMN.soft(0.8) + rest(4) + RUN + CALL.up(12).soft(0.9), -2, hall=0.2, echo=0.18)
song.play(STRINGS, rest(20) + HYMN + rest(20), -4, pan=-0.15, hall=0.4)

song.save()
