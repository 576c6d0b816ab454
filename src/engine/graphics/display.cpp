/*
 * Gives a scene something to be drawn on, a window or a surface in memory, and turns SDL events
 * into input for the engine. choose() comes before open(); until open() has succeeded,
 * pollEvents(), draw() and shot() return at once. fittedInto() serves both directions: render()
 * places the design area in the output with it, and handle() uses its inverse to bring mouse and
 * fingers back into design coordinates. Both draw() and shot() go through render(), which orders
 * the scene, fills the canvas and hands it to the painter.
 */
#include "engine/graphics/display.h"

#include <SDL.h>
#include <SDL_image.h>

#include <algorithm>
#include <cmath>

#include "engine/core/app.h"
#include "engine/core/log.h"
#include "engine/graphics/painter.h"
#include "engine/graphics/textures.h"
#include "engine/input/input.h"
#include "engine/input/keys.h"
#include "engine/scene/draw_order.h"
#include "engine/scene/scene.h"
#include "engine/text/layout.h"

namespace {

constexpr int WIDTH = int(DESIGN_SIZE.width), HEIGHT = int(DESIGN_SIZE.height);

// The scale at which the whole design area fits.
float scaleWithin(Size room) {
    return std::min(room.width / WIDTH, room.height / HEIGHT);
}

// The design area, whole and centred, in a window of that size whose y runs downwards.
Transform fittedInto(Size window) {
    // Were the design area 100 by 50 and the window 300 by 100, the scale would be min(3, 2) = 2
    // and the shift (50, 100): design y 0 lands on the lower edge, y 50 on the upper one, and 50
    // stay free at either side.
    const float scale = scaleWithin(window);
    return {scale, 0, 0, -scale, std::floor((window.width - WIDTH * scale) / 2),
        std::floor((window.height + HEIGHT * scale) / 2)};
}

void handleMouse(const SDL_Event& event, const Transform& toDesign) {
    if (event.type == SDL_MOUSEMOTION) {
        // Motion counts as a touch only while the left button is down; hovering feeds nothing.
        if (!(event.motion.state & SDL_BUTTON_LMASK)) return;
        feedTouch(TouchPhase::moved, toDesign({float(event.motion.x), float(event.motion.y)}));
    } else if (event.button.button == SDL_BUTTON_LEFT) {
        feedTouch(event.type == SDL_MOUSEBUTTONDOWN ? TouchPhase::began : TouchPhase::ended,
            toDesign({float(event.button.x), float(event.button.y)}));
    }
}

void handleFinger(const SDL_TouchFingerEvent& finger, Size window, const Transform& toDesign) {
    if (SDL_GetTouchDeviceType(finger.touchId) != SDL_TOUCH_DEVICE_DIRECT) return;  // a touchpad is the mouse
    const TouchPhase phase = finger.type == SDL_FINGERDOWN ? TouchPhase::began
                             : finger.type == SDL_FINGERUP ? TouchPhase::ended
                                                           : TouchPhase::moved;
    // SDL gives finger positions as shares of the window, from 0 to 1, hence the products. The
    // finger's id keeps several touches apart.
    feedTouch(phase, toDesign({finger.x * window.width, finger.y * window.height}), int(finger.fingerId));
}

void handleKey(const SDL_KeyboardEvent& key) {
    const SDL_Keycode code = key.keysym.sym;
    // Back goes out on release, so holding the key gives it once; the keys below go out on press,
    // which SDL repeats while they are held.
    if (key.type == SDL_KEYUP) {
        if (code == SDLK_ESCAPE || code == SDLK_AC_BACK) feedKey(Key::back);
    } else if (code == SDLK_BACKSPACE) {
        feedKey(Key::backspace);
    } else if (code == SDLK_RETURN || code == SDLK_KP_ENTER) {
        feedKey(Key::enter);
    }
}

void handle(const SDL_Event& event, Size window) {
    switch (event.type) {
        case SDL_QUIT: return app().quit();
        case SDL_TEXTINPUT: return feedText(event.text.text);
        case SDL_KEYDOWN:
        case SDL_KEYUP: return handleKey(event.key);
        case SDL_MOUSEMOTION:
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP: return handleMouse(event, fittedInto(window).inverse());
        case SDL_MOUSEWHEEL:
            return feedWheel(
                fittedInto(window).inverse()({float(event.wheel.mouseX), float(event.wheel.mouseY)}),
                float(event.wheel.y));
        case SDL_FINGERMOTION:
        case SDL_FINGERDOWN:
        case SDL_FINGERUP: return handleFinger(event.tfinger, window, fittedInto(window).inverse());
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) app().toBackground();
            if (event.window.event == SDL_WINDOWEVENT_RESTORED) app().toForeground();
    }
}

