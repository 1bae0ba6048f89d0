#!/usr/bin/python3
"""Makes the pictures that the game downloads: dice covers, masters, albums, missions, tournaments, a winter for the
loading screen and a fair for the menu.

Needs Debian's python3-pyqt6, python3-pyqt6.qtsvg and python3-numpy. Run pictures.py and paintings.py before.
"""
import random
from pathlib import Path

from PyQt6.QtCore import QPointF, Qt
from PyQt6.QtGui import QColor, QImage, QLinearGradient, QPainter

import banners
import covers
import goods
import level_packs
import masters
import missions
import packs
import seasons
import stickers
from delivery import save
from paintings import colour, darken_corners, glow, hill, without_bands


def winter():
    """A clear night over snow."""
    width, height = 1080, 2340
    image = QImage(width, height, QImage.Format.Format_RGBA64)
    painter = QPainter(image)
    painter.setRenderHint(QPainter.RenderHint.Antialiasing)
    painter.setPen(Qt.PenStyle.NoPen)
    sky = QLinearGradient(0, 0, 0, height)
    for at, tint in ((0, "#10205E"), (0.5, "#24509C"), (0.8, "#5C8FD0")):
        sky.setColorAt(at, QColor(tint))
    painter.fillRect(image.rect(), sky)
    glow(painter, 540, 800, 1100, "#7FB4FF", 0.4)
    darken_corners(painter, width, height)
    for y, tint in ((1780, "#86ADE2"), (1930, "#A9C8F0"), (2080, "#CFE2FA")):
        painter.setBrush(QColor(tint))
        painter.drawPath(hill(y, width, height))
    chance = random.Random(24)
    for _ in range(420):
        size = chance.choice((2, 3, 4, 6, 9))
        painter.setBrush(colour("#FFFFFF", chance.uniform(0.25, 0.8)))
        painter.drawEllipse(QPointF(chance.uniform(0, width), chance.uniform(0, height)), size, size)
    painter.end()
    save(without_bands(image), "addressables/loading_assets/loading_screen_theme/background.jpg", 90)


def fair():
    """The menu's night with strings of lights in it."""
    image = QImage(str(Path(__file__).parent.parent / "pictures/background.jpg")).convertToFormat(QImage.Format.Format_RGBA64)
    painter = QPainter(image)
    painter.setRenderHint(QPainter.RenderHint.Antialiasing)
    painter.setPen(Qt.PenStyle.NoPen)
    tints = ("#FFD65A", "#FF7AB8", "#6FD8FF")
    for left, right, sag in ((430, 640, 130), (760, 500, 150)):
        for step in range(217):
            along = step / 216
            at = QPointF(1080 * along, left + (right - left) * along + 4 * sag * along * (1 - along))
            painter.setBrush(colour("#150C40", 0.3))
            painter.drawEllipse(at, 3, 3)
            if step % 18 == 9:
                tint = tints[step // 18 % 3]
                glow(painter, at.x(), at.y() + 10, 56, tint, 0.3)
                painter.setBrush(colour(tint, 0.6))
                painter.drawEllipse(at + QPointF(0, 10), 7, 10)
    painter.end()
    save(without_bands(image), "addressables/menu/menu_object_background.jpg", 90)


def main():
    banners.make()
    covers.make()
    goods.make()
    masters.make()
    missions.make()
    packs.make()
    seasons.make()
    stickers.make()
    level_packs.make()
    winter()
    fair()
    print("covers, masters, albums, missions, tournaments, seasons, stickers, a winter, a fair")


if __name__ == "__main__":
    main()
