// Nothing leads nowhere. Features know each other only by doors, tags, numbers and file names, and the linker
// checks none of them. These tests read the sources, so what is new needs no line here.
#include <SDL_mixer.h>

#include <filesystem>
#include <map>
#include <regex>
#include <set>

#include "core/doors/loading.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/static/records/presentation.h"
#include "data/static/records/windows.h"
#include "engine/audio/mixer.h"
#include "engine/files/files.h"
#include "support/game_test.h"
#include "ui/framework/audio.h"
#include "ui/framework/views.h"
#include "ui/framework/window.h"

namespace {

namespace fs = std::filesystem;

class DeadEndsTest : public GameTest {
protected:
    using Matches = std::vector<std::vector<std::string>>;  // the groups of each

    // The text of a file below src/, or of all files of a folder there.
    static std::vector<std::string> sources(const std::string& path) {
        // The sources are found from a known resource: if that is /x/res/deployment.json, the root
        // is /x/res/../src.
        const fs::path root = fs::path(files().resolve("deployment.json")).parent_path() / "../src" / path;
        // What is no folder is read as a single file, so callers can name either.
        if (!fs::is_directory(root)) return {files().readText(root)};
        std::vector<std::string> texts;
        for (const fs::path& file : fs::recursive_directory_iterator(root))
            if (file.extension() == ".cpp" || file.extension() == ".h")
                texts.push_back(files().readText(file));
        return texts;
    }

    // The pattern is tried only behind each `start`: a search through all sources would take minutes.
    static Matches behind(
        const std::vector<std::string>& texts, const std::string& start, const char* pattern) {
        // The pattern has to match right behind `start`, because match_continuous allows no gap.
        // Each match keeps only its groups, without the whole text that was matched.
        const std::regex rest(pattern);
        Matches matches;
        for (const std::string& text : texts) {
            for (size_t at = text.find(start); at != text.npos; at = text.find(start, at + 1)) {
                std::smatch found;
                if (std::regex_search(text.begin() + at + start.size(), text.end(), found, rest,
                        std::regex_constants::match_continuous))
                    matches.emplace_back(found.begin() + 1, found.end());
            }
        }
        // No match at all is a failure too: if the notation in the sources changed, the tests
        // would otherwise pass without having checked anything.
        EXPECT_FALSE(matches.empty()) << "nothing is written as " << start << pattern;
        return matches;
    }

