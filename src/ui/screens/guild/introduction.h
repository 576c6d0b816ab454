// The introduction of the player's own guild, and its editing.
#pragma once
#include "engine/ui/editbox.h"
#include "ui/framework/replies.h"
#include "ui/screens/guild/frame.h"

class GuildIntroduction : public GuildPart {
public:
    explicit GuildIntroduction(GuildFrame& frame);

    void take(std::string text) { m_intro = std::move(text); }

    void showIn(Widget* label);  // whenever its row is made
    void edit();

private:
    static const ReplyTable<GuildIntroduction> replies;

    std::string m_intro, m_shown;  // as the server has it, and as the label has
    WeakPtr<Widget> m_label;
    WeakPtr<EditBox> m_editBox;  // off the screen: only its keyboard shows

    void write(const std::string& text);
    void textFiledEvent(const std::string& typed);
    void changed(const wire::ChangeGuildIntroResult&, const wire::ChangeGuildIntro& asked);
    void announcementChanged();
};
