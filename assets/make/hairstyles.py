"""The parts of avatars that come last: hair, hats and scarves, and accessories.

Nothing can go behind a head that is already drawn. So what hangs down covers the sides of the face, and `behind` fills
what would show of it beside the neck. Eyes stay free, and so does the place of glasses.
"""
from PyQt6.QtGui import QPainterPath

from avatars import AVATAR, BODY, DARK, MIDDLE, NECK, around, both, corners, even, skull, spot, stroke
from drawing import arc, box, drawn, ellipse, moved, thick, turned
from palette import MATERIALS
from parts import five_star

FACE = skull(44, 174, 56)  # as far as every face reaches
SHADOW = "#4A1030"


def hair(picture, shape, material, **options):
    """Throws a shadow on the face."""
    picture.fill((moved(shape, 0, 7) - shape) & FACE, SHADOW, 0.2)
    return picture.solid(shape, material, **options)


def behind(picture, material, low):
    picture.fill(box(MIDDLE - 50, 130, 100, low - 130) - skull() - NECK - BODY, MATERIALS[material].ink)


def strands(picture, front, material, *ways, width=4):
    for way in ways:
        picture.fill(front & stroke(way, width), MATERIALS[material].edge, 0.55)


def gloss(picture, front, *ways, width=7, opacity=0.35):
    for way in ways:
        picture.fill(front & stroke(way, width), "#FFFFFF", opacity)


def curls(text):
    """Round tufts, written as "x y size, x y size"."""
    shape = QPainterPath()
    for tuft in text.split(", "):
        shape = shape | spot(*map(float, tuft.split()))
    return shape


def rings(picture, front, material, *places):
    for x, y in places:
        picture.fill(front & thick(arc(MIDDLE + x, y, 10, 25, 180), 4), MATERIALS[material].light, 0.65)


@drawn("avatar/hair_0", sheet=AVATAR)
def short(picture):
    outside = "-60 118, -69 92, -60 56, -34 36, -6 31, 18 22, 24 32, 50 40, 68 66, 68 96, 60 118"
    fringe = "54 104, 50 86, 34 76, 12 84, -14 74, -34 88, -50 90, -54 104"
    front = hair(picture, around(f"{outside}, {fringe}"), "hair_brown")
    strands(picture, front, "hair_brown", "-26 84, -14 64, 10 54", "22 80, 34 64, 36 52")
    gloss(picture, front, "-50 66, -36 50, -16 43")


@drawn("avatar/hair_1", sheet=AVATAR)
def long_straight(picture):
    behind(picture, "hair_black", 214)
    outside = even("0 28, 40 36, 68 70, 73 120, 75 170, 74 208, 60 222, 0 230")
    right, left = "10 62, 32 78, 47 100, 49 140, 46 176, 45 215, 48 250", "-48 250, -45 215, -46 176, -49 140, -46 104"
    front = hair(picture, outside - around(f"{right}, {left}, -24 86, 0 72"), "hair_black")
    strands(picture, front, "hair_black", "10 62, 14 44, 24 34", "60 110, 62 160, 58 215", "-60 110, -62 160, -58 215")
    gloss(picture, front, "-58 78, -46 58, -26 46", "58 78, 50 62, 38 52", width=8, opacity=0.3)


@drawn("avatar/hair_2", sheet=AVATAR)
def round_curls(picture):
    outside = spot(0, 74, 66, 46) | both(curls("62 102 18, 69 78 20, 58 52 22, 33 35 22, 0 29 23"))
    fringe = both(curls("34 80 13, 12 78 13"))
    window = even("0 82, 30 80, 50 98, 54 130, 54 170, 0 180")
    front = hair(picture, (outside - window) | fringe, "hair_black")
    rings(picture, front, "hair_black", (-50, 62), (-26, 44), (4, 40), (34, 46), (56, 66), (-12, 62), (20, 64))


