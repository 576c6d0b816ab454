/*
 * Translates a script's call into game commands and gives the answer back as text.
 * defineCallNative registers the entry point and unpacks the arguments, LuaCallNative compares the
 * command's name, and userData answers for the player's own data. Commands that merely do
 * something run on to the closing return.
 */
#include "game/story/script_bridge.h"

#include <algorithm>
#include <climits>
#include <cmath>

#include "core/app_helper.h"
#include "core/platform/utils.h"
#include "data/models/hero.h"
#include "engine/core/app.h"
#include "engine/device/script.h"
#include "engine/scenefile/filetexts.h"
#include "net/protocol.h"
#include "net/requests/tasks.h"
#include "ui/framework/levels.h"
#include "ui/scenes/places.h"

namespace {

using Result = std::optional<std::string>;

constexpr const char* NOTHING = "nil";

Result unlessEmpty(std::string text) {
    return text.empty() ? Result() : text;
}

const char* nationName(int nation) {
    constexpr const char* NAMES[] = {"Portugal", "Spain", "England", "Netherlands", "Genoa"};
    // Nations count from 1: 3 reads NAMES[2], England. Numbers outside 1 to 5 fall back to the
    // first name.
    return NAMES[nation >= 1 && nation <= int(std::size(NAMES)) ? nation - 1 : 0];
}

Result userData(const std::string& wanted) {
    if (wanted == "getNationName") return nationName(hero().nation);
    if (wanted == "getUserName") return unlessEmpty(hero().heroName);
    if (wanted == "getCoinNum") return std::to_string(hero().coins());
    if (wanted == "getGoldNum") return std::to_string(hero().golds());
    if (wanted == "getLanguage") return std::to_string(Utils::getLanguage());
    if (wanted == "getHeroIcon") return std::to_string(hero().icon);
    if (wanted == "logout") protocol().logout();
    if (wanted == "exit") app().quit();
    return NOTHING;
}

int wholeNumber(double number) {
    // Converting a double that does not fit an int is undefined, hence the clamp before the cast.
    // It would let NaN through, so that becomes 0 first. 3.9 gives 3.
    return std::isnan(number) ? 0 : int(std::clamp<double>(number, INT_MIN, INT_MAX));
}

}  // namespace

void defineCallNative() {
    script().define("call_native", [](std::vector<ScriptValue> arguments) -> Result {
        if (arguments.size() < 2) return std::nullopt;
        // Fills up left-out arguments with default values, so that the indices 2 and 3 exist, and
        // cuts off surplus ones.
        arguments.resize(4);
        return LuaCallNative(arguments[0].text, wholeNumber(arguments[1].number), arguments[2].text,
            wholeNumber(arguments[3].number));
    });
}

Result LuaCallNative(const Result& command, int number, const Result& text, int number2) {
    if (!command) return NOTHING;
    protocol().scriptFlag = 1;
    const std::string words = text.value_or("");
    if (command == "userData" && number == 0) return userData(words);
    if (command == "getJsonText") return unlessEmpty(fileTexts().entry(words).text);
    if (command == "getFullKeyName") return unlessEmpty(protocol().getFullKeyName(words));
    if (command == "setTaskDone") request::setMainTaskStatus(words, number2, insistently(nullptr));
    if (command == "sailToCity") AppHelper::ReplaceWithScene(make<LuaSailScene>());
    return NOTHING;
}

LuaSailScene::LuaSailScene() {
    after("set-up", 0, [this] { initStaticData(); });
}

void LuaSailScene::initStaticData() {
    add(Place::create(SCENE_TAG::guidedSea), Level::page, layerTag(SCENE_TAG::guidedSea));
}
