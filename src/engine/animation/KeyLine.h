#pragma once

#include "engine/time/Tween.h"

#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// How one value moves over time, written as "0 0, 0.5 -40 out, 1.2 0": times in seconds, values, and how each
// is reached from the one before: line, in, out, snap, wind (draws back first), back (shoots over), bounce;
// else softly.
class KeyLine {
public:
    struct Key {
        float Time = 0;
        float Value = 0;
        Ease Arrival = Ease::InOutQuad;
    };

    KeyLine() = default;
    // In time; at least one.
    explicit KeyLine(std::vector<Key> keys) : m_keys(std::move(keys)) {}

    float At(float time) const { return ValueAt(m_keys, time); }
    float LastAt(float time) const { return LastValueAt(m_keys, time); }
    const std::vector<Key>& Keys() const { return m_keys; }

    static float ValueAt(std::span<const Key> keys, float time);     // between the keys
    static float LastValueAt(std::span<const Key> keys, float time); // the latest key's value as it is

    // The text's keys as words. Raises FormatError when one has no time or no value, or comes too early.
    struct Words {
        float Time;
        std::string Value;
        std::string Rest;
    };
    static std::vector<Words> Split(std::string_view text);
    static Ease ReadArrival(std::string_view word); // raises FormatError

private:
    std::vector<Key> m_keys;
};

// Raises FormatError when it is none.
float ReadFloat(std::string_view word);

} // namespace Engine
