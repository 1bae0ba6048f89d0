"""The sea of the journey: its rocks, its bed and its surface, the submarine and who lives there."""
import random
from math import sin

from drawing import Sheet, arc, box, curve, drawn, ellipse, line, polygon, star, thick, turned
from palette import INK, MATERIALS
from parts import spark
from scenes import at, put

WIDE = Sheet(512, 0.8, box(0, 0, 512, 512))
BOAT = Sheet(256, 1.1, box(0, 0, 256, 256))
FAR = "#062A5E"


def eye(picture, x, y, size):
    picture.solid(ellipse(x, y, size), "white", edge=0, rim=0)
    picture.fill(ellipse(x + size * 0.2, y, size * 0.58), INK)
    picture.fill(ellipse(x + size * 0.35, y - size * 0.25, size * 0.2), "#FFFFFF")


# What grows, drawn 100 high on the point 0


def branches(material):
    def draw(picture):
        arms = ([(0, 0), (0, -45), (4, -92)], [(0, -18), (-26, -36), (-32, -72)], [(0, -34), (26, -48), (34, -80)],
                [(-26, -38), (-42, -40), (-50, -52)], [(2, -62), (-12, -72), (-14, -86)])
        shape = ellipse(0, 0, 9)
        for arm in arms:
            shape |= thick(curve(arm, closed=False), 14)
        picture.solid(shape, material, edge=2)

    return draw


def tubes(material):
    def draw(picture):
        for x, height, turn in ((-18, 62, -16), (18, 74, 14), (0, 96, 0)):
            picture.solid(turned(polygon([(x - 8, 4), (x - 14, -height), (x + 14, -height), (x + 8, 4)], 9), turn, x, 0), material, edge=0)
            picture.fill(turned(ellipse(x, 9 - height, 9, 4.5), turn, x, 0), MATERIALS[material].edge)

    return draw


def starfish(picture):
    picture.solid(star(0, 0, 52, 24, radius=12), "orange", edge=3)
    for turn in range(0, 360, 72):
        picture.fill(turned(ellipse(0, -22, 4), turn, 0, 0), MATERIALS["ivory"].base)


def shell(picture):
    fan = ellipse(0, 0, 18, 10)
    for turn in range(-56, 57, 28):
        fan |= turned(ellipse(0, -38, 17, 38), turn, 0, 0)
    front = picture.solid(fan, "pink", edge=2)
    for turn in (-42, -14, 14, 42):
        picture.fill(front & turned(line([(0, -10), (0, -70)], 3), turn, 0, 0), MATERIALS["pink"].edge, 0.5)
    picture.solid(ellipse(0, -8, 17), "white", edge=2)


@drawn("journey_kelp")
def kelp(picture):
    for x, height, phase in ((44, 84, 0), (84, 98, 2), (64, 128, 4)):
        side = lambda step, way: (x + (64 - x) * (1 - step / 8) * 0.7 + 6 * sin(step * 1.3 + phase) + way * 8 * sin(0.35 + step * 0.34), 128 - height * step / 8)
        picture.solid(curve([side(step, -1) for step in range(9)] + [side(step, 1) for step in range(7, -1, -1)]), "green", edge=0, rim=1.5)


@drawn("journey_rock_0", 0, branches("pink"), tubes("gold"), sheet=WIDE)
@drawn("journey_rock_1", 1, tubes("purple"), branches("red"), sheet=WIDE)
@drawn("journey_rock_2", 2, branches("orange"), shell, sheet=WIDE)
def rock(picture, seed, left, right):
    """Its sand lies at 130, and its tip at 290."""
    chance = random.Random(seed)
    near = lambda points: [(x + chance.uniform(-9, 9), y + chance.uniform(-7, 7)) for x, y in points]
    picture.include(left, at(58, 128, 88, -8))
    picture.include(right, at(462, 128, 68, 10))
    body = polygon(near([(22, 132), (492, 132), (462, 202), (392, 222), (350, 262), (268, 292), (196, 250), (128, 240), (54, 196)]), 20)
    front = picture.solid(body, "night", edge=12)
    for facet in ([(60, 140), (150, 150), (132, 226), (66, 190)], [(226, 160), (330, 160), (322, 236), (268, 274)], [(400, 150), (478, 140), (452, 194), (396, 206)]):
        picture.fill(front & polygon(near(facet), 10), MATERIALS["night"].light, 0.45)
    for x, y in near([(176, 214), (196, 228), (356, 214), (104, 200)]):
        picture.fill(front & ellipse(x, y, 8, 5), MATERIALS["night"].edge, 0.7)
    sand = box(14, 116, 484, 36, 18)
    for x, y in near([(x, 148) for x in range(58, 470, 66)]):
        sand |= ellipse(x, y, 30, 14)
    front = picture.solid(sand, "card", edge=6)
    for _ in range(26):
        picture.fill(front & ellipse(chance.uniform(30, 480), chance.uniform(124, 150), 2.2, 1.4), MATERIALS["card"].edge, 0.45)
    picture.include(starfish, at((438, 84, 96)[seed], 182, 44, 20 * seed))


