# How a library, a program and their precompiled header are declared.
include(${CMAKE_CURRENT_LIST_DIR}/SourceGroups.cmake)

set(GAME_STANDARD_HEADERS
    <algorithm> <array> <cmath> <coroutine> <cstdint> <cstring> <deque> <functional> <limits> <map> <memory>
    <optional> <span> <stdexcept> <string> <string_view> <unordered_map> <utility> <variant> <vector>)

# game_precompiled_header(<name> [HEADERS <more>...] [OPTIONS <flags>...]): a header that targets with these flags reuse.
function(game_precompiled_header name)
  cmake_parse_arguments(ARG "" "" "HEADERS;OPTIONS" ${ARGN})
  add_library(${name} OBJECT ${PROJECT_SOURCE_DIR}/cmake/PrecompiledHeader.cpp)
  target_precompile_headers(${name} PRIVATE ${GAME_STANDARD_HEADERS} ${ARG_HEADERS})
  target_compile_options(${name} PRIVATE ${ARG_OPTIONS})
endfunction()

game_precompiled_header(StandardHeader)

# game_sources(<variable> <folder>): every .cpp file below the folder.
function(game_sources variable folder)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${folder}/*.cpp)
  set(${variable} ${sources} PARENT_SCOPE)
endfunction()

# game_room(<name> [USES <libraries>...] [HEADER <precompiled header>] [EXCEPT <regex>]):
# a static library of all sources below the current folder.
function(game_room name)
  cmake_parse_arguments(ARG "" "HEADER;EXCEPT" "USES" ${ARGN})
  game_sources(sources ${CMAKE_CURRENT_SOURCE_DIR})
  if(ARG_EXCEPT)
    list(FILTER sources EXCLUDE REGEX ${ARG_EXCEPT})
  endif()
  if(NOT ARG_HEADER)
    set(ARG_HEADER StandardHeader)
  endif()
  add_library(${name} STATIC ${sources} ${PROJECT_SOURCE_DIR}/cmake/PrecompiledHeader.cpp)
  target_include_directories(${name} PUBLIC ${PROJECT_SOURCE_DIR}/src)
  target_link_libraries(${name} PUBLIC ${ARG_USES})
  target_precompile_headers(${name} REUSE_FROM ${ARG_HEADER})
  game_compile_in_groups(${name} 12)
endfunction()

# game_program(<name> SOURCES <files>... USES <libraries>...): a program in <build>/bin.
function(game_program name)
  cmake_parse_arguments(ARG "" "" "SOURCES;USES" ${ARGN})
  add_executable(${name} ${ARG_SOURCES})
  target_include_directories(${name} PRIVATE ${PROJECT_SOURCE_DIR}/tools)
  target_link_libraries(${name} PRIVATE ${ARG_USES})
  target_precompile_headers(${name} REUSE_FROM StandardHeader)
endfunction()

# game_optimise(<files>...): hot code that is optimised in every build type; its own flags rule out the shared header.
function(game_optimise)
  set_source_files_properties(${ARGN} PROPERTIES COMPILE_OPTIONS -O3 SKIP_PRECOMPILE_HEADERS ON)
endfunction()
