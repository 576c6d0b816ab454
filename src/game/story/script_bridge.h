// What a script may ask of the game: call_native(command, number [, text [, number]]). Out of reach, since
// the game runs none; only the tutorial uses the trip.
#pragma once
#include <optional>
#include <string>

#include "engine/scene/scene.h"

void defineCallNative();  // for whoever runs a script, before that

// None is the script's nil. A command without a result, or an unknown one, gives the text "nil".
std::optional<std::string> LuaCallNative(const std::optional<std::string>& command, int number,
    const std::optional<std::string>& text = {}, int number2 = 0);

// The tutorial's first trip to sea.
class LuaSailScene : public Scene {
public:
    LuaSailScene();

private:
    void initStaticData();
};
