#include "ui/screens/shipyard/gear/figures.h"

#include "ui/common/common.h"
#include "ui/framework/layout.h"

void figures::showPair(
    Widget* view, std::string_view nowLabel, int now, std::string_view mostLabel, int most) {
    ui::setText(view, nowLabel, ui::numSegment(now) + "/");
    ui::setNumber(view, mostLabel, most);
    ui::placeBefore(view, nowLabel, mostLabel, 0);
}

void figures::explain(Node& page, Widget* view, Legend attack, Legend defence) {
    const std::pair<const char*, Legend> icons[] = {{"image_atk", attack}, {"image_def", defence},
        {"image_durable", Legend::durability}, {"image_speed", Legend::speed},
        {"image_steering", Legend::steering}, {"image_sailor", Legend::sailors},
        {"image_supply", Legend::supply}, {"image_weight", Legend::capacity}};
    UICommon& common = UICommon::openCommonView(page, false);
    for (const auto& [icon, legend] : icons) common.explainOnTouch(ui::find(view, icon), legendTag(legend));
}
