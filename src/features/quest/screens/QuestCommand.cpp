#include "features/quest/screens/QuestCommand.h"

#include "battle/session/BattleLauncher.h"
#include "features/item/screens/RecoveryStaminaContext.h"
#include "features/mission/screens/MissionContext.h"
#include "features/shop/screens/exchange/ExchangeContext.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "scenes/Screens.h"

namespace Gui::Quest {

using Core::DataManager;
using Core::DataTransferKeys;

namespace {

void Open(MoveScenePoint screen) {
    Screens::Open(screen, MoveScenePoint::Quest);
}

} // namespace

void QuestCommand::GotoBattle() {
    // The home screen then reloads the missions, which the battle may have advanced.
    DataManager::Instance().SetData(DataTransferKeys::RegistKeyForMissionCheck, true);
    Battle::BattleLauncher::OpenBattleScene();
}

void QuestCommand::GotoPresent() {
    Open(MoveScenePoint::Present);
}

void QuestCommand::GotoExchange(int32_t shopId) {
    Shop::ExchangeContext::Open(MoveScenePoint::Quest, shopId);
}

void QuestCommand::GotoMission() {
    Mission::MissionContext::OpenEvents(MoveScenePoint::Quest);
}

void QuestCommand::GotoStaminaRecovery() {
    RecoveryStamina::RecoveryStaminaContext::Open(MoveScenePoint::Quest);
}

} // namespace Gui::Quest
