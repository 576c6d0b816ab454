/*
 * Collects digits from keys as a string, turns them into a capped 64-bit amount, and slides the
 * pad in and out over a backdrop. Each key runs beforeKey, changes the string, then runs changed,
 * through which the owner redraws. LabelPad builds on this for screens without a pad: showNumpad
 * opens a common view, the digits go straight into the caller's label, and the amount is handed
 * over on closing.
 */
#include "ui/common/typing/number_pad.h"

#include <charconv>
#include <limits>

#include "engine/actions/actions.h"
#include "ui/common/money/purse_strip.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/numbers.h"

namespace {

constexpr const char* PAD = "panel_numpad";

void showBackdrop(Widget* view, bool shown) {
    for (const char* name : {"panel_mask_numpad", "panel_numpad_mask"}) ui::show(view, name, shown);
}

}  // namespace

void NumberPad::open(Widget* view, const Slide& slide) {
    Widget* pad = ui::find(view, PAD);
    if (!pad) return;
    for (char digit = '0'; digit <= '9'; ++digit)
        ui::onTap(pad, std::string("button_") + digit, [this, digit] { append(digit); });
    ui::onTap(pad, "button_del", [this] { erase(); });
    showBackdrop(view, true);
    // A slide that is still running would go on moving the pad against the new one.
    pad->stopActions();
    pad->setPosition(slide.closed);
    pad->run(act::moveTo(slide.open, slide.seconds));
}

void NumberPad::close(Widget* view, const Slide& slide) {
    Widget* pad = ui::find(view, PAD);
    if (!pad) return;
    // The backdrop goes only when the slide is over. Opening the pad again during the slide
    // cancels this too, because open() stops the pad's actions.
    const act::Ptr hideBackdrop = act::call([view] { showBackdrop(view, false); });
    pad->stopActions();
    pad->run(act::sequence(act::moveTo(slide.closed, slide.seconds), hideBackdrop));
}

void NumberPad::append(char digit) {
    if (beforeKey) beforeKey();
    // Keeps leading zeros out: 5 typed on "0" gives "5", and 0 typed on "0" leaves "0".
    if (digits == "0") digits.clear();
    digits += digit;
    if (changed) changed();
}

void NumberPad::erase() {
    if (beforeKey) beforeKey();
    if (!digits.empty()) digits.pop_back();
    if (changed) changed();
}

int64_t NumberPad::amountOf(const std::string& digits) {
    int64_t amount = 0;
    const auto read = std::from_chars(digits.data(), digits.data() + digits.size(), amount);
    // from_chars leaves the amount untouched when it fails, so no digits give 0. Overflow has to
    // be capped by hand: twenty nines give 9223372036854775807.
    if (read.ec == std::errc::result_out_of_range) amount = std::numeric_limits<int64_t>::max();
    return amount;
}

int64_t NumberPad::take() {
    // Empties the digits without running `changed`, so a caller that still shows them has to
    // redraw.
    return amountOf(std::exchange(digits, ""));
}

std::string NumberPad::text() const {
    return ui::numSegment(digits);
}

namespace {

constexpr const char* FILE_NAME = NumberPad::SHARED_VIEW;
constexpr NumberPad::Slide SLIDE = {.seconds = 0.5};

// The shared pad, which types straight into a label.
class LabelPad : public ViewKeeper {
public:
    LabelPad(UICommon& layer, Widget* view, Widget* label, std::function<void(int64_t)> typed)
        : ViewKeeper(layer, view), target(label), typed(std::move(typed)) {
        pad.digits = ui::textOf(label, "");
        // The label may read "12,500". With the comma left in, amountOf would stop there and give
        // 12.
        std::erase(pad.digits, ',');
        pad.changed = [this] {
            ui::setText(target, "", pad.text());
            ui::shrinkToWidth(target, "");
        };
        // Setting the digits directly runs nothing, so the label is brought up to date by hand.
        pad.changed();
        pad.open(view, SLIDE);
        Widget* purse = ui::find(view, "panel_silver");
        ui::show(purse, "");
        standAboveThePad(purse);
        ui::showPurse(purse);
        for (const char* way : {"button_yes", ""}) ui::onTap(view, way, [this] { closeNumpad(); });
    }

    // At the top it would cover a title, a clock or the way back.
    void standAboveThePad(Widget* purse) const {
        if (const Widget* keys = ui::find(view, PAD); keys && purse)
            purse->setPosition({keys->size().width - purse->size().width, keys->size().height});
    }

    void closeNumpad() {
        if (pad.digits.empty()) ui::setText(target, "", "0");
        // Another tap during the slide would call `typed` again, with 0, since take() has emptied
        // the pad.
        view->setEnabled(false);
        pad.close(view, SLIDE);
        // The view is closed with a delay as long as the slide, half a second, so that the pad can
        // be seen leaving.
        layer.closeView(FILE_NAME, SLIDE.seconds);
        if (target && typed) typed(pad.take());
    }

private:
    WeakPtr<Widget> target;
    const std::function<void(int64_t)> typed;
    NumberPad pad;
};

}  // namespace

void ui::showNumpad(Node& owner, Widget* target, std::function<void(int64_t)> typed) {
    UICommon& layer = UICommon::openCommonView(owner);
    // Without a view no LabelPad is made, and `typed` is never called.
    if (Widget* view = layer.showView(FILE_NAME))
        layer.getView(FILE_NAME)->add(make<LabelPad>(layer, view, target, std::move(typed)));
}
