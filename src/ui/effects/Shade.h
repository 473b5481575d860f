#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Image;
}

namespace Gui {

class Afterglow;

// Darkens what lies behind a window. It comes and goes softly, whoever shows and hides it; one that takes the
// place of another is as dark at once, also while that one's window still closes below it.
class Shade : public Core::BaseBehaviour {
    COMPONENT(Shade)
public:
    static bool IsUp(); // whether any window has one

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    static Engine::Ref<Shade>& Latest(); // lies over the others
    void FadeFrom(float alpha);

    Engine::Ref<Engine::Image> m_image;
    Engine::Ref<Afterglow> m_afterglow; // its scene's own, where something stands over it
    float m_alpha = 0;
};

} // namespace Gui
