"""Where tournaments and albums are set: 1080 by 624, with a calm sky for a title and a free middle."""
import random

from drawing import arc, box, curve, ellipse, polygon, star, thick, turned
from palette import mix
from parts import bolt_shape, spark

WIDTH, HEIGHT = 1080, 624


def sky(picture, *colours):
    """In steps of two pixels, from the first colour at the top to the last at the horizon."""
    for y in range(0, 480, 2):
        step, share = divmod(y / 480 * (len(colours) - 1), 1)
        picture.fill(box(0, y, WIDTH, HEIGHT), mix(colours[int(step)], colours[int(step) + 1], share))


def stars(picture, count, low=380):
    chance = random.Random(count)
    for index in range(count):
        x, y = chance.uniform(0, WIDTH), chance.uniform(0, low)
        if index % 8:
            picture.fill(ellipse(x, y, chance.uniform(1, 3)), "#FFFFFF", 0.6)
        else:
            spark(picture, x, y, 10, 0.8)


def sun(picture, x, y, size, tint):
    for more in (70, 44, 20):
        picture.fill(ellipse(x, y, size + more), tint, 0.13)
    picture.fill(ellipse(x, y, size), tint)


def hills(picture, y, rise, count, tint):
    tops = [(WIDTH * step / count, y + rise * (-1) ** step) for step in range(-1, count + 2)]
    shape = curve(tops, closed=False)
    shape.lineTo(WIDTH + 400, HEIGHT + 9)
    shape.lineTo(-400, HEIGHT + 9)
    picture.fill(shape, tint)


def cloud(picture, x, y, size, tint="#FFFFFF", opacity=0.8):
    puffs = ellipse(x - size * 0.5, y, size * 0.36) | ellipse(x, y - size * 0.16, size * 0.5) | ellipse(
        x + size * 0.55, y, size * 0.34
    )
    picture.fill(puffs - box(x - size, y + size * 0.22, 2 * size, size), tint, opacity)


def palm(picture, x, y, size, lean, tint):
    top = x + lean, y - size
    picture.fill(thick(curve([(x, y), (x + lean * 0.25, y - size / 2), top], closed=False), size * 0.07), tint)
    for side in (-1, 1):
        for reach, drop in ((0.36, -0.24), (0.5, 0), (0.38, 0.24)):
            tip = top[0] + side * reach * size, top[1] + drop * size
            x, y = (top[0] + tip[0]) / 2, (top[1] + tip[1]) / 2
            picture.fill(
                polygon([top, (x + side * size * 0.05, y - size * 0.2), tip, (x, y - size * 0.03)], [0, size, 0, size]),
                tint,
            )


def fir(picture, x, y, size, tint):
    for step in range(3):
        low, half = y - step * size * 0.26, size * (0.32 - step * 0.07)
        picture.fill(polygon([(x - half, low), (x, low - size * 0.48), (x + half, low)], 6), tint)


def tower(picture, x, top, width, tint, light):
    picture.fill(box(x - width / 2, top, width, HEIGHT - top), tint)
    picture.fill(polygon([(x - width * 0.68, top + 2), (x, top - width * 1.3), (x + width * 0.68, top + 2)], 5), tint)
    picture.fill(
        polygon([(x - 8, top + 56), (x - 8, top + 20), (x + 8, top + 20), (x + 8, top + 56)], [0, 8, 8, 0]), light
    )


def cove(picture):
    sky(picture, "#0E4C96", "#1FA6D6", "#B8F4F0")
    for x, y, size in ((110, 150, 80), (300, 220, 56), (840, 170, 70), (1010, 260, 50)):
        cloud(picture, x, y, size)
    ship = polygon([(730, 366), (900, 356), (872, 410), (756, 410)], 8) | box(810, 216, 7, 160)
    picture.fill(ship, "#164A80")
    picture.fill(
        polygon(
            [(822, 226), (890, 300), (880, 346), (822, 350)], 14
        ) | polygon([(804, 246), (804, 352), (740, 352)], 8),
        "#FFF3DC",
    )
    picture.fill(polygon([(816, 200), (852, 210), (816, 222)]), "#FB3F56")
    for y, count, tint in ((404, 26, "#1592D0"), (436, 20, "#1FB4DC"), (470, 14, "#D8FAFA")):
        hills(picture, y, 5, count, tint)
    hills(picture, 492, 12, 4, "#F5CE84")
    hills(picture, 566, 14, 3, "#E0AC60")
    for x, size, lean in ((210, 260, 40), (70, 200, -20), (1010, 280, -40)):
        palm(picture, x, 510, size, lean, "#0C6A5A")


