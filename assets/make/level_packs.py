"""What the prize road and the dice world download: their packs, the masters' globes, the map and its marks."""
from PyQt6.QtCore import QRectF
from PyQt6.QtGui import QPainter, QTransform

import landscapes
import masters
import packs
import road_pictures
import solo_pictures
from characters import cheering, eager
from delivery import blank, figure, save, view
from drawing import Sheet, arc, box, ellipse, polygon, thick, turned
from landscapes import HEIGHT, WIDTH, cloud, hills, sky, stars, sun
from master_travellers import TRAVELLERS
from palette import INK, mix
from parts import five_star
from scenes import put

ALBUM, FIRST_MASTER = 3, 19
GLOBE = 720


def harbour(picture):
    sky(picture, "#3A2A90", "#E8608A", "#FFD66A")
    sun(picture, 330, 380, 70, "#FFF3C0")
    picture.fill(polygon([(730, 440), (748, 220), (792, 220), (810, 440)]), "#FFF3DC")
    for y in (270, 350):
        picture.fill(polygon([(730, 440), (748, 220), (792, 220), (810, 440)]) & box(700, y, 140, 40), "#FB3F56")
    picture.fill(box(750, 186, 40, 36), "#FFE873")
    picture.fill(polygon([(738, 188), (770, 156), (802, 188)], 4), "#FB3F56")
    for y, tint in ((420, "#3A5CC0"), (480, "#2A44A8"), (550, "#1E3088")):
        hills(picture, y, 6, 22, tint)


def skies(picture):
    sky(picture, "#1670E0", "#58B8FF", "#D8F4FF")
    for x, y, size in ((320, 210, 70), (770, 300, 80), (300, 470, 150), (540, 560, 220), (790, 490, 150)):
        cloud(picture, x, y, size, opacity=0.95)
    picture.fill(ellipse(720, 150, 40, 44) | polygon([(690, 176), (750, 176), (720, 216)]), "red")
    picture.fill(ellipse(720, 152, 14, 45), "#FFE873")
    picture.fill(box(710, 220, 20, 16, 3), "wood")


def far_planet(picture):
    sky(picture, "#2A0A50", "#A8248E", "#FFA6D5")
    stars(picture, 80, 300)
    sun(picture, 350, 190, 44, "#A6FBFF")
    sun(picture, 720, 140, 26, "#FFE873")
    hills(picture, 450, 30, 9, "#7424CB")
    for x, top in ((290, 330), (790, 290)):
        picture.fill(box(x - 9, top, 18, 220), "#D8FAFA")
        picture.fill(ellipse(x, top + 10, 56, 44) - box(x - 60, top + 14, 120, 60), "cyan")
    hills(picture, 540, 14, 6, "#46107F")


HOMES = (
    landscapes.cove, harbour, landscapes.peaks, road_pictures.canyon, landscapes.sweets, landscapes.castle, skies,
    landscapes.space, far_planet,
)


def globe(home):
    whole = Sheet(GLOBE, 1, box(0, 0, 100, 100))
    image = blank(GLOBE, GLOBE)
    painter = QPainter(image)
    painter.setRenderHint(QPainter.RenderHint.SmoothPixmapTransform)
    land = view(WIDTH, HEIGHT, lambda picture: sky(picture, "#C8388A", "#FFD37A"), home)
    painter.drawImage(QRectF(0, 0, GLOBE, GLOBE), land, QRectF((WIDTH - HEIGHT) / 2, 0, HEIGHT, HEIGHT))
    painter.setCompositionMode(QPainter.CompositionMode.CompositionMode_DestinationIn)
    painter.drawImage(0, 0, figure(whole, lambda picture: picture.fill(ellipse(50, 50, 49), INK)))
    painter.setCompositionMode(QPainter.CompositionMode.CompositionMode_SourceOver)

    def glass(picture):
        picture.fill(thick(ellipse(50, 50, 47), 4), "#FFFFFF", 0.25)
        picture.fill(thick(ellipse(50, 50, 49), 1.4), "#D8FAFF")
        picture.fill(thick(arc(50, 50, 42, 112, 30), 3) | thick(arc(50, 50, 42, 149, 4), 3), "#FFFFFF", 0.75)

    painter.drawImage(0, 0, figure(whole, glass))
    painter.end()
    return image


