#pragma once

#include "features/quest/records/QuestMasterModel.h"
#include "features/quest/records/UserQuestModel.h"
#include "framework/WeekType.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Quest {

// All quests, and the player's progress in them. A quest without a UserQuestModel is locked.
//
// Unless noted otherwise, areas are sorted by ID, and quests by area and order.
class QuestManager : public Application::GameBaseManager {
public:
    using UserQuests = PlayerModel::List<UserQuestModel>;
    using Areas = std::vector<Engine::Ptr<const QuestAreaModel>>;
    using Quests = std::vector<Engine::Ptr<const QuestDataModel>>;
    using QuestCategory = Core::QuestCategory;
    using QuestDifficulty = Core::QuestDifficulty;
    using WeekType = Core::WeekType;

    Engine::Ptr<const QuestMasterModel> QuestMaster;

    void Initialize() override;
    void LoadUserData() override;
    // Fetches the player's quests again. On failure only shows the error.
    void RequestUserQuestData(Callback callback);
    void RequestUserPlayedQuestData(std::function<void(int32_t status)> callback); // called on failure too

    // Apply parts of a reply: the whole list, changes to it, all quests ever played, and new ones
    // ("addQuests" of a battle's reply). The records of GetUserQuests are updated in place.
    void SetUserQuestModels(const Engine::Json& quests);
    void UpdateUserQuestModels(const Engine::Json& quests);
    void UpdatePlayedUserQuestModels(const Engine::Json& quests);
    void AddUserQuests(const Engine::Json& reply);
    void ClearUserQuests(); // when the account changes

    // The player's quests. The lists by category are sorted by area and order, the others by when the quests
    // were unlocked.
    const UserQuests& GetUserQuests() const { return m_userQuests; }
    const UserQuests& GetPlayedUserQuests() const { return m_playedUserQuests; }
    Engine::Ptr<UserQuestModel> GetUserQuestData(int32_t questId) const; // null if locked
    UserQuests GetUserQuestDataList(int32_t areaId) const;
    UserQuests GetTotalUserNormalQuestDataListByCategory(QuestCategory category) const;
    UserQuests GetUserQuestDataListByCategory(QuestCategory category, QuestDifficulty difficulty) const;

    // The areas that the player has reached. IsClear is set in those whose quests are all cleared.
    Areas GetUserQuestAreaModelList(QuestCategory category, QuestDifficulty difficulty) const;
    bool CheckMinQuestClearStatus(int32_t areaId) const; // whether any of its quests is cleared

    // Table rows; null or empty if there are none. The two lists of areas keep the table's order.
    Engine::Ptr<const QuestDataModel> GetQuestMasterData(int32_t questId) const;
    Engine::Ptr<const QuestAreaModel> GetQuestAreaMasterData(int32_t areaId) const;
    Quests GetQuestMasterDataList(int32_t areaId) const;
    Areas GetQuestAreaList() const;
    Areas GetValidQuestAreas(QuestCategory category, QuestDifficulty difficulty) const; // open by their dates
    std::string GetQuestDifficulty(QuestDifficulty difficulty) const;

    // Areas for a weekday (ALL: those that don't depend on the weekday), and the player's quests in them,
    // both in descending order. With isValidity, only those that are open right now.
    Areas GetOpenQuestAreaModelsByWeek(WeekType dayOfWeek, QuestCategory category, bool isValidity,
                                       QuestDifficulty difficulty) const;
    UserQuests GetOpenQuestDataByWeek(WeekType dayOfWeek, QuestCategory category, bool isValidity,
                                      QuestDifficulty difficulty) const;
    // The quests of all these areas, open or not. Has no caller yet.
    UserQuests GetQuestAreaModelsByWeek(WeekType dayOfWeek, QuestCategory category,
                                        QuestDifficulty difficulty) const {
        return GetOpenQuestDataByWeek(dayOfWeek, category, /*isValidity=*/false, difficulty);
    }

    // Groups of event areas that are shown as one event, whether open or not.
    std::vector<Engine::Ptr<const QuestEventAreaGroupModel>> GetOpenQuestEventAreaGroups() const;
    Engine::Ptr<const QuestEventAreaGroupModel> GetOpenQuestEventAreaGroup(int32_t eventAreaGroupId) const;
    int32_t GetOpenQuestEventAreaGroupId(int32_t questId) const; // 0 if the quest isn't in any

    // The stories before and after quests, and those of them that the player has seen.
    Engine::Ptr<const QuestAdvModel> GetQuestAdv(int32_t questId, AdvType type) const;
    std::vector<Engine::Ptr<const QuestAdvModel>> GetPlayableAdvList(QuestCategory category) const;

private:
    void Link(const UserQuests& quests);
    void SetUserAreaData(const UserQuests& quests);

    UserQuests m_userQuests, m_playedUserQuests;
    Areas m_userAreas;     // the areas of the quests last passed to Link
    std::string m_unknown; // quests missing from the tables, to log them only once
};

} // namespace CoreManager::Quest
