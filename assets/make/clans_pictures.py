"""The logos of the clans, and the pictures of their pages."""
from characters import Die, cheering, eager, happy
from drawing import SCENE, box, curve, drawn, ellipse, line, polygon, scaled, star, turned
from palette import MATERIALS
from parts import bolt_shape, crown_shape, die_shape, emblem, five_star, heart_shape
from scenes import at, ground, put, twinkles
from signs import shield_shape


def fitted(shape, size=52):
    """In the middle of a shield."""
    bounds = shape.boundingRect()
    shape = shape.translated(64 - bounds.center().x(), 59 - bounds.center().y())
    return scaled(shape, size / max(bounds.width(), bounds.height()), 64, 59)


def paw():
    shape = curve([(0, -4), (22, 10), (30, 36), (0, 36), (-30, 36), (-22, 10)])
    for x, y in ((-36, -8), (-14, -30), (14, -30), (36, -8)):
        shape |= turned(ellipse(x, y, 11, 15), x * 0.7, x, y)
    return shape


def wings():
    half = [(8, -12), (50, -34), (44, -8), (34, -6), (36, 6), (24, 6), (12, 16), (16, 38)]
    return polygon([(0, -30)] + half + [(0, 30)] + [(-x, y) for x, y in reversed(half)], 3)


def owl():
    head = ellipse(0, 6, 42, 38) | polygon([(-42, -40), (0, -16), (42, -40), (38, 4), (-38, 4)], 4)
    for x in (-18, 18):
        head = (head - ellipse(x, 2, 14)) | ellipse(x, 2, 6)
    return head - polygon([(-7, 18), (7, 18), (0, 32)], 1)


def keep():
    shape = polygon([(-26, -16), (26, -16), (32, 44), (-32, 44)], 2) | box(-36, -42, 72, 30, 3)
    return shape - box(-20, -50, 12, 20) - box(8, -50, 12, 20) - box(-10, 12, 20, 50, 10)


def swords():
    blade = polygon([(0, -56), (9, -42), (8, 20), (-8, 20), (-9, -42)], 1) | box(-20, 18, 40, 10, 5) | box(-5, 20, 10, 30, 4)
    return turned(blade, 42, 0, 0) | turned(blade, -42, 0, 0)


def anchor():
    hook = (ellipse(0, 6, 42) - ellipse(0, -2, 36, 37)) & box(-50, 4, 100, 60)
    return (hook | box(-6, -32, 12, 74) | line([(-20, -16), (20, -16)], 10) | ellipse(0, -40, 13)) - ellipse(0, -40, 5)


def flame():
    outer = polygon([(4, -50), (34, 0), (34, 44), (-34, 44), (-34, -14), (-16, -4)], [2, 30, 30, 30, 2, 4])
    return outer - polygon([(0, 4), (18, 36), (-18, 36)], [2, 12, 12])


def clover():
    shape = line([(0, 0), (6, 46)], 10)
    for x, y in ((0, -24), (-22, 8), (22, 8)):
        shape |= ellipse(x, y, 22)
    return shape


def eyes():
    return box(-40, -40, 80, 80, 18) - ellipse(-17, -17, 10) - ellipse(17, 17, 10)


FORMS = (
    shield_shape(),
    polygon([(16, 10), (112, 10), (112, 88), (64, 122), (16, 88)], [10, 10, 14, 8, 14]),
    polygon([(64, 4), (116, 32), (116, 90), (64, 120), (12, 90), (12, 32)], 10),
    polygon([(18, 8), (110, 8), (110, 122), (64, 102), (18, 122)], [8, 8, 5, 4, 5]),
)
# A clan bears its logo by number, so a number never changes its meaning: sign, field, rim
LOGOS = (
    (five_star(0, 0, 40), "blue", "gold"),
    (crown_shape(0, 0, 40), "purple", "gold"),
    (paw(), "orange", "ivory"),
    (die_shape(0, 0, 40), "red", "silver"),
    (wings(), "green", "gold"),
    (owl(), "night", "silver"),
    (keep(), "red", "gold"),
    (bolt_shape(0, 0, 40), "blue", "gold"),
    (eyes(), "green", "silver"),
    (ellipse(0, 0, 40) - ellipse(20, -12, 33), "purple", "silver"),
    (anchor(), "blue", "ivory"),
    (swords(), "night", "gold"),
    (flame(), "red", "bronze"),
    (heart_shape(), "pink", "gold"),
    (clover(), "green", "ivory"),
    (star(0, 0, 44, 28, points=10, radius=2) - (ellipse(0, 0, 23) - ellipse(0, 0, 17)), "orange", "silver"),
)


def logo(picture, number):
    sign, field, rim = LOGOS[number]
    form = FORMS[number % len(FORMS)]
    picture.solid(form, rim)
    inner = scaled(form, 0.8, 64, 58)
    picture.fill(inner.translated(0, -2), MATERIALS[rim].edge)
    front = picture.solid(inner, field, edge=4, outline=False)
    picture.fill(front & box(64, 0, 64, 128), MATERIALS[field].edge, 0.35)
    emblem(picture, fitted(sign))


for index in range(len(LOGOS)):
    drawn(f"clan_logo_{index}", index)(logo)


def war_shield(picture):
    put(picture, "clan_logo_11", 0, 0, 104)


@drawn("clan_team", sheet=SCENE)
def team(picture):
    ground(picture, 240)
    put(picture, "clan_logo_0", 256, 150, 210)
    picture.include(Die(happy, "red", left=(-76, 28), right=(72, -30)), at(104, 336, 116, -6))
    picture.include(Die(eager, "cyan", left=(-72, -30), right=(76, 28)), at(408, 336, 116, 6))
    picture.include(Die(cheering, left=(-74, -48), right=(74, -48)), at(256, 330, 130))
    twinkles(picture, (100, 150, 22), (410, 130, 18), (370, 60, 11))
