#include "features/campaign/CampaignManager.h"

namespace CoreManager::Campaign {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Campaign);

} // namespace

void CampaignManager::Initialize() {
    LoadMasterData(Service, CampaignMaster);
}
void CampaignManager::LoadUserData() {
    FinishWithoutUserData();
}

} // namespace CoreManager::Campaign
