#include "ui/screens/market/merchant_tips.h"

#include <algorithm>
#include <utility>

#include "data/data_utils.h"

namespace market {

namespace {

constexpr int SEEN = 1, DUE = 2;

bool isMerchant(const AuctionData& row) {
    return row.peerId == LOCAL_MERCHANT || row.peerId == CUNNING_MERCHANT;
}

// The row of the other merchant, where it lies next to the chosen one.
std::optional<int> otherMerchant(std::span<const AuctionData> rows, int chosen) {
    for (const int row : {chosen - 1, chosen + 1})
        if (row >= 0 && row < std::ssize(rows) && isMerchant(rows[row]) &&
            rows[row].peerId != rows[chosen].peerId)
            return row;
    return std::nullopt;
}

}  // namespace

bool isHintDue(const char* setting) {
    return DataUtils::GetIntForKey(setting, DUE, Scope::player) == DUE;
}

void markHintSeen(const char* setting) {
    DataUtils::SetIntForKey(setting, SEEN, Scope::player);
}

// It speaks of both, of the chosen one, or at least of its neighbour.
std::optional<MerchantTip> tipFor(std::span<const AuctionData> rows, int chosen, TipsDue due) {
    if (chosen < 0 || chosen >= std::ssize(rows) || !isMerchant(rows[chosen])) return std::nullopt;
    if (rows[chosen].peerId == CUNNING_MERCHANT) std::swap(due.local, due.cunning);
    const auto [isChosenDue, isOtherDue] = due;
    const std::optional<int> other = otherMerchant(rows, chosen);
    if (isOtherDue && other) {
        const int row = isChosenDue ? std::min(*other, chosen) : *other;
        return MerchantTip{row, row - chosen, isChosenDue};
    }
    return isChosenDue ? std::optional(MerchantTip{chosen, 0}) : std::nullopt;
}

}  // namespace market
