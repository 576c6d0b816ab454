// The main story, guided and daily tasks, and notes.
#pragma once
#include "data/static/record.h"

// A task of the main story.
struct SDMainTaskInfo : NRStaticDataBase<SDMainTaskInfo> {
    COLUMN(int, id);
    COLUMN(int, nation);
    COLUMN(int, start_flag);
    COLUMN(int, chapter_idx);
    COLUMN(int, next_id);
    COLUMN(std::string, intelligence_ids);
};

// A cut-scene that a part of a main task starts.
struct SDMainTaskTrigger : NRStaticDataBase<SDMainTaskTrigger> {
    COLUMN(int, id);
    COLUMN(int, task_id);
    COLUMN(int, part_num);
    COLUMN(int, part_id);
    COLUMN(int, position_type);
    COLUMN(std::string, position_para);
    COLUMN(std::string, condition_type);
    COLUMN(std::string, condition_para);
    COLUMN(int, action);
    COLUMN(int, action_male);
    COLUMN(int, action_female);
    COLUMN(std::string, sea_boat_point);
    COLUMN(int, finish_go_city_id);
};

// How a main task ends.
struct SDMainTaskFinish : NRStaticDataBase<SDMainTaskFinish> {
    COLUMN(int, id);
    COLUMN(int, task_id);
    COLUMN(int, position_type);
    COLUMN(std::string, position_para);
    COLUMN(int, condition_type);
    COLUMN(std::string, condition_para);
    COLUMN(int, action_type);
    COLUMN(int, action_para);
    COLUMN(int, action_part);
};

// A guided task.
struct SDGuideTasks : NRStaticDataBase<SDGuideTasks> {
    COLUMN(int, id);
    COLUMN(std::string, name_ids);
    COLUMN(std::string, title_ids);
    COLUMN(std::string, target_ids);
    COLUMN(std::string, story_ids);
    COLUMN(std::string, hints_ids);
    COLUMN(int, start_flag);
    COLUMN(int, next_id);
    COLUMN(int, visible);
};

// What a guided task gives.
struct SDGuideTasksReward : NRStaticDataBase<SDGuideTasksReward> {
    COLUMN(int, id);
    COLUMN(int, task_id);
    COLUMN(int, coins);
    COLUMN(int, item1type);
    COLUMN(int, item1id);
    COLUMN(int, item1amount);
    COLUMN(int, item2type);
    COLUMN(int, item2id);
    COLUMN(int, item2amount);
    COLUMN(int, n_tickets);
    COLUMN(int, n_badges);
};

// What completes a guided task.
struct SDGuideTasksCondition : NRStaticDataBase<SDGuideTasksCondition> {
    COLUMN(int, id);
    COLUMN(int, task_id);
    COLUMN(std::string, condition_desc);
    COLUMN(int, type);
    COLUMN(int, p1);
    COLUMN(int, p2);
    COLUMN(int, p3);
};

// A portrait of the first mate.
struct SDAide : NRStaticDataBase<SDAide> {
    COLUMN(int, ID);
    COLUMN(int, Nation);
    COLUMN(int, Sex);  // the hero's gender modulo 2
    COLUMN(std::string, Path);
};

// A note of the maze handbook.
struct SDNote : NRStaticDataBase<SDNote> {
    COLUMN(int, id);
    COLUMN(int, note_type);
    COLUMN(int, item_id);
    COLUMN(int, level);
    COLUMN(std::string, note_name);
    COLUMN(std::string, note_desc);
    COLUMN(int, need_language_level);
    COLUMN(int, maze_id);
};

// A place where a note is found.
struct SDNotePoint : NRStaticDataBase<SDNotePoint> {
    COLUMN(int, id);
    COLUMN(int, note_x);
    COLUMN(int, note_y);
    COLUMN(std::string, note_area);
    COLUMN(int, note_level);
};

// A daily task.
struct SDDailyTask : NRStaticDataBase<SDDailyTask> {
    COLUMN(int, id);
    COLUMN(std::string, task_title);
    COLUMN(std::string, task_target);
    COLUMN(int, target_num);
    COLUMN(int, reward_type);
    COLUMN(int, reward_coin_num);
    COLUMN(std::string, path_coin);
    COLUMN(int, reward_nbadge_num);
    COLUMN(std::string, path_nbadge);
    COLUMN(int, reward_nticket_num);
    COLUMN(std::string, path_nticket);
    COLUMN(std::string, reward_exp);
    COLUMN(int, reward_exp_num);
    COLUMN(std::string, reward_activity_name);
    COLUMN(int, reward_activity_num);
    COLUMN(std::string, reward_item1_name);
    COLUMN(int, reward_item1_num);
    COLUMN(std::string, reward_item2_name);
    COLUMN(int, reward_item2_num);
};
