#pragma once

#include "features/deck/widgets/PvpCompleteDeckSelectView.h"
#include "features/playerBattle/PlayerBattleManager.h"

namespace Gui::Pvp {

// Shows the player's deck before a battle, in contests with one deck. The battle uses the deck as last saved
// on the server, with the equipment and skills of that time.
class PvpDeckFormationView : public Core::BaseBehaviour {
    COMPONENT(PvpDeckFormationView)
public:
    using User = CoreManager::PlayerBattle::PlayerBattleManager::User;
    using UserCharacter = PvpCharacterDetailModel::Character;

    void OnCreated() override;
    void Open(const User& playerBattleUser); // null: the player hasn't saved one yet
    void Close();

    void UpdateDeck(Callback updated); // sends the members' current state
    void OpenCharacterDetail(const UserCharacter& character,
                             PvpCharacterDetailPanel panel = PvpCharacterDetailPanel::Chara);

private:
    using Codes = std::vector<std::string>;

    void SetLastDeckMember(); // enters the contest with the last deck, without characters no longer owned
    void UpdateDeckAndBattleButton();
    void UpdateBattleButton();
    void CallUpdateDeck(const Codes& characterCds, Callback saved);
    void CheckAndCallUpdateDeck(const std::vector<UserCharacter>& characters, Callback saved);

    void OnClickRecommendFormation();
    void OnClickGotoDeckFormation();
    void OnClickCompleteDeck();
    void OnClickGotoBattle();

    Engine::Ref<Engine::SceneObject> m_deckFormationWindow;
    Engine::Ref<PvpBaseDeckView> m_deckView;
    Engine::Ref<Engine::Button> m_recommendFormationButton, m_deckFormationButton,
        m_completeDeckFormationButton, m_gotoBattleButton;
    Engine::Ref<Engine::Label> m_completeDeckButtonText, m_noPointsText;
    Engine::Ref<BarrackRecommendDeckView> m_recommendDeckView;
    Engine::Ref<PvpCompleteDeckSelectView> m_completeDeckSelectView;
    User m_playerBattleUserModel;
};

} // namespace Gui::Pvp
