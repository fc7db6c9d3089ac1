# The check that a battle does not depend on how it was compiled: a probe program is built with g++ and clang++, each
# with and without optimisation, and for the phones' processor, and CTest compares what the five print.
find_program(SAME_BITS_GCC g++ REQUIRED)
find_program(SAME_BITS_CLANG clang++ REQUIRED)
set(SAME_BITS_WAYS gcc-O0 gcc-O2 clang-O0 clang-O2)

# Compiles a source in all four ways, and appends each object to the caller's list objects_<way>.
function(same_bits_compile source)
  cmake_path(GET source STEM stem)
  foreach(way IN LISTS SAME_BITS_WAYS)
    string(REGEX MATCH "^(.+)(-O.)$" ignored ${way})
    string(TOUPPER ${CMAKE_MATCH_1} compiler)
    set(object ${CMAKE_CURRENT_BINARY_DIR}/${stem}.${way}.o)
    add_custom_command(OUTPUT ${object} DEPENDS ${source} DEPFILE ${object}.d VERBATIM COMMAND_EXPAND_LISTS
        COMMENT "Compiling ${stem} with ${way}"
        COMMAND ${CMAKE_CXX_COMPILER_LAUNCHER} ${SAME_BITS_${compiler}} ${CMAKE_MATCH_2} -std=c++20 -fwrapv -fPIE
                -ffp-contract=off -ffunction-sections -I${PROJECT_SOURCE_DIR}/tests
                "-I$<JOIN:$<TARGET_PROPERTY:BattleCore,INCLUDE_DIRECTORIES>,;-I>"
                -MD -MF ${object}.d -c ${source} -o ${object})
    set(objects_${way} ${objects_${way}} ${object} PARENT_SCOPE)
  endforeach()
endfunction()

# same_bits_room(<room> [USES <libraries>...]): the libraries <room>-<way>. Each folder of the room is compiled as one
# file, which keeps four more builds cheap; so the private names of two files in one folder must differ.
function(same_bits_room room)
  cmake_parse_arguments(ARG "" "" "USES" ${ARGN})
  game_sources(sources ${PROJECT_SOURCE_DIR}/src/${room})
  foreach(source IN LISTS sources)
    cmake_path(RELATIVE_PATH source BASE_DIRECTORY ${PROJECT_SOURCE_DIR}/src)
    cmake_path(GET source PARENT_PATH batch)
    string(MAKE_C_IDENTIFIER ${batch} batch)
    list(APPEND batches ${batch})
    string(APPEND includes_${batch} "#include \"${source}\"\n")
  endforeach()
  list(REMOVE_DUPLICATES batches)
  foreach(batch IN LISTS batches)
    file(CONFIGURE OUTPUT ${batch}.cpp CONTENT "${includes_${batch}}")
    same_bits_compile(${CMAKE_CURRENT_BINARY_DIR}/${batch}.cpp)
  endforeach()
  foreach(way IN LISTS SAME_BITS_WAYS)
    add_library(${room}-${way} STATIC ${objects_${way}})
    set_target_properties(${room}-${way} PROPERTIES LINKER_LANGUAGE CXX)
    if(ARG_USES)
      add_dependencies(${room}-${way} ${ARG_USES})
    endif()
  endforeach()
endfunction()

# same_bits_test(<name> ROOMS <rooms>... USES <libraries>... [NEEDS <targets>...] [DIGEST <SHA-256>]): the test
# SameBits.<name> of the probe <name>Probe.cpp. ROOMS come from same_bits_room; USES (tables, fixtures) are linked as the
# project built them. DIGEST pins the output of a probe that brings its own tables.
function(same_bits_test name)
  cmake_parse_arguments(ARG "" "DIGEST" "ROOMS;USES;NEEDS" ${ARGN})
  if(NOT ARG_DIGEST)
    set(ARG_DIGEST -)
  endif()
  same_bits_compile(${CMAKE_CURRENT_SOURCE_DIR}/${name}Probe.cpp)
  foreach(way IN LISTS SAME_BITS_WAYS)
    set(probe ${name}Probe-${way})
    list(TRANSFORM ARG_ROOMS APPEND -${way} OUTPUT_VARIABLE rooms)
    list(JOIN rooms , rooms)
    add_executable(${probe} ${objects_${way}})
    set_target_properties(${probe} PROPERTIES LINKER_LANGUAGE CXX)
    # Taken whole, so that no function comes from the project's own build of these rooms instead.
    target_link_libraries(${probe} PRIVATE "$<LINK_LIBRARY:WHOLE_ARCHIVE,${rooms}>" ${ARG_USES})
    if(ARG_NEEDS)
      add_dependencies(${probe} ${ARG_NEEDS})
    endif()
    list(APPEND probes $<TARGET_FILE:${probe}>)
  endforeach()
  list(APPEND probes "${PHONE_EMULATOR} ${SAME_BITS_PHONE_FOLDER}/${name}Probe")
  add_test(NAME SameBits.${name}
           COMMAND Python3::Interpreter ${PROJECT_SOURCE_DIR}/tools/compare_outputs.py ${ARG_DIGEST} ${probes})
endfunction()
