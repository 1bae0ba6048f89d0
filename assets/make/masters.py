"""The portraits of the dice masters. Three in a row are a set, with one colour of plate; nine are an album."""
from PyQt6.QtGui import QPainter

from delivery import figure, save
from drawing import Sheet, box, ellipse, polygon, thick, turned
from master_animals import ANIMALS
from master_legends import LEGENDS
from master_travellers import TRAVELLERS
from palette import INK, MATERIALS

MASTERS = ANIMALS + LEGENDS + TRAVELLERS
PLATES = ("green", "gold", "cyan", "pink", "purple", "night", "cyan", "orange", "blue")
PLATE = box(-14, -42, 284, 284, 52)  # larger than that of avatars: hats need room


def plate(picture, material):
    picture.fill(PLATE, material)
    for step in range(12):
        picture.fill(turned(polygon([(128, 110), (100, -120), (156, -120)]), step * 30 + 15, 128, 110), "#FFFFFF", 0.13)
    picture.fill(ellipse(128, 110, 112), MATERIALS[material].light, 0.35)


def border(picture):
    picture.fill(thick(PLATE, 20) & PLATE, "gold")
    picture.fill(thick(PLATE, 6), INK)


def portrait(draw, material):
    whole = Sheet(384, 1.25, box(-18, -46, 292, 292))
    image = figure(whole, lambda picture: (plate(picture, material), draw(picture)))
    painter = QPainter(image)
    # Cut as pixels: cutting each shape would leave a fringe of all their colours
    painter.setCompositionMode(QPainter.CompositionMode.CompositionMode_DestinationIn)
    painter.drawImage(0, 0, figure(whole, lambda picture: picture.fill(PLATE, INK)))
    painter.setCompositionMode(QPainter.CompositionMode.CompositionMode_SourceOver)
    painter.drawImage(0, 0, figure(whole, border))
    painter.end()
    return image


def make():
    for index, draw in enumerate(MASTERS):
        save(portrait(draw, PLATES[index // 3]), f"statics/masters/{index + 1}.png")
