#!/usr/bin/env python3
"""Checks that every source includes the helpers and table rows that it uses.

Files are compiled in groups, where a neighbour's include would do; editors and code checkers read each alone.

usage: check_own_includes.py CHECKOUT BUILD
"""
import re
import sys
from functools import cache
from pathlib import Path

# Their functions are what a neighbour most often brings along.
HELPERS = ["QorProtoBase/Format.h", "GameLogic/app/Tr.h", "GameLogic/ui/Tip.h", "GameLogic/net/Ask.h",
           "GameLogic/role/CurrentRole.h"]
FOLDERS = ["src/GameLogic", "src/startup", "tools/standin"]

INCLUDE = re.compile(r'^#include "([^"]+)"', re.M)
NOT_CODE = re.compile(r'^#.*|//.*|"(?:[^"\\\n]|\\.)*"', re.M)
FUNCTION = re.compile(r"^[\w:<>&*, ]+[ &*]([A-Z]\w+)\(", re.M)
TABLE_ROW = re.compile(r"\bTable<(?:ResDef::)?(\w+)>")


class Headers:
    def __init__(self, *roots):
        self.roots = roots

    @cache
    def path(self, name):
        return next((root / name for root in self.roots if (root / name).exists()), None)

    @cache
    def included_by(self, path):
        return [found for name in INCLUDE.findall(path.read_text(encoding="utf-8")) if (found := self.path(name))]

    def all_below(self, source):
        seen, waiting = set(), [source]
        while waiting:
            path = waiting.pop()
            if path not in seen:
                seen.add(path)
                waiting += self.included_by(path)
        return seen


def main(checkout, build):
    root, generated = Path(checkout), Path(build) / "generated"
    headers = Headers(root / "src", root / "tools", generated / "schema", generated / "members")
    home = {name: header for header in HELPERS
            for name in FUNCTION.findall(NOT_CODE.sub("", headers.path(header).read_text(encoding="utf-8")))}
    use = re.compile(r"(?<![\w.>:])(%s)\(" % "|".join(home))
    faults = 0
    for source in sorted(path for folder in FOLDERS for path in (root / folder).rglob("*.cpp")):
        code = NOT_CODE.sub("", source.read_text(encoding="utf-8"))
        own = set(FUNCTION.findall(code))
        wanted = {home[name] for name in use.findall(code) if name not in own}
        rows = {f"GameProto/ResDef/{row}.h" for row in TABLE_ROW.findall(code)}
        wanted |= rows | {"GameProto/Table.h"} if rows else rows
        if not wanted:
            continue
        seen = headers.all_below(source)
        for header in sorted(wanted):
            if headers.path(header) and headers.path(header) not in seen:
                print(f'{source.relative_to(root)}: add #include "{header}"')
                faults += 1
    return 1 if faults else 0


if __name__ == "__main__":
    sys.exit(main(*sys.argv[1:]))
