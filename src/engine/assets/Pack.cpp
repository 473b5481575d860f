#include "engine/assets/Pack.h"

#include "engine/text/Utf.h"

#include <zstd.h>

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

namespace Engine {
namespace {

constexpr std::string_view Mark = "VELPACK1";
constexpr uint32_t LargestEntry = 64u << 20;
constexpr int CompressionLevel = 6;

std::string Key(std::string_view name, std::string_view kind) {
    return std::string(kind) + '\n' + LowerCase(name);
}

// Reads the whole file. Without this check, a disk error in a mapped file would crash the program.
bool IsReadable(int file) {
    char piece[64 * 1024];
    ssize_t count = 0;
    do count = read(file, piece, sizeof piece);
    while (count > 0);
    return count == 0;
}

} // namespace

SharedBytes MapFile(const std::filesystem::path& file) {
    const int handle = open(file.c_str(), O_RDONLY | O_CLOEXEC);
    if (handle < 0) throw BrokenBytes(std::strerror(errno));
    struct stat state {};
    const size_t size =
        fstat(handle, &state) == 0 && S_ISREG(state.st_mode) ? static_cast<size_t>(state.st_size) : 0;
    const bool isValid = size > 0 && IsReadable(handle);
    void* start = isValid ? mmap(nullptr, size, PROT_READ, MAP_PRIVATE, handle, 0) : MAP_FAILED;
    close(handle);
    if (start == MAP_FAILED) throw BrokenBytes("the file is empty or unreadable");
    std::shared_ptr<const void> owner(start, [size](void* mapped) { munmap(mapped, size); });
    return {{static_cast<const std::byte*>(start), size}, std::move(owner)};
}

std::shared_ptr<const Pack> Pack::Open(const std::filesystem::path& file) {
    return Open(MapFile(file));
}

std::shared_ptr<const Pack> Pack::Open(SharedBytes bytes) {
    return std::shared_ptr<const Pack>(new Pack(std::move(bytes)));
}

Pack::Pack(SharedBytes bytes) : m_bytes(std::move(bytes)) {
    ByteReader file(m_bytes.View);
    const std::span<const std::byte> mark = file.Take(std::min(Mark.size(), file.Left()));
    if (!std::ranges::equal(mark, std::as_bytes(std::span(Mark)))) throw BrokenBytes("the file isn't a pack");
    ByteReader table(file.Take(file.Number<uint32_t>()));
    m_name = table.Text();
    // The lengths of two texts, a flag and two numbers.
    constexpr size_t LeastBytesEach = 4 * sizeof(uint32_t) + sizeof(uint8_t);
    const size_t count = table.Count(LeastBytesEach);
    m_entries.reserve(count);
    for (size_t index = 0; index < count; ++index) {
        Entry entry;
        entry.Name = table.Text();
        entry.Kind = table.Text();
        entry.IsCompressed = table.Number<uint8_t>() != 0;
        entry.Size = table.Number<uint32_t>();
        entry.Stored = file.Take(table.Number<uint32_t>()); // what follows the table, in the same order
        if (entry.Size > LargestEntry || (!entry.IsCompressed && entry.Size != entry.Stored.size()))
            throw BrokenBytes("entry " + entry.Name + " has an invalid size");
        if (!m_places.emplace(Key(entry.Name, entry.Kind), index).second)
            throw BrokenBytes("entry " + entry.Name + " exists twice");
        m_entries.push_back(std::move(entry));
    }
}

const Pack::Entry* Pack::Find(std::string_view name, std::string_view kind) const {
    const auto found = m_places.find(Key(name, kind));
    return found == m_places.end() ? nullptr : &m_entries[found->second];
}

SharedBytes Pack::Read(const Entry& entry) const {
    if (!entry.IsCompressed) return {entry.Stored, m_bytes.Owner};
    const std::shared_ptr<std::byte[]> bytes = std::make_shared_for_overwrite<std::byte[]>(entry.Size);
    const size_t size = ZSTD_decompress(bytes.get(), entry.Size, entry.Stored.data(), entry.Stored.size());
    if (size != entry.Size) throw BrokenBytes("its compressed data is damaged");
    return {{bytes.get(), size}, bytes};
}

StoredBytes StoredBytes::Make(std::span<const std::byte> bytes) {
    if (bytes.size() > LargestEntry) throw std::length_error("the asset is too large for a pack");
    std::vector<std::byte> stored(ZSTD_compressBound(bytes.size()));
    const size_t compressedSize =
        ZSTD_compress(stored.data(), stored.size(), bytes.data(), bytes.size(), CompressionLevel);
    // Compressed only if that saves more than a tenth.
    const bool isWorthIt = !ZSTD_isError(compressedSize) && compressedSize < bytes.size() - bytes.size() / 10;
    if (isWorthIt)
        stored.resize(compressedSize);
    else
        stored.assign(bytes.begin(), bytes.end());
    stored.shrink_to_fit();
    return {
        .IsCompressed = isWorthIt, .Size = static_cast<uint32_t>(bytes.size()), .Bytes = std::move(stored)};
}

std::vector<std::byte> PackWriter::Write() const {
    ByteWriter table;
    table.Text(m_name);
    table.Number<uint32_t>(static_cast<uint32_t>(m_entries.size()));
    for (const Entry& entry : m_entries) {
        table.Text(entry.Name);
        table.Text(entry.Kind);
        table.Number<uint8_t>(entry.Content.IsCompressed);
        table.Number<uint32_t>(entry.Content.Size);
        table.Number<uint32_t>(static_cast<uint32_t>(entry.Content.Bytes.size()));
    }
    ByteWriter file;
    file.Bytes(std::as_bytes(std::span(Mark)));
    file.Number<uint32_t>(static_cast<uint32_t>(table.Written().size()));
    file.Bytes(table.Written());
    for (const Entry& entry : m_entries) file.Bytes(entry.Content.Bytes);
    return file.Take();
}

} // namespace Engine
