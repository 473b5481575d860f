#pragma once

#include "scenes/LoadSceneConst.h"
#include "scenes/ScreenContext.h"

namespace Gui {

// The screen of the player's friends.
class FriendContext : public ScreenContext<FriendContext> {
    COMPONENT(FriendContext)
public:
    static constexpr auto Point = MoveScenePoint::FriendTop;
    static constexpr auto SceneName = LoadSceneConst::FRIEND;

    void StartCommand() override; // asks for the lists first
};

} // namespace Gui
