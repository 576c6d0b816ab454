/*
 * Keeps for each channel a list in order of arrival and an index from cid to the place in it,
 * which put and remove change together. The index relies on std::list, whose iterators stay valid
 * while other members come and go.
 */
#include "net/chat/members.h"

#include <algorithm>
#include <ranges>
#include <string_view>
#include <unordered_set>

void ChannelMembers::Channel::put(const NRChatUser& user) {
    // Keeps a cid from being listed twice, and moves one who comes again to the end.
    remove(user.cid);
    places[user.cid] = users.insert(users.end(), user);
}

void ChannelMembers::Channel::remove(int cid) {
    const auto place = places.find(cid);
    if (place == places.end()) return;
    users.erase(place->second);
    places.erase(place);
}

const std::list<NRChatUser>& ChannelMembers::of(const std::string& channel) const {
    // Static, because the caller gets a reference that must outlive this call.
    static const std::list<NRChatUser> NOBODY;
    const auto list = lists.find(channel);
    return list == lists.end() ? NOBODY : list->second.users;
}

const NRChatUser* ChannelMembers::named(const std::string& name) const {
    for (const auto& [channel, list] : lists)
        if (const auto user = std::ranges::find(list.users, name, &NRChatUser::name);
            user != list.users.end())
            return &*user;
    return nullptr;
}

void ChannelMembers::replace(const std::string& channel, const std::vector<NRChatUser>& users) {
    std::vector<const NRChatUser*> listed;
    // Walked backwards, A1 B A2 with two users of one name leaves A2 B, and the second reversal
    // below restores the order: B A2.
    std::unordered_set<std::string_view> names;  // of two alike the last counts
    for (const NRChatUser& user : std::views::reverse(users))
        if (names.insert(user.name).second) listed.push_back(&user);
    Channel& list = lists[channel] = {};
    for (const NRChatUser* user : std::views::reverse(listed)) list.put(*user);
}

void ChannelMembers::add(const std::string& channel, const NRChatUser& user) {
    if (const auto list = lists.find(channel); list != lists.end()) list->second.put(user);
}

void ChannelMembers::remove(const std::string& channel, int cid) {
    if (const auto list = lists.find(channel); list != lists.end()) list->second.remove(cid);
}

void ChannelMembers::refresh(const NRChatUser& user) {
    // Overwrites in place, so he keeps his position and the index stays right.
    for (auto& [channel, list] : lists)
        if (const auto place = list.places.find(user.cid); place != list.places.end()) *place->second = user;
}
