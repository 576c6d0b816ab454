/*
 * Reads the game's tables from json into typed rows and answers lookups on them. For each table
 * load joins a row reader to its destination, ConfigFiles picks the copy, and rowsIn delivers the
 * rows, from a cache if the file is shipped. A table is assigned only after its file has parsed,
 * so a failed reload keeps the old rows. updateRemoteJson stores what the server sent and repeats
 * the loading, which passes over names that were read and not replaced. The hero's dialogs are
 * loaded by separate calls.
 */
#include "data/legacy/shop_data.h"

#include <map>

#include "core/platform/utils.h"
#include "data/legacy/config_files.h"
#include "data/legacy/task_readers.h"
#include "data/models/hero.h"
#include "data/row_reader.h"
#include "data/static/catalogue/config_files.h"
#include "data/static/localization.h"
#include "engine/core/random.h"
#include "engine/files/files.h"
#include "engine/scenefile/filetexts.h"

namespace {

constexpr int LOADING_PICTURES = 2;

// ---- From a document to rows ----

// `finish` completes a record from its row and its place in the file, and gives its key. Of two rows with the
// same key the first counts.
template <class Row, class Finish>
RowSet readRows(std::span<const json::Value> sources, Finish finish) {
    RowSet rows;
    RowReader reader;
    int place = 0;
    for (const json::Value& source : sources) {
        reader.startRow(source);
        OwnedRow row = ownRow(TableRow::Load<Row>(reader));
        // finish may still change the record, so it runs before the row is stored. The place also
        // rises for rows that are then dropped, so it stays the true position in the file.
        const auto key = finish(static_cast<Row&>(*row), source, place++);
        if (!rows.find(key)) rows.put(key, std::move(row));
    }
    return rows;
}

// The key is the id unless the caller names another column, as loadShopData does with iid, date
// and name.
template <class Row, auto KEY = &Row::id>
DataTable<Row> byColumn(const json::Value& root) {
    return {readRows<Row>(json::elements(root), [](Row& row, const json::Value& source, int) {
        // Decided at compile time: only row types that a readDocuments overload accepts get this
        // extra step.
        if constexpr (requires { readDocuments(row, source); }) readDocuments(row, source);
        return row.*KEY;
    })};
}

// These files spell the two columns differently from the hero's, so the values that the row reader
// sought under the usual names are overwritten.
void readRespeltColumns(SKILL_TREE& skill, const json::Value& source) {
    skill.cd_reduce_per_level = json::getInt(source, "cdreduce_per_lv");
    skill.points_per_level = json::getInt(source, "points_per_lv");
}

DataTable<SKILL_TREE> officerSkills(const json::Value& root) {
    return {readRows<SKILL_TREE>(json::elements(root), [](SKILL_TREE& skill, const json::Value& source, int) {
        readRespeltColumns(skill, source);
        skill.next_desc = json::getText(source, "nextdesc");
        // SKILL_TREE starts with the skill's id as its icon. Officers have a column of their own
        // for it, which replaces that.
        skill.icon_id = json::getInt(source, "icon_id");
        skill.max_level_special = json::getInt(source, "max_level_special");
        skill.room_type = json::getInt(source, "room_type");
        skill.effect_type = json::getInt(source, "effect_type");
        return skill.id;
    })};
}

DataTable<SKILL_TREE> enemySkills(const json::Value& root) {
    return {readRows<SKILL_TREE>(json::elements(root), [](SKILL_TREE& skill, const json::Value& source, int) {
        readRespeltColumns(skill, source);
        // Enemy skills carry no descriptions. Their icon stays the skill's id, as no icon_id is
        // read here.
        skill.descr = skill.next_desc = "";
        return skill.id;
    })};
}

DataTable<MAINTASKSTORYINFO> chapters(const json::Value& root) {
    return {readRows<MAINTASKSTORYINFO>(json::elements(root), [](auto& chapter, const json::Value&, int) {
        return ShopData::chapterKey(chapter.nation, chapter.chapter_idx);
    })};
}

DataTable<SHIP_WAR_POSITION> shipCourses(const json::Value& root) {
    // The id is the place counted from 1, so moving rows within the file renumbers the courses.
    return {readRows<SHIP_WAR_POSITION>(json::elements(root),
        [](auto& course, const json::Value&, int place) { return course.id = place + 1; })};
}

// The rows lie in an array under the given name, not at the root. Their key is the place counted
// from 0, so the order in the file is the order of the keys.
DataTable<DialogLine> dialogLines(const json::Value& root, std::string_view list) {
    return {readRows<DialogLine>(json::getArray(root, list), [](auto&, auto&, int place) { return place; })};
}

// load takes a plain function pointer, which cannot carry the name of a list, so each list needs
// its own function.
DataTable<DialogLine> triggerLines(const json::Value& root) {
    return dialogLines(root, "trigger_dialog");
}

DataTable<DialogLine> partnerLines(const json::Value& root) {
    return dialogLines(root, "partner_dialog");
}

// ---- From a file to a table ----

using RowsOfDocument = std::function<RowSet(const json::Value& root)>;

struct FileRows {
    int32_t hash;
    RowSet rows;
};

std::optional<FileRows> readFile(const ConfigFile& file, const RowsOfDocument& rowsOf) {
    std::string text = files().readText(file.path);
    // Taken before the parser gets the buffer, so that the hash covers the text as it was read.
    const int32_t hash = signatureHash(text);
    const json::Document document = parseTableFile(text, file.path, file.downloaded);
    if (document.IsNull()) return std::nullopt;
    return FileRows{hash, rowsOf(document)};
}

// Shipped files never change, so a process reads each once, however often its services are made.
std::optional<FileRows> rowsIn(const ConfigFile& file, const RowsOfDocument& rowsOf) {
    struct Shipped {
        std::string path;
        // None when the file did not parse. That is remembered as well, and the same path is not
        // tried again.
        std::optional<FileRows> rows;
    };

    // Shared by all instances of ShopData. Nothing locks it, so loading must stay on one thread.
    static std::map<std::string, Shipped> cache;  // by name
    // Downloads go past the cache because store can replace them while the process runs.
    if (file.downloaded) return readFile(file, rowsOf);

    // A new name gets an entry with an empty path, which differs from the file's and so causes the
    // first read. A changed path causes another. The reader is not part of the key: one name must
    // always come with the same rowsOf, or it gets rows of the wrong kind.
    Shipped& shipped = cache[file.name];
    if (shipped.path != file.path) shipped = {file.path, readFile(file, rowsOf)};
    return shipped.rows;
}

void loadRows(ConfigFiles& config, const char* stem, RowSet& table, const RowsOfDocument& rowsOf) {
    config.load(stem, [&](const ConfigFile& file) -> std::optional<int32_t> {
        const std::optional<FileRows> read = rowsIn(file, rowsOf);
        if (!read) return std::nullopt;
        table = read->rows;
        return read->hash;
    });
}

// Unless told otherwise, a table is read by byColumn with its id as key. The lambda reduces the
// typed table to its RowSet, so the functions beneath need no template.
template <class Row>
void load(ConfigFiles& config, const char* stem, DataTable<Row>& table,
    DataTable<Row> (*read)(const json::Value& root) = byColumn<Row>) {
    loadRows(config, stem, table.rows, [read](const json::Value& root) { return read(root).rows; });
}

// The server hears of no signatures for these.
DataTable<DialogLine> heroDialog(const ConfigFiles& config, const std::string& stem, std::string_view list) {
    // Nation 2 and gender 1 give "_2_1", so the hero must be known before the dialogs are loaded,
    // and a change of either calls for loading them again.
    const std::string suffix = "_" + std::to_string(hero().nation) + "_" + std::to_string(hero().gender);
    // Goes around ConfigFiles::load, which would pass over a name that has been read before and
    // leave this call without rows.
    for (const ConfigFile& file : config.findJsonFile(stem + suffix)) {
        const auto read =
            rowsIn(file, [list](const json::Value& root) { return dialogLines(root, list).rows; });
        if (read) return {read->rows};
    }
    // When no copy parses, the callers replace their earlier dialog with this empty table.
    return {};
}

int pictureLanguageOf(int language) {
    if (language == LANGUAGE_SIMPLIFIED_CHINESE) return 1;
    return language == LANGUAGE_TRADITIONAL_CHINESE ? 2 : 0;
}

}  // namespace

