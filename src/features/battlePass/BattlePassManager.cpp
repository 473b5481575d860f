#include "features/battlePass/BattlePassManager.h"

#include "framework/ServerTimer.h"

namespace CoreManager::BattlePass {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::BattlePass);

} // namespace

void BattlePassManager::Initialize() {
    LoadMasterData(Service, BattlePassMaster);
}
void BattlePassManager::LoadUserData() {
    FinishWithoutUserData();
}

int32_t BattlePassManager::GetMoveableBattlePassId() const {
    if (!BattlePassMaster) return 0;
    for (const BattlePassMainMasterModel& pass : BattlePassMaster->BattlePassMainMasters)
        if (Core::ServerTimer::Instance()->IsValidityDateTime(pass.FromDate, pass.ToDateEnd))
            return pass.BattlePassId;
    return 0;
}

} // namespace CoreManager::BattlePass
