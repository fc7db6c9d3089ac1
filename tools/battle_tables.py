"""What battles read of the packed tables, for tools/release.py. A name, the reward of a mail or a limit of the chat has
a row among them, too, but changes no battle."""
import re
import struct
import sys
from pathlib import Path

from check_rows import TABLES as PARAMETERS

sys.path.insert(0, str(Path(__file__).parent / "schema"))
from model import BATTLE_ROWS, TEXT, Form
from reader import read_schema

FORMATS = {"u8": "B", "i16": "h", "u16": "H", "i32": "i", "u32": "I", "i64": "q", "u64": "Q", "fp": "q"}
HEAD_SIZE = 20  # of a table's file; the count of its rows stands at 12


class Rows:
    """Reads the rows of one table file, without the columns that nobody names."""

    def __init__(self, data, records, names):
        self.data, self.records, self.names = data, records, names
        self.position = HEAD_SIZE

    def read_all(self, record):
        count, = struct.unpack_from(">I", self.data, 12)
        return [self.read(record) for _ in range(count)]

    def read(self, record):
        columns = {field.name: self.read_field(field) for field in record.fields}
        return {name: value for name, value in columns.items() if name in self.names}

    def read_field(self, field):
        if field.form is Form.FIXED_ARRAY:
            return [self.read_value(field) for _ in range(field.limit)]
        return self.read_value(field)

    def read_value(self, field):
        if field.is_record:
            return self.read(self.records[field.type])
        form = ">" + FORMATS.get(field.type, "i")
        value, = struct.unpack_from(form, self.data, self.position)
        self.position += struct.calcsize(form)
        if field.type != TEXT:
            return value
        self.position += value  # its length
        return self.data[self.position - value:self.position]


def rows_in_battle(root, build):
    """By table. A table that only an old build folder still holds is none of them."""
    schema = read_schema(root / "src/GameProto/schema")
    records = {record.name: record for record in schema.records if record.namespace == BATTLE_ROWS}
    code = "".join(re.sub("//.*", "", path.read_text(encoding="utf-8")) for path in root.glob("src/BattleCore/**/*.*"))
    names = set(re.findall(r"\w+", code))
    folder = build / "content/tables/Config/ResBin_fp"
    try:
        tables = {name: Rows((folder / f"{name}.bytes").read_bytes(), records, names).read_all(record)
                  for name, record in records.items() if record.is_table}
    except (FileNotFoundError, struct.error):
        sys.exit(f"{build} lacks the tables of these sources: build its target content_tables")

    for enumeration in schema.enumerations:
        table = PARAMETERS.get(enumeration.name)
        if table in tables:
            read = {number for name, number in enumeration.members if f"{enumeration.name}::{name}" in code}
            tables[table] = [row for row in tables[table] if next(iter(row.values())) in read]

    # Only weapons fight.
    tables["EquipConfig"] = [row for row in tables["EquipConfig"] if row["WeaponType"]]
    members = {name: number for enumeration in schema.enumerations for name, number in enumeration.members}
    packs = {row["ItemID"]: row for row in tables["GoodsConfig"]
             if row["Func"]["FuncValue"] == members["GOODS_FUNCTYPE_BOOTY"]}
    drawn = drawn_booties(tables, packs)
    tables["BootyConfig"] = [row for row in tables["BootyConfig"] if row["BootyID"] in drawn]
    dropped = {row["ItemID"] for row in tables["BootyConfig"]}
    tables["GoodsConfig"] = [pack for item, pack in packs.items() if item in dropped]
    return tables


def drawn_booties(tables, packs):
    """Those that monsters and waves of items drop, and those of the packs among them."""
    drawn = {booty for monster in tables["MonsterCfg"] for booty in monster["BootyId"]}
    drawn |= {wave["BootyID"] for wave in tables["CollectItemWaveConfig"]}
    while True:
        items = {row["ItemID"] for row in tables["BootyConfig"] if row["BootyID"] in drawn}
        more = {packs[item]["Func"]["ArrFuncParam"][0] for item in items & packs.keys()} - drawn
        if not more:
            return drawn
        drawn |= more
