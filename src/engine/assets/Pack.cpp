#include "engine/assets/Pack.h"

#include <zlib.h>

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

namespace Engine {
namespace {

constexpr std::string_view Mark = "VELPACK1";
constexpr uint32_t LargestEntry = 256u << 20;
constexpr size_t MostInflation = 1032; // deflate can't do better

std::string Key(std::string_view name, std::string_view kind) {
    std::string key(kind);
    key += '\n';
    for (const char c : name) key += c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c;
    return key;
}

SharedBytes MapFile(const std::filesystem::path& file) {
    const int handle = open(file.c_str(), O_RDONLY | O_CLOEXEC);
    if (handle < 0) throw BrokenBytes(std::strerror(errno));
    struct stat state {};
    const size_t size =
        fstat(handle, &state) == 0 && S_ISREG(state.st_mode) ? static_cast<size_t>(state.st_size) : 0;
    void* start = size ? mmap(nullptr, size, PROT_READ, MAP_PRIVATE, handle, 0) : MAP_FAILED;
    close(handle);
    if (start == MAP_FAILED) throw BrokenBytes("it is empty or can't be read");
    std::shared_ptr<const void> owner(start, [size](void* mapped) { munmap(mapped, size); });
    return {{static_cast<const std::byte*>(start), size}, std::move(owner)};
}

} // namespace

std::shared_ptr<const Pack> Pack::Open(const std::filesystem::path& file) {
    return Open(MapFile(file));
}

std::shared_ptr<const Pack> Pack::Open(SharedBytes bytes) {
    return std::shared_ptr<const Pack>(new Pack(std::move(bytes)));
}

Pack::Pack(SharedBytes bytes) : m_bytes(std::move(bytes)) {
    ByteReader file(m_bytes.View);
    const std::span<const std::byte> mark = file.Take(std::min(Mark.size(), file.Left()));
    if (!std::ranges::equal(mark, std::as_bytes(std::span(Mark)))) throw BrokenBytes("it is no pack");
    ByteReader table(file.Take(file.Number<uint32_t>()));
    m_name = table.Text();
    const size_t count = table.Count(17);
    m_entries.reserve(count);
    for (size_t index = 0; index < count; ++index) {
        Entry entry;
        entry.Name = table.Text();
        entry.Kind = table.Text();
        entry.IsDeflated = table.Number<uint8_t>() != 0;
        entry.Size = table.Number<uint32_t>();
        entry.Stored = file.Take(table.Number<uint32_t>());
        const size_t most = entry.Stored.size() * (entry.IsDeflated ? MostInflation : 1);
        if (entry.Size > std::min<size_t>(most, LargestEntry) ||
            (!entry.IsDeflated && entry.Size != entry.Stored.size()))
            throw BrokenBytes("entry " + entry.Name + " has an impossible size");
        if (!m_places.emplace(Key(entry.Name, entry.Kind), index).second)
            throw BrokenBytes("entry " + entry.Name + " is there twice");
        m_entries.push_back(std::move(entry));
    }
}

const Pack::Entry* Pack::Find(std::string_view name, std::string_view kind) const {
    const auto found = m_places.find(Key(name, kind));
    return found == m_places.end() ? nullptr : &m_entries[found->second];
}

SharedBytes Pack::Read(const Entry& entry) const {
    if (!entry.IsDeflated) return {entry.Stored, m_bytes.Owner};
    std::vector<std::byte> bytes(entry.Size);
    uLongf size = entry.Size;
    const int result = uncompress(reinterpret_cast<Bytef*>(bytes.data()), &size,
                                  reinterpret_cast<const Bytef*>(entry.Stored.data()), entry.Stored.size());
    if (result != Z_OK || size != entry.Size) throw BrokenBytes("its deflated bytes are damaged");
    return SharedBytes(std::move(bytes));
}

void PackWriter::Add(std::string name, std::string kind, std::span<const std::byte> bytes) {
    if (bytes.size() > LargestEntry) throw BrokenBytes(name + " is too large for a pack");
    uLongf size = compressBound(bytes.size());
    std::vector<std::byte> deflated(size);
    const bool worked = compress2(reinterpret_cast<Bytef*>(deflated.data()), &size,
                                  reinterpret_cast<const Bytef*>(bytes.data()), bytes.size(), 6) == Z_OK;
    const bool helps = worked && size < bytes.size() - bytes.size() / 10;
    deflated.resize(size);
    if (!helps) deflated.assign(bytes.begin(), bytes.end());
    m_entries.push_back(
        {std::move(name), std::move(kind), helps, static_cast<uint32_t>(bytes.size()), std::move(deflated)});
}

std::vector<std::byte> PackWriter::Write() const {
    ByteWriter table;
    table.Text(m_name);
    table.Number<uint32_t>(static_cast<uint32_t>(m_entries.size()));
    for (const Entry& entry : m_entries) {
        table.Text(entry.Name);
        table.Text(entry.Kind);
        table.Number<uint8_t>(entry.IsDeflated);
        table.Number<uint32_t>(entry.Size);
        table.Number<uint32_t>(static_cast<uint32_t>(entry.Stored.size()));
    }
    ByteWriter file;
    file.Bytes(std::as_bytes(std::span(Mark)));
    file.Number<uint32_t>(static_cast<uint32_t>(table.Written().size()));
    file.Bytes(table.Written());
    for (const Entry& entry : m_entries) file.Bytes(entry.Stored);
    return file.Take();
}

} // namespace Engine
