#pragma once

#include "engine/draw/Picture.h"

namespace Gui {

// Pictures out of PNG and JPEG files. Raises BrokenBytes for any other.
class ConvertImageUtils {
public:
    // Stays the same one; each picture takes the place of the last.
    Engine::Ptr<const Engine::Pixels> ConvertTexture(std::span<const std::byte> bytes);
    Engine::Ptr<Engine::Picture> ConvertSprite(std::span<const std::byte> bytes); // its pivot is at (0, 0)

    void Dispose(); // the last picture shows nothing from then on

private:
    Engine::Ptr<Engine::Pixels> tempTexture = Engine::MakePtr<Engine::Pixels>(32, 32);
    Engine::Ptr<Engine::Picture> tempSprite;
};

} // namespace Gui
