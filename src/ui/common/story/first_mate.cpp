/*
 * Slides the first mate into a view with her speech and out again. Both functions do nothing
 * unless the view has her portrait and the box. The box keeps its shift when she leaves, so the
 * pair serves one entrance per view.
 */
#include "ui/common/story/first_mate.h"

#include "data/static/localization.h"
#include "engine/actions/actions.h"
#include "ui/framework/thing_cells.h"

namespace {

constexpr const char *MATES_PORTRAIT = "image_bargirl", *MATES_SPEECH = "image_dialog_bg";
constexpr double MATES_PACE = 0.5;  // seconds

}  // namespace

void ui::bringInFirstMate(Widget* view, std::string_view speech) {
    Widget *mate = find(view, MATES_PORTRAIT), *box = find(view, MATES_SPEECH);
    if (!mate || !box) return;
    setIcon(mate, "", getCheifIconPath());
    mate->run(act::moveBy({mate->size().width, 0}, MATES_PACE));
    setText(box, "label_bargirl", Localization::firstMateName());
    setPhrase(box, "label_content", speech);
    // Moved at once, as it is still invisible, and faded in after she has arrived.
    box->setX(box->position().x + mate->size().width);
    box->setOpacity(0);
    box->run(act::sequence(act::wait(MATES_PACE), act::fadeIn(MATES_PACE)));
}

void ui::sendOffFirstMate(Widget* view) {
    Widget *mate = find(view, MATES_PORTRAIT), *box = find(view, MATES_SPEECH);
    if (!mate || !box) return;
    // A fade-in still under way would work against the fade-out.
    box->stopActions();
    box->run(act::fadeOut(MATES_PACE));
    const act::Ptr stepOut = act::ease(act::Curve::backOut, act::moveBy({-mate->size().width, 0}, 0.3));
    // The wait also lets an entrance just begun finish, so that the two moves do not overlap.
    mate->run(act::sequence(act::wait(MATES_PACE), stepOut));
}
