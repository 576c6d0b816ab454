// The gift pack of the moment, over the city: what it holds, its price in gold and the time left to buy it.
// The screen ends with that time, or with the purchase.
#include "core/doors/main_city.h"
#include "core/doors/offers.h"
#include "core/util/joined.h"
#include "net/requests/store.h"
#include "ui/common/base_replies.h"
#include "ui/common/details/good_info.h"
#include "ui/common/money/gold_payment.h"
#include "ui/common/ships/ship_delivery.h"
#include "ui/framework/clocks.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "wire/store.h"

namespace {

// Takes what it needs out of the server's message, so the offer can be kept after the reply is
// gone.
struct GiftPack {
    int uniqueId = 0, type = 0;
    int price = 0;
    std::vector<ThingAmount> contents;

    explicit GiftPack(const wire::OnsaleItemPackageDefine& pack)
        : uniqueId(pack.uniqueid), type(pack.type), price(pack.nticket) {
        // This order, ships, then equipment, then items, is also the order of the slots on the
        // screen and of the names in the payment question.
        add(ThingKind::ship, pack.onsaleShip, pack.n_onsaleShip);
        add(ThingKind::shipEquipment, pack.onsaleEquip, pack.n_onsaleEquip);
        add(ThingKind::item, pack.onsaleItem, pack.n_onsaleItem);
    }

    void add(ThingKind kind, wire::OnsaleItemDefine** entries, size_t count) {
        for (const auto& entry : wire::list(entries, count))
            contents.push_back({kind, entry.itemid, entry.amount});
    }

    // Gives each thing as its name, a space and its amount, joined into one text for the payment
    // question.
    std::string contentsText() const {
        return joined(contents, [](const ThingAmount& thing) {
            return getThingName(thing.kind, thing.id) + " " + ui::times(thing.amount);
        });
    }
};

}  // namespace

class UIPackageDeals : public UIBasicLayer {
public:
    static RefPtr<Node> createGiftLayer() { return make<UIPackageDeals>(); }

    UIPackageDeals() { setName("UIPackageDeals"); }

    // The replies are hooked up and the view is opened before the request goes out, because
    // updateGiftPage works on that view.
    void onEnter() override {
        UIBasicLayer::onEnter();
        use(buttons, ui::baseReplies, replies);
        setUIType(UI_VIEW_TYPE::city);
        openView(VIEW);
        request::getOnsaleItems(wished(this));
    }

private:
    static constexpr const char* VIEW = "event/navrelUI_promotion.csb";
    static const ButtonTable<UIPackageDeals> buttons;
    static const ReplyTable<UIPackageDeals> replies;

    // Empty until the server has named a pack that is on sale. BuyShip and showOnsaleCost do
    // nothing while it is.
    std::optional<GiftPack> m_offer;

    void updateGiftPage(const wire::GetOnsaleItemsResult& reply);
    void showLimitPageGoods();
    void showLimitTime(int64_t secondsLeft);
    void BuyShip();
    void showOnsaleCost();
    void bought();
    void notBought(int code);

    void imageOnsaleItem_callfunc(const ThingAmount& thing) { ui::openGoodInfo(*this, thing.kind, thing.id); }

    void close() { remove(); }
};

const ButtonTable<UIPackageDeals> UIPackageDeals::buttons = {
    {"button_close", &UIPackageDeals::close},
    {"button_buy_price", &UIPackageDeals::BuyShip},
};

const ReplyTable<UIPackageDeals> UIPackageDeals::replies = {
    on<wire::GetOnsaleItemsResult>(&UIPackageDeals::updateGiftPage),
    on<wire::BuyOnsaleItemsResult>(&UIPackageDeals::bought, &UIPackageDeals::notBought),
};

void UIPackageDeals::updateGiftPage(const wire::GetOnsaleItemsResult& reply) {
    Widget* view = getViewRoot(VIEW);
    // A pack is on sale only if the server sent one and time remains. The early return below
    // relies on this, as the pointer is followed right after it.
    const bool isOnSale = reply.timeLevelGood && reply.remainTime > 0;
    ui::show(view, {"panel_pp", "button_buy_price"}, isOnSale);
    ui::show(view, "label_no_offer", !isOnSale);
    if (!isOnSale) return;
    m_offer.emplace(*reply.timeLevelGood);
    showLimitPageGoods();
    ui::setNumber(view, "button_buy_price", m_offer->price);
    // The second in which the server answered counts as gone.
    ui::countDown(*this, "offer", reply.remainTime - 1, [this](int64_t left) { showLimitTime(left); });
}

// As in the city, the clock has no room for days.
void UIPackageDeals::showLimitTime(int64_t secondsLeft) {
    // 100,000 seconds left show as 13,600, which is 3 hours, 46 minutes and 40 seconds.
    ui::setText(getViewRoot(VIEW), "label_content_time_2", ui::clockText(secondsLeft % ui::DAY));
    // The test is on the full time and not on the remainder shown, so a pack with exactly one day
    // left reads as zero but stays open.
    if (secondsLeft == 0) close();
}

void UIPackageDeals::showLimitPageGoods() {
    constexpr ui::ThingCell CONTENT = {
        .icon = "image_goods", .name = "label_goods_name", .lightName = true, .iconSize = IMAGE_ICON_BIG};
    int place = 0;
    for (const ThingAmount& thing : m_offer->contents) {
        // The panels are numbered from 1. The first number without a panel ends the loop, so
        // further contents are not drawn, though contentsText still names them.
        Widget* slot = ui::find(getViewRoot(VIEW), "panel_item_" + std::to_string(++place));
        if (!slot) break;
        slot->setVisible(true);
        ui::setThing(slot, CONTENT, {thing.kind, thing.id});
        ui::setCount(slot, "label_num", thing.amount);
        // The thing is captured by value, so the tap doesn't depend on the pack still being held
        // in m_offer.
        ui::onTap(slot, "button_1", [this, thing] { imageOnsaleItem_callfunc(thing); });
    }
}

// Every pack is taken to hold a ship.
void UIPackageDeals::BuyShip() {
    // The first step of a purchase. The delivery check comes before the price, and showOnsaleCost
    // runs only when that check calls back.
    if (m_offer) ui::checkShipDelivery(*this, [this] { showOnsaleCost(); });
}

// Reached after the delivery check and again from notBought, both some time after the first tap,
// hence the second look at m_offer.
void UIPackageDeals::showOnsaleCost() {
    if (!m_offer) return;
    ui::askToPayGold(*this, {"TIP_NTICKETSHOP_BUY_N_OR_COIN", m_offer->contentsText(), m_offer->price},
        [this, id = m_offer->uniqueId, type = m_offer->type] { request::buyOnsaleItems(id, type, this); });
}

void UIPackageDeals::bought() {
    doors::showGiftPackBg(false);
    // The message is opened on the parent, because this screen is removed in the next step.
    // Without a parent there is no message.
    if (parent()) UIInform::openViewAutoClose(*parent(), "TIP_MIANCITY_GIFT_PACKAGE_BUYGOODS_SUCC");
    close();
}

// Only a full bag is answered: a yes there leads back to the payment question, so the player can
// try again. Other codes change nothing on the screen.
void UIPackageDeals::notBought(int code) {
    constexpr int NO_ROOM_IN_BAG = 104;
    if (code == NO_ROOM_IN_BAG)
        UIInform::openConfirmYes(*this, "TIP_NTICKETSHOP_BAG_FULL", [this] { showOnsaleCost(); });
}

static const Hang giftPackDoor(doors::createGiftLayer, &UIPackageDeals::createGiftLayer);
