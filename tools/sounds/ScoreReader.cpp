#include "tools/sounds/ScoreReader.h"

#include "engine/text/Utf.h"
#include "tools/sounds/Noise.h"
#include "tools/sounds/ScoreError.h"
#include "tools/sounds/Text.h"

#include <fstream>

namespace Tools {

using Engine::Trim;

namespace {

template <class T> struct Named {
    std::string_view Name;
    T Value;
};

// Returns the value of this name, or null.
template <class T, size_t count> const T* Look(const Named<T> (&table)[count], std::string_view name) {
    for (const Named<T>& entry : table)
        if (entry.Name == name) return &entry.Value;
    return nullptr;
}

constexpr Named<Layer::Source> Sources[] = {
    {"sine", Layer::Source::Sine},   {"triangle", Layer::Source::Triangle}, {"square", Layer::Source::Square},
    {"saw", Layer::Source::Saw},     {"noise", Layer::Source::Noise},       {"string", Layer::Source::String},
    {"vowel", Layer::Source::Vowel},
};
constexpr Named<float Layer::*> LayerNumbers[] = {
    {"level", &Layer::Level},     {"delay", &Layer::Delay}, {"spread", &Layer::Spread},
    {"vibrato", &Layer::Vibrato}, {"ratio", &Layer::Ratio}, {"ring", &Layer::Ring},
    {"bright", &Layer::Bright},   {"stiff", &Layer::Stiff}, {"place", &Layer::Place},
    {"attack", &Layer::Attack},   {"decay", &Layer::Decay}, {"sustain", &Layer::Sustain},
    {"release", &Layer::Release}, {"edge", &Layer::Edge},
};
constexpr Named<Curve Layer::*> LayerCurves[] = {
    {"pitch", &Layer::Pitch}, {"hertz", &Layer::Hertz}, {"bend", &Layer::Bend},
    {"low", &Layer::Low},     {"high", &Layer::High},   {"band", &Layer::Band},
};
constexpr Named<float Instrument::*> InstrumentNumbers[] = {
    {"level", &Instrument::Level}, {"gate", &Instrument::Gate},   {"pan", &Instrument::Pan},
    {"room", &Instrument::Room},   {"drive", &Instrument::Drive}, {"sway", &Instrument::Sway},
};
constexpr Named<float> Dynamics[] = {{"pp", 0.32f}, {"p", 0.44f}, {"mp", 0.56f},
                                     {"mf", 0.7f},  {"f", 0.85f}, {"ff", 1.0f}};

constexpr int MaxFiles = 16; // that a score can use; with more, they must be using each other in a circle
constexpr std::string_view UsePrefix = "use ";
constexpr float Tolerance = 0.001f; // for places in a bar, which are sums of rounded fractions

[[noreturn]] void Fail(std::string_view what, std::string_view text) {
    throw ScoreError(std::string(what) + ": " + std::string(text));
}

float ReadTempo(std::string_view text) {
    return std::clamp(ReadNumber(text), 20.0f, 1200.0f);
}

// Moves every step of a motif up or down the scale.
std::string ShiftSteps(std::string_view motif, int shift) {
    std::string shifted;
    for (const char sign : motif) {
        if (sign < '1' || sign > '7') {
            shifted += sign;
            continue;
        }
        const int step = sign - '1' + shift;
        const int octaves = step >= 0 ? step / 7 : -((6 - step) / 7); // rounded down, even below 0
        shifted += static_cast<char>('1' + step - octaves * 7);
        shifted.append(static_cast<size_t>(std::abs(octaves)), octaves > 0 ? '\'' : ',');
    }
    return shifted;
}

// Splits a bar at its spaces, except within brackets: "1 [2 3] 4" gives "1", "[2 3]" and "4".
std::vector<std::string_view> SplitSteps(std::string_view text) {
    std::vector<std::string_view> entries;
    for (size_t i = 0; i < text.size();) {
        if (text[i] == ' ' || text[i] == '\t') {
            ++i;
            continue;
        }
        size_t end = i;
        if (text[i] == '[') {
            int depth = 0;
            do {
                if (end == text.size()) Fail("missing ]", text);
                if (text[end] == '[') ++depth;
                if (text[end] == ']') --depth;
                ++end;
            } while (depth > 0);
        } else {
            end = std::min(text.find_first_of(" \t[", i), text.size());
        }
        entries.push_back(text.substr(i, end - i));
        i = end;
    }
    return entries;
}

} // namespace

Score Score::Read(const std::filesystem::path& file) {
    Score score;
    ScoreReader(score).ReadAll(file);
    return score;
}

std::string Score::TextOf(const std::filesystem::path& file) {
    std::string text;
    std::vector<std::filesystem::path> files{file}; // grows by the files that these use
    for (size_t i = 0; i < files.size() && i < MaxFiles; ++i) {
        std::ifstream input(files[i]);
        for (std::string line; std::getline(input, line);) {
            text.append(line).append("\n");
            if (line.starts_with(UsePrefix))
                files.push_back(files[i].parent_path() / Trim(line.substr(UsePrefix.size())));
        }
    }
    return text;
}

void ScoreReader::ReadAll(const std::filesystem::path& file) {
    try {
        ReadFile(file);
        // A short effect has no line "play"; its parts are in a section without a name.
        if (m_score.Notes.empty() && m_sections.contains("")) Play(m_sections[""]);
        if (m_score.Notes.empty()) throw ScoreError("the score has no notes");
    } catch (const ScoreError& error) {
        throw ScoreError(m_file.string() + ":" + std::to_string(m_line) + ": " + error.what());
    }
}

void ScoreReader::ReadFile(const std::filesystem::path& file) {
    std::ifstream input(file);
    if (!input) Fail("cannot read", file.string());
    if (++m_files > MaxFiles) Fail("too many files, perhaps because they use each other", file.string());

    // Errors name the current file and line, so these are set while the file is read.
    const std::filesystem::path outerFile = std::exchange(m_file, file);
    const int outerLine = std::exchange(m_line, 0);
    for (std::string line; std::getline(input, line);) {
        ++m_line;
        ReadLine(Trim(std::string_view(line).substr(0, line.find(" # "))));
    }
    if (outerFile.empty()) return; // m_file stays set for errors about the whole score
    m_file = outerFile;
    m_line = outerLine;
}

void ScoreReader::ReadLine(std::string_view line) {
    if (line.empty() || line.front() == '#') return;
    if (line.front() == '|' && m_part) { // more bars of the part above
        m_part->Text.append(" ").append(line);
        return;
    }
    m_part = nullptr;
    const std::vector<std::string_view> words = SplitWords(line);
    const std::string_view rest = Trim(line.substr(words[0].size()));
    const auto wordAt = [&](size_t index) {
        if (index >= words.size()) Fail("incomplete line", line);
        return words[index];
    };

    if (Look(Sources, words[0]) && m_instrument) return ReadLayer(words);
    if (words[0] == "use") return ReadFile(m_file.parent_path() / std::string(rest));
    if (words[0] == "instrument") return ReadInstrument(words);
    if (words[0] == "section") return ReadSection(words);
    if (words[0] == "play" && words.size() > 1) {
        for (size_t i = 1; i < words.size(); ++i) {
            const auto section = m_sections.find(words[i]);
            if (section == m_sections.end()) Fail("unknown section", words[i]);
            Play(section->second);
        }
        return;
    }
    if (!m_section && m_instruments.contains(words[0])) // a short effect needs no sections
        m_section = &m_sections.try_emplace("", Section{{}, m_key, m_tempo}).first->second;
    if (m_section) return ReadPart(words[0], rest);

    // All other lines are settings of the whole score.
    m_instrument = nullptr;

    if (words[0] == "tempo")
        m_tempo = ReadTempo(wordAt(1));
    else if (words[0] == "beats")
        m_beats = std::clamp(static_cast<int>(ReadNumber(wordAt(1))), 1, 16);
    else if (words[0] == "swing")
        m_swing = std::clamp(ReadNumber(wordAt(1)), 0.3f, 0.8f);
    else if (words[0] == "key")
        m_key = Key::Read(wordAt(1), wordAt(2));
    else if (words[0] == "loudness")
        m_score.Loudness = std::clamp(ReadNumber(wordAt(1)), -60.0f, -5.0f);
    else if (words[0] == "hall")
        m_score.Reverb = std::clamp(ReadNumber(wordAt(1)), 0.1f, 8.0f);
    else if (words[0] == "loop")
        m_score.IsLoop = true;
    else if (words[0] == "motif")
        m_motifs[std::string(wordAt(1))] = FillInMotifs(rest.substr(wordAt(1).size()));
    else
        Fail("unknown word", words[0]);
}

void ScoreReader::ReadInstrument(const std::vector<std::string_view>& words) {
    if (words.size() < 2) throw ScoreError("the instrument has no name");
    m_section = nullptr;
    Instrument instrument;
    for (size_t i = 2; i < words.size(); i += 2) {
        if (i + 1 == words.size()) Fail("missing value after", words[i]);
        if (words[i] == "like") {
            const auto model = m_instruments.find(words[i + 1]);
            if (model == m_instruments.end()) Fail("unknown instrument", words[i + 1]);
            instrument = model->second;
        } else if (words[i] == "octave") {
            instrument.Octave = std::clamp(static_cast<int>(ReadNumber(words[i + 1])), 0, 8);
        } else if (const auto* number = Look(InstrumentNumbers, words[i])) {
            instrument.*(*number) = ReadNumber(words[i + 1]);
        } else {
            Fail("unknown setting of an instrument", words[i]);
        }
    }
    instrument.Name = words[1];
    m_instrument = &(m_instruments[instrument.Name] = instrument);
}

void ScoreReader::ReadLayer(const std::vector<std::string_view>& words) {
    Layer layer;
    layer.Kind = *Look(Sources, words[0]);
    if (layer.Kind == Layer::Source::String) layer.Release = 0.25f; // unless the line sets it
    for (size_t i = 1; i < words.size(); i += 2) {
        if (i + 1 == words.size()) Fail("missing value after", words[i]);
        const std::string_view value = words[i + 1];
        if (const auto* number = Look(LayerNumbers, words[i]))
            layer.*(*number) = ReadNumber(value);
        else if (const auto* curve = Look(LayerCurves, words[i]))
            layer.*(*curve) = Curve::Read(value);
        else if (words[i] == "voices")
            layer.Voices = std::clamp(static_cast<int>(ReadNumber(value)), 1, 16);
        else if (words[i] == "mouth")
            layer.Mouth = value.front();
        else if (words[i] == "partials")
            for (size_t start = 0; start < value.size();) {
                const size_t end = std::min(value.find('/', start), value.size());
                layer.Partials.push_back(ReadNumber(value.substr(start, end - start)));
                start = end + 1;
            }
        else
            Fail("unknown setting of a source", words[i]);
    }
    m_instrument->Layers.push_back(std::move(layer));
}

void ScoreReader::ReadSection(const std::vector<std::string_view>& words) {
    if (words.size() < 2) throw ScoreError("the section has no name");
    Section section{{}, m_key, m_tempo};
    for (size_t i = 2; i < words.size(); i += 2) {
        if (i + 1 == words.size()) Fail("missing value after", words[i]);
        if (words[i] == "like") {
            const auto model = m_sections.find(words[i + 1]);
            if (model == m_sections.end()) Fail("unknown section", words[i + 1]);
            section = model->second;
        } else if (words[i] == "tempo") {
            section.Tempo = ReadTempo(words[i + 1]);
        } else if (words[i] == "key" && i + 2 < words.size()) {
            section.InKey = Key::Read(words[i + 1], words[i + 2]);
            ++i;
        } else {
            Fail("unknown setting of a section", words[i]);
        }
    }
    m_section = &(m_sections[std::string(words[1])] = section);
}

void ScoreReader::ReadPart(std::string_view name, std::string_view text) {
    if (name == "without") {
        for (const std::string_view silent : SplitWords(text)) m_section->Parts.erase(std::string(silent));
        return;
    }
    if (name != "chords" && !m_instruments.contains(name)) Fail("unknown instrument", name);
    m_part = &(m_section->Parts[std::string(name)] = {std::string(text), m_line, m_file});
}

std::string ScoreReader::FillInMotifs(std::string_view text) const {
    std::string filled;
    while (true) { // for each "$NAME" or "$NAME^SHIFT"
        const size_t start = std::min(text.find('$'), text.size());
        filled.append(text.substr(0, start));
        if (start == text.size()) return filled;
        text.remove_prefix(start + 1);
        const size_t end = std::min(text.find_first_of(" \t|]"), text.size());
        const std::string_view reference = text.substr(0, end);
        text.remove_prefix(end);

        const size_t caret = reference.find('^');
        const auto motif = m_motifs.find(reference.substr(0, caret));
        if (motif == m_motifs.end()) Fail("unknown motif", reference);
        if (caret == reference.npos) {
            filled += motif->second;
        } else {
            const int shift = static_cast<int>(ReadNumber(reference.substr(caret + 1)));
            filled += ShiftSteps(motif->second, shift);
        }
    }
}

std::vector<std::vector<ScoreReader::Step>> ScoreReader::ReadBars(std::string_view text) const {
    std::vector<std::vector<Step>> bars;
    Step opening{}; // the dynamics with which the next bar begins
    for (size_t start = 0; start <= text.size();) {
        const size_t end = std::min(text.find('|', start), text.size());
        const std::string_view bar = Trim(text.substr(start, end - start));
        start = end + 1;
        if (bar.empty()) continue;
        if (Look(Dynamics, bar)) { // "mf | 1 2 3 4": for the bar that follows
            opening = {.Text = bar, .Start = 0, .Length = 0};
            continue;
        }
        std::vector<Step> steps;
        if (!opening.Text.empty()) steps.push_back(std::exchange(opening, {}));
        ReadSteps(bar, /*start=*/0, /*length=*/1, /*isBar=*/true, steps);
        bars.push_back(std::move(steps));
    }
    return bars;
}

void ScoreReader::ReadSteps(std::string_view text, float start, float length, bool isBar,
                            std::vector<Step>& steps) const {
    const std::vector<std::string_view> entries = SplitSteps(text);
    int count = 0;
    for (const std::string_view entry : entries)
        if (!Look(Dynamics, entry)) ++count;
    if (count == 0) Fail("expected notes", text);
    // A step lasts one or more beats, or half a beat, a quarter of one and so on.
    const bool fitsBeats =
        m_beats % count == 0 ||
        (count % m_beats == 0 && std::has_single_bit(static_cast<unsigned>(count / m_beats)));
    if (isBar && !fitsBeats) Fail(std::to_string(count) + " steps don't fit the beats of a bar", text);

    const float share = length / static_cast<float>(count);
    for (const std::string_view entry : entries) {
        if (Look(Dynamics, entry)) {
            steps.push_back({entry, start, 0});
        } else if (entry.front() == '[') {
            const std::string_view inner = entry.substr(1, entry.size() - 2);
            ReadSteps(inner, start, share, /*isBar=*/false, steps);
            start += share;
        } else {
            steps.push_back({entry, start, share});
            start += share;
        }
    }
}

size_t ScoreReader::UseInstrument(std::string_view name) {
    for (size_t i = 0; i < m_score.Instruments.size(); ++i)
        if (m_score.Instruments[i].Name == name) return i;
    m_score.Instruments.push_back(m_instruments.find(name)->second); // ReadPart has checked the name
    return m_score.Instruments.size() - 1;
}

// Plays one part of a section, step by step.
struct ScoreReader::Player {
    Score& Target;
    size_t InstrumentIndex;
    const Key& InKey;
    std::vector<std::pair<float, Chord>> Chords; // with the bars at which they begin
    float SectionStart, BarSeconds, Swing;
    int Beats;
    bool FollowsChords;

