// One guild's details, and the ways into and out of a guild: applying, leaving, dismissing.
#pragma once
#include "ui/framework/replies.h"
#include "ui/screens/guild/frame.h"

namespace wire {
struct GetGuildDetailsResult;
}

class GuildMembership : public GuildPart {
public:
    explicit GuildMembership(GuildFrame& frame) : GuildPart(frame) { use(replies); }

    void showDetails(int guildId);  // once the server has told them

    void askToJoin(int guildId);
    void askToLeave();
    void askToDismiss();

private:
    static const ReplyTable<GuildMembership> replies;

    void openGuildDetailView(const wire::GetGuildDetailsResult& details);
    void showFounder(Widget* item, const wire::GetGuildDetailsResult& details);
    void showOffer(Widget* view, const wire::GetGuildDetailsResult& details);

    void applied() { toast("TIP_GUILD_JOIN_GUILD_SUCCESS"); }

    void applicationRefused(int code);

    void left() { beWithoutGuild("TIP_GUILD_EXIT_GUILD_SUCCESS"); }

    void dismissed() { beWithoutGuild("TIP_GUILD_DISMISS_GUILD_SUCCESS"); }

    void beWithoutGuild(const char* news);
};
