/*
 * Picks the scene in which the fleet goes on: the guided sea for a novice, the open sea for
 * others, or the city. The city is also the way out when the sea cannot be shown.
 */
#include "ui/common/voyages/back_to_sea.h"

#include "core/doors/novice_story.h"
#include "core/doors/sea.h"
#include "data/models/fleet_place.h"
#include "net/protocol.h"
#include "ui/framework/screen.h"
#include "ui/scenes/scene_loader.h"

void ui::backToFleet(Point place) {
    if (!fleet().isAtSea || !backToSea(place)) leaveForCity();
}

bool ui::backToSea(Point place, int moreDays) {
    using NRSceneLoader::showPlace;
    return protocol().isNovice ? showPlace(SCENE_TAG::guidedSea, doors::guidedSeaLayer(place))
                               : showPlace(SCENE_TAG::sea, doors::seaLayer(place, moreDays));
}
