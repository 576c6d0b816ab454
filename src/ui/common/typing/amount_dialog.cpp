#include "ui/common/typing/amount_dialog.h"

#include "data/models/hero.h"
#include "ui/common/money/purse_strip.h"
#include "ui/framework/numbers.h"
#include "ui/framework/screen.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"

namespace {

constexpr const char* AMOUNT_VIEW = "palace/navrelUI_palace_invest_dialog.csb";
constexpr const char *TYPED = "label_currency_num", *PAD_MASK = "panel_numpad_mask";
constexpr NumberPad::Slide PAD_SLIDE;

void showTyped(Widget* view, const std::string& number, AmountDialog::Purpose purpose) {
    constexpr int PALE = 127, OPAQUE = 255;
    Widget* label = ui::find(view, TYPED);
    if (!label) return;
    ui::setText(label, "", number);
    label->setOpacity(purpose == AmountDialog::Purpose::investment && number == "0" ? PALE : OPAQUE);
}

}  // namespace

Widget* AmountDialog::view() const {
    return screen.getViewRoot(AMOUNT_VIEW);
}

void AmountDialog::InitNumPad(Purpose purpose, std::function<bool(int64_t)> accepts) {
    Widget* dialog = screen.openView(AMOUNT_VIEW);
    if (purpose != Purpose::taxRate) {
        ui::showPurse(dialog);
    } else {
        ui::hide(dialog, {PAD_MASK, "image_silver_2", "panel_purse"});
        ui::setDict(dialog, "label_title_invest", "IDS_SET_RATE");
        ui::setDict(dialog, "label_content", "IDS_SET_RATE_EXPLANATION");
    }
    if (purpose == Purpose::depot) {
        ui::setIcon(dialog, "image_silver_2", ui::scenePath("login_ui/common/n_ticket.png"));
        ui::setDesc(dialog, "label_title_invest", "TIP_COUNTRY_WAR_PREPARE_BULID_DEPOT");
        ui::setDesc(dialog, "label_content", "TIP_COUNTRY_PREPARE_INVEST_N_TICKEY_MIN_NUM");
    }

    pad.digits.clear();
    pad.changed = [this, purpose] {
        showTyped(view(), pad.text(), purpose);
        ui::setText(editedLabel, "", pad.text());
    };
    showTyped(dialog, "0", purpose);
    const auto confirm = [this, purpose, accepts = std::move(accepts)] {
        showTyped(view(), "0", purpose);
        ui::setText(editedLabel, "", "");
        if (accepts(pad.take())) close();
    };
    ui::onTap(dialog, "button_yes", confirm, purpose == Purpose::depot ? Sound::click : Sound::none);
    ui::onTap(dialog, "button_no", [this] { close(); });
    ui::onTap(dialog, TYPED, [this] { showPalaceNumPad(); });
    for (const char* way : {"button_numpad_yes", PAD_MASK})
        ui::onTap(dialog, way, [this, purpose] {
            if (pad.digits.empty()) showTyped(view(), "0", purpose);
            hidePad();
        });
    showPalaceNumPad();
}

void AmountDialog::close() {
    ui::setText(editedLabel, "", "");
    screen.closeView(AMOUNT_VIEW);
}

bool AmountDialog::startsMoving() {
    constexpr const char* MOVING = "pad moves";
    if (!view() || view()->hasTimer(MOVING)) return false;
    view()->after(MOVING, PAD_SLIDE.seconds, [] {});
    return true;
}

void AmountDialog::showPalaceNumPad() {
    if (!startsMoving()) return;
    ui::setTouchable(view(), PAD_MASK, true);
    pad.open(view(), PAD_SLIDE);
}

void AmountDialog::hidePad() {
    if (!startsMoving()) return;
    ui::setTouchable(view(), PAD_MASK, false);
    pad.close(view(), PAD_SLIDE);
}
