// The view in which a piece is picked for one slot: the bag's pieces of that kind, the fitted one, and how
// the one that the player taps compares with it. It is a part of the gear page, and open while it exists.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/shipyard/gear/comparison.h"

namespace wire {
struct GetEquipableItemsResult;
struct GetItemsDetailInfoResult;
}  // namespace wire

// Parts of that view, which the tutorial fills too.
inline constexpr ui::ThingCell BAG_CELL = {
    .icon = "image_goods", .frame = "", .backing = "image_item_bg_lv", .count = "text_item_num"};
inline constexpr ui::ThingCell CHOSEN_CELL = {
    .icon = "image_select_equip", .frame = "select_equip_bg", .name = "label_select_itemname"};

void showChooserHeading(Widget* view, GearKind kind);
void showComparedLines(Widget* view, const std::vector<ComparedLine>& lines);  // and hides the reaches
void showReaches(Widget* view, int fittedRange, int chosenRange);              // of two cannons

class EquipChooser : public ScreenPart {
public:
    // Each of them may end the chooser.
    struct Handlers {
        std::function<void(int id)> fit;  // 0 empties the slot
        std::function<void()> cancel, repaired;
    };

    EquipChooser(UIBasicLayer& page, GearEdit& edit, GearKind kind, int fittedId,
        const wire::GetEquipableItemsResult& bag, Handlers handlers);

    void close();

private:
    static const ReplyTable<EquipChooser> replies;

    GearEdit& edit;
    const GearKind m_iEquipKind;
    const int fittedId;
    const Handlers handlers;
    std::vector<std::pair<int, int>> m_mEquipCounts;  // id and number, by ascending id
    int chosenId = 0;

    Widget* view() const;
    void showEquipInformation();
    void showFitted();
    void fillRow(Widget* row, int index);
    void flushEquipInfo();
    void showChosen(const Piece& chosen);
    void showComparison(const Piece& chosen);

    void install();
    void askToUninstall();
    void askForDetails(int id);
    void showDetails(const wire::GetItemsDetailInfoResult& reply);
};
