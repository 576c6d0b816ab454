"""The ships as models: for the sea a hull with its masts and sails, and for the shipyard the same with rigging, guns
and lanterns.

A hull has the lines of its picture in res/ships_256: bow to +z, waterline at y = 0. Sails, oars and guns are models
of their own; the name of a bone asks for one, with its size in percent.
"""
import json

from models import between, bone, face, strip, tube

BOTTOM, DECK, SPAR, ROPE, LIGHT, PORT = "3a2a20", "d9b27c", "4a3220", "2e2620", "ffe08a", "1e1814"
KEEL, WATER = -1.6, 0.2  # of the hull that is drawn, and of its dark bottom
# The half width along the length, which goes from -1 at the stern to 1 at the bow.
SHARP = [(-1, 0.6), (-0.75, 0.8), (-0.4, 0.96), (0, 1), (0.3, 0.95), (0.6, 0.73), (0.8, 0.45), (1, 0.03)]
BLUFF = [(-1, 0.74), (-0.75, 0.9), (-0.4, 1), (0, 1), (0.3, 1), (0.6, 0.9), (0.8, 0.68), (1, 0.05)]

# size: half the length, half the beam. rail: its height along the length, with a step where a castle begins. paint:
# the side, its stripe, what is above that, the rail. stripe: from and to, as parts of the lowest rail. masts: place
# along the length, height, and either square sails with their heights and percents, or one of another kind.
SHIPS = {
    1: {
        "size": (14, 3.7), "lines": SHARP, "rail": [(-1, 4.6), (-0.6, 3.8), (0.2, 3.1), (0.8, 3.8), (1, 4.7)],
        "paint": ("9a6636", "3e8fb5", "9a6636", "e2b878"), "stripe": (0.5, 0.82),
        "masts": [(0.12, 25, "gaff", 174)], "jib": 129,
    },
    2: {
        "size": (15.5, 4), "lines": SHARP,
        "rail": [(-1, 7), (-0.56, 6.3), (-0.53, 4.2), (0.3, 3.2), (0.75, 4.1), (1, 5.4)],
        "paint": ("9a6636", "3e8fb5", "9a6636", "e2b878"), "stripe": (0.5, 0.82), "ports": 2,
        "masts": [(0.35, 25, "lateen", 170), (-0.42, 21, "lateen", 120)],
    },
    3: {
        "size": (13.5, 5.9), "lines": BLUFF,
        "rail": [(-1, 9), (-0.43, 8.8), (-0.4, 4.8), (0.47, 4.8), (0.5, 7), (1, 8.2)],
        "paint": ("8a5730", "c4493c", "8a5730", "c4493c"), "stripe": (0.45, 0.7), "windows": 1,
        "masts": [(0, 27, "banded", (22.8, 206))],
    },
    4: {
        "size": (18.5, 4.5), "lines": SHARP,
        "rail": [(-1, 6.2), (-0.53, 5.5), (-0.5, 4.2), (0.4, 3.5), (0.8, 4.3), (1, 5.3)],
        "paint": ("76492b", "e7be58", "76492b", "e7be58"), "stripe": (0.55, 0.85), "ports": 4,
        "masts": [(0.42, 28, "", (14.3, 101), (20.7, 80), (25.6, 60)), (-0.2, 29, "gaff", 204)], "jib": 145,
    },
    5: {
        "size": (15.5, 6), "lines": BLUFF,
        "rail": [(-1, 11.4), (-0.57, 10.9), (-0.54, 7.4), (-0.27, 7.2), (-0.24, 4.6), (0.4, 4.6), (0.43, 8), (1, 9.8)],
        "paint": ("8a5730", "c4493c", "8a5730", "c4493c"), "stripe": (0.45, 0.7), "ports": 3, "windows": 1,
        "masts": [(0.6, 24, "", (16, 80), (21.2, 60)), (0.02, 31, "", (19, 152), (28.4, 115)),
                  (-0.7, 24, "lateen", 99)],
    },
    6: {
        "size": (20.5, 4), "lines": SHARP, "rail": [(-1, 6), (-0.5, 4.3), (0, 3.1), (0.6, 3.3), (1, 4.6)],
        "paint": ("76492b", "e7be58", "76492b", "e7be58"), "stripe": (0.62, 0.9), "oars": 7,
        "masts": [(0.56, 23, "lateen", 136), (0, 28, "lateen", 194), (-0.62, 21, "lateen", 104)],
    },
    7: {
        "size": (20.5, 4.9), "lines": SHARP,
        "rail": [(-1, 6.6), (-0.57, 6.2), (-0.54, 4.9), (0.62, 4.8), (0.65, 5.5), (1, 6.4)],
        "paint": ("38322f", "f0d9a0", "38322f", "f0d9a0"), "stripe": (0.42, 0.86), "ports": 7, "windows": 1,
        "masts": [(0.5, 27, "", (13.9, 96), (20, 75), (24.6, 57)), (0, 31, "", (15.6, 117), (23, 92), (28.6, 70)),
                  (-0.5, 24, "gaff", 154)],
        "jib": 135,
    },
    8: {
        "size": (18.5, 5.9), "lines": BLUFF,
        "rail": [(-1, 14), (-0.66, 13.4), (-0.63, 10.6), (-0.33, 10.2), (-0.3, 7.4), (-0.07, 7.1), (-0.04, 5),
                 (0.53, 5), (0.56, 8), (1, 9.4)],
        "paint": ("8a3a2a", "f0c254", "8a3a2a", "f0c254"), "stripe": (0.66, 0.86), "ports": 6, "windows": 2,
        "masts": [(0.6, 28, "", (18.3, 110), (25.2, 83)), (0.12, 33, "", (17.3, 118), (24.8, 93), (30.5, 70)),
                  (-0.68, 27, "lateen", 114)],
    },
}


