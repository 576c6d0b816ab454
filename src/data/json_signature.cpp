/*
 * Turns the text of a table into a signed hash and that into four bytes, and tells plain json
 * names from paths.
 */
#include "data/json_signature.h"

#include "core/util/strings.h"

std::array<uint8_t, 4> JsonSignature::md5() const {
    return {uint8_t(hash), uint8_t(hash >> 8), uint8_t(hash >> 16), uint8_t(hash >> 24)};
}

int32_t signatureHash(std::string_view text) {
    return int32_t(StrUtils::contentHash(text));
}

bool isPlainJsonName(std::string_view fileName) {
    return fileName.ends_with(".json") && fileName.find_first_of("/\\") == fileName.npos &&
           fileName.find("..") == fileName.npos;
}
