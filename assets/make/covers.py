"""The covers of the 3D dice that are won, and the small pictures of all covers.

A cover is a ground and a pip. The ground stays calm and never shows a spot of a pip's size and colour, so that a roll
is read at a glance. Its rim is alike on all faces: the die's edges are there.
"""
import random
from math import cos, pi, sin
from pathlib import Path

import numpy
from PyQt6.QtCore import QRectF, Qt
from PyQt6.QtGui import QColor, QImage, QPainter, QTransform

from delivery import blank, save, view
from dice import COVERS, diamond_pip, star_pip
from drawing import box, curve, ellipse, line, moved, polygon, star, thick, turned
from paintings import FACE, colour
from palette import INK, MATERIALS, mix
from parts import PIPS, spark

MIDDLE = FACE / 2
WHOLE = box(0, 0, FACE, FACE)
ACROSS, DOWN = numpy.meshgrid(numpy.linspace(-1, 1, FACE), numpy.linspace(-1, 1, FACE))
OUT = (ACROSS**6 + DOWN**6) ** (1 / 6)  # 0 in the middle, 1 at the rim


# What grounds are made of


def clouds(seed, grain):
    """Noise around 0; the higher the grain, the finer."""
    waves = numpy.fft.fftfreq(FACE) * FACE
    strength = 1 / (1 + (numpy.hypot(*numpy.meshgrid(waves, waves)) / grain) ** 2.4)
    noise = numpy.fft.ifft2(numpy.fft.fft2(numpy.random.default_rng(seed).normal(size=(FACE, FACE))) * strength).real
    return (noise - noise.mean()) / noise.std()


def cracks(seed, count):
    """How far each place is from the border between two cells."""
    seeds = numpy.random.default_rng(seed).uniform(-1.2, 1.2, (count, 2))
    away = numpy.sort([numpy.hypot(ACROSS - x, DOWN - y) for x, y in seeds], axis=0)
    return away[1] - away[0]


def tinted(field, *colours):
    """From the first colour at 0 to the last at 1."""
    stops = numpy.array([list(bytes.fromhex(tint[1:])) for tint in colours])
    parts = [numpy.interp(field, numpy.linspace(0, 1, len(colours)), stops[:, part]) for part in range(3)]
    pixels = numpy.ascontiguousarray(numpy.dstack(parts).round().astype(numpy.uint8))
    return QImage(pixels.tobytes(), FACE, FACE, 3 * FACE, QImage.Format.Format_RGB888).copy()


def inset(by):
    return box(by, by, FACE - 2 * by, FACE - 2 * by, 84 - by)


def rim(picture, by, tint, seam):
    picture.fill(WHOLE - inset(by), tint)
    picture.fill(thick(inset(by), 7), seam)


def ball(material):
    def pip(picture, x, y, radius):
        picture.fill(ellipse(x, y, radius + 5), MATERIALS[material].ink)
        picture.fill(ellipse(x, y, radius), material)
        picture.fill(ellipse(x - radius * 0.2, y - radius * 0.45, radius * 0.45, radius * 0.28), "#FFFFFF", 0.6)

    return pip


def inlay(shape, paint, setting):
    def pip(picture, x, y, radius):
        picture.fill(shape(x, y, radius) | thick(shape(x, y, radius), 12), setting)
        picture.fill(shape(x, y, radius), paint)

    return pip


def lamp(shape, light):
    def pip(picture, x, y, radius):
        picture.fill(ellipse(x, y, radius * 1.15), "#0C0820", 0.75)
        for width in (34, 24, 14):
            picture.fill(shape(x, y, radius) | thick(shape(x, y, radius), width), light, 0.17)
        picture.fill(shape(x, y, radius), light)
        picture.fill(shape(x, y, radius * 0.62), mix(light, "#FFFFFF", 0.75))

    return pip


def seed_shape(x, y, radius):
    return curve(
        [
            (x, y - radius * 1.1),
            (x + radius * 0.8, y + radius * 0.35),
            (x, y + radius),
            (x - radius * 0.8, y + radius * 0.35),
        ]
    )


def chip_shape(x, y, radius):
    return turned(star(x, y, radius * 1.15, radius, points=3, radius=radius * 0.5), x + y, x, y)


def cell_shape(x, y, radius):
    return star(x, y, radius * 1.08, radius * 1.08, points=3, radius=3)


def rosette_shape(x, y, radius):
    return star(x, y, radius * 1.1, radius * 0.85, points=8, radius=2)


# Each cover gives, for a face: its ground, what is drawn on that, and its pip


def bullion(value):
    def ornament(picture):
        picture.fill(thick(moved(inset(32), 0, 3), 8), "#FFF6B8")
        picture.fill(thick(inset(32), 7), "#B86A00")

    gleam = 0.5 + 0.3 * numpy.sin((ACROSS + DOWN) * 3.4 + 2) * (1.1 - OUT**6) + 0.04 * clouds(value, 60)[:, :1]
    return tinted(gleam, "#D98200", "#FFC52E", "#FFF6B8"), ornament, inlay(diamond_pip, "#B80F38", "#5A1A08")


