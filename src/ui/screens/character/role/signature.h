// The line that the player writes about the hero.
#pragma once
#include "ui/common/typing/editable_text.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

class Signature : public ScreenPart {
public:
    explicit Signature(UIBasicLayer& page);

    void show(Widget* view, const char* bio);  // without a text, the view's own invitation stays

private:
    static const ButtonTable<Signature> buttons;
    static const ReplyTable<Signature> replies;

    EditableText m_signature;
    std::string m_defaultSignature;

    void save(const std::string& typed);
    void saved();
    void refused();
};
