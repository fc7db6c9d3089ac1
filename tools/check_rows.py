#!/usr/bin/env python3
"""Checks that every text id and every parameter that the code names has a row in content/tables.

usage: check_rows.py CHECKOUT
"""
import re
import sys
from pathlib import Path

# The enumerations whose members are the ids of a table's rows.
TABLES = {
    "TextDefine": "TextConfig",
    "FuncIdDef": "FuncParamConfig",
    "BianShenFuncID": "BianShenParamConfig",
    "CustomBossFuncID": "CustomBossParamConfig",
    "GuardBlitzParam": "GuardBlitzParamConfig",
    "HellFuncIdDef": "HellFuncParamConfig",
    "LingQiFuncParam": "LingQiParamConfig",
    "MiJingFuncID": "MiJingParamConfig",
    "PvpFuncID": "PvpParamConfig",
    "SpiritFuncID": "SpiritParamConfig",
    "WuXingDungeonFuncID": "WuXingDungeonParamConfig",
    "XianYuanParam": "XianYuanParamConfig",
}
# These only mark where a range of ids begins.
WITHOUT_ROW = {"ID_LABEL_NONE", "ID_ERR_KICKOUT_CODE_BEG", "FuncIdStart"}

ENUM = re.compile(r"(enum|texts) (\w+)[^{]*\{([^}]*)\}")
MEMBER = re.compile(r"(\w+) = (-?\d+)")
COMMENT = re.compile(r"^\s*//.*", re.M)
KEY = re.compile(r'"(?:\w+\.)?(\w+)"\s*:')
FIRST_COLUMN = re.compile(r'\{\s*"\w+"\s*:\s*"?(?:\w+\.)?(\w+)')
# Text ids are known by their prefix, since files that name many say `using namespace`.
NAMED = re.compile(r"\b(?:(%s)::(\w+)|(ID_\w+))" % "|".join(TABLES))


def read_members(schema_folder):
    text = "".join(path.read_text(encoding="utf-8") for path in schema_folder.rglob("*.schema"))
    members = {name: {} for name in TABLES}
    for keyword, name, body in ENUM.findall(text):
        members.get("TextDefine" if keyword == "texts" else name, {}).update(MEMBER.findall(body))
    return members


def read_row_ids(tables_folder, table):
    ids = set()
    for path in tables_folder.rglob(table + ".json"):
        text = COMMENT.sub("", path.read_text(encoding="utf-8"))
        is_array = text.lstrip().startswith("[")
        ids.update(re.findall(FIRST_COLUMN if is_array else KEY, text))
    return ids


def main(checkout):
    root = Path(checkout)
    members = read_members(root / "src/GameProto/schema")
    rows = {enum: read_row_ids(root / "content/tables", table) for enum, table in TABLES.items()}
    missing = {}
    for path in sorted([*root.glob("src/**/*.[ch]*"), *root.glob("tools/standin/**/*.[ch]*")]):
        if path.suffix not in (".h", ".cpp"):
            continue
        text = COMMENT.sub("", path.read_text(encoding="utf-8"))
        for enum, name, text_id in NAMED.findall(text):
            enum, name = enum or "TextDefine", name or text_id
            number = members[enum].get(name)
            if number is not None and name not in WITHOUT_ROW and not {name, number} & rows[enum]:
                missing.setdefault((enum, name), path.relative_to(root))
    for (enum, name), path in missing.items():
        value = '"..."' if enum == "TextDefine" else "NUMBER"
        print(f'{path}: add "{name}": {value} to content/tables/<its feature>/{TABLES[enum]}.json')
    return 1 if missing else 0


if __name__ == "__main__":
    sys.exit(main(*sys.argv[1:]))
