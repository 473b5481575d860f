#pragma once

#include "features/quest/QuestManager.h"

namespace Gui::Quest {

// The quests among which the player chooses in the quest scene, and the one that is looked at.
class QuestLists {
public:
    using QuestManager = CoreManager::Quest::QuestManager;
    using UserQuestModel = CoreManager::Quest::UserQuestModel;
    using QuestDifficulty = Core::QuestDifficulty;

    static QuestManager& Manager();

    // The main story: the areas that the player has reached on this difficulty, all quests of the present
    // area, and those of them that are open.
    QuestDifficulty questDifficulty = QuestDifficulty::Normal;
    QuestManager::Areas totalUserNormalQuestAreaData;
    QuestManager::Quests totalNormalQuestDataInArea;
    QuestManager::UserQuests userNormalQuestInArea;

    bool LoadAreas(QuestDifficulty difficulty); // false, and nothing changes, when none is open
    // The present area and quest: those to play next …
    void SetLastAreaNormalQuestData();
    void SetLastNormalQuestInCurrentArea(int32_t areaId);
    // … or a certain one.
    void SetCurrentQuestIntCurrentArea(int32_t areaId, int32_t questId);

    size_t GetAreaListIndex(int32_t areaId) const;                 // 0 when it is not in there
    Engine::Ptr<UserQuestModel> FindInArea(int32_t questId) const; // missing for a locked one
    static bool HaveQuestOtherNormalLevel(QuestDifficulty difficulty);

    // The quest that is looked at; missing when there is none.
    void SetCurrentNormalQuest(Engine::Ptr<UserQuestModel> quest) { m_currentQuest = std::move(quest); }
    const Engine::Ptr<UserQuestModel>& GetCurrentNormalQuest() const { return m_currentQuest; }

    // What is open now besides the story.
    QuestManager::UserQuests userDailyQuestData, userTimeLimitQuestData, userEventQuestData;

    void SetUserSpecialQuestData();
    QuestManager::UserQuests GetUserEventQuestData(int32_t groupId) const; // of all events without a group

private:
    Engine::Ptr<UserQuestModel> m_currentQuest;
};

} // namespace Gui::Quest
