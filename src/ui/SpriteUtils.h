#pragma once

// The game does not use this file yet.

#include "engine/draw/Picture.h"

namespace Gui {

struct SpriteUtils {
    // Returns the pivot as a fraction of the picture's size, or the centre if there is no picture.
    static Engine::Vector2 GetPivot(const Engine::Ptr<Engine::Picture>& picture) {
        if (!picture || picture->IsReleased()) return {0.5f, 0.5f};
        const Engine::Vector2 pivot = picture->Pivot(), size = picture->Size();
        return {pivot.X / size.X, pivot.Y / size.Y};
    }
};

} // namespace Gui
