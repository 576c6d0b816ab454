# The wire records, generated from the schema into a library of their own.
set(SCHEMA ${CMAKE_SOURCE_DIR}/src/net/proto)
set(GENERATED ${CMAKE_BINARY_DIR}/wire/wire.pb-c)
file(MAKE_DIRECTORY ${CMAKE_BINARY_DIR}/wire)
add_custom_command(
    OUTPUT ${GENERATED}.c ${GENERATED}.h
    COMMAND protoc-c -I${SCHEMA} -I/usr/include --c_out=${CMAKE_BINARY_DIR}/wire ${SCHEMA}/wire.proto
    COMMAND python3 ${SCHEMA}/spell.py ${SCHEMA}/wire.proto ${GENERATED}
    DEPENDS ${SCHEMA}/wire.proto ${SCHEMA}/spell.py
    COMMENT "Generating the wire records")
add_library(wire SHARED ${GENERATED}.c)
set_target_properties(wire PROPERTIES OUTPUT_NAME navrel-wire)
target_include_directories(wire SYSTEM PUBLIC ${CMAKE_BINARY_DIR}/wire)
target_compile_options(wire PRIVATE -g0 -O1 -fno-sanitize=all)  # constant tables, nothing to check
target_link_libraries(wire PUBLIC protobuf-c)
