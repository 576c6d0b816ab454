/*
 * Derives the place from the first child of the running scene whose tag lies above 100; without a
 * scene or such a child it is none.
 */
#include "core/scene_tags.h"

#include <algorithm>

#include "engine/core/app.h"
#include "engine/scene/scene.h"

SCENE_TAG currentPlace() {
    using enum SCENE_TAG;
    if (!app().scene()) return none;
    const auto screens = app().scene()->childrenInPlace();
    const auto shown =
        std::ranges::find_if(screens, [](const Node* screen) { return screen->tag() > layerTag(none); });
    if (shown == screens.end()) return none;
    // A tag of 109 gives 9, the sea; 122 gives 22, resumeAtSea, which is reported as sea too.
    const SCENE_TAG place{(*shown)->tag() - layerTag(none)};
    return place == resumeAtSea ? sea : place;
}
