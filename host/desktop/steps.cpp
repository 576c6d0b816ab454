/*
 * Plays a file of steps against the running client. Each line is looked up by its verb and handed
 * to a member, which feeds touches, keys or text and lets frames pass through setup.frame. A
 * failure travels back as text, and "" means success. Steps that have to wait repeat an attempt
 * frame by frame until it succeeds or the patience is used up. framesPlayed is the clock they
 * share, and isMemoryAhead suspends the comparison of money after a step has changed the server's
 * memory.
 */
#include "host/desktop/steps.h"

#include <algorithm>
#include <chrono>
#include <fstream>
#include <iomanip>
#include <map>
#include <sstream>

#include "engine/core/app.h"
#include "engine/core/log.h"
#include "engine/core/log_file.h"
#include "engine/core/random.h"
#include "engine/graphics/display.h"
#include "engine/scene/scene.h"
#include "engine/ui/controls.h"
#include "engine/ui/editbox.h"
#include "host/desktop/finder.h"

namespace {

const std::string NOT_SHOWN = "is not shown", NO_NUMBER = "is no number";
const std::string MISSED = "is covered by a touch listener";

constexpr int FRAMES_TO_OPEN = 2;  // windows open and close in the frame after the touch

// A name with spaces stands in single quotes: 'Buy now' is one name, while without quotes reading
// stops after Buy. At the end of the line it is "".
std::string nameIn(std::istream& words) {
    std::string name;
    words >> std::quoted(name, '\'');
    return name;
}

std::string restOf(std::istream& words) {
    std::string text;
    std::getline(words >> std::ws, text);
    return text;
}

// A label parts the thousands of a number.
std::string withoutCommas(std::string text) {
    std::erase(text, ',');
    return text;
}

// True when these numbers are all that is left.
bool readNumbers(std::istream& words, auto&... numbers) {
    // The line must be used up: where two numbers are wanted, "10 20 x" is refused, and so is
    // "10".
    return (words >> ... >> numbers) && restOf(words).empty();
}

// The window outlasts a reply by a few frames, and takes touches and keys also while it is unseen.
std::string loadingObstacle() {
    return finder::find("UICommonLoading") ? "is covered by the loading window" : "";
}

// A screen that waits for its first data swallows touches too.
std::string strokeObstacle() {
    return finder::find("UILoadingIndicator") ? "is covered by a loading indicator" : loadingObstacle();
}

// Scrolls it into sight.
finder::Aim aimAt(Node* node) {
    if (!node) return {{}, NOT_SHOWN};
    // Asked before scrolling, so that no list moves beneath the loading window.
    if (const std::string obstacle = loadingObstacle(); !obstacle.empty()) return {{}, obstacle};
    finder::reveal(*node);
    return finder::aimAt(*node);
}

// These tell of the desktop, which has no Java, no sounds and other clients beside this one, or of a ship
// that finds no way in a battle.
bool isHarmless(const std::string& warning) {
    constexpr const char* STARTS[] = {
        "no such jni method", "Sound ", "No sound", "The log cannot be served", "god save me."};
    return std::ranges::any_of(STARTS, [&](const char* start) { return warning.starts_with(start); });
}

// The client goes on without what is missing, so that no step would notice.
std::string complaints() {
    std::string all;
    for (const std::string& warning : loggedWarnings())
        if (!isHarmless(warning)) all += (all.empty() ? "the log warns: " : "; ") + warning;
    return all;
}

}  // namespace

StepPlayer::StepPlayer(Setup setup) : setup(std::move(setup)) {}

std::string StepPlayer::play(const std::filesystem::path& file) {
    std::ifstream steps(file);
    if (!steps) return "cannot read " + file.string();
    // files holds the chain of files that are being played, not those that are done, so a file may
    // be included several times in a row but not from within itself.
    if (std::ranges::count(files, file.lexically_normal())) return "includes itself";

    files.push_back(file.lexically_normal());
    Failure failure;
    std::string line;
    int number = 0;
    while (failure.empty() && std::getline(steps, line)) {
        ++number;
        // In a line of blanks nothing is found, and npos + 1 is 0, so all of it is erased. Cutting
        // the end also lets run tell a verb without arguments.
        line.erase(line.find_last_not_of(" \t\r") + 1);
        failure = run(line);
    }
    files.pop_back();
    // files is empty again only when the outermost file ends, so included files skip this check.
    if (failure.empty() && files.empty()) failure = untilMoneyAgrees();
    if (failure.empty()) return "";
    // The failure of an included file comes back as the failure of its include line, so the
    // message names the whole chain, from the outermost file to the step itself.
    return file.string() + ":" + std::to_string(number) + ", \"" + line + "\": " + failure;
}

