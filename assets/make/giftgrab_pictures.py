"""Gift grab's boxes, with their lids apart so that they open."""
from drawing import box, curve, drawn, ellipse
from palette import MATERIALS


def body(picture, paper, ribbon):
    picture.solid(box(16, 58, 96, 60, 12), paper)
    picture.solid(box(54, 58, 20, 60), ribbon, outline=False, rim=0)


def lid(picture, paper, ribbon):
    front = picture.solid(box(8, 38, 112, 28, 9), paper, edge=5)
    picture.solid(box(53, 38, 22, 28), ribbon, edge=5, outline=False, rim=0)
    picture.shine(front, (64, 40), 50, 8, 0.4)
    for side in (-1, 1):
        picture.solid(curve([(64, 38), (64 + side * 14, 12), (64 + side * 38, 10), (64 + side * 36, 30)]), ribbon, edge=4)
        hollow = curve([(64 + side * 14, 31), (64 + side * 19, 20), (64 + side * 30, 18), (64 + side * 28, 27)])
        picture.fill(hollow, MATERIALS[ribbon].edge)
    picture.solid(ellipse(64, 34, 10), ribbon, edge=4)


for look, colours in {"free": ("cyan", "pink"), "gold": ("gold", "red")}.items():
    drawn(f"grab_{look}_body", *colours)(body)
    drawn(f"grab_{look}_lid", *colours)(lid)
