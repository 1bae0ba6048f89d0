"""The sign for stickers. The packs themselves are content: see stickers.py."""
from drawing import box, curve, drawn, ellipse, polygon, thick
from palette import MATERIALS


@drawn("sticker")
def sticker(picture):
    ink = MATERIALS["gold"].ink
    picture.solid(box(10, 8, 108, 108, 34) - polygon([(70, 124), (126, 68), (126, 124)]), "gold")
    picture.solid(polygon([(79, 115), (79, 77), (117, 77)], [2, 18, 2]), "white", edge=0)
    picture.fill(ellipse(44, 46, 7, 10) | ellipse(80, 46, 7, 10), ink)
    picture.fill(thick(curve([(34, 70), (48, 84), (66, 85)], closed=False), 8), ink)
