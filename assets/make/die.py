#!/usr/bin/python3
"""Translates the shaders that draw the dice for every graphics system, and makes their shadow.

Needs Debian's python3-pyqt6, python3-numpy and qt6-shader-baker.
"""
import os
import subprocess
from pathlib import Path

import numpy
from PyQt6.QtGui import QImage

FOLDER = Path(__file__).resolve().parent.parent / "die"
BAKER = "/usr/lib/qt6/bin/qsb"
# Not for OpenGL ES 2, whose drivers lack `textureGrad`: there the dice would be missing all the same.
LANGUAGES = ("--glsl", "300 es,120,150", "--hlsl", "50", "--msl", "12")


def shaders():
    environment = os.environ | {"QT_HASH_SEED": "0"}  # or they come in another order each time
    for shader in FOLDER / "die.vert", FOLDER / "die.frag":
        subprocess.run([BAKER, *LANGUAGES, "-o", f"{shader}.qsb", shader], env=environment, check=True)


def shadow():
    """Soft, to be laid on the table below a die."""
    side = 64
    core = 0.42  # of the way from the middle to the rim, all dark
    away = abs(numpy.arange(side) + 0.5 - side / 2) / (side / 2)
    beyond = numpy.maximum(0, away - core) / (1 - core)
    dark = numpy.maximum(0, 1 - numpy.hypot(beyond[:, None], beyond[None, :]))
    pixels = numpy.zeros((side, side, 4), numpy.uint8)
    pixels[:, :, 3] = numpy.round(255 * dark * dark * (3 - 2 * dark))
    QImage(pixels.tobytes(), side, side, 4 * side, QImage.Format.Format_RGBA8888).save(str(FOLDER / "shadow.png"))


def main():
    shaders()
    shadow()
    print("a die and its shadow")


if __name__ == "__main__":
    main()
