"""Against the Current: most flights. A minor, a steady kick, a rolling 3-3-2, and the heron's call on a synthesiser."""
from voices import *

song = Song("music_game_1", tempo=130, bars=48, hall=1.6)

# --- Chords.

ROAD = chords("""e3+a3+c4+e4 | e3+a3+c4+e4 | f3+a3+c4+f4 | d3+g3+b3+d4 |
                 e3+a3+c4+e4 | e3+g3+c4+e4 | f3+a3+d4+f4 | e3+g3+b3+e4""")
ROAD_BASS = "a1 a1 f1 g1 a1 c2 d2 e1"
RISE = chords("""f3+a3+c4+f4 | g3+b3+d4+g4 | e3+g3+b3+e4 | e3+a3+c4+e4 |
                 f3+a3+c4+f4 | g3+b3+d4+g4 | g3+c4+e4+g4 | e3+g#3+b3+e4""")
RISE_BASS = "f1 g1 e1 a1 f1 g1 c2 e1"
DEPTH = chords("d3+a3+d4+f4 | d3+a3+d4+e4 | f3+a3+c4+f4 | e3+g#3+b3+e4")
DEPTH_BASS = "d2 d2 f1 e1"
FAR = chords("""f3+a3+d4+f4 | e3+a3+c4+e4 | f3+a3+c4+f4 | g3+c4+e4+g4 |
                f3+a3+d4+f4 | e3+a3+c4+e4 | f3+bb3+d4+f4 | e3+g#3+b3+e4""")
FAR_BASS = "d2 a1 f1 c2 d2 a1 bb1 e1"

# --- Tunes.

CALL = tune("""!a4:3 a4:3 e5:2 f5:2 e5:6 | c5:3 c5:3 b4:2 a4:8 | !a4:3 a4:3 c5:2 d5:2 c5:6 | b4:4 d5:4 b4:4 g4:4 |
               !a4:3 a4:3 e5:2 f5:2 e5:6 | g5:4 e5:4 c5:8 | !f5:6 e5:2 d5:4 a4:4 | b4:8 g4:4 b4:4""")
CALL_HIGHER = tune("""!a4:3 a4:3 e5:2 f5:2 e5:6 | c5:3 d5:3 e5:2 a5:8 | !a5:3 g5:3 f5:2 e5:2 f5:6 | g5:4 d5:4 b4:8 |
                      !a4:3 a4:3 e5:2 f5:2 e5:6 | g5:3 a5:3 g5:2 e5:8 | !f5:3 f5:3 a5:2 d6:4 a5:4 | b5:8 g5:4 e5:4""")
SWELL = tune("""a5:6 g5:2 f5:4 e5:4 | d5:3 e5:3 f5:2 g5:8 | e5:6 d5:2 b4:4 g4:4 | c5:3 d5:3 e5:2 a4:8 |
                f5:6 g5:2 a5:4 c6:4 | b5:3 a5:3 g5:2 d5:8 | e5:6 g5:2 c6:8 | b5:4 g#5:4 e5:8""")
KOTO_RUN = tune("""!d5:2 a5:1 d5:1 f5:2 d5:2 a5:2 f5:2 e5:2 d5:2 | !c5:2 a5:1 c5:1 e5:2 c5:2 a5:2 e5:2 d5:2 c5:2 |
                   !c5:2 a5:1 c5:1 f5:2 c5:2 a5:2 f5:2 e5:2 f5:2 | !g5:2 c6:1 g5:1 e5:2 g5:2 c6:2 g5:2 e5:2 c5:2 |
                   !d5:2 a5:1 d5:1 f5:2 d5:2 a5:2 f5:2 e5:2 d5:2 | !e5:2 a5:1 e5:1 c5:2 e5:2 a5:2 c6:2 b5:2 a5:2 |
                   !bb5:2 f5:1 bb5:1 d6:2 bb5:2 f5:2 d5:2 f5:2 bb5:2 | !b5:2 g#5:1 b5:1 e5:2 g#5:2 b4:4 e5:4""")

# --- Drums.