StepPlayer::Failure StepPlayer::run(const std::string& line) {
    using Self = StepPlayer;
    static const std::map<std::string, Failure (Self::*)(Words&)> STEPS = {{"wait", &Self::wait},
        {"gone", &Self::gone}, {"expect", &Self::expect}, {"contains", &Self::contains}, {"tap", &Self::tap},
        {"tap-until", &Self::tapUntil}, {"tap-at", &Self::tapAt}, {"drag", &Self::drag},
        {"hold", &Self::hold}, {"slide", &Self::slide}, {"type", &Self::type}, {"key", &Self::key},
        {"frames", &Self::frames}, {"shot", &Self::shot}, {"patience", &Self::patience},
        {"include", &Self::include}, {"remember", &Self::remember}, {"default", &Self::rememberDefault},
        {"seed", &Self::seed}, {"enter", &Self::enter}, {"restart", &Self::restart},
        {"agrees", &Self::agrees}, {"unlock", &Self::unlock}};

    std::istringstream words(line);
    std::string verb;
    words >> verb;
    if (verb.empty() || verb.starts_with('#')) return "";

    const auto step = STEPS.find(verb);
    // Reading the verb reaches the end of the stream only when nothing follows it. Of the steps,
    // restart alone may stand without arguments.
    if (step == STEPS.end() || (words.eof() && verb != "restart")) return "is no step";
    if (app().isQuitting() && verb != "restart") return "the client has quit";
    // What is typed may be a password.
    logLine("step at frame %ld: %s", long(framesPlayed), (verb == "type" ? verb : line).c_str());
    const Failure failure = (this->*step->second)(words);
    // While the server was changed ahead of the client, differing money is no failure. The flag
    // falls at the first step after which both agree, and from then on the comparison counts
    // again.
    if (isMemoryAhead) isMemoryAhead = setup.moneyFault && !setup.moneyFault().empty();
    // The step's own failure goes first; one that went well can still fail for what was logged.
    return failure.empty() && setup.failsOnWarnings ? complaints() : failure;
}

StepPlayer::Failure StepPlayer::wait(Words& words) {
    return untilItWorks([name = nameIn(words)] { return finder::find(name) ? "" : NOT_SHOWN; });
}

StepPlayer::Failure StepPlayer::gone(Words& words) {
    return untilItWorks([name = nameIn(words)] { return finder::find(name) ? "is still shown" : ""; });
}

StepPlayer::Failure StepPlayer::expect(Words& words) {
    const std::string name = nameIn(words), text = restOf(words);
    return untilItReads(name, [&](const std::string& read) { return read == text; });
}

StepPlayer::Failure StepPlayer::contains(Words& words) {
    const std::string name = nameIn(words), text = restOf(words);
    return untilItReads(name, [&](const std::string& read) { return read.find(text) != read.npos; });
}

StepPlayer::Failure StepPlayer::agrees(Words& words) {
    const std::string name = nameIn(words), reference = restOf(words);
    if (!setup.lookUp) return "needs the practice server";
    // The server is asked anew in every attempt, since its value may change during the wait. Both
    // sides lose their commas, so "1,250" agrees with 1250.
    const Failure failure = untilItReads(name, [&](const std::string& read) {
        return withoutCommas(read) == withoutCommas(setup.lookUp(reference));
    });
    return failure.empty() ? "" : failure + ", the server says \"" + setup.lookUp(reference) + "\"";
}

StepPlayer::Failure StepPlayer::tap(Words& words) {
    return tapNamed(nameIn(words));
}

StepPlayer::Failure StepPlayer::tapUntil(Words& words) {
    constexpr int FRAMES_BETWEEN_TAPS = 15;
    const std::string name = nameIn(words), other = nameIn(words);
    if (other.empty()) return "is no step";
    int64_t nextTap = 0;
    Failure lastTap;
    // Looks for the other node in every frame, but leaves a tap 15 frames to take effect. A tap
    // begun at frame 100 plays 3 frames, so the next one is due at 103 + 15 = 118. The last tap's
    // obstacle is kept for the message, as most attempts make no tap.
    return untilItWorks([&]() -> Failure {
        if (finder::find(other)) return "";
        if (framesPlayed >= nextTap) {
            lastTap = tapNow(name);
            nextTap = framesPlayed + FRAMES_BETWEEN_TAPS;
        }
        return other + " " + NOT_SHOWN + (lastTap.empty() ? "" : ", and " + name + " " + lastTap);
    });
}

StepPlayer::Failure StepPlayer::tapAt(Words& words) {
    Point point;
    return readNumbers(words, point.x, point.y) ? stroke(point, point, 0) : NO_NUMBER;
}

StepPlayer::Failure StepPlayer::drag(Words& words) {
    constexpr int MOVES = 30;
    Point from, to;
    return readNumbers(words, from.x, from.y, to.x, to.y) ? stroke(from, to, MOVES) : NO_NUMBER;
}

