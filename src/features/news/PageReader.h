#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Gui::Information {

// What can be read on a page: its headings, paragraphs, dates, list entries and links, one after the other.
// It knows this much of HTML and no more: scripts, styles, pictures and frames are passed over, and whatever
// is written wrong is text or nothing.
class PageReader {
public:
    enum class Kind { Title, Heading, Text, Date, Entry, Link };
    struct Block {
        Kind What{};
        std::string Text;
        std::string Address; // of a link, as the page writes it
    };

    static std::vector<Block> Read(std::string_view page);

private:
    void TakeTag(std::string_view tag);
    void TakeText(std::string_view text);
    void EndBlock();

    std::vector<Block> m_blocks;
    Block m_block{.What = Kind::Text};
    std::string m_silent; // the element whose content is passed over
};

} // namespace Gui::Information
