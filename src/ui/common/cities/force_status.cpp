// The port cities of one nation, with their figures or with their top investors. The header unfolds into a
// list of the nations; picking one asks for its cities.
#include "ui/common/cities/force_status.h"

#include <set>

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "net/requests/city.h"
#include "ui/common/cities/port_type.h"
#include "ui/common/details/legend.h"
#include "ui/common/players/card.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "wire/city.h"
#include "wire/shared.h"

namespace {

constexpr const char* FILE_NAME = "common/navrelUI_common_viewforcestatus.csb";
// These are left out of the unfolded list only; show() still displays such a nation when it is
// given one.
constexpr std::array FORCES_NOT_OFFERED = {10, 14};

bool isOffered(int nation) {
    return std::ranges::count(FORCES_NOT_OFFERED, nation) == 0;
}

// Both headers and the rows of the nation list name these two children alike, so one function
// serves all three.
void showNation(Widget* place, int nation) {
    ui::setFlag(place, "image_flag", nation);
    ui::setText(place, "label_city", tables().m_forces[nation].name);
}

// Keeps the state of one open view. In cities mode show() builds all rows at once from the reply.
// In investors mode it asks for each city separately, and addInvestor() adds a row as each answer
// comes, so the rows stand in the order of the answers.
class ForceStatus : public ViewKeeper {
public:
    ForceStatus(UICommon& layer, Widget* view, ForceView mode, CardHandlers handlers)
        : ViewKeeper(layer, view), mode(mode), handlers(std::move(handlers)) {
        use(buttons, replies);
        ui::setPhrase(view, "label_title",
            mode == ForceView::cities ? "IDS_PALACE_OTHER_CITY_FORCE_INFO_TITLE"
                                      : "IDS_PALACE_OTHER_CITY_TOP_INVEST_TITLE");
        // The two headers stand for the folded and the unfolded state, and both always show the
        // same nation.
        prepareHeader(ui::find(view, "image_input_bg"), false);
        prepareHeader(ui::find(view, "image_expand_bg"), true);
        listenTo(ui::find(view, "panel_expand"));
        ui::addListViewBar(rows(), ui::find(view, "image_pulldown"));
    }

    void show(const wire::GetForceCityResult& force, int nation) {
        showNation(ui::find(view, "image_input_bg"), nation);
        showNation(ui::find(view, "image_expand_bg"), nation);
        // The rows, `cityIds` and `listed` describe the same nation and must be emptied together.
        // A city left in `listed` would get no row when its nation is picked again.
        if (rows()) rows()->clear();
        cityIds.clear();
        listed.clear();
        for (const wire::CityDefine& city : wire::list(force.cities, force.n_cities)) {
            // The id is noted before the request goes out, because addInvestor() accepts only
            // answers about cities noted here.
            cityIds.push_back(city.cityId);
            if (mode == ForceView::cities)
                addCity(city);
            else
                request::getAllCityTopInvestor({city.cityId}, this);
        }
    }

private:
    static const ButtonTable<ForceStatus> buttons;
    static const ReplyTable<ForceStatus> replies;

    const ForceView mode;
    const CardHandlers handlers;
    std::vector<int> cityIds;  // of the nation on show
    std::set<int> listed;  // those that have their investor's row: a nation picked twice is answered twice

    // The arrow leaves its touches to the header. Its face is bright above the open list.
    void prepareHeader(Widget* header, bool isOpen) {
        listenTo(header);
        // The arrow may be a "button_dropdown" or directly a "button_down", so the second name is
        // tried when the first is not found.
        Widget* arrow = ui::find(header, "button_dropdown");
        if (!arrow) arrow = ui::find(header, "button_down");
        ui::setTouchable(arrow, "", false);
        ui::setTouchable(arrow, "button_down", false);
        ui::setBright(arrow, "button_down", isOpen);
    }

    List* rows() const { return ui::find<List>(view, "panel_1/listview_content"); }

    // The templates lie in "panel_2" of the same scene, one for each mode, and the row is appended
    // to the list from there.
    Widget* addRow(const std::string& rowTemplate, int cityId) {
        Widget* row = ui::appendRow(rows(), ui::find(view, "panel_2/" + rowTemplate));
        ui::setText(row, "label_city", tables().m_cities[cityId].name);
        return row;
    }

    void addCity(const wire::CityDefine& city) {
        Widget* row = addRow("panel_city_1", city.cityId);
        ui::setText(row, "label_city_0", getPortTypeOrInfo(city.cityId, PortText::typeName));
        ui::setNumber(row, "label_population_num", city.population);
        ui::setNumber(row, "label_trade_num", city.trade);
        ui::setNumber(row, "label_manufacture_num", city.manufacture);
        ui::explainOnTouch(layer, ui::find(row, "image_city_population"), legendTag(Legend::cityPopulation));
        ui::explainOnTouch(layer, ui::find(row, "image_city_trade"), legendTag(Legend::cityTrade));
        ui::explainOnTouch(layer, ui::find(row, "image_city_manufacture"),
            legendTag(Legend::cityManufacture, BubbleSide::left));
    }

