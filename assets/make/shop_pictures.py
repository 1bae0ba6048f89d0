"""Pictures of the shop: gem packs, chests that open, ticket packs, offers and the piggy bank."""
import random

from PyQt6.QtGui import QTransform

from characters import Die, cheering
from drawing import SCENE, Picture, Sheet, arc, box, curve, drawn, ellipse, line, moved, polygon, star, thick, turned
from palette import MATERIALS
from parts import PIP, brilliant, crown_shape, die, emblem, five_star, spark
from scenes import at, confetti, ground, put, twinkles

# Gem packs


def jewel(picture, x, y, size, turn=0, material="cyan"):
    picture.include(lambda inner: brilliant(inner, 0, 0, 100, material), at(x, y, size, turn))


def heap(picture, x, y, count, size):
    """A pyramid of gems; `count` of them lie in its lowest row, at the height of `y`."""
    chance = random.Random(count)
    for row in reversed(range(count)):
        for place in range(count - row):
            across = (place - (count - row - 1) / 2) * size * 0.72
            jewel(picture, x + across, y - row * size * 0.46, size, chance.uniform(-26, 26))


@drawn("gem_shop1", sheet=SCENE)
def few_gems(picture):
    ground(picture, 230, 400)
    jewel(picture, 166, 340, 130, -20)
    jewel(picture, 350, 344, 120, 22)
    jewel(picture, 256, 316, 190)
    twinkles(picture, (150, 216, 20), (372, 236, 14))


@drawn("gem_shop2", sheet=SCENE)
def pile_of_gems(picture):
    ground(picture, 230, 410)
    heap(picture, 256, 350, 3, 146)
    twinkles(picture, (120, 216, 22), (384, 180, 16))


@drawn("gem_shop3", sheet=SCENE)
def pouch_of_gems(picture):
    ground(picture, 220, 446)
    picture.solid(ellipse(256, 168, 116, 34), "purple", edge=0)
    heap(picture, 256, 156, 2, 124)
    sack = curve([(190, 226), (322, 226), (400, 330), (380, 430), (256, 446), (132, 430), (112, 330)])
    picture.shine(picture.solid(sack, "purple"), (190, 300), 44, 50, 0.3)
    picture.solid(curve([(136, 172), (196, 186), (256, 196), (316, 186), (376, 172), (326, 238), (186, 238)]), "purple")
    picture.solid(box(170, 224, 172, 28, 14), "gold", edge=4)
    emblem(picture, five_star(256, 344, 58), "gold")
    jewel(picture, 110, 410, 100, -20)
    jewel(picture, 404, 414, 88, 24)
    twinkles(picture, (100, 120, 22), (420, 220, 16))


@drawn("gem_shop4", sheet=SCENE)
def barrel_of_gems(picture):
    ground(picture, 240, 456)
    heap(picture, 256, 180, 3, 120)
    staves = polygon([(124, 196), (388, 196), (416, 326), (380, 456), (132, 456), (96, 326)], [8, 8, 70, 20, 20, 70])
    front = picture.solid(staves, "wood")
    for x in (-84, -28, 28, 84):
        seam = curve([(256 + x, 196), (256 + x * 1.2, 326), (256 + x, 456)], closed=False)
        picture.fill(front & thick(seam, 5), MATERIALS["wood"].ink, 0.4)
    for y in (196, 388):
        picture.solid(box(108, y, 296, 36, 14), "silver", edge=4)
    put(picture, "coin", 256, 310, 116)
    heap(picture, 420, 422, 2, 84)
    jewel(picture, 88, 420, 104, -22)
    twinkles(picture, (90, 110, 24), (430, 130, 18))


