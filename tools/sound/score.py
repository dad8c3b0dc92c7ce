"""Music on paper: tunes, chords and beats in, a loop without a seam out.

    tune("d5:6 a5:2 bb5:2 a5:6 | f5:4 e5:4 d5:8")     notes with their length in sixteenths; r rests, ~ holds the last
    beat("k x...x...x...x...", "s ....x.......x...")  a row for each drum: x loud, o softer, - barely

Phrases are joined with +, repeated with * and laid over each other with &. A Song lets voices play them and mixes what
comes out. Its time is a circle: whatever rings on past the last bar is heard in the first one.
"""
import tempfile
from dataclasses import dataclass, replace

from synth import *

FONT = "/usr/share/sounds/sf2/FluidR3_GM.sf2"
BAR = 16


@dataclass(frozen=True)
class Note:
    start: float  # in sixteenths, as lengths
    length: float
    pitch: object  # a MIDI number, or a drum's letter
    strength: float  # 0 to 1


class Phrase:
    def __init__(self, notes, length):
        self.notes, self.length = notes, length

    def __add__(self, other):
        return Phrase(self.notes + [replace(n, start=n.start + self.length) for n in other.notes], self.length + other.length)

    def __mul__(self, times):
        return Phrase([replace(n, start=n.start + i * self.length) for i in range(times) for n in self.notes], self.length * times)

    def __and__(self, other):
        return Phrase(self.notes + other.notes, max(self.length, other.length))

    def up(self, steps):
        return Phrase([replace(n, pitch=n.pitch + steps) for n in self.notes], self.length)

    def soft(self, part):
        return Phrase([replace(n, strength=n.strength * part) for n in self.notes], self.length)

    def rising(self, start, end):
        """Grows (or fades) from one strength to another."""
        return Phrase([replace(n, strength=n.strength * (start + (end - start) * n.start / self.length)) for n in self.notes],
                      self.length)


def rest(bars):
    return Phrase([], bars * BAR)


def tune(text, strength=0.8):
    notes, at = [], 0
    for count, bar in enumerate(text.split("|")):
        for token in bar.split():
            names, _, length = token.partition(":")
            length = float(length)
            accent = 0.15 if names.startswith("!") else 0
            if names == "~":
                held = [n for n in notes if n.start + n.length == at]
                notes = [n if n not in held else replace(n, length=n.length + length) for n in notes]
            elif names != "r":
                notes += [Note(at, length, number(name), min(strength + accent, 1)) for name in names.strip("!").split("+")]
            at += length
        assert at == BAR * (count + 1), f"bar {count + 1} is not full: {bar}"
    return Phrase(notes, at)


def beat(*rows):
    notes = []
    for row in rows:
        drum, grid = row.split()
        notes += [Note(i, 1, drum, {"x": 0.95, "o": 0.65, "-": 0.35}[mark]) for i, mark in enumerate(grid) if mark != "."]
    assert all(len(row.split()[1]) == len(rows[0].split()[1]) for row in rows), rows
    return Phrase(notes, len(rows[0].split()[1]))


def opening(drum, bars, total, strength=0.9):
    """One hit at the beginning of each of these bars, counted from 0."""
    return Phrase([Note(bar * BAR, 1, drum, strength) for bar in bars], total * BAR)


def chords(text):
    """A list of bars, each a list of notes from below: "d3+a3+f4 | bb2+f3+d4"."""
    return [sorted(number(n) for n in bar.strip().split("+")) for bar in text.split("|")]


def held(bars, strength=0.7):
    """Each chord for its whole bar; a note that stays in the next chord is held on."""
    notes = []
    for i, bar in enumerate(bars):
        for pitch_ in bar:
            before = next((k for k, n in enumerate(notes) if n.pitch == pitch_ and n.start + n.length == i * BAR), None)
            if before is None:
                notes.append(Note(i * BAR, BAR, pitch_, strength))
            else:
                notes[before] = replace(notes[before], length=notes[before].length + BAR)
    return Phrase(notes, len(bars) * BAR)


def broken(bars, pattern, strength=0.7, length=1):
    """The chord's notes one after the other: a digit for each sixteenth, 0 the lowest; more than there are go on an
    octave higher. A capital X among them is an accent on the digit that follows."""
    notes = []
    for i, bar in enumerate(bars):
        at, accent = 0, 0
        for mark in pattern:
            if mark == "X":
                accent = 0.2
                continue
            if mark != ".":
                octave, step = divmod(int(mark), len(bar))
                notes.append(Note(i * BAR + at, length, bar[step] + 12 * octave, min(strength + accent, 1)))
            at, accent = at + 1, 0
        assert at == BAR, pattern
    return Phrase(notes, len(bars) * BAR)


