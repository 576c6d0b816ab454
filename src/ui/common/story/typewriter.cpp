/*
 * Splits a speech into pages that fit the label, then shows it letter by letter from a timer on
 * that label. The state is the current page and typedEnd, the number of bytes typed so far; what
 * is visible is always cut from these two. A tap either completes the typing or turns the page,
 * and a new speech first stops the old one.
 */
#include "ui/common/story/typewriter.h"

#include <algorithm>
#include <utility>

#include "engine/actions/actions.h"
#include "ui/framework/layout.h"
#include "ui/framework/texts.h"

namespace {

constexpr const char* TIMER = "typewriter";
constexpr int PAGE_TURN = 7001;  // the tag of that action

// The bytes of the first page: whole words where the text has blanks, and at least one character.
size_t firstPageOf(std::string_view text, const Text& label, int lines) {
    const auto heightOf = [&label](std::string_view part) {
        return ui::getLabelHeight(part, label.size().width, label.font(), label.fontSize());
    };
    // With 3 lines of height 20 the room is 70: three lines take 60 and fit, a fourth makes 80 and
    // does not. The half line absorbs small differences in measured height.
    const float room = (float(lines) + 0.5f) * heightOf("A");
    if (lines < 1 || heightOf(text) <= room) return text.size();

    // The ends of whole characters, so that a cut never splits a UTF-8 sequence. The binary search
    // relies on the height not shrinking as text is added, and it skips the first character, so a
    // page holds at least one and pageEndsOf always moves on.
    std::vector<size_t> ends;
    for (size_t at = 0; at < text.size();) ends.push_back(at += ui::chatGetUtf8CharLen(text, at));
    const auto tooLong = std::partition_point(
        ends.begin() + 1, ends.end(), [&](size_t end) { return heightOf(text.substr(0, end)) <= room; });
    const size_t fits = tooLong[-1];

    // In "one two three" with room for 7 bytes, the blank at 7 is found and the page ends at 8. A
    // blank on an earlier line is refused, as breaking there would leave lines empty; the page
    // then ends between two characters.
    const size_t blank = text.find_last_of(" \n", fits);
    const bool endsTheLine =
        blank != text.npos && heightOf(text.substr(0, blank)) >= heightOf(text.substr(0, fits));
    return endsTheLine ? blank + 1 : fits;
}

std::vector<size_t> pageEndsOf(std::string_view text, const Text* label, int lines) {
    // The result always has at least one entry, which pageEnds[page] relies on.
    if (!label || text.empty()) return {text.size()};
    std::vector<size_t> ends;
    for (size_t at = 0; at < text.size();) ends.push_back(at += firstPageOf(text.substr(at), *label, lines));
    return ends;
}

}  // namespace

Typewriter::Typewriter(Widget* view, std::string_view label, std::string_view mark, TypingStyle style)
    : label(ui::find<Text>(view, label)), mark(mark.empty() ? nullptr : ui::find(view, mark)), style(style) {}

Typewriter::~Typewriter() {
    stop();
}

void Typewriter::type(std::string text, std::function<void()> typed) {
    stop();
    speech = std::move(text);
    whenTyped = std::move(typed);
    pageEnds = pageEndsOf(speech, label, style.linesAPage);
    page = typedEnd = 0;
    startTyping();
}

void Typewriter::stop() {
    typing = false;
    if (!label) return;
    label->cancel(TIMER);
    label->stopTag(PAGE_TURN);
    // Stopping a fade halfway leaves the label part transparent, so the opacity is put back, but
    // only if a page turn has faded it.
    if (std::exchange(hasFaded, false)) label->setOpacity(255);
}

bool Typewriter::tap() {
    if (isAtEnd()) return true;
    if (typing) {
        // With pages ending at 40 and 75, a tap at byte 12 sets typedEnd to 75 and completes page
        // one. The next tap shows page two whole, and the one after returns true.
        typedEnd = speech.size();
        waitForTap();
    } else if (page + 1 < pageEnds.size()) {
        turnPage();
    } else {
        return true;  // it was stopped on its last page
    }
    return false;
}

bool Typewriter::isAtEnd() const {
    return !typing && typedEnd == speech.size() && page + 1 == pageEnds.size();
}

void Typewriter::startTyping() {
    typing = true;
    ui::hide(mark, "");
    ui::setText(label, "", shownText());
    if (label) label->every(TIMER, style.letterSeconds, [this] { typeLetter(); });
}

void Typewriter::typeLetter() {
    typedEnd += ui::chatGetUtf8CharLen(speech, typedEnd);
    // Without the wait the count runs on through later pages, while shownText still cuts at the
    // end of the current one.
    if (typedEnd < (style.waitsAtPageEnd ? pageEnds[page] : speech.size()))
        return label->setString(shownText());
    waitForTap();
    // The callback may call type(), which replaces whenTyped, so a copy is run.
    if (const auto typed = whenTyped; typed && typedEnd == speech.size()) typed();
}

void Typewriter::waitForTap() {
    stop();
    ui::setText(label, "", shownText());
    ui::show(mark, "");
}

void Typewriter::turnPage() {
    ++page;
    // Bytes still to come mean that the page has to be typed; otherwise it appears at once or
    // through the fade.
    if (typedEnd < pageEnds[page]) return startTyping();
    if (!label || style.pageFade <= 0) return ui::setText(label, "", shownText());
    label->stopTag(PAGE_TURN);
    hasFaded = true;
    // The text changes between the two fades, while the label cannot be seen.
    const auto write = act::call([this] { label->setString(shownText()); });
    label->run(act::sequence(act::fadeOut(style.pageFade), write, act::fadeIn(style.pageFade)), PAGE_TURN);
}

// The blank at which a page was broken belongs to neither page.
std::string Typewriter::shownText() const {
    const size_t start = page > 0 ? pageEnds[page - 1] : 0;
    std::string shown = speech.substr(start, std::clamp(typedEnd, start, pageEnds[page]) - start);
    const bool isBroken = typedEnd >= pageEnds[page] && page + 1 < pageEnds.size();
    if (isBroken && (shown.ends_with(' ') || shown.ends_with('\n'))) shown.pop_back();
    return shown;
}

void ui::bob(Widget* mark) {
    constexpr float HEIGHT = 10;
    constexpr double SECONDS = 0.5;
    if (!mark) return;
    const auto move = [](float by) { return act::ease(act::Curve::backOut, act::moveBy({0, by}, SECONDS)); };
    // Without this a second call would add another endless movement to the first.
    mark->stopActions();
    mark->run(act::forever(act::sequence(move(HEIGHT), move(-HEIGHT))));
}