@drawn("gem_shop5", sheet=SCENE)
def cart_of_gems(picture):
    ground(picture, 250, 470)
    heap(picture, 256, 226, 4, 116)
    front = picture.solid(polygon([(70, 246), (442, 246), (410, 420), (102, 420)], 18), "red")
    for x in (130, 354):
        picture.fill(front & box(x, 246, 28, 180), "gold")
    picture.solid(box(54, 238, 404, 42, 16), "gold", edge=5)
    emblem(picture, crown_shape(256, 340, 92), "gold")
    for x in (150, 362):
        picture.solid(ellipse(x, 422, 48), "night")
        picture.solid(ellipse(x, 418, 20), "gold", edge=3)
    jewel(picture, 34, 432, 84, -24, "pink")
    jewel(picture, 474, 432, 84, 20)
    twinkles(picture, (70, 120, 26), (440, 96, 20), (366, 40, 12))


@drawn("gem_shop6", sheet=SCENE)
def mountain_of_gems(picture):
    picture.shine(picture.solid(star(256, 224, 244, 196, points=14, radius=14), "gold"), (256, 110), 190, 110, 0.4)
    heap(picture, 256, 420, 6, 104)
    jewel(picture, 256, 196, 230, 0, "pink")
    put(picture, "crown", 256, 54, 150)
    for x, turn, material in ((132, -20, "green"), (380, 20, "purple")):
        jewel(picture, x, 400, 124, turn, material)
    jewel(picture, 256, 410, 156)
    for x, y, size in ((196, 140, 26), (90, 250, 20), (420, 230, 24)):
        spark(picture, x, y, size)


# Chests. Their parts share one frame: the open lid lies behind the body, the closed one before it.

CHEST = Sheet(512, 0.6, box(-12, -24, 152, 152))
CHESTS = {
    "silver": ("blue", "silver", None),
    "gold": ("wood", "gold", None),
    "ruby": ("red", "gold", "pink"),
    "master": ("purple", "gold", "cyan"),
}


def planks(picture, front, panel, *heights):
    for y in heights:
        picture.fill(front & box(0, y, 128, 1.4), MATERIALS[panel].ink, 0.35)


def straps(picture, shape, metal, *heights):
    for x in (20, 90):
        picture.solid(shape & box(x, 0, 18, 128), metal, edge=0, rim=0, outline=False)
        for y in heights:
            picture.fill(ellipse(x + 9, y + 0.8, 2.6), MATERIALS[metal].edge)
            picture.fill(ellipse(x + 9, y, 2), "#FFFFFF", 0.9)


def chest_body(picture, panel, metal, stone):
    if stone:
        for x in (4, 124):
            picture.solid(thick(ellipse(x, 86, 8, 10), 4), metal, edge=2, rim=0)
    body = polygon([(10, 62), (118, 62), (114, 114), (14, 114)], [4, 4, 10, 10])
    planks(picture, picture.solid(body, panel), panel, 85, 98)
    straps(picture, body, metal, 84, 98)
    for x in (10, 88):
        picture.solid(box(x, 106, 30, 12, 5), metal, edge=4)
    picture.solid(box(5, 61, 118, 13, 5), metal, edge=4)
    picture.solid(polygon([(50, 66), (78, 66), (78, 88), (64, 97), (50, 88)], 5), metal, edge=4)
    picture.fill(ellipse(64, 78, 4) | polygon([(64, 76), (67.5, 89), (60.5, 89)], 1), MATERIALS[metal].ink)


def chest_lid(picture, panel, metal, stone):
    if panel == "purple":
        picture.solid(crown_shape(64, 8, 46), metal, edge=3)
    lid = polygon([(7, 62), (7, 18), (121, 18), (121, 62)], [4, 30, 30, 4])
    front = picture.solid(lid, panel, edge=0)
    planks(picture, front, panel, 31, 42)
    straps(picture, lid, metal, 29, 42)
    picture.shine(front, (64, 20), 56, 11, 0.4)
    picture.solid(box(4, 51, 120, 13, 5), metal, edge=4)
    if not stone:
        picture.solid(box(52, 43, 24, 26, 7), metal, edge=4)
        picture.fill(five_star(64, 55, 8), MATERIALS[metal].edge)
        return
    picture.solid(star(64, 50, 21, 17, points=10, radius=3), metal, edge=4)
    if panel == "purple":
        die(picture, 5, 64, 49, 20, 12, edge=3)
    else:
        brilliant(picture, 64, 50, 25, stone)
    for x in (29, 99):
        picture.solid(ellipse(x, 56, 5), stone, edge=2)


