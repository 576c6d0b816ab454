#include "net/chat/history.h"

#include <xxhash.h>

#include <algorithm>

#include "core/platform/utils.h"

namespace {

constexpr int LINES_A_CHANNEL = 30, LINES_A_PARTNER = 20;
constexpr size_t MOST_LINES = 1000;        // of all places together: anybody can make himself a new partner
constexpr size_t LONGEST_LINE = 16 << 10;  // bytes, with its names

uint32_t GetHashID(const NRChatTextMsg& line) {
    const std::string content =
        line.text + line.channel + line.sender + line.receiver + std::to_string(line.time);
    return XXH32(content.data(), content.size(), 0);
}

bool isTooLong(const NRChatTextMsg& line) {
    return line.text.size() + line.channel.size() + line.sender.size() + line.receiver.size() > LONGEST_LINE;
}

bool isPrivate(const NRChatTextMsg& line) {
    return line.type == E_CHAT_TEXT_TYPE::privateLine;
}

// The channel, or the other player.
const std::string& placeOf(const NRChatTextMsg& line) {
    return isPrivate(line) && line.channel.empty() ? line.sender : line.channel;
}

// What has to go now that `line` is among them: the oldest of its place, or of all. The end for nothing.
template <class Lines>
auto surplus(const Lines& lines, const NRChatTextMsg& line) {
    const auto sharesItsCap = [&](const ChatLine& other) {
        return other->type == line.type && placeOf(*other) == placeOf(line);
    };
    const int cap = isPrivate(line) ? LINES_A_PARTNER : LINES_A_CHANNEL;
    if (std::ranges::count_if(lines, sharesItsCap) > cap) return std::ranges::find_if(lines, sharesItsCap);
    return lines.size() > MOST_LINES ? lines.begin() : lines.end();
}

}  // namespace

int64_t chatTimeNow() {
    return Utils::gettime() / 1000 * 1000;
}

void ChatHistory::AppendReceivedChatMsg(NRChatTextMsg line) {
    if (isTooLong(line)) return;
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
    // In a flood nobody needs to hear what would not stay anyway.
    if (const auto old = surplus(pendingLines, *pendingLines.back()); old != pendingLines.end()) {
        pendingIds.erase(pendingIds.find((*old)->hashId));
        pendingLines.erase(old);
    }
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
    if (const auto old = surplus(historyLines, *line); old != historyLines.end()) historyLines.erase(old);
}

void ChatHistory::clear() {
    dropPending();
    historyLines.clear();
}
