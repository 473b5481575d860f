#pragma once

#include "engine/animation/KeyframeCurve.h"
#include "engine/data/Field.h"
#include "engine/draw/Picture.h"

#include <string>
#include <vector>

namespace Engine {

class Json;

// The movement in one state of an animator, and the operations that it calls at certain times.
struct Clip {
    enum class Value : uint8_t {
        X, // offset to the right from its position in the scene
        Y, // offset upwards from there
        Turn,
        ScaleX,
        ScaleY,
        Width,
        Height,
        Alpha,
        Red,
        Green,
        Blue,
        Fill,
        Shown,
        Sprite, // an index into Pictures
    };
    struct Track {
        std::string Node; // the object's path; empty for the animator's own
        Value Moves{};
        KeyframeCurve Line;
    };
    struct Call {
        float Time = 0;
        std::string Operation;
        Argument With;
    };

    float Length = 0;
    bool IsCycle = false;
    std::vector<Track> Tracks;
    std::vector<Call> Calls; // sorted by time
    std::vector<std::string> PictureNames;
    std::vector<Ptr<Picture>> Pictures;

    // Reads one state of an .animator file. Throws FormatError, which says what is wrong.
    static Clip Read(const Json& text);
};

} // namespace Engine
