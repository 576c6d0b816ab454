// What the player reads when the server refuses something is true: what has been done does not read as a
// failure, what has been paid for does not go without a word, and no page's own text hides the way to the
// store.
#include "support/play_test.h"
#include "ui/framework/window_manager.h"
#include "wire/city.h"
#include "wire/maze.h"
#include "wire/nationwar.h"
#include "wire/racing.h"
#include "wire/tasks.h"
#include "wire/tavern.h"

namespace {

struct Case {
    const char* name;
    const char* before;  // steps
    wire::Type refused;  // from here on
    int code;
    const char* after;
};

void PrintTo(const Case& one, std::ostream* out) {
    *out << one.name;
}

const Case CASES[] = {
    {"TooLittleSilverForSailorsInTheCity", R"(
        remember ships.1.crew_num 4
        include parts/login.steps
        frames 120
        tap image_hints_sailor
        tap button_game_exit
        wait slider_dropitem_num)",
        wire::type<wire::GetCrewResult>, 100, R"(
        tap button_Supply_yes
        wait button_two_yes)"},
    {"TheBarGirlsAnswerIsPaidFor", R"(
        remember mainTaskId 3
        include parts/login.steps
        frames 120
        tap button_tavern
        tap panel_tavern/button_chat
        tap button_gossip
        tap listview_1/2/button_option_1)",
        wire::type<wire::GetMainTaskStatusResult>, 3, R"(
        tap button_s_yes
        wait button_confirm_yes)"},
    {"AGiftIsTaken", R"(
        include parts/login.steps
        frames 120
        tap button_mail
        tap table_rows/1/button_take)",
        wire::type<wire::GetCurrentCityDataResult>, 3, "tap button_salvage_no"},
    {"ANoteIsDeciphered", R"(
        remember bag.3 [{"equipmentId": 522, "uniqueId": 820, "amount": 1}]
        include parts/login.steps
        tap button_handbook
        tap button_treasuremap_message
        tap button_get)",
        wire::type<wire::GetMazeNoteListResult>, 3, R"(
        tap button_decipher
        tap button_result_yes)"},
    {"ARaceIsOver", R"(
        remember foundCities [3, 6]
        remember seaEvents []
        remember raceIsOn 1
        include parts/login.steps
        tap button_sailracing
        tap button_start
        tap button_error_yes
        frames 150
        tap button_setoff
        tap button_s_yes
        contains panel_racingtiming/text_time 00:00:0
        remember raceTime 725
        remember shipX 34910
        remember shipY 9320
        include parts/second_start.steps
        frames 60
        tap-at 840 560)",
        wire::type<wire::EndRacingEventResult>, 3, "tap button_land"},
};

class TrueWords : public PlayTest, public testing::WithParamInterface<Case> {};

}  // namespace

TEST_P(TrueWords, FollowARefusal) {
    start();
    ASSERT_TRUE(play(GetParam().before));
    server.answers(GetParam().refused, R"({"failed": )" + std::to_string(GetParam().code) + "}");
    int failures = 0;
    UIManager::getInstance().watcher = [&](_E_WINDOWS, const std::string& text) {
        failures += text == "TIP_CENTER_OPERATE_FAIL";
    };
    EXPECT_TRUE(play(GetParam().after + std::string("\nframes 60")));
    EXPECT_EQ(failures, 0);
}

INSTANTIATE_TEST_SUITE_P(
    All, TrueWords, testing::ValuesIn(CASES), [](const auto& one) { return one.param.name; });
