/*
 * Shows one category of the player's things at a time, always from a copy of the server's last
 * reply in m_pPersonalItems. Choosing a tab sends a request, its reply goes to updateItemsView,
 * and that fills the list, the two load gauges and the skill icons. A tap on a thing opens its
 * details, from which it may be dropped or dismantled. When the server confirms either, the
 * category is asked for again instead of the copy being edited; only a larger bag is written
 * straight into the copy.
 */
#include "ui/screens/character/bag/bag.h"

#include "core/doors/store.h"
#include "data/models/reading.h"
#include "net/requests/items.h"
#include "net/requests/ships.h"
#include "ui/common/details/attributes.h"
#include "ui/common/details/disposal.h"
#include "ui/common/details/drawing.h"
#include "ui/common/details/equipment.h"
#include "ui/common/details/item.h"
#include "ui/common/details/ship.h"
#include "ui/common/details/skill.h"
#include "ui/common/dialogs/result_with_callback.h"
#include "ui/common/looks/skill_icons.h"
#include "ui/common/money/larger_bag.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/screens/character/bag/list.h"
#include "ui/screens/character/equipment/clothing.h"
#include "ui/screens/character/page_tools.h"
#include "wire/items.h"
#include "wire/shared.h"

namespace {

constexpr const char* VIEW = "player/navrelUI_player_inventory.csb";

struct LoadGauge {
    const char *panel, *load, *limit;
    Legend legend;
};

constexpr LoadGauge BAG_GAUGE = {"image_personal_weight", "label_presonalcapacity_status_num",
    "label_presonalcapacity_status_num_0", Legend::bag};
constexpr LoadGauge FLEET_GAUGE = {"image_ship_weight", "label_shipcapacity_status_num",
    "label_shipcapacity_status_num_2", Legend::capacity};

// In hundredths.
void showLoad(Node& owner, Widget* view, const LoadGauge& gauge, int load, int limit) {
    Widget* panel = ui::find(view, gauge.panel);
    ui::show(panel, "");
    ui::setFraction(panel, gauge.load, gauge.limit, weightText(load), weightText(limit));
    // Red only above the limit: a load that equals it stays black.
    ui::setColour(panel, gauge.load, load > limit ? Colour{255, 0, 0} : Colour{0, 0, 0});
    ui::setProgress(panel, "progressbar_weight", load, limit);
    explainByLegend(owner, panel, gauge.legend);
}

// Those that let the fleet carry more.
std::vector<SKILL_DEFINE> cargoSkillsOf(const wire::GetPersonalItemResult& bag) {
    constexpr int OF_THE_HERO = 24, OF_AN_OFFICER = 16;
    std::vector<SKILL_DEFINE> skills;
    // A level below 1 adds nothing, so the result has no, one or two skills, the hero's first.
    if (bag.skill_technique_of_cargo >= 1)
        skills.push_back(heroSkill(OF_THE_HERO, bag.skill_technique_of_cargo));
    if (bag.captain_skill_technique_of_cargo >= 1) {
        const bool isCaptain =
            SkillKind(bag.captain_skill_technique_of_cargo_captain_type) == SkillKind::captain;
        // Every type other than captain counts as a companion.
        skills.push_back({OF_AN_OFFICER, bag.captain_skill_technique_of_cargo,
            isCaptain ? SkillKind::captain : SkillKind::companion,
            bag.captain_skill_technique_of_cargo_captain_id});
    }
    return skills;
}

}  // namespace

// The seven category buttons share one handler, which tells them apart by the widget's tag. The
// tags in the layout are therefore part of the logic.
const ButtonTable<UICenterItem> UICenterItem::buttons = {
    {"button_add_1", &UICenterItem::askToExpand},
    {"button_goods", &UICenterItem::chooseCategory},
    {"button_ships", &UICenterItem::chooseCategory},
    {"button_shipequipment", &UICenterItem::chooseCategory},
    {"button_human_equipment", &UICenterItem::chooseCategory},
    {"button_drawings", &UICenterItem::chooseCategory},
    {"button_miscs", &UICenterItem::chooseCategory},
    {"button_special", &UICenterItem::chooseCategory},
};

