"""The emblem of the battle pass: a winged shield under a crown."""
from drawing import SCENE, drawn, ellipse, polygon, turned
from palette import MATERIALS
from parts import bolt_shape, brilliant, crown_shape, emblem, spark


def shield(size):
    corners = [(-size, -size * 0.8), (size, -size * 0.8), (size, size * 0.55), (0, size * 1.3), (-size, size * 0.55)]
    return polygon(corners, [14, 14, 60, 20, 60])


@drawn("pass_emblem", sheet=SCENE)
def pass_emblem(picture):
    for side in (-1, 1):
        for y, length, turn in ((66, 70, 14), (14, 88, -8), (-44, 104, -28)):
            x = side * (70 + length * 0.75)
            picture.solid(turned(ellipse(x, y, length, 32), side * turn, x, y), "ivory", edge=4)
    picture.solid(crown_shape(0, -140, 150), "gold", edge=3)
    brilliant(picture, 0, -124, 40, "red")
    front = picture.solid(shield(118), "gold")
    picture.fill(shield(96), MATERIALS["purple"].ink)
    picture.fill(shield(91), "purple")
    emblem(picture, bolt_shape(0, 14, 150))
    picture.shine(front, (0, -70), 100, 30, 0.3)
    spark(picture, -150, -150, 26)
    spark(picture, 160, 140, 20)
