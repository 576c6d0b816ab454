/*
 * Opens the settings' pages of information and fills them from phrase tables, deployment values
 * and the change log. The about page waits for the server: askAbout sends a request, the reply
 * comes back through changeLogTold or changeLogRefused, and both end in showInfoPanel. The credits
 * and the legend clear a list and then build its rows from template widgets on the page. The
 * remaining pages open directly from their button, apart from the change log, which the button
 * leaves to a window of its own.
 */
#include "core/deployment.h"
#include "core/doors/handbook.h"
#include "core/platform/utils.h"
#include "data/data_utils.h"
#include "data/legacy/shop_data.h"
#include "data/models/account.h"
#include "engine/device/device.h"
#include "engine/files/json.h"
#include "net/requests/service.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/web_page.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/settings/settings.h"
#include "wire/service.h"

namespace {

constexpr const char* HELP_PAGE = "settings/navrelUI_settings_help.csb";
constexpr const char* LEGEND_PAGE = "settings/navrelUI_settings_help_legend.csb";
constexpr const char* ABOUT_PAGE = "settings/navrelUI_settings_info.csb";
constexpr const char* CHANGE_LOG_PAGE = "navrelUI_start_update.csb";
constexpr const char* CREDITS_PAGE = "settings/navrelUI_settings_info_credits.csb";
constexpr const char* TERMS_PAGE = "settings/navrelUI_settings_info_eula.csb";

constexpr int CREDITED_GROUPS = 7;
constexpr double CREDITS_DELAY = 0.5, CREDITS_SECONDS = 5;

// Two labels of the page serve as templates for the rows, and an empty widget closes the group.
// The phrase keys carry the group's number, so group 3 takes the texts that end in _3.
void appendCredit(Widget* page, List& list, int group) {
    constexpr float BELOW_NAMES = 10, BELOW_GROUP = 5;
    Widget* position = ui::appendRow(&list, ui::find(page, "label_position"));
    Widget* names = ui::appendRow(&list, ui::find(page, "label_position_name"));
    if (!position) return;
    ui::setPhrase(position, "", "IDS_STAFF_LIST_POSITION_" + std::to_string(group));
    ui::setPhrase(names, "", "IDS_STAFF_LIST_NAMES_" + std::to_string(group));
    ui::SetTextContentSize(names, "", BELOW_NAMES);
    const auto spacer = make<Widget>();
    // The gap grows with the heading: a position row 30 high is followed by 35 of empty space.
    spacer->setSize({position->size().width, position->size().height + BELOW_GROUP});
    list.append(spacer);
}

// The legend has a section for each type of symbol, with two symbols a row.
constexpr int LEGEND_SECTIONS = 3, SYMBOLS_A_ROW = 2;
// Both ends count, so the symbols with ids 7, 8, 9 and 10 are inked.
constexpr int FIRST_INKED_SYMBOL = 7, LAST_INKED_SYMBOL = 10;  // white pictures of the first section
constexpr Size LEGEND_ROW = {1070, 100};
constexpr Colour INK = {40, 25, 13};

// What is appended lets the finger through to the list.
Widget* appendToLegend(List& list, Widget* templates, const char* name) {
    // A template that gives no row yields null, which is handed on to the caller.
    Widget* copy = ui::appendRow(&list, ui::find(templates, name));
    if (copy) copy->setSwallow(false);
    return copy;
}

// Sections differ in their template and in how the picture is fitted. The ink depends on the type
// as well as the id, so a symbol with id 8 in a later section keeps its own colours.
void appendSymbol(List& row, Widget* templates, const SETTING_LENGEND& symbol) {
    const bool inFirstSection = symbol.type == 0;
    Widget* item = appendToLegend(row, templates, inFirstSection ? "panel_legend_1" : "panel_legend_11");
    ui::setText(item, "label_total", symbol.name);
    auto* image = ui::find<Image>(item, "image_legend");
    if (!image) return;
    image->setFit(!inFirstSection);
    image->setPicture(symbol.path);
    if (inFirstSection && symbol.id >= FIRST_INKED_SYMBOL && symbol.id <= LAST_INKED_SYMBOL)
        image->setTint(INK);
}

// Types count from 0 but the title phrases from 1, so type 0 is headed by
// TIP_SETTING_LENGEND_TITLE_1. The divider goes before a section, which leaves none above the
// first.
void appendSection(List& list, Widget* templates, int type) {
    if (type > 0) appendToLegend(list, templates, "image_div_1");
    ui::setPhrase(appendToLegend(list, templates, "label_title_1"), "",
        "TIP_SETTING_LENGEND_TITLE_" + std::to_string(type + 1));
    // A row is made only when a symbol needs it: five symbols give rows of two, two and one, and a
    // type without symbols leaves its title but no empty row.
    RefPtr<List> row;
    for (const SETTING_LENGEND& symbol : tables().m_setting) {
        if (symbol.type != type) continue;
        if (!row || row->count() == SYMBOLS_A_ROW) {
            row = make<List>(Direction::horizontal);
            row->setSize(LEGEND_ROW);
            row->setSwallow(false);
            // The row joins the list while it is still empty; the symbols are put into it
            // afterwards through the same pointer.
            list.append(row);
        }
        appendSymbol(*row, templates, symbol);
    }
}

}  // namespace

