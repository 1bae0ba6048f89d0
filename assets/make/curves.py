"""Cutting shapes turns their curves into many short lines. Here they become curves again: the game reads and draws a picture
in two thirds of the time."""
import numpy

FLAW = 1 / 4000  # how far a curve may stray from the lines, as a share of the picture
BEND = FLAW / 5  # what bends less is a line
STEPS = 4  # in which each line is looked at


def smooth(corners, size):
    """From the first corner on, yields the end of each line and the three points of each curve."""
    if len(corners) < 2:
        return
    places = numpy.array(corners, float)
    whole = places[-1] - places[0]
    length = numpy.hypot(*whole)
    away = numpy.abs(numpy.cross(places - places[0], whole)) / length if length else numpy.hypot(*(places - places[0]).T)
    if len(corners) == 2 or away.max() <= BEND * size:
        yield [corners[-1]]
        return
    flaws, bends = nearest_curve(places, hopeless=20 * FLAW * size)
    if flaws.max() <= FLAW * size:
        yield [*map(tuple, bends), corners[-1]]
        return
    worst = min(max(1, round(flaws.argmax() / STEPS)), len(corners) - 2)
    yield from smooth(corners[: worst + 1], size)
    yield from smooth(corners[worst:], size)


def nearest_curve(places, hopeless):
    """The curve between the first and the last place that is nearest to the lines through all: how far it is from each step
    along these, and its two inner points."""
    steps = numpy.arange(1, STEPS + 1)[:, None] / STEPS
    lines = numpy.diff(places, axis=0)
    way = (places[:-1, None] + lines[:, None] * steps).reshape(-1, 2)
    at = numpy.cumsum(numpy.repeat(numpy.hypot(*lines.T), STEPS))
    at /= at[-1]
    start, end = places[0], places[-1]
    for _ in range(4):
        back = 1 - at
        early, late = 3 * back**2 * at, 3 * back * at**2
        rest = way - numpy.outer(back**3, start) - numpy.outer(at**3, end)
        both, scale = early @ late, (early @ early) * (late @ late) - (early @ late) ** 2
        first = ((late @ late) * (early @ rest) - both * (late @ rest)) / scale
        second = ((early @ early) * (late @ rest) - both * (early @ rest)) / scale
        missed = numpy.outer(early, first) + numpy.outer(late, second) - rest
        if abs(missed).max() > hopeless:
            break
        # Each step then looks for its own nearest place on the curve
        speed = numpy.outer(back**2, first - start) + numpy.outer(2 * back * at, second - first) + numpy.outer(at**2, end - second)
        at = numpy.clip(at - (missed * speed).sum(1) / numpy.maximum(3 * (speed**2).sum(1), 1e-9), 0, 1)
    return numpy.hypot(*missed.T), (first, second)
