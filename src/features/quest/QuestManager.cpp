#include "features/quest/QuestManager.h"

#include "engine/Log.h"
#include "features/quest/QuestDropBoostTypeExtention.h"
#include "framework/JsonUtils.h"
#include "framework/OpenPeriod.h"
#include "network/services/ApiCategory.h"
#include "records/MasterRows.h"
#include "records/RowIndex.h"

#include <algorithm>
#include <tuple>
#include <unordered_map>
#include <unordered_set>

namespace CoreManager::Quest {
namespace {

using Engine::Ptr;

class QuestService : public Core::Network::BaseDataService {
public:
    QuestService() : BaseDataService(Core::Network::ApiCategory::Quest) {}
    void GetPlayedUserData(Core::Network::RequestModel::ObjectCallback callback) const {
        ConnectServer("getPlayedUserData", {}, std::move(callback));
    }
};
const QuestService Service;

// The sort key: by area, then by order.
std::pair<int32_t, int32_t> SortKeyOf(const Ptr<UserQuestModel>& quest) {
    return {quest->Mst_QuestData->AreaId, quest->Mst_QuestData->QuestOrder};
}

// Returns the quests whose area is wanted, sorted.
template <class Filter>
QuestManager::UserQuests FilterAndSort(const QuestManager::UserQuests& quests, const Filter& isWantedArea) {
    QuestManager::UserQuests found;
    for (const auto& quest : quests)
        if (quest->Mst_QuestAreaData && isWantedArea(*quest->Mst_QuestAreaData)) found.push_back(quest);
    std::ranges::stable_sort(found, {}, SortKeyOf);
    return found;
}

// Screens hold on to the records, so a new state is copied into the record that they know.
void CopyProgress(const UserQuestModel& from, UserQuestModel& to) {
    to.PlayCount = from.PlayCount;
    to.ClearCount = from.ClearCount;
    to.FirstClearFlg = from.FirstClearFlg;
    to.DownClearFlg = from.DownClearFlg;
    to.NoDownClearFlg = from.NoDownClearFlg;
    to.TodayClearCount = from.TodayClearCount;
    to.TodaySkipCount = from.TodaySkipCount;
}

std::unordered_map<int32_t, Ptr<UserQuestModel>> ById(const QuestManager::UserQuests& quests) {
    std::unordered_map<int32_t, Ptr<UserQuestModel>> found;
    for (const auto& quest : quests) found.emplace(quest->QuestId, quest); // keeps the first of duplicates
    return found;
}

} // namespace

void QuestManager::Initialize() {
    // StartupRequests must send the same parameters, or the reply that it prefetches goes unused.
    LoadMasterData(Service, QuestMaster, Status::ServerError, {{"version", ""}, {"hash", ""}});
}
void QuestManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

void QuestManager::RequestUserQuestData(Callback callback) {
    TrySending([&] { Service.GetUserData(ApplyThen(std::move(callback))); });
}

void QuestManager::RequestUserPlayedQuestData(std::function<void(int32_t status)> callback) {
    TrySending([&] {
        Service.GetPlayedUserData([this, callback](int32_t status, const Engine::Json& reply) {
            UpdateUserData(status, reply);
            callback(status);
        });
    });
}

void QuestManager::SetUserQuestModels(const Engine::Json& quests) {
    const auto known = ById(m_userQuests);
    std::unordered_set<int32_t> receivedIds;
    UserQuests added;
    for (const auto& received : Core::JsonUtils::ParseJsonObjectToList<UserQuestModel>(quests)) {
        receivedIds.insert(received->QuestId);
        if (const auto found = known.find(received->QuestId); found != known.end())
            CopyProgress(*received, *found->second);
        else
            added.push_back(received);
    }
    std::erase_if(m_userQuests, [&](const auto& quest) { return !receivedIds.contains(quest->QuestId); });
    m_userQuests.insert(m_userQuests.end(), added.begin(), added.end());
    Link(m_userQuests);
}

void QuestManager::UpdateUserQuestModels(const Engine::Json& quests) {
    const auto known = ById(m_userQuests);
    for (const auto& changed : Core::JsonUtils::ParseJsonObjectToList<UserQuestModel>(quests))
        if (const auto found = known.find(changed->QuestId); found != known.end())
            CopyProgress(*changed, *found->second);
    Link(m_userQuests);
}

void QuestManager::UpdatePlayedUserQuestModels(const Engine::Json& quests) {
    m_playedUserQuests = Core::JsonUtils::ParseJsonObjectToList<UserQuestModel>(quests);
    Link(m_playedUserQuests);
}

void QuestManager::AddUserQuests(const Engine::Json& reply) {
    if (!reply.Has("addQuests")) return;
    const auto added = Core::JsonUtils::ParseJsonObjectToList<UserQuestModel>(reply["addQuests"]);
    if (added.empty()) return;
    m_userQuests.insert(m_userQuests.end(), added.begin(), added.end());
    Link(m_userQuests);
}

void QuestManager::ClearUserQuests() {
    m_userQuests.clear();
    m_playedUserQuests.clear();
    m_userAreas.clear();
}

void QuestManager::Link(const UserQuests& quests) {
    if (!QuestMaster) return;
    // Many quests look up rows in these tables, so each table is sorted by its key once.
    const auto indexOf = [&](const auto& rows, auto keyOf) {
        return Core::RowIndex<typename std::decay_t<decltype(rows)>::value_type>(QuestMaster, rows, keyOf);
    };
    const auto questRows = indexOf(QuestMaster->QuestMasters, [](const auto& row) { return row.QuestId; });
    const auto areas = indexOf(QuestMaster->QuestAreaMasters, [](const auto& row) { return row.AreaId; });
    const auto boosts =
        indexOf(QuestMaster->QuestDropBoostMasters, [](const auto& row) { return row.QuestAreaId; });
    const auto conditions = indexOf(QuestMaster->QuestDropBoostConditionGroupMasters,
                                    [](const auto& row) { return row.BoostConditionGroupId; });

    std::string unknown; // the ids of quests that the tables don't have
    for (const auto& quest : quests) {
        quest->Mst_QuestData = questRows.First(quest->QuestId);
        quest->Mst_QuestAreaData = quest->Mst_QuestData ? areas.First(quest->Mst_QuestData->AreaId) : nullptr;
        quest->Mst_QuestAdvData = GetQuestAdv(quest->QuestId, AdvType::QuestStart);
        if (!quest->Mst_QuestAreaData) {
            unknown += " " + std::to_string(quest->QuestId);
            continue;
        }
        quest->Mst_QuestDropBoostMasterData = boosts.First(quest->Mst_QuestAreaData->AreaId);
        if (!quest->Mst_QuestDropBoostMasterData) continue;
        quest->Mst_QuestDropBoostConditionGroupMasterList =
            conditions.All(quest->Mst_QuestDropBoostMasterData->BoostConditionGroupId);
        quest->QuestDropBoostDic =
            QuestDropBoostTypeExtention::BoostsOf(quest->Mst_QuestDropBoostConditionGroupMasterList);
    }
    if (!unknown.empty() && unknown != m_unknown) { // not logged yet
        m_unknown = unknown;
        Engine::Log::Warning("these quests of the player aren't in the master data and aren't shown:" +
                             unknown);
    }
    SetUserAreaData(quests);
}

void QuestManager::SetUserAreaData(const UserQuests& quests) {
    m_userAreas.clear();
    std::unordered_map<int32_t, int64_t> clearedQuests, allQuests; // their number in each area
    for (const auto& quest : quests) {
        const auto& area = quest->Mst_QuestAreaData;
        if (!area) continue;
        const bool isNewArea = clearedQuests.try_emplace(area->AreaId, 0).second;
        if (isNewArea) m_userAreas.push_back(area);
        if (quest->IsClear()) ++clearedQuests[area->AreaId];
    }
    for (const QuestDataModel& row : QuestMaster->QuestMasters) ++allQuests[row.AreaId];
    for (const auto& area : m_userAreas)
        area->IsClear = clearedQuests[area->AreaId] == allQuests[area->AreaId];
}

Ptr<UserQuestModel> QuestManager::GetUserQuestData(int32_t questId) const {
    const auto found =
        std::ranges::find(m_userQuests, questId, [](const auto& quest) { return quest->QuestId; });
    return found == m_userQuests.end() ? nullptr : *found;
}

QuestManager::UserQuests QuestManager::GetUserQuestDataList(int32_t areaId) const {
    UserQuests found;
    for (const auto& quest : m_userQuests)
        if (quest->Mst_QuestData && quest->Mst_QuestData->AreaId == areaId) found.push_back(quest);
    return found;
}

QuestManager::UserQuests
QuestManager::GetTotalUserNormalQuestDataListByCategory(QuestCategory category) const {
    return FilterAndSort(m_userQuests, [&](const auto& area) { return area.Category == category; });
}

QuestManager::UserQuests QuestManager::GetUserQuestDataListByCategory(QuestCategory category,
                                                                      QuestDifficulty difficulty) const {
    return FilterAndSort(m_userQuests, [&](const auto& area) {
        return area.Category == category && area.Difficulty == difficulty;
    });
}

QuestManager::Areas QuestManager::GetUserQuestAreaModelList(QuestCategory category,
                                                            QuestDifficulty difficulty) const {
    Areas areas;
    for (const auto& area : m_userAreas)
        if (area->Category == category && area->Difficulty == difficulty) areas.push_back(area);
    std::ranges::stable_sort(areas, {}, [](const auto& area) { return area->AreaId; });
    return areas;
}

bool QuestManager::CheckMinQuestClearStatus(int32_t areaId) const {
    const bool isReached =
        std::ranges::any_of(m_userAreas, [&](const auto& area) { return area->AreaId == areaId; });
    return isReached && std::ranges::any_of(GetUserQuestDataList(areaId),
                                            [](const auto& quest) { return quest->IsClear(); });
}

Ptr<const QuestDataModel> QuestManager::GetQuestMasterData(int32_t questId) const {
    return Core::FirstRow(QuestMaster, &QuestMasterModel::QuestMasters,
                          [&](const auto& row) { return row.QuestId == questId; });
}

Ptr<const QuestAreaModel> QuestManager::GetQuestAreaMasterData(int32_t areaId) const {
    return Core::FirstRow(QuestMaster, &QuestMasterModel::QuestAreaMasters,
                          [&](const auto& row) { return row.AreaId == areaId; });
}

QuestManager::Quests QuestManager::GetQuestMasterDataList(int32_t areaId) const {
    Quests quests = Core::AllRows(QuestMaster, &QuestMasterModel::QuestMasters,
                                  [&](const auto& row) { return row.AreaId == areaId; });
    std::ranges::stable_sort(quests, {}, [](const auto& row) { return row->QuestOrder; });
    return quests;
}

QuestManager::Areas QuestManager::GetQuestAreaList() const {
    return Core::AllRows(QuestMaster, &QuestMasterModel::QuestAreaMasters);
}

QuestManager::Areas QuestManager::GetValidQuestAreas(QuestCategory category,
                                                     QuestDifficulty difficulty) const {
    return Core::AllRows(QuestMaster, &QuestMasterModel::QuestAreaMasters, [&](const auto& area) {
        return area.Category == category && area.Difficulty == difficulty &&
               Core::IsOpenNow(area.StartAt, area.EndAt);
    });
}

std::string QuestManager::GetQuestDifficulty(QuestDifficulty difficulty) const {
    const auto row = Core::FirstRow(QuestMaster, &QuestMasterModel::QuestDifficultyMasters,
                                    [&](const auto& row) { return row.DifficultyId == difficulty; });
    return row ? row->Name : "";
}

QuestManager::Areas QuestManager::GetOpenQuestAreaModelsByWeek(WeekType dayOfWeek, QuestCategory category,
                                                               bool isValidity,
                                                               QuestDifficulty difficulty) const {
    Areas areas = Core::AllRows(QuestMaster, &QuestMasterModel::QuestAreaMasters, [&](const auto& area) {
        return area.Category == category && area.Difficulty == difficulty &&
               area.DayOfWeek == static_cast<int32_t>(dayOfWeek);
    });
    std::ranges::stable_sort(areas, std::greater(), [](const auto& area) { return area->AreaId; });
    if (isValidity) std::erase_if(areas, [](const auto& area) { return !area->IsOpenNow(); });
    return areas;
}

QuestManager::UserQuests QuestManager::GetOpenQuestDataByWeek(WeekType dayOfWeek, QuestCategory category,
                                                              bool isValidity,
                                                              QuestDifficulty difficulty) const {
    UserQuests quests;
    for (const auto& area : GetOpenQuestAreaModelsByWeek(dayOfWeek, category, isValidity, difficulty)) {
        const UserQuests questsOfArea = GetUserQuestDataList(area->AreaId);
        quests.insert(quests.end(), questsOfArea.begin(), questsOfArea.end());
    }
    std::ranges::stable_sort(quests, std::greater(), SortKeyOf);
    return quests;
}

std::vector<Ptr<const QuestEventAreaGroupModel>> QuestManager::GetOpenQuestEventAreaGroups() const {
    return Core::AllRows(QuestMaster, &QuestMasterModel::QuestEventAreaGroupMasters);
}

Ptr<const QuestEventAreaGroupModel> QuestManager::GetOpenQuestEventAreaGroup(int32_t eventAreaGroupId) const {
    return Core::FirstRow(QuestMaster, &QuestMasterModel::QuestEventAreaGroupMasters,
                          [&](const auto& group) { return group.EventAreaGroupId == eventAreaGroupId; });
}

int32_t QuestManager::GetOpenQuestEventAreaGroupId(int32_t questId) const {
    const auto quest = GetQuestMasterData(questId);
    if (!quest) return 0;
    for (const auto& group : GetOpenQuestEventAreaGroups())
        if (std::ranges::count(group->Areas(), quest->AreaId)) return group->EventAreaGroupId;
    return 0;
}

Ptr<const QuestAdvModel> QuestManager::GetQuestAdv(int32_t questId, AdvType type) const {
    return Core::FirstRow(QuestMaster, &QuestMasterModel::QuestAdvMasters, [&](const auto& row) {
        return row.QuestId == questId && row.AdvType == static_cast<int32_t>(type);
    });
}

std::vector<Ptr<const QuestAdvModel>> QuestManager::GetPlayableAdvList(QuestCategory category) const {
    std::vector<Ptr<const QuestAdvModel>> stories;
    const auto played = FilterAndSort(m_playedUserQuests, [&](const auto& area) {
        return area.Category == category && area.Difficulty == QuestDifficulty::Normal;
    });
    for (const auto& quest : played) {
        if (quest->IsNew()) continue;
        if (const auto start = GetQuestAdv(quest->QuestId, AdvType::QuestStart)) stories.push_back(start);
        if (!quest->IsClear()) continue;
        if (const auto end = GetQuestAdv(quest->QuestId, AdvType::QuestEnd)) stories.push_back(end);
    }
    return stories;
}

} // namespace CoreManager::Quest
