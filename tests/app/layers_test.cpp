// The house has floors: ARCHITECTURE.md names them from the ground up, and a file includes only what stands
// on its own floor or below. This test reads the include lines.
#include <algorithm>
#include <filesystem>
#include <sstream>

#include "engine/files/files.h"
#include "support/engine_test.h"

namespace {

namespace fs = std::filesystem;

struct Floor {
    std::string_view folder;
    int height;
};

constexpr Floor FLOORS[] = {{"engine/", 0}, {"net/proto/", 0}, {"core/", 1}, {"data/", 2}, {"net/", 3},
    {"game/", 4}, {"ui/", 4}, {"app/", 5}};

int heightOf(std::string_view path) {
    const auto floor =
        std::ranges::find_if(FLOORS, [path](const Floor& each) { return path.starts_with(each.folder); });
    return floor == std::end(FLOORS) ? -1 : floor->height;  // a library's, or a header beside its source
}

bool mayInclude(std::string_view file, std::string_view header) {
    // Everybody may open a window by its number.
    if (header == "ui/framework/window_manager.h") return !file.starts_with("engine/");
    if (file.starts_with("game/") && header.starts_with("ui/screens/")) return false;
    const bool isToolkit = file.starts_with("ui/framework/");
    if (isToolkit && (header.starts_with("ui/screens/") || header.starts_with("ui/common/"))) return false;
    return heightOf(header) <= heightOf(file);
}

TEST_F(EngineTest, AFileIncludesOnlyWhatStandsOnItsFloorOrBelow) {
    constexpr std::string_view START = "#include \"";
    const fs::path root = fs::path(files().resolve("deployment.json")).parent_path() / "../src";
    int headers = 0;
    for (const fs::path& path : fs::recursive_directory_iterator(root)) {
        if (path.extension() != ".cpp" && path.extension() != ".h") continue;
        const std::string file = path.lexically_relative(root).string();
        EXPECT_GE(heightOf(file), 0) << file << " stands on no floor";
        std::istringstream lines(files().readText(path));
        for (std::string line; std::getline(lines, line);) {
            if (!line.starts_with(START)) continue;
            const std::string header = line.substr(START.size(), line.rfind('"') - START.size());
            EXPECT_TRUE(mayInclude(file, header)) << file << " includes " << header;
            ++headers;
        }
    }
    EXPECT_GT(headers, 1000);
}

}  // namespace
