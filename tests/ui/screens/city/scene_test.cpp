// What the city shows: its buildings, weather, status, marks, people and clocks.
#include "ui/scenes/scene.h"

#include "city_test.h"
#include "core/doors/offers.h"
#include "core/doors/story.h"
#include "core/doors/task_tracker.h"
#include "data/global_config.h"
#include "data/legacy/shop_data.h"
#include "data/models/account.h"
#include "data/models/activity_event.h"
#include "data/models/bonus.h"
#include "data/models/center_character.h"
#include "data/models/hero.h"
#include "data/picture_paths.h"
#include "data/static/records/cities.h"
#include "data/static/records/presentation.h"
#include "engine/files/files.h"
#include "engine/graphics/particles.h"
#include "engine/text/richtext.h"
#include "engine/ui/controls.h"
#include "net/chat/holder.h"
#include "net/chat/strip.h"
#include "net/requests/city.h"
#include "support/test_tables.h"
#include "ui/screens/city/weather.h"
#include "wire/chat.h"
#include "wire/city.h"
#include "wire/items.h"
#include "wire/mail.h"
#include "wire/racing.h"
#include "wire/store.h"

namespace {

// Drives the city screen through a test double of the server and compares what appears with the
// answers that were given. A test usually sets answers, table rows or notes first, then calls
// arrive(), because the scene is built from what is in place at that moment. Later changes come as
// pushed messages, as an answer swapped before the next poll, or through owns(). Time advances
// only where a test asks for it, so the countdowns can be checked to the second. Much of the state
// lives in singletons such as BonusData and ActivityEventData, which the tests read beside the
// widgets.
template <class Kind = Node>
int countBelow(const Node& node) {
    int count = 0;
    // Children of another kind add nothing themselves but are still descended into, so a match at
    // any depth is found. The node passed in is not counted.
    for (const Node* child : node.childrenInPlace())
        count += (as<Kind>(child) != nullptr) + countBelow<Kind>(*child);
    return count;
}

// Adds readers for the state of the screen, so that the tests compare plain values and a failure
// prints them.
class CitySceneTest : public CityTest {
protected:
    // The result keeps the order of the names asked for, so an expected list has to be written in
    // that same order.
    static std::vector<std::string> shownOf(std::initializer_list<const char*> names) {
        std::vector<std::string> shown;
        for (const char* name : names)
            if (sees(name)) shown.push_back(name);
        return shown;
    }

    static std::string background() { return widget<Image>("image_main_city_bg")->picture(); }

    // The entry has to exist in the city, as the result of find is used unchecked.
    float slotOf(const char* entry) const { return city->find(entry)->position().y; }

