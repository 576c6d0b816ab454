// The engine without a window and without the game: an empty running scene, a clock that the test moves, and
// a finger. Every test starts with a fresh engine, empty settings and an empty writable folder.
#pragma once
#include <gtest/gtest.h>

#include <mutex>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/app.h"
#include "engine/input/touch.h"
#include "engine/scene/scene.h"

class EngineTest : public testing::Test {
protected:
    EngineTest();
    ~EngineTest() override;

    // Ends the scene while the members of a derived fixture, which hooks may use, still live.
    void TearDown() override;

    static Scene& scene() { return *app().scene(); }

    // A new node in the running scene.
    template <class T = Node, class... Arguments>
    static RefPtr<T> put(Arguments&&... arguments) {
        const RefPtr<T> node = make<T>(std::forward<Arguments>(arguments)...);
        scene().add(node);
        return node;
    }

    static void frames(int count = 1);
    static void seconds(double time);  // frame by frame

    // Real touches, in window units; each phase takes one frame.
    static void touch(TouchPhase phase, Point point, int finger = 0);
    static void tapAt(Point point);
    static void dragFrom(Point from, Point to, int steps = 4);
    static Point centreOf(const Node& node);  // in the window

    // Steps frames until the condition holds, for what other threads do. False after 5 s of real time.
    static bool eventually(const std::function<bool()>& condition);

    // Into the writable folder, with the folders that it needs. Gives the full path.
    static std::string writeFile(const std::string& name, std::string_view text);

    int logged(std::string_view part) const;  // how many lines of the log hold it

private:
    std::string folder;
    mutable std::mutex logLock;
    std::vector<std::string> logLines;
};
