// How a fight stands, as the player's settings keep it: one that was interrupted goes on from there. The
// battle writes it, and the sea reads it when the same fleet is met again.
#pragma once
#include <map>
#include <span>
#include <vector>

namespace wire {
struct EngageInFightResult;
struct SkillDefine;
}  // namespace wire

namespace request {
struct FightReport;
}

struct SavedFight {
    struct Ship {
        int sailors = 0, hp = 0;

        bool isAfloat() const { return sailors > 0 && hp > 0; }

        bool operator==(const Ship&) const = default;
    };

    std::vector<Ship> myShips, enemyShips;  // the first five of the fight's lists
    int morale = 0, enemyMorale = 0;
    int timeLeft = 0;  // in milliseconds
    std::vector<int> capturedShipIds, plunderedShipIds;
    std::map<int, int> propCounts;      // by item
    std::map<int, int> skillCooldowns;  // seconds, by skill

    // Whether the settings hold this fight. Only one against an NPC is taken up again, and none by a novice.
    static bool isSaved(const wire::EngageInFightResult& fight);
    // As the server sent it.
    static SavedFight fresh(const wire::EngageInFightResult& fight);
    // As it was saved, else fresh. What the settings lack has the server's value.
    static SavedFight of(const wire::EngageInFightResult& fight);

    void begin(int npcId) const;  // this is the saved fight from now on
    // Writes what differs. It reaches the disk with the next flush of the settings.
    void storeOver(const SavedFight& stored) const;
    // The fight is settled. The skills are those whose cool-downs are to be forgotten.
    static void clear(std::span<wire::SkillDefine* const> skills);

    // What is left of the fleet, for a fight that is called off. Only a ransom keeps the prizes.
    request::FightReport flightReport(const wire::EngageInFightResult& fight, bool withPrizes) const;

    bool operator==(const SavedFight&) const = default;
};

int getFightTime(const wire::EngageInFightResult& fight);  // in milliseconds
