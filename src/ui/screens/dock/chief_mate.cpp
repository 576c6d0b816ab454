/*
 * Gives the first mate his entrance and words in the dock's main view, and draws the warning
 * buttons that other dock dialogs share. The entrance is a timed chain: the mate slides in, then
 * his speech bubble fades in, then the text. A warning button carries its level in its tag from
 * showShortage() to explainShortage(), so nothing else has to remember it.
 */
#include "ui/screens/dock/chief_mate.h"

#include "data/models/port.h"
#include "data/picture_paths.h"
#include "data/static/localization.h"
#include "engine/actions/actions.h"
#include "ui/common/dialogs/result_list.h"
#include "ui/common/notices/warning_level.h"
#include "ui/common/notices/warnings.h"
#include "ui/framework/numbers.h"
#include "ui/framework/screen.h"
#include "ui/framework/sliding_buttons.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"

namespace {

constexpr double ENTRANCE_SECONDS = 1, FADE_SECONDS = 0.5;

const ui::SlidingButtons MAIN_BUTTONS = {{{"button_sailorsupplies"}, {"button_autopilot", 0.05},
    {"button_investment", 0.1}, {"button_automatictrade", 0.15}, {"button_setoff", 0.15}}};

// Hides the part at once and fades it in after the delay. Actions left from an earlier entrance
// are stopped first, or they would go on changing the opacity as well.
void fadeInAfter(Widget* speech, const char* name, double delay) {
    Widget* part = ui::find(speech, name);
    if (!part) return;
    part->stopActions();
    part->setOpacity(0);
    part->run(act::sequence(act::wait(delay), act::fadeIn(FADE_SECONDS)));
}

const char* pictureOf(WARNING_LV level) {
    switch (level) {
        case WARNING_LV::supply: return "login_ui/common/hints_supplies_1.png";
        case WARNING_LV::urgentSupply: return "login_ui/common/hints_supplies_2.png";
        case WARNING_LV::urgentSailors: return "login_ui/common/hints_sailor_2.png";
        // The plain sailor warning and any level not named above share this picture.
        default: return "login_ui/common/hints_sailor_1.png";
    }
}

}  // namespace

namespace dock {

void showCaptainChat(Widget* view) {
    Widget* speech = ui::find(view, "panel_chief_mate_dialog");
    ui::setIcon(speech, "image_chief_mate", getCheifIconPath());
    if (Widget* mate = ui::find(speech, "image_chief_mate")) mate->stopActions();  // he may be on his way
    ui::run(speech, "image_chief_mate", act::moveTo({0, 0}, ENTRANCE_SECONDS));
    ui::setText(speech, "label_bargirl", Localization::firstMateName());
    ui::setPhrase(speech, "label_content_supply_all", "TIP_DOCK_CAPTAINCHAT_SUPPLY");
    ui::hide(speech, "image_anchor");
    // The bubble starts to fade in at 1 s, when the mate has arrived, and is full at 1.5 s. Only
    // then do his name and words begin, and they are full at 2 s.
    fadeInAfter(speech, "image_dialog_bg", ENTRANCE_SECONDS);
    fadeInAfter(speech, "label_bargirl", ENTRANCE_SECONDS + FADE_SECONDS);
    fadeInAfter(speech, "label_content_supply_all", ENTRANCE_SECONDS + FADE_SECONDS);
}

// Overwrites the words that showCaptainChat() puts in the same label, so it has to be called after
// it. Without a hiring fee the phrase that speaks of supplies alone is used.
void tellAutoBuy(const UIBasicLayer& screen, int64_t cost, int hiringFee) {
    ui::setPhrase(screen.find<Widget>("panel_chief_mate_dialog"), "label_content_supply_all",
        hiringFee > 0 ? "TIP_DOCK_AUTO_BUY_CREW" : "TIP_DOCK_AUTO_BUY",
        {{"[num]", ui::numSegment(cost)}, {"[fee]", ui::numSegment(hiringFee)}});
}

void buttonAction(Widget* view, double delay) {
    MAIN_BUTTONS.slideIn(view, delay);
}

void showFallInfomation(UIBasicLayer& screen, const std::string& key) {
    ui::openResultText(screen, ui::phrase("TIP_DOCK_CANCEL_DOCK_FORM_FLEET_TITLE"), ui::phrase(key));
}

std::string askWithWarning(const std::string& question) {
    return PortData::getInstance().hasFrailShip ? ui::phrase("TIP_WHARF_FRAIL_SHIP") + " " + question
                                                : question;
}

void showShortage(Widget* view, const char* button, Shortage shortage) {
    ui::show(view, button, shortage.has_value());
    // A hidden button keeps its old picture and tag; both are renewed before it shows again.
    if (!shortage) return;
    ui::setIcon(view, button, ui::scenePath(pictureOf(*shortage)));
    ui::setTag(view, button, int(*shortage));
}

void explainShortage(Node& owner, const Widget& button) {
    // Relies on the tag set by showShortage(), so only buttons that went through it may be bound
    // to this.
    ui::flushWarning(owner, WARNING_LV(button.tag()));
}

}  // namespace dock