@drawn("avatar/hair_3", sheet=AVATAR)
def headscarf(picture):
    outside = even("0 30, 42 38, 70 74, 74 120, 66 160, 72 190, 96 214, 120 300")
    window = even("0 72, 30 78, 48 102, 50 130, 40 156, 20 169, 0 171")
    front = hair(picture, outside - window, "cyan")
    folds = "-52 150, -20 184, 30 196, 76 196", "-60 170, -24 206, 24 220", "54 150, 38 176, 14 190"
    strands(picture, front, "cyan", *folds, width=5)
    gloss(picture, front, "-56 78, -44 56, -20 44", width=8)


@drawn("avatar/hair_4", sheet=AVATAR)
def cap(picture):
    hair(picture, even("62 72, 68 96, 60 120, 53 104, 50 84"), "hair_brown")
    front = picture.solid(even("0 26, 44 34, 66 56, 68 84, 0 78"), "red")
    strands(picture, front, "red", "-24 84, -26 50, 0 26", "24 84, 26 50, 0 26", width=3)
    picture.solid(spot(0, 27, 8, 5), "red", edge=2)
    picture.fill(five_star(MIDDLE, 54, 15), "#FFFFFF")
    hair(picture, even("0 73, 36 76, 60 84, 46 95, 0 99"), "red", edge=5)
    gloss(picture, front, "-54 64, -42 48, -28 41")


@drawn("avatar/hair_5", sheet=AVATAR)
def bun(picture):
    knot = spot(0, 27, 27, 23)
    picture.solid(knot, "hair_chestnut", edge=0)
    front = hair(picture, even("0 35, 30 38, 58 56, 68 92, 60 122, 54 106, 48 88, 20 76, 0 62"), "hair_chestnut")
    picture.solid(even("0 36, 26 40, 24 47, 0 44"), "pink", edge=2)
    strands(picture, front, "hair_chestnut", "-10 48, -34 60, -52 88", "10 48, 34 60, 52 88")
    gloss(picture, knot, "-14 22, -6 14, 6 12")


@drawn("avatar/hair_6", sheet=AVATAR)
def long_curls(picture):
    behind(picture, "hair_chestnut", 214)
    tufts = curls("65 61 17, 72 88 19, 74 120 19, 72 151 20, 69 181 20, 62 204 16, 47 38 17, 18 29 17")
    outside = spot(0, 84, 70, 56) | both(tufts | box(MIDDLE + 48, 90, 26, 110))
    window = even("0 74, 24 78, 44 98, 49 126, 48 160, 46 192, 40 250, 0 260")
    front = hair(picture, outside - window, "hair_chestnut")
    for side in (-1, 1):
        places = (66, 92), (68, 124), (66, 156), (62, 188), (52, 60), (24, 46)
        rings(picture, front, "hair_chestnut", *((side * x, y) for x, y in places))


@drawn("avatar/hair_7", sheet=AVATAR)
def quiff(picture):
    hair(picture, even("0 50, 58 62, 65 92, 59 116, 54 104, 50 84, 0 70"), "hair_brown", edge=3)
    top = around("-56 78, -64 52, -42 28, -4 16, 40 18, 68 34, 60 52, 62 74, 44 82, 18 72, -18 80, -40 74")
    front = hair(picture, top, "hair_blond")
    strands(picture, front, "hair_blond", "-40 72, -26 46, 10 34", "-8 74, 6 54, 38 42", "26 74, 38 60, 56 54")
    gloss(picture, front, "-48 50, -34 34, -8 26", opacity=0.5)


@drawn("avatar/hair_8", sheet=AVATAR)
def bob(picture):
    behind(picture, "purple", 166)
    outside = even("0 30, 40 38, 68 72, 74 116, 76 152, 62 172, 44 170, 0 172")
    window = even("0 92, 30 92, 46 96, 48 120, 46 150, 42 190, 0 200")
    front = hair(picture, outside - window, "purple")
    strands(picture, front, "purple", "-16 92, -14 74, -8 60", "14 92, 14 74, 8 60")
    strands(picture, front, "purple", "60 100, 63 130, 58 166", "-60 100, -63 130, -58 166")
    gloss(picture, front, "-52 76, -28 62, 0 58, 28 62, 52 76", width=8)


