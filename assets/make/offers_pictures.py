"""The seal on which a discount is written."""
from drawing import drawn, star


@drawn("seal")
def seal(picture):
    picture.solid(star(64, 64, 60, 51, points=14, radius=3), "red", edge=3)
