// The event in the current city: what is happening, what would end it, and for how long it goes on.
#include "data/models/city_event.h"

#include "data/legacy/thing_names.h"
#include "data/static/localization.h"
#include "data/static/records/cities.h"
#include "ui/framework/clocks.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"

class UICityEvent : public IUIBase {
    static constexpr int PIRATE_TYPE = 1, TYPE_WITHOUT_SOLUTION = 6;
    static constexpr int COMMON_COURSE = 1, BAD_COURSE = 2;
    static const EventTable<UICityEvent> events;

    const CityEventData& current = CityEventData::getInstance();

    void OnShow() override;

    void OnMenuCallback(Widget&) override { CloseMe(); }

    Widget* append(std::string_view rowTemplate) {
        return ui::appendRow(ui::find<List>(m_mainWidget, "ListView_12"),
            ui::find(ui::find(m_mainWidget, "panel_templates"), rowTemplate));
    }

    void appendText(const std::string& text, float fontSize) {
        auto* label = as<Text>(append("text_content"));
        if (label) label->setFontSize(fontSize);
        ui::setParagraph(label, "", text);
    }

    void appendSolution(const SDCityeventtype& type);
    std::string nameOfNeed(const SDCityeventtype& type) const;

    void OnUpdataTime() {
        ui::show(m_mainWidget, "panel_time", current.leftTime > 0);
        ui::setText(m_mainWidget, "label_libao_time", ui::clockText(current.leftTime));
    }
};

const EventTable<UICityEvent> UICityEvent::events = {{EVT_CITY_EVENT_TICK, &UICityEvent::OnUpdataTime}};

void UICityEvent::OnShow() {
    const SDCityevent* event = SDCityevent::GetElementByIntId(current.eventId);
    const SDCityeventtype* type = SDCityeventtype::GetElementByIntId(current.eventType);
    if (!event || !type) return CloseNow();

    const bool isBad = current.eventLevel == BAD_COURSE;
    const std::string title = Localization::GetLocalDesc(event->name);
    ui::setText(m_mainWidget, "label_title", title);
    ui::setIcon(m_mainWidget, "image_cityevent/Image_1", type->path_icon);
    ui::setTouchable(m_mainWidget, "image_badly", false);
    ui::setBright(m_mainWidget, "image_badly", isBad);
    ui::setDict(
        m_mainWidget, "image_badly", isBad ? "IDS_CITYEVENT_STATE_BADLY" : "IDS_CITYEVENT_STATE_COMMON");

    appendText(Localization::GetLocalDesc(isBad ? event->description_badly : event->description_common), 24);
    append("image_div");
    std::string consequence = Localization::GetLocalDict(type->solution_content);
    if (type->id != TYPE_WITHOUT_SOLUTION) {
        appendSolution(*type);
        const char* key = current.eventLevel == COMMON_COURSE ? "IDS_CITYEVENT_CONSEQUENCE_CONTENT_COMMON"
                                                              : "IDS_CITYEVENT_CONSEQUENCE_CONTENT_BADLY";
        consequence = ui::fill(Localization::GetLocalDict(key), {{"[event1]", title}});
    }
    appendText(Localization::GetLocalDict("IDS_CITYEVENT_CONSEQUENCE_TITLE"), 22);
    appendText(consequence, 20);
    ui::addListViewBar(m_mainWidget, "ListView_12");
    use(events);
    OnUpdataTime();
}

void UICityEvent::appendSolution(const SDCityeventtype& type) {
    appendText(Localization::GetLocalDict("IDS_CITYEVENT_SOLUTION_TITLE"), 20);
    Widget* panel = append("panel_solutions");
    ui::setDict(panel, "text_content", type.solution_content,
        {{"[num1]", int64_t{current.needAmount} - current.finishedAmount}, {"[name1]", nameOfNeed(type)}});
    ui::setProgress(panel, "progressbar_shipp", current.finishedAmount, current.needAmount);
    ui::setFraction(panel, "label_level", current.finishedAmount, current.needAmount);
    ui::setOutline(panel, "label_level", 4);
    appendText(Localization::GetLocalDict("IDS_CITYEVENT_SOLUTION_TIP"), 16);
    append("image_div");
}

std::string UICityEvent::nameOfNeed(const SDCityeventtype& type) const {
    if (type.id != PIRATE_TYPE) return getGoodsName(current.needId);
    const SDCityeventpirate* pirate = SDCityeventpirate::GetElementByIntId(current.needId);
    return pirate ? Localization::GetLocalDesc(pirate->title_name) : "NPC ID ERROR";
}

static const Window<UICityEvent> cityEventWindow(_UI_CITY_EVENT);
