/*
 * Runs the mail screen from opening to closing. On entering it asks for the friends and for the
 * mail; no page is shown until the mail list arrives, fills the box and opens the system page.
 * From then on the tabs, counts and mail rows are drawn from the box, so a change goes into the
 * box first and refresh draws it again. Answers about the status of mails come through
 * onServerEvent instead of the reply table, because they are handled together with the request
 * that caused them.
 */
#include "ui/screens/mail/email.h"

#include "core/doors/mail.h"
#include "core/doors/main_city.h"
#include "core/doors/sea.h"
#include "core/doors/session.h"
#include "core/global_state.h"
#include "core/scene_tags.h"
#include "net/reply.h"
#include "net/requests/mail.h"
#include "net/requests/players.h"
#include "ui/common/base_replies.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/common/notices/help.h"
#include "ui/framework/levels.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/views.h"
#include "ui/scenes/scene.h"
#include "ui/screens/mail/composer.h"
#include "ui/screens/mail/rows.h"
#include "wire/mail.h"

namespace {

constexpr const char* MAIL_VIEW = "mail/navrelUI_mail.csb";

// One entry for each page. showPage looks its page up without testing for a miss, so a new page
// needs an entry here.
struct MailPageLook {
    EMAIL_PAGE page;
    const char *tab, *label, *caption;  // the last is a key, like all that follow; null: it counts nothing
    const char *title, *nothing, *advice;
};

constexpr MailPageLook MAIL_PAGES[] = {
    {EMAIL_PAGE_INBOX, "button_inbox", "label_inbox", "TIP_EMAIL_INBOX_BUTTON_TEXT", "TIP_EMAIL_INBOX_TITLE",
        "TIP_EMAIL_INBOXLIST_NO1", "TIP_EMAIL_INBOXLIST_NO2"},
    {EMAIL_PAGE_SYSTEM, "button_system", "label_system", "TIP_EMAIL_SYSTEM_BUTTON_TEXT",
        "TIP_EMAIL_SYSTEM_TITLE", "TIP_EMAIL_SYSTEMLIST_NO", ""},
    {EMAIL_PAGE_BATTLELOG, "button_battlelog", "label_battlelog", nullptr, "TIP_EMAIL_BATTLE_LOG_TITLE",
        "TIP_EMAIL_SYSTEMLIST_NO", ""},
};

// It hangs where windows do, so that the pop-ups which it opens lie over it.
void layOverThePlace(Node& layer) {
    ui::setCameraMask(layer, ui::frontMask());
    if (Node* root = NRScene::curSceneRootNode(true)) ui::layOver(*root, &layer);
}

// No line here reads this array: its effect can only come from building its elements, which tie
// the doors to the static methods. It must not be dropped as idle data.
const Hang mailRooms[] = {
    {doors::openEmailView, UIEmail::openEmailView},
    {doors::sendEmailToPlayer, UIEmail::sendEmailToPlayer},
};

}  // namespace

const ButtonTable<UIEmail> UIEmail::buttons = {
    {"button_inbox", &UIEmail::openInboxView},
    {"button_system", &UIEmail::openSystemView},
    {"button_write", [](UIEmail& mail) { mail.openComposeView(); }},
    {"button_back", &UIEmail::leave},
    {"button_mail_info",
        [](UIEmail& mail) { ui::flushInfoBtnView(mail, "TIP_MAIL_INFO_TITLE", "TIP_MAIL_INFO_CONTENT"); },
        Sound::none},
    {"button_deleteall", &UIEmail::askToDeleteAll, Sound::none},
    {"button_takeall", [](UIEmail& mail) { mail.attachments.takeAll(mail.m_curPage); }, Sound::none},
};

const ReplyTable<UIEmail> UIEmail::replies = {
    on<wire::GetMailListResult>(&UIEmail::listed, &UIEmail::listRefused),
};

const EventTable<UIEmail> UIEmail::events = {{EVT_LOGOUT, &UIEmail::CloseUIEmail}};

void UIEmail::openEmailView() {
    Node* root = NRScene::curSceneRootNode(true);
    // An open screen is found by the name that onEnter gave it. It is closed first, so the new one
    // starts with an empty box and a fresh list.
    if (auto* open = root ? root->child<UIEmail>(NAME) : nullptr) open->CloseUIEmail();
    layOverThePlace(*make<UIEmail>());
}

