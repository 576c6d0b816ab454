/*
 * Writes small table files, starts the game data from them and compares what the tables then hold.
 * The files go to two places, ship for the delivered ones and writeFile for the downloaded ones,
 * and have to be there before start reads them. The cases fix which file and which row win, which
 * column spellings are read, and how json documents stored as text inside a column are taken
 * apart.
 */
#include "data/legacy/shop_data.h"

#include "data/models/hero.h"
#include "support/table_files_test.h"

namespace {

class ShopDataTest : public TableFilesTest {
protected:
    // A column that holds json as text.
    static std::string document(const std::string& column, std::string_view json) {
        // The text opens with a comma, so it can only follow another column of the row.
        std::string text = ", \"" + column + "\": \"";
        for (char letter : json) {
            if (letter == '"') text += '\\';
            // A raw line break is not allowed inside a json string, so those of the multi-line
            // literals are dropped.
            if (letter != '\n') text += letter;
        }
        return text + "\"";
    }
};

TEST_F(ShopDataTest, TheFirstRowOfAKeyCountsAndAMissingOneIsNotInserted) {
    // Neither the repeated id 4 nor the bare number 7, which is no row at all, may disturb the
    // first row.
    ship("config/items.json", R"([{"id": 4, "name": "Rope", "weight": 2}, {"id": 4, "name": "Tar"}, 7])");
    ship("config/tipsInfo.json", R"([{"name": "A", "tip": "first"}, {"name": "A", "tip": "second"}])");
    // Nation 1 with chapter 12 and nation 11 with chapter 2 both give the digits 112, so the
    // lookup has to compare the two numbers separately. Rows 2 and 3 both match, and the earlier
    // one is returned.
    ship("config/main_tasks_story.json", R"([{"id": 1, "nation": 1, "chapter_idx": 12},
        {"id": 2, "nation": 11, "chapter_idx": 2}, {"id": 3, "nation": 11, "chapter_idx": 2}])");
    start();

    EXPECT_EQ(tables().m_items[4].name, "Rope");
    EXPECT_EQ(tables().m_items[4].weight, 2);
    EXPECT_EQ(tables().m_items[5].name, "");
    // Reading key 5 above gave an empty record; find shows that this did not add it.
    EXPECT_FALSE(tables().m_items.find(5));
    EXPECT_EQ(tables().tip("A"), "first");
    EXPECT_EQ(tables().tip("B"), "");
    ASSERT_TRUE(tables().getMainTaskStoryByNationAndChapter(11, 2));
    EXPECT_EQ(tables().getMainTaskStoryByNationAndChapter(11, 2)->id, 2);
    EXPECT_FALSE(tables().getMainTaskStoryByNationAndChapter(1, 2));
}

TEST_F(ShopDataTest, ALanguageVariantBeatsThePlainFileAndADownloadTheShippedOne) {
    const auto named = [](const std::string& name) { return R"([{"id": 1, "name": ")" + name + "\"}]"; };
    ship("config/goods.json", named("plain"));
    ship("config/goods.zh_CN.json", named("shipped cn"));
    ship("config/goods.fr.json", named("shipped fr"));
    writeFile("config/goods.json", named("downloaded plain"));
    writeFile("config/goods.fr.json", named("downloaded fr"));
    // The third amount is read under the spelling requried_item3_num, while the column
    // required_item2_num is not taken and leaves the second amount at 0.
    ship("config/drawings_design.json", R"([{"iid": 6, "required_item2_num": 1, "requried_item3_num": 3}])");
    // An empty variant does not hide the plain file: the French run still expects the amount 3.
    ship("config/drawings_design.fr.json", "[]");

    // The language counts before the place: Simplified Chinese takes its shipped variant although
    // a plain download exists. French has its variant in both places and takes the downloaded one,
    // and Traditional Chinese has none and falls back to the plain download.
    const struct {
        int language, pictures;
        const char *name, *file;
    } cases[] = {
        {LANGUAGE_ENGLISH, 0, "downloaded plain", "goods.json"},
        {LANGUAGE_SIMPLIFIED_CHINESE, 1, "shipped cn", "goods.zh_CN.json"},
        {LANGUAGE_TRADITIONAL_CHINESE, 2, "downloaded plain", "goods.json"},
        {FRENCH, 0, "downloaded fr", "goods.fr.json"},
    };

    for (const auto& expected : cases) {
        start(expected.language);
        EXPECT_EQ(tables().m_goods[1].name, expected.name);
        EXPECT_EQ(tables().getJsonSigure().at(0).fileName, expected.file);
        EXPECT_EQ(tables().m_languageKind, expected.pictures);
        EXPECT_EQ(tables().m_drawingsDesign[6].materials[1].required_item_num, 0);
        EXPECT_EQ(tables().m_drawingsDesign[6].materials[2].required_item_num, 3);
    }
}

