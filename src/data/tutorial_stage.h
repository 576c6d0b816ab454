// How far a newcomer has come. The login and the real screens ask this too.
#pragma once

namespace tutorial {

// Kept on the device for each player, so it outlives a restart.
enum class Stage {
    notBegun,
    storyTold,
    shipyardRewarded,
    tavernRewarded,
    marketRewarded,
    landed,
    voyageRewarded,
    palaceRewarded,
    saleRewarded,
    finished,
};

Stage stage();
void setStage(Stage reached);

}  // namespace tutorial
