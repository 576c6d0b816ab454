// The ledger's page for captains by their scores: the rankings, a city's investors, the sail race and the
// hunt for the pirates' admiral. It changes nothing.
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

struct Rankings : Summary {
    // In the order of the rankings.
    static constexpr const char* RANKED_BY[] = {"coins", "invested", "profit", "victories"};

    // Silver counts in the bank as well.
    void addScores() const {
        Value& scores = at(sums, "scores");
        for (const char* score : RANKED_BY) set(scores, {{score, getInt64(memory, score)}});
        add(scores, "coins", getInt64(json::member(memory, "bank"), "coin"));
    }

    // Those above 100 are the rankings of the last week.
    void addRanking() const {
        constexpr int LAST_WEEK = 100;
        const int type = getInt(request, "type"), kind = type % LAST_WEEK;
        if (kind < 1 || kind > std::ssize(RANKED_BY)) return;
        const bool isLast = type > LAST_WEEK;
        const Value& own = isLast ? json::member(memory, "lastWeek") : sums["scores"];
        const char* by = RANKED_BY[kind - 1];
        const Value& rivals = json::member(memory, isLast ? "lastRivals" : "rivals");
        addPlaces("ranking", getArray(rivals, by), getInt64(own, by));
    }

    // Who has done the most damage to the pirates' admiral, and what that has left of his ship. Cities call
    // only seasoned captains to the hunt.
    void addHunters() const {
        constexpr int SEASONED = 10, ATTACKS_A_DAY = 3;
        const Value& admiral =
            rowWith(ledger.table("enemies"), "id", getInt(json::member(memory, "admiral"), "npcId"));
        const Rows hunters = getArray(memory, "hunters");
        const int64_t hull = sumOf(getArray(admiral, "ships"), "max_hp"),
                      damage = getInt64(memory, "bossDamage");
        const int attacks = getInt(json::member(memory, "today"), "admiralAttacks");
        addPlaces("hunters", hunters, damage);
        set(sums, {{"isHuntOpen", getInt(memory, "admiralIsThere") && getInt(sums, "level") >= SEASONED},
                      {"attacksLeft", std::max(ATTACKS_A_DAY - attacks, 0)},
                      {"admiralsHull", std::max<int64_t>(hull - sumOf(hunters, "score") - damage, 0)}});
    }

    // Who has given most to the city where the player is, or to the one that he asks about.
    void addInvestors() const {
        const Rows asked = getArray(request, "city_ids");
        const Value& town =
            asked.empty() ? townIn(memory) : rowWith(getArray(memory, "towns"), "id", asked.front().GetInt());
        Value givers;
        set(append(givers, "all"), {{"cid", getInt(town, "patron")}, {"score", getInt64(town, "given")}});
        for (const Value& investor : getArray(memory, "investors")) append(givers, "all", investor);
        addPlaces("investors", getArray(givers, "all"), getInt64(town, "invested"));
    }

    // The fastest in the sail race, or in the one before.
    void addRacers() const {
        const bool isLast = getInt(request, "type") > 0;
        addPlaces("racers", getArray(memory, isLast ? "lastRacers" : "racers"),
            getInt64(memory, isLast ? "lastBestRun" : "bestRun"), std::less());
    }

    // A list of captains by their scores, and the player's place among them; without a score he has none.
    template <class Order = std::greater<>>
    void addPlaces(const char* name, Rows scores, int64_t own, Order isBetter = {}) const {
        constexpr int PLAYER_ID = 9;
        for (const Value& row : scores)
            if (const Value& captain = rowWith(ledger.table("captains"), "cid", getInt(row, "cid"));
                captain.HasMember("cid"))
                set(append(sums, name, captain), {{"score", getInt64(row, "score")}});
        if (own == 0) return;
        Value& player = append(sums, name);
        set(player, {{"cid", PLAYER_ID}, {"nation", getInt(memory, "nation")},
                        {"level", getInt(sums, "level")}, {"score", own}});
        copy(player, "name", json::member(memory, "heroName"));
        const auto ranked = list(sums, name);
        std::sort(ranked.begin(), ranked.end(), [&](const Value& one, const Value& other) {
            return isBetter(getInt64(one, "score"), getInt64(other, "score"));
        });
        set(at(sums, "places"), {{name, rowToChange(sums, name, "cid", PLAYER_ID) - ranked.begin() + 1}});
    }
};

}  // namespace

void addRankingSums(const Summary& summary) {
    const Rankings all{summary};
    all.addScores();
    all.addRanking();
    all.addHunters();
    all.addInvestors();
    all.addRacers();
}

}  // namespace practice
