/*
 * Runs a Lua script that questions and steers the game through call_native, then checks from
 * outside what its calls have changed.
 */
#include "game/story/script_bridge.h"

#include "core/scene_tags.h"
#include "data/models/hero.h"
#include "engine/device/script.h"
#include "net/protocol.h"
#include "story_test.h"
#include "wire/tasks.h"

namespace {

using StoryScripts = ScreenTest;

TEST_F(StoryScripts, AskTheGameAndDriveIt) {
    hero().heroName = "Anne";
    hero().nation = 4;
    defineCallNative();
    // A failed Lua assert makes run return false. Index 0.9 counts as 0, and a user that does not
    // exist gives the word "nil", not the value nil.
    ASSERT_TRUE(script().run(writeFile("story.lua", R"(
        assert(call_native("userData") == nil)
        assert(call_native("userData", 0, "getUserName") == "Anne")
        assert(call_native("userData", 0.9, "getNationName") == "Netherlands")
        assert(call_native("userData", 1, "getUserName") == "nil")
        assert(call_native("getJsonText", 0, "unknown") == nil)
        call_native("setTaskDone", 0, "Gull", 4)
        call_native("sailToCity", 0, "", 17))")));
    EXPECT_EQ(protocol().scriptFlag, 1);
    EXPECT_EQ(sent<wire::SetMainTaskStatus>()->status, 4);
    // The change of place is looked for only after a few frames have passed.
    frames(3);
    EXPECT_EQ(currentPlace(), SCENE_TAG::guidedSea);
}

}  // namespace
