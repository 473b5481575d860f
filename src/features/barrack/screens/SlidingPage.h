#pragma once

#include "framework/BaseBehaviour.h"

namespace Gui::Barrack {

// A page of two halves that slide in from the sides, and out again when another page comes.
class SlidingPage : public Core::BaseBehaviour {
    COMPONENT(SlidingPage)
protected:
    void SlideIn(Callback then = {});
    void SlideOut(Callback then); // the page is hidden by then

private:
    Engine::Ref<Engine::SceneObject> m_leftWindow, m_rightWindow;
};

} // namespace Gui::Barrack
