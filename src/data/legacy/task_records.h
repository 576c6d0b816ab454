// Tasks and dialogues. What is no column here comes from json that a column holds as text (task_readers.h).
#pragma once
#include <vector>

#include "data/table_row.h"

struct ITEMINFO {
    int item_type = 0;  // a ThingKind
    int item_id = 0;
    int amount = 0;

    bool operator==(const ITEMINFO&) const = default;
};

// Where something must happen, and what must be brought there.
struct FINISHINFO {
    int sea = 0, city = 0, cityarea = 0;
    int x = 0, y = 0, r = 0;  // a circle on the sea map
    int type = 0;             // of the condition
    std::vector<ITEMINFO> target_items;
};

// One step of a task.
struct PARTSINFO : FINISHINFO {
    int action = 0;
    int part = 0;
    bool has_position = false, has_condition = false;
    int target_id = 0, target_amount = 0, target_city = 0;  // goods to deliver, or fleets to beat
    bool has_npc = false;
    int npc_id = 0;

    // Only the companions' tasks branch.
    bool has_branch = false, has_nextpart = false;
    int branch = 0, nextpart = 0;
};

struct REWARDSINFO {
    int coin = 0, exp = 0, reputation = 0, nticket = 0;
    int force_id = 0, force_affect = 0;  // whose friendship changes, and by how much
    std::vector<ITEMINFO> items;
};

// What is handed over when a task starts.
struct PRETASKINFO {
    int coin = 0, bank = 0;
    std::vector<ITEMINFO> items;
};

struct TRIGGERCONDITIONINFO {
    int type = 0, task_type = 0, character_number = 0, amount = 0, compare = 0;
};

// A task of the main story.
struct MAINTASKINFO : TableRow {
    COLUMN(int, id);
    COLUMN(std::string, title);
    COLUMN(std::string, name);
    COLUMN(std::string, desc);
    COLUMN(std::string, tip);
    COLUMN(int, nation);
    COLUMN(int, chapter_idx);
    COLUMN(int, start_flag);
    COLUMN(int, next_id);
    int part_num = 0;
    std::vector<PARTSINFO> parts;
    REWARDSINFO rewards;
    FINISHINFO finish;
    PRETASKINFO pretask;
};

// A task in a companion's story.
struct PARTNERDIALOGJUDGEINFO : TableRow {
    COLUMN(int, id);
    COLUMN(std::string, title);
    COLUMN(std::string, name);
    COLUMN(std::string, desc);
    COLUMN(std::string, tip);
    COLUMN(int, task_id);
    COLUMN(int, chapter_idx);
    COLUMN(int, start_flag);
    COLUMN(int, next_id);
    COLUMN(int, companion_id);
    int part_num = 0;
    std::vector<PARTSINFO> parts;
    REWARDSINFO rewards;
    FINISHINFO finish;
    PRETASKINFO pretask;
};

// A main task of the novice's guide.
struct MAINTASKGUIDEINFO : TableRow {
    COLUMN(int, id);
    COLUMN(std::string, title);
    COLUMN(std::string, name);
    COLUMN(std::string, desc);
    COLUMN(std::string, tip);
    COLUMN(int, nation);
    COLUMN(int, chapter_idx);
    COLUMN(int, start_flag);
    COLUMN(int, next_id);
    REWARDSINFO rewards;
};

// A chapter of a nation's story.
struct MAINTASKSTORYINFO : TableRow {
    COLUMN(int, id);
    COLUMN(std::string, name);
    COLUMN(std::string, title);
    COLUMN(std::string, desc);
    COLUMN(int, nation);
    COLUMN(int, chapter_idx);
};

// The texts of a side task.
struct SIDETASKINFO : TableRow {
    COLUMN(int, id);
    COLUMN(std::string, title);
    COLUMN(std::string, descr);
    COLUMN(int, level);
    COLUMN(int, task_time);
    COLUMN(int, type);
};

// The numbers of a side task.
struct SIDECORETASKINFO : TableRow {
    COLUMN(int, id);
    COLUMN(int, type);
    COLUMN(int, level);
    COLUMN(int, task_time);

    int coin = 0, gold = 0, sailor_coins = 0, exp = 0, reputation = 0, bonus = 0;
    int force_id = 0, force_affect = 0;
    int item_id = 0, item_type = 0, amount = 0;
    int extra_item_id = 0, extra_item_type = 0, extra_amount = 0;

    int number = 0;
    std::vector<int> target_npc, zone;                     // of one length
    std::vector<int> goods_id, goods_amount, target_city;  // of one length
};

// An event of the story that may happen by chance.
struct TRIGGERDIALOGJUDGEINFO : TableRow {
    COLUMN(int, id);
    COLUMN(std::string, name);
    COLUMN(int, action);
    COLUMN(int, type);
    COLUMN(int, need_pre_cond);
    COLUMN(int, probability);
    REWARDSINFO reward;
    FINISHINFO position;
    TRIGGERCONDITIONINFO condition;
};

// Who speaks and what. Both may hold placeholders such as "[heroname]".
struct DialogLine : TableRow {
    COLUMN(std::string, name);
    COLUMN(std::string, dialog);
};

using TRIGGERDIALOGINFO = DialogLine;
using PARTNERREDBEARDDIALOGINFO = DialogLine;
using GUIDETASKDIALOGINFO = DialogLine;
using TASKDIALOGINFO = DialogLine;
