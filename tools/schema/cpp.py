"""The frame of generated C++ files."""

NOTICE = "// Made from src/GameProto/schema by tools/schema. Do not edit."


def source_file(includes, *parts):
    """Each part is a list of lines; `includes` are written with their quotes or angle brackets."""
    include_lines = [f"#include {include}" for include in sorted(set(includes))]
    return "\n\n".join("\n".join(lines) for lines in ([NOTICE], include_lines, *parts) if lines) + "\n"


def header_file(includes, *parts):
    return source_file(includes, *parts).replace(NOTICE, f"{NOTICE}\n#pragma once", 1)


def quoted(path):
    return f'"{path}"'


def in_namespace(namespace, lines):
    return [f"namespace {namespace} {{", "", *lines, "", f"}}  // namespace {namespace}"]


def indented(lines):
    return [f"  {line}" if line else line for line in lines]


def function(signature, body):
    return [f"{signature} {{", *indented(body), "}", ""]
