#pragma once

#include "engine/draw/Image.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"

namespace Gui {

struct ButtonExtentions {
    // With the first picture on or below the button white or grey, at once.
    static void SetInteractableQuick(Engine::Button& self, bool value) {
        self.SetInteractable(value);
        const float shade = value ? 1.0f : 0.5f;
        if (const auto image = self.Host().GetComponentBelow<Engine::Image>())
            image->SetColour({shade, shade, shade, 1});
    }
};

} // namespace Gui
