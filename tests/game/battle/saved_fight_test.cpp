/*
 * Stores a fight under the player's settings keys and checks what SavedFight::of() makes of them
 * when the same server message comes again. begin() notes the NPC, storeOver() writes the later
 * state, and of() returns either that state or the one fresh() takes from the message. The tests
 * then change the storage key, the message or single stored values to see which of the two comes
 * back.
 */
#include "game/battle/saved_fight.h"

#include "core/crypt.h"
#include "data/data_utils.h"
#include "engine/files/settings.h"
#include "net/protocol.h"
#include "net/requests/battle.h"
#include "support/game_test.h"
#include "support/wire_json.h"
#include "wire/battle.h"

namespace {

struct SavedFightTest : GameTest {
    const wire::Owned<wire::EngageInFightResult> fight = messageOf<wire::EngageInFightResult>(R"({
        "npcId": 4, "morale": 2500, "npcMorale": 2000, "battle_time": 90,
        "myships": [{"shipId": 71, "sailorNum": 30, "current_hp": 800}, {"shipId": 72, "sailorNum": 20, "current_hp": 600}],
        "enemyships": [{"sailorNum": 25, "current_hp": 700}],
        "props": [{"id": 5, "propId": 41, "num": 3}],
        "positiveSkills": [{"id": 7}]})");

    // Leaves the settings as a fight broken off midway would. begin() has to come first, because a
    // saved fight is recognised by its NPC.
    SavedFight fightAWhile() {
        const SavedFight start = SavedFight::of(*fight);
        start.begin(fight->npcId);
        SavedFight now = start;
        now.myShips = {{12, 340}, {0, 100}};
        now.enemyShips = {{9, 50}};
        now.morale = 1200;
        // In milliseconds, while the message and the report count in seconds.
        now.timeLeft = 25'000;
        now.capturedShipIds = {11, 37};
        now.propCounts[41] = 1;
        now.skillCooldowns[7] = 3;
        now.storeOver(start);
        return now;
    }

    static std::string key(const char* name) { return DataUtils::GetUserDefaultPrefix(name, Scope::player); }
};

TEST_F(SavedFightTest, AFightIsTakenUpWhereItStoodWithOrWithoutAKeyForStoredValues) {
    for (const std::string& storageKey : {makeKeyPair().privateKey, std::string()}) {
        settings().setText(SETTING_STORAGE_KEY, storageKey);
        const SavedFight stood = fightAWhile();
        EXPECT_EQ(SavedFight::of(*fight), stood);
        // With a storage key the value is encrypted, so the plain 37 is found just where there is
        // none.
        EXPECT_EQ(settings().getText(key("CAPTURING_SHIP_ID_2")) == "37", storageKey.empty());

        SavedFight::clear({fight->positiveSkills, 1});
        EXPECT_EQ(SavedFight::of(*fight), SavedFight::fresh(*fight));
    }
}

TEST_F(SavedFightTest, OnlyTheSameNpcAtSeaResumesAndNeverForANovice) {
    fightAWhile();
    fight->fightType = 4;
    EXPECT_FALSE(SavedFight::isSaved(*fight));
    fight->fightType = 0;
    protocol().isNovice = true;
    EXPECT_FALSE(SavedFight::isSaved(*fight));
    // Set back so that the other NPC is the sole reason for the last refusal.
    protocol().isNovice = false;
    fight->npcId = 5;
    EXPECT_EQ(SavedFight::of(*fight), SavedFight::fresh(*fight));
}

TEST_F(SavedFightTest, WhatIsMissingOrTooMuchGivesWayToTheServersValues) {
    settings().setText(SETTING_STORAGE_KEY, makeKeyPair().privateKey);
    settings().setInt(key("NPC_ID"), 4);
    // 180 seconds are more than the 90 of this fight, and 9 props more than the 3 given, so
    // neither is taken over.
    settings().setInt(key("FIGHT_TIME"), 180'000);
    settings().setText(key("PROP_NUM_41"), DataUtils::GetEncryptedPasswordHex("9"));
    settings().setText(key("CAPTURING_SHIP_ID_1"), "55");  // typed in by hand
    EXPECT_EQ(SavedFight::of(*fight), SavedFight::fresh(*fight));

    settings().setText(key("PROP_NUM_41"), "2");
    // A count that cannot be decrypted leaves no props, although a plain 2 would have been a
    // possible number.
    EXPECT_EQ(SavedFight::of(*fight).propCounts[41], 0);
}

TEST_F(SavedFightTest, AFlightReportsTheShipsThatAreLeft) {
    const request::FightReport report = fightAWhile().flightReport(*fight, true);
    // The second ship still has 100 points but no sailors, and so it is left out.
    ASSERT_EQ(report.ships.size(), 1u);
    EXPECT_EQ(report.ships[0].shipId, 71);
    EXPECT_EQ(report.ships[0].hp, 340);
    // The report carries the one prop that is left of three, not the two that were used.
    EXPECT_EQ(report.usedProps.at(0).num, 1);
    EXPECT_EQ(report.remainSec, 25);
    EXPECT_EQ(report.catchShipIds.size(), 2u);
}

}  // namespace
