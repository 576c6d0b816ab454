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
    lookAt(middle + (withinField(ship + leaning) - middle) / float(m_nCameraEaseSteps));
    m_nCameraEaseSteps = std::max(m_nCameraEaseSteps - 1, 1);
}

void BattleCamera::lean(Point ship, std::span<const Point> near) {
    constexpr Point FARTHEST = {220, 110};
    constexpr float STEP = 0.03f;
    const auto [left, right] = std::ranges::minmax(near, {}, &Point::x);
    const auto [bottom, top] = std::ranges::minmax(near, {}, &Point::y);
    const Point off = Point{left.x + right.x, bottom.y + top.y} / 2 - ship;
    const Point wanted = {
        std::clamp(off.x, -FARTHEST.x, FARTHEST.x), std::clamp(off.y, -FARTHEST.y, FARTHEST.y)};
    leaning = leaning + (wanted - leaning) * STEP;
}

void BattleCamera::lookAt(Point place) {
    middle = place;
    app().scene()->defaultCamera()->setPosition(place + SEA_IN_SCENE);
}
