"""The prize road: the player's car, gates, and for each of its five lands the far hills and what grows by the wayside."""
from PyQt6.QtGui import QTransform

from drawing import SCENE, Sheet, box, curve, drawn, ellipse, line, polygon, turned
from landscapes import HEIGHT, WIDTH, cloud, fir, hills, palm, stars, sun, tower
from palette import INK
from parts import die, five_star, spark

LAND = Sheet(1080, 1.7, box(0, HEIGHT - WIDTH, WIDTH, WIDTH))  # its sky is the view's
CAR = Sheet(256, 1, box(0, 0, 160, 160))


@drawn("road_car", sheet=CAR)
def car(picture):
    """Open, so that a portrait can sit in it."""
    picture.fill(ellipse(80, 128, 72, 8), INK, 0.3)
    picture.solid(polygon([(106, 70), (102, 40), (110, 40), (128, 70)], 3), "cyan", edge=0)
    body = polygon([(8, 56), (34, 56), (42, 68), (120, 66), (152, 78), (152, 110), (8, 110)], [12, 6, 6, 12, 16, 10, 10])
    front = picture.solid(body, "red", edge=6)
    picture.fill(front & box(0, 84, 160, 7), "#FFF3DC")
    picture.fill(front & ellipse(150, 84, 9), "gold")
    die(picture, 5, 80, 87, 24, edge=2)
    for x in (38, 122):
        picture.solid(ellipse(x, 110, 17), "hair_black", edge=0)
        picture.solid(ellipse(x, 110, 8), "gold", edge=0, outline=False)


def chequered(picture, shape, size):
    front = picture.solid(shape, "white", edge=0, rim=0)
    area = shape.boundingRect()
    for row in range(int(area.height() / size) + 1):
        for column in range(row % 2, int(area.width() / size) + 1, 2):
            picture.fill(front & box(area.x() + column * size, area.y() + row * size, size, size), INK)


@drawn("road_gate", sheet=SCENE)
def gate(picture):
    for x in (8, 106):
        front = picture.solid(box(x, 20, 14, 104, 3), "white", edge=2)
        for y in range(56, 124, 24):
            picture.fill(front & turned(box(x - 8, y, 30, 11), -24, x + 7, y), "red")
        picture.solid(ellipse(x + 7, 14, 9), "gold", edge=2)
    chequered(picture, box(16, 26, 96, 24, 2), 8)


@drawn("road_start", sheet=SCENE)
def start(picture):
    chequered(picture, polygon([(34, 10), (74, 18), (114, 10), (114, 60), (74, 68), (34, 60)], [0, 20, 2, 2, 20, 0]), 13.4)
    picture.solid(box(26, 6, 9, 120, 4), "wood", edge=2)
    picture.solid(ellipse(30, 4, 8), "gold", edge=2)


# By the wayside


@drawn("road_plant_0")
def apple_tree(picture):
    picture.solid(box(55, 70, 18, 54, 5), "wood", edge=3)
    picture.solid(ellipse(64, 36, 32) | ellipse(38, 62, 26) | ellipse(90, 62, 26) | ellipse(64, 64, 26), "green")
    for x, y in ((42, 58), (70, 28), (86, 62)):
        picture.fill(ellipse(x, y, 6), "red")


@drawn("road_plant_1")
def cactus(picture):
    arms = line([(32, 44), (32, 76), (60, 80)], 19) | line([(96, 32), (96, 60), (66, 66)], 19)
    picture.solid(line([(64, 20), (64, 112)], 28) | arms, "green", edge=4)
    picture.solid(five_star(70, 10, 11), "pink", edge=0)


@drawn("road_plant_2")
def fern(picture):
    for turn in (-66, 66, -34, 34, 0):
        picture.solid(turned(ellipse(64, 66, 13, 46), turn, 64, 112), "green", edge=0)
    picture.solid(five_star(64, 92, 22), "orange", edge=3)
    picture.fill(ellipse(64, 92, 6), "#FFE873")


@drawn("road_plant_3")
def snowy_fir(picture):
    picture.solid(box(56, 100, 16, 24, 3), "wood", edge=2)
    for low, half in ((108, 46), (78, 36), (50, 26)):
        front = picture.solid(polygon([(64 - half, low), (64, low - 52), (64 + half, low)], 6), "cyan", edge=4)
        picture.fill(front & box(0, low - 60, 128, 44), "#FFFFFF")


