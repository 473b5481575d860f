#include "features/loginBonus/LoginBonusManager.h"

#include "features/present/PresentManager.h"
#include "framework/LibraryManager.h"

namespace CoreManager::LoginBonus {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::LoginBonus);

} // namespace

void LoginBonusManager::Initialize() {
    LoadMasterData(Service, LoginBonusMaster);
}

void LoginBonusManager::LoadUserData() {
    // Its rewards arrive in the present box, which must stand before.
    const Engine::Ref<Present::PresentManager> presents =
        Core::LibraryManager::Instance().GetLibrary<Present::PresentManager>();
    if (presents && presents->IsReceivedUserData()) FinishWithoutUserData();
}

} // namespace CoreManager::LoginBonus
