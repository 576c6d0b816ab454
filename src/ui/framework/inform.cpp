/*
 * Opens the notices, questions and toasts of a screen or window, each from its own scene file. The
 * notice and the question go through openForAnswer(), which halts things while they are open, and
 * their yes buttons through confirmButtonEvent(). The special questions only prepare texts or
 * colours and rely on openConfirmYesOrNO(). Since a dialog is found again by its owner and file,
 * the closing functions need no handle from the opening ones.
 */
#include "ui/framework/inform.h"

#include "core/doors/sea.h"
#include "core/doors/store.h"
#include "core/events.h"
#include "engine/actions/actions.h"
#include "engine/text/markup.h"
#include "ui/framework/dialog.h"
#include "ui/framework/model_layers.h"
#include "ui/framework/texts.h"
#include "ui/framework/toast.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr const char* QUESTION = "inform/navrelUI_inform_error_confirm.csb";
constexpr const char* NOTICE = "inform/navrelUI_inform_error.csb";
constexpr const char* TOAST = "inform/navrelUI_inform_toast.csb";
constexpr const char* TEXT = "label_dropitem_tiptext";

std::string withPlayer(const std::string& text, const std::string& player) {
    if (player.empty()) return text;
    // A player's name may hold characters that markup reads as tags. In a text with markup only
    // the name is escaped, because the tags around it must keep working; a plain text is filled
    // first and then made literal as a whole.
    const bool isMarkup = text.find("<html>") != text.npos;
    return isMarkup ? ui::fill(text, {{"[player]", markup::escape(player)}})
                    : ui::literally(ui::fill(text, {{"[player]", player}}));
}

// It lies over the whole screen until it is answered.
Widget* openForAnswer(Node& owner, const char* file) {
    Widget* dialog = ui::openDialog(owner, file);
    if (dialog) ui::haltWhileOpen(*dialog);
    ui::onAnyAnswer(dialog);
    return dialog;
}

void confirmButtonEvent(Widget* dialog, std::string_view button, UIInform::Answer yes) {
    ui::onAnswer(dialog, button, [yes = std::move(yes)] {
        // Done before the answer runs, so that the answer can still hide the layer again.
        models().showModelLayer(true);  // whoever asked may have hidden it
        if (yes) yes();
    });
}

}  // namespace

void UIInform::openConfirmYes(Node& owner, const std::string& text, Answer then) {
    Widget* dialog = openForAnswer(owner, NOTICE);
    ui::setPhrase(dialog, TEXT, text);
    ui::shrinkToHeight(dialog, TEXT);
    confirmButtonEvent(dialog, "button_error_yes", std::move(then));
}

void UIInform::openConfirmYesOrNO(Node& owner, const Question& question, Answer yes, Answer no) {
    Widget* dialog = openForAnswer(owner, QUESTION);
    const std::string text = question.isLiteral ? question.text : ui::phrase(question.text);
    ui::setPhrase(dialog, "label_repair", question.title);
    // Compares what the caller passed, not the phrases looked up. When both are the same, the bell
    // takes the place of a title that would only repeat the text.
    const bool hasTitle = question.title != question.text;  // some have one key for both
    ui::show(dialog, "label_repair", hasTitle);
    ui::show(dialog, "image_bell", !hasTitle);
    ui::setText(dialog, TEXT, withPlayer(text, question.player));
    ui::shrinkToHeight(dialog, TEXT);
    confirmButtonEvent(dialog, "button_confirm_yes", std::move(yes));
    ui::onAnswer(dialog, "button_confirm_no", std::move(no));
}

void UIInform::askBeforeLoss(Node& owner, const Question& question, Answer yes, Answer no) {
    openConfirmYesOrNO(owner, question, std::move(yes), std::move(no));
    // The question is already open here, so the button can be found and coloured.
    ui::makeRed(ui::findDialog(owner, QUESTION), "button_confirm_yes");
}

void UIInform::openGoldNotEnoughYesOrNo(Node& owner, int64_t cost, Answer yes, Answer no) {
    const std::string text = ui::fill(ui::phrase("TIP_GOLD_NOT_CONTENT"), {{"[num]", cost}});
    // The text is looked up and filled with the cost already, so isLiteral keeps it from being
    // looked up a second time. The title is still a key.
    openConfirmYesOrNO(
        owner, {.title = "TIP_GOLD_NOT", .text = text, .isLiteral = true}, std::move(yes), std::move(no));
}

void UIInform::openSilverNotEnoughYesOrNo(const std::string& text) {
    // Has no owner, as the window manager shows it. One answer resumes sailing, the other opens
    // the store at its silver page.
    UIManager::ShowTipsTwoBtn(
        text.empty() ? "TIP_COIN_NOT" : text, [] { doors::resumeSailing(); },
        [] { doors::store(StorePage::silver); });
}

void UIInform::openViewAutoClose(Node& owner, const std::string& key, const Toast& toast) {
    Widget* dialog = ui::openDialog(owner, TOAST);
    if (!dialog) return;
    std::string text = withPlayer(ui::phrase(key), toast.player);
    // A score of 0 is filled in too; only a negative one leaves the placeholder alone.
    if (toast.addScore >= 0) text = ui::fill(text, {{"[addScore]", toast.addScore}});
    if (!toast.timeText.empty()) text = ui::fill(text, {{"[numtime]", toast.timeText}});
    // If the lookup gives nothing, the key itself is shown rather than an empty toast.
    ui::setText(dialog, TEXT, text.empty() ? key : text);
    ui::fitToast(dialog);

    // The fades take a quarter each and the wait takes half: 2 seconds become 0.5 + 1 + 0.5. The
    // toast closes itself after the last fade.
    const double fade = toast.seconds / 4;
    dialog->setOpacity(0);
    dialog->run(act::sequence(act::fadeIn(fade), act::wait(2 * fade), act::fadeOut(fade),
        act::call([dialog] { ui::closeDialog(dialog); })));
}

void UIInform::closeAutoInform(Node& owner) {
    ui::closeDialog(ui::findDialog(owner, TOAST));
}

void UIInform::closeOneButtonInform(Node& owner) {
    ui::closeDialog(ui::findDialog(owner, NOTICE));
}

void UIInform::closeTwoButtonInform(Node& owner) {
    ui::closeDialog(ui::findDialog(owner, QUESTION));
}
