#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class OpacityGroup;
}
namespace Gui {
class StandingCharacter;
}

namespace Gui::Blacksmith {

// The workshop in the background, with the blacksmith on the pages for crafting and enhancing.
class BlacksmithBackgroundView : public Core::BaseBehaviour {
    COMPONENT(BlacksmithBackgroundView)
public:
    void OpenNavi();
    void CloseNavi();

    static void ShowSmith(StandingCharacter& place);

private:
    Engine::Ref<Engine::OpacityGroup> m_naviChara;
    Engine::Ref<StandingCharacter> m_figure;
};

} // namespace Gui::Blacksmith
