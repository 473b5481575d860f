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

// A popup that shows the player's quest decks, one at a time. Those of quests, raids and battles between
// players derive from it, with buttons and an ending of their own: see the operations below. The deck that
// was shown last is the main one.
class BaseDeckFormationView : public Core::BaseBehaviour {
    COMPONENT(BaseDeckFormationView)
public:
    using DeckModel = CoreManager::Deck::DeckModel;
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using UnloadListAction = std::function<void(const std::string& bundleName)>;
    using Boosts = std::map<int32_t, CoreManager::Quest::QuestDropBoostType>;

    void OnCreated() override { AddEventListener(); }
    void OnEnabled() override { Refresh(); } // back from where the members have changed
    void OnDisabled() override;

    virtual void OpenDeckFormation(UnloadListAction addUnloadList);
    void CloseDeckFormation();
    void SetDeckFormation(int32_t deckId);
    void SaveDeckId() const;
    void OpenCharacterDetail(const UserCharacter& character,
                             PvpCharacterDetailPanel panelType = PvpCharacterDetailPanel::Chara);

protected:
    virtual void SetMainDeckFormation();                  // which one is shown first
    virtual void OpenDeckFormationFinished() {}           // the popup stands
    virtual void CloseDeckFormationFinished();            // it is gone; the input is still off
    virtual void AddEventListener();                      // once, for all buttons
    virtual Boosts GetQuestDropBoostList() { return {}; } // who lets the quest drop more
    virtual void SetDeckParams();                         // draws the deck
    virtual PvpCharacterDetailModel CreateDetailModel(const UserCharacter& character); // of a touched member
    // The same, with a way to the equipment and back. The popup belongs to that screen.
    PvpCharacterDetailModel CreateDetailModel(const UserCharacter& character, MoveScenePoint screen,
                                              bool isStepByStep = false);
    virtual void ApplyRecommendFormation(Core::AttributeType attribute, Core::CharacterStatus status);

    void AskForRecommendFormation();

    Engine::Ptr<DeckModel> m_selecedDeck;
    Engine::Ptr<CoreManager::Quest::UserQuestModel> m_userQuest; // the quest that is ahead, if there is one
    Engine::Ref<PvpBaseDeckView> m_deckView;
    Engine::Ref<Engine::Button> m_recommendFormationButton, m_deckFormationButton;

private:
    void ShowDeck(int32_t index);
    void Refresh(); // as the decks are now

    Engine::Ref<Engine::SceneObject> m_deckFormationWindow;
    Engine::Ref<Engine::Button> m_leftDeckButton, m_rightDeckButton;
    Engine::Ref<BarrackRecommendDeckView> m_recommendDeckView;
    Engine::Ref<PvpCharacterDetailView> m_characterDetailView;

    std::vector<Engine::Ptr<DeckModel>> decks;
    int32_t m_deckIndex = 0;
    UnloadListAction m_addUnloadList;
};

} // namespace Gui
