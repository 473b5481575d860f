#include "features/adventure/AdventureManager.h"

#include "features/quest/records/QuestRows.h"
#include "framework/OpenPeriod.h"
#include "network/services/ApiCategory.h"

namespace CoreManager::Adventure {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Adventure);

// A story that belongs to an area is open as long as the area is.
bool IsNewestReadableAdventure(const UserAdventureModel& model) {
    if (model.IsRead()) return false;
    if (const auto& area = model.QuestAreaMaster; area && model.AreaId != 0)
        return Core::IsOpenNow(area->StartAt, area->EndAt);
    return Core::IsOpenNow(model.FromDate, model.ToDate);
}

} // namespace

void AdventureManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

void AdventureManager::Read(const Adventures& models, Callback callback, Callback failed) {
    std::vector<std::string> masterIds;
    for (const auto& model : models) masterIds.push_back(std::to_string(model->MasterId));
    const auto onReply = [callback = std::move(callback)](const Engine::Json&) {
        if (callback) callback();
    };
    Request(Service, "read", {{"masterIds", masterIds}}, onReply, std::move(failed));
}

AdventureManager::Adventures AdventureManager::GetNewestReadableAdditionalAdventures() const {
    Adventures found;
    for (const auto& model : Player().UserAdventures)
        if (IsNewestReadableAdventure(*model)) found.push_back(model);
    return found;
}

AdventureManager::Adventures AdventureManager::GetReadableAdditionalAdventuresList() const {
    Adventures found;
    for (const auto& model : Player().UserAdventures)
        if (model->IsRead()) found.push_back(model);
    return found;
}

Engine::Ptr<UserAdventureModel>
AdventureManager::GetNotReadAdditionalAdventureBy(AdditianalAdventureType type) const {
    for (const auto& model : Player().UserAdventures)
        if (model->MoveType == static_cast<int32_t>(type) && !model->IsRead() &&
            Core::IsOpenNow(model->FromDate, model->ToDate))
            return model;
    return nullptr;
}

} // namespace CoreManager::Adventure
