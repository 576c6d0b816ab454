// The event in the current city: what is happening, what would end it, and for how long it goes on.
#include "core/doors/offers.h"
#include "data/legacy/thing_names.h"
#include "data/models/hero.h"
#include "data/static/records/cities.h"
#include "net/requests/city.h"
#include "ui/framework/clocks.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "wire/city.h"

// Asks the server for the event of the hero's last city and builds a scrolling text from the
// answer and the event tables. The window stays hidden until the answer comes. told then fills the
// head, appends the rows from top to bottom and starts the countdown; appendSolution adds the
// middle part for types that have one. Rows are copies of templates in the same window, so the
// order of the append calls is the order on the screen.
class UICityEvent : public IUIBase {
    static constexpr int PIRATE_TYPE = 1, TYPE_WITHOUT_SOLUTION = 6;
    static constexpr int COMMON_COURSE = 1, BAD_COURSE = 2;
    static const ReplyTable<UICityEvent> replies;

    void OnShow() override {
        use(replies);
        ui::hide(m_mainWidget, "");  // until there is something to tell
        request::SendGetCityCurrentEvent(hero().lastCityId, wished(this));
    }

    // There is no button table here: whatever reports a tap to this method closes the window.
    void OnMenuCallback(Widget&) override { CloseMe(); }

    Widget* append(std::string_view rowTemplate) {
        return ui::appendRow(ui::find<List>(m_mainWidget, "ListView_12"),
            ui::find(ui::find(m_mainWidget, "panel_templates"), rowTemplate));
    }

    // Text rows share one template, and the size sets them apart, from 24 for the description down
    // to 16 for the tip under the solution.
    void appendText(const std::string& text, float fontSize) {
        auto* label = as<Text>(append("text_content"));
        if (label) label->setFontSize(fontSize);
        ui::setParagraph(label, "", text);
    }

    void told(const wire::GetCityCurrentEventResult& current);
    void appendSolution(const wire::GetCityCurrentEventResult& current);
    static std::string nameOfNeed(const wire::GetCityCurrentEventResult& current);

    // Called by the countdown with the seconds that are left. At zero the time panel disappears,
    // but the window stays open.
    void OnUpdataTime(int64_t secondsLeft) {
        ui::show(m_mainWidget, "panel_time", secondsLeft > 0);
        ui::setText(m_mainWidget, "label_libao_time", ui::clockText(secondsLeft));
    }
};

// The second method is for a refusal. Without it a window that OnShow has hidden would remain open
// unseen.
const ReplyTable<UICityEvent> UICityEvent::replies = {
    on<wire::GetCityCurrentEventResult>(&UICityEvent::told, &UICityEvent::CloseMe),
};

void UICityEvent::told(const wire::GetCityCurrentEventResult& current) {
    const SDCityevent* event = SDCityevent::GetElementByIntId(current.event_id);
    const SDCityeventtype* type = SDCityeventtype::GetElementByIntId(current.event_type);
    // An event or type that the tables do not know ends the window while it is still hidden, so no
    // half-filled page appears. Past this line both rows can be used freely.
    if (!event || !type) return CloseMe();

    ui::show(m_mainWidget, "");
    const bool isBad = current.event_level == BAD_COURSE;
    const std::string title = ui::phrase(event->name);
    ui::setText(m_mainWidget, "label_title", title);
    ui::setIcon(m_mainWidget, "image_cityevent/Image_1", type->path_icon);
    // The image only displays the state: it takes no taps, and its brightness and caption follow
    // isBad.
    ui::setTouchable(m_mainWidget, "image_badly", false);
    ui::setBright(m_mainWidget, "image_badly", isBad);
    ui::setPhrase(
        m_mainWidget, "image_badly", isBad ? "IDS_CITYEVENT_STATE_BADLY" : "IDS_CITYEVENT_STATE_COMMON");

    appendText(ui::phrase(isBad ? event->description_badly : event->description_common), 24);
    append("image_div");
    // solution_content has two uses. For the type without a solution it is the consequence itself.
    // For the others it is the sentence that appendSolution fills in, and the consequence is made
    // from a common phrase with the event's title.
    std::string consequence = ui::phrase(type->solution_content);
    if (type->id != TYPE_WITHOUT_SOLUTION) {
        appendSolution(current);
        const char* key = current.event_level == COMMON_COURSE ? "IDS_CITYEVENT_CONSEQUENCE_CONTENT_COMMON"
                                                               : "IDS_CITYEVENT_CONSEQUENCE_CONTENT_BADLY";
        consequence = ui::fill(ui::phrase(key), {{"[event1]", title}});
    }
    appendText(ui::phrase("IDS_CITYEVENT_CONSEQUENCE_TITLE"), 22);
    appendText(consequence, 20);
    ui::addListViewBar(m_mainWidget, "ListView_12");
    ui::countDown(*this, "time", current.left_time, [this](int64_t left) { OnUpdataTime(left); });
}

// The sentence names what is still missing, while the bar and the fraction show what is done. With
// 50 needed and 20 finished, it says 30 beside 20 of 50. The difference is taken in 64 bits so
// that it cannot overflow.
void UICityEvent::appendSolution(const wire::GetCityCurrentEventResult& current) {
    appendText(ui::phrase("IDS_CITYEVENT_SOLUTION_TITLE"), 20);
    Widget* panel = append("panel_solutions");
    ui::setPhrase(panel, "text_content", SDCityeventtype::row(current.event_type).solution_content,
        {{"[num1]", int64_t{current.need_amount} - current.finished_amount},
            {"[name1]", nameOfNeed(current)}});
    ui::setProgress(panel, "progressbar_shipp", current.finished_amount, current.need_amount);
    ui::setFraction(panel, "label_level", current.finished_amount, current.need_amount);
    ui::setOutline(panel, "label_level", 4);
    appendText(ui::phrase("IDS_CITYEVENT_SOLUTION_TIP"), 16);
    append("image_div");
}

// need_id points into different tables: for pirate events it is a row of SDCityeventpirate,
// otherwise a good. A pirate id without a row yields a fixed text instead of a null access.
std::string UICityEvent::nameOfNeed(const wire::GetCityCurrentEventResult& current) {
    if (current.event_type != PIRATE_TYPE) return getGoodsName(current.need_id);
    const SDCityeventpirate* pirate = SDCityeventpirate::GetElementByIntId(current.need_id);
    return pirate ? ui::phrase(pirate->title_name) : "NPC ID ERROR";
}

static const Window<UICityEvent> cityEventWindow(_UI_CITY_EVENT);
