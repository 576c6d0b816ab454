// What a side task asks for. Its row offers several targets, and the server names one of them.
#pragma once
#include "net/proto/message.h"

// What the row lacks, or has not so many of, is 0; the tables give an empty name for that.
struct SideTaskTarget {
    bool isFight = false;
    int npcId = 0, zoneId = 0, fleets = 0;

    bool isDelivery = false;
    int goodsId = 0, goodsAmount = 0;

    static SideTaskTarget of(int taskCoreId, int npcIndex);
    static SideTaskTarget of(const wire::TaskDefine* task);  // null asks for nothing
};

// The player's chance in per cent against the NPC at this place of the request, whose first id is 0, the
// player. 100 when the scores do not say.
int winPercentage(const wire::GetNpcScoreResult* scores, int place);
