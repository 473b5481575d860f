#include "engine/storage/StoreFile.h"

#include "engine/Log.h"
#include "engine/data/Digest.h"
#include "engine/storage/DataFolder.h"

#include <charconv>
#include <fstream>
#include <iterator>

namespace Engine {
namespace {

constexpr const char* LastGood = ".last";
constexpr const char* Broken = ".broken";

// The checksum's line, such as "#1a2b3c4d". Files of older versions have none.
std::string ChecksumLine(std::string_view content) {
    char line[16];
    const int length = std::snprintf(line, sizeof line, "#%08x\n", ChecksumOf(content));
    return {line, static_cast<size_t>(length)};
}

} // namespace

void AppendPiece(std::string& text, std::string_view piece) {
    text.append(std::to_string(piece.size())).append(":").append(piece).append(",");
}

std::optional<std::string_view> TakePiece(std::string_view& text) {
    size_t length = 0; // the 5 in "5:hello,"
    const auto [colon, error] = std::from_chars(text.data(), text.data() + text.size(), length);
    const auto start = static_cast<size_t>(colon - text.data()) + 1;
    if (error != std::errc() || start > text.size() || *colon != ':') return {};
    if (length >= text.size() - start || text[start + length] != ',') return {};
    const std::string_view piece = text.substr(start, length);
    text.remove_prefix(start + length + 1);
    return piece;
}

StoreFile::StoreFile(std::string_view name) {
    if (DataFolder::Path().empty()) return;
    m_path = DataFolder::Path() / name;
    try {
        m_isWhole = Read(m_path);
    } catch (const std::ios_base::failure&) { // a disk error, perhaps a brief one: don't start empty
        if (!Read(PathWithSuffix(LastGood))) throw;
        m_isChanged = true;
        Log::Error(m_path.string() + " can't be read; using the previous version");
        return;
    }
    if (m_isWhole) return;
    std::error_code error;
    const bool isNew =
        !std::filesystem::exists(m_path, error) && !std::filesystem::exists(PathWithSuffix(LastGood));
    if (isNew) return;

    std::filesystem::copy_file(m_path, PathWithSuffix(Broken),
                               std::filesystem::copy_options::overwrite_existing, error);
    auto readableEntries = std::exchange(m_entries, {});
    const bool hasLastGood = Read(PathWithSuffix(LastGood));
    if (!hasLastGood) m_entries = std::move(readableEntries);
    m_isChanged = true;
    Log::Error(m_path.string() + " is damaged, and was copied to " + PathWithSuffix(Broken).string() + "; " +
               (hasLastGood ? "using the previous version" : "using what can still be read"));
}

std::filesystem::path StoreFile::PathWithSuffix(const char* ending) const {
    return m_path.string() + ending;
}

bool StoreFile::Read(const std::filesystem::path& path) {
    std::ifstream file(path, std::ios::binary);
    const std::string content{std::istreambuf_iterator<char>(file), {}};
    std::string_view rest = content;
    bool isWhole = !content.empty();
    if (content.starts_with('#')) {
        const size_t lineLength = ChecksumLine({}).size(); // the same for every content
        rest.remove_prefix(std::min(lineLength, rest.size()));
        isWhole = content.starts_with(ChecksumLine(rest));
    }
    while (!rest.empty()) {
        const std::optional<std::string_view> key = TakePiece(rest);
        const std::optional<std::string_view> value = key ? TakePiece(rest) : std::nullopt;
        if (!value) return false;
        m_entries.insert_or_assign(std::string(*key), std::string(*value));
    }
    return isWhole;
}

const std::string* StoreFile::Find(std::string_view key) const {
    const auto entry = m_entries.find(key);
    return entry == m_entries.end() ? nullptr : &entry->second;
}

std::vector<std::string> StoreFile::Keys() const {
    std::vector<std::string> keys;
    keys.reserve(m_entries.size());
    for (const auto& [key, value] : m_entries) keys.push_back(key);
    return keys;
}

void StoreFile::Set(std::string_view key, std::string value) {
    const auto entry = m_entries.find(key);
    if (entry != m_entries.end() && entry->second == value) return;
    m_entries.insert_or_assign(std::string(key), std::move(value));
    m_isChanged = true;
}

void StoreFile::Delete(std::string_view key) {
    const auto entry = m_entries.find(key);
    if (entry == m_entries.end()) return;
    m_entries.erase(entry);
    m_isChanged = true;
}

void StoreFile::DeleteAll() {
    m_isChanged = m_isChanged || !m_entries.empty();
    m_entries.clear();
    m_isWhole = false; // so that Write makes no backup of the deleted entries
    std::error_code error;
    for (const char* ending : {LastGood, Broken})
        if (!m_path.empty()) std::filesystem::remove(PathWithSuffix(ending), error);
}

bool StoreFile::Write() {
    if (!m_isChanged || m_path.empty()) return true;
    std::string content;
    for (const auto& [key, value] : m_entries) {
        AppendPiece(content, key);
        AppendPiece(content, value);
    }
    std::error_code error;
    // A damaged file must not replace the last good one.
    if (m_isWhole)
        std::filesystem::copy_file(m_path, PathWithSuffix(LastGood),
                                   std::filesystem::copy_options::overwrite_existing, error);
    if (!DataFolder::WriteFile(m_path, ChecksumLine(content) + content)) return false;
    m_isWhole = true;
    m_isChanged = false;
    return true;
}

} // namespace Engine
