// A steps file drives the client as a finger would, one step a line; "#" starts a line of comment.
//
// A step that fails lists what can be tapped and read just then, so a file is written from one failure to the
// next. "tests/steps/market.steps" buys and sells.
//
//     wait NAME              until a widget or window of that name is shown
//     gone NAME              until none is
//     expect NAME TEXT       until it reads exactly so
//     contains NAME TEXT     until that is a part of what it reads
//     agrees NAME $VALUE     until it reads as the practice server has it: "$memory.coins", "$ledger.crew"
//     tap NAME               scrolls it into sight and touches it, once nothing covers it
//     tap-until NAME OTHER   taps it whenever it can be tapped, until OTHER is shown: a talk of many pages
//     tap-at X Y             a point of the window: 1280 x 720, y up
//     drag X Y X Y           from one point to the other, in half a second
//     hold X Y X Y N         puts a finger on one point, moves it to the other, and rests there for N frames
//     slide NAME PERCENT     a slider
//     type NAME TEXT         taps it, replaces its text and presses the enter key
//     enter NAME TEXT        the same for one that the game has opened itself, which may lie off the screen
//     key back               or: key enter
//     frames N               sixty are a second
//     shot NAME              NAME.png in the shots folder
//     patience SECONDS       of the game's time, for each step that waits from here on; at first 10
//     include FILE           its steps; the path starts at the folder of this file
//     remember NAME VALUE    into the practice server's memory: json or a text. Also "ships.0.hp 5"
//     default NAME VALUE     the same, unless an earlier step has set that name: for included files
//     unlock NAME            shows and brightens a button that the game keeps shut, as the plantation's
//     seed N                 for the game's dice; a play begins with 1
//     restart                the client ends and starts again, with the same data folder and server
//
// Names are the paths of finder.h, in single quotes when they hold a blank. Touches, keys and shots first
// wait for the loading window to go; taps and shots also for a dialog to have popped in. A tap on a widget
// that something else swallows is made again.
//
// A shot and the end of the play also wait until the player holds as much money as the practice server says,
// and fail when she never does. After a "remember" that may be otherwise until both have agreed again.
//
// A step also fails when the log has a warning: of a door without its room, or of a window, scene file, text,
// widget, picture or font that is missing.
#pragma once
#include <filesystem>
#include <functional>
#include <istream>
#include <set>
#include <string>
#include <vector>

#include "engine/core/geometry.h"

enum class Key;

class StepPlayer {
public:
    struct Setup {
        std::function<void()> frame;  // lets one frame of the client pass
        std::filesystem::path shots;
        std::function<bool(const std::string& name, const std::string& value)> remember;
        std::function<std::string(const std::string& reference)> lookUp;
        std::function<std::string()> moneyFault;  // what the player holds otherwise than the server, or ""
        std::function<bool()> restart;
        bool waitsInRealTime =
            false;  // patience must run out on the real clock too: for frames that outrun sockets
        bool failsOnWarnings = false;  // not for tests in which every text key reads as itself
    };

    explicit StepPlayer(Setup setup);

    // Stops at the first step that fails, and gives its line and the reason. "" when all went well.
    std::string play(const std::filesystem::path& file);

    std::string savePicture(const std::string& name) const;  // "" or why not

private:
    using Failure = std::string;  // "" is none
    using Words = std::istream;   // what follows the verb

    Failure run(const std::string& line);
    Failure wait(Words& words);
    Failure gone(Words& words);
    Failure expect(Words& words);
    Failure contains(Words& words);
    Failure agrees(Words& words);
    Failure tap(Words& words);
    Failure tapUntil(Words& words);
    Failure tapAt(Words& words);
    Failure drag(Words& words);
    Failure hold(Words& words);
    Failure slide(Words& words);
    Failure type(Words& words);
    Failure enter(Words& words);
    Failure key(Words& words);
    Failure frames(Words& words);
    Failure shot(Words& words);
    Failure patience(Words& words);
    Failure include(Words& words);
    Failure remember(Words& words);
    Failure rememberDefault(Words& words);
    Failure unlock(Words& words);
    Failure seed(Words& words);
    Failure restart(Words&);

    Failure untilMoneyAgrees();
    Failure untilItWorks(const std::function<Failure()>& attempt);
    Failure untilItReads(const std::string& name, const std::function<bool(const std::string&)>& fits);
    Failure tapNamed(const std::string& name);
    Failure tapNow(const std::string& name);
    Failure stroke(Point from, Point to, int moves, int restingFrames = 0);
    void pass(int frames);

    Setup setup;
    std::vector<std::filesystem::path> files;  // the one being played last, behind those that include it
    std::set<std::string> remembered;
    bool isMemoryAhead = false;  // a step has changed it, and the client may not have heard
    double patienceSeconds = 10;
    int64_t framesPlayed = 0;
};
