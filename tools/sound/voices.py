"""The band: synthesisers and drums of our own, and players of acoustic instruments."""
from score import *


def _spread(f, seconds, width, count=3):
    """Several saws slightly out of tune, others left than right."""
    out = []
    for side in (-1, 1):
        detune = [1 + side * width * (k - (count - 1) / 2) / count + 0.0007 * side for k in range(count)]
        out.append(sum(saw(f * d, seconds, chance.random()) for d in detune) / count)
    return out


def _ends(seconds, whole, attack, release):
    """For a key held `seconds` long, of `whole` seconds with what rings on."""
    t = time(whole)
    return np.minimum(t / attack, 1) * np.where(t < seconds, 1, 0.5 ** ((t - seconds) / release)) * np.minimum((whole - t) / 0.01, 1)


def _pad(f, seconds, strength):
    whole = seconds + 1.2
    return np.array([low(x, 500 + 1900 * strength) for x in _spread(f, whole, 0.011, 5)]) * _ends(seconds, whole, 0.5, 0.25) * strength


def _bass(f, seconds, strength):
    whole = seconds + 0.08
    wave = saw(f, whole) * 0.7 + pulse(f * 1.003, whole, 0.4) * 0.4
    growl = sweep(wave, f * 2 + 2600 * strength ** 2 * 0.5 ** (time(whole) / 0.07), 1.1)
    body = sine(f, whole) * 0.8
    return drive((growl + body) * 0.7, 1.6) * _ends(seconds, whole, 0.003, 0.015) * strength


def _deep(f, seconds, strength):
    whole = seconds + 0.15
    return (sine(f, whole) + 0.25 * triangle(2 * f, whole)) * _ends(seconds, whole, 0.01, 0.03) * strength


def _pluck(f, seconds, strength):
    whole = 0.45
    bright = f * (1.5 + 9 * strength ** 2 * 0.5 ** (time(whole) / 0.045))
    return np.array([sweep(x, bright, 0.9) for x in _spread(f, whole, 0.008, 2)]) * fade(whole, 0.002, 0.075) * strength


def _lead(f, seconds, strength):
    whole = seconds + 0.25
    t = time(whole)
    sway = 1 + 0.0055 * np.clip((t - 0.22) / 0.3, 0, 1) * np.sin(2 * np.pi * 5.4 * t)
    slide = 1 - 0.03 * 0.5 ** (t / 0.012)
    left, right = (pulse(f * sway * slide * d, whole, 0.32) * 0.5 + saw(f * sway * slide / d, whole) * 0.5 for d in (1.003, 0.997))
    cut = min(f * 3 + 900 + 1800 * strength, 9000) * (1 + 0.6 * 0.5 ** (t / 0.06))
    return np.array([drive(sweep(x, cut, 0.9), 1.4) for x in (left, right)]) * _ends(seconds, whole, 0.012, 0.05) * strength


def _glass(f, seconds, strength):
    whole = 1.6
    mod = sine(f * 3.5, whole) * 1.6 * strength * 0.5 ** (time(whole) / 0.12)
    return np.sin(2 * np.pi * f * time(whole) + mod) * fade(whole, 0.002, 0.28) * strength


PAD, BASS, DEEP, PLUCK, LEAD, GLASS = (Synth(recipe) for recipe in (_pad, _bass, _deep, _pluck, _lead, _glass))

# By their numbers in General MIDI, counted from 0.
KOTO, HARP, MARIMBA, PIZZICATO = Player(107), Player(46), Player(12), Player(45)
FLUTE, STRINGS, CHOIR = Player(77, early=0.04), Player(48, early=0.05), Player(52, early=0.12)
HORN, BRASS, TAIKO = Player(60, early=0.02), Player(61, early=0.03), Player(116, loose=0.004)
# C crash, w and v high and low wood.
PERCUSSION = Player(0, {"C": 49, "w": 76, "v": 77})


# --- Drums: k kick, s snare, c clap, h closed hat, o open hat, r rim.

def _kick(top, half, click):
    s = 0.4
    return drive(sine(glide(top, 46, s, 6), s) * fade(s, 0.001, half), 2.2) + np.pad(
        band(noise(0.012), 1500, 7000) * fade(0.012, 0.0005, 0.002) * click, (0, samples(s) - samples(0.012)))


def _snare(body, air):
    s = 0.28
    tone = sine(glide(330, 185, s, 5), s) * fade(s, 0.001, 0.028)
    return drive(tone * body + band(noise(s), 900, 9000) * fade(s, 0.001, air) * 1.3, 1.4)


def _clap():
    s = 0.3
    grain = band(noise(s), 900, 5500)
    t = time(s)
    return grain * sum((t >= at) * 0.5 ** (np.maximum(t - at, 0) / half) for at, half in ((0, 0.004), (0.011, 0.004), (0.022, 0.035)))


def _hat(half, seconds):
    metal = sum(pulse(f, seconds, 0.5, f / 7) for f in (2051, 3077, 3661, 5393, 6217, 8123)) / 6
    return high(metal * 0.7 + noise(seconds) * 0.5, 7200, 4) * fade(seconds, 0.001, half)


def _rim():
    return mix((sine(1720, 0.05) * fade(0.05, 0.0005, 0.006), 0.8), (band(noise(0.03), 1500, 6000) * fade(0.03, 0.0005, 0.004), 0.7))


begin("drums")
CLUB = Drums(k=_kick(210, 0.07, 0.5), s=_snare(0.8, 0.05), c=_clap(), h=_hat(0.016, 0.09), o=_hat(0.09, 0.35), r=_rim())
HEAVY = Drums(k=_kick(260, 0.1, 0.8), s=_snare(1.1, 0.075), c=_clap(), h=_hat(0.02, 0.09), o=_hat(0.12, 0.4), r=_rim())
