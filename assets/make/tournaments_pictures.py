"""Pictures of tournaments that are part of the game: cups for the first three, and boosters."""
from PyQt6.QtCore import QPointF
from PyQt6.QtGui import QPainterPath

from drawing import Sheet, box, curve, drawn, ellipse, polygon, star, thick
from palette import MATERIALS
from parts import crown_shape, die, spark
from scenes import at

LARGE = Sheet(256, 1.4)
CUP = Sheet(256, 0.85, box(-13, -26, 154, 154))  # one frame, so that the crown makes the first the tallest


@drawn("cup_1", 1, "gold", "red", sheet=CUP)
@drawn("cup_2", 2, "silver", "blue", sheet=CUP)
@drawn("cup_3", 3, "bronze", "green", sheet=CUP)
def cup(picture, rank, metal, cloth):
    """A die tells the rank: it needs no digits of any language."""
    for side in (-1, 1):
        picture.solid(
            polygon([(64 + side * x, y) for x, y in ((40, 50), (52, 46), (62, 92), (51, 85), (43, 95))], 2),
            cloth,
            edge=0,
        )
        handle = QPainterPath(QPointF(64 + side * 30, 28))
        handle.cubicTo(64 + side * 68, 14, 64 + side * 60, 62, 64 + side * 22, 66)
        picture.solid(thick(handle, 9), metal, edge=4)
    if rank == 1:
        picture.solid(crown_shape(64, -2, 44), metal, edge=0)
    picture.solid(polygon([(57, 70), (71, 70), (70, 94), (84, 106), (44, 106), (58, 94)], 4), metal, edge=0)
    picture.solid(box(34, 102, 60, 22, 6), "night")
    picture.fill(box(49, 108, 30, 8, 3), metal)
    bowl = QPainterPath(QPointF(28, 14))
    bowl.lineTo(100, 14)
    bowl.cubicTo(102, 58, 88, 82, 64, 82)
    bowl.cubicTo(40, 82, 26, 58, 28, 14)
    front = picture.solid(bowl, metal)
    picture.fill(front & box(34, 24, 6, 36, 3), "#FFFFFF", 0.5)
    picture.solid(box(24, 9, 80, 12, 6), metal, edge=4)
    die(picture, rank, 64, 47, 33, edge=4)
    spark(picture, 96, 14, 10)


def rocket(picture, material="red"):
    """Drawn around 0, and flying up."""
    picture.solid(curve([(-13, 26), (13, 26), (12, 46), (0, 70), (-12, 46)]), "orange", edge=0)
    picture.fill(curve([(-7, 28), (7, 28), (6, 42), (0, 55), (-6, 42)]), "#FFE873")
    for side in (-1, 1):
        picture.solid(
            polygon([(side * 14, -4), (side * 38, 18), (side * 36, 42), (side * 12, 26)], 6), material, edge=3
        )
    hull = QPainterPath(QPointF(0, -60))
    hull.cubicTo(28, -38, 28, 4, 16, 32)
    hull.lineTo(-16, 32)
    hull.cubicTo(-28, 4, -28, -38, 0, -60)
    picture.solid(hull, "white", edge=4)
    picture.fill(hull & box(-30, -62, 60, 30), material)
    picture.solid(ellipse(0, -9, 10), "cyan", edge=2)


@drawn("booster_1", 1, "green", sheet=LARGE)
@drawn("booster_2", 2, "blue", sheet=LARGE)
@drawn("booster_3", 3, "purple", sheet=LARGE)
@drawn("booster_4", 4, "red", sheet=LARGE)
def booster(picture, strength, material):
    """The stronger, the wilder its plate; the view writes the multiplier."""
    plate = star(
        64, 64, 60, 60 - 4 * strength, points=6 + 2 * strength, radius=6
    ) if strength > 1 else ellipse(64, 64, 56)
    picture.shine(picture.solid(plate, "gold" if strength == 4 else material), (64, 26), 44, 24, 0.35)
    picture.fill(ellipse(64, 62, 41), MATERIALS[material].edge, 0.75)
    picture.include(lambda inner: rocket(inner, material), at(66, 60, 72 + 5 * strength, 40))
    for x, y in ((30, 36), (100, 92), (46, 18), (112, 68))[:strength]:
        spark(picture, x, y, 9)
