"""The dice masters of the first album: animals of the forest, the jungle and the water. Drawn like avatars."""
from avatars import DARK, LIP, MIDDLE, around, both, corners, even, open_mouth, spot, stroke
from characters import bright_eyes, muzzle, shoulders
from drawing import box, thick, turned
from hairstyles import bow_tie, curls, spectacles
from palette import MATERIALS
from parts import crown_shape, die, five_star


def blush(picture, apart, y):
    picture.fill(both(spot(apart, y, 11, 7)), "#FF4F7A", 0.4)


def round_ears(picture, apart, y, size, fur, inside):
    picture.solid(both(spot(apart, y, size)), fur, edge=0)
    picture.fill(both(spot(apart, y, size * 0.58)), inside)


def bear(picture):
    shoulders(picture, "wood", 92)
    round_ears(picture, 62, 50, 27, "wood", "card")
    picture.shine(picture.solid(even("0 40, 50 52, 82 98, 84 142, 54 178, 0 188"), "wood"), (MIDDLE, 60), 46, 14, 0.3)
    picture.solid(spot(0, 148, 37, 30), "card", edge=0, outline=False)
    bright_eyes(picture, 36, 108, 12)
    blush(picture, 60, 138)
    muzzle(picture, 139, 14, 18)
    picture.solid(box(MIDDLE + 26, 186, 80, 76, 28), "orange")
    picture.solid(around("30 176, 66 172, 102 176, 102 196, 88 198, 80 220, 68 200, 52 208, 32 196"), "gold", edge=3)
    picture.solid(spot(-36, 2, 9, 13) | spot(-20, 2, 9, 13), "white", edge=0)
    bee = picture.solid(spot(-26, 20, 21, 14), "gold", edge=2)
    picture.fill(bee & (box(MIDDLE - 40, 0, 6, 40) | box(MIDDLE - 28, 0, 6, 40)) | spot(-13, 17, 2.6), DARK)


def rabbit(picture):
    shoulders(picture, "blue", 70)
    for x, lean in ((-30, -10), (32, 20)):
        picture.solid(turned(spot(x, 30, 22, 54), lean, MIDDLE + x, 84), "white", edge=0)
        picture.fill(turned(spot(x, 30, 11, 38), lean, MIDDLE + x, 84), "pink")
    picture.solid(even("0 66, 42 74, 66 112, 76 150, 50 182, 0 190"), "white")
    bright_eyes(picture, 31, 124, 13)
    blush(picture, 50, 152)
    teeth = box(MIDDLE - 9, 160, 18, 17, 4)
    picture.fill(thick(teeth, 5), DARK)
    picture.fill(teeth - box(MIDDLE - 1, 160, 2, 20), "#FFFFFF")
    picture.fill(both(stroke("0 148, 3 158, 12 161, 20 154", 4.5)), DARK)
    picture.fill(corners("-11 140, 11 140, 0 153", 5), "pink")
    bow_tie(picture)
    picture.solid(stroke("92 168, 84 140", 10) | stroke("92 168, 104 142", 10), "green", edge=0)
    picture.solid(corners("72 162, 112 168, 82 250", 14), "orange")


def raccoon(picture):
    shirt = even("0 172, 56 186, 80 216, 90 300")
    front = picture.solid(shirt, "white", edge=0)
    picture.fill(front & (box(0, 198, 256, 12) | box(0, 222, 256, 12)), "hair_black")
    picture.solid(both(corners("22 70, 70 16, 82 100", [4, 20, 10])), "silver", edge=0)
    picture.fill(both(corners("44 66, 66 40, 72 84", 8)), "hair_black")
    front = picture.solid(even("0 52, 44 60, 74 96, 96 142, 64 164, 30 182, 0 188"), "silver")
    picture.fill(front & both(around("2 108, 30 90, 66 102, 88 140, 56 146, 24 134")), "hair_black")
    picture.fill(front & corners("-12 50, 12 50, 0 98", 5), "hair_black")
    picture.fill(spot(0, 158, 32, 23), "#FFFFFF")
    picture.fill(both(spot(38, 117, 15)), "#FFFFFF")
    bright_eyes(picture, 36, 118, 11)
    picture.fill(both(stroke("20 90, 36 81, 54 84", 7)), "#FFFFFF")
    muzzle(picture, 148, 11, 17)
    die(picture, 6, MIDDLE + 82, 200, 48, 16, "gold")
    picture.solid(spot(70, 228, 20, 14), "hair_black", edge=0)


def tiger(picture):
    shoulders(picture, "orange", 88)
    round_ears(picture, 60, 52, 24, "orange", "ivory")
    front = picture.solid(even("0 44, 48 54, 78 94, 92 138, 62 174, 0 190"), "orange")
    picture.fill(front & both(around("0 140, 24 130, 60 146, 92 142, 62 180, 0 194")), "ivory")
    stripes = corners("96 96, 52 112, 96 116", 2) | corners(
        "100 124, 58 132, 96 142", 2
    ) | corners("0 54, 34 58, 0 66", 2)
    picture.fill(front & both(stripes), DARK)
    band = picture.solid(even("0 70, 50 68, 72 74, 76 90, 50 88, 0 90"), "red", edge=3)
    picture.solid(around("74 78, 96 56, 110 62, 96 80, 114 96, 100 106"), "red", edge=3)
    picture.fill(band & five_star(MIDDLE, 79, 10), "#FFFFFF")
    picture.fill(both(spot(34, 116, 16, 15)), "ivory")
    bright_eyes(picture, 33, 117, 11.5)
    picture.fill(both(stroke("16 106, 50 98", 6)), DARK)
    open_mouth(picture, even("0 160, 15 162, 9 173, 0 176"), teeth=False)
    muzzle(picture, 143, 13, 21)


