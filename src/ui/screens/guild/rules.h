// What the guild screen decides without a widget: pages, limits, the order of members, and their rights.
#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "net/requests/guild.h"
#include "ui/common/players/player_row.h"

namespace guild {

inline constexpr int64_t FOUNDING_PRICE = 1'000'000, EXPANSION_PRICE = 1'000'000;  // in silver
inline constexpr int EMBLEMS = 5;                                                  // from 1

int emblemBeside(int emblem, int step);  // the step is 1 or -1, and the last is followed by the first

// Lengths count bytes.
bool isValidKeyword(std::string_view keyword);
const char* faultOfFounding(std::string_view name, std::string_view intro);  // a text key, or null

// A guild, as a row of a list shows it.
struct Summary {
    int id = 0, emblem = 0, nation = 0;
    std::string name, player;  // who leads it, or who invited
    int members = 0, capacity = 0;
};

class Pages {
public:
    static constexpr size_t GUILDS_A_PAGE = 4;

    Pages() = default;

    explicit Pages(std::vector<Summary> guilds) : guilds(std::move(guilds)) {}

    int number() const { return int(before) + 1; }

    bool hasPrevious() const { return before > 0; }

    bool hasNext() const { return (before + 1) * GUILDS_A_PAGE < guilds.size(); }

    void turn(int step);  // by 1 or -1, if there is such a page
    std::span<const Summary> shown() const;

private:
    std::vector<Summary> guilds;
    size_t before = 0;  // pages
};

// What a player can do about a guild.
enum class Offer { nothing, join, leave, dismiss };

Offer offerOf(int guildId, int myGuildId, int myStatus);

enum class Rank { member, administrator, owner };

Rank rankOf(int memberStatus);

struct Member {
    int cid = 0, icon = 0, nation = 0;
    std::string name;
    Rank rank = Rank::member;
    bool online = false;
};

// The founder, the administrators, the others. In each group the hero, then those online, the last one
// first, then those offline.
std::vector<Member> inOrderOfRank(std::vector<Member> members, int founderCid, int heroCid);

// Who is an administrator: as the server has it, and as the founder has ticked it since.
class Permissions {
public:
    struct Row {
        PlayerRow player;
        bool wasAdmin = false, isAdmin = wasAdmin;
    };

    // A newer list from the server, on which what has been ticked stays. Others than the founder get no
    // administrators to manage.
    void refill(std::vector<Row> members, bool isFounder);

    const std::vector<Row>& rows() const { return members; }

    void setAdmin(size_t row, bool isAdmin);
    std::vector<request::MemberRights> changes() const;

private:
    std::vector<Row> members;
};

}  // namespace guild
