"""Everybody with a face, put together from parts: the rows of people.json as pictures.

A row tells who it is: sex, skin, head, age (0 to 3), build, mood, and as a kind with its colours hair, beard, hat and
clothes; "with" lists what else one knows him by. The words are the keys of the tables in parts.py. What he is tells
which pictures are made:

    "mate": "man_2"         card, icon, the figure of his cabin, and the one that fights in a cave
    "player": 3             the same for a face that a player may choose, with a body that speaks, and in bodies.py one
                            that tries on clothes
    "speaker": path         a body that speaks; with "grave", a second one for bad news
    "icon": path            a portrait on its round ground
    "pin": path and colour  a head for the pin of a passer-by
    "figure": name          one who stands or fights in a cave; "holds" tells with what
"""
import json
import re

import figures
import parts
import pictures

BUILDS = {"slim": 106, "lean": 116, "strong": 130, "stout": 140}
GROUNDS = {
    "red": "#5b3b36",
    "blue": "#294766",
    "green": "#2b5450",
    "violet": "#43395f",
    "ochre": "#6b4f2c",
    "slate": "#3b4653",
}
COVERS_EARS = ("long", "loose", "bob", "curls", "wig", "afro")
BEHIND = ("pike", "staff")
FIGHT = {
    "standby": "1 %s_stand.svg",
    "walk": "0.45 %s_step.svg %s_stand.svg",
    "attack1": "0.5 %s_raise.svg %s_raise.svg %s_strike.svg",
    "hited": "0.35 %s_hit.svg",
    "dead": "0.8 %s_hit.svg %s_dead.svg %s_dead.svg",
}
TORCH = {"standby_torch": "1 %s_torch.svg", "walk_torch": "0.45 %s_torch_step.svg %s_torch.svg"}


def looks_of(row):
    """Each kind with its colours. A beard has those of the hair, unless it says otherwise."""
    looks = {
        part: [kind] + ["#" + colour for colour in colours]
        for part in ("hair", "beard", "hat", "clothes")
        if part in row
        for kind, *colours in [row[part].split()]
    }
    if len(looks.get("beard", ())) == 1:
        looks["beard"].append(looks["hair"][1])
    return looks


def head(row, looks):
    skin, extras = row["skin"], row.get("with", "").split()
    hair, colour = looks["hair"]
    drawn = parts.head(row["head"], skin, row.get("age", 1), hair not in COVERS_EARS)
    if "hat" in looks:
        drawn += parts.shadow_of_a_hat(skin)
    if "beard" in looks:
        drawn += parts.beard(*looks["beard"], parts.SKINS[skin][0])
    drawn += parts.expression(
        row.get("mood", "calm"),
        skin,
        parts.dark(colour),
        row["sex"],
        "patch" in extras,
        looks.get("beard", [""])[0] in ("", "stubble", "moustache", "handlebar", "chops"),
    )
    drawn += parts.hair(hair, colour)
    return drawn + (parts.hat(*looks["hat"]) if "hat" in looks else "")


def bust(row):
    looks, extras = looks_of(row), row.get("with", "").split()
    return (
        "".join(parts.extra(kind, row["skin"]) for kind in extras if kind in BEHIND)
        + (parts.hat_behind(*looks["hat"]) if "hat" in looks else "")
        + parts.hair_behind(*looks["hair"])
        + parts.clothes(looks["clothes"], BUILDS[row["build"]], row["skin"])
        + head(row, looks)
        + "".join(parts.extra(kind, row["skin"]) for kind in extras if kind not in BEHIND)
    )


def svg(width, height, shapes, scale=1):
    return pictures.svg(width, height, re.sub(r"(\.\d\d)\d+", r"\1", shapes), scale)


def before_ground(row, width, height, y, shapes):
    ground = GROUNDS[row.get("ground", "blue")]
    return (
        pictures.plain(width, height, ground)
        + parts.dot(width / 2, y, width * 0.42, parts.light(ground, 0.14))
        + shapes
    )


