"""The packs of stickers: the die in its moods, the die dressed up, and lucky things with faces."""
import json
from math import cos, pi, sin

from PyQt6.QtCore import QPointF, Qt
from PyQt6.QtGui import QPainter, QTransform

import packs
from avatars import DARK, LIP, MIDDLE, both, corners, even, open_mouth, spot, stroke
from characters import Die, brave, bright_eyes, cheeks, cheering, curious, eager, happy
from delivery import CONTENT, blank, figure, save
from drawing import Sheet, box, line, polygon, star
from master_travellers import pirate_hat
from scenes import at, put

STICKER = Sheet(320, 1.5)


# More moods, drawn around the middle of an avatar


def in_love(picture):
    for x in (-21, 21):
        put(picture, "heart", MIDDLE + x, 120, 34)
    open_mouth(picture, even("0 142, 12 143, 8 152, 0 155"), teeth=False)


def crying(picture):
    picture.fill(both(box(MIDDLE + 15, 122, 15, 50, 6)), "#4FC3FF")
    picture.fill(both(stroke("10 118, 22 122, 34 118", 5.5)), DARK)
    picture.fill(even("0 136, 9 140, 12 154, 0 152"), LIP)


def angry(picture):
    bright_eyes(picture, 20, 125, 9)
    picture.fill(both(stroke("8 116, 20 110, 34 103", 7)), DARK)
    picture.fill(stroke("-15 153, 0 145, 15 153", 6), DARK)


def cool(picture):
    picture.fill(both(corners("3 108, 42 108, 36 134, 9 134", [3, 3, 12, 12])) | box(MIDDLE - 8, 110, 16, 6), DARK)
    picture.fill(stroke("-30 126, -20 114", 3.5) | stroke("15 126, 25 114", 3.5), "#FFFFFF", 0.7)
    picture.fill(stroke("-12 149, 4 151, 17 143", 5), LIP)


def asleep(picture):
    picture.fill(both(stroke("10 122, 20 128, 31 122", 5)), DARK)
    cheeks(picture)
    picture.fill(spot(0, 148, 5, 4), LIP)


def starry(picture):
    for x in (-21, 21):
        picture.solid(star(MIDDLE + x, 120, 17, 9, radius=2), "gold", edge=0, rim=0)
    open_mouth(picture, even("0 140, 16 141, 11 154, 0 158"))


def snore(picture):
    for x, y, size in ((86, -66, 9), (108, -94, 13)):
        picture.solid(line([(x - size, y - size), (x + size, y - size), (x - size, y + size), (x + size, y + size)], 7), "cyan", edge=0)


def thing(name, x, y, size, turn=0):
    return lambda picture: put(picture, name, x, y, size, turn)


def feeling(mood, material="ivory", left=None, right=None, behind=None, beside=None):
    def draw(picture):
        if behind:
            behind(picture)
        picture.include(Die(mood, material, left=left, right=right, legs=False), QTransform())
        if beside:
            beside(picture)

    return draw


def dressed(hat, held, mood, material="ivory"):
    def draw(picture):
        picture.include(Die(mood, material, left=(-72, 30), right=(88, 16), legs=False), QTransform())
        picture.include(hat, QTransform().translate(10, -44).scale(0.66, 0.66).translate(-MIDDLE, -76))
        picture.include(held, at(96, -14, 66, 10))

    return draw


def alive(shape, mood, y=0, size=1.0):
    def draw(picture):
        shape(picture)
        picture.include(mood, QTransform().translate(0, y).scale(size, size).translate(-MIDDLE, -MIDDLE))

    return draw


def solid(shape, material):
    return lambda picture: picture.solid(shape, material)


PACKS = {
    1: (
        feeling(happy, right=(92, -44)),
        feeling(cheering, "gold", (-72, -40), (94, -52)),
        feeling(in_love, "pink", beside=thing("heart", 76, -70, 52, 16)),
        feeling(crying, "cyan"),
        feeling(angry, "red", behind=thing("fire", 12, -84, 110)),
        feeling(cool, "green", right=(90, -20)),
        feeling(curious, beside=thing("question", 80, -74, 54, 12)),
        feeling(asleep, "blue", beside=snore),
    ),
    2: (
        dressed(packs.crown, packs.first_cup, cheering),
        dressed(pirate_hat, packs.treasure, eager),
        dressed(packs.party_hat, packs.cupcake, happy, "pink"),
        dressed(packs.turban, packs.lamp, starry),
        dressed(packs.woolly_hat, packs.snowflake, brave, "cyan"),
        dressed(packs.sun_helmet, packs.compass, curious),
        dressed(packs.helmet, packs.flying_rocket, happy, "purple"),
        dressed(packs.crown, packs.sword, angry, "red"),
    ),
    3: (
        alive(solid(star(0, 0, 92, 54, radius=14), "gold"), cheering, -2),
        alive(thing("heart", 0, 0, 180), happy, -12),
        alive(solid(polygon([(-48, -62), (48, -62), (86, -16), (0, 80), (-86, -16)], 10), "cyan"), cool, -14),
        alive(thing("fire", 0, -8, 190), eager, 24, 0.8),
        alive(solid(spot(-MIDDLE, 0, 76), "purple"), starry, -4, 1.2),
        alive(solid(spot(-MIDDLE, -20, 48) | spot(-MIDDLE - 46, 18, 38) | spot(-MIDDLE + 46, 18, 38) | box(-46, 0, 92, 56), "silver"), crying, 4, 0.95),
        alive(solid(star(0, 0, 88, 68, points=12, radius=6), "orange"), in_love, -4, 1.1),
        alive(solid(spot(-MIDDLE - 34, -34, 42) | spot(-MIDDLE + 34, -34, 42) | spot(-MIDDLE - 34, 34, 42) | spot(-MIDDLE + 34, 34, 42) | box(-30, -30, 60, 60), "green"), curious, -4, 1.1),
    ),
}


def cut_out(image, border=9):
    """With the white edge of something that is peeled off a sheet."""
    white = image.copy()
    painter = QPainter(white)
    painter.setCompositionMode(QPainter.CompositionMode.CompositionMode_SourceIn)
    painter.fillRect(white.rect(), Qt.GlobalColor.white)
    painter.end()
    whole = blank(image.width(), image.height())
    painter = QPainter(whole)
    for step in range(32):
        painter.drawImage(QPointF(border * cos(step * pi / 16), border * sin(step * pi / 16)), white)
    painter.drawImage(0, 0, image)
    painter.end()
    return whole


def make():
    for number, drawings in PACKS.items():
        key = f"sticker_group_{number}"
        names = [f"sticker_{index}" for index in range(len(drawings))]
        for name, draw in zip(names, drawings):
            save(cut_out(figure(STICKER, draw)), f"addressables/stickers/{key}/{name}.png")
        group = {"GroupName": key, "HeaderSricker": names[0], "stickers": names}
        (CONTENT / f"addressables/stickers/{key}/{key}.json").write_text(json.dumps(group, indent=2) + "\n")
