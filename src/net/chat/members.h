// Who is in the channels that the player has joined.
#pragma once
#include <map>
#include <span>
#include <vector>

#include "net/chat/line.h"

class ChannelMembers {
public:
    std::span<const NRChatUser> of(const std::string& channel) const;
    const NRChatUser* named(const std::string& name) const;  // in any channel; null when nobody has that name

    void replace(const std::string& channel, const std::vector<NRChatUser>& users);
    void add(const std::string& channel, const NRChatUser& user);  // only to a channel that has a list
    void remove(const std::string& channel, int cid);
    void refresh(const NRChatUser& user);  // wherever he is listed

    void clear() { lists.clear(); }

private:
    std::map<std::string, std::vector<NRChatUser>> lists;
};