// The two dismantling replies are separate types with the same field names for the yield, so one
// template serves both.
const ReplyTable<UICenterItem> UICenterItem::replies = {
    on<wire::GetPersonalItemResult>(&UICenterItem::updateItemsView, "TIP_CENTER_GET_ITEM_FAIL"),
    onDone<wire::DestoryItemsResult>(&UICenterItem::dropped),
    onDone<wire::DisassembleShipResult>(
        &UICenterItem::dismantled<wire::DisassembleShipResult>, "IDS_DIS_ERROR"),
    onDone<wire::DisassembleShipPartResult>(
        &UICenterItem::dismantled<wire::DisassembleShipPartResult>, "IDS_DIS_ERROR"),
};

// What the store delivers may belong to the category on show, so the list is fetched again.
const EventTable<UICenterItem> UICenterItem::events = {{EVT_STORE_DELIVERED, &UICenterItem::askAgain}};

RefPtr<UICenterItem> UICenterItem::createItem() {
    return make<UICenterItem>();
}

void UICenterItem::onEnter() {
    UIBasicLayer::onEnter();
    // The tables are in use before openCreateItem sends the first request, whose reply needs them.
    use(buttons, replies, events);
    openCreateItem();
}

Widget* UICenterItem::view() const {
    return getViewRoot(VIEW);
}

void UICenterItem::openCreateItem() {
    hintAtMore(openView(VIEW));
    // Passing the button on as if it had been tapped sends the first request the same way as later
    // ones.
    if (Widget* goods = ui::find(view(), "button_goods")) chooseCategory(*goods);
}

void UICenterItem::chooseCategory(Widget& tab) {
    constexpr int TAG_OF_KIND_0 = 10;
    TAB_CAPTIONS.choose(ui::find(view(), SIDE_LIST), tab.name());
    // The tags count from 10, so a button with tag 12 asks for kind 2.
    request::getPersonalItems(tab.tag() - TAG_OF_KIND_0, false, this);
}

void UICenterItem::askAgain() {
    // Repeats the category of the last reply. Before the first one there is none to repeat, and
    // nothing is sent.
    if (m_pPersonalItems) request::getPersonalItems(m_pPersonalItems->itemType, false, this);
}

void UICenterItem::updateItemsView(const wire::GetPersonalItemResult& bag) {
    // The copy comes first, because the gauges, the skills and later taps all read
    // m_pPersonalItems and not the reply.
    m_pPersonalItems = wire::copy(bag);
    showBagLines(view(), bagLines(bag), [this](const BagThing& owned) { showDetails(owned); });
    updateBagAndShipCapacity();
    showCargoSkills();
}

// Needs a reply in m_pPersonalItems, which it doesn't check. Its callers run only after one has
// come.
void UICenterItem::updateBagAndShipCapacity() {
    const wire::GetPersonalItemResult& bag = *m_pPersonalItems;
    showLoad(*this, view(), BAG_GAUGE, bag.curPackageSize, bag.maxPackageSize);
    showLoad(*this, view(), FLEET_GAUGE, bag.curGoodsWeight, bag.maxGoodsWeight);
}

// From right to left.
void UICenterItem::showCargoSkills() {
    constexpr float STEP = 1.1f;
    Widget* strip = ui::find(view(), "panel_skills");
    const Widget* pattern = ui::find(view(), "image_skill_bg");
    if (!strip || !pattern) return;
    strip->removeAll();
    for (const SKILL_DEFINE& skill : cargoSkillsOf(*m_pPersonalItems)) {
        const RefPtr<Widget> icon = pattern->clone();
        icon->setVisible(true);
        // The strip was emptied above, so its child count is the number of icons placed so far.
        // With a pattern 100 wide at x 300, the first icon stands at 300 and the second at 190.
        icon->setX(pattern->position().x - STEP * pattern->bounds().width * float(strip->childCount()));
        ui::showSkill(icon, skill);
        ui::explainSkill(*this, icon, skill);
        strip->add(icon);
    }
}

