/*
 * Chooses the chat line that a strip shows next and answers whether unread marks are set.
 * GetCurrentChatMsg() searches the shared history beyond a cursor, moves the cursor to the line it
 * takes and turns that line into label, speaker and text. Reset() starts this afresh and shuts out
 * lines older than itself. Channel names are looked up at each use, because they change with the
 * player's place and guild.
 */
#include "net/chat/strip.h"

#include <algorithm>

#include "core/app_helper.h"
#include "data/models/hero.h"
#include "data/static/localization.h"
#include "net/chat/holder.h"

namespace {

// By channel index. Only some channels have notices on the strip.
constexpr struct ChannelTexts {
    const char* label;
    // Null where a channel has no notices. isWorthShowing() rejects notices of such channels, so
    // stripLineOf() does not look up a null key.
    const char* noticeSpeaker = nullptr;
} CHANNEL_TEXTS[CHANNEL_COUNT] = {
    {"TIP_SOCIAL_CHANEL_PUBLIC_ZH", "TIP_CHAT_SYSTEM_NOTICE_ZH"},
    {"TIP_SOCIAL_CHANEL_PUBLIC", "TIP_CHAT_SYSTEM_NOTICE_ZH"},
    {"TIP_SOCIAL_CHANEL_COUNTRY"},
    {"TIP_SOCIAL_CHANEL_ZONE"},
    {"TIP_SOCIAL_CHANEL_GUILD", "TIP_CHAT_GUILD_NOTICE"},
};

// Compares with the channel names of this moment. A line from a city whose channel the player has
// left matches no index and gets the empty label key.
ChannelTexts textsOf(const NRChatTextMsg& line) {
    if (line.type == E_CHAT_TEXT_TYPE::privateLine) return {"TIP_SOCIAL_CHANEL_PRIVATE"};
    for (int index = 0; index < CHANNEL_COUNT; ++index)
        if (ChatData::GetChannelIID(index) == line.channel) return CHANNEL_TEXTS[index];
    return {""};
}

StripLine stripLineOf(const NRChatTextMsg& line) {
    const ChannelTexts texts = textsOf(line);
    const bool isNotice = line.type == E_CHAT_TEXT_TYPE::channelNotice;
    return {.label = "[" + Localization::GetLocalDesc(texts.label) + "]",
        .speaker = isNotice ? Localization::GetLocalDesc(texts.noticeSpeaker) : line.sender,
        .text = line.text,
        .isMarkup = isNotice};
}

}  // namespace

void ChatData::Reset() {
    resetTime = chatTimeNow();
    readCursor = 0;
    overruledAt.reset();
    // Also cuts off the marks of private partners, which stand behind those of the channels.
    channelNewFlags.assign(CHANNEL_COUNT, false);
}

std::string ChatData::GetChannelIID(int index) {
    switch (index) {
        case CHANNEL_CHINESE: return CHINESE_CHANNEL;
        case CHANNEL_PUBLIC: return PUBLIC_CHANNEL;
        case CHANNEL_NATION: return GetCountryChannel();
        case CHANNEL_ZONE: {
            const std::string city = currentChannel(E_CHANNEL_TYPE::city);
            return city.empty() ? currentChannel(E_CHANNEL_TYPE::sea) : city;
        }
        case CHANNEL_GUILD: return currentChannel(E_CHANNEL_TYPE::guild);
        default: return "";
    }
}

bool ChatData::isWorthShowing(const NRChatTextMsg& line) const {
    if (line.time < resetTime || line.type == E_CHAT_TEXT_TYPE::worldNotice) return false;
    if (line.sender == hero().heroName) return false;
    if (line.type != E_CHAT_TEXT_TYPE::channelNotice) return true;
    // A notice has to pass all three tests: the item sender, some text, and a channel whose table
    // row names a speaker.
    return line.sender == ITEM_NOTICE_SENDER && !line.text.empty() && textsOf(line).noticeSpeaker;
}

std::optional<StripLine> ChatData::GetCurrentChatMsg() {
    const NRChatTextMsg* next = nullptr;
    // Finds the lowest sid beyond the cursor without relying on the order of the history. With the
    // cursor at 6 and sids 9, 7, 8, successive calls take 7, 8 and 9. Unworthy lines below the one
    // taken are passed for good.
    for (const ChatLine& line : chat().historyLines())
        if (line->sid > readCursor && (!next || line->sid < next->sid) && isWorthShowing(*line))
            next = line.get();
    if (!next) return std::nullopt;
    readCursor = next->sid;
    return stripLineOf(*next);
}

bool ChatData::GetHasNewMsg() const {
    // An empty overruledAt equals no time, so the marks decide until SetHasNewMsg() is called, and
    // again once the clock has moved on.
    return overruledAt == AppHelper::time() ? hasNewMsg : std::ranges::count(channelNewFlags, true) > 0;
}

void ChatData::SetHasNewMsg(bool hasNew) {
    hasNewMsg = hasNew;
    overruledAt = AppHelper::time();
}
