"""The same people small and from the side, as they walk and fight in a cave, and as they stand in a cabin."""
from parts import GOLD, INK, LINEN, SKINS, area, dark, dot, light, line

LEGS = {"stand": (56, 64), "step": (46, 74)}
# How the whole leans, where the feet are, the hand, and the tip of what it holds.
POSES = {
    "stand": ("", "stand", (70, 68), (92, 80)),
    "step": ("", "step", (70, 68), (92, 80)),
    "raise": ("rotate(-6 60 102)", "stand", (66, 42), (46, 12)),
    "strike": ("rotate(6 60 102)", "step", (84, 56), (114, 56)),
    "hit": ("rotate(-14 60 102)", "stand", (70, 68), (92, 80)),
    "dead": ("translate(34 -6) rotate(-86 60 102)", "stand", (70, 68), (92, 80)),
    "torch": ("", "stand", (80, 58), (84, 40)),
    "torch_step": ("", "step", (80, 58), (84, 40)),
}
LONG = ("robe", "smock", "gown")


def hair(kind, c):
    d = dark(c, 0.25)
    top = "M48 39Q43 19 62 20Q73 21 74 29Q65 27 60 32Q57 37 56 43Q50 45 48 39Z"
    return {
        "bald": "",
        "long": area("M48 36Q43 19 62 20Q73 21 74 29Q65 27 60 32Q58 44 59 60Q50 68 41 61Q47 48 48 36Z", c),
        "loose": area("M48 36Q43 19 62 20Q73 21 74 29Q65 27 60 32Q58 44 59 60Q50 70 38 62Q47 48 48 36Z", c),
        "bob": area("M48 36Q43 19 62 20Q73 21 74 29Q65 27 60 32Q58 42 58 50Q50 54 44 49Q47 44 48 36Z", c),
        "wig": area(top, c) + dot(50, 42, 5, d) + dot(50, 49, 5, c),
        "curls": "".join(
            dot(x, y, 7, c if n % 2 else d)
            for n, (x, y) in enumerate(((48, 46), (46, 38), (48, 28), (56, 22), (65, 22), (50, 53)))
        ),
        "afro": dot(58, 30, 16, c),
        "mop": area(top, c) + "".join(dot(x, y, 5, c) for x, y in ((50, 26), (57, 21), (65, 21), (71, 26))),
        "bun": area(top, c) + dot(47, 23, 6, d),
        "braid": area(top, c) + line("M50 42Q44 52 46 64", c, 6) + line("M46 64v3", "#b8403a", 5),
        "tied": area(top, c) + line("M49 42Q43 50 45 58", c, 6),
    }.get(kind, area(top, c))


def beard(kind, c):
    full = "M56 40Q57 51 66 51Q75 50 75 42Q70 40 66 41Q60 43 56 40Z"
    return {
        "full": area(full, c),
        "stubble": area(full, c, 0.3),
        "braided": area(full, c) + line("M67 50l2 9", c, 4),
        "long": area("M56 40Q58 54 66 64Q75 56 75 42Q70 40 66 41Q60 43 56 40Z", c),
        "goatee": area("M66 45Q71 44 74 45Q74 53 70 54Q66 51 66 45Z", c) + line("M68 41l6 1", c, 2.6),
        "chops": area("M55 34Q56 46 63 47Q63 42 59 40Z", c),
    }.get(kind, line("M67 41l8 1.4", c, 3))


