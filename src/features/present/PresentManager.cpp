#include "features/present/PresentManager.h"

#include "features/present/records/UserPresentModel.h"
#include "framework/JsonUtils.h"
#include "records/MasterRows.h"

namespace CoreManager::Present {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Present);

} // namespace

void PresentManager::Initialize() {
    LoadMasterData(Service, PresentMaster);
}
void PresentManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

void PresentManager::AddUserPresents(const Engine::Json& reply) {
    for (const auto& present :
         Core::JsonUtils::ParseJsonObjectToList<UserPresentModel>(reply["addPresents"])) {
        Link(*present);
        Player().UserPresents.push_back(present);
    }
}

void PresentManager::Link(UserPresentModel& present) const {
    present.ReasonMaster = Core::FirstRow(PresentMaster, &PresentMasterModel::ReasonMasters,
                                          [&](const auto& row) { return row.ReasonCd == present.ReasonCd; });
}

} // namespace CoreManager::Present
