#pragma once

#include "features/deck/widgets/BaseDeckFormationView.h"
#include "features/deck/widgets/PvpBaseDeckView.h"

namespace Gui {

// Lets the player use a quest deck in a battle with several decks (the part deck/CompleteDeckSelect).
class PvpCompleteDeckSelectView : public BaseDeckFormationView {
    COMPONENT(PvpCompleteDeckSelectView)
public:
    // The question before applying a deck, and the message afterwards; {0} is the deck's name.
    struct Words {
        const char *ApplyConformMessage, *ApplyFinishMessage;
    };
    // Receives the members, and calls `applied` once they are in place.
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
