"""The words of a model file (src/engine/graphics/model_file.h), for those that are made from measures."""


def at(*numbers):
    return ",".join(f"{number:.3f}".rstrip("0").rstrip(".") for number in numbers)


def shape(kind, colour, points, *words):
    return " ".join([colour.strip("#").upper(), *words, kind, points])


def strip(colour, rows, *words):
    """Faces between rows of points."""
    return shape("strip", colour, " | ".join(" ".join(at(*point) for point in row) for row in rows), *words)


def face(colour, corners, *words):
    return shape("face", colour, " ".join(at(*corner) for corner in corners), *words)


def tube(colour, rings, *words):
    """Through rings, each a place and a radius, or its width and depth."""
    return shape("tube", colour, " ".join(at(*ring) for ring in rings), *words)


def box(colour, centre, extent, *words):
    return shape("box", colour, f"{at(*centre)} {at(*extent)}", *words)


def bone(*numbers):
    """Its place and, if need be, its turn."""
    return [round(number, 2) for number in numbers]


def between(table, place):
    """Of pairs in rising order, the value at a place."""
    for (low, first), (high, second) in zip(table, table[1:]):
        if place <= high:
            return first + (second - first) * max(place - low, 0) / (high - low)
    return table[-1][1]
