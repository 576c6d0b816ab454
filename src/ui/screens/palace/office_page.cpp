/*
 * Picks one of three office views by the hero's post and the day of the cycle, and fills it. open
 * only asks for the palace data, and officeChoose does the work when they are told. On later days
 * it asks for the wanted goods, which demandsTold shows. On the first day the mayor may choose a
 * direction in the policy view, and once the server accepts it, new palace data lead back to
 * officeChoose.
 */
#include "ui/screens/palace/office_page.h"

#include "net/requests/city.h"
#include "ui/common/cities/development.h"
#include "ui/framework/clocks.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/screens/palace/info_view.h"
#include "wire/city.h"

namespace palace {

namespace {

constexpr const char* MAYORS_VIEW = "palace/navrelUI_palace_office.csb";
constexpr const char* POLICY_VIEW = "palace/navrelUI_palace_office_changepolicy.csb";
constexpr const char* UNDECIDED_VIEW = "palace/navrelUI_palace_office_officeundecided.csb";
constexpr const char* PUBLIC_VIEW = "palace/navrelUI_palace_officenotmayor.csb";
constexpr int ADMINISTRATION = 22;

// By the direction's number, from 1.
constexpr const char* POLICY_BUTTONS[] = {
    "button_city_population", "button_city_trade", "button_city_manufacture"};

}  // namespace

// The numbers given to chooseDirection are the places in POLICY_BUTTONS plus one. A new order
// there needs the same change here.
const ButtonTable<OfficePage> OfficePage::buttons = {
    {"button_change", &OfficePage::firstDaybuttonChange},
    {POLICY_BUTTONS[0], [](OfficePage& page) { page.chooseDirection(1); }},
    {POLICY_BUTTONS[1], [](OfficePage& page) { page.chooseDirection(2); }},
    {POLICY_BUTTONS[2], [](OfficePage& page) { page.chooseDirection(3); }},
    {"button_Ok_change", &OfficePage::confirmDirection},
    {"button_firstday_office_info", help("TIP_PALACE_OFFICE_INFO_TITLE", "TIP_PALACE_OFFICE_INFO_CONTENT")},
};

const ReplyTable<OfficePage> OfficePage::replies = {
    on<wire::GetDevGoodsInfoResult>(&OfficePage::demandsTold, "TIP_PALACE_GETDEVGOODSINFORESULT_FALL"),
    onDone<wire::ChangeDevDirResult>(&OfficePage::directionChanged, "TIP_PALACE_CHANGE_DIRECT_FAIL"),
};

OfficePage::OfficePage(Visit& visit) : Page(visit) {
    use(buttons, replies);
}

void OfficePage::open() {
    request::getPalaceInfo(&screen);
}

void OfficePage::officeChoose() {
    const bool isMayor = info().isMayor != 0, isFirstDay = info().isFirstday == 1;
    // The post is tested first, so a visitor gets the public view on the first day too. The
    // undecided view is for the mayor on that day alone.
    const char* file = !isMayor ? PUBLIC_VIEW : isFirstDay ? UNDECIDED_VIEW : MAYORS_VIEW;
    if (isMayor) needFriendValues();  // the ranges of the taxes depend on them
    if (isFirstDay) demands.closeDialogs();
    // The policy view may still be open when the first day ends or the hero loses the post, and
    // its choice no longer applies then.
    if (!isMayor || !isFirstDay) screen.closeView(POLICY_VIEW);

    // This must be asked before viewAction, which opens the view; afterwards a new view could not
    // be told from an old one.
    const bool isNew = !screen.getViewRoot(file);
    Widget* view = visit.court.viewAction(file);
    // On later days a view that is already open keeps its goods until the next reply, instead of
    // falling back to the empty panel.
    if (isNew || isFirstDay) demands.showNogoodPanel(view);
    if (isMayor) ui::setPhrase(view, "label_tax_content", "TIP_foreign_transaction_Explanation_01");
    ui::show(view, {"label_demands", "panel_demand", "label_hint"}, !isFirstDay);  // nothing is wanted yet
    timeShow();

    // The goods are asked for on later days only. On the first day the mayor gets the texts about
    // his choice, and everybody else the announcement below.
    if (!isFirstDay) return request::getDevGoodsInfo(withoutLoading(&screen));
    if (isMayor) return firstDayChosse(view);
    ui::setPhrase(view, "label_population", "TIP_PALACE_WEEKLYANNOUNCEMENT_FIRSTDAY_TEXT");
}

void OfficePage::timeShow() {
    for (const char* file : {MAYORS_VIEW, UNDECIDED_VIEW, PUBLIC_VIEW})
        ui::setText(ui::find(screen.getViewRoot(file), "label_time"), "", visit.cycle.text());
    Widget* undecided = screen.getViewRoot(UNDECIDED_VIEW);
    const int64_t toDecide = visit.cycle.firstDayLeft();
    // The remainder drops whole days: with exactly one day left the clock stands at zero, and a
    // second later at a day less one second. At 0 or below, both labels are hidden.
    ui::setText(undecided, "label_time_0", ui::clockText(toDecide % ui::DAY));
    ui::show(undecided, {"label_time_0", "label_time_to_decide"}, toDecide > 0);
}

void OfficePage::firstDayChosse(Widget* view) {
    ui::setPhrase(view, "label_content_1", "TIP_PALACE_OFFICE_FIRSTDAY_1_TEXT");
    ui::setPhrase(view, "label_content_2", "TIP_PALACE_OFFICE_FIRSTDAY_2_TEXT");
    CitySheet::showDirection(view, info().newDevDirection);
    ui::addListViewBar(view, "listview_1");
}

void OfficePage::demandsTold(const wire::GetDevGoodsInfoResult& told) {
    // The reply may find either view or neither, so each is looked up. The undecided view is left
    // out, since no goods are asked for on the first day.
    if (Widget* view = screen.getViewRoot(PUBLIC_VIEW)) showAnnouncement(view, "label_population", told);
    if (Widget* view = screen.getViewRoot(MAYORS_VIEW)) showOfficeAnnouncement(view, told);
}

void OfficePage::showAnnouncement(Widget* view, const char* label, const wire::GetDevGoodsInfoResult& told) {
    demands.show(view, told);
    showSkill(view, ADMINISTRATION, told.skill_administration);
    ui::setPhrase(view, label, DevelopmentDirection::of(told.newDevDirection).announcement);
}

void OfficePage::showOfficeAnnouncement(Widget* view, const wire::GetDevGoodsInfoResult& told) {
    showAnnouncement(view, "label_content", told);
    if (Demands::areMet(told)) removeBlock(view, "panel_unreward");  // the time that is left, too
    ui::setMoney(ui::find(view, "label_silver_num"), "", told.rewardCoins);
    ui::setNumber(ui::find(view, "label_r_num"), "", told.rewardFame);
    // removeBlock has done this already if it ran; this call serves the list that kept all its
    // blocks.
    ui::addListViewBar(view, "listview_content");
}

void OfficePage::firstDaybuttonChange() {
    Widget* view = screen.openView(POLICY_VIEW);
    ui::setPhrase(view, "label_content", "TIP_PALACE_CHANGE_POLICY_TEXT_MORE_TIMES");
    ui::onTap(view, "button_no", [this] { screen.closeView(POLICY_VIEW); });
    // Forgets the choice from an earlier opening and puts out all the lights, so that it cannot be
    // confirmed unseen.
    chooseDirection(0);
}

void OfficePage::chooseDirection(int number) {
    // Number 2 lights the button at index 1, and 0 matches none.
    m_chosenDevDirection = number;
    for (int index = 0; index < std::ssize(POLICY_BUTTONS); ++index)
        ui::show(ui::find(screen.getViewRoot(POLICY_VIEW), POLICY_BUTTONS[index]), "image_light_effect_2",
            index + 1 == number);
}

void OfficePage::confirmDirection() {
    // 0 means that nothing is chosen yet. The view stays open, so the player can still choose.
    if (m_chosenDevDirection == 0) return UIInform::openConfirmYes(screen, "TIP_PALACE_CHOOSE_WAY_ASK");
    request::changeDevDir(m_chosenDevDirection, &screen);
    screen.closeView(POLICY_VIEW);
}

void OfficePage::directionChanged() {
    // The result itself is not used here; the new direction is read from the palace data that this
    // brings.
    request::getPalaceInfo(withoutLoading(&screen));
    UIInform::openConfirmYes(screen, "TIP_PALACE_CHANGE_DIRECT_SUCCESS");
}

}  // namespace palace
