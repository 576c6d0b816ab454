/*
 * Opens and closes views by their file names and fills small groups of widgets that several pages
 * draw alike. Callers hand in the view or row with the values to show, and nothing is remembered
 * here between two calls. Numbered parts are found by names built from a line, mark or slot
 * counted from 1, so a template has to number them the same way.
 */
#include "ui/screens/shipyard/page_parts.h"

#include "ui/common/details/legend.h"
#include "ui/common/story/story_steps.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/screen.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"

namespace shipyard {

// `closed` runs after the view has gone and before the main task moves on. The taps keep a
// reference to the screen and the bare pointer to the file name, so both must outlive the view.
Widget* openDialog(UIBasicLayer& screen, const char* file, std::function<void()> closed) {
    Widget* view = screen.openView(file);
    for (const char* button : {"button_close", "button_result_yes"}) {
        ui::onTap(view, button, [&screen, file, closed] {
            screen.closeView(file);
            if (closed) closed();
            ui::playMainTaskStep();
        });
    }
    return view;
}

void closeIfOpen(UIBasicLayer& screen, const char* file) {
    if (screen.getViewRoot(file)) screen.closeView(file);
}

// The tap passes on only the screen and the widget, so the meaning has to travel as the widget's
// tag.
void explainIcon(UIBasicLayer& screen, Widget* view, std::string_view icon, Legend meaning) {
    Widget* shown = ui::find(view, icon);
    ui::setTag(shown, "", legendTag(meaning));
    ui::onTap(shown, "", [&screen, shown] { ui::flushImageDetail(screen, *shown); });
}

Widget* showProperty(UIBasicLayer& screen, Widget* view, int line, Attribute attribute, int value) {
    Widget* place = ui::find(view, "image_property_" + std::to_string(line));
    const char* icon = line == 1 ? "image_atk" : "image_def";
    Widget* label = ui::find(place, line == 1 ? "label_atk_num" : "label_defnum");
    ui::show(place, "");
    ui::setIcon(place, icon, iconOf(attribute));
    explainIcon(screen, place, icon, legendOf(attribute));
    ui::setNumber(label, "", value);
    return label;
}

// A range of 2 gives marks 1 and 2 the first picture and mark 3 the second.
void showRange(Widget* view, int range) {
    constexpr int MARKS = 3;
    ui::show(view, "panel_range");
    for (int mark = 1; mark <= MARKS; ++mark)
        ui::setIcon(view, "image_range_" + std::to_string(mark),
            ui::scenePath(mark <= range ? "login_ui/common/range_1.png" : "login_ui/common/range_2.png"));
}

// With nothing needed, the item id and the amount held are not read. Holding 3 of 5 colours both
// numbers SHORT, 5 of 5 ENOUGH.
Widget* showMaterialSlot(Widget* view, int slot, int itemId, int64_t held, int64_t needed) {
    const std::string number = std::to_string(slot), counts = "label_material_num_" + number;
    const std::string icon = "image_material_" + number, bar = "image_progressbar_durable_" + number;
    const std::string heldLabel = counts + "_1", neededLabel = counts + "_2";
    Widget* frame = ui::find(view, "image_material_bg_" + number);
    ui::show(view, {icon, heldLabel, neededLabel, bar}, needed > 0);
    ui::setIcon(frame, "",
        ui::scenePath(needed > 0 ? "login_ui/common/goods_bg.png" : "login_ui/common/goods_bg_black.png"));
    if (needed < 1) return frame;

    ui::setIcon(frame, icon, getItemIconPath(itemId));
    ui::setFraction(view, heldLabel, neededLabel, held, needed);
    for (const std::string& label : {heldLabel, neededLabel})
        ui::setColour(view, label, held < needed ? SHORT : ENOUGH);
    ui::setProgress(view, bar + "/progressbar_durable", held, needed);
    return frame;
}

}  // namespace shipyard