def square(wide, high):
    return (-wide, -high), (wide, -high), (wide, high), (-wide, high)


class Hull:
    def __init__(self, ship):
        self.ship = ship
        self.half, self.beam = ship["size"]
        self.stations = sorted({t for t, _ in ship["lines"] + ship["rail"]})
        self.waist = min(height for _, height in ship["rail"])
        self.stripe = [self.waist * part for part in ship["stripe"]]
        count = ship.get("ports", 0)
        self.ports = [-0.5 + n / (count - 1) for n in range(count)]
        self.sprit = (0, self.rail(1) + 2.4, self.half + 5.5)

    def rail(self, t):
        return between(self.ship["rail"], t)

    def point(self, t, y):
        """On the side. It narrows to the keel and leans in above the waist, and the bow rakes."""
        share = min((y - KEEL) / (self.waist - KEEL), 1)
        width = 0.55 + 0.45 * min(share * 1.7, 1) - 0.025 * max(y - self.waist, 0)
        rake = (0.25 if t > 0 else 0.1) * abs(t) ** 3 * (1 - share)
        return self.beam * between(self.ship["lines"], t) * width, y, self.half * t * (1 - rake)

    def meshes(self):
        flat = [lambda t, y=y: y for y in (KEEL, WATER, *self.stripe)]
        levels = [*flat, self.rail, lambda t: self.rail(t) + 0.5]
        sides, stern = [], self.windows()
        for lower, upper, colour in zip(levels, levels[1:], (BOTTOM, *self.ship["paint"])):
            holds_guns = upper is flat[-1]
            for shade, stations in self.between_ports(colour) if holds_guns else [(colour, self.stations)]:
                rows = [[self.point(t, level(t)) for t in stations] for level in (lower, upper)]
                sides.append(strip(shade, rows, "mirror"))
            (x, y, z), (x2, y2, z2) = self.point(-1, lower(-1)), self.point(-1, upper(-1))
            stern.append(face(colour, [(x, y, z), (-x, y, z), (-x2, y2, z2), (x2, y2, z2)]))
        planks = [self.point(t, self.rail(t) - 0.3) for t in self.stations]
        deck = strip(DECK, [planks, [(0, y, z) for _, y, z in planks]], "lift=-1.5", "mirror")
        bowsprit = tube(SPAR, [(0, self.rail(1) - 0.4, self.half - 1, 0.35), (*self.sprit, 0.15)], "sides=4")
        return {"sides": sides, "stern": stern, "deck": [deck], "bowsprit": [bowsprit]}

    def between_ports(self, colour):
        """The stripe in pieces: ports that lay on it would show through the deck from the other side."""
        bounds = [-1, *(port + side * 0.55 / self.half for port in self.ports for side in (-1, 1)), 1]
        for n, (start, end) in enumerate(zip(bounds, bounds[1:])):
            yield PORT if n % 2 else colour, [start, *(t for t in self.stations if start < t < end), end]

    def windows(self):
        """Lit ones, in the stern and at the after end of the sides."""
        drawn = []
        for row in range(self.ship.get("windows", 0)):
            y = self.rail(-1) - 1.6 - row * 3.4
            x, _, z = self.point(-1, y)
            drawn += [
                face(LIGHT, [(x * (place + dx), y + dy, z - 0.1) for dx, dy in square(0.18, 0.75)], "lift=1.5")
                for place in (-0.6, 0, 0.6)
            ]
            for t in (-0.9, -0.76):
                x, _, z = self.point(t, y)
                pane = [(x + 0.1, y + dy, z + dz) for dz, dy in square(0.6, 0.65)]
                drawn.append(face(LIGHT, pane, "lift=0.6", "mirror"))
        return drawn


