#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::Vote {

// Where the player votes for companions.
class VoteContext : public ScreenContext<VoteContext> {
    COMPONENT(VoteContext)
public:
    static constexpr auto SceneName = LoadSceneConst::VOTE;
    static constexpr auto Point = MoveScenePoint::Vote;

    void StartCommand() override;
};

} // namespace Gui::Vote
