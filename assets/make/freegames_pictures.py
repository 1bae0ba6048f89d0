"""The cards of the free games."""
from characters import Die, cheering, curious, eager
from drawing import SCENE, box, drawn, turned
from parts import die
from scenes import at, ground, put, twinkles


@drawn("free_game_realtime", sheet=SCENE)
def live_duel(picture):
    ground(picture, 230, 392)
    put(picture, "lightning", 256, 130, 190)
    picture.include(Die(eager, left=(-72, 22), right=(70, -30)), at(138, 282, 150, 8))
    picture.include(Die(eager, "gold", left=(-70, -30), right=(72, 22)), at(374, 282, 150, -8))
    twinkles(picture, (110, 120, 20), (410, 110, 15))


@drawn("free_game_physical", sheet=SCENE)
def prize_ladder(picture):
    for step, material in enumerate(("cyan", "purple", "pink")):
        picture.solid(box(50 + step * 138, 380 - step * 76, 138, 76 + step * 76, 14), material)
    put(picture, "chest_gold", 396, 164, 160)
    picture.include(Die(cheering, left=(-80, -20), right=(82, -46)), at(186, 176, 146, 10))
    twinkles(picture, (330, 66, 20), (462, 70, 13))


@drawn("free_game_deck_grid", sheet=SCENE)
def card_grid(picture):
    for index, (material, value) in enumerate((("red", 3), ("purple", 5), ("blue", 6))):
        x, y, turn = 122 + index * 134, 190 - (index == 1) * 34, (index - 1) * 17
        picture.solid(turned(box(x - 76, y - 106, 152, 212, 20), turn, x, y), "ivory")
        picture.include(lambda inner: die(inner, value, 0, 0, 100, 0, material, pip="#FFFFFF"), at(x, y - 14, 96, turn))
    ground(picture, 150, 452)
    picture.include(Die(curious, "gold", left=(-84, -24), right=(84, -24)), at(256, 346, 146))
