#pragma once

// The game does not use this file yet.

#include "engine/draw/Picture.h"

namespace Gui {

// Decodes PNG and JPEG files. Throws BrokenBytes for anything else.
class ConvertImageUtils {
public:
    // Always returns the same object; each call overwrites the previous picture.
    Engine::Ptr<const Engine::Pixels> ConvertTexture(std::span<const std::byte> bytes);
    Engine::Ptr<Engine::Picture> ConvertSprite(std::span<const std::byte> bytes); // its pivot is at (0, 0)

    void Dispose(); // empties the last picture; nothing can be converted afterwards

private:
    Engine::Ptr<Engine::Pixels> tempTexture = Engine::MakePtr<Engine::Pixels>(32, 32);
    Engine::Ptr<Engine::Picture> tempSprite;
};

} // namespace Gui
