#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Pieces of text one after the other, each with its length in front: 5:hello,2:ok,
void AppendPiece(std::string& text, std::string_view piece);
// Takes the first piece off the text; nothing when it does not start with a whole one.
std::optional<std::string_view> TakePiece(std::string_view& text);

// Texts under keys, all in one file of the data folder, so that a key never becomes part of a path. It begins
// with a checksum, and the file that it replaced stays beside it: a damaged one costs what came last, no
// more.
class StoreFile {
public:
    explicit StoreFile(std::string_view name);

    const std::string* Find(std::string_view key) const; // null when there is no entry
    std::vector<std::string> Keys() const;

    void Set(std::string_view key, std::string value);
    void Delete(std::string_view key);
    void DeleteAll();
    // Puts the changes on the disk, if there are any. False when they can't be kept there.
    bool Write();

private:
    bool Read(const std::filesystem::path& file); // false when it is damaged; then what is left is taken
    std::filesystem::path Beside(const char* ending) const;

    std::filesystem::path m_path; // empty: memory only
    bool m_isWhole = false;       // what lies there
    std::map<std::string, std::string, std::less<>> m_entries;
    bool m_isChanged = false;
};

} // namespace Engine
