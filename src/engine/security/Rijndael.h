#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// The cipher behind AES, in CBC mode. AES, the only form that OpenSSL has, uses blocks of 16 bytes; here they
// can also have 32. The key has 32 bytes, and the initialisation vector is as long as a block.
class Rijndael {
public:
    // Throws std::invalid_argument for other lengths.
    Rijndael(std::string_view key, std::string_view vector);

    std::string Encipher(std::string_view text) const;
    // Returns nothing when the padding is wrong. That reveals nearly every wrong key, but not all.
    std::optional<std::string> Decipher(std::string_view bytes) const;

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
