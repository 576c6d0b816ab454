/*
 * Shows the hero's personal sheet. Entering asks the server for it; the reply is copied to
 * m_personalInfo and drawn section by section, from the head and the figures to the wanted flags
 * and the title. The titles are asked for separately afterwards, and their reply redraws just the
 * title line. The licence view works from the stored copy and needs no request of its own. A
 * refused request can be repeated from its notice until MOST_ATTEMPTS is reached.
 */
#include "ui/screens/character/role/role.h"

#include <algorithm>

#include "data/data_utils.h"
#include "data/legacy/shop_data.h"
#include "data/models/center_character.h"
#include "data/models/hero.h"
#include "data/models/hero_events.h"
#include "data/models/reading.h"
#include "data/tutorial_stage.h"
#include "net/protocol.h"
#include "net/reply.h"
#include "net/requests/hero.h"
#include "ui/common/progress/level_gauge.h"
#include "ui/framework/clocks.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/character/page_tools.h"
#include "ui/screens/character/role/rules.h"
#include "ui/screens/character/role/wanted_flags.h"
#include "ui/screens/character/windows.h"
#include "wire/hero.h"
#include "wire/shared.h"

namespace {

constexpr const char* VIEW = "player/navrelUI_player_charactorstastics.csb";
constexpr const char* LICENCE_VIEW = "player/navrelUI_player_charactorstastics_bl_detail.csb";
constexpr const char* LIST = "listview_infomation";

// By nation, from 1.
constexpr const char* NATION_IMAGES[] = {"image_portugal", "image_spain", "image_england", "image_venice",
    "image_holland", "image_sweden", "image_genoa"};

bool isGuided() {
    return protocol().isNovice && tutorial::stage() < tutorial::Stage::finished;
}

// Both numbers are totals from the start, not points within the level.
std::string towardsNextLevel(const LevelLadder& levels, int64_t total, int64_t level) {
    return ui::fraction(total, levels.totalOfNext(level));
}

struct Licence {
    // The order matters: showLicence uses the state as an index into FACES.
    enum class State { owned, lost, none } state;
    int cityId = 0;
    std::optional<int> nation;
};

// Joins three lists of city ids with the nations, which the message gives separately by city. The
// result holds the owned ones first, then the lost, then the rest.
std::vector<Licence> licencesOf(const wire::GetPersonalInfoResult& info) {
    std::map<int, int> nations;
    for (const wire::CityInfo& city : wire::list(info.cityinfo, info.n_cityinfo))
        nations[city.city_id] = city.nation;
    std::vector<Licence> licences;
    const auto add = [&](Licence::State state, const int32_t* cities, size_t count) {
        for (const int city : std::span(cities, count)) {
            licences.push_back({state, city});
            // Asks contains first, because nations[city] would add an unknown city with nation 0.
            // Such a city keeps an empty nation and its flag stays hidden.
            if (nations.contains(city)) licences.back().nation = nations[city];
        }
    };
    add(Licence::State::owned, info.ownLicenseCities, info.n_ownLicenseCities);
    add(Licence::State::lost, info.loseLicenseCities, info.n_loseLicenseCities);
    add(Licence::State::none, info.withoutLicenseCities, info.n_withoutLicenseCities);
    return licences;
}

// A row has a face for each state.
void showLicence(Widget* row, const Licence& licence) {
    constexpr const char* FACES[] = {"panel_content_1", "panel_content_1_0", "panel_content_1_1"};
    Widget* face = ui::find(row, FACES[int(licence.state)]);
    ui::show(face, "");
    ui::setText(face, "label_trade", tables().m_cities[licence.cityId].name);
    ui::show(face, "image_country", licence.nation.has_value());
    if (licence.nation) ui::setFlag(face, "image_country", *licence.nation);
    ui::placeBefore(face, "image_silver", "label_trade_0", 12);
    if (licence.state == Licence::State::lost) ui::setLook(face, "image_silver", Look::grey);
}

}  // namespace

using Role = UICenterCharactorRole;

const ButtonTable<Role> Role::buttons = {
    {"button_change", [](Role& page) { page.openTitles(); }},
    {"button_bl_details", &Role::openBussinessView},
    {"button_close", [](Role& page) { page.closeView(LICENCE_VIEW); }},
};

const ReplyTable<Role> Role::replies = {
    on<wire::GetPersonalInfoResult>(&Role::flushRoleInfomation, &Role::infoRefused),
    on<wire::GetTitlesResult>(&Role::FlushPlayerTitle),
};

const EventTable<Role> Role::events = {
    {EVT_WANTED_STATUS_CHANGED, &Role::ShowWantedInfo},
};

