"""The ships in three dimensions, as model files: for the sea a hull with its masts and sails, and for the shipyard
the same with rigging, guns and lanterns.

A ship is drawn from the lines of her picture in res/ships_256: bow to +z, waterline at y = 0. The sails, oars and
guns are parts of their own; the name of a bone asks for one, with its size in percent.
"""
import json

BOTTOM, DECK, SPAR, ROPE, GOLD, LIGHT, PORT = "3A2A20", "D9B27C", "4A3220", "2E2620", "C9A24B", "FFE08A", "1E1814"
# The half width of a hull along its length: from -1 at the stern to 1 at the bow.
SHARP = {-1: 0.6, -0.75: 0.8, -0.4: 0.96, 0: 1, 0.3: 0.95, 0.6: 0.73, 0.8: 0.45, 1: 0.03}
BLUFF = {-1: 0.74, -0.75: 0.9, -0.4: 1, 0: 1, 0.3: 1, 0.6: 0.9, 0.8: 0.68, 1: 0.05}

# size: half length, half beam. sheer: the rail's height along the length, with a step where a castle begins.
# paint: side, stripe, what is above it, rail. stripe: from and to, as parts of the lowest rail.
# masts: place along the length, height, and what hangs on it: square sails by height and percent, or one other.
SHIPS = {
    1: {"size": (14, 3.7), "lines": SHARP, "sheer": {-1: 4.6, -0.6: 3.8, 0.2: 3.1, 0.8: 3.8, 1: 4.7},
        "paint": ("9A6636", "3E8FB5", "9A6636", "E2B878"), "stripe": (0.5, 0.82), "ports": 0,
        "masts": [(0.12, 25, ("gaff", 174))], "jib": 129},
    2: {"size": (15.5, 4), "lines": SHARP,
        "sheer": {-1: 7, -0.56: 6.3, -0.53: 4.2, 0.3: 3.2, 0.75: 4.1, 1: 5.4},
        "paint": ("9A6636", "3E8FB5", "9A6636", "E2B878"), "stripe": (0.5, 0.82), "ports": 2,
        "masts": [(0.35, 25, ("lateen", 170)), (-0.42, 21, ("lateen", 120))]},
    3: {"size": (13.5, 5.9), "lines": BLUFF,
        "sheer": {-1: 9, -0.43: 8.8, -0.4: 4.8, 0.47: 4.8, 0.5: 7, 1: 8.2},
        "paint": ("8A5730", "C4493C", "8A5730", "C4493C"), "stripe": (0.45, 0.7), "ports": 0, "windows": 1,
        "masts": [(0, 27, ("banded", 22.8, 206))]},
    4: {"size": (18.5, 4.5), "lines": SHARP,
        "sheer": {-1: 6.2, -0.53: 5.5, -0.5: 4.2, 0.4: 3.5, 0.8: 4.3, 1: 5.3},
        "paint": ("76492B", "E7BE58", "76492B", "E7BE58"), "stripe": (0.55, 0.85), "ports": 4,
        "masts": [(0.42, 28, [(14.3, 101), (20.7, 80), (25.6, 60)]), (-0.2, 29, ("gaff", 204))], "jib": 145},
    5: {"size": (15.5, 6), "lines": BLUFF,
        "sheer": {-1: 11.4, -0.57: 10.9, -0.54: 7.4, -0.27: 7.2, -0.24: 4.6, 0.4: 4.6, 0.43: 8, 1: 9.8},
        "paint": ("8A5730", "C4493C", "8A5730", "C4493C"), "stripe": (0.45, 0.7), "ports": 3, "windows": 1,
        "masts": [(0.6, 24, [(16, 80), (21.2, 60)]), (0.02, 31, [(19, 152), (28.4, 115)]),
                  (-0.7, 24, ("lateen", 99))]},
    6: {"size": (20.5, 4), "lines": SHARP, "sheer": {-1: 6, -0.5: 4.3, 0: 3.1, 0.6: 3.3, 1: 4.6},
        "paint": ("76492B", "E7BE58", "76492B", "E7BE58"), "stripe": (0.62, 0.9), "ports": 0, "oars": 7,
        "masts": [(0.56, 23, ("lateen", 136)), (0, 28, ("lateen", 194)), (-0.62, 21, ("lateen", 104))]},
    7: {"size": (20.5, 4.9), "lines": SHARP,
        "sheer": {-1: 6.6, -0.57: 6.2, -0.54: 4.9, 0.62: 4.8, 0.65: 5.5, 1: 6.4},
        "paint": ("38322F", "F0D9A0", "38322F", "F0D9A0"), "stripe": (0.42, 0.86), "ports": 7, "windows": 1,
        "masts": [(0.5, 27, [(13.9, 96), (20, 75), (24.6, 57)]), (0, 31, [(15.6, 117), (23, 92), (28.6, 70)]),
                  (-0.5, 24, ("gaff", 154))], "jib": 135},
    8: {"size": (18.5, 5.9), "lines": BLUFF,
        "sheer": {-1: 14, -0.66: 13.4, -0.63: 10.6, -0.33: 10.2, -0.3: 7.4, -0.07: 7.1, -0.04: 5, 0.53: 5,
                  0.56: 8, 1: 9.4},
        "paint": ("8A3A2A", "F0C254", "8A3A2A", "F0C254"), "stripe": (0.66, 0.86), "ports": 6, "windows": 2,
        "masts": [(0.6, 28, [(18.3, 110), (25.2, 83)]), (0.12, 33, [(17.3, 118), (24.8, 93), (30.5, 70)]),
                  (-0.68, 27, ("lateen", 114))]},
}


