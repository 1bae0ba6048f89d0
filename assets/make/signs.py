"""Pictures of places, things to press and news."""
from PyQt6.QtCore import QPointF
from PyQt6.QtGui import QPainterPath

from drawing import arc, box, curve, drawn, ellipse, line, moved, polygon, scaled, thick, turned
from palette import MATERIALS
from parts import PIP, badge, emblem, five_star, heart_shape, question_shape, struck_out


@drawn("back", [(78, 18), (32, 64), (78, 110)])
@drawn("close", [(24, 24), (104, 104)], [(104, 24), (24, 104)], width=28)
@drawn("plus", [(64, 16), (64, 112)], [(16, 64), (112, 64)], width=30)
@drawn("minus", [(16, 64), (112, 64)], width=30)
@drawn("check", [(18, 68), (50, 98), (110, 34)], material="green")
@drawn("menu", [(18, 26), (110, 26)], [(18, 64), (110, 64)], [(18, 102), (110, 102)], width=21)
def stroke_sign(picture, *lines, material="white", width=25):
    shape = QPainterPath()
    for points in lines:
        shape = shape | line(points, width)
    picture.solid(shape, material)


def shield_shape():
    shape = QPainterPath(QPointF(64, 6))
    shape.cubicTo(78, 16, 96, 20, 114, 20)
    shape.cubicTo(118, 70, 104, 104, 64, 122)
    shape.cubicTo(24, 104, 10, 70, 14, 20)
    shape.cubicTo(32, 20, 50, 16, 64, 6)
    return shape


@drawn("clan")
def clan(picture):
    picture.solid(shield_shape(), "gold")
    inner = scaled(shield_shape(), 0.76, 64, 60)
    picture.fill(moved(inner, 0, -2), MATERIALS["gold"].edge)
    front = picture.solid(inner, "blue", edge=4, outline=False)
    picture.fill(front & box(64, 0, 64, 128), MATERIALS["blue"].edge, 0.35)
    emblem(picture, five_star(64, 60, 25))


@drawn("home")
def home(picture):
    picture.solid(box(88, 20, 16, 34, 4), "red", edge=0)
    picture.solid(box(24, 52, 80, 64, 10), "ivory")
    picture.solid(box(52, 76, 24, 38, 8), "blue", edge=0, outline=False)
    picture.fill(ellipse(70, 95, 2.6), "#FFFFFF")
    roof = polygon([(64, 8), (122, 58), (112, 70), (64, 40), (16, 70), (6, 58)], [12, 8, 6, 14, 6, 8])
    picture.solid(roof | polygon([(64, 14), (108, 60), (20, 60)], 4), "orange")


@drawn("shop")
def shop(picture):
    picture.solid(box(16, 44, 96, 72, 10), "ivory")
    picture.solid(box(26, 72, 36, 26, 6), "cyan", edge=0, outline=False)
    picture.solid(box(74, 70, 26, 46, 6), "purple", edge=0, outline=False)
    picture.fill(ellipse(80, 94, 2.8), "#FFFFFF")
    stripes = [box(6 + step * 23.2, 12, 23.2, 50, 0) & (box(6 + step * 23.2, 0, 23.2, 62, 11.5)) for step in range(5)]
    whole = QPainterPath()
    for stripe in stripes:
        whole = whole | stripe
    whole = whole & box(6, 12, 116, 60, 9)
    picture.outline(whole, "red")
    for index, stripe in enumerate(stripes):
        picture.solid(stripe & whole, "ivory" if index % 2 else "red", edge=5, outline=False)


@drawn("events")
def events(picture):
    picture.solid(box(14, 8, 13, 114, 6.5), "wood", edge=0)
    cloth = QPainterPath(QPointF(27, 16))
    cloth.cubicTo(54, 2, 78, 34, 118, 16)
    cloth.cubicTo(112, 32, 112, 54, 118, 76)
    cloth.cubicTo(80, 92, 56, 62, 27, 78)
    cloth.closeSubpath()
    front = picture.solid(cloth, "red")
    picture.shine(front, (48, 18), 34, 16, 0.35)
    emblem(picture, turned(five_star(72, 47, 20), 6, 72, 47))
    picture.solid(ellipse(20.5, 12, 10), "gold", edge=3)


@drawn("chat")
def chat(picture):
    bubble = box(8, 14, 112, 80, 30) | polygon([(28, 80), (66, 86), (26, 116)], 5)
    front = picture.solid(bubble, "blue")
    picture.shine(front, (64, 20), 50, 16, 0.35)
    for x in (38, 64, 90):
        emblem(picture, ellipse(x, 52, 8.5))


