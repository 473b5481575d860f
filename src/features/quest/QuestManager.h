#pragma once

#include "features/quest/records/QuestMasterModel.h"
#include "features/quest/records/UserQuestModel.h"
#include "framework/WeekType.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Quest {

// All quests, and how far the player has come with them. A quest without a record of the player's is locked.
//
// Areas are sorted by their ids, quests by area and place, unless it says otherwise.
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
    void RequestUserQuestData(Callback callback); // fetches the player's quests once more; a failure is shown
    void
    RequestUserPlayedQuestData(std::function<void(int32_t status)> callback); // which is told of failures

    // Replies: the whole list, changes to it, the quests that were ever played, and new ones ("addQuests" of
    // a battle's reply). Held records stay the same objects.
    void SetUserQuestModels(const Engine::Json& quests);
    void UpdateUserQuestModels(const Engine::Json& quests);
    void UpdatePlayedUserQuestModels(const Engine::Json& quests);
    void AddUserQuests(const Engine::Json& reply);
    void ClearUserQuests(); // another account has taken the player's place

    // The player's quests, in the order in which they opened.
    const UserQuests& GetUserQuests() const { return m_userQuests; }
    const UserQuests& GetPlayedUserQuests() const { return m_playedUserQuests; }
    Engine::Ptr<UserQuestModel> GetUserQuestData(int32_t questId) const; // missing for a locked one
    UserQuests GetUserQuestDataList(int32_t areaId) const;
    UserQuests GetTotalUserNormalQuestDataListByCategory(QuestCategory category) const;
    UserQuests GetUserQuestDataListByCategory(QuestCategory category, QuestDifficulty difficulty) const;

    // The areas that the player has reached. In each, IsClear tells whether nothing is left to clear.
    Areas GetUserQuestAreaModelList(QuestCategory category, QuestDifficulty difficulty) const;
    bool CheckMinQuestClearStatus(int32_t areaId) const; // at least one quest of it is cleared

    // Rows; missing where there are none.
    Engine::Ptr<const QuestDataModel> GetQuestMasterData(int32_t questId) const;
    Engine::Ptr<const QuestAreaModel> GetQuestAreaMasterData(int32_t areaId) const;
    Quests GetQuestMasterDataList(int32_t areaId) const;
    Areas GetQuestAreaList() const; // all, in the table's order
    Areas GetValidQuestAreas(QuestCategory category, QuestDifficulty difficulty) const; // open by their dates
    std::string GetQuestDifficulty(QuestDifficulty difficulty) const;

    // Areas of a weekday (ALL: those that open on any), and the player's quests there: the last ones first,
    // and only those that are open at this moment where that is asked.
    Areas GetOpenQuestAreaModelsByWeek(WeekType dayOfWeek, QuestCategory category, bool isValidity,
                                       QuestDifficulty difficulty) const;
    UserQuests GetOpenQuestDataByWeek(WeekType dayOfWeek, QuestCategory category, bool isValidity,
                                      QuestDifficulty difficulty) const;

    // Events that are shown as one.
    std::vector<Engine::Ptr<const QuestEventAreaGroupModel>> GetOpenQuestEventAreaGroups() const;
    Engine::Ptr<const QuestEventAreaGroupModel> GetOpenQuestEventAreaGroup(int32_t eventAreaGroupId) const;
    int32_t GetOpenQuestEventAreaGroupId(int32_t questId) const; // 0 without one

    // Stories around quests, and those that the player has seen.
    Engine::Ptr<const QuestAdvModel> GetQuestAdv(int32_t questId, AdvType type) const;
    std::vector<Engine::Ptr<const QuestAdvModel>> GetPlayableAdvList(QuestCategory category) const;

private:
    void Link(const UserQuests& quests);
    void SetUserAreaData(const UserQuests& quests);

    UserQuests m_userQuests, m_playedUserQuests;
    Areas m_userAreas;     // of the list that was linked last
    std::string m_unknown; // quests that no table knows: told of once
};

} // namespace CoreManager::Quest
