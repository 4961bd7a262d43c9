# The messages: C++ generated from the .proto files, and the codec beside them.
set(root ${CMAKE_SOURCE_DIR}/src/protocol)
set(made ${CMAKE_BINARY_DIR}/protocol)
file(GLOB_RECURSE protos RELATIVE ${root} CONFIGURE_DEPENDS ${root}/*.proto)
file(MAKE_DIRECTORY ${made})
file(RELATIVE_PATH near ${CMAKE_BINARY_DIR} ${root})  # protoc doesn't escape spaces in absolute paths
set(made_sources)
foreach(proto ${protos})
  string(REGEX REPLACE "\\.proto$" ".pb" name ${made}/${proto})
  add_custom_command(
    OUTPUT ${name}.cc ${name}.h
    COMMAND protobuf::protoc -I${near} --cpp_out=protocol --dependency_out=${name}.d ${near}/${proto}
    DEPENDS ${root}/${proto}
    DEPFILE ${name}.d
    COMMENT "Messages of ${proto}"
    VERBATIM)  # for folders such as "kestrel (1)"
  list(APPEND made_sources ${name}.cc)
endforeach()

# Generated code: we can't fix its warnings, and the sanitizers would only check the library's idioms. Most of the time
# goes into compiling the library's headers, so they are precompiled.
add_library(protocol_messages STATIC ${made_sources})
target_link_libraries(protocol_messages PUBLIC protobuf::libprotobuf)
target_include_directories(protocol_messages SYSTEM PUBLIC ${made})
target_compile_options(protocol_messages PRIVATE -w -O1 -g0 -fno-sanitize=all)
target_precompile_headers(protocol_messages PRIVATE
  <algorithm> <google/protobuf/extension_set.h> <google/protobuf/generated_message_reflection.h>
  <google/protobuf/reflection_ops.h> <google/protobuf/wire_format.h>)

module(protocol USES engine/base LIBS protocol_messages)
