// Each reader of what comes from outside takes a long but honest text, and no more than its figure allows.
#include "engine/files/limits.h"

#include <filesystem>

#include "core/doors/reconnection.h"
#include "core/server_list.h"
#include "engine/device/html_page.h"
#include "engine/files/files.h"
#include "engine/files/json.h"
#include "engine/files/property_list.h"
#include "support/game_test.h"
#include "ui/framework/window_manager.h"

namespace {

using LimitsTest = GameTest;

// The number makes each copy different, so keys do not repeat: a count of 2 with the tags below
// gives <key>0</key><true/><key>1</key><true/>.
std::string repeated(int count, const std::string& before, const std::string& after = "") {
    std::string text;
    for (int number = 0; number < count; ++number) text += before + std::to_string(number) + after;
    return text;
}

TEST_F(LimitsTest, NoReaderTakesMoreThanItsFigure) {
    // The reader returns nothing, so a refusal is known by the question to reconnect. The usual
    // text has to be tried first, while that question has not yet been asked.
    const auto listServers = [this](const std::string& text) {
        ServerManager::getInstance().OnServerListResponse(200, text);
        return !askedFor(_UI_RECONNECT);
    };
    // The leading 0 lets each copy begin with a comma: a count of 2 gives [0,0,1].
    const auto list = [](int count) { return "{\"zones\": [0" + repeated(count, ",") + "]}"; };
    const auto tags = [](int count) {
        return "<plist><dict>" + repeated(count, "<key>", "</key><true/>") + "</dict></plist>";
    };

    const auto isObject = [](const std::string& text) { return json::parse(text).IsObject(); };
    // One member whose key holds an escaped quote and a bracket, and whose text is 600,000 commas.
    // A reader that counted signs inside texts would refuse it. The object is left open, so that
    // one case can close it and the other can add a long list first.
    const std::string texts = "{\"\\\"[\": \"" + std::string(600'000, ',') + "\"";

    // The size comes as text because the cases share one signature. Resizing fills the file with
    // zero bytes, so an empty result can only mean a refusal.
    const auto isRead = [](const std::string& size) {
        const std::string path = writeFile("file", "");
        std::filesystem::resize_file(path, std::stoul(size));
        return !files().readText(path).empty();
    };

    // Each reader must take usual and refuse tooMuch. The file is tested to the byte, with the
    // limit itself and one byte more.
    const struct {
        const char* reader;
        std::function<bool(const std::string&)> takes;
        std::string usual, tooMuch;
    } cases[] = {
        {"a page", HtmlPage::canShow, repeated(400, "<p class=a><font size=2 color=#333333>", "</font>"),
            "<p><font" + repeated(2000, " a") + ">" + repeated(400, "<p>")},
        {"a page's tags", HtmlPage::canShow, repeated(400, "<b>", "</b>"),
            "<p>" + repeated(400, "<b a", "><p>")},
        {"the server list", listServers, list(10'000), list(20'000)},
        {"json", isObject, list(100'000), list(500'000)},
        {"json with texts", isObject, texts + "}", texts + ", \"\": " + list(500'000) + "}"},
        {"a property list", [](const std::string& text) { return parsePropertyList(text).IsObject(); },
            tags(10'000), tags(200'000)},
        {"a file", isRead, std::to_string(limits::FILE.bytes), std::to_string(limits::FILE.bytes + 1)},
    };

    for (const auto& each : cases) {
        EXPECT_TRUE(each.takes(each.usual)) << each.reader;
        EXPECT_FALSE(each.takes(each.tooMuch)) << each.reader;
    }
}

}  // namespace
