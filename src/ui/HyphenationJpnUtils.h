#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {
class Label;
}

namespace Gui {

// Breaks a Japanese text into lines as it is done in print: none begins with a closing bracket, a small kana
// or a full stop, none ends with an opening bracket, and words in Latin letters stay whole.
//
//     label.SetText(HyphenationJpnUtils::GetText(quest.Description, label));
struct HyphenationJpnUtils {
    // As wide as the label's rectangle. From now on the label breaks lines only where the text does.
    static std::string GetText(std::string_view text, Engine::Label& label);

    // How wide a piece is on one line.
    using Measure = std::function<float(const std::string& piece)>;
    static std::string GetFormatedText(std::string_view text, float width, const Measure& measure,
                                       bool isRich = true);

    // The pieces between which a line may end, of at most 8 characters. A tag belongs to the piece that it
    // begins or ends with, and does not count.
    static std::vector<std::string> GetWordList(std::string_view text, bool isRich = true);

    static bool IsLatin(char32_t character);
    static bool CHECK_HYP_FRONT(char32_t character); // may not begin a line
    static bool CHECK_HYP_BACK(char32_t character);  // may not end one
};

} // namespace Gui
