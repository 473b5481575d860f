#include "tools/sounds/Score.h"

#include "tools/sounds/Loudness.h"
#include "tools/sounds/ScoreError.h"
#include "tools/sounds/Studio.h"
#include "tools/sounds/VoiceBook.h"

#include <gtest/gtest.h>

#include <fstream>

namespace ScoreTests {

using namespace Tools;

class ScoreTest : public testing::Test {
protected:
    ~ScoreTest() override { std::filesystem::remove(m_file); }

    const std::filesystem::path& Write(std::string_view text) {
        std::ofstream(m_file) << "instrument horn octave 4 gate 1 sway 0\nsine\n"
                              << "instrument drum sway 0\nnoise decay 0.1 sustain 0\n"
                              << text;
        return m_file;
    }
    // Returns "pitch@start+length" for every note, in twentieths of a second. A beat has ten of them.
    std::string Play(std::string_view text) {
        std::string notes;
        for (const Note& note : Score::Read(Write("tempo 120\n" + std::string(text))).Notes)
            notes += (notes.empty() ? "" : " ") + std::to_string(static_cast<int>(note.Pitch)) + '@' +
                     std::to_string(std::lround(note.Start * 20)) + '+' +
                     std::to_string(std::lround(note.Length * 20));
        return notes;
    }

    std::filesystem::path m_file =
        std::filesystem::temp_directory_path() / ("velmora-" + std::to_string(getpid()) + ".score");
};

TEST_F(ScoreTest, StepsAndPatternsBecomeNotes) {
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"horn 1 - 3 5'", "60@0+20 64@20+10 79@30+10"},
        {"key G minor\nhorn 1 b2 #7, .", "55@0+10 56@10+10 54@20+10"},
        {"horn 1+5 [2 3] . -", "60@0+10 67@0+10 62@10+5 64@15+5"},
        {"motif call | 6 7\nsection a\nhorn $call^1 | 1 -\nplay a", "71@0+20 72@20+20 60@40+40"},
        {"section a\nchords I V | vi\nhorn ~ 1 2\nplay a", "60@0+20 59@20+20 57@40+20 60@60+20"},
        {"section a\nchords I V/7\nhorn ~ 0\nplay a", "60@0+20 59@20+20"},
        {"section a\nchords I\nhorn ~ c\nsection b like a\nchords IV\nplay a b",
         "55@0+40 60@0+40 64@0+40 57@40+40 60@40+40 65@40+40"},
    };
    for (const auto& [text, notes] : cases) EXPECT_EQ(Play(text), notes) << text;
}

TEST_F(ScoreTest, ErrorsNameTheirLine) {
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"horn 1 2 3", ":5: 3 steps don't fit the beats of a bar: 1 2 3"},
        {"horn 1 2 h 4", ":5: invalid note: h"},
        {"\nflute 1", ":6: unknown word: flute"},
        {"section a\nchords I | H\nhorn 1 | 2\nplay a", ":6: unknown chord: H"},
        {"section a\nchords I | I\nhorn 1\nplay a", ":7: horn plays 1 bars, the others 2"},
        {"instrument x colour 3", ":5: unknown setting of an instrument: colour"},
        {"tempo fast", ":5: \"fast\" isn't a number"},
        {"use nothing.txt", ":5: cannot read: "},
        {"horn [1 [2", ":5: missing ]: [1 [2"},
        {"", ":4: the score has no notes"},
    };
    for (const auto& [text, complaint] : cases) {
        try {
            Score::Read(Write(text));
            ADD_FAILURE() << "accepted: " << text;
        } catch (const ScoreError& error) {
            EXPECT_TRUE(std::string_view(error.what()).starts_with(m_file.string() + std::string(complaint)))
                << error.what();
        }
    }
}

TEST_F(ScoreTest, RecordingHasTheRequestedLoudnessAndLength) {
    const StereoSound music =
        Record(Score::Read(Write("loop\nloudness -18\ntempo 120\nhorn 1 3 5 3\ndrum x x x x")));
    EXPECT_EQ(music.Length(), 2u * StereoSound::Rate);
    EXPECT_NEAR(MeasureWhole(music), -18, 0.3f);

    const StereoSound effect = Record(Score::Read(Write("loudness -9\ntempo 480\ndrum X . . .")));
    EXPECT_LE(Peak(effect), 0.85f);
    EXPECT_LT(effect.Seconds(), 2.5f);
}

TEST(LoudnessTest, FullScaleToneMatchesTheStandard) {
    StereoSound tone(3 * StereoSound::Rate);
    for (size_t i = 0; i < tone.Length(); ++i)
        tone.Left[i] = std::sin(2 * 3.14159265f * 997 * static_cast<float>(i) / StereoSound::Rate);
    EXPECT_NEAR(MeasureWhole(tone), -3.01f, 0.1f);
}

TEST_F(ScoreTest, EachVoiceLineBecomesItsOwnSound) {
    std::ofstream(m_file) << "speaker pitch 240\n401 haru, mina-!\n402 xaxa\n";
    const VoiceBook book = VoiceBook::Read(m_file);
    ASSERT_EQ(book.Lines.size(), 2u);
    EXPECT_EQ(book.Lines[0].Name, "401");
    EXPECT_NEAR(book.Lines[0].Speak().Seconds(), 1.2f, 0.4f);
    EXPECT_THROW(book.Lines[1].Speak(), ScoreError);
}

} // namespace ScoreTests