void UIEmail::sendEmailToPlayer(const std::string& receiver) {
    layOverThePlace(*make<MailComposer>(receiver));
}

void UIEmail::onEnter() {
    UIBasicLayer::onEnter();
    setName(NAME);
    use(buttons, ui::baseReplies, replies, events);
    // The answer goes to GiftReturns, which notes who can't be given another gift. It may come
    // before or after the mail list; refresh copes with both.
    request::getFriendsList(this);
    request::getMailList(wished(this));
}

// Who has seen the list of system mails has read them all.
void UIEmail::leave() {
    // The ids must be gathered before the layer closes. No asker is given, as the screen won't be
    // there to hear the answer.
    request::markMailAsRead(box.idsOn(EMAIL_PAGE_SYSTEM), nullptr);
    // The layer is removed here, so nothing below may touch a member; only free functions follow.
    CloseUIEmail();
    if (currentPlace() != SCENE_TAG::sea) return doors::updateMailNumber();
    request::checkMailBox();
    doors::GetSeaPropInfo();
}

void UIEmail::CloseUIEmail() {
    closeAllViews();
    remove();
}

// The pages.

Widget* UIEmail::listView() const {
    return getViewRoot(MAIL_VIEW);
}

// Opens the view on the first call and reuses it afterwards: the pages share one layout and differ
// in texts, buttons and rows. m_curPage is set first because flushLeftButtonNum, called at the
// end, reads it.
void UIEmail::showPage(EMAIL_PAGE page, bool isEmpty) {
    m_curPage = page;
    Widget* view = listView() ? listView() : openView(MAIL_VIEW);
    const MailPageLook& look = *std::ranges::find(MAIL_PAGES, page, &MailPageLook::page);
    TAB_CAPTIONS.choose(ui::find(view, "panel_tabs"), look.tab);
    ui::setPhrase(view, "panel_1/label_title", look.title);
    ui::show(view, "button_write", page == EMAIL_PAGE_INBOX);
    ui::show(view, {"button_mail_info", "button_deleteall", "button_takeall"}, page != EMAIL_PAGE_BATTLELOG);
    ui::show(view, "panel_centent_no", isEmpty);
    ui::setPhrase(view, "label_no_found_1_1", look.nothing);
    ui::setPhrase(view, "label_no_found_2_1", look.advice);
    flushLeftButtonNum();
}

void UIEmail::flushLeftButtonNum() {
    Widget* view = listView();
    for (const MailPageLook& look : MAIL_PAGES) {
        Widget* tab = ui::find(view, look.tab);
        ui::setColour(tab, look.label, look.page == m_curPage ? TAB_CAPTIONS.chosen : TAB_CAPTIONS.other);
        // The battle log has no caption key, so its tab gets a colour but neither a count nor an
        // unread mark.
        if (!look.caption) continue;
        const int unread = box.unreadOn(look.page);
        ui::setText(
            tab, look.label, ui::phrase(look.caption) + (unread ? "(" + ui::numSegment(unread) + ")" : ""));
        ui::show(tab, "image_unread", unread > 0);
    }
    // On the battle log both buttons become inactive, as the box holds no letters for that page.
    ui::setActive(view, "button_deleteall", !box.on(m_curPage).empty());
    ui::setActive(view, "button_takeall", box.hasUntaken(m_curPage));
}

void UIEmail::showMails(EMAIL_PAGE page) {
    showPage(page, box.on(page).empty());
    const bool isInbox = page == EMAIL_PAGE_INBOX;
    const auto fillRow = [this, isInbox](Widget* row, int mailId) {
        // The row is given an id and looks its letter up when it is drawn. A mail that has left
        // the box by then is skipped, so no row relies on a stale pointer.
        if (const Letter* letter = box.find(mailId))
            isInbox ? showInboxRow(*this, row, *letter) : showSystemRow(*this, row, *letter);
    };
    ui::fillTable(listView(), "listview_mail", isInbox ? "panel_player" : "panel_system", box.idsOn(page),
        fillRow, {.gap = 6});
}

