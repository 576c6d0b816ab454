# The sea's maps, roads and pictures, generated from assets/world.json, the pictures of people from
# assets/people.json, and the models of ships and players. The desktop program, the tests and the measurements
# add the folder to their search paths.
set(WORLD ${CMAKE_BINARY_DIR}/world)
set(ASSETS ${CMAKE_SOURCE_DIR}/assets)
file(GLOB WORLD_SCRIPTS CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/scripts/world/*.py)
add_custom_command(
    OUTPUT ${WORLD}/res/map_cell/road
    COMMAND python3 -B ${CMAKE_SOURCE_DIR}/scripts/world/generate.py ${ASSETS} ${WORLD}
    DEPENDS ${WORLD_SCRIPTS} ${ASSETS}/world.json ${ASSETS}/people.json ${ASSETS}/config/cities.json
        ${ASSETS}/config/oceans.json ${ASSETS}/config/city_war_positions.json
    COMMENT "Generating the world")
add_custom_target(world-files DEPENDS ${WORLD}/res/map_cell/road)