def walnut(value):
    rings = numpy.sin(numpy.hypot(ACROSS + 0.4 * value - 1.5, DOWN * 0.22 + 0.3) * 34 + clouds(value, 1.5) * 1.6)
    grain = 0.5 + 0.2 * rings + 0.08 * clouds(value, 70)[:1] - 0.25 * OUT**4
    ground = tinted(grain, "#4A2210", "#8A4A22", "#BE7A3E")
    return ground, lambda picture: picture.fill(thick(inset(32), 5), "#F0C070"), inlay(ellipse, "ivory", "#33160A")


def marble(value):
    veins = abs(numpy.sin(ACROSS * 2 + DOWN * 3 + clouds(value, 2) * 0.9)) ** 0.4
    ground = tinted(veins + 0.03 * clouds(value, 9), "#8E93B5", "#D4D8EA", "#FFFFFF")
    return ground, lambda picture: picture.fill(thick(inset(30), 8), "#E0A526"), inlay(ellipse, "#1D1838", "#E0A526")


def watermelon(value):
    def rind(picture):
        picture.fill(WHOLE - inset(36), "#EFFFD0")
        rim(picture, 24, "#1E9440", "#7ED957")

    flesh = tinted(OUT**2 * 0.8 + 0.07 * clouds(value, 30), "#FF4560", "#FF6474", "#FFB0A6")
    return flesh, rind, inlay(seed_shape, "hair_black", "#24101C")


def glacier(value):
    def glints(picture):
        picture.fill(thick(inset(28), 5), "#FFFFFF", 0.8)
        spark(picture, 46, 46, 24)

    frost = 0.25 + 0.55 * OUT**3 + 0.45 * numpy.exp(-cracks(value, 14) * 45) + 0.06 * clouds(value, 5)
    return tinted(frost, "#62CFF5", "#B4F0FF", "#FFFFFF"), glints, inlay(cell_shape, "#123A9C", "#FFFFFF")


def lava(value):
    heat = 0.14 + 0.05 * clouds(value, 20) + numpy.exp(-cracks(value, 22) * 26) * (0.3 + 0.5 * OUT**3)
    return tinted(heat, "#140A14", "#48202A", "#D42A10", "#FF9A1F"), None, lamp(ellipse, "#FFB81F")


def galaxy(value):
    def stars(picture):
        chance = random.Random(value)
        for _ in range(70):
            picture.fill(
                ellipse(chance.uniform(0, FACE), chance.uniform(0, FACE), chance.uniform(0.8, 2.4)), "#FFFFFF", 0.8
            )

    mist = 0.42 + 0.2 * clouds(value, 2) * (1.15 - OUT**6)
    return tinted(mist, "#0A1C5E", "#22105E", "#7A22A8", "#E0489E"), stars, lamp(star_pip, "#FFE873")


def neon(value):
    def tube(picture):
        for width, opacity in ((44, 0.12), (30, 0.16), (18, 0.3), (9, 1)):
            picture.fill(thick(inset(28), width), "#FF3FB4", opacity)
        picture.fill(thick(inset(28), 3), "#FFE3F6")

    return tinted(OUT, "#1C1240", "#0C0820"), tube, lamp(ellipse, "#28F0E0")


def tiles(value):
    def pattern(picture):
        for x in range(0, FACE + 1, 96):
            for y in range(0, FACE + 1, 96):
                picture.fill(thick(star(x, y, 48, 36, points=8, radius=1), 4), "#3FC4E0", 0.5)
        rim(picture, 30, "#1FC2CC", "#FFD65A")
        for along in range(72, FACE - 60, 40):
            for x, y in ((along, 13), (along, FACE - 13), (13, along), (FACE - 13, along)):
                picture.fill(diamond_pip(x, y, 9), "#123C9E")

    return tinted(OUT, "#1A4CC0", "#0F2C84"), pattern, inlay(rosette_shape, "ivory", "#E8A820")


def biscuit(value):
    baked = 0.15 + 0.6 * OUT**5 + 0.08 * clouds(value, 22) + 0.15 * numpy.exp(-cracks(value, 16) * 40)
    return tinted(baked, "#FFDFA2", "#E8B064", "#B8722E"), None, inlay(chip_shape, "hair_brown", "#3A1A0C")


def honey(value):
    def comb(picture):
        for row in range(10):
            for column in range(9):
                x, y = column * 52 + row % 2 * 26 - 16, row * 45 - 10
                picture.fill(thick(cell_shape(x, y, 27.8), 5), "#FFF0A8", 0.7)

    return tinted(OUT**2 + 0.1 * clouds(value, 3), "#FFD23E", "#F58A00"), comb, inlay(cell_shape, "#3A1A0C", "#FFF0A8")


