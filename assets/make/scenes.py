"""Larger pictures: for lists that are still empty, and for how a match stands and ends."""
import random
from math import cos, pi, sin

from PyQt6.QtGui import QTransform

from characters import Die, brave, cheering, curious, eager, happy
from drawing import PICTURES, SCENE, Sheet, box, curve, drawn, ellipse, moved, polygon, star, thick, turned
from palette import GROUNDS, INK, MATERIALS
from parts import badge, die

CONFETTI = ("red", "gold", "cyan", "green", "pink", "purple")


def at(x, y, size, turn=0):
    """The place for something drawn 100 wide around 0."""
    place = QTransform()
    place.translate(x, y)
    place.rotate(turn)
    place.scale(size / 100, size / 100)
    return place


def put(picture, name, x, y, size, turn=0):
    """One of the small pictures."""
    place = at(x, y, size / 1.28, turn)
    place.translate(-64, -64)
    picture.include(PICTURES[name][1], place)


def small_die(picture, value, x, y, size, turn, material):
    pip = {} if material == "ivory" else {"pip": "#FFFFFF"}
    picture.include(lambda inner: die(inner, value, 0, 0, 100, 0, material, **pip), at(x, y, size, turn))


def ground(picture, width, y=430):
    picture.fill(ellipse(256, y, width, 17), "#0B0630", 0.4)


def twinkles(picture, *places):
    for x, y, size in places:
        picture.fill(star(x, y, size, size * 0.3, points=4, radius=1), "#FFE873")


def confetti(picture, count):
    """All around and above."""
    chance = random.Random(3)
    for index in range(count):
        angle, reach = pi * (1.12 * index / (count - 1) - 0.06), chance.uniform(165, 262)
        x, y = 256 - reach * cos(angle), 280 - reach * sin(angle)
        piece = box(x - 11, y - 6, 22, 12, 3) if index % 3 else ellipse(x, y, 8)
        picture.fill(turned(piece, chance.uniform(0, 180), x, y), MATERIALS[CONFETTI[index % len(CONFETTI)]].base)


@drawn("wallpaper", sheet=Sheet(512, 1, box(0, 0, 512, 512)))
def wallpaper(picture):
    """A tile of faint signs, behind every page."""
    for x, y, turn, pips in ((92, 96, -16, (-1, 0, 1)), (352, 338, 20, (-1, 1))):
        shape = box(x - 46, y - 46, 92, 92, 22)
        for step in pips:
            shape -= ellipse(x + 23 * step, y + 23 * step, 10)
        picture.fill(turned(shape, turn, x, y), "#FFFFFF")
    points = [(316, 128), (308, 66), (342, 92), (366, 50), (390, 92), (424, 66), (416, 128)]
    picture.fill(turned(polygon(points, 5), 10, 366, 92), "#FFFFFF")
    gem = polygon([(94, 330), (146, 330), (168, 360), (120, 414), (72, 360)], 5)
    picture.fill(turned(gem, -12, 120, 370), "#FFFFFF")
    for x, y, size in ((230, 222, 26), (470, 470, 22), (244, 470, 14), (480, 214, 14), (36, 236, 16)):
        picture.fill(star(x, y, size, size * 0.45, radius=3), "#FFFFFF")


# Lists that are still empty


@drawn("empty_games", sheet=SCENE)
def no_games(picture):
    ground(picture, 210)
    picture.include(Die(happy, left=(-78, 28), right=(98, -48)), at(256, 268, 200, -5))
    small_die(picture, 2, 88, 388, 74, -14, "red")
    small_die(picture, 4, 424, 392, 66, 16, "blue")
    twinkles(picture, (96, 150, 22), (60, 232, 12), (398, 92, 14))


@drawn("empty_rewards", sheet=SCENE)
def no_rewards(picture):
    ground(picture, 215)
    picture.include(Die(curious, left=(-70, -16), right=(92, 24)), at(330, 262, 190, 6))
    put(picture, "gift", 150, 328, 220)
    twinkles(picture, (100, 150, 24), (190, 108, 14), (52, 214, 12), (492, 112, 14))


