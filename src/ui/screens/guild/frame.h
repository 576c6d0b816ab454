// The frame of the guild screen: its tabs, the one page that lies in it, and the dialogs over both.
#pragma once
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

class GuildFrame : public ScreenPart {
public:
    explicit GuildFrame(UIBasicLayer& guild) : ScreenPart(guild) { use(buttons); }

    Widget* showPage(const char* file);  // in place of any other; the frame opens with the first
    void closePage();
    void sayEmpty(const char* headline, const char* advice);  // text keys; until a page is shown again

    Widget* openDialog(const char* file, const char* closeButton = "button_close");  // an open one is reused
    void closeAllButFrame();

    void isButtonInListView(std::string_view tab);  // shows it as the selected one

    // The third tab holds the invitations of a player without a guild, or the applications to his guild.
    void flushLeftButton(bool inGuild, bool hasRights, int count);
    void markUnread(bool unread);

private:
    static const ButtonTable<GuildFrame> buttons;

    std::string m_page;  // its file

    Widget* view() const;

    template <auto ask>
    void turnTo(Widget& tab);
};

// A part of the guild screen that shows something in or over the frame.
class GuildPart : public ScreenPart {
public:
    explicit GuildPart(GuildFrame& frame) : ScreenPart(frame.screen), frame(frame) {}

protected:
    GuildFrame& frame;

    void tell(const char* key) const;   // a notice
    void toast(const char* key) const;  // one that goes by itself
};
