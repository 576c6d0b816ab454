// The classic hashes of a text, 31 bits each; out of reach but for the first. Bytes count as signed. Any
// thread.
#pragma once
#include <string_view>

namespace StrHash {

int SDBMHash(std::string_view text);  // the keys of stored values depend on it
int BKDRHash(std::string_view text);
int RSHash(std::string_view text);
int JSHash(std::string_view text);
int ELFHash(std::string_view text);  // also known as PJW
int DJBHash(std::string_view text);
int APHash(std::string_view text);

}  // namespace StrHash
