#pragma once

#include "features/quest/QuestManager.h"

namespace Gui::Quest {

// The quests that the quest scene offers, and the selected one.
class QuestLists {
public:
    using QuestManager = CoreManager::Quest::QuestManager;
    using UserQuestModel = CoreManager::Quest::UserQuestModel;
    using QuestDifficulty = Core::QuestDifficulty;

    static QuestManager& Manager();

    // The main story: the areas reached on this difficulty, all quests of the current area, and the unlocked
    // ones among them.
    QuestDifficulty questDifficulty = QuestDifficulty::Normal;
    QuestManager::Areas totalUserNormalQuestAreaData;
    QuestManager::Quests totalNormalQuestDataInArea;
    QuestManager::UserQuests userNormalQuestInArea;

    bool LoadAreas(QuestDifficulty difficulty); // false, without changes, if none is reached yet
    // Set the current area and quest: to those to play next …
    void SetLastAreaNormalQuestData();
    void SetLastNormalQuestInCurrentArea(int32_t areaId);
    // … or to a given quest.
    void SetCurrentQuestIntCurrentArea(int32_t areaId, int32_t questId);

    size_t GetAreaListIndex(int32_t areaId) const;                 // 0 if it isn't in the list
    Engine::Ptr<UserQuestModel> FindInArea(int32_t questId) const; // null if locked
    static bool HaveQuestOtherNormalLevel(QuestDifficulty difficulty);

    // The selected quest; null if there is none.
    void SetCurrentNormalQuest(Engine::Ptr<UserQuestModel> quest) { m_currentQuest = std::move(quest); }
    const Engine::Ptr<UserQuestModel>& GetCurrentNormalQuest() const { return m_currentQuest; }

    // The special quests that are open now.
    QuestManager::UserQuests userDailyQuestData, userTimeLimitQuestData, userEventQuestData;

    void SetUserSpecialQuestData();
    QuestManager::UserQuests GetUserEventQuestData(int32_t groupId) const; // unknown group: all events

private:
    Engine::Ptr<UserQuestModel> m_currentQuest;
};

} // namespace Gui::Quest
