"""Pictures of what a player wins, owns and opens."""
from PyQt6.QtCore import QPointF
from PyQt6.QtGui import QPainterPath

from drawing import box, curve, drawn, ellipse, moved, polygon, scaled, star, thick, turned
from palette import MATERIALS
from parts import (
    PIP,
    bolt_shape,
    brilliant,
    crown_shape,
    die,
    die_shape,
    emblem,
    five_star,
    flag_shape,
    globe_shape,
    plane_shape,
    snake_shape,
    spark,
)


@drawn("gem")
def gem(picture):
    brilliant(picture, 64, 64, 112)
    spark(picture, 38, 38, 11)


@drawn("gems_2", 70, [(44, 60), (84, 72)])
@drawn("gems_5", 57, [(42, 38), (86, 38), (24, 78), (104, 78), (64, 82)])
def gems(picture, size, places):
    for x, y in places:
        brilliant(picture, x, y, size)


@drawn("coin", "gold", crown_shape(64, 60, 50))
@drawn("token_dice", "blue", die_shape(64, 60, 46))
@drawn("token_snake", "green", snake_shape())
@drawn("token_race", "red", scaled(plane_shape(), 0.84, 64, 61))
@drawn("token_pass", "purple", bolt_shape(64, 60, 56))
@drawn("token_win", "orange", five_star(64, 62, 30))
def coin(picture, material, sign):
    """A coin or token with a raised sign."""
    front = picture.solid(ellipse(64, 64, 54), material, edge=8)
    colours = MATERIALS[material]
    picture.fill(ellipse(64, 59.5, 42), colours.edge, 0.7)
    picture.fill(ellipse(64, 62, 42), colours.base)
    picture.fill(moved(sign, 0, 3.5), colours.edge)
    picture.fill(sign, "#FFFFFF")
    picture.fill(sign, colours.light, 0.55)
    picture.shine(front, (64, 22), 46, 18, 0.4)


@drawn("star")
def star_picture(picture):
    front = picture.solid(star(64, 66, 60, 33, radius=14), "gold")
    picture.shine(front, (52, 44), 46, 26)


@drawn("experience")
def experience(picture):
    corners = [(64, 4), (116, 34), (116, 94), (64, 124), (12, 94), (12, 34)]
    front = picture.solid(polygon(corners, 16), "purple")
    picture.shine(front, (64, 26), 50, 26, 0.35)
    picture.solid(star(64, 62, 38, 20.5, radius=8), "gold", edge=4)


@drawn("ticket")
@drawn("ticket_golden", "gold", crown_shape(50, 61, 54))
@drawn("ticket_road", "green", flag_shape(51, 61, 54))
@drawn("ticket_world", "blue", globe_shape(50, 61, 52))
@drawn("ticket_duel", "orange", bolt_shape(50, 61, 58))
def ticket(picture, material="red", sign=None):
    whole = box(6, 22, 116, 84, 13) - ellipse(6, 64, 11) - ellipse(122, 64, 11)
    front = picture.solid(turned(whole, -12), material)
    for step in range(6):
        picture.fill(turned(ellipse(93, 32 + step * 11.6, 2.5), -12), MATERIALS[material].edge, 0.8)
    emblem(picture, turned(sign or five_star(50, 61, 28), -12))
    picture.shine(front, (40, 32), 60, 20, 0.3)


@drawn("wheel")
def wheel(picture):
    picture.solid(ellipse(64, 68, 54), "gold")
    colours = ["red", "ivory", "blue", "gold", "purple", "ivory", "green", "orange"]
    for step, colour in enumerate(colours):
        slice_ = QPainterPath(QPointF(64, 65))
        slice_.arcTo(22, 23, 84, 84, step * 45, 45)
        slice_.closeSubpath()
        picture.fill(slice_, MATERIALS[colour].base)
    picture.fill(thick(ellipse(64, 65, 42), 3), MATERIALS["gold"].ink, 0.6)
    picture.solid(ellipse(64, 65, 13), "gold", edge=4)
    picture.solid(polygon([(50, 4), (78, 4), (64, 36)], 5), "red", edge=3)


