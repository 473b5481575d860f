#pragma once

#include "scenes/ScreenContext.h"

namespace Gui {

// The screen of the player's friends.
class FriendContext : public ScreenContext<FriendContext> {
    COMPONENT(FriendContext)
public:
    static constexpr auto SceneName = LoadSceneConst::FRIEND;
    static constexpr auto Point = MoveScenePoint::FriendTop;

    void StartCommand() override; // loads the lists first
};

} // namespace Gui
