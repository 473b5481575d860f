#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::ScenarioList {

// The screen for watching seen stories again. It is opened from the settings.
class ScenarioListContext : public ScreenContext<ScenarioListContext> {
    COMPONENT(ScenarioListContext)
public:
    static constexpr auto SceneName = LoadSceneConst::SCENARIO_LIST;
    static constexpr auto Point = MoveScenePoint::None;

    void StartCommand() override;
};

} // namespace Gui::ScenarioList