@drawn("journey_seabed", sheet=WIDE)
def seabed(picture):
    """The lower half of its sheet."""
    dune = lambda points: curve([(-60, 560)] + points + [(572, 560)])
    picture.fill(dune([(-40, 380), (90, 350), (240, 384), (400, 340), (550, 372)]), "#123C86")
    picture.include(tubes("purple"), at(196, 408, 66, -6))
    picture.include(branches("pink"), at(470, 400, 96, 6))
    picture.include(branches("cyan"), at(250, 410, 52))
    picture.solid(dune([(-40, 420), (110, 412), (260, 400), (420, 388), (550, 404)]), "wood", edge=0)
    put(picture, "chest_gold_open", 362, 378, 112, -7)
    spark(picture, 318, 330, 9)
    spark(picture, 408, 322, 6)
    front = picture.solid(dune([(-40, 426), (90, 420), (230, 440), (380, 424), (550, 440)]), "card", edge=0)
    chance = random.Random(4)
    for _ in range(70):
        picture.fill(front & ellipse(chance.uniform(0, 512), chance.uniform(430, 510), 2, 1.2), MATERIALS["card"].edge, 0.4)
    put(picture, "die", 452, 446, 44, 18)
    picture.include(starfish, at(70, 478, 36, 12))
    picture.include(shell, at(486, 496, 36, -10))


@drawn("journey_surface", sheet=WIDE)
def surface(picture):
    """An island in the sun; the water begins at 256."""
    picture.fill(ellipse(96, 84, 62), "#FFF6C2", 0.5)
    picture.fill(ellipse(96, 84, 42), "gold")
    for x, y, size in ((196, 120, 1), (452, 52, 0.8)):
        picture.fill(box(x - 50 * size, y, 100 * size, 24 * size, 12 * size) | ellipse(x - 12 * size, y, 22 * size) | ellipse(x + 18 * size, y + 4, 16 * size), "#FFFFFF", 0.9)
    picture.solid(thick(curve([(412, 232), (418, 180), (402, 128)], closed=False), 15), "wood", edge=0)
    for turn in (-170, -125, -60, -15, 25, 150):
        picture.solid(turned(curve([(402, 124), (432, 108), (470, 128), (434, 130)]), turn, 402, 124), "green", edge=2)
    picture.solid(ellipse(360, 268, 130, 50) & box(0, 0, 512, 262), "card", edge=0)
    put(picture, "trophy", 336, 190, 84)
    for y, tint, shift in ((246, "#FFFFFF", 0), (254, "#5FDDF0", 14)):
        water = box(-10, y, 540, 268 - y)
        for x in range(-32, 560, 48):
            water -= ellipse(x + shift, y - 4, 26, 13)
        picture.fill(water, tint)


@drawn("journey_cliffs", sheet=WIDE)
def cliffs(picture):
    """Far away on both sides; the tile continues itself above and below."""
    for edge, way, reaches in ((0, 1, (70, 104, 96, 52, 66, 124, 110, 58)), (512, -1, (60, 44, 112, 128, 74, 50, 88, 96))):
        for share in (1.35, 0.8):
            points = [(edge + way * reaches[step % 8] * share, 64 * step) for step in range(-2, 11)]
            picture.fill(polygon([(edge - way * 40, -128)] + points + [(edge - way * 40, 640)], 22), FAR, 0.5)


@drawn("journey_light", sheet=WIDE)
def light(picture):
    for x, width, slant in ((40, 30, -70), (150, 56, -50), (270, 22, -20), (350, 64, 10), (480, 34, 40)):
        for length in (512, 400, 290, 180):
            picture.fill(polygon([(x - width / 2, -2), (x + width / 2, -2), (x + slant * length / 512, length)]), "#FFFFFF", 0.07)


@drawn("journey_whale", sheet=Sheet(512, 1))
def whale(picture):
    body = curve([(124, 60), (104, 40), (64, 42), (30, 58), (14, 50), (22, 68), (56, 80), (104, 80)])
    tail = curve([(18, 58), (2, 50), (-4, 36), (12, 44), (24, 34), (24, 48)])
    picture.fill(body | tail | curve([(84, 76), (70, 96), (62, 94), (68, 76)]), FAR)
    picture.fill(ellipse(104, 62, 1.8), "#8FE8FF")


