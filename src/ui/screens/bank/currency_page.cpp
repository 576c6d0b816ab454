/*
 * Moves silver between the player's purse and a bank account, and from a guild's account to a
 * member. A typed amount is first checked for objections; a deposit is then requested at once,
 * while a withdrawal or a gift passes through a question about its fee. The shared BankAccount is
 * booked in the reply handlers, not on sending, and the labels are redrawn from it.
 * flushMyCoinGold must have opened the view and attached the amount field before the buttons can
 * read an amount.
 */
#include "ui/screens/bank/currency_page.h"

#include "data/models/hero.h"
#include "net/reply.h"
#include "net/requests/bank.h"
#include "ui/common/notices/costs.h"
#include "ui/common/story/story_steps.h"
#include "ui/common/typing/typed_amount.h"
#include "ui/framework/numbers.h"
#include "ui/framework/story_fades.h"
#include "ui/screens/bank/cost_question.h"
#include "wire/bank.h"

namespace bank {

namespace {

constexpr const char* CURRENCY_VIEW = "bank/navrelUI_bank_currency.csb";

}  // namespace

// Each sounds by its outcome.
const ButtonTable<CurrencyPage> CurrencyPage::buttons = {
    {"button_money_deposit", &CurrencyPage::deposit, Sound::none},
    {"button_money_take", &CurrencyPage::take, Sound::none},
    {"button_money_give", &CurrencyPage::give, Sound::none},
};

const ReplyTable<CurrencyPage> CurrencyPage::replies = {
    on<wire::DepositMoneyResult>(&CurrencyPage::deposited),
    on<wire::WithdrawMoneyResult>(&CurrencyPage::withdrawn, &CurrencyPage::withdrawalRefused),
};

CurrencyPage::CurrencyPage(UIBasicLayer& bank, BankAccount& account, MemberPicker& members)
    : ScreenPart(bank), account(account), members(members) {
    use(buttons, replies);
}

Widget* CurrencyPage::view() const {
    return screen.getViewRoot(CURRENCY_VIEW);
}

void CurrencyPage::close() {
    screen.closeView(CURRENCY_VIEW);
}

// A view that is still open is closed first; it may be the one that showHaveNoGuild left with its
// content hidden. The field has to be attached to the new view, and the calls after it look that
// view up by name, so openView must come before them.
void CurrencyPage::flushMyCoinGold() {
    close();
    m_typed.attach(screen.openView(CURRENCY_VIEW), "label_currency_num");
    ui::setText(view(), "label_input_1", ui::withDecimals(account.taxPercent, 0) + "%");
    updateMoneyView();
    hideTakeButton();
}

void CurrencyPage::showHaveNoGuild() {
    ui::hide(screen.openView(CURRENCY_VIEW), "panel_content");
    ui::show(view(), "panel_centent_guild_no");
    ui::setPhrase(view(), "label_no_found_1_1", "TIP_BANK_TO_BANK_FAILED");
    ui::setPhrase(view(), "label_no_found_2_1", "TIP_BANK_JOIN_OR_CREATE_GUILD");
}

void CurrencyPage::updateMoneyView() {
    ui::setMoney(view(), "label_silver_num_have", account.balance);
    ui::setMoney(view(), "label_input_1_0", account.largestWithdrawal());
}

// The scene file has the guild's three buttons. The player's two stand under the ends of the amount's frame.
void CurrencyPage::hideTakeButton() {
    ui::show(view(), "button_money_take", account.mayTakeSilver);
    ui::show(view(), "button_money_give", account.mayTakeSilver && !account.isPersonal);
    ui::show(view(), "label_content_take_no", !account.mayTakeSilver);
    ui::setPhrase(view(), "label_content_take_no", "TIP_BANK_CANNOT_TAKE_MONEY");

    Widget *deposit = ui::find(view(), "button_money_deposit"), *take = ui::find(view(), "button_money_take");
    const Widget* frame = ui::find(view(), "image_input_bg");
    if (!account.isPersonal || !deposit || !take || !frame) return;
    // With centred anchors this puts each button flush with an end of the frame. A frame of 400
    // and a button of 100 give 150, so the two stand 150 to the left and right of the frame's x.
    // The deposit button's width serves for both.
    const float toEnd = (frame->size().width - deposit->size().width) / 2;
    deposit->setX(frame->position().x - toEnd);
    take->setX(frame->position().x + toEnd);
}

void CurrencyPage::deposit() {
    const int64_t amount = m_typed.take();
    m_typed.closePad();
    if (ui::acceptsUnless(screen, BankAccount::objectionToDeposit(amount, hero().coins())))
        request::depositMoney(amount, account.isPersonal, &screen);
}

void CurrencyPage::take() {
    const int64_t amount = m_typed.take();
    m_typed.closePad();
    if (ui::acceptsUnless(screen, account.objectionToWithdrawal(amount))) askAboutFee(amount, {});
}

void CurrencyPage::give() {
    const int64_t amount = m_typed.take();
    // The amount is captured by value, so it stays the one checked here while the player looks for
    // a receiver.
    if (ui::acceptsUnless(screen, account.objectionToGift(amount), Sound::none))
        members.open([this, amount](const Member& receiver) { askAboutFee(amount, receiver); });
}

void CurrencyPage::askAboutFee(int64_t amount, const Member& receiver) {
    const CostQuestion question = {.title = "IDS_UNION_BANK",
        .text = account.isPersonal ? "TIP_PENSON_BANK_FEE_RATES" : "TIP_UNION_BANK_FEE_RATES",
        .cost = account.fee(amount),
        .mode = CostMode::fee};
    askAboutCost(screen, question, "button_ok", [this, amount, receiver] {
        // The limit is checked at the yes, not before the question, so a balance that changed
        // meanwhile counts. Too large an amount leads to a second question instead of a request.
        if (amount > account.largestWithdrawal()) return offerLargest(receiver);
        m_sTargetName = receiver.name;
        request::withdrawMoney(amount, account.isPersonal, receiver.cid, &screen);
    });
}

// The balance can't bear the amount together with its fee.
void CurrencyPage::offerLargest(const Member& receiver) {
    const int64_t largest = account.largestWithdrawal();
    const CostQuestion question = {.title = "IDS_INSUFFICIENT_BALANCE",
        .text = "TIP_UNION_BANK_FEE_INSUFFICIENT",
        .cost = largest,
        .mode = receiver.cid ? CostMode::giveAll : CostMode::withdrawAll};
    // A yes returns to askAboutFee with the largest amount, which passes the check there unless
    // the balance has changed, so the two questions do not go round in circles. With nothing to
    // withdraw it ends in a message.
    ui::flushSilverConfirmView(screen, question, [this, largest, receiver] {
        if (largest <= 0) return UIInform::openConfirmYes(screen, "TIP_BANK_TAKE_INPUT_TOO_MUCH");
        askAboutFee(largest, receiver);
    });
}

void CurrencyPage::deposited(const wire::DepositMoneyResult&, const wire::DepositMoney& asked) {
    // Another account may be meant than the one held now, and then its balance must stay as it is.
    // The sum comes from the request, since the reply is not read.
    if (account.isMeantBy(asked.isPersonal)) account.deposited(asked.money);
    updateMoneyView();
    UIInform::openViewAutoClose(screen, "TIP_BANK_DESPOIT_MONEY_SUCCESS");
}

void CurrencyPage::withdrawn(const wire::WithdrawMoneyResult&, const wire::WithdrawMoney& asked) {
    if (account.isMeantBy(asked.isPersonal)) account.withdrawn(asked.money);
    updateMoneyView();
    members.close();
    // A story step that plays takes the place of the success message. The booking above is done
    // either way.
    if (playsMainTask()) return;
    if (asked.has_target_cid)
        UIInform::openViewAutoClose(screen, "TIP_GUILD_SEND_SUCCEED_MONEY", {.player = m_sTargetName});
    else
        UIInform::openViewAutoClose(screen, "TIP_BANK_WITHDRAW_MONEY_SUCCESS");
}

void CurrencyPage::withdrawalRefused(int code, const wire::WithdrawMoney& asked) {
    if (!isRefusal(code)) return;
    UIInform::openConfirmYes(
        screen, asked.has_target_cid ? "TIP_NO_MONEY_SEND_TITLE" : "TIP_BANK_GET_MONEY_FAIL");
}

// The story may have been waiting for a withdrawal. No panel of the bank makes way for it.
bool CurrencyPage::playsMainTask() {
    ui::addNeedControlWidgetForHideOrShow(nullptr, true);
    return ui::playMainTaskStep();
}

}  // namespace bank