    float Strength = 0.7f;
    std::vector<int> Voicing{};
    size_t Held = 0;             // how many of the latest notes a "-" extends
    size_t HeldChord = 0;        // index of the chord under which they began
    std::string_view HeldText{}; // their text in the score
    Noise Sway{1};

    const Instrument& Plays() const { return Target.Instruments[InstrumentIndex]; }

    // The time from the section's start to a place in it. With swing, the first half of a beat lasts longer.
    float Seconds(float bars) const {
        const float beats = bars * static_cast<float>(Beats);
        const float whole = std::floor(beats + 0.0001f); // a beat may have been rounded down
        const float part = std::max(0.0f, beats - whole);
        const float swung = part < 0.5f ? part * 2 * Swing : Swing + (part - 0.5f) * 2 * (1 - Swing);
        return (whole + swung) / static_cast<float>(Beats) * BarSeconds;
    }

    size_t ChordIndexAt(float bar) const {
        size_t index = 0;
        while (index + 1 < Chords.size() && Chords[index + 1].first <= bar + Tolerance) ++index;
        return index;
    }
    const Chord& ChordAt(float bar) const {
        if (Chords.empty()) throw ScoreError("the section has no chords to follow");
        return Chords[ChordIndexAt(bar)].second;
    }

    void Play(Step step, float bar) {
        const float start = bar + step.Start;
        if (const float* strength = Look(Dynamics, step.Text)) {
            Strength = *strength;
            return;
        }
        // Parts that follow the chords strike a long note again when the chord changes under it.
        if (FollowsChords && !Chords.empty()) {
            const size_t chord = ChordIndexAt(start);
            if (step.Text == "-" && Held > 0 && chord != HeldChord) step.Text = HeldText;
            const bool chordChanges =
                chord + 1 < Chords.size() && Chords[chord + 1].first < start + step.Length - Tolerance;
            if (chordChanges) { // plays the step up to there, and the rest like a "-" under the next chord
                const float change = Chords[chord + 1].first - bar;
                const float end = step.Start + step.Length;
                PlayWithin({step.Text, step.Start, change - step.Start}, bar);
                return Play({"-", change, end - change}, bar);
            }
        }
        PlayWithin(step, bar);
    }

