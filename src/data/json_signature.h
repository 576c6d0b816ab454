// The signatures by which the server knows which tables the client holds, and the tables that it sends
// (pushed_files.h).
#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <string_view>

struct JsonSignature {
    std::string fileName;  // without folders
    int32_t hash = 0;      // signatureHash of its text

    std::array<uint8_t, 4> md5() const;  // as it is sent: the lowest byte first

    bool operator==(const JsonSignature&) const = default;
};

struct PushedFile {
    std::string fileName;
    std::string text;
};

int32_t signatureHash(std::string_view text);

// A plain name that ends in ".json": nothing else from the server is joined to a path.
bool isPlainJsonName(std::string_view fileName);
