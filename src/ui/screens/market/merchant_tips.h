// The tips that tell, once, what experience a sale to the local and to the cunning merchant brings.
#pragma once
#include <optional>
#include <span>

#include "data/models/market.h"

namespace market {

inline constexpr int LOCAL_MERCHANT = 0, CUNNING_MERCHANT = 10;  // peer ids; players come after the second

// By the name of its setting, for each player.
bool isHintDue(const char* setting);
void markHintSeen(const char* setting);

struct TipsDue {
    bool local = true, cunning = true;
};

struct MerchantTip {
    int row = 0;        // that it speaks of
    int rowsLower = 0;  // than the chosen one, where it stands
    bool hasSecondStep = false;

    bool operator==(const MerchantTip&) const = default;
};

std::optional<MerchantTip> tipFor(std::span<const AuctionData> rows, int chosen, TipsDue due);

}  // namespace market
