// A label that the player rewrites for others to read. He types into an edit box out of sight, the label
// echoes it, and its limit is the room that it takes there. A member of the screen, or of one of its parts.
#pragma once
#include <functional>
#include <string>

#include "engine/ui/editbox.h"

class EditableText {
public:
    struct Setup {
        const char* boxName;
        float mostHeight = 0;                              // without one the screen judges the text itself
        std::function<void(const std::string&)> accepted;  // the label shows it already
    };

    EditableText(Node& screen, Setup setup);
    EditableText(const EditableText&) = delete;

    void showIn(Widget* label);  // and takes what that reads for its text
    void write(const std::string& text);
    void edit();
    void takeBack();  // it was refused: the label reads as before, and the box keeps it

    const std::string& text() const { return m_text; }

private:
    Node& screen;
    const Setup setup;
    WeakPtr<EditBox> m_editBox;
    WeakPtr<Widget> m_label;
    std::string m_text, m_former, m_refused;

    void textFiledEvent(const std::string& typed);
    bool refuses(const std::string& typed);
};