ShopData::ShopData()
    : m_languageKind(pictureLanguageOf(Utils::getLanguage())),
      m_loadingImage("res/loading/" + std::to_string(randomInt(1, LOADING_PICTURES)) + ".jpg"),
      m_files(std::make_unique<ConfigFiles>(Utils::getLanguage())) {
    // Needs m_files, which the initialisers have made by now. Its constructor has also removed
    // outdated downloads, so none of those is read here.
    loadShopData();
}

// Stands here because the unique_ptr must see the whole of ConfigFiles to delete it.
ShopData::~ShopData() = default;

void ShopData::loadShopData() {
    ConfigFiles& config = *m_files;
    load(config, CONFIG_ITEMS, m_items);
    load(config, CONFIG_GOODS, m_goods);
    load(config, CONFIG_SHIPS, m_ships);
    load(config, CONFIG_SKILLS, m_skills);
    load(config, CONFIG_NAMES, m_names);
    load(config, CONFIG_CITIES, m_cities);
    load(config, CONFIG_FOOD_DRINK, m_foodDrink);
    load(config, CONFIG_SPECIALS, m_specials);
    load(config, CONFIG_SIDE_TASKS, m_sideTasks);
    load(config, CONFIG_MAIN_TASKS_STORY, m_mainTasksStory, chapters);
    load(config, CONFIG_BATTLE_NPC, m_battleNpc);
    load(config, CONFIG_DRAWINGS_DESIGN, m_drawingsDesign,
        byColumn<DRAWINGSDESIGNINFO, &DRAWINGSDESIGNINFO::iid>);
    load(config, CONFIG_FORCES, m_forces);
    load(config, CONFIG_DAILY_REWARD, m_dailyReward, byColumn<DAILYREWARDINFO, &DAILYREWARDINFO::date>);
    load(config, CONFIG_SIDE_TASK_NUMBERS, m_sideTaskNumbers);
    load(config, CONFIG_CAPTAIN_SKILL_LIST, m_captainSkillList, officerSkills);
    load(config, CONFIG_NPC_SKILLS_LIST, m_npcSkillsList, enemySkills);
    load(config, CONFIG_TIPSINFO, m_tipsInfo, byColumn<TipRow, &TipRow::name>);
    load(config, CONFIG_ZONE_NAME, m_zoneName);
    load(config, CONFIG_MAIN_TASKS, m_mainTasks);
    load(config, CONFIG_BAG_EXPAND_FEE, m_bagExpandFee);
    load(config, CONFIG_TRIGGER_DIALOG, m_triggerDialog, triggerLines);
    load(config, CONFIG_TRIGGER_DIALOG_JUDGE, m_triggerDialogJudge);
    load(config, CONFIG_BOSS_AWARD, m_bossAward);
    load(config, CONFIG_PARTNER_RED_BEARD, m_partnerRedBeard, partnerLines);
    load(config, CONFIG_COMPANION_TASKS, m_companionTasks);
    load(config, CONFIG_COMPANIONS, m_companions);
    load(config, CONFIG_COMPANION_SKILL_LIST, m_companionSkillList, officerSkills);
    load(config, CONFIG_FLAGSHIP_JOBS, m_flagshipJobs);
    load(config, CONFIG_COMPANION_SPECIALTIES_LIST, m_companionSpecialtiesList);
    load(config, CONFIG_FLAGSHIP_ROOMS_DEFINE, m_flagshipRoomsDefine);
    loadTextData();
    load(config, CONFIG_OCEANS, m_oceans);
    load(config, CONFIG_MAIN_TASKS_GUIDE, m_mainTasksGuide);
    load(config, CONFIG_PROFICIENCY, m_proficiency);
    load(config, CONFIG_CITY_WAR_POSITIONS, m_cityWarPositions);
    load(config, CONFIG_SHIP_WAR_POSITIONS, m_shipWarPositions, shipCourses);
    load(config, CONFIG_CITIES_RESOURCES, m_citiesResources);
    load(config, CONFIG_SETTING, m_setting);
}