// Before the first page is open the list is passed over, since the friends may arrive ahead of the
// mail. The battle log is left alone too, because its rows come from a server reply and not from
// the box.
void UIEmail::refresh() {
    if (listView() && m_curPage != EMAIL_PAGE_BATTLELOG) showMails(m_curPage);
    reader.refresh();
}

// Without a name both texts are empty, so the composer offers the friend button and leaves the
// subject blank. It is given this screen as the place to report success.
void UIEmail::openComposeView(const std::string& answered) {
    const auto composer = make<MailComposer>(answered, answered, this);
    ui::setCameraMask(*composer, mask());
    ui::layOver(*this, composer);
}

// Deleting.

void UIEmail::askToDelete(int mailId) {
    // The id is captured, not a letter or a row, since the list may be redrawn while the question
    // is open. The box changes only in deleted, once the server has agreed.
    UIInform::askBeforeLoss(*this, {"TIP_EMAIL_DELETE_EMAIL_TITLE", "TIP_EMAIL_DELETE_EMAIL"},
        [this, mailId] { request::deleteMail({mailId}, this); });
}

void UIEmail::askToDeleteAll() {
    const char* title = m_curPage == EMAIL_PAGE_INBOX ? "TIP_EMAIL_DELETE_ALL_INBOX_EMAIL_TITLE"
                                                      : "TIP_EMAIL_DELETE_ALL_SYSTEM_EMAIL_TITLE";
    const char* text = box.hasUntaken(m_curPage) ? "TIP_MAIL_DELETEALL_HAVE_SOMETHING_UNTAKEN"
                                                 : "TIP_MAIL_DELETEALL_CONFIRM";
    // The ids are gathered when the question is put. A yes deletes the mails that were on the page
    // at that moment, even if the page or the box has changed since.
    UIInform::askBeforeLoss(
        *this, {title, text}, [this, ids = box.idsOn(m_curPage)] { request::deleteMail(ids, this); });
}

// The box must lose the mails before refresh, which draws the list and the counts from it.
void UIEmail::deleted(std::span<const int> mailIds) {
    box.erase(mailIds);
    refresh();
    UIInform::openViewAutoClose(*this, "TIP_EAMIL_DELETE_EMAIL_SUCCESS");
}

// The replies.

void UIEmail::listed(const wire::GetMailListResult& list) {
    box.fill(list, globalState().blockedIds);
    // The screen goes to the system page whenever a list arrives, whichever page was open.
    openSystemView();
    reader.refresh();
}

// Without a list there is nothing on show, and no button to leave by.
void UIEmail::listRefused() {
    if (!listView()) CloseUIEmail();
}

// A refusal for a full bag still tells what was taken, so no row of the table can take this reply.
void UIEmail::onServerEvent(const Reply& reply) {
    UIBasicLayer::onServerEvent(reply);
    const auto* result = wire::as<wire::MarkMailStatusResult>(reply.message);
    const auto* asked = wire::as<wire::MarkMailStatus>(reply.request);
    // Both types must match and the request must be this screen's own: mails can also be marked
    // with no asker, as leave does.
    if (result && asked && reply.asker == this) statusChanged(*result, *asked);
}

// The request tells which mails and which action, the result whether it worked. A full bag, code
// 104, must be tested before the general failure, because some attachments may have been taken all
// the same. Any other code but 0 ends here without a message. mailIds is a view into the request,
// so code that needs the ids later must copy them.
void UIEmail::statusChanged(const wire::MarkMailStatusResult& result, const wire::MarkMailStatus& asked) {
    constexpr int BAG_FULL = 104;
    const std::span<const int> mailIds(asked.mailIds, asked.n_mailIds);
    if (result.failed == BAG_FULL) return attachments.bagWasFull(result, mailIds);
    if (result.failed) return;
    switch (MailAction(asked.action)) {
        case MailAction::read: return request::checkMailBox();
        case MailAction::toDustbin: return UIInform::openViewAutoClose(*this, "TIP_EAMIL_MOVE_EMAIL_SUCCESS");
        case MailAction::erase: return deleted(mailIds);
        case MailAction::restore: return;
        case MailAction::fetchAttachments: return attachments.taken(result, mailIds);
    }
}
