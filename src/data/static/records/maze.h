// The maze expedition.
#pragma once
#include "data/static/record.h"

// A stage.
struct SDMazeSceneStage : NRStaticDataBase<SDMazeSceneStage> {
    COLUMN(int, id);
    COLUMN(int, type);
    COLUMN(int, extra_id);
    COLUMN(std::string, stage_name);  // text key
    COLUMN(int, room_id);
    COLUMN(int, map_id);  // map (SDMazeSceneMap)
    COLUMN(std::string, event_set);
    COLUMN(std::string, npc_rules);  // list of SDMazeSceneNpcRules ids
    COLUMN(std::string, chest_set);  // list of SDMazeSceneChest ids
    COLUMN(int, treasure_chest_id);  // SDMazeSceneChest
    COLUMN(int, treasure_unlock_type);
    COLUMN(std::string, treasure_unlock_param);
    COLUMN(int, treasure_default_status);
    COLUMN(std::string, treasure_id);
    COLUMN(std::string, treasure_num);
    COLUMN(int, bgm_audio_id);
    COLUMN(int, timing);
};

// The tiles of a stage.
struct SDMazeSceneMap : NRStaticDataBase<SDMazeSceneMap> {
    COLUMN(int, id);
    COLUMN(int, map_scale);
    COLUMN(std::string, map_plist);
};

// A wave that a stage spawns.
struct SDMazeMapMonsterConfig : NRStaticDataBase<SDMazeMapMonsterConfig> {
    COLUMN(int, id);
    COLUMN(int, scene_id);         // stage (SDMazeSceneStage)
    COLUMN(int, monster_wave_id);  // wave (SDMazeSceneMonsterWave)
    COLUMN(int, number);
};

// The monsters of which a wave picks one.
struct SDMazeSceneMonsterWave : NRStaticDataBase<SDMazeSceneMonsterWave> {
    COLUMN(int, id);
    COLUMN(std::string, drop_id);
    COLUMN(std::string, monster_id_set);  // list of SDMazeSceneMonster ids
};

// A monster.
struct SDMazeSceneMonster : NRStaticDataBase<SDMazeSceneMonster> {
    COLUMN(int, id);
    COLUMN(int, monster_type);
    COLUMN(std::string, monster_name);  // text key
    COLUMN(int, monster_character_id);  // drawn character (SDCharacter)
    COLUMN(int, monster_radius);
    COLUMN(int, monster_blood);
    COLUMN(int, monster_attack);
    COLUMN(int, monster_defence);
    COLUMN(int, monster_speed);
    COLUMN(std::string, monster_skill);
};

// Where a figure or a trap is placed.
struct SDMazeSceneNpcRules : NRStaticDataBase<SDMazeSceneNpcRules> {
    COLUMN(int, rule_id);
    COLUMN(int, npcid);       // element placed (SDMazeSceneElement)
    COLUMN(int, focus_type);  // placement kind, 11 to 14
    COLUMN(int, focus_id);
    COLUMN(int, radius_from);
    COLUMN(int, radius_to);
};

// A figure or a trap.
struct SDMazeSceneElement : NRStaticDataBase<SDMazeSceneElement> {
    COLUMN(int, id);
    COLUMN(int, type);          // element kind; 1 plays a drama
    COLUMN(std::string, name);  // text key
    COLUMN(int, spine_res);
    COLUMN(std::string, resource);
    COLUMN(int, pre_radius);
    COLUMN(int, radius);
    COLUMN(int, trigger_type);  // number of triggers; 0: 32767
    COLUMN(int, dram_id);
    COLUMN(int, option_type);       // 1 exchange, 2 buff
    COLUMN(int, option_cost_type);  // 0 free, 1 supplies, 2 item
    COLUMN(std::string, option_1_cost);
    COLUMN(std::string, option_1_result);
    COLUMN(std::string, option_2_cost);
    COLUMN(std::string, option_2_result);
    COLUMN(std::string, option_3_cost);
    COLUMN(std::string, option_3_result);
    COLUMN(int, npc_bgm);
};

// A chest.
struct SDMazeSceneChest : NRStaticDataBase<SDMazeSceneChest> {
    COLUMN(int, id);
    COLUMN(int, chest_type);
    COLUMN(int, cost_key_id);
    COLUMN(std::string, reward_ids);
    COLUMN(int, event_radius);
    COLUMN(int, open_event_id);
    COLUMN(std::string, open_audio_effect);
    COLUMN(std::string, chest_icon);
};

// An effect that lasts a while.
struct SDMazeSceneBuff : NRStaticDataBase<SDMazeSceneBuff> {
    COLUMN(int, id);
    COLUMN(int, type);
    COLUMN(int, target);
    COLUMN(std::string, name);
    COLUMN(int, attack);   // attack change, percent
    COLUMN(int, blood);    // hit point change, percent
    COLUMN(int, defence);  // defence change, percent
    COLUMN(int, continue_time);
    COLUMN(int, interval_time);
    COLUMN(std::string, icon);
    COLUMN(int, bgm);
};

// An event.
struct SDMazeSceneEvent : NRStaticDataBase<SDMazeSceneEvent> {
    COLUMN(int, id);
    COLUMN(int, event_type);
    COLUMN(std::string, event_name);
    COLUMN(int, event_radius);
    COLUMN(std::string, param1);
    COLUMN(int, param2);
    COLUMN(std::string, event_bgm);
};
