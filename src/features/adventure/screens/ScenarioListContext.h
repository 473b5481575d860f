#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::ScenarioList {

// Where the stories that the player has seen can be watched again. The settings lead there.
class ScenarioListContext : public ScreenContext<ScenarioListContext> {
    COMPONENT(ScenarioListContext)
public:
    static constexpr auto SceneName = LoadSceneConst::SCENARIO_LIST;
    static constexpr auto Point = MoveScenePoint::None;

    void StartCommand() override;
};

} // namespace Gui::ScenarioList
