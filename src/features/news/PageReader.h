#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Gui::Information {

// Extracts the readable parts of a web page, in order: headings, paragraphs, dates, list entries, cells of
// tables and links. It supports no more HTML than that. Scripts, styles, pictures and frames are skipped.
struct PageReader {
    enum class Kind { Title, Heading, Text, Date, Entry, Link };
    struct Block {
        Kind What{};
        std::string Text;
        std::string Address; // a link's target, as written in the page
    };

    static std::vector<Block> Read(std::string_view page);
};

} // namespace Gui::Information
