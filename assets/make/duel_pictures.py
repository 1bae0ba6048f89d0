"""The three tables of the live duels, and a heart that a missed turn has broken."""
from drawing import SCENE, box, drawn, ellipse, moved, polygon, turned
from palette import MATERIALS
from parts import heart_shape
from scenes import ground, put, small_die


@drawn("duel_table_1", "wood", "green", "clock", sheet=SCENE)
@drawn("duel_table_2", "silver", "blue", "lightning", sheet=SCENE)
@drawn("duel_table_3", "gold", "purple", "crown", sheet=SCENE)
def table(picture, frame, cloth, sign):
    ground(picture, 170, 452)
    picture.solid(polygon([(222, 330), (290, 330), (296, 412), (366, 450), (146, 450), (216, 412)], 12), frame)
    picture.solid(ellipse(256, 300, 226, 84) | ellipse(256, 276, 226, 84), frame, edge=16)
    picture.fill(ellipse(256, 274, 196, 66), MATERIALS[cloth].ink)
    picture.fill(ellipse(256, 277, 191, 61), cloth)
    put(picture, sign, 256, 130, 190)
    small_die(picture, 5, 150, 240, 104, -14, "ivory")
    small_die(picture, 6, 362, 240, 104, 12, "red")
    put(picture, "gem", 256, 280, 74)


@drawn("heart_broken")
def heart_broken(picture):
    left = polygon([(64, 0), (56, 48), (72, 64), (56, 84), (64, 128), (0, 128), (0, 0)]) & box(0, 0, 128, 128)
    picture.solid(moved(turned(heart_shape() & left, -9, 64, 116), -5, 0), "silver")
    picture.solid(moved(turned(heart_shape() - left, 9, 64, 116), 5, 0), "silver")
