"""Writes messages of the schema, with all that they contain, as a Protocol Buffers file.

usage: write_proto.py SCHEMA_FOLDER OUTPUT_FILE MESSAGE...
"""
import sys
from pathlib import Path

sys.path.insert(0, str(Path(__file__).parents[2] / "tools" / "schema"))
from model import MESSAGES, TEXT, Form
from reader import read_schema

SCALARS = {"u8": "uint32", "u16": "uint32", "u32": "uint32", "u64": "uint64", "i16": "int32", "i32": "int32",
           "i64": "int64", "f32": "float", TEXT: "string"}


def message_text(record):
    fields = [field for field in record.fields if field.form not in (Form.COUNT, Form.FLAG)]
    lines = [f"message {record.name} {{"]
    for number, field in enumerate(fields, 1):
        repeated = "repeated " if field.form in (Form.LIST, Form.FIXED_ARRAY) else ""
        lines.append(f"  {repeated}{SCALARS.get(field.type, '.pb.' + field.type)} {field.name} = {number};")
    return "\n".join([*lines, "}"])


def main(schema_folder, output_file, *roots):
    records = {record.name: record for record in read_schema(Path(schema_folder)).records
               if record.namespace == MESSAGES}
    wanted = list(roots)
    for name in wanted:
        wanted += sorted({field.type for field in records[name].fields if field.is_record} - set(wanted))
    texts = ['syntax = "proto3";', "package pb;", *(message_text(records[name]) for name in wanted)]
    Path(output_file).write_text("\n\n".join(texts) + "\n")


if __name__ == "__main__":
    main(*sys.argv[1:])
