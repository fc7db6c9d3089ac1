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

from battle_tables import rows_in_battle
from check_rows import read_members, read_row_ids

ROOT = Path(__file__).resolve().parent.parent
LAST_RELEASE = ROOT / "tools/last_release.json"
SCHEMA = ROOT / "src/GameProto/schema"
STATED_IN = {"version": "content/StreamingAssets/Config.bytes",
             "BattleVersion": "content/tables/fight/FuncParamConfig.json"}

COMMENTS = re.compile(r"(?m)^ *//.*\n| *//.*")
SCHEMA_COMMENTS = re.compile(r"#.*|\s+")
# How a template looks, which any program can show: all words behind a node's name but what it is (=Copy, :kind, +Type,
# as=), whether it is hidden, and words that are newer than this list.
LOOKS = re.compile(r"""(?<=\S)\ +(?:
    "[^"\n]*" | [-.~*#@\d]\S*
  | (?:img|fill|a|line|shadow|lh|spacing|gap|pad|in|cols|pivot|rot|scale|at|alpha|order)=(?:"[^"\n]*"|\S+)
  | (?:[tcb][lcr]|top|mid|bot|left|right|fill|free|notch|clip|grey|circle|nohit|hit|bold|serif|wrap|shrink)(?!\S)
  )|(?<==)(?:"[^"\n]*"|[-.#\d]\S*)""", re.VERBOSE)


def contents(build):
    """What may not change under each version."""
    battle_code = [*ROOT.glob("src/BattleCore/**/*.*"), *ROOT.glob("src/QorFixLib/**/*.*")]
    schema = [path for name in ("ResDef", "net", "BattleCore") for path in (SCHEMA / name).iterdir()]
    return {
        "version": {"templates": fingerprint(ROOT.glob("content/**/*.ui"), LOOKS, COMMENTS),
                    "the form of rows or messages": fingerprint(schema, SCHEMA_COMMENTS),
                    "battle code": fingerprint(battle_code, COMMENTS),
                    "texts": numbers_of_texts()},
        "BattleVersion": {"battle code": fingerprint(battle_code, COMMENTS),
                          "the battle's tables": digest(repr(rows_in_battle(ROOT, build))),
                          "skills": fingerprint(ROOT.glob("content/SkillDisp/*.json"), COMMENTS),
                          "maps": fingerprint(ROOT.glob("content/Config/Level*/*.json"), COMMENTS)},
    }


def digest(text):
    return hashlib.sha256(text.encode()).hexdigest()[:16]


def fingerprint(paths, *what_does_not_count):
    lines = []
    for path in paths:
        text = path.read_text(encoding="utf-8")
        for pattern in what_does_not_count:
            text = pattern.sub("", text)
        lines.append(f"{path.name} {digest(text)}")
    return digest("\n".join(sorted(lines)))


def numbers_of_texts():
    with_words = read_row_ids(ROOT / "content/tables", "TextConfig")
    return {name: int(number) for name, number in read_members(SCHEMA)["TextDefine"].items() if name in with_words}


def has_changed(last, now):
    """New texts ask nothing of older programs, which show the number of one that is gone."""
    return not last.items() <= now.items() if isinstance(last, dict) else last != now


def main(action, build):
    now = {}
    for name, parts in contents(Path(build)).items():
        stated = re.search(rf'"{name}": "?([\d.]+)', (ROOT / STATED_IN[name]).read_text(encoding="utf-8")).group(1)
        now[name] = {"is": stated, **parts}
    if action == "record":
        cache = (Path(build) / "CMakeCache.txt").read_text(encoding="utf-8")
        now["GAME_RESOURCE_VERSION"] = re.search("GAME_RESOURCE_VERSION:STRING=(.*)", cache).group(1)
        LAST_RELEASE.write_text(json.dumps(now, indent=2) + "\n", encoding="utf-8")
        return 0

    last = json.loads(LAST_RELEASE.read_text(encoding="utf-8"))
    faults = 0
    for name, parts in now.items():
        changed = [part for part in parts if has_changed(last[name].get(part), parts[part])]
        if changed and "is" not in changed:
            print(f'The last release has the same {name}, but since then {", ".join(changed)} changed:'
                  f" raise it in {STATED_IN[name]}")
            faults += 1
    return 1 if faults else 0


if __name__ == "__main__":
    sys.exit(main(*sys.argv[1:]))
