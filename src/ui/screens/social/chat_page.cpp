/*
 * Joins the channel bar, the chat lines, the player list and the input box into one page. The
 * choice of channel is held by conversations(): taps on the bar or on a player change it there,
 * and ChangeChatButtonState then redraws everything from it. Incoming messages arrive through the
 * listener registered in the constructor, which close() takes off again. The layout, wide or
 * narrow, is also kept in conversations(), and SetChatView fits the widgets to it.
 */
#include "ui/screens/social/chat_page.h"

#include <algorithm>

#include "core/doors/session.h"
#include "core/platform/utils.h"
#include "data/models/hero.h"
#include "net/chat/conversations.h"
#include "net/worker.h"
#include "ui/framework/edit_box.h"
#include "ui/framework/foreign_text.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/screens/social/social.h"

namespace {

constexpr const char* CHAT_VIEW = "navrelUI_chat.csb";
constexpr const char* CHAT_BOX = "editbox_chat";

// Without the list of players, these grow or move to the right by its width.
constexpr float PLAYERS_WIDTH = 362;
constexpr const char* STRETCHED[] = {"image_chatlist_bg", "listview_chat", "image_input_bg", CHAT_BOX};
constexpr const char* PUSHED_ASIDE[] = {"button_send", "image_pulldown_1", "button_chat"};

// In a private talk the list holds the partner alone, or nobody if chat() does not know him.
// Entries with a cid below 1 are dropped, for the rows open a player's card by that number.
std::vector<NRChatUser> playersOnShow() {
    const std::string channel = conversations().GetChannelIID(conversations().currentChannel());
    std::vector<NRChatUser> players;
    if (!conversations().isPrivate())
        players.assign(chat().channelUsers(channel).begin(), chat().channelUsers(channel).end());
    else if (const NRChatUser* partner = chat().GetChannelUserByName(channel))
        players.push_back(*partner);
    std::erase_if(players, [](const NRChatUser& player) { return player.cid < 1; });
    return players;
}

void textFiledEvent(TextEntry& box, EditEvent) {
    // The box is written to only if cleaning changed something. Cleaned text has no angle brackets
    // left, so cleaning it again changes nothing and this settles after one pass.
    if (const std::string clean = cleanChatInput(box.text()); clean != box.text()) box.setText(clean);
    ui::paleIfEmpty(box);
}

}  // namespace

// Some keyboards hand the text back within the tags that it was drawn with.
std::string cleanChatInput(std::string typed) {
    // The wrappers must go before the brackets are replaced, or they would no longer be found. A
    // text "a<b" handed back within both wrappers thus becomes "a[b". One occurrence of each is
    // taken out.
    for (const std::string_view wrapper : {"<html><font size='24' color='#2E1D0E'>", "</font></html>"})
        if (const size_t at = typed.find(wrapper); at != typed.npos) typed.erase(at, wrapper.size());
    std::ranges::replace(typed, '<', '[');
    std::ranges::replace(typed, '>', ']');
    return typed;
}

const ButtonTable<ChatPage> ChatPage::buttons = {{"button_send", &ChatPage::send}};

// A fresh login ends the private talks.
const EventTable<ChatPage> ChatPage::events = {{EVT_LOGIN, [](ChatPage& page) {
                                                    page.SetChatView();
                                                    page.ChangeChatButtonState();
                                                }}};

// The bar is built from view, so view must stay declared before it in the class. The constructor
// does not call ChangeChatButtonState itself; PushChatButton does, and so brings the channel's
// content onto the page.
ChatPage::ChatPage(UISocial& social)
    : ScreenPart(social),
      social(social),
      view(social.openView(CHAT_VIEW)),
      bar(
          view, [this](int index) { choose(index); },
          [this](const std::string& name) { RemoveChatButton(name); }),
      lines(social, view) {
    constexpr double PLAYERS_SECONDS = 60;  // single players come and go without a word to the listeners
    ui::letTradeGoOn(view);
    use(buttons, events);
    chat().RegListener(this);
    // The edit box must be in place before SetChatView below, which finds it by its new name to
    // set its length and its width.
    if (EditBox* box = ui::replaceByEditBox(view, "textfield_chat", CHAT_BOX)) {
        box->lettering().setColour({255, 255, 255});
        box->placeholderLettering().setColour({255, 255, 255});
        box->onEdit(textFiledEvent);
        ui::paleIfEmpty(*box);
    }
    ui::onTap(view, "button_chat", [this] { switchLayout(); });
    SetChatView();
    social.every("players", PLAYERS_SECONDS, [this] { OnChannelUsers(); });
}

void ChatPage::close() {
    // chat() was given a bare pointer to this page, so it must be taken back before the page is
    // gone.
    chat().UnRegListener(this);
    conversations().closePage();
}

// The channels.

void ChatPage::PushChatButton(const std::string& partner) {
    conversations().openPage(partner);
    ChangeChatButtonState();
}

