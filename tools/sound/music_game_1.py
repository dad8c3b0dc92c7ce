"""Against the Current: most flights. A minor, a steady kick, a rolling 3-3-2, and the heron's call on a synthesiser. Then
through dark rapids, a quiet night and a bright morning, and by way of C minor home."""
from voices import *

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

RAPIDS = chords("""e3+a3+c4+e4 | e3+a3+c4+e4 | f3+bb3+d4+f4 | e3+a3+c4+e4 |
                   f3+a3+c4+f4 | g3+b3+d4+g4 | e3+a3+c4+e4 | e3+g#3+b3+e4""")
RAPIDS_BASS = "a1 a1 bb1 a1 f1 g1 a1 e1"
NIGHT = chords("""f3+a3+c4+f4 | e3+g3+c4+e4 | d3+a3+d4+f4 | e3+a3+c4+e4 |
                  f3+bb3+d4+f4 | f3+a3+c4+f4 | d3+a3+d4+f4 | e3+g#3+b3+e4""")
NIGHT_BASS = "f1 c2 d2 a1 bb1 f1 d2 e1"
MORNING = chords("""e3+g3+c4+e4 | f3+a3+c4+f4 | d3+g3+b3+d4 | e3+a3+c4+e4 |
                    f3+a3+c4+f4 | e3+g3+c4+g4 | f3+a3+d4+f4 | d3+g3+b3+g4""")
MORNING_BASS = "c2 f1 g1 a1 f1 c2 d2 g1"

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

SPLINTERS = tune("""!a4:3 a4:3 e5:2 r:8 | r:8 !e5:2 f5:2 e5:4 | !bb4:3 bb4:3 f5:2 r:8 | r:8 !e5:2 c5:2 a4:4 |
                    !c5:3 c5:3 a5:2 r:8 | !d5:3 d5:3 b5:2 r:8 | !e5:3 e5:3 c6:2 b5:4 a5:4 | g#5:8 e5:8""")
SLOW = tune("""a4:8 c5:4 f5:4 | e5:12 g4:4 | f5:8 e5:4 d5:4 | c5:12 a4:4 |
               d5:8 f5:4 bb5:4 | a5:12 f5:4 | f5:4 e5:4 d5:4 a4:4 | b4:8 e5:8""")
ASKS = tune("""!c5:3 c5:3 g5:2 a5:2 g5:6 | r:16 | !d5:3 d5:3 g5:2 b5:2 g5:6 | r:16 |
               !c5:3 c5:3 a5:2 c6:2 a5:6 | r:16 | !d5:3 f5:3 a5:2 d6:4 a5:4 | b5:4 g5:4 d5:8""")
ANSWERS = tune("""r:16 | !f5:3 a5:3 c6:2 a5:2 f5:6 | r:16 | !e5:3 a5:3 c6:2 b5:2 a5:6 |
                  r:16 | !g5:3 e5:3 c5:2 e5:2 g5:6 | r:16 | r:8 g5:4 f5:4""")

# --- Drums.

START = beat("k x...x...x...x...", "h ..x...x...x...x.", "r ...-..-....-..-.")
PULSE = beat("k x...x...x...x...", "c ....o.......o...", "h -.xo-.xo-.xo-.x-", "r ...-..-...-..-..")
DRIVE = beat("k x...x...x...x.o.", "s ....x.......x..-", "h -oxo-oxo-oxo-oxo", "o ..............o.")
BROKEN = beat("k x..x..x...x..x..", "s ....x..-.o..x...", "h o-x-o-x-o-x-o-x-")
FILL = beat("k x...x...x.....o.", "s ....x..o..o.xoxx", "h -oxo-oxo-o......")
THIN = beat("k x.........x.....", "r ...o..o....o..o.", "h ..-...-...-...-.")
ROLL = beat("k x...x...x...x...", "s o.o.o.o.oooooxxx")
SOLO = beat("k x..x..x.x..x..x.", "s ..o..o..x.o..o.x", "r .o..o..o.o..o...")
CRASH = {bars: opening("C", (0,), bars) for bars in (4, 8)}

# --- Who accompanies how. Threes are the 3-3-2 of the arpeggio.

ROLLING, OFFBEAT = "1.11..1.1.11.81.", "..11..11..11..18"
THREES, WIDE, RUNNING = "X012X012X01X012X012X01", "X013X013X01X024X024X32", "X012X312X01X432X312X01"


def arp(bars, pattern, strength):
    return broken(bars, pattern, strength).up(12)


VIOLINS = tune("c5:16 | b4:16 | g4:16 | a4:16 | a4:16 | b4:16 | c5:16 | b4:16", 0.7)
FAR_VIOLINS = tune("a4:16 | c5:16 | a4:16 | c5:16 | d5:16 | c5:16 | d5:16 | b4:16", 0.7)
HOME_VIOLINS = tune("c5:16 | e5:16 | c5:16 | b4:16 | c5:16 | e5:16 | d5:16 | b4:16", 0.7)

# --- The way.

way = Sheet()
way.section(4, drums=START * 4, bass=bass("a1 a1 f1 g1", "..1...1...1...1.", 0.8),
            arp=arp(ROAD[:4], THREES, 0.5).rising(0.8, 1))
way.section(8, drums=PULSE * 7 + FILL, bass=bass(ROAD_BASS, OFFBEAT, 0.7), arp=arp(ROAD, THREES, 0.45), pad=held(ROAD, 0.5),
            lead=CALL.soft(0.85), cymbal=CRASH[8])
way.section(8, drums=DRIVE * 7 + FILL, bass=bass(ROAD_BASS, ROLLING, 0.75), arp=arp(ROAD, WIDE, 0.5), pad=held(ROAD, 0.6),
            lead=CALL_HIGHER)
