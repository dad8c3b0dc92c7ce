"""The game's short sounds. `effects.py` makes them all, `effects.py gold shot_1` only these.

Whatever has a pitch sits on a, d or e, which belong to every piece of music. How loud a sound is lies in the table at
the end: 0 is an explosion close by; a click and a shot are far below, because they come all the time.
"""
import sys

from synth import *

HALL = room(1.6)
CHAMBER = room(0.5, bright=9000)


# --- Materials.

def bell(name, seconds, half=0.12, partials=((1, 1), (2, 0.5), (3.01, 0.3), (4.2, 0.16), (5.43, 0.09)), attack=0.001):
    f = pitch(name)
    return sum(level * sine(f * ratio, seconds) * fade(seconds, attack, half / ratio ** 0.6)
               for ratio, level in partials)


def pluck(name, seconds, half=0.08, bright=6):
    """A string: a saw whose upper part is gone at once."""
    f = pitch(name)
    wave = saw(f, seconds) * 0.6 + saw(f * 1.004, seconds, 0.3) * 0.4
    return sweep(wave, f * (1 + bright * 0.5 ** (time(seconds) / (half / 2)))) * fade(seconds, 0.001, half)


def puff(seconds, bottom, top, half, attack=0.001):
    return band(noise(seconds), bottom, top) * fade(seconds, attack, half)


def crackle(seconds, rate, bottom, top, half):
    """Splinters: short clicks, fewer and fewer of them."""
    count = samples(seconds)
    odds = rate / RATE * 0.5 ** (time(seconds) / half)
    hits = (chance.random(count) < odds) * chance.normal(0, 1, count) * 0.5 ** (time(seconds) / half / 2)
    return signal.fftconvolve(hits, band(noise(0.02), bottom, top) * fade(0.02, 0.0005, 0.003))[:count]


def thump(top, bottom, seconds, half):
    return drive(sine(glide(top, bottom, seconds, 4), seconds) * fade(seconds, 0.002, half), 1.8)


def blast(seconds, heavy, bright):
    """An explosion: the blow, the burning cloud that darkens, the splinters, and the place that answers."""
    t = time(seconds)
    cloud = sweep(noise(seconds), 120 + bright * 0.5 ** (t / (seconds * 0.09))) * fade(seconds, 0.002, seconds * 0.16, 0.1)
    rumble = low(noise(seconds), 110, 4) * fade(seconds, 0.02, seconds * 0.22, 0.1)
    dry = mix((thump(190, 34 + 20 / heavy, seconds, 0.07 * heavy), 0.9), (drive(cloud * 3, 1.5), 0.8),
              (rumble * 4, 0.5 * heavy), (crackle(seconds, 260, 900, 5000, seconds * 0.2), 0.5),
              (puff(0.03, 1500, 8000, 0.006), 0.5))
    return in_room(drive(dry, 1.4), HALL, 0.12 * heavy)


# --- The player's guns. They fire up to ten times a second: short, round, each with its own voice. None holds a tone, or the
# flight would buzz.

def shot_1():  # needle
    s = 0.11
    top = chance.uniform(5200, 7000)
    dart = high(sweep(noise(s), glide(top, top / 6, s, 3), 1.6), 900) * fade(s, 0.002, 0.015)
    return mix((dart, 1), (thump(420, 110, 0.06, 0.009), 0.3), (puff(0.02, 3000, 8000, 0.003), 0.2))


def shot_2():  # fan
    s = 0.12
    place = chance.uniform(0.85, 1.2)
    fan = [(puff(0.06, 700 * place * step, 2400 * place * step, 0.009), 0.8, i * 0.011) for i, step in enumerate((1, 1.3, 1.7))]
    return mix(*fan, (thump(500 * place, 140, s, 0.012), 0.4))


