#pragma once

#include "features/deck/widgets/MultiDeckFormationViewBase.h"
#include "features/playerBattle/PlayerBattleManager.h"

namespace Gui::Pvp {

// The three decks for a contest in rounds (the part pvp/RoundDecks). Copied quest decks are sent to the
// server together, once every slot is filled; until then they exist only here.
class MultiDeckFormationView : public MultiDeckFormationViewBase {
    COMPONENT(MultiDeckFormationView)
public:
    using User = CoreManager::PlayerBattle::PlayerBattleManager::User;

    void OnCreated() override;
    void OnEnabled() override;         // members may have changed on another screen
    void Open(const User& user);       // null: the player hasn't saved any yet
    void UpdateDeck(Callback updated); // sends the members' current state, if the decks are saved

protected:
    void SetHeaderInfo() override;
    std::string GetDeckName(size_t deck) const override;
    PvpCompleteDeckSelectView::Words DeckSelectWords() const override;
    void OnClickGotoFormation() override;
    void OnClickBattleButton() override;
    void CallUpdateDeck(const Codes& characterCds, Callback saved) override;
    std::string GetNotReadyText() const override;
    bool IsOpen() const override;
    bool IsOutdatedOnServer() const override;
    PvpCharacterDetailModel CreateDetailModel(const DeckFormation::UserCharacter& character) override;
    void MarkMember(const DeckFormation::UserCharacter& character,
                    CommonCharacterIconHandler& icon) const override;

private:
    void SetUser(const User& user);
    bool IsSaved() const; // whether the server has these decks
    CoreManager::Deck::DeckCharacterList OwnMembers() const;
    void Close();

    User _playerBattleUser;
};

} // namespace Gui::Pvp
