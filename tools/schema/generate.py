#!/usr/bin/env python3
"""Turns the schema files into C++.

usage: generate.py SCHEMA_FOLDER OUTPUT_FOLDER

Only files whose text changes are written, so the build recompiles only what a change touches.
"""
import sys
import zlib
from collections import defaultdict
from pathlib import Path

from catalog import catalog_files
from cpp import header_file, in_namespace, quoted, source_file
from enumerations import constants_header, enumeration_header, texts_header
from events import event_files
from model import CLIENT, SchemaError, header_path
from reader import read_schema
from records import record_definitions, record_header

# One source file a record would take minutes to compile; this many take seconds.
SOURCE_FILE_COUNT = 16


def type_headers(schema):
    headers = {record.header: record_header(record) for record in schema.records}
    headers |= {enumeration.header: enumeration_header(enumeration) for enumeration in schema.enumerations}
    headers |= {constants.header: constants_header(constants) for constants in schema.constants}
    return headers | {texts.header: texts_header(texts) for texts in schema.texts}


def block_headers(schema):
    """For each schema file, a header that includes all of its types."""
    blocks = defaultdict(list)
    for declaration in schema.records + schema.enumerations + schema.constants:
        if declaration.namespace != CLIENT:
            blocks[header_path(declaration.namespace, declaration.block)].append(quoted(declaration.header))
    return {path: header_file(includes) for path, includes in blocks.items()}


def record_sources(schema):
    """The records of one schema file always go into the same source file."""
    groups = defaultdict(list)
    for record in schema.records:
        groups[zlib.crc32(record.block.encode()) % SOURCE_FILE_COUNT].append(record)
    sources = {}
    for number, records in groups.items():
        includes = [quoted("GameProto/codec/Codec.h"), *(quoted(record.header) for record in records)]
        definitions = [in_namespace(record.namespace, record_definitions(record)) for record in records]
        sources[f"GameProto/records/Records{number:02}.cpp"] = source_file(includes, *definitions)
    return sources


def update_folder(folder, files):
    wanted = {folder / name: text for name, text in files.items()}
    for path in [*folder.rglob("*.h"), *folder.rglob("*.cpp")]:
        if path not in wanted:
            path.unlink()
    for path, text in wanted.items():
        if not path.exists() or path.read_text(encoding="utf-8") != text:
            path.parent.mkdir(parents=True, exist_ok=True)
            path.write_text(text, encoding="utf-8")


def main(schema_folder, output_folder):
    try:
        schema = read_schema(Path(schema_folder))
        files = (type_headers(schema) | block_headers(schema) | record_sources(schema) | catalog_files(schema)
                 | event_files(schema))
    except SchemaError as error:
        return str(error)
    update_folder(Path(output_folder), files)
    return 0


if __name__ == "__main__":
    sys.exit(main(*sys.argv[1:]) if len(sys.argv) == 3 else __doc__)
