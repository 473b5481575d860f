#include "features/quest/screens/QuestService.h"

#include "battle/records/BattleSessionModel.h"
#include "battle/session/BattleManager.h"
#include "features/character/CharacterManager.h"
#include "features/equipment/EquipmentManager.h"
#include "features/item/ItemManager.h"
#include "framework/LibraryManager.h"
#include "framework/ListUtils.h"
#include "network/errors/ServiceResultStatus.h"
#include "records/Rarity.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/Refusal.h"
#include "texts/ErrorMessages.h"

namespace Gui::Quest {
namespace {

using Status = Core::Network::UserActionResultStatus;
using CoreManager::BossBattle::BossBattleManager;

Engine::Ref<BossBattleManager> Bosses() {
    return Core::Library<BossBattleManager>();
}

void ShowLoading() {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
}

void FinishRequest(int32_t status, const std::function<void()>& callback) {
    if (status != Status::Success) return QuestService::ErrorPopupAndCloseLoading(status);
    LoadingViewManager::Instance()->CloseLoadingWindow();
    callback();
}

} // namespace

void QuestService::StartBattle(const UserQuestModel& userQuest, int32_t deckId,
                               std::function<void(const Session& session)> callback) {
    if (!userQuest.IsBossEvent())
        return Core::Library<CoreManager::Battle::BattleManager>()->StartBattle(
            userQuest.QuestId, deckId, /*reinforcementUserCds=*/{}, std::move(callback));
    // Unlike BattleManager, the boss manager leaves it to the screen to show errors.
    Bosses()->Start(userQuest.QuestId, deckId,
                    [callback = std::move(callback)](int32_t status, const Session& session) {
                        if (status != Status::Success) return ErrorPopupAndCloseLoading(status);
                        callback(session);
                    });
}

void QuestService::CheckAndGetEventBossStatus(const std::vector<Engine::Ptr<UserQuestModel>>& userQuests,
                                              std::function<void()> callback) {
    BossBattleManager::Codes areaIds;
    for (const auto& quest : userQuests)
        if (quest->IsBossEvent())
            Core::ListUtils::AddToNotDuplicate(areaIds, std::to_string(quest->Mst_QuestData->AreaId));
    if (areaIds.empty()) return callback();
    if (!LoadingViewManager::Instance()->IsLoadingActived()) ShowLoading();
    Bosses()->GetBossBattleData(areaIds, [callback = std::move(callback)](int32_t status) {
        if (status != Status::Success) ErrorPopupAndCloseLoading(status);
        callback(); // the list of quests opens even after an error
    });
}

void QuestService::GetDeckSummary(int32_t areaId, std::function<void()> callback) {
    ShowLoading();
    Bosses()->GetDeckSummary(
        areaId, [callback = std::move(callback)](int32_t status) { FinishRequest(status, callback); });
}

void QuestService::GetRanking(int32_t areaId, CoreManager::BossBattle::BossBattleRankingType type,
                              const std::function<void(const BossBattleManager::RankingUsers&)>& callback) {
    ShowLoading();
    // The list of the best starts at the first rank; for the player's own, the server finds the place.
    const int32_t startRank = type == CoreManager::BossBattle::BossBattleRankingType::NONE ? 1 : 0;
    Bosses()->GetRanking(areaId, type, startRank, [callback](int32_t status, const auto& users) {
        FinishRequest(status, [&] { callback(users); });
    });
}

void QuestService::GetUserProfile(int32_t areaId, const std::string& userCd,
                                  const std::function<void(const Profile& profile)>& callback) {
    ShowLoading();
    Bosses()->GetUserProfile(areaId, userCd, [callback](int32_t status, const Profile& profile) {
        FinishRequest(status, [&] { callback(profile); });
    });
}

void QuestService::ErrorPopupAndCloseLoading(int32_t status) {
    ShowRefusal(status, {{Status::Expired, MessageConstants::ErrMsg_PlayerBattleExpired}});
}

int32_t QuestService::GetItemRarity(int32_t itemId, Core::ItemType itemType) {
    using namespace CoreManager;
    if (itemId <= 0) return 0; // no stars
    if (itemType == Core::ItemType::Equipment) {
        const auto row = Core::Library<Equipment::EquipmentManager>()->GetEquipmentMainMaster(itemId);
        return row ? Core::StarsOf(row->EquipmentRarity) : 0;
    }
    if (itemType == Core::ItemType::Character) {
        const auto row = Core::Library<Character::CharacterManager>()->GetCharacterMasterModel(itemId);
        return row ? Core::StarsOf(row->Rarity) : 0;
    }
    const auto row = Core::Library<Item::ItemManager>()->GetItemMaster(itemId);
    return row ? Core::StarsOf(row->Rarity) : 0;
}

} // namespace Gui::Quest
