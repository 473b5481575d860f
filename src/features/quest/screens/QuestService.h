#pragma once

#include "battle/session/BossBattleManager.h"
#include "features/quest/records/UserQuestModel.h"
#include "records/ItemType.h"

#include <functional>

namespace CoreManager::Battle {
struct BattleSessionModel;
}

namespace Gui::Quest {

// What the quest scene asks of others: battles, and the looks of rewards.
struct QuestService {
    using UserQuestModel = CoreManager::Quest::UserQuestModel;
    using Session = Engine::Ptr<CoreManager::Battle::BattleSessionModel>;

    // Readies the battle. A refusal is shown, and then nobody is called.
    static void StartBattle(const UserQuestModel& userQuest, int32_t deckId,
                            std::function<void(const Session& session)> callback);

    // The wounds of all bosses among these quests. Called in any case; who covers the screen uncovers it.
    static void CheckAndGetEventBossStatus(const std::vector<Engine::Ptr<UserQuestModel>>& userQuests,
                                           std::function<void()> callback);

    // Of an event's bosses, by its area. The screen waits behind a window; a failure is shown, and then
    // nobody is called.
    static void GetDeckSummary(int32_t areaId, std::function<void()> callback);
    static void GetRanking(
        int32_t areaId, CoreManager::BossBattle::BossBattleRankingType type,
        const std::function<void(const CoreManager::BossBattle::BossBattleManager::RankingUsers&)>& callback);
    using Profile = Engine::Ptr<CoreManager::BossBattle::BossBattleUserDetailModel>;
    static void GetUserProfile(int32_t areaId, const std::string& userCd,
                               const std::function<void(const Profile& profile)>& callback);

    // A failure that the screen has to tell of itself; the loading window closes.
    static void ErrorPopupAndCloseLoading(int32_t status);

    // How many stars a reward has; 0 for what no table knows.
    static int32_t GetItemRarity(int32_t itemId, Core::ItemType itemType);
};

} // namespace Gui::Quest
