"""Still Water: the title and the menus. The heron stands in the current. D minor, slow, with a bamboo flute and a koto. At night
the strings sing alone; then it calls from the far shore, in G minor."""
from voices import *

# The heron's call: a long stand, a quick strike upwards, and down again in steps. Every piece of the game has it.
CALL = tune("""d5:6 a5:2 bb5:2 a5:6 | f5:4 e5:4 d5:8 | d5:6 f5:2 g5:2 f5:6 | e5:4 d5:4 c5:4 d5:4 |
               bb5:6 a5:2 g5:8 | a5:4 g5:4 e5:8 | f5:6 e5:2 d5:4 f5:4 | e5:12 r:4""")
CALL_AGAIN = tune("""d5:6 a5:2 bb5:2 a5:6 | c6:4 a5:4 f5:8 | d5:6 f5:2 g5:2 f5:6 | g5:4 a5:4 g5:4 e5:4 |
                     bb5:6 a5:2 g5:4 d6:4 | c6:6 a5:2 e5:8 | f5:4 g5:4 a5:4 f5:4 | e5:4 c#5:4 e5:8""")
LIGHT = tune("""a5:8 c6:4 a5:4 | g5:12 e5:4 | f5:8 a5:4 f5:4 | d5:12 r:4 |
                a5:6 bb5:2 c6:4 d6:4 | c6:8 g5:8 | bb5:6 a5:2 g5:4 f5:4 | e5:8 c#5:8""")

STILL = chords("d3+a3+e4+a4 | d3+a3+d4+f4 | d3+bb3+d4+f4 | e3+g3+c4+d4")
WATER = chords("""d3+a3+e4+a4 | d3+a3+d4+f4 | d3+bb3+d4+f4 | e3+g3+c4+e4 |
                  d3+bb3+f4+g4 | e3+g3+c4+e4 | d3+bb3+d4+f4 | e3+a3+d4+e4""")
SKY = chords("""f3+a3+c4+g4 | e3+g3+c4+g4 | f3+a3+c4+d4 | d3+f3+bb3+d4 |
                f3+a3+c4+f4 | e3+g3+c4+g4 | d3+g3+bb3+f4 | e3+a3+c#4+g4""")
WATER_HOME = WATER[:7] + chords("e3+a3+c#4+g4")
LEAVING = chords("d3+a3+e4+a4 | d3+bb3+d4+f4 | d3+g3+bb3+f4 | e3+a3+d4+e4")

MOON = chords("""d3+g3+bb3+d4 | e3+g3+c4+e4 | f3+a3+c4+f4 | d3+f3+bb3+d4 |
                 d3+g3+bb3+f4 | e3+a3+c4+e4 | d3+f3+bb3+d4 | f#3+a3+c4+d4""")
SHORE = lifted(WATER, 5)

NIGHT_SONG = tune("""bb4:8 d5:4 g5:4 | g5:12 e5:4 | f5:8 c5:4 a4:4 | d5:12 r:4 |
                     bb4:4 d5:4 f5:4 g5:4 | e5:12 c5:4 | d5:8 f5:8 | f#5:8 d5:8""", 0.75)
UNDER_LIGHT = tune("c5:16 | ~:8 b4:4 c5:4 | a4:16 | bb4:8 a4:8 | c5:16 | e5:16 | d5:8 bb4:8 | a4:16", 0.7)
UNDER_CALL = tune("a4:16 | f4:16 | bb4:16 | g4:8 c5:8 | d5:16 | c5:16 | bb4:8 a4:8 | g4:8 e4:8", 0.7)
HORN_SONG = tune("a3:16 | f3:12 g3:4 | f3:16 | e3:8 g3:8 | bb3:16 | a3:16 | f3:8 bb3:8 | a3:16", 0.6)
GLINTS = tune("r:12 c7:4 | r:16 | r:12 a6:4 | r:16 | r:12 c7:4 | r:16 | r:12 bb6:4 | r:8 e6:8", 0.4)

STEP = beat("k x.........o.....", "r ......-.....-.-.", "h ..-...-...-...-.")
WALK = beat("k x.....o...x.....", "s ................", "r ....o.......o..-", "h -.o.-.o.-.o.-.oo")
HIDES = tune("!d2:16 | r:16 | r:16 | r:8 d2:4 d2:4", 0.7)

# --- The water's way. Koto and harp are the water: they never stop and never hurry.

