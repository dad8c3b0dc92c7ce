"""What a match sounds like: mixes what `drive` wrote with its step `sounds FILE`, and measures it.

    listen.py FILE [MUSIC]

It tells how often each sound came, how loud music and sounds are, and where the mix would be cut off. "phone" is what a
phone's speaker carries: all below 500 Hz is gone. What must be heard there is louder than the loudest tenth of the flight.
"""
import collections
import sys

from synth import *

MUSIC_VOLUME = 0.5  # SoundManager's

entries = [(float(t), name, float(v)) for t, name, v in (line.split() for line in open(sys.argv[1]))]
music = sys.argv[2] if len(sys.argv) > 2 else "music_game_1"
end = max(t for t, _, _ in entries) + 3
sounds = np.zeros((2, samples(end)))
clips = {name: np.atleast_2d(load(os.path.join(SOUNDS, name + ".ogg"))) for _, name, _ in entries}
for t, name, volume in entries:
    piece = clips[name][:, : sounds.shape[1] - samples(t)]
    sounds[:, samples(t) : samples(t) + piece.shape[1]] += piece * volume
song = np.atleast_2d(load(os.path.join(SOUNDS, music + ".ogg"))) * MUSIC_VOLUME
song = np.tile(song, (1, sounds.shape[1] // song.shape[1] + 1))[:, : sounds.shape[1]]
both = sounds + song



def phone(x):
    return high(x, 500, 8)


volumes = {name: volume for _, name, volume in entries}
print(f"{'':16}{'times':>6}{'a second':>10}{'loudness':>10}{'phone':>8}")
for name, count in collections.Counter(name for _, name, _ in entries).most_common():
    clip = clips[name] * volumes[name]
    print(f"{name:16}{count:6}{count / end:10.2f}{loudness(clip):10.1f}{loudness(phone(clip)):8.1f}")
print(f"phone: music {whole_loudness(phone(song)):.1f}, together {whole_loudness(phone(both)):.1f}, loudest tenth {loudest_tenth(phone(both)):.1f}")
print(f"music {whole_loudness(song):.1f}, sounds {whole_loudness(sounds):.1f}, together {whole_loudness(both):.1f}")
print(f"peak {decibels(np.abs(both).max()):.1f} dB; cut off for {(np.abs(both) > 1).any(axis=0).sum() / RATE * 1000:.1f} ms")
for start in range(0, int(end), 10):
    part = slice(samples(start), samples(start + 10))
    print(f"{start:4} s: sounds {whole_loudness(sounds[:, part]):6.1f}  peak {decibels(np.abs(both[:, part]).max()):5.1f}")
