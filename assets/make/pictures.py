#!/usr/bin/python3
"""Makes assets/pictures/*.svg from the drawings in treasures.py, dice.py and signs.py.

Needs Debian's python3-pyqt6: shapes are cut with Qt's own paths.
"""
from importlib import import_module
from pathlib import Path

from drawing import PICTURES, rendered

FOLDER = Path(__file__).resolve().parent.parent / "pictures"


def main():
    for drawings in ("treasures", "dice", "signs"):
        import_module(drawings)
    FOLDER.mkdir(exist_ok=True)
    for name, draw in PICTURES.items():
        (FOLDER / f"{name}.svg").write_text(rendered(draw))
    print(f"{len(PICTURES)} pictures")


if __name__ == "__main__":
    main()
