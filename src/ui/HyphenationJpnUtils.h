#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {
class Label;
}

namespace Gui {

// Breaks Japanese text into lines by the rules of print: no line begins with a closing bracket, a small kana
// or a full stop, no line ends with an opening bracket, and short words in Latin letters stay whole.
//
//     label.SetText(HyphenationJpnUtils::GetText(quest.Description, label));
struct HyphenationJpnUtils {
    // Breaks the text to fit the label's width. Also turns off the label's own wrapping.
    static std::string GetText(std::string_view text, Engine::Label& label);

    // Returns the width of a piece of text on a single line.
    using Measure = std::function<float(const std::string& piece)>;
    static std::string GetFormatedText(std::string_view text, float width, const Measure& measure,
                                       bool isRich = true);

    // Splits the text into pieces of at most 8 characters, between which lines may break. Tags stay with the
    // text they enclose and don't count as characters.
    static std::vector<std::string> GetWordList(std::string_view text, bool isRich = true);

    static bool IsLatin(char32_t character);
    static bool CHECK_HYP_FRONT(char32_t character); // may not begin a line
    static bool CHECK_HYP_BACK(char32_t character);  // may not end one
};

} // namespace Gui
