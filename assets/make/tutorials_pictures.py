"""Whoever leads through the tutorials: an old die with a captain's cap and a moustache, in three moods."""
from PyQt6.QtGui import QTransform

from avatars import DARK, MIDDLE, both, corners, even, open_mouth, spot, stroke
from characters import Die, bright_eyes, cheeks
from drawing import SCENE, Sheet, arc, box, curve, drawn, ellipse, polygon, star, thick, turned
from palette import MATERIALS
from scenes import at


def moustache(picture, lift=0):
    whiskers = both(even(f"0 {141 - lift}, 10 {137 - lift}, 21 {139 - lift}, 32 {132 - lift}, 25 {149 - lift}, 9 {150 - lift}"))
    picture.solid(whiskers, "hair_grey", edge=3)


def cap(picture):
    """A captain's, a little too small for a die."""
    picture.solid(even("0 50, 34 50, 62 62, 60 80, 0 84"), "white", edge=4)
    picture.solid(even("0 76, 40 76, 54 82, 54 92, 0 96"), "blue", edge=0)
    picture.solid(even("0 90, 36 88, 60 94, 46 106, 0 108"), "night", edge=3)
    picture.solid(star(MIDDLE, 70, 12, 6, radius=1.5), "gold", edge=0)


def brows(picture, text):
    picture.fill(both(stroke(text, 6.5)), MATERIALS["hair_grey"].deep)


def friendly(picture):
    bright_eyes(picture, 20, 120, 10)
    brows(picture, "11 106, 21 103, 31 107")
    cheeks(picture)
    open_mouth(picture, even("0 146, 10 146, 7 156, 0 158"), teeth=False)
    moustache(picture)


def laughing(picture):
    picture.fill(both(thick(arc(MIDDLE + 20, 122, 9, 10, 160), 5.5)), DARK)
    brows(picture, "10 103, 21 98, 32 104")
    cheeks(picture)
    open_mouth(picture, even("0 144, 18 143, 13 162, 0 167"))
    moustache(picture, 3)


def amazed(picture):
    for x in (-21, 21):
        picture.fill(spot(x, 120, 13, 14), "#FFFFFF")
        picture.fill(spot(x, 121, 7.5, 8.5), DARK)
        picture.fill(spot(x + 2.5, 117.5, 2.8), "#FFFFFF")
    brows(picture, "11 99, 22 94, 33 98")
    cheeks(picture)
    picture.fill(spot(0, 158, 8, 9), "#5A1030")
    moustache(picture, 1)


def tutor(picture, mood, left, right, turn=0):
    picture.include(Die(mood, left=left, right=right), at(236, 300, 250, turn))
    place = at(236, 300, 250, turn)
    place.translate(5, -17)
    place.translate(-MIDDLE, -MIDDLE)
    picture.include(cap, place)


@drawn("tutor_normal", sheet=SCENE)
def tutor_normal(picture):
    tutor(picture, friendly, (-74, 34), (98, -46))


@drawn("tutor_laugh", sheet=SCENE)
def tutor_laugh(picture):
    tutor(picture, laughing, (-80, -32), (100, -50), -4)


@drawn("tutor_awe", sheet=SCENE)
def tutor_awe(picture):
    tutor(picture, amazed, (-72, 2), (92, -6), 3)


# The opponent in the first match: a sailor from the Arabian sea


def turban(picture):
    feather = curve([(156, 62), (166, 34), (158, 6), (146, 30), (148, 58)])
    picture.solid(feather, "green", edge=3)
    picture.solid(even("0 44, 30 46, 58 62, 66 82, 54 98, 0 98"), "white", edge=4)
    folds = stroke("-60 88, -30 62, 14 52", 4) | stroke("-40 97, -4 74, 40 60", 4) | stroke("2 98, 34 82, 60 78", 4)
    picture.fill(folds, MATERIALS["white"].edge)
    picture.solid(spot(27, 70, 10, 12), "red", edge=3)


def sly(picture):
    bright_eyes(picture, 20, 121, 10)
    picture.fill(both(stroke("8 108, 20 102, 33 106", 6.5)), DARK)
    cheeks(picture)
    picture.solid(even("0 140, 22 136, 42 124, 44 150, 24 170, 0 178"), "hair_black", edge=0)
    open_mouth(picture, even("0 146, 14 145, 9 156, 0 158"))


@drawn("tutor_rival", sheet=SCENE)
def tutor_rival(picture):
    place = at(226, 322, 300, 3)
    picture.include(Die(sly, "orange", legs=False), place)
    place.translate(7, -19)
    place.translate(-MIDDLE, -MIDDLE)
    picture.include(turban, place)


@drawn("skip")
def skip(picture):
    arrow = polygon([(10, 22), (62, 64), (10, 106)], 10)
    picture.solid(arrow | arrow.translated(46, 0) | box(102, 22, 16, 84, 7), "white")


# The voyage through the lessons


@drawn("voyage_sea", sheet=Sheet(512, 1, box(0, 0, 512, 256, 24)))
def sea(picture):
    """From the open water on the left to an island on the right; its sky ends at 118."""
    picture.fill(box(0, 0, 512, 130), "#62C8FA")
    picture.fill(box(0, 66, 512, 64), "#97DEFF")
    for size, colour in ((62, "#B9EBFF"), (40, "#FFF2A8")):
        picture.fill(ellipse(92, 54, size), colour)
    for x, y, size in ((196, 44, 1), (330, 70, 0.7), (22, 88, 0.6)):
        puffs = box(x - 46 * size, y, 92 * size, 20 * size, 10 * size) | ellipse(x - 12 * size, y, 20 * size) | ellipse(x + 16 * size, y + 4 * size, 14 * size)
        picture.fill(puffs, "#FFFFFF", 0.9)
    picture.fill(box(0, 114, 512, 150), "#1FA3E4")
    picture.solid(thick(curve([(452, 120), (456, 84), (444, 50)], closed=False), 11), "wood", edge=0)
    for turn in (-170, -125, -60, -15, 25, 150):
        picture.solid(turned(curve([(444, 48), (466, 36), (494, 50), (468, 52)]), turn, 444, 48), "green", edge=2)
    picture.solid(ellipse(470, 134, 92, 30) & box(0, 0, 540, 132), "card", edge=0)
    for y, tint, shift in ((124, "#FFFFFF", 0), (130, "#2FB4F0", 12), (172, "#1787CC", -6), (214, "#0F6DB2", 16)):
        water = box(-10, y, 540, 150)
        for x in range(-32, 560, 48):
            water -= ellipse(x + shift, y - 2, 25, 9)
        picture.fill(water, tint)


@drawn("voyage_boat")
def boat(picture):
    hull = curve([(4, 74), (40, 82), (88, 82), (124, 70), (112, 104), (90, 116), (38, 116), (16, 104)])
    front = picture.solid(hull, "wood")
    picture.fill(front & box(0, 84, 128, 9), MATERIALS["ivory"].base)
    picture.fill(front & box(0, 100, 128, 3), MATERIALS["wood"].edge, 0.6)
