#pragma once

#include "engine/Math.h"
#include "engine/Ptr.h"
#include "engine/animation/KeyframeCurve.h"

#include <cstddef>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// A skeletal figure as the build has made it: bones, the pictures attached to them, and its animations. It is
// shared by everything that shows the same character. Lengths are in world units, the feet are at (0, 0), y
// points up and angles are anticlockwise.
struct FigureData {
    struct Bone {
        std::string Name;
        int32_t Parent = -1; // comes earlier in the list; the first bone has none
        Vector2 Position;    // relative to the parent
        Vector2 Scale{1, 1};
    };

    // A piece of the atlas and its place on the bone that it hangs on.
    struct Picture {
        std::string Name;
        Rectangle Source;    // in pixels of the atlas, from its lower left corner
        Rectangle Placement; // relative to the bone
    };

    // Shows one of its pictures or none. Later slots are drawn over earlier ones.
    struct Slot {
        std::string Name;
        int32_t Bone = 0;
        int32_t Shown = -1; // index of the picture in the set-up pose; -1: none
        Colour Tint;
        std::vector<Picture> Pictures;
    };

    enum class Channel : uint8_t { Turn, X, Y, ScaleX, ScaleY, Alpha, Shown };
    using Key = KeyframeCurve::Key;
    // How one value of a bone or slot changes over time. Movements are added to the set-up pose, scales are
    // multiplied with it.
    struct Track {
        Channel Changes{};
        int32_t Target = 0; // the slot for Alpha and Shown, else the bone
        std::vector<Key> Keys;
    };
    struct KeyEvent {
        float Time = 0;
        std::string Name;
    };
    struct Animation {
        std::string Name;
        float Length = 0;
        std::vector<Track> Tracks;
        std::vector<KeyEvent> Events;
    };

    std::vector<Bone> Bones;
    std::vector<Slot> Slots;
    std::vector<Animation> Animations;
    Rectangle Bounds; // of the body in its set-up pose, without what it carries

    // Null when there is none of that name.
    const Animation* FindAnimation(std::string_view name) const;

    // Throws BrokenBytes, which says what is wrong.
    static FigureData Read(std::span<const std::byte> file);
    std::vector<std::byte> Write() const;
};

} // namespace Engine
