#include "engine/storage/StoreFile.h"

#include "engine/Log.h"
#include "engine/storage/DataFolder.h"

#include <charconv>
#include <fstream>
#include <iterator>

namespace Engine {

void AppendPiece(std::string& text, std::string_view piece) {
    text.append(std::to_string(piece.size())).append(":").append(piece).append(",");
}

std::optional<std::string_view> TakePiece(std::string_view& text) {
    size_t length = 0;
    const auto [next, error] = std::from_chars(text.data(), text.data() + text.size(), length);
    const auto start = static_cast<size_t>(next - text.data()) + 1;
    if (error != std::errc() || start > text.size() || *next != ':') return {};
    if (length >= text.size() - start || text[start + length] != ',') return {};
    const std::string_view piece = text.substr(start, length);
    text.remove_prefix(start + length + 1);
    return piece;
}

StoreFile::StoreFile(std::string_view name) {
    if (DataFolder::Path().empty()) return;
    m_path = DataFolder::Path() / name;
    Read();
}

void StoreFile::Read() {
    std::ifstream file(m_path, std::ios::binary);
    const std::string content{std::istreambuf_iterator<char>(file), {}};
    std::string_view rest = content;
    while (!rest.empty()) {
        const std::optional<std::string_view> key = TakePiece(rest);
        const std::optional<std::string_view> value = key ? TakePiece(rest) : std::nullopt;
        if (!value) {
            const std::filesystem::path copy = m_path.string() + ".broken";
            std::error_code error;
            std::filesystem::copy_file(m_path, copy, std::filesystem::copy_options::overwrite_existing,
                                       error);
            Log::Error(m_path.string() + " is broken from byte " +
                       std::to_string(content.size() - rest.size()) + " on; what was there is kept in " +
                       copy.string());
            return;
        }
        m_entries.insert_or_assign(std::string(*key), std::string(*value));
    }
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
}

void StoreFile::Write() {
    if (!m_isChanged || m_path.empty()) return;
    std::string content;
    for (const auto& [key, value] : m_entries) {
        AppendPiece(content, key);
        AppendPiece(content, value);
    }
    m_isChanged = !DataFolder::WriteFile(m_path, content);
}

} // namespace Engine
