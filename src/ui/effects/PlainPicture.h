#pragma once

#include "engine/draw/Picture.h"

namespace Gui {

// Stands in for the picture of an image that has none. Large, so that its edges stay fine when it is slanted.
inline const Engine::Picture& PlainPicture() {
    static const Engine::Picture s_white(Engine::Pixels(256, 256, 0xffffffff));
    return s_white;
}

} // namespace Gui
