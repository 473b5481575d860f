#pragma once

#include "engine/stage/Component.h"
#include "engine/stage/SceneObject.h"

namespace Engine {
class Label;
}

namespace Gui {

// A place in a ranking, with a medal for the first ones (the part Rank).
class PvpRankSelector : public Engine::Component {
    COMPONENT(PvpRankSelector)
public:
    void SetRank(int32_t rank) { SetRankRange(rank, rank); } // below 0: not placed
    void SetRankRange(int32_t start, int32_t end);           // 0: all from the first one on

private:
    Engine::Ref<Engine::Label> m_text;
    std::vector<Engine::Ref<Engine::SceneObject>> m_medals;
};

} // namespace Gui
