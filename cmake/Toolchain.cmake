# Language level, warnings, and the tools that keep builds short: ccache and a fast linker.
set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_OPTIMIZE_DEPENDENCIES ON)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/bin)

add_compile_options(-Wall -Wextra -Wno-missing-field-initializers -ffp-contract=off -ffunction-sections -fdata-sections)
# GCC 13 and 14 take a table's row for a part of the temporary key that found it.
add_compile_options($<$<CXX_COMPILER_ID:GNU>:-Wno-dangling-reference>)
add_compile_options(-ffile-prefix-map=${PROJECT_SOURCE_DIR}=.)  # A cached object names no other checkout's files.
add_link_options(-Wl,--gc-sections)

# Thin archives only name their objects. A link takes gigabytes, so one runs at a time.
set(CMAKE_CXX_ARCHIVE_CREATE "<CMAKE_AR> qcT <TARGET> <LINK_FLAGS> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_APPEND "<CMAKE_AR> qT <TARGET> <LINK_FLAGS> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_FINISH "")
set_property(GLOBAL APPEND PROPERTY JOB_POOLS links=1)
set(CMAKE_JOB_POOL_LINK links)

find_program(MOLD_PROGRAM mold)
if(MOLD_PROGRAM)
  add_link_options(-fuse-ld=mold)
endif()

# With these settings checkouts that lie side by side share one cache, precompiled headers included; the inode cache
# saves hashing such a header again for every file. From a path with a blank, ccache would tell the others to watch the
# headers of that checkout instead of their own.
find_program(CCACHE_PROGRAM ccache)
if(CCACHE_PROGRAM AND NOT PROJECT_SOURCE_DIR MATCHES " ")
  cmake_path(GET PROJECT_SOURCE_DIR PARENT_PATH checkoutsFolder)
  set(CMAKE_CXX_COMPILER_LAUNCHER
      env CCACHE_BASEDIR=${checkoutsFolder} CCACHE_NOHASHDIR=1 CCACHE_SLOPPINESS=pch_defines,time_macros
      CCACHE_INODECACHE=1 CCACHE_DEPEND=1 CCACHE_MAXSIZE=20G ${CCACHE_PROGRAM})
  if(CMAKE_CXX_COMPILER_ID MATCHES Clang)
    add_compile_options("SHELL:-Xclang -fno-pch-timestamp")
  endif()
endif()
