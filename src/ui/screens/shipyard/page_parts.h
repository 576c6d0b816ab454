// What the views of several pages have in common.
#pragma once
#include <functional>
#include <string>

#include "ui/common/details/arguments.h"
#include "ui/common/details/attributes.h"
#include "ui/framework/widgets.h"

class UIBasicLayer;

namespace shipyard {

inline constexpr Sound WORKSHOP_SOUND = Sound::reinforce;  // of the yes to a cost

// The sub-types of ship equipment that the workshop tells apart.
enum class GearKind { figurehead = 1, bowGun = 2, sail = 4, armour = 6, cannon = 7 };

// A view over the page. Its close buttons close it, run `closed`, and let the main task go on.
Widget* openDialog(UIBasicLayer& screen, const char* file, std::function<void()> closed = nullptr);
void closeIfOpen(UIBasicLayer& screen, const char* file);

// A tap on the icon tells what it means; one on the button opens a help text.
void explainIcon(UIBasicLayer& screen, Widget* view, std::string_view icon, Legend meaning);
void offerHelp(
    UIBasicLayer& screen, Widget* view, std::string_view button, const char* title, const char* text);

// The first or second property line of a piece of equipment. Returns its label.
Widget* showProperty(UIBasicLayer& screen, Widget* view, int line, Attribute attribute, int value);
void showRange(Widget* view, int range);  // of a cannon

// Without enough premium currency the player is offered the store instead.
bool canPayGold(UIBasicLayer& screen, int64_t cost);
void askToPayGold(UIBasicLayer& screen, const CostQuestion& question, std::function<void()> yes);

struct Hull {
    int left = 0;
    int most = 0;  // what a repair brings back
    int whenNew = 0;

    bool isWorn() const { return most < whenNew; }

    float barPercent() const;  // a worn one leaves room for its mark
};

// The figures and the bar of a row, for a ship or a piece of equipment.
void showDurability(Widget* row, const Hull& hull);
void showFleetPosition(Widget* row, int position);  // from 0; below that it is not in the fleet

}  // namespace shipyard
