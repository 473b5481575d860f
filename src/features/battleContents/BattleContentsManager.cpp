#include "features/battleContents/BattleContentsManager.h"

#include "engine/Log.h"
#include "engine/data/DataError.h"
#include "features/quest/QuestManager.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "network/services/ApiCategory.h"
#include "player/UserInfoModel.h"

#include <algorithm>

namespace CoreManager::BattleContents {

using Engine::Json;
using Engine::Ptr;

namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::BattleContents);

Engine::Ref<Quest::QuestManager> Quests() {
    return Core::Library<Quest::QuestManager>();
}

// The server may send numbers as strings, and a string as a number.
std::vector<Ptr<BattleAreaModel>> ReadAreas(const Json& reply) {
    if (reply["battleArea"].GetKind() != Json::Kind::List)
        throw Engine::DataError("\"battleArea\" should be a list");
    const auto toNumber = [](const Json& value) { return Json(value.ToInt()); };
    const auto toText = [](const Json& value) {
        return value.IsMissing() || value.GetKind() == Json::Kind::Text ? value : Json(value.ToText());
    };
    std::vector<Ptr<BattleAreaModel>> areas;
    for (const Json& area : reply["battleArea"].Elements())
        areas.push_back(
            Core::JsonUtils::ParseJsonObject<BattleAreaModel>(area, {{"battleAreaId", toNumber},
                                                                     {"battleAreaOpenType", toNumber},
                                                                     {"battleAreaOpenConditions", toNumber},
                                                                     {"battleAreaOpenDateIds", toText}}));
    return areas;
}

} // namespace

void BattleContentsManager::GetBattleContents(StatusCallback callback) {
    TrySending([&] {
        Service.ConnectServer(
            "getList", {}, [this, callback = std::move(callback)](int32_t status, const Json& reply) {
                callback(status == Status::Success ? ReceivedBattleContentsData(reply) : status);
            });
    });
}

int32_t BattleContentsManager::ReceivedBattleContentsData(const Json& reply) {
    try {
        m_battleAreaList = ReadAreas(reply);
        return Status::Success;
    } catch (const Engine::DataError& error) {
        Engine::Log::Error(std::string("the battle areas can't be read: ") + error.what());
        return Status::ServerError;
    }
}

Ptr<const BattleAreaModel> BattleContentsManager::GetAreaModel(BattleAreaType areaType) const {
    const auto found =
        std::ranges::find(m_battleAreaList, areaType, [](const auto& area) { return area->AreaType; });
    return found == m_battleAreaList.end() ? nullptr : Ptr<const BattleAreaModel>(*found);
}

bool BattleContentsManager::IsMatchCondition(const BattleAreaModel& area) const {
    switch (area.OpenType) {
    case BattleAreaOpenType::NON:
        return true;
    case BattleAreaOpenType::USER_RANK:
        return Player().UserInfo->Level >= area.OpenConditionValue;
    case BattleAreaOpenType::QUEST_CLEAR: {
        const auto quest = Quests()->GetUserQuestData(area.OpenConditionValue);
        return quest && quest->IsClear();
    }
    }
    return false;
}

bool BattleContentsManager::IsOpenBattleArea(BattleAreaType areaType) const {
    const auto area = GetAreaModel(areaType);
    return area && area->GetValidOpenDateModel() && IsMatchCondition(*area);
}

Ptr<const Quest::QuestAreaModel> BattleContentsManager::GetRaidOpenConditionQuest() const {
    const auto area = GetAreaModel(BattleAreaType::RAID);
    const auto quest = area ? Quests()->GetQuestMasterData(area->OpenConditionValue) : nullptr;
    return quest ? Quests()->GetQuestAreaMasterData(quest->AreaId) : nullptr;
}

} // namespace CoreManager::BattleContents
