// Who is in the channels that the player has joined.
#pragma once
#include <list>
#include <map>
#include <unordered_map>
#include <vector>

#include "net/chat/line.h"

class ChannelMembers {
public:
    const std::list<NRChatUser>& of(const std::string& channel) const;  // in the order in which they came
    const NRChatUser* named(const std::string& name) const;  // in any channel; null when nobody has that name

    void replace(const std::string& channel, const std::vector<NRChatUser>& users);
    void add(const std::string& channel, const NRChatUser& user);  // only to a channel that has a list
    void remove(const std::string& channel, int cid);
    void refresh(const NRChatUser& user);  // wherever he is listed

    void clear() { lists.clear(); }

private:
    // Thousands may come and go at once, so each is found without a walk.
    struct Channel {
        std::list<NRChatUser> users;
        std::unordered_map<int, std::list<NRChatUser>::iterator> places;  // by cid

        void put(const NRChatUser& user);
        void remove(int cid);
    };

    std::map<std::string, Channel> lists;
};
