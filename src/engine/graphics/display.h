// The window, which shows the whole design area. The frame (core/app.h) drives it; the host chooses its kind.
#pragma once
#include <string>

#include "engine/core/geometry.h"

class Scene;

class Display {
public:
    enum class Kind { none, offScreen, window };

    void choose(Kind kind);  // what open() makes; at first none
    void open(const std::string& title);
    void close();
    bool isOpen() const;

    void pollEvents();  // feeds mouse, fingers, keys and typed text to engine/input
    void draw(Scene& scene);
    Size pixels() const;
    bool saveShot(const std::string& path);  // the running scene as a PNG
};

Display& display();
