// What several views of the guild screen have in common.
#pragma once
#include <functional>

#include "ui/screens/guild/rules.h"

class UIBasicLayer;
class Widget;

namespace guild {

void showSummary(Widget* row, const Summary& guild);
std::string headCount(int members, int capacity);  // (3/20)

// The rows and page buttons of the list or of the search results. `turned` is to show them again, and
// `complete` gets each row with its guild's id.
void showPages(Widget* view, Pages& pages, const std::function<void()>& turned,
    const std::function<void(Widget* row, int guildId)>& complete);

// Puts an edit box of that name in the place of a text field. It is pale while empty, and refuses mark-up.
void addCheckedBox(UIBasicLayer& screen, Widget* view, std::string_view field, std::string_view name);
std::string typedInto(Widget* view, std::string_view box);

void openPlayerCard(UIBasicLayer& screen, int cid);

}  // namespace guild
