// Who has dealt a pirate boss the most damage, and where the hero stands. The pirates' screen and the quest
// book show it.
#pragma once
#include <functional>

#include "net/proto/message.h"

class Widget;

namespace ui {

void showBossRanking(Widget* view, const wire::GetAttackPirateRankInfoResult& ranking,
    std::function<void(int cid)> nameTapped);

}  // namespace ui
