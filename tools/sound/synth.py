"""The sound department's workbench: waves, envelopes, filters and rooms in, Ogg files out.

A sound is a numpy array of samples, 44,100 a second, 1.0 the loudest a file can hold; stereo ones have two rows. Chance
is seeded, so the same recipe gives the same file.
"""
import os
import subprocess

import numpy as np
from scipy import signal

RATE = 44_100
SOUNDS = os.path.join(os.path.dirname(__file__), "..", "..", "assets", "sounds")
chance = np.random.default_rng(7)


def begin(name):
    """Chance starts anew, so that a sound comes out the same whatever was made before it."""
    chance.bit_generator.state = np.random.default_rng(list(name.encode())).bit_generator.state


def samples(seconds):
    return int(round(seconds * RATE))


def time(seconds):
    return np.arange(samples(seconds)) / RATE


def pitch(name):
    """The frequency of "a4", "c#5" or "eb3"; of a MIDI number too."""
    return 440 * 2 ** ((number(name) - 69) / 12)


def number(name):
    if not isinstance(name, str):
        return name
    step = {"c": 0, "d": 2, "e": 4, "f": 5, "g": 7, "a": 9, "b": 11}[name[0]]
    return 12 * (int(name[-1]) + 1) + step + name.count("#") - name[1:].count("b")


# --- Waves. Frequencies are numbers or one value a sample.

def _phase(frequency, count, start=0.0):
    return start + np.cumsum(np.broadcast_to(frequency, count)) / RATE


def sine(frequency, seconds, start=0.0):
    return np.sin(2 * np.pi * _phase(frequency, samples(seconds), start))


def _soft_step(phase, step):
    """Takes the edge off a jump at phase 0, so that high notes don't rattle."""
    out = np.zeros_like(phase)
    after, before = phase < step, phase > 1 - step
    t = (phase / step)[after]
    out[after] = t + t - t * t - 1
    t = ((phase - 1) / step)[before]
    out[before] = t * t + t + t + 1
    return out


def saw(frequency, seconds, start=0.0):
    count = samples(seconds)
    step = np.broadcast_to(np.asarray(frequency, float), count) / RATE
    phase = _phase(frequency, count, start) % 1
    return 2 * phase - 1 - _soft_step(phase, step)


def pulse(frequency, seconds, width=0.5, start=0.0):
    return (saw(frequency, seconds, start) - saw(frequency, seconds, start + width)) / 2


def triangle(frequency, seconds):
    phase = _phase(frequency, samples(seconds), 0.25) % 1
    return 4 * np.abs(phase - 0.5) - 1


def noise(seconds):
    return chance.uniform(-1, 1, samples(seconds))


def glide(start, end, seconds, bend=1.0):
    """From one value to another, evenly to the ear; a bend above 1 hurries at the beginning."""
    t = np.linspace(0, 1, samples(seconds))
    return start * (end / start) ** (1 - (1 - t) ** bend)


# --- Loudness over time.

def fade(seconds, attack=0.002, half=0.1, end=0.005):
    """Rises in `attack` seconds, then halves every `half` seconds; the last `end` seconds go to silence."""
    t = time(seconds)
    level = np.minimum(t / max(attack, 1e-6), 1) * 0.5 ** (np.maximum(t - attack, 0) / half)
    return level * np.minimum((seconds - t) / end, 1)


def hold(seconds, attack, release):
    """A plateau with soft ends."""
    t = time(seconds)
    return np.clip(np.minimum(t / attack, (seconds - t) / release), 0, 1) ** 1.5


# --- Filters.

def low(x, cutoff, order=2):
    return signal.sosfilt(signal.butter(order, min(cutoff, RATE * 0.49), "low", fs=RATE, output="sos"), x)


def high(x, cutoff, order=2):
    return signal.sosfilt(signal.butter(order, cutoff, "high", fs=RATE, output="sos"), x)


def band(x, bottom, top, order=2):
    return high(low(x, top, order), bottom, order)


def sweep(x, cutoff, ring=0.7):
    """A low-pass filter whose cutoff moves: one value a sample. `ring` above 0.7 sings at the cutoff."""
    step, state, out = 64, np.zeros((1, 2)), np.empty_like(x)
    for at in range(0, len(x), step):
        w = 2 * np.pi * min(max(cutoff[at], 20), RATE * 0.45) / RATE
        alpha, c = np.sin(w) / (2 * ring), np.cos(w)
        sos = np.array([[(1 - c) / 2, 1 - c, (1 - c) / 2, 1 + alpha, -2 * c, 1 - alpha]]) / (1 + alpha)
        out[at:at + step], state = signal.sosfilt(sos, x[at:at + step], zi=state)
    return out


