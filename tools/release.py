#!/usr/bin/env python3
"""Guards the versions by which a server knows a client that is too old for it.

usage: release.py check BUILD     fails when something new would go out under the last release's version
       release.py record BUILD    notes what the new release holds
"""
import hashlib
import json
import re
import sys
from pathlib import Path

ROOT = Path(__file__).resolve().parent.parent
LAST_RELEASE = ROOT / "tools/last_release.json"
COMMENTS = re.compile(rb"(?m)^ *//.*\n| *//.*")
# What a template says and how it looks, which any program can show: texts, pictures, places, sizes, colours, styles.
LOOKS = re.compile(rb'"[^"\n]*"|\bimg=\S+|(?<=[\s=])[-.~*#\d]\S*')
STATED_IN = {"version": "content/StreamingAssets/Config.bytes",
             "BattleVersion": "content/tables/fight/FuncParamConfig.json"}


def contents(build):
    """What may not change under each version."""
    schema = ROOT / "src/GameProto/schema"
    battle_tables = list(build.glob("content/tables/Config/ResBin_fp/*"))
    if not battle_tables:
        sys.exit(f"{build} has no tables: build its target content_tables")
    battle_code = [*ROOT.glob("src/BattleCore/**/*.*"), *ROOT.glob("src/QorFixLib/**/*.*")]
    return {
        "version": {"templates": ROOT.glob("content/**/*.ui"),
                    "the form of rows or messages": [path for name in ("ResDef", "net", "BattleCore")
                                                     for path in (schema / name).iterdir()],
                    "battle code": battle_code},
        "BattleVersion": {"battle code": battle_code,
                          "the battle's tables": battle_tables,
                          "skills": ROOT.glob("content/SkillDisp/*.json"),
                          "maps": ROOT.glob("content/Config/Level*/*.json")},
    }


def fingerprint(paths):
    lines = sorted(f"{path.name} {hashlib.sha256(what_counts(path)).hexdigest()}" for path in paths)
    return hashlib.sha256("\n".join(lines).encode()).hexdigest()[:16]


def what_counts(path):
    data = path.read_bytes()
    if path.suffix == ".bytes":
        return data
    return COMMENTS.sub(b"", LOOKS.sub(b"_", data) if path.suffix == ".ui" else data)


def main(action, build):
    now = {}
    for name, parts in contents(Path(build)).items():
        stated = re.search(rf'"{name}": "?([\d.]+)', (ROOT / STATED_IN[name]).read_text(encoding="utf-8")).group(1)
        now[name] = {"is": stated, **{part: fingerprint(paths) for part, paths in parts.items()}}
    if action == "record":
        cache = (Path(build) / "CMakeCache.txt").read_text(encoding="utf-8")
        now["GAME_RESOURCE_VERSION"] = re.search("GAME_RESOURCE_VERSION:STRING=(.*)", cache).group(1)
        LAST_RELEASE.write_text(json.dumps(now, indent=2) + "\n", encoding="utf-8")
        return 0

    last = json.loads(LAST_RELEASE.read_text(encoding="utf-8"))
    faults = 0
    for name, parts in now.items():
        changed = [part for part in parts if parts[part] != last[name].get(part)]
        if changed and "is" not in changed:
            print(f'The last release has the same {name}, but since then {", ".join(changed)} changed:'
                  f" raise it in {STATED_IN[name]}")
            faults += 1
    return 1 if faults else 0


if __name__ == "__main__":
    sys.exit(main(*sys.argv[1:]))
