#pragma once

#include "tools/sounds/Curve.h"

#include <string>
#include <vector>

namespace Tools {

// One sound source inside an instrument.
struct Layer {
    enum class Source {
        Sine,
        Triangle,
        Square,
        Saw,
        Noise,
        String, // a struck or plucked string or bar: many partials that fade on their own
        Vowel,  // a singing voice
    };
    Source Kind = Source::Sine;
    float Level = 1;
    float Delay = 0; // seconds until it starts

    // The tone
    Curve Pitch = 1;   // times the note's frequency
    Curve Hertz;       // fixed frequency, whatever the note
    int Voices = 1;    // number of players, slightly apart in pitch and stereo position
    float Spread = 12; // cents between the outermost players
    float Vibrato = 0; // cents
    float Ratio = 1;   // frequency ratio of a second oscillator that modulates this one
    Curve Bend;        // strength of that modulation

    // Strings and bars
    float Ring = 2;              // seconds until middle C fades; about two thirds of that an octave higher
    float Bright = 0.5f;         // share of high partials, 0 to 1
    float Stiff = 0;             // pushes high partials apart, as in pianos
    float Place = 0.2f;          // where along the string it is struck
    std::vector<float> Partials; // frequency ratios of a bar or bell; a string has 1, 2, 3 ...

    // Loudness over time. The level falls to Sustain during the decay, and to nothing during the release.
    float Attack = 0.004f, Decay = 0.2f, Sustain = 1, Release = 0.08f;

    // Filters, in Hz
    Curve Low, High, Band;
    float Edge = 0.7f; // resonance
    char Mouth = 'a';
};

struct Instrument {
    std::string Name;
    std::vector<Layer> Layers;
    float Level = 1;
    int Octave = 4;     // octave of the first step of the scale
    float Gate = 0.95f; // share of a note's time during which it is held
    float Pan = 0;      // -1 left, 1 right
    float Room = 0.2f;  // amount of reverb
    float Drive = 0;    // warmth by saturation
    float Sway = 1;     // how much its timing and strength vary
};

} // namespace Tools
