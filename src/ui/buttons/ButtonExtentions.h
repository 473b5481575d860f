#pragma once

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"

namespace Gui {

struct ButtonExtentions {
    // Also makes the first image on or below the button white or grey, without a transition.
    static void SetInteractableQuick(Engine::Button& self, bool value) {
        self.SetInteractable(value);
        const float shade = value ? 1.0f : 0.5f;
        if (const auto image = self.Host().GetComponentBelow<Engine::Image>())
            image->SetColour({shade, shade, shade, 1});
    }

    // Also makes the text white, or a grey that can still be read on a disabled button.
    static void SetInteractable(Engine::Button& self, Engine::Label& text, bool value) {
        self.SetInteractable(value);
        const float shade = value ? 1.0f : 0.8f;
        text.SetColour({shade, shade, shade, 1});
    }
};

} // namespace Gui
