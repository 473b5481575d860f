#include "features/deck/widgets/DeckStack.h"

#include "engine/time/Tween.h"

namespace Gui {

COMPONENT_TYPE(DeckStack, Engine::Component, FIELD("decks", m_decks), FIELD("places", m_positions));

void DeckStack::BringToFront(size_t deck, float seconds) {
    for (size_t place = 0; place < m_decks.size(); ++place) {
        Engine::SceneObject& moved = *m_decks[(deck + place) % m_decks.size()];
        Engine::Tweens::MoveAnchored(moved, m_positions.at(place), seconds);
        Engine::Tweens::Scale(moved, place == 0 ? DefaultScale : BackScale, seconds);
        moved.SetAsFirstSibling(); // the one in front is drawn last
    }
}

} // namespace Gui
