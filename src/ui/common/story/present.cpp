/*
 * Shows a present as a run of cards in one window. giftsOf turns the amounts of a Present into a
 * queue, and the window takes one gift from its front per round: the card is filled, flies in,
 * holds, flies out, and the round begins again. The queue is the state that ties the rounds
 * together, and when it is empty the window closes and tells the caller through the callback. The
 * functions at the end build a Present from a server reply, open the window and wake the main
 * task.
 */
#include "ui/common/story/present.h"

#include <deque>

#include "core/doors/story.h"
#include "data/legacy/shop_data.h"
#include "data/models/reading.h"
#include "engine/actions/actions.h"
#include "ui/framework/loading_window.h"
#include "ui/framework/numbers.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "wire/tasks.h"

namespace {

constexpr int APPEAR = 1067, DISAPPEAR = 1068;
constexpr const char *SILVER = "login_ui/common/silver.png", *GOLD = "login_ui/common/n_ticket.png",
                     *SAILOR_COIN = "login_ui/common/sailor_coin.png";

// A currency has an icon, experience and fame have a title, and all else is an item.
struct Gift {
    int64_t amount = 0;
    const char* icon = nullptr;
    ThingAmount item = {};
    const char* title = nullptr;
};

Gift currency(int64_t amount, const char* icon, CurrencyItem id) {
    return {amount, icon, {ThingKind::special, int(id)}};
}

// One currency leads, then come the items from the last to the first, then the rest.
std::deque<Gift> giftsOf(const Present& present) {
    // Amounts of zero or below are dropped, so a gift without an amount never gets a card.
    const auto isNothing = [](const Gift& gift) { return gift.amount < 1; };
    std::deque<Gift> gifts = {currency(present.coins, SILVER, CurrencyItem::silver),
        currency(present.golds, GOLD, CurrencyItem::premium),
        currency(present.sailorCoins, SAILOR_COIN, CurrencyItem::sailorCoins)};
    std::erase_if(gifts, isNothing);

    // With coins, golds and the items A and B, the queue runs coins, B, A, golds: each insertion
    // lands right behind the lead and pushes the earlier item back. Without a currency the index
    // is 0 and the items lead. The position is worked out anew in each round because an insertion
    // invalidates the iterators of a deque.
    const size_t afterTheLead = std::min<size_t>(gifts.size(), 1);
    for (const ThingAmount& item : present.items)
        gifts.insert(gifts.begin() + afterTheLead, {.amount = item.amount, .item = item});
    gifts.push_back({.amount = present.exp, .title = "TIP_SAILING_FINDNEWCITY_REWARD_EXP"});
    gifts.push_back({.amount = present.fame, .title = "TIP_PRESTIGE"});
    std::erase_if(gifts, isNothing);
    return gifts;
}

// The same card serves all gifts in turn, so both states of each part are set here; a part left
// alone would still show what the last gift put there.
void showGift(Widget* card, const Gift& gift) {
    const bool isItem = !gift.icon && !gift.title;
    ui::show(card, "image_bg", isItem);
    ui::show(card, "image_bg_silver", !isItem);
    ui::show(card, {"image_silver", "label_silver", "label_silver_num"}, gift.icon != nullptr);
    ui::show(card, {"label_itemname", "label_item_num"}, gift.icon == nullptr);
    if (!isItem) audio().vplayButtonEffect(Sound::coins);
    if (gift.icon) {
        ui::setIcon(card, "image_silver", gift.icon);
        ui::setText(card, "label_silver", getThingName(gift.item.kind, gift.item.id));
        return ui::setGain(card, "label_silver_num", gift.amount);
    }
    if (gift.title) {
        ui::setPhrase(card, "label_itemname", gift.title);
        // An item before this one may have left its own colour on the label, so a title sets it
        // back.
        ui::setColour(card, "label_itemname", {});
        ui::setText(card, "label_item_num", ui::numSegment(gift.amount));
    } else {
        ui::setText(card, "label_itemname", getThingName(gift.item.kind, gift.item.id));
        ui::setTextColorFormIdAndType(card, "label_itemname", gift.item.id, gift.item.kind, true);
        ui::setGain(card, "label_item_num", gift.amount);
    }
}

class UIGetNpcPresentItem : public IUIBase {
public:
    explicit UIGetNpcPresentItem(const Present& present = {}, std::function<void()> shown = nullptr)
        : gifts(giftsOf(present)), shown(std::move(shown)) {}

private:
    std::deque<Gift> gifts;
    const std::function<void()> shown;

    void OnShow() override { nextGift(); }

    void nextGift() {
        ui::beginInSight(m_mainWidget, [this] { ItemRunAction(); });
    }

    // The gift leaves the queue before its animation starts, so the next round finds the following
    // one. An empty present goes straight to finish.
    void ItemRunAction() {
        if (gifts.empty()) return finish();
        showGift(ui::find(m_mainWidget, "Node_7"), gifts.front());
        gifts.pop_front();
        PlayAnimWithID(APPEAR, [this](int, int) { pauseAction(); });
    }

    void pauseAction() {
        constexpr double HOLD_SECONDS = 0.4;
        after("hold", HOLD_SECONDS, [this] { closeAction(); });
    }

    void closeAction() {
        PlayAnimWithID(DISAPPEAR, [this](int, int) { nextGift(); });
    }

    void finish() {
        CloseNow();
        if (shown) shown();
    }
};

const Window<UIGetNpcPresentItem> window(_UI_GET_NPC_PRESENT);

}  // namespace

Present Present::of(const wire::GetPretaskItemsResult& reply) {
    // The reply brings no sailor coins, hence the 0; experience and fame keep their default of 0
    // and get no card.
    return {reply.addcoin, reply.addgolds, 0,
        collect(reply.items, reply.n_items, [](const wire::PretaskItemDefine& item) {
            return ThingAmount{ThingKind(item.itemtype), item.itemid, item.itemamount};
        })};
}

void ui::showPresent(const Present& present, std::function<void()> shown) {
    UIManager::OpenUI(_UI_GET_NPC_PRESENT, make<UIGetNpcPresentItem>(present, std::move(shown)));
}

void ui::resumeStory() {
    if (doors::checkTaskAction() != 0) NREventManager::PushEvent(EVT_MAIN_ACTION_RESUME);
}
