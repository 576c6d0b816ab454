/*
 * Lets the player edit a line or a paragraph and reports each step to one handler. A touch or
 * open() registers the entry for typing; from then on typed(), erased() and typingEnded() change
 * the content and send the events. isTypedInto records that registration, so whatever ends it must
 * also call stopTyping(), or be called by the keys' side. Drawing works on copies of the two
 * letterings, and cuts the text only for show. The subclasses differ in background and in whether
 * blanks are taken.
 */
#include "engine/ui/editbox.h"

#include <algorithm>

#include "engine/graphics/canvas.h"
#include "engine/graphics/textures.h"
#include "engine/text/layout.h"
#include "engine/ui/controls.h"
#include "engine/ui/theme.h"

namespace {

constexpr Size DEFAULT_FIELD = {240, 36};
constexpr float MARGIN = 8, CARET_WIDTH = 2;
constexpr double BLINK_SECONDS = 0.5;
constexpr const char* BLINK = "caret";

// In UTF-8 the bytes 10xxxxxx continue a character; any other byte counts as the start of one.
bool startsCharacter(char byte) {
    return (byte & 0xC0) != 0x80;
}

int characterCount(std::string_view text) {
    return int(std::ranges::count_if(text, startsCharacter));
}

void dropLastCharacter(std::string& text) {
    while (!text.empty() && !startsCharacter(text.back())) text.pop_back();
    if (!text.empty()) text.pop_back();
}

// The text must not be empty, since the search starts at the second byte. Both loops in drawLine()
// make sure of that.
void dropFirstCharacter(std::string& text) {
    text.erase(text.begin(), std::find_if(text.begin() + 1, text.end(), startsCharacter));
}

}  // namespace

TextEntry::TextEntry() {
    setTouchable(true);
    setSize(DEFAULT_FIELD);
    for (Lettering* look : {&contentLook, &hint}) {
        look->setFontSize(Text::DEFAULT_SIZE);
        look->setVerticalAlign(VerticalAlign::centre);
    }
    contentLook.setColour(theme::PARCHMENT);
    hint.setColour(theme::MUTED);
}

// The typing state and the caret are left out, so a copy starts closed. Were isTypedInto copied,
// the copy's destructor would stop typing that it never started.
TextEntry::TextEntry(const TextEntry& other)
    : Widget(other),
      edited(other.edited),
      content(other.content),
      contentLook(other.contentLook),
      hint(other.hint),
      longest(other.longest),
      isSecret(other.isSecret) {}

// Ends the registration without events, so that no keys are sent to an entry that is gone.
TextEntry::~TextEntry() {
    if (isTypedInto) stopTyping(*this);
}

const std::string& TextEntry::text() const {
    return content;
}

// Sends no event and applies no limit or filter; those belong to typed().
void TextEntry::setText(std::string_view text) {
    content = text;
}

const std::string& TextEntry::placeholder() const {
    return hint.string();
}

void TextEntry::setPlaceholder(std::string_view text) {
    hint.setString(text);
}

Lettering& TextEntry::lettering() {
    return contentLook;
}

Lettering& TextEntry::placeholderLettering() {
    return hint;
}

bool TextEntry::isPassword() const {
    return isSecret;
}

void TextEntry::setPassword(bool password) {
    isSecret = password;
}

void TextEntry::setMaxLength(int characters) {
    longest = characters;
}

void TextEntry::onEdit(std::function<void(TextEntry&, EditEvent)> handler) {
    edited.set(std::move(handler));
}

bool TextEntry::isOpen() const {
    return isTypedInto;
}

void TextEntry::open() {
    if (isTypedInto || !enabled()) return;
    startTyping(*this, *this);
    // Set before the event, so that a handler sees the entry open and can close it at once.
    isTypedInto = isCaretLit = true;
    every(BLINK, BLINK_SECONDS, [this] { isCaretLit = !isCaretLit; });
    edited(*this, EditEvent::began);
}

void TextEntry::close() {
    if (!isTypedInto) return;
    stopTyping(*this);
    typingEnded();
}

// Gives the events of real typing. Clearing is silent, and typed() reports the new text as one
// change; if nothing of it is accepted, the loss of the old text is reported here instead.
// Replacing "ab" with "" thus gives began, changed, ended, returned.
void TextEntry::enter(const std::string& text) {
    open();
    // The entry may be disabled, or its handler may have closed it on began.
    if (!isTypedInto) return;
    const bool hadText = !content.empty();
    content.clear();
    typed(text);
    if (hadText && content.empty()) edited(*this, EditEvent::changed);
    close();
}

void TextEntry::handleTouch(TouchPhase phase, const Touch& touch) {
    if (phase == TouchPhase::ended) open();
    Widget::handleTouch(phase, touch);
}

// Its screen is going: there is nobody left to tell.
void TextEntry::onExit() {
    if (isTypedInto) stopTyping(*this);
    stopCaret();
    Widget::onExit();
}

void TextEntry::typed(const std::string& text) {
    const size_t before = content.size();
    int count = characterCount(content);
    for (const char byte : text) {
        // Control characters such as line breaks are dropped. The cast is needed where char is
        // signed: bytes from 0x80 up would be negative and get lost as well.
        if (uint8_t(byte) < ' ' || (byte == ' ' && !takesBlanks())) continue;
        // Only first bytes are counted, so the last character that fits keeps its remaining bytes.
        // With a limit of 5, "abc" and a typed "defg" give "abcde".
        if (startsCharacter(byte) && longest > 0 && ++count > longest) break;
        content += byte;
    }
    isCaretLit = true;
    if (content.size() != before) edited(*this, EditEvent::changed);
}

