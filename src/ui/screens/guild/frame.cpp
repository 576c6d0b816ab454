/*
 * Keeps order among the views of the guild screen: the frame with its tabs, at most one page in
 * it, and dialogs above. A tab closes the page, marks itself as chosen and sends its request; the
 * part that handles the reply then brings its page through showPage. The name of the open page is
 * kept in m_page, which showPage and closePage must keep in step with the screen.
 */
#include "ui/screens/guild/frame.h"

#include "engine/ui/scroll.h"
#include "net/requests/guild.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/framework/inform.h"

namespace {

constexpr const char* FRAME_VIEW = "guild/navrelUI_guild.csb";
constexpr const char *TAB_LIST = "listview_two_butter", *EMPTY_NOTICE = "panel_centent_no";

}  // namespace

// The request is a template argument, so each tab gets a plain member function that fits the
// button table.
template <auto ask>
void GuildFrame::turnTo(Widget& tab) {
    closePage();
    isButtonInListView(tab.name());
    ask(&screen);
}

const ButtonTable<GuildFrame> GuildFrame::buttons = {
    {"button_guilds", &GuildFrame::turnTo<request::getGuildList>},
    {"button_mgguild", &GuildFrame::turnTo<request::getMyGuildDetails>},
    {"button_request", &GuildFrame::turnTo<request::getApplyInfo>},
    {"button_invitation", &GuildFrame::turnTo<request::getInvitationList>},
};

Widget* GuildFrame::view() const {
    return screen.getViewRoot(FRAME_VIEW);
}

Widget* GuildFrame::showPage(const char* file) {
    // The same page shown again is not closed, so it can be filled anew in place.
    if (m_page != file) closePage();
    m_page = file;
    ui::hide(screen.openView(FRAME_VIEW), EMPTY_NOTICE);
    return screen.openView(file);
}

void GuildFrame::closePage() {
    // m_page is emptied in the same step that passes on its old value, so a second call finds
    // nothing to close.
    if (!m_page.empty()) screen.closeView(std::exchange(m_page, ""));
    ui::hide(view(), EMPTY_NOTICE);
}

void GuildFrame::sayEmpty(const char* headline, const char* advice) {
    ui::show(view(), EMPTY_NOTICE);
    ui::setPhrase(view(), "label_no_found_1_1", headline);
    ui::setPhrase(view(), "label_no_found_2_1", advice);
}

Widget* GuildFrame::openDialog(const char* file, const char* closeButton) {
    Widget* dialog = screen.openView(file);
    // The lambda keeps the pointer, not the text, so file must outlive the dialog. String
    // constants do.
    ui::onTap(dialog, closeButton, [this, file] { screen.closeView(file); });
    return dialog;
}

void GuildFrame::closeAllButFrame() {
    closePage();
    // Leaves the lowest view. With four views open, above runs through 3, 2 and 1, which makes
    // three closings.
    for (int above = screen.viewCount() - 1; above > 0; --above) screen.closeView();
}

void GuildFrame::isButtonInListView(std::string_view tab) {
    TAB_CAPTIONS.choose(ui::find(view(), TAB_LIST), tab);
}

void GuildFrame::flushLeftButton(bool inGuild, bool hasRights, int count) {
    constexpr int THIRD_TAB = 5, LINE_BELOW_IT = 6;
    const List* tabs = ui::find<List>(view(), TAB_LIST);
    Widget* tab = tabs ? tabs->item(THIRD_TAB) : nullptr;
    if (!tab) return;
    // A player without a guild always sees the tab and its line, a member only if he has rights.
    for (Widget* item : {tab, tabs->item(LINE_BELOW_IT)}) ui::show(item, "", !inGuild || hasRights);
    // The name decides which entry of the button table answers a tap, so renaming the tab also
    // changes the request it sends.
    tab->setName(inGuild ? "button_request" : "button_invitation");
    ui::setPhrase(tab, "label_applications",
        inGuild ? "TIP_GULID_BUTTON_APPLICATIONS" : "TIP_GULID_BUTTON_INVITATIONS");
    markUnread(count != 0);
}

void GuildFrame::markUnread(bool unread) {
    ui::show(view(), "image_unread", unread);
}

void GuildPart::tell(const char* key) const {
    UIInform::openConfirmYes(screen, key);
}

void GuildPart::toast(const char* key) const {
    UIInform::openViewAutoClose(screen, key);
}
