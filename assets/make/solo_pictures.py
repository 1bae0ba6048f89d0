"""What lies on the cells of a solo game's sheet."""
from drawing import box, drawn, polygon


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
