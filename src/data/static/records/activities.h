// Events, rewards, rankings, races and system mail.
#pragma once
#include "data/static/record.h"

// An entry of the event list.
struct SDActivityEvents : NRStaticDataBase<SDActivityEvents> {
    COLUMN(int, id);
    COLUMN(int, IsActivityTime);           // 1: the entry shows its time text
    COLUMN(std::string, activity_title);   // text key
    COLUMN(std::string, activety_time);    // text key
    COLUMN(std::string, activety_reward);  // text key
    COLUMN(std::string, icon_path);
};

// A reward for daily activity.
struct SDActivityAwards : NRStaticDataBase<SDActivityAwards> {
    COLUMN(int, id);
    COLUMN(int, activity_nume);
    COLUMN(std::string, activity_reward_name);     // text key
    COLUMN(std::string, activity_reward_content);  // text key
    COLUMN(std::string, reward_path);
};

// An offer of an event's shop.
struct SDActivityShop : NRStaticDataBase<SDActivityShop> {
    COLUMN(int, id);
    COLUMN(int, sale_type);
    COLUMN(int, sale_id);
    COLUMN(int, order);
    COLUMN(int, cost_item_id);
    COLUMN(int, cost_num);
    COLUMN(int, is_sale);
};

// When an activity runs. Row 1 is the sailing race.
struct SDActivityAll : NRStaticDataBase<SDActivityAll> {
    COLUMN(int, id);
    COLUMN(int, event_loop);
    COLUMN(int, start_base_time);
    COLUMN(int, last_time);
    COLUMN(int, pre_show_time_before_start);
    COLUMN(int, pre_show_time_after_end);
    COLUMN(int, open);  // 1: the activity is open
    COLUMN(std::string, bg_path);
};

// A reward for time spent online.
struct SDOnlineReward : NRStaticDataBase<SDOnlineReward> {
    COLUMN(int, id);
    COLUMN(int, online_time);  // minutes online at which the step is due
    COLUMN(int, coins);
    COLUMN(int, sailorcoins);
    COLUMN(int, golds);
    COLUMN(int, item_type_1);
    COLUMN(int, item_id_1);
    COLUMN(int, item_amount_1);
    COLUMN(int, item_type_2);
    COLUMN(int, item_id_2);
    COLUMN(int, item_amount_2);
    COLUMN(int, item_type_3);
    COLUMN(int, item_id_3);
    COLUMN(int, item_amount_3);
};

// The reward for signing in on one day.
struct SDDailyReward : NRStaticDataBase<SDDailyReward> {
    COLUMN(int, id);
    COLUMN(int, date);
    COLUMN(int, items_id);
    COLUMN(int, items_num);
    COLUMN(int, ships_id);
    COLUMN(int, ships_num);
    COLUMN(int, coins);
    COLUMN(int, n_tickets);
};

// A leaderboard.
struct SDRanking : NRStaticDataBase<SDRanking> {
    COLUMN(int, id);
    COLUMN(std::string, rank_name);      // text key
    COLUMN(std::string, lastRankTitle);  // text key
    COLUMN(int, priority);
    COLUMN(int, enable);  // 1: the leaderboard is shown
    COLUMN(int, length);
    COLUMN(int, time);
    COLUMN(std::string, reward_table);  // name of a child table of SDRankingReward
    COLUMN(std::string, tips);          // text key
};

// The reward for one place. A composite table: each leaderboard has a child table of its own.
struct SDRankingReward : NRStaticDataBase<SDRankingReward> {
    COLUMN(int, id);
    COLUMN(int, coins);
    COLUMN(int, sailorcoins);
    COLUMN(int, golds);
    COLUMN(int, item_type);
    COLUMN(int, item_id);
    COLUMN(int, item_amount);

    // The child table is the leaderboard's reward_table. Null when it or the place is missing.
    static const SDRankingReward* GetCompositeElement(std::string_view childTable, int id) {
        return GetCompositeElementByIntId(childTable, id);
    }
};

// A reward of the sailing race.
struct SDSailRacingReward : NRStaticDataBase<SDSailRacingReward> {
    COLUMN(int, id);
    COLUMN(int, level_start);  // lowest player level, inclusive
    COLUMN(int, level_end);    // highest player level, inclusive
    COLUMN(int, ranking);
    COLUMN(int, list_type);
    COLUMN(int, item_id);
    COLUMN(int, item_amount);
    COLUMN(int, item_type);
    COLUMN(int, coins);
    COLUMN(int, sailorcoins);
    COLUMN(int, golds);
};

// A page of the race's rules.
struct SDSailRacingRules : NRStaticDataBase<SDSailRacingRules> {
    COLUMN(int, id);
    COLUMN(std::string, rules_desc);  // text key
    COLUMN(std::string, rules_pic_path);
};

// The times and the route of a race.
struct SDSailRacingDATA : NRStaticDataBase<SDSailRacingDATA> {
    COLUMN(int, id);
    COLUMN(int, activitytime);
    COLUMN(int, starttime);
    COLUMN(int, endtime);
    COLUMN(int, citystart);
    COLUMN(int, cityend);
};

// The texts of a system mail.
struct SDMail : NRStaticDataBase<SDMail> {
    COLUMN(int, id);
    COLUMN(int, type);
    COLUMN(int, sub_type);
    COLUMN(std::string, null);
    COLUMN(std::string, mail_title);    // text key
    COLUMN(std::string, mail_content);  // text key
    COLUMN(std::string, parameter);
};
