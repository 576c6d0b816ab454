/*
 * Shows one chat line after another in a loop that drives itself. flushMainChat swaps the old text
 * for a new one and gives it an action; when that ends, it calls flushMainChat again. With a line
 * the action is the scroll, without one a wait of a second. The first call has to come from
 * outside.
 */
#include "ui/common/chat/chat_ticker.h"

#include "engine/actions/actions.h"
#include "engine/text/markup.h"
#include "net/chat/strip.h"
#include "ui/framework/links.h"
#include "ui/framework/rich_wrap.h"
#include "ui/framework/widgets.h"

namespace {

constexpr const char* FONT = "Helvetica";
constexpr float FONT_SIZE = 24;
constexpr Colour CHANNEL_COLOUR = {154, 248, 255};
constexpr float UNITS_A_SECOND = 100;
constexpr double IDLE_SECONDS = 1;

std::string html(const std::string& body) {
    return ui::wrapRichText(body, ui::RichTag::html);
}

}  // namespace

void ChatTicker::flushMainChat() {
    Widget* strip = ui::find(root, "panel_chat");
    // Without the panel no action is started, so the loop doesn't begin, or ends here.
    if (!strip) return;
    if (m_chatRichText) m_chatRichText->remove();
    // Made even when there is no line, since the empty text then carries the wait.
    const RefPtr<RichText> text = make<RichText>();
    m_chatRichText = text;
    strip->add(text);

    const std::optional<StripLine> line = ChatData::getInstance().GetCurrentChatMsg();
    ui::show(root, "image_chat", line.has_value());
    if (line)
        scroll(*text, *line);
    else
        text->run(act::sequence(act::wait(IDLE_SECONDS), act::call(owner, [this] { flushMainChat(); })));
    if (eachRun) eachRun();
}

void ChatTicker::scroll(RichText& text, const StripLine& line) {
    text.addText(html(markup::escape(line.label + " ")), FONT, FONT_SIZE, CHANNEL_COLOUR);
    text.addText(html(markup::escape(line.speaker)), FONT, FONT_SIZE);
    text.addText(": ", FONT, FONT_SIZE);  // apart, for a name may turn the order in which its text reads
    // Text that isn't markup is escaped, as label and speaker are, so that its special characters
    // are shown and not read as tags.
    text.addText(html(line.isMarkup ? line.text : markup::escape(line.text)), FONT, FONT_SIZE);
    ui::SetCallbackForRichText(&text, owner);

    const Widget* ground = ui::find(root, "image_chat");
    const Widget* baseline = ui::find(root, "label_chat_content");
    // The width is that of the whole line, so it is read after the last piece was added.
    const float width = text.size().width;
    const float margin = ground ? ground->size().width : 0;
    const float y = baseline ? baseline->position().y : 0;
    text.setAnchor({0.5f, 0.5f});
    // The anchor is the middle. With a width of 400 and a margin of 600 the text starts at x =
    // 780, its left edge at 580, and ends at -220, its right edge at -20. That is 1000 units, or
    // 10 seconds.
    text.setPosition({0.45f * width + margin, y});
    text.run(act::sequence(act::moveTo({-0.55f * width, y}, (width + margin) / UNITS_A_SECOND),
        act::call(owner, [this] { flushMainChat(); })));
}