    // Takes the first RichText directly under the chat panel. The fallback text makes a comparison
    // fail readably when there is none, instead of reading through a null pointer.
    std::string tickerLine() const {
        for (Node* part : city->find("panel_chat")->childrenInPlace())
            if (const auto* line = as<RichText>(part)) return line->plainText();
        return "no ticker";
    }
};

TEST_F(CitySceneTest, ItWaitsBehindTheLoadingPictureAndAsksForTheCompanionsItemsFirst) {
    // Goods come first in this list, yet the query that is checked below carries the kind item.
    hang(doors::companionTaskItems, [] {
        return std::vector<ThingAmount>{{ThingKind::goods, 4}, {ThingKind::item, 21}};
    });
    // With this answer held back the scene stays at its first step. The two seconds that follow
    // show that the city data is really waiting for it and not merely late.
    holdsBack<wire::QueryItemResult>();
    cityHas("");
    openAt<UIMain>(SCENE_TAG::city);
    seconds(2);
    EXPECT_EQ(sent<wire::QueryItem>()->item_type, int(ThingKind::item));
    EXPECT_FALSE(sent<wire::GetCurrentCityData>());
    EXPECT_FALSE(sees("button_dock"));

    release();
    EXPECT_EQ(text("label_city_name"), "Port Aurel");
}

// The village city hall is among the names asked for but in none of the expected lists, so it has
// to stay hidden in these three ports.
TEST_F(CitySceneTest, EachKindOfPortHasItsBuildings) {
    const std::pair<int, std::vector<std::string>> ports[] = {
        {CAPITAL, {"button_market", "button_palace", "button_tavern", "button_dock"}},
        {TOWN, {"button_market", "button_cityhall", "button_tavern", "button_dock"}},
        {VILLAGE, {"button_village_tavern", "button_dock"}},
    };
    for (const auto& [id, expected] : ports) {
        cityId = id;
        arrive();
        EXPECT_EQ(shownOf({"button_market", "button_palace", "button_cityhall", "button_tavern",
                      "button_village_tavern", "button_village_cityhall", "button_dock"}),
            expected);
        EXPECT_EQ(widget("button_city_name_bg")->touchable(), id != VILLAGE);
    }
}

// Walks the whole resource table, so a new row is covered without a change here: its pictures have
// to exist as files.
TEST_F(CitySceneTest, EveryPortHasItsGroundItsRoomsAndBuildingsOfOneStyle) {
    for (const CITY_AREA_RESOURCE& port : tables().m_citiesResources) {
        cityId = port.id;
        arrive();
        std::vector<std::string> pictures = {background()};
        for (const auto area : {CITY_AREA_SHIPYARD, CITY_AREA_TAVERN, CITY_AREA_CITYHALL, CITY_AREA_DOCK})
            pictures.push_back(getCityAreaBgPath(port.id, area));
        const std::string style = "cities_resources/building/" + std::to_string(port.building_id);
        for (const char* name : {"button_market", "button_shipyard", "button_tavern", "button_village_tavern",
                 "button_palace", "button_cityhall", "button_bank", "button_dock"}) {
            if (!sees(name)) continue;
            pictures.push_back(widget<Button>(name)->picture());
            // Compares two truths. A port with a building_id needs pictures from that style's
            // folder, while one with 0 must not take them from a folder named 0.
            EXPECT_EQ(pictures.back().starts_with(style), port.building_id != 0) << port.id << name;
        }
        for (const std::string& picture : pictures) EXPECT_TRUE(files().exists(picture)) << picture;
    }
}

// An empty NeedcityId brings the decoration to the city but leaves its usual background. Only a
// list that names the city changes the background too.
TEST_F(CitySceneTest, AFestivalWithoutListDecoratesEveryCityButRepaintsNone) {
    putRow(4, SDFestivalSwitch{.Id = 4, .IsOpen = 1});
    putRow(6, SDFestivalSwitch{.Id = 6, .IsOpen = 1});
    arrive();
    EXPECT_TRUE(sees("node_snow"));
    EXPECT_EQ(widget<Button>("button_bank")->picture(), "festival_resources/CityButtonIcon/English/bank.png");
    EXPECT_EQ(background(), "cities_resources/background/city_1.jpg");

    // City 1 is in the list of row 4 but not in that of row 6, so the festival background comes
    // and the snow goes.
    putRow(4, SDFestivalSwitch{.Id = 4, .NeedcityId = "1,2", .IsOpen = 1});
    putRow(6, SDFestivalSwitch{.Id = 6, .NeedcityId = "2", .IsOpen = 1});
    arrive();
    EXPECT_FALSE(sees("node_snow"));
    EXPECT_EQ(background(), "festival_resources/city_background/city_1.jpg");
}

// The weather note says rain from the start, but the first city stays dry and gives the node count
// to compare with. No purchase is made here; the test calls closeRainEffect itself.
TEST_F(CitySceneTest, RainFallsInOneCityUntilAnEscortIsBought) {
    hero().notes<Weather>() = Weather::rain;
    arrive();
    const int dry = countBelow(*city);
    // Closing the rain where none falls must not keep it from falling at the next arrival.
    city->closeRainEffect();

    cityId = RAINY_CITY;
    arrive();
    EXPECT_EQ(background(), "cities_resources/background/city_6_1.jpg");
    // The rain is 30 nodes on top of the dry count. This needs both cities to have the same number
    // of other nodes, so a widget shown in just one of them breaks the sum.
    EXPECT_EQ(countBelow(*city), dry + 30);
    city->closeRainEffect();
    seconds(2);
    EXPECT_EQ(countBelow(*city), dry);
}

// Turns on rain or snow, a scrolling title, people, hints and clocks together, then rebuilds the
// scene in place. Whatever a rebuild adds without removing its predecessor shows up in the node
// count or in the timing.
TEST_F(CitySceneTest, NothingPilesUpWhenTheSceneIsBuiltAgain) {
    hero().notes<Weather>() = Weather::rain;
    putText("IDS_WANTED_TITLE", "Wanted by the navies of all seven nations");
    CenterCharactorData::getInstance().wantedInfos.resize(1);
    answers<wire::CheckMailBoxResult>(R"({"sideTaskId": 1, "sideTaskNeedGoodsId": 4})");
    answers<wire::GetCityCurrentEventResult>(R"({"event_type": 1, "left_time": 900})");
    for (const int id : {RAINY_CITY, SNOWY_CITY}) {
        cityId = id;
        arrive(R"("onsale_remain_time": 900, "service_union_score_left_time": 9, "current_package_size": 1)");
        // An assertion, since the count below would prove nothing about the scrolling title if its
        // clone were not there.
        ASSERT_TRUE(sees("ClippingNodeClone"));
        const int nodes = countBelow(*city);
        for (int again = 0; again < 10; ++again) {
            request::getCurrentCityData(nullptr);
            settle();
        }
        EXPECT_EQ(countBelow(*city), nodes);
        // The bool is compared as a number: one particle node in the snowy city, none in the rainy
        // one, even after ten rebuilds.
        EXPECT_EQ(countBelow<Particles>(*city), id == SNOWY_CITY);

        forgetSent();
        // The hint has 9 seconds. One clock leaves it standing after 7 and gone after 10, whereas
        // a second clock would use it up in about half the time.
        seconds(7);
        EXPECT_TRUE(sees("service_union"));  // its clock runs once
        seconds(3);
        EXPECT_FALSE(sees("service_union"));
        // One poll sends two requests in these ten seconds. Each poll left over from a rebuild
        // would add its own.
        EXPECT_EQ(sentCount<wire::CheckMailBox>(), 2);
    }
}

TEST_F(CitySceneTest, TheStatusFollowsMoneyAndLevels) {
    arrive();
    EXPECT_EQ(text("label_coin_num"), "1,234,567");
    EXPECT_EQ(text("label_gold_num"), "999");
    // Five thousand million does not fit into 32 bits, so this fails if the amount is narrowed on
    // its way to the label.
    owns({.coins = 5'000'000'000, .golds = 1000});
    EXPECT_EQ(text("label_coin_num"), "5,000,000,000");
    owns({.golds = 8});
    EXPECT_EQ(text("label_gold_num"), "8");

    const int64_t start = DataUtils::GetLevelExp(5), halfWay = (start + DataUtils::GetLevelExp(6)) / 2;
    // The gauge is measured from the start of the level, not from zero: at the start it is 0 high
    // and half way 60, so a full one would be 120. An enormous total stops at level 60 with an
    // empty gauge.
    const std::tuple<int, int64_t, float> gauges[] = {{5, start, 0}, {5, halfWay, 60}, {60, 1ll << 40, 0}};
    for (const auto& [level, total, height] : gauges) {
        owns({.exp = total});
        EXPECT_EQ(text("label_lv"), std::to_string(level));
        EXPECT_FLOAT_EQ(city->find("panel_exp")->size().height, height);
    }
}

// The slots are 85 apart, going down from 795: 710, 625, 540. Entries that come or go have to move
// the others, so the same place belongs to different panels before and after the poll.
TEST_F(CitySceneTest, EventsAreStackedWithoutGapsAndFollowThePoll) {
    arrive(R"("onsale_remain_time": 900, "getEmailVerifiedReward": 1)");
    EXPECT_EQ(slotOf("panel_sailracing"), 795);
    EXPECT_EQ(slotOf("panel_dailyreward"), 710);
    EXPECT_EQ(slotOf("panel_activity_bonus"), 625);
    EXPECT_EQ(slotOf("panel_verify"), 540);
    EXPECT_FALSE(sees("button_mail/image_unread_1"));

    NRGlobalConfig::AppendConfig("christmas_event", 1);
    answers<wire::CheckMailBoxResult>(R"({"newMailCount": 1, "startAttackPirate": 1, "authenticated": 1})");
    push<wire::BuyNTicketMarketItemResult>("{}");  // with which the bonus for the first purchase is due
    // Long enough for the next poll, which fetches the new mailbox answer. Until then the changed
    // answer has no effect on the screen.
    wait(5);
    EXPECT_EQ(slotOf("panel_christmas"), 710);
    EXPECT_EQ(slotOf("panel_activity_pirate"), 540);
    EXPECT_TRUE(shownOf({"panel_activity_bonus", "panel_verify", "panel_activity_bases"}).empty());
    EXPECT_TRUE(sees("button_mail/image_unread_1"));
    EXPECT_TRUE(ActivityEventData::getInstance().siegeBase);
}

// The request data brings up all five hints at once. The last two stand 60 apart, so neither
// covers the other.
TEST_F(CitySceneTest, FiveHintsHaveFivePlaces) {
    arrive(R"("needRepiredShip": 1, "needAddSailors": 1, "current_package_size": 1,
        "drop_rate_increase_ramian_time": 60, "service_union_score_left_time": 60)");
    EXPECT_EQ(widget("image_dorp_service")->position().x, 204);
    EXPECT_EQ(widget("service_union")->position().x, 264);
}

TEST_F(CitySceneTest, ABadgeMovesUntilItsEntryHasBeenTouchedOnce) {
    // The glow pulses, so a single frame could catch it at zero. The brightest of 40 frames tells
    // a moving badge from one that is off.
    const auto glows = [this] {
        int brightest = 0;
        for (int frame = 0; frame < 40; ++frame, frames())
            brightest = std::max(brightest, city->find("image_glow_racing")->opacity());
        return brightest > 0;
    };
    arrive();
    EXPECT_TRUE(glows());
    tap("button_sailracing");
    EXPECT_TRUE(askedFor(_UI_SAIL_RACING));
    EXPECT_FALSE(glows());
    // Arriving again builds the scene anew, so the touch has to be remembered outside it.
    arrive();
    EXPECT_FALSE(glows());
}

// Two things share one mark: an online reward and the day's reward. Status 1 counts as taken, and
// a missing status as not taken. The flag isCanGetReward stands for the online reward alone, which
// is why it can be false while the mark is visible.
TEST_F(CitySceneTest, TheMarkComesWhenAnOnlineRewardIsDue) {
    // 897 is three seconds short of 900, so the mark is absent on arrival and has to come from the
    // city's own counting, without a new answer.
    answers<wire::GetOnlineRewardListResult>(
        R"({"online_time": 897, "rewards": [{"status": 1}, {"status": 0}]})");
    arrive();
    EXPECT_FALSE(sees("image_unread_1_0"));
    seconds(2);  // the second is due after 15 minutes
    EXPECT_TRUE(sees("image_unread_1_0"));
    EXPECT_TRUE(BonusData::getInstance().isCanGetReward);

    push<wire::GetDailyRewardResult>(R"({"has_continuous_reward": 1})");
    push<wire::GetOnlineRewardListResult>(
        R"({"online_time": 900, "rewards": [{"status": 1}, {"status": 1}]})");
    seconds(1);
    EXPECT_TRUE(sees("image_unread_1_0"));  // now for the day's reward
    EXPECT_FALSE(BonusData::getInstance().isCanGetReward);

    answers<wire::GetOnlineRewardListResult>(R"({"online_time": 9000, "rewards": [{}, {}, {}, {}]})");
    arrive();
    EXPECT_FALSE(sees("image_unread_1_0"));  // more than the table knows
    push<wire::GetOnlineRewardListResult>(R"({"online_time": 900, "rewards": [{}, {}]})");  // a new period
    seconds(1);
    EXPECT_TRUE(sees("image_unread_1_0"));
}

// A default answer clears the day's reward. The mailbox answer that follows must not set it again,
// although an online reward is still listed.
TEST_F(CitySceneTest, ADaysRewardThatIsTakenIsNotMarkedForTheSakeOfOthers) {
    const BonusData& bonus = BonusData::getInstance();
    answers<wire::GetOnlineRewardListResult>(R"({"rewards": [{}]})");
    answers<wire::GetDailyRewardResult>(R"({"has_continuous_reward": 1})");
    arrive();
    EXPECT_TRUE(bonus.isCanGetDailyReward);
    push<wire::GetDailyRewardResult>();
    push<wire::CheckMailBoxResult>();
    EXPECT_FALSE(bonus.isCanGetDailyReward);
    EXPECT_FALSE(sees("button_bonus/image_unread"));
}

// The answers are set after the arrival, so the race has to appear through a repeated request for
// the city data.
TEST_F(CitySceneTest, TheRaceClockRunsUntilTheRaceIsOver) {
    arrive();
    const ActivityEventData& race = ActivityEventData::getInstance();
    answers<wire::GetEventStatusResult>(R"({"events": [{"event_id": 1, "event_status": 1}]})");
    answers<wire::GetRacingEventDetailResult>(R"({"left_time": 4})");
    answers<wire::GetRacingStatusResult>(R"({"in_event": 1, "use_time": 90123})");
    request::getCurrentCityData(nullptr);
    settle();
    seconds(2.1);
    // 90123 seconds are 25:02:03. Two ticks later it is 25:02:05, shown as 01:02:05 because the
    // hours start again after 24.
    EXPECT_EQ(text("text_time"), "01:02:05");
    EXPECT_EQ(race.racingLeftTime, 2);
    // With the 2.1 seconds before, this passes the 4 that the race had left.
    seconds(2);
    EXPECT_FALSE(sees("panel_racingtiming"));
}

// 5400 seconds are 01:30:00. One tick falls into the 1.5 seconds while the status is held back, so
// the window must show 01:29:59 on release and not start again from the full time.
TEST_F(CitySceneTest, ARaceThatOpensShowsItsTimeThoughItsAnswersComeApart) {
    answers<wire::GetOnlineRewardListResult>(R"({"rewards": [{}]})");  // the city's clocks run for it
    arrive();
    answers<wire::GetEventStatusResult>(R"({"events": [{"event_id": 1, "event_status": 1}]})");
    answers<wire::GetRacingEventDetailResult>(R"({"left_time": 5400})");
    holdsBack<wire::GetRacingStatusResult>();
    openWindow(_UI_SAIL_RACING);
    seconds(1.5);
    release();
    EXPECT_EQ(text("UISailRacing/label_time"), "01:29:59");
}

// Goes through the reasons for staying away: a side task without goods, an event that has run out,
// a city without coordinates and an empty coordinate table.
TEST_F(CitySceneTest, ThePeopleInTheStreetHaveSpotsOfTheirOwnOrStayAway) {
    answers<wire::CheckMailBoxResult>(R"({"sideTaskId": 1})");
    arrive();
    EXPECT_TRUE(shownOf({"panel_npc", "panel_cityevent"}).empty());

    answers<wire::CheckMailBoxResult>(R"({"sideTaskId": 1, "sideTaskNeedGoodsId": 4})");
    answers<wire::GetCityCurrentEventResult>(R"({"event_type": 1, "left_time": 900})");
    arrive();
    EXPECT_NE(widget("panel_npc")->position(), widget("panel_cityevent")->position());
    tap("image_npc_bg");
    EXPECT_TRUE(askedFor(_UI_CITY_EVENT));

    answers<wire::GetCityCurrentEventResult>(R"({"event_type": 1, "left_time": 3})");
    arrive();
    // Has to come after the arrival, which needs the event, and before its 3 seconds are over, so
    // that asking again does not bring it back.
    answers<wire::GetCityCurrentEventResult>("{}");
    seconds(4);
    EXPECT_FALSE(sees("panel_cityevent")) << "its event is over";

    answers<wire::GetCityCurrentEventResult>(R"({"event_type": 1, "left_time": 900})");
    cityId = INT32_MAX;
    arrive();
    EXPECT_TRUE(shownOf({"panel_npc", "panel_cityevent"}).empty());

    cityId = CAPITAL;
    clearRows<SDcitycoordinate>();
    arrive();
    EXPECT_TRUE(shownOf({"panel_npc", "panel_cityevent"}).empty());
}

TEST_F(CitySceneTest, TheTickerShowsAPlayersWordsAsTheyWereTyped) {
    arrive();
    EXPECT_FALSE(sees("image_chat"));
    // The messages below carry the timestamps 5 and 6, so the reset time is put before them.
    ChatData::getInstance().resetTime = 0;
    push<wire::ChannelChat>(
        R"({"target": "#navrel", "sender": "Bart", "msg": "1 < 2 & <u>so on</u>", "timestamp": 5})");
    push<wire::ChannelChat>(R"({"target": "#navrel", "sender": "Bart", "msg": "Ahoy", "timestamp": 6})");
    seconds(1.1);
    // Only the end is compared, as the line may begin with more than the sender. The signs and the
    // tag must come through as plain text and not be taken as markup.
    EXPECT_TRUE(tickerLine().ends_with("Bart: 1 < 2 & <u>so on</u>")) << tickerLine();
    EXPECT_TRUE(sees("image_chat"));
    // Waits for the second message without fixing how long the first one scrolls. The check after
    // the loop decides whether it came within 20 seconds.
    for (int second = 0; second < 20 && !tickerLine().ends_with("Ahoy"); ++second) seconds(1);
    EXPECT_TRUE(tickerLine().ends_with("Ahoy"));
    seconds(20);
    EXPECT_FALSE(sees("image_chat"));
}

TEST_F(CitySceneTest, WindowsMayBorrowItAsTheirRootUntilItLeaves) {
    arrive();
    // Keeps the node alive after its removal, so the end of the test shows that a removed city
    // stops reacting, not merely that it was destroyed.
    const RefPtr<UIMain> kept = city.get();
    NREventManager::PushEvent(EVT_TASK_TRACKER_SET_REF_NODE);
    EXPECT_EQ(NRScene::curSceneRootNode(), city.get());
    NREventManager::PushEvent(EVT_TASK_TRACKER_UNSET_REF_NODE);
    EXPECT_NE(NRScene::curSceneRootNode(), city.get());

    city->remove();
    forgetSent();
    owns({.coins = 1, .golds = 1});
    // Longer than the pause between two polls, so a poll that was still running would have sent
    // its request.
    wait(6);
    EXPECT_FALSE(destination);
    EXPECT_FALSE(sent<wire::CheckMailBox>());
}

// The guild's topic arrives last and must not replace the notice. Of the two public channels the
// later one wins.
TEST_F(CitySceneTest, TheLatestTopicOfAPublicChannelIsKeptAsTheNoticeAndDoesNotScroll) {
    arrive();
    AccountData& account = AccountData::getInstance();
    hero().cid = CHARACTER_ID;
    account.loginedEmail = "anne@sea";
    account.chatServerToken = "token";
    // The connection is made as time passes, once the account data above is in place. The
    // assertion after it stops the test early if the login did not happen.
    for (int second = 0; second < 3; ++second) wait(1);
    ASSERT_TRUE(chat().isLoggedIn());
    ChatData::getInstance().resetTime = 0;
    push<wire::JoinChannelResult>(R"({"channelName": "#navrel", "topic": "Old ships"})");
    push<wire::JoinChannelResult>(R"({"channelName": "#navrel_zh", "topic": "New ships"})");
    push<wire::JoinChannelResult>(R"({"channelName": "#guild", "topic": "Ours"})");
    seconds(1.1);
    EXPECT_EQ(DataUtils::GetStringForKey("notice", "", Scope::device), "New ships");
    EXPECT_FALSE(sees("image_chat"));
}

}  // namespace
