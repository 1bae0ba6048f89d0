"""Chats, friends, the club and invitations."""
from characters import Die, cheering, curious, eager, happy
from drawing import SCENE, box, drawn, ellipse, line, polygon
from palette import INK, MATERIALS
from scenes import at, ground, put, small_die, twinkles


@drawn("chat_send")
def send(picture):
    picture.solid(polygon([(10, 14), (124, 64), (10, 114), (30, 64)], 8), "white")
    picture.fill(line([(36, 63), (84, 63)], 6), MATERIALS["blue"].base)


@drawn("chat_empty", sheet=SCENE)
def nobody_has_written(picture):
    ground(picture, 190)
    picture.include(Die(eager, left=(-92, -40), right=(78, 28)), at(220, 282, 186, -5))
    put(picture, "chat", 392, 120, 170, 8)
    twinkles(picture, (70, 120, 20), (450, 290, 14))


@drawn("social_friends", sheet=SCENE)
def two_friends(picture):
    ground(picture, 225)
    picture.include(Die(happy, left=(-76, 28), right=(72, -30)), at(146, 304, 158, -4))
    picture.include(Die(cheering, "gold", left=(-70, -34), right=(78, 24)), at(372, 304, 158, 5))
    put(picture, "heart", 258, 128, 130)
    twinkles(picture, (110, 140, 20), (410, 130, 16))


@drawn("social_search", sheet=SCENE)
def searching(picture):
    ground(picture, 200)
    picture.include(Die(curious, left=(-76, 28), right=(84, 10)), at(200, 278, 190, -4))
    put(picture, "search", 392, 220, 200, 80)
    twinkles(picture, (80, 120, 20), (300, 96, 14))


@drawn("referral_friends", sheet=SCENE)
def invitation(picture):
    ground(picture, 235)
    picture.include(Die(cheering, left=(-78, -44), right=(72, 20)), at(124, 310, 150, -7))
    picture.include(Die(eager, "gold", left=(-72, 20), right=(78, -44)), at(388, 310, 150, 7))
    put(picture, "gift", 256, 356, 170)
    put(picture, "mail", 256, 140, 160, -10)
    twinkles(picture, (120, 130, 22), (396, 120, 18), (340, 62, 11))


@drawn("club_sign")
def club_sign(picture):
    picture.solid(box(22, 52, 84, 64, 8), "ivory")
    picture.solid(polygon([(4, 62), (64, 8), (124, 62)], 8), "pink")
    picture.solid(box(50, 74, 28, 60, 14) & box(0, 0, 128, 114), "purple", edge=0)


@drawn("club_house", sheet=SCENE)
def club_house(picture):
    """Its walls are a die, whose pips are lit windows."""
    ground(picture, 236, 446)
    picture.solid(box(330, 96, 44, 90, 8), "red")
    picture.solid(box(106, 190, 300, 256, 34), "ivory")
    picture.solid(polygon([(56, 222), (256, 62), (456, 222)], 22), "pink")
    put(picture, "star", 256, 156, 84)
    for x in (160, 352):
        for y in (278, 372):
            picture.solid(ellipse(x, y, 27), "gold", edge=0)
            picture.fill(line([(x - 25, y), (x + 25, y)], 4) | line([(x, y - 25), (x, y + 25)], 4), INK, 0.5)
    picture.solid(box(212, 296, 88, 200, 44) & box(0, 0, 512, 442), "purple", edge=0)
    picture.fill(ellipse(280, 380, 7), MATERIALS["gold"].base)
    small_die(picture, 5, 62, 412, 66, -12, "red")
    small_die(picture, 3, 452, 416, 60, 14, "blue")
    put(picture, "chat", 92, 96, 104, -12)
    put(picture, "heart", 440, 96, 70, 14)
