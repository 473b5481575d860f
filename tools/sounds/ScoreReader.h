#pragma once

#include "tools/sounds/Harmony.h"
#include "tools/sounds/Score.h"

#include <map>
#include <string>
#include <string_view>

namespace Tools {

// Reads the language in which music and effects are written; content/sounds/README.md explains it.
class ScoreReader {
public:
    explicit ScoreReader(Score& score) : m_score(score) {}
    void ReadAll(const std::filesystem::path& file);

private:
    struct Part {
        std::string Text;
        int Line;
        std::filesystem::path File;
    };
    struct Section {
        std::map<std::string, Part> Parts; // by instrument; "chords" for the chords
        Key InKey;
        float Tempo;
    };
    // A note, rest or chord. Its start and length are fractions of the bar.
    struct Step {
        std::string_view Text;
        float Start, Length;
    };

    void ReadFile(const std::filesystem::path& file);
    void ReadLine(std::string_view line);
    void ReadInstrument(const std::vector<std::string_view>& words);
    void ReadLayer(const std::vector<std::string_view>& words);
    void ReadSection(const std::vector<std::string_view>& words);
    void ReadPart(std::string_view name, std::string_view text);
    void Play(const Section& section);

    std::string FillInMotifs(std::string_view text) const;
    std::vector<std::vector<Step>> ReadBars(std::string_view text) const;
    void ReadSteps(std::string_view text, float start, float length, bool isBar,
                   std::vector<Step>& steps) const;

    struct Player; // puts the steps of one part into the score
    size_t UseInstrument(std::string_view name);

    Score& m_score;
    std::map<std::string, Instrument, std::less<>> m_instruments;
    std::map<std::string, std::string, std::less<>> m_motifs;
    std::map<std::string, Section, std::less<>> m_sections;
    Instrument* m_instrument = nullptr; // the next layers belong to it
    Section* m_section = nullptr;       // the next parts belong to it
    Part* m_part = nullptr;             // the next line may continue it
    std::filesystem::path m_file;
    int m_line = 0;
    int m_files = 0;
    Key m_key = Key::Read("C", "major");
    float m_tempo = 100;
    float m_swing = 0.5f; // where the second half of a beat begins
    int m_beats = 4;
};

} // namespace Tools
