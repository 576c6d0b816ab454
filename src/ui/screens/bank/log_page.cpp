/*
 * Shows the log of an account: open brings up the view and sends the request, and the reply fills
 * the table later. The flag that open stores decides which account is asked for, how long an
 * item's name may be and whether the member is named, so it has to be set before the rows are
 * filled.
 */
#include "ui/screens/bank/log_page.h"

#include "data/legacy/shop_data.h"
#include "net/requests/bank.h"
#include "ui/framework/clocks.h"
#include "ui/framework/foreign_text.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/screens/bank/item_views.h"
#include "ui/screens/bank/log_entry.h"
#include "wire/bank.h"

namespace bank {

namespace {

constexpr const char* LOG_VIEW = "bank/navrelUI_bank_logguild.csb";
constexpr const char* LOG_LIST = "listview_log";

// An entry says nothing of the item's kind, so the item table supplies it, and whatever has no
// pop-up of its own counts as a plain item. The itemId is used as an index without a check, so
// call this only for entries of silver or of an item.
ui::ShownThing thingMoved(const BankLogEntry& entry) {
    if (entry.isSilver()) return {ThingKind::special, int(CurrencyItem::silver)};
    const auto kind = ThingKind(tables().m_items[entry.itemId].type);
    const bool hasOwnPopUp = kind == ThingKind::shipEquipment || kind == ThingKind::drawing;
    return {hasOwnPopUp ? kind : ThingKind::item, entry.itemId};
}

}  // namespace

const ReplyTable<LogPage> LogPage::replies = {
    on<wire::GetBankLogResult>(&LogPage::updateLogView, "TIP_BANK_LOG_FAIL"),
};

LogPage::LogPage(UIBasicLayer& bank) : ScreenPart(bank) {
    use(replies);
}

void LogPage::open(bool isPersonal) {
    m_bPersonal = isPersonal;
    screen.openView(LOG_VIEW);
    request::getBankLog(isPersonal, &screen);
}

void LogPage::close() {
    screen.closeView(LOG_VIEW);
}

void LogPage::updateLogView(const wire::GetBankLogResult& reply) {
    Widget* view = screen.getViewRoot(LOG_VIEW);
    // The texts are copied out of the reply, because rows are filled as they come into view, when
    // the reply may be gone.
    ui::fillTable(view, LOG_LIST, "panel_log_row",
        std::vector<std::string>(reply.log, reply.log + reply.n_log),
        [this](Widget* row, const std::string& text) { itemInfoForLogView(row, BankLogEntry::read(text)); },
        {.gap = 6, .page = {m_bPersonal}});
    ui::showHint(view, LOG_LIST, reply.n_log > 0 ? "" : ui::phrase("TIP_PALACE_NOT_RANK"));
}

void LogPage::itemInfoForLogView(Widget* row, const BankLogEntry& entry) {
    // Without a time both labels stay as the row has them.
    if (entry.time) {
        ui::setText(row, "label_time_1", ui::dateText(*entry.time));
        ui::setText(row, "label_time_2", ui::localTime(*entry.time, "%H:%M:%S"));
    }
    // A type outside 1 to 4, such as the 0 of an unreadable entry, ends here, before its itemId is
    // looked up.
    if (!entry.isSilver() && !entry.isItem()) return ui::hide(row, "button_good_bg");

    const ui::ShownThing thing = thingMoved(entry);
    ui::setThing(row, {.icon = "image_goods", .frame = "image_goods_bg"}, thing);
    if (entry.isSilver()) {
        ui::setIcon(row, "image_goods", getItemIconPath(thing.id));
        ui::setPhrase(row, "label_goods_name", "TIP_BANK_SILVER");
        ui::setCount(row, "label_goods_num", entry.count);
    } else {
        ui::setText(row, "label_goods_name", logItemName(getThingName(thing.kind, thing.id), m_bPersonal));
        ui::setCount(row, "label_goods_num", entry.count);
    }
    ui::setPhrase(row, "label_take_or_deposit", entry.isDeposit() ? "TIP_BANK_DEPOSIT" : "TIP_BANK_WITHDRAW");
    if (!m_bPersonal && !entry.member.empty()) ui::setOneLine(row, "label_name", " [" + entry.member + "]");
    // The entry is a temporary that is gone once the row is filled, so the tap keeps its own copy
    // of the thing.
    ui::onTap(row, "button_good_bg", [this, thing] { showDetails(screen, thing.kind, thing.id); });
}

}  // namespace bank
