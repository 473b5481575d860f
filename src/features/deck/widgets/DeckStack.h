#pragma once

#include "engine/stage/SceneObject.h"

namespace Gui {

// Decks stacked one behind the other, each with its top edge visible.
class DeckStack : public Engine::Component {
    COMPONENT(DeckStack)
public:
    void BringToFront(size_t deck, float seconds = 0.2f); // the following decks line up behind it

private:
    static constexpr float DefaultScale = 0.9f, BackScale = 0.8f;

    std::vector<Engine::Ref<Engine::SceneObject>> m_decks;
    std::vector<Engine::Vector2> m_positions; // front position first
};

} // namespace Gui
