"""Molten Shell: something large is in the way. D minor with a low second; drums of hide, brass and a choir. The heron's call
is the brass's, and it means it. A siege, a chase through G minor, a hymn, and it comes again."""
from voices import *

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
SIEGE = chords("""d3+a3+d4+f4 | eb3+bb3+eb4+g4 | c3+g3+c4+eb4 | d3+a3+d4+f4 |
                  g3+bb3+d4+g4 | eb3+bb3+eb4+g4 | d3+a3+d4+f4 | e3+a3+c#4+g4""")
SIEGE_BASS = "d2 eb2 c2 d2 g1 eb2 d2 a1"
LOW = chords("d3+a3+d4 | d3+a3+d4 | eb3+bb3+eb4 | d3+a3+d4")

# --- Tunes.

CALL = tune("""!d4:6 a4:2 bb4:2 a4:6 | f4:6 eb4:2 d4:8 | !eb4:6 g4:2 bb4:2 g4:6 | f4:4 a4:4 d4:8 |
               !d4:6 f4:2 bb4:4 d5:4 | c5:6 a4:2 f4:8 | !g4:4 bb4:4 eb5:4 d5:4 | c#5:8 a4:8""", 0.85)
HYMN = tune("""d5:12 c5:4 | e5:16 | f5:8 e5:4 d5:4 | a4:16 | bb4:8 d5:8 | f5:12 d5:4 | g5:8 eb5:8 | e5:8 c#5:8""")
RUN = tune("""!d5:1 a5:1 d5:1 bb5:1 !a5:2 f5:2 d5:2 f5:2 a5:4 | !eb5:1 bb5:1 eb5:1 bb5:1 !g5:2 eb5:2 bb4:2 eb5:2 g5:4 |
              !f5:1 c6:1 f5:1 c6:1 !a5:2 f5:2 c5:2 f5:2 a5:4 | !g5:2 f5:2 eb5:2 g5:2 bb5:4 g5:4 |
              !g5:1 d6:1 g5:1 d6:1 !bb5:2 g5:2 d5:2 g5:2 bb5:4 | !a5:1 d6:1 a5:1 f5:1 !d5:2 f5:2 a5:2 f5:2 d5:4 |
              !eb5:2 g5:2 bb5:2 eb6:2 d6:2 bb5:2 g5:4 | !e5:2 a5:2 c#6:2 e6:2 c#6:4 a5:4""")

CHANT = tune("""d4:12 f4:4 | eb4:8 g4:8 | c4:12 eb4:4 | d4:8 a4:8 | bb4:12 a4:4 | g4:8 eb4:8 | f4:8 d4:8 | c#4:8 e4:8""", 0.85)
BLOWS = tune("!d3+a3+d4:3 r:13 | r:16 | !eb3+bb3+eb4:3 r:13 | !d3+a3+d4:3 r:5 !d3+a3+d4:3 r:5", 0.9)
LAST_BLOWS = tune("!d3+a3+d4:3 r:13 | !d3+a3+d4:3 r:13 | !eb3+bb3+eb4:3 r:13 | !e3+a3+c#4:3 r:5 !e3+a3+c#4:8", 0.9)

# --- Drums.

MARCH = beat("k x.....x...x.....", "h o.o.o.o.o.o.o.o.")
CHARGE = beat("k x..x..x.x..x..x.", "s ....x.......x...", "h o-x-o-x-o-x-o-x-")
STORM = beat("k x.x...x.x.x...x.", "s ....x..o....x.-o", "h oxoxoxoxoxoxoxox")
FALL = beat("k x..x..x.x.x.x.x.", "s ....x.o.x.oox.xx", "h o-x-o-x-........")
HALF = beat("k x.........x.....", "s ........x.......", "h o...o...o...o.-.")
SIEGE_DRUMS = beat("k x.....x.x.......", "s ........x.....o.", "h o...o...o...o...")
HIDES = tune("!d2:3 d2:3 d2:2 !d2:3 d2:3 d2:2 | !d2:3 d2:3 d2:2 a2:2 a2:2 d2:2 d2:2", 0.75)
STEPS = tune("!d2:8 d2:4 d2:4 | !d2:8 r:8", 0.8)
SOLO = tune("""!d2:3 d2:3 d2:2 !a2:3 a2:3 d2:2 | !d2:2 a2:2 d2:2 a2:2 !d2:3 d2:3 d2:2 | !d2:3 a2:3 d2:2 !d2:3 a2:3 d2:2 |
               !d2:1 d2:1 a2:1 a2:1 !d2:1 d2:1 a2:1 a2:1 !d2:2 d2:2 !d2:2 d2:2""", 0.85)
CRASH = {bars: opening("C", (0,), bars) for bars in (4, 8)}

# --- Who accompanies how.

GALLOP, SAWING, CHASING = "1.111.111.111.18", "X0102X1020X0102X3232", "X0210X0210X0210X0321"


def saw_at(bars, pattern, strength):
    return broken(bars, pattern, strength).up(12)


# --- The fight.

fight = Sheet()
fight.section(4, drums=MARCH * 4, hides=SOLO, bass=bass("d2 d2 eb2 d2", "1---------------", 0.6), choir=held(LOW, 0.6),
              brass=BLOWS, cymbal=CRASH[4])
fight.section(8, drums=CHARGE * 7 + FALL, hides=HIDES * 4, bass=bass(SHELL_BASS, GALLOP, 0.7),
              sawing=saw_at(SHELL, SAWING, 0.6),
              pad=held(SHELL, 0.5), brass=CALL, cymbal=CRASH[8])