    // Plays a step during which the chord stays the same.
    void PlayWithin(const Step& step, float bar) {
        const float start = bar + step.Start;
        const float end = Seconds(start + step.Length);
        if (step.Text == "-") { // the latest notes last longer
            for (size_t i = Target.Notes.size() - Held; i < Target.Notes.size(); ++i)
                Target.Notes[i].Length = SectionStart + end - Target.Notes[i].Start;
            return;
        }
        Held = 0;
        if (step.Text == ".") return; // a rest
        HeldText = step.Text;
        HeldChord = ChordIndexAt(start);

        constexpr char accented = '!', staccato = '*';
        std::string_view text = step.Text;
        float strength = Strength * Weight(start);
        float length = end - Seconds(start);
        for (; text.size() > 1 && (text.back() == accented || text.back() == staccato);
             text.remove_suffix(1)) {
            if (text.back() == accented) strength = std::min(1.0f, strength * 1.3f);
            if (text.back() == staccato) length *= 0.45f;
        }

        // Nobody plays like clockwork: notes come up to 10 ms late and vary in strength.
        const float sway = Plays().Sway;
        const float late = std::max(0.0f, 0.004f + 0.006f * Sway.Next()) * sway;
        strength *= 1 + 0.07f * sway * Sway.Next();
        for (const float pitch : Pitches(text, start, strength)) {
            Target.Notes.push_back(
                {InstrumentIndex, SectionStart + Seconds(start) + late, length, pitch, strength});
            ++Held;
        }
    }

