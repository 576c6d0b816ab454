/*
 * Finds the first reason against an escort home, and shows the remaining wait on a buy button.
 */
#include "ui/common/voyages/escort_rules.h"

#include "data/legacy/city_kinds.h"
#include "data/models/hero.h"
#include "ui/framework/clocks.h"

const char* objectionToEscortHome(StoreService escort, bool isCooling) {
    if (hero().bornCityId == hero().lastCityId) return "TIP_ESCORT_HAVE_BEEN_INCITY";
    // Cooling and the village rule bind the primary escort only.
    if (escort != StoreService::primaryEscort) return nullptr;
    if (isCooling) return "TIP_PRIMARY_ESCORT_IS_COOLING";
    return isVillage(hero().lastCityId) ? "TIP_VILLAGE_PRIMARY_ESCORT_CANNOT_USE" : nullptr;
}

void ui::showEscortCooling(Widget* widget, int64_t secondsLeft) {
    auto* button = as<Button>(widget);
    if (!button) return;
    button->setTitle(secondsLeft > 0 ? clockText(secondsLeft % DAY) : "");
    // Price and picture return at 0 or less, just when the title is emptied, so the two never
    // share the button.
    show(button, {"label_n_num", "image_n"}, secondsLeft <= 0);
}
