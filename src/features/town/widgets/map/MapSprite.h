#pragma once

#include "engine/draw/SpriteRenderer.h"

namespace Gui::Town {

// What stands on the map and never moves. While the camera keeps its distance, it is drawn from a copy that
// has the size at which it is seen, in half the time.
class MapSprite : public Engine::SpriteRenderer {
    COMPONENT(MapSprite)
public:
    void DrawOn(Engine::Painter& painter) override;

private:
    Engine::Ptr<Engine::Picture> m_copy;
    Engine::Ptr<Engine::Picture> m_original; // of the copy
    float m_copyScale = 0;
    float m_lastScale = 0;
};

} // namespace Gui::Town
