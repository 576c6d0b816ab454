/*
 * Builds figures from rows of the static tables and checks which row is chosen, how long loaded
 * files are kept and how parts dress a figure. NRCharacterHelper finds the row and loads its
 * skeleton, and NR2DPartHandler then applies skins, attachments and added figures to it. All
 * figures here share one small skeleton file, so the rows alone make the difference.
 */
#include "data/static/records/characters.h"

#include "data/legacy/shop_data.h"
#include "data/static/records/presentation.h"
#include "support/game_test.h"
#include "support/test_tables.h"
#include "ui/common/characters/character_helper.h"
#include "ui/common/characters/part_handler.h"

namespace {

class Characters : public GameTest {
protected:
    // The lookups search whole tables, so rows from elsewhere could be found in place of those put
    // in by a test.
    Characters() {
        clearRows<SDCharacter>();
        clearRows<SDSpineRes>();
    }

    // Kept without its extension, since a character row names its body that way; the JsonPath of a
    // SDSpineRes row has it.
    const std::string doll = [] {
        const std::string file = writeFile("doll.json", R"({"animations": {"nod": 1},
            "skins": ["plain", "red", "blue"], "slots": {"hand": ["torch"]}, "bones": {"hand": [20, 100]}})");
        return file.substr(0, file.rfind('.'));
    }();
};

TEST_F(Characters, AreFoundByTheirPrototypeAndOutliveTheCache) {
    putRow(40, SDCharacter{.id = 40, .character_type = 21, .character_body = doll});
    int id = -1;
    // No row fits 101. The figure is null and id keeps the value it had.
    EXPECT_FALSE(NRCharacterHelper::CreateCommonSpineByProtoID(101, id));
    EXPECT_EQ(id, -1);
    const RefPtr<Figure> captain = NRCharacterHelper::CreateCommonSpineByProtoID(100, id);
    EXPECT_EQ(id, 40);
    // Both rows have the type that 104 looks for, so the icon decides between them.
    for (const int face : {2, 3})
        putRow(50 + face,
            SDCharacter{.id = 50 + face, .character_type = 22, .character_body = doll, .icon_id = face});
    NRCharacterHelper::CreateCommonSpineByProtoID(104, id);
    EXPECT_EQ(id, 53) << "she looks like her portrait";

    // A companion is linked to its figures by model_id, here 9, and not by its own id 5.
    tables().m_companions.put(5, {.id = 5, .model_id = 9});
    putRow(70, SDSpineRes{.ID = 70, .Type = 1, .Related_ID = 9});
    putRow(71, SDSpineRes{.ID = 71, .Related_ID = 9, .JsonPath = doll + ".json"});
    EXPECT_EQ(NRCharacterHelper::FetchCompanionsSpineInfo(5, 2)->ID, 71);
    // Row 70 fits, but it has no path to load from, so there is no figure.
    EXPECT_FALSE(NRCharacterHelper::CreateSpineByProtoID(5, 1));

    // The file changes on disk, while the cache still gives out the skeleton with the old
    // animation.
    writeFile("doll.json", R"({"animations": {"bow": 1}})");
    EXPECT_TRUE(NRCharacterHelper::CreateSpineByProtoID(5, 2)->play("nod", false)) << "read once";
    // After clearing, a new figure reads the changed file, and the captain made earlier keeps the
    // old animation because he holds on to his skeleton.
    LWSceneSpineCacher::getInstance().ClearCached();
    EXPECT_TRUE(captain->play("nod", false));
    EXPECT_TRUE(NRCharacterHelper::CreateCharacterSpineByID(40)->play("bow", false));
}

TEST_F(Characters, AdditionalPartsReplaceTheBasicOnes) {
    putRow(1, SDCharacter{.id = 1, .character_part_ids = "1|0,99", .character_body = doll});
    // Links the parts to the hand: operations of type 1 put on a skin, 4 hangs the torch into the
    // slot, 5 empties the slot and 6 adds another doll at the bone.
    putRow(1, SDCharacterPartRules{.id = 1, .character_rule_slot = "hand"});
    putRow(1, SDCharacterPartOps{.id = 1, .part_type = 1, .part_name = "plain"});
    putRow(2, SDCharacterPartOps{.id = 2, .part_type = 1, .part_name = "red"});
    putRow(3, SDCharacterPartOps{.id = 3, .part_type = 1, .part_name = "blue"});
    putRow(
        4, SDCharacterPartOps{.id = 4, .part_type = 2, .link_rule = 1, .part_name = "torch", .part_op = 2});
    putRow(5, SDCharacterPartOps{.id = 5, .part_type = 2, .link_rule = 1, .part_op = 1});
    putRow(6, SDCharacterPartOps{.id = 6, .part_type = 5, .link_rule = 1, .part_name = doll});
    for (const int id : {1, 2, 3})
        putRow(id, SDCharacterPart{.id = id, .part_pos = 1, .part_op_link = std::to_string(id)});
    // This part wants a skin at all times, the torch and the doll when idle, and an empty hand
    // when walking.
    putRow(4, SDCharacterPart{.id = 4,
                  .part_pos = 9,
                  .part_op_link = "3",
                  .part_idle_op_link = "4,6",
                  .part_walk_op_link = "5"});

    const RefPtr<Node> holder = put();
    const RefPtr<Figure> figure = NRCharacterHelper::CreateCharacterSpineByID(1);
    // Set before the parts are applied, so that the place of the added doll has to follow the
    // scale.
    figure->setScale(0.5);
    holder->add(figure);
    NR2DPartHandler parts(*figure);
    parts.InitWithSpineResID(1);
    // Parts 1, 2 and 3 share position 1. The skin comes out red, from part 2: it replaces the
    // basic part 1, and neither part 3 nor the blue of part 4 replaces it in turn.
    for (const int id : {2, 3, 4}) parts.AppendAdditionalPartID(id);
    parts.ApplyBasicParts();
    EXPECT_EQ(figure->skin(), "red");

    // Applied twice to show that the doll is not added again: the holder has the figure and one
    // doll.
    parts.ApplyIdleParts();
    parts.ApplyIdleParts();
    EXPECT_EQ(figure->slot("hand")->attachment, "torch");
    ASSERT_EQ(holder->childCount(), 2);
    // The bone lies at 20, 100 in the skeleton, and the figure has half its size.
    EXPECT_EQ(holder->children()[1]->position(), (Point{10, 50}));
    parts.ApplyMoveParts();
    EXPECT_EQ(figure->slot("hand")->attachment, "");
    EXPECT_EQ(figure->slot("hand")->alpha, 0);
}

}  // namespace
