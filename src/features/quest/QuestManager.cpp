#include "features/quest/QuestManager.h"

#include "framework/JsonUtils.h"
#include "records/MasterRows.h"
#include "records/RowIndex.h"

#include <algorithm>
#include <unordered_map>

namespace CoreManager::Quest {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Quest);

} // namespace

void QuestManager::Initialize() {
    LoadMasterData(Service, QuestMaster);
}
void QuestManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

void QuestManager::SetUserQuestModels(const Engine::Json& quests) {
    std::unordered_map<int32_t, Engine::Ptr<UserQuestModel>> held;
    for (const auto& quest : m_userQuests) held.emplace(quest->QuestId, quest);
    PlayerModel::List<UserQuestModel> listed = Core::JsonUtils::ParseJsonObjectToList<UserQuestModel>(quests);
    for (Engine::Ptr<UserQuestModel>& quest : listed) {
        const auto found = held.find(quest->QuestId);
        if (found == held.end()) continue;
        *found->second = *quest;
        quest = found->second;
    }
    m_userQuests = std::move(listed);
    Link(m_userQuests);
}

void QuestManager::UpdateUserQuestModels(const Engine::Json& quests) {
    std::unordered_map<int32_t, Engine::Ptr<UserQuestModel>> held;
    for (const auto& quest : m_userQuests) held.emplace(quest->QuestId, quest);
    for (const auto& now : Core::JsonUtils::ParseJsonObjectToList<UserQuestModel>(quests))
        if (const auto found = held.find(now->QuestId); found != held.end()) *found->second = *now;
    Link(m_userQuests);
}

void QuestManager::UpdatePlayedUserQuestModels(const Engine::Json& quests) {
    m_playedUserQuests = Core::JsonUtils::ParseJsonObjectToList<UserQuestModel>(quests);
    Link(m_playedUserQuests);
}

void QuestManager::AddUserQuests(const Engine::Json& reply) {
    const auto added = Core::JsonUtils::ParseJsonObjectToList<UserQuestModel>(reply["addQuests"]);
    for (const auto& quest : added) {
        if (const auto held = GetUserQuestData(quest->QuestId))
            *held = *quest;
        else
            m_userQuests.push_back(quest);
    }
    Link(m_userQuests);
}

Engine::Ptr<UserQuestModel> QuestManager::GetUserQuestData(int32_t questId) const {
    const auto found =
        std::ranges::find(m_userQuests, questId, [](const auto& quest) { return quest->QuestId; });
    return found == m_userQuests.end() ? nullptr : *found;
}

Engine::Ptr<const QuestDataModel> QuestManager::GetQuestMasterData(int32_t questId) const {
    return Core::FirstRow(QuestMaster, &QuestMasterModel::QuestMasters,
                          [&](const auto& row) { return row.QuestId == questId; });
}

Engine::Ptr<const QuestAdvModel> QuestManager::GetQuestAdv(int32_t questId, AdvType type) const {
    return Core::FirstRow(QuestMaster, &QuestMasterModel::QuestAdvMasters, [&](const auto& row) {
        return row.QuestId == questId && row.AdvType == static_cast<int32_t>(type);
    });
}

void QuestManager::ClearUserQuests() {
    m_userQuests.clear();
    m_playedUserQuests.clear();
}

void QuestManager::Link(const PlayerModel::List<UserQuestModel>& quests) const {
    if (!QuestMaster) return;
    const Core::RowIndex<QuestDataModel> rows(QuestMaster, QuestMaster->QuestMasters,
                                              [](const auto& row) { return row.QuestId; });
    const Core::RowIndex<QuestAreaModel> areas(QuestMaster, QuestMaster->QuestAreaMasters,
                                               [](const auto& row) { return row.AreaId; });
    for (const auto& quest : quests) {
        quest->Mst_QuestData = rows.First(quest->QuestId);
        quest->Mst_QuestAreaData = quest->Mst_QuestData ? areas.First(quest->Mst_QuestData->AreaId) : nullptr;
    }
}

} // namespace CoreManager::Quest
