// The page of all guilds, and the search among them.
#pragma once
#include "ui/screens/guild/membership.h"
#include "ui/screens/guild/rules.h"

namespace wire {
struct GetGuildListResult;
struct GetSearchGuildListResult;
}  // namespace wire

class GuildDirectory : public GuildPart {
public:
    GuildDirectory(GuildFrame& frame, GuildMembership& membership)
        : GuildPart(frame), membership(membership) {
        use(buttons, replies);
    }

private:
    static const ButtonTable<GuildDirectory> buttons;
    static const ReplyTable<GuildDirectory> replies;

    // UIGuild declares its membership part before this one, so the reference holds from
    // construction to destruction.
    GuildMembership& membership;
    // Two sets, so that a search does not replace the list lying under its results.
    guild::Pages m_guildList, m_searchResults;

    void listed(const wire::GetGuildListResult& reply);
    void flushGuildList();

    void openSearchInput();
    void search();
    void found(const wire::GetSearchGuildListResult& reply);
    void searchRefused(int code);
    void openSearchView();
};