def shot_3():  # rail
    s = 0.13
    carrier = glide(pitch("d6") * chance.uniform(0.9, 1.12), pitch("a4"), s, 4)
    wobble = sine(carrier * 1.41, s) * 0.5 ** (time(s) / 0.02)
    return mix((sine(carrier * (1 + 0.5 * wobble), s) * fade(s, 0.002, 0.018), 0.9),
               (thump(240, 90, 0.08, 0.015), 0.35))


def shot_4():  # bubble
    s = 0.12
    start = pitch("a3") * chance.uniform(0.9, 1.2)
    return mix((sine(glide(start, start * 9, s, 1.3), s) * hold(s, 0.01, 0.07), 0.8), (puff(0.05, 900, 3500, 0.008), 0.35))


def shot_5():  # feather
    s = 0.13
    air = sweep(noise(s), glide(5200, 900, s, 2), 2.2) * fade(s, 0.004, 0.018)
    fall = triangle(glide(pitch("a6") * chance.uniform(0.85, 1.1), pitch("a4"), s, 2), s)
    return mix((air, 1), (fall * fade(s, 0.003, 0.02), 0.35))


def laser():
    s = 0.9
    f = pitch("a2") * (1 + 0.004 * sine(7, s))
    hum = sum(saw(f * k, s, k / 7) for k in (1, 1.006, 1.498, 2.995)) / 4
    beam = sweep(hum, 500 + 3800 * np.minimum(time(s) / 0.06, 1) * (0.8 + 0.2 * sine(23, s)), 1.5)
    return in_room(mix((beam * hold(s, 0.02, 0.25), 0.9), (puff(0.2, 2500, 9000, 0.03), 0.25)), CHAMBER, 0.2)


# --- The fight.

def enemy_hit():
    """Splinters of armour, without a tone."""
    s, place = 0.08, chance.uniform(0.75, 1.35)
    return mix((puff(s, 900 * place, 3000 * place, 0.007), 0.8), (crackle(s, 900, 2000, 5000, 0.015), 0.2),
               (puff(0.03, 400, 1200, 0.006), 0.5))


# Size is heard: a gnat pops, a gunship bursts, and a tower's burst is followed by the tower.

def explosion_1():
    s = 0.34
    pop = sweep(noise(s), glide(chance.uniform(4500, 6500), 700, s, 4)) * fade(s, 0.001, 0.035, 0.05)
    return in_room(mix((drive(high(pop, 350) * 2, 1.5), 1), (thump(chance.uniform(330, 430), 120, 0.15, 0.025), 0.5),
                       (crackle(s, 240, 2000, 7000, 0.07), 0.4)), CHAMBER, 0.15)


def explosion_3():
    s, place = 1.5, chance.uniform(0.85, 1.2)
    crunch = drive(band(noise(s), 500 * place, 2200 * place) * fade(s, 0.004, 0.11, 0.1) * 3, 2)
    out = blast(s, 1.4, 4200 * place)
    out[:, :len(crunch)] += crunch * 0.35
    return out


def tower_fall():
    """Heard with the burst itself: a second blow, deeper, and stones that take their time."""
    s, start = 2.6, samples(0.16)
    stones = crackle(s, 130, 500, 2600, 0.7) * 1.6 + band(noise(s), 350, 1500) * fade(s, 0.12, 0.45, 0.4) * 0.35
    second = blast(2.4, 2.4, 2600)
    out = np.pad(in_room(stones, HALL, 0.2), ((0, 0), (start, 0)))
    length = min(second.shape[1], out.shape[1] - start)
    out[:, start:start + length] += second[:, :length] * 0.8
    return out


def bomb():
    breath = sweep(noise(0.35), glide(300, 7000, 0.35), 1.5) * (time(0.35) / 0.35) ** 3
    big = blast(2.6, 2.2, 7000)
    fall = drive(sine(glide(pitch("a3"), pitch("a0"), 1.6, 2), 1.6) * fade(1.6, 0.01, 0.4), 2)
    start = samples(0.35)
    out = np.zeros((2, start + big.shape[1]))
    out[:, start:] += big
    out[:, :start] += breath * 0.5
    out[:, start:start + len(fall)] += fall * 0.5
    return out


