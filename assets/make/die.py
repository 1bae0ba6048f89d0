#!/usr/bin/python3
"""Makes the shape of the 3D dice and their shadow.

Needs Debian's python3-pyqt6, python3-numpy and qt6-quick3d-dev-tools.
"""
import os
import subprocess
from pathlib import Path
from tempfile import TemporaryDirectory

import numpy
from PyQt6.QtGui import QImage

FOLDER = Path(__file__).resolve().parent.parent / "die"
BALSAM = "/usr/lib/qt6/bin/balsam"  # turns models into meshes

HALF = 0.5
RADIUS = 0.13  # of the edges
BENDS = 4  # steps around half an edge
LINES = 2 * BENDS + 2  # of the grid that covers a face

# Out, right and up of the faces one to six. Opposite faces add up to seven. DieMotion knows them, too.
FACES = (
    ((0, 0, 1), (1, 0, 0), (0, 1, 0)),
    ((0, -1, 0), (1, 0, 0), (0, 0, 1)),
    ((1, 0, 0), (0, 0, -1), (0, 1, 0)),
    ((-1, 0, 0), (0, 0, 1), (0, 1, 0)),
    ((0, 1, 0), (1, 0, 0), (0, 0, -1)),
    ((0, 0, -1), (-1, 0, 0), (0, 1, 0)),
)


def line(index):
    """Where a line of the grid is: its end of the flat, how far it has gone around the edge, how far across the skin."""
    side = 1 if index > BENDS else -1
    bend = (index - BENDS - 1 if index > BENDS else BENDS - index) / BENDS  # 0 on the flat, 1 at the next face
    angle = bend * numpy.pi / 4
    flat = HALF - RADIUS
    across = (flat + RADIUS * angle) / (flat + RADIUS * numpy.pi / 4)
    return side * flat, side * numpy.tan(angle), (1 + side * across) / 2


def vertex(face, column, row):
    out, right, up = numpy.array(FACES[face], float)
    (x, slope_x, skin_x), (y, slope_y, skin_y) = line(column), line(row)
    normal = out + right * slope_x + up * slope_y
    normal /= numpy.linalg.norm(normal)
    position = out * (HALF - RADIUS) + right * x + up * y + normal * RADIUS
    return position, normal, ((face % 3 + skin_x) / 3, (face // 3 + skin_y) / 2)


def shape():
    """A cube of size 1 with round edges. Its skin is a cover: one to three in the lower row, four to six above."""
    model = []
    for face in range(6):
        for row in range(LINES):
            for column in range(LINES):
                for kind, values in zip(("v", "vn", "vt"), vertex(face, column, row)):
                    model.append(" ".join((kind, *(f"{value:.7f}" for value in values))))
                here = (face * LINES + row) * LINES + column + 1
                if column and row:
                    for corners in ((-LINES - 1, -LINES, 0), (-LINES - 1, 0, -1)):
                        model.append("f " + " ".join("/".join([str(here + corner)] * 3) for corner in corners))
    with TemporaryDirectory() as folder:
        (Path(folder) / "die.obj").write_text("\n".join(model))
        environment = os.environ | {"QT_QPA_PLATFORM": "offscreen"}
        subprocess.run([BALSAM, "-o", folder, f"{folder}/die.obj"], check=True, env=environment)
        (mesh,) = Path(folder).glob("meshes/*.mesh")
        (FOLDER / "die.mesh").write_bytes(mesh.read_bytes())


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
    FOLDER.mkdir(exist_ok=True)
    shape()
    shadow()
    print("a die and its shadow")


if __name__ == "__main__":
    main()
