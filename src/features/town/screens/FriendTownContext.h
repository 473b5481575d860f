#pragma once

#include "scenes/ScreenContext.h"

namespace Gui {

// A visit to another player's town. Who sends the player there leaves the other's ProfileModel under
// KeyFriendTownProfile, or KeyFriendTownProfileFromHome.
class FriendTownContext : public ScreenContext<FriendTownContext> {
    COMPONENT(FriendTownContext)
public:
    static constexpr auto SceneName = LoadSceneConst::FRIENDTOWN;
    static constexpr auto Point = MoveScenePoint::FriendTown;

    void StartCommand() override;
};

} // namespace Gui
