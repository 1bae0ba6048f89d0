"""What the coin shop sells."""
from delivery import figure, save
from dice import cube
from drawing import Sheet, arc, box, curve, ellipse, line, polygon, star, thick, turned
from packs import headphones, phone, watch
from palette import MATERIALS

GOOD = Sheet(384, 1.7)


def badge(picture, x, y, size):
    """The die that all our own goods bear."""
    picture.solid(turned(box(x - size / 2, y - size / 2, size, size, size / 4), -10, x, y), "ivory", edge=2, rim=0)
    for step in (-1, 0, 1):
        pip = ellipse(x + step * size / 4, y + step * size / 4, size / 10)
        picture.fill(turned(pip, -10, x, y), MATERIALS["red"].deep)


def mug(picture, material):
    picture.solid(thick(arc(92, 66, 22, -90, 180), 12), material)
    front = picture.solid(box(18, 22, 76, 90, 16), material)
    picture.shine(front, (28, 62), 4, 28)
    picture.fill(ellipse(56, 32, 30, 5), MATERIALS["wood"].edge)
    badge(picture, 57, 72, 34)


def shirt(picture, material):
    cloth = polygon([(42, 16), (86, 16), (122, 40), (108, 62), (96, 55), (96, 116), (32, 116), (32, 55), (20, 62), (6, 40)], 6)
    picture.solid(cloth - ellipse(64, 14, 16, 14), material)
    badge(picture, 64, 66, 32)


def hoodie(picture, material):
    for side in (-1, 1):
        picture.solid(line([(64 + side * 32, 44), (64 + side * 50, 102)], 20), material)
    picture.solid(box(30, 30, 68, 90, 14), material)
    picture.solid(ellipse(64, 26, 27, 20), material)
    picture.fill(ellipse(64, 26, 16, 10), MATERIALS[material].ink)
    picture.fill(polygon([(48, 94), (80, 94), (86, 110), (42, 110)], 3), MATERIALS[material].edge)
    badge(picture, 64, 70, 24)


def cap(picture, material):
    picture.solid(ellipse(56, 30, 7, 5), material, edge=0)
    front = picture.solid(ellipse(56, 78, 46, 48) & box(0, 0, 128, 84), material)
    picture.shine(front, (40, 44), 16, 7)
    picture.solid(curve([(40, 82), (84, 72), (124, 88), (100, 98)]), "white", edge=4)
    badge(picture, 68, 56, 22)


def bottle(picture, material):
    picture.solid(box(50, 4, 28, 22, 6), "silver", edge=3)
    front = picture.solid(box(38, 22, 52, 102, 18), material)
    picture.shine(front, (46, 64), 3, 30)
    badge(picture, 65, 74, 26)


def backpack(picture, material):
    picture.solid(thick(arc(64, 22, 14, 0, 180), 7), "night", edge=0)
    picture.solid(box(12, 68, 104, 42, 10), "night")
    picture.solid(box(24, 20, 80, 102, 26), material)
    picture.solid(box(36, 76, 56, 34, 9), material, edge=4)
    picture.fill(box(42, 85, 44, 4, 2), "gold")
    badge(picture, 64, 48, 26)


def tote(picture, material):
    picture.solid(thick(arc(64, 42, 24, 0, 180), 7), "wood", edge=0)
    picture.solid(polygon([(24, 42), (104, 42), (110, 122), (18, 122)], 7), material)
    badge(picture, 64, 80, 36)


def notebook(picture, material):
    picture.solid(box(30, 14, 78, 106, 8), "ivory")
    picture.solid(box(24, 8, 78, 106, 8), material)
    for y in range(22, 104, 19):
        picture.solid(box(16, y, 18, 6, 3), "silver", edge=0, rim=0)
    badge(picture, 67, 56, 34)


def key_ring(picture, material):
    picture.solid(ellipse(40, 32, 26) - ellipse(40, 32, 18), material, edge=2)
    picture.solid(line([(54, 50), (68, 68)], 7), material, edge=0)
    badge(picture, 82, 88, 52)


def stickers(picture):
    picture.solid(turned(box(18, 12, 92, 104, 10), 6), "white")
    picture.solid(star(46, 40, 21, 11), "gold", edge=3)
    picture.solid(ellipse(86, 48, 14), "pink", edge=3)
    picture.solid(polygon([(42, 68), (58, 85), (42, 102), (26, 85)], 4), "cyan", edge=3)
    badge(picture, 82, 88, 26)


def dice_set(picture, material):
    cube(picture, 42, 50, 34, (5, 3, 1), material)
    cube(picture, 86, 80, 34, (6, 2, 4), material)


def dice_cup(picture, material):
    picture.solid(polygon([(14, 20), (90, 20), (80, 112), (24, 112)], 9), material)
    picture.solid(box(10, 14, 84, 18, 8), "gold", edge=4)
    picture.fill(star(52, 66, 17, 8, 5, 2), "gold")
    badge(picture, 96, 98, 36)


