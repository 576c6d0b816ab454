// Out of reach: every screen talks to chat() itself. The way into the chat that protocol() offers.
#include <cctype>
#include <string_view>
#include <utility>

#include "core/scene_tags.h"
#include "engine/core/log.h"
#include "net/chat/holder.h"
#include "net/chat/strip.h"
#include "net/protocol.h"

namespace {

// At sea the area comes before the city that the player has left.
std::string channelOf(int index) {
    // GetChannelIID() prefers the city for the zone index, so the sea has to be picked out before
    // it is asked. Without a sea channel the choice falls back to it.
    const std::string sea = currentChannel(E_CHANNEL_TYPE::sea);
    return index == CHANNEL_ZONE && currentPlace() == SCENE_TAG::sea && !sea.empty()
               ? sea
               : ChatData::GetChannelIID(index);
}

// Works on bytes, not characters. They are unsigned because isalnum() takes no negative values and
// the digit lookup needs 0 to 15. A space (32) gives 32 / 16 = 2 and 32 % 16 = 0, so "%20"; in the
// C locale the two UTF-8 bytes of "é" become "%C3%A9".
std::string percentEncoded(const std::string& name) {
    constexpr std::string_view MARKS = "-_.!~*'()", DIGITS = "0123456789ABCDEF";
    std::string encoded;
    for (const unsigned char byte : name) {
        if (std::isalnum(byte) || MARKS.find(char(byte)) != MARKS.npos)
            encoded += char(byte);
        else
            encoded += {'%', DIGITS[byte / 16], DIGITS[byte % 16]};
    }
    return encoded;
}

}  // namespace

// Notes the present time even when it refuses. Two calls that see the same chatTimeNow() get true,
// then false; channel and private chat share this one turn.
bool ProtocolThread::takeChatTurn() {
    const int64_t now = chatTimeNow();
    return std::exchange(lastChatTime, now) != now;
}

// False means only that the turn was refused. Without a channel nothing is sent, yet the turn is
// used up and the result is true.
bool ProtocolThread::sendChat(int channelIndex, const std::string& text) {
    if (!takeChatTurn()) return false;
    if (const std::string channel = channelOf(channelIndex); !channel.empty())
        chat().SendChannelChatTo(channel, text);
    return true;
}

bool ProtocolThread::sendPrivateChat(const std::string& name, const std::string& text) {
    if (!takeChatTurn()) return false;
    chat().SendPrivateChatTo(percentEncoded(name), text);
    return true;
}

void ProtocolThread::registerChatMessageCallback(std::function<void(const std::string&)> callback) {
    chatCallback = std::move(callback);
}

void ProtocolThread::unregisterChatMessageCallback() {
    chatCallback = nullptr;
}

void ProtocolThread::dispatchChatMessageCallbacks(const std::string& data) {
    logLine("char server-%s", data.c_str());
    if (const auto callback = chatCallback) callback(data);  // a copy: it may replace itself
}
