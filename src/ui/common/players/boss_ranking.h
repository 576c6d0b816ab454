// Who has dealt a pirate boss the most damage, and where the hero stands. The pirates' screen and the quest
// book show it.
#pragma once
#include <functional>

#include "ui/common/players/card.h"

namespace wire {
struct GetAttackPirateRankInfoResult;
}

class Widget;

namespace ui {

void showBossRanking(Widget* view, const wire::GetAttackPirateRankInfoResult& ranking,
    std::function<void(int cid)> nameTapped);

// The same as a pop-up, on which a name leads to the player's card.
void flushBossDamageRank(Node& owner, const wire::GetAttackPirateRankInfoResult& ranking,
    bool withCloseButton, const CardHandlers& handlers = {});

}  // namespace ui
