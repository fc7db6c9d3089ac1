"""Reads the schema files; src/GameProto/schema/README.md describes their form."""
import dataclasses
import re
from collections import Counter
from pathlib import Path

from model import (BATTLE_ROWS, CLIENT, CLIENT_ROWS, MESSAGES, TEXT, Argument, Constants, Enumeration, Event,
                   EventInterface, Extern, Field, Form, Record, Schema, SchemaError, Texts)

ENTRY = re.compile(r"""
    extern\ (?P<extern>enum|struct|class)\ (?:(?P<home>\w+)::)?(?P<extern_name>\w+)
  | (?:(?P<keyword>enum|constants|texts|events|union|battle)\ |(?P<command>\d+)\ )? (?P<name>\w+)
    (?:\ by\ (?P<key>\w+(?:,\ \w+){0,2}))?
    (?:\ ->\ (?P<answer>\d+)|\ ~>\ (?P<push>\d+))? \ \{(?P<body>[^{}]*)\}
""", re.VERBOSE)
FIELD = re.compile(r"""
    (?P<name>\w+)
    (?: \[(?P<length>\d+)\]
      | \[(?:(?P<count_type>\w+)\ )?(?P<count>\w+)\ <=\ (?P<maximum>\d+)\]
      | (?P<optional>\?)(?P<flag>\w*)
      | \((?P<selector>\w+)\)
      | :(?P<meaning>\w+)
    )? (?P<in_battle>\*)?
""", re.VERBOSE)
FIELD_GROUP = re.compile(r"(?:(?P<selected_by>\d+): )?(?:str(?P<max_text>\d+)|(?P<type>\w+)) (?P<fields>.+)")
MEMBER = re.compile(r"(\w+) = (-?\d+)")
EVENT = re.compile(r"(\w+)\((.*)\)")
ARGUMENT = re.compile(r"(\w+(?:\[\])?)(\?)? (\w+)")
BLANKS = re.compile(r"\s*")


def read_schema(folder):
    schema = Schema()
    for path in sorted(folder.glob("*/*.schema")):
        for entry, place in entries_of(path):
            add_entry(schema, entry, path, place)
    schema.records += [battle_form(row) for row in schema.records if any(field.in_battle for field in row.fields)]
    check(schema)
    mark_tables(schema.records)
    name_answers(schema.records)
    return schema


def entries_of(path):
    text = re.sub(r"#.*", "", path.read_text(encoding="utf-8-sig"))
    position = BLANKS.match(text).end()
    while position < len(text):
        line = text.count("\n", 0, position) + 1
        place = f"{path}:{line}"
        entry = ENTRY.match(text, position)
        if not entry:
            raise SchemaError(f"{place}: can't read '{text[position:].splitlines()[0]}'")
        yield entry, place
        position = BLANKS.match(text, entry.end()).end()


def matches(pattern, text, separator, place):
    """Cuts the text at the separator; every piece must have the pattern's form."""
    for piece in text.split(separator):
        piece = " ".join(piece.split())
        if not piece:
            continue
        match = pattern.fullmatch(piece)
        if not match:
            raise SchemaError(f"{place}: can't read '{piece}'")
        yield match


def add_entry(schema, entry, path, place):
    name, keyword, body = entry["name"], entry["keyword"], entry["body"]
    namespace, block = path.parent.name, path.stem
    if entry["extern"]:
        schema.externs.append(Extern(entry["extern_name"], entry["home"] or CLIENT, block, place, entry["extern"]))
    elif keyword == "events":
        schema.interfaces.append(EventInterface(name, CLIENT, block, place, read_events(body, place)))
    elif keyword == "enum":
        schema.enumerations.append(Enumeration(name, namespace, block, place, read_members(body, place)))
    elif keyword == "constants":
        schema.constants.append(Constants(name, namespace, block, place, read_members(body, place)))
    elif keyword == "texts":
        schema.texts.append(Texts(name, CLIENT, block, place, read_members(body, place)))
    else:
        record = Record(name, BATTLE_ROWS if keyword == "battle" else namespace, block, place,
                        is_union=keyword == "union", command=int(entry["command"] or 0),
                        answer=int(entry["answer"] or 0), push=int(entry["push"] or 0),
                        key=entry["key"].split(", ") if entry["key"] else [])
        for group in matches(FIELD_GROUP, body, ";", place):
            for declarator in matches(FIELD, group["fields"], ",", place):
                add_field(record, group, declarator)
        schema.records.append(record)


def read_members(body, place):
    return [(member[1], int(member[2])) for member in matches(MEMBER, body, ",", place)]


def read_events(body, place):
    events = []
    for event in matches(EVENT, body, "\n", place):
        arguments = [Argument(found[1], found[3], bool(found[2])) for found in matches(ARGUMENT, event[2], ",", place)]
        events.append(Event(event[1], arguments))
    return events