StepPlayer::Failure StepPlayer::hold(Words& words) {
    Point from, to;
    int count = 0;
    // A single move takes the finger to its goal, where it rests for count frames before it is
    // lifted.
    return readNumbers(words, from.x, from.y, to.x, to.y, count) ? stroke(from, to, 1, count) : NO_NUMBER;
}

StepPlayer::Failure StepPlayer::slide(Words& words) {
    const std::string name = nameIn(words);
    int percent = 0;
    if (!readNumbers(words, percent)) return NO_NUMBER;
    const Failure failure = untilItWorks([&] { return aimAt(finder::find(name)).obstacle; });
    if (!failure.empty()) return failure;

    Node* slider = as<Slider>(finder::find(name));
    if (!slider) return "is no slider";
    const Size size = slider->size();
    const Point from = aimAt(slider).point;
    // The way from the middle of the track to the wanted place: on an unscaled slider 200 wide, 75
    // percent lies at 150, which is 50 to the right of the middle. Both points go through toWorld,
    // so a scaled slider gets a way of the right length.
    const Point way =
        slider->toWorld({size.width * percent / 100, size.height / 2}) - slider->toWorld(size.centre());
    // An end of the track is the edge of its box, so the finger lets go where it still counts as inside.
    return stroke(from, from + way * 0.999f, 1);
}

StepPlayer::Failure StepPlayer::type(Words& words) {
    const std::string name = nameIn(words);
    if (const Failure failure = tapNamed(name); !failure.empty()) return failure;
    if (!isTyping()) return "takes no text";

    const Node* node = finder::find(name);
    // size() counts bytes, so in UTF-8 there are at least as many backspaces as characters.
    for (size_t left = node ? finder::textOf(*node).size() : 0; left > 0; --left) feedKey(Key::backspace);
    feedText(restOf(words));
    feedKey(Key::enter);
    pass(FRAMES_TO_OPEN);
    return "";
}

StepPlayer::Failure StepPlayer::enter(Words& words) {
    const std::string name = nameIn(words), text = restOf(words);
    // Hands the text to a box that is already open, without a tap or keys. Until it is open, the
    // attempt is repeated.
    return untilItWorks([&] {
        auto* entry = as<TextEntry>(finder::find(name));
        if (!entry || !entry->isOpen()) return "is not being typed into";
        entry->enter(text);
        return "";
    });
}

StepPlayer::Failure StepPlayer::key(Words& words) {
    const std::string name = nameIn(words);
    if (name != "back" && name != "enter") return "is no key";
    // A key has no point that something could cover, so only the loading window is waited for.
    if (const Failure failure = untilItWorks(loadingObstacle); !failure.empty()) return failure;
    feedKey(name == "back" ? Key::back : Key::enter);
    pass(FRAMES_TO_OPEN);
    return "";
}

StepPlayer::Failure StepPlayer::frames(Words& words) {
    int count = 0;
    if (!readNumbers(words, count)) return NO_NUMBER;
    pass(count);
    return "";
}

StepPlayer::Failure StepPlayer::shot(Words& words) {
    // What stays belongs in the picture.
    untilItWorks([] { return finder::isAnythingPoppingIn() ? "grows" : loadingObstacle(); });
    const Failure failure = untilMoneyAgrees();
    return failure.empty() ? savePicture(nameIn(words)) : failure;
}

StepPlayer::Failure StepPlayer::patience(Words& words) {
    // Holds for the steps that follow until it is changed, also after an included file has
    // returned.
    return readNumbers(words, patienceSeconds) ? "" : NO_NUMBER;
}

StepPlayer::Failure StepPlayer::include(Words& words) {
    // The name is relative to the folder of the including file, not to the working folder; an
    // absolute one replaces it.
    return play(files.back().parent_path() / nameIn(words));
}

StepPlayer::Failure StepPlayer::remember(Words& words) {
    const std::string name = nameIn(words), value = restOf(words);
    if (!setup.remember) return "needs the practice server";
    remembered.insert(name);
    // Set even if the server refuses; run clears it at the end of this step when the money agrees.
    isMemoryAhead = true;
    return !value.empty() && setup.remember(name, value) ? "" : "is no name and value";
}

StepPlayer::Failure StepPlayer::rememberDefault(Words& words) {
    const auto start = words.tellg();
    // Looking at the name uses it up, so the stream goes back for remember to read it again. That
    // notes the name as well, so of several defaults for one name the first wins.
    return remembered.contains(nameIn(words)) ? "" : remember(words.seekg(start));
}

StepPlayer::Failure StepPlayer::unlock(Words& words) {
    std::string name;
    words >> name;
    // Searches the scene directly, because finder::find sees only visible nodes and this button
    // may be hidden.
    auto* button = app().scene() ? as<Button>(app().scene()->find(name)) : nullptr;
    if (!button) return "there is no button " + name;
    button->setVisible(true);
    button->setBright(true);
    return "";
}

