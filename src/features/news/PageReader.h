#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Gui::Information {

// Extracts the readable parts of a web page, in order: headings, paragraphs, dates, list entries and links.
// It supports no more HTML than that. Scripts, styles, pictures and frames are skipped, and malformed markup
// becomes text or is dropped.
class PageReader {
public:
    enum class Kind { Title, Heading, Text, Date, Entry, Link };
    struct Block {
        Kind What{};
        std::string Text;
        std::string Address; // a link's target, as written in the page
    };

    static std::vector<Block> Read(std::string_view page);

private:
    void HandleTag(std::string_view tag);
    void HandleText(std::string_view text);
    void EndBlock();

    std::vector<Block> m_blocks;
    Block m_block{.What = Kind::Text};
    std::string m_skippedElement; // the element whose content is being skipped
};

} // namespace Gui::Information
