# The wire records, generated into a library of their own: "wire/bank.h" has those of net/proto/bank.proto.
set(GENERATED ${CMAKE_BINARY_DIR}/generated)
set(HEADERS python3 -B ${CMAKE_SOURCE_DIR}/src/net/proto/headers.py)
file(MAKE_DIRECTORY ${GENERATED}/wire)
file(GLOB SCHEMAS CONFIGURE_DEPENDS src/net/proto/*.proto)
foreach(schema ${SCHEMAS})
    get_filename_component(folder ${schema} DIRECTORY)
    get_filename_component(name ${schema} NAME_WE)
    set(base ${GENERATED}/wire/${name})
    add_custom_command(
        OUTPUT ${base}.pb-c.c ${base}.pb-c.h ${base}.h
        COMMAND protoc-c -I${folder} -I/usr/include --c_out=${GENERATED}/wire ${schema}
        COMMAND ${HEADERS} ${schema} > ${base}.h
        DEPENDS ${schema} src/net/proto/headers.py
        COMMENT "Generating the wire records of ${name}")
    list(APPEND RECORDS ${base}.pb-c.c ${base}.h)
endforeach()
foreach(list types totals)
    add_custom_command(
        OUTPUT ${GENERATED}/wire/${list}.h
        COMMAND ${HEADERS} --${list} ${SCHEMAS} > ${GENERATED}/wire/${list}.h
        DEPENDS ${SCHEMAS} src/net/proto/headers.py
        COMMENT "Listing the ${list} of the wire records")
    list(APPEND RECORDS ${GENERATED}/wire/${list}.h)
endforeach()
add_library(wire SHARED ${RECORDS})
set_target_properties(wire PROPERTIES OUTPUT_NAME navrel-wire)
target_include_directories(wire SYSTEM PUBLIC ${GENERATED})
target_compile_options(wire PRIVATE -g0 -O1 -fno-sanitize=all)  # constant tables, nothing to check
target_link_libraries(wire PUBLIC protobuf-c)
