# Most of a file's compile time goes into the headers that it shares with its neighbours, so the files of a folder are
# compiled a few at a time, as one. The private names of two files in one folder must therefore differ.
#
# Editors and code checkers read each file alone. So compile_commands.json names it by itself, too, and the target
# each_source_alone checks that it needs no neighbour.
add_custom_target(each_source_alone)

# game_compile_in_groups(<target> <files in a group>): waits for the end of the folder's list, so that a file which gets
# flags of its own there stays alone.
function(game_compile_in_groups target groupSize)
  cmake_language(EVAL CODE "cmake_language(DEFER CALL game_group_sources ${target} ${groupSize})")
endfunction()

function(game_group_sources target groupSize)
  get_target_property(sources ${target} SOURCES)
  foreach(source IN LISTS sources)
    get_source_file_property(options ${source} COMPILE_OPTIONS)
    get_source_file_property(definitions ${source} COMPILE_DEFINITIONS)
    cmake_path(RELATIVE_PATH source BASE_DIRECTORY ${PROJECT_SOURCE_DIR} OUTPUT_VARIABLE path)
    if(options OR definitions OR NOT path MATCHES "^(src|tools|tests)/((.+)/[^/]+\\.cpp)$")
      list(APPEND compiled ${source})
      continue()
    endif()
    set(include ${CMAKE_MATCH_2})  # Not the whole path, or checkouts could not share their cache.
    list(APPEND roots ${PROJECT_SOURCE_DIR}/${CMAKE_MATCH_1})
    string(REPLACE / . folder ${CMAKE_MATCH_3})
    list(LENGTH files_${folder} filesBefore)
    list(APPEND files_${folder} ${include})
    math(EXPR number "${filesBefore} / ${groupSize} + 1")
    list(APPEND groups ${folder}.${number})
    list(APPEND grouped ${source})
    string(APPEND text_${folder}.${number} "#include \"${include}\"\n")
  endforeach()
  if(grouped)
    game_check_alone(${target} ${grouped})
  endif()

  list(REMOVE_DUPLICATES groups)
  foreach(group IN LISTS groups)
    file(CONFIGURE OUTPUT groups/${group}.cpp CONTENT "${text_${group}}")
    list(APPEND compiled ${CMAKE_CURRENT_BINARY_DIR}/groups/${group}.cpp)
  endforeach()
  set_target_properties(${target} PROPERTIES SOURCES "${compiled}")
  list(REMOVE_DUPLICATES roots)
  target_include_directories(${target} PRIVATE ${roots})
  # The compiler takes a file's private types for a header's.
  target_compile_options(${target} PRIVATE $<$<CXX_COMPILER_ID:GNU>:-Wno-subobject-linkage>)
endfunction()

# Reads each of these sources as the target would, and makes nothing of it.
function(game_check_alone target)
  add_library(${target}Alone OBJECT EXCLUDE_FROM_ALL ${ARGN})
  target_include_directories(${target}Alone PRIVATE $<TARGET_PROPERTY:${target},INCLUDE_DIRECTORIES>)
  target_compile_definitions(${target}Alone PRIVATE $<TARGET_PROPERTY:${target},COMPILE_DEFINITIONS>)
  target_compile_options(${target}Alone PRIVATE $<TARGET_PROPERTY:${target},COMPILE_OPTIONS> -fsyntax-only)
  get_target_property(header ${target} PRECOMPILE_HEADERS_REUSE_FROM)
  target_precompile_headers(${target}Alone REUSE_FROM ${header})
  add_dependencies(${target}Alone template_members)
  add_dependencies(each_source_alone ${target}Alone)
endfunction()
