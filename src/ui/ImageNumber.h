#pragma once

#include "engine/draw/Image.h"
#include "framework/BaseBehaviour.h"

#include <vector>

namespace Gui {

// Shows a number as pictures, one per digit, starting from the left.
class ImageNumber : public Core::BaseBehaviour {
    COMPONENT(ImageNumber)
public:
    void SetNumber(int32_t number); // must not be negative
    void DeactivateAll();

private:
    std::vector<Engine::Ref<Engine::Image>> _images;
    std::vector<Engine::Ptr<Engine::Picture>> _sprites; // for the digits 0 to 9
};

} // namespace Gui
