"""The looks of tournaments and albums, and the pictures of prizes that come by post."""
import json

from PyQt6.QtGui import QTransform

import dice  # noqa: F401, for its pictures
import landscapes
import signs  # noqa: F401, for its pictures
import treasures  # noqa: F401, for its pictures
from avatars import MIDDLE, around, even, spot
from characters import Die, cheering, eager, happy
from clans_pictures import war_shield
from deckgrid_pictures import fan
from delivery import CONTENT, figure, save, view
from drawing import Sheet, arc, box, curve, ellipse, line, polygon, star, thick, turned
from landscapes import HEIGHT, WIDTH
from master_travellers import pirate_hat
from palette import INK, MATERIALS, mix
from parts import brilliant, crown_shape, emblem, five_star, spark
from scenes import at, put
from tournaments_pictures import cup, rocket

SIGN = Sheet(256, 1.4)


# Signs, drawn 100 wide around 0


def helm(picture):
    for turn in range(0, 180, 45):
        picture.solid(turned(line([(0, -50), (0, 50)], 11), turn, 0, 0), "wood", edge=0)
    picture.solid(thick(ellipse(0, 0, 32), 13), "wood", edge=3)
    picture.solid(ellipse(0, 0, 13), "gold", edge=3)


def lamp(picture):
    picture.solid(curve([(48, -18), (36, -34), (44, -52), (62, -48), (52, -36)]), "cyan", edge=0)
    picture.solid(thick(ellipse(-38, 2, 13, 15), 7), "gold", edge=0)
    picture.solid(polygon([(-8, 20), (4, 20), (20, 42), (-24, 42)], 4), "gold", edge=3)
    picture.solid(ellipse(-2, -10, 17, 13) | ellipse(-2, -26, 6), "gold", edge=0)
    picture.solid(
        ellipse(-2, 8, 34, 20) | polygon([(16, -4), (36, -4), (46, -16), (58, -14), (42, 12), (16, 24)], 6),
        "gold",
        edge=4,
    )
    picture.solid(ellipse(-2, 6, 7), "red", edge=0)


def flying_rocket(picture):
    picture.include(rocket, at(0, 0, 90, 35))


def cupcake(picture):
    front = picture.solid(polygon([(-38, 6), (38, 6), (28, 52), (-28, 52)], 7), "cyan")
    for x in (-20, 0, 20):
        picture.fill(front & line([(x, 6), (x * 0.75, 52)], 4), MATERIALS["cyan"].edge, 0.5)
    for y, width, material in ((2, 46, "pink"), (-16, 35, "ivory"), (-31, 22, "pink")):
        picture.solid(box(-width, y - 12, 2 * width, 24, 12), material, edge=4)
    picture.solid(ellipse(2, -48, 10), "red", edge=2)


def snowflake(picture):
    arm = line([(0, 0), (0, -48)], 10) | line([(-13, -41), (0, -29), (13, -41)], 8)
    flake = ellipse(0, 0, 14)
    for turn in range(0, 360, 60):
        flake = flake | turned(arm, turn, 0, 0)
    picture.solid(flake, "white", edge=2, rim=0)
    picture.fill(star(0, 0, 11, 7, points=6, radius=1), "cyan")


def idol(picture):
    for turn, material in ((-56, "green"), (56, "green"), (-28, "orange"), (28, "orange"), (0, "red")):
        picture.solid(turned(ellipse(0, -32, 11, 24), turn, 0, 4), material, edge=0)
    picture.solid(polygon([(-34, -24), (34, -24), (28, 50), (-28, 50)], [8, 8, 18, 18]), "gold", edge=4)
    for x in (-14, 14):
        brilliant(picture, x, 0, 19, "green")
    picture.fill(box(-18, 20, 36, 16, 6), MATERIALS["gold"].ink)
    picture.fill(box(-14, 23, 28, 6, 2), "#FFFFFF")


