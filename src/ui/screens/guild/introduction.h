// The introduction of the player's own guild, and its editing.
#pragma once
#include "ui/common/typing/editable_text.h"
#include "ui/framework/replies.h"
#include "ui/screens/guild/frame.h"

namespace wire {
struct ChangeGuildIntro;
struct ChangeGuildIntroResult;
}  // namespace wire

class GuildIntroduction : public GuildPart {
public:
    explicit GuildIntroduction(GuildFrame& frame);

    void take(std::string text) { m_intro = std::move(text); }

    void showIn(Widget* label);  // whenever its row is made

    void edit() { m_shown.edit(); }

private:
    static const ReplyTable<GuildIntroduction> replies;

    std::string m_intro;  // as the server has it
    EditableText m_shown;

    void changed(const wire::ChangeGuildIntroResult&, const wire::ChangeGuildIntro& asked);
    void refused(int code);
};
