/*
 * Fills a scrolling row with a button for each chat channel on offer, and marks the chosen and the
 * unread ones. Each button carries its channel's index as its tag, by which later calls restyle it
 * or bring it into view. Whatever moves the row also updates the two signs that more lies beyond
 * its ends.
 */
#include "ui/screens/social/channel_bar.h"

#include "net/chat/conversations.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/framework/foreign_text.h"
#include "ui/framework/lists.h"

namespace {

// By ChannelIndex.
constexpr const char* CHANNEL_BUTTONS[CHANNEL_COUNT] = {"button_chat_public_zh", "button_chat_public",
    "button_chat_country", "button_chat_zone", "button_chat_gulid"};

}  // namespace

ChannelBar::ChannelBar(Widget* view, Chosen chosen, Closed closed)
    : view(view), chosen(std::move(chosen)), closed(std::move(closed)) {
    if (row()) row()->onScroll([this](ScrollView&, ScrollEvent) { flushChatLifeAndRight(); });
}

List* ChannelBar::row() const {
    return ui::find<List>(view, "listView_chatbutton");
}

void ChannelBar::LoadChatButton() {
    if (!row()) return;
    const Conversations& talks = conversations();
    const std::vector<int> indexes = talks.offered();
    std::vector<std::string> wanted;
    for (const int index : indexes) wanted.push_back(index < CHANNEL_COUNT ? "" : talks.GetChannelIID(index));
    // The buttons are rebuilt only when this list differs; otherwise those in place are just
    // restyled below. A rebuild empties the row, so the scroll position is saved first and put
    // back once the buttons are there.
    if (wanted != shown) {
        shown = std::move(wanted);
        const Point offset = row()->offset();
        row()->clear();
        for (const int index : indexes) addButton(index);
        row()->setOffset(offset);
        flushChatLifeAndRight();
    }
    for (Widget* button : row()->items()) {
        const bool isChosen = button->tag() == talks.currentChannel();
        ui::setBright(button, "", !isChosen);
        ui::setColour(button, "label_channel", isChosen ? TAB_CAPTIONS.chosen : TAB_CAPTIONS.other);
        ui::show(button, "image_unread", talks.isUnread(button->tag()));
    }
}

void ChannelBar::addButton(int index) {
    const bool isTalk = index >= CHANNEL_COUNT;
    Widget* pattern =
        ui::find(ui::find(view, "panel_2"), isTalk ? "button_chat_private" : CHANNEL_BUTTONS[index]);
    Widget* button = ui::appendRow(row(), pattern);
    ui::setTag(button, "", index);
    ui::onTap(button, "", [this, index] { chosen(index); });
    if (!isTalk) return;
    const std::string partner = conversations().GetChannelIID(index);
    ui::setOneLine(button, "label_channel", partner);
    ui::onTap(button, "button_chat_close", [this, partner] { closed(partner); });
}

void ChannelBar::revealChosen() {
    const Widget* button = row() ? row()->child<Widget>(conversations().currentChannel()) : nullptr;
    if (!button) return;
    const Point offset = row()->offset();
    const Rect box = button->bounds();
    // Offsets grow negative as the row scrolls on. In a row 300 wide, a button from 350 to 450 is
    // in full view between -350 and -150, so an offset of 0 becomes -150, and one already in that
    // range stays.
    const float least = -box.origin().x, most = row()->size().width - box.right();
    row()->setOffset({std::max(least, std::min(offset.x, most)), offset.y});
    flushChatLifeAndRight();
}

// The row must exist, which each caller has made sure of. With contents 800 wide, a row of 300 and
// an offset of -150, 150 are hidden on the left and 350 on the right. Less than 1 counts as
// nothing hidden.
void ChannelBar::flushChatLifeAndRight() {
    const float hiddenLeft = -row()->offset().x;
    const float hiddenRight = row()->innerSize().width - row()->size().width - hiddenLeft;
    ui::show(view, "image_chat_more_left", hiddenLeft >= 1);
    ui::show(view, "image_chat_more_right", hiddenRight >= 1);
}
