"""Writes the lists behind GameProto/codec/Catalog.h: messages by command, all tables and all enumerations."""
from cpp import function, indented, quoted, source_file
from model import BATTLE_ROWS, CLIENT_ROWS

CATALOG_HEADER = quoted("GameProto/codec/Catalog.h")


def catalog_files(schema):
    """Several files, so that a program links only the lists that it asks for."""
    return {
        "GameProto/catalog/Messages.cpp": messages_source([record for record in schema.records if record.command]),
        "GameProto/catalog/Tables.cpp": tables_source([record for record in schema.records if record.is_table]),
        "GameProto/catalog/Keys.cpp": keys_source([record for record in schema.records if record.key]),
        "GameProto/catalog/Enumerations.cpp": enumerations_source(schema),
    }


def catalog_source(declarations, *parts):
    return source_file([CATALOG_HEADER, *(quoted(declaration.header) for declaration in declarations)], *parts)


def list_function(element_type, name, elements):
    body = [f"static const {element_type} kAll[] = {{", *indented(f"{element}," for element in elements), "};",
            "return kAll;"]
    return function(f"std::span<{element_type} const> Catalog::{name}()", body)


def type_list(name, records):
    return list_function("RecordTypePointer", name, [f"&{record.full_name}::kType" for record in records])


def messages_source(messages):
    messages = sorted(messages, key=lambda message: message.command)
    cases = [f"case {message.command}: return &{message.full_name}::kType;" for message in messages]
    find = function("const RecordType* Catalog::FindMessage(int32_t cmd)",
                    ["switch (cmd) {", *indented([*cases, "default: return nullptr;"]), "}"])
    return catalog_source(messages, type_list("Messages", messages), find)


def tables_source(tables):
    return catalog_source(tables,
                          type_list("ClientTables", [table for table in tables if table.namespace == CLIENT_ROWS]),
                          type_list("BattleTables", [table for table in tables if table.namespace == BATTLE_ROWS]))


def keys_source(tables):
    entries = [f'{{"{table.name}", "{",".join(table.key)}"}}' for table in tables]
    return catalog_source([], list_function("DeclaredKey", "Keys", entries))


def enumerations_source(schema):
    """Tables write the ids of texts like members of one enumeration."""
    text_ids = [f"{name} = {number}" for texts in schema.texts for name, number in texts.members]
    text_names = [f"const EnumNames& TextNames() {{", "  static const EnumNames& names = *new EnumNames(",
                  *(f'      "{text_id},"' for text_id in text_ids), "      );", "  return names;", "}"]
    entries = [f'{{"{enumeration.name}", &NamesOf({enumeration.full_name}())}}' for enumeration in schema.enumerations]
    return catalog_source(schema.enumerations, ["namespace {", "", *text_names, "", "}  // namespace"],
                          list_function("EnumType", "Enumerations", [*entries, '{"TextDefine", &TextNames()}']))