def open_lid(picture, panel, metal, stone):
    picture.solid(polygon([(14, 64), (5, -12), (123, -12), (114, 64)], [4, 26, 26, 4]), metal, edge=0)
    inside = polygon([(21, 64), (14, -3), (114, -3), (107, 64)], [2, 19, 19, 2])
    picture.fill(inside, MATERIALS[panel].ink)
    picture.fill(inside & moved(inside, 0, 6), MATERIALS[panel].edge)
    for reach in range(52, 16, -7):
        picture.fill(inside & ellipse(64, 62, reach * 1.1, reach), "#FFE873", 0.24)
    if panel == "purple":
        for x, turn, material in ((38, -20, "cyan"), (90, 20, "pink"), (64, 0, "gold")):
            picture.solid(turned(box(x - 17, 24 + abs(turn) / 2, 34, 46, 5), turn, x, 54), material, edge=0)
            emblem(picture, five_star(x + turn / 7, 44 + abs(turn) / 3, 10))
        return
    for x, y in ((46, 50), (82, 50), (28, 58), (100, 58), (64, 56), (46, 62), (82, 62)):
        picture.solid(ellipse(x, y, 11), "gold", edge=4)


@drawn("chest_master", sheet=Sheet(128, 0.75))
def master_chest(picture):
    chest_body(picture, *CHESTS["master"])
    chest_lid(picture, *CHESTS["master"])


@drawn("chest_master_open", sheet=Sheet(128, 0.75))
def open_master_chest(picture):
    open_lid(picture, *CHESTS["master"])
    chest_body(picture, *CHESTS["master"])


def chest_on_sale(picture, kind):
    def whole(inner):
        chest_body(inner, *CHESTS[kind])
        chest_lid(inner, *CHESTS[kind])

    ground(picture, 220, 440)
    picture.include(whole, QTransform(3, 0, 0, 3, 64, 84))
    twinkles(picture, (60, 120, 22), (450, 110, 16))


for kind, sold_as in zip(CHESTS, ("chest_shop1", "chest_shop2", "chest_shop3", "master_chest1")):
    drawn(sold_as, kind, sheet=SCENE)(chest_on_sale)
    for part, draw in (("body", chest_body), ("lid", chest_lid), ("lid_open", open_lid)):
        drawn(f"chest_{kind}_{part}", *CHESTS[kind], sheet=CHEST)(draw)


# Ticket packs


def ticket_pack(picture, ticket, size):
    """A pair, a fan, or a box full of them."""
    ground(picture, 220, 430)
    if size == 1:
        put(picture, ticket, 236, 270, 270, -14)
        put(picture, ticket, 276, 330, 270, 14)
    else:
        for x, y, turn in ((150, 270, -120), (206, 220, -96), (362, 270, -36), (306, 220, -60)):
            put(picture, ticket, x, y - 20 * (size - 2), 220, turn)
    if size == 2:
        put(picture, ticket, 256, 330, 270, 8)
    if size == 3:
        put(picture, ticket, 256, 170, 250, -78)
        picture.solid(polygon([(84, 270), (428, 270), (410, 432), (102, 432)], 18), "wood")
        picture.solid(box(68, 256, 376, 42, 14), "gold", edge=5)
        put(picture, ticket, 256, 360, 130, 12)
    twinkles(picture, (70, 150, 20), (440, 130, 15))


for ticket in ("ticket", "ticket_road", "ticket_world", "ticket_duel"):
    for size in (1, 2, 3):
        drawn(f"{ticket}_pack{size}", ticket, size, sheet=SCENE)(ticket_pack)


# Offers


@drawn("offer_starter", sheet=SCENE)
def starter_pack(picture):
    """The die jumps out of a present."""
    ground(picture, 240, 462)
    confetti(picture, 22)
    put(picture, "ticket", 130, 262, 150, -30)
    put(picture, "token_dice", 392, 270, 110, 14)
    picture.include(Die(cheering, left=(-78, -50), right=(98, -52), legs=False), at(244, 214, 170, -5))
    picture.solid(box(126, 310, 260, 150, 22), "green")
    picture.solid(box(228, 310, 56, 150), "gold", outline=False, rim=0)
    picture.solid(box(108, 292, 296, 50, 16), "green", edge=5)
    picture.solid(star(256, 330, 54, 29, radius=11), "gold", edge=4)
    heap(picture, 92, 426, 2, 92)
    put(picture, "chest_gold", 420, 402, 150, 6)


