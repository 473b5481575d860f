#pragma once

#include "features/deck/widgets/BaseDeckFormationView.h"

namespace Gui::Barrack {

// The barrack's popup with the player's quest decks (the part barrack/DeckFormation).
class BarrackDeckFormationView : public BaseDeckFormationView {
    COMPONENT(BarrackDeckFormationView)
public:
    void Open(Callback closed); // starts with the main deck

    void OnStart() override;

protected:
    void OpenDeckFormationFinished() override;
    void CloseDeckFormationFinished() override;
    void AddEventListener() override;
    PvpCharacterDetailModel CreateDetailModel(const UserCharacter& character) override;

private:
    void OnClickFormation();

    Engine::Ref<Engine::Button> m_helpButton;
    Callback m_closed;
};

} // namespace Gui::Barrack