way.section(8, drums=DRIVE * 7 + FILL, bass=bass(RISE_BASS, ROLLING, 0.8), arp=arp(RISE, RUNNING, 0.55), pad=held(RISE, 0.8),
            lead=SWELL, strings=VIOLINS, cymbal=CRASH[8])
way.section(4, drums=THIN * 3 + ROLL, bass=bass(DEPTH_BASS, "1-------------..", 0.6), pad=held(DEPTH, 0.7),
            arp=arp(DEPTH, "0..1..2.0..1..3.", 0.4).rising(0.8, 1.4),
            flute=tune("a5:6 e5:2 f5:8 | e5:12 d5:4 | c5:6 a5:2 f5:8 | e5:16"))
way.section(8, drums=PULSE * 7 + FILL, bass=bass(FAR_BASS, OFFBEAT, 0.7), arp=arp(FAR, "..0...1...2...3.", 0.45),
            pad=held(FAR, 0.7),
            koto=KOTO_RUN, strings=FAR_VIOLINS, cymbal=CRASH[8])
# The rapids: only splinters of the call are left.
way.section(8, drums=BROKEN * 7 + FILL, bass=bass(RAPIDS_BASS, "1.11.1.11.11.1.8", 0.85),
            arp=arp(RAPIDS, "0.0.1.0.0.2.1.0.", 0.5).up(-12),
            choir=held(RAPIDS, 0.6), lead=SPLINTERS, hides=tune("!a1:3 a1:3 a1:2 a1:3 a1:3 a1:2", 0.7) * 8, cymbal=CRASH[8])
way.section(8, drums=rest(4) + THIN * 4, bass=bass(NIGHT_BASS, "1---------------", 0.5), pad=held(NIGHT, 0.8),
            harp=broken(NIGHT, "0.1.2.3.4.3.2.1.", 0.6),
            flute=SLOW.soft(0.8), strings=rest(4) + tune("f5:16 | f5:16 | d5:16 | b4:16", 0.6))
way.section(8, drums=THIN * 2 + PULSE * 5 + FILL, bass=bass(MORNING_BASS, "1--1..1.1..1..5.", 0.7),
            arp=arp(MORNING, "0.2.1.3.0.2.1.3.", 0.45),
            harp=broken(MORNING, "0.1.2.3.2.1.2.3.", 0.5), koto=ASKS, flute=ANSWERS)
way.section(8, drums=DRIVE * 7 + FILL, bass=bass(ROAD_BASS, ROLLING, 0.8).up(3), arp=arp(lifted(ROAD, 3), WIDE, 0.5),
            pad=held(lifted(ROAD, 3), 0.7), lead=CALL_HIGHER.up(3), strings=HOME_VIOLINS.up(3), cymbal=CRASH[8])
way.section(8, drums=DRIVE * 7 + ROLL, bass=bass(RISE_BASS, ROLLING, 0.8).up(3), arp=arp(lifted(RISE, 3), RUNNING, 0.55),
            pad=held(lifted(RISE, 3), 0.8), koto=SWELL.up(3), strings=VIOLINS.up(3), choir=held(lifted(RISE, 3), 0.6))
way.section(4, drums=SOLO * 3 + ROLL, bass=bass("e1 e1 e1 e1", "1..1..1.........", 0.8), cymbal=CRASH[4],
            hides=tune("!e2:3 e2:3 e2:2 !b1:3 e2:3 e2:2 | !e2:2 b1:2 e2:2 b1:2 !e2:3 e2:3 b1:2", 0.9) * 2)
way.section(8, drums=DRIVE * 7 + FILL, bass=bass(ROAD_BASS, ROLLING, 0.8), arp=arp(ROAD, WIDE, 0.55), pad=held(ROAD, 0.8),
            lead=CALL_HIGHER, koto=CALL_HIGHER.soft(0.8).up(12), strings=HOME_VIOLINS, cymbal=CRASH[8])
way.section(8, drums=DRIVE * 7 + FILL, bass=bass(RISE_BASS, ROLLING, 0.8), arp=arp(RISE, RUNNING, 0.55), pad=held(RISE, 0.8),
            lead=SWELL, flute=SWELL.soft(0.7), strings=VIOLINS.up(12), choir=held(RISE, 0.7), cymbal=CRASH[8])
way.section(4, drums=PULSE * 3 + THIN, bass=bass("a1 a1 f1 g1", "1-----1-----1---", 0.7),
            arp=arp(ROAD[:4], THREES, 0.5).rising(1, 0.7),
            pad=held(ROAD[:4], 0.6))

# --- The band.

song = Song("music_game_1", tempo=130, bars=way.bars, hall=1.6)
song.pump(way["drums"])
song.play(CLUB, way["drums"], -1, hall=0.08)
song.play(PERCUSSION, way["cymbal"], -12, hall=0.4)
song.play(TAIKO, way["hides"], -6, hall=0.3)
song.play(BASS, way["bass"], -3, hall=0.03, pumped=True)
song.play(PLUCK, way["arp"], -7, pan=-0.15, hall=0.2, echo=0.3, bottom=250, pumped=True)
song.play(PAD, way["pad"], -9, hall=0.3, bottom=150, pumped=True)
song.play(LEAD, way["lead"], -1, hall=0.22, echo=0.22)
song.play(KOTO, way["koto"], -2, pan=0.2, hall=0.25, echo=0.25)
song.play(FLUTE, way["flute"], -2, pan=0.1, hall=0.5, echo=0.3)
song.play(HARP, way["harp"], -6, pan=0.3, hall=0.4)
song.play(STRINGS, way["strings"], -8, pan=-0.25, hall=0.4)
song.play(CHOIR, way["choir"], -8, hall=0.5)
song.save()
