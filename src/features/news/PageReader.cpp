#include "features/news/PageReader.h"

#include "engine/text/Integer.h"
#include "engine/text/Utf.h"

#include <array>

namespace Gui::Information {
namespace {

using Kind = PageReader::Kind;

struct Element {
    std::string_view Name;
    Kind What;
};
// These elements begin and end a block; all others are inline.
constexpr Element c_blocks[] = {
    {"h1", Kind::Title},  {"h2", Kind::Heading}, {"h3", Kind::Heading},   {"p", Kind::Text},
    {"div", Kind::Text},  {"dt", Kind::Heading}, {"dd", Kind::Text},      {"li", Kind::Entry},
    {"time", Kind::Date}, {"a", Kind::Link},     {"br", Kind::Text},      {"ul", Kind::Text},
    {"ol", Kind::Text},   {"main", Kind::Text},  {"section", Kind::Text}, {"article", Kind::Text}};
constexpr std::array c_skippedElements{"script",   "style", "title",  "head",
                                       "template", "svg",   "iframe", "noscript"};

std::string_view TakeName(std::string_view& text) {
    const size_t end = std::min(text.find_first_of(" \t\r\n/>="), text.size());
    const std::string_view name = text.substr(0, end);
    text.remove_prefix(end);
    return name;
}

// Returns an attribute's value, quoted or not, or an empty string if there is none.
std::string_view FindAttribute(std::string_view tag, std::string_view wanted) {
    while (true) {
        tag = Engine::Trim(tag, " \t\r\n/");
        if (tag.empty()) return {};
        const std::string_view name = TakeName(tag);
        tag = Engine::Trim(tag);
        std::string_view value;
        if (tag.starts_with('=')) {
            tag = Engine::Trim(tag.substr(1));
            const bool isQuoted = tag.starts_with('"') || tag.starts_with('\'');
            const size_t end =
                std::min(isQuoted ? tag.find(tag.front(), 1) : tag.find_first_of(" \t\r\n"), tag.size());
            value = tag.substr(isQuoted ? 1 : 0, end - (isQuoted ? 1 : 0));
            tag.remove_prefix(std::min(end + 1, tag.size()));
        } else if (name.empty()) {
            tag.remove_prefix(1);
        }
        if (Engine::LowerCase(name) == wanted) return value;
    }
}

// Replaces character references such as &amp;. Unknown ones stay as written.
std::string Decode(std::string_view text) {
    constexpr std::pair<std::string_view, std::string_view> Named[] = {
        {"amp", "&"}, {"lt", "<"}, {"gt", ">"}, {"quot", "\""}, {"nbsp", " "}, {"apos", "'"}};
    std::string decoded;
    while (!text.empty()) {
        const size_t start = std::min(text.find('&'), text.size());
        decoded += text.substr(0, start);
        text.remove_prefix(start);
        const size_t end = text.substr(0, 12).find(';');
        if (end == text.npos) {
            decoded += text.substr(0, 1);
            text.remove_prefix(std::min<size_t>(1, text.size()));
            continue;
        }
        const std::string_view name = text.substr(1, end - 1);
        const auto named =
            std::ranges::find(Named, name, &std::pair<std::string_view, std::string_view>::first);
        const auto number =
            name.starts_with('#') ? Engine::ReadInteger<uint32_t>(name.substr(1)) : std::nullopt;
        if (named != std::end(Named))
            decoded += named->second;
        else if (number && *number >= 32 && *number < 0x110000)
            Engine::AppendCharacter(decoded, *number);
        else
            decoded += text.substr(0, end + 1);
        text.remove_prefix(end + 1);
    }
    return decoded;
}

} // namespace

std::vector<PageReader::Block> PageReader::Read(std::string_view page) {
    PageReader reader;
    while (!page.empty()) {
        const size_t start = std::min(page.find('<'), page.size());
        reader.HandleText(page.substr(0, start));
        page.remove_prefix(start);
        if (page.empty()) break;
        const bool isRemark = page.starts_with("<!--");
        const size_t end = page.find(isRemark ? "-->" : ">");
        if (end == page.npos) break;
        if (!isRemark) reader.HandleTag(page.substr(1, end - 1));
        page.remove_prefix(end + (isRemark ? 3 : 1));
    }
    reader.EndBlock();
    return std::move(reader.m_blocks);
}

void PageReader::HandleTag(std::string_view tag) {
    const bool isEnd = tag.starts_with('/');
    if (isEnd) tag.remove_prefix(1);
    const std::string name = Engine::LowerCase(TakeName(tag));
    if (!m_skippedElement.empty()) {
        if (isEnd && name == m_skippedElement) m_skippedElement.clear();
        return;
    }
    if (std::ranges::find(c_skippedElements, name) != c_skippedElements.end()) {
        if (!isEnd) m_skippedElement = name;
        return;
    }
    const auto block = std::ranges::find(c_blocks, name, &Element::Name);
    if (block == std::end(c_blocks)) return;
    const Kind around = m_block.What;
    EndBlock();
    // Text after a line break belongs to the same kind of block as before; after an end tag it is plain text.
    m_block.What = name == "br" ? around : isEnd ? Kind::Text : block->What;
    if (name == "a" && !isEnd) m_block.Address = Decode(FindAttribute(tag, "href"));
}

void PageReader::HandleText(std::string_view text) {
    if (!m_skippedElement.empty()) return;
    for (const char letter : Decode(text)) {
        const bool isBlank = letter == ' ' || letter == '\n' || letter == '\r' || letter == '\t';
        if (!isBlank)
            m_block.Text += letter;
        else if (!m_block.Text.empty() && m_block.Text.back() != ' ')
            m_block.Text += ' ';
    }
}

void PageReader::EndBlock() {
    m_block.Text = Engine::Trim(m_block.Text);
    if (!m_block.Text.empty()) m_blocks.push_back(m_block);
    m_block = {.What = Kind::Text};
}

} // namespace Gui::Information
