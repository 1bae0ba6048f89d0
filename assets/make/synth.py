"""Instruments and rooms from which the game's sounds are made. A sound is an array of samples between -1 and 1."""
import subprocess

import numpy as np

RATE = 44100


def times(seconds):
    return np.arange(int(seconds * RATE)) / RATE


def pitch(note):
    """Frequency of a note: 69 is the A of 440 Hz, 12 steps make an octave."""
    return 440 * 2 ** ((note - 69) / 12)


# Instruments: (note, seconds) -> samples


def partials(note, seconds, parts, attack=0.003):
    """Each part: how many times the ground note, how loud, after how many seconds it has faded to a third."""
    t = times(seconds)
    total = sum(loud * np.sin(2 * np.pi * pitch(note) * ratio * t) * np.exp(-t / fade) for ratio, loud, fade in parts)
    return ended(total * np.minimum(1, t / attack))


def marimba(note, seconds=0.9):
    return partials(note, seconds, [(1, 1, 0.22), (3.93, 0.22, 0.06), (9.2, 0.06, 0.02)])


def kalimba(note, seconds=1.4):
    return partials(note, seconds, [(1, 1, 0.4), (2, 0.18, 0.2), (5.4, 0.1, 0.05), (0.5, 0.1, 0.3)])


def bell(note, seconds=1.6):
    return partials(
        note, seconds, [(1, 1, 0.5), (2.01, 0.4, 0.35), (3.01, 0.18, 0.2), (4.2, 0.1, 0.1), (1.003, 0.4, 0.5)]
    )


def glass(note, seconds=0.5):
    return partials(note, seconds, [(1, 1, 0.12), (2.76, 0.5, 0.07), (5.4, 0.25, 0.03)], 0.001)


def horn(note, seconds=0.5):
    """Soft brass for the great moments."""
    t = times(seconds)
    parts = sum(
        np.sin(2 * np.pi * pitch(note) * k * t + 0.3 * np.sin(2 * np.pi * 5 * t)) / k**1.7 for k in range(1, 7)
    )
    return parts * swell(t, 0.03, seconds * 0.45)


def pad(note, seconds):
    t = times(seconds)
    parts = sum(
        np.sin(2 * np.pi * pitch(note) * ratio * t) * loud
        for ratio, loud in ((1, 1), (1.004, 0.8), (2, 0.2), (0.998, 0.7))
    )
    return parts * swell(t, seconds * 0.35, seconds * 0.45)


def swell(t, attack, release):
    end = t[-1] if len(t) else 0
    return np.clip(t / attack, 0, 1) * np.clip((end - t) / release, 0, 1)


def slide(start, end, seconds, fade=0.08, attack=0.004):
    """A round tone that glides from one frequency to another: bubbles, pops."""
    t = times(seconds)
    frequency = start * (end / start) ** (t / seconds)
    return ended(np.sin(2 * np.pi * np.cumsum(frequency) / RATE) * np.exp(-t / fade) * np.minimum(1, t / attack))


def knock(weight=1.0, seconds=0.16):
    """Something hard on wood: the heavier, the lower."""
    t = times(seconds)
    chance = np.random.default_rng(int(weight * 1000))
    total = sum(
        loud * np.sin(2 * np.pi * tone / weight * t + chance.uniform(0, 6)) * np.exp(-t / (fade * weight))
        for tone, loud, fade in ((620, 0.8, 0.02), (1130, 1, 0.014), (1870, 0.6, 0.009), (2950, 0.35, 0.006))
    )
    return ended(total * np.minimum(1, t / 0.0008) + 0.5 * band(noise(seconds), 900, 4200) * np.exp(-t / 0.004))


def clack(weight=1.0, seconds=0.07):
    """A die on wood or on another die: small, bright and over at once."""
    t = times(seconds)
    chance = np.random.default_rng(int(weight * 1000))
    total = sum(
        loud * np.sin(2 * np.pi * tone / weight * t + chance.uniform(0, 6)) * np.exp(-t / fade)
        for tone, loud, fade in ((850, 0.8, 0.009), (1650, 0.9, 0.006), (2900, 0.9, 0.005), (4700, 0.6, 0.003))
    )
    return ended(total * np.minimum(1, t / 0.0004) + 1.2 * band(noise(seconds), 1800, 9000) * np.exp(-t / 0.003))


def ended(sound):
    """Lets the last third of a note die away: one that is cut off clicks."""
    size = len(sound) // 3
    sound[-size:] *= np.cos(np.linspace(0, np.pi / 2, size)) ** 2
    return sound


def noise(seconds):
    """The same for the same length, so that a sound stays as it is when others change."""
    size = int(seconds * RATE)
    return np.random.default_rng(size).uniform(-1, 1, size)