def at(*numbers):
    return ",".join(f"{number:.2f}".rstrip("0").rstrip(".") for number in numbers)


def between(table, t):
    """Of a table by place, the value at t."""
    places = sorted(table)
    for low, high in zip(places, places[1:]):
        if t <= high:
            return table[low] + (table[high] - table[low]) * (t - low) / (high - low)
    return table[places[-1]]


class Hull:
    def __init__(self, ship):
        self.ship = ship
        self.half, self.beam = ship["size"]
        self.stations = sorted({*ship["lines"], *ship["sheer"]})
        self.waist = min(ship["sheer"].values())

    def rail(self, t):
        return between(self.ship["sheer"], t)

    def point(self, t, y):
        """On the side: it narrows to the keel, leans in above the waist, and the bow rakes."""
        share = min(max((y + 1.6) / (self.waist + 1.6), 0), 1)
        width = 0.55 + 0.45 * min(share * 1.7, 1) - 0.025 * max(y - self.waist, 0)
        rake = (0.25 if t > 0 else 0.1) * abs(t) ** 3 * (1 - share)
        return self.beam * between(self.ship["lines"], t) * width, y, self.half * t * (1 - rake)

    def strake(self, lower, upper, colour, stations):
        rows = ([self.point(t, height(t)) for t in stations] for height in (lower, upper))
        return f"{colour} mirror strip " + " | ".join(" ".join(at(*point) for point in row) for row in rows)

    def meshes(self):
        side, stripe, above, rail = self.ship["paint"]
        low, high = (self.waist * part for part in self.ship["stripe"])
        levels = [lambda t: -1.6, lambda t: 0.2, lambda t: low, lambda t: high, self.rail, lambda t: self.rail(t) + 0.5]
        sides, stern = [], []
        for lower, upper, colour in zip(levels, levels[1:], (BOTTOM, side, stripe, above, rail)):
            sides += ([self.strake(lower, upper, shade, stations) for shade, stations in self.between_ports(stripe)]
                      if upper is levels[3] else [self.strake(lower, upper, colour, self.stations)])
            (x, y, z), (x2, y2, z2) = self.point(-1, lower(-1)), self.point(-1, upper(-1))
            stern.append(f"{colour} face {at(x, y, z)} {at(-x, y, z)} {at(-x2, y2, z2)} {at(x2, y2, z2)}")
        planks = [self.point(t, self.rail(t) - 0.3) for t in self.stations]
        deck = (f"{DECK} lift=-1.5 mirror strip {' '.join(at(*point) for point in planks)}"
                f" | {' '.join(at(0, y, z) for _, y, z in planks)}")
        foot = at(0, self.rail(1) - 0.4, self.half - 1, 0.35)
        return {"sides": sides, "stern": stern + self.windows(), "deck": [deck],
                "bowsprit": [f"{SPAR} sides=4 tube {foot} {at(*self.sprit(), 0.15)}"]}

    def between_ports(self, colour):
        """The stripe in pieces: what lies on a hull would show through the deck from the other side."""
        edges = [t + side * 0.55 / self.half for t in self.gun_places() for side in (-1, 1)]
        bounds = [-1, *edges, 1]
        for n, (start, end) in enumerate(zip(bounds, bounds[1:])):
            yield PORT if n % 2 else colour, [start, *(t for t in self.stations if start < t < end), end]

    def sprit(self):
        return 0, self.rail(1) + 2.4, self.half + 5.5

    def windows(self):
        """Lit ones, in the stern and at the after end of the sides."""
        drawn = []
        for row in range(self.ship.get("windows", 0)):
            y = self.rail(-1) - 1.6 - row * 3.4
            x, _, z = self.point(-1, y)
            for place in (-0.6, 0, 0.6):
                drawn.append(f"{LIGHT} lift=1.5 box {at(x * place, y, z)} {at(x * 0.36, 1.5, 0.2)}")
            for t in (-0.9, -0.76):
                x, _, z = self.point(t, y)
                drawn.append(f"{LIGHT} lift=0.6 mirror box {at(x, y, z)} 0.2,1.3,1.2")
        return drawn

    def gun_places(self):
        count = self.ship["ports"]
        return [-0.5 + n / max(count - 1, 1) for n in range(count)]

    def guns(self):
        return [self.point(t, self.waist * sum(self.ship["stripe"]) / 2) for t in self.gun_places()]


