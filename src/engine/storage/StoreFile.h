#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Appends a piece of text, with its length in front: 5:hello,2:ok,
void AppendPiece(std::string& text, std::string_view piece);
// Removes the first piece from the text and returns it; nothing when the text doesn't start with a whole one.
std::optional<std::string_view> TakePiece(std::string_view& text);

// Texts under keys, all in one file of the data folder, so that a key never becomes part of a path. The file
// starts with a checksum, and its previous version is kept beside it: if it gets damaged, only the latest
// changes are lost.
class StoreFile {
public:
    explicit StoreFile(std::string_view name);

    const std::string* Find(std::string_view key) const; // null when there is no entry
    std::vector<std::string> Keys() const;

    void Set(std::string_view key, std::string value);
    void Delete(std::string_view key);
    void DeleteAll();
    // Writes the changes to disk, if there are any; false when that fails.
    bool Write();

private:
    bool Read(const std::filesystem::path& file); // false when it is damaged; reads what is left of it
    std::filesystem::path PathWithSuffix(const char* ending) const;

    std::filesystem::path m_path; // empty: memory only
    bool m_isWhole = false;       // the file on disk is undamaged
    std::map<std::string, std::string, std::less<>> m_entries;
    bool m_isChanged = false;
};

} // namespace Engine
