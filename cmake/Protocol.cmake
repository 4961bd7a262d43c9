# The messages: C++ made from the .proto files, and the codec beside them.
file(GLOB_RECURSE protos CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/src/protocol/*.proto)
set(made ${CMAKE_BINARY_DIR}/protocol)
set(made_sources)
foreach(proto ${protos})
  file(RELATIVE_PATH name ${CMAKE_SOURCE_DIR}/src/protocol ${proto})
  string(REGEX REPLACE "\\.proto$" "" name ${name})
  list(APPEND made_sources ${made}/${name}.pb.cc)
endforeach()
string(REGEX REPLACE "\\.pb\\.cc" ".pb.h" made_headers "${made_sources}")
file(MAKE_DIRECTORY ${made})
add_custom_command(
  OUTPUT ${made_sources} ${made_headers}
  COMMAND protobuf::protoc -I${CMAKE_SOURCE_DIR}/src/protocol --cpp_out=${made} ${protos}
  DEPENDS ${protos}
  COMMENT "Messages")
add_custom_target(protocol_headers DEPENDS ${made_headers})

add_library(protocol_messages STATIC ${made_sources})
target_link_libraries(protocol_messages PUBLIC protobuf::libprotobuf)
target_include_directories(protocol_messages SYSTEM PUBLIC ${made})
# Made code: its warnings are not ours, and the sanitizers would only look at the library's idioms.
target_compile_options(protocol_messages PRIVATE -w -O1 -g0 -fno-sanitize=all)

room(protocol USES protocol_messages engine/base)
add_dependencies(protocol protocol_headers)
