#pragma once

#include "engine/stage/Component.h"

namespace Engine {
class Label;
}

namespace Gui {

// How much damage a reward asks for, in words.
class RaidRankSelector : public Engine::Component {
    COMPONENT(RaidRankSelector)
public:
    void SetRank(int32_t from) { SetRank(from, from); }
    void SetRank(int32_t from, int32_t to); // 0 as the end: and all above

private:
    Engine::Ref<Engine::Label> rankText;
};

} // namespace Gui
