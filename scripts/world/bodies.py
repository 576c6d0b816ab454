"""The players' bodies as models, which try on clothes: the people of people.json in the round.

A face is put on by the measures of parts.py, so that it is the one of the portrait. The meshes' names say what they
are: those of a body have a B, face and hair the number of their portrait, clothes that of their row in
SDPersonalEquipment.
"""
import json
from math import cos, radians, sin, sqrt

import models
import parts
from models import between, bone, box, strip

UNIT, EYES = 0.0065, 4.04  # of the portraits' ground, and where its 165 lies
HAIR_ENDS = {"cropped": 188, "short": 200, "tied": 206, "long": 296, "loose": 312}  # at the back
FULL_BEARD = [(0, 190), (30, 193), (60, 188), (100, 162)]  # its upper edge, by the angle from the nose
WOOL, LEATHER, DARK_LEATHER = "#2a4a86", "#5b3d28", "#2b2019"


def tube(colour, rings, *words):
    return models.tube(colour, rings, "sides=14", *words)


def bend(start, middle, end, steps=6):
    """Points of the curve that SVG calls Q."""
    shares = [((1 - t) ** 2, 2 * t * (1 - t), t * t) for t in (n / steps for n in range(steps + 1))]
    return [tuple(a * p + b * q + c * r for p, q, r in zip(start, middle, end)) for a, b, c in shares]


class Head:
    def __init__(self, row):
        self.row, self.skin = row, parts.SKINS[row["skin"]]
        self.style, colour = row["hair"].split()
        self.colour = "#" + colour
        width, jaw, jaw_y, chin, chin_y = parts.HEADS[row["head"]]
        self.outline = [
            (103, 8), (107, width * 0.5), (116, width * 0.77), (130, width * 0.94), (148, width), (168, width),
            (jaw_y - 12, (jaw + width) / 2), (jaw_y, jaw), (chin_y - 8, chin + 12), (chin_y, chin),
        ]

    def around(self, angle, y, out):
        """So far off the head, at an angle from the nose."""
        radius = between(self.outline, y) * UNIT + out
        return radius * sin(radians(angle)), EYES - (y - 165) * UNIT, radius * cos(radians(angle))

    def feature(self, colour, upper, lower, lift=0.2):
        """What a portrait has between two lines."""
        def on_face(x, y):
            radius, aside = between(self.outline, y) * UNIT, (x - 150) * UNIT
            return aside, EYES - (y - 165) * UNIT, sqrt(max(radius**2 - aside**2, 0)) + 0.012

        return strip(colour, [[on_face(*point) for point in edge] for edge in (upper, lower)], f"lift={lift}")

    def line(self, colour, curve, width, lift=0.2):
        return self.feature(colour, *([(x, y + side * width / 2) for x, y in curve] for side in (-1, 1)), lift)

    def dot(self, colour, x, y, wide, high, lift=0.2):
        across = [n / 3 for n in range(-3, 4)]
        edges = ([(x + wide * a, y + side * high * sqrt(1 - a * a)) for a in across] for side in (-1, 1))
        return self.feature(colour, *edges, lift)

    def face(self):
        base, shade, _, lip = self.skin
        skull = [(0, EYES - (y - 165) * UNIT, 0, width * UNIT) for y, width in reversed(self.outline)]
        ear = [(0.3, EYES - 0.08, 0, 0.03), (0.32, EYES, 0, 0.045), (0.3, EYES + 0.05, 0, 0.03)]
        nose = [(150.5, 162), (149, 174), (146, 186)], [(151.5, 162), (154, 174), (157, 185)]
        is_man, smiles = self.row["sex"] == "m", parts.MOODS[self.row.get("mood", "calm")][-1] == "smile"
        mouth = bend((137, 202), (150, 213 if smiles else 208), (163, 202))
        return [
            tube(base, skull), tube(shade, [(0, 3.45, -0.04, 0.15), (0, 3.8, -0.04, 0.13)]), tube(base, ear, "mirror"),
            *self.eye(-1), *self.eye(1), self.feature(shade, *nose), *self.beard(),
            self.line(lip, mouth, 3.4 if is_man else 5, lift=0.3),
        ]

    def eye(self, side):
        inner, middle, outer, *_ = parts.MOODS[self.row.get("mood", "calm")]
        is_man, x = self.row["sex"] == "m", 150 + side * 20
        thick, end = 5.5 if is_man else 3.6, (150 + side * 35, outer)
        brow = (bend((150 + side * 9, inner), (150 + side * 21, middle - 2), end),
                bend((150 + side * 10, inner + thick), (150 + side * 21, middle + thick), end))
        lashes = [] if is_man else [self.line(parts.INK, bend((x - 8, 162), (x - 2, 157), (x + 8, 162)), 2.4)]
        return [self.dot(parts.INK, x, 165, 4.6, 5.6), self.dot("#ffffff", x - 1.6, 163, 1.5, 1.5, lift=0.25),
                self.feature(parts.dark(self.colour), *brow), *lashes]

    def beard(self):
        kind = self.row.get("beard")
        if kind is None:
            return []
        upper = [(126, 200), (134, 194), (143, 186), (150, 190), (157, 186), (166, 194), (174, 200)]
        lower = [(126, 201), (134, 200), (143, 199), (150, 197), (157, 199), (166, 200), (174, 201)]
        lip = self.feature(self.colour, upper, lower, lift=0.28)
        if kind == "handlebar":
            tips = bend((130, 199), (116, 204), (112, 192)), bend((170, 199), (184, 204), (188, 192))
            return [lip, *(self.line(self.colour, tip, 4.5) for tip in tips)]
        angles = range(-100, 101, 20)
        rows = [[self.around(angle, between(FULL_BEARD, abs(angle)), 0.02) for angle in angles]]
        for y, out in ((206, 0.035), (222, 0.05), (238, -0.02)):
            rows.append([self.around(angle, y, out) for angle in angles])
        return [strip(self.colour, rows, "lift=0.1"), lip, self.dot(self.skin[0], 150, 205, 11, 4, lift=0.28)]

    def hair(self):
        """From the crown to where it ends: over the brow, at the ears, and at the back."""
        low = HAIR_ENDS[self.style]
        ends = [(0, 124), (40, 131), (66, 150), (84, 172 if low < 250 else 260), (110, low), (180, low)]

        def lock(angle, part):
            y = 103 + (between(ends, angle) - 103) * part
            hangs = 0.33 + (y - 170) * 0.0006 - between(self.outline, y) * UNIT if y > 170 else 0
            return self.around(angle, y, max(hangs, 0.03))

        rows = [[lock(angle, part) for angle in range(0, 181, 12)] for part in (0, 0.12, 0.3, 0.5, 0.75, 1)]
        drawn = [strip(self.colour, rows, "lift=0.03", "mirror")]
        if self.style == "tied":
            drawn += [tube(self.colour, [(0, 3.92, -0.34, 0.08), (0, 3.6, -0.42, 0.09), (0, 3.3, -0.4, 0.03)]),
                      tube("#b8403a", [(0, 3.8, -0.38, 0.095), (0, 3.74, -0.39, 0.1)])]
        return drawn


