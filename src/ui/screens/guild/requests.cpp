/*
 * Lists the open applications to a guild, or the invitations to the player, and sends the answers
 * to them. Each list reply is turned into plain rows, whose buttons first ask for confirmation and
 * then send a request. The server's reply to an answer leads to a new request for the list, so
 * rows are not removed locally. The exception is an accepted invitation, which closes its page and
 * asks for the details of the player's guild instead.
 */
#include "ui/screens/guild/requests.h"

#include "data/models/reading.h"
#include "net/reply.h"
#include "net/requests/guild.h"
#include "ui/framework/table_rows.h"
#include "ui/screens/guild/widgets.h"
#include "wire/guild.h"

namespace {

constexpr const char* APPLICATIONS_VIEW = "guild/navrelUI_guild_applications.csb";
constexpr const char* INVITATIONS_VIEW = "guild/navrelUI_guild_invitations.csb";
constexpr ui::TableLayout REQUEST_ROWS = {.gap = 6};

struct JoinApplication {
    int id;
    PlayerRow player;
};

struct GuildInvitation {
    int id;
    guild::Summary guild;
};

// Two ids travel together: that of the application and that of the player, and the answer to the
// server needs both.
JoinApplication applicationOf(const wire::ApplyPersonInfoDefine& person) {
    return {person.id, {.cid = person.characterId,
                           .name = person.heroName,
                           .level = person.level,
                           .icon = person.iconId,
                           .nation = person.nationId}};
}

// Fills guild::Summary by position, so the order must follow its fields. The player and the nation
// are those of the inviter here, not of a leader.
GuildInvitation invitationOf(const wire::InvitationDefine& told) {
    return {told.invitationId, {told.guildId, told.iconId, told.invitorNationId, told.name, told.invitorName,
                                   told.guildCurNum, told.guildMaxNum}};
}

}  // namespace

const ReplyTable<GuildRequests> GuildRequests::replies = {
    on<wire::GetApplyInfoResult>(&GuildRequests::flushApplication, "TIP_GUILD_GET_APPLY_INFO_FAIL"),
    onDone<wire::DealWithGuildJoinResult>(&GuildRequests::applicationAnswered, &GuildRequests::answerRefused),
    on<wire::GetInvitationListResult>(&GuildRequests::flushInvitation, "TIP_GUILD_INVITATION_INFO_FAIL"),
    onDone<wire::DealWithInvitationResult>(&GuildRequests::invitationAnswered),
};

void GuildRequests::offerAnswer(Widget* row, const char* button, bool accepts, const char* question,
    const std::function<void(bool)>& answer) {
    const char* title = accepts ? "TIP_SOCIAL_REQUEST_ACCEPT_TITLE" : "TIP_SOCIAL_REQUEST_REFUSAL_TITLE";
    // Everything is captured by copy, as the tap comes after this call has returned. Only the
    // pointer of question is copied, so the text itself must last, as the literals passed by the
    // callers do.
    ui::onTap(row, button, [=, this] {
        UIInform::openConfirmYesOrNO(screen, {title, question}, [=] { answer(accepts); });
    });
}

void GuildRequests::flushApplication(const wire::GetApplyInfoResult& reply) {
    // The guild's id is copied out of the reply, which the taps must not rely on later.
    const auto showRow = [this, guildId = reply.guild_id](Widget* row, const JoinApplication& application) {
        // One function serves both buttons of a row: offerAnswer calls it with true for accepting
        // and false for refusing, and only after the confirmation.
        const auto answer = [this, guildId, id = application.id, cid = application.player.cid](bool accepts) {
            request::dealWithGuildJoin(accepts, id, cid, guildId, &screen);
        };
        application.player.show(row);
        ui::onTap(row, "", [this, cid = application.player.cid] { guild::openPlayerCard(screen, cid); });
        offerAnswer(row, "button_accept", true, "TIP_GUILD_AGREE_JOIN_GUILD", answer);
        offerAnswer(row, "button_refuse", false, "TIP_GUILD_REFUSAL_JOIN_GUILD", answer);
    };
    ui::fillTable(frame.showPage(APPLICATIONS_VIEW), "listview_friend", "panel_request",
        collect(reply.applications, reply.n_applications, applicationOf), showRow, REQUEST_ROWS);
    // Both this mark and the empty notice follow the list just received, so answering the last
    // application clears the mark once the new list arrives.
    frame.markUnread(reply.n_applications > 0);
    if (reply.n_applications == 0) frame.sayEmpty("TIP_GUILD_APPLICATION_NO1", "TIP_GUILD_APPLICATION_NO2");
}

void GuildRequests::applicationAnswered(const wire::DealWithGuildJoinResult& reply) {
    // The new list is what takes the answered row away. It comes later through flushApplication,
    // while the toast is called for at once.
    request::getApplyInfo(&screen);
    toast(reply.action == 1 ? "TIP_GUILD_AGREE_JOIN_GUILD_SUCCESS" : "TIP_GUILD_REFUSAL_JOIN_GUILD_SUCCESS");
}

// Another administrator may have been quicker.
void GuildRequests::answerRefused(int code) {
    // Only a refusal by the server suggests that the list is out of date, so other failures
    // neither reload it nor show this toast.
    if (!isRefusal(code)) return;
    request::getApplyInfo(&screen);
    toast("TIP_GUILD_AGREE_JOINGUILD_FAIL");
}

void GuildRequests::flushInvitation(const wire::GetInvitationListResult& reply) {
    const auto showRow = [this](Widget* row, const GuildInvitation& invitation) {
        // Unlike an application, an invitation is answered by its own id alone.
        const auto answer = [this, id = invitation.id](
                                bool accepts) { request::dealWithInvitation(id, accepts, &screen); };
        guild::showSummary(row, invitation.guild);
        ui::onTap(row, "", [this, id = invitation.guild.id] { membership.showDetails(id); });
        offerAnswer(row, "button_guild_accept", true, "TIP_GUILD_ACCEPT_INVITATION", answer);
        offerAnswer(row, "button_guild_refuse", false, "TIP_GUILD_REFUST_INVITATION", answer);
    };
    ui::fillTable(frame.showPage(INVITATIONS_VIEW), "listview_friend", "panel_guild",
        collect(reply.invitations, reply.n_invitations, invitationOf), showRow, REQUEST_ROWS);
    frame.markUnread(reply.n_invitations > 0);
    if (reply.n_invitations == 0) frame.sayEmpty("TIP_GUILD_INVITATIONS_NO1", "TIP_GUILD_INVITATIONS_NO2");
}

void GuildRequests::invitationAnswered(const wire::DealWithInvitationResult& reply) {
    // After a refusal the player stays on this page, and the other invitations are fetched again.
    if (reply.accept != 1) {
        toast("TIP_GUILD_REFUST_INVITATION_SUCCESS");
        return request::getInvitationList(&screen);
    }
    // An accepted invitation makes this page obsolete, as the player now has a guild; the reply to
    // the request below brings up the page of that guild through OwnGuildPage.
    screen.closeView(INVITATIONS_VIEW);
    toast("TIP_GUILD_ACCEPT_INVITATION_SUCCESS");
    request::getMyGuildDetails(&screen);
}