@drawn("avatar/hair_9", sheet=AVATAR)
def braids(picture):
    for side in (-1, 1):
        for y, x, size in ((138, 64, 15), (158, 66, 15), (178, 68, 14), (198, 70, 13)):
            picture.solid(turned(spot(side * x, y, size, 13), side * 14, MIDDLE + side * x, y), "hair_blond", edge=4)
        picture.solid(spot(side * 71, 212, 10, 12), "hair_blond", edge=3)
        picture.solid(box(MIDDLE + side * 70 - 10, 198, 20, 9, 4), "red", edge=2)
    front = hair(picture, even("0 30, 40 38, 68 70, 70 108, 58 132, 52 108, 44 88, 20 78, 0 58"), "hair_blond")
    strands(picture, front, "hair_blond", "0 32, 0 60", "20 46, 44 66, 58 96", "-20 46, -44 66, -58 96")
    gloss(picture, front, "-56 70, -40 52, -22 45", opacity=0.5)


@drawn("avatar/hair_10", sheet=AVATAR)
def bald(picture):
    """Well polished."""
    picture.fill(stroke("-38 78, -28 66, -12 60", 8) | spot(2, 59, 4), "#FFFFFF", 0.6)


@drawn("avatar/hair_11", sheet=AVATAR)
def knitted_hat(picture):
    hair(picture, even("62 76, 67 98, 59 122, 52 104, 34 92, 12 99"), "hair_black")
    picture.solid(spot(0, 20, 16, 15), "white", edge=4)
    front = picture.solid(even("0 27, 36 32, 62 52, 66 84, 0 80"), "orange")
    strands(picture, front, "orange", "-21 26, -40 50, -44 84", "-7 26, -13 50, -15 84")
    strands(picture, front, "orange", "21 26, 40 50, 44 84", "7 26, 13 50, 15 84")
    hair(picture, even("0 63, 66 68, 70 78, 68 92, 0 86"), "white", edge=5)


@drawn("avatar/hair_12", sheet=AVATAR)
def silver(picture):
    outside = "-58 124, -72 108, -74 76, -56 44, -22 32, 20 28, 54 42, 74 74, 72 108, 58 124"
    fringe = "54 104, 52 88, 38 70, 8 66, -26 76, -46 92, -54 106"
    front = hair(picture, around(f"{outside}, {fringe}"), "hair_grey")
    strands(picture, front, "hair_grey", "-44 88, -20 62, 24 50", "-58 98, -50 70, -24 48", "64 100, 60 74, 40 54")


@drawn("avatar/hair_13", sheet=AVATAR)
def shawl(picture):
    """A scarf worn loosely, with the hair showing."""
    behind(picture, "pink", 214)
    fringe = "50 104, 42 88, 14 82, -8 60, -26 80, -44 94, -50 108"
    front = hair(picture, around(f"-56 124, -64 84, -40 46, 0 40, 40 46, 64 84, 56 124, {fringe}"), "hair_brown")
    strands(picture, front, "hair_brown", "-8 60, 10 66, 40 78", "-8 60, -26 62, -44 80")
    outside = even("0 26, 44 36, 74 76, 76 124, 68 164, 72 192, 96 214, 120 300")
    window = even("0 52, 36 62, 55 100, 56 134, 51 160, 33 186, 0 200")
    front = hair(picture, outside - window, "pink")
    folds = "-56 160, -40 196, 0 224, 40 230", "58 156, 48 190, 14 220, -30 240", "70 190, 60 220, 30 246"
    strands(picture, front, "pink", *folds, width=5)
    gloss(picture, front, "-64 84, -54 60, -34 45")


# Accessories


def spectacles(lenses, width):
    return stroke("-7 118, 0 114, 7 118", width) | both(stroke("46 116, 56 112", width)) | thick(lenses, width)


