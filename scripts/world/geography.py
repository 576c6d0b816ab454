"""The shapes of the world, and the ways between them. A point is a complex number, with y upwards."""
import heapq
import math
from collections import defaultdict

COAST_STEP = 30  # between two points of a coast
OFFING = 130     # how far out a road rounds a cape
SQUARE, SHOAL = 20, 52  # a road keeps out of the squares of this size that lie so near to a coast


def edges(outline):
    return zip(outline[-1:] + outline, outline)


def cross(a, b):
    return (a.conjugate() * b).imag


def grown(outline, distance, reach=1):
    """The outline moved out to sea, or inland. A wider reach ignores its small bends."""
    tangents = (outline[(i + reach) % len(outline)] - outline[i - reach] for i in range(len(outline)))
    return [point - 1j * distance * tangent / abs(tangent) for point, tangent in zip(outline, tangents)]


def spans(outline, unit=1):
    """For each row of that height, the pairs of x between which its middle lies inside the outline."""
    crossings = defaultdict(list)
    for a, b in edges(outline):
        low, high = sorted((a.imag, b.imag))
        for row in range(math.ceil(low / unit - 0.5), math.ceil(high / unit - 0.5)):
            crossings[row].append(a.real + (b - a).real * ((row + 0.5) * unit - a.imag) / (b - a).imag)
    return {row: list(zip(xs[::2], xs[1::2])) for row in crossings for xs in [sorted(crossings[row])]}


def distance_to_line(point, a, b):
    along = ((point - a) / (b - a)).real if a != b else 0
    return abs(a + (b - a) * min(1, max(0, along)) - point)


class Island:
    """A coast that runs through the given corners in a curve, with a few coves between them."""

    def __init__(self, corners):
        if sum(cross(a, b) for a, b in edges(corners)) < 0:
            corners = corners[::-1]
        self.coast = []
        for i in range(len(corners)):
            before, a, b, after = (corners[(i + step) % len(corners)] for step in (-1, 0, 1, 2))
            count = math.ceil(abs(b - a) / COAST_STEP)
            for t in (step / count for step in range(count)):
                curve = (a * (1 + 2 * t) + (b - before) * t / 2) * (1 - t) ** 2 + (
                    b * (3 - 2 * t) - (after - a) * (1 - t) / 2) * t ** 2
                cove = 0.07 * math.sin(math.pi * t) ** 2 * math.sin(7 * t + a.real)
                self.coast.append(curve + 1j * (b - a) * cove)
        self.spans = spans(self.coast)
        self.centre = sum(corners) / len(corners)
        self.radius = max(abs(point - self.centre) for point in self.coast)

    def is_within(self, distance, a, b):
        """Whether the line from a to b comes so near to the land."""
        if distance_to_line(self.centre, a, b) > self.radius + distance:
            return False
        return any(left <= a.real <= right for left, right in self.spans.get(int(a.imag), ())) or any(
            distance_to_line(p, a, b) <= distance
            or min(distance_to_line(a, p, q), distance_to_line(b, p, q)) <= distance
            or (cross(b - a, p - a) * cross(b - a, q - a) < 0 and cross(q - p, a - p) * cross(q - p, b - p) < 0)
            for p, q in edges(self.coast))


def square_of(point):
    return point.real // SQUARE, point.imag // SQUARE


class Fairways:
    """The shortest ways between some places at sea: straight lines from cape to cape."""

    def __init__(self, islands, places):
        steps = range(-SHOAL, SHOAL + 1, SQUARE - 7)
        ring = [complex(x, y) for x in steps for y in steps if SHOAL / 2 < math.hypot(x, y) <= SHOAL]
        self.shoals = {square_of(point + off) for island in islands for point in island.coast for off in ring}
        self.islands = islands
        points = places + [cape for island in islands for cape in grown(island.coast, OFFING, 5)[::10]]
        self.in_sight = defaultdict(list)
        for i, a in enumerate(points):
            for b in points[:i]:
                if self.is_open(a, b):
                    self.in_sight[a].append(b)
                    self.in_sight[b].append(a)

    def is_open(self, a, b):
        length = abs(b - a)
        heading = (b - a) / length
        for island in self.islands:
            centre, reach = (island.centre - a) / heading, island.radius + SHOAL
            if abs(centre.imag) < reach:
                stretch = range(int(max(0, centre.real - reach)), int(min(length, centre.real + reach)), SQUARE)
                if any(square_of(a + heading * along) in self.shoals for along in stretch):
                    return False
        return True

    def ways_from(self, start):
        """For each point that can be reached, the points that lead there, both ends included."""
        ways, best, queue = {start: [start]}, {start: 0}, [(0, start.real, start.imag)]
        while queue:
            point = complex(*heapq.heappop(queue)[1:])
            for other in self.in_sight[point]:
                length = best[point] + abs(other - point)
                if length < best.get(other, math.inf):
                    best[other], ways[other] = length, ways[point] + [other]
                    heapq.heappush(queue, (length, other.real, other.imag))
        return ways