    // The first beat of a bar is the strongest, and notes between beats are the weakest.
    float Weight(float bars) const {
        constexpr float near = 0.01f;
        const float inBar = bars - std::floor(bars + Tolerance);
        const float beat = inBar * static_cast<float>(Beats);
        if (inBar < near) return 1;
        const bool isOnBeat = std::abs(beat - std::round(beat)) < near;
        return isOnBeat ? 0.93f : 0.85f;
    }

    // Returns the pitches of a step's notes. Drum hits also change the strength.
    std::vector<float> Pitches(std::string_view text, float bar, float& strength) {
        const int centre = 12 * (Plays().Octave + 1);    // the C of the instrument's octave; 60 is middle C
        if (text == "x" || text == "X" || text == "o") { // a drum hit: normal, hard or soft
            if (text == "X") strength *= 1.3f;
            if (text == "o") strength *= 0.5f;
            return {static_cast<float>(centre)};
        }
        if (text == "c") { // the whole chord
            Voicing = ChordAt(bar).Voicing(centre, Voicing);
            return {Voicing.begin(), Voicing.end()};
        }
        std::vector<float> pitches;
        while (!text.empty()) {
            const size_t end = std::min(text.find('+'), text.size());
            pitches.push_back(static_cast<float>(Pitch(text.substr(0, end), bar, centre)));
            text.remove_prefix(std::min(end + 1, text.size()));
        }
        return pitches;
    }

