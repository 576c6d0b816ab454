// The screens that the loading screen can put up. One line at the end of a place's own source file makes it
// known:
//
//     static const Place place(SCENE_TAG::city, &UIMain::createMainLayer);
//
// Nobody sets out for a place that is not known (ui/scenes/scene_loader.h).
#pragma once
#include <functional>

#include "core/scene_tags.h"
#include "engine/scene/node.h"

struct Place {
    using Factory = std::function<RefPtr<Node>()>;

    Place(SCENE_TAG tag, Factory factory);  // the first of a tag stays

    static RefPtr<Node> create(SCENE_TAG tag);  // null for an unknown place, and when its factory fails
};
