#!/usr/bin/python3
"""Makes the pictures that the game downloads: the dice covers as it asks for them, and a winter for the loading screen.

Needs Debian's python3-pyqt6, python3-pyqt6.qtsvg and python3-numpy. Run pictures.py and paintings.py before.
"""
import random
from pathlib import Path

from PyQt6.QtCore import QPointF, Qt
from PyQt6.QtGui import QColor, QImage, QLinearGradient, QPainter
from PyQt6.QtSvg import QSvgRenderer

from dice import COVERS
from paintings import colour, darken_corners, glow, hill, without_bands

PICTURES = Path(__file__).resolve().parent.parent / "pictures"
CONTENT = Path(__file__).resolve().parent.parent / "content" / "master"
ICON = 256


def cover(number):
    save(QImage(str(PICTURES / "covers" / f"{number}.png")), f"statics/covers/{number}.jpg")
    icon = QImage(ICON, ICON, QImage.Format.Format_ARGB32)
    icon.fill(Qt.GlobalColor.transparent)
    painter = QPainter(icon)
    QSvgRenderer(str(PICTURES / f"cover_{number}.svg")).render(painter)
    painter.end()
    save(icon, f"statics/cover_icons/{number}.png")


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
    save(without_bands(image), "addressables/loading_assets/loading_screen_theme/background.jpg")


def save(image, name):
    path = CONTENT / name
    path.parent.mkdir(parents=True, exist_ok=True)
    image.save(str(path), quality=90 if path.suffix == ".jpg" else -1)


def main():
    for number in COVERS:
        cover(number)
    winter()
    print(f"{len(COVERS)} covers, a winter")


if __name__ == "__main__":
    main()