    // Reads a note: sharps or flats, a number, and octaves up (') or down (,).
    int Pitch(std::string_view text, float bar, int centre) const {
        const std::string_view whole = text;
        int shift = 0; // semitones
        for (; !text.empty() && (text.front() == '#' || text.front() == 'b'); text.remove_prefix(1))
            shift += text.front() == '#' ? 1 : -1;
        if (text.empty() || text.front() < '0' || text.front() > '9') Fail("invalid note", whole);
        const int number = text.front() - '0';
        for (text.remove_prefix(1); !text.empty(); text.remove_prefix(1)) {
            if (text.front() != '\'' && text.front() != ',') Fail("invalid note", whole);
            shift += text.front() == '\'' ? 12 : -12;
        }

        if (FollowsChords) { // the number is a tone of the chord, or 0 for the bass
            const Chord& chord = ChordAt(bar);
            return shift + (number == 0 ? chord.BassTone(centre) : chord.Tone(number, centre));
        }
        if (number == 0) Fail("only parts that start with ~ have a step 0", whole);
        return shift + InKey.TonicPitch(Plays().Octave) + InKey.StepToSemitones(number);
    }
};

void ScoreReader::Play(const Section& section) {
    const int ownLine = m_line;
    const std::filesystem::path ownFile = m_file;
    const float barSeconds = 60 / section.Tempo * static_cast<float>(m_beats);

    std::vector<std::pair<float, Chord>> chords; // with the bars at which they begin
    size_t length = 0;                           // of the section, in bars
    const auto chordsPart = section.Parts.find("chords");
    if (chordsPart != section.Parts.end()) {
        m_line = chordsPart->second.Line;
        m_file = chordsPart->second.File;
        const std::string text = FillInMotifs(chordsPart->second.Text);
        for (const std::vector<Step>& bar : ReadBars(text)) {
            for (const Step& step : bar)
                if (step.Text != "-")
                    chords.emplace_back(static_cast<float>(length) + step.Start,
                                        Chord::Read(step.Text, section.InKey));
            ++length;
        }
    }

    // A part that starts with ~ is a pattern: it repeats until the end of the section and follows the chords.
    const auto isPattern = [](const Part& part) { return part.Text.starts_with('~'); };
    // Returns the text of a part's notes. The bars read from it are views into it, so it must outlive them.
    // Errors found from now on name the part's line.
    const auto openText = [&](const Part& part) {
        m_line = part.Line;
        m_file = part.File;
        return FillInMotifs(std::string_view(part.Text).substr(isPattern(part) ? 1 : 0));
    };

    // The length must be known before the first pattern is played.
    for (const auto& [name, part] : section.Parts) {
        if (name == "chords") continue;
        const std::string text = openText(part);
        const size_t bars = ReadBars(text).size();
        if (bars == 0) throw ScoreError(name + " plays nothing");
        if (isPattern(part)) continue;
        if (length != 0 && length != bars)
            throw ScoreError(name + " plays " + std::to_string(bars) + " bars, the others " +
                             std::to_string(length));
        length = bars;
    }

    for (const auto& [name, part] : section.Parts) {
        if (name == "chords") continue;
        const std::string text = openText(part);
        const std::vector<std::vector<Step>> bars = ReadBars(text);
        Player player{.Target = m_score,
                      .InstrumentIndex = UseInstrument(name),
                      .InKey = section.InKey,
                      .Chords = chords,
                      .SectionStart = m_score.Seconds,
                      .BarSeconds = barSeconds,
                      .Swing = m_swing,
                      .Beats = m_beats,
                      .FollowsChords = isPattern(part)};
        player.Sway = Noise(static_cast<uint32_t>(m_score.Notes.size()) + 7); // different for each part
        for (size_t bar = 0; bar < length; ++bar)
            for (const Step& step : bars[bar % bars.size()]) player.Play(step, static_cast<float>(bar));
    }
    m_score.Seconds += static_cast<float>(length) * barSeconds;
    m_line = ownLine;
    m_file = ownFile;
}

} // namespace Tools