@drawn("empty_events", sheet=SCENE)
def no_events(picture):
    ground(picture, 200, 446)
    cord = [(0, 24), (130, 78), (256, 94), (382, 78), (512, 24)]
    picture.fill(thick(curve(cord, closed=False), 7), MATERIALS["night"].ink)
    flags = ((38, 42, 24), (108, 72, 16), (182, 90, 6), (256, 94, 0), (330, 90, -6), (404, 72, -16), (474, 42, -24))
    for (x, y, lean), material in zip(flags, CONFETTI + CONFETTI):
        flag = polygon([(x - 26, y), (x + 26, y), (x, y + 52)], [3, 3, 6])
        picture.solid(turned(flag, lean, x, y), material, edge=0)
    put(picture, "events", 436, 276, 170, 6)
    picture.include(Die(cheering, left=(-80, -30), right=(98, 20)), at(214, 314, 166, -4))


@drawn("empty_clan", sheet=SCENE)
def no_clan(picture):
    ground(picture, 230)
    put(picture, "clan", 266, 116, 220)
    picture.include(Die(cheering), at(250, 296, 138))
    picture.include(Die(happy, "blue", left=(-80, -30)), at(104, 324, 126, -5))
    picture.include(Die(happy, "red", right=(98, -32)), at(392, 324, 126, 5))


@drawn("empty_shop", sheet=SCENE)
def no_shop(picture):
    ground(picture, 220, 446)
    for x in (66, 432):
        picture.solid(box(x, 120, 16, 320, 6), "wood", edge=0)
    picture.include(Die(happy, right=(98, -22), legs=False), at(238, 266, 150))
    picture.solid(box(44, 336, 424, 106, 16), "wood")
    picture.solid(box(30, 314, 452, 40, 14), "card", edge=5)
    put(picture, "gem", 256, 396, 76)
    stripes = [box(26 + step * 66, 40, 66, 112, 30) | box(26 + step * 66, 40, 66, 60) for step in range(7)]
    whole = box(26, 40, 462, 60, 20)
    for stripe in stripes:
        whole = whole | (stripe - box(0, 0, 512, 70))
    picture.outline(whole, "red")
    for index, stripe in enumerate(stripes):
        picture.solid(stripe & whole, "ivory" if index % 2 else "red", outline=False)


# A match


@drawn("duel", sheet=SCENE)
def duel(picture):
    """The emblem of a game against others."""
    front = picture.solid(star(256, 240, 226, 180, points=12, radius=20), "purple")
    picture.shine(front, (256, 110), 170, 90, 0.25)
    picture.include(Die(eager, "blue", left=(-74, 26), legs=False), at(112, 290, 168, -8))
    picture.include(Die(eager, "red", right=(98, 22), legs=False), at(374, 290, 168, 8))
    put(picture, "lightning", 256, 154, 220, 4)


@drawn("versus")
def versus(picture):
    picture.solid(star(64, 64, 62, 44, points=11, radius=6), "orange")
    picture.fill(star(64, 61, 48, 35, points=11, radius=5), "gold")
    left = polygon([(20, 38), (34, 38), (41, 66), (50, 38), (63, 38), (47, 90), (34, 90)], 2.5)
    way = curve(
        [(98, 47), (88, 42), (74, 45), (74, 57), (88, 64), (95, 74), (87, 86), (72, 86), (65, 80)], closed=False
    )
    picture.solid(left | thick(way, 12.5), "white", edge=4)


@drawn("victory", sheet=SCENE)
def victory(picture):
    ground(picture, 170, 446)
    confetti(picture, 26)
    put(picture, "trophy", 406, 156, 150, 12)
    picture.include(Die(cheering, left=(-76, -52), right=(98, -30)), at(236, 290, 196, -5))
    put(picture, "crown", 254, 112, 130, 3)


