/*
 * Opening a letter stores its id and leaves the drawing to refresh, which looks the letter up
 * again on each call, so no pointer to a letter is kept between calls. When the box no longer has
 * that id, the same refresh closes the view. Tap handlers read shownId at the moment of the tap or
 * carry their own copy of a name or id. Slots and silver are drawn by the helpers that the system
 * rows use too.
 */
#include "ui/screens/mail/reader.h"

#include "net/requests/mail.h"
#include "ui/common/players/card.h"
#include "ui/common/players/relations.h"
#include "ui/framework/clocks.h"
#include "ui/framework/foreign_text.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/mail/email.h"
#include "ui/screens/mail/rows.h"

namespace {

constexpr const char* READING_VIEW = "mail/navrelUI_mail_viewplayer.csb";

// Without an attachment the text has the larger of two areas.
void showLetterText(Widget* view, const std::string& text, bool hasAttachment) {
    constexpr int MOST_CHARACTERS = 5000;
    ui::show(view, "image_mail_content_bg", hasAttachment);
    ui::show(view, "image_mail_content_bg_2", !hasAttachment);
    Widget* area = ui::find(view, hasAttachment ? "image_mail_content_bg" : "image_mail_content_bg_2");
    ui::setItemParagraph(area, "label_mail_content", ui::literally(ui::apostrophe(text, MOST_CHARACTERS)));
    ui::addListViewBar(area, "listview_content");
}

}  // namespace

void MailReader::openInboxReadView(int mailId) {
    const Letter* letter = mail.box.find(mailId);
    if (!letter) return;
    // This has to come before markRead, after which the letter would count as read and the request
    // would be skipped. A letter that was read before sends nothing.
    if (!letter->isRead) request::markMailAsRead({mailId}, silently(&mail));
    mail.box.markRead(std::array{mailId});
    // Set before refresh, which finds the letter by this id.
    shownId = mailId;
    mail.openView(READING_VIEW);
    mail.refresh();
}

void MailReader::refresh() {
    Widget* view = mail.getViewRoot(READING_VIEW);
    const Letter* letter = mail.box.find(shownId);
    // With the view not open there is nothing to draw or to close, so this is checked before the
    // missing letter.
    if (!view) return;
    if (!letter) return mail.closeView(READING_VIEW);

    ui::setPortrait(view, "image_head", letter->peerIcon);
    ui::setOneLine(view, "label_title", letter->peerName);
    ui::setOneLine(view, "label_subject", letter->title);
    ui::setText(view, "label_subject_time", ui::dateTimeText(letter->sendTime));
    const bool hasAttachment = letter->hasItem() || letter->coinNum > 0;
    showLetterText(view, letter->message, hasAttachment);
    ui::show(view, "panel_attach", hasAttachment);
    showAttachment(ui::find(view, "panel_attach"), *letter);

    ui::onTap(view, "button_close", [this] { mail.closeView(READING_VIEW); });
    ui::onTap(view, "button_delete", [this] { mail.askToDelete(shownId); });
    // The name is copied into the handler, because the letter may have left the box by the time of
    // the tap.
    ui::onTap(view, "button_reply", [this, sender = letter->peerName] { mail.openComposeView(sender); });
    ui::onTap(view, "button_info", [this, cid = letter->peerId] { showSender(cid); });
}

void MailReader::showAttachment(Widget* panel, const Letter& letter) {
    constexpr Colour WAITING = {255, 255, 255}, TAKEN = {161, 161, 161};
    const bool isWaiting = letter.canTakeAttachment;
    Widget *slot = ui::find(panel, "button_items"), *silver = ui::find(panel, "button_silver");
    ui::show(slot, "", letter.hasItem());
    if (letter.hasItem()) showMailSlot(mail, slot, letter.item, isWaiting, letter.isEnhanced);
    // Silver that comes without an item moves to the x of the hidden slot, so that no gap is left
    // in front of it.
    if (!letter.hasItem() && slot && silver) silver->setX(slot->position().x);
    showMailSilver(silver, letter);

    ui::onTap(
        panel, "button_takeall", [this] { mail.attachments.take(shownId, EMAIL_PAGE_INBOX); }, Sound::none);
    ui::setActive(panel, "button_takeall", isWaiting);
    ui::setPhrase(panel, "button_takeall", isWaiting ? "TIP_EMAIL_TAKE_ALL" : "TIP_EMAIL_TAKEED_ALL");
    ui::setColour(panel, "button_takeall", isWaiting ? WAITING : TAKEN);
}

void MailReader::showSender(int cid) {
    // Runs once a button of the card is pressed, after this method has returned, so it captures
    // the reader and no local.
    const auto pressed = [this](const CardPress& press) {
        ui::askAboutPlayer(mail, press, {.refusal = "TIP_CENTER_OPERATE_FAIL"});
    };
    ui::askForPlayerCard(mail, cid, {.pressed = pressed});
}
