#pragma once

#include "framework/BaseBehaviour.h"

namespace Gui {

// A page whose two halves slide in from the sides, and out again when another page replaces it. Each new
// slide cancels the one before it, together with its callback.
class SlidingPage : public Core::BaseBehaviour {
    COMPONENT(SlidingPage)
protected:
    void SlideIn(Callback then = {});
    void SlideLeftIn();                // the right half stays off screen
    void SlideRight(bool isIn);        // moves only the right half and doesn't block touches
    void SlideOut(Callback then = {}); // hides the page before it calls back

private:
    void Stop();

    Engine::Ref<Engine::SceneObject> m_leftWindow, m_rightWindow;
    Engine::Tween m_leftSlide, m_rightSlide;
};

} // namespace Gui
