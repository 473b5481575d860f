#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::Expedition {

class ExpeditionView;

// Five characters set out, are away for a while, and bring something home.
class ExpeditionContext : public ScreenContext<ExpeditionContext> {
    COMPONENT(ExpeditionContext)
public:
    static constexpr auto SceneName = LoadSceneConst::EXPEDITION;
    static constexpr auto Point = MoveScenePoint::Expedition;

    static ExpeditionView& View(); // every part of the screen asks it for the others

    void StartCommand() override;

private:
    Engine::Ref<ExpeditionView> m_view;
};

} // namespace Gui::Expedition
