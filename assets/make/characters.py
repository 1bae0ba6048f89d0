"""Avatars that are whole, and the die with a face: one meets it on larger pictures."""
from math import hypot

from PyQt6.QtGui import QTransform

from avatars import AVATAR, DARK, LIP, MIDDLE, around, both, corners, even, open_mouth, show_teeth, spot, stroke
from drawing import arc, box, curve, drawn, ellipse, line, polygon, thick, turned
from palette import MATERIALS
from parts import PIP, PIPS


def bright_eyes(picture, apart, y, size):
    for x in (-apart, apart):
        picture.fill(spot(x, y, size * 0.86, size), DARK)
        lights = spot(x + size * 0.28, y - size * 0.4, size * 0.33) | spot(
            x - size * 0.26, y + size * 0.42, size * 0.16
        )
        picture.fill(lights, "#FFFFFF")


def muzzle(picture, y, nose=11, width=15):
    """A nose, and the smile below it."""
    picture.fill(
        even(f"0 {y - nose * 0.6}, {nose} {y - nose * 0.5}, {nose * 0.6} {y + nose * 0.4}, 0 {y + nose * 0.75}"), DARK
    )
    picture.fill(spot(-3, y - nose * 0.25, nose * 0.35, nose * 0.18), "#FFFFFF", 0.7)
    picture.fill(both(stroke(f"0 {y + 6}, 3 {y + 14}, {width * 0.7} {y + 17}, {width} {y + 10}", 5)), DARK)


def shoulders(picture, material, width=78):
    picture.solid(even(f"0 172, {width * 0.7} 186, {width} 216, {width + 10} 300"), material, edge=0)


@drawn("avatar/complete_1", sheet=AVATAR)
def fox(picture):
    shoulders(picture, "orange")
    picture.solid(even("0 180, 34 190, 24 230, 0 260"), "ivory", edge=0, outline=False, rim=0)
    picture.solid(both(corners("16 72, 62 14, 78 100", [4, 14, 10])), "orange", edge=0)
    picture.fill(both(corners("38 64, 59 36, 68 86", [4, 8, 6])), MATERIALS["orange"].ink)
    front = picture.solid(even("0 52, 44 60, 74 96, 90 142, 62 160, 28 179, 0 189"), "orange")
    picture.fill(front & both(around("0 136, 20 122, 50 124, 92 140, 62 162, 28 184, 0 194")), "ivory")
    picture.shine(front, (MIDDLE, 66), 44, 14, 0.35)
    bright_eyes(picture, 34, 114, 13)
    muzzle(picture, 150)


@drawn("avatar/complete_2", sheet=AVATAR)
def robot(picture):
    picture.solid(box(MIDDLE - 22, 170, 44, 40, 6), "silver", edge=0)
    picture.solid(even("0 196, 50 198, 92 222, 100 300"), "blue", edge=0)
    picture.solid(spot(0, 222, 13), "gold", edge=3)
    picture.solid(box(MIDDLE - 5, 22, 10, 34, 4), "silver", edge=0)
    picture.solid(spot(0, 18, 12), "red", edge=3)
    picture.solid(both(box(MIDDLE + 74, 96, 22, 44, 9)), "blue", edge=4)
    front = picture.solid(box(MIDDLE - 80, 46, 160, 138, 44), "silver")
    picture.shine(front, (MIDDLE, 56), 60, 12, 0.7)
    screen = box(MIDDLE - 62, 70, 124, 88, 30)
    picture.fill(thick(screen, 6) | screen, MATERIALS["night"].ink)
    picture.fill(screen, "#1B1258")
    picture.fill(screen & corners("-62 60, -6 60, -50 170, -90 170", 0), "#FFFFFF", 0.08)
    picture.fill(both(box(MIDDLE + 18, 90, 20, 28, 10)), "cyan")
    picture.fill(stroke("-18 132, 0 142, 18 132", 7), "#28D9EE")


