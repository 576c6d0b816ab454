/*
 * Keeps the introduction that the server holds apart from the text being edited. What the player
 * types is sent at once, but m_intro changes only when the server agrees.
 */
#include "ui/screens/guild/introduction.h"

#include "net/reply.h"
#include "net/requests/guild.h"
#include "wire/guild.h"

const ReplyTable<GuildIntroduction> GuildIntroduction::replies = {
    on<wire::ChangeGuildIntroResult>(&GuildIntroduction::changed, &GuildIntroduction::refused),
};

GuildIntroduction::GuildIntroduction(GuildFrame& frame)
    : GuildPart(frame),
      m_shown(screen,
          {.boxName = "editbox_intro", .mostHeight = 120, .accepted = [this](const std::string& typed) {
               request::changeGuildIntro(typed, &screen);
           }}) {
    use(replies);
}

void GuildIntroduction::showIn(Widget* label) {
    m_shown.showIn(label);
    m_shown.write(m_intro);
}

// The new text is taken from the request that was answered, not from the reply.
void GuildIntroduction::changed(const wire::ChangeGuildIntroResult&, const wire::ChangeGuildIntro& asked) {
    m_intro = asked.newIntro;
    toast("TIP_GUILD_CHANGE_GUILD_SUCCESS");
}

void GuildIntroduction::refused(int code) {
    // Typed text is taken back after every failure, even one for which nothing is told here.
    m_shown.takeBack();
    if (isRefusal(code)) tell("TIP_GUILD_CHANGE_GUILD_FAIL");
}
