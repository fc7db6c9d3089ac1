"""Writes a header for each event interface, and the one source file that numbers and names all events."""
from cpp import function, header_file, in_namespace, indented, quoted, source_file
from model import BATTLE_ROWS, CLIENT, NUMBERS, Enumeration, Extern, SchemaError

BUILT_IN_TYPES = {
    **{name: number.cpp_type for name, number in NUMBERS.items()},
    "bool": "bool",
    "string": "const std::string&",
    "i32[]": "std::span<const int32_t>",
    "callback": "const Delegate<void()>&",
}


def event_files(schema):
    records = [record for record in schema.records if record.namespace != BATTLE_ROWS]
    types = {declaration.name: declaration for declaration in records + schema.enumerations + schema.externs}
    files = {interface.header: interface_header(interface, types) for interface in schema.interfaces}
    files["GameLogic/events/Events.cpp"] = events_source(schema.interfaces)
    return files


def interface_header(interface, types):
    used = {argument.type for event in interface.events for argument in event.arguments} - BUILT_IN_TYPES.keys()
    for unknown in sorted(used - types.keys()):
        raise SchemaError(f"{interface.place}: {interface.name} uses the unknown type {unknown}")
    declarations = [types[name] for name in sorted(used)]

    includes = [quoted("GameLogic/app/events/GameEvent.h")]
    includes += [quoted(used.header) for used in declarations if isinstance(used, Enumeration)]
    ahead = [forward_declaration(used) for used in declarations if not isinstance(used, Enumeration)]
    events = [event_declaration(event, types) for event in interface.events]
    return header_file(includes, ahead, in_namespace(CLIENT, [f"struct {interface.name} {{", *indented(events), "};"]))


def forward_declaration(declaration):
    keyword = declaration.keyword if isinstance(declaration, Extern) else "struct"
    text = f"enum class {declaration.name} : int" if keyword == "enum" else f"{keyword} {declaration.name}"
    return f"namespace {declaration.namespace} {{ {text}; }}"


def event_declaration(event, types):
    arguments = ", ".join(f"{argument_type(argument, types)} /*{argument.name}*/" for argument in event.arguments)
    return f"static const Event<{arguments}> {event.name};"


def argument_type(argument, types):
    if argument.type in BUILT_IN_TYPES:
        return BUILT_IN_TYPES[argument.type]
    declaration = types[argument.type]
    keyword = declaration.keyword if isinstance(declaration, Extern) else None
    if isinstance(declaration, Enumeration) or keyword == "enum":
        return declaration.full_name
    if keyword == "class":
        return f"{declaration.full_name}*"
    return f"const {declaration.full_name}{'*' if argument.may_be_null else '&'}"


def events_source(interfaces):
    events = [(interface.name, event.name) for interface in interfaces for event in interface.events]
    definitions = [f"constinit decltype({interface}::{event}) {interface}::{event}{{{number}}};"
                   for number, (interface, event) in enumerate(events, 1)]
    names = ["static constexpr const char* kNames[] = {",
             *indented(f'"{interface}.{event}",' for interface, event in events),
             "};",
             "return kNames;"]
    includes = [quoted("GameLogic/app/events/StringId.h"), *(quoted(interface.header) for interface in interfaces)]
    lines = [*definitions, "", *function("std::span<const char* const> StringId::Names()", names)]
    return source_file(includes, in_namespace(CLIENT, lines))