def hat(kind, c):
    d, dome = dark(c, 0.3), "M46 31Q46 15 61 15Q76 15 76 29Q60 26 46 31Z"
    return {
        "tricorn": area("M41 30Q50 22 52 15Q61 9 70 15Q74 22 82 29Q60 22 41 30Z", c)
        + line("M42 30Q60 22 81 29", GOLD, 1.7),
        "bicorn": area("M40 31Q46 9 61 9Q78 9 83 31Q60 21 40 31Z", c)
        + line("M41 31Q60 21 82 31", GOLD, 1.7)
        + dot(68, 17, 3, "#b8403a"),
        "feather": area("M50 25Q50 12 61 12Q72 12 73 25Z", c)
        + line("M51 23h21", "#8c2f28", 3)
        + dot(61, 26, 21, d, 4)
        + area("M54 22Q40 18 34 8Q48 8 58 18Z", LINEN),
        "bandana": area(dome, c) + area("M47 28L34 32L41 40Z", d),
        "kerchief": area(dome, c) + area("M46 31Q44 44 48 50Q56 46 56 30Z", d),
        "cap": area(dome, c) + line("M47 29Q61 24 75 27", light(c), 5),
        "flatcap": area("M44 28Q42 15 61 15Q82 14 80 27Q62 24 44 28Z", c),
        "straw": area("M51 25Q51 13 61 13Q71 13 72 25Z", light(c))
        + line("M52 22h19", "#7d3b30", 3)
        + dot(61, 26, 22, c, 4),
        "turban": area("M45 32Q40 13 61 12Q82 13 77 30Q60 24 45 32Z", c)
        + line("M46 27Q58 16 74 18M48 31Q62 20 77 24", d, 1.6)
        + dot(75, 23, 2.4, "#a8322c"),
        "fez": area("M51 28L54 12Q62 9 70 12L73 27Q61 23 51 28Z", c) + line("M61 11Q48 12 48 22", INK, 1.6),
        "helmet": area(dome, "#aebbc8") + line("M40 31Q60 25 83 29", "#c3ced9", 4),
        "hood": area("M44 56Q38 13 61 13Q78 14 76 28Q64 24 59 32Q58 44 60 54Z", c),
        "mobcap": area("M45 31Q40 13 61 13Q81 13 77 29Q60 24 45 31Z", c) + line("M47 28Q60 23 76 26", "#5a7fa6", 2),
    }.get(kind, area(dome, c))


def clothed(kind, c, trim, legs):
    """With its legs, but without the arm."""
    d, long = dark(c, 0.3), kind in LONG
    hem = 95 if long else 85
    body = f"M48 53Q60 44 72 53L{78 if long else 77} {hem}Q60 {hem + 4} {42 if long else 43} {hem}Z"
    shade = f"M66 49L72 53L{78 if long else 77} {hem}Q70 {hem + 2} 65 {hem + 2}Z"
    drawn = "".join(
        line(f"M{hip} 80L{foot} 97", "#4a4038", 7.5) + area(f"M{foot - 4.5} 92h9l1 5q6 1 6 6h-16z", "#241d1b")
        for hip, foot in zip(LEGS["stand"], LEGS[legs])
    )
    drawn += area(body, c) + area(shade, d, 0.7)
    if kind in ("coat", "officer", "fur", "waistcoat", "doublet"):
        drawn += area("M59 48h9l-4 17z", LINEN) + line(f"M68 49L64 66L67 {hem + 2}", trim, 1.6)
    if kind == "fur":
        drawn += line("M52 51Q62 46 70 53", trim, 7)
    if kind == "officer":
        drawn += line("M51 54h12", trim, 4)
    if kind == "jerkin":
        drawn += line("M50 56L74 80", "#2e2019", 4) + dot(63, 69, 2.4, GOLD)
    if kind == "jersey":
        drawn += line("M47 62Q60 66 73 62M46 70Q60 74 75 70M45 78Q60 82 76 78", trim, 2.6) + line(
            "M54 50Q62 56 69 51", "#b8403a", 4.5
        )
    else:
        drawn += line("M46 73Q60 77 75 73", trim if long else "#2b2019", 4)
    return drawn


def sleeve_of(kind, cloth, trim):
    """A shirt's, where the coat has none."""
    return dark(trim if kind in ("jerkin", "apron") else LINEN if kind in ("waistcoat", "bodice") else cloth, 0.12)


