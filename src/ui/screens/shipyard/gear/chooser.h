// The view in which a piece is picked for one slot: the bag's pieces of that kind, the fitted one, and how
// the one that the player taps compares with it. It is a part of the gear page, and open while it exists.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/screens/shipyard/gear/comparison.h"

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
