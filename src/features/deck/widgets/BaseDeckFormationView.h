#pragma once

#include "features/deck/DeckModel.h"
#include "features/deck/widgets/PvpCharacterDetailView.h"
#include "features/quest/records/UserQuestModel.h"
#include "framework/BaseBehaviour.h"
#include "records/CharacterTypes.h"
#include "scenes/MoveScenePoint.h"

#include <map>
#include <string>

namespace Engine {
class Button;
} // namespace Engine

namespace Gui {

class BarrackRecommendDeckView;
class PvpBaseDeckView;

// A popup that shows the player's quest decks, one at a time. The popups for quests, raids and player battles
// derive from it and override the virtual functions below. The deck shown last becomes the main deck.
class BaseDeckFormationView : public Core::BaseBehaviour {
    COMPONENT(BaseDeckFormationView)
public:
    using DeckModel = CoreManager::Deck::DeckModel;
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using UnloadListAction = std::function<void(const std::string& bundleName)>;
    using Boosts = std::map<int32_t, CoreManager::Quest::QuestDropBoostType>;

    void OnCreated() override { AddEventListener(); }
    void OnEnabled() override { Refresh(); } // another screen may have changed the members
    void OnDisabled() override;

    virtual void OpenDeckFormation(UnloadListAction addUnloadList);
    void CloseDeckFormation();
    void SetDeckFormation(int32_t deckId);
    void SaveDeckId() const;
    void OpenCharacterDetail(const UserCharacter& character,
                             PvpCharacterDetailPanel panelType = PvpCharacterDetailPanel::Chara);

protected:
    virtual void SetMainDeckFormation();                  // selects the deck to show first
    virtual void OpenDeckFormationFinished() {}           // the popup is open
    virtual void CloseDeckFormationFinished();            // the popup has closed
    virtual void AddEventListener();                      // once, for all buttons
    virtual Boosts GetQuestDropBoostList() { return {}; } // characters that increase the quest's drops
    virtual void SetDeckParams();                         // draws the deck
    virtual PvpCharacterDetailModel CreateDetailModel(const UserCharacter& character); // for a tapped member
    // The same, with a button that opens the equipment screen. `screen` is the one to return to.
    PvpCharacterDetailModel CreateDetailModel(const UserCharacter& character, MoveScenePoint screen,
                                              bool isStepByStep = false);
    virtual void ApplyRecommendFormation(Core::AttributeType attribute, Core::CharacterStatus status);

    void AskForRecommendFormation();

    Engine::Ptr<DeckModel> m_selecedDeck;
    Engine::Ptr<CoreManager::Quest::UserQuestModel> m_userQuest; // the upcoming quest, if any
    Engine::Ref<PvpBaseDeckView> m_deckView;
    Engine::Ref<Engine::Button> m_recommendFormationButton, m_deckFormationButton;

private:
    void ShowDeck(int32_t index);
    void Refresh(); // rereads and redraws the decks

    Engine::Ref<Engine::SceneObject> m_deckFormationWindow;
    Engine::Ref<Engine::Button> m_leftDeckButton, m_rightDeckButton;
    Engine::Ref<BarrackRecommendDeckView> m_recommendDeckView;
    Engine::Ref<PvpCharacterDetailView> m_characterDetailView;

    std::vector<Engine::Ptr<DeckModel>> decks;
    int32_t m_deckIndex = 0;
    UnloadListAction m_addUnloadList;
};

} // namespace Gui
