#include "tools/sounds/Harmony.h"

#include "tools/sounds/ScoreError.h"

#include <algorithm>
#include <string>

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

// Takes sharps and flats from the beginning of the text. Returns by how many semitones they shift a tone.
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

struct Numeral {
    std::string_view Name;
    int Step;
};
// A numeral comes before those with which it begins: VII, VI, V.
constexpr Numeral Numerals[] = {{"VII", 7}, {"III", 3}, {"IV", 4}, {"VI", 6}, {"II", 2}, {"V", 5}, {"I", 1}};

// Takes a numeral, in upper or lower case, from the beginning of the text. Returns null if there is none.
const Numeral* TakeNumeral(std::string_view& text) {
    // Lower-case letters differ from upper-case ones only in the bit 0x20.
    const auto isSameLetter = [](char letter, char upperCase) { return (letter & ~0x20) == upperCase; };
    for (const Numeral& numeral : Numerals) {
        const std::string_view start = text.substr(0, numeral.Name.size());
        if (!std::ranges::equal(start, numeral.Name, isSameLetter)) continue;
        text.remove_prefix(start.size());
        return &numeral;
    }
    return nullptr;
}

// The tones of a chord, in semitones above its root.
struct ChordKind {
    std::string_view Name;
    std::vector<int> Major, Minor;
};

const ChordKind* FindChordKind(std::string_view name) {
    // Each has the text after the numeral, and the semitones above the root: of a major and of a minor chord.
    static const ChordKind kinds[] = {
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
    const auto* found = std::ranges::find(kinds, name, &ChordKind::Name);
    return found == std::end(kinds) ? nullptr : found;
}

// Rates a voicing; the lowest number is the best. It should stay close to the centre and, above all, to the
// notes of the chord before.
int Distance(const std::vector<int>& pitches, int centre, const std::vector<int>& before) {
    int distance = 0;
    for (size_t i = 0; i < pitches.size(); ++i) {
        distance += std::abs(pitches[i] - centre);
        if (i < before.size()) distance += 3 * std::abs(pitches[i] - before[i]);
        if (i > 0 && pitches[i] - pitches[i - 1] == 1) distance += 100; // adjacent semitones clash
    }
    return distance;
}

} // namespace

Key Key::Read(std::string_view tonic, std::string_view mode) {
    Key key;
    // A letter's place in this text is its pitch, in semitones above C.
    constexpr std::string_view letters = "C D EF G A B";
    const size_t letter = tonic.empty() || tonic[0] == ' ' ? letters.npos : letters.find(tonic[0]);
    for (const Mode& known : Modes)
        if (known.Name == mode) key.m_steps = known.Steps;
    if (letter == letters.npos || !key.m_steps)
        throw ScoreError("unknown key: " + std::string(tonic) + " " + std::string(mode));
    std::string_view rest = tonic.substr(1);
    key.m_tonic = Modulo12(static_cast<int>(letter) + TakeAccidentals(rest));
    if (!rest.empty()) throw ScoreError("unknown key: " + std::string(tonic));
    return key;
}

int Key::StepToSemitones(int step) const {
    const int index = step - 1;
    const int octave = index >= 0 ? index / 7 : -((6 - index) / 7); // rounded down, even below the tonic
    return m_steps[index - octave * 7] + octave * 12;
}

int Key::TonicPitch(int octave) const {
    const int c = 12 * (octave + 1);
    return c + (m_tonic > 6 ? m_tonic - 12 : m_tonic);
}

Chord Chord::Read(std::string_view text, const Key& key) {
    const ScoreError unknown("unknown chord: " + std::string(text));
    const int shift = TakeAccidentals(text);
    const bool isMinor = !text.empty() && text[0] >= 'a'; // lower case
    const Numeral* numeral = TakeNumeral(text);
    if (!numeral) throw unknown;

    const size_t slash = std::min(text.find('/'), text.size());
    const ChordKind* kind = FindChordKind(text.substr(0, slash));
    if (!kind) throw unknown;
    Chord chord;
    const int root = key.Tonic() + key.StepToSemitones(numeral->Step) + shift;
    for (const int tone : isMinor ? kind->Minor : kind->Major) chord.Tones.push_back(Modulo12(root + tone));

    chord.Bass = chord.Tones[0];
    if (slash < text.size()) {
        std::string_view bass = text.substr(slash + 1);
        const int bassShift = TakeAccidentals(bass);
        if (bass.size() != 1 || bass[0] < '1' || bass[0] > '7') throw unknown;
        chord.Bass = Modulo12(key.Tonic() + key.StepToSemitones(bass[0] - '0') + bassShift);
    }
    return chord;
}

int Chord::Tone(int number, int centre) const {
    const auto toneAt = [&](int index) { return Tones[static_cast<size_t>(index) % Tones.size()]; };
    int pitch = Nearest(Tones[0], centre);
    for (int i = 1; i < number; ++i) pitch += Modulo12(toneAt(i) - toneAt(i - 1));
    return pitch;
}

int Chord::BassTone(int centre) const {
    return Nearest(Bass, centre);
}

std::vector<int> Chord::Voicing(int centre, const std::vector<int>& before) const {
    constexpr size_t maxTones = 4;
    std::vector<int> classes(Tones.begin(),
                             Tones.begin() + static_cast<long>(std::min(Tones.size(), maxTones)));
    std::sort(classes.begin(), classes.end());

    // Tries each tone as the lowest, below and above the centre, and stacks the others upon it.
    std::vector<int> best;
    int bestDistance = 0;
    for (size_t lowest = 0; lowest < classes.size(); ++lowest) {
        for (const int octave : {-12, 0}) {
            std::vector<int> pitches{centre + octave + Modulo12(classes[lowest] - centre)};
            for (size_t i = 1; i < classes.size(); ++i) {
                const int pitchClass = classes[(lowest + i) % classes.size()];
                pitches.push_back(pitches.back() + Modulo12(pitchClass - pitches.back()));
            }
            const int distance = Distance(pitches, centre, before);
            if (best.empty() || distance < bestDistance) {
                best = std::move(pitches);
                bestDistance = distance;
            }
        }
    }
    return best;
}

} // namespace Tools
