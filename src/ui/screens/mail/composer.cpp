/*
 * Lets the player write a letter, enclose silver and one stack of goods, and send it. Entering the
 * layer opens the writing view; the friends and the goods arrive as replies, which open choosers
 * over it. A chosen stack goes into the letter at once, while the texts and the silver are read
 * from their fields only on sending. The layer stays open until the server confirms, so a refused
 * letter can be changed and sent again.
 */
#include "ui/screens/mail/composer.h"

#include "core/doors/session.h"
#include "data/models/hero.h"
#include "net/requests/items.h"
#include "net/requests/mail.h"
#include "net/requests/players.h"
#include "ui/common/dialogs/item_chooser.h"
#include "ui/common/money/purse_strip.h"
#include "ui/common/players/player_row.h"
#include "ui/framework/edit_box.h"
#include "ui/framework/foreign_text.h"
#include "ui/framework/numbers.h"
#include "ui/framework/quantity_slider.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/window_manager.h"
#include "wire/items.h"
#include "wire/mail.h"
#include "wire/players.h"

namespace {

constexpr const char* WRITING_VIEW = "mail/navrelUI_mail_write.csb";
constexpr const char* FRIEND_CHOOSER = "mail/navrelUI_mail_choosefriend.csb";

// By MailComposer::Box.
constexpr struct {
    // The layout's field is replaced by an edit box under the second name, and later reads and
    // writes look for that name.
    const char *field, *name;
    int mostCharacters = 0;
} WRITING_BOXES[] = {
    {"textfield_player_name", "editbox_player_name"},
    {"textfield_subject", "editbox_subject", 40},
    {"textfield_content", "editbox_content"},
};

// Returns the key of the first objection, or null when the letter may go. The receiver is checked
// before the title, so a letter that lacks both is told about the receiver. An empty body is no
// objection.
const char* objectionToSending(const request::Mail& letter) {
    if (letter.receiverName.empty()) return "TIP_EMAIL_SEND_TO_NULL";
    if (letter.receiverName == hero().heroName) return "TIP_EMAIL_SEND_TO_MYSELF";
    return letter.title.empty() ? "TIP_EMAIL_SEND_TITLE_NULL" : nullptr;
}

// Null stands for a code without a text here; sendingRefused then shows nothing and the composer
// stays open.
const char* textOfSendingRefusal(int code) {
    constexpr int NO_SUCH_PLAYER = 2, ITEM_BARRED = 6, SILVER_BARRED = 7;
    switch (code) {
        case NO_SUCH_PLAYER: return "TIP_EMAIL_SENDTO_EMAIL_FAIL";
        case ITEM_BARRED: return "TIP_EMAIL_SEND_EQUIPS_COMMINT_PREVENT";
        case SILVER_BARRED: return "TIP_EMAIL_SEND_COIN_COMMINT_PREVENT";
        default: return nullptr;
    }
}

}  // namespace

// The goods button starts with ship equipment; the chooser's tabs ask for the other kinds through
// the same askForItems.
const ButtonTable<MailComposer> MailComposer::buttons = {
    {"button_items", [](MailComposer& self) { self.askForItems(int(ThingKind::shipEquipment)); }},
    {"button_choose", [](MailComposer& self) { request::getFriendsList(&self); }},
    {"button_friend_choose_close", [](MailComposer& self) { self.closeView(FRIEND_CHOOSER); }},
    {"button_rewrite", &MailComposer::rewrite},
    {"button_send", &MailComposer::sendMail},
    {"button_compose_close", &MailComposer::close},
};

const ReplyTable<MailComposer> MailComposer::replies = {
    on<wire::GetFriendsListResult>(&MailComposer::openChooseFirend, "TIP_SOCIAL_FRIEND_LIST_FAIL"),
    on<wire::GetPersonalItemResult>(&MailComposer::openComposeEncloseView, "TIP_CENTER_GET_ROLL_EQUIP_FAIL"),
    on<wire::SendMailResult>(&MailComposer::sent, &MailComposer::sendingRefused),
};

const EventTable<MailComposer> MailComposer::events = {
    {EVT_LOGOUT, &MailComposer::close},
};

// The order matters: the view must be open before anything is looked up in it, and the edit boxes
// must be in place before write, which finds them by their new names. A receiver given from
// outside hides the friend button.
void MailComposer::onEnter() {
    UIBasicLayer::onEnter();
    setName("composer");
    use(buttons, replies, events);
    openView(WRITING_VIEW);
    for (const auto& look : WRITING_BOXES) {
        EditBox* box = ui::replaceByEditBox(view(), look.field, look.name);
        if (box) box->setMaxLength(look.mostCharacters);
        ui::refuseMarkup(box, *this);
    }
    write(RECEIVER, receiver);
    ui::show(view(), "button_choose", receiver.empty());
    if (!replyTitle.empty()) {
        write(SUBJECT, ui::fill(ui::phrase("TIP_MAIL_REPLY_TITLE"), {{"[replytitle]", replyTitle}}));
        firstRewritten = BODY;
    }
    silver.attach(view(), "panel_enclosed/label_silver_num");
    ui::showPurse(ui::find(view(), "panel_silver"));
}