def desert(picture):
    sky(picture, "#3A1470", "#B8327E", "#FF8A3C", "#FFD66A")
    stars(picture, 40, 170)
    sun(picture, 540, 340, 130, "#FFE9A0")
    for x, top in ((120, 340), (270, 270), (960, 340), (820, 296)):
        picture.fill(polygon([(x - 190, 480), (x, top), (x + 190, 480)], 5), "#B8486A")
        picture.fill(
            polygon([(x, top + 2), (x + (30 if x < 540 else -30), 480), (x - (190 if x < 540 else -190), 480)]),
            "#7A2468",
        )
    for y, rise, count, tint in ((440, 18, 5, "#F09040"), (494, -22, 3, "#DC6C30"), (566, 20, 4, "#B04A30")):
        hills(picture, y, rise, count, tint)
    palm(picture, 1040, 560, 220, -20, "#4A1650")
    palm(picture, 40, 560, 240, 30, "#4A1650")


def space(picture):
    sky(picture, "#0A0830", "#241470", "#6A2CB0")
    stars(picture, 150, 470)
    ring = turned(thick(ellipse(820, 230, 104, 24), 12), -18, 820, 230)
    picture.fill(ellipse(820, 230, 60), "orange")
    picture.fill(ring - (ellipse(820, 230, 60) & turned(box(700, 130, 240, 100), -18, 820, 230)), "#FFE9A0")
    for x, y, size, material in ((250, 210, 34, "cyan"), (80, 330, 48, "pink"), (1010, 110, 18, "green")):
        picture.fill(ellipse(x, y, size), material)
        picture.fill(ellipse(x, y, size) - ellipse(x - size / 3, y - size / 4, size), "#0A0830", 0.3)
    picture.fill(ellipse(540, 800, 900, 350), "#8C84D8")
    for x, y, size in ((240, 520, 52), (820, 514, 44), (420, 590, 60), (700, 580, 34), (990, 580, 56), (80, 590, 40)):
        picture.fill(ellipse(x, y + 4, size + 5, size * 0.3 + 3), "#B4AEF0")
        picture.fill(ellipse(x, y, size, size * 0.3), "#5E54B0")


def sweets(picture):
    sky(picture, "#A8248E", "#FF6CB4", "#FFD6E6")
    for index, tint in enumerate(("#FF8A80", "#FFE873", "#A4F26B", "#7CD3FF")):
        picture.fill(thick(arc(540, 500, 350 - index * 24, 0, 180), 24), tint, 0.75)
    for x, y, size in ((120, 170, 70), (950, 150, 80)):
        cloud(picture, x, y, size)
    hills(picture, 440, 26, 6, "#8CE8D0")
    for x, y, size, tint in (
        (240, 320, 52, "#FB3F56"), (90, 340, 62, "#A952F5"), (846, 310, 56, "#2B9BFF"), (1000, 350, 48, "#FF8C1F")
    ):
        picture.fill(box(x - 6, y, 12, 200), "#FFFFFF")
        picture.fill(ellipse(x, y, size), tint)
        for turn in range(0, 360, 72):
            picture.fill(
                ellipse(x, y, size - 5) & turned(
                    ellipse(x, y - size * 0.6, size * 0.6) - ellipse(x + size * 0.3, y - size * 0.6, size * 0.66),
                    turn,
                    x,
                    y,
                ),
                "#FFFFFF",
            )
    hills(picture, 494, -12, 5, "#FF8CC4")
    hills(picture, 596, 14, 22, "#7A4526")
    chance = random.Random(5)
    for index in range(46):
        x, y = index * 24, chance.uniform(516, 570)
        picture.fill(
            turned(box(x, y, 18, 6, 3), chance.uniform(0, 180), x, y), ("#FFFFFF", "#FFE873", "#7CD3FF")[index % 3]
        )


def peaks(picture):
    sky(picture, "#0A1650", "#16509C", "#5CC4E0")
    for width in (130, 100, 70, 40, 16):
        picture.fill(
            thick(curve([(-60, 260), (220, 150), (520, 230), (820, 130), (1140, 200)], closed=False), width),
            "#6CFFC0",
            0.1,
        )
    for x, top in ((60, 270), (1030, 250), (540, 280), (270, 220), (810, 230)):
        peak = polygon([(x - 260, 520), (x, top), (x + 260, 520)], 16)
        picture.fill(peak, "#5A8CD0")
        picture.fill(
            peak & polygon(
                [
                    (x - 120, top),
                    (x - 90, top + 110),
                    (x - 36, top + 76),
                    (x, top + 116),
                    (x + 40, top + 78),
                    (x + 100, top + 116),
                    (x + 120, top),
                ],
                5,
            ),
            "#F4FAFF",
        )
        picture.fill(peak & polygon([(x, top), (x + 40, 520), (x + 300, 520), (x + 300, top)]), "#16307C", 0.25)
    hills(picture, 476, 14, 4, "#E4F0FF")
    for x, size in ((60, 170), (150, 130), (226, 160), (860, 160), (950, 120), (1030, 180)):
        fir(picture, x, 510, size, "#14587A")
    hills(picture, 540, -18, 3, "#B4D0F5")
    stars(picture, 110, HEIGHT)


