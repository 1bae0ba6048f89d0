"""Pictures of dice: the emblem, and the categories of the score sheet."""
from PyQt6.QtGui import QPainterPath, QTransform

from drawing import box, drawn, ellipse, polygon, star
from palette import MATERIALS
from parts import PIP, PIPS, RED_PIP, die, emblem, question_shape


@drawn("dice")
def pair_of_dice(picture):
    die(picture, 3, 84, 44, 68, 16, "red", "#FFFFFF")
    die(picture, 5, 44, 80, 74, -12)


def cube(picture, x, y, size, faces=(5, 3, 1), material="ivory"):
    """A die seen from a corner: the top, the left and the right face."""
    across, down = size * 0.866, size * 0.5
    right, left = x + across, x - across
    corners = [(x, y - size), (right, y - down), (right, y + down), (x, y + size), (left, y + down), (left, y - down)]
    whole = polygon(corners, size * 0.2)
    colours = MATERIALS[material]
    picture.outline(whole, material)
    picture.fill(whole, colours.light)
    sides = [
        ((left, y - down), (across, -down), (across, down), 0, "#FFFFFF"),
        ((left, y - down), (across, down), (0, size), 0, material),
        ((x, y), (across, -down), (0, size), 0.3, material),
    ]
    for value, (start, along, under, shade, colour) in zip(faces, sides):
        place = QTransform(*along, *under, *start)
        face = place.map(box(0.03, 0.03, 0.94, 0.94, 0.17))
        picture.fill(whole & face, colour)
        if shade:
            picture.fill(whole & face, colours.edge, shade)
        radius = 0.17 if value == 1 else 0.115
        for column, row in PIPS[value]:
            dot = place.map(ellipse(0.5 + column * 0.26, 0.5 + row * 0.26, radius))
            picture.fill(dot, RED_PIP if value == 1 else PIP)


@drawn("logo")
def logo(picture):
    front = picture.solid(star(64, 64, 66, 49, points=8, radius=13, turn=-67.5), "purple")
    picture.shine(front, (64, 26), 56, 32, 0.3)
    cube(picture, 64, 64, 43)
    picture.solid(star(102, 24, 27, 9, points=4, radius=3), "gold", edge=3)


@drawn("die", 5)
@drawn("ones", 1)
@drawn("twos", 2)
@drawn("threes", 3)
@drawn("fours", 4)
@drawn("fives", 5)
@drawn("sixes", 6)
def single_die(picture, value):
    die(picture, value)


@drawn("three_of_a_kind", 52, (3, "blue", [(64, 36), (34, 90), (94, 90)]))
@drawn("four_of_a_kind", 50, (4, "purple", [(35, 35), (93, 35), (35, 93), (93, 93)]))
@drawn("five_of_a_kind", 50, (5, "gold", [(30, 32), (98, 32), (30, 96), (98, 96), (64, 64)]))
@drawn("full_house", 50, (2, "orange", [(93, 35), (35, 93)]), (3, "blue", [(35, 35), (93, 93), (64, 64)]))
def group_of_dice(picture, size, *kinds):
    for value, material, places in kinds:
        for x, y in places:
            die(
                picture, value, x, y, size, 0, material, MATERIALS["gold"].ink if material == "gold" else "#FFFFFF", 4.5
            )


@drawn("small_straight", 4, "green")
@drawn("large_straight", 5, "cyan")
def straight(picture, length, material):
    """Dice that climb stairs."""
    step = 116 / length
    size = step * 0.94
    tops = [120 - size - (112 - size) * index / (length - 1) for index in range(length)]
    stairs = QPainterPath()
    for index, top in enumerate(tops):
        stairs = stairs | box(8 + index * step, top + size * 0.7, (length - index) * step, 122 - top - size * 0.7, 3)
    picture.solid(stairs, material)
    for index, top in enumerate(tops):
        die(picture, index + 1, 8 + (index + 0.5) * step, top + size / 2, size, edge=4)


@drawn("chance")
def chance(picture):
    picture.solid(box(12, 12, 104, 104, 25), "pink")
    emblem(picture, question_shape(64, 60, 1.05))
