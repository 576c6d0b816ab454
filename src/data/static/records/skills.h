// Proficiencies and titles.
#pragma once
#include "data/static/record.h"

// A skill that grows with use.
struct SDSkillType : NRStaticDataBase<SDSkillType> {
    COLUMN(int, SkillId);
    COLUMN(std::string, SkillName);         // text key
    COLUMN(std::string, SkillDescription);  // text key
    COLUMN(std::string, SkillHelp);         // text key
    COLUMN(std::string, SkillIConpath);
    COLUMN(int, SkillScrollId);
    COLUMN(std::string, SkillDescriptionShort);  // text key
    COLUMN(std::string, SkillIConpathWhite);
};

// A level of such a skill. The rows are ordered by skill, then by level.
struct SDSkillLevel : NRStaticDataBase<SDSkillLevel> {
    COLUMN(int, ID);
    COLUMN(int, SkillID);  // skill id (SDSkillType)
    COLUMN(int, SkillLevel);
    COLUMN(int, SkillTimeEffect);
    COLUMN(int, SkillMaterialEffect);
    COLUMN(int, SkillSalvageEffect);
    COLUMN(int, SkillSearchEffect);
    COLUMN(int, SkillScoutEffect);
    COLUMN(int, SkillExp);
    COLUMN(int, SkillExpSum);
    COLUMN(std::string, SkillLevelDescription);
};

// A rank in the battle union or the trade union.
struct SDTitle : NRStaticDataBase<SDTitle> {
    COLUMN(int, id);
    COLUMN(int, title_type);
    COLUMN(int, next_title_id);
    COLUMN(std::string, title_name);  // text key
    COLUMN(int, need_battle_points);
    COLUMN(int, need_trade_points);
    COLUMN(int, need_prestige);
    COLUMN(int, need_character_lv);
    COLUMN(int, drama_id);
};
