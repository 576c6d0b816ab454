/*
 * Steps the frame loop by hand and checks what runs in which frame and in what order: posted
 * functions, touches, actions, timers and per-frame services, then notices between objects and the
 * log. Callbacks append short words to one string, so a single comparison shows both what ran and
 * when. Tests set up their callbacks first and then let frames, seconds or step move the time.
 */
#include <filesystem>
#include <thread>

#include "engine/actions/actions.h"
#include "engine/core/log.h"
#include "engine/core/log_file.h"
#include "engine/core/notices.h"
#include "support/engine_test.h"

namespace {

class FrameTest : public EngineTest {
protected:
    std::string events;

    // Keeps the bare pointer until the callback runs, so the text has to live that long; the tests
    // pass literals.
    auto note(const char* event) {
        return [this, event] { events += event; };
    }
};

struct Updating : Node {
    std::vector<double> times;

    void update(double frameTime) override { times.push_back(frameTime); }
};

TEST_F(FrameTest, TheStepsOfAFrameKeepTheirOrder) {
    const auto node = put();
    // Their addresses tell the two registrations apart. These are made in reverse, so it is the
    // lower number that brings services before clock.
    const int early = 0, late = 0;
    app().everyFrame(&late, -127, [this](double) { events += "clock "; });
    app().everyFrame(&early, -128, [this](double) { events += "services "; });
    node->after("timer", 0, note("timer "));
    node->run(act::call(note("action ")));
    listen(*node, {.ended = [this](const Touch&) { events += "touch "; }});
    feedTouch(TouchPhase::began, {});
    feedTouch(TouchPhase::ended, {});
    std::thread([this] { app().post(note("posted ")); }).join();
    frames();
    EXPECT_EQ(events, "posted touch action timer services clock ");
}

TEST_F(FrameTest, WhatIsSetInAFrameFirstCountsInTheNext) {
    const auto node = put<Updating>();
    // Posted functions run first in a frame, so its later steps could already pick these up; they
    // must wait for the next frame. The second startUpdate must not double the updates.
    app().post([&] {
        node->after("soon", 0, note("t"));
        node->run(act::call(note("a")));
        node->startUpdate();
        node->startUpdate();
        app().post(note("p"));
    });
    frames();
    EXPECT_EQ(events, "");
    frames();
    EXPECT_EQ(events, "pat");
    EXPECT_EQ(node->times.size(), 1u);
}

TEST_F(FrameTest, TimersFireAsOftenAsTheyShouldInASecond) {
    // At 60 frames a second a timer fires at most once a frame, so 0.005 gives 60 calls. 0.025 is
    // one and a half frames and still gives 40, as the remainder is carried over. A firstDelay of
    // 0.9 fires at 0.9 and 1.0.
    const struct {
        double interval;
        Repeat repeat;
        size_t calls;
    } cases[] = {{0.5, {}, 2}, {0, {}, 60}, {0.005, {}, 60}, {0.025, {}, 40}, {0.1, {.times = 3}, 3},
        {0.1, {.times = 0}, 0}, {0.6, {.firstDelay = 0}, 2}, {0.1, {.firstDelay = 0.9}, 2}};

    for (const auto& [interval, repeat, calls] : cases) {
        events.clear();
        const auto owner = make<Object>();
        owner->every("tick", interval, note("x"), repeat);
        seconds(1);
        EXPECT_EQ(events.size(), calls) << interval;
    }
}

TEST_F(FrameTest, SettingARunningTimerAgainNeitherDoublesNorDelaysIt) {
    const auto node = put();
    node->every("tick", 1, note("old"));
    frames(59);
    double since = 0;
    // The new function takes over the 59 frames already waited and is told the whole second in the
    // next one.
    node->every("tick", 1, [&](double time) { since += time; });
    frames();
    EXPECT_EQ(events, "");
    EXPECT_NEAR(since, 1, 1e-6);
}

TEST_F(FrameTest, ACallbackMayCancelSetAgainOrEndItsOwner) {
    const auto node = put();
    // Here cancelAll drops the function that is running. A word of 40 characters usually lies on
    // the heap, so reading it afterwards would show if the captures had gone too early.
    node->every("first", 0, [&, word = std::string(40, 'x')] {
        node->cancelAll();
        EXPECT_FALSE(node->hasTimer("first"));
        events += word[39];
    });
    node->every("second", 0, note("never"));
    auto owner = make<Object>();
    const WeakPtr<Object> watched = owner;
    owner->after("once", 0, [&] {
        EXPECT_FALSE(owner->hasTimer("once"));
        owner->after("once", 0, [&] {
            // Drops the last strong reference from inside the owner's own timer; the object has to
            // live until the callback returns.
            owner = nullptr;
            events += watched ? "y" : "gone too early";
        });
    });
    frames(3);
    EXPECT_EQ(events, "xy");
    EXPECT_FALSE(watched);
}

TEST_F(FrameTest, InAPauseOnlyInputAndPostedFunctionsGoOnUntilTheSceneChanges) {
    const auto node = put();
    node->every("tick", 0, note("timer"));
    node->run(act::call(note("action")));
    app().everyFrame(this, 0, [this](double) { events += "service"; });
    listen(*node, {.ended = [this](const Touch&) { events += "touch"; }});
    app().pause();
    app().post(note("posted "));
    tapAt({1, 1});
    EXPECT_EQ(events, "posted touch");

    app().show(make<Scene>());
    frames();
    EXPECT_FALSE(app().isPaused());
}

TEST_F(FrameTest, TheTimeInTheBackgroundDoesNotCount) {
    const auto node = put<Updating>();
    node->startUpdate();
    app().stopLoop();
    frames(5);
    app().startLoop();
    // The first step after a start counts as one ordinary frame, however long the gap; 0.5 is then
    // taken as it is.
    app().step(300);
    app().step(0.5);
    EXPECT_EQ(node->times, (std::vector{App::FRAME_SECONDS, 0.5}));
}

TEST_F(FrameTest, ObserversThatAreGoneHearNothing) {
    auto first = make<Object>(), second = make<Object>(), third = make<Object>();
    notices().observe(*first, "done", [&](Object* sender) {
        events += sender == first ? "1" : "?";
        // Both go in the middle of the delivery, so being on the list when it began is not enough
        // to be called.
        second = third = nullptr;
    });
    notices().observe(*first, "other", [&](Object*) { events += "other"; });
    notices().observe(*second, "done", [&](Object*) { events += "2"; });
    notices().observe(*third, "done", [&](Object*) { events += "3"; });
    notices().post("done", first);
    EXPECT_EQ(events, "1");
}

TEST_F(FrameTest, TheLogLeavesOutRepeatsAndTheLinesOfEveryFrame) {
    // Repeats are told by the finished text, not the format: a.png and b.png count, the second
    // a.png does not.
    for (const char* file : {"a.png", "b.png", "a.png"}) logOnce("missing %s", file);
    logEveryFrame("missing time");
    EXPECT_EQ(logged("missing"), 2);
}

TEST_F(FrameTest, TheLogIsForItsOwnerAndCutsLongLines) {
    // The file exists beforehand, so a mode given on creation would not apply to it.
    const std::string path = writeFile("log.txt", "");
    logToFile(path);
    logToFile("");
    using std::filesystem::perms;
    EXPECT_EQ(std::filesystem::status(path).permissions(), perms::owner_read | perms::owner_write);

    logLine("page %s", (std::string(1 << 20, 'x') + "end").c_str());
    EXPECT_EQ(logged("page x"), 1);
    EXPECT_EQ(logged("end"), 0);
}

}  // namespace
