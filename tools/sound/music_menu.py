"""Still Water: the title and the menus. The heron stands in the current. D minor, slow, with a bamboo flute and a koto."""
from voices import *

song = Song("music_menu", tempo=84, bars=32, hall=3.2)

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

song.play(PAD, held(STILL) + held(WATER) + held(SKY) + held(WATER_HOME) + held(LEAVING), -7, hall=0.4)
song.play(DEEP, tune("d2:16 | ~:16 | bb1:16 | c2:16", 0.6) +
          bass("d2 d2 bb1 c2 g1 a1 bb1 a1", "1-----------5---", 0.7) + bass("f1 e1 d2 bb1 a1 c2 g1 a1", "1-----1---8---1-", 0.75) +
          bass("d2 d2 bb1 c2 g1 a1 bb1 a1", "1-----1---5---8-", 0.8) + tune("d2:16 | bb1:16 | g1:16 | a1:16", 0.6), -5, hall=0.05)

song.play(FLUTE, rest(4) + CALL + rest(8) + CALL_AGAIN + rest(4), 0, pan=0.08, hall=0.45, echo=0.22, bottom=200)
song.play(LEAD, rest(12) + LIGHT.soft(0.7) + rest(12), -3, hall=0.4, echo=0.25, top=3800)
song.play(STRINGS, rest(12) + tune("""c5:16 | ~:8 b4:4 c5:4 | a4:16 | bb4:8 a4:8 | c5:16 | e5:16 | d5:8 bb4:8 | a4:16""", 0.7) +
          tune("a4:16 | f4:16 | bb4:16 | g4:8 c5:8 | d5:16 | c5:16 | bb4:8 a4:8 | g4:8 e4:8", 0.7) + rest(4), -7, pan=-0.2, hall=0.45)
song.play(HORN, rest(20) + tune("a3:16 | f3:12 g3:4 | f3:16 | e3:8 g3:8 | bb3:16 | a3:16 | f3:8 bb3:8 | a3:16", 0.6) + rest(4), -9,
          pan=0.25, hall=0.5)

# Koto and harp are the water: they never stop and never hurry.
song.play(KOTO, tune("r:8 d5:2 a5:2 bb5:4 | a5:4 r:12 | r:8 d5:2 f5:2 g5:4 | g5:4 r:4 e5:4 d5:4", 0.7) +
          broken(WATER, "0.2.3.2.1.3.2.3.", 0.6) + broken(SKY, "0.2.4.3.5.4.3.2.", 0.65) + broken(WATER_HOME, "0.2.423.1.3.5.43", 0.65) +
          tune("d5:6 a5:2 bb5:2 a5:6 | f5:4 d5:4 r:8 | r:8 bb4:2 d5:2 f5:4 | e5:8 r:8", 0.7), -5, pan=-0.3, hall=0.35, echo=0.3)
song.play(HARP, broken(STILL, "0.1.2.3.4.5.4.3.", 0.5) + rest(8) + broken(SKY, "..2...4...5...4.", 0.6) + rest(8) +
          broken(LEAVING, "0.1.2.3.4.5.4.3.", 0.5), -9, pan=0.35, hall=0.45)
song.play(GLASS, tune("r:12 a6:4 | r:16 | r:12 f6:4 | r:8 g6:4 d6:4", 0.4) + rest(8) +
          tune("r:12 c7:4 | r:16 | r:12 a6:4 | r:16 | r:12 c7:4 | r:16 | r:12 bb6:4 | r:8 e6:8", 0.4) + rest(8) +
          tune("r:12 a6:4 | r:16 | r:12 d7:4 | r:16", 0.4), -12, pan=0.2, hall=0.6, echo=0.4)

STEP = beat("k x.........o.....", "r ......-.....-.-.", "h ..-...-...-...-.")
WALK = beat("k x.....o...x.....", "s ................", "r ....o.......o..-", "h -.o.-.o.-.o.-.oo")
song.play(CLUB, rest(8) + STEP * 4 + WALK * 16 + rest(4), -8, hall=0.25, top=8000)
song.play(TAIKO, tune("d2:16 | r:16 | r:16 | r:16", 0.6) + rest(8) + tune("!d2:16 | r:16 | r:16 | r:8 d2:4 d2:4", 0.7) * 4 +
          tune("d2:16 | r:16 | r:16 | r:16", 0.6), -9, hall=0.5)

song.save()
