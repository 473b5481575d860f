#pragma once

#include "features/deck/widgets/MultiDeckFormationViewBase.h"
#include "features/playerBattle/PlayerBattleManager.h"

namespace Gui::Pvp {

// The three decks of a contest in rounds (the part pvp/RoundDecks). Quest decks that are taken over reach the
// server together, once every place is taken; until then they exist only here.
class MultiDeckFormationView : public MultiDeckFormationViewBase {
    COMPONENT(MultiDeckFormationView)
public:
    using User = CoreManager::PlayerBattle::PlayerBattleManager::User;

    void OnCreated() override;
    void OnEnabled() override;         // back from where members may have grown
    void Open(const User& user);       // missing: the player hasn't sent any yet
    void UpdateDeck(Callback updated); // sends the same members as they are now, unless they are only here

protected:
    void SetHeaderInfo() override;
    std::string GetDeckName(size_t deck) const override;
    PvpCompleteDeckSelectView::Words DeckSelectWords() const override;
    void OnClickGotoFormation() override;
    void OnClickBattleButton() override;
    void CallUpdateDeck(const Codes& characterCds, Callback saved) override;
    std::string GetNotReadyText() const override;
    bool IsOpen() const override;
    void UpdateBattleButton() override;
    PvpCharacterDetailModel CreateDetailModel(const DeckFormation::UserCharacter& character) override;
    void MarkMember(const DeckFormation::UserCharacter& character,
                    CommonCharacterIconHandler& icon) const override;

private:
    void SetUser(const User& user);
    bool IsSaved() const; // as they stand here
    CoreManager::Deck::DeckCharacterList OwnMembers() const;
    void Close();

    Engine::Ref<Engine::Button> _updateDeckButton;
    User _playerBattleUser;
};

} // namespace Gui::Pvp
