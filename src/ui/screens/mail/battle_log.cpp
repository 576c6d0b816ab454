/*
 * Shows the raids made on the player and lets him strike back. A tap on the tab only sends a
 * request; the page is switched when the answer arrives, and its rows are drawn from that answer.
 * A row's revenge button hands the raid's id to the shared revenge code, and the server's answer
 * comes back through the reply table as a start or a refusal.
 */
#include "ui/screens/mail/battle_log.h"

#include <memory>

#include "net/requests/pirates.h"
#include "ui/common/players/revenge.h"
#include "ui/framework/clocks.h"
#include "ui/framework/foreign_text.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/mail/email.h"
#include "wire/pirates.h"

const ButtonTable<BattleLog> BattleLog::buttons = {{"button_battlelog", &BattleLog::ask}};

const ReplyTable<BattleLog> BattleLog::replies = {
    on<wire::GetLootPlayerLogResult>(&BattleLog::openBattleLogView),
    on<wire::FindLootPlayerResult>(&BattleLog::startRevenge, &BattleLog::revengeRefused),
};

BattleLog::BattleLog(UIEmail& mail) : ScreenPart(mail), mail(mail) {
    use(buttons, replies);
}

void BattleLog::ask() {
    constexpr int RAIDS_SUFFERED = 0, ALL_OF_THEM = 1;
    request::getLootPlayerLog(RAIDS_SUFFERED, ALL_OF_THEM, &screen);
}

void BattleLog::openBattleLogView(const wire::GetLootPlayerLogResult& log) {
    mail.showPage(EMAIL_PAGE_BATTLELOG, log.n_log == 0);
    // The row callback shares ownership of this copy, so a raid can still be drawn after this
    // method has returned, whatever becomes of the reply.
    const std::shared_ptr<const wire::GetLootPlayerLogResult> kept = wire::copy(log);
    ui::fillTable(mail.listView(), "listview_mail", "image_log_1", int(log.n_log),
        [this, kept](Widget* row, int index) { showRaid(row, *kept->log[index]); }, {.gap = 6});
}

void BattleLog::showRaid(Widget* row, const wire::LootLog& raid) {
    constexpr int RAIDER_WON = 1;
    const wire::CharacterInfo& raider = *raid.peerInfo;
    ui::setFlag(row, "image_flag", raider.nation);
    ui::setOneLine(row, "label_name", raider.heroName);
    ui::setLevel(row, "label_lv", raider.level);
    ui::setNumber(row, "label_looted_num", raid.coins);
    ui::setText(row, "label_time", ui::agoText(raid.secondsAgo));
    // The result is told from the raider's side: 1 means that he won, so the player sees the lost
    // label; any other value shows the won label.
    ui::show(row, "label_won", raid.result != RAIDER_WON);
    ui::show(row, "label_lose", raid.result == RAIDER_WON);
    ui::onTap(row, "button_revenge", [this, id = raid.id] { ui::askForRevenge(screen, id); });
    ui::setActive(row, "button_revenge", raider.lootForbid != 1);
}

void BattleLog::startRevenge(const wire::FindLootPlayerResult& revenge) {
    ui::startRevenge(screen, revenge);
}

// Code 1 has its own text here; the other codes go to the shared revenge code.
void BattleLog::revengeRefused(int code) {
    constexpr int HAS_NO_SHIP = 1;
    if (code == HAS_NO_SHIP) return UIInform::openConfirmYes(screen, "TIP_LOOT_PLAYER_HAVE_NO_SHIP");
    ui::tellRevengeRefused(screen, code);
}