@drawn("piggy")
def piggy(picture):
    for x in (36, 78):
        picture.solid(box(x, 88, 18, 32, 7), "pink", edge=4)
    picture.solid(thick(curve([(14, 62), (4, 56), (8, 46)], closed=False), 7), "pink", edge=0)
    front = picture.solid(ellipse(62, 68, 50, 40), "pink")
    picture.solid(polygon([(70, 38), (92, 18), (98, 46)], 7), "pink", edge=0)
    picture.solid(ellipse(106, 70, 14, 16), "pink", edge=4)
    for x in (102, 111):
        picture.fill(ellipse(x, 68, 2.8, 4), MATERIALS["pink"].ink)
    picture.fill(ellipse(86, 56, 5), PIP)
    picture.fill(ellipse(87.5, 54.5, 1.8), "#FFFFFF")
    picture.shine(front, (50, 42), 26, 10, 0.5)
    picture.fill(box(38, 36, 26, 6, 3), MATERIALS["pink"].ink)
    picture.solid(ellipse(51, 16, 15), "gold", edge=4)


@drawn("parcel")
def parcel(picture):
    picture.solid(box(14, 34, 100, 82, 10), "card")
    picture.solid(box(51, 34, 26, 44, 3), "red", edge=4, outline=False, rim=0)
    picture.solid(box(7, 18, 114, 34, 9), "card", edge=5)
    picture.solid(box(51, 18, 26, 34), "red", edge=5, outline=False)
    picture.fill(polygon([(86, 88), (96, 75), (106, 88)], 2) | box(93, 86, 6, 14, 2), MATERIALS["card"].ink, 0.7)


CHESTS = {"silver": ("blue", "silver"), "gold": ("wood", "gold"), "ruby": ("red", "gold")}


@drawn("chest_silver", "silver")
@drawn("chest_gold", "gold")
@drawn("chest_ruby", "ruby")
def chest(picture, kind):
    panel, metal = CHESTS[kind]
    chest_body(picture, panel, metal)
    lid = polygon([(6, 64), (6, 20), (122, 20), (122, 64)], [6, 30, 30, 6])
    front = picture.solid(lid, panel, edge=0)
    for x in (20, 90):
        picture.solid(lid & box(x, 0, 18, 80), metal, edge=0, outline=False)
    picture.solid(box(4, 54, 120, 14, 6), metal, edge=4)
    picture.shine(front, (64, 22), 56, 14, 0.4)
    chest_lock(picture, kind, metal)


def chest_body(picture, panel, metal):
    body = polygon([(10, 60), (118, 60), (114, 116), (14, 116)], [4, 4, 12, 12])
    picture.solid(body, panel)
    for x in (21, 89):
        picture.solid(body & box(x, 60, 18, 60), metal, outline=False, rim=0)


def chest_lock(picture, kind, metal):
    if kind == "ruby":
        picture.solid(ellipse(64, 66, 18), metal, edge=4)
        brilliant(picture, 64, 66, 24, "pink")
        return
    picture.solid(box(49, 48, 30, 34, 9), metal, edge=4)
    picture.fill(ellipse(64, 61, 5) | polygon([(64, 58), (68, 74), (60, 74)], 1), MATERIALS[metal].ink)


@drawn("chest_silver_open", "silver")
@drawn("chest_gold_open", "gold")
@drawn("chest_ruby_open", "ruby")
def open_chest(picture, kind):
    panel, metal = CHESTS[kind]
    picture.solid(polygon([(14, 62), (6, -6), (122, -6), (114, 62)], [4, 26, 26, 4]), metal, edge=0)
    inside = polygon([(22, 62), (16, 4), (112, 4), (106, 62)], [2, 18, 18, 2])
    picture.fill(inside, MATERIALS[panel].ink)
    picture.fill(inside & moved(inside, 0, 7), MATERIALS[panel].edge)
    for x, y in ((34, 46), (94, 46), (24, 58), (104, 58), (46, 56), (82, 56)):
        picture.solid(ellipse(x, y, 13), "gold", edge=4)
    brilliant(picture, 64, 36, 48, "pink" if kind == "ruby" else "cyan")
    chest_body(picture, panel, metal)
    picture.solid(box(6, 58, 116, 15, 6), metal, edge=4)
    chest_lock(picture, kind, metal)
    spark(picture, 78, 22, 10)
    spark(picture, 36, 36, 6)


