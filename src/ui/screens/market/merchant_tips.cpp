#include "ui/screens/market/merchant_tips.h"

#include <algorithm>

#include "app/util/data_utils.h"

namespace market {

namespace {

constexpr int SEEN = 1, DUE = 2;

int GetTipsNum(std::span<const AuctionData> rows) {
    return int(std::ranges::count_if(rows, [](const AuctionData& row) {
        return row.peerId == LOCAL_MERCHANT || row.peerId == CUNNING_MERCHANT;
    }));
}

}  // namespace

bool isHintDue(const char* setting) {
    return DataUtils::GetIntForKey(setting, DUE, Scope::player) == DUE;
}

void markHintSeen(const char* setting) {
    DataUtils::SetIntForKey(setting, SEEN, Scope::player);
}

// The two merchants are expected in the first two rows.
std::optional<MerchantTip> tipFor(std::span<const AuctionData> rows, int chosen, TipsDue due) {
    if (chosen < 0 || chosen >= std::ssize(rows)) return std::nullopt;
    const int peer = rows[chosen].peerId;
    if (peer < LOCAL_MERCHANT || peer > CUNNING_MERCHANT) return std::nullopt;
    const bool isLocal = peer == LOCAL_MERCHANT, hasBoth = GetTipsNum(rows) >= 2, isAtTop = chosen < 2;
    const auto when = [](bool holds, MerchantTip tip) { return holds ? std::optional(tip) : std::nullopt; };

    if (due.local && due.cunning) return when(isAtTop, {0, -chosen, hasBoth});
    if (!due.local && !due.cunning) return std::nullopt;
    if (!hasBoth) return when(isLocal == due.local, {0, 0});
    if (due.local) return isLocal ? MerchantTip{chosen, 0} : MerchantTip{1, 1};
    const int row = isLocal ? 1 - chosen : chosen;
    return when(isAtTop, {row, row - chosen});
}

}  // namespace market
