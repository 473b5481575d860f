#include "engine/security/Rijndael.h"

#include "engine/security/Ciphers.h"

#include <gtest/gtest.h>

namespace {

std::string Bytes(std::string_view hex) {
    std::string bytes;
    for (size_t i = 0; i < hex.size(); i += 2)
        bytes.push_back(static_cast<char>(std::stoi(std::string(hex.substr(i, 2)), nullptr, 16)));
    return bytes;
}

const std::string Key = Bytes("2b7e151628aed2a6abf7158809cf4f3c762e7160f38b4da56a784d9045190cfe");

TEST(RijndaelTest, MatchesAesForShortBlocks) {
    const std::string vector = "a vector of 16 b";
    const Engine::Rijndael cipher(Key, vector);
    const Engine::Aes256 aes{Key, vector};
    for (const size_t length : {0, 1, 15, 16, 17, 1000}) {
        const std::string text(length, 'x');
        EXPECT_EQ(cipher.Encipher(text), aes.Encipher(text)) << length;
        EXPECT_EQ(cipher.Decipher(aes.Encipher(text)), text) << length;
    }
}

TEST(RijndaelTest, LongBlocks) {
    const Engine::Rijndael cipher(Key, std::string(32, '\0'));
    const std::string text = Bytes("3243f6a8885a308d313198a2e03707344a4093822299f31d0082efa98ec4e6c8");
    const std::string bytes = cipher.Encipher(text);
    EXPECT_EQ(bytes.substr(0, 32), Bytes("a49406115dfb30a40418aafa4869b7c6a886ff31602a7dd19c889dc64f7e4e7a"));
    EXPECT_EQ(cipher.Decipher(bytes), text);

    const Engine::Rijndael other(std::string(32, 'k'), std::string(32, '\0'));
    EXPECT_FALSE(other.Decipher(bytes));
    EXPECT_FALSE(cipher.Decipher(bytes.substr(1)));
    EXPECT_FALSE(cipher.Decipher(""));
}

} // namespace
