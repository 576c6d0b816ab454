// The server replaces tables without an update of the app: each login tells it the signatures of the files
// that the client holds, and its reply brings those that are out of date.
#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "net/proto/message.h"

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

// Stores the files that came with a login and puts them in force: static tables through
// NRStaticDataUpdater, all others through ShopData. A file with a wrong name, size or content is refused.
void installPushedFiles(const wire::EmailLoginResult& login);
