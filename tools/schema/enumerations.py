"""Writes the header of an enumeration."""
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
