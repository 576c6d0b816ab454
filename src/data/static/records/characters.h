// Drawn characters, their parts, and the captains of other fleets.
#pragma once
#include "data/static/record.h"

// An animated character.
struct SDCharacter : NRStaticDataBase<SDCharacter> {
    COLUMN(int, id);
    COLUMN(int, character_type);
    COLUMN(std::string, character_part_ids);
    COLUMN(std::string, character_body);
    COLUMN(int, character_is_flip);  // 1: the character is drawn mirrored
    COLUMN(int, icon_id);
    COLUMN(std::string, character_round_head);
    COLUMN(std::string, character_square_head);
    COLUMN(std::string, character_bust);
};

// A part of its body.
struct SDCharacterPart : NRStaticDataBase<SDCharacterPart> {
    COLUMN(int, id);
    COLUMN(int, part_pos);
    COLUMN(std::string, part_op_link);       // list of SDCharacterPartOps ids run for the basic look
    COLUMN(std::string, part_idle_op_link);  // list of SDCharacterPartOps ids for the idle look
    COLUMN(std::string, part_walk_op_link);  // list of SDCharacterPartOps ids for the walking look
};

// What a part does to the skeleton.
struct SDCharacterPartOps : NRStaticDataBase<SDCharacterPartOps> {
    COLUMN(int, id);
    COLUMN(int, part_type);  // operation kind (1, 2 or 5)
    COLUMN(int, link_rule);  // SDCharacterPartRules id naming the slot
    COLUMN(std::string, part_name);
    COLUMN(int, part_op);                  // for kind 2: 2 show, 1 hide
    COLUMN(std::string, part_name_more1);  // for kind 5: animation to play
    COLUMN(std::string, part_name_more2);
};

// A slot of the skeleton.
struct SDCharacterPartRules : NRStaticDataBase<SDCharacterPartRules> {
    COLUMN(int, id);
    COLUMN(int, character_rule_type);
    COLUMN(int, character_rule_pos);
    COLUMN(std::string, character_rule_slot);
};

// How a piece of equipment looks when it is worn.
struct SDPersonalEquipment : NRStaticDataBase<SDPersonalEquipment> {
    COLUMN(int, id);
    COLUMN(int, item_id);
    COLUMN(int, type);
    COLUMN(int, gender);
    COLUMN(std::string, mesh_item);
    COLUMN(int, equip_2d);
};

// The captain of a ship that no player sails.
struct SDNpcCaptains : NRStaticDataBase<SDNpcCaptains> {
    COLUMN(int, id);
    COLUMN(std::string, name);
    COLUMN(int, skill1);
    COLUMN(int, level1);
    COLUMN(int, skill2);
    COLUMN(int, level2);
    COLUMN(int, skill3);
    COLUMN(int, level3);
    COLUMN(int, skill4);
    COLUMN(int, level4);
    COLUMN(int, skill5);
    COLUMN(int, level5);
    COLUMN(int, skill_num);
    COLUMN(int, comment);
    COLUMN(std::string, name_cn);
    COLUMN(int, hp);
    COLUMN(int, attack);
    COLUMN(int, defense);
    COLUMN(int, gender);
    COLUMN(int, IconId);
};

// A text shown over the fighters of a duel.
struct SDBattleText : NRStaticDataBase<SDBattleText> {
    COLUMN(int, id);
    COLUMN(std::string, text_en_US);
    COLUMN(std::string, text_zh_CN);
    COLUMN(std::string, text_zh_HK);
};
