#pragma once

#include <cstddef>
#include <cstring>
#include <memory>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace Engine {

class BrokenBytes : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// Reads our binary formats: numbers are little-endian, and each text is preceded by its length. Reading
// beyond the end throws BrokenBytes.
class ByteReader {
public:
    explicit ByteReader(std::span<const std::byte> bytes) : m_left(bytes) {}

    size_t Left() const { return m_left.size(); }

    std::span<const std::byte> Take(size_t count) {
        if (count > m_left.size()) throw BrokenBytes("unexpected end of data");
        const std::span<const std::byte> taken = m_left.first(count);
        m_left = m_left.subspan(count);
        return taken;
    }
    template <class T>
        requires(std::is_arithmetic_v<T>)
    T Number() {
        T number;
        std::memcpy(&number, Take(sizeof(T)).data(), sizeof(T));
        return number;
    }
    std::string_view Text() {
        const std::span<const std::byte> text = Take(Number<uint32_t>());
        return {reinterpret_cast<const char*>(text.data()), text.size()};
    }
    // Reads the number of elements that follow. It is checked against the bytes left, so that a false number
    // can't claim too much memory.
    size_t Count(size_t leastBytesEach) {
        const size_t count = Number<uint32_t>();
        if (count > m_left.size() / leastBytesEach) throw BrokenBytes("a count is larger than the data left");
        return count;
    }

private:
    std::span<const std::byte> m_left;
};

class ByteWriter {
public:
    template <class T>
        requires(std::is_arithmetic_v<T>)
    void Number(std::type_identity_t<T> number) { Bytes(std::as_bytes(std::span(&number, 1))); }
    void Text(std::string_view text) {
        Number<uint32_t>(static_cast<uint32_t>(text.size()));
        Bytes(std::as_bytes(std::span(text)));
    }
    void Bytes(std::span<const std::byte> bytes) {
        m_written.insert(m_written.end(), bytes.begin(), bytes.end());
    }

    const std::vector<std::byte>& Written() const { return m_written; }
    std::vector<std::byte> Take() { return std::move(m_written); }

private:
    std::vector<std::byte> m_written;
};

// A read-only part of a file or of memory. Stays valid as long as any copy exists, on any thread.
struct SharedBytes {
    std::span<const std::byte> View;
    std::shared_ptr<const void> Owner;

    SharedBytes() = default;
    SharedBytes(std::span<const std::byte> view, std::shared_ptr<const void> owner)
        : View(view), Owner(std::move(owner)) {}
    explicit SharedBytes(std::vector<std::byte> bytes) {
        const auto owned = std::make_shared<const std::vector<std::byte>>(std::move(bytes));
        View = *owned;
        Owner = owned;
    }

    std::string_view Text() const { return {reinterpret_cast<const char*>(View.data()), View.size()}; }
};

} // namespace Engine
