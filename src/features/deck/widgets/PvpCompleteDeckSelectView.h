#pragma once

#include "features/deck/widgets/BaseDeckFormationView.h"
#include "features/deck/widgets/PvpBaseDeckView.h"

namespace Gui {

// Puts one of the player's quest decks where several decks fight side by side (the part
// deck/CompleteDeckSelect).
class PvpCompleteDeckSelectView : public BaseDeckFormationView {
    COMPONENT(PvpCompleteDeckSelectView)
public:
    // What it asks before, and what it says then: {0} is the deck.
    struct Words {
        const char *ApplyConformMessage, *ApplyFinishMessage;
    };
    // Takes the members, and calls back once they stand in their new place.
    using Apply = std::function<void(const std::vector<UserCharacter>& characters, Callback applied)>;

    void Open(Words words, UnloadListAction addUnloadList, Apply apply, PvpBaseDeckView::Marker mark);

protected:
    void SetMainDeckFormation() override { SetDeckFormation(1); }
    void AddEventListener() override;
    void SetDeckParams() override;

private:
    void OnClickCompleteDeckApply();
    void CompleteDeckApply();

    Engine::Ref<Engine::Button> m_cancelButton, m_applyButton, m_maskButton;
    Words m_words{};
    Apply m_apiCall;
    PvpBaseDeckView::Marker m_mark;
};

} // namespace Gui
