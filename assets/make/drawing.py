"""Shapes, and the one way in which every picture is drawn: soft light from above, a light rim, a dark lower edge
as if pressed out of candy, and one thick dark outline. Qt Svg knows no clipping, so shapes are cut here."""
from math import cos, pi, sin
from typing import NamedTuple

from PyQt6.QtCore import QPointF, QRectF, Qt
from PyQt6.QtGui import QPainterPath, QPainterPathStroker, QTransform

from curves import smooth
from palette import MATERIALS

SUBJECT = 0.88
OUTLINE = 4.2
EDGE = 6.5
RIM = 2.4
FINE = 2048


class Sheet(NamedTuple):
    """What a picture is drawn on.

    A sheet without a frame is filled by its subject, wherever that was drawn. With a frame, all stays in its place, and
    what leaves the frame is cut off.
    """

    size: int
    line: float  # how thick lines, edges and rims are
    frame: QPainterPath | None = None


ICON = Sheet(128, 1)
SCENE = Sheet(512, 1.9)


class Picture:
    """Layers of one picture; `line` is how thick its lines are."""

    def __init__(self, line=1.0):
        self.line = line
        self.layers = []

    def fill(self, shape, colour, opacity=1.0):
        self.layers.append((shape, colour, opacity, 0))

    def outline(self, shape, material):
        self.layers.append((shape, MATERIALS[material].ink, 1.0, OUTLINE * self.line))

    def solid(self, shape, material, edge=EDGE, rim=RIM, outline=True):
        """A thing of its own: returns its front, on which more can be drawn."""
        colours = MATERIALS[material]
        if outline:
            self.outline(shape, material)
        self.fill(shape, colours.edge)
        front = shape & moved(shape, 0, -edge * self.line) if edge else shape
        if rim:
            self.fill(front, colours.light)
            lit = front & moved(front, 0, rim * self.line)
        else:
            lit = front
        self.fill(lit, material)
        return lit

    def shine(self, front, centre, width, height, opacity=0.45):
        """The soft reflection of the light on a rounded surface."""
        self.fill(front & ellipse(centre[0], centre[1], width, height), "shine", opacity)

    def include(self, draw, place):
        """Another drawing as a part of this one; its lines are as thick as the others here."""
        growth = abs(place.determinant()) ** 0.5
        part = Picture(self.line / growth)
        draw(part)
        for shape, colour, opacity, outline in part.layers:
            self.layers.append((place.map(shape), colour, opacity, outline * growth))

    def cut(self, frame):
        """Leaves out all that is outside of the frame."""
        layers = []
        for shape, colour, opacity, outline in self.layers:
            whole = shape | thick(shape, 2 * outline) if outline else shape
            if not frame.contains(whole):
                shape, outline = whole & frame, 0
            if not shape.isEmpty():
                layers.append((shape, colour, opacity, outline))
        self.layers = layers

    def bounds(self):
        box = QRectF()
        for shape, _, _, outline in self.layers:
            box = box.united(shape.boundingRect().adjusted(-outline, -outline, outline, outline))
        return box

    def svg(self, size, place):
        lines, gradients = [], {}
        fine = FINE / size  # strokes are made of lines as short as their size asks
        for shape, colour, opacity, outline in self.layers:
            shape = scaled(place.map(shape), fine, 0, 0)
            if outline:
                shape = grown(shape, outline * place.m11() * fine)
            look = f'fill="{paint(colour, gradients, size)}"'
            if opacity < 1:
                look += f' opacity="{number(opacity)}"'
            lines.append(f'<path {look} d="{path_data(scaled(shape, 1 / fine, 0, 0), size)}"/>')
        head = f'<svg xmlns="http://www.w3.org/2000/svg" width="{size}" height="{size}" viewBox="0 0 {size} {size}"'
        return "\n".join([f'{head} fill-rule="evenodd">', "<defs>", *gradients.values(), "</defs>", *lines, "</svg>\n"])


PICTURES = {}


def drawn(name, *arguments, sheet=ICON, **options):
    """Stands above a function that draws the picture of this name, or several of a kind."""

    def remember(draw):
        PICTURES[name] = sheet, lambda picture: draw(picture, *arguments, **options)
        return draw

    return remember


