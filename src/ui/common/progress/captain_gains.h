// The panel in which the captains' gains of experience play. The event follows; a result without captains
// raises it by pushEvent.
#pragma once
#include <functional>
#include <span>

#include "core/events.h"

namespace wire {
struct CaptainInfo;
}

class Node;
class UICommon;

inline constexpr Event<> EVT_OPEN_TRADE_OR_BATTLE_VIEW{"EVT_OPEN_TRADE_OR_BATTLE_VIEW"};

namespace ui {

// A tap closes it. Without a function that waits for one it also goes by itself, after the last captain.
void getCaptainAddexp(
    Node& owner, std::span<wire::CaptainInfo* const> captains, std::function<void()> closed = nullptr);
void flushCaptainLevelUp(UICommon& layer, std::span<wire::CaptainInfo* const> captains);  // in the open panel
void pushEvent(Node& screen, double delay = 0.1);

}  // namespace ui
