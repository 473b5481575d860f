#pragma once

#include "features/raid/screens/group/RaidGroupCommand.h"
#include "framework/EventManager.h"
#include "scenes/ScreenContext.h"

namespace Gui::RaidGroup {

class RaidGroupView;

// Events that the parts of the screen send to the rest of it, each with one argument.
enum class RaidGroupEvents {
    OpenItemDetail,  // CommonItemModel
    GetTeamProfiles, // int32_t: the team
    EntryToTeam,     // int32_t: the team
};

// The screen of a team raid: the teams, their members and their results. The boss is fought on the screen
// RaidTop, while this one is hidden.
class RaidGroupContext : public ScreenContext<RaidGroupContext> {
    COMPONENT(RaidGroupContext)
public:
    static constexpr auto SceneName = LoadSceneConst::RAID_GROUP;
    static constexpr auto Point = MoveScenePoint::RaidGroup;

    Core::EventManager<RaidGroupEvents> Events;

    template <class Argument> static void RaiseEvent(RaidGroupEvents key, Argument argument) {
        if (const auto context = Instance()) context->Events.Raise(key, std::move(argument));
    }
    static void Reload(); // gets the current state from the server

    void StartCommand() override;
    void NotifyDestroy() override { Events.UnsubscribeAll(); }

private:
    void LoadView();

    Engine::Ref<RaidGroupView> m_view;
};

} // namespace Gui::RaidGroup
