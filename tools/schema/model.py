"""What the schema files say, as plain data."""
from __future__ import annotations

import enum
from dataclasses import dataclass, field
from typing import NamedTuple


class SchemaError(Exception):
    """A mistake in a schema file; the text begins with the file and line."""


class Number(NamedTuple):
    cpp_type: str
    value_kind: str


NUMBERS = {
    "u8": Number("uint8_t", "UInt8"),
    "i16": Number("int16_t", "Int16"),
    "u16": Number("uint16_t", "UInt16"),
    "i32": Number("int32_t", "Int32"),
    "u32": Number("uint32_t", "UInt32"),
    "i64": Number("int64_t", "Int64"),
    "u64": Number("uint64_t", "UInt64"),
    "f32": Number("float", "Float"),
    "fp": Number("FP", "Fixed"),
}
TEXT = "str"

MESSAGES = "net"
CLIENT_ROWS = "ResDef"
BATTLE_ROWS = "BattleCore"
CLIENT = "TzGame"


class Form(enum.Enum):
    SINGLE = "Single"
    FIXED_ARRAY = "FixedArray"
    LIST = "List"
    OPTIONAL = "Optional"
    UNION = "Union"
    # These two steer a list and an optional record; they have no entry of their own in the field tables.
    COUNT = "Count"
    FLAG = "Flag"


@dataclass
class Field:
    name: str
    type: str
    form: Form = Form.SINGLE
    max_text: int = 0
    # The length of a fixed array, the maximum of a list, or the selector value of a union's member.
    limit: int = 0
    # A list's count, an optional record's flag or a union's selector; for a count, its list.
    partner: str = ""
    in_battle: bool = False
    # The enumeration of the table rows whose member a number means.
    meaning: str = ""

    @property
    def is_number(self):
        return self.type in NUMBERS

    @property
    def is_record(self):
        return not self.is_number and self.type != TEXT


@dataclass
class Declaration:
    name: str
    namespace: str
    # The schema file's name without its ending.
    block: str
    place: str

    @property
    def full_name(self):
        return f"{self.namespace}::{self.name}"

    @property
    def header(self):
        return header_path(self.namespace, self.name)


@dataclass
class Record(Declaration):
    fields: list[Field] = field(default_factory=list)
    is_union: bool = False
    is_table: bool = False
    command: int = 0
    answer: int = 0
    push: int = 0
    # The columns that no two rows of a table share.
    key: list[str] = field(default_factory=list)
    answer_name: str = ""

    def field_named(self, name):
        return next((candidate for candidate in self.fields if candidate.name == name), None)


@dataclass
class Enumeration(Declaration):
    members: list[tuple[str, int]] = field(default_factory=list)


@dataclass
class Constants(Declaration):
    """Whole numbers that client and server must agree on."""
    members: list[tuple[str, int]] = field(default_factory=list)


@dataclass
class Texts(Constants):
    """Text ids of one feature; all of them together are the namespace TextDefine."""

    @property
    def header(self):
        return f"GameProto/texts/{self.name}.h"


@dataclass
class Extern(Declaration):
    """A type of the game logic that events carry: an enum, a struct or a class."""
    keyword: str = ""


class Argument(NamedTuple):
    type: str
    name: str
    may_be_null: bool


class Event(NamedTuple):
    name: str
    arguments: list[Argument]


@dataclass
class EventInterface(Declaration):
    events: list[Event] = field(default_factory=list)

    @property
    def header(self):
        return f"GameLogic/events/{self.name}.h"


@dataclass
class Schema:
    records: list[Record] = field(default_factory=list)
    enumerations: list[Enumeration] = field(default_factory=list)
    constants: list[Constants] = field(default_factory=list)
    texts: list[Texts] = field(default_factory=list)
    externs: list[Extern] = field(default_factory=list)
    interfaces: list[EventInterface] = field(default_factory=list)


def header_path(namespace, name):
    return f"GameProto/{name}.h" if namespace == CLIENT else f"GameProto/{namespace}/{name}.h"
