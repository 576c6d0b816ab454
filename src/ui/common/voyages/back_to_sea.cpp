#include "ui/common/voyages/back_to_sea.h"

#include "core/doors/sea.h"
#include "data/models/hero.h"
#include "ui/framework/sea_stage.h"

bool ui::backToSea(int moreDays) {
    return showSea(doors::seaLayer(hero().seaPosition, moreDays));
}
