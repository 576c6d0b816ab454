// The command line of the desktop program.
#pragma once
#include <optional>
#include <span>
#include <string>

// An empty string counts as not given. An empty server means the practice server, and empty steps
// mean that a person plays.
struct Options {
    static constexpr const char* USAGE =
        "navrel-desktop [--server URL [--key KEY]] [--headless [--sockets]] [--steps FILE] [--shots DIR]\n"
        "               [--data DIR]\n"
        "  --server    the status host to play against, in place of the practice server\n"
        "  --key       that server's public key, in base64; it is remembered\n"
        "  --headless  no window; with steps, time runs as fast as it can, and every run is the same\n"
        "  --sockets   but with this the practice server is reached as with a window, in real time\n"
        "  --steps     a file of steps to play (host/desktop/steps.h); the program ends after the last\n"
        "  --shots     where its pictures go\n"
        "  --data      the writable folder; the log is its log.txt\n";

    static std::optional<Options> parse(std::span<const char* const> arguments);  // none when they are wrong

    std::string statusHost() const;  // of the server's address, with its port

    // Steps then need not wait for a clock: the practice server answers the requests directly
    // before a frame, and no frame sleeps. The test for an empty server matters for more than
    // speed, as only then does a practice server exist for the client to ask.
    bool runsAhead() const { return headless && !sockets && !steps.empty() && server.empty(); }

    std::string server, key, steps, shots = "shots", data;
    bool headless = false, sockets = false;
};
