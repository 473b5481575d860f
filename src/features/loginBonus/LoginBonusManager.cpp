#include "features/loginBonus/LoginBonusManager.h"

#include "features/present/PresentManager.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "records/MasterRows.h"

namespace CoreManager::LoginBonus {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::LoginBonus);

} // namespace

void LoginBonusManager::Initialize() {
    LoadMasterData(Service, LoginBonusMaster);
}

void LoginBonusManager::LoadUserData() {
    // Its rewards arrive in the present box, which must stand before.
    const Engine::Ref<Present::PresentManager> presents = Core::Library<Present::PresentManager>();
    if (presents && presents->IsReceivedUserData()) FinishWithoutUserData();
}

void LoginBonusManager::SetLoginBonusData(const Engine::Json& loginBonuses) {
    LoginBonus = Core::JsonUtils::ParseJsonObjectToList<LoginBonusModel>(loginBonuses);
    for (const auto& bonus : LoginBonus) {
        const auto isOfSheet = [&](const auto& row) { return row.LoginBonusId == bonus->LoginBonusId; };
        bonus->MainMaster =
            Core::FirstRow(LoginBonusMaster, &LoginBonusMasterModel::LoginBonusMainMasters, isOfSheet);
        bonus->RewardMasters = Core::AllRows(
            LoginBonusMaster, &LoginBonusMasterModel::LoginBonusRewardMasters,
            [&](const auto& row) { return isOfSheet(row) && row.LoginCount == bonus->LoginCount; });
    }
}

} // namespace CoreManager::LoginBonus
