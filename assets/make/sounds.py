#!/usr/bin/python3
"""Makes assets/sounds: one file for every sound that the game plays by name, and the music.

Needs Debian's python3-numpy and vorbis-tools. To the ear the music lies lowest, touches are light, and prizes shine.
"""
from pathlib import Path

import numpy as np

from synth import (
    RATE,
    around,
    band,
    bell,
    breath,
    clack,
    from_silence,
    glass,
    hall,
    horn,
    kalimba,
    knock,
    level,
    marimba,
    near,
    noise,
    pad,
    partials,
    room,
    save,
    slide,
    swell,
    times,
    together,
    trimmed,
)

FOLDER = Path(__file__).resolve().parent.parent / "sounds"


# Parts are (second at which it starts, sound, loudness).


def run(instrument, melody, gap, loud, start=0.0):
    """Notes one after another; a note may be a chord."""
    chords = [note if isinstance(note, tuple) else (note,) for note in melody]
    return [(start + index * gap, instrument(note), loud) for index, chord in enumerate(chords) for note in chord]


def glitter(start, count, seconds=0.6):
    chance = np.random.default_rng(count)
    notes = chance.choice([84, 86, 88, 91, 93, 96, 98, 100, 103], count)
    return [
        (start + seconds * index / count, glass(note), 0.16 * (1 - 0.6 * index / count))
        for index, note in enumerate(notes)
    ]


def thump(start, loud):
    return start, slide(420, 130, 0.28, 0.07), loud


def landing_dice(moments, seed):
    """One hard landing for each die, softer than the one before, and three hops that shrink."""
    chance = np.random.default_rng(seed)
    parts = []
    for index, at in enumerate(moments):
        loud, weight = 0.92**index, chance.uniform(0.85, 1.25)
        parts += [(at, clack(weight), loud), (at, slide(420, 250, 0.07, 0.02), 0.4 * loud)]
        for wait, softer in ((0.075, 0.45), (0.05, 0.22), (0.03, 0.1)):
            at += wait * chance.uniform(0.85, 1.2)
            parts.append((at, clack(weight * 0.9), loud * softer))
    return parts


# Touches


def click():
    return together((0, slide(1250, 700, 0.07, 0.016, 0.001), 1), (0, knock(0.8, 0.05), 0.25))


def hold():
    return near((0, clack(1.15), 1), (0, slide(520, 380, 0.06, 0.02), 0.4))


def blob(low, high):
    return together((0, slide(low, high, 0.07, 0.035), 1), (0.012, slide(low * 2, high * 2, 0.05, 0.02), 0.15))


def bubble_pop():
    return near(
        (0, slide(380, 1250, 0.06, 0.03), 1), (0.05, knock(0.6, 0.05), 0.3), (0.06, slide(900, 500, 0.08, 0.02), 0.3)
    )


def wrong():
    t = times(0.16)
    buzz = sum(np.sin(2 * np.pi * 311 * k * t) / k for k in (1, 2, 3, 5, 7)) * swell(t, 0.01, 0.05)
    return near((0, buzz, 1), (0.2, buzz, 1))


def card():
    return together((0, breath(0.12, [1200, 3000], 1.0, 0.7), 1.4), (0.09, knock(0.7, 0.06), 0.5))


# Air


def enter():
    return together((0, breath(0.26, [500, 1500, 2600], 0.9, 0.6), 1.6), (0.17, slide(300, 620, 0.14, 0.05), 0.5))


def leave():
    return together((0, breath(0.26, [2600, 1300, 450], 0.9, 0.35), 1.6), (0, slide(620, 260, 0.14, 0.05), 0.4))


def curtain_closes():
    return room((0, breath(0.55, [350, 900, 1400], 1.0, 0.3), 1.6), thump(0.42, 0.6))


def curtain_opens():
    return room((0, breath(0.55, [1100, 700, 300], 1.0, 0.3), 1.6), (0.05, slide(180, 360, 0.2, 0.08), 0.3))


