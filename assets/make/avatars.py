"""The parts of avatars: what they all keep to, faces, eyes and mouths.

A view draws one part over the other: face, eyes, mouth, hair, accessory. Each fits all others, since all keep to the
same places: eyes 25 beside the middle at a height of 120, brows above 97, the mouth between 140 and 168, the chin at
176. The bust ends where the plate does that portraits are shown on: a square with round corners.
"""
from PyQt6.QtGui import QTransform

from drawing import Sheet, box, curve, drawn, ellipse, moved, polygon, star, thick
from palette import MATERIALS

MIDDLE = 128
AVATAR = Sheet(256, 1.25, box(9, -3, 238, 238, 62))

DARK = "#2A1B45"
BROW = "#3E2440"
LIP = "#5E1730"


# Shapes; their places are written as "x y, x y", and x counts from the middle


def places(text):
    return [(MIDDLE + float(x), float(y)) for x, y in (place.split() for place in text.split(", "))]


def around(text):
    return curve(places(text))


def even(text):
    """The same on both sides: the text tells the right one."""
    right = places(text)
    return curve(right + [(2 * MIDDLE - x, y) for x, y in reversed(right) if x != MIDDLE])


def stroke(text, width):
    return thick(curve(places(text), closed=False), width)


def corners(text, radius):
    return polygon(places(text), radius)


def spot(x, y, width, height=None):
    return ellipse(MIDDLE + x, y, width, height)


def both(shape):
    return shape | QTransform(-1, 0, 0, 1, 2 * MIDDLE, 0).map(shape)


# Faces


def skull(jaw=50, chin=176, width=58):
    return even(f"0 50, 33 56, 54 82, {width} 116, {jaw} 149, {jaw * 0.58} {chin - 9}, 0 {chin}")


NECK = even("24 150, 25 180, 42 200, 36 222, 0 230")
BODY = even("30 190, 68 199, 104 224, 116 300")
OPENINGS = {
    "round": even("0 164, 36 174, 32 199, 0 210"),
    "wide": even("0 154, 56 174, 50 197, 0 215"),
    "hood": even("0 164, 36 174, 34 198, 0 216"),
    "collar": even("0 164, 36 174, 29 198, 0 226"),
}


@drawn("avatar/face_0", "skin_0", "blue", "round", sheet=AVATAR)
@drawn("avatar/face_1", "skin_1", "green", "hood", jaw=47, chin=178, sheet=AVATAR)
@drawn("avatar/face_2", "skin_2", "orange", "collar", jaw=51, chin=177, sheet=AVATAR)
@drawn("avatar/face_3", "skin_3", "gold", "round", jaw=49, sheet=AVATAR)
@drawn("avatar/face_4", "skin_4", "pink", "wide", jaw=47, chin=175, freckles=True, sheet=AVATAR)
@drawn("avatar/face_5", "skin_5", "purple", "hood", jaw=52, chin=175, sheet=AVATAR)
@drawn("avatar/face_6", "skin_6", "white", "collar", jaw=48, chin=178, sheet=AVATAR)
def face(picture, skin, cloth, cut, freckles=False, **shape):
    colours = MATERIALS[skin]
    head = skull(**shape)
    picture.solid(BODY, cloth, edge=0)
    picture.solid(NECK, skin, edge=0, rim=0)
    picture.fill(NECK & moved(head, 0, 14), colours.edge, 0.55)
    clothes(picture, cloth, cut)
    picture.solid(both(spot(60, 124, 12, 14)), skin, edge=4)
    picture.fill(both(spot(62, 123, 5.5, 7.5)), colours.edge, 0.55)
    front = picture.solid(head, skin)
    picture.shine(front, (MIDDLE, 74), 40, 18, 0.28)
    picture.fill(front & both(spot(38, 144, 11, 8)), "#FF5A6E", 0.26)
    picture.fill(spot(0, 137, 8, 5.5), colours.edge, 0.6)
    picture.fill(spot(0, 134.5, 7.5, 5), colours.light, 0.75)
    if freckles:
        picture.fill(both(spot(30, 136, 2) | spot(38, 133, 2) | spot(35, 141, 2)), colours.edge, 0.6)


def clothes(picture, cloth, cut):
    opening = OPENINGS[cut]
    front = BODY - opening
    picture.outline(front, cloth)
    picture.fill(front, cloth)
    if cut == "hood":
        picture.solid(both(around("26 184, 44 186, 58 199, 34 214, 5 224, 2 214, 24 203")), cloth, edge=4)
        picture.fill(both(stroke("14 224, 15 234", 4.5)), "#FFFFFF")
        return
    picture.fill(thick(opening, 9) & BODY, MATERIALS[cloth].edge, 0.8)
    picture.fill(thick(opening, 4) & BODY, MATERIALS[cloth].light)
    if cut == "collar":
        flap = corners("28 183, 44 196, 30 222, 2 226", [4, 8, 7, 3])
        picture.solid(both(flap - opening), cloth, edge=4)


# Eyes


def brows(picture, text, width=6):
    picture.fill(both(stroke(text, width)), BROW)


def gleam(picture, x, y=120):
    """The light in an eye comes from the same side for both."""
    picture.fill(spot(x + 3.2, y - 4.6, 3.6) | spot(x - 3, y + 4.4, 1.9), "#FFFFFF")


@drawn("avatar/eye_0", sheet=AVATAR)
def button_eyes(picture):
    brows(picture, "15 96, 25 92.5, 36 97")
    for x in (-25, 25):
        picture.fill(spot(x, 120, 9, 11.5), DARK)
        gleam(picture, x)