def peak(x, centre, decibels, width=1.0):
    """Lifts or lowers what lies around a frequency."""
    a, w = 10 ** (decibels / 40), 2 * np.pi * centre / RATE
    alpha, c = np.sin(w) * np.sinh(np.log(2) / 2 * width * w / np.sin(w)), np.cos(w)
    return signal.lfilter([1 + alpha * a, -2 * c, 1 - alpha * a], [1 + alpha / a, -2 * c, 1 - alpha / a], x)


def drive(x, amount):
    """Thicker and denser; the peak stays."""
    return np.tanh(x * amount) / np.tanh(amount)


# --- Putting together.

def mix(*parts):
    """Sounds laid over each other: each a sound or (sound, level, start in seconds)."""
    parts = [part if isinstance(part, tuple) else (part,) for part in parts]
    parts = [(*part, *(1.0, 0.0)[len(part) - 1:]) for part in parts]
    out = np.zeros(max(len(x) + samples(start) for x, _, start in parts))
    for x, level, start in parts:
        out[samples(start):samples(start) + len(x)] += x * level
    return out


def room(seconds, bright=6000, dark=1200):
    """The echo of a place, left and right: noise that dies away, its high part first."""
    out = []
    for _ in range(2):
        n = noise(seconds * 1.5)
        t = time(seconds * 1.5)
        high_part, low_part = low(n, bright) - low(n, dark), low(n, dark)
        tail = high_part * 10 ** (-3 * t / (seconds * 0.6)) + 1.5 * low_part * 10 ** (-3 * t / seconds)
        out.append(high(tail * np.minimum(t / 0.012, 1), 180))
    out = np.array(out)
    return out / np.sqrt((out ** 2).sum(axis=1, keepdims=True))


def in_room(x, place, share):
    """A short sound with its echo, in stereo."""
    wet = np.array([signal.fftconvolve(x, side) for side in place])
    dry = np.pad(x, (0, wet.shape[1] - len(x)))
    return dry + wet * share


# --- How loud it is.

def decibels(x):
    return 20 * np.log10(max(float(x), 1e-9))


def loudness(x):
    """The loudest 0.4 seconds (all of it when it is shorter), weighted as ears do. -23 is quiet speech on television."""
    return _weighted(x, max)


def whole_loudness(x):
    """Of music: its louder blocks on average."""
    def gated(blocks):
        loud = [b for b in blocks if b > 1e-7]
        return np.mean([b for b in loud if b > np.mean(loud) / 10])
    return _weighted(x, gated)


def loudest_tenth(x):
    """Of a whole flight: what is to be heard above everything must be louder."""
    return _weighted(x, lambda blocks: np.percentile(blocks, 90))


def _weighted(x, choose):
    x = np.atleast_2d(x)
    x = signal.lfilter([1.53512485958697, -2.69169618940638, 1.19839281085285],
                       [1, -1.69065929318241, 0.73248077421585], x)
    x = signal.lfilter([1, -2, 1], [1, -1.99004745483398, 0.99007225036621], x)
    power = (x ** 2).sum(axis=0) * (2 if len(x) == 1 else 1)
    block = samples(0.4)
    starts = range(0, max(len(power) - block, 0) + 1, block // 4)
    return -0.691 + 10 * np.log10(choose([power[at:at + block].sum() / block for at in starts]) + 1e-12)


def ended(x):
    """Without the silence behind it, and with a soft end."""
    end = np.nonzero(np.abs(x).max(axis=0) > 0.0015)[0][-1] + 1
    return x[:, :end] * np.minimum((end - np.arange(end)) / samples(0.01), 1)


def save(name, x, quality=5):
    """Writes assets/sounds/NAME.ogg."""
    x = np.atleast_2d(x)
    top = np.abs(x).max()
    assert top <= 1, f"{name} is too loud for a file: {top:.2f}"
    path = os.path.join(SOUNDS, name + ".ogg")
    data = x.T.astype("<f4").tobytes()
    subprocess.run(["sox", "-R", "-t", "f32", "-r", str(RATE), "-c", str(len(x)), "-", "-C", str(quality), path],
                   input=data, check=True)
    return path


def load(path):
    """What comes out of a file again: its samples, a row for each side."""
    channels = int(subprocess.run(["soxi", "-c", path], capture_output=True, check=True, text=True).stdout)
    data = subprocess.run(["sox", path, "-t", "f32", "-r", str(RATE), "-"], capture_output=True, check=True).stdout
    return np.frombuffer(data, "<f4").reshape(-1, channels).T.astype(float)