way = Sheet()
way.section(4, pad=held(STILL), deep=tune("d2:16 | ~:16 | bb1:16 | c2:16", 0.6), harp=broken(STILL, "0.1.2.3.4.5.4.3.", 0.5),
            koto=tune("r:8 d5:2 a5:2 bb5:4 | a5:4 r:12 | r:8 d5:2 f5:2 g5:4 | g5:4 r:4 e5:4 d5:4", 0.7),
            glass=tune("r:12 a6:4 | r:16 | r:12 f6:4 | r:8 g6:4 d6:4", 0.4), hides=tune("d2:16 | r:16 | r:16 | r:16", 0.6))
way.section(8, pad=held(WATER), deep=bass("d2 d2 bb1 c2 g1 a1 bb1 a1", "1-----------5---", 0.7), flute=CALL,
            koto=broken(WATER, "0.2.3.2.1.3.2.3.", 0.6), drums=rest(4) + STEP * 4)
way.section(8, pad=held(SKY), deep=bass("f1 e1 d2 bb1 a1 c2 g1 a1", "1-----1---8---1-", 0.75), lead=LIGHT.soft(0.7),
            strings=UNDER_LIGHT,
            koto=broken(SKY, "0.2.4.3.5.4.3.2.", 0.65), harp=broken(SKY, "..2...4...5...4.", 0.6), glass=GLINTS, drums=WALK * 8,
            hides=HIDES * 2)
way.section(8, pad=held(WATER_HOME), deep=bass("d2 d2 bb1 c2 g1 a1 bb1 a1", "1-----1---5---8-", 0.8), flute=CALL_AGAIN,
            strings=UNDER_CALL,
            horn=HORN_SONG, koto=broken(WATER_HOME, "0.2.423.1.3.5.43", 0.65), drums=WALK * 8, hides=HIDES * 2)
way.section(8, pad=held(MOON, 0.5), deep=bass("g1 c2 f1 bb1 g1 a1 bb1 d2", "1---------------", 0.55), strings=NIGHT_SONG,
            harp=broken(MOON, "0.1.2.3.4.3.2.1.", 0.5), glass=GLINTS.up(-2).soft(0.8))
way.section(8, pad=held(SHORE), deep=bass("g1 g1 eb2 f2 c2 d2 eb2 d2", "1-----------5---", 0.7), flute=CALL.up(5).soft(0.85),
            koto=broken(SHORE, "0...2...3...2...", 0.55),
            horn=tune("d4:16 | bb3:16 | g3:16 | a3:16 | bb3:16 | c4:16 | bb3:16 | a3:16", 0.55),
            drums=STEP * 8)
way.section(8, pad=held(SKY), deep=bass("f1 e1 d2 bb1 a1 c2 g1 a1", "1-----1---8---1-", 0.75), flute=LIGHT,
            lead=LIGHT.soft(0.6),
            strings=UNDER_LIGHT.up(12).soft(0.8), koto=broken(SKY, "0.243.545.423.21", 0.65),
            harp=broken(SKY, "0.1.2.3.4.3.2.1.", 0.6),
            drums=WALK * 8, hides=HIDES * 2)
way.section(4, pad=held(LEAVING), deep=tune("d2:16 | bb1:16 | g1:16 | a1:16", 0.6),
            harp=broken(LEAVING, "0.1.2.3.4.5.4.3.", 0.5),
            koto=tune("d5:6 a5:2 bb5:2 a5:6 | f5:4 d5:4 r:8 | r:8 bb4:2 d5:2 f5:4 | e5:8 r:8", 0.7),
            glass=tune("r:12 a6:4 | r:16 | r:12 d7:4 | r:16", 0.4), hides=tune("d2:16 | r:16 | r:16 | r:16", 0.6))

# --- The band.

song = Song("music_menu", tempo=84, bars=way.bars, hall=3.2)
song.play(PAD, way["pad"], -7, hall=0.4)
song.play(DEEP, way["deep"], -5, hall=0.05)
song.play(FLUTE, way["flute"], 0, pan=0.08, hall=0.45, echo=0.22, bottom=200)
song.play(LEAD, way["lead"], -3, hall=0.4, echo=0.25, top=3800)
song.play(STRINGS, way["strings"], -5, pan=-0.2, hall=0.45)
song.play(HORN, way["horn"], -9, pan=0.25, hall=0.5)
song.play(KOTO, way["koto"], -5, pan=-0.3, hall=0.35, echo=0.3)
song.play(HARP, way["harp"], -8, pan=0.35, hall=0.45)
song.play(GLASS, way["glass"], -12, pan=0.2, hall=0.6, echo=0.4)
song.play(CLUB, way["drums"], -8, hall=0.25, top=8000)
song.play(TAIKO, way["hides"], -9, hall=0.5)
song.save()
