set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR})
set(CMAKE_LIBRARY_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR})
set(CMAKE_LINK_DEPENDS_NO_SHARED ON)

add_compile_options(-fPIC -fno-semantic-interposition -g1 -ffile-prefix-map=${CMAKE_SOURCE_DIR}=.)
# A product and a sum are rounded one after the other on every processor: the same seed gives the same fight.
add_compile_options(-ffp-contract=off)
add_compile_options(-Wall -Wextra -Werror -Wno-missing-field-initializers)
if(NAVREL_CHECKED)
    add_compile_definitions(NAVREL_CHECKED)
    # The first two need every library to be built with them, and RapidJSON fails the third.
    set(SANITIZERS -fsanitize=address,undefined -fno-sanitize=vptr,function,pointer-overflow)
    add_compile_options(-O0 ${SANITIZERS} -fno-sanitize-recover=undefined)
    add_link_options(${SANITIZERS})
else()
    add_compile_definitions(NDEBUG)
    add_compile_options(-O2)
endif()

find_program(MOLD mold)
if(MOLD)
    add_link_options(-fuse-ld=mold)
endif()

find_program(CCACHE ccache)
if(CCACHE)
    set(CMAKE_CXX_COMPILER_LAUNCHER sh ${CMAKE_SOURCE_DIR}/scripts/cached-compile ${CMAKE_SOURCE_DIR})
    set(CMAKE_C_COMPILER_LAUNCHER ${CMAKE_CXX_COMPILER_LAUNCHER})
    add_compile_options("SHELL:-Xclang -fno-pch-timestamp")
endif()

# Reading these headers is half of the time that a small source file takes. Further ones may be named.
function(precompile_standard_headers target)
    target_precompile_headers(${target} PRIVATE
        <algorithm> <array> <chrono> <functional> <map> <memory> <optional> <ranges> <set> <span> <string>
        <unordered_map> <vector> ${ARGN})
endfunction()