StepPlayer::Failure StepPlayer::seed(Words& words) {
    long number = 0;
    if (!readNumbers(words, number)) return NO_NUMBER;
    seedRandom(number);
    seedRandom48(number);
    return "";
}

StepPlayer::Failure StepPlayer::restart(Words&) {
    return setup.restart && setup.restart() ? "" : "the client did not start";
}

std::string StepPlayer::savePicture(const std::string& name) const {
    const std::filesystem::path file = setup.shots / (name + ".png");
    std::error_code ignored;
    // The name may contain folders. An error here is ignored because saving the picture into a
    // missing folder then fails and is reported.
    std::filesystem::create_directories(file.parent_path(), ignored);
    return display().saveShot(file) ? "" : "cannot write " + file.string();
}

StepPlayer::Failure StepPlayer::untilMoneyAgrees() {
    // Without a practice server there is nothing to compare, and that counts as agreement.
    return setup.moneyFault && !isMemoryAhead ? untilItWorks(setup.moneyFault) : "";
}

// The first attempt comes before any frame, so what works already costs no time, and even a
// patience of 0 gives one attempt. An attempt may play frames itself, and they count too. If the
// client quits, the wait ends with the latest failure.
StepPlayer::Failure StepPlayer::untilItWorks(const std::function<Failure()>& attempt) {
    using Clock = std::chrono::steady_clock;
    // Without waitsInRealTime the deadline has passed at once and the frames alone decide: 10
    // seconds at 60 frames a second are about 600 frames. With it, both the frames and the real
    // clock must have used up the patience.
    const auto deadline =
        Clock::now() + std::chrono::duration<double>(setup.waitsInRealTime ? patienceSeconds : 0);
    for (const int64_t first = framesPlayed;; pass(1)) {
        const Failure failure = attempt();
        const bool isLate =
            (framesPlayed - first) * App::FRAME_SECONDS >= patienceSeconds && Clock::now() >= deadline;
        if (failure.empty() || isLate || app().isQuitting()) return failure;
    }
}

StepPlayer::Failure StepPlayer::untilItReads(
    const std::string& name, const std::function<bool(const std::string&)>& fits) {
    return untilItWorks([&] {
        // Looked up in every attempt, since a screen may replace its nodes during the wait.
        const Node* node = finder::find(name);
        if (!node) return NOT_SHOWN;
        const std::string read = finder::textOf(*node);
        return fits(read) ? "" : "reads \"" + read + "\"";
    });
}

// A tap that was swallowed is made again.
StepPlayer::Failure StepPlayer::tapNamed(const std::string& name) {
    return untilItWorks([&] { return tapNow(name); });
}

StepPlayer::Failure StepPlayer::tapNow(const std::string& name) {
    Node* node = finder::find(name);
    // Held weakly, because the widget may be gone after the frame that follows the touch.
    const WeakPtr<Widget> widget = as<Widget>(node);
    const finder::Aim aim = aimAt(node);
    if (!aim.obstacle.empty()) return aim.obstacle;

    feedTouch(TouchPhase::began, aim.point);
    pass(1);
    // Whether a listener swallows a touch shows only when it is asked.
    const bool isMissed = widget && widget->onScene() && widget->touchable() && !widget->pressed();
    // A missed touch is cancelled, so that it does not end as a tap elsewhere. A widget that has
    // vanished or left the scene by now counts as reached, and so does a node that is no widget.
    feedTouch(isMissed ? TouchPhase::cancelled : TouchPhase::ended, aim.point);
    pass(FRAMES_TO_OPEN);
    return isMissed ? MISSED : "";
}

StepPlayer::Failure StepPlayer::stroke(Point from, Point to, int moves, int restingFrames) {
    // A stroke goes to bare points, with no node whose cover could be examined, so both kinds of
    // loading window must be gone first.
    if (const Failure failure = untilItWorks(strokeObstacle); !failure.empty()) return failure;
    feedTouch(TouchPhase::began, from);
    pass(1);
    for (int move = 1; move <= moves; ++move) {
        // Equal parts, one a frame: 30 moves from x = 100 to 400 advance by 10 and end on the
        // goal. With 0 moves, as for tapAt, the loop and its division are skipped.
        feedTouch(TouchPhase::moved, from + (to - from) * (float(move) / moves));
        pass(1);
    }
    pass(restingFrames);
    feedTouch(TouchPhase::ended, to);
    pass(FRAMES_TO_OPEN);
    return "";
}

void StepPlayer::pass(int frames) {
    // Stops early when the client quits, so framesPlayed counts just the frames that were played.
    for (; frames > 0 && !app().isQuitting(); --frames, ++framesPlayed) setup.frame();
}