def league_shield(picture):
    shield = lambda size: polygon(
        [(-size, -size * 0.7), (size, -size * 0.7), (size, size * 0.6), (0, size * 1.3), (-size, size * 0.6)],
        [6, 6, 24, 8, 24],
    )
    picture.solid(crown_shape(0, -44, 52), "gold", edge=0)
    picture.solid(shield(42), "gold")
    picture.fill(shield(32), "blue")
    emblem(picture, five_star(0, 4, 24))


# What the die wears, drawn as if on an avatar


def turban(picture):
    front = picture.solid(even("0 2, 50 10, 84 46, 74 82, 0 78"), "purple")
    for side in (-1, 1):
        picture.fill(front & thick(arc(MIDDLE + side * 70, 100, 74, 0, 180), 5), MATERIALS["purple"].edge)
    picture.solid(around("0 48, -12 12, 0 -24, 24 -28, 14 10"), "white", edge=0)
    brilliant(picture, MIDDLE, 56, 42)


def helmet(picture):
    glass = spot(-6, 128, 138)
    picture.fill(glass, "#A6FBFF", 0.16)
    picture.fill(thick(glass, 7), "#D8FAFF", 0.9)
    picture.fill(thick(arc(MIDDLE - 6, 128, 120, 105, 40), 12), "#FFFFFF", 0.8)


def party_hat(picture):
    front = picture.solid(polygon([(MIDDLE - 48, 80), (MIDDLE, -24), (MIDDLE + 48, 80)], 10), "cyan")
    picture.fill(front & (line([(60, 70), (200, 40)], 14) | line([(60, 34), (200, 4)], 14)), "pink")
    picture.solid(spot(0, -20, 16), "gold", edge=3)


def woolly_hat(picture):
    picture.solid(spot(0, -4, 20), "white", edge=4)
    picture.solid(even("0 8, 44 18, 72 46, 74 76, 0 76"), "red")
    picture.fill(five_star(MIDDLE, 36, 15), "#FFFFFF")
    picture.solid(box(MIDDLE - 82, 56, 164, 32, 15), "white", edge=5)


def sun_helmet(picture):
    picture.solid(spot(0, 70, 102, 20), "card")
    picture.solid(even("0 4, 42 14, 64 44, 64 68, 0 74"), "card", edge=0)
    picture.fill(even("0 56, 63 48, 64 66, 0 73"), "green")


def top_hat(picture):
    picture.solid(spot(0, 70, 92, 16), "hair_black", edge=4)
    front = picture.solid(polygon([(MIDDLE - 60, -26), (MIDDLE + 60, -26), (MIDDLE + 50, 70), (MIDDLE - 50, 70)], 10), "hair_black", edge=0)
    picture.fill(front & box(MIDDLE - 70, 34, 140, 22), "red")


def crown(picture):
    put(picture, "crown", MIDDLE, 30, 140)


def held_cup(*looks):
    return lambda picture: picture.include(lambda inner: cup(inner, *looks), QTransform(0.9, 0, 0, 0.9, -58, -58))


first_cup = held_cup(1, "gold", "red")
second_cup = held_cup(2, "silver", "blue")
third_cup = held_cup(3, "bronze", "green")


def thunderbolt(picture):
    put(picture, "lightning", 0, 0, 116)


def headband(picture):
    picture.solid(around("-70 76, -112 50, -120 76, -92 84, -112 112, -88 116"), "gold", edge=0)
    picture.solid(box(MIDDLE - 96, 66, 178, 26, 10), "gold", edge=4)


def treasure(picture):
    put(picture, "chest_gold_open", 0, 0, 100)