def bass(roots, pattern, strength=0.8):
    """One root a bar, "d2 bb1 c2"; in the pattern 1 is the root, 5 the fifth, 7 the seventh, 8 the octave, - holds."""
    steps = {"1": 0, "3": 3, "5": 7, "7": 10, "8": 12, "4": 5}
    notes = []
    for i, root in enumerate(roots.split()):
        for at, mark in enumerate(pattern):
            if mark in steps:
                notes.append(Note(i * BAR + at, 1, number(root) + steps[mark], strength + (0.1 if at % 8 == 0 else 0)))
            elif mark == "-":
                notes[-1] = replace(notes[-1], length=notes[-1].length + 1)
    return Phrase(notes, len(roots.split()) * BAR)


def lifted(bars, steps):
    """Chords in another key."""
    return [[pitch_ + steps for pitch_ in bar] for bar in bars]


class Sheet:
    """A piece written down section by section: who plays there and what. Whoever isn't named rests."""

    def __init__(self):
        self.bars, self.parts = 0, {}

    def section(self, bars, **parts):
        for name, phrase in parts.items():
            assert phrase.length == bars * BAR, f"{name} has {phrase.length / BAR} bars of {bars}"
            self.parts[name] = self[name] + phrase
        self.bars += bars

    def __getitem__(self, name):
        part = self.parts.get(name, rest(0))
        return part + rest(self.bars - part.length // BAR)


# --- Who plays. A voice turns notes into two rows of samples; `at` tells the second in which a sixteenth falls.

class Synth:
    """A recipe of ours: (frequency, seconds, strength) to one row of samples or two."""

    def __init__(self, recipe):
        self.recipe = recipe

    def play(self, notes, at, seconds):
        out, made = np.zeros((2, samples(seconds))), {}
        for n in notes:
            start, length = at(n.start), at(n.start + n.length) - at(n.start)
            key = (n.pitch, round(length, 2), round(n.strength, 1))
            if key not in made:
                made[key] = np.atleast_2d(self.recipe(pitch(n.pitch), key[1], key[2]))
            x, first = made[key], samples(start)
            out[:, first:first + x.shape[1]] += x
        return out


class Drums:
    """Samples by letter, each hit a little different from the last."""

    def __init__(self, **kit):
        self.kit = {name: np.atleast_2d(x) for name, x in kit.items()}

    def play(self, notes, at, seconds):
        out = np.zeros((2, samples(seconds)))
        for n in notes:
            x, first = self.kit[n.pitch], samples(at(n.start))
            out[:, first:first + x.shape[1]] += x * (n.strength * chance.uniform(0.92, 1.0)) ** 1.5
        return out


class Player:
    """An instrument of the sound font by its number in General MIDI, played by somebody who isn't a machine. With a kit,
    letters stand for drums. Who speaks slowly begins so many seconds `early`."""

    def __init__(self, program, kit=None, loose=0.006, early=0.0):
        self.program, self.kit, self.loose, self.early = program, kit, loose, early

    def play(self, notes, at, seconds):
        channel = 9 if self.kit else 0
        events = [(0, bytes([0xC0 | channel, self.program]))]
        for n in notes:
            key = self.kit[n.pitch] if self.kit else n.pitch
            late = chance.uniform(0, self.loose)
            strength = int(np.clip(127 * n.strength * chance.uniform(0.93, 1.05), 1, 127))
            events.append((max(at(n.start) + late - self.early, 0), bytes([0x90 | channel, key, strength])))
            events.append((at(n.start + n.length) + late - 0.004, bytes([0x80 | channel, key, 0])))
        events.append((seconds, bytes([0xB0 | channel, 123, 0])))
        with tempfile.TemporaryDirectory() as folder:
            midi, wave = folder + "/part.mid", folder + "/part.wav"
            with open(midi, "wb") as file:
                file.write(_midi(events))
            subprocess.run(["fluidsynth", "-ni", "-q", "-R", "0", "-C", "0", "-g", "0.6", "-r", str(RATE), "-O", "float",
                            "-F", wave, FONT, midi], check=True, stdout=subprocess.DEVNULL)
            x = load(wave)[:, :samples(seconds)]
        return np.pad(x, ((0, 0), (0, samples(seconds) - x.shape[1])))


def _midi(events):
    """A file with one track; its clock ticks a thousand times a second."""
    track, now = bytearray(), 0
    for seconds, message in sorted(events, key=lambda e: (round(e[0] * 1000), e[1][0] & 0xF0 != 0xC0, e[1][0] & 0xF0 == 0x90)):
        wait, now = round(seconds * 1000) - now, round(seconds * 1000)
        digits = [wait & 127]
        while wait := wait >> 7:
            digits.insert(0, wait & 127 | 128)
        track += bytes(digits) + message
    track += b"\x00\xff\x2f\x00"
    tempo = b"\x00\xff\x51\x03" + (500_000).to_bytes(3, "big")  # with 500 ticks a beat
    return (b"MThd" + (6).to_bytes(4, "big") + b"\x00\x00\x00\x01" + (500).to_bytes(2, "big") +
            b"MTrk" + (len(tempo) + len(track)).to_bytes(4, "big") + tempo + bytes(track))


# --- The mix.

# What a full mix has in each octave, from 31 Hz up, in decibels.
USUAL = np.array([-12, -1, 0, -1, -2, -4, -7, -10, -14, -22])


def balance(x):
    """Brings the octaves half the way to the usual balance, none by more than 6 decibels."""
    spectrum, f = np.fft.rfft(x), np.fft.rfftfreq(x.shape[1], 1 / RATE)
    centres = 31.25 * 2.0 ** np.arange(10)
    power = (np.abs(spectrum) ** 2).sum(axis=0)
    has = np.array([10 * np.log10(power[(f > c / 2 ** 0.5) & (f < c * 2 ** 0.5)].sum() + 1e-9) for c in centres])
    gain = (USUAL - has) / 2
    gain = np.clip(gain - np.median(gain), -6, 6)
    curve = np.interp(np.log2(np.maximum(f, 1)), np.log2(centres), gain)
    return np.fft.irfft(spectrum * 10 ** (curve / 20), x.shape[1])

class Song:
    RINGING = 5  # seconds that a note may go on after the last bar

    def __init__(self, name, tempo, bars, swing=0.0, hall=2.2):
        begin(name)
        self.name, self.bars, self.swing = name, bars, swing
        self.step = 15 / tempo  # seconds a sixteenth
        self.count = samples(bars * BAR * self.step)
        self.dry, self.wet = np.zeros((2, self.count)), np.zeros((2, self.count))
        self.hall = room(hall)
        self.duck = np.ones(self.count)

    def at(self, sixteenths):
        """The second of a place in the bars; with swing, every other sixteenth comes late."""
        whole, part = divmod(sixteenths, 2)
        return (2 * whole + (part * (1 + self.swing) if part <= 1 else part)) * self.step

    def pump(self, kicks, depth=0.5, back=0.22):
        """From here on, parts with `pumped` make way for the kick drum."""
        for n in kicks.notes:
            if n.pitch == "k":
                t = time(back * 2)
                dip = 1 - depth * np.clip(1 - t / back, 0, 1) ** 1.5
                where = (samples(self.at(n.start)) + np.arange(len(t))) % self.count
                self.duck[where] = np.minimum(self.duck[where], dip)

    def play(self, voice, phrase, level, pan=0.0, echo=0.0, hall=0.2, bottom=0, top=0, pumped=False):
        """Level is how loud the part is in the ear, in decibels, whatever the voice: 0 for who leads. Pan goes from -1 left
        to 1 right; `echo` repeats a dotted eighth later; `bottom` and `top` cut what lies beyond."""
        assert phrase.length == self.bars * BAR, f"{self.name}: a part has {phrase.length / BAR} bars of {self.bars}"
        seconds = self.count / RATE + self.RINGING
        x = voice.play(phrase.notes, self.at, seconds)
        if x.shape[1] < self.count:
            x = np.pad(x, ((0, 0), (0, self.count - x.shape[1])))
        rest_ = x[:, self.count:]
        x = x[:, :self.count].copy()
        x[:, :rest_.shape[1]] += rest_
        if bottom:
            x = self.round(x, lambda y: high(y, bottom))
        if top:
            x = self.round(x, lambda y: low(y, top))
        x *= 10 ** ((level - whole_loudness(x)) / 20) * np.array([[min(1, 1 - pan)], [min(1, 1 + pan)]])
        if pumped:
            x *= self.duck
        if echo:
            once = samples(3 * self.step)
            x = x + sum(np.roll(x[::-1] if i % 2 else x, once * i, axis=1) * echo ** i for i in range(1, 5))
        self.dry += x
        self.wet += x * hall
        return self

    def round(self, x, change):
        """Filters as if the music had gone on for a while."""
        lead = RATE
        return change(np.concatenate([x[:, -lead:], x], axis=1))[:, lead:]

    def master(self, loud):
        """The whole, `loud` as ears measure it."""
        echo = np.array([np.fft.irfft(np.fft.rfft(side) * np.fft.rfft(tail, self.count), self.count)
                         for side, tail in zip(self.wet, self.hall)])
        x = self.round(self.dry + echo, lambda y: high(y, 28))
        x = balance(x)
        for _ in range(3):  # the soft ceiling takes a little of the loudness away again
            x *= 10 ** ((loud - whole_loudness(x)) / 20)
            x = np.where(np.abs(x) < 0.5, x, np.sign(x) * (0.5 + 0.38 * np.tanh((np.abs(x) - 0.5) / 0.38)))
        return x

    def save(self, loud=-19):
        save(self.name, self.master(loud), quality=1)