def masts(hull):
    drawn, bones = [], {}
    for name, (t, top, sails) in zip(("fore", "main", "mizzen") if len(hull.ship["masts"]) > 1 else ("main",),
                                     hull.ship["masts"]):
        z, deck = hull.half * t, hull.rail(t)
        # In pieces, since faces are drawn by their distance.
        rings = [(deck - 0.3 + (top - deck + 0.3) * n / 5, 0.45 - 0.05 * n) for n in range(6)]
        drawn.append(f"{SPAR} sides=4 tube {' '.join(at(0, y, z, r) for y, r in rings)}")
        if isinstance(sails, list):
            bones |= {f"{name}{n}_sail_M_{size}": [0, y, round(z + 0.6, 2), 0, 30, 0]
                      for n, (y, size) in enumerate(sails, 1)}
        elif sails[0] == "banded":
            bones[f"{name}_sailbanded_M_{sails[2]}"] = [0, sails[1], round(z + 0.6, 2), 0, 30, 0]
        else:
            aside = 0.5 if sails[0] == "lateen" else 0
            bones[f"{name}_sail{sails[0]}_M_{sails[1]}"] = [aside, round(deck + 2.2, 2), round(z, 2), 0, -14, 0]
        bones[f"{name}_flag_M_{100 if name == 'main' else 70}"] = [0, top, round(z, 2)]
    if "jib" in hull.ship:
        bones[f"bow_sailjib_M_{hull.ship['jib']}"] = [round(place, 2) for place in hull.sprit()]
    for n in range(hull.ship.get("oars", 0)):
        x, y, z = hull.point(-0.5 + n * 0.15, hull.waist * 0.55)
        bones |= {f"bench{n}_oar_{side}_100": [round(turn * x, 2), round(y, 2), round(z, 2), 0, turn * 90, 0]
                  for side, turn in (("L", 1), ("R", -1))}
    return drawn, bones


def fittings(hull):
    """What only the shipyard shows."""
    rigging, bones = [], {"stern_rudder_M_100": [0, 0, round(-hull.half * 0.95, 2)]}
    for t, top, _ in hull.ship["masts"]:
        z = hull.half * t
        for aft in (1.2, 2.8):
            x, y, foot = hull.point(t - aft / hull.half, hull.rail(t - aft / hull.half) + 0.5)
            head = y + (top - y) * 0.7
            steps = ((x * (1 - n / 3), y + (head - y) * n / 3, foot + (z - foot) * n / 3) for n in range(4))
            rigging.append(f"{ROPE} mirror sides=3 tube {' '.join(at(*step, 0.09) for step in steps)}")
    if "jib" in hull.ship:
        t, top, _ = hull.ship["masts"][0]
        rigging.append(f"{ROPE} sides=3 tube {at(*hull.sprit(), 0.09)} {at(0, top - 1, hull.half * t, 0.09)}")
    x, y, z = hull.point(-1, hull.rail(-1) + 0.5)
    for side, turn in (("L", 1), ("R", -1)):
        bones[f"stern_light_{side}_100"] = [round(turn * x * 0.9, 2), round(y, 2), round(z, 2)]
        bones |= {f"gun{n}_cannon_{side}_100": [round(turn * x, 2), round(y, 2), round(z, 2), 0, turn * 90, 0]
                  for n, (x, y, z) in enumerate(hull.guns(), 1)}
    return {"rigging": rigging}, bones


def files():
    """All model files, by path."""
    for number, ship in SHIPS.items():
        hull = Hull(ship)
        spars, bones = masts(hull)
        yield f"ship/models/ship_{number}.c3b", json.dumps({"meshes": hull.meshes() | {"masts": spars}, "bones": bones})
        meshes, bones = fittings(hull)
        yield f"ship/models/ship_{number}_high.c3b", json.dumps(
            {"includes": [f"ship_{number}.c3b"], "meshes": meshes, "bones": bones})