def add_field(record, group, declarator):
    """Appends the field, after the count or flag that travels before it."""
    field = Field(declarator["name"], group["type"] or TEXT, max_text=int(group["max_text"] or 0),
                  limit=int(group["selected_by"] or 0), in_battle=bool(declarator["in_battle"]),
                  meaning=declarator["meaning"] or "")
    if declarator["length"]:
        field.form, field.limit = Form.FIXED_ARRAY, int(declarator["length"])
    elif declarator["count"]:
        field.form, field.limit, field.partner = Form.LIST, int(declarator["maximum"]), declarator["count"]
        if declarator["count_type"]:
            record.fields.append(Field(field.partner, declarator["count_type"]))
        count = earlier_number(record, field.partner)
        count.form, count.partner = Form.COUNT, field.name
    elif declarator["optional"]:
        field.form, field.partner = Form.OPTIONAL, declarator["flag"] or f"Have{field.name}"
        record.fields.append(Field(field.partner, "u8", Form.FLAG))
    elif declarator["selector"]:
        field.form, field.partner = Form.UNION, earlier_number(record, declarator["selector"]).name
    record.fields.append(field)


def earlier_number(record, name):
    field = record.field_named(name)
    if not field or not field.is_number or field.form is not Form.SINGLE:
        raise SchemaError(f"{record.place}: {record.name} has no number {name} before the field that needs it")
    return field


def battle_form(row):
    fields = [dataclasses.replace(field, type="fp" if field.type == "f32" else field.type)
              for field in row.fields if field.in_battle]
    return dataclasses.replace(row, namespace=BATTLE_ROWS, fields=fields, key=[])


def mark_tables(records):
    entries = {(record.namespace, field.type) for record in records for field in record.fields}
    for record in records:
        is_row = Path(record.place).parent.name == CLIENT_ROWS
        record.is_table = is_row and (record.namespace, record.name) not in entries


def name_answers(records):
    names = {record.command: record.name for record in records if record.command}
    for record in records:
        record.answer_name = names.get(record.answer, "")


def check(schema):
    declarations = (schema.records + schema.enumerations + schema.constants + schema.texts + schema.externs
                    + schema.interfaces)
    check_unique(declarations, lambda declaration: declaration.full_name)
    check_enumerations(schema.enumerations)
    check_text_ids(schema.texts)
    messages = [record for record in schema.records if record.command]
    check_unique(messages, lambda message: f"command {message.command}")

    commands = {message.command for message in messages}
    names = {record.full_name for record in schema.records}
    meanings = {enumeration.name for enumeration in schema.enumerations if enumeration.namespace == CLIENT_ROWS}
    for record in schema.records:
        if not record.fields:
            raise SchemaError(f"{record.place}: {record.name} has no fields")
        if record.command and record.namespace != MESSAGES:
            raise SchemaError(f"{record.place}: a message belongs in {MESSAGES}/")
        for reply in {record.answer, record.push} - commands - {0}:
            raise SchemaError(f"{record.place}: no message has the command {reply}")
        for name, uses in Counter(field.name for field in record.fields).items():
            if uses > 1:
                raise SchemaError(f"{record.place}: {record.name} has two fields {name}")
        for column in record.key:
            field = record.field_named(column)
            if not field or field.is_record or field.form is not Form.SINGLE:
                raise SchemaError(f"{record.place}: {record.name} has no plain column {column} for its key")
        for field in record.fields:
            if field.is_record and f"{record.namespace}::{field.type}" not in names:
                raise SchemaError(f"{record.place}: {record.full_name}.{field.name} has the unknown type {field.type}")
            if field.meaning and not (field.is_number and field.meaning in meanings):
                raise SchemaError(f"{record.place}: {record.name}.{field.name} can't mean a {field.meaning}")


def check_enumerations(enumerations):
    """Every number must lead back to its member."""
    for enumeration in enumerations:
        names = {}
        for name, number in enumeration.members:
            if names.setdefault(number, name) != name:
                raise SchemaError(f"{enumeration.place}: {name} = {number} is already taken by {names[number]}")


def check_text_ids(blocks):
    """Two features can't see that they take the same name or number."""
    homes = {}
    for texts in blocks:
        for name, number in texts.members:
            for key in (name, number):
                if homes.setdefault(key, texts) is not texts:
                    raise SchemaError(f"{texts.place}: {name} = {number} is already taken at {homes[key].place}")


def check_unique(declarations, key_of):
    places = {}
    for declaration in declarations:
        key = key_of(declaration)
        if key in places:
            raise SchemaError(f"{declaration.place}: {key} is already declared at {places[key]}")
        places[key] = declaration.place
