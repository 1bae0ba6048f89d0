#!/usr/bin/env python3
"""Films a first turn in each language, for the page that explains the game. Build `walks` before; needs ffmpeg."""
import os
import subprocess
import tempfile
from pathlib import Path

SOURCE = Path(__file__).resolve().parent.parent.parent
FILMS = SOURCE / "assets" / "content" / "master" / "statics" / "how_to_play"
PICTURES_A_SECOND = 12.5


def film(language):
    with tempfile.TemporaryDirectory() as folder:
        environment = os.environ | {"FILM": folder, "FILM_LANGUAGE": language}
        subprocess.run([SOURCE / "scripts" / "walk", "aFirstTurnIsGuided"], env=environment, check=True)
        subprocess.run(
            ["ffmpeg", "-y", "-loglevel", "error", "-framerate", str(PICTURES_A_SECOND), "-i", f"{folder}/%04d.png"]
            + ["-vf", "scale=360:-2", "-c:v", "libvpx-vp9", "-crf", "38", "-b:v", "0", "-row-mt", "1"]
            + ["-pix_fmt", "yuv420p", "-bitexact", FILMS / f"{language}.webm"], check=True)


if __name__ == "__main__":
    FILMS.mkdir(exist_ok=True)
    for table in (SOURCE / "assets" / "texts" / "walkthrough").iterdir():
        film(table.stem)
