#pragma once

#include "features/quest/records/QuestMasterModel.h"
#include "features/quest/records/UserQuestModel.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::Quest {

// All quests, and how far the player has come with them.
class QuestManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const QuestMasterModel> QuestMaster;

    void Initialize() override;
    void LoadUserData() override;

    // How far the player has come: the whole list, changes to it, and the quests that were just played.
    void SetUserQuestModels(const Engine::Json& quests);
    void UpdateUserQuestModels(const Engine::Json& quests);
    void UpdatePlayedUserQuestModels(const Engine::Json& quests);
    const PlayerModel::List<UserQuestModel>& GetUserQuests() const { return m_userQuests; }
    const PlayerModel::List<UserQuestModel>& GetPlayedUserQuests() const { return m_playedUserQuests; }
    void AddUserQuests(const Engine::Json& reply);                       // new ones, under "addQuests"
    Engine::Ptr<UserQuestModel> GetUserQuestData(int32_t questId) const; // missing for a locked one
    void ClearUserQuests(); // another account has taken the player's place

    // Rows of the quests and of the stories around them; missing where there are none.
    Engine::Ptr<const QuestDataModel> GetQuestMasterData(int32_t questId) const;
    Engine::Ptr<const QuestAdvModel> GetQuestAdv(int32_t questId, AdvType type) const;

private:
    void Link(const PlayerModel::List<UserQuestModel>& quests) const;

    PlayerModel::List<UserQuestModel> m_userQuests, m_playedUserQuests;
};

} // namespace CoreManager::Quest
