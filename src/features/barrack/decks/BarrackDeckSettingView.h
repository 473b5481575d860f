#pragma once

#include "features/deck/widgets/DeckPicker.h"
#include "features/deck/widgets/DeckSettingOptions.h"
#include "ui/SlidingPage.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui {
class BarrackCharacterInfoView;
} // namespace Gui

namespace Gui::Barrack {

// The page for choosing the members of a deck, or of several decks at once (the parts barrack/DeckSetting,
// barrack/MultiDeckSetting and barrack/BossDeckSetting). Changes are saved whenever the player leaves.
class BarrackDeckSettingView : public SlidingPage {
    COMPONENT(BarrackDeckSettingView)
public:
    using UserCharacter = CoreManager::Deck::DeckFormation::UserCharacter;

    void OnCreated() override;
    void OnStart() override;
    void Open(const DeckSettingOptions& options);

private:
    using DeckFormation = CoreManager::Deck::DeckFormation;

    bool IsBossEventDeck() const { return m_options.Quest && m_options.Quest->IsBossEvent(); }
    bool IsDeckMemberSelected() const; // whether there are enough members to fight
    std::string GetDeckName(size_t deck) const;
    int32_t GetDeckId() const;
    void SetHeaderInfo();

    void ReturnToDeckSettingView(const UserCharacter& selected);
    void ShowSelected(const UserCharacter& character);
    void MarkBoosts(const UserCharacter& character, CommonCharacterIconHandler& icon, bool isInDeck) const;

    void CloseCharacterListView();
    void Leave(std::function<void()> open); // opens another page for the selected character
    // Saves any changes, then calls back. If a changed deck can't fight, the player stays on this page; only
    // the decks of a boss event may stay incomplete and unsaved until the player leaves.
    void UpdateDeckAndJump(bool isLeaving, Callback callback);
    void Save(Callback callback);

    Engine::Ref<DeckPicker> m_picker;
    Engine::Ref<BarrackCharacterInfoView> m_characterInfoView;
    Engine::Ref<Engine::Button> m_equipButton, m_characterDetailButton;
    std::vector<Engine::Ref<Engine::Label>> m_deckNames;

    DeckSettingOptions m_options;
    bool m_isChanged = false;
};

} // namespace Gui::Barrack
