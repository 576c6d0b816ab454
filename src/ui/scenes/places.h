// Where the player can be. A new place is a SCENE_TAG, a class for its screen, and one line at the end of
// that class's source file:
//
//     static const Place place(SCENE_TAG::city, &UIMain::createMainLayer);
//
// Nobody sets out for a place that is not known (scene_loader.h).
#pragma once
#include <functional>

#include "core/scene_tags.h"
#include "engine/scene/node.h"

struct Place {
    using Factory = std::function<RefPtr<Node>()>;

    Place(SCENE_TAG tag, Factory factory);  // the first of a tag stays

    static RefPtr<Node> create(SCENE_TAG tag);  // null for an unknown place, and when its factory fails
};