// The texts of the scene files are kept by their loader.
void ShopData::loadTextData() {
    m_files->load(CONFIG_TEXTS, [](const ConfigFile& file) -> std::optional<int32_t> {
        if (!fileTexts().load(file.path)) return std::nullopt;
        // The loader's result serves only as a yes or no, so the file is read a second time for
        // its hash.
        return signatureHash(files().readText(file.path));
    });
}

void ShopData::loadGuideTaskDialogData() {
    m_guideDialog = heroDialog(*m_files, CONFIG_GUIDE_DIALOG, "guide_dialog");
}

void ShopData::loadTaskDialogData() {
    m_taskDialog = heroDialog(*m_files, CONFIG_TASK_DIALOG, "task_dialog");
}

std::string ShopData::tip(std::string_view key) const {
    // The table comes before Localization, so a downloaded copy of it can override those texts.
    if (const TipRow* row = m_tipsInfo.find(key)) return row->tip;
    // A text equal to the key counts as not found.
    if (std::string text = Localization::GetLocalDesc(key); text != key) return text;
    return std::string(m_showMissingTips ? key : "");
}

// The slash keeps the numbers apart: nation 1 with chapter 12 and nation 11 with chapter 2 would
// otherwise both give "112". Rows are filed and looked up through this one function, so its form
// can change only for both together.
std::string ShopData::chapterKey(int nation, int chapter) {
    return std::to_string(nation) + "/" + std::to_string(chapter);
}

const MAINTASKSTORYINFO* ShopData::getMainTaskStoryByNationAndChapter(int nation, int chapter) const {
    return m_mainTasksStory.find(chapterKey(nation, chapter));
}

const std::vector<JsonSignature>& ShopData::getJsonSigure() const {
    return m_files->signatures();
}

void ShopData::updateRemoteJson(std::span<const PushedFile> pushed) {
    bool changed = false;
    // Each file must reach store. A short-circuiting || would skip those after the first change.
    for (const PushedFile& file : pushed) changed |= m_files->store(file);
    // Waits for the whole batch, so the tables are gone through once. The hero's dialogs keep
    // their rows until their own loaders run again.
    if (changed) loadShopData();
}
