/*
 * Gives the character pages a mark for lists that go on below, legend bubbles on icons, and the
 * text of the worn title.
 */
#include "ui/screens/character/page_tools.h"

#include "data/models/union.h"
#include "data/static/records/skills.h"
#include "engine/ui/scroll.h"
#include "ui/common/details/legend.h"
#include "ui/framework/widgets.h"

void hintAtMore(Widget* view, std::string_view list) {
    auto* entries = ui::find<ScrollView>(view, list);
    if (!entries) return;
    ui::show(view, "button_more", entries->innerSize().height > entries->size().height);
    entries->onScroll([view](ScrollView&, ScrollEvent event) {
        if (event == ScrollEvent::bottomReached) ui::setBright(view, "button_more", false);
        if (event == ScrollEvent::topReached) ui::setBright(view, "button_more", true);
    });
}

void explainByLegend(Node& owner, Widget* icon, Legend legend, BubbleSide side) {
    // The tag carries the legend and the side to flushImageDetail, which is handed only the icon.
    ui::setTag(icon, "", legendTag(legend, side));
    ui::onTap(icon, "", [&owner, icon] { ui::flushImageDetail(owner, *icon); });
}

std::string wornTitleName() {
    const int worn = UnionData::getInstance().currentTitleId;
    if (worn < 1) return ui::phrase("IDS_TITLE_NO");
    const SDTitle* title = SDTitle::GetElementByIntId(worn);
    // An id without a row gives an empty text, not the phrase for having no title.
    return title ? ui::phrase(title->title_name) : "";
}
