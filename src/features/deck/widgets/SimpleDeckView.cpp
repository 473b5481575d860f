#include "features/deck/widgets/SimpleDeckView.h"

#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"

namespace Gui {

COMPONENT_TYPE(SimpleDeckView, Core::BaseBehaviour, FIELD("window", m_window), FIELD("deck", m_deck),
               FIELD("close", m_closers), FIELD("memberDetail", characterDetailView));

void SimpleDeckView::Open(const CoreManager::Deck::DeckModel& deck, const PvpCharacterDetailModel& belongings,
                          const PvpBaseDeckView::UnloadListAction& addUnloadList, const std::string& deckName,
                          Core::SeType closeSound) {
    for (const auto& button : m_closers) Listen(button, closeSound, [this] { Close(); });
    m_deck->SetDeckParams(deck, deckName, addUnloadList);
    m_deck->SetOpenDetailCallback([this, belongings, addUnloadList](const auto& character) {
        PvpCharacterDetailModel model = belongings;
        model.UserCharacter = character;
        characterDetailView->Open(model, addUnloadList);
    });
    Host().SetActive(true);
    OpenPopupWindow(*m_window);
}

void SimpleDeckView::Close() {
    ClosePopupWindow(*m_window, [this] { Host().SetActive(false); });
}

} // namespace Gui
