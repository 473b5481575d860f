#include "ui/HyphenationJpnUtils.h"

#include "engine/Log.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/RichTag.h"
#include "engine/text/Utf.h"

namespace Gui {
namespace {

constexpr std::u32string_view NeverFirst =
    U",)]｝、。）〕〉》」』】〙〗〟’”｠»ァィゥェォッャュョヮヵヶっぁぃぅぇぉゃゅょゎ‐゠–〜ー"
    U"?!！？‼⁇⁈⁉・:;.";
constexpr std::u32string_view NeverLast = U"(（[｛〔〈《「『【〘〖〝‘“｟«";
constexpr std::u32string_view Latin =
    U"abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789<>=/().,";
constexpr size_t MaxUnits = 8; // length of a piece, in UTF-16 units

bool Contains(std::u32string_view characters, char32_t character) {
    return characters.find(character) != std::u32string_view::npos;
}

// A character of the text, with the tags that open before it and close after it.
struct TaggedCharacter {
    char32_t Character; // 0 for tags at the end of the text, after the last character
    std::string Text;
};

std::vector<TaggedCharacter> ReadCharacters(std::string_view text, bool isRich) {
    std::vector<TaggedCharacter> characters;
    std::string opened; // tags that belong to the next character
    while (!text.empty()) {
        const std::string_view rest = text; // the Take functions remove what they read from `text`
        const std::optional<Engine::RichTag> tag = isRich ? Engine::TakeRichTag(text) : std::nullopt;
        const char32_t character = tag ? 0 : Engine::TakeCharacter(text);
        const std::string_view taken = rest.substr(0, rest.size() - text.size());
        if (!tag)
            characters.push_back({character, std::exchange(opened, {}).append(taken)});
        else if (tag->IsEnd && opened.empty() && !characters.empty())
            characters.back().Text += taken;
        else
            opened += taken;
    }
    if (!opened.empty()) characters.push_back({0, opened});
    return characters;
}

// Joins a piece to the one before it if it begins with a character that may not start a line, such as a full
// stop, and both fit on one line.
std::vector<std::string> JoinForbiddenStarts(const std::vector<std::string>& pieces, float width,
                                             const HyphenationJpnUtils::Measure& measure, bool isRich) {
    std::vector<std::string> joined;
    for (const std::string& piece : pieces) {
        const char32_t first = ReadCharacters(piece, isRich).front().Character;
        const bool isFollowing = HyphenationJpnUtils::CHECK_HYP_FRONT(first);
        if (isFollowing && !joined.empty() && !joined.back().ends_with('\n') &&
            measure(joined.back() + piece) <= width)
            joined.back() += piece;
        else
            joined.push_back(piece);
    }
    return joined;
}

} // namespace

bool HyphenationJpnUtils::IsLatin(char32_t character) {
    return Contains(Latin, character);
}
bool HyphenationJpnUtils::CHECK_HYP_FRONT(char32_t character) {
    return Contains(NeverFirst, character);
}
bool HyphenationJpnUtils::CHECK_HYP_BACK(char32_t character) {
    return Contains(NeverLast, character);
}

std::vector<std::string> HyphenationJpnUtils::GetWordList(std::string_view text, bool isRich) {
    const std::vector<TaggedCharacter> characters = ReadCharacters(text, isRich);
    std::vector<std::string> pieces;
    std::string piece;
    size_t units = 0;
    for (size_t index = 0; index < characters.size(); ++index) {
        const char32_t character = characters[index].Character;
        const char32_t next = index + 1 < characters.size() ? characters[index + 1].Character : 0;
        const char32_t previous = index > 0 ? characters[index - 1].Character : 0;
        piece += characters[index].Text;
        units += character > 0xFFFF ? 2 : 1; // in UTF-16

        // CHECK_HYP_BACK: may not end a line. CHECK_HYP_FRONT: may not begin one. Of several such characters
        // in a row, only the first joins its neighbour.
        const bool isInWord = IsLatin(character) && IsLatin(next);
        const bool opensBracket = CHECK_HYP_BACK(character) && !CHECK_HYP_BACK(previous);
        const bool isBeforeMark = CHECK_HYP_FRONT(next) && !CHECK_HYP_FRONT(character);
        const bool mayNotBreak = isInWord || opensBracket || isBeforeMark;
        if (mayNotBreak && units < MaxUnits && index + 1 < characters.size()) continue;
        pieces.push_back(std::exchange(piece, {}));
        units = 0;
    }
    return pieces;
}

std::string HyphenationJpnUtils::GetFormatedText(std::string_view text, float width, const Measure& measure,
                                                 bool isRich) {
    std::string lines;
    float lineWidth = 0;
    for (const std::string& piece : JoinForbiddenStarts(GetWordList(text, isRich), width, measure, isRich)) {
        if (piece.find('\n') != std::string::npos) {
            lineWidth = 0;
        } else {
            const bool isWideSpace = piece == "　"; // stays on its line, even beyond the end
            const bool isSpace = isWideSpace || piece == " ";
            const float pieceWidth = measure(piece);
            // Spaces at the end of a text have no width, so a single one is measured between two letters.
            const float spaceWidth = isSpace ? measure("m" + piece + "m") - measure("mm") : 0;
            lineWidth += pieceWidth + spaceWidth;
            if (width < lineWidth && !isWideSpace) {
                lines += '\n';
                lineWidth = pieceWidth;
            }
        }
        lines += piece;
    }
    return lines;
}

std::string HyphenationJpnUtils::GetText(std::string_view text, Engine::Label& label) {
    if (text.empty()) return {};
    if (label.Wraps())
        Engine::Log::Warning(label.Host().Name() + " HorizontalOverflow is Wrap. Change to Overflow.");
    label.SetWraps(false);

    // The label itself measures the pieces. Afterwards it gets its text back.
    const std::string originalText = label.Text();
    const auto measure = [&label](const std::string& piece) {
        label.SetText(piece);
        return label.PreferredWidth();
    };
    std::string formatted = GetFormatedText(text, label.Host().Size().X, measure, label.IsRich());
    label.SetText(originalText);
    return formatted;
}

} // namespace Gui
