"""The newspaper that leads to the blog."""
from drawing import box, drawn, polygon
from palette import MATERIALS


@drawn("blog")
def newspaper(picture):
    picture.solid(box(10, 40, 40, 70, 12), "silver")
    picture.solid(box(26, 16, 92, 94, 12), "white")
    picture.fill(box(38, 28, 68, 13, 5), MATERIALS["red"].edge)
    picture.solid(box(38, 50, 34, 30, 5), "blue", edge=0, outline=False)
    picture.fill(polygon([(41, 77), (54, 58), (69, 77)], 2), "#FFFFFF")
    for x, y in ((79, 51), (79, 62), (79, 73), (38, 88)):
        picture.fill(box(x, y, 106 - x, 6, 3), MATERIALS["silver"].edge)