# A boss dies: four seconds of blasts all over it, and then its end. Small speakers carry nothing below 500 Hz, so each has
# its bite above that.

def boss_blast(size, tone):
    s = 0.9 + 0.3 * size
    clang = sum(sine(f * tone, s) * fade(s, 0.001, 0.07 / (1 + i * 0.4)) for i, f in enumerate((523, 797, 1290, 1873)))
    bite = mix((drive(clang, 1.5), 0.16), (puff(0.25, 700, 4200, 0.04), 0.6))
    out = blast(s, 1 + size, 6500)
    out[:, :len(bite)] += bite
    return out


def boss_blast_1():
    return boss_blast(0.2, 1)


def boss_blast_2():
    return boss_blast(0.5, 0.8)


def boss_blast_3():
    return boss_blast(0.8, 0.66)


def boss_end():
    """It holds its breath, bursts twice, and its hull rains down."""
    s, start = 5.4, 0.22
    breath = sweep(noise(start), glide(500, 9000, start), 1.4) * (time(start) / start) ** 2
    t = time(s)
    roar = sweep(noise(s), 350 + 8500 * 0.5 ** (t / 0.42)) * fade(s, 0.002, 0.62, 0.4)
    fall = drive(sine(glide(pitch("d4"), pitch("d1"), s, 5), s) * fade(s, 0.002, 0.5), 3)
    rain = crackle(s, 420, 700, 5200, 1.1) + band(noise(s), 600, 2600) * fade(s, 0.3, 0.9, 0.5) * 0.12
    first = mix((drive(roar * 4, 2.2), 1), (fall, 0.7), (rain, 0.9), (low(noise(s), 130, 4) * fade(s, 0.02, 1.1, 0.5) * 5, 0.7))
    second = blast(3.2, 2.4, 8000)
    out = in_room(first, HALL, 0.25)
    full = np.zeros((2, samples(start) + out.shape[1]))
    full[:, samples(start):] += out
    full[:, :samples(start)] += breath * 0.35
    at = samples(start + 0.34)
    length = min(second.shape[1], full.shape[1] - at)
    full[:, at:at + length] += second[:, :length] * 0.9
    return full


# What the player must not miss lies between 700 and 4,000 Hz, where a phone's speaker is best; `listen.py` compares.

def hurt():
    """Metal struck from outside: a crack, and a cry that falls."""
    s = 0.42
    cry = low(pulse(glide(pitch("e6"), pitch("e5"), s, 1.6), s, 0.3) + saw(glide(pitch("a6"), pitch("a5"), s, 1.6), s) * 0.6, 4500)
    return in_room(mix((drive(cry * fade(s, 0.002, 0.11, 0.05), 2), 0.8), (drive(puff(0.3, 900, 4200, 0.05) * 2, 2), 0.9),
                       (thump(210, 70, 0.25, 0.04), 0.35)), CHAMBER, 0.15)


def danger():  # once, when few hit points are left
    note = lambda n: drive(low(pulse(pitch(n), 0.16, 0.4) + sine(pitch(n) * 2, 0.16) * 0.6, 5000), 1.5) * hold(0.16, 0.006, 0.04)
    gap = np.zeros(samples(0.05))
    return in_room(np.concatenate([note("a6"), gap, note("e6"), gap] * 3), CHAMBER, 0.2)


def shield_up():
    s = 0.7
    hum = sum(triangle(pitch(n) * d, s) for n in ("d4", "a4", "e5") for d in (1, 1.005)) / 6
    return in_room(mix((sweep(hum, glide(400, 6000, s), 2) * hold(s, 0.18, 0.35), 1), (bell("a6", 0.5, 0.1), 0.12, 0.2)), CHAMBER, 0.3)