def monkey(picture):
    shoulders(picture, "hair_chestnut", 70)
    picture.solid(both(corners("26 182, 62 192, 82 260, 18 260", 10)), "purple", edge=0)
    round_ears(picture, 80, 120, 28, "hair_chestnut", "skin_0")
    picture.solid(spot(0, 118, 74, 70), "hair_chestnut")
    picture.solid(both(spot(26, 108, 31, 33)) | spot(0, 148, 55, 35), "skin_0", edge=0, outline=False)
    bright_eyes(picture, 25, 110, 12)
    picture.fill(both(spot(6, 133, 3.2, 4)), LIP)
    open_mouth(picture, even("0 148, 32 145, 20 166, 0 174"))
    picture.solid(corners("-26 4, 30 8, 38 62, -40 56", 9), "red")
    picture.solid(stroke("2 6, 32 10, 48 32", 4) | corners("48 26, 60 54, 42 56", 4), "gold", edge=0, rim=0)


def elephant(picture):
    shoulders(picture, "red", 92)
    picture.solid(both(around("46 70, 92 42, 124 70, 120 136, 90 176, 54 150")), "silver")
    picture.fill(both(around("60 84, 92 60, 110 80, 107 130, 88 154, 62 136")), "#FFA6D5")
    front = picture.solid(even("0 40, 44 50, 68 96, 64 146, 38 178, 0 184"), "silver")
    picture.solid(corners("-46 48, 0 32, 46 48, 34 72, 0 96, -34 72", 10), "red", edge=4)
    picture.solid(five_star(MIDDLE, 62, 17), "gold", edge=2)
    picture.solid(both(around("26 154, 40 152, 50 178, 62 198, 40 190")), "ivory", edge=3)
    trunk = stroke("0 128, 0 176, 8 208, 36 220, 58 208", 34)
    picture.outline(trunk - box(0, 0, 256, 150), "silver")
    picture.fill(trunk | box(MIDDLE - 26, 130, 52, 20) & front, MATERIALS["silver"].base)
    for y in (146, 162, 178):
        picture.fill(stroke(f"-9 {y}, 0 {y + 3}, 9 {y}", 3.5), MATERIALS["silver"].edge)
    bright_eyes(picture, 34, 112, 12)
    blush(picture, 46, 138)


def penguin(picture):
    front = picture.solid(even("0 38, 50 50, 78 104, 84 180, 100 300"), "hair_black", edge=0)
    picture.fill(front & (both(spot(30, 118, 36, 44)) | spot(0, 214, 66, 90)), "white")
    bright_eyes(picture, 30, 114, 13)
    blush(picture, 48, 142)
    picture.solid(corners("-24 134, 0 124, 24 134, 0 160", 7), "orange", edge=4)
    scarf = even("0 176, 50 172, 82 162, 86 186, 52 200, 0 204") | corners("30 190, 62 186, 72 250, 36 250", 4)
    front = picture.solid(scarf, "red", edge=4)
    picture.fill(
        front & (stroke("-56 160, -60 210", 10) | stroke("-16 160, -18 210", 10) | stroke("30 222, 76 218", 10)),
        "white",
    )
    picture.solid(box(MIDDLE - 38, -14, 76, 66, 10), "night", edge=0)
    picture.fill(box(MIDDLE - 38, 24, 76, 16), "cyan")
    picture.solid(box(MIDDLE - 62, 40, 124, 18, 9), "night", edge=4)


def frog(picture):
    shoulders(picture, "red", 88)
    picture.solid(both(curls("20 202 20, 48 196 20, 72 188 18")), "white", edge=4)
    picture.solid(crown_shape(MIDDLE, 34, 62), "gold", edge=3)
    picture.solid(spot(0, 134, 94, 58) | both(spot(50, 78, 34)), "green")
    picture.fill(both(spot(50, 78, 24)), "#FFFFFF")
    bright_eyes(picture, 47, 80, 16)
    picture.fill(both(spot(8, 116, 3)), MATERIALS["green"].ink)
    blush(picture, 68, 134)
    open_mouth(picture, even("0 140, 48 133, 32 160, 0 171"), teeth=False)


def octopus(picture):
    for way in ("40 150, 84 176, 110 156, 104 122", "30 160, 58 206, 92 222, 110 204", "14 160, 22 210, 34 246"):
        picture.solid(both(stroke(way, 26)), "pink")
    picture.fill(both(curls("108 138 4, 104 160 4, 86 174 4, 66 210 4, 88 220 4, 24 212 4")), "#FFE3F1")
    front = picture.solid(even("0 26, 54 42, 78 96, 66 150, 38 178, 0 184"), "pink")
    picture.shine(front, (MIDDLE - 10, 48), 42, 16, 0.5)
    picture.fill(curls("44 64 8, 58 82 5, 28 50 4"), MATERIALS["pink"].edge, 0.5)
    picture.fill(both(spot(27, 120, 21)), "#FFFFFF")
    bright_eyes(picture, 26, 121, 12)
    picture.fill(spectacles(both(spot(27, 120, 21)), 6), DARK)
    open_mouth(picture, even("0 153, 13 152, 8 163, 0 166"), teeth=False)
    die(picture, 3, MIDDLE - 102, 88, 38, -16)
    die(picture, 5, MIDDLE + 102, 84, 38, 14)


ANIMALS = (bear, rabbit, raccoon, tiger, monkey, elephant, penguin, frog, octopus)