def on_both_sides(name, x, y, z):
    """Bones of what points away from the hull."""
    return {name.replace("*", side): bone(turn * x, y, z, 0, turn * 90, 0) for side, turn in (("L", 1), ("R", -1))}


def rig(hull):
    """The masts, and the bones of all that moves her."""
    masts, bones = [], {}
    names = ("fore", "main", "mizzen") if len(hull.ship["masts"]) > 1 else ("main",)
    for name, (t, top, kind, *sails) in zip(names, hull.ship["masts"]):
        z, foot = hull.half * t, hull.rail(t) - 0.3
        # In pieces, since faces are drawn by their distance.
        masts.append(tube(SPAR, [(0, foot + (top - foot) * n / 5, z, 0.45 - 0.05 * n) for n in range(6)], "sides=4"))
        for n, sail in enumerate(sails, 1):
            if kind in ("gaff", "lateen"):
                bones[f"{name}_sail{kind}_M_{sail}"] = bone(0.5 * (kind == "lateen"), foot + 2.5, z, 0, -14, 0)
            else:
                bones[f"{name}{n}_sail{kind}_M_{sail[1]}"] = bone(0, sail[0], z + 0.6, 0, 30, 0)
        bones[f"{name}_flag_M_{100 if name == 'main' else 70}"] = bone(0, top, z)
    if "jib" in hull.ship:
        bones[f"bow_sailjib_M_{hull.ship['jib']}"] = bone(*hull.sprit)
    for n in range(hull.ship.get("oars", 0)):
        bones |= on_both_sides(f"bench{n}_oar_*_100", *hull.point(-0.5 + n * 0.15, hull.waist * 0.55))
    return masts, bones


def fittings(hull):
    """What only the shipyard shows."""
    ropes, bones = [], {"stern_rudder_M_100": bone(0, 0, -hull.half * 0.95)}
    for t, top, *_ in hull.ship["masts"]:
        for aft in (1.2, 2.8):
            at_rail = t - aft / hull.half
            x, y, z = hull.point(at_rail, hull.rail(at_rail) + 0.5)
            up, along = (top - y) * 0.7, hull.half * t - z
            rope = [(x * (1 - part), y + up * part, z + along * part, 0.09) for part in (0, 0.33, 0.67, 1)]
            ropes.append(tube(ROPE, rope, "mirror", "sides=3"))
    if "jib" in hull.ship:
        t, top, *_ = hull.ship["masts"][0]
        ropes.append(tube(ROPE, [(*hull.sprit, 0.09), (0, top - 1, hull.half * t, 0.09)], "sides=3"))
    x, y, z = hull.point(-1, hull.rail(-1) + 0.5)
    bones |= {"stern_light_L_100": bone(x * 0.9, y, z), "stern_light_R_100": bone(-x * 0.9, y, z)}
    for n, port in enumerate(hull.ports, 1):
        bones |= on_both_sides(f"gun{n}_cannon_*_100", *hull.point(port, sum(hull.stripe) / 2))
    return ropes, bones


def files():
    """All model files, by path."""
    for number, ship in SHIPS.items():
        hull = Hull(ship)
        masts, bones = rig(hull)
        ropes, more = fittings(hull)
        plain = f"ship_{number}.c3b"
        yield f"ship/models/{plain}", json.dumps({"meshes": hull.meshes() | {"masts": masts}, "bones": bones})
        yield f"ship/models/ship_{number}_high.c3b", json.dumps(
            {"includes": [plain], "meshes": {"rigging": ropes}, "bones": more}
        )
