/*
 * Lets the network thread raise a notification for a private line while a title is set. The main
 * thread sets or clears the title, the only state they share, under a mutex.
 */
#include "net/chat/background_notice.h"

#include <mutex>

#include "core/platform/utils.h"
#include "data/data_utils.h"
#include "wire/chat.h"

namespace {

std::mutex guard;
std::optional<std::string> title;

// Returns a copy, so the lock is not held while the notification is built and pushed.
std::optional<std::string> presentTitle() {
    const std::lock_guard lock(guard);
    return title;
}

}  // namespace

void NRBgMsgDispatcher::notifyUnder(std::optional<std::string> newTitle) {
    const std::lock_guard lock(guard);
    title = std::move(newTitle);
}

void NRBgMsgDispatcher::DispatchChatMessageCallbacks(const ProtobufCMessage& message) {
    const auto* line = wire::as<wire::PrivateChat>(&message);
    const auto heading = line ? presentTitle() : std::nullopt;
    if (!heading) return;
    const std::string sender = DataUtils::SafeString(line->sender), text = DataUtils::SafeString(line->msg);
    if (sender.empty() || text.empty() || DataUtils::SafeString(line->target).empty()) return;
    Utils::PushNotification(*heading, sender + ":" + text);
}
