// The bar girl, her treasure maps and her dice.
#pragma once
#include "data/static/record.h"

// Intelligence for sale.
struct SDBargirlIntelligence : NRStaticDataBase<SDBargirlIntelligence> {
    COLUMN(int, id);
    COLUMN(std::string, title);
    COLUMN(int, price);
    COLUMN(int, available);
};

// What she says about it.
struct SDBargirlIntelligenceDialog : NRStaticDataBase<SDBargirlIntelligenceDialog> {
    COLUMN(int, id);
    COLUMN(int, intelligence_id);
    COLUMN(int, status);
    COLUMN(std::string, dialog_ids);
};

// A subject of gossip.
struct SDBargirlGossip : NRStaticDataBase<SDBargirlGossip> {
    COLUMN(int, id);
    COLUMN(std::string, title_cn);
    COLUMN(std::string, title_en);
    COLUMN(int, favorability_require);
    COLUMN(int, available);
};

// The chances of the four kinds of gossip, in percent. Row 1 holds below a favour of 50, row 2 from there
// on.
struct SDBargirGossipProbability : NRStaticDataBase<SDBargirGossipProbability> {
    COLUMN(int, id);
    COLUMN(std::string, range);
    COLUMN(int, gossip_1);
    COLUMN(int, gossip_2);
    COLUMN(int, gossip_3);
    COLUMN(int, gossip_4);
};

// A line of gossip.
struct SDBargirlGossipDialog : NRStaticDataBase<SDBargirlGossipDialog> {
    COLUMN(int, id);
    COLUMN(int, gossip_id);  // the gossip kind, 1 to 4
    COLUMN(std::string, dialog_ids);
};

// A treasure map or a companion's card.
struct SDTreasuremaps : NRStaticDataBase<SDTreasuremaps> {
    COLUMN(int, id);
    COLUMN(int, type);
    COLUMN(std::string, type_name);
    COLUMN(int, treasure_type);
    COLUMN(int, treasure_grade);
    COLUMN(int, treasure_exp);
    COLUMN(int, item1);
    COLUMN(int, item1_amount);
    COLUMN(int, item2);
    COLUMN(int, item2_amount);
    COLUMN(int, item3);
    COLUMN(int, item3_amount);
    COLUMN(int, icon_id);
    COLUMN(int, card_id);  // an SDTreasuremapsCardRes id
    COLUMN(int, model_id);
    COLUMN(int, task_id);
    COLUMN(int, total_task_num);
    COLUMN(int, location_x);
    COLUMN(int, location_y);
    COLUMN(std::string, name);
    COLUMN(std::string, desc_en);
    COLUMN(std::string, info_collect);
    COLUMN(std::string, info_find);
};

// The picture of such a card.
struct SDTreasuremapsCardRes : NRStaticDataBase<SDTreasuremapsCardRes> {
    COLUMN(int, id);
    COLUMN(std::string, path);
};

// The limits of a bet at dice.
struct SDGameble : NRStaticDataBase<SDGameble> {
    COLUMN(int, ID);
    COLUMN(int, MinBetNum);
    COLUMN(int, MaxBetNum);
    COLUMN(int, DefaultBetNum);
    COLUMN(int, OneTimeIncreaseBet);
    COLUMN(int, OneTimeReduceBet);
};

// What she says after a game. The lines for a lost game come first.
struct SDGamebleWords : NRStaticDataBase<SDGamebleWords> {
    COLUMN(int, ID);
    COLUMN(int, WinStatus);           // 1: line for a lost game, 2: line for a won game
    COLUMN(std::string, ContentIDS);  // text key
    COLUMN(int, PathSoundID);         // sound effect id, 0 for none
};