@drawn("calendar")
def calendar(picture):
    picture.solid(box(12, 20, 104, 96, 16), "ivory")
    header = box(12, 20, 104, 60, 16) & box(12, 20, 104, 30)
    picture.solid(header, "red", edge=4, outline=False)
    for x in (38, 90):
        picture.solid(box(x - 6, 8, 12, 26, 6), "silver", edge=0)
    for row in range(2):
        for column in range(3):
            spot = box(27 + column * 27, 59 + row * 23, 19, 16, 5)
            picture.fill(spot, "#D9C6A8" if (row, column) != (1, 1) else "#3FCB4F")


@drawn("settings")
def gear(picture):
    wheel = ellipse(64, 64, 42)
    for step in range(8):
        wheel = wheel | turned(polygon([(50, 6), (78, 6), (84, 40), (44, 40)], 6), step * 45)
    front = picture.solid(wheel - ellipse(64, 62, 17), "silver")
    picture.shine(front, (64, 30), 50, 26, 0.5)


@drawn("lock")
def lock(picture):
    shackle = QPainterPath(QPointF(40, 66))
    shackle.lineTo(40, 38)
    shackle.cubicTo(40, 6, 88, 6, 88, 38)
    shackle.lineTo(88, 66)
    picture.solid(thick(shackle, 14), "silver", edge=0)
    front = picture.solid(box(18, 54, 92, 66, 18), "gold")
    picture.shine(front, (64, 56), 40, 12, 0.4)
    picture.fill(ellipse(64, 79, 9.5) | polygon([(64, 74), (71, 101), (57, 101)], 2), MATERIALS["gold"].ink)


@drawn("clock")
def clock(picture):
    picture.solid(ellipse(64, 64, 54), "blue")
    picture.fill(ellipse(64, 61, 41), MATERIALS["blue"].edge)
    picture.fill(ellipse(64, 62.5, 40), "ivory")
    for step in range(4):
        picture.fill(turned(box(62, 27, 4, 8, 2), step * 90, 64, 62.5), "#A99BC9")
    picture.fill(line([(64, 38), (64, 62.5), (80, 72)], 8), PIP)
    picture.fill(ellipse(64, 62.5, 6), "#FB3F56")


@drawn("info")
def info(picture):
    badge(picture, "blue")
    emblem(picture, line([(64, 60), (64, 88)], 14) | ellipse(64, 36, 8.5))


@drawn("question")
def question(picture):
    badge(picture, "purple")
    emblem(picture, question_shape())


@drawn("warning")
def warning(picture):
    front = picture.solid(polygon([(64, 6), (124, 112), (4, 112)], 20), "gold")
    picture.shine(front, (64, 40), 30, 26, 0.4)
    picture.fill(polygon([(55, 42), (73, 42), (69, 78), (59, 78)], 5) | ellipse(64, 91, 7.5), MATERIALS["gold"].ink)


def speaker(picture):
    return picture.solid(polygon([(8, 46), (32, 46), (62, 20), (62, 108), (32, 82), (8, 82)], 8), "white")


@drawn("sound_on")
def sound_on(picture):
    speaker(picture)
    for radius in (22, 44):
        picture.solid(thick(arc(62, 64, radius, -42, 84), 12), "white", edge=4)


@drawn("sound_off")
def sound_off(picture):
    speaker(picture)
    picture.solid(line([(80, 48), (114, 82)], 13) | line([(114, 48), (80, 82)], 13), "red", edge=4)


@drawn("bell_on")
def bell_on(picture):
    picture.solid(ellipse(64, 106, 15), "orange", edge=4)
    picture.solid(ellipse(64, 16, 10), "gold", edge=0)
    shape = QPainterPath(QPointF(64, 14))
    shape.cubicTo(100, 14, 96, 52, 102, 76)
    shape.cubicTo(104, 84, 116, 86, 116, 95)
    shape.cubicTo(116, 102, 110, 104, 104, 104)
    shape.lineTo(24, 104)
    shape.cubicTo(18, 104, 12, 102, 12, 95)
    shape.cubicTo(12, 86, 24, 84, 26, 76)
    shape.cubicTo(32, 52, 28, 14, 64, 14)
    front = picture.solid(shape, "gold")
    picture.fill(front & curve([(42, 36), (50, 28), (47, 60), (38, 74)]), "#FFFFFF", 0.5)


@drawn("globe")
def globe(picture):
    front = picture.solid(ellipse(64, 64, 54), "blue")
    lines = thick(ellipse(64, 61, 24, 51), 5) | thick(ellipse(64, 61, 0.1, 51), 5)
    for y in (36, 61, 86):
        lines = lines | box(0, y - 2.5, 128, 5)
    picture.fill(front & lines, "#FFFFFF", 0.85)
    picture.shine(front, (64, 24), 40, 18, 0.35)