@drawn("avatar/complete_3", sheet=AVATAR)
def panda(picture):
    shoulders(picture, "hair_black", 84)
    picture.solid(both(spot(60, 56, 27)), "hair_black", edge=0)
    picture.solid(even("0 42, 50 54, 82 100, 82 142, 52 176, 0 186"), "white")
    picture.fill(both(turned(spot(37, 116, 21, 26), 28, MIDDLE + 37, 116)), "hair_black")
    picture.fill(both(spot(34, 114, 12.5, 13.5)), "#FFFFFF")
    bright_eyes(picture, 33, 115, 10.5)
    picture.fill(both(spot(58, 148, 11, 7)), "#FF4F7A", 0.35)
    muzzle(picture, 142, 12)
    picture.solid(around("30 54, 44 32, 74 28, 68 50, 50 62"), "green", edge=3)
    picture.fill(stroke("36 53, 50 45, 66 35", 3), MATERIALS["green"].edge)


@drawn("avatar/complete_4", sheet=AVATAR)
def cat(picture):
    shoulders(picture, "purple")
    picture.solid(even("0 186, 40 184, 48 196, 30 206, 0 210"), "red", edge=3)
    picture.solid(spot(0, 212, 13), "gold", edge=3)
    picture.fill(box(MIDDLE - 8, 210, 16, 3.5, 1.5), MATERIALS["gold"].ink)
    picture.solid(both(corners("16 68, 60 17, 78 96", [4, 13, 10])), "purple", edge=0)
    picture.fill(both(corners("36 62, 57 38, 67 80", [4, 8, 6])), "pink")
    front = picture.solid(even("0 54, 46 61, 78 98, 82 141, 56 175, 0 187"), "purple")
    stripes = stroke("0 46, 0 80", 8) | both(stroke("18 46, 16 74", 8))
    picture.fill(front & stripes, MATERIALS["purple"].edge, 0.8)
    picture.fill(both(spot(13, 154, 19, 15)), "white")
    picture.fill(both(spot(36, 114, 18)), DARK)
    for x in (-36, 36):
        picture.fill(spot(x, 115, 15, 14.5), "green")
        picture.fill(spot(x, 114, 8, 13), DARK)
        picture.fill(spot(x + 4, 108, 4.4), "#FFFFFF")
    muzzle(picture, 144, 9, 14)
    picture.fill(both(stroke("56 146, 96 140", 3.6) | stroke("56 156, 96 158", 3.6)), "#FFFFFF")


@drawn("avatar/complete_5", sheet=AVATAR)
def lion(picture):
    shoulders(picture, "gold", 70)
    mane = spot(0, 116, 84)
    for step in range(14):
        mane = mane | turned(spot(0, 32, 21, 18), step * 360 / 14 + 13, MIDDLE, 116)
    front = picture.solid(mane, "wood")
    picture.fill(front & spot(0, 122, 76), MATERIALS["wood"].edge, 0.5)
    picture.solid(both(spot(52, 66, 18)), "gold", edge=0)
    picture.fill(both(spot(52, 68, 9)), MATERIALS["gold"].edge)
    front = picture.solid(even("0 54, 40 60, 66 96, 66 136, 42 170, 0 180"), "gold")
    picture.shine(front, (MIDDLE, 72), 36, 12, 0.45)
    picture.fill(both(spot(15, 152, 21, 17)), "ivory")
    bright_eyes(picture, 30, 114, 12)
    muzzle(picture, 140, 13)


@drawn("avatar/complete_6", sheet=AVATAR)
def owl(picture):
    front = picture.solid(even("0 58, 36 56, 64 33, 82 100, 88 180, 84 300"), "blue", edge=0)
    picture.fill(front & even("0 160, 46 170, 56 220, 40 300"), "ivory")
    for x, y in ((-26, 196), (0, 196), (26, 196), (-38, 216), (-13, 216), (13, 216), (38, 216)):
        picture.fill(stroke(f"{x - 9} {y - 4}, {x} {y + 3}, {x + 9} {y - 4}", 4.5), MATERIALS["ivory"].edge)
    picture.solid(both(around("74 150, 94 160, 102 210, 84 250, 66 220, 66 176")), "blue", edge=0)
    for x in (-38, 38):
        picture.solid(spot(x, 110, 42), "cyan", edge=4)
        picture.fill(spot(x, 108, 31), "#FFFFFF")
    for x in (-34, 34):
        picture.fill(spot(x, 109, 20), "gold")
        picture.fill(spot(x, 109, 13), DARK)
        picture.fill(spot(x + 5, 103, 5), "#FFFFFF")
    picture.solid(corners("-14 124, 14 124, 0 156", [6, 6, 4]), "orange", edge=3)


