#pragma once

// The game does not use this file yet.

#include "engine/stage/Component.h"

namespace Engine {
class Label;
}

namespace Gui {

// Shows how much damage a reward requires.
class RaidRankSelector : public Engine::Component {
    COMPONENT(RaidRankSelector)
public:
    void SetRank(int32_t from) { SetRank(from, from); }
    void SetRank(int32_t from, int32_t to); // `to` is 0 if there is no upper limit

private:
    Engine::Ref<Engine::Label> rankText;
};

} // namespace Gui
