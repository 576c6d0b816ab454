// The command line of the desktop program.
#pragma once
#include <optional>
#include <span>
#include <string>

struct Options {
    static constexpr const char* USAGE =
        "navrel-desktop [--server URL [--key KEY]] [--headless] [--steps FILE] [--shots DIR] [--data DIR]\n"
        "  --server    the status host to play against, in place of the practice server\n"
        "  --key       that server's public key, in base64; it is remembered\n"
        "  --headless  no window; with steps, time runs as fast as it can\n"
        "  --steps     a file of steps to play (host/desktop/steps.h); the program ends after the last\n"
        "  --shots     where its pictures go\n"
        "  --data      the writable folder\n";

    static std::optional<Options> parse(std::span<const char* const> arguments);  // none when they are wrong

    std::string statusHost() const;  // of the server's address, with its port

    std::string server, key, steps, shots = "shots", data;
    bool headless = false;
};