    void addInvestor(
        const wire::GetAllCityTopInvestorResult& reply, const wire::GetAllCityTopInvestor& asked) {
        // The counts are tested before the first elements are read. An answer may also come late:
        // if city 3 was asked for and the player has since moved to a nation with only city 8, the
        // answer for 3 is dropped.
        if (reply.n_investors == 0 || asked.n_city_ids == 0 || !isShown(asked.city_ids[0])) return;
        // insert() tells whether the city is new, so the second answer for the same city adds no
        // row. Dropped answers never get this far and leave no mark.
        if (!listed.insert(asked.city_ids[0]).second) return;
        // Only the first investor in the answer is used.
        const wire::TopInvestor& top = *reply.investors[0];
        const bool isKnown = isShown(top.city_id);
        Widget* row = addRow("panel_invest_top", top.city_id);
        ui::setMoney(row, "label_silver_num", isKnown ? top.invest_num : 0);
        ui::placeBefore(row, "image_silver", "label_silver_num");
        ui::explainOnTouch(layer, ui::find(row, "image_silver"), legendTag(Legend::silver));
        // An investor needs an id other than 0 and a city on show. Otherwise the row stays,
        // without a flag and with the phrase that there is no investor.
        if (isKnown && top.cid != 0) return nameInvestor(row, top);
        ui::hide(row, "image_country");
        ui::setPhrase(row, "label_silver_num_0", "TIP_PALACE_RANKVIEW_HAVENONE_INVESTOR");
    }

    void nameInvestor(Widget* row, const wire::TopInvestor& top) {
        ui::showNationFlag(layer, ui::find(row, "image_country"), top.nation);
        ui::textEvent(layer, ui::find(row, "label_silver_num_0"), top.name, top.cid, handlers);
        ui::setLevel(row, "label_silver_num_0_0", top.level);
        // The level follows the name, whose width varies, so it is placed after the name has been
        // set.
        ui::placeAfter(row, "label_silver_num_0_0", "label_silver_num_0");
    }

    bool isShown(int cityId) const { return std::ranges::count(cityIds, cityId) > 0; }

    void flushContryListview() {
        List* nations = ui::find<List>(view, "panel_expand/listview_content");
        // The template is taken and held before the list is cleared, since the new rows are made
        // from it. Building the list anew at each unfolding also clears the press mark of an
        // earlier pick.
        const RefPtr<Widget> rowTemplate = ui::ownTemplate(nations);
        if (nations) nations->clear();
        for (const FORCES_INFO& force : tables().m_forces)
            if (isOffered(force.id)) offerNation(ui::appendRow(nations, rowTemplate), force.id);
        ui::addListViewBar(nations, ui::find(view, "image_pulldown_0"));
        ui::show(view, "panel_expand");
    }

    void offerNation(Widget* row, int nation) {
        if (!row) return;
        // The name leads the touch to pickNation() through the button table, and the tag tells it
        // which nation was meant.
        row->setName("panel_clone");
        row->setTag(nation);
        showNation(row, nation);
        ui::hide(row, "image_press");
        listenTo(row);
    }

    void foldNations() { ui::hide(view, "panel_expand"); }

    // The picked row is marked at once, and the list stays unfolded until the answer arrives. No
    // loading window is shown meanwhile, so the player can pick again.
    void pickNation(Widget& row) {
        ui::show(&row, "image_press");
        request::getForceCity(row.tag(), withoutLoading(this));
    }

    void citiesTold(const wire::GetForceCityResult& force, const wire::GetForceCity& asked) {
        foldNations();
        // The nation is taken from the request that this reply answers, not from the row touched
        // last, so flag and cities belong together even after two quick picks.
        show(force, asked.force_id);
    }
};

// Touching the open header or the panel around the list folds it without a choice.
const ButtonTable<ForceStatus> ForceStatus::buttons = {
    {"image_input_bg", &ForceStatus::flushContryListview},
    {"image_expand_bg", &ForceStatus::foldNations},
    {"panel_expand", &ForceStatus::foldNations},
    {"panel_clone", &ForceStatus::pickNation},
};

// Both handlers are given the request along with the reply: one needs its nation, the other its
// city.
const ReplyTable<ForceStatus> ForceStatus::replies = {
    on<wire::GetForceCityResult>(&ForceStatus::citiesTold, &ForceStatus::foldNations),
    on<wire::GetAllCityTopInvestorResult>(&ForceStatus::addInvestor),
};

}  // namespace

void ui::openCestatusView(
    Node& owner, const wire::GetForceCityResult& force, ForceView mode, const CardHandlers& handlers) {
    UICommon& layer = UICommon::openCommonView(owner);
    Widget* view = layer.showView(FILE_NAME);
    // Without the scene file nothing is shown and no request is sent.
    if (!view) return;
    const auto status = make<ForceStatus>(layer, view, mode, handlers);
    // The view owns the status from here on. It is added before show(), which may already send
    // requests in its name.
    layer.getView(FILE_NAME)->add(status);
    status->show(force, hero().curCityAreaId);
}
