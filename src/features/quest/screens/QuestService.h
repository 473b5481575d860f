#pragma once

#include "battle/session/BossBattleManager.h"
#include "features/quest/records/UserQuestModel.h"
#include "records/ItemType.h"

#include <functional>

namespace CoreManager::Battle {
struct BattleSessionModel;
}

namespace Gui::Quest {

// Starts battles for the quest scene, and loads what it shows about event bosses and rewards.
struct QuestService {
    using UserQuestModel = CoreManager::Quest::UserQuestModel;
    using Session = Engine::Ptr<CoreManager::Battle::BattleSessionModel>;

    // Starts a battle and prepares its scene. On failure only shows the error.
    static void StartBattle(const UserQuestModel& userQuest, int32_t deckId,
                            std::function<void(const Session& session)> callback);

    // Updates the HP of all bosses in these quests. The callback runs even on failure, and has to close the
    // loading window.
    static void CheckAndGetEventBossStatus(const std::vector<Engine::Ptr<UserQuestModel>>& userQuests,
                                           std::function<void()> callback);

    // Load data about an event's bosses, behind a loading window. On failure they only show the error.
    static void GetDeckSummary(int32_t areaId, std::function<void()> callback);
    static void GetRanking(
        int32_t areaId, CoreManager::BossBattle::BossBattleRankingType type,
        const std::function<void(const CoreManager::BossBattle::BossBattleManager::RankingUsers&)>& callback);
    using Profile = Engine::Ptr<CoreManager::BossBattle::BossBattleUserDetailModel>;
    static void GetUserProfile(int32_t areaId, const std::string& userCd,
                               const std::function<void(const Profile& profile)>& callback);

    // Shows an error that the managers leave to the screen, and closes the loading window.
    static void ErrorPopupAndCloseLoading(int32_t status);

    // Returns a reward's number of stars; 0 if it isn't in the tables.
    static int32_t GetItemRarity(int32_t itemId, Core::ItemType itemType);
};

} // namespace Gui::Quest
