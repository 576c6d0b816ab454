// practice-server [--port N]: the practice server as a program of its own. Start it in the project's folder.
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <string_view>

#include "engine/files/files.h"
#include "host/practice/answers.h"
#include "host/practice/server.h"

namespace {

constexpr int USUAL_PORT = 8700, HIGHEST_PORT = 65533;  // two more follow it

// Below 0 for arguments that make no sense.
int portOf(int count, char** arguments) {
    if (count == 1) return USUAL_PORT;
    if (count != 3 || arguments[1] != std::string_view("--port")) return -1;
    char* end = nullptr;
    const long port = strtol(arguments[2], &end, 10);
    return end != arguments[2] && !*end && port >= 0 && port <= HIGHEST_PORT ? port : -1;
}

int fail(const char* reason) {
    fprintf(stderr, "%s\n", reason);
    return EXIT_FAILURE;
}

}  // namespace

int main(int count, char** arguments) {
    const int port = portOf(count, arguments);
    if (port < 0) return fail("usage: practice-server [--port N]");
    files().setAssetFolder(std::filesystem::absolute("assets"));
    if (!files().exists("practice/status.json")) return fail("assets/practice is not in this folder");

    // Blocked before the server's thread starts, so that they reach the wait below.
    sigset_t endings;
    sigemptyset(&endings);
    for (const int ending : {SIGINT, SIGTERM}) sigaddset(&endings, ending);
    pthread_sigmask(SIG_BLOCK, &endings, nullptr);

    const practice::Server server(port);
    if (!server.isListening()) return fail("that port, or one of the next two, is taken");
    printf("./run --server %s --key %s\n", server.statusHost().c_str(),
        practice::serverKeys().publicKey.c_str());
    fflush(stdout);

    int ending = 0;
    sigwait(&endings, &ending);
}
