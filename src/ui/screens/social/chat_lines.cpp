/*
 * Turns chat messages into rows of rich text in the list on the chat page. SwitchChannel rebuilds
 * the list from the history and FlushChat adds a single new line; both go through append, which
 * first lets PushChatTime put a time row above the line. lastTimeMark carries the time of the last
 * such row from one line to the next. Both entry points check the list before append, which uses
 * it unchecked.
 */
#include "ui/screens/social/chat_lines.h"

#include "core/util/strings.h"
#include "data/models/hero.h"
#include "net/chat/conversations.h"
#include "ui/framework/clocks.h"
#include "ui/framework/foreign_text.h"
#include "ui/framework/links.h"
#include "ui/framework/lists.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"

namespace {

struct LineInks {
    Colour name, text;
};

constexpr LineInks OWN_INKS = {{79, 79, 79}, {88, 88, 88}}, OTHERS_INKS = {{0, 87, 206}, {46, 29, 14}};

std::string speakerOf(const NRChatTextMsg& line) {
    constexpr int LONGEST_NAME = 40;
    // A player's line bears his name; a notice has no player behind it, so its heading is chosen
    // by channel further down.
    if (line.type != E_CHAT_TEXT_TYPE::channelNotice) return ui::apostrophe(line.sender, LONGEST_NAME);
    const int index = Conversations::GetChannelIIDByName(line.channel);
    if (index == CHANNEL_GUILD) return ui::phrase("TIP_CHAT_GUILD_NOTICE");
    const bool isWorldwide = index == CHANNEL_CHINESE || index == CHANNEL_PUBLIC;
    return ui::phrase(isWorldwide ? "TIP_CHAT_SYSTEM_NOTICE_ZH" : "Channel Error");
}

// Only the client's own notices of rare items are mark-up. Their white would not show on the page.
std::string wordsOf(const NRChatTextMsg& line) {
    constexpr int LONGEST_LINE = 480;
    if (line.type == E_CHAT_TEXT_TYPE::channelNotice && line.itemId >= 1)
        return "<html>" + StrUtils::ReplaceString(line.text, "#28190d", "#ffffff") + "</html>";
    // What players write is made literal, so that tags in it appear as text and do not act as
    // mark-up.
    return ui::literally(ui::withoutBreaks(ui::apostrophe(line.text, LONGEST_LINE)));
}

RefPtr<Image> smallFlagOf(const NRChatUser& player) {
    const auto flag = make<Image>(chatFlagOf(player));
    flag->setName("image_flag");
    flag->setFit(false);
    flag->setSize({36, 24});
    return flag;
}

RefPtr<Widget> wordSpace() {
    const auto space = make<Widget>();
    space->setSize({8, 1});
    return space;
}

}  // namespace

std::string chatFlagOf(const NRChatUser& player) {
    // A master gets the gm picture whatever his nation; nation 0 falls back to the picture of
    // nation 1.
    return player.isMaster ? "res/country_icon/gm.png"
                           : getCountryIconPath(player.nation ? player.nation : 1);
}

ChatLines::ChatLines(Node& owner, Widget* view)
    : owner(owner), view(view), list(ui::find<List>(view, "listview_chat")) {
    ui::addListViewBar(view, "listview_chat", "image_pulldown_1");
}

void ChatLines::SwitchChannel() {
    if (!list) return;
    list->clear();
    // With the mark at 0, the first line of the rebuilt list gets its time again.
    lastTimeMark = 0;
    for (const ChatLine& line : chat().historyLines())
        if (conversations().isOnShow(*line)) append(*line);
    ui::show(view, "panel_no_word", list->count() == 0);
    list->jumpTo(Edge::bottom);
}

void ChatLines::FlushChat(const NRChatTextMsg& line) {
    // Whether the line belongs to the channel on show is not tested here; the caller must have
    // done so.
    if (!list) return;
    ui::hide(view, "panel_no_word");
    append(line);
    list->jumpTo(Edge::bottom);
}

void ChatLines::PushChatTime(int64_t time) {
    constexpr int64_t PAUSE = 120'000;  // milliseconds
    // The pause is measured from the last mark, not the last line. After a mark at 0 s, a line at
    // 90 s gets none, but one at 130 s does, though only 40 s lie between the two. A line older
    // than the mark gets none either.
    if (time <= lastTimeMark || time - lastTimeMark <= PAUSE) return;
    lastTimeMark = time;
    Widget* mark = ui::appendRow(list, ui::find(view, "panel_2/label_time"));
    if (mark) mark->setSize({list->size().width, mark->size().height});
    ui::setText(mark, "", ui::localTime(time / 1000, "%H:%M:%S"));
}

void ChatLines::append(const NRChatTextMsg& line) {
    constexpr const char* FONT = "Helvetica";
    constexpr float FONT_SIZE = 26, ROW_GAP = 5;
    const bool isNotice = line.type == E_CHAT_TEXT_TYPE::channelNotice;
    const bool isOwn = !isNotice && line.sender == hero().heroName;
    const LineInks& inks = isOwn ? OWN_INKS : OTHERS_INKS;

    const auto text = make<RichText>();
    text->setName("text_line");
    text->setWrapWidth(list->size().width);
    text->setGap(ROW_GAP);
    if (!isNotice) {
        text->addNode(smallFlagOf(line.senderDetail));
        text->addNode(wordSpace());
    }
    // Each part is a text of its own, for a name may turn the order in which its text reads.
    for (const std::string& part : {std::string("["), ui::withoutBreaks(speakerOf(line)), std::string("]:")})
        text->addText(ui::literally(part), FONT, FONT_SIZE, inks.name);
    text->addNode(wordSpace());
    text->addText(wordsOf(line), FONT, FONT_SIZE, inks.text);
    if (line.itemId >= 1) ui::SetCallbackForRichText(text, owner);

    // The time goes in before the line so that it stands above it. It is a row too and counts
    // towards MOST_ROWS, so one call can add two rows, and the trimming below has to loop.
    PushChatTime(line.time);
    list->append(text);
    while (list->count() > MOST_ROWS) list->remove(0);
}
