#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::Expedition {

class ExpeditionView;

// The expedition screen. The player sends out five characters, who return after a while with rewards.
class ExpeditionContext : public ScreenContext<ExpeditionContext> {
    COMPONENT(ExpeditionContext)
public:
    static constexpr auto SceneName = LoadSceneConst::EXPEDITION;
    static constexpr auto Point = MoveScenePoint::Expedition;

    static ExpeditionView& View(); // gives the screen's parts access to each other

    void StartCommand() override;

private:
    Engine::Ref<ExpeditionView> m_view;
};

} // namespace Gui::Expedition
