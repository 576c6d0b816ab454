/*
 * Runs the chat session frame by frame. Tick settles link and login first, then empties the queue
 * of waiting lines, and goes on to channels and item notices only with a login. Whether
 * ownChatUser is set is what counts as logged in, and endSession clears it along with all that
 * hangs on it. The player's own lines take the same queue as received ones, so listeners hear both
 * in one order.
 */
#include "net/chat/holder.h"

#include <algorithm>

#include "core/app_helper.h"
#include "core/doors/session.h"
#include "core/global_state.h"
#include "core/util/strings.h"
#include "data/models/account.h"
#include "data/models/hero.h"
#include "net/chat/item_links.h"
#include "net/chat/messages.h"
#include "net/worker.h"

namespace {

constexpr double LONGEST_CONNECT_PAUSE = 60;  // seconds

}  // namespace

NRChatTextListener::~NRChatTextListener() {
    // A listener may outlive the holder, and then there is no list left to leave.
    if (NRChatHolder::exists()) chat().UnRegListener(this);
}

NRChatHolder::NRChatHolder() {
    NREventManager::RegEvent0(
        EVT_NET_ERROR, [this] { hangUp(); }, this);
    // The link opens before the player has chosen his zone, and each zone has a chat server of its own.
    NREventManager::RegEvent0(
        EVT_SERVER_SELECTED, [this] { hangUp(); }, this);
}

void NRChatHolder::Tick(float) {
    HandleLogin();
    handOnLines();
    if (!isLoggedIn()) return;
    HandleAutoJoinChannels();
    HandlePgmItemChat();
}

void NRChatHolder::hangUp() {
    endSession();
    // With no pause left, HandleLogin may dial again as soon as the worker reports neither a link
    // nor an attempt.
    connectPause = 0;
    netWorker().SetActiveDisconnectChat(true);
}

void NRChatHolder::OnLogoutClear() {
    hangUp();  // the next player gets a link and a login of his own
    history.clear();
    members.clear();
    nextLogin = 0;
}

void NRChatHolder::endSession() {
    ownChatUser.reset();
    loginPending = false;
    // Joins still unanswered belong to the old session. Left in the count, they would hold up
    // HandleAutoJoinChannels in the next one.
    pendingJoins = 0;
    nextAutoJoin = 0;
    joinedChannels.clear();
    history.dropPending();
}

// Who has deleted his captain chats again as the next one.
void NRChatHolder::HandleLogin() {
    // This holds in each frame until the next login, so OnLogoutClear must bear being repeated.
    if (globalState().getLoginState() == E_G_LOGIN_STATE::loggedOut ||
        AccountData::getInstance().needCreateCharacter)
        return OnLogoutClear();

    const double now = AppHelper::time();
    if (!netWorker().IsConnectedChatServer()) {
        endSession();
        if (netWorker().IsConnectingChatServer() || now < lastConnect + connectPause) return;
        lastConnect = now;
        // From 0 the pauses grow to 2, 4, 8, 16, 32 and then 60 seconds, where they stay.
        connectPause = std::clamp(2 * connectPause, CONNECT_PAUSE, LONGEST_CONNECT_PAUSE);
        return netWorker().SetActiveConnectChat(true);
    }
    if (isLoggedIn() || loginPending || now < nextLogin) return;
    // When no request goes out, loginPending stays false and the next frame tries again.
    if (globalState().isLoggedIn() && hero().cid > 0) loginPending = NRMsgChatFunc::LoginChatServer();
}

void NRChatHolder::handOnLines() {
    // The line has left the queue before anyone hears it, and one that a listener sends meanwhile
    // is handed on by this same loop.
    while (const ChatLine line = history.takePending()) {
        tellListeners([&](NRChatTextListener& listener) { listener.OnChatMessage(line); });
        history.AppendHistoryChatMsg(line);
    }
}

void NRChatHolder::HandleAutoJoinChannels() {
    if (pendingJoins > 0 || AppHelper::time() < nextAutoJoin) return;
    for (const E_CHANNEL_TYPE type : FOLLOWING_CHANNELS) {
        const std::string wanted = currentChannel(type);
        // Only an answered join fills joinedChannels, so a refused one still differs here and is
        // tried again after the pause.
        if (wanted == joinedChannels[type]) continue;
        leaveJoined(type);
        if (wanted.empty()) continue;
        JoinChannel(wanted);
        ++pendingJoins;
    }
}

void NRChatHolder::HandlePgmItemChat() {
    for (const ChatItemData& item : ChatItemDataMgr::getInstance().GetItemList()) {
        // The channel is part of a line's hash, so the two notices of one item do not count as
        // twins.
        if (GetLangChannel() == CHINESE_CHANNEL)
            history.AppendReceivedChatMsg(itemNotice(item, CHINESE_CHANNEL));
        history.AppendReceivedChatMsg(itemNotice(item, PUBLIC_CHANNEL));
    }
}

void NRChatHolder::JoinChannel(const std::string& name) {
    if (isLoggedIn() && name.size() > 1) NRMsgChatFunc::JoinChannelByName(name);
}

void NRChatHolder::ExitChannel(const std::string& name) {
    NRMsgChatFunc::SendExitChannelByName(name);
}

void NRChatHolder::leaveJoined(E_CHANNEL_TYPE type) {
    const std::string name = std::exchange(joinedChannels[type], "");
    if (!name.empty()) ExitChannel(name);
}

void NRChatHolder::SendChannelChatTo(const std::string& channel, const std::string& text) {
    if (!isLoggedIn()) return;
    const std::string target = StrUtils::trim(channel);
    fileOwnLine(
        {.type = E_CHAT_TEXT_TYPE::channelLine, .text = text, .channel = channel, .receiver = target});
    NRMsgChatFunc::SendChannelChatTo(target, text);
}

void NRChatHolder::SendPrivateChatTo(const std::string& name, const std::string& text) {
    if (!isLoggedIn()) return;
    // The partner stands as the channel, so that the history counts both sides of a talk under one
    // cap.
    fileOwnLine({.type = E_CHAT_TEXT_TYPE::privateLine, .text = text, .channel = name, .receiver = name});
    NRMsgChatFunc::SendPrivateChat(name, text);
}

void NRChatHolder::fileOwnLine(NRChatTextMsg line) {
    line.sender = hero().heroName;
    // Needs the chat login, which both callers check first.
    line.senderDetail = *ownChatUser;
    history.AppendSentChatMsg(std::move(line));
}

void NRChatHolder::RegListener(NRChatTextListener* listener) {
    if (std::ranges::count(listeners, listener) == 0) listeners.push_back(listener);
}

void NRChatHolder::UnRegListener(const NRChatTextListener* listener) {
    std::erase(listeners, listener);
}

void NRChatHolder::tellListeners(const std::function<void(NRChatTextListener&)>& tell) {
    // Walks a copy, since a listener may change the list while it is told. One added on the way is
    // first told in the next round.
    for (NRChatTextListener* listener : std::vector(listeners))
        if (std::ranges::count(listeners, listener) > 0) tell(*listener);
}
