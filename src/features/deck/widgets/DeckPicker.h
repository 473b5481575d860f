#pragma once

#include "features/character/widgets/CharacterGrid.h"
#include "features/deck/DeckFormation.h"

namespace Gui {

class DeckStack;

// What a screen adds to the choice of who goes.
struct DeckPickerActions {
    using UserCharacter = CharacterGridActions::UserCharacter;
    using Mask = void (CommonCharacterIconHandler::*)(bool isShown);

    CommonCharacterIconHandler::UnloadListAction AddUnloadList;
    std::function<void(const UserCharacter& character)> Selected; // to look at; missing: nobody any more
    std::function<void()> Changed;                                // somebody has come or left
    // Why somebody can't go, as the mask that tells so; null for who is free.
    std::function<Mask(const UserCharacter& character)> Hindrance;
    // What else a tile shows: boosts, health.
    std::function<void(const UserCharacter& character, CommonCharacterIconHandler& icon, bool isInDeck)> Mark;
    // Who may stand in the list, and in which order; missing: all.
    std::function<CharacterGridActions::CharacterList(const CharacterGridActions::CharacterList&)> Restrict;
    std::function<bool()> IsFixed; // nobody comes or leaves now; missing: never
};

// The frames of a deck above the player's characters. Two taps bring somebody in or send somebody away, as
// the first one only looks (the part deck/Picker; deck/PickerOfTwo and deck/PickerOfThree for decks that
// fight side by side, where only the one in front changes).
//
//     m_picker->Initialize({.AddUnloadList = ..., .Selected = ...}, m_panel); // once
//     m_picker->Open(DeckFormation(1, members));
//     m_picker->Formation().CharacterCds();
class DeckPicker : public Core::BaseBehaviour {
    COMPONENT(DeckPicker)
public:
    using UserCharacter = DeckPickerActions::UserCharacter;
    using DeckFormation = CoreManager::Deck::DeckFormation;

    // The list's filter and sort windows open in the panel's place.
    void Initialize(DeckPickerActions actions, Engine::Ref<Engine::SceneObject> panel);
    void Open(DeckFormation formation); // with nobody selected
    void Replace(const std::vector<UserCharacter>& characters);
    void Select(const UserCharacter& character); // who has been elsewhere, and may have grown there
    void Refresh();                              // frames and masks

    const DeckFormation& Formation() const { return m_formation; }
    const UserCharacter& Selected() const { return m_selectedCharacter; }

private:
    void OnClickCharacter(const UserCharacter& character);
    void OnClickDeckMember(size_t place);
    void OnClickSwitch();
    void Select(const UserCharacter& character, bool isInDeck);
    bool IsSelected(const UserCharacter& character, bool isInDeck) const;
    void Changed();

    DeckPickerActions::Mask HindranceOf(const UserCharacter& character) const;
    DeckPickerActions::Mask MaskInList(const UserCharacter& character) const;
    void MarkInList(const UserCharacter& character, CommonCharacterIconHandler& icon) const;
    void DrawFrame(size_t place);

    Engine::Ref<CharacterGrid> m_characters;
    std::vector<Engine::Ref<CommonCharacterIconHandler>> m_deckMemberHandler; // five for each deck
    Engine::Ref<Engine::Button> m_switchButton;
    Engine::Ref<DeckStack> m_stack; // of several decks

    DeckPickerActions m_actions;
    DeckFormation m_formation;
    UserCharacter m_selectedCharacter;
    bool m_isSelectDeckFrame = false; // in a deck, not in the list
};

} // namespace Gui
