#pragma once

#include "features/deck/DeckFormation.h"
#include "features/deck/widgets/PvpCompleteDeckSelectView.h"

namespace Engine {
class Label;
}

namespace Gui {

class CommonCharacterIconHandler;
class DeckStack;
class PvpBaseDeckView;

// The last page before a battle with several decks. The pages for boss events and player battles in rounds
// derive from it and define where the decks are stored.
class MultiDeckFormationViewBase : public Core::BaseBehaviour {
    COMPONENT(MultiDeckFormationViewBase)
public:
    using Codes = std::vector<std::string>;

    void OnCreated() override;
    void OpenCharacterDetail(const CoreManager::Deck::DeckFormation::UserCharacter& character,
                             PvpCharacterDetailPanel panelType = PvpCharacterDetailPanel::Chara);

protected:
    using DeckFormation = CoreManager::Deck::DeckFormation;

    virtual void SetHeaderInfo() = 0;
    virtual std::string GetDeckName(size_t deck) const = 0;
    virtual PvpCompleteDeckSelectView::Words DeckSelectWords() const = 0;
    virtual void OnClickGotoFormation() = 0;
    virtual void OnClickBattleButton() = 0;
    virtual void CallUpdateDeck(const Codes& characterCds, Callback saved) = 0;
    virtual bool IsOutdatedOnServer() const = 0; // whether the player can save the decks as they are now
    virtual std::string GetNotReadyText() const; // why the battle can't start yet; empty if it can
    virtual PvpCharacterDetailModel CreateDetailModel(const DeckFormation::UserCharacter& character);
    // Adds marks to a member, here and in the popup for choosing a deck.
    virtual void MarkMember(const DeckFormation::UserCharacter&, CommonCharacterIconHandler&) const {}
    virtual bool IsOpen() const { return true; } // whether the battle is available at the moment
    void UpdateBattleButton();
    virtual void SetDeckCharacters(DeckFormation decks); // draws them all

    void OpenWindow(); // also sets the header; the decks must be set before
    const DeckFormation& Decks() const { return m_decks; }
    PvpBaseDeckView& DeckView(size_t deck) const { return *m_deckViews.at(deck); }

private:
    void SetDeck(size_t deck);
    void OnClickSwitch();
    void ApplySelectedDeck(const std::vector<DeckFormation::UserCharacter>& characters, Callback applied);
    void Draw();

    Engine::Ref<DeckStack> m_stack;
    std::vector<Engine::Ref<PvpBaseDeckView>> m_deckViews;
    Engine::Ref<Engine::Button> m_switchButton, m_selectDeckButton, m_gotoFormationButton, m_updateDeckButton,
        m_gotoBattleButton;
    Engine::Ref<PvpCompleteDeckSelectView> m_deckSelectView;
    Engine::Ref<PvpCharacterDetailView> m_characterDetailView;
    Engine::Ref<Engine::Label> m_notReadyText;
    DeckFormation m_decks;
};

} // namespace Gui
