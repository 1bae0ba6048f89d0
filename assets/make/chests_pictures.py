"""A gift in two layers on one frame, so that its lid can fly off."""
from drawing import Sheet, box, curve, drawn, ellipse
from palette import MATERIALS

GIFT = Sheet(512, 0.6, box(0, 0, 128, 128))


@drawn("gift_body", sheet=GIFT)
def gift_body(picture, paper="purple", ribbon="gold"):
    picture.solid(box(16, 58, 96, 58, 12), paper)
    picture.solid(box(54, 58, 20, 58), ribbon, outline=False, rim=0)


@drawn("gift_head", sheet=GIFT)
def gift_head(picture, paper="purple", ribbon="gold"):
    front = picture.solid(box(8, 38, 112, 28, 9), paper, edge=5)
    picture.solid(box(53, 38, 22, 28), ribbon, edge=5, outline=False, rim=0)
    picture.shine(front, (64, 40), 50, 8, 0.4)
    for side in (-1, 1):
        loop = curve([(64, 38), (64 + side * 14, 12), (64 + side * 38, 10), (64 + side * 36, 30)])
        picture.solid(loop, ribbon, edge=4)
        hollow = curve([(64 + side * 14, 31), (64 + side * 19, 20), (64 + side * 30, 18), (64 + side * 28, 27)])
        picture.fill(hollow, MATERIALS[ribbon].edge)
    picture.solid(ellipse(64, 34, 10), ribbon, edge=4)
