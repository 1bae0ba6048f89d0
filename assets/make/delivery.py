"""How a drawing becomes a file of the downloaded content, which knows only PNG and JPEG."""
from pathlib import Path

from PyQt6.QtCore import QRectF, Qt
from PyQt6.QtGui import QImage, QPainter, QTransform
from PyQt6.QtSvg import QSvgRenderer

from drawing import Picture, rendered

CONTENT = Path(__file__).resolve().parent.parent / "content" / "master"


def blank(width, height):
    image = QImage(width, height, QImage.Format.Format_ARGB32_Premultiplied)
    image.fill(Qt.GlobalColor.transparent)
    return image


def painted(svg, width, height):
    """Of a square drawing, as much as fits from its upper left corner."""
    image, side = blank(width, height), max(width, height)
    painter = QPainter(image)
    QSvgRenderer(svg.encode()).render(painter, QRectF(0, 0, side, side))
    painter.end()
    return image


def figure(sheet, draw):
    """A thing on clear ground."""
    return painted(rendered(sheet, draw), sheet.size, sheet.size)


def view(width, height, *drawings):
    """Drawings one over the other, in pixels as they are drawn."""
    picture = Picture(1.7)
    for draw in drawings:
        draw(picture)
    return painted(picture.svg(max(width, height), QTransform()), width, height)


def save(image, name, quality=86):
    path = CONTENT / name
    path.parent.mkdir(parents=True, exist_ok=True)
    image.save(str(path), quality=quality if path.suffix == ".jpg" else 0)
