/*
 * Picks the landing after a login by checks whose order matters. A fleet at sea wins over
 * everything; then a main task status outside 0 to 2 leads to the city; what is left depends on
 * the tutorial's stage.
 */
#include "ui/scenes/enter_game.h"

#include "core/doors/novice_story.h"
#include "data/models/fleet_place.h"
#include "data/tutorial_stage.h"
#include "ui/common/voyages/back_to_sea.h"
#include "ui/framework/screen.h"
#include "ui/scenes/scene_loader.h"

namespace {

constexpr int TASK_NOT_BEGUN = 0, LAST_GUIDED_TASK_STATUS = 2;

}  // namespace

Landing enterGame(int mainTaskStatus) {
    if (fleet().isAtSea) {
        ui::backToFleet();
        return Landing::sea;
    }
    doors::renewNoviceStory();
    if (mainTaskStatus < TASK_NOT_BEGUN || mainTaskStatus > LAST_GUIDED_TASK_STATUS) {
        NRSceneLoader::changeToSceneByTag(SCENE_TAG::city);
        return Landing::city;
    }
    // Status 1 or 2 with a begun tutorial goes to the city. Status 0 starts the story whatever the
    // stage.
    if (mainTaskStatus != TASK_NOT_BEGUN && tutorial::stage() != tutorial::Stage::notBegun) {
        leaveForCity();
        return Landing::city;
    }
    doors::beginNoviceStory();
    return mainTaskStatus == TASK_NOT_BEGUN ? Landing::storyOfNewHero : Landing::story;
}
