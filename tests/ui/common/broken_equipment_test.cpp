/*
 * Checks the limits at which a Durability counts as worn or broken, and the stored marks that
 * BrokenMarks keeps by ship position. The marks are set from a battle result, moved when the ships
 * change places and then cleared one by one.
 */
#include "ui/common/ships/broken_equipment.h"

#include "common_view_test.h"
#include "data/data_utils.h"
#include "wire/battle.h"

// A piece is broken below six points or at a tenth of the whole: 5/20 and 100/1000 are, 6/50 and
// 101/1000 are not. 4/4 is full and still needs repair, because it is broken. A whole of 0 counts
// as sound, and ten times two thousand million would not fit 32 bits.
TEST(DurabilityTest, TheLinesLieAtSixPointsATenthAndTheWhole) {
    const struct {
        Durability piece;
        bool tenth, broken, needsRepair;
    } CASES[] = {{{5, 20}, false, true, true}, {{100, 1000}, true, true, true},
        {{101, 1000}, false, false, true}, {{6, 50}, false, false, true}, {{4, 4}, false, true, true},
        {{100, 100}, false, false, false}, {{6, 0}, false, false, false},
        {{2'000'000'000, 2'000'000'000}, false, false, false}};

    for (const auto& [piece, tenth, broken, needsRepair] : CASES) {
        SCOPED_TRACE(std::to_string(piece.left) + "/" + std::to_string(piece.most));
        EXPECT_EQ(piece.isDownToATenth(), tenth);
        EXPECT_EQ(piece.isBroken(), broken);
        EXPECT_EQ(piece.needsRepair(), needsRepair);
    }
}

using BrokenMarksTest = CommonViewTest;

TEST_F(BrokenMarksTest, MarksAreStoredAndStayWithTheirShips) {
    // Writes the six positions as a row, x for a mark, so that one comparison covers them all.
    const auto marks = [] {
        std::string row;
        for (int position = 0; position < 6; ++position) row += BrokenMarks::isSet(position) ? 'x' : '-';
        return row;
    };
    const auto& fight = record<wire::EndFightResult>(R"({"brokenEquips": [{"position": 0, "durability": 3},
        {"position": 1}, {"position": 3, "durability": 1}, {"position": 5, "durability": 1}]})");
    // Position 1 comes without a durability and position 5 is the last one asked about; neither
    // gets a mark. The stored key counts from 1, so position 3 is found under 4.
    BrokenMarks::note({fight.brokenEquips, fight.n_brokenEquips});
    EXPECT_EQ(marks(), "x--x--");
    EXPECT_TRUE(DataUtils::GetBoolForKey("ship_postion_equip_broken_4", false, Scope::player));

    // The marks were on ships 11 and 14. In the new order 14 stands at position 1 and 11 at
    // position 2, so the marks move there.
    BrokenMarks::follow(std::vector{11, 12, 13, 14}, std::vector{99, 14, 11});
    EXPECT_EQ(marks(), "-xx---");
    BrokenMarks::clear(1);
    EXPECT_TRUE(BrokenMarks::any());
    BrokenMarks::clear(2);
    EXPECT_FALSE(BrokenMarks::any());
}