def jungle(picture):
    sky(picture, "#064A40", "#1E9A5A", "#D8F58A")
    sun(picture, 540, 260, 80, "#F4FFC0")
    hills(picture, 380, 22, 12, "#3FA860")
    for step in range(6):
        half, y = 110 + step * 42, 220 + step * 46
        picture.fill(box(540 - half, y, 2 * half, 60, 6), mix("#E0C888", "#9A8454", step / 5))
        picture.fill(box(540 - half, y, 2 * half, 9, 4), "#F8ECB8")
        for x in range(560 - half, 520 + half, 46):
            picture.fill(box(x + step % 2 * 14, y + 20, 16, 16, 3), "#5A4A30", 0.35)
    for x, size, lean, tint in (
        (240, 290, 10, "#147A4A"), (850, 300, -16, "#147A4A"), (80, 360, 20, "#0A5038"), (1010, 350, -20, "#0A5038")
    ):
        palm(picture, x, 520, size, lean, tint)
    hills(picture, 490, 8, 7, "#2E9440")
    hills(picture, 566, 12, 16, "#126A38")
    for x, y in ((60, 540), (216, 520), (864, 526), (1010, 546)):
        picture.fill(star(x, y, 26, 13, radius=12), "pink")
        picture.fill(ellipse(x, y, 7), "gold")


def storm(picture):
    sky(picture, "#1A0838", "#6A1660", "#F2573C")
    for x, y, size in ((170, 250, 300), (900, 230, 340), (330, 190, 150), (760, 330, 130)):
        for width, opacity in ((46, 0.1), (22, 0.16)):
            picture.fill(thick(bolt_shape(x, y, size), width), "#FFE873", opacity)
        picture.fill(bolt_shape(x, y, size), "#FFE873")
    chance = random.Random(3)
    for y, tint in ((70, "#46206E"), (10, "#2A1050")):
        for x in range(0, WIDTH + 60, 108):
            picture.fill(ellipse(x, y + abs(x - 540) / 12, chance.uniform(76, 110), chance.uniform(66, 86)), tint)
    hills(picture, 420, 34, 7, "#4A1250")
    picture.fill(ellipse(540, 700, 900, 240), "#FFB020")
    picture.fill(ellipse(540, 706, 880, 236), "#32104A")


def arena(picture):
    sky(picture, "#140C50", "#2E2AA8", "#3F7CE8")
    for x, to in ((60, 420), (300, 520), (780, 560), (1020, 660)):
        picture.fill(polygon([(x - 14, 0), (x + 14, 0), (to + 150, 520), (to - 150, 520)]), "#CFE6FF", 0.1)
    chance = random.Random(8)
    for row in range(4):
        picture.fill(ellipse(540, 1100 + row * 40, 1600, 800), mix("#2A2690", "#181058", row / 3))
        for x in range(10, WIDTH, 24):
            y = 322 + row * 40 + ((x - 540) / 1600) ** 2 * 400 + chance.uniform(-4, 4)
            picture.fill(
                ellipse(x, y, 7) | box(x - 9, y + 7, 18, 12, 5),
                chance.choice(("#FF8A80", "#FFE873", "#7CD3FF", "#D9A2FF")),
                0.6,
            )
    picture.fill(ellipse(540, 700, 1000, 236), "#FFC52E")
    picture.fill(ellipse(540, 710, 1000, 236), "#14847C")
    picture.fill(thick(ellipse(540, 540, 300, 46), 6), "#FFFFFF", 0.4)
    for _ in range(50):
        x, y = chance.uniform(0, WIDTH), chance.uniform(110, 320)
        picture.fill(turned(box(x, y, 13, 7, 2), chance.uniform(0, 180), x, y), "#FFD65A", 0.8)


