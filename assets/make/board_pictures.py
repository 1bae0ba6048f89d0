"""The board event: pieces and their flags, the game itself, and what grows beside each board."""

from dice import cube
from drawing import SCENE, box, curve, drawn, ellipse, line, moved, polygon, star, thick, turned
from palette import MATERIALS
from PyQt6.QtGui import QTransform
from signs import ladder, snake

COLOURS = ("red", "blue", "gold", "purple", "green", "pink")


def piece(picture, colour):
    picture.solid(box(24, 96, 80, 26, 13), colour)
    body = picture.solid(polygon([(52, 44), (76, 44), (94, 104), (34, 104)], 6), colour, edge=3)
    picture.fill(body & line([(55, 60), (46, 92)], 6), "#FFFFFF", 0.5)
    picture.solid(box(43, 46, 42, 13, 6.5), "ivory", edge=3)
    head = picture.solid(ellipse(64, 27, 24), colour, edge=4)
    picture.shine(head, (57, 16), 12, 8, 0.85)


def mark(picture, colour):
    picture.solid(ellipse(42, 114, 24, 9), "wood", edge=3)
    picture.solid(line([(42, 12), (42, 112)], 8), "ivory", edge=0)
    picture.solid(polygon([(46, 12), (116, 40), (46, 70)], 5), colour)
    picture.fill(star(68, 38, 13, 6, radius=1.5), "#FFFFFF")


for name in COLOURS:
    drawn(f"board_piece_{name}", name)(piece)
    drawn(f"board_mark_{name}", name)(mark)


@drawn("board_finish")
def finish(picture):
    cloth = curve([(28, 18), (52, 10), (84, 22), (114, 14)], closed=False)
    lower = curve([(114, 74), (84, 82), (52, 70), (28, 78)], closed=False)
    cloth.connectPath(lower)
    cloth.closeSubpath()
    front = picture.solid(cloth, "white", edge=3, rim=0)
    for column, drop in enumerate((-4, -2, 4, 2)):
        for row in range(-1, 4):
            if (row + column) % 2 == 0:
                picture.fill(front & box(28 + 21.5 * column, 17 + drop + 20 * row, 21.5, 20), MATERIALS["night"].ink)
    picture.solid(line([(25, 14), (25, 120)], 9), "wood", edge=0)
    picture.solid(ellipse(25, 10, 8), "gold", edge=2)


@drawn("board_eye")
def eye(picture):
    picture.solid(ellipse(64, 100, 74) & ellipse(64, 28, 74), "white", edge=4)
    picture.solid(ellipse(64, 62, 24), "cyan", edge=0, rim=0)
    picture.fill(ellipse(64, 62, 12), MATERIALS["night"].ink)
    picture.fill(ellipse(56, 53, 6), "#FFFFFF")


@drawn("board_fangs")
def fangs(picture):
    for x, length, width in ((26, 62, 12), (102, 62, 12), (52, 30, 10), (76, 30, 10)):
        picture.solid(polygon([(x - width, 34), (x + width, 34), (x + (64 - x) * 0.12, 40 + length)], 3), "white", edge=0)
    picture.solid(thick(curve([(12, 42), (36, 30), (64, 27), (92, 30), (116, 42)], closed=False), 18), "red", edge=3)


def placed(x, y, zoom, angle=0):
    """For a drawing on a square of 128, with its middle there."""
    return QTransform().translate(x, y).rotate(angle).scale(zoom, zoom).translate(-64, -64)


@drawn("board_box", sheet=SCENE)
def game_box(picture):
    lean = lambda shape: turned(shape, -8, 256, 256)
    picture.solid(lean(box(66, 76, 380, 390, 34)), "wood")
    tiles = ("#FFF6D6", "#BFE98A", "#FFF6D6", "#FFD27A", "#FFF6D6", "#A8DCFF")
    for index in range(16):
        row, column = divmod(index, 4)
        picture.fill(lean(box(90 + 84 * column, 98 + 84 * row, 80, 80, 12)), tiles[(index + row * 3) % 6])
    picture.include(ladder, placed(160, 215, 2.3, -8))
    picture.include(snake, placed(345, 190, 2.3))
    picture.include(lambda part: piece(part, "red"), placed(135, 385, 1.5))
    picture.include(lambda part: piece(part, "blue"), placed(245, 415, 1.2))
    picture.include(lambda part: cube(part, 64, 64, 56), placed(400, 405, 1.5, 8))


@drawn("board_jungle", sheet=SCENE)
def jungle(picture):
    for angle, length in ((-8, 400), (52, 300), (-58, 250)):
        top, wide = 470 - length, length * 0.33
        stalk = line([(256, 470), (256, top + 30)], 9)
        leaf = ellipse(256, top + length * 0.38, wide, length * 0.38)
        for step in range(3):
            y = top + length * (0.3 + 0.16 * step)
            for side in (-1, 1):
                leaf -= line([(256 + side * wide * 0.5, y), (256 + side * wide * 1.3, y - 50)], 17)
        front = picture.solid(turned(leaf | stalk, angle, 256, 470), "green")
        picture.fill(front & turned(stalk, angle, 256, 470), MATERIALS["green"].deep)
    for x, y, size, material in ((322, 452, 0.8, "orange"), (228, 436, 1.2, "pink")):
        for petal in range(5):
            picture.solid(turned(ellipse(x, y - 36 * size, 24 * size, 32 * size), 72 * petal, x, y), material, edge=2)
        picture.solid(ellipse(x, y, 19 * size), "gold", edge=2)


@drawn("board_desert", sheet=SCENE)
def desert(picture):
    trunk = line([(256, 110), (256, 440)], 92)
    arms = line([(140, 200), (140, 300), (256, 310)], 62) | line([(372, 160), (372, 250), (256, 262)], 62)
    front = picture.solid(trunk | arms, "green")
    for x, top, bottom in ((236, 100, 440), (276, 100, 440), (140, 195, 290), (372, 155, 240)):
        picture.fill(front & line([(x, top), (x, bottom)], 6), MATERIALS["green"].deep)
    picture.solid(star(256, 66, 34, 20, points=7), "pink", edge=2)
    picture.solid(ellipse(256, 500, 200, 80) & box(0, 0, 512, 490), "card")


@drawn("board_glacier", sheet=SCENE)
def glacier(picture):
    for angle, length, material in ((-42, 240, "purple"), (44, 260, "blue"), (-18, 330, "blue"), (12, 400, "cyan")):
        top = 470 - length
        shard = polygon([(226, 470), (204, top + 80), (256, top), (308, top + 80), (286, 470)], 8)
        front = picture.solid(turned(shard, angle, 256, 470), material)
        picture.fill(front & turned(box(180, top, 76, length), angle, 256, 470), "#FFFFFF", 0.35)
    picture.solid(moved(ellipse(256, 500, 180, 70) & box(0, 0, 512, 490), 0, 6), "white")
