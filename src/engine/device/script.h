// Out of reach: the game runs no script. The one state in which they would, made on first use. Scripts
// compute and call what the game defines; they reach neither files nor programs. Their `print` and
// `release_print` go to the log. Main thread only.
#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

// An argument of a script's call, read both ways.
struct ScriptValue {
    std::optional<std::string> text;  // none when it is neither text nor number
    double number = 0;                // 0 when it is no number
};

class Script {
public:
    using Function =
        std::function<std::optional<std::string>(const std::vector<ScriptValue>&)>;  // none is nil

    Script();
    ~Script();

    void define(const std::string& name, Function function);  // a global function
    bool run(const std::string& file);                        // an error is logged

private:
    struct State;
    std::unique_ptr<State> state;
};

Script& script();
