// The pages of the third tab: who asks to join the player's guild, and which guilds invite the player.
#pragma once
#include "ui/screens/guild/membership.h"

namespace wire {
struct DealWithGuildJoinResult;
struct DealWithInvitationResult;
struct GetApplyInfoResult;
struct GetInvitationListResult;
}  // namespace wire

class GuildRequests : public GuildPart {
public:
    GuildRequests(GuildFrame& frame, GuildMembership& membership) : GuildPart(frame), membership(membership) {
        use(replies);
    }

private:
    static const ReplyTable<GuildRequests> replies;

    GuildMembership& membership;

    void flushApplication(const wire::GetApplyInfoResult& reply);
    void applicationAnswered(const wire::DealWithGuildJoinResult& reply);
    void answerRefused(int code);

    void flushInvitation(const wire::GetInvitationListResult& reply);
    void invitationAnswered(const wire::DealWithInvitationResult& reply);

    // A button of a row that asks back before it answers.
    void offerAnswer(Widget* row, const char* button, bool accepts, const char* question,
        const std::function<void(bool accepts)>& answer);
};
