#!/usr/bin/python3
"""Makes assets/fonts: one rounded family for English, Turkish, Persian and Arabic.

The openly licensed source comes as one file for each script; this joins them, gives Persian its own
shapes of the digits and all Latin digits one width (so that a counter stands still), takes the dots from
under a last Persian yeh, centres a line of text on its capitals and digits, and drops what no text uses.

Needs npm, and Debian's python3-fonttools and python3-brotli.
"""
import subprocess
import tempfile
from pathlib import Path

from fontTools.merge import Merger
from fontTools.subset import Options, Subsetter
from fontTools.ttLib import TTFont
from fontTools.ttLib.tables._g_l_y_f import Glyph

PACKAGE = "@fontsource/baloo-bhaijaan-2@5.3.0"
FAMILY = "Brisundal"
WEIGHTS = {500: "Medium", 700: "Bold"}
FONTS = Path(__file__).resolve().parent.parent / "fonts"

# The texts of the game, and the names that players of these languages write.
LETTERS = [*range(0x20, 0x180), *range(0x600, 0x700), *range(0x2010, 0x2027), *map(ord, "€₺™−×÷•…‹›√")]
# Marks that only steer the direction of text. Without a glyph they would tear a line into several fonts.
INVISIBLE = [0x200B, 0x200C, 0x200D, 0x200E, 0x200F, 0x2060, 0x061C, *range(0x202A, 0x202F), *range(0x2066, 0x206A)]

# Joining, marks and kerning. No "fi" in one piece: Turkish needs the dot.
FEATURES = ["ccmp", "locl", "init", "medi", "fina", "rlig", "mark", "mkmk", "kern"]

# In thousandths of the size. Half of ASCENT - DESCENT is the middle of a line: it lies on the middle of the digits.
ASCENT, DESCENT = 960, 380


def main():
    with tempfile.TemporaryDirectory() as folder:
        work = Path(folder)
        packed = subprocess.run(
            ["npm", "pack", "--silent", PACKAGE], cwd=work, check=True, capture_output=True, text=True
        )
        subprocess.run(["tar", "xzf", packed.stdout.strip()], cwd=work, check=True)
        FONTS.mkdir(exist_ok=True)
        (FONTS / "LICENSE").write_text((work / "package/LICENSE").read_text())
        for weight, style in WEIGHTS.items():
            font = joined(work, weight)
            add_invisible_marks(font)
            keep_only_needed(font)
            take_dots_from_last_persian_yeh(font)
            measure(font)
            rename(font, style)
            target = FONTS / f"brisundal_{style.lower()}.ttf"
            font.recalcTimestamp, font["head"].created, font["head"].modified = False, 0, 0
            font.save(target)
            check(target)


def joined(work, weight):
    parts = []
    for script in ("latin", "latin-ext", "arabic"):
        part = TTFont(work / f"package/files/baloo-bhaijaan-2-{script}-{weight}-normal.woff2")
        part.flavor = None
        use_persian_digits(part)
        use_equal_digits(part)
        parts.append(work / f"{script}-{weight}.ttf")
        part.save(parts[-1])
    return Merger().merge([str(part) for part in parts])


def use_persian_digits(font):
    names = set(font.getGlyphOrder())
    for table in font["cmap"].tables:
        for code in range(0x6F0, 0x6FA):
            persian = table.cmap.get(code, "").replace(".urdu", ".persian")
            if persian in names:
                table.cmap[code] = persian


def use_equal_digits(font):
    names = set(font.getGlyphOrder())
    for table in font["cmap"].tables:
        for code in range(ord("0"), ord("9") + 1):
            equal = f"tabular{table.cmap.get(code)}"
            if equal in names:
                table.cmap[code] = equal


def add_invisible_marks(font):
    name = "invisible"
    font.setGlyphOrder([*font.getGlyphOrder(), name])
    font["glyf"].glyphs[name] = Glyph()
    font["glyf"].glyphOrder = font.getGlyphOrder()
    font["hmtx"].metrics[name] = (0, 0)
    for table in font["cmap"].tables:
        for code in INVISIBLE:
            table.cmap.setdefault(code, name)


def keep_only_needed(font):
    options = Options()
    options.layout_features = FEATURES
    options.hinting = False
    options.glyph_names = False
    options.name_IDs = ["*"]
    options.notdef_outline = True
    options.drop_tables += ["STAT"]
    subsetter = Subsetter(options)
    subsetter.populate(unicodes=LETTERS + INVISIBLE)
    subsetter.subset(font)


def substitutions(font, feature):
    table = font["GSUB"].table
    records = [record.Feature for record in table.FeatureList.FeatureRecord if record.FeatureTag == feature]
    for number in sorted({number for record in records for number in record.LookupListIndex}):
        for part in table.LookupList.Lookup[number].SubTable:
            yield getattr(part, "ExtSubTable", part)


def take_dots_from_last_persian_yeh(font):
    """After another yeh, as in the word for golden, the source draws the Arabic pair, with dots under both."""
    persian, arabic, dotless = (font.getBestCmap()[code] for code in (0x6CC, 0x64A, 0x649))
    last = next(substitutions(font, "fina")).mapping
    for pairs in substitutions(font, "rlig"):
        for place in ("init", "medi"):
            form = next(substitutions(font, place)).mapping
            right = next(pair for pair in pairs.ligatures[form[arabic]] if pair.Component == [last[dotless]])
            for first in (form[persian], form[arabic]):
                for pair in pairs.ligatures[first]:
                    if pair.Component == [last[persian]]:
                        pair.LigGlyph = right.LigGlyph


def measure(font):
    line, system = font["hhea"], font["OS/2"]
    line.ascent, line.descent, line.lineGap = ASCENT, -DESCENT, 0
    system.sTypoAscender, system.sTypoDescender, system.sTypoLineGap = ASCENT, -DESCENT, 0
    system.usWinAscent, system.usWinDescent = ASCENT, DESCENT


def rename(font, style):
    names = font["name"]
    kept = {0: str(names.getDebugName(0)), 13: "SIL Open Font License 1.1", 14: "http://scripts.sil.org/OFL"}
    legacy = "Bold" if style == "Bold" else "Regular"
    family = FAMILY if style == "Bold" else f"{FAMILY} {style}"
    names.names = []
    for key, text in {
        **kept,
        1: family,
        2: legacy,
        4: f"{FAMILY} {style}",
        6: f"{FAMILY}-{style}",
        16: FAMILY,
        17: style,
    }.items():
        names.setName(text, key, 3, 1, 0x409)


def check(path):
    needed = {
        "English": "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789",
        "Turkish": "ÇĞİÖŞÜçğıöşüÂÎÛâîû₺",
        "Persian": "ءآأؤئابپتثجچحخدذرزژسشصضطظعغفقکگلمنوهی۰۱۲۳۴۵۶۷۸۹",
        "Arabic": "ءآأؤإئابةتثجحخدذرزسشصضطظعغفقكلمنهوىي٠١٢٣٤٥٦٧٨٩ًٌٍَُِّْ",
        "signs": "!?.,:;'\"()[]/+-−=%&@#*_…•×«»“”‘’–—٬٫،؟؛٪\u200c\u200e\u200f\u2066\u2067\u2068\u2069",
    }
    covered = TTFont(path).getBestCmap()
    for group, letters in needed.items():
        missing = [letter for letter in letters if ord(letter) not in covered]
        if missing:
            raise SystemExit(f"{path.name} lacks {group}: {missing}")
    print(f"{path.name}: {path.stat().st_size // 1024} KB, {len(covered)} characters")


if __name__ == "__main__":
    main()
