/*
 * Fills the parts that reward rows share: the slots with their things, and the one of three states
 * that is on view.
 */
#include "ui/screens/rewards/reward_row.h"

#include "ui/framework/thing_cells.h"

// Places count from 0 and the widgets from 1, so place 0 is "image_items_1".
Widget* rewardSlot(Widget* row, size_t place) {
    return ui::find(row, "Panel_80/image_items_" + std::to_string(place + 1));
}

void showRewardThings(Widget* row, const std::vector<ThingAmount>& things, const ExplainThing& explain) {
    constexpr size_t SLOTS = 6;
    constexpr ui::ThingCell SLOT = {
        .icon = "image_goods", .frame = "", .count = "text_item_num", .iconSize = IMAGE_ICON_BIG};
    for (size_t place = 0; place < SLOTS; ++place) {
        Widget* slot = rewardSlot(row, place);
        // Slots past the last thing are hidden, and things past the sixth are not drawn.
        ui::show(slot, "", place < things.size());
        if (place >= things.size()) continue;
        const ThingAmount thing = things[place];
        ui::setThing(slot, SLOT, {thing.kind, thing.id, thing.amount});
        ui::setOutline(slot, "text_item_num", 2);
        if (explain) ui::onTap(slot, "", [explain, thing] { explain(thing); });
    }
}

void showRewardState(Widget* row, std::string_view takeButton, RewardState state) {
    // Each part is set on every call, so a row can change state without being rebuilt.
    ui::show(
        row, {"label_countdown", "label_time", "image_progressbar_durable"}, state == RewardState::waiting);
    ui::show(row, takeButton, state == RewardState::claimable);
    ui::show(row, "image_right", state == RewardState::claimed);
}
