#pragma once

#include "engine/stage/Component.h"
#include "engine/stage/SceneObject.h"

namespace Engine {
class Label;
}

namespace Gui {

// A place in a ranking, with a medal for the top places, or a range of places (the part Rank).
class PvpRankSelector : public Engine::Component {
    COMPONENT(PvpRankSelector)
public:
    void SetRank(int32_t rank) { SetRankRange(rank, rank); } // below 0: not placed
    void SetRankRange(int32_t startRank, int32_t endRank);   // endRank 0: all places from startRank on

private:
    Engine::Ref<Engine::Label> m_rankText;
    std::vector<Engine::Ref<Engine::SceneObject>> m_rankImages;
};

} // namespace Gui
