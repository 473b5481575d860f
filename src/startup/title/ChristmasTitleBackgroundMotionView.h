#pragma once

#include "startup/title/TitleBackgroundMotionView.h"

namespace Engine {
class Button;
}

namespace Gui {

// The title background at Christmas, with a wisp that shakes when tapped.
class ChristmasTitleBackgroundMotionView : public TitleBackgroundMotionView {
    COMPONENT(ChristmasTitleBackgroundMotionView)
public:
    void WaitingMotionStart() override;

private:
    void OnTapWisp();

    Engine::Ref<Engine::Button> m_wispTap;
    Engine::Tween m_wispTapTweener;
};

} // namespace Gui