def breath(seconds, path, width=0.8, peak=0.5):
    """Air that rushes by: noise whose colour follows `path` (frequencies spread over the time), loudest at `peak`."""
    t = times(seconds)
    air = noise(seconds)
    total, steps = np.zeros(len(t)), 24
    middles = np.interp(np.linspace(0, 1, steps), np.linspace(0, 1, len(path)), path)
    for index, middle in enumerate(middles):
        window = np.clip(1 - np.abs(t / seconds * (steps - 1) - index), 0, 1)
        total += band(air, middle * (1 - width / 2), middle * (1 + width / 2)) * window
    shape = np.where(t < peak * seconds, t / (peak * seconds), (seconds - t) / ((1 - peak) * seconds))
    return total * shape**1.6


# Work on sounds


def band(sound, low, high):
    """Keeps what lies between two frequencies, with soft edges."""
    size = len(sound)
    frequency = np.maximum(np.fft.rfftfreq(size, 1 / RATE), 1)
    keep = (
        1 / np.sqrt((1 + (low / frequency) ** 4) * (1 + (frequency / high) ** 4))
        if low
        else 1 / np.sqrt(1 + (frequency / high) ** 4)
    )
    return np.fft.irfft(np.fft.rfft(sound) * keep, size)


def together(*parts):
    """Each part: (second at which it starts, sound, loudness)."""
    end = max(int(start * RATE) + len(sound) for start, sound, _ in parts)
    total = np.zeros(end)
    for start, sound, loud in parts:
        at = int(start * RATE)
        total[at : at + len(sound)] += sound * loud
    return total


def near(*parts):
    """Parts played close to the ear, as a touch is."""
    return echoing(together(*parts), 0.13, 0.22)


def room(*parts):
    """Parts played in a small warm room."""
    return echoing(together(*parts), 0.19, 0.45)


def hall(*parts):
    """Parts played in a hall, for the great moments."""
    return echoing(together(*parts), 0.22, 0.8)


def echoing(sound, amount, seconds):
    t = times(seconds)
    echo = band(noise(seconds), 200, 3800) * np.exp(-t / (seconds / 5))
    echo *= amount / np.sqrt(np.sum(echo**2))
    size = len(sound) + len(echo)
    wet = np.fft.irfft(np.fft.rfft(sound, size) * np.fft.rfft(echo, size), size)
    wet[: len(sound)] += sound
    return wet


def around(sound, seconds):
    """Bends a sound into a loop: what rings on after its end sounds at its beginning."""
    size = int(seconds * RATE)
    total = np.zeros(size)
    for start in range(0, len(sound), size):
        piece = sound[start : start + size]
        total[: len(piece)] += piece
    return total


def heard(sound):
    """Loudness of the loudest tenth of a second, as ears weigh what a phone's speaker plays of it."""
    weighed = band(sound, 400, 9000) ** 2
    window = min(len(weighed), RATE // 10)
    sums = np.cumsum(np.concatenate([[0], weighed]))
    return np.sqrt(np.max(sums[window:] - sums[:-window]) / (RATE // 10))


def level(sound, loudness):
    """Brings a sound to a loudness; only its highest peaks are rounded off. No phone plays what lies below 160 Hz."""
    sound = band(sound, 160, 12000)
    sound *= loudness / heard(sound)
    knee, top = 0.6, 0.89
    over = np.abs(sound) > knee
    sound[over] = np.sign(sound[over]) * (knee + (top - knee) * np.tanh((np.abs(sound[over]) - knee) / (top - knee)))
    return sound


def trimmed(sound):
    """Without the rest that nobody hears, and silent at both ends."""
    audible = np.nonzero(np.abs(sound) > 0.012 * np.max(np.abs(sound)))[0]
    sound = sound[: audible[-1] + 1].copy()
    fade_in, fade_out = 44, min(len(sound) // 3, RATE // 5)
    sound[:fade_in] *= np.linspace(0, 1, fade_in)
    sound[-fade_out:] *= np.cos(np.linspace(0, np.pi / 2, fade_out)) ** 2
    return sound


def from_silence(loop):
    """Turns a loop so that it begins where it crosses zero, unless it begins with a silence of its own."""
    if np.max(np.abs(loop[: RATE // 200])) < 0.001:
        return loop
    crossings = np.nonzero((loop[:-1] <= 0) & (loop[1:] > 0))[0]
    return np.roll(loop, -crossings[0]) if len(crossings) else loop


def save(path, sound):
    """In Ogg Vorbis, the same bytes each time."""
    samples = (np.clip(sound, -1, 1) * 32767).round().astype("<i2").tobytes()
    form = ["--raw", "--raw-chan=1", f"--raw-rate={RATE}", "--serial=1"]
    subprocess.run(["oggenc", "--quiet", "--quality=3", *form, f"--output={path}", "-"], input=samples, check=True)
