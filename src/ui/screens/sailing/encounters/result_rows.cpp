/*
 * Builds a list of gains and losses one row at a time. The constructor opens an empty list, and
 * each public method appends a row made from a pattern in panel_2, then writes its icon, name and
 * amount. Rows stand in the order of the calls. The object holds just the owner and the view, so
 * both must still exist while rows are being added.
 */
#include "ui/screens/sailing/encounters/result_rows.h"

#include "data/legacy/shop_data.h"
#include "data/picture_paths.h"
#include "data/sums.h"
#include "engine/ui/theme.h"
#include "ui/common/details/good_info.h"
#include "ui/common/dialogs/result_list.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/screen.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/sailing/encounters/encounter_rules.h"
#include "wire/battle.h"

namespace {

constexpr const char *AMOUNT = "label_buy_num", *DIVIDER = "image_div_1";
constexpr Colour LOSS = theme::RED, GAIN = theme::GREEN;

// Expects the bare amount, since the sign is put in front as given: 120 with '-' reads -120, but
// -120 would show two signs.
void setSigned(Widget* row, const char* label, char sign, int amount, Colour colour) {
    ui::setText(row, label, sign + ui::numSegment(amount));
    ui::setColour(row, label, colour);
}

}  // namespace

ResultRows::ResultRows(UIBasicLayer& owner, const std::string& title, std::function<void()> closed)
    : owner(owner), view(ui::openResultList(owner, title, {}, std::move(closed))) {}

Widget* ResultRows::append(const char* pattern) {
    return ui::appendRow(
        ui::find<List>(view, "listview_result"), ui::find(ui::find(view, "panel_2"), pattern));
}

// Returns the row and not the divider, so the caller can go on filling it although the divider
// already stands below.
Widget* ResultRows::appendDivided(const char* pattern) {
    Widget* row = append(pattern);
    append(DIVIDER);
    return row;
}

void ResultRows::lossProps(int itemId) {
    Widget* row = append("panel_item_1");
    ui::setIcon(row, "image_item", getItemIconPath(itemId));
    ui::setText(row, "label_items_name", tables().m_items[itemId].name);
    setSigned(row, "label_num", '-', 1, LOSS);
    // The tap captures the owner itself instead of this object, so it still works once the
    // ResultRows has gone. The owner has to outlive the row.
    ui::onTap(
        row, "image_item", [&owner = owner, itemId] { ui::openGoodInfo(owner, ThingKind::item, itemId); });
}

void ResultRows::addOrLossItem(int itemId, int count) {
    Widget* row = append("panel_item_1");
    ui::setThing(row,
        {.icon = "image_item",
            .frame = "image_material_bg",
            .backing = "image_item_bg_lv",
            .name = "label_items_name"},
        {ThingKind::item, itemId});
    // The sign and colour are those of a gain whatever the count, so a loss doesn't belong here;
    // lossProps writes the loss of a single item.
    setSigned(row, "label_num", '+', count, GAIN);
}

Widget* ResultRows::appendLoss(int lost) {
    Widget* row = appendDivided("panel_sailor");
    setSigned(row, AMOUNT, '-', lost, LOSS);
    // Done after the amount is written, so that the icon is placed beside the final text.
    ui::placeBefore(row, "image_silver_2", AMOUNT, 12);
    return row;
}

void ResultRows::lossCrewNum(int lost) {
    appendLoss(lost);
}

void ResultRows::lossSupply(int lost) {
    // The pattern is the one for lost sailors, so its phrase and icon must both be replaced to
    // speak of supplies.
    Widget* row = appendLoss(lost);
    ui::setPhrase(row, "label_force_relation", "TIP_SAILING_LOSS_SUPPLY");
    ui::setIcon(row, "image_silver_2", "res/shipAttIcon/att_10.png");
}

Widget* ResultRows::appendShip(int shipClassId, const std::string& name) {
    Widget* row = append("panel_ship_durable_1");
    ui::setThing(row,
        {.icon = "image_ship",
            .frame = "image_material_bg",
            .backing = "image_item_bg_lv",
            .name = "label_items_name"},
        {ThingKind::ship, shipClassId});
    // setThing has already written a name for the ship's class. This must come after it, or the
    // ship's own name would be overwritten.
    ui::setText(row, "label_items_name", ui::literally(name));
    return row;
}

// -120 1,380/1,500, and behind that what the hull has lost for good.
void ResultRows::lossDurable(const wire::SeaEventShipStatus& ship, int shipCount) {
    // A null name and an empty one are treated alike: both fall back to the name of the ship's
    // class.
    const bool isNamed = ship.shipName && *ship.shipName;
    Widget* row = appendShip(ship.sid, changeShipName(isNamed ? ship.shipName : getShipName(ship.sid)));
    ui::show(row, "image_num_2", ship.position != NO_POSITION);
    // Positions count from 0 and the icons from 1, so position 0 gets icon 1. A ship without a
    // position has the icon hidden.
    if (ship.position != NO_POSITION)
        ui::setIcon(row, "image_num_2", getPositionIconPath(limitedSum(ship.position, 1)));
    setSigned(row, "label_num_1", '-', ship.lostHp, LOSS);
    ui::setFraction(row, "label_num_2", ship.hp, ship.current_max_hp);
    // Widened before the minus, so that negating can't overflow. A loss of 20 reads -20, and
    // without a lasting loss the label is emptied.
    ui::setText(row, "label_num_3", ship.lostMaxHp > 0 ? ui::withSign(-int64_t{ship.lostMaxHp}) : "");
    ui::setColour(row, "label_num_3", LOSS);
    // The three labels are lined up last, since their texts have just changed.
    ui::LayoutFormat(row, {"label_num_1", "label_num_2", "label_num_3"}, 10, false);
    if (ship.position != shipCount) append(DIVIDER);
}

void ResultRows::lossMaxDurable(int shipClassId, int lost, const std::string& name) {
    setSigned(appendShip(shipClassId, name), "label_num", '-', lost, LOSS);
}

void ResultRows::addOrLossCoin(int amount) {
    Widget* row = appendDivided("panel_coin");
    // Unlike setSigned, this takes a signed amount. For -300 the next line turns the label red,
    // while zero and gains keep the colour that they have.
    ui::setGain(row, AMOUNT, amount);
    if (amount < 0) ui::setColour(row, AMOUNT, LOSS);
}

void ResultRows::addExperience(int gain) {
    Widget* row = appendDivided("panel_silver");
    // Experience and fame share one pattern, so the phrase is what tells the two rows apart.
    ui::setPhrase(row, "label_force_relation", "TIP_SAILING_FINDNEWCITY_REWARD_EXP");
    setSigned(row, AMOUNT, '+', gain, GAIN);
}

void ResultRows::addFame(int gain) {
    Widget* row = appendDivided("panel_silver");
    ui::setPhrase(row, "label_force_relation", "IDS_FIGHT_RESULT_FAME");
    ui::setGain(row, AMOUNT, gain);
}