void Role::onEnter() {
    UIBasicLayer::onEnter();
    use(buttons, replies, events);
    openCenterRole();
}

Widget* Role::view() const {
    return getViewRoot(VIEW);
}

void Role::openCenterRole() {
    // The request on entry counts too, so with MOST_ATTEMPTS at 3 the notice can repeat it twice.
    ++m_attempts;
    request::getPersonalInfo(this);
}

void Role::infoRefused(int code) {
    if (isUnanswered(code)) return;
    // The notice can outlast the page, hence the weak pointer, which is tested before use.
    UIManager::ShowTipsOneBtn("TIP_CENTER_GET_ROLE_FAIL", [page = WeakPtr(this)] {
        if (page && page->m_attempts < MOST_ATTEMPTS) page->openCenterRole();
    });
}

void Role::flushRoleInfomation(const wire::GetPersonalInfoResult& info) {
    // The licence view opens later from this copy. It is stored even while the player is guided,
    // when nothing is drawn.
    m_personalInfo = wire::copy(info);
    if (isGuided()) return;
    // Has to come before the show functions, which find their widgets through view().
    openView(VIEW);
    showHead(info);
    showFigures(info);
    showRelations(info);
    m_signature.show(view(), info.bio);
    if (hero().wantedForceIds.empty())
        showWantedPanel(false);
    else
        ShowWantedInfo();
    ui::addListViewBar(view(), LIST);
    // Draws the title already known; the reply to the request below draws it again.
    FlushPlayerTitle();
    request::SendGetTitles(std::nullopt, silently(this));
    // Reached only once the page has been drawn, so a guided visit leaves the flag as it was.
    DataUtils::SetBoolForKey("main_city_new_point", false, Scope::player);
}

void Role::showHead(const wire::GetPersonalInfoResult& info) {
    constexpr float FULL_GAUGE = 178;
    Widget* head = ui::find(view(), "image_head_player_bg");
    ui::setPortrait(head, "image_head", info.iconId);
    ui::setNumber(head, "label_lv", info.level);
    ui::setNumber(head, "label_lv_r", info.fameLevel);
    ui::fillLevelGauge(ui::find(head, "panel_exp"), FULL_GAUGE, EXP_LEVELS, info.exp, info.level);
    ui::fillLevelGauge(
        ui::find(head, "panel_reputation"), FULL_GAUGE, FAME_LEVELS, info.fame, info.fameLevel);

    ui::setText(view(), "label_name", ui::literally(DataUtils::SafeString(info.heroName)));
    ui::shrinkToWidth(view(), "label_name");
    ui::setFlag(view(), "image_country", info.nationId);
    explainByLegend(*this, ui::find(view(), "image_country"), nationLegend(info.nationId));
}

void Role::showFigures(const wire::GetPersonalInfoResult& info) {
    Widget* sheet = ui::find(view(), "panel_stastics");
    ui::setLevel(sheet, "panel_exp/label_lv", info.level);
    ui::setText(sheet, "label_exp_num", towardsNextLevel(EXP_LEVELS, info.exp, info.level));
    ui::setLevel(sheet, "panel_reputation/label_lv_r", info.fameLevel);
    ui::setText(sheet, "label_reputation_num", towardsNextLevel(FAME_LEVELS, info.fame, info.fameLevel));
    ui::placeBefore(sheet, "image_reputation", "label_reputation_num", 20);
    explainByLegend(*this, ui::find(sheet, "image_reputation"), Legend::prestige);

    // placeBefore follows setText so that the icon is set against the label with its new text.
    const auto showAmount = [&](const char* icon, const char* label, int64_t amount, Legend legend) {
        ui::setText(sheet, label, ui::numSegment(amount));
        ui::placeBefore(sheet, icon, label);
        explainByLegend(*this, ui::find(sheet, icon), legend, BubbleSide::left);
    };
    showAmount("image_silver_2", "label_silver_num", info.coins, Legend::coins);
    // Three panels have an image_silver_1, so the path has to name the panel.
    showAmount("panel_gold/image_silver_1", "label_gold_num", info.golds, Legend::premiumCurrency);
    showAmount("panel_bank/image_silver_1", "label_bank_num", info.bankCoins, Legend::coins);
    showAmount(
        "panel_daily_expenses/image_silver_1", "label_daily_expenses_num", info.dailyCost, Legend::coins);
    showAmount("image_bl", "label_bussiness_license_num", int64_t(info.n_ownLicenseCities), Legend::licence);

    ui::setText(sheet, "label_time", ui::formatHourMinuteSecond(info.regTime));
    // Guild id 0 means no guild: a phrase stands in for the name, and the emblem is hidden and
    // given no picture.
    ui::setText(sheet, "label_guild_name",
        info.guildId != 0 ? ui::literally(DataUtils::SafeString(info.guildName))
                          : ui::phrase("IDS_GUILD_NONE"));
    ui::show(sheet, "Image_61", info.guildId != 0);
    if (info.guildId != 0) ui::setIcon(sheet, "Image_61", getGuildIconPath(info.guildIcon));
    ui::placeBefore(sheet, "Image_61", "label_guild_name");
}

