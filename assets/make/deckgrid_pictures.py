"""The cards of the deck grid, and the table that they lie on."""
from PyQt6.QtGui import QTransform

from drawing import Sheet, box, drawn, ellipse, moved, polygon, thick
from palette import INK, MATERIALS
from parts import die, five_star, heart_shape, spark

TILE = Sheet(128, 1, box(0, 0, 128, 128))
CARD = Sheet(290, 1, box(0, 0, 290, 290))


def diamond(x, y, size):
    return polygon([(x, y - size), (x + size * 0.72, y), (x, y + size), (x - size * 0.72, y)], size * 0.08)


def back(picture, material):
    """200 by 290."""
    colours = MATERIALS[material]
    picture.fill(box(0, 0, 200, 290, 18), INK)
    picture.fill(box(4, 4, 192, 282, 15), "#FFF3DC")
    field = box(14, 14, 172, 262, 9)
    picture.fill(field, colours.deep)
    for row in range(13):
        for column in range(6):
            picture.fill(field & diamond(10 + 36 * column + row % 2 * 18, 1 + 24 * row, 17), colours.base, 0.7)
    picture.fill(thick(box(22, 22, 156, 246, 6), 3), "#FFD65A")
    picture.solid(diamond(100, 145, 84), "gold", edge=3)
    picture.fill(diamond(100, 143, 68), colours.edge)
    die(picture, 5, 100, 144, 50, 45, edge=3)


@drawn("card_back", "blue", sheet=CARD)
@drawn("card_back_rival", "purple", sheet=CARD)
def card_back(picture, material):
    """It fills a square, and is shown at a card's width."""
    picture.include(lambda card: back(card, material), QTransform.fromScale(1.45, 1))


@drawn("card_cloth", sheet=TILE)
def cloth(picture):
    picture.fill(polygon([(64, 0), (128, 64), (64, 128), (0, 64)]), "#FFFFFF", 0.04)
    picture.fill(diamond(64, 64, 9), "#FFD65A", 0.12)


def fan(picture):
    """Three cards, 100 wide around 0."""
    for turn, material, value in ((-26, "blue", 0), (0, "red", 0), (26, "ivory", 5)):

        def card(inner):
            inner.solid(box(-24, -46, 48, 70, 7), "ivory", edge=3)
            if value:
                inner.fill(diamond(0, -12, 20), "red")
            else:
                inner.fill(box(-18, -40, 36, 55, 4), material)
                inner.fill(five_star(0, -13, 12), "#FFE873")

        picture.include(card, QTransform().translate(0, 56).rotate(turn).translate(0, -50))


@drawn("cards")
def cards(picture):
    picture.include(fan, QTransform.fromTranslate(64, 64))


@drawn("card_torn")
def torn(picture):
    card = box(26, 10, 76, 108, 10)
    tear = polygon([(0, 0), (72, 0), (56, 36), (72, 56), (54, 80), (66, 128), (0, 128)])
    zero = thick(ellipse(64, 62, 17, 27), 12)
    for side, half in ((-1, card & tear), (1, card - tear)):

        def draw(inner):
            inner.fill(inner.solid(half, "ivory", edge=4) & zero, "red")

        picture.include(draw, QTransform().translate(64 + 5 * side, 124).rotate(9 * side).translate(-64, -124))


@drawn("card_revive")
def revive(picture):
    def card(inner):
        inner.solid(box(-38, -54, 76, 108, 10), "ivory", edge=4)
        inner.fill(thick(box(-30, -47, 60, 90, 5), 2), "#D9A441")
        inner.solid(QTransform().scale(0.42, 0.42).map(moved(heart_shape(), -64, -66)), "red", edge=3)

    picture.include(card, QTransform().translate(64, 64).rotate(-8))
    for x, y, size in ((112, 22, 13), (14, 96, 10)):
        spark(picture, x, y, size)