void ChatPage::choose(int index) {
    // A hero without a guild is turned away before anything changes, so the channel he was in
    // stays on show.
    if (index == CHANNEL_GUILD && hero().guildId == 0)
        return UIInform::openViewAutoClose(screen, "TIP_CHAT_NOGUILD_NOTICE");
    conversations().show(index);
    ChangeChatButtonState();
}

void ChatPage::RemoveChatButton(const std::string& partner) {
    conversations().RemovePrivateChatName(partner);
    ChangeChatButtonState();
}

void ChatPage::ChangeChatButtonState() {
    // The buttons are brought up to date first, so that the chosen one is there to be revealed.
    bar.LoadChatButton();
    bar.revealChosen();
    showPlayers();
    lines.SwitchChannel();
}

void ChatPage::OnChatMessage(const ChatLine& line) {
    // A line for a channel that is not on show still changes the bar, for its unread mark; the
    // list of lines is left alone.
    social.after("channels", 0, [this] { bar.LoadChatButton(); });  // once for all lines of a frame
    if (conversations().isOnShow(*line)) lines.FlushChat(*line);
}

void ChatPage::showPlayers() {
    const auto fillRow = [this](Widget* row, const NRChatUser& player) {
        ui::setIcon(row, "image_flag", chatFlagOf(player));
        ui::setOneLine(row, "label_name", player.name);
        // Name and cid are copied into the taps, for the player passed in need not outlive the
        // filling of the row.
        ui::onTap(row, "", [this, name = player.name] { PushChatButton(name); });
        ui::onTap(row, "button_more", [this, cid = player.cid] { social.showCard(cid); });
    };
    ui::fillTable(view, "listview_chat_playerlist", "panel_player", playersOnShow(), fillRow,
        {.gap = 4, .bar = "image_pulldown_2", .page = {conversations().currentChannel()}});
}

// The two layouts.

void ChatPage::switchLayout() {
    conversations().wideChatView = !conversations().wideChatView;
    SetChatView();
    // Rows are wrapped to the width of the list when they are made, so a new width means making
    // them anew.
    lines.SwitchChannel();
}

void ChatPage::SetChatView() {
    constexpr int NARROW_CHARACTERS = 240, WIDE_CHARACTERS = 480;
    const bool isWide = conversations().wideChatView;
    // This stands before the early return below, so the limit is set even when the widgets already
    // fit the layout.
    if (auto* box = ui::find<EditBox>(view, CHAT_BOX))
        box->setMaxLength(isWide ? WIDE_CHARACTERS : NARROW_CHARACTERS);

    Widget* players = ui::find(view, "panel_playerlist");
    // The player list's visibility tells which layout the widgets are in now. If it already
    // matches, nothing may move, or a repeated call would add the width twice. A list 500 wide
    // becomes 862 in the wide layout and 500 again when switched back.
    if (!players || players->visible() != isWide) return;
    players->setVisible(!isWide);
    ui::setText(view, "button_chat", isWide ? "<" : ">");
    const float change = isWide ? PLAYERS_WIDTH : -PLAYERS_WIDTH;
    for (const char* name : STRETCHED)
        if (Widget* widget = ui::find(view, name))
            widget->setSize({widget->size().width + change, widget->size().height});
    for (const char* name : PUSHED_ASIDE)
        if (Widget* widget = ui::find(view, name)) widget->setX(widget->position().x + change);
}

// Writing. A line that is refused stays in the box.

void ChatPage::send() {
    constexpr size_t MOST_BYTES = 120;
    auto* box = ui::find<EditBox>(view, CHAT_BOX);
    if (!box) return;
    Conversations& talks = conversations();
    const int64_t now = Utils::gettime() / 1000;
    if (!netWorker().IsConnectedChatServer() || !chat().isLoggedIn())
        return UIInform::openConfirmYes(screen, "TIP_SOCIAL_CHAT_SERVER_NOT_CONNECTION");
    if (box->text().empty()) return UIInform::openConfirmYes(screen, "TIP_SOCIAL_INPUT_SEND_TEXT");
    // One line may go out in each second of the clock, not one per 1000 ms: sends at 10.9 s and
    // 11.0 s both pass, while 11.0 s and 11.9 s do not.
    if (now == talks.lastSendSecond) return UIInform::openConfirmYes(screen, "TIP_CHAT_SPEAK_TOO_FAST");
    // size() counts bytes, so 40 characters of three bytes each reach the limit, and a 41st
    // exceeds it.
    if (box->text().size() > MOST_BYTES)
        return UIInform::openViewAutoClose(screen, "TIP_CENTER_ROLE_PERSONAL_SIGN_TOO_LONG");

    const std::string target = talks.GetChannelIID(talks.currentChannel());
    talks.isPrivate() ? chat().SendPrivateChatTo(target, box->text())
                      : chat().SendChannelChatTo(target, box->text());
    // The second is noted only once a line has gone out, so a refused attempt does not hold up the
    // next.
    talks.lastSendSecond = now;
    box->setText("");
    ui::paleIfEmpty(*box);
}
