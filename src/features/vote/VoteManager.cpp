#include "features/vote/VoteManager.h"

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

} // namespace CoreManager::Vote
