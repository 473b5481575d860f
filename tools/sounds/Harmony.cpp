#include "tools/sounds/Harmony.h"

#include "tools/sounds/ScoreError.h"

namespace Tools {
namespace {

struct Mode {
    std::string_view Name;
    int Steps[7];
};
constexpr Mode Modes[] = {
    {"major", {0, 2, 4, 5, 7, 9, 11}},      {"minor", {0, 2, 3, 5, 7, 8, 10}},
    {"dorian", {0, 2, 3, 5, 7, 9, 10}},     {"lydian", {0, 2, 4, 6, 7, 9, 11}},
    {"mixolydian", {0, 2, 4, 5, 7, 9, 10}}, {"harmonic", {0, 2, 3, 5, 7, 8, 11}},
};

int TakeAccidentals(std::string_view& text) {
    int shift = 0;
    for (; !text.empty() && (text.front() == '#' || text.front() == 'b'); text.remove_prefix(1))
        shift += text.front() == '#' ? 1 : -1;
    return shift;
}

int Modulo12(int pitch) {
    return ((pitch % 12) + 12) % 12;
}

// Returns the pitch of this class that is nearest to the centre.
int Nearest(int pitchClass, int centre) {
    const int above = Modulo12(pitchClass - centre);
    return centre + (above > 6 ? above - 12 : above);
}

} // namespace

Key Key::Read(std::string_view tonic, std::string_view mode) {
    Key key;
    const size_t letter =
        tonic.empty() ? std::string_view::npos : std::string_view("C D EF G A B").find(tonic[0]);
    for (const Mode& known : Modes)
        if (known.Name == mode) key.m_steps = known.Steps;
    if (letter == std::string_view::npos || tonic[0] == ' ' || !key.m_steps)
        throw ScoreError("unknown key: " + std::string(tonic) + " " + std::string(mode));
    std::string_view rest = tonic.substr(1);
    key.m_tonic = Modulo12(static_cast<int>(letter) + TakeAccidentals(rest));
    if (!rest.empty()) throw ScoreError("unknown key: " + std::string(tonic));
    return key;
}

int Key::StepToSemitones(int step) const {
    const int index = step - 1;
    const int octave = index >= 0 ? index / 7 : -((6 - index) / 7);
    return m_steps[index - octave * 7] + octave * 12;
}

int Key::TonicPitch(int octave) const {
    return 12 * (octave + 1) + (m_tonic > 6 ? m_tonic - 12 : m_tonic);
}

Chord Chord::Read(std::string_view text, const Key& key) {
    const auto fail = [whole = std::string(text)] { throw ScoreError("unknown chord: " + whole); };
    const int shift = TakeAccidentals(text);
    static constexpr std::string_view Numerals[] = {"VII", "III", "IV", "VI", "II", "V", "I"};
    static constexpr int Steps[] = {7, 3, 4, 6, 2, 5, 1};
    int step = 0;
    bool isMinor = false;
    for (size_t i = 0; i < 7 && !step; ++i) {
        const size_t length = Numerals[i].size();
        if (text.size() < length) continue;
        bool fits = true;
        for (size_t k = 0; k < length; ++k) fits &= (text[k] & ~0x20) == Numerals[i][k];
        if (!fits) continue;
        step = Steps[i];
        isMinor = text[0] >= 'a';
        text.remove_prefix(length);
    }
    if (!step) fail();

    const size_t slash = std::min(text.find('/'), text.size());
    const std::string_view kind = text.substr(0, slash);
    struct Kind {
        std::string_view Name;
        std::vector<int> Major, Minor;
    };
    static const Kind Kinds[] = {
        {"", {0, 4, 7}, {0, 3, 7}},
        {"7", {0, 4, 7, 10}, {0, 3, 7, 10}},
        {"maj7", {0, 4, 7, 11}, {0, 3, 7, 11}},
        {"6", {0, 4, 7, 9}, {0, 3, 7, 9}},
        {"add9", {0, 2, 4, 7}, {0, 2, 3, 7}},
        {"9", {0, 4, 7, 10, 14}, {0, 3, 7, 10, 14}},
        {"maj9", {0, 4, 7, 11, 14}, {0, 3, 7, 11, 14}},
        {"sus4", {0, 5, 7}, {0, 5, 7}},
        {"sus2", {0, 2, 7}, {0, 2, 7}},
        {"7sus4", {0, 5, 7, 10}, {0, 5, 7, 10}},
        {"5", {0, 7}, {0, 7}},
        {"o", {0, 3, 6}, {0, 3, 6}},
        {"o7", {0, 3, 6, 9}, {0, 3, 6, 9}},
        {"h7", {0, 3, 6, 10}, {0, 3, 6, 10}},
        {"+", {0, 4, 8}, {0, 4, 8}},
    };
    Chord chord;
    const int root = key.Tonic() + key.StepToSemitones(step) + shift;
    for (const Kind& known : Kinds)
        if (known.Name == kind)
            for (const int tone : isMinor ? known.Minor : known.Major)
                chord.Tones.push_back(Modulo12(root + tone));
    if (chord.Tones.empty()) fail();

    chord.Bass = chord.Tones[0];
    if (slash < text.size()) {
        std::string_view bass = text.substr(slash + 1);
        const int bassShift = TakeAccidentals(bass);
        if (bass.size() != 1 || bass[0] < '1' || bass[0] > '7') fail();
        chord.Bass = Modulo12(key.Tonic() + key.StepToSemitones(bass[0] - '0') + bassShift);
    }
    return chord;
}

int Chord::Tone(int number, int centre) const {
    const int count = static_cast<int>(Tones.size());
    int pitch = Nearest(Tones[0], centre);
    for (int i = 1; i < number; ++i)
        pitch +=
            Modulo12(Tones[static_cast<size_t>(i % count)] - Tones[static_cast<size_t>((i - 1) % count)]);
    return pitch;
}

int Chord::BassTone(int centre) const {
    return Nearest(Bass, centre);
}

std::vector<int> Chord::Voicing(int centre, const std::vector<int>& before) const {
    std::vector<int> best;
    int bestDistance = 0;
    std::vector<int> classes(Tones.begin(),
                             Tones.begin() + static_cast<long>(std::min<size_t>(Tones.size(), 4)));
    std::sort(classes.begin(), classes.end());
    for (size_t lowest = 0; lowest < classes.size(); ++lowest) {
        for (const int octave : {-12, 0}) {
            std::vector<int> pitches{centre + octave + Modulo12(classes[lowest] - centre)};
            for (size_t i = 1; i < classes.size(); ++i) {
                const int pitchClass = classes[(lowest + i) % classes.size()];
                pitches.push_back(pitches.back() + Modulo12(pitchClass - pitches.back()));
            }
            int distance = 0;
            for (size_t i = 0; i < pitches.size(); ++i) {
                distance += std::abs(pitches[i] - centre);
                if (i < before.size()) distance += 3 * std::abs(pitches[i] - before[i]);
                if (i > 0 && pitches[i] - pitches[i - 1] == 1) distance += 100; // adjacent semitones clash
            }
            if (best.empty() || distance < bestDistance) {
                best = std::move(pitches);
                bestDistance = distance;
            }
        }
    }
    return best;
}

} // namespace Tools
