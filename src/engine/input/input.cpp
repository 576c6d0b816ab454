#include "engine/input/input.h"

#include <algorithm>

#include "engine/core/cause.h"
#include "engine/input/fingers.h"

namespace {

// The fingers that did the same at once.
struct TouchEvent {
    TouchPhase phase;
    std::vector<Touch> touches;
};

struct WheelEvent {
    Point pointer;
    float turn;
};

class Input {
public:
    std::vector<std::variant<TouchEvent, WheelEvent, Key, std::string>> events;
    Fingers fingers;
    TextInput* typist = nullptr;
    WeakPtr<Node> typistNode;

    void endTyping() {
        TextInput* ended = std::exchange(typist, nullptr);
        if (ended && typistNode) ended->typingEnded();
    }

    bool isTyping() const { return typist && typistNode; }

    void handOut(const TouchEvent& event) {
        std::vector<Touch> touches;
        for (const Touch& fed : event.touches) {
            if (event.phase == TouchPhase::began) {
                if (isTyping() && !isUnder(fed.point, *typistNode)) endTyping();
                touches.push_back(fingers.begin(fed.finger, fed.point));
            } else if (const auto touch = fingers.goOn(fed.finger, event.phase, fed.point)) {
                touches.push_back(*touch);
            }
        }
        if (touches.empty()) return;
        for (const ListenerPtr& listener : listeners().active<Listener::AllTouches>())
            if (listener->isActive() && listener->node->shown())
                std::get<Listener::AllTouches>(listener->calls)(event.phase, touches);
    }

    void handOut(const WheelEvent& event) {
        constexpr float NOTCH = 60;
        fingers.drag(event.pointer, {0, -event.turn * NOTCH});
    }

    // While the player types the keys are the keyboard's: back only closes it.
    void handOut(Key key) {
        if (isTyping()) return key == Key::backspace ? typist->erased() : endTyping();
        for (const ListenerPtr& listener : listeners().active<Listener::Keys>())
            if (listener->isActive()) std::get<Listener::Keys>(listener->calls)(key);
    }

    void handOut(const std::string& text) {
        if (isTyping()) typist->typed(text);
    }
};

Input& input() {
    static Input& instance = *new Input;
    return instance;
}

}  // namespace

void feedTouch(TouchPhase phase, Point point, int finger) {
    auto& events = input().events;
    TouchEvent* event = events.empty() ? nullptr : std::get_if<TouchEvent>(&events.back());
    if (!event || event->phase != phase || std::ranges::count(event->touches, finger, &Touch::finger) > 0)
        event = &std::get<TouchEvent>(events.emplace_back(TouchEvent{phase}));
    event->touches.push_back({.finger = finger, .point = point});
}

void feedWheel(Point pointer, float turn) {
    input().events.emplace_back(WheelEvent{pointer, turn});
}

void feedKey(Key key) {
    input().events.emplace_back(key);
}

void feedText(std::string text) {
    input().events.emplace_back(std::move(text));
}

void startTyping(TextInput& typist, Node& node) {
    if (input().typist != &typist) input().endTyping();
    input().typist = &typist;
    input().typistNode = &node;
}

void stopTyping(TextInput& typist) {
    if (input().typist == &typist) input().typist = nullptr;
}

bool isTyping() {
    return input().isTyping();
}

void handOutInput() {
    const Because now(Cause::player);
    listeners().sweep();
    for (const auto& event : std::exchange(input().events, {}))
        std::visit([](const auto& kind) { input().handOut(kind); }, event);
}

void forgetLastTap() {
    input().fingers.forgetLastTap();
}

void resetInput() {
    input() = {};
    listeners().clear();
}
