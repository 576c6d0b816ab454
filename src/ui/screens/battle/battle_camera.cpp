#include "ui/screens/battle/battle_camera.h"

#include <algorithm>

#include "engine/core/app.h"
#include "engine/scene/camera.h"
#include "engine/scene/scene.h"
#include "game/battle/field.h"

Point BattleCamera::withinField(Point centre) {
    constexpr Point NEAREST = DESIGN_SIZE.centre() - Point{WATER_ROUND_FIELD, WATER_ROUND_FIELD};
    return {std::clamp(centre.x, NEAREST.x, BATTLE_FIELD.width - NEAREST.x),
        std::clamp(centre.y, NEAREST.y, BATTLE_FIELD.height - NEAREST.y)};
}

void BattleCamera::UpadteCamera(Point ship) {
    lookAt(middle + (withinField(ship) - middle) / float(m_nCameraEaseSteps));
    m_nCameraEaseSteps = std::max(m_nCameraEaseSteps - 1, 1);
}

void BattleCamera::lookAt(Point place) {
    middle = place;
    app().scene()->defaultCamera()->setPosition(place + SEA_IN_SCENE);
}
