"""What lies on the cells of a solo game's sheet, its target, and the flag of giving up."""
from drawing import box, drawn, ellipse, line, polygon


@drawn("modifier_ice")
def ice(picture):
    picture.fill(box(0, 0, 128, 128, 14), "#3F9FDC")
    picture.fill(box(4, 4, 120, 117, 11), "#8FDCFF")
    picture.fill(polygon([(8, 84), (68, 8), (92, 8), (8, 112)], 1), "#C8F0FF")
    picture.fill(polygon([(72, 117), (120, 58), (120, 76), (87, 117)], 1), "#C8F0FF")
    icicles = [(120, 16), (112, 44), (104, 18), (94, 30), (84, 17), (44, 17), (35, 42), (26, 18), (17, 32), (8, 16)]
    picture.fill(polygon([(8, 5), (120, 5)] + icicles, 2), "#FFFFFF")


@drawn("modifier_bubble")
def bubble(picture):
    picture.fill(box(4, 4, 120, 120, 60), "#8FDCFF", opacity=0.25)
    picture.fill(box(4, 4, 120, 120, 60).subtracted(box(9, 9, 110, 110, 55)), "#4FB8F5")
    picture.fill(box(14, 14, 100, 100, 50).subtracted(box(18, 18, 104, 104, 52)), "#FFFFFF", opacity=0.85)


@drawn("combo_wing")
def wing(picture):
    feathers = [(6, 120), (20, 52), (122, 8), (96, 54), (112, 60), (74, 86), (86, 98)]
    picture.solid(polygon(feathers, 5), "white")


@drawn("white_flag")
def white_flag(picture):
    picture.solid(polygon([(34, 16), (70, 10), (114, 22), (100, 46), (114, 72), (70, 62), (34, 70)], 6), "white")
    picture.solid(line([(28, 14), (28, 114)], 13), "wood", edge=0)
    picture.solid(ellipse(28, 15, 10), "gold", edge=0)


@drawn("target")
def target(picture):
    for radius, material in ((54, "red"), (40, "white"), (27, "red"), (14, "gold")):
        picture.solid(ellipse(62, 66, radius), material, edge=5 if radius == 54 else 0)
    picture.solid(polygon([(92, 36), (92, 18), (106, 5), (108, 20), (123, 22), (110, 36)], 2), "cyan", edge=0)
    picture.solid(line([(63, 65), (104, 24)], 7), "wood", edge=0)
