#pragma once

#include "engine/Math.h"
#include "framework/SimpleSingleTone.h"

namespace Engine {
class Image;
}

namespace Gui {

// What is still seen for a moment of that which has gone from one frame to the next. It lies over all
// screens, the loading window and videos, below the message box, and lets touches through.
class Afterglow : public Core::SimpleSingleTone<Afterglow> {
    COMPONENT(Afterglow)
public:
    static void OfScreen(); // as it was in the last frame
    void OfShade(Engine::Colour colour);
    float TakeShade(); // for one that takes its place in the same frame: how dark it was; else nothing

    void OnUpdate() override;

    static constexpr float Length = 0.15f;

private:
    void Begin(Engine::Colour colour);
    void End();

    Engine::Ref<Engine::Image> m_image;
    float m_strength = 0; // at first
    float m_begun = 0;
};

} // namespace Gui
