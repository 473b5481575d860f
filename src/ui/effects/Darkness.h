#pragma once

#include "framework/SimpleSingleTone.h"

#include <vector>

namespace Engine {
class Canvas;
class Image;
} // namespace Engine

namespace Gui {

class Shade;

// Controls how dark the screen is behind windows. Each window has a shade, and shades may come and go in any
// order: the page below is as dark as the darkest of them requires, and always changes gradually. It doesn't
// get brighter while the player waits for a reply.
class Darkness : public Core::SimpleSingleTone<Darkness> {
    COMPONENT(Darkness)
public:
    void Add(Shade& shade);
    void Remove(Shade& shade);
    void SkipTransition();  // used when a copy of the last frame covers the page
    bool HasWindow() const; // only windows of screens count, not the loading window or messages

    void OnLateUpdate() override;

private:
    float TargetBrightness() const; // the brightness that the page should reach
    void StartTransition();         // gradually, from what is visible now
    void Show();

    Engine::Ref<Engine::Canvas> m_canvas;
    Engine::Ref<Engine::Image> m_image;        // adds the darkness that the shades can't show
    Engine::Ref<Engine::Image> m_fadeOutImage; // of the last removed shade, if any; used instead of m_image

    struct Layer {
        Engine::Ref<Shade> Of;
        float Depth = 0;     // current darkness
        float DepthThen = 0; // darkness when the transition began
    };
    std::vector<Layer> m_layers; // from back to front
    float m_light = 1;           // current brightness of the page
    float m_removedDepth = 0;    // remaining darkness of a removed shade that was in front of them

    // When the current transition began, and the values at that time.
    double m_since = 0;
    float m_lightThen = 1, m_removedDepthThen = 0;
};

} // namespace Gui