Widget* MailComposer::view() const {
    return getViewRoot(WRITING_VIEW);
}

void MailComposer::close() {
    closeAllViews();
    remove();
}

// The texts.

std::string MailComposer::textIn(Box box) const {
    return ui::textOf(view(), WRITING_BOXES[box].name);
}

void MailComposer::write(Box box, const std::string& text) {
    auto* entry = ui::find<TextEntry>(view(), WRITING_BOXES[box].name);
    if (entry) entry->setText(text);
    ui::refuseMarkup(entry, *this);
}

// Clears the boxes from firstRewritten onward: all three by default, from SUBJECT once a friend
// was chosen, so that his name stays, and from BODY in an answer, which keeps receiver and
// subject.
void MailComposer::rewrite() {
    for (int box = firstRewritten; box < BOX_COUNT; ++box) write(Box(box), "");
    silver.take();
}

void MailComposer::openChooseFirend(const wire::GetFriendsListResult& list) {
    Widget* chooser = openView(FRIEND_CHOOSER);
    ui::show(chooser, "panel_search_no", list.n_friends == 0);
    const auto fillRow = [this](Widget* row, const PlayerRow& player) {
        player.show(row);
        // The name is copied into the callback, because the tap comes after fillRow has returned
        // and its reference to the player may no longer hold.
        ui::onTap(row, "", [this, name = player.name] {
            firstRewritten = SUBJECT;
            closeView(FRIEND_CHOOSER);
            write(RECEIVER, name);
        });
    };
    ui::fillTable(chooser, "listview_friend", "panel_friend",
        PlayerRow::allOf({list.friends, list.n_friends}), fillRow, {.gap = 6});
}

// The stack.

void MailComposer::askForItems(int kind) {
    constexpr int TRADABLE = 1;
    request::getPersonalItems(kind, TRADABLE, this);
}

// Runs for the first request and again after a change of tab: tabChosen asks for the new kind, and
// the answer comes back here to fill the chooser with it.
void MailComposer::openComposeEncloseView(const wire::GetPersonalItemResult& bag) {
    using enum ThingKind;
    ui::openItemChooser(*this, {.title = "TIP_EMAIL_SEND_ITEM_TITLE",
                                   .subtitle = "TIP_EMAIL_SEND_ITEM_SUBTITLE",
                                   .tabs = {shipEquipment, characterEquipment, drawing, item},
                                   .tabChosen = [this](int kind) { askForItems(kind); }});
    ui::fillItemChooser(*this, choicesOf(bag), [this](const Choice& stack) { openCompostAmountView(stack); });
}

// The stack is copied into the callback, since the amount is given only later and enclose still
// needs the whole choice then.
void MailComposer::openCompostAmountView(const Choice& stack) {
    ui::askQuantity(*this, {"TIP_EMAIL_SEND_ITEM_AMOUNT_TITLE", stack.thing, true},
        [this, stack](int amount) { enclose(stack, amount); });
}

// A later choice overwrites the earlier one, as the letter has room for a single stack. The server
// is told the stack by its uniqueId, while the picture in the slot is drawn from its thing.
void MailComposer::enclose(const Choice& stack, int amount) {
    ui::closeItemChooser(*this);
    letter.attachType = int(stack.thing.kind);
    letter.attachId = stack.uniqueId;
    letter.attachAmount = amount;
    Widget* slot = ui::find(view(), "button_items");
    ui::setThing(slot, {.icon = "image_goods", .frame = "image_goods_bg"}, stack.thing);
    ui::setTextSizeAndOutline(slot, "text_item_num", amount);
}

// Sending.

void MailComposer::sendMail() {
    constexpr int LEVEL_FOR_SILVER = 10;
    // Read anew at each attempt, so that what the player changed after a refusal counts. The
    // attachment fields are not touched here; enclose has set them.
    letter.receiverName = textIn(RECEIVER);
    letter.title = textIn(SUBJECT);
    letter.message = textIn(BODY);
    letter.coinNum = silver.amount();
    if (const char* objection = objectionToSending(letter)) return UIInform::openConfirmYes(*this, objection);
    // With 1 silver at level 9 the letter is held back and the tip is shown; at level 10, or
    // without silver, it goes out.
    if (letter.coinNum > 0 && hero().expLevel() < LEVEL_FOR_SILVER) {
        silver.take();
        return UIManager::ShowTipsOneBtn("TIP_EMAIL_SEND_COIN_THE_LOW_LEVEL");
    }
    request::sendMail(letter, this);
}

// The success is told on the mail screen, or as a general tip when there is none, because this
// layer closes right afterwards and can't carry the message itself.
void MailComposer::sent() {
    constexpr const char* SUCCESS = "TIP_EMAIL_SENDTO_EMAIL_SUCCESS";
    mailScreen ? UIInform::openViewAutoClose(*mailScreen, SUCCESS) : UIManager::ShowTips(SUCCESS);
    close();
}

void MailComposer::sendingRefused(int code) {
    if (const char* text = textOfSendingRefusal(code)) UIInform::openConfirmYes(*this, text);
}
