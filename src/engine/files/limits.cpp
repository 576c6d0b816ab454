#include "engine/files/limits.h"

namespace {

// Before each value but the first stands one of three marks, outside of the texts.
size_t valuesIn(std::string_view json) {
    size_t count = 0;
    bool isText = false;
    for (size_t at = 0; at < json.size(); ++at) {
        const char mark = json[at];
        if (mark == '"')
            isText = !isText;
        else if (isText)
            at += mark == '\\';
        else
            count += mark == ',' || mark == '[' || mark == '{';
    }
    return count;
}

}  // namespace

bool Limit::take(std::string_view json) {
    if (json.size() > bytes) return false;
    const size_t values = valuesIn(json);
    if (values > elements) return false;
    bytes -= json.size();
    elements -= values;
    return true;
}
