// A thing of the safe box as the player sees it, wherever it is shown.
#pragma once
#include <functional>

#include "ui/framework/thing_cells.h"
#include "ui/screens/bank/safe_items.h"

namespace bank {

ui::ShownThing shownAs(const BankItem& item);

// The pop-up of its kind. That of a piece of ship equipment shows the figures of the very piece.
void showDetails(Node& owner, const BankItem& item);
void showDetails(Node& owner, ThingKind kind, int id);

// Asks how many of it. `chosen` gets the thing with that number.
void updateItemSelect(
    Node& owner, const char* title, const BankItem& item, std::function<void(const BankItem&)> chosen);

}  // namespace bank
