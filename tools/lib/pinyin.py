"""Takes pinyin apart."""
import re
import unicodedata

TONES = "\u0304\u0301\u030c\u0300"  # the marks over ā á ǎ à
RHYMES = set("""a ai an ang ao e ei en eng er i -i ia ian iang iao ie in ing io iong iu
    o ong ou u ua uai uan uang ueng ui un uo ü üan üe ün""".split())


def without_tone(syllable):
    """The letters and the tone: xiǎo is xiao and 3. A light syllable has tone 0."""
    letters = unicodedata.normalize("NFD", syllable)
    tone = next((number for number, mark in enumerate(TONES, 1) if mark in letters), 0)
    return unicodedata.normalize("NFC", re.sub(f"[{TONES}]", "", letters)), tone


def split(syllable):
    """How a syllable starts, its rhyme and its tone: xiǎo is x, iao and 3.

    Rhymes that sound alike are the same, however they are written: yǒu has that of jiǔ, iu, and yuè that of lüè, üe.
    The i of zhi, chi, shi, ri, zi, ci and si sounds otherwise, and is called -i. What is no syllable raises ValueError.
    """
    letters, tone = without_tone(syllable)
    start, rhyme = re.fullmatch("([zcs]h|[bpmfdtnlgkhjqxrzcsyw]?)(.*)", letters).groups()
    if start in ("j", "q", "x", "y") and rhyme.startswith("u"):
        rhyme = "ü" + rhyme[1:]
    elif start in ("zh", "ch", "sh", "r", "z", "c", "s") and rhyme == "i":
        rhyme = "-i"
    elif start == "y" and not rhyme.startswith("i"):
        rhyme = "iu" if rhyme == "ou" else "i" + rhyme
    elif start == "w" and rhyme != "u":
        rhyme = {"ei": "ui", "en": "un"}.get(rhyme, "u" + rhyme)
    if rhyme not in RHYMES:
        raise ValueError(f"Mandarin has no syllable {syllable}")
    return start.strip("yw"), rhyme, tone
