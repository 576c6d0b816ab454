// What the views of several pages have in common.
#pragma once
#include <functional>
#include <string>

#include "ui/common/details/attributes.h"
#include "ui/common/details/equipment_facts.h"
#include "ui/framework/widgets.h"

class UIBasicLayer;

namespace shipyard {

inline constexpr Sound WORKSHOP_SOUND = Sound::reinforce;  // of the yes to a cost

// A view over the page. Its close buttons close it, run `closed`, and let the main task go on.
Widget* openDialog(UIBasicLayer& screen, const char* file, std::function<void()> closed = nullptr);
void closeIfOpen(UIBasicLayer& screen, const char* file);

// A tap on the icon tells what it means.
void explainIcon(UIBasicLayer& screen, Widget* view, std::string_view icon, Legend meaning);

// The first or second property line of a piece of equipment. Returns its label.
Widget* showProperty(UIBasicLayer& screen, Widget* view, int line, Attribute attribute, int value);
void showRange(Widget* view, int range);  // of a cannon

// Of what the player has or lacks for a build or an upgrade.
inline constexpr Colour ENOUGH = {10, 105, 15}, SHORT = {191, 44, 36};

// A slot of such a bill, from 1. It is black when nothing is needed. Returns its frame.
Widget* showMaterialSlot(Widget* view, int slot, int itemId, int64_t held, int64_t needed);

}  // namespace shipyard