def around(angle, ring):
    """A place on a ring of a body, which has a height, a width and a depth."""
    y, wide, deep = ring
    return wide * sin(radians(angle)), y, deep * cos(radians(angle))


def shell(colour, rings, angles, lift, out=0.0):
    rows = [[around(angle, (y, wide + out, deep + out)) for angle in angles] for y, wide, deep in rings]
    return strip(colour, rows, f"lift={lift}", "mirror")


def sleeves(colour, reach, width, *words):
    arm = [(0.27, 3.4, 0, 0.03), (0.24, 3.36, 0, 0.09), (0.18, 3.25, 0, 0.135), (0.12, 3.08, 0, 0.145),
           (0.04, 2.65, -0.02, 0.12), (0, 2.2, 0.14, 0.1)]
    return tube(colour, [(reach - x, y, z, radius + width) for x, y, z, radius in arm], "mirror", *words)


def breeches(colour, waist, *words):
    return [tube(colour, [(0, 1.95, 0, 0.45, 0.28), (0, 2.2, 0, 0.45, 0.29), (0, 2.36, 0, waist + 0.01, 0.28)], *words),
            tube(colour, [(0.23, 0.95, 0, 0.14), (0.24, 1.5, 0.02, 0.19), (0.22, 2.1, 0, 0.235)], "mirror", *words)]


def shoes(colour, *words):
    rings = [(0.24, 0.02, 0.02, 0.13, 0.2), (0.24, 0.1, 0.1, 0.14, 0.25), (0.24, 0.2, 0.03, 0.11, 0.15)]
    return tube(colour, rings, "mirror", *words)


def coat(torso, hem, reach):
    """With the cravat that goes with it."""
    rings = [(1.3, hem, 0.44), (1.85, hem - 0.06, 0.38), *((y, wide + 0.06, deep + 0.06) for y, wide, deep in torso)]
    collar = [(-0.06, 3.5, 0.22), (0, 3.52, 0.25), (0.06, 3.5, 0.22)]
    return [
        shell(WOOL, rings, range(24, 181, 12), lift=0.12),
        shell(parts.light(WOOL), rings[4:], (24, 34, 44), lift=0.16, out=0.015),
        shell(parts.GOLD, rings, (21, 25), lift=0.18, out=0.012),
        sleeves(WOOL, reach, 0.035, "lift=0.12"),
        tube(parts.GOLD, [(reach - 0.01, 2.36, 0.08, 0.155), (reach, 2.2, 0.14, 0.155)], "mirror", "lift=0.2"),
        tube("#fffaf0", [(0, 3.47, 0, 0.2), (0, 3.62, 0, 0.165)], "lift=0.1"),
        strip("#fffaf0", [collar, [(-0.1, 3.16, 0.33), (0, 3.1, 0.38), (0.1, 3.16, 0.33)]], "lift=0.16"),
        *(button(rings, y) for y in (2.45, 2.68, 2.91, 3.14)),
    ]


