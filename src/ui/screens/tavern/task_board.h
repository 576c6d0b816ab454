// The side tasks of a tavern: the one that the player holds, and those on offer.
#pragma once
#include <string_view>
#include <vector>

#include "data/legacy/side_task.h"
#include "net/proto/message.h"

namespace wire {
struct GetNpcScoreResult;
struct TaskDefine;
}  // namespace wire

namespace tavern {

// The server writes the offers as six lists with commas.
struct OfferLists {
    std::string_view ids = "", coreIds = "", npcIndexes = "", targetCities = "", bonuses = "",
                     extraItems = "";

    template <class Reply>
    static OfferLists of(const Reply& reply) {
        const auto text = [](const char* field) { return field ? field : ""; };
        return {text(reply.taskIds), text(reply.coreTaskIds), text(reply.npcIndexStr),
            text(reply.targetCityStr), text(reply.bonusStr), text(reply.extra_note_str)};
    }
};

// None when ids and core ids do not pair. What the other lists lack is 0.
std::vector<SideTask> offersOf(const OfferLists& lists);

struct TaskBoard {
    wire::Owned<wire::TaskDefine> held;
    std::vector<SideTask> offers;
    wire::Owned<wire::GetNpcScoreResult> scores;  // of npcsToScore()

    std::vector<SideTask> rows() const;                         // the held one first
    const wire::TaskDefine* heldAs(const SideTask& row) const;  // null for an offer
    bool isHeldFinished() const;

    std::vector<int> npcsToScore() const;  // 0, the player, and the enemy of each fight, the held one's last
    int winChance(const SideTask& task) const;
};

// The minutes for an offered task, with what the player's skills add.
int timeLimitOf(int coreId, int heroSkillLevel, int captainSkillLevel);

}  // namespace tavern
