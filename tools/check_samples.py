#!/usr/bin/env python3
"""Checks that every window and page that the game logic builds on has a sample.

usage: check_samples.py CHECKOUT
"""
import re
import sys
from pathlib import Path


def joined(paths):
    return "\n".join(path.read_text(encoding="utf-8-sig") for path in paths)


def main(checkout):
    root = Path(checkout)
    template_files = sorted(root.glob("content/UI/**/*.ui"))
    used = set(re.findall(r"\b(\w+)_tpl\b", joined(root.glob("src/GameLogic/**/*.[ch]*"))))
    # A frame that others are copies of is seen in their samples.
    copied = set(re.findall(r" =(\w+)", joined(template_files)))
    sampled = set(re.findall(r'\{\s*"(\w+)[."]', joined(root.glob("tests/GameLogic/**/*Samples.cpp"))))
    faults = 0
    for path in template_files:
        for name in re.findall(r"^(?:window|page) (\w+)", path.read_text(encoding="utf-8-sig"), re.M):
            if name in used - copied - sampled:
                folder = path.parent.relative_to(root / "content/UI")
                print(f'{name} has no sample: add {{"{name}", "TAPS"}} to tests/GameLogic/{folder}/<Name>Samples.cpp'
                      " (tests/Support/startup/WindowSamples.h shows how)")
                faults += 1
    return 1 if faults else 0


if __name__ == "__main__":
    sys.exit(main(*sys.argv[1:]))
