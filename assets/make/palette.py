#!/usr/bin/python3
"""The game's colours: the pictures and the theme of the screens are made of these.

Run it to write them down in assets/pictures/PALETTE.md; it refuses a text that can't be read well on its ground.
"""
from pathlib import Path
from typing import NamedTuple


class Material(NamedTuple):
    """What a thing in a picture is made of, lit from above."""

    light: str
    base: str
    deep: str
    edge: str
    ink: str


class Ground(NamedTuple):
    """What text stands on: a soft gradient with a light rim above and a dark edge below."""

    use: str
    high: str
    low: str
    rim: str
    edge: str
    text: str


def mix(first, second, share):
    pairs = zip(bytes.fromhex(first[1:]), bytes.fromhex(second[1:]))
    return "#" + "".join(f"{round(a + (b - a) * share):02X}" for a, b in pairs)


def material(light, base, deep, dark=0.8):
    return Material(light, base, deep, mix(deep, "#1A0A40", 0.28), mix(deep, "#130A38", dark))


MATERIALS = {
    "ivory": material("#FFFFFF", "#FFF3DC", "#F3D9B1", 0.91),
    "white": material("#FFFFFF", "#F4F5FF", "#CDD3F7", 0.91),
    "gold": material("#FFE873", "#FFC52E", "#F59300"),
    "orange": material("#FFB95C", "#FF8C1F", "#EB5E00"),
    "red": material("#FF8A80", "#FB3F56", "#CF1745"),
    "pink": material("#FFA6D5", "#FF5FAE", "#D92C8A"),
    "purple": material("#D9A2FF", "#A952F5", "#7424CB"),
    "blue": material("#7CD3FF", "#2B9BFF", "#1463DB"),
    "cyan": material("#A6FBFF", "#28D9EE", "#0A96CC"),
    "green": material("#A4F26B", "#3FCB4F", "#12974A"),
    "silver": material("#FFFFFF", "#CBD6EE", "#8C9CC6", 0.86),
    "bronze": material("#FFC79A", "#E08A4C", "#AD5426"),
    "wood": material("#E0975A", "#B9652F", "#8A3F1C"),
    "card": material("#FFDDAE", "#E5AC6C", "#C07F43"),
    "night": material("#7A70E6", "#4A3FBE", "#2E2587"),
    "skin_0": material("#FFDDB8", "#F8C592", "#E39F68"),
    "skin_1": material("#FFEBDD", "#FFD6BC", "#F2AF8C"),
    "skin_2": material("#EDBE8C", "#D99B64", "#BA7542"),
    "skin_3": material("#B47C58", "#96603F", "#73432A"),
    "skin_4": material("#FFE3BF", "#FACE9B", "#E2A466"),
    "skin_5": material("#C98F62", "#AE7046", "#8A502E"),
    "skin_6": material("#96664D", "#774B38", "#573427"),
    "hair_black": material("#6A5F94", "#3C3260", "#261D45"),
    "hair_brown": material("#B4764A", "#7A4526", "#552B16"),
    "hair_chestnut": material("#D58450", "#A5502A", "#7A3318"),
    "hair_blond": material("#FFEB9C", "#F9C95A", "#DE9A2F"),
    "hair_grey": material("#FFFFFF", "#D9DCEC", "#A9AFCB"),
}

GROUNDS = {
    "go": Ground("the one thing to do next", "#6BE06A", "#34C150", "#C4FBB0", "#0F7A3A", "#06351B"),
    "reward": Ground("take, buy, win", "#FFCE45", "#FFAE17", "#FFF0AE", "#B56A00", "#4A2300"),
    "neutral": Ground("any other choice", "#2470E0", "#1658C4", "#8CC4FF", "#0B357F", "#FFFFFF"),
    "stop": Ground("leave, refuse, delete; badges", "#DB274A", "#C01A42", "#FF98A0", "#760A2C", "#FFFFFF"),
    "special": Ground("seasons, events, premium", "#9440EA", "#7A2AD0", "#D5A6FF", "#46107F", "#FFFFFF"),
    "disabled": Ground("not possible now", "#55508A", "#474278", "#7D78B0", "#2A2556", "#FFFFFF"),
    "panel": Ground("dialogs and cards", "#3A30A2", "#2A2180", "#5A4FD0", "#1B1258", "#FFFFFF"),
    "bar": Ground("bottom bar, header, sunken fields", "#1B1258", "#1B1258", "#5A4FD0", "#110B3C", "#FFFFFF"),
    "paper": Ground("score sheet, letters", "#FFFFFF", "#FFF3DC", "#FFFFFF", "#D9BF96", "#2B2358"),
}

INK = "#150C40"
TEXTS = {
    "text": ("#FFFFFF", "on the night background, panels and bars"),
    "second": ("#CFCBFF", "less important lines there"),
    "highlight": ("#FFD65A", "numbers and names that matter there"),
    "good": ("#8CF58A", "gains there"),
    "bad": ("#FFB3B8", "losses and errors there"),
}
READABLE = 4.5


def brightness(colour):
    parts = [part / 255 for part in bytes.fromhex(colour[1:])]
    red, green, blue = (part / 12.92 if part <= 0.04045 else ((part + 0.055) / 1.055) ** 2.4 for part in parts)
    return 0.2126 * red + 0.7152 * green + 0.0722 * blue


def contrast(first, second):
    low, high = sorted((brightness(first), brightness(second)))
    return (high + 0.05) / (low + 0.05)


def main():
    lines = [
        "# Palette",
        "",
        "Written by `assets/make/palette.py`: change it there.",
        "",
        "Night indigo all around, warm accents on it, light always from above. What can be touched is a gradient "
        "from *high* to *low* with a light *rim* on top, a dark *edge* below, and around it the outline "
        f"`{INK}`.",
        "",
        "| ground | for | high | low | rim | edge | text | contrast |",
        "|---|---|---|---|---|---|---|---|",
    ]
    for name, ground in GROUNDS.items():
        worst = min(contrast(ground.text, ground.high), contrast(ground.text, ground.low))
        readable(name, worst)
        lines.append(
            f"| {name} | {ground.use} | " + " | ".join(f"`{colour}`" for colour in ground[1:]) + f" | {worst:.1f} |"
        )
    lines += ["", "| text | colour | for | contrast on a panel |", "|---|---|---|---|"]
    for name, (colour, use) in TEXTS.items():
        worst = contrast(colour, GROUNDS["panel"].high)
        readable(name, worst)
        lines.append(f"| {name} | `{colour}` | {use} | {worst:.1f} |")
    lines += ["", "| material of the pictures | light | base | deep | edge | ink |", "|---|---|---|---|---|---|"]
    for name, made in MATERIALS.items():
        lines.append(f"| {name} | " + " | ".join(f"`{colour}`" for colour in made) + " |")
    target = Path(__file__).resolve().parent.parent / "pictures/PALETTE.md"
    target.write_text("\n".join(lines) + "\n")


def readable(name, measured):
    if measured < READABLE:
        raise SystemExit(f"{name}: the contrast of {measured:.2f} is below {READABLE}")


if __name__ == "__main__":
    main()
