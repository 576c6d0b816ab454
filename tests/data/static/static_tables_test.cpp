/*
 * Ships small table files, starts the services and checks which rows and values the static tables
 * then hold. Rows are found by the names of the members in the file, columns by their own names,
 * and whatever does not fit is left at its default or left out. Translated and composite tables
 * are replaced or divided as a whole. The files have to be shipped before start(), as that call
 * reads them. The last test stands apart and asks for the zone of a point on the sea chart.
 */
#include "data/static/catalogue/sea_zones.h"
#include "data/static/records/activities.h"
#include "data/static/records/cities.h"
#include "data/static/records/guides.h"
#include "data/static/records/windows.h"
#include "support/table_files_test.h"

namespace {

using StaticTablesTest = TableFilesTest;

TEST_F(StaticTablesTest, ColumnsAreReadByNameAndAWrongTypeCountsAsMissing) {
    shipTable("SDcitycoordinate", R"({
        "1": {"id": 1, "name": "quay", "x": 12.5, "y": 5},
        "2": {"y": 7, "other": 1, "name": "gate", "id": 2},
        "3": {"id": "3", "name": 4, "x": null, "y": [1]},
        "4": null, "5": [1, 2], "6": {"id": 1.5}})");
    start();

    const auto columns = [](int id) {
        const SDcitycoordinate* row = SDcitycoordinate::GetElementByIntId(id);
        // An absent row gives -1 as its id, which keeps it apart from a row that is there with
        // nothing but defaults.
        return row ? std::tuple(row->id, row->name, row->x, row->y) : std::tuple(-1, "", 0, 0);
    };
    EXPECT_EQ(columns(1), std::tuple(1, "quay", 12.5f, 5.f));
    EXPECT_EQ(columns(2), std::tuple(2, "gate", 0.f, 7.f));
    // Rows 4 and 5 are no objects and still count as rows. In row 3 each column has a wrong type,
    // and 1.5 is no int, so each of them is read as 0 or empty.
    for (int id : {3, 4, 5, 6}) EXPECT_EQ(columns(id), std::tuple(0, "", 0.f, 0.f)) << id;
}

TEST_F(StaticTablesTest, RowsAreNamedByTheirMemberAndTheLastOfAnIdCounts) {
    shipTable("SDCityInfo", R"({"12": {"nation": 1}, " 12th": {"nation": 2}, "port": {"nation": 3}})");
    shipTable("SDModulePath", R"({"A b": {"x": 4}, "7": {"x": 5}})", R"("TableIdType": 1)");
    shipTable("SDHelpHint", R"({"1": {}})", R"("TableIdType": 2)");
    shipTable("SDUnheardOf", R"({"1": {}})");
    start();

    // Numbered rows go by the number at the start of their name. " 12th" is 12 again and replaces
    // the first row, and "port" has no number and becomes 0, which leaves two rows.
    EXPECT_EQ(SDCityInfo::GetIntTable().size(), 2);
    EXPECT_EQ(SDCityInfo::row(12).nation, 2);
    EXPECT_EQ(SDCityInfo::row(0).nation, 3);
    EXPECT_EQ(SDModulePath::row("A b").x, 4);
    EXPECT_FALSE(SDModulePath::GetElementByStrId("a b"));
    // With a TableIdType of 1 the rows are found by text alone, so even "7" cannot be asked for as
    // a number.
    EXPECT_FALSE(SDModulePath::GetElementByIntId(7));
    EXPECT_TRUE(SDHelpHint::GetIntTable().empty());
}

TEST_F(StaticTablesTest, ABrokenFileIsLoggedAndSparesTheOthers) {
    shipTable("SDCityInfo", R"({"1": {"nation": 1}, "2": {"nat)");
    shipTable("SDCityRes", "");
    shipTable("SDCityRegion", "no json");
    shipTable("SDCityWeather", "[1]");
    shipTable("SDHelpHint", "\xEF\xBB\xBF{\"1\": {\"title\": \"whole\"}}");
    start();

    // The first row was complete before the file broke off, but nothing of a broken file is kept.
    EXPECT_TRUE(SDCityInfo::GetIntTable().empty());
    EXPECT_TRUE(SDCityWeather::GetIntTable().empty());
    // SDCityWeather is not among these: an array is valid json and merely yields no rows.
    for (const char* name : {"SDCityInfo.json", "SDCityRes.json", "SDCityRegion.json"}) {
        EXPECT_EQ(logged(name), 1) << name;
    }
    // The three bytes before the brace are the UTF-8 byte order mark, which must not spoil the
    // table.
    EXPECT_EQ(SDHelpHint::row(1).title, "whole");
}

TEST_F(StaticTablesTest, ANumberedTableIsTranslatedAsAWholeButReportedByItsPlainFile) {
    const std::string plain = R"({"1": {"title": "Trade"}, "2": {"title": "War"}})";
    shipTable("SDHelpHint", plain, R"("MutliLang": 1)");
    ship("StaticData/SDHelpHint.fr.json", R"({"1": {"title": "Commerce"}})");
    start(FRENCH);

    EXPECT_EQ(SDHelpHint::row(1).title, "Commerce");
    // The French file takes the place of the plain one, so row 2 is gone instead of being read in
    // English. The tables of texts, by contrast, fill such gaps key by key.
    EXPECT_FALSE(SDHelpHint::GetElementByIntId(2));
    EXPECT_EQ(reportedHash("SDHelpHint.json"), signatureHash(plain));
}

TEST_F(StaticTablesTest, EachChildOfACompositeKeepsItsOwnRows) {
    shipTable("SDRankingReward", R"({"1": {"coins": 99}})", R"("Composite": 1)");
    ship("StaticData/SDTableComposite.json", R"({
        "Fame": {"TableName": "Fame", "FatherTableName": "SDRankingReward"},
        "Trade": {"TableName": "Trade", "FatherTableName": "SDRankingReward"}})");
    ship("StaticData/Fame.json", R"({"1": {"golds": 10}})");
    ship("StaticData/Trade.json", R"({"2": {"coins": 20}})");
    start();

    // Asserted, not merely expected, because the row is dereferenced below.
    ASSERT_TRUE(SDRankingReward::GetCompositeElement("Fame", 1));
    ASSERT_TRUE(SDRankingReward::GetCompositeElement("Trade", 2));
    EXPECT_EQ(SDRankingReward::GetCompositeElement("Trade", 2)->coins, 20);
    EXPECT_FALSE(SDRankingReward::GetCompositeElement("Fame", 2));
    EXPECT_FALSE(SDRankingReward::GetCompositeElement("War", 1));
    // The father's own file has a row 1 with 99 coins, yet a composite's rows are reached through
    // its children only.
    EXPECT_FALSE(SDRankingReward::GetElementByIntId(1));
}

TEST(SeaZones, ASharedCornerBelongsToTheLowestZone) {
    EXPECT_EQ(worldZoneAt({35135, 31553}), 1);
    EXPECT_EQ(worldZoneAt({50171, 24098}), 19);
    EXPECT_EQ(worldZoneAt({9000, 18000}), 0);
}

}  // namespace