def theatre(picture):
    sky(picture, "#1C0A3C", "#4A1260", "#9A2A6C")
    stars(picture, 60)
    hills(picture, 474, 0, 2, "#FFC52E")
    hills(picture, 482, 0, 2, "#8A3F1C")
    for x in range(-400, WIDTH + 400, 120):
        picture.fill(polygon([(540 + (x - 540) * 0.7, 482), (x, HEIGHT), (x + 5, HEIGHT)]), "#4A1E18", 0.6)
    picture.fill(polygon([(510, 0), (570, 0), (770, 500), (310, 500)]) | ellipse(540, 500, 230, 40), "#FFE9A0", 0.2)
    for x, y, turn, tint in ((250, 400, -34, "red"), (262, 290, -16, "blue"), (322, 200, 12, "red"),
                             (770, 190, -14, "blue"), (832, 286, 14, "red"), (838, 400, 36, "blue")):
        picture.fill(turned(box(x - 30, y - 42, 60, 84, 8), turn, x, y), "#FFF3DC")
        picture.fill(turned(polygon([(x, y - 24), (x + 17, y), (x, y + 24), (x - 17, y)], 2), turn, x, y), tint)
    for side, edge in ((1, 0), (-1, WIDTH)):
        for fold in range(5, 0, -1):
            way = [(-60, -60), (44 * fold, -60), (38 * fold, 180), (17 * fold, 370), (26 * fold, 560), (-60, 560)]
            picture.fill(curve([(edge + side * x, y) for x, y in way]), "#CF1745" if fold % 2 else "#9C1344")
        picture.fill(box(edge - 92, 362, 184, 16, 8), "gold")
    for x in range(0, WIDTH + 1, 135):
        picture.fill(ellipse(x, -6, 84, 52), "#FFC52E")
        picture.fill(ellipse(x, -12, 84, 52), "#9C1344")


def forest(picture):
    sky(picture, "#12687A", "#4CC0A0", "#F0FAB0")
    sun(picture, 760, 300, 70, "#FFFBD0")
    for y, size, count, tint in ((420, 170, 13, "#48B080"), (490, 210, 8, "#1E8A5A")):
        for step in range(count + 1):
            fir(picture, WIDTH * step / count, y + 10, size + step % 3 * 26, tint)
        hills(picture, y, 10, 4, tint)
    hills(picture, 540, 16, 3, "#126A40")
    for x, y in ((120, 560), (176, 584), (930, 570)):
        picture.fill(box(x - 8, y, 16, 28, 6), "#FFF3DC")
        picture.fill((ellipse(x, y + 4, 28) - box(x - 30, y + 6, 60, 30)), "red")
        picture.fill(ellipse(x - 10, y - 8, 5) | ellipse(x + 10, y - 12, 4), "#FFFFFF")


def camp(picture):
    sky(picture, "#0B3550", "#1A8A9A", "#FFE0A0")
    cloud(picture, 200, 190, 110, opacity=0.35)
    cloud(picture, 900, 150, 90, opacity=0.3)
    hills(picture, 420, 26, 5, "#2A8F84")
    for x, top, width in ((800, 310, 40), (862, 270, 52), (924, 320, 40)):
        tower(picture, x, top, width, "#1B6468", "#FFD65A")
    hills(picture, 470, 10, 3, "#17705A")
    for x, size, tint in ((120, 110, "#DB274A"), (290, 76, "#FFAE17"), (770, 76, "#9440EA"), (960, 110, "#2470E0")):
        foot, top = 440 + size * 0.5, 440 - size * 0.9
        picture.fill(box(x - 3, top - size * 0.8, 6, size, 3), "#4A2A18")
        picture.fill(polygon([(x, top - size * 0.8), (x + size * 0.6, top - size * 0.6), (x, top - size * 0.4)], 3), tint)
        tent = polygon([(x, top), (x + size * 0.8, foot - size * 0.7), (x + size * 0.9, foot), (x - size * 0.9, foot),
                        (x - size * 0.8, foot - size * 0.7)], 4)
        picture.fill(tent, "#FFF3DC")
        for left in (-1.5, -0.3, 0.9):
            picture.fill(tent & polygon([(x, top), (x + left * size, foot), (x + (left + 0.6) * size, foot)]), tint)
        picture.fill(polygon([(x, foot - size * 0.7), (x + size * 0.24, foot), (x - size * 0.24, foot)], 3), "#150C40")
    hills(picture, 540, 14, 4, "#0E4A44")


def castle(picture):
    sky(picture, "#1A0E5A", "#5A28A8", "#E070C0")
    stars(picture, 90)
    sun(picture, 850, 210, 76, "#FFF3DC")
    cloud(picture, 220, 230, 90, "#D9A2FF", 0.4)
    hills(picture, 450, 30, 5, "#6A34A8")
    picture.fill(box(660, 400, 330, 200), "#2E1870")
    for x, top, width in (
        (660, 360, 54), (746, 300, 48), (826, 250, 66), (906, 316, 48), (990, 366, 54), (170, 350, 50)
    ):
        tower(picture, x, top, width, "#2E1870", "#FFD65A")
    hills(picture, 520, 20, 3, "#1E1058")