@drawn("play")
def play(picture):
    picture.solid(polygon([(28, 8), (116, 64), (28, 120)], 18), "white")


@drawn("video")
def video(picture):
    front = picture.solid(box(6, 20, 116, 88, 20), "purple")
    picture.shine(front, (64, 22), 56, 16, 0.35)
    emblem(picture, polygon([(48, 36), (88, 61), (48, 86)], 8))


@drawn("share")
def share(picture):
    rods = line([(30, 64), (96, 26)], 11) | line([(30, 64), (96, 102)], 11)
    picture.solid(rods | ellipse(30, 64, 21) | ellipse(96, 26, 21) | ellipse(96, 102, 21), "white")


@drawn("mail")
def mail(picture):
    front = picture.solid(box(6, 22, 116, 84, 16), "ivory")
    flap = QPainterPath(QPointF(12, 32))
    flap.lineTo(64, 70)
    flap.lineTo(116, 32)
    picture.fill(front & thick(flap, 6), "#C9A877")
    picture.solid(ellipse(64, 70, 14), "red", edge=4)


@drawn("phone")
def phone(picture):
    picture.solid(box(28, 6, 72, 116, 17), "night")
    front = box(37, 19, 54, 80, 6)
    picture.fill(front, "cyan")
    picture.fill(front & polygon([(37, 19), (74, 19), (37, 74)]), "#FFFFFF", 0.35)
    picture.fill(ellipse(64, 107, 4.5), "#FFFFFF", 0.8)


@drawn("pencil")
def pencil(picture):
    lean = lambda shape: turned(shape, 42)
    picture.solid(lean(polygon([(48, 92), (80, 92), (64, 126)], [2, 2, 5])), "ivory", edge=0)
    picture.fill(lean(polygon([(58.5, 113), (69.5, 113), (64, 125)], 2)), PIP)
    picture.solid(lean(box(48, 4, 32, 30, 10)), "pink", edge=0)
    picture.solid(lean(box(48, 26, 32, 68, 2)), "gold", edge=0)
    picture.fill(lean(box(69, 26, 11, 68, 2)), MATERIALS["gold"].edge, 0.5)
    picture.solid(lean(box(47, 22, 34, 10, 3)), "silver", edge=0, outline=False)


@drawn("refresh")
def refresh(picture):
    ring = thick(arc(64, 64, 40, 50, 275), 20)
    head = polygon([(78, 2), (118, 30), (78, 58)], 7)
    picture.solid(ring | turned(moved(head, -4, 2), 14, 90, 30), "white")


@drawn("offline")
def offline(picture):
    picture.solid(ellipse(64, 104, 12), "white", edge=4)
    for radius in (34, 60, 86):
        picture.solid(thick(arc(64, 104, radius, 48, 84), 15), "white", edge=4)
    struck_out(picture)


@drawn("search")
def search(picture):
    picture.solid(line([(84, 84), (112, 112)], 22), "wood", edge=4)
    ring = ellipse(52, 52, 46)
    picture.solid(ring, "silver", edge=5)
    picture.fill(ellipse(52, 50, 32), "cyan")
    picture.fill(thick(arc(52, 50, 22, 110, 60), 7), "#FFFFFF", 0.8)


@drawn("rays")
def rays(picture):
    """Turns slowly behind a prize."""
    for step in range(12):
        ray = polygon([(64, 64), (46, -60), (82, -60)])
        picture.fill(turned(ray, step * 30) & ellipse(64, 64, 110), "glow")


@drawn("heart")
def heart(picture):
    front = picture.solid(heart_shape(), "red")
    picture.fill(front & turned(ellipse(34, 36, 15, 9), -38, 34, 36), "#FFFFFF", 0.6)


@drawn("fire")
def fire(picture):
    flame = QPainterPath(QPointF(66, 4))
    flame.cubicTo(72, 34, 108, 46, 108, 82)
    flame.cubicTo(108, 108, 88, 124, 64, 124)
    flame.cubicTo(38, 124, 20, 106, 20, 80)
    flame.cubicTo(20, 62, 30, 52, 36, 40)
    flame.cubicTo(40, 50, 44, 54, 50, 56)
    flame.cubicTo(48, 36, 52, 16, 66, 4)
    picture.solid(flame, "orange")
    inner = QPainterPath(QPointF(66, 56))
    inner.cubicTo(70, 72, 88, 78, 88, 94)
    inner.cubicTo(88, 108, 78, 114, 64, 114)
    inner.cubicTo(50, 114, 40, 106, 40, 92)
    inner.cubicTo(40, 80, 48, 76, 50, 68)
    inner.cubicTo(54, 76, 56, 78, 60, 78)
    inner.cubicTo(58, 68, 60, 62, 66, 56)
    picture.fill(inner, "gold")


