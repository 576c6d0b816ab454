// A steps file drives the client as a finger would, one step a line; "#" starts a line of comment.
//
//     wait NAME          until a widget or window of that name is shown
//     gone NAME          until none is
//     tap NAME           scrolls it into sight and touches it, once nothing covers it
//     type NAME TEXT     taps it, replaces its text and presses the enter key
//     expect NAME TEXT   until it reads exactly so
//     key back           or: key enter
//     frames N
//     shot NAME          NAME.png in the shots folder
//
// Names are the paths of finder.h, in single quotes when they hold a blank. tap, type, key and shot first
// wait for the loading window to go. A step that waits fails after 10 s.
#pragma once
#include <chrono>
#include <filesystem>
#include <functional>
#include <istream>
#include <string>

enum class Key;

class StepPlayer {
public:
    struct Setup {
        std::function<void()> frame;  // lets one frame of the client pass
        std::filesystem::path shots;
        std::chrono::duration<double> patience = std::chrono::seconds(10);
    };

    explicit StepPlayer(Setup setup);

    // Stops at the first step that fails, leaves "failed.png", and gives its line and the reason. "" when all
    // went well.
    std::string play(std::istream& steps);

private:
    using Failure = std::string;  // "" is none

    Failure run(const std::string& line);
    Failure wait(const std::string& name, const std::string&);
    Failure gone(const std::string& name, const std::string&);
    Failure tap(const std::string& name, const std::string&);
    Failure type(const std::string& name, const std::string& text);
    Failure expect(const std::string& name, const std::string& text);
    Failure key(const std::string& name, const std::string&);
    Failure frames(const std::string& count, const std::string&);
    Failure shot(const std::string& name, const std::string&);
    Failure press(Key key);
    Failure savePicture(const std::string& name) const;
    Failure untilItWorks(const std::function<Failure()>& attempt);

    Setup setup;
};
