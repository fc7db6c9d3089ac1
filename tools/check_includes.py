#!/usr/bin/env python3
"""Checks that includes point to lower rooms only, that platform libraries stay inside Engine, and that the floors of
GameLogic hold.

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

FLOOR = {"app", "net", "ui", "config", "events"}
# What the floor may know of the floors above it.
FLOOR_EXCEPTIONS = {
    "app/save/ClientSaveData.cpp": ["role/"],  # a role's save data is filed under his id
    "config/ItemConfigData.cpp": ["role/"],  # an item's icon depends on the role's body
    "config/ItemConfigMgr.cpp": ["role/", "pet/fashion/"],  # which costume sets the role can work on
    "net/GameClient.cpp": ["role/DataCenterSys.h"],  # a new connection starts the login
}
# Every system may open the windows of these folders, and the root may open any.
SHARED_FOLDERS = FLOOR | {"common"}
WINDOW_BASE = re.compile(r"^(?:class|struct) \w+(?: final)? : (?:public )?(?:UIWindowTpl<\w+, *)?(\w+)_tpl\b", re.M)
WINDOW_TEMPLATE = re.compile(r"^window (\w+)", re.M)


def visible_rooms(room, rooms):
    """The platform layer knows nothing of the game; every other room sees all below it."""
    return {rooms[0], room} if room == PLATFORM_ROOM else set(rooms[:rooms.index(room) + 1])


def fault(header, room, rooms):
    first = header.split("/")[0]
    if ".." in header.split("/"):
        return "includes are written from src/"
    if first in rooms and first not in visible_rooms(room, rooms):
        return f"{room} may not see {first}"
    if header == "ranges":
        return "Clang 14 can't compile the views of this standard library"
    if room != PLATFORM_ROOM and PLATFORM_HEADER.match(header):
        return f"only {PLATFORM_ROOM} knows the platform"
    return None


def window_headers(source_folder):
    """The headers of GameLogic, from there, that declare a class on a window's template."""
    templates = Path(source_folder).parent / "content" / "UI"
    windows = {name for path in templates.rglob("*.ui") for name in WINDOW_TEMPLATE.findall(path.read_text("utf-8"))}
    logic = Path(source_folder, "GameLogic")
    return {path.relative_to(logic) for path in logic.rglob("*.h")
            if windows.intersection(WINDOW_BASE.findall(path.read_text("utf-8")))}


def floor_fault(header, includer, windows):
    """Both paths count from GameLogic."""
    here, there = includer.parts[0], header.parts[0]
    if here == "root":
        return None
    if there == "root":
        return "nobody includes the root"
    if here in FLOOR and there not in FLOOR:
        is_excused = any(str(header).startswith(start) for start in FLOOR_EXCEPTIONS.get(str(includer), []))
        return None if is_excused else "the floor knows nothing above it: raise an event or offer a hook"
    if header in windows and there not in SHARED_FOLDERS and header.parent != includer.parent:
        return "another system's window is opened by an event"
    return None


def main(source_folder, *rooms):
    faults = 0
    windows = window_headers(source_folder)
    for room in rooms:
        for path in sorted(Path(source_folder, room).rglob("*")):
            if path.suffix not in (".h", ".cpp"):
                continue
            for number, line in enumerate(path.read_text(encoding="utf-8").splitlines(), 1):
                include = INCLUDE.match(line)
                reason = include and fault(include[1], room, rooms)
                if include and not reason and room == "GameLogic" and include[1].startswith("GameLogic/"):
                    reason = floor_fault(Path(include[1]).relative_to(room), path.relative_to(Path(source_folder, room)),
                                         windows)
                if reason:
                    print(f"{path}:{number}: {include[1]}: {reason}")
                    faults += 1
    return 1 if faults else 0


if __name__ == "__main__":
    sys.exit(main(*sys.argv[1:]))
