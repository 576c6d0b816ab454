"""generate.py ASSETS OUTPUT: makes the sea's files from world.json and the tables of cities and oceans, the
pictures of its people from people.json (see people.py), and the models of its ships and players (see ships.py
and bodies.py).

world.json has the corners of the islands, the radius of the safe water round each city, points off those capes
to which the roads would give too wide a berth without them, and the markers along which the tutorial leads each
nation from one city to another. Like the tables it counts y upwards; the files that are made count rows, and the
roads y, from the top. A city stands on a corner of its island.
"""
import json
import math
import shutil
import sys
from collections import defaultdict
from pathlib import Path

import bodies
import people
import pictures
import ships
from geography import Fairways, Island

WIDTH, HEIGHT = 70000, 36000
COLUMNS, ROWS = WIDTH // pictures.CELL, HEIGHT // pictures.CELL
SHIP_RADIUS = 20     # a ship stops so far from land
LANDING_RANGE = 130  # and is asked to land so near to a city


def place(row, x="x", y="y"):
    return complex(row[x], row[y])


def dock(city):
    return place(city, "dock_x", "dock_y")


def leaving_point(city):
    return place(city, "leave_x", "leave_y")


def span_file(count, spans):
    """`spans` are triples of a row, its first and its last column."""
    lines = defaultdict(str)
    for row, first, last in sorted(spans):
        lines[row] += f"{first} {last} "
    return f"{count}\n" + "".join(f"{row}:{line}\n" for row, line in lines.items())


def land_spans(islands):
    return [(HEIGHT - y, round(left), round(right))
            for island in islands for y, pairs in island.spans.items() for left, right in pairs]


def safe_spans(cities, radius):
    return [(HEIGHT - city["y"] - dy, city["x"] - half, city["x"] + half) for city in cities
            for dy in range(-radius, radius + 1) for half in [math.isqrt(radius ** 2 - dy ** 2)]]


def find_roads(islands, cities, cape_points):
    """By from, to and kind. Kind 1 is for a ship that has just left port, kind 2 for one that lies at the dock."""
    fairways = Fairways(islands, [leaving_point(city) for city in cities] + cape_points)
    roads = {}
    for start in cities:
        ways = fairways.ways_from(leaving_point(start))
        for end in (city for city in cities if city is not start):
            if leaving_point(end) not in ways:
                sys.exit(f"No road leads from {start['name']} to {end['name']}")
            way = [complex(round(p.real), round(p.imag)) for p in ways[leaving_point(end)]] + [dock(end)]
            roads[start["id"], end["id"], 1] = way
            roads[start["id"], end["id"], 2] = [dock(start)] + way
    return roads


def road_file(roads):
    return f"{len(roads)}\n" + "".join(
        f"{start}-{end}-{kind}:{len(way)}:" + ",".join(f"{p.real:.0f}-{HEIGHT - p.imag:.0f}" for p in way) + "\n"
        for (start, end, kind), way in roads.items())


def keep_off_land(islands, ways):
    """`ways` are lists of points by their names. Ends the program when a ship could not sail one."""
    lines = {line: name for name, way in ways.items() for line in zip(way, way[1:] or way)}
    faults = {f"{name} comes within {SHIP_RADIUS} units of land" for line, name in lines.items()
              if any(island.is_within(SHIP_RADIUS, *line) for island in islands)}
    if faults:
        sys.exit("\n".join(sorted(faults)))


def fixed_ways(cities, lanes, war_positions):
    by_id = {city["id"]: city for city in cities}
    ways = {f"The dock or leaving point of {city['name']}": [dock(city), leaving_point(city)] for city in cities}
    for row in war_positions:
        for n in range(1, 6):
            ways[f"War position {n} of city {row['id']}"] = [place(row, f"x{n}", f"y{n}")]
    for lane in lanes:
        name, markers = f"The tutorial lane from city {lane['from']}", [complex(*p) for p in lane["markers"]]
        if abs(markers[-1] - place(by_id[lane["to"]])) >= LANDING_RANGE:
            sys.exit(f"{name} ends too far from city {lane['to']}")
        ways[name] = [leaving_point(by_id[lane["from"]])] + markers
    return ways


def cell_files(islands):
    size = pictures.CELL
    cells = {(ROWS - 1 - row, column): picture for (column, row), picture in pictures.cells(islands).items()}
    yield "res/map_cell/grid", span_file(ROWS, [(row, column, column) for row, column in cells])
    yield "res/map_cell/sea/1.svg", pictures.svg(size, size, pictures.plain(size, size, pictures.SEA))
    yield "res/map_cell/land/1.svg", pictures.svg(size, size, "")
    for (row, column), picture in cells.items():
        yield f"res/map_cell/land/{row * COLUMNS + column + 1}.svg", picture


def page_files(islands, oceans):
    # The sizes and margins are those with which the charts place their flags, and the mini-map its ship.
    for folder, unknown, *frame in (("seaFiled", "map_no", 894, 462, complex(17, 17 * 894 / 462)),
                                    ("seaFiled_1", "no_map_zone", 724, 480, complex(120, 120))):
        yield f"ship/{folder}/{unknown}.svg", pictures.page([], 0, *frame)
        for ocean in oceans:
            origin = place(ocean, "left_down_x", "left_down_y")
            yield (f"ship/{folder}/map_{ocean['id']}.svg",
                   pictures.page(islands, origin, *frame, has_ornaments=folder == "seaFiled"))


def main(assets, output):
    world, cities, oceans, war_positions = (json.loads((assets / f"{name}.json").read_bytes()) for name in (
        "world", "config/cities", "config/oceans", "config/city_war_positions"))
    islands = [Island([complex(*corner) for corner in corners]) for corners in world["islands"]]
    keep_off_land(islands, fixed_ways(cities, world["tutorial_lanes"], war_positions))
    roads = find_roads(islands, cities, [complex(*point) for point in world["cape_points"]])
    keep_off_land(islands, {"The road %d-%d-%d" % key: way for key, way in roads.items()})

    everybody = json.loads((assets / "people.json").read_bytes())

    shutil.rmtree(output, ignore_errors=True)
    for name, text in (
            *cell_files(islands), *page_files(islands, oceans),
            *people.files(everybody), *bodies.files(everybody), *ships.files(),
            ("res/map_cell/landpath", span_file(HEIGHT + 1, land_spans(islands))),
            ("config/safearea", span_file(HEIGHT + 1, safe_spans(cities, world["safe_radius"]))),
            ("res/map_cell/road", road_file(roads))):  # the last: the build takes it for the whole
        (output / name).parent.mkdir(parents=True, exist_ok=True)
        (output / name).write_text(text)


if __name__ == "__main__":
    main(*map(Path, sys.argv[1:]))
