#pragma once

#include "features/deck/widgets/PvpBaseDeckView.h"
#include "features/deck/widgets/PvpCharacterDetailView.h"
#include "framework/sound/SeType.h"

namespace Engine {
class Button;
}

namespace Gui {

// Shows another player's deck (the part deck/SimpleDeck).
class SimpleDeckView : public Core::BaseBehaviour {
    COMPONENT(SimpleDeckView)
public:
    // `belongings` lists the equipment, proficiencies and skills of all members.
    void Open(const CoreManager::Deck::DeckModel& deck, const PvpCharacterDetailModel& belongings,
              const PvpBaseDeckView::UnloadListAction& addUnloadList, const std::string& deckName = "部隊",
              Core::SeType closeSound = Core::SeType::Cancel);
    void Close();

private:
    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<PvpBaseDeckView> m_deck;
    Engine::Ref<PvpCharacterDetailView> characterDetailView;
    std::vector<Engine::Ref<Engine::Button>> m_closers;
};

} // namespace Gui
