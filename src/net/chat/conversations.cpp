/*
 * Keeps the list of chat channels and private talks under one numbering: the fixed channels lie
 * below CHANNEL_COUNT, and the talks follow in the order of privateChatNames. The unread marks use
 * the same indexes, so names and marks must be removed together. Incoming lines open talks and set
 * marks; showing an index clears its mark.
 */
#include "net/chat/conversations.h"

#include <algorithm>

#include "core/doors/session.h"
#include "core/platform/utils.h"
#include "data/models/hero.h"

namespace {

constexpr int MOST_TALKS = 50;

}  // namespace

Conversations::Conversations() {
    chat().RegListener(this);
    NREventManager::RegEvent0(
        EVT_LOGIN, [this] { reset(); }, this);
}

void Conversations::reset() {
    const int language = Utils::getLanguage();
    chineseClient = language == LANGUAGE_SIMPLIFIED_CHINESE || language == LANGUAGE_TRADITIONAL_CHINESE;
    privateChatNames.clear();
    // Cuts off the marks of the talks just cleared, while those of the fixed channels stay.
    ChatData::getInstance().GetVHasNewMsg().resize(CHANNEL_COUNT);
    wideChatView = false;
    lastSendSecond = 0;
    lastChannel = homeChannel();
    // A page that is open moves to the home channel at once, since its old index may have belonged
    // to a talk that is gone.
    if (m_currentChannel != NO_CHANNEL) show(lastChannel);
}

std::vector<int> Conversations::offered() const {
    std::vector<int> indexes;
    // Talks are listed ahead of the fixed channels although their indexes are higher.
    for (int talk = 0; talk < std::ssize(privateChatNames); ++talk) indexes.push_back(CHANNEL_COUNT + talk);
    for (int index = homeChannel(); index < CHANNEL_COUNT; ++index) indexes.push_back(index);
    return indexes;
}

std::string Conversations::GetChannelIID(int index) const {
    if (index < CHANNEL_COUNT) return ChatData::GetChannelIID(index);
    return index - CHANNEL_COUNT < std::ssize(privateChatNames) ? privateChatNames[index - CHANNEL_COUNT]
                                                                : "";
}

// The channels of other languages have no button, and so no index: their marks could never be cleared.
int Conversations::GetChannelIIDByName(const std::string& channel) {
    if (channel.empty()) return NO_CHANNEL;
    if (channel == CHINESE_CHANNEL) return CHANNEL_CHINESE;
    if (channel == PUBLIC_CHANNEL) return CHANNEL_PUBLIC;
    if (channel == GetCountryChannel()) return CHANNEL_NATION;
    if (channel.starts_with("#SEA_") || channel.starts_with("#CITY_")) return CHANNEL_ZONE;
    return channel.starts_with("#GUILD_") ? CHANNEL_GUILD : NO_CHANNEL;
}

bool Conversations::isUnread(int index) const {
    const std::vector<bool>& marks = ChatData::getInstance().GetVHasNewMsg();
    return index >= 0 && index < std::ssize(marks) && marks[index];
}

void Conversations::SetVNewMsg(int index, bool isNew) {
    if (index < 0) return;
    std::vector<bool>& marks = ChatData::getInstance().GetVHasNewMsg();
    // A talk's mark comes into being only when first set; isUnread() takes a missing one as read.
    if (index >= std::ssize(marks)) marks.resize(index + 1);
    marks[index] = isNew;
}

bool Conversations::isOnShow(const NRChatTextMsg& line) const {
    if (line.text.empty() || m_currentChannel == NO_CHANNEL) return false;
    const std::string current = GetChannelIID(m_currentChannel);
    if (line.type != E_CHAT_TEXT_TYPE::privateLine) return !isPrivate() && line.channel == current;
    const bool isOwn = line.sender == hero().heroName;
    // A talk is named after the partner, so the hero's own line is matched by its receiver and any
    // other by its sender.
    return isPrivate() && (isOwn ? line.receiver : line.sender) == current;
}

void Conversations::openPage(const std::string& partner) {
    show(PushPrivateChatName(partner));
    // Reached when the partner is empty or the hero himself and the page was closed: it then opens
    // where it was last.
    if (m_currentChannel == NO_CHANNEL) show(lastChannel);
}

void Conversations::closePage() {
    if (m_currentChannel != NO_CHANNEL) lastChannel = m_currentChannel;
    m_currentChannel = NO_CHANNEL;
}

void Conversations::show(int index) {
    if (index < 0) return;
    m_currentChannel = index;
    SetVNewMsg(index, false);
}

int Conversations::PushPrivateChatName(const std::string& name) {
    if (name.empty() || name == hero().heroName) return NO_CHANNEL;
    if (std::ranges::count(privateChatNames, name) == 0) {
        // Whoever floods the player from ever new names closes the oldest talks, but not the one on show.
        const bool isFirstOnShow = m_currentChannel == CHANNEL_COUNT;
        // The flag serves as the index: 0 removes the oldest talk, 1 the second oldest when the
        // oldest is on show.
        if (std::ssize(privateChatNames) == MOST_TALKS)
            RemovePrivateChatName(privateChatNames[isFirstOnShow]);
        privateChatNames.push_back(name);
    }
    // Searched for only now, because a removal above shifts the indexes.
    const int index =
        CHANNEL_COUNT + int(std::ranges::find(privateChatNames, name) - privateChatNames.begin());
    // While the page is closed, the latest talk becomes the one it will open with.
    if (m_currentChannel == NO_CHANNEL) lastChannel = index;
    return index;
}

// The talks behind it move up, with their marks.
void Conversations::RemovePrivateChatName(const std::string& name) {
    const auto talk = std::ranges::find(privateChatNames, name);
    if (talk == privateChatNames.end()) return;
    const int index = CHANNEL_COUNT + int(talk - privateChatNames.begin());
    // The name may be a reference into this very vector, as it is when PushPrivateChatName()
    // calls, so it must not be read after the erase.
    privateChatNames.erase(talk);
    std::vector<bool>& marks = ChatData::getInstance().GetVHasNewMsg();
    if (index < std::ssize(marks)) marks.erase(marks.begin() + index);
    // With the third talk on show and the first removed, the index drops by one and the same talk
    // stays in view. If the removed talk itself was on show, the home channel takes its place.
    if (m_currentChannel >= index) show(m_currentChannel == index ? homeChannel() : m_currentChannel - 1);
}

void Conversations::OnChatMessage(const ChatLine& line) {
    if (line->text.empty() || line->type == E_CHAT_TEXT_TYPE::worldNotice) return;
    const bool isTalk = line->type == E_CHAT_TEXT_TYPE::privateLine;
    const bool isTopic = line->type == E_CHAT_TEXT_TYPE::channelNotice && line->sender != ITEM_NOTICE_SENDER;
    // Channel lines no newer than resetTime leave no mark; private lines are taken whatever their
    // time.
    if (!isTalk && (isTopic || line->time <= ChatData::getInstance().resetTime)) return;
    const int index = isTalk ? PushPrivateChatName(line->sender) : GetChannelIIDByName(line->channel);
    // Compared after the push, which may have moved m_currentChannel. Channels below the home
    // channel are not offered, so they get no mark.
    if (index != m_currentChannel && index >= homeChannel()) SetVNewMsg(index, true);
}
