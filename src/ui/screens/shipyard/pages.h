// The pages of the shipyard. Three main buttons lead to them, and two of those to a row of tabs.
#pragma once

namespace shipyard {

enum class MainPage { none, repair, fleet, workshop };

enum class Page {
    none,
    repair,
    formation,
    gear,
    appearance,
    shipBuilding,
    gearCrafting,
    shipEnhance,
    gearEnhance,
    shipUpgrade,
    gearUpgrade,
};

constexpr MainPage mainPageOf(Page page) {
    if (page >= Page::shipBuilding) return MainPage::workshop;
    if (page >= Page::formation) return MainPage::fleet;
    return page == Page::repair ? MainPage::repair : MainPage::none;
}

}  // namespace shipyard
