#include "host/desktop/steps.h"

#include <charconv>
#include <iomanip>
#include <map>
#include <sstream>

#include "engine/core/app.h"
#include "engine/graphics/display.h"
#include "engine/ui/editbox.h"
#include "host/desktop/finder.h"

namespace {

const std::string NOT_SHOWN = "is not shown";

// The window outlasts a reply by a few frames, and takes touches and keys also while it is unseen.
std::string loadingObstacle() {
    return finder::find("UICommonLoading") ? "is covered by the loading window" : "";
}

}  // namespace

StepPlayer::StepPlayer(Setup setup) : setup(std::move(setup)) {}

std::string StepPlayer::play(std::istream& steps) {
    int number = 0;
    for (std::string line; std::getline(steps, line);) {
        ++number;
        line.erase(line.find_last_not_of(" \t\r") + 1);
        const Failure failure = run(line);
        if (failure.empty()) continue;
        savePicture("failed");
        return "line " + std::to_string(number) + ", \"" + line + "\": " + failure;
    }
    return "";
}

StepPlayer::Failure StepPlayer::run(const std::string& line) {
    using Step = Failure (StepPlayer::*)(const std::string&, const std::string&);
    static const std::map<std::string, Step> STEPS = {{"wait", &StepPlayer::wait},
        {"gone", &StepPlayer::gone}, {"tap", &StepPlayer::tap}, {"type", &StepPlayer::type},
        {"expect", &StepPlayer::expect}, {"key", &StepPlayer::key}, {"frames", &StepPlayer::frames},
        {"shot", &StepPlayer::shot}};

    std::istringstream words(line);
    std::string verb, name, text;
    words >> verb >> std::quoted(name, '\'');
    std::getline(words >> std::ws, text);
    if (verb.empty() || verb.starts_with('#')) return "";

    const auto step = STEPS.find(verb);
    if (step == STEPS.end() || name.empty()) return "is no step";
    if (app().isQuitting()) return "the client has quit";
    return (this->*step->second)(name, text);
}

StepPlayer::Failure StepPlayer::wait(const std::string& name, const std::string&) {
    return untilItWorks([&] { return finder::find(name) ? "" : NOT_SHOWN; });
}

StepPlayer::Failure StepPlayer::gone(const std::string& name, const std::string&) {
    return untilItWorks([&] { return finder::find(name) ? "is still shown" : ""; });
}

StepPlayer::Failure StepPlayer::tap(const std::string& name, const std::string&) {
    WeakPtr<Widget> widget;
    finder::Aim aim;
    const Failure failure = untilItWorks([&] {
        const RefPtr<Node> node = finder::find(name);
        if (!node) return NOT_SHOWN;
        if (const Failure obstacle = loadingObstacle(); !obstacle.empty()) return obstacle;
        finder::reveal(*node);
        widget = as<Widget>(node);
        aim = finder::aimAt(*node);
        return aim.obstacle;
    });
    if (!failure.empty()) return failure;

    feedTouch(TouchPhase::began, aim.point);
    setup.frame();
    // Whether a listener swallows a touch shows only when it is asked.
    const bool isMissed = widget && widget->onScene() && widget->touchable() && !widget->pressed();
    feedTouch(isMissed ? TouchPhase::cancelled : TouchPhase::ended, aim.point);
    setup.frame();
    setup.frame();  // windows open and close in the frame after the touch
    return isMissed ? "is covered by a touch listener" : "";
}

StepPlayer::Failure StepPlayer::type(const std::string& name, const std::string& text) {
    if (const Failure failure = tap(name, ""); !failure.empty()) return failure;
    if (!isTyping()) return "takes no text";

    const Node* node = finder::find(name);
    for (size_t left = node ? finder::textOf(*node).size() : 0; left > 0; --left) feedKey(Key::backspace);
    feedText(text);
    return press(Key::enter);
}

StepPlayer::Failure StepPlayer::expect(const std::string& name, const std::string& text) {
    return untilItWorks([&] {
        const Node* node = finder::find(name);
        if (!node) return NOT_SHOWN;
        const std::string read = finder::textOf(*node);
        return read == text ? "" : "reads \"" + read + "\"";
    });
}

StepPlayer::Failure StepPlayer::key(const std::string& name, const std::string&) {
    if (name != "back" && name != "enter") return "is no key";
    if (const Failure failure = untilItWorks(loadingObstacle); !failure.empty()) return failure;
    return press(name == "back" ? Key::back : Key::enter);
}

StepPlayer::Failure StepPlayer::press(Key key) {
    feedKey(key);
    return frames("2", "");
}

StepPlayer::Failure StepPlayer::frames(const std::string& count, const std::string&) {
    int left = 0;
    const char* end = count.data() + count.size();
    if (std::from_chars(count.data(), end, left).ptr != end) return "is no number";
    for (; left > 0 && !app().isQuitting(); --left) setup.frame();
    return "";
}

StepPlayer::Failure StepPlayer::shot(const std::string& name, const std::string&) {
    untilItWorks(loadingObstacle);  // one that stays belongs in the picture
    return savePicture(name);
}

StepPlayer::Failure StepPlayer::savePicture(const std::string& name) const {
    const std::filesystem::path file = setup.shots / (name + ".png");
    std::error_code ignored;
    std::filesystem::create_directories(file.parent_path(), ignored);
    return display().saveShot(file) ? "" : "cannot write " + file.string();
}

// The time must have passed on both clocks: the client's may run faster than the servers answer, or slower on
// a busy machine.
StepPlayer::Failure StepPlayer::untilItWorks(const std::function<Failure()>& attempt) {
    const auto deadline = std::chrono::steady_clock::now() + setup.patience;
    for (double waited = 0;; waited += App::FRAME_SECONDS) {
        const Failure failure = attempt();
        const bool isLate = waited >= setup.patience.count() && std::chrono::steady_clock::now() >= deadline;
        if (failure.empty() || isLate || app().isQuitting()) return failure;
        setup.frame();
    }
}
