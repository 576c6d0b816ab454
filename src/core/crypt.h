// The short secrets of the client: the password on its way to the server, and values in the settings store.
// Both are encrypted with RSA (PKCS #1 v1.5). The keys are settings (core/deployment.h), each the base64 text
// of a DER record; without its key an operation gives nothing. Any thread.
#pragma once
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

using Bytes = std::vector<uint8_t>;

// The server's public key (SubjectPublicKeyInfo), for passwords.
inline constexpr const char* SETTING_SERVER_PUBLIC_KEY = "server_public_key";
// The app's own private key (PKCS #1, which holds the public half too), for stored values.
inline constexpr const char* SETTING_STORAGE_KEY = "storage_private_key";

// For the password field of a login. Empty on failure, and for a password that has not 1 to 64 bytes.
Bytes RSAEncrypt(std::string_view password);

// Wraps a text of up to 117 bytes for the settings store, and unwraps it. The wrapped form is base64, not
// hex.
std::optional<std::string> getEncryptedPasswordHex(std::string_view text);
std::optional<std::string> getStringFromEncryptedHex(std::string_view wrapped);

// Letters of both cases that nobody can foresee: the password of a token login.
std::string getRandomString(int length);

std::string base64_encode(std::span<const uint8_t> bytes);
std::optional<Bytes> base64_decode(std::string_view text);  // nothing for a text that is not base64

// What the operations above are made of, for whoever plays the server.
struct KeyPair {
    std::string publicKey, privateKey;
};

KeyPair makeKeyPair();  // 1024 bits
std::optional<std::string> RSADecrypt(std::string_view privateKey, std::span<const uint8_t> secret);
