/*
 * Shows the player's insurance and lets its time run down, or shows an introduction while there is
 * none. The status comes from the bank's info through hear or from a purchase through bought; both
 * go through setStatus, which starts a timer of one second. The timer may run only while a status
 * is present, because insuranceLeftTime reads it without a check. The offer kept by hear is what
 * the purchase dialog gets when it opens.
 */
#include "ui/screens/bank/insurance_page.h"

#include <algorithm>

#include "data/models/reading.h"
#include "engine/core/wall_clock.h"
#include "ui/framework/clocks.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "wire/bank.h"

namespace bank {

namespace {

constexpr const char* INSURANCE_VIEW = "bank/navrelUI_bank_insurance.csb";
constexpr const char* COUNTDOWN = "insuranceLeftTime";
constexpr Colour COVERED = {46, 125, 50}, UNCOVERED = {183, 28, 28};

// By BankInsuranceStatus::State.
constexpr struct {
    const char *title, *changeButton;
    Colour colour;
} STATE_LOOKS[] = {
    {"TIP_BANK_MY_INSURANCE_PANEL_TITLE_1", "TIP_BANK_INSURANCE_CHANGE_PLAN_TITLE_1", COVERED},
    {"TIP_BANK_MY_INSURANCE_PANEL_TITLE_2", "TIP_BANK_INSURANCE_CHANGE_PLAN_TITLE_2", UNCOVERED},
    {"TIP_BANK_MY_INSURANCE_PANEL_TITLE_3", "TIP_BANK_INSURANCE_CHANGE_PLAN_TITLE_2", UNCOVERED},
};

std::string daysAndClock(int64_t seconds) {
    // An expired insurance has -1 second left, which is shown as zero. With days of 86,400
    // seconds, 90,061 seconds split into 1 day and 3,661 seconds for the clock.
    seconds = std::max<int64_t>(seconds, 0);
    return ui::numSegment(seconds / ui::DAY) + ui::phrase("TIP_PALACE_TIME_DOWN_DAY_2") + " " +
           ui::clockText(seconds % ui::DAY);
}

}  // namespace

const ButtonTable<InsurancePage> InsurancePage::buttons = {
    {"button_buy", &InsurancePage::openDialog},
    {"button_plane_change", &InsurancePage::askToChangePlan},
};

const ReplyTable<InsurancePage> InsurancePage::replies = {
    on<wire::BuyInsuranceResult>(&InsurancePage::bought),
};

InsurancePage::InsurancePage(UIBasicLayer& bank) : ScreenPart(bank) {
    use(buttons, replies);
}

Widget* InsurancePage::view() const {
    return screen.getViewRoot(INSURANCE_VIEW);
}

void InsurancePage::close() {
    screen.closeView(INSURANCE_VIEW);
}

void InsurancePage::hear(const wire::GetBankInfoResult& info) {
    m_offer.plans = collect(info.insurane, info.n_insurane, [](const wire::InsuranceItem& plan) {
        return InsurancePlan{
            plan.insurePercent, plan.feeFactor, plan.useNTicket != 0, plan.protectDelegatePrice};
    });
    m_offer.delegateActived = info.delegateActived;
    if (const wire::InsuranceItemStatus* own = info.myInsurance) {
        setStatus({own->leftAmount, own->totalAmount, own->leftTimeInSeconds, own->percent,
            own->protectDelegate != 0});
    } else if (!m_hasBought) {
        m_pInsuranceTime.reset();
        screen.cancel(COUNTDOWN);
    }
}

void InsurancePage::setStatus(const BankInsuranceStatus& status) {
    // The status is stored before the timer starts, since a tick reads it at once.
    m_pInsuranceTime = status;
    screen.every(COUNTDOWN, 1, [this](double) { insuranceLeftTime(); });
}

void InsurancePage::enterInsuranceModule() {
    ui::setPhrase(screen.openView(INSURANCE_VIEW), "label_insurance_content",
        "TIP_BANK_INSURANCE_INTRODUCTION_CONTENT");
    showMyInsuranceInfo();
}

void InsurancePage::showMyInsuranceInfo() {
    ui::show(view(), "panel_introduction", !m_pInsuranceTime);
    ui::show(view(), "panel_myinsurance", m_pInsuranceTime.has_value());
    if (!m_pInsuranceTime || !view()) return;
    // This fills in the title, the button and the times. What follows doesn't change from one
    // second to the next and is written here.
    insuranceLeftTime();
    const BankInsuranceStatus& status = *m_pInsuranceTime;
    ui::show(view(), "label_status", status.protectDelegate);
    ui::show(view(), "label_status_2", !status.protectDelegate);
    ui::setMoney(view(), "label_maxc_num", status.totalAmount);
    ui::placeBefore(view(), "panel_maxc/image_silver", "label_maxc_num");
    ui::setMoney(view(), "label_c_num", status.compensated());
    ui::placeBefore(view(), "panel_compensated/image_silver", "label_c_num");
    ui::setText(view(), "label_each_num", ui::inPercent(status.percent));
}

// It counts on while another page is open.
void InsurancePage::insuranceLeftTime() {
    BankInsuranceStatus& status = *m_pInsuranceTime;
    // The count goes down to -1 and rests there, because state() takes 0 as still running. From 0
    // the next call gives -1, and the insurance has expired.
    if (status.leftTimeInSeconds >= 0) --status.leftTimeInSeconds;
    if (!view()) return;
    // The rest is still drawn after the timer is cancelled, so the final state gets on the screen.
    if (status.state() != BankInsuranceStatus::State::active) screen.cancel(COUNTDOWN);
    // The state's number picks the row: active is 0, expired 1 and usedUp 2. The rows must keep
    // the order of the enum.
    const auto& look = STATE_LOOKS[int(status.state())];
    ui::setPhrase(view(), "button_plane_change", look.changeButton);
    ui::setPhrase(view(), "label_bank_savings", look.title);
    ui::setColour(view(), "label_bank_savings", look.colour);
    ui::setText(view(), "label_event_0", daysAndClock(status.leftTimeInSeconds));
    ui::setText(view(), "label_time_num", ui::dateTimeText(wallClock::seconds()));
}

void InsurancePage::askToChangePlan() {
    UIInform::askBeforeLoss(screen,
        {"TIP_BANK_CHANGE_INSURE_ASK_TITLE", "TIP_BANK_CHANGE_INSURE_ASK_CONTENT"}, [this] { openDialog(); });
}

void InsurancePage::bought(const wire::BuyInsuranceResult& reply) {
    m_hasBought = true;
    // The new cover is both what is left and the total, so compensated() starts at 0.
    setStatus({reply.count, reply.count, reply.leftTimeInSeconds, reply.percent, reply.protectDelegate != 0});
    showMyInsuranceInfo();
    UIInform::openViewAutoClose(screen, "TIP_BANK_BUY_INSURANCE_SUCC");
}

}  // namespace bank
