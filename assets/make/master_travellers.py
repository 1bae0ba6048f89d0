"""The dice masters of the third album: those whom one meets at sea, on land and in the sky."""
import avatars
import hairstyles
from avatars import DARK, MIDDLE, around, both, corners, even, face, open_mouth, spot, stroke
from characters import shoulders
from drawing import arc, box, star, thick, turned
from hairstyles import curls, hair, strands
from master_legends import full_beard
from palette import MATERIALS
from parts import die, five_star


def pirate_hat(picture):
    shape = even("0 -4, 40 6, 66 40, 104 48, 92 80, 50 80, 0 74")
    front = hair(picture, shape, "hair_black")
    picture.fill(front & thick(shape, 13), "gold")
    picture.fill(both(stroke("-24 24, 24 54", 6) | spot(25, 23, 5.5) | spot(25, 55, 5.5)), "#FFFFFF")
    die(picture, 3, MIDDLE, 38, 28, edge=2)


def pirate(picture):
    face(picture, "skin_2", "red", "collar")
    avatars.button_eyes(picture)
    hairstyles.earrings(picture)
    picture.fill(stroke("-54 90, 24 114, 57 126", 5) | spot(25, 121, 17, 16), DARK)
    picture.solid(even("0 144, 30 141, 52 134, 58 128, 56 160, 34 188, 0 204"), "hair_chestnut")
    avatars.laugh(picture)
    picture.fill(box(MIDDLE + 4, 146, 8, 8, 2), "gold")
    pirate_hat(picture)


def captain(picture):
    face(picture, "skin_5", "blue", "collar", jaw=47)
    picture.solid(both(turned(box(MIDDLE + 58, 196, 52, 17, 8), 22, MIDDLE + 84, 204)), "gold", edge=3)
    avatars.wide_eyes(picture, "wood", lashes=True)
    avatars.grin(picture)
    for x, y in ((64, 96), (70, 120), (68, 146), (62, 168)):
        picture.solid(both(spot(x, y, 17)), "hair_black", edge=3)
    picture.solid(even("0 6, 52 12, 84 34, 64 66, 0 66"), "white")
    picture.solid(box(MIDDLE - 62, 54, 124, 22, 6), "night", edge=0)
    hair(picture, even("0 72, 56 72, 58 80, 32 88, 0 91"), "hair_black", edge=3)
    anchor = stroke("0 26, 0 56", 5) | stroke("-8 34, 8 34", 5) | thick(
        arc(MIDDLE, 43, 15, 190, 160), 5
    ) | spot(0, 24, 5)
    picture.fill(thick(anchor, 4), MATERIALS["gold"].ink)
    picture.fill(anchor, "gold")


def viking(picture):
    face(picture, "skin_4", "green", "round", jaw=53)
    picture.solid(both(curls("56 204 22, 82 212 22, 104 228 20")), "wood", edge=4)
    avatars.wide_eyes(picture, "blue")
    full_beard(picture, "orange", 208)
    for y in (208, 226):
        picture.solid(spot(0, y, 13, 12), "orange", edge=3)
    picture.solid(box(MIDDLE - 13, 196, 26, 9, 4), "silver", edge=0)
    picture.solid(both(around("50 70, 92 62, 112 28, 100 -10, 88 26, 52 38")), "ivory")
    picture.shine(picture.solid(even("0 18, 42 28, 64 58, 64 84, 0 80"), "silver"), (MIDDLE - 20, 38), 26, 12, 0.8)
    hair(picture, box(MIDDLE - 68, 70, 136, 20, 8) | box(MIDDLE - 9, 14, 18, 98, 8), "bronze", edge=3)
    picture.fill(both(spot(28, 79, 3.5) | spot(52, 79, 3.5)) | spot(0, 79, 3.5), "#FFF3DC")


def sheriff(picture):
    face(picture, "skin_4", "blue", "round", jaw=47, freckles=True)
    picture.solid(corners("-40 184, 0 194, 40 184, 36 204, 0 238, -36 204", 8), "red", edge=4)
    avatars.wink(picture)
    avatars.grin(picture)
    hairstyles.braids(picture)
    picture.solid(even("0 8, 30 -4, 52 14, 62 70, 0 70"), "wood", edge=0)
    picture.fill(even("0 46, 57 42, 61 62, 0 66"), "hair_brown")
    hair(picture, even("0 64, 60 60, 96 44, 116 40, 106 70, 60 84, 0 86"), "wood", edge=5)
    picture.solid(star(MIDDLE, 38, 22, 12, points=6, radius=3), "gold", edge=2)


def chef(picture):
    face(picture, "skin_0", "white", "round", jaw=56, width=60)
    picture.solid(
        even("0 196, 30 186, 38 196, 20 208, 0 211") | both(around("0 206, 24 220, 20 236, 4 226")), "red", edge=3
    )
    avatars.laughing_eyes(picture)
    open_mouth(picture, even("0 152, 15 152, 9 165, 0 169"), teeth=False)
    picture.solid(
        both(around("0 141, 14 137, 32 143, 44 138, 46 126, 55 138, 42 155, 16 154, 0 148")), "hair_black", edge=3
    )
    picture.solid(both(spot(57, 92, 10, 18)), "hair_black", edge=0)
    front = picture.solid(both(curls("52 26 32, 0 10 36")) | box(MIDDLE - 54, 20, 108, 50), "white")
    strands(picture, front, "white", "-28 54, -32 26", "28 54, 32 26", "0 54, 0 30")
    hair(picture, box(MIDDLE - 59, 56, 118, 26, 8), "white", edge=4)
    picture.solid(stroke("100 180, 92 250", 11) | spot(102, 160, 17, 25), "card", edge=3)


