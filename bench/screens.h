// For measuring a whole screen: a window to draw in, a server's words, and what its frame would cost without
// the game.
#pragma once
#include <SDL.h>

#include <algorithm>
#include <ctime>
#include <memory>

#include "engine/core/app.h"
#include "engine/graphics/display.h"
#include "engine/graphics/painter.h"
#include "engine/scene/draw_order.h"
#include "host/practice/answers.h"
#include "net/protocol.h"
#include "net/receivers/manager.h"
#include "net/reply.h"

struct OffScreenWindow {
    OffScreenWindow() {
        display().choose(Display::Kind::offScreen);
        app().makeWindow("");
    }

    ~OffScreenWindow() { display().close(); }
};

inline void hear(const practice::Said& said, const Node* asker = nullptr) {
    const Reply reply = {.type = said.message->descriptor, .message = said.message.get(), .asker = asker};
    NRNetRecverManager::getInstance().OnMsg(reply);
    protocol().dispatchResponseCallbacks(reply);
}

inline void tell(const wire::Type& type, const std::string& json, const Node* asker = nullptr) {
    hear(practice::Answers::say(type, json), asker);
}

// Of this thread's own work, so that a busy machine does not count.
inline double millisecondsOf(auto work) {
    const auto now = [] {
        timespec time;
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return time.tv_sec * 1e3 + time.tv_nsec / 1e6;
    };
    const double start = now();
    work();
    return now() - start;
}

// The time below which that part of all lies.
inline double share(std::vector<double> times, double part) {
    std::ranges::sort(times);
    return times[size_t(part * (times.size() - 1))];
}

inline int nodesBelow(const Node& node) {
    int count = 1;
    for (const Node* child : node.childrenInPlace()) count += nodesBelow(*child);
    return count;
}

// Puts the visible quads of the running scene on a software renderer of its own.
class BareDrawing {
public:
    double milliseconds() {  // of the painting alone
        drawOrder(*app().scene(), order);
        canvas.begin({1, 0, 0, -1, 0, DESIGN_SIZE.height});
        for (const Drawn& drawn : order) canvas.draw(drawn);
        return millisecondsOf([this] {
            painter.paint(canvas, false);
            SDL_RenderPresent(renderer.get());
        });
    }

    size_t quads() const { return canvas.strokes().size(); }

private:
    std::shared_ptr<SDL_Surface> window = {
        SDL_CreateRGBSurfaceWithFormat(0, DESIGN_SIZE.width, DESIGN_SIZE.height, 32, SDL_PIXELFORMAT_RGB888),
        SDL_FreeSurface};
    std::shared_ptr<SDL_Renderer> renderer = {SDL_CreateSoftwareRenderer(window.get()), SDL_DestroyRenderer};
    Painter painter{renderer.get()};
    Canvas canvas;
    std::vector<Drawn> order;
};