def rewind():
    return near((0, breath(0.5, [2200, 900, 2400], 0.9, 0.6), 1.4), *run(marimba, [72, 79], 0.12, 0.35, 0.25))


def static():
    t = times(0.55)
    flicker = 0.6 + 0.4 * np.sign(np.sin(2 * np.pi * 31 * t) + 0.4 * np.sin(2 * np.pi * 47 * t))
    return band(noise(0.55), 500, 3200) * flicker * swell(t, 0.02, 0.2)


# Dice and the board


def dice():
    return room(*landing_dice([0.1, 0.155, 0.25, 0.3, 0.38], seed=3))


def shaken_dice():
    chance = np.random.default_rng(9)
    shakes = [
        (0.04 + index * 0.06 + chance.uniform(0, 0.02), knock(chance.uniform(0.65, 1.0)), chance.uniform(0.2, 0.5))
        for index in range(12)
    ]
    return room(*shakes, *landing_dice([0.9, 1.0, 1.1, 1.2, 1.3], seed=4))


def dice_gather():
    return near(
        (0, breath(0.35, [600, 1600, 900], 0.9, 0.5), 1),
        *[(0.08 + index * 0.06, knock(0.8 + 0.05 * index), 0.4) for index in range(5)],
    )


def dice_fly():
    return room((0, breath(0.5, [700, 2000, 3000], 0.9, 0.6), 1), *run(marimba, [67, 69, 72, 74, 79], 0.09, 0.4, 0.1))


def round_played():
    return room((0, knock(1.2), 0.5), thump(0, 0.5), *run(kalimba, [72, 79, 84], 0.07, 0.6, 0.02))


def door():
    return room(
        (0, breath(0.28, [300, 500, 420], 0.9, 0.7), 1),
        thump(0.24, 1),
        (0.24, knock(1.7), 0.7),
        (0.31, knock(1.4), 0.25),
    )


def ice():
    chance = np.random.default_rng(2)
    cracks = [
        (chance.uniform(0, 0.16), knock(chance.uniform(0.45, 0.7), 0.05), chance.uniform(0.2, 0.6)) for _ in range(9)
    ]
    return room(*cracks, *run(glass, [96, 91, 93, 88, 84], 0.035, 0.25, 0.05))


def bite():
    hiss = band(noise(0.42), 2200, 6000) * swell(times(0.42), 0.06, 0.12)
    return near((0, hiss, 0.7), (0.36, knock(0.9), 0.8), (0.42, slide(420, 130, 0.3, 0.12), 0.9))


def spinning():
    """Ticks of a wheel that turns fast and comes slowly and softly to rest."""
    ticks = 46
    moments = [4.8 * (1 - (1 - index / ticks) ** (1 / 3)) for index in range(ticks)]
    return near(
        *[(at, knock(0.75 + 0.1 * (index % 2), 0.08), 1 - 0.65 * index / ticks) for index, at in enumerate(moments)]
    )


# News and prizes


def your_turn():
    return near((0, knock(1.1), 0.8), (0.13, knock(0.95), 1), (0.27, bell(79, 0.8), 0.45))


def tune(instrument, melody, gap, sparks=0):
    return room(*run(instrument, melody, gap, 1), *glitter(gap * len(melody) * 0.7, sparks))


def fanfare(melody, last, gap, sparks):
    """A short call, then a chord that stays."""
    call = run(lambda note: horn(note, gap * 1.5), melody, gap, 0.3) + run(kalimba, melody, gap, 0.6)
    end = gap * len(melody)
    chord = [(end, horn(note, 1.0), 0.22) for note in last] + [(end, kalimba(note + 12), 0.35) for note in last]
    return hall(*call, *chord, thump(end, 0.7), *glitter(end + 0.08, sparks, 0.8))


def coins(count, seconds):
    parts = []
    for index in range(count):
        note, at = [88, 91, 86, 93, 89][index % 5], seconds * index / count
        parts += [(at, glass(note, 0.35), 0.5), (at + 0.045, glass(note + 5, 0.5), 0.4)]
    return room(*parts)


