#pragma once

#include "framework/BaseBehaviour.h"

namespace Gui {

// A page of two halves that slide in from the sides, and out again when another page comes. Only the last
// slide counts: the one before it calls nobody any more.
class SlidingPage : public Core::BaseBehaviour {
    COMPONENT(SlidingPage)
protected:
    void SlideIn(Callback then = {});
    void SlideLeftIn();                // the right half waits outside
    void SlideRight(bool isIn);        // alone, while touches stay on for the left half
    void SlideOut(Callback then = {}); // the page is hidden by then

private:
    void Stop();

    Engine::Ref<Engine::SceneObject> m_leftWindow, m_rightWindow;
    Engine::Tween m_leftSlide, m_rightSlide;
};

} // namespace Gui
