#pragma once

// The game does not use this file yet.

#include "engine/draw/Picture.h"

namespace Gui {

// Used for images that have no picture. Large, so that its edges stay sharp when it is slanted.
inline const Engine::Picture& PlainPicture() {
    static const Engine::Picture s_white(Engine::Pixels(256, 256, 0xffffffff));
    return s_white;
}

} // namespace Gui
