#pragma once

#include "features/raid/screens/top/RaidTopCommand.h"
#include "features/raid/screens/top/RaidTopEvents.h"
#include "framework/EventManager.h"
#include "scenes/ScreenContext.h"

#include <optional>

namespace Gui::RaidTop {

// The raid screen: the boss that all players fight, and everything around it. Its parts exchange events:
//
//     RaidTopContext::RaiseEvent(RaidTopEvents::OpenItemDetail, reward);
class RaidTopContext : public ScreenContext<RaidTopContext> {
    COMPONENT(RaidTopContext)
public:
    static constexpr auto SceneName = LoadSceneConst::RAID_TOP;
    static constexpr auto Point = MoveScenePoint::RaidTop;

    Core::EventManager<RaidTopEvents> Events;

    // Does nothing if the screen has been closed.
    template <class Argument> static void RaiseEvent(RaidTopEvents key, Argument argument) {
        if (const auto context = Instance()) context->Events.Raise(key, std::move(argument));
    }

    void StartCommand() override;
    void NotifyDestroy() override { Events.UnsubscribeAll(); }

private:
    std::optional<RaidTopCommand> m_command;
};

} // namespace Gui::RaidTop
