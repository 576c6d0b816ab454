// Widgets that the player types into. Scene files have text fields; code makes edit boxes, often in the place
// of a hidden text field. Both work alike.
#pragma once
#include <string>

#include "engine/graphics/picture.h"
#include "engine/input/keys.h"
#include "engine/text/lettering.h"
#include "engine/ui/widget.h"

// Every end of typing gives `ended`, then `returned`, whether by the key or by a touch elsewhere.
enum class EditEvent { began, changed, ended, returned };

class TextEntry : public Widget, private TextInput {
public:
    ~TextEntry() override;

    const std::string& text() const;
    void setText(std::string_view text);
    const std::string& placeholder() const;
    void setPlaceholder(std::string_view text);
    Lettering& lettering();  // font, size, colour and alignment of the text
    Lettering& placeholderLettering();

    bool isPassword() const;
    void setPassword(bool password);
    void setMaxLength(int characters);  // of what is typed; 0 is no limit

    void onEdit(std::function<void(TextEntry&, EditEvent)> handler);
    void open();   // starts typing as a touch would, also off screen
    void close();  // ends it as the key would
    bool isOpen() const;
    void enter(const std::string& text);  // as a player who replaces the text and presses the key

    void handleTouch(TouchPhase phase, const Touch& touch) override;
    void onExit() override;
    void draw(Canvas& canvas) const override;

protected:
    TextEntry();
    TextEntry(const TextEntry& other);
    virtual void drawBackground(Canvas& canvas) const;

    virtual bool takesBlanks() const { return true; }

private:
    void typed(const std::string& text) override;
    void erased() override;
    void typingEnded() override;
    void stopCaret();
    std::string shownText() const;
    void drawParagraph(Canvas& canvas, const Rect& area, const Lettering& text) const;
    void drawLine(Canvas& canvas, const Rect& area, Lettering line) const;

    Callback<TextEntry&, EditEvent> edited;
    std::string content;
    Lettering contentLook, hint;
    int longest = 0;
    bool isSecret = false, isTypedInto = false, isCaretLit = false;
};

class TextField : public TextEntry {
protected:
    RefPtr<Widget> copySelf() const override;
};

class EditBox : public TextEntry {
public:
    enum class Mode { singleLine, email };  // an address takes no blanks

    explicit EditBox(Size size, const std::string& background = "");

    void setMode(Mode mode);
    bool showsPicture() const override;

protected:
    RefPtr<Widget> copySelf() const override;
    void drawBackground(Canvas& canvas) const override;
    bool takesBlanks() const override;

private:
    Picture backgroundPicture;
    Mode inputMode = Mode::singleLine;
};
