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
    void SetRank(int32_t rank); // below 0: not placed

private:
    Engine::Ref<Engine::Label> m_text;
    std::vector<Engine::Ref<Engine::SceneObject>> m_medals;
};

} // namespace Gui
