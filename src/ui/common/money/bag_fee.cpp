/*
 * Finds the price of the next bag size in the fee table, and asks for the player's yes before the
 * purchase is sent.
 */
#include "ui/common/money/bag_fee.h"

#include "data/legacy/shop_data.h"
#include "net/protocol.h"
#include "ui/common/common.h"
#include "ui/framework/inform.h"

std::optional<int> nextBagFee(int currentCapacity) {
    const auto& sizes = tables().m_bagExpandFee;
    const auto* current = sizes.findIf([&](const auto& size) { return size.capacity == currentCapacity; });
    // The ids must follow the sizes without a gap: from row 3 the fee is that of row 4, and
    // without a row 4 there is none.
    const auto* next = current ? sizes.find(current->id + 1) : nullptr;
    return next ? std::optional(next->fee) : std::nullopt;
}

void ui::askToExpandBag(UIBasicLayer& screen, std::optional<int> fee) {
    if (!fee) return UIInform::openConfirmYes(screen, "TIP_CENTER_ITEM_BAG_EXPAND_MAX");
    UICommon::openCommonView(screen).flushSilverConfirmView(
        {"TIP_CENTER_ITEM_BAG_EXPAND_TITLE", "TIP_CENTER_ITEM_BAG_EXPAND_CONTENT", *fee, Sound::coins},
        [&screen] { protocol().expandPackageSize(&screen); });
}
