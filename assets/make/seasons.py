"""The skins of the battle pass's seasons."""
import json

from PyQt6.QtGui import QTransform

import landscapes
from avatars import MIDDLE, even
from characters import Die, cheering, eager
from delivery import CONTENT, figure, save, view
from drawing import Sheet, box, curve, ellipse, line, polygon, turned
from landscapes import HEIGHT, WIDTH
from packs import crown, paw, sword
from palette import INK, MATERIALS, mix
from parts import crown_shape
from scenes import at
from treasures import coin

ROW = 264


def feathered_cap(picture):
    picture.solid(turned(ellipse(MIDDLE + 52, 6, 15, 52), 30, MIDDLE + 52, 6), "red", edge=3)
    picture.solid(even("0 0, 34 22, 62 56, 66 74, 0 76"), "green")
    picture.solid(polygon([(MIDDLE - 104, 82), (MIDDLE + 40, 46), (MIDDLE + 84, 56), (MIDDLE + 76, 86)], 10), "green", edge=4)


def leaf(x, y, size):
    points = [(0, -0.5), (0.28, -0.14), (0.26, 0.22), (0, 0.42), (-0.26, 0.22), (-0.28, -0.14)]
    blade = curve([(x + size * across, y + size * down) for across, down in points])
    return turned(blade - line([(x, y - size * 0.14), (x, y + size * 0.5)], size * 0.07), 35, x, y)


# identifier: place, the sign of its currency, what the die holds up, its hat, its mood, the material of the colours
SEASONS = {
    "pass_royal_castle": (landscapes.castle, crown_shape, sword, crown, cheering, "purple"),
    "pass_wild_woods": (landscapes.forest, leaf, paw, feathered_cap, eager, "green"),
}


def season(identifier, place, sign, held, hat, mood, material):
    made = MATERIALS[material]
    ground = mix(made.deep, INK, 0.68)

    def hero(picture):
        picture.include(Die(mood, left=(-78, -20), right=(98, -4)), QTransform())
        picture.include(hat, QTransform().translate(10, -44).scale(0.66, 0.66).translate(-MIDDLE, -76))
        picture.include(held, at(112, -46, 92, 10))

    def on_stage(picture):
        picture.fill(ellipse(530, 506, 110, 12), INK, 0.3)
        picture.include(hero, at(520, 388, 138, -4))

    def wallpaper(height, tint):
        def draw(picture):
            picture.fill(box(0, 0, WIDTH, height), tint)
            for row, y in enumerate(range(44, height, 88)):
                for x in range(row % 2 * 60, WIDTH + 60, 120):
                    picture.fill(sign(x, y, 44), made.light, 0.07)
            picture.fill(box(0, height - 4, WIDTH, 4), INK, 0.45)

        return view(WIDTH, height, draw)

    def rail(tint, light):
        def draw(picture):
            picture.fill(box(0, 0, 36, ROW), INK)
            picture.fill(box(5, 0, 26, ROW), tint)
            picture.fill(box(9, 0, 7, ROW), light, 0.7)

        return view(36, ROW, draw)

    folder = f"addressables/pass/{identifier}"
    save(view(WIDTH, HEIGHT, place, on_stage).copy(0, 200, WIDTH, 340), f"{folder}/header.jpg")
    save(wallpaper(140, mix(made.deep, INK, 0.4)), f"{folder}/xpBarBackground.png")
    save(wallpaper(ROW, ground), f"{folder}/tierRowBackground.png")
    save(rail(mix(made.deep, INK, 0.5), made.deep), f"{folder}/tierRowProgressBg.png")
    save(rail(made.base, made.light), f"{folder}/tierRowProgressFill.png")
    save(figure(Sheet(192, 1.5), lambda picture: coin(picture, material, sign(64, 60, 58))), f"{folder}/currencyIcon.png")
    colours = {
        "title": identifier,
        "mainDialogBGColor": ground,
        "progressBarMainSliderColorFill": made.light,
        "progressBarSliderColorFill": made.base,
        "goldenTextColor": "#FFD319",
    }
    (CONTENT / folder / f"{identifier}.json").write_text(json.dumps(colours, indent=2) + "\n")


def make():
    for identifier, look in SEASONS.items():
        season(identifier, *look)
