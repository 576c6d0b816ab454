#include "net/chat/members.h"

#include <algorithm>
#include <ranges>
#include <string_view>
#include <unordered_set>

std::span<const NRChatUser> ChannelMembers::of(const std::string& channel) const {
    const auto list = lists.find(channel);
    if (list == lists.end()) return {};
    return list->second;
}

const NRChatUser* ChannelMembers::named(const std::string& name) const {
    for (const auto& [channel, users] : lists)
        if (const auto user = std::ranges::find(users, name, &NRChatUser::name); user != users.end())
            return &*user;
    return nullptr;
}

void ChannelMembers::replace(const std::string& channel, const std::vector<NRChatUser>& users) {
    std::vector<NRChatUser>& list = lists[channel];
    list.clear();
    std::unordered_set<std::string_view> names;  // of two alike the last counts
    for (const NRChatUser& user : std::views::reverse(users))
        if (names.insert(user.name).second) list.push_back(user);
    std::ranges::reverse(list);
}

void ChannelMembers::add(const std::string& channel, const NRChatUser& user) {
    const auto list = lists.find(channel);
    if (list == lists.end()) return;
    std::erase_if(list->second, [&](const NRChatUser& listed) { return listed.name == user.name; });
    list->second.push_back(user);
}

void ChannelMembers::remove(const std::string& channel, int cid) {
    if (const auto list = lists.find(channel); list != lists.end())
        std::erase_if(list->second, [&](const NRChatUser& listed) { return listed.cid == cid; });
}

void ChannelMembers::refresh(const NRChatUser& user) {
    for (auto& [channel, users] : lists)
        std::ranges::replace_if(
            users, [&](const NRChatUser& listed) { return listed.cid == user.cid; }, user);
}
