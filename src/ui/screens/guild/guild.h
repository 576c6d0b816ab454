// The guild screen, over the city: the player finds, joins, founds, runs and leaves a guild. It shows nothing
// until the server has told its first page. Each visit makes a new one, which the city owns. Main thread
// only.
#pragma once
#include "ui/screens/guild/directory.h"
#include "ui/screens/guild/founding.h"
#include "ui/screens/guild/management.h"
#include "ui/screens/guild/own_guild.h"
#include "ui/screens/guild/requests.h"

class UIGuild : public UIBasicLayer {
public:
    static constexpr const char* NAME = "UIGuild";

    static void openGuildLayer();  // in place of one that is open
    void CloseUIGuild();

    void onEnter() override;
    void onExit() override;

private:
    static const ButtonTable<UIGuild> buttons;
    static const EventTable<UIGuild> events;

    GuildFrame m_frame{*this};
    GuildMembership m_membership{m_frame};
    GuildDirectory m_directory{m_frame, m_membership};
    GuildFounding m_founding{m_frame};
    GuildRequests m_requests{m_frame, m_membership};
    OwnGuildPage m_ownGuild{m_frame, m_membership};
    GuildManagement m_management{m_frame};
};
