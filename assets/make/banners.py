#!/usr/bin/python3
"""The wallpaper of the features' banners: their own things, faint, on clear ground. One for each tag."""
from pathlib import Path

from PyQt6.QtCore import QRectF
from PyQt6.QtGui import QPainter, QPainterPath
from PyQt6.QtSvg import QSvgRenderer

from delivery import blank, save

PICTURES = Path(__file__).resolve().parent.parent / "pictures"
WIDTH, HEIGHT = 696, 570
THINGS = {"gift_grab": ("gift", "star"), "mission": ("check", "die"), "offer": ("gem", "ticket"), "piggy": ("gem", "heart")}


def wallpaper(things):
    image = blank(WIDTH, HEIGHT)
    painter = QPainter(image)
    painter.setRenderHint(QPainter.RenderHint.Antialiasing)
    plate = QPainterPath()
    plate.addRoundedRect(QRectF(5, 5, WIDTH - 10, HEIGHT - 10), 52, 52)
    painter.setClipPath(plate)
    for row in range(5):
        for column in range(5):
            painter.resetTransform()
            painter.translate(174 * column + 87 * (row % 2), 20 + 132 * row)
            painter.rotate(18 if column % 2 else -18)
            QSvgRenderer(str(PICTURES / f"{things[row % 2]}.svg")).render(painter, QRectF(-42, -42, 84, 84))
    painter.end()
    faint = blank(WIDTH, HEIGHT)
    painter = QPainter(faint)
    painter.setOpacity(0.13)
    painter.drawImage(0, 0, image)
    painter.end()
    return faint


def make():
    for tag, things in THINGS.items():
        save(wallpaper(things), f"addressables/banners/banner_{tag}.png")


if __name__ == "__main__":
    make()
