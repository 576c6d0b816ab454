/*
 * Leads the player from the summary of an absence to the list of robberies and on to a revenge.
 * The opening door lays the report over its owner and fills the summary from AccountData. The
 * continue button then asks the server for the log, and the reply table brings the answer back to
 * fill the list. A row's revenge button sends its request under the entry's id, and the reply
 * either starts the fight or tells why not. Closing reports the job as ended to the owner, so that
 * must happen while the report still has its parent.
 */
#include "ui/screens/sailing/reports/offline.h"

#include "core/doors/quest_book.h"
#include "core/doors/sea_map.h"
#include "data/models/account.h"
#include "data/models/hero.h"
#include "data/models/reading.h"
#include "engine/actions/actions.h"
#include "net/protocol.h"
#include "net/requests/pirates.h"
#include "ui/common/notices/help.h"
#include "ui/common/players/revenge.h"
#include "ui/framework/clocks.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/story_fades.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/sailing/fight_comparison.h"
#include "wire/pirates.h"

namespace {

constexpr const char* SUMMARY = "sailing/navrelUI_sailing_offlineresult1.csb";
constexpr const char* LOG = "sailing/navrelUI_sailing_offlineresult2.csb";
constexpr const char* COMPARISON = "sailing/navrelUI_sailing_startrob.csb";
// Results 2 to 4 count as attacks beaten off.
constexpr int ROBBED = 1, LAST_KIND_OF_DEFENCE = 4;  // an entry's result

const Hang hang(doors::openOffLineDelegateLayer, &UIOffLine::openOffLineDelegateLayer);

}  // namespace

// The entry must have its peerInfo. lootForbid becomes isProtected, which later turns off the
// row's revenge button.
Robbery Robbery::of(const wire::LootLog& entry) {
    const wire::CharacterInfo& peer = *entry.peerInfo;
    return {entry.id, peer.heroName, peer.level, peer.nation, entry.coins, entry.secondsAgo, entry.result,
        peer.lootForbid != 0};
}

const ButtonTable<UIOffLine> UIOffLine::buttons = {
    {"button_continue_1", &UIOffLine::goOn},
    {"button_yes", &UIOffLine::close},
    {"button_bank_info",
        [](UIOffLine& report) {
            report.explain("TIP_OUTLINEDELEGATE_TITLE", "TIP_OUTLINEDELEGATE_CONTENT");
        }},
    {"button_rob_info",
        [](UIOffLine& report) {
            report.explain("TIP_SAILING_BATTLE_NOT_LOSE_TITLE", "TIP_SAILING_BATTLE_NOT_LOSE_CONTENT");
        }},
};

const ReplyTable<UIOffLine> UIOffLine::replies = {
    on<wire::GetLootPlayerLogResult>(&UIOffLine::showRevengeResult),
    on<wire::FindLootPlayerResult>(&UIOffLine::openFightEvent, &UIOffLine::revengeRefused),
};

// The reference held here keeps the report alive while showdelegateResult may remove it from its
// owner. False tells the caller that nothing was opened.
bool UIOffLine::openOffLineDelegateLayer(Node& owner) {
    const auto report = make<UIOffLine>();
    ui::layOver(owner, report);
    return report->showdelegateResult();
}

void UIOffLine::openBattleView(const wire::EngageInFightResult& fight, const Robbery& robbery) {
    Widget* view = openView(COMPARISON);
    showFightComparison(view, fight, {robbery.nation, robbery.name}, 1);
    ui::setPhrase(view, "labe_ranson", "TIP_SAILING_BATTLE_NOT_LOSE");
    ui::placeAfter(view, "button_rob_info", "labe_ranson");
}

bool UIOffLine::showdelegateResult() {
    Widget* view = openView(SUMMARY);
    if (!view) {
        remove();
        return false;
    }
    setName("UIOffLine");
    use(buttons, replies);
    view->setOpacity(127);
    view->run(act::fadeIn(0.5));

    const AccountData& account = AccountData::getInstance();
    // Only a gain gets a plus: 1500 is shown with one, 0 without.
    ui::setText(view, "label_hosted_num",
        (account.delegateCoins > 0 ? "+" : "") + ui::numSegment(account.delegateCoins));
    ui::placeBefore(view, "image_silver_4", "label_hosted_num", 6);
    ui::setNumber(view, "label_hosted_num_0", account.attackedTimes);
    ui::setPhrase(view, "panel_attacked/label_hosted", "TIP_OUTLINE_DELEGATE_REPORT_TIMES_LABEL");
    return true;
}

// The list of the robberies comes first, but only if the server has it.
void UIOffLine::goOn() {
    // The flag is set only when there were attacks. After 3 attacks the first press asks for the
    // log and the second goes on to the task notice, even if no log ever came. Without attacks the
    // first press goes on at once.
    if (AccountData::getInstance().attackedTimes != 0 && !std::exchange(m_hasAskedForLog, true))
        return request::getLootPlayerLog(0, 0, this);
    UIManager::PushUI(_UI_TASKNOTICE);
    close();
}

void UIOffLine::close() {
    closeAllViews();
    // Must come before remove, after which there is no parent to tell.
    if (auto* owner = as<UIBasicLayer>(parent())) owner->notifyCompleted(JOB_OFFLINE_REPORT);
    remove();
}

void UIOffLine::showRevengeResult(const wire::GetLootPlayerLogResult& log) {
    ui::fillTable(openView(LOG), "listview_content", "image_log_1", collect(log.log, log.n_log, Robbery::of),
        [this](Widget* row, const Robbery& robbery) { showRobbery(row, robbery); }, {.gap = 6});
}

void UIOffLine::showRobbery(Widget* row, const Robbery& robbery) {
    ui::setText(row, "label_name", ui::literally(robbery.name));
    ui::setLevel(row, "label_lv", robbery.level);
    ui::setFlag(row, "image_flag", robbery.nation);
    ui::setText(row, "label_looted_num", ui::numSegment(robbery.coins));
    ui::placeAfter(row, "label_looted_num", "image_silver", 6);
    ui::setText(row, "label_time", ui::agoText(robbery.secondsAgo));
    // Result 1 shows the defeat and the revenge button, 2 to 4 show only the victory. With other
    // numbers the row keeps what its layout shows.
    if (robbery.result >= ROBBED && robbery.result <= LAST_KIND_OF_DEFENCE) {
        ui::show(row, {"label_lose", "button_revenge"}, robbery.result == ROBBED);
        ui::show(row, "label_won", robbery.result != ROBBED);
    }
    // The id is copied, because the tap comes long after the robbery passed in here is gone.
    ui::onTap(row, "button_revenge", [this, id = robbery.id] { ui::askForRevenge(*this, id); });
    ui::setActive(row, "button_revenge", !robbery.isProtected);
}

void UIOffLine::revengeRefused(int code) {
    ui::tellRevengeRefused(*this, code);
}

void UIOffLine::openFightEvent(const wire::FindLootPlayerResult& revenge) {
    // If no fight starts, the report and its parent stay as they are. Otherwise the parent is
    // hidden, and this report with it, and its message callbacks are unregistered.
    if (!ui::startRevenge(*this, revenge)) return;
    parent()->setVisible(false);
    protocol().unregisterMessageCallback(*parent());
}

void UIOffLine::explain(const char* title, const char* text) {
    ui::flushInfoBtnView(*this, title, text);
}