std::shared_ptr<SDL_Window> openWindow(const std::string& title) {
    // Otherwise SDL would also send mouse events for touches, and handle() would feed the same
    // finger twice.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return nullptr;

    // A screen may have less room than the design area takes.
    SDL_Rect screen = {0, 0, WIDTH, HEIGHT};
    SDL_GetDisplayUsableBounds(0, &screen);
    const float scale = std::min(1.f, scaleWithin({float(screen.w), float(screen.h)}));
    return {SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                int(WIDTH * scale), int(HEIGHT * scale), SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI),
        [](SDL_Window* window) {
            // A shared_ptr made with a deleter runs it even for a null pointer, so a window that
            // could not be made still gives back the video subsystem started above.
            if (window) SDL_DestroyWindow(window);
            SDL_QuitSubSystem(SDL_INIT_VIDEO);
        }};
}

Texture::Pixels opaquePixels(int width, int height) {
    return {SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGB888), SDL_FreeSurface};
}

}  // namespace

// In the order in which they depend on each other.
struct Display::Surface {
    // Members are destroyed last to first: the painter before its renderer, and the renderer
    // before the window or surface it draws on.
    std::shared_ptr<SDL_Window> window;
    Texture::Pixels offScreen;
    std::shared_ptr<SDL_Renderer> renderer;
    std::optional<Painter> painter;
    Canvas canvas;
    std::vector<Drawn> order;
};

// Defined here because unique_ptr needs the complete Surface to delete it, and the header only
// declares that.
Display::Display() = default;
Display::~Display() = default;

void Display::choose(Kind kind) {
    chosen = kind;
}

void Display::open(const std::string& title) {
    if (surface || chosen == Kind::none) return;
    // Built aside and handed over at the end: when no renderer comes about, the parts made so far
    // are released and the display stays closed.
    auto made = std::make_unique<Surface>();
    SDL_Renderer* renderer = nullptr;
    if (chosen == Kind::window) {
        made->window = openWindow(title);
        if (made->window) renderer = SDL_CreateRenderer(made->window.get(), -1, 0);
    } else {
        made->offScreen = opaquePixels(WIDTH, HEIGHT);
        renderer = SDL_CreateSoftwareRenderer(made->offScreen.get());
    }
    if (!renderer) return logOnce("No window: %s", SDL_GetError());
    made->renderer = {renderer, SDL_DestroyRenderer};
    made->painter.emplace(renderer);
    surface = std::move(made);
}

void Display::close() {
    surface = nullptr;
}

bool Display::isOpen() const {
    return surface != nullptr;
}

void Display::pollEvents() {
    if (!surface || !surface->window) return;
    // This shows and hides the keyboard, where it is on the screen.
    if (isTyping() != bool(SDL_IsTextInputActive())) isTyping() ? SDL_StartTextInput() : SDL_StopTextInput();

    for (SDL_Event event; SDL_PollEvent(&event);) {
        int width = 0, height = 0;
        // Mouse events come in window units, which differ from the result of pixels() on a
        // high-density screen.
        SDL_GetWindowSize(surface->window.get(), &width, &height);
        handle(event, {float(width), float(height)});
    }
}

void Display::draw(Scene& scene) {
    if (!surface) return;
    // Frames only prepare the scene here; shot() still renders it when asked.
    if (chosen == Kind::shotsOnly) return prepareVisible(scene);
    render(scene);
    SDL_RenderPresent(surface->renderer.get());
}

void Display::render(Scene& scene) {
    drawOrder(scene, surface->order);
    const Size size = pixels();
    surface->canvas.begin(fittedInto(size));
    for (const Drawn& drawn : surface->order) surface->canvas.draw(drawn);
    // True when the output has another shape than the design area, so that margins remain. For 100
    // by 50 in 300 by 100, it compares 15000 with 10000.
    surface->painter->paint(surface->canvas, size.width * HEIGHT != size.height * WIDTH);
    forgetUnseenTexts();
}

Size Display::pixels() const {
    int width = WIDTH, height = HEIGHT;
    if (surface) SDL_GetRendererOutputSize(surface->renderer.get(), &width, &height);
    return {float(width), float(height)};
}

std::shared_ptr<SDL_Surface> Display::shot() {
    if (!surface || !app().scene()) return nullptr;
    // Rendered anew and read before any present, since SDL does not promise what the back buffer
    // holds after one.
    render(*app().scene());
    const Texture::Pixels copy = opaquePixels(int(pixels().width), int(pixels().height));
    const bool isRead = copy && SDL_RenderReadPixels(surface->renderer.get(), nullptr, copy->format->format,
                                    copy->pixels, copy->pitch) == 0;
    return isRead ? copy : nullptr;
}

bool Display::saveShot(const std::string& path) {
    const Texture::Pixels picture = shot();
    return picture && IMG_SavePNG(picture.get(), path.c_str()) == 0;
}

Display& display() {
    static Display only;
    return only;
}
