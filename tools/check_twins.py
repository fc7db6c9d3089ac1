#!/usr/bin/env python3
"""Checks that no two headers of the game logic define the same class: the linker would mix the two without a word.

usage: check_twins.py FOLDER
"""
import re
import sys
from pathlib import Path

DEFINITION = re.compile(r"^(?:class|struct|enum class) (\w+)(?: final)?(?: :[^;{]*)? ?\{", re.M)


def main(folder):
    first_places = {}
    faults = 0
    for path in sorted(Path(folder).rglob("*.h")):
        for name in DEFINITION.findall(path.read_text(encoding="utf-8")):
            if first_places.setdefault(name, path) != path:
                print(f"{name} is defined in {first_places[name]} and in {path}: keep one, or rename one")
                faults += 1
    return 1 if faults else 0


if __name__ == "__main__":
    sys.exit(main(*sys.argv[1:]))
