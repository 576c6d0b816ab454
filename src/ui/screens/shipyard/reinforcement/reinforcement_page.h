// The workshop's two pages of what can be reinforced, ships or equipment. A tap on a slot opens its dialogs;
// the page tells how their request went, and asks for its list again.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/screens/shipyard/reinforcement/reinforcement_rules.h"

namespace wire {
struct GetItemsDetailInfoResult;
}

namespace shipyard {

class ReinforcementPage : public ScreenPart {
public:
    explicit ReinforcementPage(UIBasicLayer& yard);

    void show(Reinforceables fresh);
    void hide();

private:
    static const ReplyTable<ReinforcementPage> replies;

    Reinforceables list;

    Widget* view() const;
    void fillRow(Widget* row, int index);
    void chooseSlot(int index, int slot);
    void showDetails(const wire::GetItemsDetailInfoResult& detail);
    void flushEquipInfo(int pieceId);

    void shipReinforced();
    void equipmentReinforced();
    void equipmentRefused(const Reply& reply);
    void rerolled();
    void askForList();
};

}  // namespace shipyard
