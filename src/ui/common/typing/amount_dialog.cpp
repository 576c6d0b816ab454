/*
 * Opens one view for three kinds of amount and adapts its texts and pictures to the purpose.
 * InitNumPad ties the AmountField to that view, passes the typed number to `accepts` on a yes, and
 * slides the pad in at once. A yes does not close the view by itself; that takes close().
 */
#include "ui/common/typing/amount_dialog.h"

#include "ui/framework/screen.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"

namespace {

constexpr const char* AMOUNT_VIEW = "palace/navrelUI_palace_invest_dialog.csb";

}  // namespace

void AmountDialog::InitNumPad(Purpose purpose, std::function<bool(int64_t)> accepts, Widget* label) {
    Widget* dialog = screen.openView(AMOUNT_VIEW);
    if (purpose == Purpose::taxRate) {
        ui::hide(dialog, {"image_silver_2", "panel_purse"});
        ui::setPhrase(dialog, "label_title_invest", "IDS_SET_RATE");
        ui::setPhrase(dialog, "label_content", "IDS_SET_RATE_EXPLANATION");
    }
    if (purpose == Purpose::depot) {
        ui::setIcon(dialog, "image_silver_2", ui::scenePath("login_ui/common/n_ticket.png"));
        ui::setPhrase(dialog, "label_title_invest", "TIP_COUNTRY_WAR_PREPARE_BULID_DEPOT");
        ui::setPhrase(dialog, "label_content", "TIP_COUNTRY_PREPARE_INVEST_N_TICKEY_MIN_NUM");
    }

    amount.attach(dialog, "label_currency_num");
    // Has to follow attach(), which clears the echo label.
    amount.echoIn(label);
    const auto confirm = [this, accepts = std::move(accepts)] {
        if (!accepts(amount.amount())) amount.take();
    };
    ui::onTap(dialog, "button_yes", confirm, purpose == Purpose::depot ? Sound::click : Sound::none);
    ui::onTap(dialog, "button_no", [this] { close(); });
    amount.openPad();
}

void AmountDialog::close() {
    // The number itself is dropped here. take() is called for its redraw, which updates the echo
    // label from the emptied digits.
    amount.take();
    screen.closeView(AMOUNT_VIEW);
}