def detective(picture):
    face(picture, "skin_6", "card", "collar", jaw=48)
    picture.solid(both(corners("30 190, 64 160, 80 200, 36 232", 6)), "card", edge=3)
    avatars.calm_eyes(picture)
    avatars.smirk(picture)
    front = picture.solid(even("0 18, 44 28, 66 58, 66 84, 0 80"), "green")
    strands(
        picture,
        front,
        "green",
        *(f"{x} 10, {x * 1.3} 90" for x in (-36, -12, 12, 36)),
        "-70 40, 70 40",
        "-70 60, 70 60",
    )
    picture.solid(both(around("0 18, 16 4, 26 12, 14 22")), "green", edge=0)
    hair(picture, even("0 70, 50 72, 80 86, 44 88, 0 90"), "green", edge=4)
    picture.solid(stroke("54 150, 92 206", 14), "red", edge=0)
    picture.solid(spot(30, 122, 34), "gold", edge=3)
    picture.fill(spot(30, 121, 26), "#E4FBFF")
    picture.fill(spot(29, 122, 16), "wood")
    picture.fill(spot(29, 122, 10), DARK)
    picture.fill(spot(35, 114, 5.5), "#FFFFFF")


def pilot(picture):
    face(picture, "skin_2", "wood", "round", jaw=47)
    picture.solid(around("30 192, 70 172, 96 176, 124 156, 122 186, 96 200, 70 198, 40 208"), "white", edge=4)
    picture.solid(even("0 188, 36 178, 46 196, 28 212, 0 217"), "white", edge=4)
    avatars.wide_eyes(picture, "cyan", lashes=True)
    avatars.laugh(picture)
    hair(picture, around("-50 80, 10 70, 4 86, -20 88, -44 102"), "hair_chestnut", edge=3)
    cap = even("0 24, 46 34, 72 76, 76 130, 68 166, 52 160, 52 110, 44 84, 0 76")
    hair(picture, cap, "hair_brown")
    picture.fill(cap & box(0, 50, 256, 16), "hair_black")
    for x in (-28, 28):
        picture.solid(box(MIDDLE + x - 27, 34, 54, 44, 20), "gold", edge=3)
        picture.fill(box(MIDDLE + x - 19, 41, 38, 28, 13), "cyan")
        picture.fill(stroke(f"{x - 8} 60, {x + 2} 48", 5), "#FFFFFF", 0.8)


def astronaut(picture):
    shoulders(picture, "orange", 100)
    picture.solid(stroke("84 100, 96 30", 5), "silver", edge=0)
    picture.solid(spot(96, 26, 9), "red", edge=2)
    picture.solid(box(MIDDLE - 62, 180, 124, 36, 16), "silver", edge=4)
    picture.solid(both(box(MIDDLE + 78, 88, 26, 56, 11)), "blue", edge=4)
    picture.solid(spot(0, 110, 92, 90), "white")
    visor = box(MIDDLE - 72, 54, 144, 128, 58)
    picture.outline(visor, "night")
    picture.fill(visor, "night")
    picture.fill(visor & spot(0, 126, 57, 58), "skin_3")
    picture.fill(visor & both(curls("0 64 20, 26 68 18, 48 84 15")), "hair_black")
    avatars.starry_eyes(picture)
    avatars.laugh(picture)
    picture.fill(thick(arc(MIDDLE, 118, 60, 122, 40), 8), "#FFFFFF", 0.7)
    picture.fill(five_star(MIDDLE, 36, 11), "red")


def alien(picture):
    shoulders(picture, "purple", 66)
    picture.solid(even("0 190, 40 178, 70 176, 50 206, 0 218"), "silver", edge=4)
    picture.solid(both(stroke("28 50, 38 18, 58 4", 8)), "green", edge=0)
    picture.solid(both(spot(62, 2, 13)), "gold", edge=3)
    picture.solid(both(corners("70 96, 112 80, 104 116, 66 128", 10)), "green", edge=0)
    picture.shine(picture.solid(even("0 36, 56 48, 82 96, 62 152, 28 184, 0 192"), "green"), (MIDDLE, 52), 44, 11, 0.5)
    for x, y, size in ((-39, 116, 20), (39, 116, 20), (0, 86, 22)):
        picture.solid(spot(x, y, size), "white", edge=0)
        picture.fill(spot(x * 0.92, y + 2, size * 0.6), "purple")
        picture.fill(spot(x * 0.92, y + 2, size * 0.36), DARK)
        picture.fill(spot(x * 0.92 + 5, y - 4, 4), "#FFFFFF")
    avatars.cheeky(picture)


TRAVELLERS = (pirate, captain, viking, sheriff, chef, detective, pilot, astronaut, alien)
