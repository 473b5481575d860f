#pragma once

#include "features/character/widgets/CharacterGrid.h"
#include "features/deck/DeckFormation.h"

namespace Gui {

class DeckStack;

// A screen's callbacks for its deck picker.
struct DeckPickerActions {
    using UserCharacter = CharacterGridActions::UserCharacter;
    using Mask = void (CommonCharacterIconHandler::*)(bool isShown);

    CommonCharacterIconHandler::UnloadListAction AddUnloadList;
    std::function<void(const UserCharacter& character)> Selected; // to show its details; null: none selected
    std::function<void()> Changed;                                // a member was added or removed
    // The mask that shows why a character can't be picked; null if it can.
    std::function<Mask(const UserCharacter& character)> UnavailableMask;
    // Adds other marks to a tile: boosts, HP.
    std::function<void(const UserCharacter& character, CommonCharacterIconHandler& icon, bool isInDeck)> Mark;
    // Filters and orders the list of characters; unset: shows all.
    std::function<CharacterGridActions::CharacterList(const CharacterGridActions::CharacterList&)> Restrict;
    std::function<bool()> IsDeckLocked; // unset: never
};

// A deck's slots above a list of the player's characters. The first tap selects a character, the second adds
// or removes it (the part deck/Picker). The parts deck/PickerOfTwo and deck/PickerOfThree are for battles
// with several decks, of which only the one in front can be changed.
//
//     m_picker->Initialize({.AddUnloadList = ..., .Selected = ...}, m_panel); // once
//     m_picker->Open(DeckFormation(1, members));
//     m_picker->Formation().CharacterCds();
class DeckPicker : public Core::BaseBehaviour {
    COMPONENT(DeckPicker)
public:
    using UserCharacter = DeckPickerActions::UserCharacter;
    using DeckFormation = CoreManager::Deck::DeckFormation;

    // The list's filter and sort windows open in place of the panel.
    void Initialize(DeckPickerActions actions, Engine::Ref<Engine::SceneObject> panel);
    void Open(DeckFormation formation); // with nobody selected
    void Replace(const std::vector<UserCharacter>& characters);
    void Select(const UserCharacter& character); // reselects it after another screen may have changed it
    void Refresh();                              // redraws slots and masks

    const DeckFormation& Formation() const { return m_formation; }
    const UserCharacter& Selected() const { return m_selectedCharacter; }

private:
    void OnClickCharacter(const UserCharacter& character);
    void OnClickDeckMember(size_t place);
    void OnClickSwitch();
    void Select(const UserCharacter& character, bool isInDeck);
    void Unselect() { Select(nullptr, /*isInDeck=*/false); }
    bool IsSelected(const UserCharacter& character, bool isInDeck) const;
    void Changed();

    DeckPickerActions::Mask UnavailableMaskOf(const UserCharacter& character) const;
    DeckPickerActions::Mask MaskInList(const UserCharacter& character) const;
    void MarkInList(const UserCharacter& character, CommonCharacterIconHandler& icon) const;
    void DrawFrame(size_t place);

    Engine::Ref<CharacterGrid> m_characters;
    std::vector<Engine::Ref<CommonCharacterIconHandler>> m_deckMemberHandler; // five for each deck
    Engine::Ref<Engine::Button> m_switchButton;
    Engine::Ref<DeckStack> m_stack; // only with several decks

    DeckPickerActions m_actions;
    DeckFormation m_formation;
    UserCharacter m_selectedCharacter;
    bool m_isSelectDeckFrame = false; // selected in a deck, not in the list
};

} // namespace Gui
