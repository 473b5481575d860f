#pragma once

#include "framework/SimpleSingleTone.h"

namespace Engine {
class Image;
}

namespace Gui {

// What is still seen for a moment of a page that has gone from one frame to the next. It lies over everything
// and lets touches through.
class Afterglow : public Core::SimpleSingleTone<Afterglow> {
    COMPONENT(Afterglow)
public:
    static void OfScreen(); // as it was in the last frame

    void OnUpdate() override;

    static constexpr float Length = 0.15f;

private:
    Engine::Ref<Engine::Image> m_image;
    double m_begun = 0;
};

} // namespace Gui
