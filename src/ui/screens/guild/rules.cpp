/*
 * Works out the guild screen's decisions from plain values, without touching a widget. Most of it
 * is free functions whose result depends only on their arguments. Pages and Permissions keep state
 * between calls: the one holds the place in a list of guilds, the other the ticks not yet sent,
 * which it carries over to a newer list.
 */
#include "ui/screens/guild/rules.h"

#include <algorithm>
#include <numeric>
#include <tuple>

#include "net/requests/guild.h"

namespace guild {

namespace {

bool hasLength(std::string_view text, size_t shortest, size_t longest) {
    return text.size() >= shortest && text.size() <= longest;
}

}  // namespace

int emblemBeside(int emblem, int step) {
    // Counts from 0 inside and from 1 outside. Adding EMBLEMS keeps the remainder from going
    // negative: from 1, step -1 gives (0 - 1 + 5) % 5 + 1 = 5, and from 5, step 1 gives 1.
    return (emblem - 1 + step + EMBLEMS) % EMBLEMS + 1;
}

bool isValidKeyword(std::string_view keyword) {
    return hasLength(keyword, 4, 128);
}

const char* faultOfFounding(std::string_view name, std::string_view intro) {
    // Both limits are allowed: 5 and 24 bytes pass, 4 and 25 do not. A bad name is reported before
    // a bad introduction.
    if (!hasLength(name, 5, 24)) return "TIP_GUILD_GUILD_NAME_TOO_LONGOR_SHORT";
    return hasLength(intro, 5, 120) ? nullptr : "TIP_GUILD_GUILD_CONTENT_TOO_LONGOR_SHORT";
}

// Only the sign of the step counts, and at either end nothing happens. That keeps the start of the
// page within the list, which subspan in shown requires.
void Pages::turn(int step) {
    if (step > 0 && hasNext()) ++before;
    if (step < 0 && hasPrevious()) --before;
}

std::span<const Summary> Pages::shown() const {
    const auto rest = std::span(guilds).subspan(before * GUILDS_A_PAGE);
    // The last page may be short: of 10 guilds the third page starts at 8 and shows 2. The span
    // points into guilds and is valid only while that list stands.
    return rest.first(std::min(rest.size(), GUILDS_A_PAGE));
}

Offer offerOf(int guildId, int myGuildId, int myStatus) {
    constexpr int OWNER = 2;
    if (myGuildId == 0) return Offer::join;
    if (myGuildId != guildId) return Offer::nothing;
    return myStatus == OWNER ? Offer::dismiss : Offer::leave;
}

Rank rankOf(int memberStatus) {
    return memberStatus == 0 ? Rank::member : memberStatus == 1 ? Rank::administrator : Rank::owner;
}

std::vector<Member> inOrderOfRank(std::vector<Member> members, int founderCid, int heroCid) {
    std::vector<int> places(members.size());
    std::iota(places.begin(), places.end(), 0);
    // Sorts places instead of members, so the original position can be part of the key. Online
    // members at places 2 and 5 get -2 and -5, which puts 5 first; offline ones keep their order.
    std::ranges::sort(places, {}, [&](int place) {
        const Member& member = members[place];
        // The founder is known by his id, not by his rank.
        const int group = member.cid == founderCid ? 0 : member.rank == Rank::administrator ? 1 : 2;
        const int presence = !member.online ? 2 : member.cid == heroCid ? 0 : 1;
        return std::tuple(group, presence, member.online ? -place : place);
    });
    std::vector<Member> ordered;
    ordered.reserve(members.size());
    // Each place occurs once, so no member is moved from twice.
    for (const int place : places) ordered.push_back(std::move(members[place]));
    return ordered;
}

void Permissions::refill(std::vector<Row> listed, bool isFounder) {
    if (!isFounder) std::erase_if(listed, [](const Row& row) { return row.wasAdmin; });
    // changes() still reads the old rows here, so they may be replaced only at the end. A tick for
    // somebody no longer listed is dropped, and one the server has meanwhile adopted stops being a
    // change.
    for (const request::MemberRights& ticked : changes()) {
        const auto row = std::ranges::find(
            listed, ticked.characterId, [](const Row& member) { return member.player.cid; });
        if (row != listed.end()) row->isAdmin = ticked.admin;
    }
    members = std::move(listed);
}

void Permissions::setAdmin(size_t row, bool isAdmin) {
    if (row < members.size()) members[row].isAdmin = isAdmin;
}

// Everybody may use the guild's bank.
std::vector<request::MemberRights> Permissions::changes() const {
    std::vector<request::MemberRights> changed;
    for (const Row& row : members)
        if (row.isAdmin != row.wasAdmin)
            changed.push_back({row.player.cid, row.isAdmin, true, true, true, true});
    return changed;
}

}  // namespace guild
