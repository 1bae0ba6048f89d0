"""The race's airplanes, with an empty seat in the middle for the pilot's avatar, and the sky that they fly in."""
from drawing import Sheet, box, curve, drawn, ellipse, line, moved, polygon, star, thick
from palette import INK, MATERIALS
from scenes import at

SQUARE = Sheet(512, 1.9, box(0, 0, 512, 512))
LIVERIES = (("red", "ivory"), ("green", "gold"), ("orange", "white"), ("purple", "cyan"), ("pink", "white"))


def airplane(picture, paint, trim):
    picture.solid(polygon([(26, 150), (84, 150), (160, 262), (48, 282)], 22), trim, edge=3)
    picture.solid(line([(330, 330), (346, 392)], 14), "silver", edge=0, rim=0)
    picture.solid(ellipse(348, 398, 30), "hair_black", edge=2)
    picture.fill(ellipse(348, 397, 11), "silver")
    picture.solid(polygon([(338, 250), (340, 176), (396, 250)], 12), "cyan", edge=0, rim=1)
    hull = curve([(36, 262), (130, 246), (260, 236), (390, 228), (446, 256), (448, 322), (380, 356), (250, 350), (110, 310)])
    front = picture.solid(hull, paint)
    picture.fill(front & box(388, 200, 90, 200), trim)
    picture.fill(front & line([(60, 272), (200, 276), (390, 272)], 14), MATERIALS[trim].base)
    picture.shine(front, (280, 250), 110, 10)
    picture.solid(line([(196, 240), (316, 236)], 16), "wood", edge=1, rim=1)
    wing = picture.solid(polygon([(214, 298), (336, 298), (262, 404), (150, 404)], 26), trim, edge=4)
    picture.fill(wing & star(240, 346, 28, 13, radius=2), paint)
    picture.solid(polygon([(56, 272), (126, 276), (70, 326), (18, 322)], 14), trim, edge=3)
    picture.fill(ellipse(472, 290, 20, 108), "#FFFFFF", 0.55)
    picture.solid(ellipse(472, 246, 9, 46) | ellipse(472, 334, 9, 46), "wood", edge=0, rim=0)
    picture.solid(ellipse(468, 290, 24, 22), "gold", edge=3)


for number, livery in enumerate(LIVERIES, 1):
    drawn(f"race_plane_{number}", *livery, sheet=SQUARE)(airplane)


def flown(picture, paint, trim):
    """With a die for a pilot, around 0."""

    def both(inner):
        face = inner.solid(box(200, 132, 116, 124, 30), "ivory", edge=0)
        inner.fill(face & box(190, 168, 140, 16), MATERIALS["wood"].deep)
        for x in (248, 292):
            inner.solid(ellipse(x, 178, 17), "cyan", edge=0, rim=1)
        inner.fill(thick(curve([(250, 208), (270, 216), (290, 208)], closed=False), 7), INK)
        airplane(inner, paint, trim)

    picture.include(both, at(0, 0, 100 / 5.12).translate(-256, -280))


@drawn("race_icon")
def icon(picture):
    picture.line *= 0.7
    picture.include(lambda inner: flown(inner, *LIVERIES[0]), at(64, 64, 128, -16))


def cloud_shape(puffs):
    shape = box(50, 260, 412, 100, 50)
    for x, y, size in puffs:
        shape |= ellipse(x, y, size)
    return shape


PUFFS = ([(140, 262, 66), (250, 230, 96), (366, 262, 68)], [(170, 240, 88), (290, 250, 62), (376, 284, 54)])


def cloud(picture, puffs):
    shape = cloud_shape(puffs)
    picture.fill(shape, "#CFE6FF")
    picture.fill(shape & moved(shape, 0, -22), "#FFFFFF")


for number, puffs in enumerate(PUFFS, 1):
    drawn(f"race_cloud_{number}", puffs, sheet=SQUARE)(cloud)


def hills(picture, bottom):
    """512 wide, and about 190 high."""
    rows = (
        ("#8FC9E8", [(0, 110), (70, 160), (150, 116), (250, 176), (350, 122), (440, 164), (512, 124)]),
        ("#7FDB8A", [(0, 112), (110, 92), (230, 112), (350, 80), (512, 116)]),
        ("#3FBF62", [(0, 56), (120, 72), (280, 44), (410, 68), (512, 50)]),
    )
    for colour, ridge in rows:
        land = curve([(x, bottom - height) for x, height in ridge], closed=False)
        land.lineTo(512, bottom)
        land.lineTo(0, bottom)
        land.closeSubpath()
        picture.fill(land, colour)
    for x, height in ((26, 112), (48, 104), (196, 108), (218, 112), (462, 104), (486, 112)):
        y = bottom - height
        picture.fill(box(x - 1.5, y, 3, 14), MATERIALS["wood"].deep)
        picture.fill(ellipse(x, y - 2, 8, 11), MATERIALS["green"].deep)


drawn("race_hills", 512, sheet=SQUARE)(hills)


@drawn("race_poster", sheet=Sheet(512, 1, box(0, 0, 512, 307.2, 24)))
def poster(picture):
    picture.fill(box(0, 0, 512, 308), "#7FD4FF")
    for size, colour in ((130, "#A5E2FF"), (88, "#D2F1FF"), (48, "#FFF2A8")):
        picture.fill(ellipse(440, 56, size), colour)
    picture.include(lambda inner: hills(inner, 0), at(0, 366, 100))
    for x, y, size in ((-30, -30, 36), (230, -40, 26), (370, 90, 32)):
        picture.include(lambda inner: cloud(inner, PUFFS[x % 20 == 10]), at(x, y, size))
    for x, y, size, livery in ((150, 74, 120, 3), (104, 212, 150, 1), (322, 166, 270, 0)):
        picture.fill(line([(x - size, y + size * 0.16), (x - size * 0.5, y + size * 0.07)], size / 24), "#FFFFFF", 0.8)
        picture.include(lambda inner: flown(inner, *LIVERIES[livery]), at(x, y, size, -10))


@drawn("race_rope", sheet=Sheet(256, 1, box(0, 0, 256, 32)))
def rope(picture):
    """A piece that continues itself on both sides."""
    for index, colour in enumerate(("red", "gold", "white", "green", "pink", "gold", "white", "purple")):
        picture.fill(polygon([(32 * index + 6, 6), (32 * index + 26, 6), (32 * index + 16, 28)], 1), MATERIALS[colour].base)
    picture.fill(box(0, 4, 256, 3), "#FFFFFF")


@drawn("race_finish", sheet=Sheet(64, 1, box(0, 0, 64, 64)))
def finish(picture):
    picture.fill(box(0, 0, 64, 64), "#FFFFFF")
    picture.fill(box(0, 0, 32, 32) | box(32, 32, 32, 32), INK)
