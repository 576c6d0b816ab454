// The practice server as a program of its own. Start it in the project's folder.
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include "engine/files/files.h"
#include "host/practice/answers.h"
#include "host/practice/server.h"

int main(int count, char**) {
    constexpr int PORT = 8700;  // two more follow it
    if (count > 1) {
        fprintf(stderr, "practice-server takes no options. It prints the command that plays against it\n");
        return EXIT_FAILURE;
    }
    files().setAssetFolder(std::filesystem::absolute("assets"));

    // Blocked before the server's thread starts, so that they reach the wait below.
    sigset_t endings;
    sigemptyset(&endings);
    for (const int ending : {SIGINT, SIGTERM}) sigaddset(&endings, ending);
    pthread_sigmask(SIG_BLOCK, &endings, nullptr);

    const practice::Server server(PORT);
    if (!server.isListening()) {
        fprintf(stderr, "Port %d, or one of the next two, is taken\n", PORT);
        return EXIT_FAILURE;
    }
    printf("./run --server %s --key %s\n", server.statusHost().c_str(),
        practice::serverKeys().publicKey.c_str());
    fflush(stdout);

    int ending = 0;
    sigwait(&endings, &ending);
}
