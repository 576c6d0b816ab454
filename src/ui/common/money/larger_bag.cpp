/*
 * Leads from an overloaded or full bag to a larger one: look up the fee, ask, send the request,
 * then report the new capacity. The overweight notice ends in the same question. Callbacks are
 * copied from step to step, because each step returns before the player or the server answers,
 * while the owner is held by reference.
 */
#include "ui/common/money/larger_bag.h"

#include "data/legacy/shop_data.h"
#include "net/requests/items.h"
#include "ui/common/dialogs/two_ways.h"
#include "ui/common/notices/costs.h"
#include "ui/framework/errand.h"
#include "ui/framework/inform.h"
#include "wire/items.h"

std::optional<int> nextBagFee(int currentCapacity) {
    const auto& sizes = tables().m_bagExpandFee;
    const auto* current = sizes.findIf([&](const auto& size) { return size.capacity == currentCapacity; });
    // Sizes are linked by id alone: the one after row 2 is row 3, whatever its capacity.
    const auto* next = current ? sizes.find(current->id + 1) : nullptr;
    return next ? std::optional(next->fee) : std::nullopt;
}

namespace ui {

void askToExpandBag(Node& owner, const BagOffer& offer, BagEnlarged enlarged) {
    // Without a fee nothing can be bought, and `enlarged` is never called.
    if (!offer.fee) return UIInform::openConfirmYes(owner, offer.withoutFee);
    ui::flushSilverConfirmView(owner,
        {"TIP_CENTER_ITEM_BAG_EXPAND_TITLE", offer.text, *offer.fee, Sound::coins},
        [&owner, isAlwaysForSilver = offer.isAlwaysForSilver, enlarged = std::move(enlarged)] {
            constexpr int TOO_LITTLE_SILVER = 100;
            const auto done = [&owner, enlarged](const wire::ExpandPackageSizeResult& bag) {
                UIInform::openViewAutoClose(owner, "TIP_CENTER_ITEM_BAG_EXPAND_RESULT");
                // The capacity comes from the server's reply and not from the fee table.
                if (enlarged) enlarged(bag.newPackageSize);
            };
            const auto refused = [isAlwaysForSilver](int code) {
                // Unless the offer sets the flag, only code 100 leads to the notice about silver;
                // other codes get no message from here.
                if (isAlwaysForSilver || code == TOO_LITTLE_SILVER) UIInform::openSilverNotEnoughYesOrNo();
            };
            request::expandPackageSize(Errand::under<wire::ExpandPackageSizeResult>(owner, done, refused));
        });
}

void explainOverweight(Node& owner, int capacity, BagEnlarged enlarged, std::function<void()> sortOut) {
    const auto expand = [&owner, capacity, enlarged = std::move(enlarged)] {
        // The fee is looked up when the player presses the button, for the capacity given when the
        // notice was opened.
        askToExpandBag(owner, {nextBagFee(capacity)}, enlarged);
    };
    offerWays(owner, "TIP_BAG_OVER_WEIGHT_CONTETN", {"TIP_BAG_OVER_WEIGHT_RIGHT", expand},
        {"TIP_BAG_OVER_WEIGHT_LEFT", std::move(sortOut)});
}

}  // namespace ui
