#!/usr/bin/python3
"""Makes the pictures that are no drawings of lines: the background, the felt and the covers of the 3D dice.

Needs Debian's python3-pyqt6 and python3-numpy.
"""
import random
from pathlib import Path

import numpy
from PyQt6.QtCore import QPointF, QRectF, Qt
from PyQt6.QtGui import QColor, QImage, QLinearGradient, QPainter, QPainterPath, QRadialGradient

from dice import COVERS
from drawing import box, ellipse, turned
from parts import PIPS

FOLDER = Path(__file__).resolve().parent.parent / "pictures"


def colour(text, alpha=1.0):
    made = QColor(text)
    made.setAlphaF(alpha)
    return made


def glow(painter, x, y, radius, tint, alpha, width=1.0):
    painter.save()
    painter.translate(x, y)
    painter.scale(width, 1)
    light = QRadialGradient(QPointF(0, 0), radius)
    for step in range(9):
        fade = (1 - step / 8) ** 2
        light.setColorAt(step / 8, colour(tint, alpha * fade))
    painter.setBrush(light)
    painter.drawEllipse(QPointF(0, 0), radius, radius)
    painter.restore()


# The background


def background():
    """Calm and deep: light from above the middle, dice that one feels more than sees, dark corners."""
    width, height = 1080, 2340
    image = QImage(width, height, QImage.Format.Format_RGBA64)
    painter = QPainter(image)
    painter.setRenderHint(QPainter.RenderHint.Antialiasing)
    painter.setPen(Qt.PenStyle.NoPen)
    sky = QLinearGradient(0, 0, 0, height)
    for at, tint in ((0, "#251A74"), (0.4, "#2D2290"), (1, "#181054")):
        sky.setColorAt(at, QColor(tint))
    painter.fillRect(image.rect(), sky)
    glow(painter, 540, 800, 1250, "#6A4BE8", 0.55)
    glow(painter, 100, 1750, 900, "#1C5FD6", 0.25)
    glow(painter, 1020, 1900, 900, "#9B35D8", 0.25)
    scatter_dice(painter, width, height)
    for y in (1930, 2080):
        painter.setBrush(colour("#110B42", 0.4))
        painter.drawPath(hill(y, width, height))
    darken_corners(painter, width, height)
    painter.end()
    without_bands(image).save(str(FOLDER / "background.jpg"), quality=92)


def darken_corners(painter, width, height):
    painter.save()
    painter.translate(width / 2, height * 0.42)
    painter.scale(1, 1.9)
    corners = QRadialGradient(QPointF(0, 0), 880)
    for step in range(9):
        corners.setColorAt(0.4 + 0.6 * step / 8, colour("#0E0A2E", 0.6 * (step / 8) ** 1.6))
    painter.fillRect(QRectF(-width, -height, 2 * width, 2 * height), corners)
    painter.restore()


def hill(y, width, height):
    shape = QPainterPath(QPointF(0, y + 120))
    side = 1 if y < 2000 else -1
    shape.cubicTo(width * 0.3, y - 120 * side, width * 0.65, y + 260 * side, width, y)
    shape.lineTo(width, height)
    shape.lineTo(0, height)
    shape.closeSubpath()
    return shape


def scatter_dice(painter, width, height):
    """Each die keeps its distance from the others; the near ones are large, the middle stays calm."""
    chance = random.Random(11)
    placed = []
    for _ in range(4000):
        size = chance.choice((60, 84, 120, 170))
        x, y = chance.uniform(-20, width + 20), chance.uniform(-20, height * 0.86)
        if any((x - a) ** 2 + (y - b) ** 2 < ((size + other) * 0.95) ** 2 for a, b, other in placed):
            continue
        placed.append((x, y, size))
        shape = box(x - size / 2, y - size / 2, size, size, size * 0.26)
        for across, down in PIPS[chance.randint(1, 6)]:
            shape = shape - ellipse(x + across * size * 0.25, y + down * size * 0.25, size * 0.1)
        away = min(1, abs(x - width / 2) / 540 * 0.8 + abs(y - 900) / 1400 * 0.5)
        painter.setBrush(colour("#B9A8FF", 0.012 + 0.045 * away))
        painter.drawPath(turned(shape, chance.uniform(-35, 35), x, y))