TEST_F(ShopDataTest, AReplacementLeavesTheOtherTablesAlone) {
    ship("config/skills.json", R"([{"id": 1}])");
    ship("config/oceans.json", R"([{"id": 1}])");
    start();
    // The 4 is in memory only, so it would vanish if the update read the skills file again. The
    // second start does read it and brings back 0.
    tables().m_skills.put(1, {.id = 1, .max_level = 4});
    tables().releaseLandData();

    const PushedFile goods = {"goods.json", R"([{"id": 1}])"};
    tables().updateRemoteJson({&goods, 1});
    EXPECT_TRUE(tables().m_goods.find(1));
    EXPECT_EQ(tables().m_skills[1].max_level, 4);
    EXPECT_TRUE(tables().m_oceans.empty());
    start();
    EXPECT_EQ(tables().m_skills[1].max_level, 0);
}

TEST_F(ShopDataTest, EachSkillFileHasItsOwnSpelling) {
    for (const char* stem : {"skills", "captain_skill_list", "companion_skill_list", "npc_skills_list"}) {
        // The row carries both spellings of a column with different values, so the value that
        // arrives tells which one was read.
        ship("config/" + std::string(stem) + ".json", R"([{"id": 12, "icon_id": 40, "room_type": 3,
            "cd_reduce_per_level": 1, "cdreduce_per_lv": 2, "next_desc": "a", "nextdesc": "b"}])");
    }
    start();

    const auto columns = [](const DataTable<SKILL_TREE>& skills) {
        return std::tuple(
            skills[12].icon_id, skills[12].room_type, skills[12].cd_reduce_per_level, skills[12].next_desc);
    };
    // Here the icon is the id itself, 12, and room_type stays 0 although the row has one.
    EXPECT_EQ(columns(tables().m_skills), std::tuple(12, 0, 1, "a"));
    EXPECT_EQ(columns(tables().m_captainSkillList), std::tuple(40, 3, 2, "b"));
    EXPECT_EQ(columns(tables().m_companionSkillList), std::tuple(40, 3, 2, "b"));
    EXPECT_EQ(columns(tables().m_npcSkillsList), std::tuple(12, 0, 2, ""));
}

TEST_F(ShopDataTest, TheListsOfASideTaskShareOneLength) {
    const std::string finish = document("finish_json", R"({"target_npc": "5,6", "zone": "1", "number": 2,
        "goods_id": "3,,x,", "target_city": " 7,8,9,10"})");
    const std::string rewards = document("rewards_json", R"({"reputation": 5, "reputaion": 7,
        "items": [{"item_id": 1, "amount": 4}, {"item_id": 2}, {"item_id": 3, "item_type": 5}]})");
    ship("config/side_task_numbers.json",
        R"([{"id": 1)" + rewards + finish + R"(}, {"id": 2)" + finish + "}]");
    start();

    const SIDECORETASKINFO& task = tables().m_sideTaskNumbers[1];
    // This text is not split: 5,6 is read as the single number 5.
    EXPECT_EQ(task.target_npc, std::vector{5});
    EXPECT_EQ(task.goods_id, (std::vector{3, 0, 0, 0}));
    // The document has no goods_amount. It is filled with zeros to the four places of target_city,
    // so that one index is valid in these lists.
    EXPECT_EQ(task.goods_amount, (std::vector{0, 0, 0, 0}));
    EXPECT_EQ(task.target_city, (std::vector{7, 8, 9, 10}));
    // The 7 comes from the key reputaion; the 5 under reputation is not used.
    EXPECT_EQ(std::tuple(task.reputation, task.item_id, task.amount), std::tuple(7, 1, 4));
    EXPECT_EQ(std::tuple(task.extra_item_id, task.extra_item_type), std::tuple(3, 5));
    EXPECT_TRUE(tables().m_sideTaskNumbers[2].target_npc.empty());  // it has no rewards
}

