#pragma once

#include "engine/data/Bytes.h"

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Engine {

// Maps a file into memory. Throws BrokenBytes if it is missing or empty, or if the disk fails.
SharedBytes MapFile(const std::filesystem::path& file);

// A file of named entries, the format of bundles and built-in resources: a table, then the entries' bytes. A
// file may come from anywhere, so everything in it is checked; broken data throws BrokenBytes. Reading is
// safe on any thread.
class Pack {
public:
    struct Entry {
        std::string Name;
        std::string Kind;
        bool IsCompressed = false;
        uint32_t Size = 0; // uncompressed
        std::span<const std::byte> Stored;
    };

    static std::shared_ptr<const Pack> Open(const std::filesystem::path& file);
    static std::shared_ptr<const Pack> Open(SharedBytes bytes);

    const std::string& Name() const { return m_name; }
    const std::vector<Entry>& Entries() const { return m_entries; }
    // Ignores case. Null when there is none of that name and kind.
    const Entry* Find(std::string_view name, std::string_view kind) const;

    SharedBytes Read(const Entry& entry) const;

private:
    explicit Pack(SharedBytes bytes);

    SharedBytes m_bytes;
    std::string m_name;
    std::vector<Entry> m_entries;
    std::unordered_map<std::string, size_t> m_places; // by kind and name in lower case
};

// Bytes as a pack stores them: compressed if that saves more than a tenth.
struct StoredBytes {
    bool IsCompressed = false;
    uint32_t Size = 0; // uncompressed
    std::vector<std::byte> Bytes;

    static StoredBytes Make(std::span<const std::byte> bytes);
};

// Collects entries and writes them as one pack. The same entries always give the same bytes.
class PackWriter {
public:
    explicit PackWriter(std::string name) : m_name(std::move(name)) {}

    void Add(std::string name, std::string kind, std::span<const std::byte> bytes) {
        Add(std::move(name), std::move(kind), StoredBytes::Make(bytes));
    }
    void Add(std::string name, std::string kind, StoredBytes bytes) {
        m_entries.push_back({std::move(name), std::move(kind), std::move(bytes)});
    }
    std::vector<std::byte> Write() const;

private:
    struct Entry {
        std::string Name, Kind;
        StoredBytes Content;
    };

    std::string m_name;
    std::vector<Entry> m_entries;
};

} // namespace Engine
