"""Pictures of the collection that are part of the game: the two dice machines.

A machine has layers on one frame, so that a view can let covers tumble in it: `back`, the covers, `front`, and the
`handle`, which turns around 256, 372. The glass is a circle of 132 around 256, 186; a die comes out at 256, 452.
"""
from drawing import Sheet, arc, box, drawn, ellipse, polygon, star, thick
from palette import MATERIALS
from parts import crown_shape, emblem, five_star
from scenes import ground, small_die

MACHINE = Sheet(512, 1.7, box(0, 0, 512, 512))
MACHINES = {1: ("red", "silver"), 2: ("purple", "gold")}
GLASS = ellipse(256, 186, 132)


def back(picture, paint, metal):
    ground(picture, 190, 490)
    if metal == "gold":
        for side in (-1, 1):
            for x, y in ((226, 130), (222, 196), (196, 258)):
                picture.solid(
                    polygon([(256, 200), (256 + side * x, y - 26), (256 + side * (x - 14), y + 36), (256, 300)], 26),
                    metal,
                )
    picture.outline(GLASS, "night")
    picture.fill(GLASS, "cyan" if metal == "silver" else "night")
    picture.fill(ellipse(256, 176, 106), "#FFFFFF", 0.25)


def front(picture, paint, metal):
    picture.fill(GLASS - ellipse(244, 172, 132), "#FFFFFF", 0.25)
    picture.fill(thick(arc(256, 186, 108, 118, 42), 15) | ellipse(149, 178, 8), "#FFFFFF", 0.75)
    picture.solid(crown_shape(256, 36, 66) if metal == "gold" else ellipse(256, 34, 20), metal, edge=3)
    picture.solid(polygon([(176, 86), (200, 48), (312, 48), (336, 86)], [8, 26, 26, 8]), paint, edge=5)
    body = picture.solid(polygon([(152, 300), (360, 300), (392, 476), (120, 476)], 18), paint)
    picture.fill(body & polygon([(168, 320), (184, 320), (160, 460), (142, 460)], 6), "#FFFFFF", 0.25)
    picture.solid(box(104, 462, 304, 30, 13), metal, edge=4)
    picture.solid(box(136, 284, 240, 38, 17), metal, edge=4)
    for step in range(7):
        picture.fill(ellipse(166 + step * 30, 300, 7.5), "pink" if step % 2 else "cyan")
    picture.solid(polygon([(208, 486), (208, 420), (304, 420), (304, 486)], [4, 34, 34, 4]), metal, edge=0)
    picture.fill(polygon([(221, 478), (221, 432), (291, 432), (291, 478)], [3, 26, 26, 3]), MATERIALS[paint].ink)
    picture.solid(ellipse(256, 372, 39), metal, edge=0)
    emblem(picture, five_star(182, 374, 19), "gold")
    picture.solid(box(318, 348, 26, 50, 9), metal, edge=3)
    picture.fill(box(327, 356, 8, 30, 4), MATERIALS[metal].ink)


def handle(picture, paint, metal):
    picture.solid(box(214, 361, 84, 22, 11), "ivory", edge=0)
    picture.solid(star(256, 372, 16, 14, points=6, radius=3), paint, edge=0)


def machine(picture, paint, metal):
    """Whole and filled, for lists."""
    back(picture, paint, metal)
    materials = ("green", "ivory", "orange", "pink", "blue", "red", "gold")
    places = (
        (226, 142, 20), (296, 150, -18), (184, 202, -24), (326, 214, 28), (256, 204, 8), (214, 262, 14), (288, 266, -12)
    )
    for index, (x, y, turn) in enumerate(places):
        small_die(picture, index % 6 + 1, x, y, 62, turn, materials[index if metal == "silver" else -index])
    front(picture, paint, metal)
    handle(picture, paint, metal)


for number, look in MACHINES.items():
    for part, draw in (("", machine), ("_back", back), ("_front", front), ("_handle", handle)):
        drawn(f"machine_{number}{part}", *look, sheet=MACHINE)(draw)
