#include "features/ngWord/NgWordManager.h"

#include "network/services/ApiCategory.h"

namespace CoreManager::NgWord {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::NgWord);

} // namespace

void NgWordManager::Initialize() {
    LoadMasterData(Service, NgWordMaster, Status::ServerError, /*asked=*/{});
}

} // namespace CoreManager::NgWord
