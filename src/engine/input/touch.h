// The way of a finger: fixed listeners first, then widgets and listening nodes from front to back.
#pragma once
#include <functional>
#include <span>

#include "engine/core/geometry.h"

class Node;

enum class TouchPhase { began, moved, ended, cancelled };

// In window units.
struct Touch {
    int finger = 0;
    Point start, previous, point;
};

struct TouchListener {
    std::function<bool(const Touch&)> began;  // true claims the touch; none claims all
    std::function<void(const Touch&)> moved, ended, cancelled;
};

enum class Swallow { no, yes };
using ListenerHandle = int;

// Acts while the node is visible in the running scene, and ends with it.
ListenerHandle listen(Node& node, TouchListener listener, Swallow swallow = Swallow::no);
ListenerHandle listen(int priority, TouchListener listener, Swallow swallow = Swallow::no);  // below 0
ListenerHandle listenAllTouches(Node& node, std::function<void(TouchPhase, std::span<const Touch>)> call);

void stopListening(ListenerHandle handle);  // of keys too
void dropTouchListeners();                  // not the widgets' handlers

// For the window and for tests: handed out in the next frame.
void feedTouch(TouchPhase phase, Point point, int finger = 0);
