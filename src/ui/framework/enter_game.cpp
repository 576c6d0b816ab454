/*
 * Chooses the first scene from the ship's position and the main task: the sea, the city or the
 * novice story. The returned Landing tells the caller which it was.
 */
#include "ui/framework/enter_game.h"

#include "app/app_helper.h"
#include "app/doors/novice_story.h"
#include "app/doors/sea.h"
#include "app/scenes/scene_loader.h"
#include "data/tutorial_stage.h"
#include "net/protocol.h"
#include "ui/framework/screen.h"

namespace {

constexpr float WORLD_HEIGHT = 36000;  // the server counts y from the top, the sea from the bottom
constexpr int SEA_Z = 1;
constexpr int TASK_NOT_BEGUN = 0, LAST_GUIDED_TASK_STATUS = 2;

void putToSea(Point position) {
    // Guided and free sailing differ in both the layer and the tag under which it can be found.
    const bool isGuided = protocol().isNovice;
    const RefPtr<Node> sea = isGuided ? doors::guidedSeaLayer(position) : doors::seaLayer(position);
    if (!sea) return;
    const auto scene = make<Scene>();
    scene->add(sea, SEA_Z, isGuided ? GUIDED_SEA_LAYER_TAG : layerTag(SCENE_TAG::sea));
    AppHelper::ReplaceWithScene(scene);
}

}  // namespace

Landing enterGame(int shipX, int shipY, int mainTaskStatus) {
    // Both must be at least 1; a 0 in either means that the hero is ashore.
    if (shipX >= 1 && shipY >= 1) {
        // A server y of 1000 becomes 35000.
        putToSea({float(shipX), WORLD_HEIGHT - shipY});
        return Landing::sea;
    }
    doors::renewNoviceStory();
    // A status outside 0 to 2, such as 3, goes straight to the city.
    if (mainTaskStatus < TASK_NOT_BEGUN || mainTaskStatus > LAST_GUIDED_TASK_STATUS) {
        NRSceneLoader::changeToSceneByTag(SCENE_TAG::city);
        return Landing::city;
    }
    // Status 1 or 2 with a tutorial under way skips the story; status 0 begins it whatever the
    // stage.
    if (mainTaskStatus != TASK_NOT_BEGUN && tutorial::stage() != tutorial::Stage::notBegun) {
        leaveForCity();
        return Landing::city;
    }
    doors::beginNoviceStory();
    return mainTaskStatus == TASK_NOT_BEGUN ? Landing::storyOfNewHero : Landing::story;
}
