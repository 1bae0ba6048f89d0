"""Shapes, and the one way in which every picture is drawn: soft light from above, a light rim, a dark lower edge
as if pressed out of candy, and one thick dark outline. Qt Svg knows no clipping, so shapes are cut here."""
from math import cos, hypot, pi, sin

from PyQt6.QtCore import QPointF, QRectF, Qt
from PyQt6.QtGui import QPainterPath, QPainterPathStroker, QTransform

from palette import MATERIALS

SIZE = 128
SUBJECT = 0.88 * SIZE
OUTLINE = 4.2
EDGE = 6.5
RIM = 2.4


class Picture:
    """Layers of one picture. `zoom` is how much the whole is enlarged in the end; lines keep their thickness."""

    def __init__(self, zoom=1.0):
        self.zoom = zoom
        self.layers = []

    def fill(self, shape, colour, opacity=1.0):
        self.layers.append((shape, colour, opacity, 0))

    def outline(self, shape, material):
        self.layers.append((shape, MATERIALS[material].ink, 1.0, OUTLINE / self.zoom))

    def solid(self, shape, material, edge=EDGE, rim=RIM, outline=True):
        """A thing of its own: returns its front, on which more can be drawn."""
        colours = MATERIALS[material]
        if outline:
            self.outline(shape, material)
        self.fill(shape, colours.edge)
        front = shape & moved(shape, 0, -edge / self.zoom) if edge else shape
        if rim:
            self.fill(front, colours.light)
            lit = front & moved(front, 0, rim / self.zoom)
        else:
            lit = front
        self.fill(lit, material)
        return lit

    def shine(self, front, centre, width, height, opacity=0.45):
        """The soft reflection of the light on a rounded surface."""
        self.fill(front & ellipse(centre[0], centre[1], width, height), "shine", opacity)

    def bounds(self):
        box = QRectF()
        for shape, _, _, outline in self.layers:
            box = box.united(shape.boundingRect().adjusted(-outline, -outline, outline, outline))
        return box

    def svg(self):
        box = self.bounds()
        fit = QTransform()
        fit.translate(SIZE / 2, SIZE / 2)
        fit.scale(self.zoom, self.zoom)
        fit.translate(-box.center().x(), -box.center().y())
        lines, gradients = [], {}
        for shape, colour, opacity, outline in self.layers:
            look = f'fill="{paint(colour, gradients)}"'
            if outline:
                look += f' stroke="{colour}" stroke-width="{number(2 * outline * self.zoom)}" stroke-linejoin="round"'
            if opacity < 1:
                look += f' opacity="{number(opacity)}"'
            lines.append(f'<path {look} d="{path_data(fit.map(shape))}"/>')
        size = f'width="{SIZE}" height="{SIZE}" viewBox="0 0 {SIZE} {SIZE}"'
        head = f'<svg xmlns="http://www.w3.org/2000/svg" {size} fill-rule="evenodd">'
        return "\n".join([head, "<defs>", *gradients.values(), "</defs>", *lines, "</svg>\n"])


PICTURES = {}


def drawn(name, *arguments, **options):
    """Stands above a function that draws the picture of this name, or several of a kind."""

    def remember(draw):
        PICTURES[name] = lambda picture: draw(picture, *arguments, **options)
        return draw

    return remember


def rendered(draw):
    """Draws until it knows the zoom at which the subject fills its share of the square: lines don't grow with it."""
    zoom = 1.0
    for _ in range(5):
        picture = Picture(zoom)
        draw(picture)
        box = picture.bounds()
        zoom = SUBJECT / max(box.width(), box.height())
    return picture.svg()


def paint(colour, gradients):
    if colour.startswith("#"):
        return colour
    if colour not in gradients:
        gradients[colour] = gradient(colour)
    return f"url(#{colour})"


def gradient(name):
    if name == "glow":
        middle = f'cx="{SIZE / 2}" cy="{SIZE / 2}" r="{SUBJECT / 2}"'
        stops = stop(0, "#FFFFFF", 0.7) + stop(1, "#FFFFFF", 0)
        return f'<radialGradient id="glow" gradientUnits="userSpaceOnUse" {middle}>{stops}</radialGradient>'
    if name == "shine":
        stops = stop(0, "#FFFFFF") + stop(1, "#FFFFFF", 0.15)
    else:
        made = MATERIALS[name]
        stops = stop(0, made.light) + stop(0.45, made.base) + stop(1, made.deep)
    return f'<linearGradient id="{name}" x1="0" y1="0" x2="0" y2="1">{stops}</linearGradient>'


def stop(at, colour, opacity=1):
    return f'<stop offset="{at}" stop-color="{colour}" stop-opacity="{opacity}"/>'


def number(value):
    return f"{value:.2f}".rstrip("0").rstrip(".") or "0"


