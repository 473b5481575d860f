#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Image;
}

namespace Gui {

// Darkens what lies behind a window, which says nothing about it: Darkness lets it come and go softly.
class Shade : public Core::BaseBehaviour {
    COMPONENT(Shade)
public:
    float Depth() const;     // how dark it shall be, as far as the groups around it let it be seen
    float Show(float depth); // returns how dark it is then
    int32_t Order() const;
    Engine::Ref<Engine::Image> Rest() const { return m_rest; }

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    float Opacity() const; // of the groups around it

    Engine::Ref<Engine::Image> m_image;
    Engine::Ref<Engine::Image> m_rest; // where it fades away if something of its scene stands over it
    float m_alpha = 0;
};

} // namespace Gui
