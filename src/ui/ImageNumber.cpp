#include "ui/ImageNumber.h"

#include "engine/Log.h"
#include "engine/stage/SceneObject.h"

namespace Gui {

COMPONENT_TYPE(ImageNumber, Core::BaseBehaviour, FIELD("images", _images), FIELD("digits", _sprites));

void ImageNumber::SetNumber(int32_t number) {
    if (number < 0) return Engine::Log::Error("number must be positive");
    DeactivateAll();
    const std::string digits = std::to_string(number);
    for (size_t i = 0; i < digits.size(); ++i) {
        Engine::Image& image = *_images.at(i);
        image.Host().SetActive(true);
        image.SetSprite(_sprites.at(static_cast<size_t>(digits[i] - '0')));
    }
}

void ImageNumber::DeactivateAll() {
    for (const auto& image : _images)
        if (image) image->Host().SetActive(false);
}

} // namespace Gui
