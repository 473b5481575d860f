#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Image;
}

namespace Gui {

// Darkens everything behind a window. The window needn't do anything: Darkness fades the shade in and out.
class Shade : public Core::BaseBehaviour {
    COMPONENT(Shade)
public:
    float Depth() const;     // the intended darkness, reduced by the opacity of the groups around it
    float Show(float depth); // returns the resulting darkness
    int32_t Order() const;
    Engine::Ref<Engine::Image> FadeOutImage() const { return m_fadeOutImage; }

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    float Opacity() const; // of the groups around it

    Engine::Ref<Engine::Image> m_image;
    // Fades out in the shade's place once that is hidden. Needed if something is drawn above the shade.
    Engine::Ref<Engine::Image> m_fadeOutImage;
    float m_alpha = 0;
};

} // namespace Gui