# identifier: place, sign, what the die holds up, its hat, its mood, its material, the material of the colours
TOURNAMENTS = {
    "premier_league": (landscapes.arena, league_shield, first_cup, crown, cheering, "ivory", "blue"),
    "thunder_arena": (landscapes.storm, thunderbolt, thunderbolt, headband, eager, "red", "red"),
    "pirate_cove": (landscapes.cove, helm, treasure, pirate_hat, eager, "ivory", "cyan"),
    "desert_nights": (landscapes.desert, lamp, lamp, turban, happy, "ivory", "orange"),
    "star_voyage": (landscapes.space, flying_rocket, flying_rocket, helmet, happy, "ivory", "purple"),
    "candy_carnival": (landscapes.sweets, cupcake, cupcake, party_hat, cheering, "ivory", "pink"),
    "frozen_peak": (landscapes.peaks, snowflake, snowflake, woolly_hat, cheering, "cyan", "night"),
    "card_theatre": (landscapes.theatre, fan, fan, top_hat, happy, "ivory", "red"),
    "clan_war": (landscapes.camp, war_shield, war_shield, crown, cheering, "ivory", "cyan"),
    "jungle_temple": (landscapes.jungle, idol, idol, sun_helmet, eager, "ivory", "green"),
    "fake_tournament": (landscapes.forest, third_cup, third_cup, party_hat, cheering, "ivory", "green"),
    "new_user_bronze": (landscapes.forest, third_cup, third_cup, sun_helmet, happy, "ivory", "green"),
    "new_user_silver": (landscapes.castle, second_cup, second_cup, headband, eager, "cyan", "blue"),
    "new_user_gold": (landscapes.arena, first_cup, first_cup, top_hat, cheering, "red", "orange"),
}


def medallion(picture, sign, material):
    picture.solid(star(0, 0, 80, 72, points=14, radius=5), "gold", edge=4)
    picture.fill(ellipse(0, -2, 64), MATERIALS[material].ink)
    picture.fill(ellipse(0, -1, 61), material)
    picture.include(sign, at(0, 0, 100))


def shade(picture):
    """Darker below, where white texts and a button stand."""
    for y in range(470, HEIGHT, 4):
        picture.fill(box(0, y, WIDTH, HEIGHT), INK, 0.02)


def journey_info(identifier):
    """What the journey says of a tournament for new players."""
    if not identifier.startswith("new_user_"):
        return {}
    medal = f"newUserTournament{identifier.removeprefix('new_user_').title()}"
    return {
        "infoTitleKey": f"feature_{medal}_title",
        "infoDescriptionKey1": f"feature_info_{medal}_description1",
        "infoDescriptionKey2": "new_user_tournament_prizes",
        "rewardsIcon": ["coin", "gem"],
    }


