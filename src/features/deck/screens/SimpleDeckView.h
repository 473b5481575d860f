#pragma once

#include "features/deck/screens/PvpBaseDeckView.h"

namespace Engine {
class Button;
}

namespace Gui {

// Another player's deck, to look at (the part deck/SimpleDeck).
class SimpleDeckView : public Core::BaseBehaviour {
    COMPONENT(SimpleDeckView)
public:
    void OnCreated() override;
    void Open(const CoreManager::Deck::DeckModel& deck,
              const PvpBaseDeckView::UnloadListAction& addUnloadList);
    void Close();

private:
    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<PvpBaseDeckView> m_deck;
    std::vector<Engine::Ref<Engine::Button>> m_closers;
};

} // namespace Gui