def bought():
    return hall(thump(0, 0.8), *run(glass, [86, 91, 91, 96], 0.045, 0.45), *run(bell, [72, 79, 84], 0.08, 0.4, 0.16))


def stamp():
    return room(thump(0, 1), (0, knock(1.5), 0.6), *run(bell, [76, 83], 0.09, 0.4, 0.1), *glitter(0.2, 5))


def chest_lands():
    return hall(thump(0, 1), (0, knock(2.0), 0.8), (0.11, knock(1.6), 0.3), *run(glass, [88, 91, 86], 0.05, 0.18, 0.05))


def chest_strains():
    """The lid rattles, harder and harder."""
    rattles = [(0.11 * index, knock(1.5 - 0.06 * index), 0.3 + 0.09 * index) for index in range(8)]
    return room(*rattles, (0, breath(0.9, [300, 900, 2400], 0.9, 0.9), 0.6))


def chest():
    t = times(0.32)
    creak = (
        sum(np.sin(2 * np.pi * tone * (t + t**2)) for tone in (140, 213, 290)) * noise(0.32) ** 2 * swell(t, 0.1, 0.1)
    )
    return hall(
        (0, band(creak, 120, 1500), 0.5),
        thump(0.3, 0.9),
        (0.3, knock(1.4), 0.5),
        *run(kalimba, [67, 72, 76, 79, 84], 0.06, 0.5, 0.34),
        *glitter(0.5, 10, 0.9),
    )


def gift(melody, sparks):
    t = times(0.22)
    paper = band(noise(0.22), 1200, 4500) * swell(t, 0.03, 0.15) * np.abs(np.sin(2 * np.pi * 23 * t))
    return room(
        (0, paper, 0.6),
        (0.14, slide(300, 1000, 0.07, 0.04), 0.8),
        *run(kalimba, melody, 0.07, 0.6, 0.2),
        *glitter(0.35, sparks),
    )


def golden_lock():
    return hall(
        (0, knock(1.1), 0.6), (0.05, bell(64), 0.5), *run(bell, [71, 76, 83], 0.12, 0.35, 0.12), *glitter(0.4, 9, 0.8)
    )


def nothing_inside():
    return room((0, horn(76, 0.34), 1), (0.2, horn(74, 0.34), 1), (0.4, horn(71, 0.7), 1))


def message(*melody):
    return near(*run(marimba, melody, 0.085, 1), *run(glass, [note + 12 for note in melody], 0.085, 0.1))


def message_sent():
    return together((0, breath(0.2, [900, 2400], 0.9, 0.5), 0.8), (0.08, slide(420, 900, 0.1, 0.04), 0.8))


# Loops: each gives its sound and its seconds


def bar(note):
    """Struck so shortly that it is still again after a twentieth of a second."""
    return partials(note, 0.04, [(1, 1, 0.0065), (3.93, 0.25, 0.003)], 0.001)


def score():
    """A point has a twentieth of a second, and its note is still at both ends of that: wherever it stops, none is cut."""
    return together(*run(bar, [79, 83, 81, 83], 0.05, 1, 0.009)), 0.2


def warning():
    return (
        near((0, knock(0.8), 1), (0, marimba(79, 0.3), 0.5), (0.5, knock(0.95), 0.7), (0.5, marimba(74, 0.3), 0.4)),
        1.0,
    )


def searching():
    steps = run(lambda note: kalimba(note, 0.8), [69, 76, 72, 76, 67, 74, 71, 74], 0.25, 0.5)
    return (
        hall(*steps, (0, slide(70, 55, 0.4, 0.15), 0.6), (1, slide(70, 55, 0.4, 0.15), 0.6), (0, pad(57, 2.4), 0.06)),
        2.0,
    )


def shimmer():
    chance = np.random.default_rng(12)
    notes = chance.choice([84, 86, 88, 91, 93, 96, 98], 32)
    sparks = [
        (index * 0.125 + chance.uniform(0, 0.04), glass(note, 0.6), chance.uniform(0.1, 0.4))
        for index, note in enumerate(notes)
    ]
    return hall(*sparks, *[(0, pad(note, 5.5), 0.1) for note in (60, 67, 72, 76)]), 4.0