def tiger(value):
    stripes = numpy.sin(DOWN * 13 + clouds(value, 2) * 1.1 + abs(ACROSS) * 3) + abs(ACROSS) * 1.9 - 1.55
    fur = numpy.clip(stripes * 5, 0, 1) * 0.6 + 0.2 + 0.06 * clouds(value, 60)
    return tinted(fur, "#FFB040", "#F07812", "#3A1C14", "#1C1018"), None, inlay(ellipse, "#FFFFFF", "#1C1018")


def dragon(value):
    def scales(picture):
        for row in reversed(range(14)):
            for column in range(9):
                x, y = column * 52 + row % 2 * 26 - 16, row * 30 - 10
                picture.fill(ellipse(x, y, 29, 33), "#064A34")
                picture.fill(ellipse(x, y - 2, 26, 31), "#0F8A56")
                picture.fill(ellipse(x, y - 7, 21, 28), "#0B7048")
        rim(picture, 24, "#E8A820", "#FFE873")

    return tinted(OUT, "#0B7048", "#064A34"), scales, ball("ivory")


def steel(value):
    def plate(picture):
        picture.fill(WHOLE - inset(26), "#FFC52E")
        for x in range(-FACE, FACE, 64):
            stripe = polygon([(x, 0), (x + 32, 0), (x + 32 + FACE, FACE), (x + FACE, FACE)])
            picture.fill(stripe - inset(26), "#241C38")
        picture.fill(thick(inset(28), 7), "#3A4260")
        for step in range(4):
            x, y = MIDDLE + 143 * cos(step * pi / 2), MIDDLE + 143 * sin(step * pi / 2)
            picture.fill(ellipse(x, y, 7) - line([(x - 5, y - 5), (x + 5, y + 5)], 2.5), "#5A6488")

    brushed = 0.6 - 0.22 * DOWN + 0.07 * clouds(value, 90)[:, :1] + 0 * ACROSS
    return tinted(brushed, "#6C7AA0", "#B8C4DE", "#F4F8FF"), plate, ball("red")


# Players own covers by their numbers, so a number never changes its meaning. Those below 5 are part of the game.
PAINTED = dict(
    enumerate(
        (walnut, watermelon, biscuit, honey, tiger, steel, marble, glacier, lava, neon, tiles, galaxy, dragon, bullion),
        5,
    )
)


def corner_of(value):
    return (value - 1) % 3 * FACE, (0 if value > 3 else 1) * FACE


def skin(cover):
    image = blank(3 * FACE, 2 * FACE)
    painter = QPainter(image)
    for value in range(1, 7):
        ground, ornament, pip = cover(value)

        def pips(picture):
            for across, down in PIPS[value]:
                pip(picture, MIDDLE + across * FACE * 0.228, MIDDLE + down * FACE * 0.228, 56 if value == 1 else 33)

        painter.drawImage(*corner_of(value), ground)
        painter.drawImage(*corner_of(value), view(FACE, FACE, *filter(None, (ornament, pips))))
    painter.end()
    return image


def icon(skin):
    """The die seen from a corner, painted large and then made small, which smooths its edges."""
    image, middle, size = blank(768, 768), 384, 350
    across, down = size * 0.866, size / 2
    outline = [(0, -size), (across, -down), (across, down), (0, size), (-across, down), (-across, -down)]
    whole = moved(polygon(outline, 70), middle, middle)
    painter = QPainter(image)
    painter.setRenderHints(QPainter.RenderHint.Antialiasing | QPainter.RenderHint.SmoothPixmapTransform)
    painter.fillPath(whole | thick(whole, 44), QColor(INK))
    painter.setClipPath(whole)
    for value, sides, light in (
        (1, (across, -down, across, down, -across, -down), colour("#FFFFFF", 0.1)),
        (5, (across, down, 0, size, -across, -down), colour(INK, 0)),
        (3, (across, -down, 0, size, 0, 0), colour(INK, 0.26)),
    ):
        painter.setTransform(QTransform(*sides) * QTransform.fromTranslate(middle, middle))
        painter.drawImage(QRectF(0, 0, 1, 1), skin, QRectF(*corner_of(value), FACE, FACE))
        painter.fillRect(QRectF(0, 0, 1, 1), light)
    painter.setTransform(QTransform.fromTranslate(middle, middle))
    edges = line([(-across, -down), (0, 0), (across, -down)], 12) | line([(0, 0), (0, size)], 12)
    painter.fillPath(edges, colour("#FFFFFF", 0.4))
    painter.end()
    return image.scaledToWidth(256, Qt.TransformationMode.SmoothTransformation)


def make():
    built_in = Path(__file__).resolve().parent.parent / "pictures" / "covers"
    skins = {number: QImage(str(built_in / f"{number}.png")) for number in COVERS}
    for number, image in (skins | {number: skin(cover) for number, cover in PAINTED.items()}).items():
        save(image, f"statics/covers/{number}.jpg", 90 if number in COVERS else 78)
        save(icon(image), f"statics/cover_icons/{number}.png")
