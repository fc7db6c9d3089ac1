#!/usr/bin/env python3
"""Guards the versions by which a server knows a client that is too old for it.

usage: release.py check                      fails when a version must be raised before the next release
       release.py record RESOURCE_VERSION    notes what the new release holds
"""
import hashlib
import json
import re
import sys
from pathlib import Path

ROOT = Path(__file__).resolve().parent.parent
LAST_RELEASE = ROOT / "tools/last_release.json"
STATED_IN = {"version": "content/StreamingAssets/Config.bytes",
             "BattleVersion": "content/tables/fight/FuncParamConfig.json"}

sys.path.insert(0, str(ROOT / "tools/schema"))
from model import BATTLE_ROWS
from reader import read_schema


def sources():
    """By version, what may not change under it. Content that older programs can't read comes with code that can."""
    tables = {record.name for record in read_schema(ROOT / "src/GameProto/schema").records
              if record.namespace == BATTLE_ROWS and record.is_table}
    return {"version": ROOT.glob("src/**/*.*"),
            "BattleVersion": [*ROOT.glob("src/BattleCore/**/*.*"), *ROOT.glob("src/QorFixLib/**/*.*"),
                              *(path for path in ROOT.glob("content/tables/**/*.json") if path.stem in tables),
                              *ROOT.glob("content/SkillDisp/*.json"), *ROOT.glob("content/Config/Level*/*.json")]}


def digest(paths):
    files = hashlib.sha256()
    for path in sorted(path for path in paths if path.is_file() and path.suffix != ".md"):
        files.update(f"{path.relative_to(ROOT)} {hashlib.sha256(path.read_bytes()).hexdigest()}\n".encode())
    return files.hexdigest()[:16]


def read_stated(name):
    return re.search(rf'"{name}": "?([\d.]+)', (ROOT / STATED_IN[name]).read_text(encoding="utf-8")).group(1)


def is_above(version, last):
    return [int(part) for part in version.split(".")] > [int(part) for part in last.split(".")]


def find_faults(last, now):
    for name, file in STATED_IN.items():
        if is_above(last[name]["is"], now[name]["is"]):
            yield f"The last release has {name} {last[name]['is']}, and {file} a lower one"
        elif last[name]["sources"] != now[name]["sources"] and last[name]["is"] == now[name]["is"]:
            yield f"What {name} stands for has changed since the last release: raise it in {file}"


def main(action, resource_version=None):
    last = json.loads(LAST_RELEASE.read_text(encoding="utf-8"))
    now = {name: {"is": read_stated(name), "sources": digest(paths)} for name, paths in sources().items()}
    faults = list(find_faults(last, now))
    if action == "record":
        now["GAME_RESOURCE_VERSION"] = resource_version
        if not is_above(resource_version, last["GAME_RESOURCE_VERSION"]):
            faults.append(f"The last release has GAME_RESOURCE_VERSION {last['GAME_RESOURCE_VERSION']}: clients only"
                          f" fetch a higher one than theirs, and this build has {resource_version}")
        if not faults:
            LAST_RELEASE.write_text(json.dumps(now, indent=2) + "\n", encoding="utf-8")
    print(*faults, sep="\n", end="\n" if faults else "")
    return 1 if faults else 0


if __name__ == "__main__":
    sys.exit(main(*sys.argv[1:]))
