#pragma once

#include "features/deck/widgets/BaseDeckFormationView.h"

namespace Gui {

// With which quest deck to practise against a friend's (the part FriendPractice). Nothing comes of such a
// battle but experience in the player's head.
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
