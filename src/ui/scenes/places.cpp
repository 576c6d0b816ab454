/*
 * Keeps the factories of the screens by scene tag. Static Place objects fill the map, create reads
 * it, and a hook lets lower layers ask whether a tag is known.
 */
#include "ui/scenes/places.h"

#include <map>

#include "core/doors/loading.h"

namespace {

// Filled while the library is loaded.
std::map<SCENE_TAG, Place::Factory>& factories() {
    static std::map<SCENE_TAG, Place::Factory> all;
    return all;
}

const Hang hang(doors::placeExists, [](SCENE_TAG tag) { return factories().contains(tag); });

}  // namespace

Place::Place(SCENE_TAG tag, Factory factory) {
    factories().emplace(tag, std::move(factory));
}

RefPtr<Node> Place::create(SCENE_TAG tag) {
    const auto entry = factories().find(tag);
    return entry == factories().end() ? nullptr : entry->second();
}
