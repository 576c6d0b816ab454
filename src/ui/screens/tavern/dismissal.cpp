/*
 * Lets the player set a number of sailors by slider or by single steps, and hands it to the
 * caller's function on confirmation. The slider and the buttons change one shared Dismissal, whose
 * choose() keeps the number in range and redraws what depends on it. Nothing is sent from here;
 * the caller decides what a dismissal does.
 */
#include "ui/screens/tavern/dismissal.h"

#include <algorithm>

#include "ui/common/notices/warning_level.h"
#include "ui/common/notices/warnings.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/screens/tavern/page.h"

namespace tavern {

namespace {

constexpr const char* VIEW = "tarven/navrelUI_tavern_recruit_dismiss.csb";
constexpr const char* SLIDER = "slider_dropitem_num";

// The handlers of its view keep it.
struct Dismissal {
    Widget* view;
    Crew crew;
    int64_t count = 1;

    Crew remaining() const { return {crew.aboard - count, crew.required, crew.room}; }

    void choose(int64_t wanted) {
        // With 40 aboard, a wish for 55 becomes 40 and a wish for 0 becomes 1.
        count = std::max<int64_t>(std::min(wanted, crew.aboard), 1);
        ui::setCount(view, "label_dropitem_num", count);
        ui::setFraction(
            view, "label_ship_sailors_num_1", "label_ship_sailors_num_2", remaining().aboard, crew.room);
        openSailorPic();
    }

    // Moves the slider along with the count. choose() leaves the slider alone, because the
    // slider's own movement calls it.
    void step(int by) {
        choose(count + by);
        ui::setPercent(view, SLIDER, ui::percentOf(count, crew.aboard));
    }

    // The first bar stands at the present crew and the second at those who would remain, so the
    // difference shows who leaves.
    void openSailorPic() const {
        ui::setProgress(view, "progressbar_supply_add", crew.aboard, crew.room);
        ui::setProgress(view, "progressbar_supply", remaining().aboard, crew.room);
        ui::show(view, "button_hints_sailors", remaining().aboard <= crew.required);
        ui::setBright(view, "button_hints_sailors", !remaining().isAlmostGone());
    }
};

}  // namespace

void initDismissSailors(UIBasicLayer& tavern, const Crew& crew, std::function<void(int count)> dismiss) {
    Widget* view = tavern.openView(VIEW);
    const auto choice = std::make_shared<Dismissal>(Dismissal{view, crew});
    ui::setPhrase(view, "label_title_deposit_or_take", "TIP_TARVEN_FIRE_SAILORS_TITLE");
    // A step of zero keeps the count at 1 and fills in the view for the first time.
    choice->step(0);

    if (auto* slider = ui::find<Slider>(view, SLIDER))
        slider->onChange(
            [choice](Slider& moved) { choice->choose(choice->crew.aboard * moved.percent() / 100); });
    ui::onTap(view, "button_plus", [choice] { choice->step(1); });
    ui::onTap(view, "button_minus", [choice] { choice->step(-1); });
    const auto warn = [&tavern, choice] {
        ui::flushWarning(
            tavern, choice->remaining().isAlmostGone() ? WARNING_LV::urgentSailors : WARNING_LV::sailors);
    };
    ui::onTap(view, "button_hints_sailors", warn, Sound::none);
    ui::onTap(view, "button_Slider_no", [&tavern] { tavern.closeView(VIEW); });
    ui::onTap(view, "button_Slider_yes", [&tavern, choice, dismiss = std::move(dismiss)] {
        // Called before the view closes, since the view's handlers own both the choice and this
        // function.
        dismiss(int(choice->count));
        tavern.closeView(VIEW);
    });
}

}  // namespace tavern
