// The tutorial cannot get stuck: every stretch between two checkpoints is played from a fresh login, by a
// player who taps what is offered, under every kind of mischief. The sea has first_voyage_test.cpp.
#include <set>

#include "core/doors/reconnection.h"
#include "core/scene_tags.h"
#include "data/models/hero.h"
#include "engine/core/app.h"
#include "host/desktop/finder.h"
#include "net/protocol.h"
#include "net/reply.h"
#include "net/requests/account.h"
#include "net/requests/city.h"
#include "support/screen_test.h"
#include "support/wild_messages.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/enter_game.h"
#include "ui/screens/tutorial/guided_screen.h"
#include "ui/screens/tutorial/progress.h"
#include "wire/login.h"

namespace {

using tutorial::Stage;

// One stretch of the way. The status is what the login reply reports, while from is set on the
// device; the two need not agree, as in the landing stretch, where the server is ahead.
struct Stretch {
    const char* name;
    int status;  // the server's
    Stage from, to;
    int64_t silverGained;  // of 0 on the device
    SCENE_TAG endsAt = SCENE_TAG::guidedCity;
};

void PrintTo(const Stretch& stretch, std::ostream* out) {
    *out << stretch.name;
}

// The silver is written as spending plus reward: the purchase is -1050 + 22000, so 20950. It
// starts from 0 and may go below it, as the palace shows with -85000. The dock begins and ends at
// the same stage, so there the place reached marks the end.
const Stretch STRETCHES[] = {
    {"opening_and_shipyard", 0, Stage::notBegun, Stage::shipyardRewarded, 50000 + 20000},
    {"tavern", 1, Stage::shipyardRewarded, Stage::tavernRewarded, -7000 + 21000},
    {"purchase", 1, Stage::tavernRewarded, Stage::marketRewarded, -1050 + 22000},
    {"dock", 1, Stage::marketRewarded, Stage::marketRewarded, 0, SCENE_TAG::sea},
    {"landing_known_to_the_server_only", 2, Stage::marketRewarded, Stage::voyageRewarded, 104450 + 10000},
    {"palace", 2, Stage::voyageRewarded, Stage::palaceRewarded, -100000 + 15000},
    {"sale", 2, Stage::palaceRewarded, Stage::saleRewarded, 1900 + 20000},
    {"store_and_skills", 2, Stage::saleRewarded, Stage::finished, 0, SCENE_TAG::city},
};

class WholeWay : public ScreenTest, public testing::WithParamInterface<Stretch> {
protected:
    const Stretch& stretch = GetParam();

    // Leaves the tutorial's stage alone, so that a second login in the same test goes on from what
    // the device has kept.
    void logIn() {
        hero().clean();
        answers<wire::EmailLoginResult>(R"({"userId": 7, "sessionId": 8, "cid": 9, "heroName": "Marco",
            "nation": 1, "gender": 1, "lastCityId": 1, "mainTaskStatus": )" +
                                        std::to_string(stretch.status) + "}");
        app().show(make<Scene>());
        frames(2);
        request::SendUserEmailLogin("marco@example.org", "fair-winds");
        settle();
    }

    void begin() {
        logIn();
        // Set between login and entry, so that enterGame() meets the server's status and the
        // device's stage together.
        tutorial::setStage(stretch.from);
        enterGame(stretch.status);
    }

    bool hasArrived() const {
        if (tutorial::stage() != stretch.to) return false;
        return stretch.endsAt == SCENE_TAG::sea ? sees("UIGuideShip") : bool(screenOf(stretch.endsAt));
    }

    // Null while the player has to wait.
    static Node* offered() {
        // A widget that is still popping in would move away from the point aimed at.
        if (UIManager::GetUIInst(_UI_LOADING) || finder::isAnythingPoppingIn()) return nullptr;
        std::vector<Node*> choices;
        // The order is the priority: notices come before the story, and the story before the
        // lesson's own widget, added last. The first choice that nothing covers is taken, and
        // names not on the screen give null.
        for (const char* name :
            {"button_error_yes", "button_positive", "button_name_ok", "button_skip", "story_veil"})
            choices.push_back(finder::find(name));
        for (const RefPtr<Node>& layer : app().scene()->children())
            if (const auto* screen = as<GuidedScreen>(layer)) choices.push_back(screen->awaitedWidget());
        for (Node* choice : choices)
            if (choice && finder::aimAt(*choice).obstacle.empty()) return choice;
        return nullptr;
    }