    static bool hasSceneFile(const std::string& name) {
        // The name is tried as a scene's name first and then as a path of its own.
        return files().exists(ui::scenePath(name)) || files().exists(name);
    }
};

TEST_F(DeadEndsTest, EveryDoorHasItsRoom) {
    std::vector<std::string> hanging = sources("");
    // Only files that hang a door are searched, so a mere use of doors:: elsewhere does not count
    // as hanging it.
    std::erase_if(hanging, [](const std::string& text) { return text.find("const Hang ") == text.npos; });
    const Matches hung = behind(hanging, "doors::", R"((\w+),)");
    // A declaration "inline Door<void()> openShop{" gives openShop, and "doors::openShop," in a
    // hanging file gives the same, so the two lists can be compared directly.
    for (const auto& door : behind(sources("core/doors"), "inline Door<", R"([^{]*>\s+(\w+)\{)"))
        EXPECT_TRUE(std::ranges::count(hung, door)) << "nobody hangs " << door[0];
}

TEST_F(DeadEndsTest, EveryPlaceHasItsScreen) {
    // The four spaces are the indentation of the enumerators: "    port = 3," gives port and 3.
    // The number is what placeExists() is asked for.
    for (const auto& place : behind(sources("core/scene_tags.h"), "    ", R"((\w+) = (\d+),)"))
        EXPECT_TRUE(doors::placeExists(SCENE_TAG(std::stoi(place[1])))) << place[0];
}

TEST_F(DeadEndsTest, NoModelButTheHeroOutlivesItsPlayer) {
    for (const auto& service : behind(sources("data/models"), "SingletonPtr2<", R"((\w+)>)"))
        EXPECT_EQ(service[0], "NRHero") << "the next player would see the last one's: derive from PlayerData";
}

TEST_F(DeadEndsTest, EveryWindowHasItsNumberItsClassItsRowAndItsSceneFile) {
    const std::vector<std::string> code = sources("");
    // Collects the names that are used, leaving out definitions, where a brace follows. The \b
    // matters: without it the search would step back from WAREHOUSE_ITEM{ to WAREHOUSE_ITE and
    // count the definition as a use.
    const Matches named = behind(code, "_UI_", R"((\w+)\b(?!\{))");
    std::map<int, std::string> numbered;
    for (const auto& window : behind(code, "_E_WINDOWS _UI_", R"((\w+)\{(\d+)\})")) {
        const auto id = _E_WINDOWS(std::stoi(window[1]));
        SCOPED_TRACE("_UI_" + window[0]);
        // emplace() keeps the earlier entry if the number is taken, so the message can name the
        // window that had it first.
        const auto [first, isNew] = numbered.emplace(id, window[0]);
        EXPECT_TRUE(isNew) << "has the number of _UI_" << first->second;
        // A number that is defined but not used anywhere only has to be unique. It needs no class,
        // row or scene file.
        if (id == _UI_BEGIN || !std::ranges::count(named, std::vector{window[0]})) continue;
        EXPECT_NE(WindowRegistry::className(id), "");
        EXPECT_TRUE(SDUIList::GetElementByIntId(id));
        // A window whose row names no file makes its own nodes.
        const std::string& file = SDUIList::row(id).UIResPath;
        EXPECT_TRUE(file.empty() || hasSceneFile(file)) << file;
    }
}

TEST_F(DeadEndsTest, EverySceneFileThatAScreenNamesIsThere) {
    // Sees only names written out in full within quotes, not those put together at run time.
    for (const auto& file : behind(sources("ui"), "\"", R"((\w[\w/]*\.csb)\")"))
        EXPECT_TRUE(hasSceneFile(file[0])) << file[0];
}

// ui/framework/numbers.h and clocks.h have one for each kind of number. A widget's name may end with any.
TEST_F(DeadEndsTest, EveryNumberOnALabelHasItsNotation) {
    // A number may follow only directly behind the end of a widget's name: "label_" +
    // std::to_string(3) passes, while std::to_string(fee) as the text itself fails.
    const std::string writes = "setText(", number = "std::to_string(", name = "_\" + ";
    for (const std::string& text : sources("ui"))
        for (size_t at = text.find(writes); at != text.npos; at = text.find(writes, at + 1)) {
            // The statement runs up to the next semicolon, so calls that span several lines are
            // checked whole.
            const std::string statement = text.substr(at, text.find(';', at) - at);
            for (size_t found = statement.find(number); found != text.npos;
                 found = statement.find(number, found + 1))
                EXPECT_TRUE(statement.substr(0, found).ends_with(name)) << statement;
            EXPECT_EQ(statement.find("\"/\""), statement.npos) << "no fraction(): " << statement;
        }
}

// The loudest sample of a file, of 1. 0 when it cannot be decoded.
double peakOf(const std::string& path) {
    // Mix_LoadWAV converts to the format of the opened device, so the mixer has to be open before
    // this is called, and open with 16-bit samples, as they are read as such below.
    const std::unique_ptr<Mix_Chunk, decltype(&Mix_FreeChunk)> sound(
        Mix_LoadWAV(files().resolve(path).c_str()), Mix_FreeChunk);
    if (!sound) return 0;
    const std::span samples(reinterpret_cast<const int16_t*>(sound->abuf), sound->alen / sizeof(int16_t));
    const auto [lowest, highest] = std::ranges::minmax(samples);
    // Both signs turn the samples into int. So -(-32768) is 32768 and does not overflow, which
    // gives a peak of exactly 1, and std::max gets two values of one type.
    return std::max(-lowest, +highest) / 32768.0;
}

TEST_F(DeadEndsTest, EverySoundIsThereIsHeardAndDoesNotClip) {
    // A set, since the same file may be named in the code, in a table and by the music, and needs
    // to be decoded only once.
    std::set<std::string> sounds;
    const std::vector<std::string> code = sources("");
    for (const auto& file : behind(code, "\"audio/", R"(([\w/]+\.\w+)\")")) sounds.insert("audio/" + file[0]);
    for (const SDAudioEffect& row : SDAudioEffect::GetIntTable())
        sounds.insert("audio/" + row.AudioEffectPath);
    for (const SDAudioBGM& row : SDAudioBGM::GetIntTable()) sounds.insert("audio/" + row.AudioBGMPath);
    // Sounds that the code names by number are checked against their table here. Their files are
    // already in the set through the table's rows.
    for (const auto& id : behind(code, "EFFECT = ", R"((\d+))"))
        EXPECT_TRUE(SDAudioEffect::GetElementByIntId(std::stoi(id[0]))) << id[0];
    for (const auto& id : behind(code, "MUSIC = ", R"((\d+))"))
        EXPECT_TRUE(SDAudioBGM::GetElementByIntId(std::stoi(id[0]))) << id[0];

    // The track may depend on the nation and on its type, so each pairing is written into the
    // table and the hero before the music is asked for: 8 * 2 * 3 = 48 calls, whose tracks join
    // the set.
    for (int nation = 1; nation <= 8; ++nation) {
        for (const int type : {1, 2}) {
            tables().m_forces.put(nation, {.type = type});
            hero().curCityAreaId = nation;
            for (const Music music : {Music::port, Music::palace, Music::bar}) {
                audio().vplayMusicByType(music);
                sounds.insert(mixer().track());
            }
        }
    }

    // Has to come before the first peakOf(), which decodes through the opened device.
    mixer().open();
    for (const std::string& sound : sounds) {
        const double peak = peakOf(sound);
        // A loudest sample of 29000 gives about 0.885 and passes, while 30000 gives about 0.916
        // and fails. A missing or undecodable file has a peak of 0 and fails the lower bound.
        EXPECT_TRUE(peak > 0.05 && peak < 0.9) << sound << " has a peak of " << peak;
    }
}

}  // namespace
