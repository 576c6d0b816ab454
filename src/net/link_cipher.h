// The cipher of the game link: RC4, one keystream for each direction, both from the same key. Without a key
// the bytes stay as they are. The main thread sets and drops the key, the network thread uses it.
#pragma once
#include <cstdint>
#include <memory>
#include <mutex>
#include <span>
#include <string_view>

class LinkCipher {
public:
    LinkCipher();
    ~LinkCipher();

    void InitRC4(std::string_view key);  // an empty key is none
    void drop();

    void encipher(std::span<uint8_t> sent);
    void decipher(std::span<uint8_t> received);

private:
    struct States;
    std::mutex mutex;
    std::unique_ptr<States> states;
};
