#include "features/news/PageReader.h"

#include "engine/text/Utf.h"

#include <libxml/HTMLparser.h>

#include <algorithm>
#include <array>
#include <memory>

namespace Gui::Information {
namespace {

using Block = PageReader::Block;
using Kind = PageReader::Kind;

struct Element {
    std::string_view Name;
    Kind What;
};
// These elements begin and end a block; all others are inline.
constexpr Element BlockElements[] = {{"h1", Kind::Title},     {"h2", Kind::Heading},  {"h3", Kind::Heading},
                                     {"p", Kind::Text},       {"div", Kind::Text},    {"dt", Kind::Heading},
                                     {"dd", Kind::Text},      {"th", Kind::Heading},  {"td", Kind::Text},
                                     {"li", Kind::Entry},     {"time", Kind::Date},   {"a", Kind::Link},
                                     {"ul", Kind::Text},      {"ol", Kind::Text},     {"main", Kind::Text},
                                     {"section", Kind::Text}, {"article", Kind::Text}};
constexpr std::array SkippedElements{"script", "style", "title", "template", "svg", "iframe", "noscript"};

std::string_view View(const xmlChar* text) {
    return reinterpret_cast<const char*>(text);
}

// Several blanks and line breaks in a row are shown as one blank.
void AppendText(std::string& text, std::string_view added) {
    constexpr std::u32string_view Blanks = U" \t\r\n\u00A0";
    for (const char32_t character : Engine::ToCharacters(added)) {
        if (Blanks.find(character) == Blanks.npos)
            Engine::AppendCharacter(text, character);
        else if (!text.empty() && text.back() != ' ')
            text += ' ';
    }
}

// Appends the element's text to the last block; block elements begin new ones. The parser limits how deeply
// elements are nested, so the recursion is safe.
void AppendElement(std::vector<Block>& blocks, const xmlNode& element) {
    const std::string_view name = View(element.name);
    if (std::ranges::find(SkippedElements, name) != SkippedElements.end()) return;
    if (name == "br") return blocks.push_back({.What = blocks.back().What});
    const auto block = std::ranges::find(BlockElements, name, &Element::Name);
    const bool isBlock = block != std::end(BlockElements);
    if (isBlock) blocks.push_back({.What = block->What});
    if (name == "a") {
        const std::unique_ptr<xmlChar, void (*)(void*)> address(xmlGetProp(&element, BAD_CAST "href"),
                                                                xmlFree);
        if (address) blocks.back().Address = View(address.get());
    }
    for (const xmlNode* child = element.children; child; child = child->next) {
        if (child->type == XML_ELEMENT_NODE) AppendElement(blocks, *child);
        if (child->type == XML_TEXT_NODE) AppendText(blocks.back().Text, View(child->content));
    }
    if (isBlock) blocks.push_back({.What = Kind::Text});
}

} // namespace

std::vector<Block> PageReader::Read(std::string_view page) {
    constexpr int Options = HTML_PARSE_RECOVER | HTML_PARSE_NONET | HTML_PARSE_NOERROR | HTML_PARSE_NOWARNING;
    const std::unique_ptr<xmlDoc, void (*)(xmlDoc*)> document(
        htmlReadMemory(page.data(), static_cast<int>(page.size()), /*URL=*/nullptr, "UTF-8", Options),
        xmlFreeDoc);
    std::vector<Block> blocks{{.What = Kind::Text}};
    if (const xmlNode* root = xmlDocGetRootElement(document.get())) AppendElement(blocks, *root);
    for (Block& block : blocks) block.Text = Engine::Trim(block.Text);
    std::erase_if(blocks, [](const Block& block) { return block.Text.empty(); });
    return blocks;
}

} // namespace Gui::Information
