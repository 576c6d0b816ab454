/*
 * Shows guilds in two places: all of them as a page in the frame, and those found by a search in a
 * dialog over it. Each reply is turned into guild::Pages and stored, and the drawing methods read
 * only what is stored. They pass themselves to guild::showPages as callbacks, so drawing again
 * needs no new request. Taps on a row are passed on to GuildMembership, which handles details and
 * joining.
 */
#include "ui/screens/guild/directory.h"

#include "data/models/reading.h"
#include "net/reply.h"
#include "net/requests/guild.h"
#include "ui/framework/widgets.h"
#include "ui/screens/guild/widgets.h"
#include "wire/guild.h"

namespace {

constexpr const char* LIST_VIEW = "guild/navrelUI_guild_list.csb";
constexpr const char* SEARCH_VIEW = "guild/navrelUI_guild_search.csb";
constexpr const char* RESULTS_VIEW = "guild/navrelUI_guild_search_result.csb";
constexpr const char* KEYWORD_BOX = "editbox_keyword";

// The auto parameter lets one function serve both replies, which need only share the fields guilds
// and n_guilds.
guild::Pages pagesOf(const auto& reply) {
    return guild::Pages(collect(reply.guilds, reply.n_guilds, [](const wire::GuildInfoDefine& info) {
        return guild::Summary{
            info.id, info.guildIcon, info.nation, info.name, info.adminName, info.memberNum, info.maxMemNum};
    }));
}

}  // namespace

const ButtonTable<GuildDirectory> GuildDirectory::buttons = {
    {"button_search", &GuildDirectory::openSearchInput},
};

const ReplyTable<GuildDirectory> GuildDirectory::replies = {
    on<wire::GetGuildListResult>(&GuildDirectory::listed, "TIP_GUILD_GET_GUILD_LIST_FAIL"),
    on<wire::GetSearchGuildListResult>(&GuildDirectory::found, &GuildDirectory::searchRefused),
};

void GuildDirectory::listed(const wire::GetGuildListResult& reply) {
    m_guildList = pagesOf(reply);
    // Comes before the calls on the tabs, because showPage opens the frame in which they lie.
    flushGuildList();
    // The number must fit what the third tab will hold: applications for a member, invitations for
    // anyone else. With guildid 0 and invitationNum 3 the tab turns to invitations and the unread
    // mark is shown.
    frame.flushLeftButton(reply.guildid != 0, reply.memberStatus != 0,
        reply.guildid ? reply.applicationNum : reply.invitationNum);
    frame.isButtonInListView("button_guilds");
}

void GuildDirectory::flushGuildList() {
    guild::showPages(
        frame.showPage(LIST_VIEW), m_guildList, [this] { flushGuildList(); },
        [this](Widget* row, int id) {
            for (const char* part : {"", "button_more"})
                ui::onTap(row, part, [this, id] { membership.showDetails(id); });
        });
    // Has to follow showPage, which hides this notice.
    if (m_guildList.shown().empty()) frame.sayEmpty("TIP_GUILD_GUILDLIST_NO1", "TIP_GUILD_GUILDLIST_NO2");
}

void GuildDirectory::openSearchInput() {
    // openDialog would reuse a form that is still open, and the text box would then be added to it
    // a second time.
    screen.closeView(SEARCH_VIEW);
    Widget* view = frame.openDialog(SEARCH_VIEW, "button_cancel");
    guild::addCheckedBox(screen, view, "textfield_guild_name", KEYWORD_BOX);
    ui::onTap(view, "button_ok", [this] { search(); });
}

void GuildDirectory::search() {
    const std::string keyword = guild::typedInto(screen.getViewRoot(SEARCH_VIEW), KEYWORD_BOX);
    if (!guild::isValidKeyword(keyword)) return tell("TIP_SOCIAL_HEATCHINPUT_FAIL");
    request::getSearchGuildList(keyword, &screen);
}

void GuildDirectory::found(const wire::GetSearchGuildListResult& reply) {
    m_searchResults = pagesOf(reply);
    // The form closes only once results are there. After a refusal it stays, with the keyword
    // still in it.
    screen.closeView(SEARCH_VIEW);
    openSearchView();
}

void GuildDirectory::searchRefused(int code) {
    constexpr int TOO_SOON = 9;
    if (isRefusal(code))
        tell(code == TOO_SOON ? "TIP_GUILD_SEARCH_FREQUENTLY" : "TIP_GUILD_GET_GUILD_LIST_FAIL");
}

// Also runs as the callback of showPages; the open dialog is then reused and filled again.
void GuildDirectory::openSearchView() {
    Widget* view = frame.openDialog(RESULTS_VIEW);
    ui::show(view, "panel_search_no", m_searchResults.shown().empty());
    guild::showPages(
        view, m_searchResults, [this] { openSearchView(); },
        [this](Widget* row, int id) {
            ui::onTap(row, "", [this, id] { membership.showDetails(id); });
            ui::onTap(row, "button_add_guild", [this, id] { membership.askToJoin(id); });
        });
}
