# A room is one folder of sources. It becomes a library, and the folder of the same name below tests/ its test program;
# bench/ and fuzz/ hold one program a file. Files are found by glob: adding one needs no change here.

# precompile(game Header.h LIBS ...): what the rooms that follow nearly all include is compiled once for them, and once
# with the test library for their tests. Name only headers that rarely change.
file(GENERATE OUTPUT ${CMAKE_BINARY_DIR}/precompiled.cpp CONTENT "")
function(precompile name header)
  cmake_parse_arguments(ARG "" "" "LIBS" ${ARGN})
  foreach(users rooms tests)
    add_library(${name}_${users} STATIC ${CMAKE_BINARY_DIR}/precompiled.cpp)
    target_link_libraries(${name}_${users} PRIVATE common ${ARG_LIBS})
    target_precompile_headers(${name}_${users} PRIVATE ${CMAKE_SOURCE_DIR}/cmake/${header})
  endforeach()
  target_link_libraries(${name}_tests PRIVATE GTest::gmock)
  target_precompile_headers(${name}_tests PRIVATE <gmock/gmock.h>)
  set(precompiled ${name} PARENT_SCOPE)
endfunction()

# room(engine/base USES other/room ... LIBS Package::target ...): the library `engine_base` from src/engine/base. A room
# with a main.cpp also becomes a program, named after its folder or by PROGRAM. TESTS_USE names further rooms for its
# tests, and TESTS_IN says in how many parts they run side by side.
# A room named backend or tools/x is taken from the top folder of that name instead of src/.
# `features` lists the rooms below that folder, for those who use them all.
function(room folder)
  cmake_parse_arguments(ARG "" "PROGRAM;TESTS_IN" "USES;LIBS;TESTS_USE" ${ARGN})
  string(REPLACE "/" "_" name ${folder})
  set(root ${CMAKE_SOURCE_DIR}/src/${folder})
  set(own)
  if(NOT EXISTS ${root})
    set(root ${CMAKE_SOURCE_DIR}/${folder})
    set(own ${root})  # tests find its headers there
  endif()
  string(REPLACE ";" " " line "${folder};${ARG_USES}")
  set_property(GLOBAL APPEND_STRING PROPERTY rooms "${line}\n")
  if(folder MATCHES "^features/")
    set(features ${features} ${folder} PARENT_SCOPE)
  endif()
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${root}/*.cpp)
  list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")
  string(REPLACE "/" "_" uses "${ARG_USES}")
  string(REPLACE "/" "_" tests_use "${ARG_TESTS_USE}")
  if(sources)
    add_library(${name} STATIC ${sources})
    target_link_libraries(${name} PUBLIC common ${uses} ${ARG_LIBS})
    target_include_directories(${name} INTERFACE ${own})
    target_precompile_headers(${name} REUSE_FROM ${precompiled}_rooms)
  else()
    add_library(${name} INTERFACE)
    target_link_libraries(${name} INTERFACE common ${uses} ${ARG_LIBS})
  endif()
  if(EXISTS ${root}/main.cpp)
    get_filename_component(program ${folder} NAME)
    if(ARG_PROGRAM)
      set(program ${ARG_PROGRAM})
    endif()
    add_executable(${program} ${root}/main.cpp)
    target_link_libraries(${program} PRIVATE ${name})
    target_precompile_headers(${program} REUSE_FROM ${precompiled}_rooms)
  endif()

  file(GLOB tests CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/${folder}/*.cpp)
  if(tests)
    add_executable(test_${name} ${tests})
    target_link_libraries(test_${name} PRIVATE ${name} ${tests_use} GTest::gmock GTest::gtest GTest::gtest_main
                                               PkgConfig::cpp-httplib)
    target_precompile_headers(test_${name} REUSE_FROM ${precompiled}_tests)
    if(NOT ARG_TESTS_IN)
      set(ARG_TESTS_IN 1)
    endif()
    math(EXPR last "${ARG_TESTS_IN} - 1")
    foreach(part RANGE ${last})
      set(test ${name})
      if(last)
        set(test ${name}_${part})
      endif()
      add_test(NAME ${test} COMMAND test_${name} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
      # The longest begin first. The limit ends what hangs, and leaves a busy machine its time.
      set_tests_properties(${test} PROPERTIES COST ${ARG_TESTS_IN} TIMEOUT 1200 FIXTURES_REQUIRED content
        ENVIRONMENT "GTEST_TOTAL_SHARDS=${ARG_TESTS_IN};GTEST_SHARD_INDEX=${part}")
    endforeach()
  endif()

  file(GLOB benches CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/bench/${folder}/*.cpp)
  foreach(file ${benches})
    get_filename_component(program ${file} NAME_WE)
    add_executable(bench_${program} EXCLUDE_FROM_ALL ${file})
    target_link_libraries(bench_${program} PRIVATE ${name} benchmark::benchmark benchmark::benchmark_main
                                                   PkgConfig::cpp-httplib)
    add_dependencies(benches bench_${program})
  endforeach()

  file(GLOB fuzzers CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/fuzz/${folder}/*.cpp)
  foreach(file ${fuzzers})
    get_filename_component(program ${file} NAME_WE)
    add_executable(fuzz_${program} EXCLUDE_FROM_ALL ${file})
    target_link_libraries(fuzz_${program} PRIVATE ${name})
    target_link_options(fuzz_${program} PRIVATE -fsanitize=fuzzer)
    add_dependencies(fuzzers fuzz_${program})
  endforeach()
endfunction()

enable_testing()
# What the tests read, made once before them.
add_test(NAME content COMMAND pack --check assets build/content WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
set_tests_properties(content PROPERTIES FIXTURES_SETUP content)
add_custom_target(benches)
add_custom_target(fuzzers)
