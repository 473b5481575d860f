#pragma once

#include "features/deck/DeckFormation.h"
#include "features/deck/screens/DeckSettingOrder.h"
#include "ui/SlidingPage.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui {
class BarrackCharacterInfoView;
class CharacterGrid;
class CommonCharacterIconHandler;
class CommonHeaderCanvasView;
class DeckStack;
} // namespace Gui

namespace Gui::Barrack {

// Chooses who fights in a deck: among all characters, with two taps each, as the first one only looks. What
// is changed is saved on the way out, whichever way that is.
//
// With several frames it sets several decks that fight side by side (the parts barrack/DeckSetting,
// barrack/MultiDeckSetting and barrack/BossDeckSetting). Nobody stands in two of them; only the one in front
// changes.
class BarrackDeckSettingView : public SlidingPage {
    COMPONENT(BarrackDeckSettingView)
public:
    using UserCharacter = CoreManager::Deck::DeckFormation::UserCharacter;
    using Goto = std::function<void(const UserCharacter& character)>;

    // Where the buttons of the selected character lead. The way back is ReturnToDeckSettingView.
    Goto GotoEquipment, GotoCharacterDetail;

    void OnCreated() override;
    void Open(const DeckSettingOrder& order);
    void ReturnToDeckSettingView(const UserCharacter& selected);

private:
    using DeckFormation = CoreManager::Deck::DeckFormation;

    bool IsBossEventDeck() const { return m_order.Quest && m_order.Quest->IsBossEvent(); }
    bool IsDeckMemberSelected() const; // as many as it takes to fight
    std::string GetDeckName(size_t deck) const;
    int32_t GetDeckId() const;
    void SetHeaderInfo();

    void OnClickCharacter(const UserCharacter& character);
    void OnClickDeckMember(size_t place);
    void SelectCharacter(const UserCharacter& character, bool isInDeck);
    bool IsSelectedCharacter(const UserCharacter& character, bool isInDeck) const;
    void FormMemberToDeck(const UserCharacter& character);
    void DropMemberFromDeck(const UserCharacter& character);
    void Changed();
    void OnClickSwitch();

    void SetDeckFormations(); // draws the members, and all masks
    void MarkInList(const UserCharacter& character, CommonCharacterIconHandler& icon) const;
    void MarkBoosts(const UserCharacter& character, CommonCharacterIconHandler& icon) const;

    void CloseCharacterListView();
    void Leave(const Goto& where);
    // Saves what was changed, and goes on; a deck that can't fight stays here.
    void UpdateDeckAndJump(bool isLeaving, Callback callback);
    void Save(Callback callback);

    Engine::Ref<CommonHeaderCanvasView> m_header;
    Engine::Ref<CharacterGrid> m_characters;
    Engine::Ref<BarrackCharacterInfoView> m_characterInfoView;
    Engine::Ref<Engine::Button> m_equipButton, m_characterDetailButton, m_switchButton;
    Engine::Ref<DeckStack> m_stack; // of several decks
    std::vector<Engine::Ref<Engine::Label>> m_deckNames;
    std::vector<Engine::Ref<CommonCharacterIconHandler>> m_deckMemberHandler; // five for each deck

    DeckSettingOrder m_order;
    DeckFormation m_formation;
    UserCharacter m_selectedCharacter;
    bool m_isSelectDeckFrame = false; // in a deck, not in the list
    bool m_isChanged = false;
};

} // namespace Gui::Barrack
