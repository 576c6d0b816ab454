/*
 * Shows the hired captains on a page and the captains for hire in a dialog over it, both drawn
 * from the page's own copies of what the server sent. take() fills the two lists and starts the
 * renewal countdown, so it has to run before open() draws anything. Taps only send requests; the
 * lists change when a reply arrives, and the handler then redraws what it replaced. A renewal that
 * comes while the dialog is closed is remembered in isOfferNew until tick() finds a moment to show
 * it.
 */
#include "ui/screens/tavern/captains_page.h"

#include "net/reply.h"
#include "net/requests/tavern.h"
#include "ui/common/looks/skill_icons.h"
#include "ui/common/money/gold_payment.h"
#include "ui/framework/clocks.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/open_views.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"
#include "wire/shared.h"
#include "wire/tavern.h"

namespace tavern {

namespace {

constexpr const char* VIEW = "tarven/navrelUI_tarven_hire.csb";
constexpr const char* FIRE_DIALOG = "tarven/navrelUI_tarven_hire_confirmfire.csb";
constexpr const char* HIRE_DIALOG = "tarven/navrelUI_tarven_hire_dialog.csb";
constexpr const char* RECEIPT = "common/navrelUI_common_result.csb";
constexpr const char *LIST = "listview_captain", *ROW = "panel_captain";
constexpr float GAP = 8;

// Copies the record field by field, so the page keeps no pointer into the reply. Each skill also
// carries the captain's id and its kind, which the skill's own display gets along with it.
Captain captainOf(const wire::BarCaptainDefine& record) {
    Captain captain = {record.id, record.uniqueId, record.level, record.salary, record.position, {}};
    for (const wire::SkillDefine& skill : wire::list(record.skills, record.n_skills))
        captain.skills.push_back({skill.id, skill.level, SkillKind::captain, record.id});
    return captain;
}

std::vector<Captain> captainsOf(wire::BarCaptainDefine** records, size_t count) {
    std::vector<Captain> captains;
    for (const wire::BarCaptainDefine& record : wire::list(records, count))
        captains.push_back(captainOf(record));
    return captains;
}

// Shared by the rows of both lists and the dismissal dialog. An idle captain, with a position
// below 1, has no number to show, so its icon is not even looked up.
void showCaptain(Widget* view, const Captain& captain) {
    ui::setIcon(view, "image_captain_head", getCompanionIconPath(captain.id, true));
    ui::setLevel(view, "label_lv", captain.level);
    ui::setText(view, "label_name", getCompanionName(captain.id, true));
    ui::setText(view, "label_wage", ui::perDay(captain.salary));
    ui::show(view, "image_num", captain.position >= 1);
    if (captain.position >= 1) ui::setIcon(view, "image_num", getPositionIconPath(captain.position));
}

}  // namespace

const ReplyTable<CaptainsPage> CaptainsPage::replies = {
    on<wire::FireCaptainResult>(&CaptainsPage::deleteMyCaptain, "TIP_PUP_FLUSH_CAPTAINLIST_FAIL"),
    on<wire::GetCaptainResult>(&CaptainsPage::addMyCaptains, &CaptainsPage::hiringRefused),
    on<wire::RefreshCaptainListResult>(&CaptainsPage::renewed, &CaptainsPage::renewalRefused),
};

CaptainsPage::CaptainsPage(UIBasicLayer& tavern, Visit& visit) : Page(tavern, visit, VIEW) {
    use(replies);
}

// Replaces both lists at once and restarts the countdown from the time left that came with them.
void CaptainsPage::take(const wire::GetBarInfoResult& info) {
    myCaptains = captainsOf(info.myCaptain, info.n_myCaptain);
    shopCaptains = captainsOf(info.barCaptain, info.n_barCaptain);
    renewal.start(info.disToCaptainFinish);
}

void CaptainsPage::open() {
    ui::onTap(slideIn(), "button_hire", [this] { flushShopCaptains(); });
    flushMyCaptains();
}

// The free renewal is requested when the countdown reports its end; the answer comes to renewed(),
// or to renewalRefused().
void CaptainsPage::tick() {
    if (renewal.tick()) request::refreshCaptainList(FREE, &screen);
    ui::setText(hireDialog(), "label_time", timeOfDayText(renewal.seconds()));
    const std::vector<WeakPtr<Node>> tavern = {
        screen.getView(MAIN_VIEW), screen.getView(TOP_LAYER), screen.getView(VIEW)};
    // If something else is open over the tavern, the flag stays set and the next tick tries again.
    // flushShopCaptains() clears it, so one renewal opens the dialog by itself only once.
    if (isOfferNew && ui::isWayClear(tavern)) flushShopCaptains();
}

// The widgets are numbered from 1: with two skills, images 1 and 2 are filled and 3 is hidden. A
// fourth skill would not appear here.
void CaptainsPage::showSkills(Widget* row, const std::string& images, const Captain& captain) {
    constexpr size_t SHOWN = 3;
    for (size_t at = 0; at < SHOWN; ++at) {
        Widget* image = ui::find(row, images + std::to_string(at + 1));
        // Visibility is set for the empty places too, so a row filled again for a captain with
        // fewer skills does not keep a former picture.
        ui::show(image, "", at < captain.skills.size());
        if (at >= captain.skills.size()) continue;
        const SKILL_DEFINE skill = captain.skills[at];
        ui::showSkill(image, skill);
        ui::explainSkill(screen, image, skill);
    }
}

void CaptainsPage::flushMyCaptains() {
    constexpr int MOST_CAPTAINS = 30;  // only the server holds the player to it
    ui::setText(view(), "label_title",
        ui::phrase("TIP_TARVEN_CAPTAIN_HIRED") + " (" + ui::fraction(std::ssize(myCaptains), MOST_CAPTAINS) +
            ")");
    // Exactly one of the list and the notice of having no captains is visible.
    ui::show(view(), LIST, !myCaptains.empty());
    ui::show(view(), "panel_no_captain", myCaptains.empty());
    const auto fillRow = [this](Widget* row, const Captain& captain) {
        // An idle captain shows the idle label in place of his wage: position 0 gives the label,
        // position 2 the silver and the wage.
        const bool isIdle = captain.position < 1;
        showCaptain(row, captain);
        ui::setPhrase(row, "label_idle", "TIP_TARVEN_CAPTAIN_STATUS_IDLE");
        ui::show(row, "label_idle", isIdle);
        ui::show(row, {"image_silver", "label_wage"}, !isIdle);
        showSkills(row, "my_captain_image_skill_", captain);
        // The handler holds its own copy of the captain, since myCaptains may be replaced while
        // the row waits for a tap.
        ui::onTap(row, "button_fire", [this, captain] { openFireCaptainsConfirm(captain); });
    };
    ui::fillTable(view(), LIST, ROW, myCaptains, fillRow, {.gap = GAP});
}

void CaptainsPage::openFireCaptainsConfirm(const Captain& captain) {
    Widget* dialog = screen.openView(FIRE_DIALOG);
    showCaptain(dialog, captain);
    // Without a number the silver icon moves into its place, and the wage follows the icon. This
    // relies on showCaptain() having settled the number's visibility first.
    if (const Widget* number = ui::find(dialog, "image_num"); number && !number->visible())
        ui::setPosition(dialog, "image_silver", number->position());
    ui::placeAfter(dialog, "label_wage", "image_silver");
    // The dialog stays open after this tap; deleteMyCaptain() closes it once the dismissal has
    // succeeded.
    ui::onTap(
        dialog, "button_fire_yes", [this, id = captain.uniqueId] { request::fireCaptain(id, &screen); });
    ui::onTap(dialog, "button_fire_no", [this] { screen.closeView(FIRE_DIALOG); });
}

// The reply brings the whole list of those who remain, so the old one is replaced rather than
// searched for the dismissed captain.
void CaptainsPage::deleteMyCaptain(const wire::FireCaptainResult& reply) {
    screen.closeView(FIRE_DIALOG);
    myCaptains = captainsOf(reply.myCaptains, reply.n_myCaptains);
    flushMyCaptains();
    UIInform::openViewAutoClose(screen, "TIP_PUP_FIRE_CAPTAIN_SUCCESS");
}

// Looked up anew at each use, because the dialog comes and goes; it is null while the dialog is
// not open.
Widget* CaptainsPage::hireDialog() const {
    return screen.getViewRoot(HIRE_DIALOG);
}

// Serves both to open the dialog and to refill it after a hire or a renewal.
void CaptainsPage::flushShopCaptains() {
    // Reads the flag and clears it in one step. A renewed offer is shown from the top, while after
    // a hire the list is not sent back there.
    const bool areAllNew = std::exchange(isOfferNew, false);
    Widget* dialog = screen.openView(HIRE_DIALOG);
    ui::onTap(dialog, "button_cancel", [this] { screen.closeView(HIRE_DIALOG); });
    ui::onTap(dialog, "button_captain_v", [this] {
        ui::askToPayGold(screen,
            {"TIP_PUP_FLUSH_CAPTAIN_TITLE", "TIP_PUP_FLUSH_CAPTAIN_CONTENT",
                visit.barInfo->refreshCaptainCost},
            [this] { request::refreshCaptainList(FOR_GOLD, &screen); });
    });
    const auto hire = [this] {
        // The request names the captain by his index in the offer, not by an id, so shopCaptains
        // must keep the order in which the server sent it.
        if (selected) request::getCaptain(*selected, &screen);
    };
    ui::onTap(dialog, "button_ok", hire, Sound::coins);

    const bool isEmpty = shopCaptains.empty();
    ui::LayoutFormat(dialog, {"label_title", "image_clock", "label_time"}, ui::ICON_GAP);
    ui::setText(
        dialog, "label_time", isEmpty ? ui::clockText(renewal.seconds()) : timeOfDayText(renewal.seconds()));
    ui::show(dialog, LIST, !isEmpty);
    ui::show(dialog, {"label_no_captain_1", "label_no_captain_2"}, isEmpty);
    ui::fillTable(dialog, LIST, ROW, int(shopCaptains.size()),
        [this](Widget* row, int index) { fillShopRow(row, index); }, {.gap = GAP, .fromTop = areAllNew});
    // An index kept from before could now mean another captain, so the choice is dropped, which
    // also disables the hire button.
    select({});
}

void CaptainsPage::fillShopRow(Widget* row, int index) {
    // Guards against a row still being asked for after the offer has shrunk.
    if (index >= std::ssize(shopCaptains)) return;
    showCaptain(row, shopCaptains[index]);
    ui::LayoutFormat(row, {"label_salary", "image_silver", "label_wage"}, ui::ICON_GAP);
    showSkills(row, "shop_captain_image_skill_", shopCaptains[index]);
    // An empty selection equals no index, so then no row is marked.
    ui::show(row, "image_press", index == selected);
    ui::onTap(row, "", [this, index] { select(index); });
}

// The rows are drawn again because the mark has to leave the old row as well as appear on the new
// one.
void CaptainsPage::select(std::optional<int> index) {
    selected = index;
    ui::setActive(hireDialog(), "button_ok", selected.has_value());
    ui::refreshTable(hireDialog(), LIST);
}

// The reply holds the whole remaining offer but only the one captain who joined, so the first list
// is replaced and the second extended. The receipt is opened last, after the hire dialog has been
// refilled.
void CaptainsPage::addMyCaptains(const wire::GetCaptainResult& reply) {
    audio().vplayButtonEffect(Sound::coins);
    shopCaptains = captainsOf(reply.captains, reply.n_captains);
    if (reply.barCaptain) myCaptains.push_back(captainOf(*reply.barCaptain));
    flushMyCaptains();
    flushShopCaptains();

    Widget* receipt = screen.openView(RECEIPT);
    ui::setPhrase(receipt, "label_result", "IDS_TAVERN_CAPTAIN_JOINED");
    ui::setPhrase(receipt, "label_content", "IDS_TAVERN_CAPTAIN_JOINED_TEXT");
    ui::setPhrase(receipt, "label_salary", "TIP_PUP_SAILOR_RECRUIT_COST");
    ui::setMoney(receipt, "label_cost_num", reply.cost);
    ui::placeBefore(receipt, "image_silver_1", "label_cost_num");
    ui::onTap(receipt, "button_captain_yes", [this] { screen.closeView(RECEIPT); });
}

// The click is played for refusals other than a lack of silver, which tellRefusal() is told to
// treat as a case of its own.
void CaptainsPage::hiringRefused(int code) {
    if (isRefusal(code) && code != SILVER_IS_SHORT) audio().vplayButtonEffect(Sound::click);
    tellRefusal(code, "TIP_PUP_BUY_CAPATAIN_FAIL", SILVER_IS_SHORT);
}

// Answers both the free and the paid renewal. The flag is set before the dialog is refilled, so an
// open dialog starts from the top and uses the flag up; otherwise it waits for tick().
void CaptainsPage::renewed(const wire::RefreshCaptainListResult& reply) {
    renewal.start(reply.disToCaptainFinish);
    shopCaptains = captainsOf(reply.captains, reply.n_captains);
    isOfferNew = true;
    if (hireDialog()) flushShopCaptains();
}

// The countdown learns of the refusal as well as the player.
void CaptainsPage::renewalRefused(int code) {
    renewal.refused(code);
    tellRefusal(code, "TIP_PUP_FLUSH_CAPTAINLIST_FAIL", GOLD_IS_SHORT);
}

}  // namespace tavern
