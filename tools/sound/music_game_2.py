"""Glass Reeds: the other flights, and the endless ones. E minor with the bamboo's scale, a swinging broken beat; flute and
koto ask and answer. Rain comes, the question returns in B minor, and the koto plays."""
from voices import *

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
DRIFT = chords("e3+a3+c4+e4 | e3+a3+c4+g4 | e3+g3+c4+e4 | f#3+b3+d#4+f#4")
RAIN = chords("""e3+g3+c4+e4 | f#3+a3+d4+f#4 | e3+g3+b3+e4 | e3+g3+b3+d4 |
                 e3+a3+c4+e4 | e3+g3+b3+g4 | e3+g3+c4+e4 | f#3+a#3+c#4+f#4""")
RAIN_BASS = "c2 d2 e2 e2 a1 e1 c2 f#1"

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

DROPS = tune("""g5:8 e5:4 g5:4 | a5:12 f#5:4 | b5:8 g5:4 e5:4 | d5:12 e5:4 |
                c5:8 e5:4 a5:4 | g5:12 e5:4 | e5:4 g5:4 c6:4 b5:4 | a#5:8 f#5:8""", 0.75)
PLAYS = tune("""!e5:1 g5:1 a5:2 b5:3 a5:1 g5:2 e5:2 d5:2 e5:2 | !g5:1 a5:1 b5:2 d6:3 b5:1 a5:2 g5:2 e5:4 |
                !c6:2 b5:1 g5:1 e5:2 g5:2 c6:2 b5:2 g5:4 | !f#5:1 a5:1 b5:2 d6:3 b5:1 f#5:4 d5:4 |
                !e5:1 g5:1 a5:2 b5:2 e6:3 d6:1 b5:2 g5:4 | !d6:2 b5:1 g5:1 d5:2 g5:2 b5:2 d6:2 b5:4 |
                !c6:2 a5:1 g5:1 e5:2 a5:2 c6:3 b5:1 a5:2 g5:2 | !f#5:3 a5:3 b5:2 e5:4 f#5:4""")

# --- Drums.

STEP = beat("k x..x......x.....", "r ....x..-.-..x..-", "h x.-.x.-.x.-.x.-.")
BREAK = beat("k x..x......x..o..", "s ....x..-.-..x..-", "h x-o-x-o-x-o-x-o-")
LATE = beat("k x..x..o...x....o", "s ....x..-.-..x.-o", "h x-o-x-o-x-o-x-..", "o ..............o.")
TURN = beat("k x..x......x.....", "s ....x..o.o.ox.xx", "h x-o-x-o-x.......")
DOZE = beat("k x.........x.....", "r ....o..-....o.-.", "h ..-...-...-...-.")
HIDES = tune("!e2:6 e2:6 e2:4 | r:16 | e2:6 e2:10 | r:8 e2:2 e2:2 e2:4", 0.7)
CRASH = opening("C", (0,), 8)

# --- Who accompanies how.

GROOVE, FLOWING = "1--1..8.1..1.57.", "0.23.1.20.23.14."
KOTO_ALONE = tune("r:16 | r:8 e5:2 b5:2 c6:2 b5:2 | g5:4 r:12 | r:8 g5:2 f#5:2 e5:4")
VIOLINS = tune("b4:16 | b4:16 | c5:16 | b4:16 | b4:16 | d5:16 | c5:16 | b4:16", 0.7)
WARM_VIOLINS = tune("d5:16 | d5:16 | b4:16 | c5:16 | g5:16 | f#5:16 | e5:16 | d#5:16", 0.7)


def wood(bars, pattern=FLOWING, strength=0.6):
    return broken(bars, pattern, strength).up(12)


# --- The way.

way = Sheet()
way.section(4, drums=STEP * 4, hides=HIDES, bass=bass("e1 e1 e1 e1", "1--1......1.....", 0.7), wood=wood(REEDS[:2] * 2),
            pad=held(REEDS[:2] * 2, 0.5),
            koto=KOTO_ALONE)
way.section(8, drums=(BREAK * 3 + LATE) * 2, hides=HIDES * 2, bass=bass(REEDS_BASS, GROOVE, 0.7), wood=wood(REEDS),
            pad=held(REEDS, 0.5),
            flute=ASKS, koto=ANSWERS, cymbal=CRASH)
way.section(8, drums=BREAK * 3 + LATE + BREAK * 3 + TURN, hides=HIDES * 2, bass=bass(SUN_BASS, "1--1..1.8..1.15.", 0.75),
            wood=wood(SUN, "0.2.31.2.4.31.2."), pad=held(SUN, 0.8), lead=WARM, strings=WARM_VIOLINS, cymbal=CRASH)