@drawn("gift")
def gift(picture):
    picture.solid(box(16, 58, 96, 58, 12), "purple")
    picture.solid(box(54, 58, 20, 58), "gold", outline=False, rim=0)
    front = picture.solid(box(8, 38, 112, 28, 9), "purple", edge=5)
    picture.solid(box(53, 38, 22, 28), "gold", edge=5, outline=False, rim=0)
    picture.shine(front, (64, 40), 50, 8, 0.4)
    for side in (-1, 1):
        loop = curve([(64, 38), (64 + side * 14, 12), (64 + side * 38, 10), (64 + side * 36, 30)])
        picture.solid(loop, "gold", edge=4)
        picture.fill(
            curve([(64 + side * 14, 31), (64 + side * 19, 20), (64 + side * 30, 18), (64 + side * 28, 27)]),
            MATERIALS["gold"].edge,
        )
    picture.solid(ellipse(64, 34, 10), "gold", edge=4)


@drawn("trophy")
def trophy(picture):
    for side in (-1, 1):
        handle = QPainterPath(QPointF(64 + side * 30, 28))
        handle.cubicTo(64 + side * 66, 20, 64 + side * 60, 64, 64 + side * 22, 66)
        picture.solid(thick(handle, 11), "gold", edge=4)
    picture.solid(polygon([(55, 66), (73, 66), (80, 108), (48, 108)], 2), "gold", edge=0)
    picture.solid(box(32, 98, 64, 25, 8), "purple")
    cup = QPainterPath(QPointF(28, 12))
    cup.lineTo(100, 12)
    cup.cubicTo(102, 58, 88, 82, 64, 82)
    cup.cubicTo(40, 82, 26, 58, 28, 12)
    front = picture.solid(cup, "gold")
    picture.solid(box(24, 8, 80, 13, 6), "gold", edge=4)
    emblem(picture, five_star(64, 46, 18), "ivory")
    picture.fill(front & box(36, 24, 8, 40, 4), "#FFFFFF", 0.45)


@drawn("medal_1", 1)
@drawn("medal_2", 2)
@drawn("medal_3", 3)
def medal(picture, place):
    metal = {1: "gold", 2: "silver", 3: "bronze"}[place]
    colours = MATERIALS[metal]
    picture.solid(polygon([(26, 6), (54, 6), (76, 54), (54, 66)], 4), "red", edge=0)
    picture.solid(polygon([(102, 6), (74, 6), (52, 54), (74, 66)], 4), "red", edge=0)
    front = picture.solid(ellipse(64, 82, 40), metal)
    picture.fill(box(43, 63, 42, 42, 11), colours.ink, 0.6)
    die(picture, place, 64, 81, 38, edge=4, outline=False)
    picture.shine(front, (64, 50), 30, 10, 0.5)


@drawn("rewards")
def rosette(picture):
    picture.solid(polygon([(38, 70), (62, 80), (48, 122), (36, 108), (18, 112)], 4), "red", edge=4)
    picture.solid(polygon([(90, 70), (66, 80), (80, 122), (92, 108), (110, 112)], 4), "red", edge=4)
    picture.solid(star(64, 54, 50, 42, points=12, radius=6), "pink")
    front = picture.solid(ellipse(64, 52, 33), "gold", edge=4)
    emblem(picture, five_star(64, 51, 21), "ivory")
    picture.shine(front, (64, 30), 24, 10, 0.5)


@drawn("crown")
def crown(picture):
    front = picture.solid(
        polygon([(8, 34), (36, 62), (64, 18), (92, 62), (120, 34), (108, 110), (20, 110)], 6), "gold", edge=8
    )
    picture.shine(front, (64, 60), 60, 18, 0.3)
    for x, y in ((8, 30), (64, 14), (120, 30)):
        picture.solid(ellipse(x, y, 9), "red", edge=3)
    picture.fill(front & box(0, 82, 128, 40), MATERIALS["gold"].edge, 0.45)
    for x, material in ((36, "cyan"), (64, "red"), (92, "cyan")):
        picture.solid(ellipse(x, 91, 8.5 if x == 64 else 7), material, edge=2)
