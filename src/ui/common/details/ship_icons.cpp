/*
 * Gives each of a ship view's eight icons a legend tag and a silent tap that opens its detail. The
 * caller chooses the legends of attack and defence; the other six are fixed.
 */
#include "ui/common/details/ship_icons.h"

#include "ui/common/details/legend.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/widgets.h"

namespace ui {

void explainShipIcons(Node& owner, Widget* view, Legend attack, Legend defence) {
    const std::pair<const char*, Legend> icons[] = {{"image_atk", attack}, {"image_def", defence},
        {"image_durable", Legend::durability}, {"image_speed", Legend::speed},
        {"image_steering", Legend::steering}, {"image_sailor", Legend::sailors},
        {"image_supply", Legend::supply}, {"image_weight", Legend::capacity}};
    for (const auto& [name, legend] : icons) {
        Widget* icon = find(view, name);
        setTag(icon, "", legendTag(legend));
        // The handler keeps the owner by reference, so the owner has to outlive the view's icons.
        const auto explain = [&owner, icon] {
            ui::flushImageDetail(UICommon::openCommonView(owner, false), *icon);
        };
        onTap(icon, "", explain, Sound::none);
    }
}

}  // namespace ui
