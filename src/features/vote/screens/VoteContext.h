#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::Vote {

// The screen where the player votes for characters.
class VoteContext : public ScreenContext<VoteContext> {
    COMPONENT(VoteContext)
public:
    static constexpr auto SceneName = LoadSceneConst::VOTE;
    static constexpr auto Point = MoveScenePoint::Vote;

    void StartCommand() override;
};

} // namespace Gui::Vote
