#include "features/vote/VoteManager.h"

#include "framework/OpenPeriod.h"
#include "records/MasterRows.h"

namespace CoreManager::Vote {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Vote);

} // namespace

void VoteManager::Initialize() {
    LoadMasterData(Service, VoteMaster);
}
void VoteManager::LoadUserData() {
    FinishWithoutUserData();
}

Engine::Ptr<const VoteMainMasterModel> VoteManager::GetWithInMainMasterData() const {
    return Core::FirstRow(VoteMaster, &VoteMasterModel::VoteMainMasters,
                          [](const auto& row) { return Core::IsOpenNow(row.FromDate, row.ToDateEnd); });
}

bool VoteManager::IsOpenCondition(const VoteMainMasterModel& model) {
    return model.OpenType == 0 || (model.OpenType == 1 && Player().UserInfo->Level >= model.OpenCondition);
}

} // namespace CoreManager::Vote
