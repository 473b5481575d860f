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
constexpr Element BlockElements[] = {
    {"h1", Kind::Title},  {"h2", Kind::Heading}, {"h3", Kind::Heading},   {"p", Kind::Text},
    {"div", Kind::Text},  {"dt", Kind::Heading}, {"dd", Kind::Text},      {"li", Kind::Entry},
    {"time", Kind::Date}, {"a", Kind::Link},     {"br", Kind::Text},      {"ul", Kind::Text},
    {"ol", Kind::Text},   {"main", Kind::Text},  {"section", Kind::Text}, {"article", Kind::Text}};
constexpr std::array SkippedElements{"script",   "style", "title",  "head",
                                     "template", "svg",   "iframe", "noscript"};

// Removes the name of an element or attribute from the start of the text, and returns it.
std::string_view TakeName(std::string_view& text) {
    const size_t end = std::min(text.find_first_of(" \t\r\n/>="), text.size());
    const std::string_view name = text.substr(0, end);
    text.remove_prefix(end);
    return name;
}

// Removes an attribute's value from the start of the text, and returns it without its quotes, if it has any.
std::string_view TakeValue(std::string_view& text) {
    std::string_view endings = " \t\r\n";
    if (text.starts_with('"') || text.starts_with('\'')) {
        endings = text.substr(0, 1); // the same quote
        text.remove_prefix(1);
    }
    const size_t end = std::min(text.find_first_of(endings), text.size());
    const std::string_view value = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    return value;
}

// Returns an attribute's value, or an empty string if there is none.
std::string_view FindAttribute(std::string_view tag, std::string_view wanted) {
    while (true) {
        tag = Engine::Trim(tag, " \t\r\n/");
        if (tag.empty()) return {};
        const std::string_view name = TakeName(tag);
        tag = Engine::Trim(tag);
        std::string_view value;
        if (tag.starts_with('=')) {
            tag = Engine::Trim(tag.substr(1));
            value = TakeValue(tag);
        } else if (name.empty()) {
            tag.remove_prefix(1); // a stray character
        }
        if (Engine::LowerCase(name) == wanted) return value;
    }
}

// Returns the character for the name in a reference: "amp" or "#38". Empty if it is unknown.
std::string CharacterFor(std::string_view name) {
    constexpr std::pair<std::string_view, std::string_view> Named[] = {
        {"amp", "&"}, {"lt", "<"}, {"gt", ">"}, {"quot", "\""}, {"nbsp", " "}, {"apos", "'"}};
    constexpr uint32_t FirstPrintable = ' ', EndOfUnicode = 0x110000;
    const auto named = std::ranges::find(Named, name, &std::pair<std::string_view, std::string_view>::first);
    if (named != std::end(Named)) return std::string(named->second);
    const auto number = name.starts_with('#') ? Engine::ReadInteger<uint32_t>(name.substr(1)) : std::nullopt;
    std::string character;
    if (number && *number >= FirstPrintable && *number < EndOfUnicode)
        Engine::AppendCharacter(character, *number);
    return character;
}

// Replaces character references such as &amp;. Unknown ones stay as written.
std::string Decode(std::string_view text) {
    constexpr size_t LongestReference = 12; // a semicolon further away belongs to the text
    std::string decoded;
    while (true) {
        const size_t start = std::min(text.find('&'), text.size());
        decoded += text.substr(0, start);
        text.remove_prefix(start);
        if (text.empty()) return decoded;
        const size_t semicolon = text.substr(0, LongestReference).find(';');
        if (semicolon == text.npos) {
            decoded += '&';
            text.remove_prefix(1);
            continue;
        }
        const std::string character = CharacterFor(text.substr(1, semicolon - 1));
        decoded += character.empty() ? text.substr(0, semicolon + 1) : character;
        text.remove_prefix(semicolon + 1);
    }
}

} // namespace

std::vector<PageReader::Block> PageReader::Read(std::string_view page) {
    PageReader reader;
    while (!page.empty()) {
        const size_t start = std::min(page.find('<'), page.size());
        reader.HandleText(page.substr(0, start));
        page.remove_prefix(start);
        if (page.empty()) break;
        const bool isComment = page.starts_with("<!--");
        const std::string_view ending = isComment ? "-->" : ">";
        const size_t end = page.find(ending);
        if (end == page.npos) break;
        if (!isComment) reader.HandleTag(page.substr(1, end - 1));
        page.remove_prefix(end + ending.size());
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
    if (std::ranges::find(SkippedElements, name) != SkippedElements.end()) {
        if (!isEnd) m_skippedElement = name;
        return;
    }
    const auto block = std::ranges::find(BlockElements, name, &Element::Name);
    if (block == std::end(BlockElements)) return;
    const Kind previous = m_block.What;
    EndBlock();
    // Text after a line break belongs to the same kind of block as before; after an end tag it is plain text.
    if (name == "br")
        m_block.What = previous;
    else
        m_block.What = isEnd ? Kind::Text : block->What;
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
