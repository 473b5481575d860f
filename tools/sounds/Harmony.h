#pragma once

#include <string_view>
#include <vector>

namespace Tools {

// Pitches are in semitones; 60 is middle C.

// A key, such as "D major", "B minor" or "E dorian". It says which pitches the steps of the scale have.
class Key {
public:
    static Key Read(std::string_view tonic, std::string_view mode); // throws ScoreError

    // Returns how many semitones a step is above the tonic. Steps count from 1; 8 is an octave above 1.
    int StepToSemitones(int step) const;
    int Tonic() const { return m_tonic; } // 0 to 11

    // Returns the tonic in the given octave. Keys from G upwards start an octave lower, so that all keys are
    // in a similar range.
    int TonicPitch(int octave) const;

private:
    int m_tonic = 0;
    const int* m_steps = nullptr;
};

// "ii", "V7", "IVmaj7", "bVII", "I/3", "Vsus4": upper case is major, lower case is minor, and the step after
// the slash is the bass.
struct Chord {
    std::vector<int> Tones; // pitch classes, beginning with the root
    int Bass = 0;

    static Chord Read(std::string_view text, const Key& key); // throws ScoreError

    // Returns the nth tone of the chord, counting upwards from the root nearest to the centre.
    int Tone(int number, int centre) const;
    int BassTone(int centre) const;
    // Returns the first four tones, close to each other and to those of the chord before.
    std::vector<int> Voicing(int centre, const std::vector<int>& before) const;
};

} // namespace Tools
