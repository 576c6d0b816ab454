// The line that the player writes about the hero. It is typed into an edit box out of sight, and its limit is
// the room that it takes on the page.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

class EditBox;

class Signature : public ScreenPart {
public:
    explicit Signature(UIBasicLayer& page);

    void show(Widget* view, const char* bio);  // without a text, the view's own invitation stays

private:
    static const ButtonTable<Signature> buttons;
    static const ReplyTable<Signature> replies;

    WeakPtr<EditBox> m_signatureBox;
    WeakPtr<Widget> m_label;
    std::string m_shown, m_defaultSignature;

    void write(const std::string& text);
    void edit();
    void textFiledEvent(const std::string& typed);
    void saved();
};