def rendered(sheet, draw):
    if sheet.frame is not None:
        picture = Picture(sheet.line)
        draw(picture)
        picture.cut(sheet.frame)
        seen = sheet.frame.boundingRect()
        growth = sheet.size / seen.width()
        return picture.svg(sheet.size, QTransform.fromScale(growth, growth).translate(-seen.x(), -seen.y()))
    return filled(sheet, draw)


def filled(sheet, draw):
    """Draws until it knows the zoom at which the subject fills its share of the sheet: lines don't grow with it."""
    zoom = 1.0
    for _ in range(5):
        picture = Picture(sheet.line / zoom)
        draw(picture)
        box = picture.bounds()
        place = QTransform()
        place.translate(sheet.size / 2, sheet.size / 2)
        place.scale(zoom, zoom)
        place.translate(-box.center().x(), -box.center().y())
        zoom = SUBJECT * sheet.size / max(box.width(), box.height())
    return picture.svg(sheet.size, place)


def paint(colour, gradients, size):
    if colour.startswith("#"):
        return colour
    if colour not in gradients:
        gradients[colour] = gradient(colour, size)
    return f"url(#{colour})"


def gradient(name, size):
    if name == "glow":
        middle = f'cx="{size / 2}" cy="{size / 2}" r="{SUBJECT * size / 2}"'
        stops = stop(0, "#FFFFFF", 0.7) + stop(1, "#FFFFFF", 0)
        return f'<radialGradient id="glow" gradientUnits="userSpaceOnUse" {middle}>{stops}</radialGradient>'
    if name == "shine":
        stops = stop(0, "#FFFFFF") + stop(1, "#FFFFFF", 0.15)
    else:
        made = MATERIALS[name]
        stops = stop(0, made.light) + stop(0.45, made.base) + stop(1, made.deep)
    return f'<linearGradient id="{name}" x1="0" y1="0" x2="0" y2="1">{stops}</linearGradient>'


def stop(at, colour, opacity=1):
    clear = f' stop-opacity="{opacity}"' if opacity < 1 else ""
    return f'<stop offset="{at}" stop-color="{colour}"{clear}/>'


def number(value):
    return f"{value:.2f}".rstrip("0").rstrip(".") or "0"


def path_data(shape, size):
    """The shape in steps from corner to corner: they are shorter to write than places."""
    digits = 2 if size <= 128 else 1
    parts, run, pen = [], [], (0, 0)

    def add(letter, points):
        nonlocal pen
        points = [(round(x, digits), round(y, digits)) for x, y in points]
        parts.append(letter + " ".join(number(value) for x, y in points for value in (x - pen[0], y - pen[1])))
        pen = points[-1]

    def finish_run():
        for points in smooth(run, size):
            add("c" if len(points) > 1 else "l", points)
        run.clear()

    elements = [shape.elementAt(index) for index in range(shape.elementCount())]
    for index, element in enumerate(elements):
        at = (element.x, element.y)
        if element.type == QPainterPath.ElementType.LineToElement:
            run.append(at)
        elif element.type == QPainterPath.ElementType.MoveToElement:
            finish_run()
            parts.append("Z" if parts else "")
            pen = (0, 0)
            add("M", [at])
            run.append(at)
        elif element.type == QPainterPath.ElementType.CurveToElement:
            finish_run()
            ends = [(elements[index + step].x, elements[index + step].y) for step in range(3)]
            add("c", ends)
            run.append(ends[-1])
    finish_run()
    return "".join(parts).replace(" -", "-") + ("Z" if parts else "")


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


def grown(shape, width):
    """The shape with an outline of this width around it: the side of the outline that is outside of the shape."""
    return closed(side for side in sides(thick(closed(sides(shape)), 2 * width)) if not shape.contains(side[0]))


def sides(shape):
    return shape.toSubpathPolygons(QTransform())


def closed(sides):
    shape = QPainterPath()
    for side in sides:
        shape.addPolygon(side)
        shape.closeSubpath()
    return shape


def arc(x, y, radius, start, sweep):
    """An open part of a circle; degrees, from the right, against the clock."""
    way = QPainterPath()
    area = QRectF(x - radius, y - radius, 2 * radius, 2 * radius)
    way.arcMoveTo(area, start)
    way.arcTo(area, start, sweep)
    return way
