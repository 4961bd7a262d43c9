# A room is one folder of sources. It becomes a library, and the folder of the same name below tests/ its test program;
# bench/ and fuzz/ hold one program a file. Files are found by glob: adding one needs no change here.

# room(engine/base USES other/room ... LIBS Package::target ...): the library `engine_base` from src/engine/base. A room
# with a main.cpp also becomes a program, named after its folder or by PROGRAM. TESTS_USE names further rooms for its
# tests.
# A room named backend or tools/x is taken from the top folder of that name instead of src/.
function(room folder)
  cmake_parse_arguments(ARG "" "PROGRAM" "USES;LIBS;TESTS_USE" ${ARGN})
  string(REPLACE "/" "_" name ${folder})
  set(root ${CMAKE_SOURCE_DIR}/src/${folder})
  set(own)
  if(NOT EXISTS ${root})
    set(root ${CMAKE_SOURCE_DIR}/${folder})
    set(own ${root})  # tests find its headers there
  endif()
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${root}/*.cpp)
  list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")
  string(REPLACE "/" "_" uses "${ARG_USES}")
  string(REPLACE "/" "_" tests_use "${ARG_TESTS_USE}")
  if(sources)
    add_library(${name} STATIC ${sources})
    target_link_libraries(${name} PUBLIC common ${uses} ${ARG_LIBS})
    target_include_directories(${name} INTERFACE ${own})
    target_precompile_headers(${name} REUSE_FROM precompiled)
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
  endif()

  file(GLOB tests CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/${folder}/*.cpp)
  if(tests)
    add_executable(test_${name} ${tests})
    target_link_libraries(test_${name} PRIVATE ${name} ${tests_use} GTest::gmock GTest::gtest GTest::gtest_main
                                               ${HTTPLIB})
    target_precompile_headers(test_${name} REUSE_FROM precompiled)
    add_test(NAME ${name} COMMAND test_${name} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
    set_tests_properties(${name} PROPERTIES TIMEOUT 300)
  endif()

  file(GLOB benches CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/bench/${folder}/*.cpp)
  foreach(file ${benches})
    get_filename_component(program ${file} NAME_WE)
    add_executable(bench_${program} EXCLUDE_FROM_ALL ${file})
    target_link_libraries(bench_${program} PRIVATE ${name} benchmark::benchmark benchmark::benchmark_main)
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
add_custom_target(benches)
add_custom_target(fuzzers)