def tournament(identifier, place, sign, held, hat, mood, body, material):
    def hero(picture):
        picture.include(Die(mood, body, left=(-78, -20), right=(98, -4)), QTransform())
        picture.include(hat, QTransform().translate(10, -44).scale(0.66, 0.66).translate(-MIDDLE, -76))
        picture.include(held, at(122, -42, 92, 10))

    def on_stage(picture):
        picture.fill(ellipse(520, 486, 130, 14), INK, 0.3)
        picture.include(hero, at(500, 346, 164, -4))

    key = f"tournament_pack_{identifier}"
    folder = f"addressables/tournaments/{key}"
    header = view(WIDTH, HEIGHT, place, shade, on_stage)
    save(header, f"{folder}/header.jpg")
    save(header.copy((WIDTH - 712) // 2, 0, 712, HEIGHT), f"{folder}/banner.jpg")
    save(view(WIDTH, HEIGHT, place, shade), f"{folder}/background.jpg")
    save(figure(Sheet(384, 1.6), hero), f"{folder}/hero.png")
    save(figure(SIGN, lambda picture: medallion(picture, sign, material)), f"{folder}/icon.png")
    made = MATERIALS[material]
    colours = {
        "color": made.base,
        "lightColor": made.light,
        "boardHigh": mix(made.deep, INK, 0.45),
        "boardLow": mix(made.deep, INK, 0.75),
    }
    (CONTENT / folder / f"{key}.json").write_text(json.dumps(colours | journey_info(identifier), indent=2) + "\n")


# Albums


def paw(picture):
    picture.solid(curve([(0, -4), (22, 10), (30, 36), (0, 36), (-30, 36), (-22, 10)]), "ivory", edge=4)
    for x, y in ((-36, -6), (-14, -28), (14, -28), (36, -6)):
        picture.solid(turned(ellipse(x, y, 10, 14), x * 0.7, x, y), "ivory", edge=3)


def sword(picture):
    picture.solid(polygon([(0, -58), (12, -42), (10, 22), (-10, 22), (-12, -42)], 2), "white", edge=0)
    picture.fill(box(-1.5, -40, 3, 58), MATERIALS["silver"].deep)
    picture.solid(box(-6, 22, 12, 26, 3), "red", edge=0)
    picture.solid(box(-28, 14, 56, 12, 6) | ellipse(0, 50, 8), "gold", edge=3)
    spark(picture, -32, -22, 14)
    spark(picture, 32, -10, 10)


def compass(picture):
    picture.solid(star(0, 0, 40, 14, points=4, radius=2, turn=45), "gold", edge=0)
    front = picture.solid(star(0, 0, 56, 17, points=4, radius=2), "white", edge=0, rim=0)
    picture.fill(front & polygon([(0, 0), (-60, -60), (60, -60)]), "red")
    picture.solid(ellipse(0, 0, 7), "gold", edge=0)


ALBUMS = {
    1: (landscapes.forest, paw, "green"), 2: (landscapes.castle, sword, "purple"), 3: (landscapes.cove, compass, "blue")
}


def album(number, place, sign, material):
    def book(picture):
        for x, turn, value in ((-52, -24, "orange"), (56, 22, "pink")):
            picture.solid(turned(box(x - 30, -48, 60, 88, 8), turn, x, 0), value)
            emblem(picture, five_star(x * 1.2, -14, 12))
        picture.solid(box(-50, -56, 104, 128, 12), "ivory")
        front = picture.solid(box(-56, -70, 112, 130, 12), material)
        picture.fill(front & box(-56, -70, 14, 130), MATERIALS[material].edge, 0.7)
        for y in (-70, 60):
            picture.fill(front & ellipse(56, y, 24), "gold")
        picture.include(lambda inner: medallion(inner, sign, material), at(6, -6, 54))

    save(view(WIDTH, HEIGHT, place), f"statics/album/{number}/bg.jpg")
    save(figure(Sheet(384, 1.4), book), f"statics/album/{number}/logo.png")
    save(
        figure(Sheet(128, 0.8), lambda picture: medallion(picture, sign, material)),
        f"statics/album/{number}/mini_logo.png",
    )


# Prizes


def phone(picture):
    picture.solid(box(-30, -56, 60, 112, 12), "silver", edge=3)
    picture.fill(box(-25, -50, 50, 96, 8), "purple")
    picture.fill(box(-8, -47, 16, 4, 2), INK)
    put(picture, "dice", 0, 0, 42)


def headphones(picture):
    picture.solid(thick(arc(0, 0, 44, 0, 180), 11), "white", edge=3)
    for side in (-1, 1):
        picture.solid(box(side * 46 - 11, 0, 22, 42, 10), "red", edge=4)
        picture.solid(box(side * 33 - 8, -6, 16, 54, 8), "hair_black", edge=3)


def watch(picture):
    picture.solid(box(-20, -58, 40, 116, 12), "orange")
    picture.solid(box(28, -14, 12, 16, 4), "silver", edge=0)
    picture.solid(box(-33, -36, 66, 72, 18), "silver", edge=3)
    picture.fill(box(-27, -30, 54, 57, 13), INK)
    picture.fill(thick(arc(0, -2, 19, 90, -280), 6), "#28D9EE")
    put(picture, "heart", 0, -1, 20)


def make():
    for identifier, look in TOURNAMENTS.items():
        tournament(identifier, *look)
    for number, look in ALBUMS.items():
        album(number, *look)
    for number, prize in enumerate((phone, headphones, watch), 1):
        save(figure(SIGN, prize), f"addressables/physical_reward/{number}_{prize.__name__}.png")
