#include "ui/screens/guild/introduction.h"

#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/framework/layout.h"
#include "ui/framework/texts.h"

const ReplyTable<GuildIntroduction> GuildIntroduction::replies = {
    on<wire::ChangeGuildIntroResult>(&GuildIntroduction::changed, "TIP_GUILD_CHANGE_GUILD_FAIL"),
    onAny<wire::ChangeGuildAnnouncementResult>(
        &GuildIntroduction::announcementChanged, "TIP_GUILD_CHANGE_ANNOUNCEMENT_FAIL"),
};

GuildIntroduction::GuildIntroduction(GuildFrame& frame) : GuildPart(frame) {
    use(replies);
    const auto box = make<EditBox>(Size{100, 100});
    box->setName("editbox_intro");
    box->setPosition({-200, -200});
    box->setDoneKey(true);
    box->onEdit([this](TextEntry& entry, EditEvent event) {
        if (event == EditEvent::changed) write(entry.text());
        if (event == EditEvent::returned) textFiledEvent(std::string(entry.text()));
    });
    screen.add(box);
    m_editBox = box;
}

void GuildIntroduction::showIn(Widget* label) {
    m_label = label;
    write(m_intro);
}

void GuildIntroduction::write(const std::string& text) {
    m_shown = text;
    ui::setText(m_label, "", ui::literally(text));
}

void GuildIntroduction::edit() {
    if (!m_editBox) return;
    m_editBox->setText(m_shown);
    m_editBox->open();
}

void GuildIntroduction::textFiledEvent(const std::string& typed) {
    constexpr float FONT_SIZE = 24, MOST_HEIGHT = 120;
    const Text* label = as<Text>(m_label.get());
    if (!label) return;
    if (ui::illegal_character_check(typed)) {
        write("");
        return tell("TIP_INPUT_ILLEGAL_CHARACTER");
    }
    if (ui::getLabelHeight(typed, label->bounds().width, label->font(), FONT_SIZE) > MOST_HEIGHT) {
        write("");
        return toast("TIP_CENTER_ROLE_PERSONAL_SIGN_TOO_LONG");
    }
    write(typed);
    protocol().changeGuildIntro(typed, &screen);
}

void GuildIntroduction::changed(const wire::ChangeGuildIntroResult&, const wire::ChangeGuildIntro& asked) {
    m_intro = asked.newIntro;
    toast("TIP_GUILD_CHANGE_GUILD_SUCCESS");
}

void GuildIntroduction::announcementChanged() {
    toast("TIP_GUILD_CHANGE_ANNOUNCEMENT_SUCCESS");
    protocol().getMyGuildDetails(&screen);
}
