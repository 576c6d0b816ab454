/*
 * Gives a sea its HUD camera, and hides the sea and cuts it off from server messages once a battle
 * has opened.
 */
#include "ui/screens/sailing/sea_scene.h"

#include "app/scenes/enter_battle.h"
#include "app/scenes/scene_tags.h"
#include "data/models/hero.h"
#include "engine/scene/camera.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/screens/sailing/layers.h"

void addHudCamera(Node& sea) {
    const RefPtr<Camera> camera = Camera::flat(DESIGN_SIZE.width, DESIGN_SIZE.height, -1024, 1024);
    camera->setFlag(HUD_CAMERA);
    camera->setDepth(HUD_CAMERA);
    sea.add(camera);
}

bool leaveForBattle(Node& sea, const wire::EngageInFightResult& fight, Point ship) {
    // Tried first, so that after a failure the sea is still visible and still hears the server.
    if (!enterBattle(fight, ship)) return false;
    sea.setVisible(false);
    protocol().unregisterMessageCallback(sea);
    return true;
}