@drawn("offer_timed", sheet=SCENE)
def timed_offer(picture):
    picture.shine(picture.solid(star(256, 250, 236, 180, points=12, radius=14), "blue"), (256, 110), 170, 90, 0.3)
    put(picture, "ticket_golden", 110, 230, 170, -26)
    put(picture, "chest_ruby_open", 246, 270, 290, -4)
    heap(picture, 110, 420, 2, 104)
    for x in (358, 446):
        picture.solid(ellipse(x, 312, 28), "gold", edge=4)
    put(picture, "clock", 402, 384, 170, 8)
    put(picture, "lightning", 410, 130, 130, 12)


# The piggy bank: its belly is of glass, and it stays in its place while it fills


@drawn("piggy_empty", 0, sheet=Sheet(512, 1.9, box(0, 0, 512, 512)))
@drawn("piggy_half", 1, sheet=Sheet(512, 1.9, box(0, 0, 512, 512)))
@drawn("piggy_full", 2, sheet=Sheet(512, 1.9, box(0, 0, 512, 512)))
def piggy_bank(picture, filled):
    ink = MATERIALS["pink"].ink
    ground(picture, 190, 466)
    picture.solid(
        thick(curve([(70, 280), (30, 262), (28, 226), (52, 230), (36, 250)], closed=False), 14), "pink", edge=0
    )
    for x in (124, 296):
        picture.solid(box(x, 380, 70, 86, 24), "pink")
    picture.solid(polygon([(350, 170), (420, 104), (426, 220)], 22), "pink", edge=0)
    picture.shine(picture.solid(ellipse(250, 286, 196, 152), "pink", edge=9), (210, 170), 110, 30, 0.45)
    picture.solid(polygon([(286, 176), (322, 86), (368, 180)], 22), "pink", edge=0)
    picture.fill(polygon([(308, 166), (323, 122), (346, 168)], 10), MATERIALS["pink"].edge)
    picture.fill(turned(box(160, 152, 96, 16, 8), -8, 208, 160), ink)
    picture.solid(ellipse(440, 300, 46, 50), "pink", edge=5)
    picture.fill(ellipse(428, 296, 8, 14) | ellipse(458, 296, 8, 14), ink)
    picture.fill(ellipse(334, 296, 24, 15), "#FF2F6A", 0.45)
    for x in (344, 404):
        if filled == 2:
            picture.fill(thick(arc(x, 240, 16, 10, 160), 10), PIP)
        else:
            picture.fill(ellipse(x, 234, 14, 19), PIP)
            picture.fill(ellipse(x + 4, 226, 6), "#FFFFFF")
    mouths = (
        line([(356, 346), (382, 350)], 9),
        thick(arc(366, 326, 26, 200, 100), 9),
        ellipse(366, 332, 28, 36) - box(0, 0, 512, 334),
    )
    picture.fill(mouths[filled], ink)

    glass = ellipse(190, 296, 102, 92)
    picture.solid(ellipse(190, 298, 114, 106), "gold", edge=3)
    picture.fill(glass, "#3A2486")
    if filled:
        gems = Picture(picture.line * 0.7)
        heap(gems, 190, 368, (0, 3, 6)[filled], 76)
        gems.cut(glass)
        picture.layers += gems.layers
    picture.fill(thick(glass, 6), MATERIALS["gold"].ink)
    picture.fill(thick(arc(190, 296, 76, 105, 55), 13), "#FFFFFF", 0.6)
    if filled == 2:
        heap(picture, 204, 124, 2, 84)
        twinkles(picture, (70, 130, 26), (470, 160, 18), (300, 44, 16))
    elif filled:
        jewel(picture, 204, 96, 84, -10)