def button(rings, y):
    x, _, z = around(36, (y, between([(height, wide) for height, wide, _ in rings], y), 0.4))
    corners = [(x, y - 0.035, z), (x + 0.035, y, z), (x, y + 0.035, z), (x - 0.035, y, z)]
    return models.face(parts.GOLD, corners, "lift=0.25", "mirror")


def tricorn(colour):
    """Its brim is turned up between three corners, one of them in front."""
    def rim(angle):
        corner = (1 + cos(radians(3 * angle))) / 2
        return around(angle, (4.66 - 0.26 * corner, 0.4 + 0.24 * corner, 0.4 + 0.24 * corner))

    angles = range(0, 181, 12)
    edge = [rim(angle) for angle in angles]
    braid = [(x * 1.02, y + 0.045, z * 1.02) for x, y, z in edge]
    return [
        tube(colour, [(0, 4.3, 0, 0.35), (0, 4.54, 0, 0.31), (0, 4.64, 0, 0.2)], "lift=0.3"),
        strip(colour, [[around(angle, (4.32, 0.36, 0.36)) for angle in angles], edge], "lift=0.45", "mirror"),
        strip(parts.GOLD, [edge, braid], "lift=0.47", "mirror"),
    ]


def wardrobe(is_man, reach):
    """What a body wears beneath, and what can be put on it."""
    waist, chest, shoulders = (0.43, 0.53, 0.48) if is_man else (0.34, 0.43, 0.38)
    torso = [(2.35, waist, 0.27), (2.8, (waist + chest) / 2 + 0.02, 0.31), (3.12, chest, 0.31),
             (3.32, shoulders, 0.26), (3.45, 0.3, 0.2), (3.53, 0.17, 0.16)]
    boot = [(0.24, 0.1, 0, 0.15), (0.24, 0.55, 0, 0.165), (0.24, 0.95, 0, 0.185)]
    belt = [(0, 2.3, 0, waist + 0.03, 0.3), (0, 2.43, 0, waist + 0.03, 0.3)]
    return {
        "shirtB_M_100": [tube(parts.LINEN, [(0, y, 0, wide, deep) for y, wide, deep in torso]),
                         sleeves(parts.LINEN, reach, 0)],
        "legsB_M_100": [
            *breeches("#7a6a55", waist), tube(LEATHER, belt, "lift=0.03"),
            box(parts.GOLD, (0, 2.365, 0.31), (0.13, 0.11, 0.02), "lift=0.2"),
            tube("#e8e0cc", [(0.24, 0.15, 0, 0.1), (0.24, 0.6, -0.02, 0.14), (0.23, 0.95, 0, 0.13)], "mirror"),
            shoes("#3a2a20"),
        ],
        "clothes_M_100_1": coat(torso, 0.62 if is_man else 0.66, reach),
        "pants_M_100_1": breeches("#d8cfb8", waist, "lift=0.04"),
        "shoes_M_100_1": [
            shoes(DARK_LEATHER, "lift=0.1"), tube(DARK_LEATHER, boot, "mirror", "lift=0.1"),
            tube(LEATHER, [(0.24, 0.9, 0, 0.2), (0.24, 1.14, 0, 0.23)], "mirror", "lift=0.14"),
        ],
        "hat_M_100_1": tricorn("#1e2636"),
        "spyglass_M_100_1": [tube(parts.GOLD, [(0.36, 2.42, 0.4, 0.05), (0.4, 2.06, 0.44, 0.06)], "lift=0.4"),
                             tube(LEATHER, [(0.4, 2.06, 0.44, 0.08), (0.44, 1.72, 0.48, 0.09)], "lift=0.4")],
    }


def hands(skin, reach):
    rings = [(reach, 2.2, 0.14, 0.075), (reach + 0.01, 2.06, 0.19, 0.1), (reach + 0.01, 1.92, 0.22, 0.05)]
    return tube(skin, rings, "mirror")


def files(rows):
    """Both model files, by path."""
    for body, sex, reach in (("man", "m", 0.76), ("woman", "f", 0.66)):
        meshes = wardrobe(sex == "m", reach)
        for row in rows:
            if "player" in row and row["sex"] == sex:
                head = Head(row)
                meshes[f"face_M_100_{row['player']}"] = [*head.face(), hands(head.skin[0], reach)]
                meshes[f"hair_M_100_{row['player']}"] = head.hair()
        bones = {"joint_weapon_R_100_1": bone(-reach - 0.01, 2.04, 0.2, -25, 0, 22),
                 "joint_hem_LM_100_1": bone(reach - 0.3, 2.2, 0.2)}
        yield f"Character3D/player_csb/{body}.c3b", json.dumps(
            {"meshes": {f"{body}_{name}": shapes for name, shapes in meshes.items()}, "bones": bones}
        )