const ButtonTable<UISetting> UISetting::informationButtons = {
    {"button_help", [](UISetting& self) { self.openView(HELP_PAGE); }},
    {"button_lengend", &UISetting::legendItemDetail},
    {"button_about", &UISetting::askAbout},
    {"button_update_log", [](UISetting& self) { self.getChangeLogInfo(false); }},
    {"button_credits", &UISetting::openGameCredit},
    {"button_end", &UISetting::useLicenseAgreement},
};

const ReplyTable<UISetting> UISetting::informationReplies = {
    on<wire::GetChangeLogResult>(&UISetting::changeLogTold, {&UISetting::changeLogRefused, Told{}}),
};

// Its title is the version's name, which comes with the change log.
void UISetting::askAbout() {
    request::SendGetChangeLog(withoutLoading(this));
}

// Closing removes this layer, so the window is pushed first.
void UISetting::getChangeLogInfo(bool closing) {
    UIManager::PushUI(_UI_UPDATE_LOG);
    if (closing) CloseUISetting();
}

void UISetting::changeLogTold(const wire::GetChangeLogResult& reply) {
    showInfoPanel(DataUtils::SafeString(reply.changelog_str));
}

// The credits and the terms are reached through the about page, so it opens without a log too.
void UISetting::changeLogRefused() {
    showInfoPanel("");
}

void UISetting::showInfoPanel(const std::string& changeLog) {
    // Each tap sends its own request, so two quick taps bring two replies. The second one finds
    // the page open and stops here, which keeps the page from being stacked twice.
    if (getView(ABOUT_PAGE)) return;  // of the first of two taps
    Widget* page = openView(ABOUT_PAGE);
    const std::string site = deployment::value(deployment::WEB_SITE);
    ui::setText(page, "label_copyright", deployment::value(deployment::RIGHTS_NOTICE));
    ui::setText(page, "panel_web/label_web_1", site);
    ui::setTouchable(page, "panel_web/label_web_1", true);
    // The address is captured by value, since the local is gone when the player taps.
    ui::onTap(page, "panel_web/label_web_1", [site] { device::openAddress(site); });

    const json::Document log = json::parse(changeLog);
    // The notice and the address are set above, so they show whatever the log is. Without a
    // readable log only the game's name stays as the view has it.
    if (log.IsNull()) return;
    // The installed version has precedence, and the log's version_name stands in when the platform
    // reports none. An installed "1.2" gives "Navrel 1.2".
    const std::string installed = Utils::getVersionName();
    ui::setText(page, "label_gamename",
        "Navrel " + (installed.empty() ? json::getText(log, "version_name") : installed));
}

void UISetting::openChangLogView(const std::string& changeLog) {
    constexpr float BELOW_VERSION = 20, BELOW_CHANGE = 10;
    Widget* page = openView(CHANGE_LOG_PAGE);
    ui::setPhrase(page, "image_titile_bg/label_title", "TIP_GET_CHANGE_LOG_CONTENT_TITLE");

    // Each line is paired with the space below it. A log with three changes gives four lines: the
    // version with 20 below it, then the changes with 10 each. If the log is no JSON object, the
    // list is filled with no lines at all.
    std::vector<std::pair<std::string, float>> lines;
    if (const json::Document log = json::parse(changeLog); log.IsObject()) {
        lines.emplace_back(json::getText(log, "version_name"), BELOW_VERSION);
        // The changes are not read from the parsed log but from AccountData, so that must already
        // hold the lines of this reply when the page opens.
        for (const std::string& change : AccountData::getInstance().changeLogLines)  // of the same reply
            lines.emplace_back(change, BELOW_CHANGE);
    }
    ui::fillList(page, "listView_1", "labe_content", lines,
        [](Widget* label, const auto& line) { ui::setParagraph(label, "", line.first, line.second); });
}

void UISetting::openGameCredit() {
    Widget* page = openView(CREDITS_PAGE);
    auto* list = ui::find<List>(page, "listView_name");
    if (!list) return;
    list->clear();
    // Groups run from 1 to 7, as the phrase keys do.
    for (int group = 1; group <= CREDITED_GROUPS; ++group) appendCredit(page, *list, group);
    // The list rests for half a second and then takes five seconds to reach its end.
    list->after(
        "creditListMove", CREDITS_DELAY, [list] { list->scrollTo(Edge::bottom, CREDITS_SECONDS, false); });
}

void UISetting::useLicenseAgreement() {
    Widget* page = openView(TERMS_PAGE);
    // The terms are only there to be read here, so the two buttons for an answer are hidden.
    ui::hide(page, {"button_reject", "button_accept"});
    // ui::TERMS_PAGE names the web page to load, while the plain TERMS_PAGE above is the view's
    // scene file.
    ui::showWebPage(page, "image_content_bg", ui::TERMS_PAGE);
}

// Reached through a door from outside, at a time when the terms may not be open; then nothing
// happens.
void UISetting::closeTerms() {
    if (getView(TERMS_PAGE)) closeView(TERMS_PAGE);
}

void UISetting::legendItemDetail() {
    Widget* page = openView(LEGEND_PAGE);
    auto* list = ui::find<List>(page, "listview_content");
    // The held reference keeps the templates alive past clear(), because every section below is
    // still copied from them.
    const RefPtr<Widget> templates = ui::find(page, "panel_content");  // it may be an item of the list
    if (!list) return;
    list->clear();
    for (int type = 0; type < LEGEND_SECTIONS; ++type) appendSection(*list, templates, type);
    ui::addListViewBar(page, "listview_content");
}
