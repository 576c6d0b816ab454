#include "ui/common/voyages/back_to_sea.h"

#include "core/doors/novice_story.h"
#include "core/doors/sea.h"
#include "net/protocol.h"
#include "ui/scenes/scene_loader.h"

bool ui::backToSea(Point place, int moreDays) {
    using NRSceneLoader::showPlace;
    return protocol().isNovice ? showPlace(SCENE_TAG::guidedSea, doors::guidedSeaLayer(place))
                               : showPlace(SCENE_TAG::sea, doors::seaLayer(place, moreDays));
}