void TextEntry::erased() {
    if (content.empty()) return;
    dropLastCharacter(content);
    isCaretLit = true;
    edited(*this, EditEvent::changed);
}

void TextEntry::typingEnded() {
    // Comes before the events, so that handlers find the entry closed and open() works again from
    // within them.
    stopCaret();
    edited(*this, EditEvent::ended);
    edited(*this, EditEvent::returned);
}

void TextEntry::stopCaret() {
    isTypedInto = isCaretLit = false;
    cancel(BLINK);
}

std::string TextEntry::shownText() const {
    return isSecret ? std::string(characterCount(content), '*') : content;
}

void TextEntry::drawBackground(Canvas& canvas) const {
    const Colour edge = isTypedInto ? theme::GOLD : border().value_or(theme::STEEL);
    theme::drawWell(canvas, box(), fill().value_or(theme::DEEP), edge);
}

void TextEntry::draw(Canvas& canvas) const {
    drawBackground(canvas);
    const bool showsHint = content.empty() && !isTypedInto;
    Lettering shown = showsHint ? hint : contentLook;
    if (!showsHint) shown.setString(shownText());
    if (theme::isDark(fill().value_or(theme::DEEP))) shown.setColour(theme::readable(shown.colour()));

    const Rect area = theme::inset(box(), MARGIN);
    // At font size 22 the area inside the margins must be at least 66 high to hold a paragraph.
    const bool holdsParagraph = area.height >= 3 * shown.fontSize();
    holdsParagraph ? drawParagraph(canvas, area, shown)
                   : drawLine(canvas, {area.x, 0, area.width, size().height}, shown);
}

// Of a text that is too long the last lines show while it is typed, else the first.
void TextEntry::drawParagraph(Canvas& canvas, const Rect& area, const Lettering& text) const {
    // A copy, since pieces are erased from it below. The caret is part of the text here and wraps
    // with it.
    TextLayout lines =
        *layOut(text.string() + (isCaretLit ? "|" : ""), text.font(), text.fontSize(), area.width);
    const float height = std::min(lines.size.height, area.height);
    // Heights count upwards. Of a layout 100 high in an area of 60, typing keeps 0 to 60, the last
    // lines, and otherwise 40 to 100 stays. Pieces that are only partly inside go too, so no line
    // is cut through.
    const float from = isTypedInto ? 0 : lines.size.height - height;
    std::erase_if(lines.pieces, [&](const TextLayout::Piece& piece) {
        return piece.box.y < from || piece.box.top() > from + height;
    });
    paint(canvas, lines, {area.x, area.top() - height, area.width, height},
        {.colour = text.colour(),
            .align = text.align(),
            .verticalAlign = isTypedInto ? VerticalAlign::bottom : VerticalAlign::top});
}

// Of a text that is too long the end shows while it is typed, else the start.
void TextEntry::drawLine(Canvas& canvas, const Rect& area, Lettering line) const {
    constexpr int LONGEST_LINE = 200;
    std::string text = line.string();
    const auto drop = isTypedInto ? dropFirstCharacter : dropLastCharacter;
    // The loop below measures the text again for each character dropped, so a very long text is
    // first cut to 200 characters without measuring.
    for (int excess = characterCount(text) - LONGEST_LINE; excess > 0; --excess) drop(text);
    for (line.setString(text); !text.empty() && line.textSize().width > area.width; line.setString(text))
        drop(text);
    line.drawText(canvas, area);
    if (!isCaretLit) return;

    const auto layout = layOut(line.string(), line.font(), line.fontSize(), 0);
    const float height = line.fontSize();
    // The alignment serves as a number: 0, 1 or 2 puts none, half or all of the free width before
    // the text. An area 200 wide with a text of 120 and the value 1 moves the caret by 40. The
    // height below is reckoned from the top, hence the 2 minus.
    const float x = area.x + layout->caret() + (area.width - layout->size.width) * int(line.align()) / 2;
    const float y = (area.height - height) * (2 - int(line.verticalAlign())) / 2;
    canvas.fill({x, y, CARET_WIDTH, height}, theme::GOLD);
}

RefPtr<Widget> TextField::copySelf() const {
    return new TextField(*this);
}

EditBox::EditBox(Size size, const std::string& background) : backgroundPicture(background) {
    setSize(size);
    // The ground on which its text must be readable.
    if (const Texture* texture = backgroundPicture.texture()) setFill(texture->colourAt({0.5f, 0.5f}));
}

void EditBox::setMode(Mode mode) {
    inputMode = mode;
}

bool EditBox::showsPicture() const {
    return backgroundPicture.size().has_value();
}

bool EditBox::takesBlanks() const {
    return inputMode != Mode::email;
}

RefPtr<Widget> EditBox::copySelf() const {
    return new EditBox(*this);
}

void EditBox::drawBackground(Canvas& canvas) const {
    // With a picture the fill is not painted; it only tells draw() how light the ground is.
    if (!showsPicture()) return TextEntry::drawBackground(canvas);
    backgroundPicture.draw(canvas, box(), {.nineSlice = Insets{}});
    if (isOpen()) theme::drawWell(canvas, box(), theme::NONE, theme::GOLD);
}
