#pragma once

#include <string_view>
#include <vector>

namespace Tools {

// Pitches count in semitones, 60 being the middle C.

// "D major", "B minor", "E dorian" …: where the steps of the scale lie.
class Key {
public:
    static Key Read(std::string_view tonic, std::string_view mode); // raises ScoreError

    // Semitones above the tonic of a step from 1 on; 8 is an octave above 1.
    int StepToSemitones(int step) const;
    int Tonic() const { return m_tonic; } // 0 to 11

    // The tonic in the given octave; the higher keys begin below, so that all lie about alike.
    int TonicPitch(int octave) const;

private:
    int m_tonic = 0;
    const int* m_steps = nullptr;
};

// "ii", "V7", "IVmaj7", "bVII", "I/3", "Vsus4": capitals are major, small letters minor, and the step after
// the slash is the bass.
struct Chord {
    std::vector<int> Tones; // pitch classes from the root on
    int Bass = 0;

    static Chord Read(std::string_view text, const Key& key); // raises ScoreError

    // Its nth tone upwards, the first being the root nearest to the centre.
    int Tone(int number, int centre) const;
    int BassTone(int centre) const;
    // All tones close together, and close to those that sounded before.
    std::vector<int> Voicing(int centre, const std::vector<int>& before) const;
};

} // namespace Tools