@drawn("defeat", sheet=SCENE)
def defeat(picture):
    """Next time!"""
    ground(picture, 170, 452)
    picture.solid(ellipse(452, 74, 44), "gold", edge=0)
    cloud = ellipse(344, 118, 38) | ellipse(392, 104, 48, 44) | ellipse(444, 122, 36) | box(310, 116, 166, 40, 20)
    picture.solid(cloud, "white")
    for x, y in ((388, 186), (432, 176), (420, 222)):
        picture.solid(polygon([(x, y), (x + 9, y + 20), (x - 9, y + 20)], [1, 9, 9]), "cyan", edge=0, rim=0)
    picture.include(Die(brave, left=(-74, 30), right=(94, 26)), at(206, 296, 196, -6))
    for turn in (-50, 40):
        picture.solid(turned(box(92, 218, 60, 22, 11), turn, 122, 229), "card", edge=0)


@drawn("waiting")
def waiting(picture):
    badge(picture, "blue")
    glass = polygon(
        [(42, 34), (86, 34), (86, 46), (69, 61), (86, 76), (86, 88), (42, 88), (42, 76), (59, 61), (42, 46)],
        [2, 2, 8, 4, 8, 2, 2, 8, 4, 8],
    )
    picture.outline(glass, "gold")
    picture.fill(glass, "#E4FBFF")
    picture.fill(glass & (box(40, 45, 48, 16) | ellipse(64, 90, 24, 15) | box(62, 56, 4, 30)), "orange")
    for y in (26, 84):
        picture.solid(box(36, y, 56, 12, 6), "gold", edge=4)


@drawn("laurel", sheet=Sheet(512, 1.5, box(0, 0, 512, 512)))
def laurel(picture):
    """Around the winner: six tenths of it are free in the middle."""
    for step in range(10):
        for side in (1, -1):
            for lean, reach in ((34, 187), (-34, 207)):
                angle = 90 - side * (14 + step * 14.5)
                x, y = 256 + reach * cos(angle * pi / 180), 256 + reach * sin(angle * pi / 180)
                leaf = curve([(x, y - 34 + step), (x + 14, y - 4), (x, y + 26), (x - 14, y - 4)])
                picture.solid(turned(leaf, angle - 90 + side * (-90 + lean), x, y), "gold", edge=3)
    wings = polygon([(256, 458), (320, 430), (320, 492), (256, 464), (192, 492), (192, 430)], [2, 12, 12, 2, 12, 12])
    picture.solid(wings, "red", edge=5)
    picture.solid(box(240, 442, 32, 38, 11), "red", edge=4)


PIECE = Sheet(64, 1)


@drawn("confetti_star", star(32, 32, 30, 16, radius=5), sheet=PIECE)
@drawn("confetti_circle", ellipse(32, 32, 30), sheet=PIECE)
@drawn("confetti_diamond", polygon([(32, 0), (58, 32), (32, 64), (6, 32)], 5), sheet=PIECE)
@drawn("confetti_ribbon", thick(curve([(8, 60), (14, 40), (32, 34), (48, 24), (54, 4)], closed=False), 15), sheet=PIECE)
def piece(picture, shape):
    """White, so that what throws it can colour it."""
    picture.fill(shape, "white")


@drawn("bubble_tail", sheet=Sheet(128, 1, box(0, 0, 128, 128)))
def bubble_tail(picture):
    """For a plate of paper: 96 wide, with its upper 16 over the plate."""
    paper = GROUNDS["paper"]
    tail = curve([(104, 20), (92, 60), (40, 112), (44, 70), (24, 20)]) | box(24, 0, 80, 24)
    below = box(0, 21, 128, 107)
    picture.fill((tail | thick(tail, 13)) & below, INK)
    picture.fill(tail, paper.edge)
    picture.fill(tail & moved(tail, 0, -9) | box(24, 0, 80, 24), paper.low)
