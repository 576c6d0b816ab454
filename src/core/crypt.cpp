/*
 * Puts the library's RSA, random numbers and base64 behind functions that return values. A key
 * travels as base64 text, which base64_decode turns into a DER record and Key::load into a usable
 * key. Each operation makes its own Key or Generator and frees it at the end, so calls on
 * different threads share no state of the library. Failures come back as an empty value.
 */
#include "core/crypt.h"

// wolfSSL's options come before its other headers.
#include <wolfssl/options.h>
// Keys, random numbers and base64.
#include <wolfssl/wolfcrypt/asn_public.h>
#include <wolfssl/wolfcrypt/coding.h>
#include <wolfssl/wolfcrypt/random.h>
#include <wolfssl/wolfcrypt/rsa.h>

#include "core/deployment.h"
#include "engine/core/log.h"

namespace {

constexpr size_t MAX_PASSWORD_SIZE = 64;
constexpr int KEY_BITS = 1024;
// An RSA block is as long as its modulus: 128 bytes for 1024 bits, and this size is enough up to
// 8192 bits.
constexpr size_t MAX_RECORD_SIZE = 1024;  // a DER key of KEY_BITS, or a block of any key
constexpr std::string_view ALPHABET = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
constexpr std::string_view LETTERS = ALPHABET.substr(0, 52);

// What a call of the library writes; it returns how much that is, or a negative error.
template <class Write>
std::optional<Bytes> written(Write write) {
    // The buffer starts at full size and is cut to what was written, so a count of 0 gives an
    // empty value, which is not a failure.
    Bytes bytes(MAX_RECORD_SIZE);
    const int count = write(bytes.data(), bytes.size());
    if (count < 0) return {};
    bytes.resize(count);
    return bytes;
}

struct Generator {
    WC_RNG state{};
    const bool works = wc_InitRng(&state) == 0;

    ~Generator() { wc_FreeRng(&state); }
};

// The RSA key keeps a pointer to the generator beside it, so a Key must not be copied or moved.
// The order of the members counts too: the generator is made before the key that uses it, and
// freed after it.
struct Key {
    using Decode = int (*)(const byte*, word32*, RsaKey*, word32);

    Generator random;
    RsaKey rsa{};
    const bool works =
        wc_InitRsaKey(&rsa, nullptr) == 0 && random.works && wc_RsaSetRNG(&rsa, &random.state) == 0;

    ~Key() { wc_FreeRsaKey(&rsa); }

    bool load(Decode decode, std::string_view text) {
        const std::optional<Bytes> record = base64_decode(text);
        word32 start = 0;
        // A setting that is not set decodes to an empty record, which is turned down here before
        // the library sees it.
        return works && record && !record->empty() &&
               decode(record->data(), &start, &rsa, record->size()) == 0;
    }
};

std::optional<Bytes> encrypt(const char* setting, Key::Decode decode, std::string_view text) {
    Key key;
    if (!key.load(decode, deployment::value(setting))) {
        logOnce("the setting %s holds no key", setting);
        return {};
    }
    // The padding takes at least 11 bytes of the block, so a key of 1024 bits has room for 128 -
    // 11 = 117. For a longer text the library returns an error, and the result is nothing.
    return written([&](byte* out, word32 size) {
        const auto* in = reinterpret_cast<const byte*>(text.data());
        return wc_RsaPublicEncrypt(in, text.size(), out, size, &key.rsa, &key.random.state);
    });
}

// At most two signs of padding are cut off: "QQ==" leaves "QQ" and passes, "Q===" leaves "Q=" and
// fails. The empty text passes.
bool isBase64(std::string_view text) {
    if (text.size() % 4) return false;
    for (int padding = 0; padding < 2 && text.ends_with('='); ++padding) text.remove_suffix(1);
    return text.find_first_not_of(ALPHABET) == text.npos;
}

}  // namespace

Bytes RSAEncrypt(std::string_view password) {
    if (password.empty() || password.size() > MAX_PASSWORD_SIZE) return {};
    return encrypt(SETTING_SERVER_PUBLIC_KEY, wc_RsaPublicKeyDecode, password).value_or(Bytes());
}

std::optional<std::string> RSADecrypt(std::string_view privateKey, std::span<const uint8_t> secret) {
    Key key;
    if (secret.empty() || !key.load(wc_RsaPrivateKeyDecode, privateKey)) return {};
    const auto text = written([&](byte* out, word32 size) {
        return wc_RsaPrivateDecrypt(secret.data(), secret.size(), out, size, &key.rsa);
    });
    if (!text) return {};
    return std::string(text->begin(), text->end());
}

// The library encrypts no empty text, and there is nothing in it to hide: it stays empty.
std::optional<std::string> getEncryptedPasswordHex(std::string_view text) {
    if (text.empty()) return "";
    const std::optional<Bytes> secret = encrypt(SETTING_STORAGE_KEY, wc_RsaPrivateKeyDecode, text);
    if (!secret) return {};
    return base64_encode(*secret);
}

std::optional<std::string> getStringFromEncryptedHex(std::string_view wrapped) {
    const std::optional<Bytes> secret = base64_decode(wrapped);
    if (!secret) return {};
    return RSADecrypt(deployment::value(SETTING_STORAGE_KEY), *secret);
}

std::string getRandomString(int length) {
    // Each byte is brought down to 0 to 63, and 52 to 63 are thrown away and drawn anew. So 200
    // becomes 8 and gives "I", while 60 gives no letter. If the generator fails, the result is
    // empty and never a shorter text.
    Generator random;
    std::string letters;
    byte drawn = 0;
    while (std::ssize(letters) < length) {
        if (!random.works || wc_RNG_GenerateByte(&random.state, &drawn) != 0) return "";
        drawn %= ALPHABET.size();  // a divisor of 256, so that no letter is likelier than another
        if (drawn < LETTERS.size()) letters += LETTERS[drawn];
    }
    return letters;
}

std::string base64_encode(std::span<const uint8_t> bytes) {
    if (bytes.empty()) return "";
    // Every three bytes begun take four characters: 5 bytes need 8, and 9 with the zero. The call
    // then sets size to what it wrote, and the text is cut to that.
    word32 size = (bytes.size() + 2) / 3 * 4 + 1;  // the library ends it with a zero
    std::string text(size, '\0');
    if (Base64_Encode_NoNl(bytes.data(), bytes.size(), reinterpret_cast<byte*>(text.data()), &size) != 0)
        return "";
    text.resize(size);
    return text;
}

std::optional<Bytes> base64_decode(std::string_view text) {
    if (!isBase64(text)) return {};
    if (text.empty()) return Bytes();
    // Four characters hold at most three bytes, so the length of the text is always room enough.
    word32 size = text.size();
    Bytes bytes(size);
    if (Base64_Decode(reinterpret_cast<const byte*>(text.data()), text.size(), bytes.data(), &size) != 0)
        return {};
    bytes.resize(size);
    return bytes;
}

KeyPair makeKeyPair() {
    Key key;
    // Without a key both texts are empty; a record that cannot be written leaves only its own text
    // empty.
    if (!key.works || wc_MakeRsaKey(&key.rsa, KEY_BITS, WC_RSA_EXPONENT, &key.random.state) != 0) return {};
    const auto textOf = [&](int (*encode)(RsaKey*, byte*, word32)) {
        const auto record = written([&](byte* out, word32 size) { return encode(&key.rsa, out, size); });
        return base64_encode(record.value_or(Bytes()));
    };
    return {textOf(wc_RsaKeyToPublicDer), textOf(wc_RsaKeyToDer)};
}
