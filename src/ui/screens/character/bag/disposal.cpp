/*
 * Asks the player before a thing is given up, and leaves the act itself to the caller's callback:
 * nothing here sends a request. Dropping asks for a count with a slider. Dismantling first works
 * out the yield from the static tables and shows it, and calls back only after consent.
 */
#include "ui/screens/character/bag/disposal.h"

#include "core/util/strings.h"
#include "data/legacy/shop_data.h"
#include "data/static/records/items.h"
#include "ui/common/dialogs/result_with_callback.h"
#include "ui/framework/dialog.h"
#include "ui/framework/numbers.h"
#include "ui/framework/quantity_slider.h"
#include "ui/framework/window_manager.h"

namespace {

bool isAbout(const SDItemDisassemble& row, const Dismantling& job) {
    // An id alone isn't enough for a match: the kind has to agree as well.
    return ThingKind(row.item_type) == job.kind && row.item_id == job.itemId;
}

std::vector<ThingAmount> GetResultItemDetail(const Dismantling& job) {
    std::vector<ThingAmount> materials;
    for (const SDItemDisassemble& row : SDItemDisassemble::GetIntTable()) {
        if (!isAbout(row, job)) continue;
        const std::vector<int> loot = StrUtils::SplitStringToInt(row.disassemble_loot);
        const std::vector<int> amounts = StrUtils::SplitStringToInt(row.disassemble_num);
        // The two columns are parallel lists, and the shorter one sets the length. Three ids with
        // two amounts give two materials.
        for (size_t index = 0; index < std::min(loot.size(), amounts.size()); ++index)
            materials.push_back({ThingKind::item, loot[index], amounts[index]});
    }
    // The building materials below count only if the disassembly table gave nothing.
    if (!materials.empty()) return materials;

    const DRAWINGSDESIGNINFO* design = tables().m_drawingsDesign.findIf([&](const DRAWINGSDESIGNINFO& row) {
        // The design table numbers its types one lower than ThingKind.
        return row.define_id == job.itemId && row.type == int(job.kind) - 1;
    });
    if (!design) return materials;
    for (const auto& [itemId, amount] : design->materials)
        if (itemId != 0) materials.push_back({ThingKind::item, itemId, amount});
    return materials;
}

}  // namespace

void askToDrop(Node& owner, const ui::ShownThing& thing, std::function<void(int)> drop) {
    Widget* dialog = ui::openDialog(owner, "player/navrelUI_player_dropitem.csb");
    ui::setThing(
        dialog, {.icon = "image_item", .frame = "image_item_bg", .backing = "image_item_bg_lv"}, thing);
    const auto slider = UINavrelSlider::create(ui::find(dialog, "panel_slider"), int(thing.amount),
        [dialog](int count) { ui::setCount(dialog, "label_dropitem_num", count); });
    ui::onAnswer(dialog, "button_no");
    // The slider is read when the button is pressed, so the count is the one last chosen.
    ui::onAnswer(dialog, "button_yes", [slider, drop] { drop(slider->getCurrentNumber()); });
    // With an amount of 0 there is nothing to drop, and only the refusal stays active.
    ui::setActive(dialog, "button_yes", thing.amount > 0);
}

std::vector<ThingAmount> Dismantling::yield() const {
    std::vector<ThingAmount> gains = GetResultItemDetail(*this);
    for (const int plan : enhancements)
        if (plan > 0) gains.push_back({ThingKind::item, plan, 1});
    return gains;
}

int Dismantling::sailorCoins() const {
    int coins = 0;
    for (const SDItemDisassemble& row : SDItemDisassemble::GetIntTable())
        if (isAbout(row, *this)) coins = row.nbadge_num;
    // A later matching row replaces an earlier one, with no adding up. Without a match the result
    // is 0.
    return coins;
}

void offerToDismantle(const Dismantling& job, std::function<void()> agreed) {
    ui::previewYield({job.yield(), job.sailorCoins()}, [job, agreed = std::move(agreed)] {
        // Only materials and enhancements decide whether the job can go ahead; coins alone aren't
        // enough. The yield is worked out again here from the captured copy of the job.
        job.yield().empty() ? UIManager::ShowTips("IDS_CAN_NOT_DIS") : agreed();
    });
}
