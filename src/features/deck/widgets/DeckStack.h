#pragma once

#include "engine/stage/SceneObject.h"

namespace Gui {

// Decks that lie one behind the other, each with its head in sight.
class DeckStack : public Engine::Component {
    COMPONENT(DeckStack)
public:
    void BringToFront(size_t deck, float seconds = 0.2f); // the next ones follow behind it

private:
    static constexpr float DefaultScale = 0.9f, BackScale = 0.8f;

    std::vector<Engine::Ref<Engine::SceneObject>> m_decks;
    std::vector<Engine::Vector2> m_positions; // the one in front first
};

} // namespace Gui
