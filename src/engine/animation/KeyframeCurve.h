#pragma once

#include "engine/time/Tween.h"

#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// How one value changes over time, written as "0 0, 0.5 -40 out, 1.2 0": for each key the time in seconds,
// the value, and how it is reached: line, in, out, snap, wind (draws back first), back (overshoots), bounce.
// Without a word it eases in and out.
class KeyframeCurve {
public:
    struct Key {
        float Time = 0;
        float Value = 0;
        Ease Easing = Ease::InOutQuad;
    };

    KeyframeCurve() = default;
    // Needs at least one key, and all in order of time.
    explicit KeyframeCurve(std::vector<Key> keys) : m_keys(std::move(keys)) {}

    float At(float time) const { return ValueAt(m_keys, time); }
    float LastAt(float time) const { return LastValueAt(m_keys, time); }
    const std::vector<Key>& Keys() const { return m_keys; }

    static float ValueAt(std::span<const Key> keys, float time);     // interpolated
    static float LastValueAt(std::span<const Key> keys, float time); // the latest key's value

    // Splits a text into its keys. Throws FormatError if one has no time or no value, or is out of order.
    struct Words {
        float Time;
        std::string Value;
        std::string Rest;
    };
    static std::vector<Words> Split(std::string_view text);
    static Ease ReadEasing(std::string_view word); // throws FormatError

private:
    std::vector<Key> m_keys;
};

// Throws FormatError if the word isn't a number.
float ReadFloat(std::string_view word);

} // namespace Engine