    // Until the stretch's end, or for so many taps.
    void play(const std::function<void(Node&, Point)>& tapOn, int mostTaps = 400) {
        constexpr int PATIENCE = 100;  // tenths of a second
        for (int waited = 0; !hasArrived() && mostTaps > 0; seconds(0.1)) {
            // Held, because the tap may remove the node while tapOn still uses it.
            const RefPtr<Node> next = offered();
            // The count falls back to 0 whenever something is offered, so the test fails after ten
            // seconds on end with nothing to tap. The assertion leaves play() alone; its caller
            // runs on.
            ASSERT_LT(waited = next ? 0 : waited + 1, PATIENCE) << finder::describeScreen();
            if (!next) continue;
            --mostTaps;
            tapOn(*next, finder::aimAt(*next).point);
        }
    }

    void playPlainly(int mostTaps = 400) {
        play([](Node&, Point point) { tapAt(point); }, mostTaps);
    }

    void expectTheEnd() {
        ASSERT_TRUE(hasArrived()) << finder::describeScreen();
        EXPECT_EQ(tutorial::savedAmounts().silver, stretch.silverGained);
    }
};

}  // namespace

TEST_P(WholeWay, OutlastsARestlessPlayer) {
    begin();
    std::set<std::string> pausedAt;
    int moves = 0;
    play([&](Node& next, Point point) {
        // The first time a name is offered, the player pauses and resumes instead of tapping. The
        // same choice comes round again and is then tapped.
        if (pausedAt.insert(next.name()).second) {
            pressBack();
            return tap("UIPause/button_1");
        }

        for (int stray = 0; stray < 12; ++stray, ++moves)
            tapAt({float(40 + moves * 277 % 1200), float(20 + moves * 131 % 680)});
        tapAt(point);
        tapAt(point);
    });
    expectTheEnd();
}

// Whatever a tap asks for is refused, unless the player tries again.
TEST_P(WholeWay, OutlastsRefusals) {
    const auto refusal = [](const ProtobufCMessageDescriptor& reply) { return plainMessage(reply, 1); };
    begin();
    // Set after begin(), so the login itself gets through.
    makesReplies = refusal;
    std::set<std::string> tried;
    play([&](Node& next, Point point) {
        const bool isNotice = next.name() == "button_error_yes" || next.name() == "button_positive";
        makesReplies = refusal;
        // The first tap on a button is refused and the second, being a retry, is answered. Notices
        // are answered at once and are not noted in tried.
        if (isNotice || !tried.insert(next.name()).second) makesReplies = nullptr;
        // The veil is offered again and again under one name, so a repeat there is no retry and
        // stays refused.
        if (next.name() == "story_veil") makesReplies = refusal;
        tapAt(point);
    });
    expectTheEnd();
}

TEST_P(WholeWay, OutlastsRepeatedReplies) {
    begin();
    // Stands as owner of the callback, so it has to live until that is unregistered.
    const auto echo = make<Node>();
    protocol().registerMessageCallback(*echo, [](const Reply& reply) {
        for (const RefPtr<Node>& layer : app().scene()->children())
            if (auto* screen = as<GuidedScreen>(layer)) screen->onServerEvent(reply);
    });
    playPlainly();
    protocol().unregisterMessageCallback(*echo);
    expectTheEnd();
}

// Inside the building, where there is one.
TEST_P(WholeWay, GoesOnAfterALostLinkAndANewLogin) {
    begin();
    // Takes at least two taps, then goes on until the city is left. The stretches from
    // marketRewarded stop after two.
    for (int taps = 0; taps < 2 || (screenOf(SCENE_TAG::guidedCity) && stretch.from != Stage::marketRewarded);
         ++taps) {
        playPlainly(1);
        // A failed assertion inside play() would not end this loop by itself.
        ASSERT_FALSE(HasFailure());
    }
    // With no answer coming, the request runs into the lost link, and the window to reconnect has
    // to appear on top.
    isSilent = true;
    request::getCurrentCityData(nullptr);
    settle();
    isSilent = false;
    seconds(0.5);
    ASSERT_TRUE(sees("button_two_yes")) << finder::describeScreen();
    EXPECT_EQ(finder::aimAt(*finder::find("button_two_yes")).obstacle, "");
    UIManager::GetUIInst(_UI_RECONNECT)->CloseNow();
    restoreLinks();
    logIn();
    enterGame(stretch.status);
    playPlainly();
    expectTheEnd();
}

INSTANTIATE_TEST_SUITE_P(Tutorial, WholeWay, testing::ValuesIn(STRETCHES), testing::PrintToStringParamName());
