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
        Vowel,  // a singing throat
    };
    Source Kind = Source::Sine;
    float Level = 1;
    float Delay = 0; // seconds until it sets in

    // The tone
    Curve Pitch = 1;   // times the note's frequency
    Curve Hertz;       // a frequency of its own, whatever the note
    int Voices = 1;    // played by that many players, slightly apart in pitch and place
    float Spread = 12; // cents between the outer ones
    float Vibrato = 0; // cents
    float Ratio = 1;   // of a second oscillator that bends this one,
    Curve Bend;        // by this much

    // Strings and bars
    float Ring = 2;              // seconds until it has faded, an octave higher about two thirds of it
    float Bright = 0.5f;         // share of high partials, 0 to 1
    float Stiff = 0;             // pushes high partials apart, as in pianos
    float Place = 0.2f;          // where along the string it is struck
    std::vector<float> Partials; // frequencies of a bar or bell; a string has whole multiples

    // Loudness over time: the level falls to the sustained part in the decay and to nothing in the release.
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
    int Octave = 4;     // where its first step of the scale lies
    float Gate = 0.95f; // part of a note's time that is held
    float Pan = 0;      // -1 left, 1 right
    float Room = 0.2f;  // how much of it the hall answers
    float Drive = 0;    // warmth by saturation
    float Sway = 1;     // how freely it is played in time and strength
};

} // namespace Tools
