/*
 * Runs Lua scripts in one lasting state that knows few libraries. define() stores a C++ function
 * and sets a Lua global that holds a pointer to it; when a script calls the global, callDefined()
 * reads the arguments from the Lua stack, calls the function and pushes its result. run() reads a
 * file whole, compiles it and calls it, and logs what fails.
 */
#include "engine/device/script.h"

#include <list>
#include <lua.hpp>

#include "engine/core/log.h"
#include "engine/files/files.h"

namespace {

constexpr luaL_Reg LIBRARIES[] = {{"", luaopen_base}, {LUA_TABLIBNAME, luaopen_table},
    {LUA_STRLIBNAME, luaopen_string}, {LUA_MATHLIBNAME, luaopen_math}, {LUA_BITLIBNAME, luaopen_bit}};
// The base library brings these, which load further code, so the constructor sets them to nil
// after opening it.
constexpr const char* LOADERS[] = {"dofile", "loadfile", "load", "loadstring"};

std::optional<std::string> textAt(lua_State* lua, int index) {
    size_t length = 0;
    const char* text = lua_tolstring(lua, index, &length);
    return text ? std::optional(std::string(text, length)) : std::nullopt;
}

// A 42 arrives as "42" and 42, "abc" as "abc" and 0, and nil or true as no text and 0.
int callDefined(lua_State* lua) {
    std::vector<ScriptValue> arguments;
    for (int index = 1; index <= lua_gettop(lua); ++index) {
        const double number = lua_tonumber(lua, index);  // first: reading a number as text converts it
        arguments.push_back({textAt(lua, index), number});
    }
    const auto& function = *static_cast<const Script::Function*>(lua_touserdata(lua, lua_upvalueindex(1)));
    if (const std::optional<std::string> result = function(arguments))
        lua_pushlstring(lua, result->data(), result->size());
    else
        lua_pushnil(lua);
    return 1;
}

int print(lua_State* lua) {
    std::string line;
    for (int index = 1; index <= lua_gettop(lua); ++index) {
        if (index > 1) line += '\t';
        if (lua_isboolean(lua, index))
            line += lua_toboolean(lua, index) ? "true" : "false";
        else
            line += textAt(lua, index).value_or(luaL_typename(lua, index));
    }
    logLine("%s", line.c_str());
    return 0;
}

}  // namespace

struct Script::State {
    std::list<Function> functions;  // never removed: a script may keep one that was replaced
    // Declared last, so that the Lua state closes before the functions it points to go.
    std::unique_ptr<lua_State, decltype(&lua_close)> lua = {luaL_newstate(), lua_close};
};

Script& script() {
    static Script instance;
    return instance;
}

Script::Script() : state(std::make_unique<State>()) {
    lua_State* lua = state->lua.get();
    for (const luaL_Reg& library : LIBRARIES) {
        lua_pushcfunction(lua, library.func);
        lua_pushstring(lua, library.name);
        lua_call(lua, 1, 0);
    }
    for (const char* loader : LOADERS) {
        lua_pushnil(lua);
        lua_setglobal(lua, loader);
    }
    lua_register(lua, "print", print);
    lua_register(lua, "release_print", print);
}

Script::~Script() = default;

void Script::define(const std::string& name, Function function) {
    lua_State* lua = state->lua.get();
    // A std::list does not move its elements as it grows, so the pointer inside the closure stays
    // good.
    lua_pushlightuserdata(lua, &state->functions.emplace_back(std::move(function)));
    lua_pushcclosure(lua, callDefined, 1);
    lua_setglobal(lua, name.c_str());
}

bool Script::run(const std::string& file) {
    if (!files().exists(file)) {
        logOnce("Script %s is missing", file.c_str());
        return false;
    }
    lua_State* lua = state->lua.get();
    const std::string source = files().readText(file);
    if (luaL_loadbuffer(lua, source.data(), source.size(), ("@" + file).c_str()) == 0 &&
        lua_pcall(lua, 0, 0, 0) == 0)
        return true;
    logOnce("Script %s failed: %s", file.c_str(), textAt(lua, -1).value_or("").c_str());
    // Loading and calling both leave one message on the stack when they fail; without the pop, the
    // stack would grow with each failure.
    lua_pop(lua, 1);
    return false;
}
