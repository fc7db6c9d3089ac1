"""Writes the headers of enumerations, constants and text ids."""
from cpp import header_file, in_namespace, indented, quoted


def enumeration_header(enumeration):
    name = enumeration.name
    members = ",\n".join(indented(f"{member} = {value}" for member, value in enumeration.members))
    lines = [f"NAMED_ENUM({name}, int32_t,\n{members});", "",
             "// Records hold these values in plain integer fields.",
             f"constexpr bool operator==({name} member, int64_t number) {{",
             "  return static_cast<int64_t>(member) == number;",
             "}"]
    return header_file([quoted("QorProtoBase/NamedEnum.h")], in_namespace(enumeration.namespace, lines))


def constants_header(constants):
    lines = [f"inline constexpr int32_t {name} = {number};" for name, number in constants.members]
    return header_file(["<cstdint>"], in_namespace(constants.full_name, lines))


def texts_header(texts):
    constants = [f"inline constexpr TextId {name} = {number};" for name, number in texts.members]
    return header_file([quoted("GameProto/TextId.h")], in_namespace(f"{texts.namespace}::TextDefine", constants))
