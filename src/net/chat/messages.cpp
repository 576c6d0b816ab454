/*
 * Fills one wire struct per call and passes it through a single helper to the network worker. The
 * structs hold bare pointers into the caller's strings or into the shared account, hero and chat
 * data, so those strings must stay unchanged until the helper returns. Only LoginChatServer()
 * hands the outcome back; the other calls drop it, so a message that finds the link down vanishes
 * without notice.
 */
#include "net/chat/messages.h"

#include "core/platform/utils.h"
#include "data/models/account.h"
#include "data/models/hero.h"
#include "engine/core/log.h"
#include "net/chat/holder.h"
#include "net/requests/fields.h"
#include "net/worker.h"
#include "wire/chat.h"

namespace {

// Applied to the shorter of e-mail and token: with lengths of 20 and 3 no login is tried, with 20
// and 4 it is.
constexpr size_t SHORTEST_CREDENTIAL = 4;

// The check comes first in the &&, so a message is neither stamped nor handed over while the link
// is down.
template <class M>
bool SendChatMessage(const M& message, bool awaitReply = true) {
    return netWorker().IsConnectedChatServer() &&
           netWorker().AppendFrontedMsg(stamped(message).base, wire::type<M>, {.expectsReply = awaitReply});
}

// An acknowledgement carries no fields. It must be marked as expecting no reply, since it is
// itself the answer to a push.
template <class Result>
void acknowledge() {
    SendChatMessage(Result{}, false);
}

// The sender's name is read anew for each line, so a changed hero name counts from the next line
// on.
template <class M>
void say(const std::string& target, const std::string& text) {
    SendChatMessage(M{.target = target.c_str(), .sender = hero().heroName.c_str(), .msg = text.c_str()});
}

}  // namespace

bool NRMsgChatFunc::LoginChatServer() {
    const AccountData& account = AccountData::getInstance();
    if (std::min(account.loginedEmail.size(), account.chatServerToken.size()) < SHORTEST_CREDENTIAL)
        return false;
    logLine("chat login");
    return SendChatMessage(wire::Login{.regisToken = account.loginedEmail.c_str(),
        .chatToken = account.chatServerToken.c_str(),
        .langCode = Utils::getLanguage()});
}

void NRMsgChatFunc::JoinChannelByName(const std::string& name) {
    SendChatMessage(wire::JoinChannel{.channelName = name.c_str()});
}

void NRMsgChatFunc::SendExitChannelByName(const std::string& name) {
    SendChatMessage(wire::ExitChannel{.channelName = name.c_str()});
}

void NRMsgChatFunc::SendChannelChatTo(const std::string& channel, const std::string& text) {
    say<wire::ChannelChat>(channel, text);
}

void NRMsgChatFunc::SendPrivateChat(const std::string& target, const std::string& text) {
    say<wire::PrivateChat>(target, text);
}

void NRMsgChatFunc::ListChannelUsersByName(const std::string& name) {
    SendChatMessage(wire::ListChannelUsers{.channelName = name.c_str()});
}

void NRMsgChatFunc::SendExitChat() {
    if (const NRChatUser* player = chat().ownUser())
        SendChatMessage(wire::ExitChat{.name = player->name.c_str()});
}

void NRMsgChatFunc::SendPing() {
    SendChatMessage(wire::Ping{});
}

void NRMsgChatFunc::SendPrivateChatMsgRsp() {
    acknowledge<wire::PrivateChatResult>();
}

void NRMsgChatFunc::SendChannelChatMsgRsp() {
    acknowledge<wire::ChannelChatResult>();
}

void NRMsgChatFunc::SendChatUserChangeRsp() {
    acknowledge<wire::ChannelChangeResult>();
}