def socks(picture, material):
    for x, y in ((44, 20), (86, 30)):
        front = picture.solid(line([(x, y), (x, y + 58), (x - 22, y + 76)], 28), material)
        picture.fill(front & box(0, y - 20, 128, 24), "white")
        picture.fill(front & box(0, y + 14, 128, 6), "white")
        badge(picture, x, y + 42, 14)


def umbrella(picture, material):
    picture.solid(line([(64, 6), (64, 108)], 6) | thick(arc(53, 108, 11, 180, 180), 6), "wood", edge=0)
    roof = ellipse(64, 68, 58, 54) & box(0, 0, 128, 68)
    for x in (25, 64, 103):
        roof -= ellipse(x, 71, 19, 10)
    front = picture.solid(roof, material, edge=4)
    picture.fill(front & ellipse(64, 68, 20, 54), "white")


def cushion(picture):
    front = picture.solid(box(12, 12, 104, 104, 34), "pink", edge=10)
    picture.shine(front, (48, 26), 26, 8)
    for x, y in ((40, 40), (88, 40), (64, 61), (40, 82), (88, 82)):
        picture.fill(ellipse(x, y, 9), "white")


def speaker(picture, material):
    picture.solid(box(4, 34, 120, 62, 28), material)
    for x in (36, 92):
        picture.solid(ellipse(x, 62, 19), "night", edge=0)
        picture.fill(ellipse(x, 62, 8), "silver")
    picture.fill(ellipse(64, 48, 3), "green")


def power_bank(picture, material):
    picture.solid(thick(curve([(64, 18), (84, 4), (110, 26), (108, 80)], False), 5) | box(102, 78, 12, 20, 3), "white", edge=0)
    picture.solid(box(26, 16, 64, 106, 14), material)
    picture.solid(polygon([(64, 34), (42, 72), (56, 72), (52, 100), (74, 60), (60, 60)], 2), "gold", edge=2)


def gamepad(picture, material):
    picture.solid(box(18, 32, 92, 46, 22) | line([(32, 56), (22, 90)], 32) | line([(96, 56), (106, 90)], 32), material)
    picture.fill(box(24, 52, 26, 9, 3) | box(32.5, 43.5, 9, 26, 3), "night")
    for x, y, tint in ((91, 47, "gold"), (81, 57, "blue"), (101, 57, "red"), (91, 67, "green")):
        picture.fill(ellipse(x, y, 5.5), tint)


def desk_lamp(picture, material):
    picture.solid(line([(40, 112), (22, 62), (62, 28)], 8), "silver", edge=0)
    picture.solid(box(14, 106, 60, 16, 8), material, edge=4)
    picture.solid(ellipse(94, 56, 13), "gold", edge=0)
    picture.solid(turned(ellipse(84, 52, 34, 40) & box(0, 0, 128, 52), -35, 84, 40), material)


def camera(picture, material):
    picture.solid(box(22, 20, 22, 16, 4), "red", edge=0)
    front = picture.solid(box(8, 30, 112, 80, 16), material)
    picture.fill(front & box(0, 30, 128, 22), "white")
    picture.solid(ellipse(66, 70, 28), "night", edge=2)
    picture.shine(picture.solid(ellipse(66, 69, 15), "blue", edge=0), (62, 63), 7, 5)
    picture.fill(box(98, 37, 14, 9, 3), "gold")


def tablet(picture):
    picture.solid(box(4, 22, 120, 88, 12), "silver")
    picture.fill(box(12, 30, 104, 66, 6), "purple")
    badge(picture, 50, 64, 28)
    picture.fill(star(88, 56, 14, 7, 5, 2), "gold")


GOODS = {
    "stickers": (stickers,), "key_ring": (key_ring, "silver"), "red_mug": (mug, "red"), "dice": (dice_set, "ivory"),
    "blue_shirt": (shirt, "blue"), "gold_dice": (dice_set, "gold"), "cap": (cap, "red"), "headphones": (headphones,),
    "notebook": (notebook, "purple"), "socks": (socks, "orange"), "bottle": (bottle, "cyan"), "tote": (tote, "card"),
    "dice_cup": (dice_cup, "wood"), "cushion": (cushion,), "green_mug": (mug, "green"), "umbrella": (umbrella, "blue"),
    "gold_key_ring": (key_ring, "gold"), "pink_shirt": (shirt, "pink"), "night_cap": (cap, "night"),
    "hoodie": (hoodie, "purple"), "backpack": (backpack, "green"), "lamp": (desk_lamp, "red"),
    "power_bank": (power_bank, "night"), "speaker": (speaker, "orange"), "gamepad": (gamepad, "white"),
    "gold_hoodie": (hoodie, "gold"), "camera": (camera, "cyan"), "watch": (watch,), "tablet": (tablet,), "phone": (phone,),
}


def make():
    for name, (draw, *looks) in GOODS.items():
        save(figure(GOOD, lambda picture: draw(picture, *looks)), f"statics/goods/{name}.png")
