#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::Blacksmith {

class BlacksmithView;

// The workshop in which equipment is made, enhanced and sold. It opens with the choice between the three, or
// at once with one of them:
//
//     Gui::Blacksmith::BlacksmithContext::Open(MoveScenePoint::Home);
//     Gui::Blacksmith::BlacksmithContext::OpenSell(MoveScenePoint::Quest);
class BlacksmithContext : public ScreenContext<BlacksmithContext> {
    COMPONENT(BlacksmithContext)
public:
    static constexpr auto SceneName = LoadSceneConst::BLACKSMITH;
    static constexpr auto Point = MoveScenePoint::BlacksmithTop;

    static void OpenDevelopment(MoveScenePoint from);
    static void OpenLevelupList(MoveScenePoint from);
    static void OpenSell(MoveScenePoint from);

    static BlacksmithView& View();

    void StartCommand() override;

private:
    Engine::Ref<BlacksmithView> m_view;
};

} // namespace Gui::Blacksmith
