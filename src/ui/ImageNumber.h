#pragma once

#include "engine/draw/Image.h"
#include "framework/BaseBehaviour.h"

#include <vector>

namespace Gui {

// A number in pictures, one for each digit, from the left.
class ImageNumber : public Core::BaseBehaviour {
    COMPONENT(ImageNumber)
public:
    void SetNumber(int32_t number); // not a negative one
    void DeactivateAll();

private:
    std::vector<Engine::Ref<Engine::Image>> _images;
    std::vector<Engine::Ptr<Engine::Picture>> _sprites; // of 0 to 9
};

} // namespace Gui
