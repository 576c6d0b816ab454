/*
 * Checks Base64, the encryption of passwords for the server, the wrapping of values for storage
 * and the random passwords. A password can be opened with the server's private key but not with
 * the call that opens stored values, which uses a key from the settings. The client has to be
 * given its keys before anything can be encrypted.
 */
#include "core/crypt.h"

#include "engine/files/settings.h"
#include "host/practice/answers.h"
#include "support/engine_test.h"

using CryptTest = EngineTest;

TEST_F(CryptTest, Base64GoesBothWaysAndRefusesAllElse) {
    // One, two and three bytes end in two, one and no padding signs, and the last text uses both +
    // and /.
    const std::pair<Bytes, std::string> pairs[] = {
        {{}, ""}, {{'f'}, "Zg=="}, {{'f', 'o'}, "Zm8="}, {{0xFB, 0xFF, 0xFE}, "+//+"}};
    for (const auto& [bytes, text] : pairs) {
        EXPECT_EQ(base64_encode(bytes), text);
        EXPECT_EQ(base64_decode(text), bytes);
    }
    // In turn: a wrong length, a letter outside ASCII, a space, too much padding, and padding in
    // the middle.
    for (const char* text : {"Zm9vY", "Zm\xC3\xA4", "Zm 8", "Z===", "Zg==Zg=="})
        EXPECT_FALSE(base64_decode(text)) << text;
}

TEST_F(CryptTest, OnlyTheServerReadsAPassword) {
    EXPECT_TRUE(RSAEncrypt("secret").empty()) << "without a key";
    practice::giveKeysToClient();
    // 64 characters is the most that is taken; one more gives an empty result, as does an empty
    // password.
    const std::string longest(64, 'p');
    const Bytes secret = RSAEncrypt(longest);
    EXPECT_EQ(secret.size(), 128u);
    EXPECT_EQ(RSADecrypt(practice::serverKeys().privateKey, secret), longest);
    EXPECT_NE(getStringFromEncryptedHex(base64_encode(secret)), longest);
    EXPECT_TRUE(RSAEncrypt(longest + "p").empty());
    EXPECT_TRUE(RSAEncrypt("").empty());
}

TEST_F(CryptTest, StoredValuesComeBackWithTheirOwnKeyOnly) {
    practice::giveKeysToClient();
    const std::string longest(117, 'v');
    const std::string wrapped = getEncryptedPasswordHex(longest).value();
    // 128 encrypted bytes make 43 groups of four characters in Base64, which is 172.
    EXPECT_EQ(wrapped.size(), 172u);
    EXPECT_NE(getEncryptedPasswordHex(longest), wrapped);
    EXPECT_EQ(getStringFromEncryptedHex(wrapped), longest);
    EXPECT_FALSE(getEncryptedPasswordHex(longest + "v"));
    // Four characters are one whole Base64 group, so the rest still decodes and has to be refused
    // by the decryption.
    EXPECT_FALSE(getStringFromEncryptedHex(wrapped.substr(4)));

    settings().setText(SETTING_STORAGE_KEY, "AAAA");
    EXPECT_FALSE(getStringFromEncryptedHex(wrapped));
}

TEST_F(CryptTest, RandomPasswordsAreLettersAndDiffer) {
    const std::string password = getRandomString(12);
    EXPECT_EQ(std::ranges::count_if(password, isalpha), 12);
    EXPECT_NE(password, getRandomString(12));
}