def stage(picture):
    """800 by 304: the foot of a globe."""
    picture.solid(box(20, 220, 760, 70, 32), "gold")
    front = picture.solid(polygon([(110, 40), (690, 40), (750, 232), (50, 232)], 14), "night", edge=0)
    picture.fill(front & polygon([(520, 0), (800, 0), (800, 300), (560, 300)]), INK, 0.2)
    picture.solid(box(70, 12, 660, 60, 30), "gold")
    for x in range(140, 700, 65):
        picture.fill(five_star(x, 38, 14), "#FFF8D0")


def night(picture):
    """1080 by 2160."""
    for y in range(0, 2160, 8):
        picture.fill(box(0, y, WIDTH, 9), mix("#0A1048", "#1A6C9C", min(1, y / 1700)))
    for width in (300, 220, 150, 80):
        picture.fill(turned(box(-400, 800 - width / 2, 1900, width), -28, 540, 800), "#8CE8FF", 0.04)
    stars(picture, 260, 1700)
    for y, tint in ((1640, "#2A6CB0"), (1780, "#22509C"), (1930, "#1A3480")):
        bank = box(0, y + 40, WIDTH, 600)
        for x in range(-60 + y % 130, WIDTH + 160, 170):
            bank = bank | ellipse(x, y + 40 + x % 3 * 18, 120)
        picture.fill(bank, tint)


def road(picture):
    sky(picture, "#1670E0", "#58B8FF", "#C8F4FF")
    picture.include(road_pictures.meadows, QTransform.fromTranslate(0, -130))
    picture.fill(box(0, 480, WIDTH, HEIGHT), "#6FD056")
    picture.fill(box(0, 478, WIDTH, 100), "#55508A")
    for x in range(20, WIDTH, 140):
        picture.fill(box(x, 523, 76, 10, 5), "#FFFFFF", 0.7)


def sign(name):
    return lambda picture: put(picture, name, 0, 0, 100)


def three_masters(portraits):
    image = blank(720, 400)
    painter = QPainter(image)
    painter.setRenderHint(QPainter.RenderHint.SmoothPixmapTransform)
    for index, place in ((2, QRectF(0, 90, 290, 290)), (7, QRectF(430, 90, 290, 290)), (0, QRectF(170, 0, 380, 380))):
        painter.drawImage(place, portraits[index])
    painter.end()
    return image


def marks():
    def combo(picture, material="pink"):  # more points
        picture.solid(ellipse(64, 64, 46), material)
        picture.solid(five_star(54, 68, 31), "gold", edge=0)
        picture.solid(box(82, 20, 15, 41, 4) | box(69, 33, 41, 15, 4), "white", edge=0)

    def wings(picture):
        for side in (-1, 1):
            picture.include(solo_pictures.wing, QTransform(side * 0.55, 0, 0, 0.55, 64 + side * 14, 0))
        combo(picture, "purple")

    def bubble(picture):
        picture.fill(ellipse(64, 64, 58), "blue")
        solo_pictures.bubble(picture)

    return {"combo": combo, "wings": wings, "ice": packs.snowflake, "bubble": bubble, "storm": sign("lightning")}


def make():
    packs.tournament("prize_road", road, sign("trophy"), lambda picture: picture.include(
        road_pictures.start, QTransform(0.9, 0, 0, 0.9, -36, -70)), packs.helmet, eager, "gold", "green")
    packs.tournament("dice_world", harbour, sign("globe"), sign("globe"), packs.crown, cheering, "cyan", "blue")

    for number, (draw, home) in enumerate(zip(TRAVELLERS, HOMES), FIRST_MASTER):
        save(globe(home), f"addressables/great_voyage/{number}/home.png")
        save(figure(Sheet(600, 1.25, box(-18, -46, 292, 292)), draw), f"addressables/great_voyage/{number}/figure.png")
    save(view(WIDTH, 2160, night), f"statics/dice_world_extra/{ALBUM}/bg.jpg")
    save(view(800, 304, stage), f"statics/dice_world_extra/{ALBUM}/stage.png")
    portraits = [masters.portrait(draw, masters.PLATES[6 + index // 3]) for index, draw in enumerate(TRAVELLERS)]
    save(three_masters(portraits), "addressables/dice_world/dice_world_1.png")
    for label, draw in marks().items():
        save(figure(Sheet(128, 1), draw), f"addressables/dice_world/dice_world_special_level_{label}.png")
