#pragma once

#include <string_view>
#include <vector>

namespace Tools {

// A value that may change while a note sounds: "800", or "800>3000:0.2>400:1" for a glide to 3000 within 0.2
// s and on to 400 within another second. With an x ("6x>2x:0.3") it counts in multiples of the note's
// frequency.
class Curve {
public:
    Curve(float value = 0) : m_start(value) {}
    static Curve Read(std::string_view text); // throws ScoreError

    bool IsSet() const { return m_start != 0 || !m_glides.empty(); }
    float At(float seconds, float noteFrequency = 1) const;

private:
    struct Glide {
        float Target, Seconds;
    };
    float m_start;
    std::vector<Glide> m_glides;
    bool m_followsNote = false;
};

} // namespace Tools