@drawn("journey_submarine", sheet=BOAT)
def submarine(picture):
    """Its porthole is at 156, 148 and its screw turns at 16, 148."""
    picture.solid(line([(140, 70), (140, 34), (162, 34)], 13), "silver", edge=2)
    picture.solid(box(158, 22, 14, 24, 5), "cyan", edge=2)
    picture.solid(box(102, 62, 72, 46, 16), "orange", edge=0)
    picture.solid(box(14, 141, 34, 14, 5), "silver", edge=2)
    picture.solid(polygon([(34, 98), (56, 98), (92, 148), (56, 198), (34, 198), (46, 148)], 9), "red", edge=4)
    front = picture.solid(curve([(246, 148), (216, 102), (140, 90), (72, 112), (40, 148), (72, 186), (140, 208), (216, 196)]), "gold", edge=10)
    picture.fill(front & (ellipse(130, 148, 96, 120) - ellipse(122, 148, 94, 120)) & box(190, 0, 70, 256), MATERIALS["orange"].deep, 0.7)
    picture.shine(front, (140, 104), 76, 14, 0.7)
    for x, y, size in ((84, 148, 15), (156, 148, 43)):
        picture.solid(ellipse(x, y, size), "silver", edge=2)
        picture.fill(ellipse(x, y, size * 0.78), "#0A4C8C" if size > 20 else "cyan")
    for turn in range(0, 360, 45):
        picture.fill(turned(ellipse(156, 110, 2), turn, 156, 148), MATERIALS["silver"].edge)


@drawn("journey_screw")
def screw(picture):
    for y in (36, 92):
        picture.solid(ellipse(64, y, 13, 28), "bronze", edge=3)
    picture.solid(ellipse(64, 64, 12), "silver", edge=2)


@drawn("journey_fish_0", "orange", "white", 30)
@drawn("journey_fish_1", "pink", "purple", 24)
@drawn("journey_fish_2", "gold", "blue", 38)
def fish(picture, skin, stripes, height):
    picture.solid(polygon([(38, 64), (2, 38), (12, 64), (2, 90)], 7), skin, edge=3)
    picture.solid(curve([(48, 70 - height), (54, 50 - height), (88, 68 - height)]), stripes, edge=0)
    front = picture.solid(ellipse(72, 64, 46, height), skin)
    for x in (18, 42):
        picture.fill(front & thick(arc(x - 14, 62, 44, -60, 120), 10), stripes)
    eye(picture, 96, 56, 9)
    picture.fill(thick(arc(107, 66, 8, 200, 90), 3), INK)


@drawn("journey_jelly")
def jelly(picture):
    for x in (40, 56, 72, 88):
        picture.solid(thick(curve([(x, 60), (x - 5, 80), (x + 4, 98), (x - 3, 118 - abs(x - 64) / 2)], closed=False), 6), "purple", edge=0, rim=0)
    bell = ellipse(64, 58, 44, 48) & box(0, 0, 128, 62)
    for x in (31, 53, 75, 97):
        bell |= ellipse(x, 61, 12, 9)
    picture.shine(picture.solid(bell, "pink", edge=4), (58, 24), 24, 10, 0.7)
    for x in (50, 78):
        picture.fill(ellipse(x, 44, 4, 5), INK)
    picture.fill(thick(arc(64, 47, 6, 200, 140), 3), INK)


@drawn("journey_crab")
def crab(picture):
    for side in (-1, 1):
        for step in range(3):
            picture.solid(line([(64 + side * 24, 80 + step * 4), (64 + side * (52 - step * 8), 84 + step * 6), (64 + side * (58 - step * 11), 102 + step * 2)], 6), "red", edge=0, rim=0)
        picture.solid(line([(64 + side * 26, 72), (64 + side * 46, 56)], 8) | line([(64 + side * 12, 62), (64 + side * 14, 44)], 6), "red", edge=0)
        picture.solid(ellipse(64 + side * 48, 42, 16, 18) - polygon([(64 + side * 48, 44), (64 + side * 34, 16), (64 + side * 54, 16)]), "red", edge=3)
    picture.shine(picture.solid(ellipse(64, 78, 36, 23), "red"), (64, 62), 24, 7)
    for x in (50, 78):
        eye(picture, x, 42, 8)
    picture.fill(thick(arc(64, 72, 11, 205, 130), 3.5), INK)


@drawn("journey_bubble", sheet=Sheet(256, 1, box(0, 0, 128, 128)))
def bubble(picture):
    picture.fill(ellipse(64, 64, 62), "#C8F4FF", 0.2)
    picture.fill(ellipse(64, 64, 62) - ellipse(61, 59, 56), "#A6FBFF", 0.35)
    picture.fill(thick(ellipse(64, 64, 61.5), 2.2), "#F0FDFF", 0.85)
    picture.fill(thick(arc(64, 64, 52, 112, 40), 6), "#FFFFFF", 0.9)
    picture.fill(ellipse(14.5, 51, 3), "#FFFFFF", 0.9)
    picture.fill(thick(arc(64, 64, 55, -70, 45), 3), "#FFA6D5", 0.6)