way.section(8, drums=(BREAK * 3 + LATE) * 2, hides=HIDES * 2, bass=bass(REEDS_BASS, GROOVE, 0.75), wood=wood(REEDS),
            pad=held(REEDS, 0.6),
            flute=ASKS, koto=ANSWERS, strings=VIOLINS, cymbal=CRASH)
way.section(4, drums=STEP * 3 + TURN, bass=bass("a1 a1 c2 b1", "1---------------", 0.55), wood=wood(DRIFT, "0.1.2.3.4.3.2.1."),
            pad=held(DRIFT, 0.7),
            flute=tune("e5:16 | a5:8 g5:8 | e5:16 | f#5:16", 0.7), strings=tune("a4:16 | c5:16 | g4:16 | f#4:16", 0.7))
way.section(8, drums=LATE * 7 + TURN, hides=HIDES * 2, bass=bass(SHADE_BASS, "1.11..8.1.11.81.", 0.8),
            wood=wood(SHADE, "0123.1230123.123", 0.55),
            pad=held(SHADE, 0.6), koto=HUNTS, lead=HUNTS.soft(0.8), cymbal=CRASH,
            strings=tune("b4:16 | c5:16 | b4:16 | c5:16 | e5:16 | e5:16 | f5:16 | d#5:16", 0.7))
way.section(8, drums=rest(4) + DOZE * 4, bass=bass(RAIN_BASS, "1---------------", 0.55),
            harp=broken(RAIN, "0.1.2.3.4.3.2.1.", 0.6), pad=held(RAIN, 0.7),
            strings=DROPS, glass=broken(RAIN, "....3.....4.....", 0.4).up(24))
# In B minor.
way.section(8, drums=DOZE * 4 + BREAK * 3 + TURN, bass=bass(REEDS_BASS, "1--1....1..1.5..", 0.7).up(7),
            wood=wood(lifted(REEDS, -5)),
            pad=held(lifted(REEDS, 7), 0.5), flute=ASKS.up(-5), koto=ANSWERS.up(-5))
way.section(4, drums=LATE * 3 + TURN,
            hides=tune("!e2:3 e2:3 e2:2 !b2:3 e2:3 e2:2 | !e2:2 b2:2 e2:2 b2:2 !e2:3 e2:3 e2:2", 0.85) * 2,
            bass=bass("b1 b1 b1 b1", "1..1......1.....", 0.8))
way.section(8, drums=(LATE * 3 + BREAK) * 2, hides=HIDES * 2, bass=bass(REEDS_BASS, GROOVE, 0.8),
            wood=wood(REEDS, "0123.1230123.123", 0.55), pad=held(REEDS, 0.6),
            koto=PLAYS, strings=VIOLINS, cymbal=CRASH)
way.section(8, drums=BREAK * 3 + LATE + BREAK * 3 + TURN, hides=HIDES * 2, bass=bass(SUN_BASS, "1--1..1.8..1.15.", 0.8),
            wood=wood(SUN, "0.2.31.2.4.31.2."), pad=held(SUN, 0.8), lead=WARM, flute=WARM.soft(0.8), strings=WARM_VIOLINS,
            harp=broken(SUN, "0.1.2.3.4.3.2.1.", 0.6),
            cymbal=CRASH)
way.section(4, drums=STEP * 4, hides=HIDES, bass=bass("e1 e1 e1 e1", "1--1......1.....", 0.7), wood=wood(REEDS[:2] * 2),
            pad=held(REEDS[:2] * 2, 0.5),
            koto=KOTO_ALONE)

# --- The band.

song = Song("music_game_2", tempo=108, bars=way.bars, swing=0.16, hall=2.0)
song.pump(way["drums"], depth=0.3)
song.play(HEAVY, way["drums"], -2, hall=0.12)
song.play(TAIKO, way["hides"], -9, hall=0.4)
song.play(PERCUSSION, beat("w ..o...o..o..o.-.", "v ......-.......o.") * way.bars & way["cymbal"], -12, pan=0.3, hall=0.3)
song.play(BASS, way["bass"], -3, hall=0.04, pumped=True)
song.play(MARIMBA, way["wood"], -5, pan=-0.3, hall=0.25, echo=0.2)
song.play(PAD, way["pad"], -9, hall=0.35, bottom=150, pumped=True)
song.play(FLUTE, way["flute"], 0, pan=0.12, hall=0.4, echo=0.22, bottom=200)
song.play(KOTO, way["koto"], -1, pan=-0.15, hall=0.3, echo=0.25)
song.play(LEAD, way["lead"], -2, hall=0.25, echo=0.2, top=6000)
song.play(HARP, way["harp"], -6, pan=-0.2, hall=0.4)
song.play(GLASS, way["glass"], -11, pan=0.3, hall=0.6, echo=0.3)
song.play(STRINGS, way["strings"], -7, pan=0.25, hall=0.45)
song.save()
