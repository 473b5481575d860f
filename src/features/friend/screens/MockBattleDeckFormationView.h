#pragma once

#include "features/deck/widgets/BaseDeckFormationView.h"

namespace Gui {

// Chooses the quest deck for a practice battle against a friend (the part FriendPractice). Such a battle
// brings no rewards.
class MockBattleDeckFormationView : public BaseDeckFormationView {
    COMPONENT(MockBattleDeckFormationView)
public:
    void Open(const std::string& friendCd);
    void Close() { CloseDeckFormation(); }

protected:
    void AddEventListener() override;
    PvpCharacterDetailModel CreateDetailModel(const UserCharacter& character) override;

private:
    void OnClickDeckButton();
    void OnClickBattleButton();

    Engine::Ref<Engine::Button> m_gotoBattleButton, m_closeButton;
    std::string m_friendCd;
};

} // namespace Gui
