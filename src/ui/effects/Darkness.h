#pragma once

#include "framework/SimpleSingleTone.h"

#include <vector>

namespace Engine {
class Canvas;
class Image;
} // namespace Engine

namespace Gui {

class Shade;

// How dark it is behind windows. Each has a shade, and may come and go with it in any order: the page below
// them is as dark as the darkest leaves it, and never changes from one frame to the next, but softly. While
// the player waits for an answer it doesn't get light.
class Darkness : public Core::SimpleSingleTone<Darkness> {
    COMPONENT(Darkness)
public:
    void Add(Shade& shade);
    void Remove(Shade& shade);
    void Settle();          // at once, for a picture of the last frame covers all, and is as dark
    bool HasWindow() const; // of a screen; the loading window and messages are none

    void OnLateUpdate() override;

private:
    float Wanted() const; // light of the page
    void Change();        // softly, from what is seen now
    void Show();

    Engine::Ref<Engine::Canvas> m_canvas;
    Engine::Ref<Engine::Image> m_image; // what no shade shows
    Engine::Ref<Engine::Image> m_rest;  // stands for it where something lies over the last shade

    struct Layer {
        Engine::Ref<Shade> Of;
        float Depth = 0; // how dark it is
        float Then = 0;  // and was when one came or went
    };
    std::vector<Layer> m_layers; // the last lies over the others
    float m_light = 1;           // of the page
    float m_gone = 0;            // what is left of a shade that lay over them

    // The same when one came or went.
    double m_since = 0;
    float m_lightThen = 1, m_goneThen = 0;
};

} // namespace Gui
