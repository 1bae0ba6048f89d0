"""The television on which a bonus for an ad is shown."""
from drawing import Sheet, box, drawn, ellipse, line
from palette import MATERIALS


@drawn("television", sheet=Sheet(512, 1.9, box(0, 0, 512, 512)))
def television(picture):
    for x, y in ((160, 36), (346, 26)):
        picture.solid(line([(256, 130), (x, y)], 10), "silver", edge=0)
        picture.solid(ellipse(x, y, 16), "red", edge=2)
    picture.solid(ellipse(256, 134, 50, 32), "gold", edge=0)
    for x in (96, 366):
        picture.solid(box(x, 430, 50, 56, 16), "wood")
    picture.solid(box(30, 130, 452, 324, 60), "orange", edge=10)
    picture.solid(box(56, 156, 330, 262, 50), "ivory", edge=0)
    picture.shine(picture.solid(box(70, 170, 302, 234, 40), "blue", edge=0), (150, 196), 70, 16, 0.35)
    for y in (204, 276):
        picture.solid(ellipse(432, y, 25), "gold", edge=4)
        picture.fill(line([(432, y - 2), (442, y - 16)], 6), MATERIALS["gold"].ink)
    for y in (336, 358, 380):
        picture.fill(box(408, y, 48, 9, 4), MATERIALS["orange"].ink)
