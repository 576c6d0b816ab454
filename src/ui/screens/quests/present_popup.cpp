// Shows what the player has been given, one thing after the other, and then tells whoever waits for that.
// Its parameter is "coins,golds,sailor coins,origin,kind", and may go on with ",item,amount"; the other
// items, the experience and the fame it takes from the task model.
#include <deque>

#include "data/legacy/shop_data.h"
#include "data/models/task.h"
#include "engine/actions/actions.h"
#include "net/requests/senders.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/parameters.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/screens/quests/reward_icons.h"

namespace {

constexpr int APPEAR = 1067, DISAPPEAR = 1068;
constexpr const char* SAILOR_COIN_ICON = "login_ui/common/sailor_coin.png";

// A currency has an icon, experience and fame have a title, and all else is an item.
struct Gift {
    // Anything below 1 is treated as nothing and dropped from the queue.
    int64_t amount = 0;
    // At most one of icon and title is set. With neither, the gift is an item, and showGift picks
    // the look of the card by this.
    const char* icon = nullptr;
    const char* title = nullptr;
    ThingAmount item = {};
};

// One currency leads, then come the items from the last to the first, then the rest.
std::deque<Gift> takeGifts(const ui::Parameters& given) {
    TaskDetailsData& model = TaskDetailsData::getInstance();
    const auto isNothing = [](const Gift& gift) { return gift.amount < 1; };
    std::deque<Gift> gifts = {
        {given.amount(0), SILVER_ICON}, {given.amount(1), GOLD_ICON}, {given.amount(2), SAILOR_COIN_ICON}};
    std::erase_if(gifts, isNothing);

    // The items go in after the first currency, each at the same place, which turns their order
    // round. Silver, gold and the items A, B become silver, B, A, gold. Without a currency the
    // place is 0, and the items lead.
    const size_t afterTheLead = std::min<size_t>(gifts.size(), 1);
    for (const ThingAmount& item : model.preTaskItems)
        gifts.insert(gifts.begin() + afterTheLead, {.amount = item.amount, .item = item});
    // The items have been copied into the queue, so the model is handed an empty present and the
    // next popup does not show them again.
    model.keepPresent({});
    // The item named in the parameter is a fallback: it is taken only if there was neither a
    // currency nor a kept item. Experience and fame are added later and do not prevent it.
    if (const int extra = given.number(5); gifts.empty())
        gifts.push_back(
            {.amount = given.amount(6), .item = {ThingKind(tables().m_items[extra].type), extra}});

    // The exchange reads the gain and sets it to 0 in one step, so the same gain is not announced
    // twice.
    if (model.exp > 0)
        gifts.push_back(
            {.amount = std::exchange(model.addRewardExp, 0), .title = "TIP_SAILING_FINDNEWCITY_REWARD_EXP"});
    if (model.fame > 0)
        gifts.push_back({.amount = std::exchange(model.addRewardFame, 0), .title = "TIP_PRESTIGE"});
    // A second pass, because items, experience and fame joined after the first and may be 0.
    std::erase_if(gifts, isNothing);
    return gifts;
}

void showGift(Widget* card, const Gift& gift) {
    constexpr float AFTER_ICON = 10, AFTER_NAME = 30, ROOM_FOR_A_NAME = 140;
    const bool isItem = !gift.icon && !gift.title;
    ui::show(card, "image_bg", isItem);
    ui::show(card, "image_bg_silver", !isItem);
    ui::show(card, {"image_silver", "label_silver_num"}, gift.icon != nullptr);
    ui::show(card, {"label_itemname", "label_item_num"}, gift.icon == nullptr);
    if (!isItem) audio().vplayButtonEffect(Sound::coins);
    if (gift.icon) {
        ui::setIcon(card, "image_silver", gift.icon);
        ui::setText(card, "label_silver_num", "+ " + ui::numSegment(gift.amount));
        return ui::placeAfter(card, "label_silver_num", "image_silver", AFTER_ICON);
    }
    if (gift.title) {
        ui::setDict(card, "label_itemname", gift.title);
        // One card serves the whole queue, so the colour is put back after an item may have tinted
        // this label.
        ui::setColour(card, "label_itemname", {});
        ui::setText(card, "label_item_num", ui::numSegment(gift.amount));
    } else {
        ui::setText(card, "label_itemname", getThingName(gift.item.kind, gift.item.id));
        ui::setTextColorFormIdAndType(card, "label_itemname", gift.item.id, gift.item.kind, true);
        ui::setText(card, "label_item_num", "+ " + std::to_string(gift.amount));
    }
    ui::placeAfter(card, "label_item_num", "label_itemname", AFTER_NAME);
    Widget *name = ui::find(card, "label_itemname"), *ground = ui::find(card, "image_bg");
    // The name must be set by now, as its width is measured. A name 210 wide stretches the ground
    // to 1.5, one of 100 leaves it at 1.
    if (name && ground) ground->setScale({std::max(name->size().width / ROOM_FOR_A_NAME, 1.f), 1});
}

}  // namespace

// Runs a loop made of callbacks: a gift appears, is held, disappears, and the end of that
// animation calls for the next one. When the queue is empty, finish() closes the window and sends
// the event that fits the origin.
class UIGetNpcPresentItem : public IUIBase {
    ui::Parameters given{""};
    std::deque<Gift> gifts;

    void OnParam(const std::string& parameter) override { given = ui::Parameters(parameter); }

    void OnShow() override {
        // Taking the gifts also empties the model, so this must happen once per showing.
        gifts = takeGifts(given);
        ItemRunAction();
    }

    void ItemRunAction() {
        // A present with nothing in it comes here at once, so whoever waits still gets the event.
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
        PlayAnimWithID(DISAPPEAR, [this](int, int) { ItemRunAction(); });
    }

    // Each listener closes its own panel of gains.
    void finish() {
        using namespace present_origin;
        TaskDetailsData& model = TaskDetailsData::getInstance();
        const std::string origin = given.text(3);
        CloseNow();
        // This origin returns early and so skips the request for the player's money, which the
        // other origins end with.
        if (origin == REWARD_POPUP) {
            model.isGuardIndex = false;
            return NREventManager::PushEvent(EVT_NPC_PRESENT_DONE_REWARD);
        }
        if (origin == CITY) NREventManager::PushEvent(EVT_NPC_PRESENT_DONE_CITY);
        if (origin == TAVERN) NREventManager::PushEvent(EVT_NPC_PRESENT_DONE_TAVERN);
        if (origin == QUEST_BOOK) {
            // The kept details of a side task are dropped before the event goes out, so its
            // listeners no longer find them in the model.
            if (PresentKind(given.number(4)) == PresentKind::sideTask)
                model.SetTaskDetailByTaskType(NR_TASK_NOTICE_TYPE::side, nullptr);
            NREventManager::PushEvent(EVT_NPC_PRESENT_DONE_TASK);
        }
        NRMsgFunc1::SendGetMyMoney();
    }
};

static const Window<UIGetNpcPresentItem> window(_UI_GET_NPC_PRESENT);
