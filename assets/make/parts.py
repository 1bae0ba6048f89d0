"""What several pictures share."""
from PyQt6.QtCore import QPointF
from PyQt6.QtGui import QPainterPath, QTransform

from drawing import arc, box, curve, ellipse, line, moved, polygon, scaled, star, thick, turned
from palette import MATERIALS

PIP, RED_PIP = "#2B2358", "#E8304F"
PIPS = {
    1: [(0, 0)],
    2: [(-1, -1), (1, 1)],
    3: [(-1, -1), (0, 0), (1, 1)],
    4: [(-1, -1), (1, -1), (-1, 1), (1, 1)],
    5: [(-1, -1), (1, -1), (0, 0), (-1, 1), (1, 1)],
    6: [(-1, -1), (1, -1), (-1, 0), (1, 0), (-1, 1), (1, 1)],
}


def die(picture, value, x=64, y=64, size=104, turn=0, material="ivory", pip=PIP, edge=6.5, outline=True):
    shape = turned(box(x - size / 2, y - size / 2, size, size, size * 0.24), turn, x, y)
    picture.solid(shape, material, edge=edge, outline=outline)
    radius = size * (0.16 if value == 1 else 0.105)
    for column, row in PIPS[value]:
        dot = turned(ellipse(x + column * size * 0.25, y + row * size * 0.25, radius), turn, x, y)
        dot = moved(dot, 0, -edge * picture.line / 2)
        picture.fill(moved(dot, 0, size * 0.018), "#FFFFFF", 0.8)
        picture.fill(dot, RED_PIP if value == 1 and pip == PIP else pip)


def brilliant(picture, x, y, size, material="cyan"):
    at = lambda points: [(x + across * size, y + down * size) for across, down in points]
    outline = at([(-0.28, -0.42), (0.28, -0.42), (0.5, -0.12), (0, 0.46), (-0.5, -0.12)])
    front = picture.solid(
        polygon(outline, [size * part for part in (0.07, 0.07, 0.08, 0.06, 0.08)]), material, edge=5, rim=0
    )
    facets = [
        ([(-0.5, -0.12), (-0.28, -0.42), (-0.19, -0.12)], "#FFFFFF", 0.38),
        ([(-0.28, -0.42), (0, -0.42), (-0.19, -0.12)], "#FFFFFF", 0.62),
        ([(-0.19, -0.12), (0, -0.42), (0.19, -0.12)], "#FFFFFF", 0.28),
        ([(0, -0.42), (0.28, -0.42), (0.19, -0.12)], "#FFFFFF", 0.5),
        ([(0.28, -0.42), (0.5, -0.12), (0.19, -0.12)], "#FFFFFF", 0.14),
        ([(-0.5, -0.12), (-0.19, -0.12), (0, 0.46)], "#FFFFFF", 0.12),
        ([(-0.19, -0.12), (0.19, -0.12), (0, 0.46)], "#FFFFFF", 0.3),
        ([(0.19, -0.12), (0.5, -0.12), (0, 0.46)], MATERIALS[material].edge, 0.28),
    ]
    for points, colour, opacity in facets:
        picture.fill(front & polygon(at(points)), colour, opacity)


def spark(picture, x, y, size, opacity=1.0):
    picture.fill(star(x, y, size, size * 0.28, points=4, radius=1), "#FFFFFF", opacity)


def badge(picture, material):
    front = picture.solid(ellipse(64, 64, 52), material)
    picture.shine(front, (64, 30), 40, 22)
    return front


def emblem(picture, shape, material="white"):
    """A raised sign on a coin, a ticket or a badge."""
    colours = MATERIALS[material]
    picture.fill(moved(shape, 0, 3), colours.ink, 0.45)
    picture.fill(shape, material)


def struck_out(picture):
    picture.solid(line([(22, 24), (106, 104)], 13), "red", edge=4)


def five_star(x, y, size):
    return star(x, y, size, size * 0.54, radius=size * 0.22)


def crown_shape(x, y, size):
    points = [(-0.5, -0.3), (-0.22, -0.02), (0, -0.42), (0.22, -0.02), (0.5, -0.3), (0.4, 0.38), (-0.4, 0.38)]
    return polygon([(x + across * size, y + down * size) for across, down in points], size * 0.07)


def question_shape(x=64, y=61, size=1.0):
    way = arc(64, 46, 17, 170, -215)
    way.cubicTo(72, 62, 64, 62, 64, 72)
    shape = thick(way, 12.5) | ellipse(64, 90, 7.8)
    return moved(scaled(shape, size, 64, 61), x - 64, y - 61)


def flag_shape(x, y, size):
    pole = box(-40, -50, 14, 100, 7)
    cloth = polygon([(-30, -48), (46, -20), (-30, 12)], 6)
    return QTransform(size / 100, 0, 0, size / 100, x, y).map(pole | cloth)


def bolt_shape(x, y, size):
    points = [(0.08, -0.5), (-0.36, 0.08), (-0.06, 0.08), (-0.14, 0.5), (0.36, -0.1), (0.06, -0.1), (0.22, -0.5)]
    return polygon([(x + across * size, y + down * size) for across, down in points], size * 0.04)


def globe_shape(x, y, size):
    lines = thick(ellipse(0, 0, 22, 50), 9) | thick(ellipse(0, 0, 46), 9) | box(-46, -4.5, 92, 9)
    return QTransform(size / 100, 0, 0, size / 100, x, y).map(lines)


def die_shape(x, y, size):
    shape = box(x - size / 2, y - size / 2, size, size, size * 0.24)
    for column, row in PIPS[5]:
        shape = shape - ellipse(x + column * size * 0.25, y + row * size * 0.25, size * 0.1)
    return shape


def plane_shape(x=64, y=61):
    body = line([(64, 26), (64, 94)], 13)
    wings = polygon([(64, 48), (104, 72), (104, 80), (64, 70), (24, 80), (24, 72)], 4)
    tail = polygon([(64, 82), (82, 94), (82, 100), (64, 96), (46, 100), (46, 94)], 3)
    return moved(body | wings | tail, x - 64, y - 61)


def snake_shape():
    return thick(curve([(42, 78), (62, 84), (82, 74), (62, 62), (46, 50), (64, 40), (82, 44)], closed=False), 12)


def heart_shape():
    shape = QPainterPath(QPointF(64, 116))
    shape.cubicTo(20, 88, 6, 66, 6, 44)
    shape.cubicTo(6, 6, 52, 2, 64, 32)
    shape.cubicTo(76, 2, 122, 6, 122, 44)
    shape.cubicTo(122, 66, 108, 88, 64, 116)
    return shape
