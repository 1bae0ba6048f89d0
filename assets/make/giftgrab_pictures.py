"""Gift grab's boxes, with their lids apart so that they open, and the chains that lock the golden ones."""
from chests_pictures import gift_body, gift_head
from drawing import SCENE, box, drawn, turned

for look, colours in {"free": ("cyan", "pink"), "gold": ("gold", "red")}.items():
    drawn(f"grab_{look}_body", *colours)(gift_body)
    drawn(f"grab_{look}_lid", *colours)(gift_head)


@drawn("grab_chains", sheet=SCENE)
def chains(picture):
    for angle in (45, -45):
        for x in range(-44, 557, 75):
            ring = box(x - 31, 236, 62, 40, 20) - box(x - 19, 248, 38, 16, 8)
            picture.solid(turned(ring, angle, 256, 256), "silver", edge=2, rim=1)
        for x in range(-44, 482, 75):
            picture.solid(turned(box(x + 12, 250, 51, 12, 6), angle, 256, 256), "silver", edge=2, rim=1)