# The die with a face


class Die:
    """Drawn around 0 and 100 wide. Hands are places there; an arm that can't be seen has none."""

    def __init__(self, mood, material="ivory", left=None, right=None, legs=True):
        self.mood = mood
        self.material = material
        self.hands = left, right
        self.legs = legs

    def __call__(self, picture):
        if self.legs:
            self.leg(picture, -22)
            self.leg(picture, 26)
        for shoulder, hand in zip(((-46, 14), (66, 0)), self.hands):
            if hand:
                self.arm(picture, shoulder, hand)
        self.body(picture)
        picture.include(self.mood, QTransform.fromTranslate(-MIDDLE, -MIDDLE))

    def leg(self, picture, x):
        picture.solid(line([(x, 40), (x, 72)], 13), self.material, edge=0)
        picture.solid(curve([(x - 10, 66), (x + 6, 64), (x + 18, 76), (x + 16, 84), (x - 12, 84)]), "red", edge=4)

    def arm(self, picture, shoulder, hand):
        side = 1 if hand[0] > shoulder[0] else -1
        elbow = (shoulder[0] + hand[0]) / 2 + side * 6, (shoulder[1] + hand[1]) / 2 + 9
        picture.solid(thick(curve([shoulder, elbow, hand], closed=False), 12), self.material, edge=0)
        x, y = hand[0] - side * 9, hand[1] - 9
        picture.solid(ellipse(*hand, 13, 12.5) | turned(ellipse(x, y, 5, 8), -side * 30, x, y), "white", edge=4)

    def body(self, picture):
        """A cube with round corners: its front, its back, and what lies between them."""
        right, up, round_ = 24, -28, 22
        front = box(-50, -50, 100, 100, round_)
        reach = round_ / hypot(right, up)
        x, y = 50 - round_ - up * reach, 50 - round_ + right * reach
        between = polygon([(-x, -y), (right - x, up - y), (right + x, up + y), (x, y)])
        whole = front | front.translated(right, up) | between
        colours = MATERIALS[self.material]
        picture.outline(whole, self.material)
        picture.fill(whole, colours.light)
        shade = polygon([(42, -42), (42 + 2 * right, -42 + 2 * up), (200, 0), (200, 200), (42, 200)])
        picture.fill(whole & shade, colours.edge, 0.75)
        top, side = QTransform(100, 0, right, up, -50, -50), QTransform(right, up, 0, 100, 50, -50)
        for place, value in ((top, 3), (side, 2)):
            for column, row in PIPS[value]:
                pip = place.map(ellipse(0.5 + column * 0.25, 0.5 + row * 0.25, 0.12))
                picture.fill(pip, PIP if self.material == "ivory" else "#FFFFFF")
        picture.solid(front, self.material, outline=False, edge=5)


# Its moods, drawn around the middle of an avatar


def cheeks(picture):
    picture.fill(both(spot(35, 137, 8, 5.5)), "#FF4F7A", 0.4)


def happy(picture):
    bright_eyes(picture, 20, 122, 10.5)
    cheeks(picture)
    open_mouth(picture, even("0 139, 13 140, 8 150, 0 153"), teeth=False)


def cheering(picture):
    picture.fill(both(thick(arc(MIDDLE + 20, 124, 9, 10, 160), 5.5)), DARK)
    cheeks(picture)
    open_mouth(picture, even("0 134, 18 135, 12 151, 0 156"))


def curious(picture):
    bright_eyes(picture, 20, 122, 12)
    cheeks(picture)
    picture.fill(spot(0, 145, 6, 6.5), LIP)


def eager(picture):
    picture.fill(both(stroke("9 109, 19 103, 31 101", 5.5)), DARK)
    bright_eyes(picture, 20, 122, 10.5)
    show_teeth(picture, even("0 142, 17 139, 11 149, 0 152"))


def brave(picture):
    """Lost, and not beaten."""
    picture.fill(both(stroke("12 101, 20 103, 30 109", 4.5)), DARK)
    bright_eyes(picture, 20, 122, 11.5)
    cheeks(picture)
    picture.fill(stroke("-12 143, -3 147, 5 147, 13 141", 5), LIP)
    picture.solid(corners("-33 128, -26 143, -40 143", [1, 7, 7]), "cyan", edge=0, rim=0)
