"""Marks on the table of a match."""
from drawing import box, drawn, ellipse, line, turned
from palette import INK


@drawn("time_up")
def time_up(picture):
    for turn in (-38, 38):
        picture.solid(turned(ellipse(64, 18, 21, 15), turn, 64, 70), "gold", edge=0)
        picture.solid(turned(box(58, 100, 12, 26, 5), turn * 0.85, 64, 70), "gold", edge=0)
    picture.solid(ellipse(64, 70, 47), "red")
    picture.fill(ellipse(64, 67, 34), "#FFFFFF")
    picture.fill(line([(64, 44), (64, 67), (79, 77)], 8), INK)
