#include "engine/security/Rijndael.h"

#include <stdexcept>

namespace Engine {
namespace {

constexpr size_t KeyLength = 32;

// Multiplication in GF(256), the finite field that the cipher uses.
constexpr uint8_t Double(uint8_t value) {
    return static_cast<uint8_t>(value << 1 ^ (value & 0x80 ? 0x1b : 0));
}
constexpr uint8_t Times(uint8_t value, int factor) {
    uint8_t product = 0;
    for (; factor; factor >>= 1, value = Double(value))
        if (factor & 1) product ^= value;
    return product;
}

struct SubstitutionTables {
    std::array<uint8_t, 256> Encipher{}, Decipher{};
};
// Replaces each byte by its inverse, mixed with four rotations of itself and a constant.
constexpr SubstitutionTables Substitution = [] {
    constexpr uint8_t Constant = 0x63;
    SubstitutionTables tables;
    // The powers of 3 are all elements except 0, and the same powers of 0xf6 are their inverses.
    uint8_t power = 1, inverse = 1;
    do {
        power = Times(power, 3);
        inverse = Times(inverse, 0xf6);
        uint8_t value = inverse ^ Constant;
        for (int bits = 1; bits <= 4; ++bits)
            value ^= static_cast<uint8_t>(inverse << bits | inverse >> (8 - bits));
        tables.Encipher[power] = value;
    } while (power != 1);
    tables.Encipher[0] = Constant; // 0 has no inverse
    for (size_t i = 0; i < 256; ++i) tables.Decipher[tables.Encipher[i]] = static_cast<uint8_t>(i);
    return tables;
}();

void Substitute(auto& block, const std::array<uint8_t, 256>& table) {
    for (uint8_t& byte : block) byte = table[byte];
}

// Multiplies each column by a circulant matrix with these factors in its first row.
void MixColumns(auto& block, const std::array<int, 4>& factors) {
    for (size_t column = 0; column < block.size(); column += 4) {
        std::array<uint8_t, 4> mixed{};
        for (size_t row = 0; row < 4; ++row)
            for (size_t i = 0; i < 4; ++i) mixed[row] ^= Times(block[column + i], factors[(i + 4 - row) % 4]);
        std::copy(mixed.begin(), mixed.end(), block.begin() + static_cast<ptrdiff_t>(column));
    }
}

} // namespace

// Derives a key for each round: the given key comes first, and each further word depends on those before it.
Rijndael::Rijndael(std::string_view key, std::string_view vector) : m_vector(vector) {
    if (key.size() != KeyLength || (vector.size() != 16 && vector.size() != 32))
        throw std::invalid_argument("the key or the vector has the wrong length");
    std::copy(key.begin(), key.end(), m_keys.begin());
    uint8_t roundConstant = 1;
    // The start and each round take a key as long as a block.
    for (size_t at = KeyLength; at < vector.size() * (Rounds + 1); at += 4) {
        std::array<uint8_t, 4> word;
        std::copy_n(m_keys.begin() + static_cast<ptrdiff_t>(at - 4), 4, word.begin());
        if (at % KeyLength == 0) {
            word = {word[1], word[2], word[3], word[0]};
            Substitute(word, Substitution.Encipher);
            word[0] ^= roundConstant;
            roundConstant = Double(roundConstant);
        } else if (at % KeyLength == KeyLength / 2) {
            Substitute(word, Substitution.Encipher);
        }
        for (size_t i = 0; i < 4; ++i) m_keys[at + i] = m_keys[at + i - KeyLength] ^ word[i];
    }
}

void Rijndael::AddKey(Block& block, size_t round) const {
    for (size_t i = 0; i < m_vector.size(); ++i) block[i] ^= m_keys[round * m_vector.size() + i];
}

void Rijndael::ShiftRows(Block& block, bool isBack) const {
    const size_t columns = m_vector.size() / 4;
    const bool isLargeBlock = m_vector.size() == LargestBlock;
    const std::array<size_t, 4> steps =
        isLargeBlock ? std::array<size_t, 4>{0, 1, 3, 4} : std::array<size_t, 4>{0, 1, 2, 3};
    const Block before = block;
    for (size_t column = 0; column < columns; ++column)
        for (size_t row = 0; row < 4; ++row) {
            const size_t other = (column + steps[row]) % columns;
            if (isBack)
                block[other * 4 + row] = before[column * 4 + row];
            else
                block[column * 4 + row] = before[other * 4 + row];
        }
}

void Rijndael::EncipherBlock(Block& block) const {
    AddKey(block, 0);
    for (size_t round = 1; round <= Rounds; ++round) {
        Substitute(block, Substitution.Encipher);
        ShiftRows(block, /*isBack=*/false);
        if (round < Rounds) MixColumns(block, {2, 3, 1, 1});
        AddKey(block, round);
    }
}

void Rijndael::DecipherBlock(Block& block) const {
    for (size_t round = Rounds; round >= 1; --round) {
        AddKey(block, round);
        if (round < Rounds) MixColumns(block, {14, 11, 13, 9});
        ShiftRows(block, /*isBack=*/true);
        Substitute(block, Substitution.Decipher);
    }
    AddKey(block, 0);
}

// Pads the last block with bytes whose value is the number of padding bytes.
std::string Rijndael::Encipher(std::string_view text) const {
    const size_t blockLength = m_vector.size();
    const size_t padding = blockLength - text.size() % blockLength;
    std::string bytes(text);
    bytes.append(padding, static_cast<char>(padding));
    std::string_view previous = m_vector;
    for (size_t at = 0; at < bytes.size(); at += blockLength) {
        Block block{};
        for (size_t i = 0; i < blockLength; ++i) block[i] = static_cast<uint8_t>(bytes[at + i] ^ previous[i]);
        EncipherBlock(block);
        std::copy_n(block.begin(), blockLength, bytes.begin() + static_cast<ptrdiff_t>(at));
        previous = std::string_view(bytes).substr(at, blockLength);
    }
    return bytes;
}

std::optional<std::string> Rijndael::Decipher(std::string_view bytes) const {
    const size_t blockLength = m_vector.size();
    if (bytes.empty() || bytes.size() % blockLength != 0) return {};
    std::string text(bytes);
    std::string_view previous = m_vector;
    for (size_t at = 0; at < bytes.size(); at += blockLength) {
        Block block{};
        std::copy_n(bytes.begin() + static_cast<ptrdiff_t>(at), blockLength, block.begin());
        DecipherBlock(block);
        for (size_t i = 0; i < blockLength; ++i) text[at + i] = static_cast<char>(block[i] ^ previous[i]);
        previous = bytes.substr(at, blockLength);
    }

    const auto padding = static_cast<uint8_t>(text.back());
    if (padding == 0 || padding > blockLength) return {};
    const size_t end = text.size() - padding;
    const bool isPadded = text.find_first_not_of(text.back(), end) == std::string::npos;
    if (!isPadded) return {};
    text.resize(end);
    return text;
}

} // namespace Engine
