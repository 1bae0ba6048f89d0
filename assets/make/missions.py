"""A picture for each kind of daily mission, by its number: large for its dialog, and small for its banner."""
import dice  # noqa: F401, its pictures are put into these
import signs  # noqa: F401
import treasures  # noqa: F401
from characters import Die, cheering, eager, happy
from delivery import figure, save
from drawing import SCENE, Sheet, box, ellipse, line, polygon
from scenes import at, ground, put, small_die, twinkles


def keep_rolling(picture):
    ground(picture, 150, 452)
    for value, x, y, turn, material in ((2, 78, 196, -24, "red"), (6, 180, 84, 14, "blue"), (3, 330, 78, -12, "green"), (5, 440, 180, 26, "purple")):
        small_die(picture, value, x, y, 84, turn, material)
    picture.include(Die(happy, left=(-84, -14), right=(102, -20)), at(240, 306, 170, -4))
    twinkles(picture, (256, 44, 16), (90, 100, 14), (430, 84, 18))


def born_to_win(picture):
    ground(picture, 220, 462)
    for x, top, material in ((60, 396, "silver"), (322, 414, "bronze"), (170, 360, "gold")):
        picture.solid(box(x, top, 172 if material == "gold" else 130, 460 - top, 12), material)
    put(picture, "star", 256, 404, 70)
    put(picture, "trophy", 402, 130, 170, 14)
    picture.include(Die(cheering, left=(-80, -46), right=(98, -24)), at(244, 236, 150, -3))
    twinkles(picture, (90, 90, 24), (200, 56, 14), (66, 250, 14), (452, 290, 18))


def point_hunter(picture):
    ground(picture, 220, 452)
    picture.solid(line([(290, 446), (340, 220), (400, 446)], 18), "wood", edge=0)
    picture.solid(ellipse(340, 200, 140), "red")
    for radius, material in ((106, "ivory"), (72, "red"), (38, "gold")):
        picture.solid(ellipse(340, 194, radius), material, edge=0, outline=False, rim=0)
    picture.solid(polygon([(412, 122), (414, 74), (450, 40), (456, 78), (494, 84), (460, 120)], 5), "cyan", edge=3)
    picture.solid(line([(340, 194), (448, 86)], 12), "wood", edge=0)
    picture.include(Die(eager, left=(-74, 26), right=(98, -34)), at(140, 324, 150, -5))
    twinkles(picture, (90, 130, 24), (170, 70, 14))


def make():
    for number, draw in enumerate((keep_rolling, born_to_win, point_hunter), 1):
        save(figure(SCENE, draw), f"statics/missions/{number}.png")
        save(figure(Sheet(288, 1.25), draw), f"statics/menu_banner_missions/{number}.png")
