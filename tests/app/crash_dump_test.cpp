/*
 * Crashes child processes on purpose and checks the dump that each leaves. dumpOf() runs the crash
 * and returns the dump's text, and sourceOfFrame() turns one frame of that text into a source file
 * and line.
 */
#include "app/platform/crash_dump.h"

#include <sys/mman.h>

#include <csignal>

#include "core/util/strings.h"
#include "engine/files/files.h"
#include "support/engine_test.h"

namespace {

class CrashDump : public EngineTest {
protected:
    // Crashes a child process, which must die of the signal, and gives what it left behind.
    std::string dumpOf(void (*crash)(), int number) {
        const std::string folder = files().writableFolder();
        const auto child = [&] {
            std::signal(number, SIG_DFL);  // in place of the sanitizer's handler
            setUpCrashDumps(folder);
            // The second call is on purpose: setting up twice must still leave exactly one dump,
            // or dumpOf() returns an empty text.
            setUpCrashDumps(folder);
            crash();
        };
        // The handler must let the signal end the process after writing: a child that exits
        // normally fails here.
        EXPECT_EXIT(child(), testing::KilledBySignal(number), "Dump path: .*\\.dmp");
        const std::vector<FolderEntry> dumps = files().list(folder);
        return dumps.size() == 1 ? files().readText(folder + dumps[0].name) : "";
    }

    static std::string sourceOfFrame(const std::string& dump, int frame) {
        const size_t at = dump.find("\n#" + std::to_string(frame) + " ");
        if (at == dump.npos) return "";
        const std::string line = dump.substr(at, dump.find('\n', at + 1) - at);
        // A line "#1 /lib/x.so 0x1a" gives the module /lib/x.so, from the first " /" to the last
        // space, and the offset " 0x1a", whose space also parts the two arguments of the command.
        const size_t module = line.find(" /") + 1, offset = line.rfind(' ');
        const std::string command =
            "addr2line -e '" + line.substr(module, offset - module) + "'" + line.substr(offset);
        FILE* output = popen(command.c_str(), "r");
        char source[1024] = "";
        const bool answered = std::fgets(source, sizeof source, output);
        pclose(output);
        return answered ? source : "";
    }
};

// Counts down to the call of contentHash(), so no line may be added or removed in between. The
// page there allows no access, so the read faults inside the library, which is frame 0, and the
// call is frame 1.
constexpr int LINE_OF_THE_BAD_CALL = __LINE__ + 4;

void readForbiddenPage() {
    const void* page = mmap(nullptr, 1, PROT_NONE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0);
    StrUtils::contentHash({static_cast<const char*>(page), 1});
}

// From 0 the depth only grows, so the recursion does not end by itself. The addition after the
// call keeps it from being a tail call.
int overflow(int depth) {
    return depth < 0 ? 0 : overflow(depth + 1) + depth;
}

TEST_F(CrashDump, NamesTheSourceLinesOfACrashInTheLibrary) {
    const std::string dump = dumpOf(readForbiddenPage, SIGSEGV);
    EXPECT_TRUE(dump.starts_with("signal 11\n")) << dump;
    EXPECT_NE(dump.find("sp 0x"), dump.npos);
    EXPECT_NE(dump.find("libnavrel.so\n", dump.find("modules:")), dump.npos);
    EXPECT_NE(sourceOfFrame(dump, 0).find("util/strings.cpp:"), dump.npos);
    EXPECT_NE(sourceOfFrame(dump, 1).find("crash_dump_test.cpp:" + std::to_string(LINE_OF_THE_BAD_CALL)),
        dump.npos);
}

TEST_F(CrashDump, IsWrittenForAnAbort) {
    EXPECT_TRUE(dumpOf(std::abort, SIGABRT).starts_with("signal 6\n"));
}

TEST_F(CrashDump, IsWrittenWhenTheStackHasOverflowed) {
    // The handler cannot run on the exhausted stack and needs one of its own. Frame 50 shows that
    // the trace reaches well into the recursion.
    EXPECT_NE(dumpOf([] { overflow(0); }, SIGSEGV).find("\n#50 "), std::string::npos);
}

}  // namespace