def path_data(shape):
    parts, run = [], []

    def finish_run():
        parts.extend("L" + point(*corner) for corner in without_needless(run)[1:])
        run.clear()

    elements = [shape.elementAt(index) for index in range(shape.elementCount())]
    for index, element in enumerate(elements):
        at = (element.x, element.y)
        if element.type == QPainterPath.ElementType.LineToElement:
            run.append(at)
            continue
        if element.type == QPainterPath.ElementType.MoveToElement:
            finish_run()
            parts.append(("Z" if parts else "") + "M" + point(*at))
            run.append(at)
        elif element.type == QPainterPath.ElementType.CurveToElement:
            finish_run()
            ends = [(elements[index + step].x, elements[index + step].y) for step in range(3)]
            parts.append("C" + " ".join(point(*end) for end in ends))
            run.append(ends[-1])
    finish_run()
    return "".join(parts) + ("Z" if parts else "")


def point(x, y):
    return f"{number(x)} {number(y)}"


def without_needless(points, tolerance=0.025):
    """Cutting turns curves into many short lines: leaves out the corners that no eye misses."""
    if len(points) < 3:
        return points
    (x1, y1), (x2, y2) = points[0], points[-1]
    length = hypot(x2 - x1, y2 - y1)

    def away(x, y):
        return abs((x2 - x1) * (y1 - y) - (x1 - x) * (y2 - y1)) / length if length else hypot(x - x1, y - y1)

    farthest = max(range(1, len(points) - 1), key=lambda index: away(*points[index]))
    if away(*points[farthest]) <= tolerance:
        return [points[0], points[-1]]
    return without_needless(points[: farthest + 1], tolerance)[:-1] + without_needless(points[farthest:], tolerance)


# Shapes


def moved(shape, x, y):
    return shape.translated(x, y)


def turned(shape, angle, x=64, y=64):
    turn = QTransform()
    turn.translate(x, y)
    turn.rotate(angle)
    turn.translate(-x, -y)
    return turn.map(shape)


def scaled(shape, factor, x=64, y=64, factor_y=None):
    grow = QTransform()
    grow.translate(x, y)
    grow.scale(factor, factor if factor_y is None else factor_y)
    grow.translate(-x, -y)
    return grow.map(shape)


def ellipse(x, y, width, height=None):
    shape = QPainterPath()
    shape.addEllipse(QPointF(x, y), width, width if height is None else height)
    return shape


def box(x, y, width, height, radius=0):
    shape = QPainterPath()
    shape.addRoundedRect(QRectF(x, y, width, height), radius, radius)
    return shape


def polygon(points, radius=0):
    """A polygon with rounded corners; `radius` is one for all or one for each corner."""
    shape = QPainterPath()
    count = len(points)
    radii = radius if isinstance(radius, (list, tuple)) else [radius] * count
    for index, (x, y) in enumerate(points):
        corner = QPointF(x, y)
        before, after = QPointF(*points[index - 1]), QPointF(*points[(index + 1) % count])
        enter, leave = towards(corner, before, radii[index]), towards(corner, after, radii[index])
        shape.lineTo(enter) if index else shape.moveTo(enter)
        shape.quadTo(corner, leave)
    shape.closeSubpath()
    return shape


def towards(start, end, distance):
    way = end - start
    length = (way.x() ** 2 + way.y() ** 2) ** 0.5
    return start + way * (min(distance, length / 2) / length)


def star(x, y, outer, inner, points=5, radius=5, turn=-90):
    corners = []
    for index in range(points * 2):
        reach = inner if index % 2 else outer
        angle = (turn + index * 180 / points) * pi / 180
        corners.append((x + reach * cos(angle), y + reach * sin(angle)))
    return polygon(corners, [radius, radius * 0.6] * points)


def curve(points, closed=True):
    """A smooth line through the points."""
    shape = QPainterPath(QPointF(*points[0]))
    count = len(points)
    at = lambda index: QPointF(*points[index % count if closed else max(0, min(count - 1, index))])
    for index in range(count if closed else count - 1):
        before, start, end, after = (at(index + step) for step in (-1, 0, 1, 2))
        shape.cubicTo(start + (end - before) / 6, end - (after - start) / 6, end)
    if closed:
        shape.closeSubpath()
    return shape


def line(points, width, closed=False):
    """A thick line with round ends."""
    way = QPainterPath(QPointF(*points[0]))
    for point in points[1:]:
        way.lineTo(QPointF(*point))
    if closed:
        way.closeSubpath()
    return thick(way, width)


def thick(way, width):
    pen = QPainterPathStroker()
    pen.setWidth(width)
    pen.setCapStyle(Qt.PenCapStyle.RoundCap)
    pen.setJoinStyle(Qt.PenJoinStyle.RoundJoin)
    return pen.createStroke(way).simplified()


def arc(x, y, radius, start, sweep):
    """An open part of a circle; degrees, from the right, against the clock."""
    way = QPainterPath()
    area = QRectF(x - radius, y - radius, 2 * radius, 2 * radius)
    way.arcMoveTo(area, start)
    way.arcTo(area, start, sweep)
    return way
