// The window, which shows the whole design area. The frame (core/app.h) drives it; the host chooses its kind.
#pragma once
#include <memory>
#include <string>

#include "engine/core/geometry.h"

class Scene;
struct SDL_Surface;

class Display {
public:
    enum class Kind { none, shotsOnly, offScreen, window };  // shotsOnly: off screen, and frames draw nothing

    Display();
    ~Display();

    void choose(Kind kind);  // what open() makes; at first none
    void open(const std::string& title);
    void close();
    bool isOpen() const;

    void pollEvents();  // feeds mouse, fingers, keys and typed text to engine/input
    void draw(Scene& scene);
    Size pixels() const;
    std::shared_ptr<SDL_Surface> shot();     // the running scene as it is now; null when closed
    bool saveShot(const std::string& path);  // the same as a PNG

private:
    struct Surface;

    void render(Scene& scene);

    Kind chosen = Kind::none;
    std::unique_ptr<Surface> surface;  // while it is open
};

Display& display();
