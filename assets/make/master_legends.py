"""The dice masters of the second album: the court, those who work magic, and those who wake at midnight."""
import avatars
import hairstyles
from avatars import DARK, LIP, MIDDLE, around, both, corners, even, face, open_mouth, spot, stroke
from characters import bright_eyes, shoulders
from drawing import box, thick, turned
from hairstyles import curls, hair, strands
from palette import MATERIALS
from parts import bolt_shape, brilliant, die, five_star


def full_beard(picture, material, low):
    front = picture.solid(even(f"0 144, 30 142, 52 132, 61 118, 62 158, 40 {low - 26}, 0 {low}"), material)
    strands(picture, front, material, f"0 182, 0 {low - 14}", f"-30 172, -22 {low - 30}", f"30 172, 22 {low - 30}")
    open_mouth(picture, even("0 154, 13 154, 8 164, 0 167"), teeth=False)
    picture.solid(both(around("0 141, 14 138, 30 146, 42 144, 34 158, 14 156, 0 149")), material, edge=3)


def king(picture):
    face(picture, "skin_0", "red", "round")
    picture.solid(both(curls("40 204 24, 70 208 22, 96 222 22")), "white", edge=4)
    picture.fill(both(curls("62 204 4, 92 218 4, 76 218 3")), DARK)
    picture.solid(both(curls("62 88 17, 68 108 14")), "hair_grey", edge=3)
    avatars.laughing_eyes(picture)
    full_beard(picture, "hair_grey", 214)
    picture.solid(spot(0, 40, 50, 40), "red", edge=0)
    hair(picture, corners("-72 8, -36 42, 0 -6, 36 42, 72 8, 60 78, -60 78", 6), "gold")
    picture.solid(both(spot(72, 6, 9)) | spot(0, -8, 10), "gold", edge=3)
    picture.solid(box(MIDDLE - 66, 64, 132, 20, 10), "white", edge=4)
    brilliant(picture, MIDDLE, 42, 30)


def queen(picture):
    picture.solid(both(corners("20 210, 60 120, 84 142, 108 142, 104 172, 118 192, 80 230", 8)), "white", edge=0)
    face(picture, "skin_3", "purple", "wide", jaw=47)
    avatars.wide_eyes(picture, "wood", lashes=True)
    avatars.gentle_smile(picture)
    picture.solid(spot(0, 36, 46, 34), "hair_black", edge=0)
    hair(picture, even("0 35, 34 38, 62 56, 72 92, 60 122, 54 106, 48 88, 20 76, 0 62"), "hair_black")
    hairstyles.earrings(picture)
    picture.solid(corners("-52 22, -28 34, -20 8, 0 -12, 20 8, 28 34, 52 22, 44 60, 0 52, -44 60", 5), "gold", edge=4)
    brilliant(picture, MIDDLE, 28, 28, "pink")
    for x, y in ((30, 194), (21, 204), (8, 210)):
        picture.solid(both(spot(x, y, 6)), "white", edge=0)


def knight(picture):
    shoulders(picture, "blue", 80)
    picture.fill(five_star(MIDDLE, 222, 16), "gold")
    picture.solid(both(spot(84, 220, 38, 32)), "silver")
    plume = picture.solid(around("-10 40, -14 6, 16 -20, 62 -16, 92 18, 90 62, 70 36, 40 22, 14 40"), "red")
    strands(picture, plume, "red", "0 24, 22 -2, 62 2, 82 34")
    picture.solid(even("0 30, 48 40, 74 84, 76 146, 58 186, 0 198"), "silver")
    window = even("0 86, 40 88, 53 112, 48 152, 26 174, 0 178")
    picture.outline(window, "silver")
    picture.fill(window, "skin_2")
    avatars.wide_eyes(picture, "green")
    picture.fill(spot(0, 138, 7, 5), MATERIALS["skin_2"].edge, 0.6)
    avatars.grin(picture)
    picture.solid(corners("-74 66, 0 40, 74 66, 72 92, 0 82, -72 92", 9), "silver", edge=4)
    for x in (-42, -21, 0, 21, 42):
        picture.fill(box(MIDDLE + x - 3.5, 54 + abs(x) / 4, 7, 17, 3), MATERIALS["silver"].ink)
    picture.solid(both(spot(73, 86, 10)), "gold", edge=3)


def pointed_hat(picture, material):
    hair(picture, spot(0, 72, 106, 20), material)
    picture.solid(
        corners("-54 68, -28 4, 8 -30, 70 -10, 30 0, 54 68, 0 78", [6, 30, 20, 5, 12, 6, 40]), material, edge=0
    )


def wizard(picture):
    face(picture, "skin_1", "blue", "hood")
    picture.solid(both(around("50 76, 72 84, 80 140, 76 180, 54 160")), "hair_grey")
    avatars.button_eyes(picture)
    picture.solid(both(around("10 100, 26 92, 48 100, 42 106, 26 104")), "hair_grey", edge=0)
    full_beard(picture, "hair_grey", 244)
    pointed_hat(picture, "blue")
    picture.fill(
        spot(-8, 42, 19) - spot(2, 36, 16) | five_star(MIDDLE + 26, 52, 9) | five_star(MIDDLE + 4, 0, 9), "gold"
    )
    picture.solid(stroke("-102 160, -98 250", 11), "wood", edge=0)
    die(picture, 6, MIDDLE - 102, 144, 40, 45, "cyan", "#FFFFFF", 4)