def without_bands(image):
    """Eight bits are too few for slow dark gradients: a little noise hides the steps."""
    width, height = image.width(), image.height()
    data = (
        numpy.frombuffer(image.constBits().asstring(image.sizeInBytes()), numpy.uint16).reshape(height, width, 4)[
            :, :, :3
        ]
        / 257
    )
    noise = numpy.random.default_rng(1).uniform(-0.5, 0.5, (height, width, 1))
    plain = numpy.ascontiguousarray(numpy.clip(numpy.round(data + noise), 0, 255).astype(numpy.uint8))
    return QImage(plain.tobytes(), width, height, 3 * width, QImage.Format.Format_RGB888).copy()


# The table that the dice roll on


def felt():
    """A piece of cloth that continues itself on all sides: noise made of waves that fit into it."""
    size = 512
    across, down = numpy.meshgrid(numpy.fft.fftfreq(size) * size, numpy.fft.fftfreq(size) * size)
    away = numpy.hypot(across, down) + 1
    chance = numpy.random.default_rng(7)

    def waves(strength):
        noise = numpy.fft.ifft2(numpy.fft.fft2(chance.normal(size=(size, size))) * strength).real
        return noise / noise.std()

    clouds = waves(1 / (1 + (away / 5) ** 3))
    fibres = waves(numpy.exp(-(((away - 110) / 80) ** 2)))
    light = 1 + 0.014 * clouds + 0.035 * fibres
    cloth = numpy.array([0x14, 0x84, 0x7C]) * light[:, :, None]
    plain = numpy.ascontiguousarray(numpy.clip(numpy.round(cloth), 0, 255).astype(numpy.uint8))
    image = QImage(plain.tobytes(), size, size, 3 * size, QImage.Format.Format_RGB888)
    image.save(str(FOLDER / "felt.jpg"), quality=80)


# Covers of the dice: six faces in three columns and two rows, one to three below, four to six above

FACE = 384


def cover(number, look):
    image = QImage(3 * FACE, 2 * FACE, QImage.Format.Format_RGB32)
    painter = QPainter(image)
    painter.setRenderHint(QPainter.RenderHint.Antialiasing)
    painter.setPen(Qt.PenStyle.NoPen)
    for value in range(1, 7):
        painter.save()
        painter.translate((value - 1) % 3 * FACE, (0 if value > 3 else 1) * FACE)
        painter.setClipRect(QRectF(0, 0, FACE, FACE))
        face(painter, value, look)
        painter.restore()
    painter.end()
    (FOLDER / "covers").mkdir(exist_ok=True)
    image.save(str(FOLDER / "covers" / f"{number}.png"))


def face(painter, value, look):
    middle = QRadialGradient(QPointF(FACE / 2, FACE / 2), FACE * 0.5)
    middle.setColorAt(0, QColor(look["middle"]))
    middle.setColorAt(1, QColor(look["rim"]))
    painter.fillRect(0, 0, FACE, FACE, QColor(look["rim"]))
    painter.fillRect(0, 0, FACE, FACE, middle)
    if look["frame"]:
        ring = box(FACE * 0.085, FACE * 0.085, FACE * 0.83, FACE * 0.83, FACE * 0.13) - box(
            FACE * 0.105, FACE * 0.105, FACE * 0.79, FACE * 0.79, FACE * 0.115
        )
        painter.setBrush(QColor(look["frame"]))
        painter.drawPath(ring)
    radius = FACE * (0.155 if value == 1 else 0.098)
    for across, down in PIPS[value]:
        pip(
            painter,
            look,
            FACE * (0.5 + across * 0.235),
            FACE * (0.5 + down * 0.235),
            radius,
            look["one" if value == 1 else "pip"],
        )


def pip(painter, look, x, y, radius, tint):
    """A dent filled with paint: dark at the lip above, lit at the lip below."""
    shape = look["shape"]
    painter.setBrush(QColor(look["middle"]).lighter(125))
    painter.drawPath(shape(x, y + radius * 0.1, radius * 1.06))
    painter.setBrush(QColor(tint).darker(165))
    painter.drawPath(shape(x, y, radius * 1.04))
    paint = QLinearGradient(0, y - radius, 0, y + radius)
    paint.setColorAt(0, QColor(tint).darker(118))
    paint.setColorAt(1, QColor(tint).lighter(112))
    painter.setBrush(paint)
    painter.drawPath(shape(x, y + radius * 0.07, radius * 0.94))


def main():
    background()
    felt()
    for number, look in COVERS.items():
        cover(number, look)
    print(f"background, felt, {len(COVERS)} covers")


if __name__ == "__main__":
    main()