void UICenterItem::showDetails(const BagThing& owned) {
    const ThingKind kind = owned.thing.kind;
    const int id = owned.thing.id;
    const wire::GetPersonalItemResult& bag = *m_pPersonalItems;
    // The thing's index counts in the arrays of one reply, so a thing of a category other than the
    // current one is ignored.
    if (kind != ThingKind(bag.itemType)) return;

    // The thing is captured by value, since the dialog calls this after showDetails has returned.
    const auto drop = [this, owned] { showDropItem(owned); };
    const auto disposal = [&](std::vector<int> enhancements) -> Disposal {
        // A worn piece gets an empty disposal, that is, neither a way to drop it nor one to
        // dismantle it.
        if (owned.isWorn) return {};
        const Dismantling job = {kind, id, owned.uniqueId, enhancements};
        // The same job serves the preview and the request, so what is offered and what is sent
        // concern the same thing.
        return {drop, [this, job] { offerToDismantle(job, [this, job] { dismantle(job); }); }};
    };
    switch (kind) {
        case ThingKind::goods: return ui::flushGoodsDetail(*this, id, drop);
        case ThingKind::item: return ui::flushItemsDetail(*this, id, drop);
        case ThingKind::drawing: return ui::flushDrawingDetail(*this, id, drop);
        case ThingKind::special: return ui::flushSpecialDetail(*this, id);
        case ThingKind::ship: {
            // The cast makes a negative index huge, so this one test rejects both ends of the
            // range.
            if (size_t(owned.index) >= bag.n_ships) return;
            const wire::ShipDefine* ship = bag.ships[owned.index];
            return ui::flushShipDetail(*this, ship, id, disposal({ship->optionId1, ship->optionId2}));
        }
        case ThingKind::shipEquipment: {
            if (size_t(owned.index) >= bag.n_equipments) return;
            const wire::EquipmentDefine* piece = bag.equipments[owned.index];
            // A repair changes the piece's record on the server, so the list is fetched again
            // afterwards.
            return ui::flushEquipsDetail(*this, piece, id,
                {.disposal = disposal({piece->optionalId}), .repaired = [this] { askAgain(); }});
        }
        // Clothing takes only the drop half of the disposal, and that is empty while the piece is
        // worn.
        case ThingKind::characterEquipment: return openClothing(id, disposal({}).drop);
    }
}

void UICenterItem::showDropItem(const BagThing& owned) {
    askToDrop(*this, owned.thing, [this, owned](int count) {
        request::destoryItems(owned.uniqueId, count, int(owned.thing.kind), this);
    });
}

void UICenterItem::dropped() {
    UIInform::openViewAutoClose(*this, "TIP_CENTER_DETELE_ITEM_SUCCESS");
    askAgain();
}

void UICenterItem::dismantle(const Dismantling& job) {
    if (job.kind != ThingKind::ship) return request::SendDisassemBleWithEquip(job.uniqueId, job.itemId, this);
    // Sent before the dismantling, so that the ship's equipment comes off before the ship goes.
    // The null in place of this page means that it takes no reply to this request.
    request::unloadShipEquipment(job.uniqueId, nullptr);
    request::SendDisassemBleWithShip(job.uniqueId, job.itemId, this);
}

template <class Result>
void UICenterItem::dismantled(const Result& reply) {
    const auto items = collect(reply.items, reply.n_items, [](const wire::ItemInfo& item) {
        return ThingAmount{ThingKind::item, item.item_id, item.item_amount};
    });
    if (!items.empty()) ui::showYield({items, reply.sailor_coins});
    // Runs whether or not there were items to show, since the dismantled thing has to leave the
    // list.
    askAgain();
}

void UICenterItem::askToExpand() {
    if (!m_pPersonalItems) return;
    const ui::BagOffer offer = {
        .fee = nextBagFee(m_pPersonalItems->maxPackageSize), .isAlwaysForSilver = true};
    ui::askToExpandBag(*this, offer, [this](int capacity) {
        // The new capacity goes into the copy, so the gauge is right at once and the next offer
        // reckons its fee from it.
        m_pPersonalItems->maxPackageSize = capacity;
        updateBagAndShipCapacity();
    });
}