@drawn("road_plant_4")
def crystals(picture):
    for turn, top, material in ((-30, 44, "cyan"), (28, 36, "purple"), (0, 6, "pink")):
        shape = polygon([(64, top), (80, top + 22), (74, 120), (54, 120), (48, top + 22)], 2)
        front = picture.solid(turned(shape, turn, 64, 124), material, edge=0)
        picture.fill(front & turned(box(64, 0, 30, 128), turn, 64, 124), INK, 0.2)
    spark(picture, 36, 30, 11)


# Far away


def clouds(picture, tint="#FFFFFF", opacity=0.8):
    for x, y, size in ((120, 130, 80), (430, 30, 60), (700, 190, 70), (980, 70, 76)):
        cloud(picture, x, y, size, tint, opacity)


@drawn("road_land_0", sheet=LAND)
def meadows(picture):
    sun(picture, 860, 20, 56, "#FFF6B0")
    clouds(picture)
    hills(picture, 420, 44, 4, "#8CDCB4")
    for x, y, size in ((240, 380, 1), (790, 400, 0.8)):
        picture.fill(polygon([(x - 46 * size, 560), (x - 22 * size, y), (x, y - 26), (x + 22 * size, y), (x + 46 * size, 560)], 6), "#FFF3DC")
        for turn in range(20, 380, 90):
            picture.fill(turned(box(x - 3, y - 110 * size, 28 * size, 96 * size, 4), turn, x, y), "#E8707A")
        picture.fill(ellipse(x, y, 10), "#8A3F1C")
    hills(picture, 520, -26, 5, "#78D688")
    hills(picture, 590, 12, 7, "#6FD056")


@drawn("road_land_1", sheet=LAND)
def canyon(picture):
    sun(picture, 560, 330, 130, "#FFEFB0")
    clouds(picture, "#FFD6E6", 0.4)
    for x, top, half, tint in ((130, 300, 80, "#D8687A"), (420, 400, 50, "#D8687A"), (930, 280, 90, "#D8687A"), (290, 420, 100, "#C8504E"), (740, 380, 70, "#C8504E")):
        mesa = polygon([(x - half - 80, 600), (x - half - 12, top + 110), (x - half, top), (x + half, top), (x + half + 12, top + 110), (x + half + 80, 600)], 14)
        picture.fill(mesa, tint)
        picture.fill(mesa & (box(0, top + 34, WIDTH, 12) | box(0, top + 74, WIDTH, 20)), "#FFD37A", 0.3)
    hills(picture, 580, 14, 5, "#F3B35A")


@drawn("road_land_2", sheet=LAND)
def volcano(picture):
    for x, y, size in ((590, 200, 60), (650, 130, 84), (740, 40, 110)):
        cloud(picture, x, y, size, opacity=0.6)
    cone = polygon([(180, 600), (490, 250), (610, 250), (920, 600)], 16)
    picture.fill(cone, "#5A8A80")
    picture.fill(cone & curve([(470, 240), (630, 240), (636, 330), (596, 300), (566, 380), (532, 304), (484, 336)]), "orange")
    hills(picture, 510, 18, 14, "#4CB870")
    for x, size, lean in ((90, 280, 30), (250, 200, -20), (850, 220, 20), (1000, 300, -30)):
        palm(picture, x, 600, size, lean, "#147A4A")
    hills(picture, 590, 10, 18, "#2FA850")


@drawn("road_land_3", sheet=LAND)
def snowy_pass(picture):
    stars(picture, 70, 560)
    for x, top, tint in ((400, 300, "#9CC0F0"), (980, 320, "#9CC0F0"), (130, 250, "#6C9CE0"), (700, 200, "#6C9CE0")):
        peak = polygon([(x - 330, 620), (x, top), (x + 330, 620)], 18)
        picture.fill(peak, tint)
        picture.fill(peak & curve([(x, top - 40), (x + 130, top + 120), (x + 40, top + 100), (x, top + 140), (x - 50, top + 96), (x - 130, top + 124)]), "#FFFFFF")
    for x in range(40, WIDTH, 110):
        fir(picture, x, 596, 90 + x % 4 * 16, "#4A86B8")
    hills(picture, 592, 10, 6, "#E4F0FF")


@drawn("road_land_4", sheet=LAND)
def kingdom(picture):
    picture.include(lambda sky: stars(sky, 120, 800), QTransform.fromTranslate(0, -400))
    sun(picture, 300, 120, 64, "#FFF3DC")
    hills(picture, 470, 34, 5, "#A858C0")
    picture.fill(box(520, 450, 420, 200), "#5A34A8")
    for x, top, width in ((520, 400, 56), (625, 330, 52), (730, 260, 76), (835, 330, 52), (940, 400, 56)):
        tower(picture, x, top, width, "#5A34A8", "#FFD65A")
    hills(picture, 580, 14, 5, "#7A48C8")