def portrait(row):
    return before_ground(row, 304, 304, 158, f'<g transform="translate(-19 -32) scale(1.14)">{bust(row)}</g>')


def pin(row, ground):
    """Only as much of the shoulders as the pin's ring holds."""
    looks = looks_of(row)
    cloth = looks["clothes"][1]
    shoulders = parts.area("M10.5 64Q17 60.5 30 61H46Q59 60.5 65.5 64A38 38 0 0 1 10.5 64Z", cloth)
    return (
        parts.dot(38, 38, 38, "#" + ground)
        + f'<g transform="translate(-11.5 -17.5) scale(.33)">{parts.hair_behind(*looks["hair"])}</g>'
        + shoulders
        + f'<g transform="translate(-11.5 -17.5) scale(.33)">{parts.neck(row["skin"], 20, 272)}{head(row, looks)}</g>'
    )


def fighter(name, rows, carries_torch=False):
    """Their figure file, with a skin for each of `rows`, and its pictures."""
    sheet = {"animations": FIGHT, "skins": list(rows), "feet": 20}
    if carries_torch:
        sheet |= {"animations": FIGHT | TORCH, "slots": {"hand": ["torch"]}, "bones": {"hand": [66, 166]}}
    yield f"landwarrior/figures/{name}.json", json.dumps(sheet)
    for skin, row in rows.items():
        for pose in figures.POSES:
            if carries_torch or not pose.startswith("torch"):
                yield f"landwarrior/figures/{skin}_{pose}.svg", small(row, pose)


def standing_one(name, row):
    yield f"landwarrior/figures/{name}.json", json.dumps(
        {"animations": {"standby": f"1 {name}_stand.svg"}, "feet": 20}
    )
    yield f"landwarrior/figures/{name}_stand.svg", small(row, "stand", row["holds"])


def small(row, pose, holds="sword"):
    return svg(120, 110, figures.figure(row, looks_of(row), pose, holds), 2.75)


def pictures_of(row):
    mate, player, speaker, icon = (row.get(key) for key in ("mate", "player", "speaker", "icon"))
    cabin = None
    if player:
        icon, speaker, cabin = (
            f"res/player_icon/icon_{player}",
            f"res/npc/player/icon_{player}",
            f"player_icon_{player}",
        )
    elif mate and mate.startswith("companion"):
        icon, cabin = f"res/companion_icon/{mate}", mate
        yield f"res/companion_head/{mate}", svg(304, 304, portrait(row), 0.5)
    elif mate:
        icon, cabin = f"res/captains_icon/captain{mate.title().replace('_', '')}", f"captain_{mate}"
    if mate:
        shapes = before_ground(row, 360, 480, 200, f'<g transform="translate(0 12) scale(1.2)">{bust(row)}</g>')
        yield f"res/companion_card/{cabin}", svg(360, 480, shapes, 1.25)
    if cabin:
        yield f"res/companion_figure/{cabin}", svg(68, 52, figures.standing(row, looks_of(row)), 3)
    if icon:
        yield icon, svg(304, 304, portrait(row), 1 if player else 0.5)
    if speaker:
        yield speaker, svg(300, 440, bust(row), 1.5)
    if row.get("grave"):
        yield f"{speaker}_grave", svg(300, 440, bust(row | {"mood": "grave"}), 1.5)
    if "pin" in row:
        path, ground = row["pin"].split()
        yield path, svg(76, 76, pin(row, ground), 2)


def files(rows):
    """All pictures and figure files, by path."""
    heroes = {f"player_{row['player']}": row for row in rows if "player" in row}
    yield from fighter("hero", heroes, carries_torch=True)
    for row in rows:
        for path, picture in pictures_of(row):
            yield path + ".svg", picture
        name = row.get("mate") or row.get("figure")
        if "holds" in row:
            yield from standing_one(name, row)
        elif name:
            yield from fighter(name, {name: row})
