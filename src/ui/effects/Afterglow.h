#pragma once

#include "framework/SimpleSingleTone.h"

namespace Engine {
class Image;
}

namespace Gui {

// Fades out a copy of the last frame, so that a page doesn't vanish abruptly. It covers everything and lets
// touches through.
class Afterglow : public Core::SimpleSingleTone<Afterglow> {
    COMPONENT(Afterglow)
public:
    static void FadeOutLastFrame();

    void OnUpdate() override;

    static constexpr float Length = 0.15f;

private:
    Engine::Ref<Engine::Image> m_image;
    double m_begun = 0;
};

} // namespace Gui
