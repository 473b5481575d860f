#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// The cipher of which AES is the kind with blocks of 16 bytes; OpenSSL has no others. In CBC mode, with a key
// of 32 bytes and a vector as long as a block, which has 16 or 32.
class Rijndael {
public:
    // Raises std::invalid_argument for other lengths.
    Rijndael(std::string_view key, std::string_view vector);

    std::string Encipher(std::string_view text) const;
    std::optional<std::string> Decipher(std::string_view bytes) const; // nothing under another key

private:
    static constexpr size_t Rounds = 14, LargestBlock = 32;
    using Block = std::array<uint8_t, LargestBlock>; // column after column

    void AddKey(Block& block, size_t round) const;
    void ShiftRows(Block& block, bool isBack) const;
    void EncipherBlock(Block& block) const;
    void DecipherBlock(Block& block) const;

    std::string m_vector;
    std::array<uint8_t, LargestBlock*(Rounds + 1)> m_keys{};
};

} // namespace Engine