fight.section(8, drums=CHARGE * 7 + FALL, hides=HIDES * 4, bass=bass(SHELL_BASS, GALLOP, 0.75),
              sawing=saw_at(SHELL, SAWING, 0.7),
              pad=held(SHELL, 0.5), choir=held(SHELL, 0.7), brass=CALL.soft(0.95), horn=CALL.up(-12).soft(0.9), cymbal=CRASH[8])
fight.section(8, drums=HALF * 7 + FALL, hides=STEPS * 4, bass=bass(ABOVE_BASS, "1-------1-----1-", 0.7),
              sawing=saw_at(ABOVE, "0.1.2.3.4.3.2.1.", 0.6),
              pad=held(ABOVE, 0.7), choir=held(ABOVE, 0.9), horn=HYMN.up(-12), lead=HYMN.soft(0.8), strings=HYMN,
              cymbal=CRASH[8])
fight.section(4, drums=MARCH * 3 + FALL, hides=SOLO, bass=bass("d2 d2 eb2 a1", "1.....1.........", 0.75),
              choir=held(LOW[:3] + SHELL[7:], 0.7),
              sawing=rest(2) + saw_at(SHELL[6:], SAWING, 0.6).rising(0.6, 1.2), brass=LAST_BLOWS, cymbal=CRASH[4])
fight.section(8, drums=STORM * 7 + FALL, hides=HIDES * 4, bass=bass(CHASE_BASS, GALLOP, 0.8),
              sawing=saw_at(CHASE, CHASING, 0.7),
              pad=held(CHASE, 0.8), lead=RUN, cymbal=CRASH[8])
# The siege: half as fast, and low.
fight.section(8, drums=SIEGE_DRUMS * 7 + FALL, hides=STEPS * 4, bass=bass(SIEGE_BASS, "1---------1---1-", 0.8),
              choir=held(SIEGE, 0.8),
              horn=CHANT, brass=CHANT.up(-12).soft(0.8), cymbal=CRASH[8])
fight.section(8, drums=CHARGE * 7 + FALL, hides=HIDES * 4, bass=bass(SHELL_BASS, GALLOP, 0.8),
              sawing=saw_at(SHELL, SAWING, 0.75),
              pad=held(SHELL, 0.7), strings=CALL.up(12), lead=CALL.up(12).soft(0.9), cymbal=CRASH[8])
# The chase goes on in G minor, and the hymn answers in F.
fight.section(8, drums=STORM * 7 + FALL, hides=HIDES * 4, bass=bass(CHASE_BASS, GALLOP, 0.8).up(5),
              sawing=saw_at(lifted(CHASE, -7), CHASING, 0.7),
              pad=held(lifted(CHASE, 5), 0.7), lead=RUN.up(-7), strings=held(lifted(CHASE, 5), 0.6).up(12), cymbal=CRASH[8])
fight.section(8, drums=HALF * 4 + CHARGE * 3 + FALL, hides=STEPS * 4, bass=bass(ABOVE_BASS, "1---1---1---1-1-", 0.75).up(3),
              sawing=saw_at(lifted(ABOVE, 3), "0.1.2.3.4.3.2.1.", 0.6), choir=held(lifted(ABOVE, 3), 0.9), brass=HYMN.up(-9),
              strings=HYMN.up(3),
              cymbal=CRASH[8])
fight.section(4, drums=rest(3) + FALL, hides=SOLO, bass=bass("d2 d2 eb2 a1", "1...............", 0.8),
              brass=LAST_BLOWS.soft(0.9), cymbal=CRASH[4])
fight.section(8, drums=STORM * 7 + FALL, hides=HIDES * 4, bass=bass(SHELL_BASS, GALLOP, 0.8),
              sawing=saw_at(SHELL, SAWING, 0.75),
              pad=held(SHELL, 0.7), choir=held(SHELL, 0.85), brass=CALL, horn=CALL.up(-12), lead=CALL.up(12).soft(0.9),
              cymbal=CRASH[8])
fight.section(8, drums=STORM * 7 + FALL, hides=HIDES * 4, bass=bass(CHASE_BASS, GALLOP, 0.8),
              sawing=saw_at(CHASE, CHASING, 0.75),
              pad=held(CHASE, 0.8), lead=RUN, choir=held(CHASE, 0.8), cymbal=CRASH[8])

# --- The band.

song = Song("music_boss", tempo=150, bars=fight.bars, hall=2.4)
song.pump(fight["drums"], depth=0.3, back=0.15)
song.play(HEAVY, fight["drums"], -2, hall=0.12)
song.play(PERCUSSION, fight["cymbal"], -11, hall=0.4)
song.play(TAIKO, fight["hides"], -3, hall=0.3)
song.play(BASS, fight["bass"], -3, hall=0.03, pumped=True)
song.play(PLUCK, fight["sawing"], -7, pan=-0.2, hall=0.2, bottom=250, pumped=True)
song.play(PIZZICATO, fight["sawing"].up(-12), -8, pan=0.2, hall=0.25)
song.play(CHOIR, fight["choir"], -5, hall=0.5)
song.play(PAD, fight["pad"], -10, hall=0.3, bottom=150, pumped=True)
song.play(BRASS, fight["brass"], -1, hall=0.3)
song.play(HORN, fight["horn"], -4, pan=0.2, hall=0.4)
song.play(LEAD, fight["lead"], -2, hall=0.2, echo=0.18)
song.play(STRINGS, fight["strings"], -4, pan=-0.15, hall=0.4)
song.save()
