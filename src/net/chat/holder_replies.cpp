// What the chat server's replies and pushes do to the session.
#include "core/app_helper.h"
#include "data/data_utils.h"
#include "engine/core/log.h"
#include "net/chat/holder.h"
#include "net/chat/messages.h"
#include "net/reply.h"
#include "wire/chat.h"

using DataUtils::SafeString;

namespace {

constexpr double RETRY_PAUSE = 15;  // seconds after a refused login, and after any join
constexpr int MEMBER_JOINED = 1, MEMBER_LEFT = 2;
constexpr size_t LONGEST_NAME = 1000;  // bytes: thousands of names are kept

// A missing user or too long a name gives an empty user with cid 0, so callers need no null check
// of their own.
NRChatUser userOf(const wire::ChannelUser* user) {
    const std::string name = user ? SafeString(user->name) : "";
    if (!user || name.size() > LONGEST_NAME) return {};
    return {name, user->cid, user->icon, user->nation, user->isMaster != 0};
}

// Serves both kinds of chat push. A private line gets no channel, so the history files it under
// its sender, while the target is the receiver in either case.
template <class Push>
NRChatTextMsg lineOf(const Push& push, E_CHAT_TEXT_TYPE type) {
    return {.type = type,
        .text = SafeString(push.msg),
        .channel = type == E_CHAT_TEXT_TYPE::channelLine ? SafeString(push.target) : "",
        .sender = SafeString(push.sender),
        .receiver = SafeString(push.target),
        .time = push.timestamp,
        .senderDetail = userOf(push.senderDetail)};
}

}  // namespace

// The first three types answer the player's own requests and end here. The others are pushes, each
// acknowledged after it is handled. A message of some other type changes nothing.
void NRChatHolder::OnChatMessage(const Reply& reply) {
    if (const auto* login = wire::as<wire::LoginResult>(reply.message)) return loginAnswered(*login);
    if (const auto* join = wire::as<wire::JoinChannelResult>(reply.message)) return joinAnswered(*join);
    if (const auto* list = wire::as<wire::ListChannelUsersResult>(reply.message))
        return membersListed(list->channelName, list->users, list->n_users);

    if (const auto* line = wire::as<wire::ChannelChat>(reply.message)) {
        history.AppendReceivedChatMsg(lineOf(*line, E_CHAT_TEXT_TYPE::channelLine));
        // Sent even when the history has dropped the line as too long or as a twin.
        NRMsgChatFunc::SendChannelChatMsgRsp();
    } else if (const auto* whisper = wire::as<wire::PrivateChat>(reply.message)) {
        history.AppendReceivedChatMsg(lineOf(*whisper, E_CHAT_TEXT_TYPE::privateLine));
        NRMsgChatFunc::SendPrivateChatMsgRsp();
    } else if (const auto* change = wire::as<wire::ChannelChange>(reply.message)) {
        memberChanged(*change);
        NRMsgChatFunc::SendChatUserChangeRsp();
    }
}

void NRChatHolder::OnChatMessageError(const Reply& reply) {
    logLine("OnChatMessageError: msgType:%s statusCode:%d", reply.type ? reply.type->name : "", reply.failed);
    if (reply.message) return OnChatMessage(reply);  // a refusal with a code below 0
    // Without an answer, the request tells what to release. A loginPending left on would keep
    // HandleLogin from asking again, and a join left in the count would block the automatic ones.
    if (wire::as<wire::Login>(reply.request)) loginPending = false;
    if (wire::as<wire::JoinChannel>(reply.request) && isLoggedIn()) joinEnded();
}

void NRChatHolder::loginAnswered(const wire::LoginResult& reply) {
    if (!std::exchange(loginPending, false)) return;  // of a session that has ended since
    if (reply.failed) {
        // A refusal at 100 seconds on the game's clock lets HandleLogin ask again from 115 on.
        nextLogin = AppHelper::time() + RETRY_PAUSE;
        return;
    }
    // From here on isLoggedIn() is true, which JoinChannel demands, so this must come before the
    // default channels are joined.
    ownChatUser = userOf(reply.user);
    connectPause = CONNECT_PAUSE;
    for (const wire::NoticeWorldMsg& notice : wire::list(reply.noticeWorldMsg, reply.n_noticeWorldMsg))
        history.AppendReceivedChatMsg({.type = E_CHAT_TEXT_TYPE::worldNotice,
            .text = SafeString(notice.message),
            .time = notice.time,
            .lang = notice.langCode});
    HandleJoinDefaultChannel();
}

void NRChatHolder::HandleJoinDefaultChannel() {
    JoinChannel(PUBLIC_CHANNEL);
    JoinChannel(GetCountryChannel());
    JoinChannel(GetLangChannel());
}

void NRChatHolder::joinEnded() {
    // Only HandleAutoJoinChannels counts its joins, but the answers to the default ones pass here
    // too. The floor of 0 keeps those from making the count negative.
    pendingJoins = std::max(pendingJoins - 1, 0);
    // Each answer moves the time on: after answers at 100 and 103 seconds the next automatic round
    // starts at 118 at the earliest.
    nextAutoJoin = AppHelper::time() + RETRY_PAUSE;
}

void NRChatHolder::joinAnswered(const wire::JoinChannelResult& reply) {
    // An answer that comes after the session has ended must not touch the count of the next one.
    if (!isLoggedIn()) return;
    joinEnded();
    if (reply.failed) return;

    const std::string name = SafeString(reply.channelName);
    history.AppendReceivedChatMsg({.type = E_CHAT_TEXT_TYPE::channelNotice,
        .text = SafeString(reply.topic),
        .channel = name,
        .sender = name});
    for (const E_CHANNEL_TYPE type : FOLLOWING_CHANNELS) {
        // Keeps one channel for each type. If A is on record and the answer names B of the same
        // type, A is left and B takes its place. Without the second test, an answer that names A
        // again would make the player leave it.
        if (!isChannelOf(type, name) || joinedChannels[type] == name) continue;
        leaveJoined(type);
        joinedChannels[type] = name;
    }
    membersListed(reply.channelName, reply.users, reply.n_users);
}

void NRChatHolder::membersListed(const char* channel, wire::ChannelUser** users, size_t count) {
    std::vector<NRChatUser> listed;
    for (const wire::ChannelUser* user : std::span(users, count)) listed.push_back(userOf(user));
    // This also creates the list, without which memberChanged could add nobody to the channel.
    members.replace(SafeString(channel), listed);
    tellListeners(&NRChatTextListener::OnChannelUsers);
}

void NRChatHolder::memberChanged(const wire::ChannelChange& change) {
    if (!change.user) return;
    const NRChatUser user = userOf(change.user);
    const std::string channel = SafeString(change.channelName);
    // A departure ends at the next line, as does a change of unknown type.
    if (change.type == MEMBER_LEFT) members.remove(channel, user.cid);
    if (change.type != MEMBER_JOINED) return;
    // Brings the newcomer's data up to date in the other channels too, but leaves the player's own
    // entries there as they are. The add below then puts him last in this channel.
    if (!ownChatUser || ownChatUser->cid != user.cid) members.refresh(user);
    members.add(channel, user);
}