void Role::showRelations(const wire::GetPersonalInfoResult& info) {
    constexpr int LAST_WITH_ROOM_ON_THE_RIGHT = 5;
    auto relations = collect(info.personal, info.n_personal,
        [](const wire::FriendValue& relation) { return std::pair(relation.nationId, relation.value); });
    // The loop below takes place nation - 1 for each flag, so the order must be by nation. Flag
    // and legend agree when the nations sent run from 1 without a gap.
    std::ranges::stable_sort(relations, {}, &std::pair<int, int>::first);

    for (int nation = 1; nation <= std::ssize(NATION_IMAGES); ++nation) {
        Widget* flag = ui::find(ui::find(view(), "image_personal_friendliness"), NATION_IMAGES[nation - 1]);
        // With five relations, flags 1 to 5 get a status and a number, while 6 and 7 show just the
        // nation's own flag.
        const bool isKnown = nation <= std::ssize(relations);
        ui::setFlag(flag, "", isKnown ? relations[nation - 1].first : nation);
        explainByLegend(*this, flag, nationLegend(nation),
            nation <= LAST_WITH_ROOM_ON_THE_RIGHT ? BubbleSide::right : BubbleSide::left);
        ui::show(flag, {"image_friendliness_status", "label_num"}, isKnown);
        if (!isKnown) continue;

        // The status follows the number as shown, not the raw value; 0 counts as friendly.
        const int shown = relationShown(relations[nation - 1].second);
        Widget* status = ui::find(flag, "image_friendliness_status");
        ui::setIcon(status, "", shown < 0 ? "res/shipAttIcon/enemy.png" : "res/shipAttIcon/friend.png");
        explainByLegend(*this, status, shown < 0 ? Legend::hostile : Legend::friendly, BubbleSide::left);
        ui::setNumber(flag, "label_num", shown);
    }
}

void Role::FlushPlayerTitle() {
    // Reads the worn title from UnionData, so it serves both as the reply's handler and for the
    // first drawing.
    ui::setText(view(), "panel_title/text_titlename", wornTitleName());
}

void Role::openBussinessView() {
    // Nothing can be listed until the personal info has been received.
    if (!m_personalInfo) return;
    ui::fillTable(openView(LICENCE_VIEW), "listview_content", "panel_licence", licencesOf(*m_personalInfo),
        showLicence, {.gap = 4});
}

void Role::ShowWantedInfo() {
    constexpr float OFFSETS[] = {43, 86, 129, 171, 214, 257, 300, 343};
    const std::vector<WantedInfoData>& wanted = CenterCharactorData::getInstance().wantedInfos;
    Widget* caption = ui::find(view(), "labe_1");
    // The event can arrive before the view is open, as during guidance; then there is no caption
    // to place flags by.
    if (!caption) return;
    ui::setText(view(), "labe_details", ui::setTextUnderline(ui::phrase("IDS_CITY_BONUS_2")));
    ui::onTap(view(), "labe_details", [] { UIManager::PushUI(_UI_CHARACTOR_WANTED); });
    const auto flags =
        showWantedFlags(*caption, ui::find(view(), "image_flag_city_1"), "countryWanted", wanted);
    for (size_t place = 0; place < flags.size(); ++place) {
        // Offsets count from the right edge of the caption: with that at 100, the third flag
        // stands at 229. OFFSETS has eight entries, so showWantedFlags must not return more than
        // eight.
        flags[place]->setX(caption->bounds().right() + OFFSETS[place]);
        ui::onTap(flags[place], "", nullptr);
    }
    // The list of wanted entries decides here, so the panel hides again when an event finds it
    // empty.
    showWantedPanel(!wanted.empty());
}

// The list gives up its lower end.
void Role::showWantedPanel(bool shown) {
    // The panel takes 78 from the list, 580 - 502; the width stays as it is.
    constexpr float FULL_HEIGHT = 580, ABOVE_THE_PANEL = 502;
    ui::show(view(), "panel_wanted", shown);
    if (Widget* list = ui::find(view(), LIST))
        list->setSize({list->size().width, shown ? ABOVE_THE_PANEL : FULL_HEIGHT});
}
