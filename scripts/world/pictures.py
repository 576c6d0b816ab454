"""The world as SVG: the cells that the sea is tiled with, and the pages of the charts."""
import random
from collections import defaultdict

from geography import edges, grown, spans

CELL = 100
SEA, CHART_SEA = "#2f6f9a", "#7fb0bd"
PAGE_WIDTH, PAGE_HEIGHT = 7518, 3727  # of the world, on a page

# From the sea inland: how far from the coast a band begins, and its paint.
BANDS = [
    (70, 'fill="#6fd0d4" opacity=".22"'),
    (34, 'fill="#8fe0d8" opacity=".35"'),
    (6, 'fill="#fff" opacity=".6"'),
    (0, 'fill="#e8d6a0"'),
    (-30, 'fill="#86b45c"'),
    (-120, 'fill="#74a552"'),
]


def svg(width, height, shapes, scale=1):
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{width * scale}" height="{height * scale}" '
            f'viewBox="0 0 {width} {height}">{shapes}</svg>\n')


def plain(width, height, colour):
    return f'<rect width="{width}" height="{height}" fill="{colour}"/>'


def polygon(points, paint):
    return '<polygon points="%s" %s/>' % (" ".join(f"{p.real:.1f},{p.imag:.1f}" for p in points), paint)


