#pragma once

#include "features/raid/screens/group/RaidGroupCommand.h"
#include "framework/EventManager.h"
#include "scenes/ScreenContext.h"

namespace Gui::RaidGroup {

class RaidGroupView;

// What the pieces of the screen tell the rest of it, each with one argument.
enum class RaidGroupEvents {
    OpenItemDetail,  // CommonItemModel
    GetTeamProfiles, // int32_t: the team
    EntryToTeam,     // int32_t: the team
};

// The raid in teams: where they gather, who is in them, and how far they have come. The boss itself is fought
// on the raid's own screen, for which this one waits hidden.
class RaidGroupContext : public ScreenContext<RaidGroupContext> {
    COMPONENT(RaidGroupContext)
public:
    static constexpr auto SceneName = LoadSceneConst::RAID_GROUP;
    static constexpr auto Point = MoveScenePoint::RaidGroup;

    Core::EventManager<RaidGroupEvents> Events;

    template <class Argument> static void RaiseEvent(RaidGroupEvents key, Argument argument) {
        if (const auto context = Instance()) context->Events.Raise(key, std::move(argument));
    }
    static void Reload(); // as the server sees it now

    void StartCommand() override;
    void NotifyDestroy() override { Events.UnsubscribeAll(); }

private:
    void LoadView();

    Engine::Ref<RaidGroupView> m_view;
};

} // namespace Gui::RaidGroup
