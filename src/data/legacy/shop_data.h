// The legacy tables under "config/", which nearly every screen reads:
//
//     tables().m_items[id].name            // the empty row when there is no such item
//     tables().m_ships.find(id)            // null then
//     for (const CITYINFO& city : tables().m_cities) ...
//
// They are read when the service is made, each in the player's language if there is such a file. The server
// may replace files at login; its copies hold until the app is updated. So keep an id across a login, not a
// record. Main thread only.
#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "app/singleton.h"
#include "data/legacy/crew_records.h"
#include "data/legacy/task_records.h"
#include "data/legacy/thing_records.h"
#include "data/legacy/world_records.h"
#include "data/table.h"

class ConfigFiles;
struct JsonSignature;
struct PushedFile;

class ShopData : public SingletonPtr2<ShopData> {
public:
    ShopData();
    ~ShopData() override;

    std::string tip(std::string_view key) const;  // "" when the tips table lacks it

    // Null when there is none.
    const SIDECORETASKINFO* getCoreTaskById(int id) const { return m_sideTaskNumbers.find(id); }

    const MAINTASKSTORYINFO* getMainTaskStoryByNationAndChapter(int nation, int chapter) const;

    // Reads the files that are not read yet, or have been replaced.
    void loadShopData();
    // These two depend on the hero's nation and gender, and are read after each login.
    void loadGuideTaskDialogData();
    void loadTaskDialogData();

    const std::vector<JsonSignature>& getJsonSigure() const;  // of the files read, in that order
    void updateRemoteJson(std::span<const PushedFile> pushed);

    int m_languageKind = 0;          // which of three LanguagePictures to show
    std::string m_loadingImage;      // drawn at the start; screens overwrite it
    bool m_showMissingTips = false;  // as their keys, for those who look for them

    Table<ITEM_RES> m_items;
    Table<GOODS_RES> m_goods;
    Table<SHIP_RES> m_ships;
    Table<SPECIALSINFO> m_specials;
    Table<DRAWINGSDESIGNINFO> m_drawingsDesign;  // by iid
    Table<DAILYREWARDINFO> m_dailyReward;        // by date
    Table<BAGEXPANDFEEINFO> m_bagExpandFee;
    Table<BOSS_AWARDS> m_bossAward;

    Table<SKILL_TREE> m_skills;
    Table<SKILL_TREE> m_captainSkillList;
    Table<SKILL_TREE> m_companionSkillList;
    Table<SKILL_TREE> m_npcSkillsList;
    Table<CAPTAIN_RES> m_names;
    Table<COMPANION_INFO> m_companions;
    Table<SPECIALIES_SKILL_INFO> m_companionSpecialtiesList;
    Table<JOB_POSITION_INFO> m_flagshipJobs;
    Table<SHIP_ROOM_INFO> m_flagshipRoomsDefine;
    Table<PROFICIENCY_INFO> m_proficiency;

    Table<CITYINFO> m_cities;
    Table<CITY_AREA_RESOURCE> m_citiesResources;
    Table<LANDINfO> m_oceans;
    Table<NamedRow> m_zoneName;
    Table<NamedRow> m_foodDrink;
    Table<FORCES_INFO> m_forces;
    Table<BATTLENPCINFO> m_battleNpc;
    Table<CITY_WAR_POSITION> m_cityWarPositions;
    Table<SHIP_WAR_POSITION> m_shipWarPositions;
    Table<SETTING_LENGEND> m_setting;
    Table<TipRow> m_tipsInfo;  // by name

    Table<MAINTASKINFO> m_mainTasks;
    Table<MAINTASKGUIDEINFO> m_mainTasksGuide;
    Table<MAINTASKSTORYINFO> m_mainTasksStory;  // by chapterKey
    Table<PARTNERDIALOGJUDGEINFO> m_companionTasks;
    Table<SIDETASKINFO> m_sideTasks;
    Table<SIDECORETASKINFO> m_sideTaskNumbers;
    Table<TRIGGERDIALOGJUDGEINFO> m_triggerDialogJudge;

    // By their place in the file, from 0.
    Table<TRIGGERDIALOGINFO> m_triggerDialog;
    Table<PARTNERREDBEARDDIALOGINFO> m_partnerRedBeard;
    Table<GUIDETASKDIALOGINFO> m_guideDialog;
    Table<TASKDIALOGINFO> m_taskDialog;

    static std::string chapterKey(int nation, int chapter);

private:
    void loadTextData();

    std::unique_ptr<ConfigFiles> m_files;
};

inline ShopData& tables() {
    return ShopData::getInstance();
}
