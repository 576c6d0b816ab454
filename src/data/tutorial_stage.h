// How far a newcomer has come. The login and the real screens ask this too.
#pragma once
#include <cstdint>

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

struct Amounts {
    int64_t exp = 0, fame = 0, silver = 0, gold = 0;

    bool operator==(const Amounts&) const = default;
};

// As of the last milestone. Until the first landing the server knows of none.
Amounts savedAmounts();
void saveUserData(const Amounts& now);

}  // namespace tutorial