def band(island, distance):
    return grown(island.coast, distance, 1 + abs(distance) // 20)


def strips(outline, coordinate):
    """The outline cut into rows or columns of cells. They overlap a little, so that no seam shows."""
    def cut(points, limit, side):
        kept = []
        for a, b in edges(points):
            over_a, over_b = (coordinate(a) - limit) * side, (coordinate(b) - limit) * side
            if over_a * over_b < 0:
                kept.append(a + (b - a) * over_a / (over_a - over_b))
            if over_b >= 0:
                kept.append(b)
        return kept

    numbers = [int(coordinate(point) // CELL) for point in outline]
    for number in range(min(numbers), max(numbers) + 1):
        yield number, cut(cut(outline, number * CELL - 2, 1), (number + 1) * CELL + 2, -1)


def tree(x, y, size):
    return (f'<circle cx="{x + 3}" cy="{y + 4}" r="{size}" opacity=".15"/>'
            f'<circle cx="{x}" cy="{y}" r="{size}" fill="#3f7a45"/>'
            f'<circle cx="{x - 2}" cy="{y - 3}" r="{size - 4}" fill="#539352"/>')


def hill(x, y):
    return f'<path d="M{x - 30} {y + 18}l30-42 30 42z" fill="#a39a78"/><path d="M{x} {y - 24}l30 42h-24z" fill="#7f785e"/>'


def scenery(column, row, is_upland):
    dice = random.Random(column * 1000 + row)
    if is_upland and dice.random() < 0.3:
        return hill(dice.randint(32, 68), dice.randint(28, 78))
    places = sorted((dice.randint(16, 82), dice.randint(15, 83)) for _ in range(dice.choice((0, 0, 1, 2, 3, 5))))
    return "".join(tree(x, y, dice.randint(8, 13)) for y, x in places)


def cells_within(outline):
    """Those whose middle it holds."""
    return {(column, row) for row, pairs in spans(outline, CELL).items() for left, right in pairs
            for column in range(round(left / CELL), round(right / CELL))}


def uplands(island):
    return cells_within(band(island, -min(280, int(island.radius / 2))))


def cells(islands):
    """The picture of each cell that shows more than open sea, by column and row from the south-west."""
    shapes = defaultdict(str)
    for island in islands:
        for distance, paint in BANDS:
            for row, strip in strips(band(island, distance), lambda point: point.imag):
                for column, piece in strips(strip, lambda point: point.real):
                    corner = complex(column, row + 1) * CELL
                    shapes[column, row] += polygon([(point - corner).conjugate() for point in piece], paint)
        upland = uplands(island)
        for cell in cells_within(band(island, -100)):
            shapes[cell] += scenery(*cell, cell in upland)
    return {cell: svg(CELL, CELL, drawn) for cell, drawn in shapes.items()}


def landscape(island, place):
    """Hills and woods of a chart, thinly strewn. What lies further south covers what is behind it."""
    upland = uplands(island)
    shapes = ""
    for column, row in sorted(cells_within(band(island, -150)), key=lambda cell: (-cell[1], cell[0])):
        dice = random.Random(column * 1000 + row)
        if (column + 2 * row) % 4 or dice.random() < 0.3:
            continue
        at = place(complex(column + dice.random(), row + dice.random()) * CELL)
        size = 1
        if (column, row) in upland and dice.random() < 0.55:
            size = dice.uniform(0.8, 1.3)
            drawn = '<path d="M-8 5L0-8L9 5z" fill="#d6c694"/><path d="M0-8L9 5H2L3 0z" fill="#9d8d64"/>'
        else:
            drawn = ('<path d="M-6 4a3.5 3.5 0 1 1 5-4a4 4 0 1 1 5 4z" fill="#6f8f52"/>'
                     '<path d="M-5 1a2 2 0 0 1 3-2M1-1a2.5 2.5 0 0 1 3-2" fill="none" stroke="#a5bf7c"/>')
        shapes += f'<g transform="translate({at.real:.1f} {at.imag:.1f}) scale({size:.1f})">{drawn}</g>'
    return shapes


def serpent(centre, size):
    """A sea monster, as every old chart has one where nobody has been."""
    body = "M-46 8q2-26 16-26t14 26M-10 8q2-34 17-34t15 34M28 8q-2-52 20-50q13 2 13 13l11 5q-8 6-16 3"
    waves = "M-56 12q7-6 14 0t14 0t14 0t14 0t14 0t14 0t14 0t14 0"
    return (f'<g transform="translate({centre.real:.1f} {centre.imag:.1f}) scale({size / 60:.2f})" fill="none" '
            'stroke-linecap="round" stroke-linejoin="round">'
            f'<path d="{body}" stroke="#35606f" stroke-width="10"/><path d="{body}" stroke="#7ba38a" stroke-width="7"/>'
            '<circle cx="50" cy="-34" r="1.6" fill="#1d3a45"/>'
            f'<path d="{waves}" stroke="#e4f0ee" stroke-width="2.5"/></g>')


def widest_water(shores, width, height):
    """The place of a chart that is farthest from all shores, and how far that is."""
    places = (complex(x, y) for x in range(20, width, 20) for y in range(20, height, 20))
    def room(place):
        edge = min(place.real, place.imag, width - place.real, height - place.imag)
        return min([edge, *(abs(place - shore) for shore in shores)])
    best = max(places, key=room)
    return best, room(best)


def page(islands, origin, width, height, margin, has_ornaments=False):
    """The part of the world that begins at `origin` fills the picture but for the margin on each side."""
    def place(point):
        point -= origin
        return complex(margin.real + point.real * (width - 2 * margin.real) / PAGE_WIDTH,
                       height - margin.imag - point.imag * (height - 2 * margin.imag) / PAGE_HEIGHT)

    lines = "".join(f"M{x} 0V{height}M0 {x}H{width}" for x in range(40, width, 80))
    shapes = plain(width, height, CHART_SEA) + f'<path d="{lines}" fill="none" stroke="#fff" opacity=".2"/>'
    if has_ornaments:
        shores = [place(point) for island in islands for point in island.coast[::8]]
        den, room = widest_water(shores, width, height)
        shapes += serpent(den, min(room * 0.7, 64)) if room > 50 else ""
    for island in islands:
        off = island.centre - origin - complex(PAGE_WIDTH, PAGE_HEIGHT) / 2
        if abs(off.real) < PAGE_WIDTH and abs(off.imag) < PAGE_HEIGHT + island.radius:
            for distance, paint in ((70, 'fill="#a3cbcd"'), (0, 'fill="#e8d6a0" stroke="#7a6540"'),
                                    (-70, 'fill="#a9bd78"')):
                shapes += polygon(map(place, band(island, distance)[::2]), paint)
            shapes += landscape(island, place) if has_ornaments else ""
    # The charts show a part of the page at up to twice its size.
    return svg(width, height, shapes, 2 if has_ornaments else 1)