START = beat("k x...x...x...x...", "h ..x...x...x...x.", "r ...-..-....-..-.")
PULSE = beat("k x...x...x...x...", "c ....o.......o...", "h -.xo-.xo-.xo-.x-", "r ...-..-...-..-..")
DRIVE = beat("k x...x...x...x.o.", "s ....x.......x..-", "h -oxo-oxo-oxo-oxo", "o ..............o.")
FILL = beat("k x...x...x.....o.", "s ....x..o..o.xoxx", "h -oxo-oxo-o......")
THIN = beat("k x.........x.....", "r ...o..o....o..o.", "h ..-...-...-...-.")
ROLL = beat("k x...x...x...x...", "s o.o.o.o.oooooxxx")
kit = (START * 4 + (PULSE * 7 + FILL) + (DRIVE * 7 + FILL) + (DRIVE * 7 + FILL) + (THIN * 3 + ROLL) +
       (PULSE * 7 + FILL) + (DRIVE * 7 + FILL))
song.pump(kit)
song.play(CLUB, kit, -1, hall=0.08)
song.play(PERCUSSION, opening("C", (4, 20, 28, 32, 40), 48), -12, hall=0.4)

# --- Bass, arpeggio, chords.

ROLLING = "1.11..1.1.11.81."
song.play(BASS, bass("a1 a1 f1 g1", "..1...1...1...1.", 0.8) + bass(ROAD_BASS, "..11..11..11..18", 0.7) +
          bass(ROAD_BASS, ROLLING, 0.75) + bass(RISE_BASS, ROLLING, 0.8) + bass(DEPTH_BASS, "1-------------..", 0.6) +
          bass(FAR_BASS, "..11..11..11..18", 0.7) + bass(ROAD_BASS, ROLLING, 0.8), -3, hall=0.03, pumped=True)

THREES = "X012X012X01X012X012X01"
song.play(PLUCK, broken(ROAD[:4], THREES, 0.5).rising(0.8, 1).up(12) + broken(ROAD, THREES, 0.45).up(12) +
          broken(ROAD, "X013X013X01X024X024X32", 0.5).up(12) + broken(RISE, "X012X312X01X432X312X01", 0.55).up(12) +
          broken(DEPTH, "0..1..2.0..1..3.", 0.4).rising(0.8, 1.4).up(12) + broken(FAR, "..0...1...2...3.", 0.45).up(12) +
          broken(ROAD, "X013X013X01X024X024X32", 0.55).up(12), -7, pan=-0.15, hall=0.2, echo=0.3, bottom=250, pumped=True)
song.play(PAD, rest(4) + held(ROAD, 0.5) + held(ROAD, 0.6) + held(RISE, 0.8) + held(DEPTH, 0.7) + held(FAR, 0.7) + held(ROAD, 0.8), -9,
          hall=0.3, bottom=150, pumped=True)

# --- Who sings.

song.play(LEAD, rest(4) + CALL.soft(0.85) + CALL_HIGHER + SWELL + rest(12) + CALL_HIGHER, -1, hall=0.22, echo=0.22)
song.play(KOTO, rest(32) + KOTO_RUN + CALL_HIGHER.soft(0.8).up(12), -2, pan=0.2, hall=0.25, echo=0.25)
song.play(FLUTE, rest(28) + tune("a5:6 e5:2 f5:8 | e5:12 d5:4 | c5:6 a5:2 f5:8 | e5:16") + rest(16), -2, pan=0.1, hall=0.5,
          echo=0.3)
song.play(STRINGS, rest(20) + tune("""c5:16 | b4:16 | g4:16 | a4:16 | a4:16 | b4:16 | c5:16 | b4:16 |
                                      r:16 | r:16 | c5:16 | b4:16 |
                                      a4:16 | c5:16 | a4:16 | c5:16 | d5:16 | c5:16 | d5:16 | b4:16 |
                                      c5:16 | e5:16 | c5:16 | b4:16 | c5:16 | e5:16 | d5:16 | b4:16""", 0.7), -8, pan=-0.25, hall=0.4)

song.save()