def shield_break():
    s = 0.8
    glass = sum(bell(f, s, 0.07, ((1, 1), (2.76, 0.6), (5.4, 0.3))) for f in (87.3, 90.1, 94.6)) / 3
    return in_room(mix((glass, 0.5), (crackle(s, 420, 3000, 9000, 0.12), 0.9), (puff(0.3, 800, 6000, 0.04), 0.6),
                       (thump(260, 70, 0.3, 0.05), 0.7)), CHAMBER, 0.3)


def siren():
    cry = []
    for _ in range(3):
        s = 0.62
        f = np.concatenate([glide(pitch("d4"), pitch("a4"), 0.3, 1.6), np.full(samples(s) - samples(0.3), pitch("a4"))])
        horn = pulse(f, s, 0.35) + saw(f * 1.007, s) * 0.7 + saw(f / 2, s) * 0.5
        cry.append(peak(sweep(horn / 2, 700 + 2200 * np.minimum(time(s) / 0.3, 1), 1.2), 1100, 6) * hold(s, 0.03, 0.12))
    return in_room(np.concatenate(cry), HALL, 0.3)


# --- What is found.

def gold():
    return mix((bell("e6", 0.07, 0.05), 0.8), (bell("a6", 0.28, 0.055), 1, 0.05))


def coin_count():
    return mix((bell("a6", 0.09, 0.018), 1), (puff(0.01, 5000, 12000, 0.002), 0.3))


def item():
    return in_room(mix(*((pluck(n, 0.3, 0.07, 9) + bell(n, 0.3, 0.06) * 0.5, 1, i * 0.055)
                         for i, n in enumerate(("a5", "d6", "e6")))), CHAMBER, 0.2)


def power_up():
    s = 0.5
    rise = sweep(sum(saw(glide(pitch("d4"), pitch("d5"), s, 0.8) * d, s) for d in (1, 1.007, 0.994)) / 3,
                 glide(500, 7000, s), 1.4) * hold(s, 0.03, 0.2)
    chord = [(bell(n, 0.7, 0.14), 0.35, 0.3 + i * 0.03) for i, n in enumerate(("d5", "a5", "d6", "e6"))]
    return in_room(mix((rise, 0.6), *chord), CHAMBER, 0.25)


def ship_level_up():
    steps = ("a4", "d5", "e5", "a5", "d6", "e6", "a6")
    notes = [(pluck(n, 0.5, 0.1, 9) * 0.7 + bell(n, 0.5, 0.1) * 0.5, 0.6 + i * 0.05, i * 0.065) for i, n in enumerate(steps)]
    last = [(bell(n, 1.1, 0.22), 0.45, 0.52) for n in ("a5", "e6", "a6")]
    air = band(noise(0.55), 2000, 9000) * (time(0.55) / 0.55) ** 2 * hold(0.55, 0.3, 0.03)
    return in_room(mix(*notes, *last, (air, 0.25), (thump(160, 55, 0.4, 0.09), 0.5, 0.52)), HALL, 0.25)


def star(name, sparkle):
    parts = [(bell(name, 0.9, 0.2), 1), (pluck(name, 0.4, 0.06, 12), 0.5), (thump(220, 90, 0.12, 0.03), 0.5)]
    glints = chance.permutation(["a7", "e7", "d7", "a6", "e7", "a7"])[:sparkle]
    parts += [(bell(str(n), 0.25, 0.05), 0.16, 0.08 + i * 0.06) for i, n in enumerate(glints)]
    return in_room(mix(*parts), CHAMBER, 0.35)


def star_1():
    return star("d6", 2)


def star_2():
    return star("e6", 3)


def star_3():
    return star("a6", 6)


def reward():
    run = [(bell(n, 0.6, 0.12) + pluck(n, 0.6, 0.07, 8) * 0.4, 0.7, i * 0.07) for i, n in enumerate(("d5", "a5", "d6", "f#6", "a6"))]
    return in_room(mix(*run, *((bell(n, 1.0, 0.2), 0.35, 0.37) for n in ("d6", "f#6", "a6", "d7"))), HALL, 0.2)


