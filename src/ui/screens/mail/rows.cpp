/*
 * Fills one row of the inbox or of the system list from a Letter. Both kinds share the heading; a
 * system row first has its title and body worked out by getContentParseJson, then lays out the
 * text, and below it either a gift or the attached slots and silver. Handlers capture the mail id
 * or copies of values instead of the letter, so they do not depend on it staying in place. Some
 * steps move or enlarge widgets relative to where they are, so a row must be filled only once.
 */
#include "ui/screens/mail/rows.h"

#include "engine/text/markup.h"
#include "ui/common/details/good_info.h"
#include "ui/common/notices/help.h"
#include "ui/framework/clocks.h"
#include "ui/framework/foreign_text.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/mail/email.h"
#include "ui/screens/mail/system_texts.h"

namespace {

void showHeading(UIEmail& mail, Widget* row, const Letter& letter, const std::string& subject) {
    constexpr Colour UNREAD = {169, 86, 1}, READ = {40, 25, 13};
    // setOneLine returns the width of the text, which is needed below to put the unread mark
    // behind it.
    const float width = ui::setOneLine(row, "label_subject", subject);
    ui::setColour(row, "label_subject", letter.isRead ? READ : UNREAD);
    ui::show(row, "image_unread", !letter.isRead);
    Widget *label = ui::find(row, "label_subject"), *mark = ui::find(row, "image_unread");
    // The mark stands one mark's width beyond the end of the text: a label at x 100 with text 80
    // wide and a mark 20 wide gives x 200.
    if (label && mark) mark->setX(label->position().x + width + mark->size().width);
    ui::setText(row, "label_mail_time", ui::dateTimeText(letter.sendTime));
    ui::onTap(row, "button_delete", [&mail, id = letter.mailId] { mail.askToDelete(id); });
}

// With the room below it that no attachment takes. A text that is too long even so shrinks, and opens at a
// tap.
void showBody(UIEmail& mail, Widget* row, const SystemText& text, float roomBelow) {
    ui::setText(row, "label_content", text.body);
    Widget* room = ui::find(row, "panel_text");
    auto* label = ui::find<Text>(room, "label_content");
    // The label is looked up inside the room, and this check comes before the room is used.
    if (!label) return;
    room->setSize({room->size().width, room->size().height + roomBelow});
    // Lowering y by what the height gained makes the room grow downwards: 60 high at y 50 with 40
    // below becomes 100 high at y 10. A second call on the same row would add the 40 again.
    room->setY(room->position().y - roomBelow);
    label->setSize(room->size());
    // Measured only after the label got the enlarged size, so a text that fits thanks to the extra
    // room is neither shrunk nor given a tap.
    if (label->textSize().height <= label->size().height) return;
    ui::shrinkToHeight(label, "");
    // Title and body are copied, since the SystemText belongs to the caller and is gone when the
    // tap comes. The title loses its mark-up here, the body keeps it.
    ui::onTap(label, "", [&mail, title = markup::plain(text.title), body = text.body] {
        ui::flushInfoBtnView(mail, title, body);
    });
}

// The slots from the left, and the silver behind them.
void showAttached(UIEmail& mail, Widget* panel, const Letter& letter) {
    constexpr float SLOT_GAP = 2;
    Widget *pattern = ui::find(panel, "button_items"), *silver = ui::find(panel, "panel_silver");
    if (!pattern || !silver) return;
    float shift = 0;
    for (int place = 0; const MAIL_ITEM_INFO& thing : letter.slots()) {
        const RefPtr<Widget> slot = pattern->clone();
        slot->setName("b_item_" + std::to_string(place++));
        slot->setX(pattern->position().x + shift);
        slot->setVisible(true);
        panel->add(slot);
        showMailSlot(mail, slot, thing, letter.canTakeAttachment);
        // With a pattern 80 wide the slots stand at 0, 82 and 164 from its place, and silver
        // behind two slots moves by 164. Without slots the shift is 0 and the silver stays where
        // it is.
        shift += pattern->bounds().width + SLOT_GAP;
    }
    silver->setX(silver->position().x + shift);
    showMailSilver(silver, letter);
}

// A friend's gift that has been taken can be returned.
void showGift(UIEmail& mail, Widget* panel, const Letter& letter) {
    ui::show(panel, {"image_gift", "label_gift"});
    ui::setLook(panel, "image_gift", letter.canTakeAttachment ? Look::normal : Look::grey);
    // Until it is taken, a friend's gift keeps the ordinary take button, as do the other kinds of
    // gift.
    if (letter.giftKind() != GiftKind::fromFriend || letter.canTakeAttachment) return;
    ui::hide(panel, "button_take");
    ui::show(panel, "button_getgift_reply");
    ui::setBright(panel, "button_getgift_reply", !mail.gifts.IsSentGift(letter));
    ui::setPhrase(panel, "label_reply", "TIP_EMAIL_FRIEND_GIFT_BACK_TITLE");
    ui::onTap(
        panel, "button_getgift_reply", [&mail, cid = letter.giftSender()] { mail.gifts.giveBack(cid); });
}

}  // namespace

