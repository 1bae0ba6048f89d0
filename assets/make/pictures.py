#!/usr/bin/python3
"""Makes every SVG in assets/pictures from the drawings in the files beside this one: those that `DRAWINGS` names, and
each feature's own, FOLDER_pictures.py.

Needs Debian's python3-pyqt6 and python3-numpy: shapes are cut with Qt's own paths. It takes a minute.
"""
from importlib import import_module
from pathlib import Path

from drawing import PICTURES, rendered

DRAWINGS = ("treasures", "dice", "signs", "avatars", "hairstyles", "characters", "scenes")
FOLDER = Path(__file__).resolve().parent.parent / "pictures"


def main():
    for drawings in DRAWINGS + tuple(sorted(file.stem for file in Path(__file__).parent.glob("*_pictures.py"))):
        import_module(drawings)
    (FOLDER / "avatar").mkdir(parents=True, exist_ok=True)
    for name, (sheet, draw) in PICTURES.items():
        (FOLDER / f"{name}.svg").write_text(rendered(sheet, draw))
    print(f"{len(PICTURES)} pictures")


if __name__ == "__main__":
    main()
