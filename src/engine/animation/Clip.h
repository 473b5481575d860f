#pragma once

#include "engine/animation/KeyLine.h"
#include "engine/data/Field.h"
#include "engine/draw/Picture.h"

#include <string>
#include <vector>

namespace Engine {

class Json;

// What an animator moves below its object, and what it calls at which moment.
struct Clip {
    enum class Value : uint8_t {
        X, // how far to the right of its place in the scene
        Y, // how far above it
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
        Sprite, // a number in the list of pictures
    };
    struct Track {
        std::string Node; // its path; empty for the animator's own
        Value Moves{};
        KeyLine Line;
    };
    struct Call {
        float Time = 0;
        std::string Operation;
        Argument With;
    };

    float Length = 0;
    bool IsCycle = false;
    std::vector<Track> Tracks;
    std::vector<Call> Calls; // in time
    std::vector<std::string> PictureNames;
    std::vector<Ptr<Picture>> Pictures;

    // As an .animator file writes it. Raises FormatError, which says what is wrong.
    static Clip Read(const Json& text);
};

} // namespace Engine