@drawn("avatar/accessory_1", sheet=AVATAR)
def round_glasses(picture):
    lenses = both(spot(26, 121, 20))
    picture.fill(lenses, "#C9F4FF", 0.25)
    picture.fill(stroke("-36 126, -30 112", 5) | stroke("14 126, 20 112", 5), "#FFFFFF", 0.5)
    picture.fill(spectacles(lenses, 9.5), DARK)
    picture.fill(spectacles(lenses, 4.5), "red")


@drawn("avatar/accessory_2", sheet=AVATAR)
def sunglasses(picture):
    lenses = both(corners("5 104, 49 102, 46 132, 14 134", [7, 8, 15, 15]))
    whole = spectacles(lenses, 7) | lenses
    picture.fill(moved(whole, 0, 4), SHADOW, 0.25)
    picture.fill(whole, "#181038")
    picture.fill(lenses, "night")
    picture.fill(lenses & (stroke("-46 144, -28 94", 9) | stroke("10 144, 28 94", 9)), "#FFFFFF", 0.45)


@drawn("avatar/accessory_3", sheet=AVATAR)
def beard(picture):
    outside = even("0 141, 12 138, 30 140, 52 132, 60 118, 58 152, 40 182, 0 196")
    mouth = even("0 144, 20 143, 26 153, 16 167, 0 170")
    picture.fill((outside | thick(outside, 11)) - mouth, MATERIALS["hair_brown"].ink)
    front = picture.solid(outside - mouth, "hair_brown", outline=False)
    strands(picture, front, "hair_brown", "0 178, 0 188", "-26 174, -22 184", "26 174, 22 184")
    strands(picture, front, "hair_brown", "-44 150, -42 162", "44 150, 42 162")


@drawn("avatar/accessory_4", sheet=AVATAR)
def moustache(picture):
    picture.solid(both(around("0 141, 11 138, 24 143, 35 137, 38 142, 28 151, 13 151, 0 147")), "hair_black", edge=3)


@drawn("avatar/accessory_5", sheet=AVATAR)
def crown(picture):
    points = "-50 20, -24 46, 0 10, 24 46, 50 20, 43 78, 0 84, -43 78"
    picture.solid(corners(points, [6, 8, 6, 8, 6, 8, 40, 8]), "gold")
    for x, y in ((-50, 20), (0, 10), (50, 20)):
        picture.solid(spot(x, y, 7), "red", edge=2)
    for x, y, material in ((-26, 65, "cyan"), (0, 68, "red"), (26, 65, "cyan")):
        picture.solid(spot(x, y, 7), material, edge=2, outline=False)


@drawn("avatar/accessory_6", sheet=AVATAR)
def earrings(picture):
    picture.solid(both(thick(spot(63, 153, 9.5, 11), 5.5)), "gold", edge=2, rim=0)
    picture.solid(both(spot(63, 140, 4.5)), "gold", edge=0)


@drawn("avatar/accessory_7", sheet=AVATAR)
def headphones(picture):
    picture.solid(thick(arc(MIDDLE, 110, 74, 2, 176), 13), "white", edge=4)
    picture.solid(both(box(MIDDLE + 57, 96, 26, 52, 13)), "cyan")


@drawn("avatar/accessory_8", sheet=AVATAR)
def flower(picture):
    x, y = MIDDLE + 46, 66
    petals = ellipse(x, y, 5)
    for step in range(5):
        petals = petals | turned(ellipse(x, y - 14, 10.5, 12), step * 72, x, y)
    picture.solid(petals, "pink")
    picture.solid(ellipse(x, y - 2, 7.5), "gold", edge=2, outline=False)


@drawn("avatar/accessory_9", sheet=AVATAR)
def bow_tie(picture):
    picture.solid(both(corners("0 206, 36 190, 36 228, 0 214", [0, 9, 9, 0])), "red", edge=5)
    picture.solid(box(MIDDLE - 10, 199, 20, 22, 7), "red", edge=4)
