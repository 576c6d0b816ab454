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

#include "core/singleton.h"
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

    std::string tip(std::string_view key) const;  // the tips table, then the dictionaries, else ""

    // Null when there is none.
    const SIDECORETASKINFO* getCoreTaskById(int id) const { return m_sideTaskNumbers.find(id); }

    const MAINTASKSTORYINFO* getMainTaskStoryByNationAndChapter(int nation, int chapter) const;

    // Reads the files that are not read yet, or have been replaced.
    void loadShopData();
    // These two depend on the hero's nation and gender, and are read after each login.
    void loadGuideTaskDialogData();
    void loadTaskDialogData();

    void releaseLandData() { m_oceans = {}; }  // for good, unless the server replaces that file

    const std::vector<JsonSignature>& getJsonSigure() const;  // of the files read, in that order
    void updateRemoteJson(std::span<const PushedFile> pushed);

    int m_languageKind = 0;          // which of three LanguagePictures to show
    std::string m_loadingImage;      // drawn at the start; screens overwrite it
    bool m_showMissingTips = false;  // as their keys

    DataTable<ITEM_RES> m_items;
    DataTable<GOODS_RES> m_goods;
    DataTable<SHIP_RES> m_ships;
    DataTable<SPECIALSINFO> m_specials;
    DataTable<DRAWINGSDESIGNINFO> m_drawingsDesign;  // by iid
    DataTable<DAILYREWARDINFO> m_dailyReward;        // by date
    DataTable<BAGEXPANDFEEINFO> m_bagExpandFee;
    DataTable<BOSS_AWARDS> m_bossAward;

    DataTable<SKILL_TREE> m_skills;
    DataTable<SKILL_TREE> m_captainSkillList;
    DataTable<SKILL_TREE> m_companionSkillList;
    DataTable<SKILL_TREE> m_npcSkillsList;
    DataTable<CAPTAIN_RES> m_names;
    DataTable<COMPANION_INFO> m_companions;
    DataTable<SPECIALIES_SKILL_INFO> m_companionSpecialtiesList;
    DataTable<JOB_POSITION_INFO> m_flagshipJobs;
    DataTable<SHIP_ROOM_INFO> m_flagshipRoomsDefine;
    DataTable<PROFICIENCY_INFO> m_proficiency;

    DataTable<CITYINFO> m_cities;
    DataTable<CITY_AREA_RESOURCE> m_citiesResources;
    DataTable<LANDINfO> m_oceans;
    DataTable<NamedRow> m_zoneName;
    DataTable<NamedRow> m_foodDrink;
    DataTable<FORCES_INFO> m_forces;
    DataTable<BATTLENPCINFO> m_battleNpc;
    DataTable<CITY_WAR_POSITION> m_cityWarPositions;
    DataTable<SHIP_WAR_POSITION> m_shipWarPositions;
    DataTable<SETTING_LENGEND> m_setting;
    DataTable<TipRow> m_tipsInfo;  // by name

    DataTable<MAINTASKINFO> m_mainTasks;
    DataTable<MAINTASKGUIDEINFO> m_mainTasksGuide;
    DataTable<MAINTASKSTORYINFO> m_mainTasksStory;  // by chapterKey
    DataTable<PARTNERDIALOGJUDGEINFO> m_companionTasks;
    DataTable<SIDETASKINFO> m_sideTasks;
    DataTable<SIDECORETASKINFO> m_sideTaskNumbers;
    DataTable<TRIGGERDIALOGJUDGEINFO> m_triggerDialogJudge;

    // By their place in the file, from 0.
    DataTable<TRIGGERDIALOGINFO> m_triggerDialog;
    DataTable<PARTNERREDBEARDDIALOGINFO> m_partnerRedBeard;
    DataTable<GUIDETASKDIALOGINFO> m_guideDialog;
    DataTable<TASKDIALOGINFO> m_taskDialog;

    static std::string chapterKey(int nation, int chapter);

private:
    void loadTextData();

    std::unique_ptr<ConfigFiles> m_files;
};

inline ShopData& tables() {
    return ShopData::getInstance();
}
