#!/usr/bin/env python3
"""Writes each map's layout and outlines from its plan in content/Config/LevelPlans*.txt, so that the two agree. The
first of those files names the items, and the monsters that all may use.

usage: draw_maps.py [--check]     (--check writes nothing, and fails for a file that is out of date)
"""
import sys
from dataclasses import dataclass, field
from pathlib import Path

CONFIG = Path(__file__).resolve().parent.parent / "content/Config"
NOTE = "// {title}. Written by tools/draw_maps.py from Config/{source}: change it there.\n"
ROW_DEPTH = 1.23
GATE_HALF_WIDTH = 1.5
ROWS_IN_SIGHT = 10  # ahead of the hero, below the HUD
GATE_NAMES = ("GateClose", "GateClose_L", "GateClose_R")
ROOTED = set()  # the monsters who never move, as the plans say
LAYERS = {"solid": "Collider_Scene_Box", "water": "Collider_Scene_Water", "open": None}


@dataclass
class Plan:
    source: str
    id: int
    title: str
    gates: list = field(default_factory=lambda: [0])
    rows: list = field(default_factory=list)  # from the top
    waves: list = field(default_factory=list)

    @property
    def width(self):
        return len(self.rows[0])

    def cells(self):
        """Column, row and sign; both count from 1, the rows from the bottom."""
        for row, signs in enumerate(reversed(self.rows), 1):
            for column, sign in enumerate(signs, 1):
                yield column, row, sign

    def x(self, column):
        return column - 1 - self.width // 2

    def z(self, row):
        return (row - 1 - len(self.rows) // 2) * ROW_DEPTH


def read_plans(path, items, monsters):
    plans = []
    for number, line in enumerate(path.read_text(encoding="utf-8-sig").splitlines(), 1):
        word, *rest = line.split("//")[0].split() or [None]
        try:
            if word == "item":
                items[rest[0]] = int(rest[1]), LAYERS[rest[2]]
            elif word == "monster":
                monsters[rest[0]] = int(rest[1])
                if "rooted" in rest:
                    ROOTED.add(int(rest[1]))
            elif word == "map":
                plans.append(Plan(path.name, int(rest[0]), " ".join(rest[1:])))
            elif word == "gates":
                plans[-1].gates = [int(x) for x in rest]
            elif word == "ground":
                plans[-1].rows = next(plan.rows for plan in plans if plan.id == int(rest[0]))
            elif word == "wave":
                plans[-1].waves.append([read_placement(entry, plans[-1], items, monsters) for entry in rest])
            elif word:
                plans[-1].rows.append([sign for sign in (word, *rest) if items[sign]])
                if len(plans[-1].rows[-1]) != plans[-1].width:
                    raise ValueError("this row is not as wide as the first")
        except (KeyError, IndexError, StopIteration, ValueError) as error:
            sys.exit(f"{path.name}:{number}: {type(error).__name__}: {error}")
    return plans


def read_placement(entry, plan, items, monsters):
    name, place = entry.split("@")
    column, row = (int(number) for number in place.split(","))
    if min(column, row) < 1 or items[plan.rows[-row][column - 1]][1]:
        raise ValueError(f"{entry} has no ground to stand on")
    return monsters[name], column, row


def check_play(plan, items):
    """What a player would take for a fault: being stopped by nothing, and striking at nobody."""
    for column, row, sign in plan.cells():
        if items[sign][1] == LAYERS["solid"] and abs(plan.x(column)) <= 1:
            sys.exit(f"map {plan.id}: {column},{row} blocks the road to encounter and gate")
    meeting = plan.width // 2 + 1, len(plan.rows) // 3 + 1
    hero_row = meeting[1] if len(plan.waves) > 1 else 1
    for monster, column, row in sum(plan.waves, []):
        if monster in ROOTED and is_hidden(plan, items, meeting, (column, row)):
            sys.exit(f"map {plan.id}: a rock hides the rooted foe at {column},{row} from the road")
    if plan.waves and min(row for _, _, row in plan.waves[0]) > hero_row + ROWS_IN_SIGHT:
        sys.exit(f"map {plan.id}: the first wave needs a monster in row {hero_row + ROWS_IN_SIGHT} or below")


def is_hidden(plan, items, eye, foe):
    """Whether a shot between the two cells would strike a rock."""
    solid = {(column, row) for column, row, sign in plan.cells() if items[sign][1] == LAYERS["solid"]}
    steps = 10 * max(abs(eye[0] - foe[0]), abs(eye[1] - foe[1]), 1)
    way = [tuple(round(a + (b - a) * step / steps) for a, b in zip(eye, foe)) for step in range(steps)]
    return any(cell in solid for cell in way)


def json_list(name, entries):
    return f'  "{name}": [' + ",".join(f"\n    {entry}" for entry in entries) + ("\n  ]" if entries else "]")


def layout(plan, items):
    monsters = [f'{{"m_Id": {monster}, "m_Position": [{column}, {row}], "m_Wave": {number}}}'
                for number, wave in enumerate(plan.waves, 1) for monster, column, row in wave]
    obstacles = [f'{{"m_Id": {items[sign][0]}, "m_Position": [{column}, {row}]}}'
                 for column, row, sign in plan.cells() if items[sign][0]]
    return f'{{\n  "m_LevelId": {plan.id},\n{json_list("m_Monsters", monsters)},\n{json_list("m_Obstacles", obstacles)}\n}}\n'


def box(name, layer, left, bottom, right, top):
    x, z = round((right - left) / 2, 4), round((top - bottom) / 2, 4)
    center = f"[{round((left + right) / 2, 4):g}, {round((bottom + top) / 2, 4):g}]"
    return (f'{{"name": "{name}", "layer": "{layer}", "center": {center}, "m_loop": true,\n'
            f'     "m_listVertex": [[{-x:g}, {-z:g}], [{x:g}, {-z:g}], [{x:g}, {z:g}], [{-x:g}, {z:g}]]}}')


def walls(plan):
    """Closed boxes that overlap: a walker can slip through the joint of an open chain."""
    west, east = plan.x(0.5), plan.x(plan.width + 0.5)
    south, north = plan.z(0.5), plan.z(len(plan.rows) + 0.5)
    yield "West", west - 1, south - 1, west, north + 4
    yield "East", east, south - 1, east + 1, north + 4
    yield "South", west - 1, south - 1, east + 1, south
    yield "BehindGate", west - 1, north + 3, east + 1, north + 4
    edges = [west - 1] + [x + side * GATE_HALF_WIDTH for x in sorted(plan.gates) for side in (-1, 1)] + [east + 1]
    for left, right in zip(edges[::2], edges[1::2]):
        yield "North", left, north, right, north + 4
    for name, x in zip(GATE_NAMES, plan.gates):
        yield name, x - 2, north, x + 2, north + 1


def blocks(plan, items):
    """The blocked cells, joined into rectangles, so that nobody catches on the seam between two."""
    left = {(column, row): items[sign][1] for column, row, sign in plan.cells() if items[sign][1]}
    while left:
        (column, row), layer = next(iter(left.items()))
        columns, top = [column], row
        while left.get((columns[-1] + 1, row)) == layer:
            columns.append(columns[-1] + 1)
        while all(left.get((each, top + 1)) == layer for each in columns):
            top += 1
        for cell in [(each, level) for each in columns for level in range(row, top + 1)]:
            del left[cell]
        yield layer, plan.x(column - 0.5), plan.z(row - 0.5), plan.x(columns[-1] + 0.5), plan.z(top + 0.5)


def outlines(plan, items):
    boxes = [box(name, "Collider_Boundary", *edges) for name, *edges in walls(plan)]
    boxes += [box(layer.split("_")[-1], layer, *edges) for layer, *edges in blocks(plan, items)]
    return f'{{\n  "m_levelId": {plan.id},\n{json_list("m_collider", boxes)}\n}}\n'


def main(*options):
    items, monsters = {".": (None, None)}, {}
    plans = [plan for path in sorted(CONFIG.glob("LevelPlans*.txt")) for plan in read_plans(path, items, monsters)]
    stale = 0
    for plan in plans:
        check_play(plan, items)
        for folder, write in (("Level", layout), ("LevelCollider", outlines)):
            path = CONFIG / folder / f"Level_{plan.id}.json"
            text = NOTE.format(title=plan.title, source=plan.source) + write(plan, items)
            if path.exists() and path.read_text(encoding="utf-8") == text:
                continue
            if "--check" in options:
                print(f"{path} differs from its plan: run tools/draw_maps.py")
                stale += 1
            else:
                path.write_text(text, encoding="utf-8")
    return 1 if stale else 0


if __name__ == "__main__":
    sys.exit(main(*sys.argv[1:]))
