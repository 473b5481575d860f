#pragma once

#include "engine/draw/SpriteRenderer.h"

namespace Gui::Town {

// A sprite on the map that never moves. While the zoom stays the same, it is drawn from a copy scaled to its
// size on screen, which takes half the time.
class MapSprite : public Engine::SpriteRenderer {
    COMPONENT(MapSprite)
public:
    void DrawOn(Engine::Painter& painter) override;

private:
    Engine::Ptr<Engine::Picture> m_copy;
    Engine::Ptr<Engine::Picture> m_original; // the source of m_copy
    float m_copyScale = 0;
    float m_lastScale = 0;
};

} // namespace Gui::Town
