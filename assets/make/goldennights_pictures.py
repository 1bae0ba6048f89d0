"""Golden nights: a die that sits in the moon, and the tables."""
from characters import DARK, LIP, MIDDLE, Die, both, cheeks, cheering, spot
from drawing import SCENE, arc, box, drawn, ellipse, line, star, thick
from scenes import at, ground, put, small_die, twinkles


def moon(picture):
    front = picture.solid(ellipse(250, 262, 200) - ellipse(340, 186, 172), "gold")
    for x, y, size in ((104, 280, 20), (156, 372, 14), (268, 418, 17)):
        picture.fill(front & ellipse(x, y, size), "#F59300", 0.55)


def asleep(picture):
    picture.fill(both(thick(arc(MIDDLE + 20, 120, 9, 190, 160), 5.5)), DARK)
    cheeks(picture)
    picture.fill(spot(0, 144, 5, 5.5), LIP)


@drawn("golden_nights", sheet=SCENE)
def open_night(picture):
    moon(picture)
    picture.include(Die(cheering, left=(-78, -34), right=(80, -40)), at(312, 232, 156, 8))
    twinkles(picture, (420, 84, 30), (300, 70, 16), (470, 250, 16))


@drawn("golden_nights_asleep", sheet=SCENE)
def closed_night(picture):
    moon(picture)
    picture.include(Die(asleep, legs=False), at(282, 268, 160, -22))
    for x, y, size in ((376, 160, 20), (434, 98, 28)):
        picture.fill(line([(x - size, y - size), (x + size, y - size), (x - size, y + size), (x + size, y + size)], size / 2), "#CFCBFF")


@drawn("golden_nights_spark")
def spark(picture):
    picture.fill(star(64, 64, 60, 18, points=4, radius=2), "#FFE873")


@drawn("golden_table_green", "green", "gems_2", sheet=SCENE)
@drawn("golden_table_red", "red", "gems_5", sheet=SCENE)
@drawn("golden_table_purple", "purple", "crown", sheet=SCENE)
def table(picture, cloth, prize):
    ground(picture, 150, 440)
    picture.solid(box(166, 410, 180, 34, 16), "wood")
    picture.solid(box(226, 320, 60, 100, 10), "wood")
    picture.solid(ellipse(256, 280, 220, 92), "gold")
    picture.solid(ellipse(256, 272, 190, 68), cloth, edge=0)
    put(picture, prize, 256, 170, 210)
    small_die(picture, 5, 134, 258, 74, -16, "ivory")
    small_die(picture, 6, 378, 262, 74, 14, "ivory")
    twinkles(picture, (110, 130, 22), (410, 120, 16))
