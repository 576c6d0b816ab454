/*
 * Moves two pages in turn by timed actions, stopping their earlier ones first so that two moves do
 * not pull at one page.
 */
#include "ui/common/looks/page_swing.h"

#include "engine/actions/actions.h"
#include "ui/framework/widgets.h"

double ui::swingPages(Widget* leaving, Widget* coming) {
    constexpr double SWING_SECONDS = 0.5, MATE_LEAVES = 1;
    constexpr Point OUT_OF_SIGHT = {-1300, 0};
    const auto swingTo = [](Point place) {
        return act::ease(act::Curve::backOut, act::moveTo(place, SWING_SECONDS));
    };
    if (leaving) {
        leaving->stopActions();
        leaving->run(swingTo(OUT_OF_SIGHT));
    }
    // With a leaving page the result is 0.5 + 0.5 = 1 second, without one 1 + 0.5 = 1.5.
    const double wait = leaving ? SWING_SECONDS : MATE_LEAVES;
    if (coming) {
        coming->stopActions();
        coming->setPosition(OUT_OF_SIGHT);
        coming->run(act::sequence(act::wait(wait), swingTo({})));
    }
    return wait + SWING_SECONDS;
}
