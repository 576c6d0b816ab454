/*
 * Lets the player choose how many sailors to hire on a tavern's terms, and afterwards lists what
 * the hiring brought and cost. The slider reports each number to showChoice(), which works
 * everything out afresh from an offer that never changes. The dialog sends no request itself: its
 * OK button hands the number to the caller's function. It stays open until the player cancels or
 * openRecruitResult() replaces it.
 */
#include "ui/common/crew/recruit_dialog.h"

#include "ui/common/dialogs/help_button.h"
#include "ui/common/dialogs/result_list.h"
#include "ui/common/notices/warning_level.h"
#include "ui/common/notices/warnings.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/quantity_slider.h"
#include "ui/framework/screen.h"
#include "ui/framework/views.h"
#include "wire/tavern.h"

namespace ui {

namespace {

constexpr const char* DIALOG = "tarven/navrelUI_tarven_recruit_dialog.csb";
constexpr Colour TOO_FEW = {255, 0, 0}, ENOUGH = {40, 25, 13};

// Shows the fleet as it would be with this many more sailors, so warning, colour and days answer
// to the choice and not to the crew of now.
void showChoice(Widget* view, const RecruitOffer& offer, int count) {
    const Crew crew = offer.crewWith(count);
    setFraction(view, "label_count", count, offer.available);
    setMoney(view, "label_income_num", offer.costOf(count));
    // Comes after the amount is written, because the icon's place depends on how long the text is.
    placeBefore(view, "image_silver", "label_income_num");
    setNumber(view, "label_maxday_num", offer.daysWith(count));
    setFraction(view, "label_ship_durable_num_1", "label_ship_durable_num_2", crew.aboard, crew.room);
    setColour(view, "label_ship_durable_num_1", crew.isShort() ? TOO_FEW : ENOUGH);
    setProgress(view, "progressbar_durable_add", crew.aboard, crew.room);
    // The slider may stand at zero, but an empty hiring can't be sent.
    if (Widget* hire = find(view, "button_ok")) hire->setEnabled(count > 0);
    show(view, "button_caveat", crew.isShort());
    // Chosen even while the button is hidden. The stronger picture begins at a tenth of the room:
    // with room for 200, 20 aboard bring it and 21 don't.
    setPicture(view, "button_caveat",
        scenePath(crew.isAlmostGone() ? "login_ui/common/hints_sailor_2.png"
                                      : "login_ui/common/hints_sailor_1.png"));
}

}  // namespace

// The number in the question is the free room, 75 for 45 sailors in a fleet that holds 120. It is
// widened before subtracting.
std::string treatQuestion(const wire::GetAvailCrewNumResult& crew) {
    return fill(phrase("TIP_PUP_TREAT_CONTENT"), {{"[num]", int64_t{crew.maxCrewNum} - crew.currentCrewNum}});
}

Widget* openRecruitDialog(
    UIBasicLayer& owner, const RecruitOffer& offer, int guests, std::function<void(int count)> hire) {
    Widget* view = owner.openView(DIALOG);
    Widget* panel = find(view, "panel_select_num");
    if (!panel) return view;
    setPhrase(view, "label_content", "TIP_PUP_HIRE_SAILORS_CONTENT", {{"[num]", guests}});
    setNumber(view, "label_required_num", offer.crew.required);
    // This bar keeps the crew before hiring, while showChoice() moves progressbar_durable_add, so
    // the player sees the gain between the two.
    setProgress(view, "progressbar_durable", offer.crew.aboard, offer.crew.room);

    // The function keeps its own copy of the offer, because it goes on running with the slider
    // after this call has returned and the caller's offer may be gone.
    const RefPtr<UINavrelSlider> slider = UINavrelSlider::create(
        panel, offer.available, [view, offer](int count) { showChoice(view, offer, count); });
    slider->setEnableZero(true);
    // With nobody to hire the controls don't react, though the dialog still opens and shows the
    // terms.
    for (const char* control : {"slider_goods_num", "button_plus", "button_minus"})
        setTouchable(panel, control, offer.available > 0);

    // Reads the slider at the tap, not when the button is wired. hire is called without a check,
    // so the caller must give a function.
    onTap(
        view, "button_ok", [slider, hire = std::move(hire)] { hire(slider->getCurrentNumber()); },
        Sound::coins);
    onTap(view, "button_cancel", [&owner] { owner.closeView(DIALOG); });
    onTap(view, "button_caveat", [&owner, slider, offer] {
        // Judged again for the number now chosen, by the same rule as the picture, so the
        // warning's text fits the icon that was tapped.
        const bool isUrgent = offer.crewWith(slider->getCurrentNumber()).isAlmostGone();
        ui::flushWarning(owner, isUrgent ? WARNING_LV::urgentSailors : WARNING_LV::slowedBySailors);
    });
    offerHelp(
        owner, view, "button_income_info", "TIP_PUP_SAILORS_INCOME_TITLE", "TIP_PUP_SAILORS_INCOME_CONTENT");
    offerHelp(
        owner, view, "button_maxday_info", "TIP_PUP_SAILORS_MAXDAY_TITLE", "TIP_PUP_SAILORS_MAXDAY_CONTENT");
    return view;
}

Widget* openRecruitResult(UIBasicLayer& owner, const Recruited& hired, std::function<void()> then) {
    const std::string silver = scenePath("login_ui/common/silver.png");
    // The sign stands directly before the number of sailors, and an empty picture falls back to
    // the common sailor. Fee and cost stay separate rows and aren't added up.
    const ResultRow rows[] = {
        {phrase("TIP_PUP_SAILOR_RECRUIT_TITLE"), hired.sign + numSegment(hired.sailors),
            hired.picture.empty() ? scenePath("login_ui/common/sailor_2.png") : hired.picture},
        {phrase("TIP_PUP_SAILOR_RECRUIT_FEE"), numSegment(hired.fee), silver},
        {phrase("TIP_PUP_SAILOR_RECRUIT_COST"), numSegment(hired.cost), silver},
    };
    // The dialog makes way before the result opens, so the player doesn't come back to terms that
    // the hiring has outdated.
    owner.closeView(DIALOG);
    return openResultList(owner, phrase("TIP_PUP_SAILOR_RECRUIT_SUCCESS"), rows, std::move(then));
}

}  // namespace ui
