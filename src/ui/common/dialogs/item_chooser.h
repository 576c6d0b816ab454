// The view in which the player picks one thing: tabs on the left, a list of any length on the right. It is a
// view of the screen that opens it, and that screen fetches what is listed:
//
//     ui::openItemChooser(*this, {.title = TITLE, .subtitle = SUBTITLE,
//         .tabs = {ThingKind::shipEquipment, ThingKind::item},
//         .tabChosen = [this](int kind) { request::getPersonalItems(kind, true, this); }});
//     ...
//     ui::fillItemChooser(*this, choicesOf(reply), [this](const Choice& picked) { askHowMany(picked); });
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "ui/framework/thing_cells.h"

namespace wire {
struct GetItemsToSellResult;
struct GetPersonalItemResult;
}  // namespace wire

class UIBasicLayer;

struct ChooserTab {
    int id;
    std::string button;   // its name, which begins with "button_"
    std::string caption;  // a key

    ChooserTab(int id, std::string button, std::string caption);
    ChooserTab(ThingKind kind);  // the kind is its id
    ChooserTab(ThingKind kind, std::string caption);
};

// Its texts are keys.
struct ItemChooser {
    std::string title, subtitle = "", warning = "";
    std::vector<ChooserTab> tabs = {};                // up to seven; the first starts as the chosen one
    std::function<void(int id)> tabChosen = nullptr;  // at every tap, but not at the opening
    std::function<void()> left = nullptr;             // by the back button, which has closed the view
    bool slidesIn = false;
};

struct Choice {
    ui::ShownThing thing;
    int index = 0;          // in the list that it was made from
    int uniqueId = 0;       // of the player's own piece or stack
    std::string name = "";  // in place of the table's
    bool hasAmount = true;
    bool isDamaged = false;
    bool isUnusable = false;  // here and now: written in red
};

std::vector<Choice> choicesOf(const wire::GetItemsToSellResult& offer);
std::vector<Choice> choicesOf(const wire::GetPersonalItemResult& bag);

namespace ui {

void openItemChooser(UIBasicLayer& screen, const ItemChooser& chooser);  // an open one stays as it is
void closeItemChooser(UIBasicLayer& screen);

// Does nothing to a closed one. A pick leaves it open. Without `explain` a row's picture picks too.
using ChoiceHandler = std::function<void(const Choice&)>;
void fillItemChooser(
    UIBasicLayer& screen, std::vector<Choice> choices, ChoiceHandler pick, ChoiceHandler explain = nullptr);

}  // namespace ui
