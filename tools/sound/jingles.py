"""The end of a match and a step up in the rankings, all on the heron's call."""
from voices import *

LOUD = -16

# The call in D major, answered by the whole band.
win = Song("win", tempo=126, bars=4, hall=1.8)
win.play(BRASS, tune("!d4+a4:3 d4+a4:1 !a4+d5:4 b4+d5:2 a4+c#5:2 f#4+a4:4 | !g4+b4:3 a4+c#5:3 b4+d5:2 !a4+d5+f#5:8 | ~:4 r:12 | r:16", 0.95), 0,
         hall=0.3)
win.play(LEAD, tune("d5:3 d5:1 a5:4 b5:2 a5:2 f#5:4 | g5:3 a5:3 b5:2 d6:8 | ~:4 r:12 | r:16", 0.8), -4, hall=0.3, echo=0.2)
win.play(HARP, tune("d3+a3:4 d4:2 f#4:2 a4:2 d5:2 f#5:2 a5:2 | g3+d4:3 a3+e4:3 b3:1 c#4:1 d4:1 f#4:1 a4:1 d5:1 f#5:1 a5:1 d6:1 f#6:1 | "
                    "a6:16 | r:16", 0.8), -5, hall=0.4)
win.play(BASS, tune("d2:4 d2:4 b1:4 b1:4 | g1:3 a1:3 a1:2 d2:8 | ~:4 r:12 | r:16"), -4)
win.play(HEAVY, beat("k x...x...x...x...", "s ....x.......x.xx") + beat("k x..x..x.x.......", "s x..x..x.x.......") + rest(2), -4, hall=0.2)
win.play(PERCUSSION, Phrase([Note(0, 1, "C", 0.7), Note(24, 1, "C", 0.9)], 4 * BAR), -9, hall=0.4)
save(win.name, ended(win.master(LOUD)))

# The same call, slower, and it doesn't rise again.
defeat = Song("defeat", tempo=92, bars=3, hall=2.6)
defeat.play(HORN, tune("d4:4 a4:2 bb4:2 a4:4 f4:4 | eb4:6 d4:10 | r:16", 0.7), 0, hall=0.5)
defeat.play(FLUTE, tune("r:12 f5:4 | eb5:6 d5:10 | r:16", 0.7), -4, hall=0.6)
defeat.play(STRINGS, tune("d3+a3+f4:16 | bb2+g3+eb4:6 d3+a3+d4:10 | r:16", 0.6), -5, hall=0.5)
defeat.play(TAIKO, tune("d2:12 d2:4 | d2:6 d2:10 | r:16", 0.8), -4, hall=0.5)
save(defeat.name, ended(defeat.master(LOUD - 2)))

# A ladder and a flag on top of it.
ranking_up = Song("ranking_up", tempo=140, bars=3, hall=1.8)
ranking_up.play(BRASS, tune("d4:2 a4:2 d5:2 e5:2 !f#4+a4+d5:8 | ~:4 r:12 | r:16", 0.95), 0, hall=0.3)
ranking_up.play(GLASS, tune("d5:1 e5:1 a5:1 b5:1 d6:1 e6:1 a6:1 b6:1 d7:8 | r:16 | r:16", 0.7), -4, hall=0.5, echo=0.3)
ranking_up.play(HARP, tune("d3:1 a3:1 d4:1 e4:1 f#4:1 a4:1 d5:1 e5:1 d4+f#4+a4+d5+f#5:8 | r:16 | r:16", 0.85), -4, hall=0.4)
ranking_up.play(HEAVY, beat("k ........x.......", "s o.ooo.xxx.......") + rest(2), -5, hall=0.25)
ranking_up.play(PERCUSSION, Phrase([Note(8, 1, "C", 0.9)], 3 * BAR), -8, hall=0.4)
save(ranking_up.name, ended(ranking_up.master(LOUD)))
