#include "engine/draw/TextLayout.h"

#include "engine/draw/Font.h"
#include "engine/draw/TextTags.h"
#include "engine/text/RichTag.h"
#include "engine/text/Utf.h"

#include <utility>

namespace Engine {
namespace {

bool IsJapanese(char32_t character) {
    return character >= 0x2e80;
}

constexpr char32_t WideSpace = 0x3000;

bool IsSpace(char32_t character) {
    return character == ' ' || character == WideSpace;
}

// Whether a line can end here: after a space or between Japanese characters. Punctuation marks and small kana
// stay with the character before them, opening brackets with the one after them.
bool CanBreakBetween(char32_t before, char32_t after) {
    constexpr std::u32string_view follow = U"、。，．・：；！？」』）］｝〕〉》】～ー々"
                                           U"ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ";
    constexpr std::u32string_view open = U"「『（［｛〔〈《【";
    return IsSpace(before) || (IsJapanese(before) && IsJapanese(after) && follow.find(after) == follow.npos &&
                               open.find(before) == open.npos);
}

// Whether this is a good place for a line to end: after a punctuation mark, or where hiragana is followed by
// another script, which usually starts a new word.
bool IsPhraseEnd(char32_t before, char32_t after) {
    constexpr std::u32string_view marks = U"、。！？」』）】", honorifics = U"おご";
    const auto isHiragana = [](char32_t letter) { return letter >= 0x3041 && letter <= 0x309f; };
    return IsSpace(before) || marks.find(before) != marks.npos ||
           (isHiragana(before) && !isHiragana(after) && honorifics.find(before) == honorifics.npos);
}

} // namespace

TextLayout::TextLayout(std::string text, const TextStyle& style) : m_text(std::move(text)), m_style(style) {
    ReadLetters();
    BreakLines();
}

void TextLayout::ReadLetters() {
    TextTags tags(m_style.FontSize, m_style.IsBold);
    std::string_view rest = m_text;
    while (!rest.empty()) {
        if (m_style.IsRich && rest[0] == '<')
            if (const size_t length = tags.ApplyTag(rest)) {
                rest.remove_prefix(length);
                continue;
            }
        const TextTags::Look& look = tags.Current();
        const size_t offset = m_text.size() - rest.size();
        const char32_t taken = TakeCharacter(rest);
        const char32_t character = taken == '\t' ? WideSpace : taken;
        if (character == WordJoiner) continue; // invisible: it only keeps a < from starting a tag
        const float advance = character == '\n' ? 0 : Font::Advance(character, look.Size, look.IsBold);
        m_letters.push_back({character, offset, /*Position=*/{}, advance, look.Size, look.IsBold,
                             look.IsSlanted, look.OwnColour});
    }
}

void TextLayout::BreakLines() {
    std::vector<size_t> ends = FindLineEnds(/*mindsPhrases=*/true);
    // Breaks at the end of phrases must not cost an additional line.
    if (ends.size() > 1) {
        std::vector<size_t> fewest = FindLineEnds(/*mindsPhrases=*/false);
        if (fewest.size() < ends.size()) ends = std::move(fewest);
    }
    size_t first = 0;
    for (const size_t end : ends) {
        EndLine(first, end);
        first = end;
    }
}

std::vector<size_t> TextLayout::FindLineEnds(bool mindsPhrases) const {
    constexpr float FullLine = 0.7f;   // of the width; shorter lines don't end early at a phrase
    constexpr float Tolerance = 0.01f; // keeps a text from wrapping in a box that was sized to fit it exactly
    std::vector<size_t> ends;
    size_t first = 0;     // this line's start
    size_t lastBreak = 0; // the last possible break so far
    size_t phraseEnd = 0; // the last good break so far
    float width = 0;
    for (size_t index = 0; index < m_letters.size(); ++index) {
        const Letter& letter = m_letters[index];
        if (letter.Character == '\n') {
            first = index + 1;
            ends.push_back(first);
            width = 0;
            continue;
        }
        if (index > first && CanBreakBetween(m_letters[index - 1].Character, letter.Character)) {
            lastBreak = index;
            const bool isFull = width >= m_style.WrapWidth * FullLine;
            if (mindsPhrases && isFull && IsPhraseEnd(m_letters[index - 1].Character, letter.Character))
                phraseEnd = index;
        }
        width += letter.Advance;
        const bool fits = m_style.WrapWidth <= 0 || width <= m_style.WrapWidth + Tolerance;
        if (fits || index == first || IsSpace(letter.Character)) continue;

        // The next line starts at the best break in this one or, without any, at the letter that doesn't fit.
        if (phraseEnd > first)
            first = phraseEnd;
        else if (lastBreak > first)
            first = lastBreak;
        else
            first = index;
        ends.push_back(first);
        width = 0;
        index = first - 1; // continue from there
    }
    ends.push_back(m_letters.size());
    return ends;
}

void TextLayout::EndLine(size_t first, size_t end) {
    Line line{.First = first, .End = end, .Width = 0, .Top = m_size.Y, .Height = 0};
    float largestSize = first == end ? m_style.FontSize : 0; // an empty line is as high as the others
    for (size_t index = first; index < end; ++index)
        largestSize = std::max(largestSize, m_letters[index].FontSize);
    float x = 0;
    for (size_t index = first; index < end; ++index) {
        Letter& letter = m_letters[index];
        letter.Position = {x, line.Top + Font::BaseLine(largestSize)};
        x += letter.Advance;
        if (!IsSpace(letter.Character) && letter.Character != '\n') line.Width = x;
    }

    // Line spacing is only added between lines, so a single line has none.
    line.Height = Font::LineHeight(largestSize);
    if (!m_lines.empty()) {
        const float gap = line.Height * (m_style.LineSpacing - 1);
        line.Top += gap;
        for (size_t index = first; index < end; ++index) m_letters[index].Position.Y += gap;
    }
    m_size = {std::max(m_size.X, line.Width), line.Top + line.Height};
    m_lines.push_back(line);
}

} // namespace Engine