def treasure():
    """A curious little tune while a box is still shut."""
    parts = []
    for bar, chord in enumerate([(60, 64, 67), (57, 60, 64), (62, 65, 69), (55, 59, 65)]):
        start = bar * 2.0
        ripple = [
            chord[0] + 12,
            chord[1] + 12,
            chord[2] + 12,
            chord[1] + 12,
            chord[2] + 12,
            chord[0] + 24,
            chord[2] + 12,
            chord[1] + 12,
        ]
        parts += [(start, marimba(chord[0] - 12), 0.9), (start + 1, marimba(chord[0] - 12), 0.7)]
        parts += run(lambda note: kalimba(note, 0.7), ripple, 0.25, 0.48, start)
        parts += [(start + 0.25 + step * 0.5, knock(0.55, 0.05), 0.12) for step in range(4)]
    return room(*parts), 8.0


# Music: for every chord its bass and its notes, for every bar its chord and its melody as (beat, note)

CHORDS = {
    "F": (53, [57, 60, 65, 69]),
    "Dm7": (50, [57, 60, 62, 65]),
    "Bb": (46, [58, 62, 65, 69]),
    "C": (48, [55, 60, 64, 67]),
    "Gm7": (55, [58, 62, 65, 67]),
    "Am7": (57, [57, 60, 64, 67]),
    "Csus": (48, [55, 60, 65, 67]),
}
BARS = [
    ("F", [(0, 69), (1.5, 72), (2.5, 77)]),
    ("Dm7", [(0, 74), (1.5, 72), (3, 69)]),
    ("Bb", [(0, 74), (1.5, 77), (2.5, 74)]),
    ("C", [(0, 76), (2, 67), (3, 72)]),
    ("F", [(0, 69), (1.5, 72), (2.5, 77)]),
    ("Dm7", [(0, 81), (1.5, 77), (3, 74)]),
    ("Gm7", [(0, 70), (1.5, 74), (2.5, 77)]),
    ("C", [(0, 76), (1.5, 74), (3, 72)]),
    ("Bb", [(0, 77), (1, 74), (2, 77), (3, 81)]),
    ("C", [(0, 79), (1.5, 76), (3, 72)]),
    ("Am7", [(0, 76), (1.5, 72), (2.5, 69)]),
    ("Dm7", [(0, 74), (1.5, 77), (2.5, 81)]),
    ("Gm7", [(0, 79), (1.5, 77), (2.5, 74)]),
    ("Bb", [(0, 77), (1.5, 74), (3, 70)]),
    ("Csus", [(0, 77), (2, 79)]),
    ("C", [(0, 76), (2, 72), (3, 70)]),
]
BEAT = 0.625


def music():
    parts = []
    for bar, (name, melody) in enumerate(BARS):
        start, (bass, chord) = bar * 4 * BEAT, CHORDS[name]
        parts += [(start, marimba(bass, 1.2), 0.6), (start + 2.5 * BEAT, marimba(bass, 1.0), 0.4)]
        parts += [(start, pad(note, 5 * BEAT), 0.035) for note in chord]
        parts += run(marimba, [chord[degree] for degree in (0, 2, 1, 3, 2, 1, 3, 2)], BEAT / 2, 0.24, start)
        parts += [(start + beat * BEAT, kalimba(note, 1.6), 0.34) for beat, note in melody]
        parts += [(start + (beat + 0.5) * BEAT, knock(0.6, 0.05), 0.05) for beat in range(4)]
    return hall(*parts), len(BARS) * 4 * BEAT


# Name of the file: loudness, what makes it, with what