def figure(row, looks, pose, holds="sword"):
    """`looks` are the kinds and colours of hair, clothes, beard and hat."""
    lean, legs, (hx, hy), (tx, ty) = POSES[pose]
    skin, shade = SKINS[row["skin"]][:2]
    kind, cloth, trim = looks["clothes"]
    drawn = (
        clothed(kind, cloth, trim, legs)
        + area("M56 44h11v8q-5 4-11 0z", shade)
        + dot(61, 36, 12.5, skin)
        + area("M73 34l4 5q-2 2-5 1z", skin)
    )
    if "beard" in looks:
        drawn += beard(*looks["beard"])
    drawn += hair(*looks["hair"])
    hurt = pose in ("hit", "dead")
    drawn += line("M66 33l4 3M70 33l-4 3", INK, 1.4) if hurt else dot(68, 35, 1.7, INK, 2.1)
    drawn += line("M65 31Q68 29.5 71 31", dark(looks["hair"][1], 0.25), 1.6)
    if "hat" in looks:
        drawn += hat(*looks["hat"])
    if "patch" in row.get("with", ""):
        drawn += line("M52 30L74 37", INK, 1.4) + dot(68, 35, 3, INK)
    if pose.startswith("torch"):
        drawn += line(f"M{hx - 1} {hy + 6}L{tx} {ty}", "#6b4424", 4)
    elif holds == "sword":
        drawn += line(f"M{hx} {hy}L{tx} {ty}", "#cfd6de", 3) + line(
            f"M{hx + (tx - hx) * 0.12 - (ty - hy) * 0.16:.1f} {hy + (ty - hy) * 0.12 + (tx - hx) * 0.16:.1f}"
            f"L{hx + (tx - hx) * 0.12 + (ty - hy) * 0.16:.1f} {hy + (ty - hy) * 0.12 - (tx - hx) * 0.16:.1f}",
            GOLD,
            2.4,
        )
    elif holds == "staff":
        drawn += line(f"M{hx + 2} 28V102", "#6b4424", 3.4)
    elif holds == "basket":
        drawn += line("M76 66l-4-9M80 66v-11M84 66l4-9", "#5f9e4a", 3) + area("M70 65h20l-3 12H73z", "#b98a4a")
    drawn += line(f"M58 55L{hx} {hy}", sleeve_of(kind, cloth, trim), 7.5) + dot(hx, hy, 3.8, skin)
    if lean:
        drawn = f'<g transform="{lean}">{drawn}</g>'
    return '<ellipse cx="60" cy="103" rx="20" ry="5" fill="#000" opacity=".3"/>' + drawn


def standing(row, looks):
    """From the front, and as high as a cabin lets him stand."""
    skin = SKINS[row["skin"]][0]
    kind, cloth, trim = looks["clothes"]
    hair_kind, hair_colour = looks["hair"]
    drawn = line("M31 40V49M37 40V49", "#241d1b", 4.4)
    drawn += line("M27 23L21.5 34M41 23L46.5 34", sleeve_of(kind, cloth, trim), 4.4)
    if hair_kind in ("long", "loose", "curls", "bob", "afro", "wig"):
        drawn += area("M26.5 12Q25 5 34 5Q43 5 41.5 12L43 23H25Z", dark(hair_colour, 0.2))
    drawn += (
        area("M27 20Q34 17 41 20L45 42Q34 44 23 42Z", cloth)
        + area("M31.5 19h5l-2.5 9z", LINEN)
        + line("M24.5 33Q34 35.5 43.5 33", trim, 2)
    )
    drawn += (
        dot(34, 13, 6.4, skin)
        + area("M27.5 12Q27 5.5 34 5.5Q41 5.5 40.5 12Q34 7.5 27.5 12Z", hair_colour)
        + dot(31.6, 13, 0.8, INK)
        + dot(36.4, 13, 0.8, INK)
    )
    if "beard" in looks and looks["beard"][0] in ("full", "long", "braided"):
        drawn += area("M27.8 14Q34 17 40.2 14Q40 22 34 22Q28 22 27.8 14Z", looks["beard"][1])
    if "hat" in looks:
        hat_kind, colour = looks["hat"]
        wide = hat_kind in ("tricorn", "bicorn", "feather", "straw")
        drawn += area(
            "M22 10.5Q28 7 29 3.5Q34 .5 39 3.5Q40 7 46 10.5Q34 6.5 22 10.5Z"
            if wide
            else "M27 10.5Q26.5 2.5 34 2.5Q41.5 2.5 41 10.5Q34 7 27 10.5Z",
            colour,
        )
    return drawn
