// Names, pictures and the other small rules about things.
#include "core/server_list.h"
#include "core/shared_context.h"
#include "data/legacy/shop_data.h"
#include "data/number_lists.h"
#include "data/picture_paths.h"
#include "data/ship_strategy.h"
#include "data/static/records/economy.h"
#include "data/taxes.h"
#include "engine/graphics/picture.h"
#include "support/game_test.h"
#include "support/test_tables.h"
#include "wire/city.h"
#include "wire/shared.h"

namespace {

using Numbers = std::vector<int>;
using ThingsTest = GameTest;

TEST_F(ThingsTest, NamesAndPathsFollowTheTablesAndSurviveUnknownIds) {
    // The tests use 70 as a known id in several tables and 9999 as an unknown one.
    tables().m_ships.put(70, {.id = 70, .type = 2, .name = "Fluyt", .icon_id = 4});
    // The name of a room takes two steps: row 19 gives the room type 77, and row 77 of the jobs
    // gives "Galley".
    tables().m_flagshipRoomsDefine.put(19, {.room_type = 77});
    tables().m_flagshipJobs.put(77, {.room = "Galley"});
    tables().m_companionSkillList.put(70, {.id = 70, .icon_id = 4});
    tables().m_cities.put(70, {.id = 70, .nation = 3, .type = 5});
    // The two ids differ to show which one a picture takes. In this city of type 5, FIGUR_BARGIRL
    // leads to villageboss_id 8 and FIGUR_BARGIRL_GAMBLE to bargirl_id 9.
    tables().m_citiesResources.put(70, {.villageboss_id = 8, .bargirl_id = 9});
    const std::pair<std::string, std::string> cases[] = {
        {getThingName(ThingKind::ship, 70), "Fluyt"},
        {getThingName(ThingKind::drawing, 9999), ""},
        {getThingIconPath(ThingKind::ship, 70, IMAGE_ICON_BIG), "res/ships_256/ships_4.png"},
        {getThingIconPath(ThingKind::ship, 9999), "res/ships_128/ships_0.png"},
        {getThingIconPath(ThingKind::special, 10003), "res/items_icon_128/items_10003.png"},
        {getCompanionRoom(3, 70), "Galley"},
        {getCompanionRoom(3, 9999), ""},
        {getCompanionIconPath(100, true), "res/captains_icon/captainMan5.png"},
        {getCompanionIconPath(101, true), "res/captains_icon/captainWom6.png"},
        {getNticketOrCoinPath(MoneyId::premium, 12), "res/Nticket_coin/v_7.png"},
        {getNpcPath(70, FIGUR_BARGIRL), "cities_resources/villageboss/villageboss_8.png"},
        {getNpcPath(70, FIGUR_BARGIRL_GAMBLE), "cities_resources/bargirlgamble/bargirl_head_9.png"},
        {getCountryIconByCityID(70), "res/country_icon/flag_3.png"},
        {getCountryIconByCityID(9999), "res/country_icon/flag_1.png"},
        {getCarbinTexturePath(15), "uiscenes/login_ui/cabin_720/cabin_no.png"},
        {getSkillName(1, SkillKind(5)), "NOT FOUND NAME"},
        {getSkillIconPath(70, SkillKind::companion), "res/skill_icon/skill_4.png"},
    };
    // An unknown ship or city still gets a path, with number 0 for the ship and flag 1 for the
    // city, while unknown names are empty.
    for (const auto& [got, wanted] : cases) EXPECT_EQ(got, wanted);
    EXPECT_EQ(getBattleShipType(9), 4);
    EXPECT_EQ(getBattleShipType(-3), 0);
}

// A well-formed path is not enough here: the picture is opened and must have a size.
TEST_F(ThingsTest, EveryItemHasASmallPictureAndALargeOne) {
    for (const ITEM_RES& item : tables().m_items)
        for (const IMAGE_ICON_TYPE size : {IMAGE_ICON_SMALL, IMAGE_ICON_BIG})
            EXPECT_TRUE(Picture(getItemIconPath(item.id, size)).size()) << item.name << ", " << size;
}

TEST(NumberLists, AreReadFromAnyText) {
    // Leading blanks, a minus and trailing letters are accepted, and so is hexadecimal, but not
    // behind a minus. A plus or a line break at the start gives 0.
    for (const auto& [text, number] :
        {std::pair{"  -42abc", -42}, {"0x1F", 31}, {"-0x10", 0}, {"+5", 0}, {"\n5", 0}})
        EXPECT_EQ(my_atoi(text), number) << text;
    // Zero, negative and empty entries are dropped here, whereas GetEquipAttribute() keeps each
    // value in its place, reads an empty one as 0 and fills up to five.
    EXPECT_EQ(positiveNumbers("3,0,-2,,7,"), (Numbers{3, 7}));
    EXPECT_EQ(GetEquipAttribute("3,,-1"), (Numbers{3, 0, -1, 0, 0}));
    // Numbers(5) is five zeros, not the number 5: after a comma at the very start, the 4 is not
    // read.
    EXPECT_EQ(GetEquipAttribute(",4"), Numbers(5));
    EXPECT_EQ(GetEquipAttribute("1,2,3,4,5,6").size(), 6u);
}

TEST(NumberLists, AnEnhancementTellsItsDashFromAMinus) {
    // A dash behind a number parts the two halves, and one behind a comma is a minus. So "7-0"
    // ends the first half with 7 and begins the second with 0.
    const auto [first, second] = get_ship_enhance_value_array_from_string("0,-12,0,0,5,0,7-0,0,3");
    EXPECT_EQ(first.values, (std::array{0, -12, 0, 0, 5, 0, 7}));
    // changed holds the places of the first two values that are not zero. The 7 in place 6 is a
    // third and finds no room, and in the second half -1 fills the unused entry.
    EXPECT_EQ(first.changed, (std::array{1, 4}));
    EXPECT_EQ(second.values, (std::array{0, 0, 3, 0, 0, 0, 0}));
    EXPECT_EQ(second.changed, (std::array{2, -1}));
    // The first of two dashes parts the halves, the second belongs to the 3.
    EXPECT_EQ(get_ship_enhance_value_array_from_string("1,2--3")[1].values[0], -3);
}

TEST_F(ThingsTest, ShipTacticsBelongToThePlayerWhoChoseThem) {
    ServerManager::getInstance().OnServerListResponse(200, R"({"zones": [{"name": "East", "host": "e"}]})");
    ServerManager::getInstance().SelectServerByName("East");
    SetShipStratgyForKey(2, 1);
    // The second argument is the answer if nothing was chosen: key 2 has the stored 1, key 3 has
    // nothing and gives 3.
    EXPECT_EQ(GetShipStratgyForKey(2, 3), 1);
    EXPECT_EQ(GetShipStratgyForKey(3, 3), 3);
    // Another user with another character must not see the choice made above.
    netContext().session = {USER_ID + 1, SESSION_ID, CHARACTER_ID + 1};
    EXPECT_EQ(GetShipStratgyForKey(2, 3), 3);
}

TEST_F(ThingsTest, HostileNationsPayOtherTaxesAndUnknownOnesAreFriends) {
    wire::FriendValue told[] = {{{}, 3, -250'000}, {{}, 1, 250'000}, {{}, 4, -900'000}, {{}, 2, -1}};
    // The reply takes an array of pointers and a separate count, so told has to outlive the
    // reply's use.
    wire::FriendValue* entries[] = {told, told + 1, told + 2, told + 3};
    auto reply = wire::fresh<wire::GetFriendValueResult>();
    reply.nation = entries;
    reply.n_nation = std::size(entries);
    // The result goes by nation, not by the order of the reply. Nation 1 has 250'000 and gives 3,
    // nation 2 has -1 and gives -1, nation 3 has -250'000 and gives -3. Nation 4 is the player's
    // own and gives 1 despite its -900'000, and nation 5, of which nothing was told, gives 1 as
    // well.
    EXPECT_EQ(Relations(reply, 4).GetAllFriendValueArr(), (Numbers{3, -1, -3, 1, 1}));

    clearRows<SDTaxRateRange>();
    putRow(1, SDTaxRateRange{.type = 1, .relationship = 1, .min = 0, .max = 30});
    putRow(2, SDTaxRateRange{.type = 1, .relationship = 2, .min = 20, .max = 90});
    putRow(3, SDTaxRateRange{.type = 2, .relationship = 2, .min = 5, .max = 6});
    const Relations homeless(reply, 0);
    // Nation 2 stands at -1 and is hostile, so the row with relationship 2 applies. The row of
    // type 2 is left out although its relationship fits.
    EXPECT_EQ(homeless.GetTaxRateRange(2), (std::vector<Relations::Range>{{20, 90}}));
    EXPECT_EQ(homeless.GetTaxRateRange(99), (std::vector<Relations::Range>{{0, 30}}));
}

}  // namespace
