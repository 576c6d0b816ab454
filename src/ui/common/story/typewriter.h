// Writes a speech into a label letter by letter, a page at a time, and says what a tap does meanwhile:
//
//     Typewriter writer(view, "label_content", "image_anchor");
//     writer.type(text);
//     if (writer.tap()) goOn();
//
// The label must wrap. The mark, if there is one, shows while the writer waits for a tap. The label keeps the
// timer, so the typing ends with the label or with the writer, whichever goes first.
#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/ui/controls.h"

struct TypingStyle {
    double letterSeconds = 1.0 / 30;
    int linesAPage = 3;          // 0 keeps the whole speech on one page
    bool waitsAtPageEnd = true;  // else it types on unseen, and later pages come whole
    double pageFade = 0;         // out and in again, at the turn to a page that is typed already
};

class Typewriter {
public:
    Typewriter(Widget* view, std::string_view label, std::string_view mark = {}, TypingStyle style = {});
    Typewriter(const Typewriter&) = delete;
    ~Typewriter();

    // In place of the former speech. `typed` runs when the last letter has come by itself.
    void type(std::string text, std::function<void()> typed = nullptr);
    void stop();  // what stands in the label stays

    // Ends the typing, of all pages, or else turns the page. True when neither was left: it has been read.
    bool tap();

    bool isTyping() const { return typing; }

    bool isAtEnd() const;  // the last page stands whole

private:
    const WeakPtr<Text> label;
    const WeakPtr<Widget> mark;
    const TypingStyle style;
    std::string speech;
    std::function<void()> whenTyped;
    std::vector<size_t> pageEnds = {0};  // in bytes
    size_t page = 0, typedEnd = 0;
    bool typing = false;
    bool hasFaded = false;  // a turn that is cut short must not leave the label pale

    void startTyping();
    void typeLetter();
    void waitForTap();
    void turnPage();
    std::string shownText() const;
};

namespace ui {

// Lets the mark for "go on" bob above where it stands, in place of what it did.
void bob(Widget* mark);

}  // namespace ui
