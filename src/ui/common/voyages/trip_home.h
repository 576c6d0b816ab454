// The dialog that ends a journey which the player does not sail: after a defeat, without a crew, or under
// escort. The first mate's text is typed out, a tap completes it, and the next one starts the trip. All of
// that is the dialog's own business; its screen only opens it:
//
//     ui::openDialogFaild(*this, {.cost = result.lostCoin, .isProtected = result.isProtect == 1});
//
// A second dialog takes the place of the first.
#pragma once
#include <cstdint>
#include <string>

#include "core/things.h"

class Node;

struct FailedVoyage {
    enum Cause { crewDied = 1, defeat, ransomPaid, ransomRefused };

    Cause cause = crewDied;
    int64_t lostCoin = 0;
    bool isProtected = false;  // a new player

    std::string text() const;
};

struct LostBattle {
    static constexpr int64_t SETTLED = -1;  // by a ransom or a raid: no sum is named

    int64_t cost = 0;
    bool isRaid = false;        // against another player's fleet
    bool isStoryFight = false;  // of the main task
    bool isProtected = false;   // a new player

    std::string text() const;
};

namespace ui {

// Both take the fleet to the hero's last safe city, so store that first. They end when the server agrees.
void openSaillingDialog(Node& hud, const FailedVoyage& voyage);
void openDialogFaild(Node& hud, const LostBattle& battle);

// For an escort that has been bought. From the dock it leads to the city screen.
void escortFromDock(Node& dock, StoreService escort, int cityId);
// The store lies over the city, which reloads as the hero's home while the dialog is up. Then the store goes.
void escortFromStore(Node& store, StoreService escort);

}  // namespace ui
