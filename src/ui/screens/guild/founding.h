// Founding a guild: what it takes, and the form with its name, introduction and emblem.
#pragma once
#include "ui/framework/replies.h"
#include "ui/screens/guild/frame.h"

namespace wire {
struct TestCreateNewGuildResult;
}

class GuildFounding : public GuildPart {
public:
    explicit GuildFounding(GuildFrame& frame) : GuildPart(frame) { use(buttons, replies); }

private:
    static const ButtonTable<GuildFounding> buttons;
    static const ReplyTable<GuildFounding> replies;

    int m_guildIcon = 1;

    void tested(const wire::TestCreateNewGuildResult& reply);
    void openCreateGuildFailView(const wire::TestCreateNewGuildResult& reply);
    void openCreateGuildView();
    void chooseEmblem(int emblem);
    void create();
    void created();
    void creationRefused(const Reply& reply);
};