def box_open():
    latch = [(puff(0.03, 900, 4000, 0.005), 0.9, at) for at in (0, 0.09)]
    lid = sweep(noise(0.45), glide(400, 5000, 0.45), 1.6) * hold(0.45, 0.25, 0.15)
    light = [(bell(n, 1.3, 0.25, attack=0.02), 0.3, 0.42 + i * 0.045) for i, n in enumerate(("d5", "a5", "d6", "e6", "a6"))]
    return in_room(mix(*latch, (thump(200, 80, 0.15, 0.03), 0.8, 0.09), (lid, 0.35, 0.1), *light), HALL, 0.25)


def wheel_tick():
    return mix((sine(glide(1900, 1200, 0.03, 2), 0.03) * fade(0.03, 0.0005, 0.004), 1), (puff(0.012, 2500, 7000, 0.002), 0.5))


# --- Screens.

def button_click():
    return mix((sine(glide(pitch("a5"), pitch("e5"), 0.07, 2), 0.07) * fade(0.07, 0.001, 0.011), 1),
               (puff(0.015, 1500, 5000, 0.003), 0.35))


def map_select():
    return in_room(mix((pluck("a4", 0.3, 0.06), 0.8), (pluck("e5", 0.4, 0.09), 1, 0.07), (bell("e6", 0.3, 0.06), 0.2, 0.07)), CHAMBER, 0.2)


def popup():
    s = 0.3
    air = sweep(noise(s), np.concatenate([glide(400, 3200, s / 2), glide(3200, 900, s / 2)])[:samples(s)], 1.3)
    return mix((air * hold(s, 0.12, 0.16), 1), (sine(glide(220, 440, 0.16), 0.16) * hold(0.16, 0.05, 0.1), 0.2, 0.06))


# --- How loud each one is in the ear, in decibels below the heaviest bomb; only the end of a boss
# is louder. Shots are played at half of their volume besides.

LEVELS = {
    shot_1: -16.3, shot_2: -16.3, shot_3: -16.3, shot_4: -16.3, shot_5: -16.3,
    explosion_1: -10, explosion_3: -3, tower_fall: -1.5, bomb: 0,
    boss_blast_1: -5, boss_blast_2: -4, boss_blast_3: -3, boss_end: 4,
    laser: -9, enemy_hit: -21, shield_up: -9, hurt: 0, danger: -1, shield_break: -6, siren: -5,
    gold: -14, coin_count: -19, item: -10, power_up: -7, ship_level_up: -6,
    star_1: -8, star_2: -7.5, star_3: -7, reward: -7, box_open: -7, wheel_tick: -20,
    button_click: -16, map_select: -11, popup: -15,
}
HEAVIEST = -12  # loudness as in synth.loudness
# What comes all the time has several takes, NAME.2.ogg and so on, which take turns in play.
TAKES = {shot_1: 3, shot_2: 3, shot_3: 3, shot_4: 3, shot_5: 3, enemy_hit: 4, explosion_1: 4, explosion_3: 3}


def main():
    wanted = sys.argv[1:]
    for recipe, level in LEVELS.items():
        if wanted and recipe.__name__ not in wanted:
            continue
        for take in range(1, TAKES.get(recipe, 1) + 1):
            name = recipe.__name__ + (f".{take}" if take > 1 else "")
            begin(name)
            x = np.atleast_2d(recipe())
            x = x * 10 ** ((HEAVIEST + level - loudness(x)) / 20)
            if np.abs(x).max() > 0.84:  # 1.5 dB below the end: files that are packed and unpacked grow a little
                x = 0.84 * np.tanh(x / 0.84)
            save(name, ended(x))


if __name__ == "__main__":
    main()