@drawn("lightning")
def lightning(picture):
    front = picture.solid(polygon([(74, 4), (20, 72), (56, 72), (46, 124), (108, 50), (72, 50), (90, 4)], 6), "gold")
    picture.shine(front, (56, 30), 40, 30, 0.4)


def snake(picture):
    body = curve([(22, 104), (58, 114), (98, 104), (98, 80), (62, 72), (30, 64), (28, 40), (52, 30)], closed=False)
    picture.solid(thick(body, 25), "green")
    for x, y in ((42, 110), (66, 111), (90, 104), (96, 86), (72, 73), (46, 68), (27, 54)):
        picture.fill(ellipse(x, y - 3, 5), "#D8FF8C", 0.9)
    tongue = line([(96, 39), (119, 45)], 5) | line([(119, 45), (128, 39)], 5) | line([(119, 45), (126, 54)], 5)
    picture.solid(tongue, "red", edge=0, rim=0)
    front = picture.solid(curve([(40, 30), (56, 12), (86, 14), (104, 34), (88, 52), (56, 50)]), "green")
    picture.shine(front, (70, 16), 26, 10, 0.35)
    for x in (66, 86):
        picture.fill(ellipse(x, 28, 9), MATERIALS["green"].ink)
        picture.fill(ellipse(x, 28, 7.5), "#FFFFFF")
        picture.fill(ellipse(x + 2, 29, 4.2), PIP)


@drawn("ladder")
def ladder(picture):
    lean = lambda shape: turned(shape, 16)
    for y in (22, 50, 78, 106):
        picture.solid(lean(line([(40, y), (88, y)], 11)), "gold", edge=4)
    for x in (38, 90):
        picture.solid(lean(line([(x, 6), (x, 122)], 14)), "wood", edge=4)


@drawn("spinner")
def spinner(picture):
    for step in range(8):
        at = turned(ellipse(64, 14, 13.5 - step), -step * 45)
        picture.fill(at, "#FFFFFF", 1 - step * 0.115)


@drawn("hand")
def hand(picture):
    shape = QPainterPath(QPointF(44, 16))
    shape.cubicTo(44, 2, 64, 2, 64, 16)
    shape.lineTo(64, 48)
    shape.cubicTo(70, 42, 82, 44, 83, 53)
    shape.cubicTo(90, 48, 100, 51, 101, 60)
    shape.cubicTo(108, 57, 116, 62, 116, 70)
    shape.cubicTo(117, 100, 110, 122, 78, 122)
    shape.cubicTo(48, 122, 40, 106, 20, 80)
    shape.cubicTo(10, 66, 26, 58, 34, 68)
    shape.lineTo(44, 78)
    shape.closeSubpath()
    picture.solid(shape, "white")
    for x, y in ((64, 50), (83, 55), (101, 62)):
        picture.fill(line([(x, y + 2), (x, y + 20)], 3.4), "#8F97C9")


@drawn("avatar")
def avatar(picture):
    front = picture.solid(ellipse(64, 64, 54), "purple")
    picture.fill(front & ellipse(64, 122, 42, 38), MATERIALS["purple"].ink, 0.5)
    picture.fill(front & ellipse(64, 124, 42, 38), "white")
    picture.fill(ellipse(64, 50, 24), MATERIALS["purple"].ink, 0.5)
    picture.fill(ellipse(64, 48, 23), "white")


@drawn("friends")
def friends(picture):
    for x, y, material, size in ((92, 44, "orange", 0.82), (44, 52, "blue", 1.0)):
        body = QPainterPath(QPointF(x - 40 * size, y + 66 * size))
        body.cubicTo(x - 40 * size, y + 14 * size, x + 40 * size, y + 14 * size, x + 40 * size, y + 66 * size)
        body.closeSubpath()
        picture.solid(body, material)
        picture.solid(ellipse(x, y - 4 * size, 24 * size), "ivory", edge=4)


@drawn("album")
def album(picture):
    picture.solid(box(16, 8, 98, 112, 14), "green")
    picture.fill(box(16, 8, 18, 106, 8), MATERIALS["green"].edge, 0.6)
    picture.solid(box(46, 28, 54, 62, 9), "ivory", edge=4)
    picture.fill(five_star(73, 57, 19), "gold")


@drawn("support")
def support(picture):
    picture.solid(thick(arc(64, 64, 44, 0, 180), 13), "silver", edge=0)
    way = QPainterPath(QPointF(108, 84))
    way.cubicTo(108, 108, 92, 112, 74, 112)
    picture.solid(thick(way, 9), "silver", edge=0)
    picture.solid(ellipse(68, 112, 12, 9), "red", edge=3)
    for x in (6, 94):
        picture.solid(box(x, 56, 28, 44, 12), "blue", edge=5)