@drawn("avatar/eye_1", "green", sheet=AVATAR)
@drawn("avatar/eye_2", "blue", lashes=True, sheet=AVATAR)
def wide_eyes(picture, colour, lashes=False):
    brows(picture, "14 95, 26 90, 38 96", 5 if lashes else 6.5)
    for x in (-25, 25):
        picture.fill(spot(x, 120, 14.5, 15.5), DARK)
        white = spot(x, 122, 12.5, 12)
        picture.fill(white, "#FFFFFF")
        picture.fill(white & spot(x, 121, 10, 11), MATERIALS[colour].edge)
        picture.fill(white & spot(x, 122.5, 8.5, 9), MATERIALS[colour].base)
        picture.fill(spot(x, 121, 5.5, 6.5), DARK)
        gleam(picture, x, 121)
    if lashes:
        picture.fill(both(stroke("35 111, 43 105", 4) | stroke("38 117, 46.5 113", 4)), DARK)


@drawn("avatar/eye_3", sheet=AVATAR)
def laughing_eyes(picture):
    brows(picture, "15 95, 26 90, 38 95")
    picture.fill(both(stroke("13 124, 25 113, 37 124", 6.5)), DARK)


@drawn("avatar/eye_4", sheet=AVATAR)
def wink(picture):
    brows(picture, "15 96, 25 91, 37 95")
    picture.fill(spot(-25, 120, 9, 11.5), DARK)
    gleam(picture, -25)
    picture.fill(stroke("13 122, 25 116, 38 122", 6.5), DARK)


@drawn("avatar/eye_5", sheet=AVATAR)
def calm_eyes(picture):
    """Half closed: nothing can upset this one."""
    brows(picture, "14 95, 27 91, 38 94", 6.5)
    open_part = box(0, 117, 256, 30)
    for x in (-25, 25):
        picture.fill(spot(x, 120, 14) & moved(open_part, 0, -4), DARK)
        white = spot(x, 120, 12) & open_part
        picture.fill(white, "#FFFFFF")
        picture.fill(white & spot(x + 1, 120, 7.5, 8.5), MATERIALS["wood"].edge)
        picture.fill(white & spot(x + 1, 120, 4.5, 5.5), DARK)
        picture.fill(white & spot(x + 4, 119.5, 2.4), "#FFFFFF")


@drawn("avatar/eye_6", sheet=AVATAR)
def starry_eyes(picture):
    brows(picture, "14 93, 26 88, 38 94")
    for x in (-25, 25):
        picture.fill(spot(x, 120, 14.5, 15.5), DARK)
        picture.fill(star(MIDDLE + x, 121, 12.5, 6.2, radius=2), "gold")
        picture.fill(spot(x + 4, 113, 2.6), "#FFFFFF")


# Mouths


def lip_line(picture, text):
    """A soft light below it keeps it clear on dark skin."""
    line = stroke(text, 6)
    picture.fill(moved(line, 0, 3.5), "#FFFFFF", 0.2)
    picture.fill(line, LIP)


def open_mouth(picture, shape, teeth=True):
    picture.fill(thick(shape, 5) | shape, LIP)
    picture.fill(shape, "#8C2440")
    inside = shape.boundingRect()
    picture.fill(shape & spot(0, inside.bottom() + 1, 13, 9), "#F5657A")
    if teeth:
        picture.fill(shape & box(MIDDLE - 40, inside.top() - 2, 80, 8.5, 3), "#FFFFFF")


def show_teeth(picture, shape):
    picture.fill(thick(shape, 5) | shape, LIP)
    picture.fill(shape, "#FFFFFF")


@drawn("avatar/mouth_0", sheet=AVATAR)
def gentle_smile(picture):
    lip_line(picture, "-17 148, -9 154, 0 157, 9 154, 17 148")


@drawn("avatar/mouth_1", sheet=AVATAR)
def laugh(picture):
    open_mouth(picture, even("0 146, 21 147, 14 161, 0 167"))


@drawn("avatar/mouth_2", sheet=AVATAR)
def grin(picture):
    shape = even("0 150, 21 148, 15 159, 0 163")
    show_teeth(picture, shape)
    picture.fill(shape & box(MIDDLE - 30, 154.5, 60, 1.8), "#C9C4E6")


@drawn("avatar/mouth_3", sheet=AVATAR)
def lips(picture):
    picture.fill(even("0 153.5, 17 152, 9 161, 0 163"), "#E0405E")
    picture.fill(even("0 148.5, 5 146.5, 17 152, 0 155"), "#BB2A4C")
    picture.fill(spot(2, 158, 5, 1.9), "#FFFFFF", 0.55)


@drawn("avatar/mouth_4", sheet=AVATAR)
def smirk(picture):
    lip_line(picture, "-13 155, 2 156.5, 18 147")
    picture.fill(stroke("17 143, 21 146, 21 151", 4), LIP)


@drawn("avatar/mouth_5", sheet=AVATAR)
def cheeky(picture):
    tongue = box(MIDDLE, 150, 16, 20, 8)
    picture.fill(thick(tongue, 5) | tongue, LIP)
    picture.fill(tongue, "#F5657A")
    picture.fill(box(MIDDLE + 7, 153, 2, 10, 1), "#C23A55")
    lip_line(picture, "-19 148, -10 152, 0 155, 10 152, 19 148")


@drawn("avatar/mouth_6", sheet=AVATAR)
def amazed(picture):
    open_mouth(picture, spot(0, 156, 9.5, 10), teeth=False)
