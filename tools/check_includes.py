#!/usr/bin/env python3
"""Checks that includes point to lower rooms only, and that platform libraries stay inside Engine.

usage: check_includes.py SRC ROOM...   (rooms lowest first)
"""
import re
import sys
from pathlib import Path

INCLUDE = re.compile(r'\s*#\s*include\s*[<"]([^>"]+)[>"]')
PLATFORM_HEADER = re.compile(
    r"SDL|EGL/|GLES|ft2build|freetype/|hb[.-]|asio|curl/|archive|openssl/|pcre2|stb|imgui"
    r"|sys/|netinet/|arpa/|netdb\.h|unistd\.h|fstream$|filesystem$")
PLATFORM_ROOM = "Engine"


def visible_rooms(room, rooms):
    """The platform layer knows nothing of the game; every other room sees all below it."""
    return {rooms[0], room} if room == PLATFORM_ROOM else set(rooms[:rooms.index(room) + 1])


def fault(header, room, rooms):
    first = header.split("/")[0]
    if ".." in header.split("/"):
        return "includes are written from src/"
    if first in rooms and first not in visible_rooms(room, rooms):
        return f"{room} may not see {first}"
    if room != PLATFORM_ROOM and PLATFORM_HEADER.match(header):
        return f"only {PLATFORM_ROOM} knows the platform"
    return None


def main(source_folder, *rooms):
    faults = 0
    for room in rooms:
        for path in sorted(Path(source_folder, room).rglob("*")):
            if path.suffix not in (".h", ".cpp"):
                continue
            for number, line in enumerate(path.read_text(encoding="utf-8").splitlines(), 1):
                include = INCLUDE.match(line)
                reason = include and fault(include[1], room, rooms)
                if reason:
                    print(f"{path}:{number}: {include[1]}: {reason}")
                    faults += 1
    return 1 if faults else 0


if __name__ == "__main__":
    sys.exit(main(*sys.argv[1:]))
