"""The generator refuses a world that a ship could not sail. That it takes the real one, every build shows."""
import json
import shutil
import tempfile
import unittest
from pathlib import Path
from unittest import mock

import generate

ASSETS = Path(__file__).parents[2] / "assets"
CITIES, WAR, WORLD = "config/cities.json", "config/city_war_positions.json", "world.json"
INLAND = [30800, 26100]  # on the island of city 1


class Refusals(unittest.TestCase):
    def refusal(self, name=WORLD, spoil=lambda content: None):
        with tempfile.TemporaryDirectory() as folder:
            assets, output = Path(folder), Path(folder) / "output"
            (assets / "config").mkdir()
            for source in (WORLD, CITIES, WAR, "config/oceans.json"):
                shutil.copy(ASSETS / source, assets / source)
            content = json.loads((assets / name).read_bytes())
            spoil(content)
            (assets / name).write_text(json.dumps(content))
            with self.assertRaises(SystemExit) as stop:
                generate.main(assets, output)
            self.assertFalse(output.exists())
            return stop.exception.code

    def test_places_and_lanes(self):
        def markers(world):
            return world["tutorial_lanes"][0]["markers"]

        for name, spoil, words in (
                (CITIES, lambda rows: rows[0].update(dock_x=rows[0]["x"], dock_y=rows[0]["y"] - 15), "The dock"),
                (CITIES, lambda rows: rows[0].update(leave_x=INLAND[0], leave_y=INLAND[1]), "leaving point"),
                (WAR, lambda rows: rows[0].update(x5=INLAND[0], y5=INLAND[1]), "War position 5 of city 1"),
                (WORLD, lambda world: markers(world).insert(0, [30800, 27200]), "lane from city 1 comes within"),
                (WORLD, lambda world: markers(world).pop(), "ends too far from city 15")):
            with self.subTest(words):
                self.assertIn(words, self.refusal(name, spoil))

    def test_a_road_across_an_island(self):
        with mock.patch.object(generate.Fairways, "is_open", return_value=True):
            self.assertRegex(self.refusal(), r"The road \S+ comes within 20 units of land")

    def test_a_city_that_no_road_reaches(self):
        with mock.patch.object(generate.Fairways, "is_open", return_value=False):
            self.assertIn("No road leads", self.refusal())


if __name__ == "__main__":
    unittest.main()
