#pragma once

#include "scenes/ScreenContext.h"

namespace Gui {

// A visit to another player's town. Before opening it, store that player's ProfileModel in DataManager under
// KeyFriendTownProfile or KeyFriendTownProfileFromHome.
class FriendTownContext : public ScreenContext<FriendTownContext> {
    COMPONENT(FriendTownContext)
public:
    static constexpr auto SceneName = LoadSceneConst::FRIENDTOWN;
    static constexpr auto Point = MoveScenePoint::FriendTown;

    void StartCommand() override;
};

} // namespace Gui
