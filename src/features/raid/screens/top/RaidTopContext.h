#pragma once

#include "features/raid/screens/top/RaidTopCommand.h"
#include "features/raid/screens/top/RaidTopEvents.h"
#include "framework/EventManager.h"
#include "scenes/ScreenContext.h"

#include <optional>

namespace Gui::RaidTop {

// The raid's own screen: the boss whom all players fight, and everything around it. Its pieces speak by
// events alone:
//
//     RaidTopContext::RaiseEvent(RaidTopEvents::OpenItemDetail, reward);
class RaidTopContext : public ScreenContext<RaidTopContext> {
    COMPONENT(RaidTopContext)
public:
    static constexpr auto SceneName = LoadSceneConst::RAID_TOP;
    static constexpr auto Point = MoveScenePoint::RaidTop;

    Core::EventManager<RaidTopEvents> Events;

    // Dropped when the screen has gone.
    template <class Argument> static void RaiseEvent(RaidTopEvents key, Argument argument) {
        if (const auto context = Instance()) context->Events.Raise(key, std::move(argument));
    }

    void StartCommand() override;
    void NotifyDestroy() override { Events.UnsubscribeAll(); }

private:
    std::optional<RaidTopCommand> m_command;
};

} // namespace Gui::RaidTop
