"""The studio's sign, and what its dialogs show."""
from drawing import box, drawn, ellipse, line, polygon, star
from palette import MATERIALS


@drawn("studio")
def studio(picture):
    front = picture.solid(box(10, 10, 108, 108, 32), "cyan")
    picture.shine(front, (50, 26), 36, 12)
    picture.solid(line([(40, 42), (64, 88), (88, 42)], 19), "white", edge=4)
    picture.solid(star(100, 26, 20, 9, 4, 3), "gold", edge=3)


@drawn("id_card")
def id_card(picture):
    front = picture.solid(box(6, 24, 116, 84, 14), "white")
    picture.fill(front & box(0, 20, 128, 20), "blue")
    picture.fill(ellipse(36, 60, 11), "orange")
    picture.fill(box(18, 73, 36, 30, 14) & box(0, 73, 128, 19), "orange")
    for y, width in ((52, 46), (66, 46), (80, 30)):
        picture.fill(box(64, y, width, 7, 3.5), MATERIALS["silver"].edge)


@drawn("sms")
def sms(picture):
    picture.solid(box(12, 14, 62, 106, 14), "night")
    picture.fill(box(19, 24, 48, 78, 6), "cyan")
    picture.solid(box(44, 26, 78, 48, 16) | polygon([(58, 66), (52, 92), (82, 68)], 3), "green")
    for x in (64, 83, 102):
        picture.fill(ellipse(x, 48, 6), "#FFFFFF")


@drawn("map_pin")
def map_pin(picture):
    front = picture.solid(ellipse(64, 48, 40) | polygon([(31, 70), (64, 124), (97, 70)], [0, 10, 0]), "red")
    picture.shine(front, (52, 22), 20, 9)
    picture.solid(ellipse(64, 48, 15), "white", edge=0)


@drawn("cart")
def cart(picture):
    picture.solid(line([(8, 20), (24, 20), (42, 88), (104, 88)], 9), "silver", edge=3)
    front = picture.solid(polygon([(26, 32), (122, 32), (108, 76), (38, 76)], 8), "orange")
    for x in (54, 73, 92):
        picture.fill(front & box(x - 2.5, 42, 5, 22, 2.5), MATERIALS["orange"].edge)
    for x in (50, 96):
        picture.solid(ellipse(x, 108, 10), "night", edge=3)


@drawn("van")
def van(picture):
    picture.solid(polygon([(74, 44), (106, 44), (124, 70), (124, 96), (74, 96)], 7), "blue")
    picture.fill(polygon([(88, 52), (103, 52), (114, 69), (88, 69)], 3), "white")
    picture.solid(box(4, 26, 78, 70, 9), "gold")
    picture.fill(star(43, 58, 18, 9, 5, 2), "#FFFFFF")
    for x in (30, 98):
        picture.solid(ellipse(x, 97, 14), "night", edge=3)
        picture.fill(ellipse(x, 96, 5), "silver")


@drawn("bin")
def waste_bin(picture):
    front = picture.solid(polygon([(26, 40), (102, 40), (94, 120), (34, 120)], 10), "white")
    for x in (47, 64, 81):
        picture.fill(front & box(x - 3, 56, 6, 46, 3), MATERIALS["silver"].edge)
    picture.solid(box(16, 22, 96, 20, 8) | box(48, 10, 32, 18, 7), "silver", edge=4)
