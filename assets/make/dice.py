"""Pictures of dice: the emblem, and the categories of the score sheet."""
from PyQt6.QtGui import QPainterPath, QTransform

from drawing import box, drawn, ellipse, moved, polygon, star, thick
from palette import MATERIALS
from parts import PIP, PIPS, RED_PIP, die, emblem, heart_shape, question_shape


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


# The skins that players can buy for their 3D dice


def round_pip(x, y, radius):
    return ellipse(x, y, radius)


def star_pip(x, y, radius):
    return star(x, y, radius * 1.3, radius * 0.75, radius=radius * 0.3)


def heart_pip(x, y, radius):
    return QTransform(radius / 50, 0, 0, radius / 50, x, y).map(moved(heart_shape(), -64, -62))


def diamond_pip(x, y, radius):
    return polygon(
        [(x, y - radius * 1.14), (x + radius * 1.14, y), (x, y + radius * 1.14), (x - radius * 1.14, y)], radius * 0.3
    )


COVERS = {
    1: dict(
        material="ivory", middle="#F7EEDC", rim="#EEDFC4", pip="#241C50", one="#D21B3E", frame=None, shape=round_pip
    ),
    2: dict(
        material="red",
        middle="#F0304E",
        rim="#C4143C",
        pip="#FFD65A",
        one="#FFD65A",
        frame="#FFC93E",
        shape=diamond_pip,
    ),
    3: dict(
        material="night", middle="#4A3FD0", rim="#2A1F8C", pip="#8CF4FF", one="#FFD65A", frame=None, shape=star_pip
    ),
    4: dict(
        material="pink", middle="#FF9CCB", rim="#FF74B4", pip="#FFFFFF", one="#FFFFFF", frame="#FFE3F1", shape=heart_pip
    ),
}


@drawn("cover_1", 1)
@drawn("cover_2", 2)
@drawn("cover_3", 3)
@drawn("cover_4", 4)
def cover_icon(picture, number):
    look = COVERS[number]
    front = picture.solid(box(12, 12, 104, 104, 25), look["material"])
    if look["frame"]:
        picture.fill(thick(box(21, 20, 86, 82, 17), 3), look["frame"])
    for column, row in PIPS[5]:
        x, y, radius = 64 + column * 25, 61 + row * 24, 11
        picture.fill(
            look["shape"](x, y + 2, radius), "#FFFFFF" if number == 1 else MATERIALS[look["material"]].edge, 0.8
        )
        picture.fill(look["shape"](x, y, radius), look["pip"])
    picture.shine(front, (64, 20), 50, 12, 0.35)
