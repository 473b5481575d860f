#include "tools/sounds/VoiceBook.h"

#include "tools/sounds/ScoreError.h"
#include "tools/sounds/Text.h"

#include <fstream>

namespace Tools {

StereoSound VoiceBook::Line::Speak() const {
    try {
        return Tools::Speak(By, Text);
    } catch (const ScoreError& error) {
        throw ScoreError(Place + error.what());
    }
}

VoiceBook VoiceBook::Read(const std::filesystem::path& file) {
    std::ifstream input(file);
    if (!input) throw ScoreError("cannot read " + file.string());
    VoiceBook book;
    Speaker speaker;
    std::string about;
    int number = 0;
    for (std::string line; std::getline(input, line);) {
        ++number;
        const std::string place = file.string() + ":" + std::to_string(number) + ": ";
        const std::vector<std::string_view> words = SplitWords(line);
        if (words.empty() || words[0].front() == '#') continue;
        try {
            if (words[0] == "speaker") {
                speaker = {};
                about = line;
                for (size_t i = 1; i + 1 < words.size(); i += 2)
                    speaker.Set(words[i], ReadNumber(words[i + 1]));
                continue;
            }
            if (words.size() < 2) throw ScoreError("expected a name and a text");
            if (words[0].find('/') != std::string_view::npos) throw ScoreError("names can't contain \"/\"");
            // The words are views into the line, so this is where the second one begins.
            const size_t textStart = static_cast<size_t>(words[1].data() - line.data());
            book.Lines.push_back({.Name = std::string(words[0]),
                                  .Text = line.substr(textStart),
                                  .By = speaker,
                                  .About = about,
                                  .Place = place});
        } catch (const ScoreError& error) {
            throw ScoreError(place + error.what());
        }
    }
    return book;
}

} // namespace Tools
