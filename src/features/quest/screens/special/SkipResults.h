#pragma once

#include "battle/result/ItemListPopUpView.h"
#include "battle/result/ResultReveal.h"
#include "features/quest/records/UserQuestModel.h"

namespace Engine {
class ScrollView;
}

namespace Gui::Battle {
class CharaOneLevelPopUpView;
class LevelPanel;
} // namespace Gui::Battle

namespace Gui::Quest {

class QuestMaskView;

// Shows what the player has gained from all clears together.
class SkipResultUserPopupView : public Battle::ResultPopup {
    COMPONENT(SkipResultUserPopupView)
public:
    using Level = Battle::BattleUserAnimation::Level;

    void Open(Level before, const CoreManager::Battle::BattleResultModel& result,
              const std::string& titleName);
    bool IsOver() const { return !m_filling.IsRunning(); } // all animations have ended

private:
    static Engine::Routine UpExp(Engine::Ref<SkipResultUserPopupView> self, Level before);

    Engine::Ref<Battle::LevelPanel> m_level;
    Engine::Ref<Engine::SceneObject> m_confirm;
    Engine::RoutineHandle m_filling;
};

// Lists the items found in each clear.
class SkipResultItemListPopUpView : public Battle::ItemListPopUpView {
    COMPONENT(SkipResultItemListPopUpView)
public:
    void Open(int32_t skipCount, const BattleResultModel& result, const std::string& titleName);
    bool IsOver() const { return !m_revealing.IsRunning(); }
    void Clear();

private:
    using Round = std::vector<Engine::Ref<Battle::ItemResModel>>;

    void AddRound(int32_t number, const BattleResultModel& result);
    Engine::SceneObject& Add(const Engine::Ref<Engine::SceneObject>& rowTemplate);
    static Engine::Routine Reveal(Engine::Ref<SkipResultItemListPopUpView> self);

    Engine::Ref<Engine::ScrollView> m_scroll;
    Engine::Ref<Engine::SceneObject> m_round, m_items, m_itemEmptyRC; // copied for each clear
    Engine::Ref<Engine::SceneObject> m_confirm;
    std::vector<Engine::Ref<Engine::SceneObject>> m_tmpTransform;
    std::vector<Round> m_rounds;
    Engine::RoutineHandle m_revealing;
};

// Clears a quest several times by ticket, then shows the results in three windows: the player's gains, the
// items found and the characters' gains (the part quest/SkipResults).
class SkipResults : public Core::BaseBehaviour {
    COMPONENT(SkipResults)
public:
    using Quest = Engine::Ptr<CoreManager::Quest::UserQuestModel>;

    void OnCreated() override;
    void CleanOutBattle(const Quest& quest, int32_t deckId, int32_t skipCount);

private:
    void CleanOutBattleFinished(const CoreManager::Battle::BattleResultModel& result);
    int32_t QuestBoostOfDeck() const;
    void Finish();

    Engine::Ref<QuestMaskView> m_shade;
    Engine::Ref<SkipResultUserPopupView> m_user;
    Engine::Ref<SkipResultItemListPopUpView> m_items;
    Engine::Ref<Battle::CharaOneLevelPopUpView> m_characters;

    Quest m_quest;
    int32_t m_skipCount = 0;
    SkipResultUserPopupView::Level m_before;
    CoreManager::Battle::BattleResultModel m_result;
};

} // namespace Gui::Quest