def genie(picture):
    face(picture, "cyan", "red", "collar", jaw=52)
    avatars.wink(picture)
    avatars.laugh(picture)
    picture.solid(around("-12 174, 12 174, 10 196, 20 208, -4 202"), "hair_black", edge=0)
    hairstyles.earrings(picture)
    front = hair(picture, even("0 6, 50 14, 82 48, 72 88, 56 96, 34 82, 0 72"), "ivory")
    strands(
        picture,
        front,
        "ivory",
        "0 70, 36 44, 70 38",
        "0 70, -36 44, -70 38",
        "0 50, 22 24, 44 14",
        "0 50, -22 24, -44 14",
    )
    picture.solid(around("0 48, -12 12, 0 -20, 24 -24, 14 10"), "pink", edge=0)
    picture.solid(spot(0, 56, 18, 21), "gold", edge=3)
    picture.solid(spot(0, 54, 9, 12), "red", edge=0, outline=False)


def dragon(picture):
    picture.solid(both(corners("40 210, 116 116, 124 176, 108 174, 108 208, 90 204, 80 240", 5)), "orange", edge=0)
    shoulders(picture, "red", 62)
    picture.fill(spot(0, 236, 36, 50), "gold")
    picture.solid(both(around("28 60, 40 22, 68 -4, 64 32, 60 72")), "ivory", edge=0)
    picture.solid(both(corners("60 84, 104 66, 90 94, 102 112, 62 122", 5)), "orange", edge=0)
    picture.solid(corners("-17 56, 0 16, 17 56", 5), "gold", edge=0)
    picture.shine(picture.solid(even("0 44, 46 54, 70 96, 66 146, 0 180"), "red"), (MIDDLE, 62), 40, 12, 0.4)
    picture.fill(both(spot(33, 100, 19, 21)), "#FFFFFF")
    bright_eyes(picture, 31, 103, 13)
    picture.solid(spot(0, 156, 62, 37), "red")
    picture.fill(both(turned(spot(20, 138, 5, 8), -24, MIDDLE + 20, 138)), MATERIALS["red"].ink)
    picture.fill(both(corners("18 166, 34 161, 28 181", 2)), "#FFFFFF")
    picture.fill(stroke("-44 154, -24 165, 0 168, 24 165, 44 154", 5.5), MATERIALS["red"].ink)


def vampire(picture):
    picture.solid(both(corners("0 220, 0 150, 112 104, 92 160, 70 214", 6)), "hair_black", edge=0)
    picture.fill(both(corners("0 214, 0 160, 98 120, 66 204", 4)), "red")
    face(picture, "white", "hair_black", "collar", jaw=46, chin=180)
    picture.solid(both(corners("56 112, 84 92, 68 138, 57 136", 4)), "white", edge=0)
    avatars.calm_eyes(picture)
    picture.fill(thick(both(corners("8 155, 18 152, 14 168", 1)), 4), LIP)
    picture.fill(both(corners("8 155, 18 152, 14 168", 1)), "#FFFFFF")
    avatars.lip_line(picture, "-22 148, -10 153, 0 155, 10 153, 22 148")
    slick = even("0 30, 42 38, 66 70, 60 112, 0 112") - both(around("0 92, 14 76, 36 66, 51 86, 54 130, 0 140"))
    hairstyles.gloss(picture, hair(picture, slick, "hair_black"), "-48 58, -30 45, -8 41")
    brilliant(picture, MIDDLE, 220, 32, "red")


def mummy(picture):
    body = picture.solid(even("0 172, 56 186, 84 216, 94 300"), "ivory", edge=0)
    strands(picture, body, "ivory", "-90 200, 90 226", "-90 236, 70 192")
    picture.solid(stroke("56 72, 90 84, 90 116, 108 138", 16), "ivory", edge=3)
    head = even("0 34, 44 44, 70 90, 68 140, 42 178, 0 188")
    picture.solid(head, "green")
    picture.fill(head & box(0, 92, 256, 52), "#14402E")
    picture.fill(spot(-27, 116, 19) | spot(29, 118, 14), "gold")
    picture.fill(spot(-25, 117, 9) | spot(27, 119, 7), DARK)
    picture.fill(spot(-21, 112, 3.5) | spot(30, 115, 2.6), "#FFFFFF")
    for y, lean, width in ((36, 6, 28), (56, -12, 24), (76, 7, 24), (170, -8, 26), (138, -4, 22)):
        wrap = head & turned(box(0, y, 256, width), lean, MIDDLE, y)
        picture.fill(head & thick(wrap, 5), MATERIALS["ivory"].edge)
        picture.fill(wrap, "ivory")
    open_mouth(picture, even("0 158, 17 156, 10 168, 0 171"))
    picture.solid(corners("-22 30, 0 8, 22 30, 0 62", 7), "gold", edge=3)
    picture.solid(spot(0, 32, 8, 10), "cyan", edge=0, outline=False)


def witch(picture):
    face(picture, "skin_1", "night", "wide", jaw=46, freckles=True)
    avatars.wide_eyes(picture, "green", lashes=True)
    avatars.smirk(picture)
    for x, y in ((62, 184), (70, 158), (70, 128), (62, 100), (36, 84)):
        picture.solid(both(spot(x, y, 20, 21 if y > 90 else 12)), "orange", edge=4)
    pointed_hat(picture, "purple")
    picture.fill(corners("-47 46, 0 52, 46 46, 53 64, 0 73, -53 64", 2), "green")
    picture.solid(thick(box(MIDDLE - 13, 48, 26, 22, 4), 6), "gold", edge=0, rim=0)
    picture.solid(bolt_shape(MIDDLE, 222, 30), "gold", edge=0)


LEGENDS = (king, queen, knight, wizard, genie, dragon, vampire, mummy, witch)