TEST_F(ShopDataTest, MainAndCompanionTasksReadTheSameDocumentsDifferently) {
    // Both files get the same row, so a difference between the tables comes from how they are
    // loaded. The broken pretask_json must not cost the row its other documents.
    const std::string row = R"([{"id": 1)" + document("trigger_json", R"({"part_num": 3, "parts": [
        {"npc_id": 7, "nextpart": 2, "position": {"city": 4, "branch": 1}, "condition": {"type": 2,
         "target_npc": [{"npc_id": 99}], "target_items": [{"item_type": 1, "item_id": 5, "item_amount": 2},
                                                          {"city": 9, "item_id": 7, "item_amount": 3}]}},
        {"position": null, "condition": {"target_npc": [{"npc_id": 8, "npc_amount": 6}]}}, {}]})") +
                            document("finish_json", R"({"position": {"city": 2, "x": 50},
            "condition": {"target_items": [{"item_type": 3, "item_id": 21, "item_amount": 1}]}})") +
                            document("rewards_json",
                                R"({"coin": 100, "items": [{"item_type": 3, "item_id": 22, "amount": 2}]})") +
                            document("pretask_json", "{broken") + "}]";
    ship("config/main_tasks.json", row);
    ship("config/companion_tasks.json", row);
    start();

    const MAINTASKINFO& main = tables().m_mainTasks[1];
    const PARTNERDIALOGJUDGEINFO& companion = tables().m_companionTasks[1];
    for (const std::vector<PARTSINFO>& parts : {main.parts, companion.parts}) {
        ASSERT_EQ(parts.size(), 3u);
        EXPECT_EQ(parts[0].target_items, (std::vector<ITEMINFO>{{1, 5, 2}}));
        // An item with a city stays out of the list and fills the target fields instead, and it
        // wins over the npc 99.
        EXPECT_EQ(std::tuple(parts[0].target_city, parts[0].target_id, parts[0].target_amount),
            std::tuple(9, 7, 3));
        EXPECT_EQ(std::tuple(parts[0].npc_id, parts[0].city, parts[0].type), std::tuple(7, 4, 2));
        // The key alone counts, even with null as its value.
        EXPECT_TRUE(parts[1].has_position);
        EXPECT_FALSE(parts[2].has_position || parts[2].has_condition || parts[2].has_npc);
    }
    EXPECT_FALSE(main.parts[0].has_branch || main.parts[0].has_nextpart);
    EXPECT_TRUE(companion.parts[0].has_branch && companion.parts[0].has_nextpart);
    EXPECT_EQ(std::pair(main.parts[1].target_id, companion.parts[1].target_id), std::pair(0, 8));
    EXPECT_EQ(std::pair(main.finish.x, companion.finish.x), std::pair(50, 0));
    EXPECT_EQ(main.finish.target_items, (std::vector<ITEMINFO>{{3, 21, 1}}));
    EXPECT_EQ(companion.finish.city, 2);
    EXPECT_EQ(companion.rewards.items, (std::vector<ITEMINFO>{{3, 22, 2}}));
}

TEST_F(ShopDataTest, DialoguesAndShipCoursesGoByTheirPlaceInTheFile) {
    ship("config/ship_war_positions.json", R"([{"id": 9}, {"id": 9, "F_y": 6}])");
    ship("config/partner_red_Beard.json", R"({"partner_dialog": [{"dialog": "Ahoy"}, {"dialog": "Avast"}]})");
    ship("config/task_dialog_3_2.json", R"({"task_dialog": [{"name": "Mate"}]})");
    start();
    // Both rows say id 9, but the key and the id become the place in the file, counted from 1.
    EXPECT_EQ(tables().m_shipWarPositions[2].id, 2);
    EXPECT_EQ(tables().m_shipWarPositions[2].points[5].y, 6);
    EXPECT_EQ(tables().m_partnerRedBeard[1].dialog, "Avast");

    // Nation and gender choose the file, task_dialog_3_2.json here, so they have to be set before
    // loading.
    hero().nation = 3;
    hero().gender = 2;
    tables().loadTaskDialogData();
    EXPECT_EQ(tables().m_taskDialog[0].name, "Mate");
    EXPECT_EQ(tables().getJsonSigure().size(), 2u);

    hero().gender = 1;
    // There is no file for this gender, and the lines loaded before must go instead of staying on.
    tables().loadTaskDialogData();
    EXPECT_TRUE(tables().m_taskDialog.empty());
}

}  // namespace
