#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::Mission {

enum class TabType : int32_t { None, Normal, Daily, Event };

// The mission screen. It opens on the tab for daily missions, or on the one for events:
//
//     Gui::Mission::MissionContext::OpenEvents(MoveScenePoint::Quest);
class MissionContext : public ScreenContext<MissionContext> {
    COMPONENT(MissionContext)
public:
    static constexpr auto SceneName = LoadSceneConst::MISSION;
    static constexpr auto Point = MoveScenePoint::Mission;

    static void OpenEvents(const ScreenName& from, Callback then = {});

    void StartCommand() override;
};

} // namespace Gui::Mission