void showMailSlot(Node& owner, Widget* slot, const MAIL_ITEM_INFO& thing, bool isWaiting, bool isEnhanced) {
    constexpr ui::ThingCell SLOT = {.icon = "image_goods", .frame = "image_goods_bg"};
    constexpr Colour WAITING = {255, 255, 255}, TAKEN = {161, 161, 161};
    ui::setThing(slot, SLOT, {thing.kind, thing.id, thing.amount, isEnhanced});
    // Fame gets a picture of its own, which has to follow setThing because both write to the same
    // icon widget.
    if (thing.isFame()) ui::setIcon(slot, SLOT.icon, "login_ui/quest_720/fame.png");
    ui::setTextSizeAndOutline(slot, "text_item_num", thing.amount);
    ui::setColour(slot, "text_item_num", isWaiting ? WAITING : TAKEN);
    for (const char* picture : {SLOT.icon, SLOT.frame, "goods_intensify"})
        ui::setLook(slot, picture, isWaiting ? Look::normal : Look::grey);
    // The thing is copied, so the tap does not rely on the letter. Fame has a fixed explanation
    // instead of a page of details.
    ui::onTap(slot, "", [&owner, thing] {
        if (!thing.isFame()) return ui::openGoodInfo(owner, thing.kind, thing.id);
        ui::flushInfoBtnView(owner, "TIP_MAIL_FAME_TITLE", "TIP_MAIL_FAME_CONTENT");
    });
}

void showMailSilver(Widget* place, const Letter& letter) {
    constexpr int OPAQUE = 255, PALE = 128;
    // Callers may pass the result of a search unchecked, so a missing widget is accepted.
    if (!place) return;
    place->setVisible(letter.coinNum > 0);
    place->setOpacity(letter.canTakeAttachment ? OPAQUE : PALE);
    ui::setMoney(place, "label_silver_num", letter.coinNum);
}

void showInboxRow(UIEmail& mail, Widget* row, const Letter& letter) {
    showHeading(mail, row, letter, letter.title);
    ui::setOneLine(row, "label_player_name", letter.peerName);
    ui::onTap(row, "", [&mail, id = letter.mailId] { mail.reader.openInboxReadView(id); });
}

void showSystemRow(UIEmail& mail, Widget* row, const Letter& letter) {
    const SystemText text = getContentParseJson(letter);
    showHeading(mail, row, letter, markup::plain(text.title));

    Widget* panel = ui::find(row, "panel_attach");
    const bool isGift = letter.giftKind() != GiftKind::none;
    // One of the four is enough to show the panel. Silver and slots count even after they were
    // taken, so the panel then stays, greyed.
    const bool brings = isGift || letter.canTakeAttachment || letter.coinNum > 0 || !letter.slots().empty();
    ui::show(panel, "", brings);
    // A hidden panel gives its height to the text: a panel 70 high makes the text's room 70
    // higher. A visible panel gives 0.
    showBody(mail, row, text, panel && !brings ? panel->size().height : 0);
    ui::onTap(
        panel, "button_take", [&mail, id = letter.mailId] { mail.attachments.take(id, EMAIL_PAGE_SYSTEM); },
        Sound::none);
    ui::setActive(panel, "button_take", letter.canTakeAttachment);
    // Comes after the take button was set up, as showGift may hide that button in favour of the
    // one for returning the gift.
    isGift ? showGift(mail, panel, letter) : showAttached(mail, panel, letter);
}
