/*
 * Enciphers and deciphers in place, with one RC4 state for each direction. Every byte moves its
 * state on, so bytes must pass once, in the order they travel. The mutex keeps a change of key
 * from falling into the middle of a call.
 */
#include "net/link_cipher.h"

// wolfSSL's options come before its other headers.
#include <wolfssl/options.h>
// The cipher.
#include <wolfssl/wolfcrypt/arc4.h>

struct LinkCipher::States {
    Arc4 send, receive;
};

LinkCipher::LinkCipher() = default;
LinkCipher::~LinkCipher() = default;

void LinkCipher::InitRC4(std::string_view key) {
    // Decided before locking, because drop() takes the same mutex.
    if (key.empty()) return drop();
    const std::lock_guard lock(mutex);
    states = std::make_unique<States>();
    for (Arc4* state : {&states->send, &states->receive})
        wc_Arc4SetKey(state, reinterpret_cast<const byte*>(key.data()), key.size());
}

void LinkCipher::drop() {
    const std::lock_guard lock(mutex);
    states.reset();
}

void LinkCipher::encipher(std::span<uint8_t> sent) {
    const std::lock_guard lock(mutex);
    if (states) wc_Arc4Process(&states->send, sent.data(), sent.data(), sent.size());
}

void LinkCipher::decipher(std::span<uint8_t> received) {
    const std::lock_guard lock(mutex);
    if (states) wc_Arc4Process(&states->receive, received.data(), received.data(), received.size());
}
