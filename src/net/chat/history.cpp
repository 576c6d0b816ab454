#include "net/chat/history.h"

#include <xxhash.h>

#include <algorithm>

#include "app/platform/utils.h"

namespace {

constexpr int LINES_A_CHANNEL = 30, LINES_A_PARTNER = 20;

uint32_t GetHashID(const NRChatTextMsg& line) {
    const std::string content =
        line.text + line.channel + line.sender + line.receiver + std::to_string(line.time);
    return XXH32(content.data(), content.size(), 0);
}

bool isPrivate(const NRChatTextMsg& line) {
    return line.type == E_CHAT_TEXT_TYPE::privateLine;
}

// The channel, or the other player.
const std::string& placeOf(const NRChatTextMsg& line) {
    return isPrivate(line) && line.channel.empty() ? line.sender : line.channel;
}

}  // namespace

int64_t chatTimeNow() {
    return Utils::gettime() / 1000 * 1000;
}

void ChatHistory::AppendReceivedChatMsg(NRChatTextMsg line) {
    line.hashId = GetHashID(line);  // before it is stamped: a topic has no time, and is the same at each join
    if (!HasSameChat(line.hashId)) enqueue(std::move(line));
}

void ChatHistory::AppendSentChatMsg(NRChatTextMsg line) {
    line.time = chatTimeNow();
    line.hashId = GetHashID(line);
    enqueue(std::move(line));
}

bool ChatHistory::HasSameChat(uint32_t hashId) const {
    return pendingIds.contains(hashId) ||
           std::ranges::any_of(historyLines, [&](const ChatLine& line) { return line->hashId == hashId; });
}

void ChatHistory::enqueue(NRChatTextMsg line) {
    if (line.time == 0) line.time = chatTimeNow();
    line.sid = ++lastSid;
    pendingIds.insert(line.hashId);
    pendingLines.push_back(std::make_shared<const NRChatTextMsg>(std::move(line)));
}

ChatLine ChatHistory::takePending() {
    if (pendingLines.empty()) return nullptr;
    ChatLine line = std::move(pendingLines.front());
    pendingLines.pop_front();
    pendingIds.erase(pendingIds.find(line->hashId));
    return line;
}

void ChatHistory::dropPending() {
    pendingLines.clear();
    pendingIds.clear();
}

void ChatHistory::AppendHistoryChatMsg(ChatLine line) {
    historyLines.insert(std::ranges::upper_bound(historyLines, line->time, {}, &NRChatTextMsg::time), line);

    const auto sharesItsCap = [&](const ChatLine& other) {
        return other->type == line->type && placeOf(*other) == placeOf(*line);
    };
    if (std::ranges::count_if(historyLines, sharesItsCap) >
        (isPrivate(*line) ? LINES_A_PARTNER : LINES_A_CHANNEL))
        historyLines.erase(std::ranges::find_if(historyLines, sharesItsCap));
}

void ChatHistory::clear() {
    dropPending();
    historyLines.clear();
}
