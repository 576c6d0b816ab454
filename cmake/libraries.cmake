# All from Debian's packages; scripts/packages.txt names them.
find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
pkg_check_modules(PACKAGED REQUIRED IMPORTED_TARGET
    libprotobuf-c libuv wolfssl zlib libxxhash tinyxml2 gumbo luajit libcurl sdl2 SDL2_image SDL2_ttf SDL2_mixer)
find_library(BOX2D box2d REQUIRED)
find_library(HARFBUZZ harfbuzz REQUIRED)
find_library(FRIBIDI fribidi REQUIRED)
find_library(LITEHTML litehtml REQUIRED)
find_path(JNI_HEADERS jni.h HINTS /usr/lib/jvm/default-java/include $ENV{JAVA_HOME}/include REQUIRED)
get_filename_component(JDK ${JNI_HEADERS} DIRECTORY)

add_library(libraries INTERFACE)
target_include_directories(libraries SYSTEM INTERFACE ${JNI_HEADERS} ${JNI_HEADERS}/linux)
target_link_libraries(libraries INTERFACE PkgConfig::PACKAGED ${BOX2D} ${HARFBUZZ} ${FRIBIDI} ${LITEHTML}
    Threads::Threads ${CMAKE_DL_LIBS})