SOUNDS = {
    "Click": (0.076, click),
    "SaveDice": (0.095, hold),
    "Blob": (0.086, blob, 520, 1050),
    "Blob02": (0.078, blob, 720, 1450),
    "BubblePop": (0.12, bubble_pop),
    "BuzzerWrong": (0.16, wrong),
    "CardFlip": (0.08, card),
    "SwishIn": (0.076, breath, 0.24, [350, 1500, 2900], 0.9, 0.3),
    "SwishOut": (0.06, breath, 0.22, [2900, 1000, 300], 0.9, 0.14),
    "Swoosh": (0.073, breath, 0.42, [500, 1900, 700], 0.9, 0.27),
    "FastEnter": (0.11, enter),
    "FastExit": (0.10, leave),
    "LoadingIn": (0.13, curtain_closes),
    "LoadingOut": (0.11, curtain_opens),
    "ResetTurn": (0.12, rewind),
    "TvStaticNoise": (0.07, static),
    "Dice": (0.12, dice),
    "TutorialDiceRollAnim": (0.12, shaken_dice),
    "LastRoll01": (0.13, dice_gather),
    "LastRoll02": (0.13, dice_fly),
    "RoundPlayed": (0.12, round_played),
    "PlayedDeckDoor": (0.15, door),
    "Ice": (0.11, ice),
    "SnakeBite": (0.14, bite),
    "Spinning": (0.12, spinning),
    "ChangeTurn": (0.14, your_turn),
    "SectionBonus": (0.17, tune, kalimba, [72, 76, 79, 84, 88], 0.08, 8),
    "OpponentVictory": (0.17, tune, kalimba, [(84, 76), (81, 72), (77, 69), (79, 67)], 0.2),
    "GameLunch": (0.17, tune, kalimba, [65, 69, 72, (77, 65), (81, 69, 57)], 0.14, 10),
    "Star": (0.13, tune, bell, [84], 0.1, 4),
    "BonusStar": (0.16, tune, bell, [79, 84, 91], 0.07, 7),
    "Quorvo": (0.21, fanfare, [72] * 5, [72, 76, 79, 84], 0.09, 16),
    "Victory": (0.19, fanfare, [67, 67, 72], [64, 67, 72, 76], 0.14, 12),
    "Levelup": (0.18, fanfare, [65, 67, 69, 70, 72], [69, 72, 77, 81], 0.09, 14),
    "FoundOpp": (0.16, fanfare, [74], [62, 67, 74, 83], 0.13, 6),
    "ProgressHit": (0.11, coins, 1, 0),
    "GetReward": (0.11, coins, 4, 0.3),
    "FullCapacity": (0.13, coins, 8, 0.5),
    "ShopOK": (0.17, bought),
    "RewardCalendarGainedReward": (0.17, stamp),
    "ChestLands": (0.20, chest_lands),
    "ChestStrains": (0.12, chest_strains),
    "OpenChest": (0.18, chest),
    "OpenGift": (0.15, gift, [77, 81, 84], 5),
    "OpenGift02": (0.17, gift, [72, 77, 81, 84, 89], 10),
    "GainedTrunCard": (0.17, gift, [67, 74, 79, 86], 8),
    "GGGold": (0.17, golden_lock),
    "GGEmpty": (0.18, nothing_inside),
    "MessageNew": (0.13, message, 79, 84),
    "MessageRecieve": (0.13, message, 76, 72),
    "MessageSent": (0.10, message_sent),
}

# Pops also run as loops, as they are, while numbers count up: each ends with the pause before the next.
POPS = {"Blob", "Blob02"}
PAUSE = 0.14

LOOPS = {
    "Score": (0.072, score),
    "TimerWarningSound": (0.13, warning),
    "SearchOppLoop": (0.1, searching),
    "Chime": (0.048, shimmer),
    "GachaponBG": (0.084, treasure),
    "Music": (0.082, music),
}


def main():
    FOLDER.mkdir(exist_ok=True)
    for name, (loudness, make, *how) in SOUNDS.items():
        pause = np.zeros(int(PAUSE * RATE) if name in POPS else 0)
        save(FOLDER / f"{name}.ogg", np.append(trimmed(level(make(*how), loudness)), pause))
    for name, (loudness, make) in LOOPS.items():
        save(FOLDER / f"{name}.ogg", from_silence(level(around(*make()), loudness)))
    print(f"{len(SOUNDS)} sounds, {len(LOOPS)} loops")


if __name__ == "__main__":
    main()
