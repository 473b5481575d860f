#pragma once

#include "features/deck/widgets/BaseDeckFormationView.h"

namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui::Quest {

class UseCleanOutTicket;

// The last window before a quest, for choosing the deck.
class StageDeckFormation : public BaseDeckFormationView {
    COMPONENT(StageDeckFormation)
public:
    using UserQuestModel = CoreManager::Quest::UserQuestModel;

    // The category decides where the back button leads: to the window of the main story's quest, or to the
    // list of special quests.
    void OpenDeckFormation(const Engine::Ptr<UserQuestModel>& quest, Core::QuestCategory questCategory);

protected:
    void OpenDeckFormationFinished() override;
    void CloseDeckFormationFinished() override;
    void AddEventListener() override;
    Boosts GetQuestDropBoostList() override { return m_userQuest->QuestDropBoostDic; }
    void SetDeckParams() override;
    PvpCharacterDetailModel CreateDetailModel(const UserCharacter& character) override;

private:
    using BaseDeckFormationView::OpenDeckFormation;
    void OnClickGotoDeckFormation();
    void OnClickGotoBattle();
    void CleanOut(int32_t count);

    Engine::Ref<Engine::Image> m_recommendAttribute;
    Engine::Ref<Engine::Button> m_gotoBattleButton, m_cleanOutBattleButton;
    Engine::Ref<UseCleanOutTicket> m_cleanOut;
    Engine::Ref<Engine::SceneObject> m_textFieldEffectParent;
    Engine::Ref<Engine::Label> m_textFieldEffect;
    Core::QuestCategory m_fromQuestCategory{};
    Callback m_closed; // runs once the window has closed
};

} // namespace Gui::Quest
