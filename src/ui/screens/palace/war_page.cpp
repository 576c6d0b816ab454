/*
 * The page lives on one status answer: open() and refresh() ask for it, showWar() keeps a copy and
 * fills the view, and timeShow() counts the times in that copy down. It takes off one second at a
 * call, so it has to be called once a second. When a war's time runs out the copy is dropped until
 * the next answer; when the armistice runs out it is kept. Declaring and joining first look for an
 * objection, and go no further while there is no copy.
 */
#include "ui/screens/palace/war_page.h"

#include <algorithm>
#include <array>

#include "core/doors/nation_war.h"
#include "data/legacy/shop_data.h"
#include "net/requests/nationwar.h"
#include "ui/framework/clocks.h"
#include "ui/framework/dialog.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "wire/nationwar.h"

namespace palace {

namespace {

constexpr const char* WAR_VIEW = "palace/navrelUI_palace_war.csb";
constexpr const char* WAR_RULES_VIEW = "palace/navrelUI_palace_war_rules.csb";

void fillWar(Widget* row, const wire::NationWarPair& war) {
    // A `time_sign` of 0 means that the war is still being prepared. `dis_to_end` then runs to the
    // end of the preparation, so the label beside the time changes as well.
    const bool isFought = war.time_sign != 0;
    ui::setPhrase(row, "labe_1", isFought ? "TIP_PALACE_WAR_CONTENT1" : "TIP_PALACE_WAR_PREPARE_CONTENT1");
    ui::setPhrase(row, "labe_1_0", isFought ? "TIP_PALACE_WAR_CONTENT2" : "TIP_PALACE_WAR_PREPARE_CONTENT2",
        {{"[nation_name1]", tables().m_forces[war.nation1].name},
            {"[nation_name2]", tables().m_forces[war.nation2].name}});
    ui::setPhrase(row, "labe_war_start", isFought ? "TIP_PALACE_WAR_TIME" : "TIP_PALACE_WAR_PREPARE_TIME");
    ui::setText(row, "label_time", ui::clockText(war.dis_to_end));
    ui::setFlag(row, "image_flag_city_1", war.nation1);
    ui::setFlag(row, "image_flag_city_2", war.nation2);
}

void showFort(Widget* fort, const wire::GetCityPrepareStatusResult& status) {
    ui::setNumber(fort, "label_gun_number", status.attack);
    // With 800 left and no war this reads 800 of 800 and the bar is full; with `is_in_war` 2 and a
    // `max_hp` of 2000 it reads 800 of 2000.
    ui::setFraction(fort, "label_derable_num", status.current_hp, wallMaximum(status));
    ui::setProgress(fort, "progressbar_durable", status.current_hp, wallMaximum(status));
    for (const char* label : {"label_gun_number", "label_derable_num"}) ui::shrinkToWidth(fort, label);
}

std::string armisticeText(int64_t seconds) {
    return ui::fill(ui::phrase("TIP_PALACE_COUNTRY_ARMISTICE_DAY"), {{"[time]", ui::clockText(seconds)}});
}

}  // namespace

const ButtonTable<WarPage> WarPage::buttons = {
    {"button_enter_0", &WarPage::showWarRuses},
    {"button_enter", &WarPage::enterWar},
    {"button_start", &WarPage::declareWar},
};

const ReplyTable<WarPage> WarPage::replies = {on<wire::GetCityPrepareStatusResult>(&WarPage::showWar)};

WarPage::WarPage(Visit& visit) : Page(visit) {
    use(buttons, replies);
}

void WarPage::open() {
    request::getCityPrepareStatus(wished(&screen));
}

void WarPage::refresh() {
    request::getCityPrepareStatus(insistently(withoutLoading(&screen)));
}

void WarPage::showWar(const wire::GetCityPrepareStatusResult& told) {
    // The answer may arrive when another page has been opened, and must not put this view in its
    // place.
    if (!isCurrent()) return;
    m_cityPrepareStatus = wire::copy(told);
    wire::GetCityPrepareStatusResult& status = *m_cityPrepareStatus;
    // Walls beaten below zero are shown as 0. This has to precede showFort(), where out of war the
    // same number is also the maximum.
    status.current_hp = std::max<int64_t>(status.current_hp, 0);

    Widget* view = visit.court.viewAction(WAR_VIEW);
    ui::fillList(view, "listview_content", wire::list(status.fight_nations, status.n_fight_nations), fillWar);
    ui::addListViewBar(view, "listview_content");
    ui::show(view, "label_peace", status.n_fight_nations == 0);
    showFort(ui::find(view, "panel_cityfort"), status);
    ui::setPhrase(view, "label_chance_0", "TIP_PALACE_WAR_COUNTRY_TIMES");
    // The armistice is tested apart, as objectionToDeclaring() leaves it out. declareWar() makes
    // both tests again and tells the player what stands in the way.
    ui::setBright(view, "button_start", !objectionToDeclaring(&status) && status.dis_to_apply_war <= 0);
    ui::setBright(view, "button_enter", !objectionToEntering(&status));
}

void WarPage::timeShow() {
    const List* rows = ui::find<List>(screen.getViewRoot(WAR_VIEW), "listview_content");
    // Either can be missing without the other: the view when it is not open, the copy while a new
    // answer is awaited.
    if (!rows || !m_cityPrepareStatus) return;
    for (size_t index = 0; index < m_cityPrepareStatus->n_fight_nations; ++index) {
        int64_t& left = m_cityPrepareStatus->fight_nations[index]->dis_to_end;
        // Raising to 1 before the subtraction keeps the time from going below 0: 5 becomes 4, 1
        // becomes 0, and 0 or -3 becomes 0.
        left = std::max<int64_t>(left, 1) - 1;
        ui::setText(rows->item(int(index)), "label_time", ui::clockText(left));
        if (left > 0) continue;
        // `left` and the loop's own condition point into this copy, so the function must return
        // right after the reset. Without a copy the next calls stop early, so the end of a phase
        // sends one request, even if several wars end in the same second.
        m_cityPrepareStatus.reset();
        return refresh();
    }
    countArmistice();
}

// The copy must exist, which timeShow() has made sure of. It does not get here in a second in
// which a war's phase ended.
void WarPage::countArmistice() {
    int64_t& left = m_cityPrepareStatus->dis_to_apply_war;
    if (left <= 0) return;
    // The time is lowered within the argument, so the notice shows the new value. It is counted
    // whether or not the notice was ever opened.
    ui::setText(armisticeNotice, "label_dropitem_tiptext", armisticeText(--left));
    if (left > 0) return;
    // The copy stays, with its time at 0, so the test at the top ends the later calls and no
    // second request follows.
    refresh();
    ui::closeDialog(armisticeNotice);
}

void WarPage::declareWar() {
    const auto* status = m_cityPrepareStatus.get();
    if (const char* objection = objectionToDeclaring(status))
        return UIInform::openConfirmYes(screen, objection);
    // Without a status only the hero's city and nation have been tested, which is not enough to
    // begin.
    if (!status) return;
    if (status->dis_to_apply_war <= 0) return declaration.begin();
    UIInform::openConfirmYes(screen, armisticeText(status->dis_to_apply_war));
    // The notice is looked up once it is open, so that countArmistice() can rewrite its text and
    // close it when the time is up.
    armisticeNotice = ui::findDialog(screen, "inform/navrelUI_inform_error.csb");
}

void WarPage::enterWar() {
    if (const char* objection = objectionToEntering(m_cityPrepareStatus.get()))
        return UIInform::openConfirmYes(screen, objection);
    if (m_cityPrepareStatus) doors::nationWarEntrance();
}

void WarPage::showWarRuses() {
    constexpr float SPACE_BELOW = 10;
    constexpr std::array RULES = {"TIP_PALACE_WAR_RULE_1", "TIP_PALACE_WAR_RULE_2", "TIP_PALACE_WAR_RULE_3"};
    constexpr int ABOVE_THE_RULES = 3;  // the reward between two headings
    Widget* view = screen.openView(WAR_RULES_VIEW);
    ui::setParagraph(view, "text_rewards_0", ui::phrase("TIP_COUNTRY_WAR_REWARD"), SPACE_BELOW);
    ui::fillListBelow(view, "listview_rules", ABOVE_THE_RULES, RULES,
        [](Widget* row, const char* rule) { ui::setParagraph(row, "", ui::phrase(rule), SPACE_BELOW); });
    ui::addListViewBar(view, "listview_rules");
    ui::onTap(view, "button_close", [this] { screen.closeView(WAR_RULES_VIEW); });
}

}  // namespace palace
